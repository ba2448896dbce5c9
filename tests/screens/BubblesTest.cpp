/*
 * Plays notices, chat lines, requests and menus to a player step by step, and checks their order,
 * how long they stay and that their words fit. The fixture loads the images that painting needs
 * and gives the speaker an id and a name. Its own Step moves the clock on before the canvas steps,
 * so texts age by steps and by explicit jumps of the clock. Say feeds the chat bubble and
 * ShowNotice the notice bubble; both are reached through statics, as is the request box. The last
 * test saves pictures and expects nothing.
 */
#include "actors/Character.h"
#include "core/GameTime.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "host/Labels.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/GameScreen.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerRequests.h"
#include "screens/hud/Hud.h"
#include "screens/hud/NoticeBubble.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"
#include "ui/Command.h"
#include "ui/FramePainter.h"
#include "ui/PopupFrame.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"
#include "ui/TextField.h"
#include "world/Background.h"

namespace {

// What is said to the player while they play.
class BubblesTest : public CanvasTest {
protected:
    BubblesTest() {
        ScreenBase::current = GameScreen::Instance();
        PopupFrame::LoadImages();
        FramePainter::LoadCornerImages();
        Hud::LoadHudImages();
        speaker->charId = 7;
        speaker->name = "Thảo";
        CommandMenu::LoadButtonImages();
    }

    // Hides the base's Step, so tests here get time along with each step. The clock goes first, so
    // that the step already sees its own time.
    static void Step() {
        host::Clock::Advance(GameTime::stepMillis);
        CanvasTest::Step();
    }

    // Gives the greeting for a count of 1 and adds two more words for each count above it: 3 gives
    // "Chiến binh ngàn dặm ngàn dặm". A count isn't a number of words.
    static std::string Words(int count) {
        std::string words = "Chiến binh";
        for (int i = 1; i < count; ++i) words += " ngàn dặm";
        return words;
    }

    void Say(const std::string &text, bool isServerChat) { chat.ShowTextFor(text, speaker, isServerChat); }

    const Ref<Character> speaker = Make<Character>();
    NoticeBubble &notices = *NoticeBubble::noticeBubble, &chat = *NoticeBubble::chatBubble;
};

TEST_F(BubblesTest, ManyNoticesAtOnceComeInOrder) {
    for (int i = 1; i <= 20; ++i) NoticeBubble::ShowNotice(std::to_string(i));
    std::vector<int> shown;
    for (int step = 0; step < 2000; ++step) {
        Step();
        const auto current = notices.speech.currentText;
        if (!current) continue;
        const int number = std::stoi(current->text);
        // A notice stays up for many steps, so only a change of number is noted. That makes the
        // sorted list below strictly rising.
        if (shown.empty() || shown.back() != number) shown.push_back(number);
    }
    // Not all twenty need to be seen: some may be passed over when many wait. The order must hold,
    // the newest must come, and nothing may be left waiting.
    EXPECT_GE(shown.size(), 5u);
    EXPECT_TRUE(std::ranges::is_sorted(shown));
    EXPECT_EQ(shown.back(), 20);
    EXPECT_TRUE(notices.speech.texts.IsEmpty());
}

TEST_F(BubblesTest, NoticeThatComesAgainWhileItLeavesStays) {
    constexpr int untilItLeaves = 75, untilItIsGone = 50;
    // The same words are shown twice, 75 and then 50 steps long. They must still be up at the end,
    // so the second showing has to start the time anew although the first was about to leave.
    for (int steps : {untilItLeaves, untilItIsGone}) {
        NoticeBubble::ShowNotice("Không đủ ngọc");
        for (; steps > 0; --steps) Step();
    }
    EXPECT_TRUE(notices.speech.currentText);
}

// Nothing is painted beside a bubble, whatever it says.
TEST_F(BubblesTest, WordsStayInsideTheirBubble) {
    const struct {
        const char *name;
        std::string text;
    } cases[] = {{"short", "Chào!"},
                 {"long", Words(20)},
                 {"a whole page", Words(300)},
                 {"without a space", std::string(200, 'W')},
                 {"bold", "|0|" + Words(20)},
                 {"colours", "|2|xanh dương\n|7|" + Words(5) + "\nvẫn đỏ"},
                 {"no mark", "|a|b|c|d|" + Words(5)},
                 {"no separator", "--" + Words(20)}};
    for (int zoom : {1, 2}) {
        GraphicsContext::zoom = zoom;
        // The fonts are loaded after each change of zoom, so that words are measured and painted
        // with those of the zoom under test.
        BitmapFont::LoadFonts();
        for (const auto &test : cases) {
            SCOPED_TRACE(fmt::format("{} at zoom {}", test.name, zoom));
            SpeechBubble bubble;
            bubble.AddText(test.text, SpeechBubble::ByLength);
            const int x = Screen::halfWidth, y = Screen::height - 20;
            const auto picture = Painted(Screen::width * zoom, Screen::height * zoom,
                                         [&](GraphicsContext &g) { bubble.Paint(g, x, y, 1); });
            // These start outside the picture, so the first painted pixel replaces them.
            int left = picture.width, right = -1, top = picture.height;
            for (int row = 0; row < picture.height; ++row) {
                for (int column = 0; column < picture.width; ++column) {
                    const std::uint8_t *pixel = picture.At(column, row);
                    // A pixel counts as painted when any of its three colours is above zero; black
                    // is the same as empty here.
                    if (pixel[0] + pixel[1] + pixel[2] == 0) continue;
                    left = std::min(left, column);
                    right = std::max(right, column);
                    top = std::min(top, row);
                }
            }
            // The box is measured in screen units from the anchor, the picture in pixels, so the
            // sums are multiplied by the zoom. With x 100, box.x -40, width 80 and zoom 2, paint
            // may lie from column 120 up to, but not including, 280.
            EXPECT_GE(left, (x + bubble.box.x) * zoom);
            EXPECT_LT(right, (x + bubble.box.x + bubble.box.width) * zoom);
            EXPECT_GE(top, (y + bubble.box.y) * zoom);
            // Even the whole page has to keep its upper edge on the screen.
            EXPECT_GE(y + bubble.box.y, 0);
        }
    }
}

TEST_F(BubblesTest, AChatLineCanBeAnsweredForEightSeconds) {
    Say("Ai đi đánh boss không?", false);
    // The labels have to be watched before the painting, as the button is found by the caption
    // painted there.
    host::Labels::Watch();
    for (int i = 0; i < 200; ++i) Step();
    Painted(Screen::width * 2, Screen::height * 2, [&](GraphicsContext &g) { chat.Paint(g); });
    const auto button = host::Labels::Find("Chat");
    ASSERT_TRUE(button);
    // The picture is twice as large as the screen, so a label found at 400 is tapped at 200.
    Tap(static_cast<int>(button->x) / 2, static_cast<int>(button->y) / 2);
    EXPECT_TRUE(InputPrompt::Instance()->isShown);
    // Takes away what was sent so far, so that the next Take begins with the answer itself.
    sent.Take();
    InputPrompt::Instance()->field->SetText("Tôi!");
    InputPrompt::Instance()->sendCommand->Perform();
    // The four bytes after the command are the speaker's id, 7: the answer goes to whoever spoke.
    EXPECT_TRUE(sent.Take().starts_with("-72: 00 00 00 07"));

    host::Clock::Advance(8000);
    for (int i = 0; i < 30; ++i) Step();
    EXPECT_FALSE(chat.speech.currentText);
}

TEST_F(BubblesTest, WordsToThePlayerAloneComeBeforeThoseToEverybody) {
    for (int i = 0; i < 20; ++i) {
        Say("Ai đi săn không?", true);
        // Six lines to everybody come before this one and fourteen after it. Once the line on show
        // has had its eight seconds, this one must be next all the same.
        if (i == 5) Say("Chào bạn!", false);
    }
    host::Clock::Advance(8000);
    Step();
    EXPECT_EQ(chat.speech.currentText->text, "Chào bạn!");
}

// Whoever is about to answer one request doesn't answer the next by mistake.
TEST_F(BubblesTest, ARequestIsReadBeforeItIsAnswered) {
    constexpr int halfASecond = 500;
    Step();
    for (int clan : {1, 2}) PlayerRequests::AskToJoinClan("Vào bang nhé?", clan, 0);
    // The box that is up after both requests. A tap at once must leave it there; the same tap half
    // a second later must close it, with no other box in its place.
    const Ref<CountdownBox> second = PlayerRequests::confirmBox;
    const int x = Screen::width - 100, y = 15;
    Tap(x, y);
    EXPECT_EQ(PlayerRequests::confirmBox, second);
    host::Clock::Advance(halfASecond);
    Step();
    Tap(x, y);
    EXPECT_FALSE(PlayerRequests::confirmBox);
}

TEST_F(BubblesTest, RequestsComeOneAfterTheOther) {
    constexpr int tooLong = 16'000;
    for (const char *clan : {"Bang Sóc", "Bang Ốc"}) PlayerRequests::AskToJoinClan(clan, 1, 0);
    const Ref<CountdownBox> first = PlayerRequests::confirmBox;
    // The first wait must bring another box, the second must leave none. An empty box differs from
    // the first one, too, so that check holds in both rounds.
    for (const bool hasMore : {true, false}) {
        host::Clock::Advance(tooLong);
        Step();
        EXPECT_NE(PlayerRequests::confirmBox, first);
        EXPECT_EQ(PlayerRequests::confirmBox != nullptr, hasMore);
    }
}

// For people to look at.
TEST_F(BubblesTest, Pictures) {
    Background::Load(38);
    const auto save = [](const char *name, const std::function<void(GraphicsContext &)> &paint) {
        SavePicture(name, Painted(Screen::width * 2, Screen::height * 2, [&](GraphicsContext &g) {
                        Background::Paint(g);
                        paint(g);
                    }));
    };
    NoticeBubble::ShowNotice("Bạn nhận được 2 viên đậu thần");
    Say("|5|Bang Rồng Lửa tuyển thành viên chăm chỉ, ai muốn vào thì nhắn cho mình nhé, cảm ơn!", true);
    // Gives both bubbles time to come up before they are painted.
    for (int i = 0; i < 60; ++i) Step();
    save("said", [&](GraphicsContext &g) {
        notices.Paint(g);
        chat.Paint(g);
    });

    CountdownBox request;
    request.Show("Thảo (50.000 sức mạnh) muốn giao dịch với bạn", Make<Command>("Có", [] {}),
                 Make<Command>("Không", [] {}));
    ObjectList<Ref<Command>> choices;
    for (const char *caption : {"Nói chuyện", "Cửa hàng", "Nhận thưởng hoạt động mùa hè", "Từ chối"})
        choices.AddElement(Make<Command>(caption, [] {}));
    CommandMenu::instance->Open(choices);
    for (int i = 0; i < 60; ++i) Step();
    // From here on this name means the list of pictures and hides the fixture's bubble.
    const std::pair<const char *, std::function<void()>> notices[] = {
        {"asked-waiting", [] { StatusNotice::ShowWaiting(); }},
        {"asked-two-lines", [] { StatusNotice::Show("Đồi Hoa Cúc", "Khu vực 3", 0); }},
        {"asked-endless", [] { StatusNotice::Show(Words(40), Words(40), 0); }}};
    for (const auto &[name, show] : notices) {
        // Takes the last notice away, so that each picture holds its own alone.
        StatusNotice::Hide();
        show();
        save(name, [&](GraphicsContext &g) {
            StatusNotice::Paint(g);
            CommandMenu::instance->Paint(g);
            request.Paint(g);
        });
    }
}

}  // namespace
