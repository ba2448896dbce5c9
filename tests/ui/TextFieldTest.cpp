/*
 * Types, pastes, taps and paints one text field and compares its text or its pixels with what is
 * due. Keys reach the field directly through KeyPressed, or as events through the offscreen
 * window, which is how control gets held down; Tap sets the static Pointer and lets the field read
 * it in Update. What is painted is checked by comparing whole pictures, so no image files are
 * needed.
 */
#include <functional>

#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "host/Application.h"
#include "host/System.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Painted.h"
#include "ui/KeyCode.h"
#include "ui/Pointer.h"
#include "ui/TextField.h"

namespace {

class TextFieldTest : public ClientTest {
protected:
    TextFieldTest() {
        host::Window::Open(200, 60, {.offscreen = true});
        Screen::width = 200;
        Screen::height = 60;
        BitmapFont::LoadFonts();
        field = NewField();
    }
    ~TextFieldTest() override { host::Window::Close(); }

    static Ref<TextField> NewField() {
        auto made = Make<TextField>();
        made->x = made->y = 10;
        made->width = 100;
        made->height = 22;
        return made;
    }

    void Press(int key) {
        // No KeyUp follows, so Paste and the copy test find control still held.
        host::Window::Push({host::EventKind::KeyDown, key});
        host::Window::RunFrame(nobody);
    }
    void Paste(const std::string &text) {
        host::System::SetClipboard(text);
        Press(host::Key::LeftControl);
        field->KeyPressed('v');
    }
    void Tap(int x, int y) {
        Pointer::x = x;
        Pointer::y = y;
        Pointer::isUp = true;
        field->Update();
        // Cleared by hand, or the next Update would take the same tap again.
        Pointer::isUp = false;
    }
    std::vector<std::uint8_t> Picture() {
        return Painted(200, 60, [this](auto &g) { field->Paint(g); }).rgba;
    }

    host::Application nobody;
    Ref<TextField> field;
};

TEST_F(TextFieldTest, TakesWhatItsModeAllows) {
    // Accents stand apart here, after their letters; the field is expected to join them. Joined,
    // the text has 10 letters, so a limit of 9 cuts the last t and no accent.
    const std::string decomposed = "tie\u0302\u0301ng Vie\u0323\u0302t";
    const struct {
        const char *name;
        TextField::InputMode mode;
        int maxLength;
        std::function<void()> type;
        std::string text;
    } tests[] = {
        {"an accent after its letter", TextField::MODE_ANY, 3,
         [&] {
             // Both accents join the o, so ộ counts as one letter, x and y fill the limit of 3 and
             // z is dropped.
             for (const char *typed : {"o", "\u0302", "\u0323", "x", "yz"}) field->TextTyped(typed);
         },
         "ộxy"},
        {"a word that an input method rewrites at once", TextField::MODE_ANY, 80,
         [&] {
             field->TextTyped("tieng");
             for (int i = 0; i < 3; ++i) field->KeyPressed(KeyCode::Backspace);
             field->TextTyped("ếng");
         },
         "tiếng"},
        {"pasted and cut between two letters", TextField::MODE_ANY, 9, [&] { Paste(decomposed); },
         "tiếng Việ"},
        {"between two letters", TextField::MODE_ANY, 80,
         [&] {
             field->SetText(decomposed);
             // Five steps back from the end lead behind "tiếng", so Backspace takes the g.
             for (int i = 0; i < 5; ++i) field->KeyPressed(KeyCode::Left);
             field->KeyPressed(KeyCode::Backspace);
             field->TextTyped("ữ ");
         },
         "tiếnữ  Việt"},
        {"a slip at the beginning", TextField::MODE_ANY, 80,
         [&] {
             field->SetText("sin hào");
             for (int key : {KeyCode::Home, KeyCode::Delete}) field->KeyPressed(key);
             field->TextTyped("x");
             field->KeyPressed(KeyCode::End);
             // Just past the width of "xin ", so the cursor lands before the h.
             Tap(field->x + BitmapFont::fontLargeBold->GetWidth("xin ") + 5, field->y + 10);
             field->TextTyped("c");
         },
         "xin chào"},
        {"longer than what may be typed", TextField::MODE_ANY, 2,
         [&] {
             // The limit holds for typing; text that is set stays whole, 5 letters here.
             field->SetText("đã có");
             field->TextTyped("x");
         },
         "đã có"},
        {"pasted lines", TextField::MODE_ANY, 80, [&] { Paste("12\t\x01xy\n"); }, "12 xy "},
        {"pasted number", TextField::MODE_NUMERIC, 80, [&] { Paste("12\txy"); }, "12"},
        {"typed into a number", TextField::MODE_NUMERIC, 80, [&] { field->TextTyped("1x"); }, "1x"},
        {"password", TextField::MODE_PASSWORD, 80, [&] { field->TextTyped("Mật khẩu 1"); }, "Mtkhu1"},
    };
    for (const auto &test : tests) {
        SCOPED_TRACE(test.name);
        field->SetText("");
        field->SetInputMode(test.mode);
        field->maxLength = test.maxLength;
        test.type();
        EXPECT_EQ(field->GetText(), test.text);
    }
}

TEST_F(TextFieldTest, SecretsAreNeitherShownNorCopiedNorLogged) {
    for (bool isPassword : {true, false}) {
        SCOPED_TRACE(isPassword ? "password" : "protection code");
        field->SetInputMode(isPassword ? TextField::MODE_PASSWORD : TextField::MODE_NUMERIC);
        field->isMasked = !isPassword;
        field->SetFocus(true);
        field->SetText("111111");
        const auto picture = Picture();
        field->SetText("495837");
        field->SetFocus(true);
        // Both texts have six digits; a picture that differed would give away more than their
        // number.
        EXPECT_EQ(Picture(), picture);

        host::System::SetClipboard("before");
        Press(host::Key::LeftControl);
        // Select all, copy and cut must leave both clipboard and text alone.
        for (int key : {'a', 'c', 'x'}) field->KeyPressed(key);
        EXPECT_EQ(host::System::Clipboard(), "before");
        EXPECT_EQ(field->GetText(), "495837");
        EXPECT_FALSE(HasLogged("495837"));
    }
}

TEST_F(TextFieldTest, OnlyAnIconThatShowsEmptiesTheField) {
    const int right = field->x + field->width, middle = field->y + 10;
    field->SetText("tài khoản");
    Tap(right - 5, middle);
    EXPECT_TRUE(field->IsFocused());
    EXPECT_EQ(field->GetText(), "tài khoản");
    // Beyond the right edge, where the icon shows once the tap before has given the field its
    // focus.
    Tap(right + 15, middle);
    EXPECT_EQ(field->GetText(), "");
    Tap(right + 30, middle);
    EXPECT_FALSE(field->IsFocused());
}

TEST_F(TextFieldTest, FollowsAHandsetsKeyboard) {
    host::System::Pretend(host::Platform::Android);
    field->maxLength = 80;
    field->SetFocus(true);
    // 100 letters, of which 80 may stay. They are counted as letters: ố alone takes three bytes.
    for (int i = 0; i < 50; ++i) host::Window::Push({.kind = host::EventKind::Text, .text = "ố "});
    host::Window::RunFrame(nobody);
    field->Update();
    EXPECT_EQ(Utf8::Length(field->GetText()), 80);

    field->SetText("");
    // Another Update must not bring the old text back from the keyboard.
    field->Update();
    EXPECT_EQ(field->GetText(), "");
}

TEST_F(TextFieldTest, ATextNeverHidesItsEnd) {
    field->isFocus = true;
    field->SetText("Việt Nam, đất nước tôi yêu");
    const auto picture = Picture();
    // Cut off at the field's right edge, the two texts would look the same.
    field->SetText("Việt Nam, đất nước tôi yêu!");
    EXPECT_NE(Picture(), picture);
}

}  // namespace
