/*
 * Looks at what is drawn over the world: battle and duel bars, the lucky number, rising rewards,
 * names of those nearby and speech bubbles. Some tests let the practice server act on spoken
 * words, others send raw messages or put characters straight into the client's world. Where mere
 * presence is not enough, the position of a drawn label is looked up and compared between labels
 * or between steps.
 */
#include <algorithm>
#include <cmath>
#include <memory>
#include <optional>

#include "actors/Player.h"
#include "actors/SpeechBubble.h"
#include "gfx/Screen.h"
#include "host/Labels.h"
#include "practice/server/Answers.h"
#include "practice/server/Zone.h"
#include "screens/CommandMenu.h"
#include "screens/GameScreen.h"
#include "screens/InputPrompt.h"
#include "screens/hud/NoticeBubble.h"
#include "tests/support/WorldTest.h"
#include "world/Camera.h"
#include "world/World.h"

namespace {

using HudTest = WorldTest;

TEST_F(HudTest, TheBarOfABattleShowsHowItStandsUntilItIsOver) {
    Enter(meadow, {300, 200});
    world.Say("chiến trường");
    Await("Làng Tre");
    Await("60");
    constexpr int battle = 20, isTold = 0, end = 2, won = 1;
    Receive(battle, {isTold, end, won});
    Step(2);
    EXPECT_FALSE(Shows("Làng Tre"));
}

TEST_F(HudTest, ADuelOnItsGroundHasThreeMinutes) {
    practice::Player &hero = Enter(meadow, {300, 200});
    world.Say("võ đài");
    // Three minutes are 180 seconds, so 179 shows that the clock has begun to run.
    Await("179");
    world.Say("khán đài");
    Await("Sơn Tùng");
    Await("178");  // of those who are watched

    practice::Person &one = *hero.zone->People().at(0), &other = *hero.zone->People().at(1);
    // The player leaves the stand before the duel is broken off, so that watching can begin anew
    // below.
    practice::EnterPlace(world, hero, meadow, hero.zoneNumber);
    practice::BreakOffDuel(one);
    Await("Đồi Hoa Cúc");
    // The journey to the ground is still under way when the duel starts, so its news may arrive
    // before the place is shown.
    delay = 500;
    practice::WatchDuel(world, hero);
    practice::StartDuel(world, one, other);  // while the way there is long
    Await("Sơn Tùng");
    Step(60);
    EXPECT_FALSE(Shows("VS"));
}

TEST_F(HudTest, ALuckyNumberIsReadInItsBoxAndThenExplained) {
    Enter(meadow, {300, 200});
    world.Say("quay số");
    Await("2 4 6 8");
    EXPECT_TRUE(Shows("Con số may mắn"));
    Await("2468");
    EXPECT_FALSE(Shows("2 4 6 8"));
}

TEST_F(HudTest, RewardsThatRiseTogetherCanAllBeRead) {
    constexpr int gold = -2, power = -3, both = 2, stepsToRise = 15;
    practice::Player &player = Enter(meadow, {300, 200});
    player.Tell(gold, practice::Payload().Int(1'000));
    player.Tell(power, practice::Payload().Byte(both).Long(3'000));
    player.Tell(gold, practice::Payload().Int(2'000));
    Step(stepsToRise);
    std::vector<float> heights;
    for (const char *reward : {"+1.000", "+2.000", "+3.000"})
        heights.push_back(host::Labels::Find(reward).value().y);
    // The order from top to bottom doesn't matter, only the gaps between neighbours.
    std::ranges::sort(heights);
    // Labels are measured in real pixels, so the line of 10 is multiplied by the zoom.
    const float line = 10.0f * GraphicsContext::zoom;
    EXPECT_GE(heights[1] - heights[0], line);
    EXPECT_GE(heights[2] - heights[1], line);
}

// With a line that others say in the middle of it.
TEST_F(HudTest, OnASmallPhoneEachTapIsForWhatIsSeenThere) {
    constexpr int runningNotice = 93;
    practice::Player &player = Enter(meadow, {300, 200});
    Screen::width = 427;
    Screen::height = 240;
    // The view is laid out again because the size was changed behind its back.
    GameScreen::LayoutViewport(-1, -1);
    practice::Person guest(world.NewId(), "Bé Na", 0, 64);
    player.zone->Enter(guest);
    player.Tell(runningNotice,
                practice::Payload().Text("Boss Vua cóc vàng ngàn năm vừa xuất hiện tại Rừng Xương"));
    // The guest must have arrived at the client before the last character in the list is taken as
    // the speaker.
    Await("Bé Na - ");
    const Ref<Character> speaker = World::characters.LastElement();
    const std::string words =
        "Ai đi săn trùm với mình không? Mình chờ ở khu 3 tới tối, nhớ mang theo đậu nhé";
    NoticeBubble::chatBubble->ShowTextFor(words, speaker, true);
    Step(30);
    Tap("Bé Na - ");
    EXPECT_EQ(Player::Me()->focusCharacter.Lock(), speaker);
    Tap("Vua cóc vàng ngàn năm - ");
    Tap("Huỷ");
    // The open menu would take the next tap, so it must be gone before the chat is tried.
    StepUntil([] { return !CommandMenu::instance->isOpen; });
    Tap("Chat");
    EXPECT_TRUE(InputPrompt::Instance()->isShown);
    // The guest lives in this test alone and must leave the zone before it is destroyed.
    player.zone->Leave(guest);
}

TEST_F(HudTest, EverybodyWhoIsNearCanBeChosen) {
    constexpr int crowd = 30, stepsToRead = 30;
    const practice::Player &player = Enter(meadow, {300, 200});
    // Held by pointer, so that each guest stays at its address while the vector grows and the zone
    // knows them.
    std::vector<std::unique_ptr<practice::Person>> guests;
    for (int number = 0; number < crowd; ++number) {
        const std::string name = "Khách " + std::to_string(number);
        guests.push_back(std::make_unique<practice::Person>(world.NewId(), name, 0, 64));
        player.zone->Enter(*guests.back());
    }
    Await("Khách 0 - ");
    // The names run from 0 to 29 and the last doesn't fit at first; the row with dots leads to the
    // rest.
    EXPECT_FALSE(Shows("Khách 29 - "));
    Tap("...");
    Step(stepsToRead);
    Tap("Khách 29 - ");
    EXPECT_EQ(Player::Me()->focusCharacter.Lock()->charId, guests[29]->id);
    for (const auto &guest : guests) player.zone->Leave(*guest);
}

// Nobody who flies is ever still.
TEST_F(HudTest, WordsBesideTheIconsDoNotLeapToAndFro) {
    Enter(village, {300, 200});
    Step(60);
    const Ref<Player> player = Player::Me();
    const auto speaker = Make<Character>();
    speaker->charId = 7;
    speaker->ShowChatBubble("Chào cả nhà");
    World::characters.AddElement(speaker);
    int leaps = 0;
    // A hundred heights are tried, to find those where a small movement could tip the bubble from
    // one place to another.
    for (int height = 60; height < 160; ++height) {
        std::optional<host::Point> last;
        for (int step = 0; step < 6; ++step) {
            speaker->x = player->x;
            // Up and down by one pixel with every step, as one who flies does.
            speaker->y = Camera::y + height + step % 2;
            // Without this the words would run out during the 600 steps.
            speaker->chatBubble->BeginTimeAnew();
            Step();
            const auto place = host::Labels::Find("Chào");
            constexpr int leap = 20, settled = 2;
            // The bubble may still be finding its place in steps 0 to 2, so leaps are counted from
            // step 3 on, and only those of more than 20 pixels.
            if (last && place && step > settled && std::abs(place->y - last->y) > leap) ++leaps;
            last = place;
        }
    }
    EXPECT_EQ(leaps, 0);
}

TEST_F(HudTest, FriendsWhoTalkSideBySideCanBothBeRead) {
    Enter(village, {300, 200});
    Step(60);
    for (const char *words : {"Chào cả nhà", "Đi săn không?"}) {
        const auto speaker = Make<Character>();
        // Both stand on the player's own spot, so their bubbles would cover each other if nothing
        // moved them apart.
        speaker->MoveTo(Player::Me()->x, Player::Me()->y, 1);
        speaker->ShowChatBubble(words);
        World::characters.AddElement(speaker);
    }
    Step(3);
    const auto hello = host::Labels::Find("Chào"), question = host::Labels::Find("Đi săn");
    ASSERT_TRUE(hello && question);
    EXPECT_NE(hello->y, question->y);
}

}  // namespace
