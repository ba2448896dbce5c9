/*
 * Shows the standard dialogs with one, two or three buttons and closes them again. They share the
 * single infoDialog, so a new one replaces the text and buttons of the one before. The Start
 * methods choose captions and actions, Button ties them to the canvas, and Show fills the dialog
 * before showing it. ShouldQuitOnPause later reads the same dialog to tell whether something is
 * waited for.
 */
#include <utility>

#include "actors/Character.h"
#include "app/CanvasAction.h"
#include "app/Main.h"
#include "app/MainCanvas.h"
#include "screens/AccountLoginScreen.h"
#include "screens/StatusNotice.h"
#include "screens/UiTexts.h"
#include "ui/Command.h"
#include "ui/InfoDialog.h"

namespace {

// Numbers of texts in UiTexts. The first isn't a caption: it serves to recognise the waiting
// dialog.
constexpr int waitText = 90, yesText = 142, noText = 143, okText = 147, cancelText = 152;

// The canvas is the listener, so it must exist before a dialog is built.
Ref<Command> Button(const std::string &caption, int action, const Parameter &parameter = {}) {
    return Make<Command>(caption, MainCanvas::canvasInstance, action, parameter);
}

void Show(const std::string &text, Ref<Command> left, Ref<Command> centre, Ref<Command> right) {
    MainCanvas::CloseKeyboard();
    MainCanvas::pointerUp = false;  // a tap from before isn't an answer
    MainCanvas::infoDialog->SetInfo(text, std::move(left), std::move(centre), std::move(right));
    MainCanvas::infoDialog->Show();
}

}  // namespace

void MainCanvas::StartOkDialog(const std::string &text) {
    Show(text, nullptr, Button(UiTexts::Text(okText), CanvasAction::CloseDialog), nullptr);
}

void MainCanvas::StartNoticeDialog(const std::string &text) {
    Show(text, nullptr, Button(UiTexts::Text(cancelText), CanvasAction::CloseDialog), nullptr);
    // Set after Show, so that filling the dialog can't overwrite it.
    infoDialog->showIcon = true;
}

void MainCanvas::StartActionDialog(const std::string &text, int action, const Parameter &parameter) {
    Show(text, nullptr, Button(UiTexts::Text(okText), action, parameter), nullptr);
}

// The caller brings the commands, so unlike in the other dialogs the answer may go to another
// listener.
void MainCanvas::StartYesNoDialog(const std::string &text, Ref<Command> left, Ref<Command> right) {
    Show(text, std::move(left), nullptr, std::move(right));
}

// The fire key says yes as well, through a button that can't be seen.
void MainCanvas::StartConfirmDialog(const std::string &text, int yesAction, const Parameter &yesParameter,
                                    int noAction, const Parameter &noParameter) {
    Show(text, Button(UiTexts::Text(yesText), yesAction, yesParameter), Button("", yesAction, yesParameter),
         Button(UiTexts::Text(noText), noAction, noParameter));
}

// The status notice goes too, so a notice that is to stay must be shown after this call.
void MainCanvas::EndDialog() {
    currentDialog = nullptr;
    StatusNotice::Hide();
}

bool MainCanvas::ShouldQuitOnPause() {
    bool isWaiting = infoDialog && currentDialog == infoDialog && infoDialog->lines.Size() == 1 &&
                     infoDialog->lines[0] == UiTexts::Text(waitText);
    return isWaiting || Character::sharedFlagA || AccountLoginScreen::isConnecting;
}

void MainCanvas::CloseKeyboard() {
    Main::closeKeyBoard();
    GraphicsContext::yOffset = 0;
}

void MainCanvas::EnterLoadingState() {
    CloseKeyboard();
    Character::sharedFlagA = true;
}
