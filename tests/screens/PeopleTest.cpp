/*
 * Tests what players do with one another, from friendship and trade to duels, flags and flying, in
 * a village run by a practice server. A test enters the village, waits for somebody to be there,
 * and then acts through the panel, a character's page or a question on the screen. Results are
 * checked on both sides, as labels that the client shows and as requests that the server reports.
 * Where the server should not answer by itself, hears holds requests back and Receive puts a
 * chosen message in their place.
 */
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "app/MainCanvas.h"
#include "gfx/Screen.h"
#include "practice/server/Answers.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"
#include "ui/StatusNotice.h"
#include "world/World.h"

namespace {

class PeopleTest : public WorldTest {
protected:
    // As if they had been tapped.
    static void Meet(const std::string &name) {
        // Does nothing if nobody by that name is on the map yet, so the callers wait for the name
        // first.
        for (const Ref<Character> &other : World::characters) {
            if (other->name != name) continue;
            Player::Me()->SetFocus(other);
            CharacterMenuPage::Open(other);
        }
    }
    // Starts from the main page each time, so it works whatever page was open before.
    void OpenAccount(const std::string &list) {
        GamePanel::Open(GamePanel::Page::Main);
        Tap("Chức");
        Tap("Tài khoản");
        Tap(list);
    }
    void Look(const std::string &name) {
        Step(20);
        SavePicture("people-" + name, Painted(1152, 660, PaintAll));
    }
};

TEST_F(PeopleTest, BecomeFriendsAndWhisper) {
    constexpr int friends = -80;
    Enter(village, {300, 200});
    Await("Minh Anh");
    Meet("Minh Anh");
    // Returning false keeps a request from the server. The first wish to be friends is lost this
    // way, and the entry has to be there for a second try.
    hears = [](int command, const Bytes &) {
        return command != friends;
    };  // the first time they don't want to
    Tap("Kết bạn");
    hears = {};
    Meet("Minh Anh");
    Tap("Kết bạn");
    Await("đã là bạn bè");
    Meet("Minh Anh");
    // That "Kết bạn" is missing means something only once the page is up, and "Giao dịch" shows
    // that it is.
    Await("Giao dịch");
    EXPECT_FALSE(Shows("Kết bạn"));
    OpenAccount("Bạn bè");
    Tap("Sức mạnh: 24.000");
    Await("Đang online");
    Look("friend");
    Tap("Chat");
    Await("Chat với Minh Anh");
    Step();
    Type("Đi săn ốc không?");
    PressKey(KeyCode::Enter);
    AwaitRequest("tells player");
    Step(60);
    OpenAccount("Bạn bè");
    Tap("Sức mạnh: 24.000");
    Tap("Xóa");
    Await("Không có bạn bè");
    Meet("Minh Anh");
    Await("Kết bạn");
}

// Some servers let somebody on the map show what others show in the panel.
TEST_F(PeopleTest, ShowListsWhenTheyAreAsked) {
    constexpr int talk = 32, zones = 29, enemies = -99, somebody = 1;
    Enter(village, {300, 200});
    Step(60);
    bool isAsked = false;
    // Once the player's choice has been sent, isAsked stays true and nothing more gets to the
    // server. The lists below therefore come from the test alone.
    hears = [&](int command, const Bytes &) { return !(isAsked |= command == talk); };
    Receive(talk, practice::Payload().Short(somebody).Text("Chào").Byte(1).Text("Kẻ thù").GetBytes());
    Tap("Kẻ thù");
    StepUntil([&] { return isAsked; });
    // A list that comes without being asked for must not open the panel, even while another one is
    // awaited.
    Receive(zones, practice::Payload().Byte(0).GetBytes());  // which the game asks for by itself
    EXPECT_FALSE(GamePanel::instance->isShown);
    Receive(enemies, practice::Payload()
                         .Byte(0)
                         .Byte(1)
                         .Int(900)
                         .Short(1)
                         .Short(2)
                         .Short(3)
                         .Short(-1)
                         .Short(4)
                         .Text("Lan")
                         .Text("500")
                         .Flag(true)
                         .GetBytes());
    Await("Lan");
}

TEST_F(PeopleTest, AreChallengedOnTheirOwnPage) {
    Enter(village, {300, 200});
    Await("Minh Anh");
    Player::Me()->task->taskId = 20;
    Meet("Minh Anh");
    // Taken before the focus is cleared, as it can't be read from there afterwards. The challenge
    // must go to the player whose page is open, not to whoever is in focus.
    const int id = Player::Me()->focusCharacter.Lock()->charId;
    Player::Me()->ClearAllFocus();
    Tap("Thách đấu");
    AwaitRequest("challenges: 0, kind 3, player " + std::to_string(id));
}

TEST_F(PeopleTest, HearWhatThePlayerAnswers) {
    Enter(village, {300, 200});
    Await("Minh Anh");
    const int id = World::characters.FirstElement()->charId;
    // The answers are tapped at the top right: 200 from the edge agrees, 100 from it declines.
    constexpr int clan = 7, code = 8, box = 100, button = 200, y = 15;
    const struct {
        const char *what;
        std::function<void()> ask;
        const char *yes, *no;
    } questions[] = {
        {"trade", [&] { PlayerRequests::AskAcceptTrade(id); }, "-86: 01", ""},
        {"clan", [&] { PlayerRequests::AskToJoinClan("Vào bang nhé?", clan, code); },
         "-57: 01 00 00 00 07 00 00 00 08", "-57: 02 00 00 00 07 00 00 00 08"},
        {"duel", [&] { PlayerRequests::AskToFight(id, "Đấu nhé?", Character::Duel); }, "-59: 01 03", ""},
    };
    SentMessages heard;
    for (const auto &[what, ask, yes, no] : questions) {
        for (const bool agrees : {true, false}) {
            ask();
            Step(30);  // they read it first
            const std::string answer = agrees ? yes : no;
            Tap(Screen::width - (agrees ? button : box), y);
            const std::string said = heard.Take(), command = std::string(yes).substr(0, 4);
            // For an empty answer it searches for the bare command, such as "-86:", and must not
            // find it. Otherwise it searches for the whole answer and must find it.
            EXPECT_EQ(said.find(answer.empty() ? command : answer) == said.npos, answer.empty()) << what;
        }
    }
}

TEST_F(PeopleTest, ChallengeTheBest) {
    // The player on the server's side is needed here, because the ranking is sent to it without a
    // request from the client.
    practice::Player &player = Enter(village, {300, 200});
    practice::ShowRanking(world, player);
    Await("Cao thủ");
    Look("ranking");
    Tap("Hạng: 2");
    Await("Thách đấu");
    Look("challenge");
    Tap("Thách đấu");
    AwaitRequest("challenges player");
}

TEST_F(PeopleTest, TakeRevenge) {
    practice::Player &player = Enter(village, {300, 200});
    // Has to be done before the panel opens, since the list shows what the server knows at that
    // moment.
    for (const practice::Person *person : world.People())
        if (person->name == "Hải Đăng") player.enemies.push_back(person->id);
    OpenAccount("Kẻ thù");
    Tap("Đã thắng bạn");
    Look("enemy");
    Tap("Trả thù");
    AwaitRequest("its enemies: 1");
}

TEST_F(PeopleTest, SpeakAndComeWithoutAnsweringForTheServer) {
    // Most payloads are too short to be read to the end, and the log entry about that is expected.
    ExpectError("loi read msg");
    const struct {
        const char *name;
        int command;
        Bytes payload;
        bool isAnswer;
    } messages[] = {
        {"a line to the world", 92, {}, false},     {"a line to the clan", -51, {}, false},
        {"a friend comes online", -80, {3}, false}, {"another player's things", -79, {}, false},
        {"the zones, each second", 29, {0}, false}, {"what the smith has done", -81, {1}, true},
        {"a word to the player", -25, {}, true},
    };
    Enter(village, {300, 200});
    for (const auto &message : messages) {
        // Put up anew for each message, because an answer takes the notice away.
        StatusNotice::ShowWaiting(Answers::Smithy);
        Receive(message.command, message.payload);
        EXPECT_EQ(StatusNotice::IsWaiting(), !message.isAnswer) << message.name;
    }
}

TEST_F(PeopleTest, FightUnderFlags) {
    practice::Player &player = Enter(village, {300, 200});
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Chức");
    Tap("Đổi cờ");
    Tap("Cờ xanh");
    Look("flags");
    Tap("Đổi cờ");
    AwaitRequest("its flag: 1");
    // The request says 1 while the player's flag becomes 2, so the two don't count alike.
    EXPECT_EQ(player.flag, 2);
}

TEST_F(PeopleTest, ComeAndGoWhileThePlayerWaitsToTravel) {
    constexpr int departs = -65, isPlaced = 123, vanishes = 2;
    Enter(village, {300, 200});
    Await("Minh Anh");
    const int other = World::characters.FirstElement()->charId, own = Player::Me()->charId;
    StatusNotice::ShowWaiting(Answers::Place);
    // The two messages differ in the id alone, so that is all the client has to tell its own
    // arrival from another's.
    const auto place = [](int who) { return practice::Payload().Int(who).Short(300).Short(200).Byte(0); };
    Receive(isPlaced, place(other).GetBytes());
    Receive(departs, practice::Payload().Int(other).Byte(vanishes).GetBytes());
    EXPECT_TRUE(StatusNotice::IsWaiting());
    Receive(isPlaced, place(own).GetBytes());
    EXPECT_FALSE(StatusNotice::IsWaiting());
}

// A guest goes where the player goes, as others hear of it: over planks and through the air.
TEST_F(PeopleTest, AreSeenWhereTheyHaveComeToRest) {
    constexpr int ground = 432;
    practice::Player &player = Enter(village, {840, ground});
    practice::Person guest(900001, "Bạn Hiền", 1, 29);
    guest.at = player.at;
    player.zone->Enter(guest);
    // Copies the player's place to the guest after each step and tells the client about it, but
    // only when it has changed. The client thus hears no more of the guest once the player rests.
    const auto step = [&](int count) {
        for (; count > 0; --count) {
            Step();
            if (guest.at.x == player.at.x && guest.at.y == player.at.y) continue;
            guest.at = player.at;
            player.Tell(-7, practice::Payload().Int(guest.id).Short(guest.at.x).Short(guest.at.y));
        }
    };
    Player &me = *Player::Me();
    // Twenty places, from 840 to 992, each with its own length of flight. Up is held for 26 + x %
    // 30 steps: 26 from 840, 34 from 848 and 54 from 928.
    for (int x = 840; x < 1000; x += 8) {
        me.x = x;
        me.y = ground;
        // Filled up each time, so that one flight doesn't leave less for the next.
        me.mp = me.maxMp;
        step(60);
        MainCanvas::Instance()->KeyPressed(KeyCode::Up);
        step(26 + x % 30);
        MainCanvas::Instance()->KeyReleased(KeyCode::Up);
        // Time to come down and rest, so that the two places can be compared exactly.
        step(240);
        const Ref<Character> seen = World::FindCharacterById(guest.id);
        EXPECT_EQ(std::pair(seen->x, seen->y), std::pair(me.x, me.y)) << "from " << x;
    }
    // The guest is a local of this test, so the zone has to let go of it before it is destroyed.
    player.zone->Leave(guest);
}

TEST_F(PeopleTest, HearOfTheirTalents) {
    practice::Player &player = Enter(village, {300, 200});
    // The server sends the list by itself, so the page has to open without a tap.
    practice::ListTalents(world, player);
    Await("Tay sắt");
    Look("talents");
}

}  // namespace
