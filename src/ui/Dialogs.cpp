#include "ui/Dialogs.h"

#include <utility>

#include "app/MainCanvas.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/InfoDialog.h"
#include "ui/Keys.h"
#include "ui/TextInputDialog.h"

namespace {

const OnLeavingGame leaving(Dialogs::ForgetText);

constexpr int yesText = 142, noText = 143, okText = 147, cancelText = 152;

void Show(const std::string &text, Ref<Command> left, Ref<Command> centre, Ref<Command> right) {
    TextField::CloseKeyboard();
    Keys::ClearPressed();  // what was pressed or tapped before isn't an answer
    Dialogs::info->SetInfo(text, std::move(left), std::move(centre), std::move(right));
    Dialogs::info->Show();
}

}  // namespace

void Dialogs::Create() {
    info = Make<InfoDialog>();
    textInput = Make<TextInputDialog>();
}

Ref<Command> Dialogs::Button(const std::string &caption, int action, const Parameter &parameter) {
    return Make<Command>(caption, MainCanvas::Instance(), action, parameter);
}

void Dialogs::ShowOk(const std::string &text) {
    Show(text, nullptr, Button(UiTexts::Text(okText), CanvasAction::CloseDialog), nullptr);
}

void Dialogs::ShowNotice(const std::string &text) {
    Show(text, nullptr, Button(UiTexts::Text(cancelText), CanvasAction::CloseDialog), nullptr);
    info->showIcon = true;
}

void Dialogs::Ask(const std::string &question, const std::string &yes, std::function<void()> whenAgreed,
                  const std::string &no, std::function<void()> whenRefused) {
    const auto answer = [](const std::string &caption, std::function<void()> act) {
        return Make<Command>(caption, [act = std::move(act)] {
            End();
            if (act) act();
        });
    };
    Show(question, answer(yes, std::move(whenAgreed)), nullptr, answer(no, std::move(whenRefused)));
}

void Dialogs::Ask(const std::string &question, std::function<void()> whenAgreed) {
    Ask(question, "Có", std::move(whenAgreed), "Không");
}

void Dialogs::ShowAction(const std::string &text, int action, const Parameter &parameter) {
    Show(text, nullptr, Button(UiTexts::Text(okText), action, parameter), nullptr);
}

void Dialogs::ShowYesNo(const std::string &text, Ref<Command> left, Ref<Command> right) {
    Show(text, std::move(left), nullptr, std::move(right));
}

// The fire key says yes as well, through a button that can't be seen.
void Dialogs::ShowConfirm(const std::string &text, int yesAction, const Parameter &yesParameter, int noAction,
                          const Parameter &noParameter) {
    Show(text, Button(UiTexts::Text(yesText), yesAction, yesParameter), Button("", yesAction, yesParameter),
         Button(UiTexts::Text(noText), noAction, noParameter));
}

bool Dialogs::IsAnswerAwaited() {
    return current && !(current == info && info->IsNotice());
}

void Dialogs::Open(const Ref<DialogBase> &dialog) {
    isTextCovered = dialog != textInput && (isTextCovered || current == textInput);
    current = dialog;
}

void Dialogs::End() {
    current = std::exchange(isTextCovered, false) ? textInput : nullptr;
}

void Dialogs::EndMessage() {
    if (current != textInput) End();
}

void Dialogs::ForgetText() {
    isTextCovered = false;
    if (current == textInput) End();
}
