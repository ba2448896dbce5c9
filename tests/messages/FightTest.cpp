/*
 * Plays fights between the client and a practice server that share one process and are moved on by
 * steps. Some tests act as a user would, with keys and taps, and then compare what the client
 * shows with what the server holds. Others tell the client single commands built by hand, to bring
 * about orders of events that ordinary play seldom gives. People created as local variables join a
 * zone by address and have to leave it before the test returns.
 */
#include <functional>

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/effects/EffectLayerList.h"
#include "app/MainCanvas.h"
#include "net/RequestService.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/Payload.h"
#include "screens/PlayerRequests.h"
#include "screens/Targeting.h"
#include "tests/support/WorldTest.h"
#include "world/MapItem.h"
#include "world/World.h"

namespace {

class FightTest : public WorldTest {
protected:
    // Strikes up to 60 times with 40 steps after each blow, so it gives up after 2400 steps. The
    // condition is tested before each blow, and nothing is pressed if it holds from the start.
    template <class Condition>
    void FireUntil(Condition isReached) {
        constexpr int blowSteps = 40;
        for (int blow = 0; blow < 60 && !isReached(); ++blow) {
            PressKey(KeyCode::Enter);
            Step(blowSteps);
        }
        EXPECT_TRUE(isReached());
    }
};

TEST_F(FightTest, AFallenMonsterLeavesARewardAndComesBack) {
    // The reward has to stay on the ground long enough to be seen there. Picked up automatically,
    // it could be gone before the condition is tested.
    MapItem::autoPick = false;
    Enter(meadow, {300, 200}).own.damage = 500;
    const Ref<Player> player = Player::Me();
    const std::int64_t power = player->power, gold = player->gold;
    FireUntil([] { return !World::mapItems.IsEmpty(); });
    EXPECT_GT(player->power, power);
    FireUntil([&] { return player->gold > gold; });

    constexpr int secondsAway = 10, stepsPerSecond = 60;
    // Ten seconds are 600 steps, within which every fallen monster must be back.
    Step(secondsAway * stepsPerSecond);
    for (const Ref<Monster> &monster : World::monsters) EXPECT_FALSE(monster->IsInactive());
}

// Both are told of with the same command.
TEST_F(FightTest, ALongListOfMilestonesKillsNoMonster) {
    constexpr int milestones = 74, cards = 8, cardSize = 7;
    Enter(meadow, {300, 200});
    // Two bytes of head and 8 cards of 7 bytes make 58, all zero except the count. Taken for news
    // of a monster, such a payload could strike one down.
    Bytes payload(2 + cards * cardSize, 0);
    payload[1] = cards;  // without names and rewards
    Receive(milestones, payload);
    for (const Ref<Monster> &monster : World::monsters) EXPECT_FALSE(monster->IsInactive());
}

// A great skill is gathered and let go as the server says, and hurts when it is over. The last of them holds
// its victim until then.
TEST_F(FightTest, TheServerConductsGreatSkills) {
    constexpr int stepsPerSecond = 60, captures = 26;
    Enter(meadow, {300, 200});
    const Ref<Player> player = Player::Me();
    const Ref<Monster> monster = World::monsters.FirstElement();
    for (int skill : {24, 25, captures}) {
        const double hp = monster->hp;
        player->focusMonster = monster;
        player->SendSkillTowardFocus(skill);
        // Each round looks at three moments: after 60 steps the skill is being gathered, after 150
        // its effect shows while the HP are untouched, and after 450 it is over and has hurt.
        Step(stepsPerSecond);
        EXPECT_TRUE(player->attack->cast.isCasting) << skill;
        Step(3 * stepsPerSecond / 2);
        EXPECT_FALSE(EffectLayerList::thirdLayer.IsEmpty()) << skill;
        // Skill 26 alone pins its victim, so for 24 and 25 this must be false.
        EXPECT_EQ(monster->pinned, skill == captures);
        EXPECT_EQ(monster->hp, hp) << skill;
        Step(5 * stepsPerSecond);
        EXPECT_FALSE(player->attack->cast.isCasting || monster->pinned) << skill;
        EXPECT_LT(monster->hp, hp) << skill;
    }
}

// Different flags let them fight on, but only when the winner wants it.
TEST_F(FightTest, WhoeverIsBeatenIsLetGo) {
    constexpr int stepsPerSecond = 60;
    practice::Player &hero = Enter(village, {700, 300});
    practice::Player other(world.NewId(), "Bạn Hiền", 1, 29);
    other.at = hero.at;
    hero.own.damage = 60;
    hero.flag = 1;
    other.flag = 2;
    practice::TellFlag(hero);
    hero.zone->Enter(other);
    practice::StartDuel(world, hero, other);
    // The duel is started once, before the loop. The first round ends it, and the second can come
    // only from the differing flags, after the winner has selected the beaten player again.
    for (const char *outcome : {"Sóc Nâu đã thắng Bạn Hiền", "Sóc Nâu đã hạ gục Bạn Hiền"}) {
        Step(stepsPerSecond);
        const Ref<Character> seen = World::FindCharacterById(other.id);
        Player::Me()->SetFocus(seen);
        Targeting::SelectTarget(seen);
        Await(outcome);
        practice::StandUp(other);
        Step(5 * stepsPerSecond);
        // Had the client gone on striking after the victory, the HP would not be full after these
        // 300 steps.
        EXPECT_EQ(other.hp, other.Whole().hp) << outcome;
    }
    // The zone refers to this local player, who must be out of it before the variable ends.
    hero.zone->Leave(other);
}

TEST_F(FightTest, AnotherPlayerIsAskedBeforeADuel) {
    practice::Player &hero = Enter(village, {700, 300});
    // The account owns this player, so nobody has to take them out of the zone at the end of the
    // test.
    const auto &other = world.accounts["ban"].characters.emplace_back(
        std::make_unique<practice::Player>(world.NewId(), "Bạn Hiền", 1, 29));
    world.GetZone(valley, 1).Enter(*other);
    RequestService::SendChallenge(other->id);
    Await("Đã gửi lời thách đấu đến Bạn Hiền");
    EXPECT_EQ(hero.zone, other->zone);
    // Both are in one zone by now, but without consent no duel has begun, and the rival stays 0.
    EXPECT_EQ(other->rival, 0);
}

// Both have challenged each other, and one has agreed.
TEST_F(FightTest, NobodyIsAskedForTheDuelTheyFight) {
    practice::Player &hero = Enter(village, {300, 200});
    Await("Minh Anh");
    const int id = World::characters.FirstElement()->charId;
    PlayerRequests::AskToFight(id, "Đấu nhé?", Character::Duel);
    EXPECT_TRUE(PlayerRequests::confirmBox);
    // The server starts the duel while the question is still open. The box has to close by itself,
    // as a yes would now ask for a fight that is already on.
    practice::StartDuel(world, hero, *hero.FindHere(id));
    Step(30);
    EXPECT_FALSE(PlayerRequests::confirmBox);
}

TEST_F(FightTest, WhoAgreesToADuelAimsAtWhoAskedWhateverOthersFightOut) {
    practice::Player &hero = Enter(village, {300, 200});
    practice::Player friends[] = {
        {world.NewId(), "An", 1, 29}, {world.NewId(), "Chi", 1, 29}, {world.NewId(), "Vy", 1, 29}};
    // The names refer to the array's elements, so the people who enter the zone are the same ones
    // used below.
    auto &[stranger, another, rival] = friends;
    for (practice::Player &each : friends) hero.zone->Enter(each);
    practice::StartDuel(world, stranger, another);
    Step(60);
    PlayerRequests::AskToFight(rival.id, "Đấu nhé?", Character::Duel);
    Step(70);  // to read it
    PressKey('y');
    AwaitRequest("challenges: 1");
    // The strangers' duel is broken off and started anew between the rounds. News of it must not
    // take the aim away from the rival.
    for (int round = 0; round < 2; ++round) {
        Step(60);
        const Ref<Character> aimedAt = Player::Me()->focusCharacter.Lock();
        // The focus is held weakly and may be gone. The substitute name turns that into a failed
        // comparison instead of an access through an empty reference.
        EXPECT_EQ(aimedAt ? aimedAt->name : "nobody", rival.name);
        practice::BreakOffDuel(stranger);
        practice::StartDuel(world, stranger, another);
    }
    for (practice::Player &each : friends) hero.zone->Leave(each);
}

// The practice world's own people go on for hours.
TEST_F(FightTest, NobodyFightsLyingDownOrOutOfSight) {
    constexpr int hour = 3'600 * practice::World::stepsPerSecond, hardlySeen = 60;
    const practice::Zone &zone = world.GetZone(arena, 1);
    for (int step = 0; step < hour; ++step) {
        // The server's world is stepped directly, without the client, which makes a whole hour
        // affordable.
        world.Step();
        for (const practice::Person *person : zone.People()) {
            // Whoever lies down must have no rival any more. The assertions stop at the first step
            // that breaks a rule, where expectations would report it again for each step that
            // follows.
            ASSERT_TRUE(person->IsAlive() || person->rival == 0) << step;
            ASSERT_GT(person->at.x, hardlySeen) << step;
            ASSERT_LT(person->at.x, zone.place.Width() - hardlySeen) << step;
        }
    }
}

TEST_F(FightTest, AnOutlawIsWorthTheTrouble) {
    constexpr int stepsPerSecond = 60, minutes = 4;
    practice::Player &hero = Enter(valley, {world.GetZone(valley, 1).place.Width() / 2, 300});
    // Many HP and much armour keep the hero alive, and a damage of 2 keeps the outlaw alive, so
    // that the fight lasts the four minutes, or 14,400 steps.
    hero.own = {.hp = 1'000'000, .damage = 2, .armour = 1'000};
    hero.hp = hero.own.hp;
    Step(stepsPerSecond);
    const auto outlaw = std::ranges::find(hero.zone->People(), "Cướp Vách Đá", &practice::Person::name);
    ASSERT_NE(outlaw, hero.zone->People().end());
    // A reference to the person serves from here on instead of the iterator, since the last check
    // is made when the outlaw has left the zone's list.
    practice::Person &enemy = **outlaw;
    const Ref<Character> seen = World::FindCharacterById(enemy.id);
    Player::Me()->SetFocus(seen);
    Targeting::SelectTarget(seen);
    Step(minutes * 60 * stepsPerSecond);
    // However long the fight lasts, the outlaw may not walk off before it is decided.
    EXPECT_EQ(enemy.zone, hero.zone);
    EXPECT_TRUE(enemy.IsAlive());
    const std::int64_t power = hero.power, gold = hero.gold;
    // From here on a blow is strong enough to end the fight. Power and gold were noted just
    // before, so the gain is that of the victory.
    hero.own.damage = 5'000;
    Await("Hạ được Cướp Vách Đá");
    EXPECT_GT(hero.power, power);
    EXPECT_GT(hero.gold, gold);
    StepUntil([&] { return enemy.zone != hero.zone; });
}

// Whoever lets the game fight on its own doesn't look out for other players.
TEST_F(FightTest, AnAttackedPlayerLeavesTheZoneOnce) {
    constexpr int allowsAutoFight = -116, attack = -60, blow = 0, noDamage = 0;
    practice::Player &player = Enter(village, {300, 200});
    StepUntil([] { return !World::characters.IsEmpty(); });
    const int attacker = World::characters.FirstElement()->charId;
    Player::autoFightArmed = true;
    player.Tell(allowsAutoFight, practice::Payload().Byte(1));
    // Both blows are told before another step runs. The client must still change zones once, which
    // leaves it in zone 2.
    for (int i = 0; i < 2; ++i)
        player.Tell(attack,
                    practice::Payload().Int(attacker).Byte(blow).Byte(1).Int(player.id).Byte(noDamage));
    AwaitRequest("changes to zone");
    AwaitRequest("shows the map");
    EXPECT_EQ(player.zoneNumber, 2);
}

TEST_F(FightTest, ABlindingSkillHitsEvenWhenItsUserHasLeft) {
    constexpr int conductsSkill = -45, strikes = 0, gone = 12345, blinds = 42, seconds = 3;
    practice::Player &player = Enter(meadow, {300, 200});
    // The user's id belongs to nobody here. After the skill come two lists with one entry each:
    // the monster at index 0 and the player, both held for 3 seconds.
    player.Tell(conductsSkill, practice::Payload()
                                   .Byte(strikes)
                                   .Int(gone)
                                   .Short(blinds)
                                   .Byte(1)
                                   .Byte(0)
                                   .Byte(seconds)
                                   .Byte(1)
                                   .Int(player.id)
                                   .Byte(seconds));
    Step(2);
    EXPECT_TRUE(World::monsters.FirstElement()->timedStun);
    EXPECT_TRUE(Player::Me()->conditions->blindness.IsOn());
}

struct Spell {
    const char *name;
    practice::Condition condition;

    // GoogleTest finds this function through the type and prints the name for a parameter. Without
    // it, a failure would show the raw bytes of the struct.
    friend void PrintTo(const Spell &spell, std::ostream *out) { *out << spell.name; }
};

class HeldTest : public WorldTest, public testing::WithParamInterface<Spell> {};

TEST_P(HeldTest, TakesNoStepUntilItIsOver) {
    constexpr int stepsPerSecond = 60, seconds = 2;
    practice::Player &player = Enter(meadow, {300, 400});
    StepUntil([] { return !World::characters.IsEmpty(); });
    practice::Person &other = *player.zone->Find(World::characters.FirstElement()->charId);
    practice::Afflict(world, other, player, GetParam().condition, seconds);
    Step(stepsPerSecond);
    const int before = Player::Me()->x;
    // The key stays down to the end. The spell lasts 120 steps: at step 90 the player must not
    // have moved, and at step 210 must be walking without another press.
    MainCanvas::Instance()->KeyPressed(KeyCode::Right);
    Step(stepsPerSecond / 2);
    EXPECT_EQ(Player::Me()->x, before);
    Step(seconds * stepsPerSecond);
    EXPECT_GT(Player::Me()->x, before);
    EXPECT_FALSE(World::characters.FirstElement()->conditions->holding.IsOn());
}

// The server tells those who are somewhere else of no end.
TEST_P(HeldTest, IsFreeOnTheNextMapAndWhenItDies) {
    constexpr int second = 60, longTime = 600;
    practice::Player &player = Enter(meadow, {300, 400});
    StepUntil([] { return !World::characters.IsEmpty(); });
    practice::Person &other = *player.zone->Find(World::characters.FirstElement()->charId);
    // Ten minutes are far more than the test runs, so the spell can't simply expire. The change of
    // map has to end it.
    practice::Afflict(world, other, player, GetParam().condition, longTime);
    Step(10);
    // The new position is set on the ground of the next place before the player enters there.
    player.at = land::FindPlace(valley)->GroundBelow({400, 0});
    practice::EnterPlace(world, player, valley, 0);
    Step(second);
    const int before = Player::Me()->x;
    MainCanvas::Instance()->KeyPressed(KeyCode::Right);
    Step(second / 2);
    EXPECT_GT(Player::Me()->x, before);

    // Held once more, this time by their own spell, the player dies. The news of the death has to
    // show in spite of the hold.
    practice::Afflict(world, player, player, GetParam().condition, longTime);
    practice::Die(player);
    Await("Kiệt sức");
}

// With an empty first argument, a test's name begins with the fixture, and the lambda ends it with
// the spell, as in HeldTest.TakesNoStepUntilItIsOver/Ice.
INSTANTIATE_TEST_SUITE_P(, HeldTest,
                         testing::Values(Spell{"Vines", practice::Condition::Vines},
                                         Spell{"Stars", practice::Condition::Stars},
                                         Spell{"Sleep", practice::Condition::Sleep},
                                         Spell{"Ice", practice::Condition::Ice}),
                         [](const auto &spell) { return spell.param.name; });

// It ends what holds the player. Should it forget to, the player is free after a while.
TEST_F(FightTest, NothingHoldsForEver) {
    constexpr int second = 60, patience = 20, conditions = -124, departs = -65, begins = 1, ofCharacter = 0,
                  sleep = 41, byCraft = 1, vanishing = 2;
    practice::Player &player = Enter(meadow, {300, 400});
    const Ref<Player> hero = Player::Me();
    // Holds a key for 30 steps and waits another 30, so one call takes a second. It is true only
    // if the client has moved and the server has the same x.
    const auto walks = [&](int key) {
        const int before = hero->x;
        MainCanvas::Instance()->KeyPressed(key);
        Step(second / 2);
        MainCanvas::Instance()->KeyReleased(key);
        Step(second / 2);
        return hero->x != before && hero->x == player.at.x;  // and the server hears of it
    };
    // Three ways of being held, and no end is told for any of them.
    const std::pair<int, practice::Payload> holds[] = {
        {conditions, practice::Payload().Byte(begins).Byte(ofCharacter).Byte(sleep).Int(player.id)},
        {departs, practice::Payload().Int(player.id).Byte(byCraft)},
        {departs, practice::Payload().Int(player.id).Byte(vanishing)}};
    for (const auto &[command, payload] : holds) {
        ASSERT_TRUE(walks(KeyCode::Right));
        player.Tell(command, payload);
        Step(5);
        EXPECT_FALSE(walks(KeyCode::Left));
        int seconds = 0;
        while (seconds < patience && !walks(KeyCode::Left)) ++seconds;
        // Each failed attempt to walk counts as one second. A player who is still held after 20
        // attempts leaves the count at 20, which fails.
        EXPECT_LT(seconds, patience) << command;
    }
}

// The server tells of one end only.
TEST_F(FightTest, WhoeverHoldsSomebodyIsNotHeldForEver) {
    constexpr int conditions = -124, begins = 1, ends = 0, ofCharacter = 0, vines = 32;
    practice::Player &player = Enter(meadow, {300, 400});
    StepUntil([] { return !World::characters.IsEmpty(); });
    const int other = World::characters.FirstElement()->charId;
    const auto about = [&](int phase, int victim) {
        // A beginning also names who holds the victim, which the callers append. An end has no
        // such field.
        return practice::Payload().Byte(phase).Byte(ofCharacter).Byte(vines).Int(victim);
    };
    player.Tell(conditions, about(begins, other).Int(player.id));
    // Now the player holds the other and is held by the other. The end told below concerns the
    // second hold alone, and the player must be free although the first was never ended.
    player.Tell(conditions, about(begins, player.id).Int(other));
    Step(5);
    EXPECT_TRUE(Player::Me()->conditions->vines.IsOn());
    player.Tell(conditions, about(ends, player.id));
    Step(5);
    EXPECT_FALSE(Player::Me()->conditions->vines.IsOn());
}

TEST_F(FightTest, AThrowDoesNotWakeTheDead) {
    practice::Player &player = Enter(meadow, {300, 400});
    StepUntil([] { return !World::characters.IsEmpty(); });
    practice::Die(player);
    // Lets the death play out first, so that the throw meets a player who is already lying dead.
    Step(100);
    player.Tell(123, practice::Payload().Int(player.id).Short(400).Short(player.at.y).Byte(1));
    Step(10);
    EXPECT_TRUE(Player::Me()->IsDead());
}

// It hurts when it lands; but whoever struck may be gone by then.
TEST_F(FightTest, ADeadlyBlowNeedsNobodyToLand) {
    constexpr int attack = -60, fist = 0, leaves = -6, yes = 1;
    practice::Player &player = Enter(meadow, {300, 400});
    StepUntil([] { return !World::characters.IsEmpty(); });
    const int striker = World::characters.FirstElement()->charId;
    const auto blow = practice::Payload().Int(striker).Byte(fist).Byte(1).Int(player.id).Byte(yes).Byte(yes);
    // The blow is const, and adding to it needs a copy.
    player.Tell(attack, practice::Payload(blow).Long(500).Flag(true).Flag(false));
    practice::Die(player);
    // No step runs between the three messages: the blow is still on its way when the death is told
    // and the striker leaves. The death must show all the same.
    player.Tell(leaves, practice::Payload().Int(striker));
    Await("Kiệt sức");
}

// Whoever strikes, and whoever is struck: each blow counts once, and HP that are told before it lands hold
// it.
TEST_F(FightTest, HpToldLastAreTrue) {
    constexpr int far = 60, second = 60, whole = 1000, damage = 60;
    practice::Player &player = Enter(bones, {far, 200});
    practice::Person victim(world.NewId(), "Mít", 0, 64), striker(world.NewId(), "Khế", 0, 64),
        spirit(world.NewId(), "Linh thú", 0, 64);
    // The clan is what marks this person as a spirit.
    spirit.clan = practice::Person::isSpirit;
    for (practice::Person *person : {&victim, &striker, &spirit}) {
        person->at = player.at;
        player.zone->Enter(*person);
    }
    // Gives the striker the pet that strikes in one of the cases below, so it has to come before
    // them.
    player.Tell(-95, practice::Payload().Byte(0).Int(striker.id).Short(8).Long(whole));
    Step(second);
    // Commands name a monster by its place in the list, not by its kind. A monster of that kind
    // must be there for the search to end.
    const auto indexOf = [](int kind) {
        int index = 0;
        while (World::monsters.ElementAt(index)->templateId != kind) ++index;
        return index;
    };
    const int turtle = indexOf(practice::BossKind::Turtle);
    // The order is taken by value, so each call extends its own copy. It adds a count of one
    // victim, the victim's id and the damage.
    const auto hits = [&](practice::Payload order, int who) { return order.Byte(1).Int(who).Int(damage); };
    using practice::Payload;
    // A payload is built anew for each blow, because some commands carry the damage and others the
    // HP left after it. Each case uses the parameters it needs.
    const struct {
        const char *striker;
        int command;
        std::function<Payload(int victim, int hpAfter)> blow;
    } blows[] = {
        {"person", -60,
         [&](int who, int) {
             return Payload().Int(striker.id).Byte(0).Byte(1).Int(who).Byte(1).Byte(1).Long(damage).Short(0);
         }},
        {"pet", -95,
         [&](int who, int hp) { return Payload().Byte(2).Int(striker.id).Int(who).Long(damage).Long(hp); }},
        {"spirit", 51,
         [&](int who, int) { return hits(Payload().Int(spirit.id).Byte(1).Short(far).Short(200), who); }},
        {"guardian", 101, [&](int who, int) { return hits(Payload().Byte(0), who); }},
        {"toad", 102, [&](int who, int) { return hits(Payload().Byte(3), who); }},
        {"bear", 102, [&](int who, int) { return hits(Payload().Byte(1), who); }},
        {"turtle", 102, [&](int who, int) { return hits(Payload().Byte(11).Byte(turtle), who).Byte(1); }},
        {"monster", 0,
         [&](int who, int hp) {
             // The player is told the damage, while others are told of by id with the HP they have
             // left.
             return who == player.id ? Payload().Byte(0).Long(damage).Int(0)
                                     : Payload().Byte(0).Int(who).Long(hp).Int(0);
         }},
    };
    // Every case runs twice, once against the player and once against somebody else, as the client
    // may treat the two differently.
    for (const int who : {player.id, victim.id}) {
        const Ref<Character> struck = World::FindActor(who);
        const auto energy = struck->mp;
        const auto tellHp = [&](int hp) {
            player.Tell(-30, Payload().Byte(13).Int(who).Int(hp).Int(whole).Short(0).Short(0));
        };
        for (const auto &each : blows) {
            // A command of 0 stands for the monster's blow, which has one number for the player as
            // victim and another for anybody else.
            const int command = each.command != 0 ? each.command : who == player.id ? -11 : -10;
            tellHp(whole);
            player.Tell(command, each.blow(who, whole - damage));
            Step(2);
            // The second blow comes 2 steps after the first, when that may not have landed yet.
            // From 1000 HP, both together must leave 880, neither 940 nor 820.
            player.Tell(command, each.blow(who, whole - 2 * damage));
            Step(3 * second);
            EXPECT_EQ(struck->hp, whole - 2 * damage) << each.striker;
            player.Tell(command, each.blow(who, whole - 3 * damage));
            // The HP told here already include the blow just sent. When it lands, it must not be
            // taken off again: 820 is right, 760 would count it twice.
            tellHp(whole - 3 * damage);
            Step(3 * second);
            EXPECT_EQ(struck->hp, whole - 3 * damage) << each.striker;
            // A blow takes HP and must not cost the victim any energy.
            EXPECT_GE(struck->mp, energy) << each.striker;
        }
    }
    for (practice::Person *person : {&victim, &striker, &spirit}) person->zone->Leave(*person);
}

struct Revival {
    const char *button;
    int price;  // in gems

    friend void PrintTo(const Revival &revival, std::ostream *out) { *out << revival.button; }
};

// Runs the same death once for each way back to life, the paid one and the free one.
class DeathTest : public WorldTest, public testing::WithParamInterface<Revival> {};

TEST_P(DeathTest, EndsWithALivingPlayer) {
    constexpr int bossPlace = 4;
    practice::Player &hero = Enter(bossPlace, {560, 200});
    // With a single HP left, the boss's next hit is deadly. The wait for it is limited to 1200
    // steps.
    hero.hp = 1;
    hero.gems = 5;
    // The gems were set on the server's side, and the client has to hear of them before it can
    // offer to spend one.
    hero.TellMoney();
    const Ref<Player> player = Player::Me();
    for (int step = 0; step < 1200 && !player->IsDead(); ++step) Step();
    ASSERT_TRUE(player->IsDead());
    Tap("Kiệt sức");
    delay = 400;
    Tap(GetParam().button);
    Await("Xin chờ");
    Step(60);
    // Reviving on the spot leaves 4 of the 5 gems, and going home leaves all 5.
    EXPECT_EQ(hero.gems, 5 - GetParam().price);
    EXPECT_FALSE(player->IsDead());
    EXPECT_FALSE(Shows("Kiệt sức"));
    EXPECT_GT(player->hp, player->maxHp / 2);  // the boss may have struck again
}

INSTANTIATE_TEST_SUITE_P(HereOrAtHome, DeathTest,
                         testing::Values(Revival{"Hồi sinh", 1}, Revival{"Về nhà", 0}));

}  // namespace
