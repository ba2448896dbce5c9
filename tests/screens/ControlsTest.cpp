/*
 * Plays with keys, taps and the joystick against the practice server, and checks whom the player
 * aims at, when they walk, strike or talk, and what the server hears of it. Most tests enter a
 * place, step until the game has settled, put the player and others straight where they are
 * needed, and then press or tap. AwaitRequest waits for what must reach the server. Taps are in
 * screen coordinates, so Camera::x and Camera::y are taken off positions in the world. Focus is
 * held weakly and is locked before use.
 */
#include <fmt/format.h>

#include "actors/AuraCharacter.h"
#include "actors/CharacterMotion.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/skills/SkillLevel.h"
#include "app/MainCanvas.h"
#include "auto/TravelController.h"
#include "core/GameTime.h"
#include "practice/server/Answers.h"
#include "practice/server/Payload.h"
#include "screens/Targeting.h"
#include "screens/hud/SkillBar.h"
#include "screens/hud/TouchControls.h"
#include "tests/support/WorldTest.h"
#include "ui/Pointer.h"
#include "world/Camera.h"
#include "world/World.h"

namespace {

using ControlsTest = WorldTest;

struct Prey {
    const char *name;
    int place;

    // GoogleTest finds this by the argument's type and prints the name instead of the raw bytes.
    friend void PrintTo(const Prey &prey, std::ostream *out) { *out << prey.name; }
};

// The world comes from the first base, GetParam from the second.
class OnePress : public WorldTest, public testing::WithParamInterface<Prey> {};

// Letting go of the key doesn't end the walk there.
TEST_P(OnePress, WalksToAMonsterAndStrikes) {
    Enter(GetParam().place, {300, 400});
    Step(100);
    const Ref<Player> player = Player::Me();
    const Ref<Monster> monster = World::monsters.ElementAt(0);
    // Put 200 away, so that the player has to walk before the strike.
    player->x = monster->x - 200;
    player->SetFocus(monster);
    PressKey(KeyCode::Enter);
    AwaitRequest("attacks monsters");
}

// Also with a monster in sight: who stands before a door reads that it can be entered.
TEST_F(ControlsTest, TheFireKeyOpensTheDoorThatOneStandsBefore) {
    const auto isDoor = [](const land::Place::Gateway &gateway) { return gateway.way == land::Way::Door; };
    // The valley must have a door, since the result is used unchecked.
    const land::Place::Gateway &door = *std::ranges::find_if(land::FindPlace(valley)->gateways, isDoor);
    Enter(valley, {(door.left + door.right) / 2, door.bottom});
    Step(100);
    // With a monster aimed at, the same key could strike; the door has to come first.
    Player::Me()->SetFocus(World::monsters.ElementAt(0));
    PressKey(KeyCode::Enter);
    AwaitRequest("goes through a gateway");
}

// Also somebody who lets a moment pass between two taps.
TEST_F(ControlsTest, ATapOnWhoeverIsAimedAtBeginsATalk) {
    constexpr int chest = 20;
    Enter(village, {720, 432});
    Step(100);
    // Nothing was pressed so far: the game has aimed at the teacher by itself, because the player
    // stands near.
    const Ref<AuraCharacter> teacher = Player::Me()->focusAura.Lock();
    ASSERT_TRUE(teacher);
    // Taps fall 20 above the position, on the body and not at the feet.
    Tap(teacher->x - Camera::x, teacher->y - chest - Camera::y);
    Await("Đóng");
}

// The first tap makes the player walk and the view move, so that the second falls beside whom it is for.
TEST_F(ControlsTest, TwoTapsOnSomebodyFarAwayBeginATalk) {
    constexpr int chest = 20, far = 240, pause = 30;
    Enter(village, {720, 432});
    Step(100);
    const Ref<Player> player = Player::Me();
    const Ref<AuraCharacter> teacher = player->focusAura.Lock();
    ASSERT_TRUE(teacher);
    // Moves the player out of reach; the steps after it let the view follow before anything is
    // measured.
    player->x = teacher->x + far;
    Step(100);
    // Without this the first tap could fall on somebody already aimed at.
    player->ClearAllFocus();
    // Reckoned once, before the first tap. The second tap goes to the same spot of the screen,
    // even though the view has moved by then.
    const int x = teacher->x - Camera::x, y = teacher->y - chest - Camera::y;
    for (int tap = 0; tap < 2; ++tap) {
        Tap(x, y);
        Step(pause);
    }
    Await("Đóng");
}

// The teacher is near each of these taps, and is aimed at.
TEST_F(ControlsTest, ATapIsForWhoeverIsUnderTheFinger) {
    constexpr int chest = 20, besides = 36;
    Enter(village, {720, 432});
    Await("Minh Anh");
    Step(100);
    const Ref<Player> player = Player::Me();
    const Ref<AuraCharacter> teacher = player->focusAura.Lock();
    ASSERT_TRUE(teacher);
    const int y = teacher->y - chest - Camera::y;
    // A tap 36 to the left of the teacher means the ground there: the player walks, and no talk
    // opens.
    Tap(teacher->x - besides - Camera::x, y);
    Step(100);
    EXPECT_FALSE(Shows("Đóng"));
    EXPECT_LT(player->x, teacher->x);

    const Ref<Character> other = World::characters.FirstElement();
    // The other stands 36 to the left, then 25 and 36 to the right. The teacher is aimed at anew
    // each time, so that the tap has something to change.
    for (const int distance : {-besides, 25, besides}) {
        player->SetFocus(teacher);
        other->x = teacher->x + distance;
        other->y = teacher->y;
        Tap(other->x - Camera::x, y);
        EXPECT_EQ(player->focusCharacter.Lock(), other) << distance;
        // Checked again after a while, as the game also aims by itself and mustn't go back to the
        // teacher.
        Step(100);
        EXPECT_EQ(player->focusCharacter.Lock(), other) << distance;
    }
}

// Who is always beside the player is aimed at only when they are chosen, and never struck at.
TEST_F(ControlsTest, ADiscipleIsInNobodysWay) {
    practice::Player &hero = Enter(meadow, {200, 400});
    practice::TakeDisciple(world, hero);
    Await("Đệ tử");
    Step(100);
    const Ref<Player> player = Player::Me();
    // Whoever came last is last in the list, here the disciple.
    const Ref<Character> disciple = World::characters.LastElement();
    EXPECT_FALSE(player->focusCharacter);
    // The key goes from one monster to the next; the disciple between them is passed over.
    PressKey(KeyCode::Tab);
    const Ref<Monster> first = player->focusMonster.Lock();
    EXPECT_TRUE(first);
    PressKey(KeyCode::Tab);
    EXPECT_NE(player->focusMonster.Lock(), first);

    const Ref<Character> other = World::characters.FirstElement();
    const int x = disciple->x - Camera::x, y = disciple->y - 20 - Camera::y;
    // A tap does aim at the disciple, but brings up no button to talk.
    Tap(x, y);
    EXPECT_EQ(player->focusCharacter.Lock(), disciple);
    Step(100);
    EXPECT_FALSE(player->talkButton);
    // With both under the finger, the other one is found before the disciple.
    other->x = disciple->x + 5;
    other->y = disciple->y;
    EXPECT_EQ(Targeting::FindObjectAt(disciple->x, disciple->y - 20), other);

    // The disciple is aimed at with a monster 30 away: the key has to turn to the monster.
    player->x = World::monsters.FirstElement()->x - 30;
    player->SetFocus(disciple);
    for (int press = 0; press < 2; ++press) {
        PressKey(KeyCode::Enter);
        Step(10);
    }
    AwaitRequest("attacks monsters");
}

TEST_F(ControlsTest, TheMapOpensWithAKeyAndListsWhoIsThere) {
    Enter(village, {300, 200});
    Step(100);
    PressKey('v');
    Tap("Tìm NPC");
    Tap("Bà Mây");
    // Choosing somebody closes the list and goes back to the map, where the button for the list is
    // shown again.
    EXPECT_TRUE(Shows("Tìm NPC"));
    EXPECT_FALSE(Shows("Bà Mây"));
}

// The arrow needs no second press on the other side.
TEST_F(ControlsTest, WhoeverRunsThroughAGateRunsOn) {
    constexpr int stepsPerSecond = 60;
    const land::Place &place = *land::FindPlace(meadow);
    // The gate furthest to the right, so that the right arrow leads into it.
    const auto exit = std::ranges::max_element(place.gateways, {}, &land::Place::Gateway::right);
    Enter(meadow, place.GroundBelow({exit->left - 200, exit->top}));
    delay = 400;
    Step(stepsPerSecond);
    // Pressed and not let go, right through the change of place.
    MainCanvas::Instance()->KeyPressed(KeyCode::Right);
    AwaitRequest("shows the map");
    Step(stepsPerSecond);
    // Measured a second after the arrival, so that the way gained can only come from the key still
    // being held.
    const int before = Player::Me()->x;
    Step(stepsPerSecond / 2);
    EXPECT_GT(Player::Me()->x, before);
}

// From both sides.
TEST_F(ControlsTest, AStepInTheWayStopsNobodyWhoFollowsAMonster) {
    constexpr int start = 250, onTop = 1300;
    const land::Place &place = *land::FindPlace(valley);
    Enter(valley, {onTop, start});
    Step(100);
    const Ref<Player> player = Player::Me();
    const Ref<Monster> monster = World::monsters.ElementAt(0);
    monster->pinned = true;
    // Starts at 900 and at 1800, with the monster at 1300. Each place is the ground below the same
    // height, so the step rises between them.
    for (const int from : {onTop - 400, onTop + 500}) {
        const land::Spot there = place.GroundBelow({onTop, start}), here = place.GroundBelow({from, start});
        monster->x = there.x;
        monster->y = there.y;
        player->x = here.x;
        player->y = here.y;
        player->SetFocus(monster);
        PressKey(KeyCode::Enter);
        AwaitRequest("attacks monsters");
    }
}

TEST_F(ControlsTest, OneTapOnAnEnemyWhoIsAimedAtStrikes) {
    constexpr int away = 60, chest = 20;
    Enter(village, {720, 432});
    Await("Minh Anh");
    Step(100);
    const Ref<Player> player = Player::Me();
    const Ref<Character> enemy = World::characters.FirstElement();
    World::npcs.RemoveAllElements();  // who stands beside them takes taps, too
    // Turns a peaceful neighbour into somebody who may be struck, which is why one tap is enough.
    enemy->pkMode = Character::FightsAll;
    player->x = enemy->x - away;
    Step(100);  // the view follows
    player->SetFocus(enemy);
    Tap(enemy->x - Camera::x, enemy->y - chest - Camera::y);
    AwaitRequest("attacks players");
}

// Whoever else is near has done them nothing.
TEST_F(ControlsTest, StrikingOnEndsWhenTheEnemyOrThePlayerIsElsewhere) {
    constexpr int second = 60, away = 30;
    practice::Player &hero = Enter(valley, {600, 400});
    practice::Player other(world.NewId(), "Bạn Hiền", 1, 29);
    const Ref<Player> player = Player::Me();
    // Three ways to part: the enemy leaves, the server moves the player elsewhere, or the player
    // sets out on a trip.
    const std::function<void()> partings[] = {
        [&] { hero.zone->Leave(other); },
        [&] { practice::EnterPlace(world, hero, meadow, 0); },
        [&] { TravelController::StartTrip(village); },
    };
    for (const auto &part : partings) {
        Step(second);
        other.at = {player->x + away, player->y};
        hero.zone->Enter(other);
        Step(second);
        const Ref<Character> enemy = World::FindCharacterById(other.id);
        ASSERT_TRUE(enemy);
        enemy->pkMode = Character::FightsAll;
        player->SetFocus(enemy);
        for (int press = 0; press < 2; ++press) {
            PressKey(KeyCode::Enter);
            Step(10);
        }
        // Makes sure that a strike was under way; otherwise the zero below would prove nothing.
        EXPECT_GT(Player::approachCountdown, 0);
        part();
        Step(second / 2);
        // The difference of the two addresses is the number of the parting that failed, from 0 to
        // 2.
        EXPECT_EQ(Player::approachCountdown, 0) << &part - partings;
        // After the first parting the enemy has left already. After the others they are still in
        // the old zone and must leave it before they enter again, or before they go out of scope.
        if (other.zone) other.zone->Leave(other);
    }
    // The last parting was a trip, which has to reach its end although the strike was broken off.
    StepUntil([&] { return hero.place == village; });
}

TEST_F(ControlsTest, WhoeverIsNearIsNotStruckInsteadOfAnEnemyWhoLeaves) {
    constexpr int second = 60, departs = -65, byShip = 1;
    practice::Player &hero = Enter(valley, {600, 400});
    practice::Player other(world.NewId(), "Bạn Hiền", 1, 29), third(world.NewId(), "Người Qua", 1, 29);
    const Ref<Player> player = Player::Me();
    hero.zone->Enter(third);
    for (const int away : {250, 30}) {  // on the way to them, and beside them
        Step(second);
        other.at = {player->x + away, player->y};
        hero.zone->Enter(other);
        Step(second);
        const Ref<Character> enemy = World::FindCharacterById(other.id),
                             bystander = World::FindCharacterById(third.id);
        ASSERT_TRUE(enemy && bystander);
        // The bystander may be struck, too, so only the aim keeps them from it.
        enemy->pkMode = bystander->pkMode = Character::FightsAll;
        player->SetFocus(enemy);
        for (int press = 0; press < 2; ++press) {
            PressKey(KeyCode::Enter);
            Step(5);
        }
        // The client hears of the departure by ship before the zone lets the enemy go.
        hero.Tell(departs, practice::Payload().Int(other.id).Byte(byShip));
        hero.zone->Leave(other);
        for (int i = 0; i < 6 * second; ++i) {
            // Put back beside the player in each step, so that there is somebody in reach all the
            // time.
            bystander->x = player->x + 20;
            bystander->y = player->y;
            Step();
            // Asked in every step, because a wrong strike could begin and be over before the end.
            ASSERT_FALSE(player->IsAttacking() && player->focusCharacter.Lock() == bystander) << away;
        }
    }
    hero.zone->Leave(third);
}

TEST_F(ControlsTest, ARivalIsAimedAtWhateverLiesThere) {
    constexpr int arrival = 68, peach = 22, somebody = 77, away = 600, near = 30;
    practice::Player &hero = Enter(village, {400, 432});
    Await("Minh Anh");
    const Ref<Player> player = Player::Me();
    const Ref<Character> rival = World::characters.FirstElement();
    // Both have to be in a duel to be rivals.
    player->pkMode = rival->pkMode = Character::Duel;
    // Tells the client of a peach that lies right at the player's feet, nearer than the rival.
    hero.Tell(arrival,
              practice::Payload().Short(1).Short(peach).Short(player->x).Short(player->y).Int(somebody));
    for (const int distance : {away, near}) {
        for (int i = 0; i < 100; ++i) {
            // The rival keeps the same distance even when the player moves. The key is pressed
            // only in the far round; in the near one the game has to aim by itself.
            rival->x = player->x + distance;
            rival->y = player->y;
            if (distance == away) PressKey(KeyCode::Enter);
            Step();
        }
    }
    EXPECT_EQ(player->focusCharacter.Lock(), rival);
}

TEST_F(ControlsTest, NobodyAimsAtWhomTheServerHides) {
    constexpr int chest = 20;
    Enter(village, {720, 432});
    Await("Minh Anh");
    Step(100);
    const Ref<Player> player = Player::Me();
    const Ref<Character> other = World::characters.FirstElement();
    const Ref<AuraCharacter> teacher = player->focusAura.Lock();
    ASSERT_TRUE(teacher);
    other->isHiddenByServer = teacher->nameHidden = true;
    Step(10);
    // Whoever is hidden while aimed at is let go.
    EXPECT_FALSE(player->focusAura);
    // Aiming by hand doesn't last, either: the next steps take it away.
    player->SetFocus(other);
    Step(10);
    EXPECT_FALSE(player->focusCharacter);
    // A finger where they stand mustn't find them; it may find somebody else.
    for (const Ref<Character> &hidden : {other, Ref<Character>(teacher)})
        EXPECT_NE(Targeting::FindObjectAt(hidden->x, hidden->y - chest), hidden);
}

// At a monster that has just fallen to somebody else: no answer says where the player is.
TEST_F(ControlsTest, TheServerHearsOfALeapThatHitsNobody) {
    constexpr int ground = 432, patience = 1000;
    const practice::Player &hero = Enter(meadow, {500, 200});
    Step(60);
    const Ref<Player> player = Player::Me();
    // Sets the due time 1000 ahead of the game's clock before the player is dropped to the ground.
    player->motion->placeDueTime = GameTime::now + patience;
    player->y = ground;
    // Looks at the server's own player: the client's place was written by hand and says nothing
    // about what was sent.
    StepUntil([&] { return hero.at.y == ground; });
}

// On a plank, with the monster on the ground below.
TEST_F(ControlsTest, PreyThatCannotBeReachedHoldsNobody) {
    constexpr int ground = 432;
    Enter(meadow, {500, 200});
    Step(60);
    const Ref<Player> player = Player::Me();
    const Ref<Monster> monster = World::monsters.ElementAt(0);
    // Straight below the player, so that no walk to the left or right brings them nearer.
    monster->x = player->x;
    monster->y = ground;
    monster->pinned = true;
    player->SetFocus(monster);
    PressKey(KeyCode::Enter);
    const int before = player->x;
    // The strike is still wanted, yet the arrow has to move the player.
    MainCanvas::Instance()->KeyPressed(KeyCode::Right);
    Step(10);
    EXPECT_GT(player->x, before);
}

TEST_F(ControlsTest, WhoeverFliesToTheTopStaysInView) {
    constexpr int body = 30;
    Enter(meadow, {300, 200});
    const Ref<Player> player = Player::Me();
    MainCanvas::Instance()->KeyPressed(KeyCode::Up);
    // Heights grow downwards, so the highest point is the smallest y. It may not go below 30, or
    // the body would leave the view at the top.
    int highest = player->y;
    for (int step = 0; step < 200; ++step) {
        Step();
        highest = std::min(highest, player->y);
    }
    EXPECT_GE(highest, body);
}

// The first of the next hundred may go out in the step that reports the last.
TEST_F(ControlsTest, EachHundredMovesAreTimedByThemselves) {
    Enter(meadow, {300, 400});
    Step(100);
    Player::sentMoveCount = 0;
    Step();
    for (int seconds : {4, 2}) {
        // The first move starts the time and the hundredth ends it: 4 seconds, then 2. If the
        // start were kept from the round before, the second report would say 6.
        Player::sentMoveCount = 1;
        Step();
        host::Clock::Advance(seconds * 1000);
        Player::sentMoveCount = 100;
        AwaitRequest(fmt::format("walked for {} seconds", seconds));
    }
}

// No other control takes the tap, the joystick neither.
TEST_F(ControlsTest, EverySkillAtHandCanBeChosen) {
    Enter(village, {600, 400});  // nobody to strike is there
    world.Say("tập luyện");
    Step(100);
    const Ref<Player> player = Player::Me();
    player->task = nullptr;  // the first ones keep skills away
    ASSERT_GE(player->skills.Size(), 2);
    // Two skills take turns over the slots, so a tap that falls on the slot next to the right one
    // shows up as the wrong skill.
    const auto skillIn = [&](int slot) { return player->skills.ElementAt(slot % 2); };
    for (int slot = 0; slot < std::ssize(SkillBar::keySkills); ++slot)
        SkillBar::keySkills[slot] = SkillBar::screenSkills[slot] = skillIn(slot)->skillTemplate->id;
    for (int joystickMode : {0, 1}) {
        TouchControls::joystickMode = joystickMode;
        // Has to follow each change of the joystick's mode, as the places read below are those of
        // the layout.
        TouchControls::LayoutTouchControls();
        for (int slot = 0; slot < std::ssize(SkillBar::screenSkills); ++slot) {
            constexpr int middle = 14;
            const int x = TouchControls::skillBarX + TouchControls::skillOffsetsX[slot] + middle;
            const int y = TouchControls::skillOffsetsY[slot] + middle;
            // Forgets the skill of the slot before, so that a tap that does nothing can't pass.
            SkillBar::lastSelectedSkill = nullptr;
            MainCanvas::Instance()->PointerPressed(x, y);
            Step();
            MainCanvas::Instance()->PointerReleased(x, y);
            Step();
            EXPECT_EQ(SkillBar::lastSelectedSkill, skillIn(slot)) << joystickMode << ", slot " << slot;
        }
    }
    for (const char key : {'1', '2', '9', '0'}) {
        PressKey(key);
        // Key 1 is slot 0 and 9 is slot 8, while 0 comes last as slot 9. With two skills in turn,
        // 1 and 9 give the first, 2 and 0 the second.
        EXPECT_EQ(player->currentSkill, skillIn(key == '0' ? 9 : key - '1')) << key;
    }
}

// The ways out lie there, too.
TEST_F(ControlsTest, AFingerBesideASkillDoesNotLeadAway) {
    constexpr int besides = 12, middle = 14, aFewSteps = 50;
    Enter(meadow, {600, 400});
    Step(100);
    TouchControls::joystickMode = 1;
    TouchControls::LayoutTouchControls();
    const int before = Player::Me()->x;
    // Lies 12 to the left of the bar, at the height of the middle of its first slot.
    Tap(TouchControls::skillBarX - besides, TouchControls::skillOffsetsY[0] + middle);
    // A few steps are allowed; walking off to a gate would lead further than 50.
    EXPECT_NEAR(Player::Me()->x, before, aFewSteps);
}

// The joystick goes where the thumb touches, over everything that can be tapped there.
TEST_F(ControlsTest, ATapIsHeardWhereTheJoystickCouldBegin) {
    Enter(meadow, {300, 400});
    Step(100);
    TouchControls::joystickMode = 1;
    TouchControls::LayoutTouchControls();
    // The button lies where the joystick may begin, so a short tap has to get through to it.
    Tap("Tự Đánh: Off");
    Await("Tự Đánh: On");
}

// Also when something opens over it, and takes the release.
TEST_F(ControlsTest, WhoeverLetsGoOfTheJoystickStops) {
    constexpr int speaker = 5, x = 60, y = 280, toTheRight = 25;
    Enter(meadow, {300, 400});
    Step(100);
    TouchControls::joystickMode = 1;
    TouchControls::LayoutTouchControls();
    MainCanvas::Instance()->PointerPressed(x, y);
    const Ref<Player> player = Player::Me();
    const int start = player->x;
    for (int step = 0; step < 20; ++step) {
        Step();
        // The thumb stays 25 to the right of where it touched, which keeps the player walking.
        Pointer::Drag(x + toTheRight, y);
    }
    EXPECT_GT(player->x, start);
    // A talk opens while the finger is still down, so the release falls on the talk and not on the
    // joystick.
    Receive(38, practice::Payload().Short(speaker).Text("Chào con!").Short(0).GetBytes());
    Step();
    MainCanvas::Instance()->PointerReleased(x + toTheRight, y);
    // The player may take some steps to come to rest; after that the place mustn't change any
    // more.
    Step(20);
    const int end = player->x;
    Step(20);
    EXPECT_EQ(player->x, end);
}

// The empty first argument leaves the suite without a prefix, and the function names each case
// after its prey instead of a number.
INSTANTIATE_TEST_SUITE_P(, OnePress, testing::Values(Prey{"Small", land::meadow}, Prey{"Large", land::bones}),
                         [](const auto &prey) { return prey.param.name; });

}  // namespace
