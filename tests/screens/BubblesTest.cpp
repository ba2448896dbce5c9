#include "actors/Character.h"
#include "gfx/BitmapFont.h"
#include "gfx/FramePainter.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/GameScreen.h"
#include "screens/Hud.h"
#include "screens/NoticeBubble.h"
#include "screens/PopupFrame.h"
#include "screens/StatusNotice.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"
#include "ui/Command.h"
#include "ui/InputPrompt.h"
#include "world/Background.h"

namespace {

// What is said to the player while they play.
class BubblesTest : public CanvasTest {
protected:
    BubblesTest() {
        MainCanvas::currentScreen = GameScreen::Instance();
        PopupFrame::LoadImages();
        FramePainter::LoadCornerImages();
        Hud::LoadHudImages();
    }

    static std::string Words(int count) {
        std::string words = "Chiến binh";
        for (int i = 1; i < count; ++i) words += " ngàn dặm";
        return words;
    }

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
        if (shown.empty() || shown.back() != number) shown.push_back(number);
    }
    EXPECT_GE(shown.size(), 5u);
    EXPECT_TRUE(std::ranges::is_sorted(shown));
    EXPECT_EQ(shown.back(), 20);
    EXPECT_TRUE(notices.speech.texts.IsEmpty());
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
                 {"no mark", "|a|b|c|d|" + Words(5)}};
    for (int zoom : {1, 2}) {
        GraphicsContext::zoom = zoom;
        BitmapFont::LoadFonts();
        for (const auto &test : cases) {
            SCOPED_TRACE(fmt::format("{} at zoom {}", test.name, zoom));
            SpeechBubble bubble;
            bubble.AddText(test.text, SpeechBubble::ByLength);
            const int x = Screen::halfWidth, y = Screen::height - 20;
            const auto picture = Painted(Screen::width * zoom, Screen::height * zoom,
                                         [&](GraphicsContext &g) { bubble.Paint(g, x, y, 1); });
            SavePicture(fmt::format("bubble-{}-{}", test.name, zoom), picture);
            int left = picture.width, right = -1, top = picture.height;
            for (int row = 0; row < picture.height; ++row) {
                for (int column = 0; column < picture.width; ++column) {
                    const std::uint8_t *pixel = picture.At(column, row);
                    if (pixel[0] + pixel[1] + pixel[2] == 0) continue;
                    left = std::min(left, column);
                    right = std::max(right, column);
                    top = std::min(top, row);
                }
            }
            EXPECT_GE(left, (x + bubble.box.x) * zoom);
            EXPECT_LT(right, (x + bubble.box.x + bubble.box.width) * zoom);
            EXPECT_GE(top, (y + bubble.box.y) * zoom);
            EXPECT_GE(y + bubble.box.y, 0);
        }
    }
}

TEST_F(BubblesTest, AChatLineStaysByTheClockAndCanBeAnswered) {
    const auto speaker = Make<Character>();
    speaker->charId = 7;
    speaker->name = "Thảo";
    chat.ShowTextFor("Ai đi đánh boss không?", speaker, false);
    for (int i = 0; i < 500; ++i) Step();
    const auto picture =
        Painted(Screen::width * 2, Screen::height * 2, [&](GraphicsContext &g) { chat.Paint(g); });
    SavePicture("chat", picture);
    EXPECT_TRUE(chat.speech.currentText);

    host::Clock::Advance(8000);
    for (int i = 0; i < 30; ++i) Step();
    EXPECT_FALSE(chat.speech.currentText);
}

// Everything at once, for people to look at.
TEST_F(BubblesTest, Picture) {
    Background::Load(38);
    const auto speaker = Make<Character>();
    speaker->charId = 7;
    speaker->name = "Thảo";
    NoticeBubble::faces = {{5, 5, 5}};
    NoticeBubble::ShowNotice("Bạn nhận được 2 viên đậu thần");
    for (const auto &[name, chatText, isServer] :
         {std::tuple("short", "Xin chào cả nhà!", false),
          {"long", "|5|Bang Rồng Lửa tuyển thành viên chăm chỉ, ai muốn vào thì nhắn cho mình nhé, cảm ơn!",
           true}}) {
        chat.Clear();
        chat.ShowTextFor(chatText, speaker, isServer);
        for (int i = 0; i < 60; ++i) Step();
        SavePicture(std::string("said-") + name,
                    Painted(Screen::width * 2, Screen::height * 2, [&](GraphicsContext &g) {
                        Background::Paint(g);
                        notices.Paint(g);
                        chat.Paint(g);
                    }));
    }
    const auto yes = Make<Command>("Có", 1), no = Make<Command>("Không", 2);
    CountdownBox box;
    box.Show("Thảo (50.000 sức mạnh) muốn giao dịch với bạn", yes, no);
    StatusNotice::ShowWaiting();
    ObjectList<Ref<Command>> commands;
    for (const char *caption : {"Nói chuyện", "Cửa hàng", "Nhận thưởng hoạt động mùa hè", "Từ chối"})
        commands.AddElement(Make<Command>(caption, 1));
    CommandMenu::instance->Open(commands);
    StatusNotice::ShowWaiting();
    for (int i = 0; i < 60; ++i) Step();
    SavePicture("asked", Painted(Screen::width * 2, Screen::height * 2, [&](GraphicsContext &g) {
                    Background::Paint(g);
                    StatusNotice::Paint(g);
                    CommandMenu::instance->Paint(g);
                    box.Paint(g);
                }));
}

TEST_F(BubblesTest, StatusNotices) {
    const std::pair<const char *, std::function<void()>> cases[] = {
        {"waiting", [] { StatusNotice::ShowWaiting(); }},
        {"one", [] { StatusNotice::Show("Đồi Hoa Cúc", "", 0); }},
        {"two", [] { StatusNotice::Show("Đồi Hoa Cúc", "Khu vực 3", 0); }},
        {"long", [] { StatusNotice::Show(Words(4), "Khu vực 3", 0); }},
        {"endless", [] { StatusNotice::Show(Words(40), Words(40), 0); }}};
    for (const auto &[name, show] : cases) {
        StatusNotice::Hide();
        show();
        SavePicture(std::string("status-") + name,
                    Painted(Screen::width * 2, 160, [](GraphicsContext &g) { StatusNotice::Paint(g); }));
    }
}

}  // namespace
