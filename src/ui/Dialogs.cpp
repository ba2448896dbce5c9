/*
 * Keeps one dialog open as current and others in waiting, where text inputs stand behind the rest.
 * The methods that tell or ask something build an InfoDialog and pass it through Show to Open,
 * which brings it up, queues it or drops it. A chosen button runs through Answer, and End closes
 * the current dialog and brings up the next in line. Once a dialog with Quit at its centre and no
 * left button is open, Open and End do nothing.
 */
#include "ui/Dialogs.h"

#include <algorithm>
#include <utility>

#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/InfoDialog.h"
#include "ui/Keys.h"
#include "ui/StatusNotice.h"
#include "ui/TextInputDialog.h"

namespace {

const OnLeavingGame leaving(Dialogs::ForgetAll);

bool IsText(const Ref<DialogBase> &dialog) {
    return dialog.As<TextInputDialog>() != nullptr;
}

}  // namespace

void Dialogs::Create(WeakRef<ActionListener> newPerformer) {
    // Button copies this listener into each command it makes, so Create has to run before the
    // first one.
    performer = std::move(newPerformer);
    textInput = Make<TextInputDialog>("", nullptr, TextField::MODE_ANY);
}

Ref<Command> Dialogs::Button(const std::string &caption, int action, const Parameter &parameter) {
    return Make<Command>(caption, performer, action, parameter);
}

void Dialogs::Perform(int action) {
    if (const Ref<ActionListener> listener = performer.Lock()) listener->PerformAction(action, {});
}

void Dialogs::Show(const Ref<InfoDialog> &dialog) {
    // The last one told, which needn't be current: Open may queue or drop it.
    info = dialog;
    toldAt = GameTime::now;
    Open(dialog);
}

void Dialogs::ShowOk(const std::string &text) {
    ShowAction(text, CanvasAction::CloseDialog, {});
}

void Dialogs::ShowServerOff() {
    ShowOk(UiTexts::ServerOff);
    serverOff = info;
}

void Dialogs::HearServer() {
    constexpr int millis = 5000;
    // Forgotten as it is read, so further calls do nothing until ShowServerOff sets it again.
    const Ref<InfoDialog> told = std::exchange(serverOff, nullptr).Lock();
    if (!told) return;
    const bool wasUnseen = std::erase(waiting, Ref<DialogBase>(told)) > 0;  // and needn't be said any more
    if (!wasUnseen) told->CloseAfter(millis);
}

void Dialogs::ShowNotice(const std::string &text) {
    constexpr bool hasIcon = true;
    Show(Make<InfoDialog>(text, nullptr, Button("Hủy", CanvasAction::CloseDialog), nullptr, hasIcon));
}

void Dialogs::ShowWaiting() {
    constexpr int millis = 5000;
    const auto dialog = Make<InfoDialog>(UiTexts::PleaseWait, nullptr, nullptr, nullptr);
    dialog->CloseAfter(millis);
    dialog->isWaiting = true;
    Show(dialog);
}

void Dialogs::ShowWaitingWithCancel() {
    ShowNotice(UiTexts::PleaseWait);
    info->isWaiting = true;
}

bool Dialogs::IsWaiting() {
    const Ref<InfoDialog> open = current.As<InfoDialog>();
    return open && open->isWaiting;
}

void Dialogs::EndNotice() {
    if (current && current->IsNotice()) End();
}

void Dialogs::Ask(const std::string &question, const std::string &yes, std::function<void()> whenAgreed,
                  const std::string &no, std::function<void()> whenRefused) {
    const auto answer = [](const std::string &caption, std::function<void()> act) {
        return Make<Command>(caption, [act = std::move(act)] {
            // Closed first, so that End can't take away a dialog that act opens.
            End();
            if (act) act();
        });
    };
    Show(Make<InfoDialog>(question, answer(yes, std::move(whenAgreed)), nullptr,
                          answer(no, std::move(whenRefused))));
}

void Dialogs::Ask(const std::string &question, std::function<void()> whenAgreed) {
    Ask(question, "Có", std::move(whenAgreed), "Không");
}

void Dialogs::ShowAction(const std::string &text, int action, const Parameter &parameter) {
    Show(Make<InfoDialog>(text, nullptr, Button("OK", action, parameter), nullptr));
}

void Dialogs::ShowYesNo(const std::string &text, Ref<Command> left, Ref<Command> right) {
    Show(Make<InfoDialog>(text, std::move(left), nullptr, std::move(right)));
}

// The fire key says yes as well, through a button that can't be seen.
void Dialogs::ShowConfirm(const std::string &text, int yesAction, const Parameter &yesParameter, int noAction,
                          const Parameter &noParameter) {
    Show(Make<InfoDialog>(text, Button("Có", yesAction, yesParameter), Button("", yesAction, yesParameter),
                          Button("Không", noAction, noParameter)));
}

bool Dialogs::IsAnswerAwaited() {
    return current && !current->IsNotice();
}

static bool EndsGame(const Ref<DialogBase> &dialog) {
    // Commands made from a function keep actionId 0 and so don't count here.
    return dialog && !dialog->leftCommand && dialog->centreCommand &&
           dialog->centreCommand->actionId == CanvasAction::Quit;
}

bool Dialogs::HasGameEnded() {
    return EndsGame(current);
}

// A line in the text dialog counts as well: what would cover it waits until it is answered.
bool Dialogs::IsPlayerWriting() {
    const bool isInDialog = current == textInput && current != answered;
    return isWritingElsewhere() || (isInDialog && textInput->field->IsBeingWritten());
}

void Dialogs::BringUp(const Ref<DialogBase> &dialog) {
    TextField::CloseKeyboard();
    Keys::ClearPressed();  // what was pressed or tapped before isn't an answer
    current = dialog;
    if (IsText(dialog)) textInput = dialog.As<TextInputDialog>();
}

// Somebody who reads slowly doesn't get the same twice, nor more than can be remembered.
void Dialogs::Open(const Ref<DialogBase> &dialog) {
    constexpr int most = 5;
    if (HasGameEnded()) return;
    // Removed before the limit is checked, so a repeated text frees its own place.
    std::erase_if(waiting, [&](const auto &other) { return other->lines == dialog->lines; });
    const auto firstText = std::ranges::find_if(waiting, IsText);
    // The dialog whose button is being carried out counts as closed, so its follow-up can take its
    // place.
    const bool isOpen = IsAnswerAwaited() && current != answered, isTextOpen = isOpen && IsText(current);
    if (isTextOpen && IsText(dialog) && current->lines == dialog->lines) {
        current->centreCommand = dialog->centreCommand;  // what is typed there answers the new one
        return;
    }
    // With an info dialog open, one with other lines waits and one with the same lines replaces
    // it. A text input waits behind either kind. Over an open input the others go in front, unless
    // the player is writing.
    const bool isHeldUp = isOpen && (IsText(dialog) || (!isTextOpen && current->lines != dialog->lines));
    if (EndsGame(dialog) && !IsPlayerWriting()) {
        waiting.clear();
    } else if (!dialog->IsNotice() && (isHeldUp || IsPlayerWriting())) {
        // Info dialogs go ahead of the first text input, inputs to the end. With five waiting, a
        // new one is dropped unless it ends the game.
        if (waiting.Size() < most || EndsGame(dialog))
            waiting.insert(IsText(dialog) ? waiting.end() : firstText, dialog);
        return;
    } else if (isTextOpen) {
        // Becomes the first of the inputs, so it comes back before those asked later.
        waiting.insert(firstText, current);
    } else if (isOpen && dialog->IsNotice()) {
        waiting.insert(waiting.begin(), current);  // and comes up again
    }
    BringUp(dialog);
}

void Dialogs::Answer(const Ref<Command> &button) {
    // Nothing is closed here: that is up to what the button does.
    answered = current;
    button->Perform();
    answered = nullptr;
}

void Dialogs::End() {
    if (HasGameEnded()) return;
    current = nullptr;
    if (waiting.empty()) return;
    BringUp(waiting.front());
    // Erased afterwards, because BringUp is given a reference into the list.
    waiting.erase(waiting.begin());
}

void Dialogs::EndQuestions() {
    // The waiting ones go first, or End could bring one of them up.
    std::erase_if(waiting, [](const auto &dialog) { return dialog->IsQuestion(); });
    if (current && (current->IsNotice() || current->IsQuestion())) End();
}

void Dialogs::TakeBack(const Ref<Command> &button) {
    const auto hasIt = [&](const Ref<DialogBase> &dialog) {
        return dialog->leftCommand == button || dialog->centreCommand == button;
    };
    // A null button would match each dialog that lacks a left or centre command.
    if (!button) return;
    std::erase_if(waiting, hasIt);
    if (current && hasIt(current)) End();
}

void Dialogs::ForgetAll() {
    // Inputs leave the queue before EndQuestions, which could otherwise bring one up. What is left
    // afterwards is neither question nor input, unless it ends the game.
    std::erase_if(waiting, IsText);
    EndQuestions();
    if (current && IsText(current)) End();
}
