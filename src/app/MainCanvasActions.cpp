/*
 * Runs what a dialog button or another caller asks for by number. PerformAction finds the number
 * in the table answers, copies the parameter and the typed text into a Choice, closes the dialog
 * if the row says so, and calls the row's function with that Choice. The functions send a reply to
 * the server, open the next dialog or change the screen. Some form chains: AskForCode leads to
 * SetCode through its button, and AskToEndProtection to EndProtection through its confirm dialog.
 */
#include <algorithm>

#include "actors/SmallImageCache.h"
#include "actors/items/Item.h"
#include "app/MainCanvas.h"
#include "core/GameUtil.h"
#include "core/UiTexts.h"
#include "core/Utf8.h"
#include "host/Application.h"
#include "host/Log.h"
#include "host/Settings.h"
#include "host/System.h"
#include "net/RequestService.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"
#include "windows/GiftCodeTab.h"
#include "windows/MissionBook.h"
#include "windows/WalletTopUpWindow.h"
#include "world/FlyingTexts.h"

namespace {

using Action = CanvasAction;

// It bounds the input field, decides what is too short and is the exact size that CodeIn accepts,
// so the three can't drift apart.
constexpr int codeLength = 6;

// What a row's function gets to work with. Both members are values and not references, because the
// dialog that they came from may be closed before the function runs.
struct Choice {
    Parameter parameter;
    std::string typed;  // into the canvas's text input dialog
};

// A link that contains the configured host anywhere is answered inside the game and isn't opened
// in the system.
void OpenLink(const std::string &link) {
    std::string topUpHost = host::Settings::Text("topUpHost");
    // An empty setting has to be ruled out first: find reports an empty text at position 0 of any
    // link, so no link would reach the system any more.
    if (!topUpHost.empty() && link.find(topUpHost) != std::string::npos) {
        WalletTopUpWindow::LoadImages();
    } else {
        host::System::OpenAddress(link);
    }
}

// With no parameter nothing is sent and no waiting dialog appears. Empty places in the list are
// passed over, so items in slots 3 and 8 with a gap between them give {3, 8}. A list without items
// still sends its empty array.
void Reply13(const Parameter &parameter) {
    if (parameter.IsNone()) return;
    Dialogs::ShowWaiting();
    Array<int> bagSlots;
    for (const Ref<Item> &item : *parameter.As<ObjectList<Ref<Item>>>())
        if (item) bagSlots.push_back(item->slotIndex);
    RequestService::SendDialogReply13(bagSlots);
}

// Text that isn't a number is logged and nothing is sent. The dialog is closed by then, since the
// row for Number39 ends it.
void SendTypedNumber(const std::string &typed) {
    if (auto number = GameUtil::ParseInt(typed)) return RequestService::SendDialogNumber39(*number);
    host::Log::Marked("Loi tai 88837 not a number");
}

// The row leaves the dialog open because this function decides for itself: an empty name keeps it
// there for another try. While a waiting notice stands, a further press is ignored, so the same
// name isn't sent twice.
void Rename(const std::string &name, int id) {
    if (name.empty() || StatusNotice::IsWaiting()) return;
    Dialogs::End();
    RequestService::SendDialogReplyText18(name, id);
    StatusNotice::ShowWaiting();
}

// Digits are checked before parsing, so "-12345" is refused although it has six characters and is
// a number. Six digits make at most 999999, which fits an int. Anything else gives nullopt, and
// the callers then show a message.
std::optional<int> CodeIn(const std::string &typed) {
    bool isCode = typed.size() == codeLength && typed.find_first_not_of("0123456789") == typed.npos;
    return isCode ? GameUtil::ParseInt(typed) : std::nullopt;
}

// The canvas is the listener of the button, so agreeing comes back through PerformAction with
// SetCode.
void AskForCode() {
    auto agree = Make<Command>("Đồng ý", MainCanvas::Instance(), Action::SetCode);
    const auto dialog = Make<TextInputDialog>("Nhập mật khẩu bảo vệ", agree, TextField::MODE_NUMERIC);
    dialog->field->maxLength = codeLength;
    dialog->field->isMasked = true;
    Dialogs::Open(dialog);
}

// Two different messages: "12345" is too short, while "12a456" passes the length test, fails in
// CodeIn and is told that digits are needed. The dialog of the input is closed before this runs,
// so these messages stay up.
void SetCode(const std::string &typed) {
    if (Utf8::Length(typed) < codeLength) return Dialogs::ShowOk(UiTexts::CodeTooShort);
    if (auto code = CodeIn(typed)) return RequestService::SendDialogNumber37(*code);
    Dialogs::ShowOk(UiTexts::CodeNeedsDigits);
    host::Log::Marked("Loi tai 888361 Gamescavas not a number");
}

// Here the length alone is checked; EndProtection looks at the digits after the player has agreed.
// The code travels as the parameter of the yes button, which is why EndProtection reads the
// parameter and not the typed text.
void AskToEndProtection(const std::string &typed) {
    if (Utf8::Length(typed) < codeLength) return Dialogs::ShowOk(UiTexts::CodeTooShort);
    Dialogs::ShowConfirm("Bạn có muốn huỷ chức năng bảo vệ tài khoản không ?", Action::EndProtection, typed,
                         Action::CloseDialog, {});
}

void EndProtection(const std::string &code) {
    if (auto number = CodeIn(code)) return RequestService::SendDialogNumber41(*number);
    Dialogs::ShowOk(UiTexts::CodeNeedsDigits);
}

// Opens no connection of its own, unlike ConnectAndLogin.
void LoginWithSavedAccount() {
    AccountLoginScreen::Instance()->LoginWithSavedAccount();
    TextField::CloseKeyboard();
}

// The order matters: the connection is asked for first, then the client introduces itself, and the
// login follows.
void ConnectAndLogin() {
    Connections::ConnectGame();
    RequestService::SendClientInfo();
    AccountLoginScreen::Instance()->LoginWithSavedAccount();
}

// The flag decides between merely switching to the login screen and resetting it first. UseNewData
// sets it, so after new data the short way is taken.
void ShowLogin() {
    if (LoginScreen::resourcesReady) {
        LoginScreen::instance->SwitchToMe();
    } else {
        LoginScreen::instance->ResetAndShow();
    }
}

// The big sheets are loaded before resourcesReady is set, so whoever sees the flag finds them
// there. The login screen is opened anew just when the player is still before the login; otherwise
// the current screen is left alone.
void UseNewData() {
    SmallImageCache::LoadBigSheets();
    LoginScreen::resourcesReady = true;
    FlyingTexts::LoadImages();
    if (LoginScreen::IsBeforeLogin()) LoginScreen::instance->Reopen();
}

// One row of the table. The function is a plain pointer, so its lambda can't capture anything: all
// it needs has to come through the Choice.
struct Answer {
    int action;
    bool endsDialog;
    void (*perform)(const Choice &choice);
};

// Names for the second column. A row that opens a new dialog after closing the old one uses ends,
// for PerformAction closes first and performs afterwards.
constexpr bool ends = true, stays = false;

// All the numbers that have a meaning, also where no button and no message leads to one.
const Answer answers[] = {
    {Action::Dismiss, ends, [](auto &) {}},
    {Action::Dismiss2, ends, [](auto &) {}},
    {Action::Refuse, ends, [](auto &) {}},
    {Action::Refuse + 1, ends, [](auto &) {}},
    {Action::Refuse + 2, ends, [](auto &) {}},
    {Action::AgreeToQuestion, ends, [](auto &) {}},  // what the server would want to hear isn't known
    {Action::CloseDialog, ends, [](auto &) { LoginScreen::connectWait = 0; }},
    {Action::OpenLink, ends, [](auto &choice) { OpenLink(choice.parameter.Text()); }},
    {Action::Quit, stays, [](auto &) { host::Window::Quit(); }},

    {Action::Reply53, ends, [](auto &choice) { RequestService::SendDialogReply53(choice.parameter.Text()); }},
    {Action::Reply76, ends,
     [](auto &choice) { RequestService::SendDialogReply76(choice.parameter.Number()); }},
    {Action::Reply77, ends,
     [](auto &choice) { RequestService::SendDialogReply77(choice.parameter.Number()); }},
    {Action::Reply17, ends, [](auto &choice) { RequestService::SendDialogReply17(choice.parameter.Text()); }},
    {Action::Reply37, ends,
     [](auto &choice) { RequestService::SendDialogReply37(choice.parameter.Number()); }},
    {Action::Reply50, ends, [](auto &) { RequestService::SendDialogReply50(); }},
    {Action::Reply13, ends, [](auto &choice) { Reply13(choice.parameter); }},
    {Action::Reply27, stays,
     [](auto &choice) { RequestService::SendDialogReply27(choice.parameter.Number()); }},
    {Action::Reply88, ends,
     [](auto &choice) { RequestService::SendDialogReply88(choice.parameter.Number(), choice.typed); }},
    {Action::Number39, ends, [](auto &choice) { SendTypedNumber(choice.typed); }},
    {Action::Rename, stays, [](auto &choice) { Rename(choice.typed, choice.parameter.Number()); }},

    {Action::AskForCode, stays, [](auto &) { AskForCode(); }},
    {Action::SetCode, ends, [](auto &choice) { SetCode(choice.typed); }},
    {Action::AskToEndProtection, ends, [](auto &choice) { AskToEndProtection(choice.typed); }},
    {Action::EndProtection, ends, [](auto &choice) { EndProtection(choice.parameter.Text()); }},

    {Action::MessageSent, stays,
     [](auto &) { Dialogs::ShowOk("Đã gửi tin nhắn, xin chờ tin nhắn xác nhận."); }},
    {Action::MessageSent + 1, stays,
     [](auto &) { Dialogs::ShowOk("Không thể gởi tin nhắn. Xin kiểm tra tiền và thử khởi động lại game."); }},
    {Action::MessageSent + 2, stays, [](auto &) { Dialogs::ShowNotice("Gửi tin nhắn thành công"); }},
    {Action::MessageSent + 3, stays, [](auto &) { Dialogs::ShowNotice("Không thể gửi tin nhắn"); }},
    {Action::MessageSent + 4, stays,
     [](auto &) { Dialogs::ShowOk("Chúc mừng bạn đã gởi tin nhắn dự đoán thành công."); }},
    {Action::MessageSent + 5, stays, [](auto &) { Dialogs::ShowOk("Tin nhắn gửi không thành công."); }},

    {Action::ShowLogin, ends, [](auto &) { ShowLogin(); }},
    {Action::ShowAccountLogin, ends, [](auto &) { AccountLoginScreen::Instance()->SwitchToMe(); }},
    {Action::ConnectAndLogin, ends, [](auto &) { ConnectAndLogin(); }},
    {Action::LoginWithSavedAccount, stays, [](auto &) { LoginWithSavedAccount(); }},
    {Action::UseNewData, ends, [](auto &) { UseNewData(); }},

    {Action::TakeGiftCode, ends, [](auto &choice) { GiftCodeTab::SetCodeText(choice.typed); }},
    {Action::BuyVipPass, ends, [](auto &) { MissionBook::BuyVipPass(); }},
    {Action::BuySkipLevel, ends, [](auto &) { MissionBook::BuySkipLevel(); }},
};

}  // namespace

// A number without a row does nothing and leaves the dialog as it is. The search runs from the
// top, so if two rows had the same number the upper one would answer.
void MainCanvas::PerformAction(int action, const Parameter &parameter) {
    auto answer = std::ranges::find(answers, action, &Answer::action);
    if (answer == std::end(answers)) return;
    // The text is read for any number that has a row, even one that ignores it, so
    // Dialogs::textInput and its field must exist by then.
    const Choice choice{parameter, Dialogs::textInput->field->GetText()};  // outlives the dialog
    // Closing must come before performing: done afterwards, it would take away the message or
    // question that the function has just opened.
    if (answer->endsDialog) Dialogs::End();
    answer->perform(choice);
}
