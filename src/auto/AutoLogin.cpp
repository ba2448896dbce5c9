#include "auto/AutoLogin.h"

#include <utility>

#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"

namespace {

const OnLeavingGame leaving(AutoLogin::Forget);

}  // namespace

void AutoLogin::Forget() {
    loginTime = 0;
    refusals = 0;
    isTrying = false;
}

void AutoLogin::BeginAgain() {
    if (isOn) Wait();
}

// Somebody who has a new password, or may not play, isn't let in by asking more often.
void AutoLogin::HearRefusal(const std::string &words) {
    constexpr int most = 3;
    if (!isOn || !std::exchange(isTrying, false)) return;
    if (++refusals < most) return Wait(words + "\n");
    isOn = false;
}

// The message is a question: while it stands, the login screen doesn't connect by itself.
void AutoLogin::Wait(const std::string &reason) {
    constexpr int beforeLogin = 5000;  // milliseconds
    loginTime = GameTime::now + beforeLogin;
    Dialogs::ShowNotice(reason + "Tự đăng nhập lại sau 10 Giây...");
    const Ref<Command> close = Dialogs::info->centreCommand;
    close->actionId = 0;
    close->work = [] {
        Dialogs::End();
        isOn = false;
        Forget();
    };
}

bool AutoLogin::Update() {
    if (loginTime == 0 || GameTime::now <= loginTime) return false;
    loginTime = 0;
    Dialogs::End();
    isTrying = AccountLoginScreen::LogInOnceMore();
    if (isTrying && !WaitScreen::IsShown()) Wait();  // there is no way to the server
    return isTrying;
}
