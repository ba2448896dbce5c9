#include "app/MainCanvas.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "tests/support/CanvasTest.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/KeyCode.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"

namespace {

class InputTest : public CanvasTest {};

TEST_F(InputTest, ASteadyHandTapsAndAMovingOneDrags) {
    MainCanvas &canvas = *MainCanvas::Instance();
    for (const auto &[dx, dy, isTap] :
         {std::tuple(0, 0, true), {9, -9, true}, {10, 0, false}, {0, -10, false}}) {
        SCOPED_TRACE(fmt::format("{}, {}", dx, dy));
        canvas.PointerPressed(100, 100);
        Pointer::Drag(100 + dx, 100 + dy);
        EXPECT_EQ(Pointer::isDragging, !isTap);
        Pointer::Drag(100, 100);  // coming back changes nothing
        canvas.PointerReleased(100, 100);
        EXPECT_EQ(Pointer::isTap && Pointer::isUp, isTap);
    }
}

// What nobody wanted is over with the step.
TEST_F(InputTest, TapsAndKeysMissWhatOpensLater) {
    struct Deaf : ScreenBase {
        void UpdateSoftKeys() override {}
    };
    ScreenBase::current = Make<Deaf>();
    Tap(Screen::halfWidth, Screen::height - 28);
    PressKey(KeyCode::Enter);
    MainCanvas::Instance()->KeyPressed(KeyCode::Enter);  // and the question comes before the next step
    Dialogs::ShowOk("?");
    Step();
    EXPECT_TRUE(Dialogs::current);
}

// Remembers what reaches the game.
struct Listener : GameScreen {
    Listener() { GameScreen::instance = this; }
    void Update() override { InputPrompt::Instance()->Update(); }
    void UpdateSoftKeys() override {
        for (int key = 0; key < GameKey::Count; ++key) {
            if (Keys::pressed[key]) pressed.push_back(key);
        }
        Keys::ClearPressed();
    }
    std::vector<int> pressed;
};

TEST_F(InputTest, KeysGoToWhoeverIsOnTop) {
    const auto screen = Make<Listener>();
    const auto prompt = InputPrompt::Instance();
    const std::vector<int> keys = {'q', '7', KeyCode::Tab, KeyCode::Up, KeyCode::Backspace};
    const struct {
        const char *name;
        std::function<void()> open, close;
        std::vector<int> pressed;
    } tests[] = {
        {"nothing", [] {}, [] {}, {GameKey::Q, 7, GameKey::Tab, GameKey::Up, GameKey::Clear}},
        {"dialog", [] { Dialogs::ShowOk("?"); }, [] { Dialogs::End(); }, {}},
        {"prompt",
         [&] { prompt->isShown = prompt->field->isFocus = true; },
         [&] { prompt->Close(); },
         {GameKey::Up}},
        {"popup",
         [] { InfoPopup::scrollingPopup = Make<InfoPopup>(); },
         [] { InfoPopup::scrollingPopup = nullptr; },
         {}},
    };
    for (const auto &test : tests) {
        SCOPED_TRACE(test.name);
        ScreenBase::current = screen;
        test.open();
        Step();
        screen->pressed.clear();
        for (int code : keys) {
            MainCanvas::Instance()->KeyPressed(code);
            Step();
        }
        EXPECT_EQ(screen->pressed, test.pressed);
        test.close();
        Keys::ClearPressed();
    }
}

TEST_F(InputTest, TextGoesToTheDialogsFieldAndNotBelow) {
    ScreenBase::current = Make<Listener>();
    const auto prompt = InputPrompt::Instance();
    prompt->isShown = prompt->field->isFocus = true;
    Dialogs::Open(Make<TextInputDialog>("?", nullptr, TextField::MODE_ANY));
    Step();
    MainCanvas::Instance()->TextTyped("chào");
    EXPECT_EQ(Dialogs::textInput->field->GetText(), "chào");
    EXPECT_EQ(prompt->field->GetText(), "");

    Dialogs::End();
    Step();
    MainCanvas::Instance()->TextTyped("ạ");
    EXPECT_EQ(prompt->field->GetText(), "ạ");
}

}  // namespace
