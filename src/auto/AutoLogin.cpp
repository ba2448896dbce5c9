#include "auto/AutoLogin.h"

#include <fmt/format.h>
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

constexpr int second = 1000;  // milliseconds

}  // namespace

void AutoLogin::Forget() {
    loginTime = 0;
    refusals = 0;
    isTrying = false;
}

void AutoLogin::HearWhoPlays(int newCharId) {
    charId = newCharId;
    enteredTime = std::exchange(isTrying, false) ? GameTime::now : 0;
}

// Who is thrown out at once may be playing on another machine, and would be thrown out there in turn.
void AutoLogin::BeginAgain() {
    constexpr int shortest = 60'000;  // milliseconds
    if (!isOn) return;
    if (enteredTime == 0 || GameTime::now - enteredTime >= shortest) return Wait();
    isOn = false;
    if (!Dialogs::current) Dialogs::ShowOk("Vừa vào lại đã mất kết nối, đã tắt tự động đăng nhập");
}

// Somebody who has a new password, or may not play, isn't let in by asking more often.
void AutoLogin::HearRefusal(const std::string &words) {
    constexpr int most = 3;
    if (!isOn || !std::exchange(isTrying, false)) return;
    if (++refusals < most) return Wait(words + "\n");
    isOn = false;
}

// The message is a question: while it stands, the login screen doesn't connect by itself.
void AutoLogin::Wait(const std::string &newReason) {
    reason = newReason;
    secondsLeft = 10;
    loginTime = GameTime::now + secondsLeft * second;
    Dialogs::ShowNotice(Words());
    message = Dialogs::info;
    const Ref<Command> close = Dialogs::info->centreCommand;
    close->actionId = 0;
    close->work = [] {
        Dialogs::End();
        isOn = false;
        Forget();
    };
}

std::string AutoLogin::Words() {
    return fmt::format("{}Tự đăng nhập lại sau {} Giây...", reason, secondsLeft);
}

void AutoLogin::CountDown() {
    const auto left = static_cast<int>((loginTime - GameTime::now + second - 1) / second);
    if (std::exchange(secondsLeft, left) == left) return;
    if (const Ref<InfoDialog> told = message.Lock()) told->ChangeText(Words());
}

bool AutoLogin::Update() {
    if (loginTime == 0) return false;
    if (GameTime::now < loginTime) {
        CountDown();
        return false;
    }
    loginTime = 0;
    Dialogs::EndNotice();
    isTrying = AccountLoginScreen::LogInOnceMore();
    if (isTrying && !WaitScreen::IsShown()) Wait();  // there is no way to the server
    return isTrying;
}
