/*
 * Takes one line of text from the player and hands it to whoever opened the prompt. Open stores
 * the listener and empties the field; the text then comes back through Send, or through the
 * callback of the system's keyboard where that is used. The single instance is reused by all
 * openers, so title, input mode and listener stay from one to the next unless they are set again.
 * While something covers the prompt, it neither takes keys nor paints, but keeps its text.
 */
#include "ui/InputPrompt.h"

#include <algorithm>
#include <utility>

#include "actors/Character.h"
#include "app/KeyboardBridge.h"
#include "app/Main.h"
#include "app/ScreenBase.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "screens/CommandMenu.h"
#include "screens/PopupFrame.h"
#include "screens/UiTexts.h"
#include "ui/ClippedTextScroller.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/InfoPopup.h"
#include "ui/Keys.h"
#include "ui/TextField.h"

namespace {

const OnLeavingGame leaving([] { InputPrompt::Instance()->Close(); });

constexpr int closeText = 132, deleteText = 136, okText = 147;
constexpr int sendAction = 8000, closeAction = 8001;

}  // namespace

Ref<InputPrompt> InputPrompt::Instance() {
    // The constructor measures the field by the screen, so Screen needs its size before the first
    // call.
    static Ref<InputPrompt> instance = Make<InputPrompt>();
    return instance;
}

InputPrompt::InputPrompt()
    : field(Make<TextField>()),
      sendCommand(Make<Command>("", this, sendAction, Parameter())),
      closeCommand(Make<Command>("", this, closeAction, Parameter())) {
    field->placeholder = "chat";
    // A screen 240 wide gives a field of 234 at x = 3; from 256 on it stays at 250.
    field->width = std::min(Screen::width - 6, 250);
    field->height = ScreenBase::lineHeight + 2;
    field->x = (Screen::width - field->width) / 2;
    field->isFocus = field->keepsFocus = true;
    field->maxLength = 80;
    field->caretAllowed = !Main::isIPhone;
}

void InputPrompt::LayoutCommands() {
    boxWidth = field->width + 20;
    boxHeight = field->height + 70;  // with the buttons
    boxX = (Screen::width - boxWidth) / 2;
    boxY = field->y - 38;
    // The box is measured from the old y, and then the field moves up. Each call moves it again,
    // so the caller sets field->y anew beforehand.
    field->y -= 5;
    sendCommand->x = Screen::halfWidth - 73;
    closeCommand->x = Screen::halfWidth + 5;
    sendCommand->y = closeCommand->y = Screen::height - 35;
}

void InputPrompt::Open(WeakRef<PromptListener> newListener, const std::string &suffix) {
    titleSuffix = suffix;
    listener = std::move(newListener);
    field->SetText("");
    // Under an open dialog the listener and suffix are already changed, but the prompt isn't
    // brought up.
    if (Dialogs::current) return;
    isShown = field->isFocus = true;
    OpenKeyboard(false);
}

void InputPrompt::OpenWithFocus(WeakRef<PromptListener> newListener, const std::string &suffix) {
    field->SetFocus(true);
    Open(std::move(newListener), suffix);
    if (isShown) OpenKeyboard(true);
}

// Where the system's own keyboard takes the text instead of the field.
void InputPrompt::OpenKeyboard(bool closesAfterwards) {
    if (Main::isPC) return;
    auto done = Make<Command>();
    // The callback holds a Ref, so the prompt lives until the text comes. This way doesn't pass
    // through Send and its pause.
    done->callback = [self = Ref(this), closesAfterwards](const std::string &text) {
        if (self->listener) self->listener->OnText(text, self->titleSuffix);
        // Has to be empty before the close button is pressed, which would otherwise only delete a
        // character.
        self->field->SetText("");
        if (closesAfterwards) self->closeCommand->Perform();
    };
    KeyboardBridge::OpenKeyboard(title, KeyboardBridge::Any, "", done);
}

void InputPrompt::OpenOnKey(int code, WeakRef<PromptListener> newListener, const std::string &suffix) {
    if (code < ' ') return;
    Open(std::move(newListener), suffix);
    field->TextTyped(Utf8::Encode(code));
    // If the field doesn't accept the character, the prompt doesn't stay open with nothing in it.
    isShown = isShown && !field->GetText().empty();
}

// Closes without telling the listener, unlike CloseEmpty.
void InputPrompt::Close() {
    field->SetText("");
    isShown = false;
}

// Whatever the server opens meanwhile takes its place until it is closed.
bool InputPrompt::IsCovered() const {
    const Ref<InfoPopup> &said = Character::currentPopup;  // stays when nobody sees it any more
    return Dialogs::current || CommandMenu::instance->isOpen || (said && said->lifetime > 0);
}

void InputPrompt::Update() {
    if (!isShown || IsCovered()) return;
    field->Update();
    bool isEmpty = field->GetText().empty();
    sendCommand->caption = UiTexts::Text(okText);
    closeCommand->caption = UiTexts::Text(isEmpty ? closeText : deleteText);

    auto &pressed = Keys::pressed;
    // The key is used up even when there is nothing to send, so nobody else acts on it afterwards.
    if (std::exchange(pressed[GameKey::Fire], false) && !isEmpty) sendCommand->Perform();
    if (std::exchange(pressed[GameKey::Clear], false)) closeCommand->Perform();
}

void InputPrompt::PerformAction(int action, const Parameter &parameter) {
    if (action == sendAction) Send();
    // One button for both: with "ab" in the field, two presses delete and the third closes.
    if (action == closeAction && !field->Backspace()) CloseEmpty();
}

void InputPrompt::Send() {
    constexpr int pause = 1000;
    std::int64_t now = host::Clock::MonotonicMillis();
    // Within a second of the last line, or when the listener is gone, nothing happens and the text
    // stays in the field.
    if (!listener || (sentAt && now - *sentAt < pause)) return;
    sentAt = now;
    const std::string text = field->GetText(), suffix = titleSuffix;  // whoever hears it may close the prompt
    field->SetText("");
    listener->OnText(text, suffix);
}

// Numbers were asked for: the next one to open it may want to chat.
void InputPrompt::CloseEmpty() {
    isShown = false;
    // Only the title tells that a number was asked for, so these words have to match those of
    // whoever sets it.
    if (title == "Nhập tốc độ game" || title == "Tăng đến mức") {
        title = "Chat";
        field->placeholder = "chat";
        field->SetInputMode(TextField::MODE_ANY);
    }
    // Comes last, so that a listener that opens the prompt again isn't undone.
    if (listener) listener->OnClose();
}

void InputPrompt::Paint(GraphicsContext &g) {
    if (!isShown || IsCovered()) return;
    PopupFrame::PaintPopupBox(g, boxX, boxY, boxWidth, boxHeight, -1, true);

    auto &font = BitmapFont::fontBoldDarkGreen;
    int y = field->y - 17;
    if (title == "Nhập số lượng muốn mua" && !questionText.empty()) {
        ClippedTextScroller::DrawScrollingText(g, questionText, field->x, y, field->width,
                                               font->GetHeight() + 2, font);
    } else {
        // "Chat" and "Chat player" needn't both be said.
        const int titleWidth = titleSuffix.starts_with(title) ? 0 : font->GetWidth(title);
        if (titleWidth > 0) font->DrawString(g, title, field->x, y, BitmapFont::AlignLeft);
        font->DrawString(g, titleSuffix, field->x + titleWidth, y, BitmapFont::AlignLeft);
    }
    FramePainter::PaintCommandBar(g, sendCommand, nullptr, closeCommand);
    field->Paint(g);
}
