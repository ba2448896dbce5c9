/*
 * Checks the text popup by turning its pages with a key, by measuring and splitting marked text,
 * and by painting odd lines. Paged popups live in static state, InfoPopup::pagedPopup and
 * SpriteEffectBase::popups, so a page is turned by setting a key flag and updating the current
 * popup. The painting test fills in a popup by hand instead. The fixture loads the fonts before a
 * test runs, because text is measured with them.
 */
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Application.h"
#include "host/Painter.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/ClientTest.h"
#include "ui/Command.h"
#include "ui/FramePainter.h"
#include "ui/Keys.h"
#include "ui/MarkedText.h"

namespace {

// The logical screen is the window divided by the zoom: 1152 / 2 = 576 and 660 / 2 = 330.
struct InfoPopupTest : ClientTest {
    InfoPopupTest() {
        host::Window::Open(1152, 660, {.offscreen = true});
        GraphicsContext::zoom = 2;
        Screen::width = 576;
        Screen::height = 330;
        BitmapFont::LoadFonts();
        GamePanel::instance = Make<GamePanel>();
    }
    ~InfoPopupTest() override { host::Window::Close(); }

    // Needs an open paged popup. After the last page pagedPopup is empty, so another call would go
    // through a null reference.
    static void Press(int key) {
        Keys::pressed[key] = true;
        InfoPopup::pagedPopup->UpdateInput();
    }
};

TEST_F(InfoPopupTest, ShowsPageAfterPage) {
    InfoPopup::ShowPagedText("một\n\nhai\n", nullptr);
    EXPECT_EQ(InfoPopup::pagedPopup->lines, Array<std::string>{"một"});
    Press(GameKey::Fire);
    EXPECT_EQ(InfoPopup::pagedPopup->lines, Array<std::string>{"hai"});
    EXPECT_EQ(SpriteEffectBase::popups.Size(), 1) << "earlier pages are still there";
    Press(GameKey::Fire);
    EXPECT_FALSE(InfoPopup::pagedPopup);
    EXPECT_TRUE(SpriteEffectBase::popups.IsEmpty());
}

TEST_F(InfoPopupTest, ScrollsAPageThatIsTooLong) {
    std::string words;
    for (int i = 0; i < 1000; ++i) words += "lời ";
    InfoPopup::ShowPagedText(words, nullptr);
    auto popup = InfoPopup::pagedPopup;
    EXPECT_LT(popup->height, Screen::height);
    // Each line takes 12 and the frame 25; what doesn't fit into the height has to be reachable by
    // scrolling.
    EXPECT_EQ(popup->height + popup->maxScroll, 12 * popup->lines.Size() + 25);
    EXPECT_TRUE(popup->scrollable);
}

TEST_F(InfoPopupTest, OnlyMarksAtTheStartOfAParagraphAreMarks) {
    const struct {
        const char *line, *text;
        int align;
    } cases[] = {{"|5|xin | chào", "xin | chào", MarkedLine::Centred},
                 {"|5|1|xin|chào", "xin|chào", MarkedLine::RightAligned},
                 {"|xin|1|chào", "|xin|1|chào", MarkedLine::Centred}};
    for (const auto &test : cases) {
        EXPECT_EQ(MarkedLine(test.line).text, test.text);
        EXPECT_EQ(MarkedLine(test.line).align, test.align) << test.line;
    }
    // The room ends just before "|1|bốn", so that text begins the second row. There it must still
    // be read as text, whether or not the paragraph had a mark of its own.
    for (const char *marks : {"", "|5|"}) {
        const int room = BitmapFont::fontPlain->GetWidth("một hai ba ");
        const auto rows = MarkedFonts::onWhite.SplitLines(std::string(marks) + "một hai ba |1|bốn", room);
        ASSERT_EQ(rows.Size(), 2) << marks;
        EXPECT_EQ(MarkedLine(rows[1]).text, "|1|bốn");
    }
}

TEST_F(InfoPopupTest, PaintsWhateverItsLinesSay) {
    auto popup = Make<InfoPopup>();
    popup->x = popup->y = 10;
    popup->width = 200;
    popup->height = 250;
    popup->lines = {"--",      "|1|xanh lá", "|3|1|đỏ, phải", "vẫn đỏ",        "|khẩu hiệu của bang",
                    "|",       "||||",       "|99|lạ",        "|0|0|không vẽ", "<5>giây nữa",
                    "<5 giây", "<>",         "<99999999999>", "<-1>giây",      "|7|<b>|"};
    popup->totalStars = 9;
    popup->filledStars = 8;
    popup->centreCommand = Make<Command>("Đóng", [] {});
    GraphicsContext g;
    EXPECT_NO_THROW(popup->Paint(g));
    EXPECT_NO_THROW(popup->PaintText(g, 5));
    // PaintText was given an offset of 5, and whatever it moved has to be moved back for the next
    // painter.
    EXPECT_EQ(g.GetTranslateY(), 0);
}

}  // namespace
