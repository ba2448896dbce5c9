#include "app/MainCanvas.h"
#include "gfx/GraphicsContext.h"
#include "tests/support/CanvasTest.h"
#include "ui/ScreenBase.h"

namespace {

class MainCanvasPaintTest : public CanvasTest {
protected:
    GraphicsContext g;
    const Ref<MainCanvas> canvas = MainCanvas::Instance();
};

TEST_F(MainCanvasPaintTest, FailureEndsOnlyThatPaint) {
    ExpectError("broken screen");
    struct BrokenScreen : ScreenBase {
        void Paint(GraphicsContext &g) const override {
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
