#include "app/DialogBase.h"
#include "tests/support/CanvasTest.h"
#include "ui/Command.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"

namespace {

using Canvas = MainCanvas;

class InputTest : public CanvasTest {};

TEST_F(InputTest, ASteadyHandTapsAndAMovingOneDrags) {
    Canvas &canvas = *Canvas::Instance();
    for (const auto &[dx, dy, isTap] :
         {std::tuple(0, 0, true), {9, -9, true}, {10, 0, false}, {0, -10, false}}) {
        SCOPED_TRACE(fmt::format("{}, {}", dx, dy));
        canvas.PointerPressed(100, 100);
        canvas.PointerDragged(100 + dx, 100 + dy);
        EXPECT_EQ(Canvas::pointerDragging, !isTap);
        canvas.PointerDragged(100, 100);  // coming back changes nothing
        canvas.PointerReleased(100, 100);
        EXPECT_EQ(Canvas::pointerTap && Canvas::pointerUp, isTap);
    }
}

// A tap that hit nothing is over with the step.
TEST_F(InputTest, ATapMissesWhatOpensLater) {
    Tap(Canvas::halfWidth, Canvas::screenHeight - 28);
    Canvas::StartOkDialog("?");
    Step();
    EXPECT_TRUE(Canvas::currentDialog);
}

// Remembers what reaches the screen.
struct Listener : ScreenBase {
    void Update() override { InputPrompt::Instance()->Update(); }  // as the game does
    void KeyPress(int code) override { codes.push_back(code); }
    void UpdateSoftKeys() override {
        for (int key = 0; key < GameKey::Count; ++key) {
            if (Canvas::keyPressed[key]) pressed.push_back(key);
        }
        Canvas::ClearPressedKeys();
    }
    std::vector<int> codes, pressed;
};

TEST_F(InputTest, KeysGoToWhoeverIsOnTop) {
    const auto screen = Make<Listener>();
    const auto prompt = InputPrompt::Instance();
    const std::vector<int> keys = {'q', '7', -26, -1, -8};
    const struct {
        const char *name;
        std::function<void()> open, close;
        std::vector<int> codes, pressed;
    } tests[] = {
        {"nothing", [] {}, [] {}, keys, {GameKey::Q, 7, GameKey::Tab, GameKey::Up, GameKey::Clear}},
        {"dialog", [] { Canvas::StartOkDialog("?"); }, [] { Canvas::EndDialog(); }, {}, {}},
        {"prompt",
         [&] { prompt->isShown = prompt->field->isFocus = true; },
         [&] { prompt->Close(); },
         {-1, -8},
         {GameKey::Up}},
        {"popup",
         [] { InfoPopup::scrollingPopup = Make<InfoPopup>(); },
         [] { InfoPopup::scrollingPopup = nullptr; },
         keys,
         {}},
    };
    for (const auto &test : tests) {
        SCOPED_TRACE(test.name);
        Canvas::currentScreen = screen;
        test.open();
        Step();
        screen->codes.clear();
        screen->pressed.clear();
        for (int code : keys) {
            Canvas::Instance()->KeyPressed(code);
            Step();
        }
        EXPECT_EQ(screen->codes, test.codes);
        EXPECT_EQ(screen->pressed, test.pressed);
        test.close();
        Canvas::ClearPressedKeys();
    }
}

TEST_F(InputTest, TextGoesToTheDialogsFieldAndNotBelow) {
    Canvas::currentScreen = Make<Listener>();
    const auto prompt = InputPrompt::Instance();
    prompt->isShown = prompt->field->isFocus = true;
    Canvas::textInputDialog->Show("?", nullptr, TextField::MODE_ANY);
    Step();
    Canvas::Instance()->TextTyped("chào");
    EXPECT_EQ(Canvas::textInputDialog->field->GetText(), "chào");
    EXPECT_EQ(prompt->field->GetText(), "");

    Canvas::EndDialog();
    Step();
    Canvas::Instance()->TextTyped("ạ");
    EXPECT_EQ(prompt->field->GetText(), "ạ");
}

}  // namespace
