#include "actors/Character.h"
#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "gfx/GraphicsContext.h"
#include "screens/AccountLoginScreen.h"
#include "screens/WaitScreen.h"
#include "tests/support/CanvasTest.h"

namespace {

class MainCanvasPaintTest : public CanvasTest {
protected:
    GraphicsContext g;
    const Ref<MainCanvas> canvas = MainCanvas::Instance();
};

TEST_F(MainCanvasPaintTest, WaitingForTheLoginEndsInTime) {
    struct EmptyScreen : AccountLoginScreen {
        void Paint(GraphicsContext &) override {}
    };
    AccountLoginScreen::instance = Make<EmptyScreen>();
    ScreenBase::current = AccountLoginScreen::instance;
    const auto isResetAfter = [&](int millis) {
        host::Clock::Advance(millis);
        canvas->Paint(g);
        return std::exchange(MainCanvas::resetToLoginRequested, false);
    };
    const auto wait = [&](bool isWaiting) {
        Character::sharedFlagA = isWaiting;
        canvas->Paint(g);
    };

    wait(true);
    EXPECT_FALSE(isResetAfter(29000)) << "nobody set a deadline";
    EXPECT_TRUE(isResetAfter(2000));
    wait(false);
    EXPECT_FALSE(isResetAfter(60000)) << "nothing is waited for";
    WaitScreen::SetDeadline(3000);
    wait(true);
    EXPECT_FALSE(isResetAfter(2000));
    EXPECT_TRUE(isResetAfter(2000)) << "a deadline of its own";
}

TEST_F(MainCanvasPaintTest, FailureEndsOnlyThatPaint) {
    struct BrokenScreen : ScreenBase {
        void Paint(GraphicsContext &g) override {
            g.Translate(5, 5);
            throw Failure("broken screen");
        }
    };
    ScreenBase::current = Make<BrokenScreen>();
    const auto linesBefore = LogLines().size();
    canvas->Paint(g);
    canvas->Paint(g);
    EXPECT_EQ(g.GetTranslateX(), 0);
    EXPECT_EQ(LogLines().size(), linesBefore + 1);
    EXPECT_TRUE(HasLogged("broken screen"));
}

}  // namespace
