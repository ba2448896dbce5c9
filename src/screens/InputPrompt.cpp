/*
 * Asks the player for one line of text in a box over the game and hands it to a callback. Instance
 * gives a shared prompt, while OverPanel makes a new one for each question. LayoutCommands must
 * have placed the box before it is painted; Ask then shows it, Update and TakeButtons pass keys
 * and taps on, and PerformAction sends the text or deletes from it. Update and Paint both ask
 * IsListening, so typing and drawing pause together while something else has the screen.
 */
#include "screens/InputPrompt.h"

#include <algorithm>
#include <utility>

#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "net/Transaction.h"
#include "screens/CommandMenu.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/ClippedTextScroller.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/Keys.h"
#include "ui/PopupFrame.h"
#include "ui/ScreenBase.h"
#include "ui/TextField.h"

namespace {

const OnLeavingGame leaving([] {
    InputPrompt::Instance()->Close();
    // If the shared prompt was the last to ask, it is no longer shown by now, and Asking returns
    // null.
    if (const Ref<InputPrompt> ofPanel = InputPrompt::Asking()) ofPanel->Close();
});

constexpr int sendAction = 8000, closeAction = 8001;

}  // namespace

Ref<InputPrompt> InputPrompt::Instance() {
    static Ref<InputPrompt> instance = Make<InputPrompt>();
    return instance;
}

Ref<InputPrompt> InputPrompt::Asking() {
    // Held weakly, so a prompt that its owner has let go isn't kept alive and counts as not
    // asking.
    const Ref<InputPrompt> last = lastAsking.Lock();
    return last && last->isShown ? last : nullptr;
}

InputPrompt::InputPrompt()
    : field(Make<TextField>()),
      sendCommand(Make<Command>("", this, sendAction, Parameter())),
      closeCommand(Make<Command>("", this, closeAction, Parameter())) {
    field->placeholder = "chat";
    field->width = std::min(Screen::width - 6, 250);
    field->height = ScreenBase::lineHeight + 2;
    field->x = (Screen::width - field->width) / 2;
    field->isFocus = field->keepsFocus = true;
    field->maxLength = 80;
    field->caretAllowed = !Screen::isHandset;
}

// Needs field->y to be set, and changes it: with 200 the box starts at 162 and the field moves to
// 195. A second call without setting it again would push both up by another 5.
void InputPrompt::LayoutCommands() {
    boxWidth = field->width + 20;
    boxHeight = field->height + 70;  // with the buttons
    boxX = (Screen::width - boxWidth) / 2;
    boxY = field->y - 38;
    field->y -= 5;
    sendCommand->x = Screen::halfWidth - 73;
    closeCommand->x = Screen::halfWidth + 5;
    sendCommand->y = closeCommand->y = Screen::height - 35;
}

void InputPrompt::Ask(const Question &question, Answer newAnswer) {
    // While a dialog is open the new question is dropped, and its callback is never called.
    if (Dialogs::current) return;
    title = question.title;
    whenEmpty = question.whenEmpty;
    mayBeEmpty = question.mayBeEmpty;
    isRequest = question.isRequest;
    answer = std::move(newAnswer);
    field->placeholder = question.placeholder;
    field->SetInputMode(question.isNumber ? TextField::MODE_NUMERIC : TextField::MODE_ANY);
    field->maxLength = question.maxLength;
    field->isMasked = question.isSecret;
    field->SetText("");
    field->SetFocus(true);
    isShown = true;
    lastAsking = this;
    ++questionsAsked;
}

Ref<InputPrompt> InputPrompt::OverPanel(const Question &question, Answer answer) {
    constexpr int belowField = 35;
    const auto prompt = Make<InputPrompt>();
    prompt->field->y = Screen::height - prompt->field->height - belowField;
    prompt->LayoutCommands();
    // An answer of nothing but spaces isn't passed on unless the question allows it. Send has
    // closed the prompt by then, so such an answer simply ends the question. The flag is copied,
    // since the question may be gone when the answer comes.
    prompt->Ask(question, [mayBeEmpty = question.mayBeEmpty, answer = std::move(answer)](auto &text) {
        if (mayBeEmpty || !GameUtil::Trimmed(text).empty()) answer(text);
    });
    return prompt;
}

void InputPrompt::Close() {
    // Closing a prompt that isn't shown leaves the keyboard alone, as another field may be using
    // it.
    if (isShown) TextField::CloseKeyboard();
    answer = nullptr;
    field->SetText("");
    isShown = false;
}

// Whatever opens meanwhile takes its place until it is closed, other screens too, and the text outlives a way
// to the next map. Panels lie under their own prompts.
bool InputPrompt::IsListening() const {
    const bool isOfGame = Instance().Get() == this;
    return isShown && ScreenBase::IsInGame() && !Dialogs::current && !CommandMenu::instance->isOpen &&
           !InfoPopup::currentPopup &&
           !(isOfGame && (GamePanel::instance->isShown || GameWindows::IsAnyWindowOpen()));
}

void InputPrompt::Update() {
    if (!IsListening()) return;
    field->Update();
    field->DeleteWhileHeld(closeCommand);
    bool isEmpty = field->GetText().empty();
    sendCommand->caption = "OK";
    closeCommand->caption = isEmpty ? "Đóng" : "Xóa";

    auto &pressed = Keys::pressed;
    // The key is taken first, so it is used up even when an empty text keeps it from sending.
    if (std::exchange(pressed[GameKey::Fire], false) && (mayBeEmpty || !isEmpty)) sendCommand->Perform();
    if (std::exchange(pressed[GameKey::Clear], false) && isEmpty) closeCommand->Perform();
}

void InputPrompt::TakeButtons() {
    const auto perform = [](const Ref<Command> &command, int key) {
        if (std::exchange(Keys::pressed[key], false) || command->IsTapped()) command->Perform();
    };
    perform(sendCommand, GameKey::LeftSoft);
    perform(closeCommand, GameKey::RightSoft);
    // Keys that neither button took are dropped too, so whatever reads them later in the step
    // doesn't react to typing.
    Keys::ClearHeld();
    Keys::ClearPressed();
}

void InputPrompt::PerformAction(int action, const Parameter &parameter) {
    if (action == sendAction) Send();
    // When Backspace reports true, the press has done its work and the prompt stays open.
    if (action != closeAction || field->Backspace()) return;
    // Before the first letter there is nothing to delete, but a line to lose: the button goes on at its end.
    if (field->GetText().empty())
        Close();
    else
        field->MoveToEnd();
}

void InputPrompt::Send() {
    const std::string typed = field->GetText();
    // If there is a notice for empty input, it is shown and the prompt stays open for another try.
    if (typed.empty() && !whenEmpty.empty()) return NoticeBubble::ShowNotice(whenEmpty);
    // Returns before anything is cleared, so the typed text stays in the field.
    if (isRequest && Transaction::IsServerSilent()) return;
    const Ref<InputPrompt> self(this);  // whoever hears it may open another panel
    // Taken out before Close, which clears it, and called last, so that the callback may ask its
    // next question with this same prompt without having it closed again.
    const Answer hears = std::exchange(answer, nullptr);
    Close();
    if (hears) hears(typed);
}

void InputPrompt::Paint(GraphicsContext &g) const {
    if (!IsListening()) return;
    PopupFrame::PaintPopupBox(g, boxX, boxY, boxWidth, boxHeight, -1, true);

    auto &font = BitmapFont::fontBoldDarkGreen;
    const int y = field->y - 17;
    if (font->GetWidth(title) > field->width)
        ClippedTextScroller::DrawScrollingText(g, title, field->x, y, field->width, font->GetHeight() + 2,
                                               font, GameTime::now);
    else
        font->DrawString(g, title, field->x, y, BitmapFont::AlignLeft);
    constexpr int few = 20;
    // Counted in letters, not bytes. With a maxLength of 80 the number appears from the 60th
    // letter on, starting at 20.
    const int lettersLeft = field->maxLength - Utf8::Length(field->GetText());
    if (field->maxLength > few && lettersLeft <= few)  // beside an amount it would look like one
        font->DrawString(g, std::to_string(lettersLeft), field->x + field->width, y, BitmapFont::AlignRight);
    FramePainter::PaintCommandBar(g, sendCommand, nullptr, closeCommand);
    field->Paint(g);
}
