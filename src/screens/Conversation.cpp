/*
 * Holds back what is to be shown and lets at most one thing out per Step: queued texts in order of
 * arrival, then the pending question, then the insisted one again. Tell and Ask store their
 * callback and call Step at once, so it opens right away if nothing is in the way and otherwise
 * waits for a later Step.
 */
#include "screens/Conversation.h"

#include <deque>
#include <utility>

#include "actors/Player.h"
#include "core/OnLeavingGame.h"
#include "screens/CommandMenu.h"
#include "screens/InfoPopup.h"
#include "screens/InputDialogScreen.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"

namespace {

std::deque<std::function<void()>> texts;
// Step empties the first when it opens it but only copies the second, which therefore comes back
// until EndInsisting.
std::function<void()> question, unanswered;

const OnLeavingGame leaving([] {
    texts.clear();
    question = unanswered = nullptr;
});

bool CanPlayerAnswer() {
    const Player &player = *Player::Me();
    return player.hp > 0 && !player.IsDead() && !Player::controlsLocked && !GamePanel::instance->isShown;
}

}  // namespace

bool Conversation::IsPlayerWriting() {
    const Ref<InputPrompt> prompt = InputPrompt::Asking();
    const Ref<TextField> field = ScreenBase::IsLoggingIn() ? TextField::typingField.Lock() : nullptr;
    return (prompt && prompt->IsListening() && prompt->field->IsBeingWritten()) ||
           (field && field->IsBeingWritten());
}

void Conversation::Tell(std::function<void()> showText) {
    constexpr int most = 10;
    // An eleventh waiting text is dropped.
    if (std::ssize(texts) < most) texts.push_back(std::move(showText));
    Step();
}

void Conversation::Ask(std::function<void()> openMenu) {
    question = std::move(openMenu);
    Step();
}

void Conversation::Step() {
    if (IsPlayerWriting()) return;
    if (!Dialogs::current) Dialogs::End();  // what has waited for that
    // A form would lie below what is asked for in a dialog or over a panel.
    const Ref<InputPrompt> prompt = InputPrompt::Asking();
    // Any other prompt blocks everything; the shared one blocks only questions, further down.
    if ((prompt && prompt != InputPrompt::Instance()) || Dialogs::current.As<TextInputDialog>()) return;
    CommandMenu &menu = *CommandMenu::instance;
    const bool isReading = InfoPopup::pagedPopup || InfoPopup::scrollingPopup || Dialogs::HasGameEnded() ||
                           ScreenBase::current.As<InputDialogScreen>();
    const bool isChoosing = menu.isOpen && menu.HasChosen();
    if (isReading || isChoosing) return;
    if (!texts.empty()) {
        // An open menu without a choice holds back texts, while a question replaces it.
        if (menu.isOpen) return;
        const auto show = std::move(texts.front());
        texts.pop_front();
        return show();
    }
    // The line goes first: no page that an answer leads to would open over it.
    if (InputPrompt::Asking()) return;
    if (question || (unanswered && !menu.isOpen && CanPlayerAnswer())) {
        // The copy keeps the function alive while it runs, even if it ends the insisting itself.
        const auto open = question ? std::exchange(question, nullptr) : unanswered;
        menu.Drop();
        open();
    }
}

void Conversation::EndQuestion() {
    question = nullptr;
}

void Conversation::Insist(const std::function<void()> &openMenu) {
    unanswered = [=] {
        openMenu();
        // Without this, a callback that opens nothing would be called again and again.
        if (!CommandMenu::instance->isOpen) EndInsisting();
    };
    Ask(unanswered);
}

void Conversation::EndInsisting() {
    unanswered = nullptr;
}
