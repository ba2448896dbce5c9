/*
 * Shows a form for account, password and a small sum, and sends the login request once the sum is
 * right. The constructor makes the fields and buttons and sets the first question. NewQuestion
 * keeps the question shown and the expected answer in step, and Submit calls it for every answer
 * it has compared, right or wrong.
 */
#include "screens/login/CaptchaLoginScreen.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "core/GameUtil.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/login/LoginScreen.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"

namespace {

constexpr int submit = 2008, leave = 1003;  // actions

constexpr int boxWidth = 240, fieldWidth = 220, rowHeight = 30, margin = 15;
constexpr int boxHeight = 2 * margin + 3 * rowHeight;
constexpr int buttonsHeight = 70;

// In the middle, or higher on a low screen: the buttons lie below it.
int BoxY() {
    // The box is 2 * 15 + 3 * 30 = 120 high. On a screen of 480 the middle wins with 180 against
    // 282. On one of 240 it is 42 against 60, so the box ends at 162, 8 above the buttons at 170.
    constexpr int gap = 8;
    return std::min((Screen::height - boxHeight) / 2, Screen::height - buttonsHeight - gap - boxHeight);
}

}  // namespace

Ref<CaptchaLoginScreen> CaptchaLoginScreen::Instance() {
    Ref<CaptchaLoginScreen> &screen = CaptchaLoginScreen::instance;
    if (!screen) screen = Make<CaptchaLoginScreen>();
    return screen;
}

CaptchaLoginScreen::CaptchaLoginScreen()
    : LoginForm((Screen::width - boxWidth) / 2, BoxY(), boxWidth, boxHeight, 40) {
    const auto add = [&](const std::string &placeholder, TextField::InputMode mode, int row) {
        return AddField(placeholder, mode, (boxWidth - fieldWidth) / 2, margin + rowHeight * row, fieldWidth);
    };
    accountField = add("Tên tài khoản", TextField::MODE_ANY, 0);
    passwordField = add("Mật khẩu", TextField::MODE_PASSWORD, 1);
    answerField = add("", TextField::MODE_NUMERIC, 2);
    // Has to come after answerField is made, since the question is written into its placeholder.
    NewQuestion();

    const int x = Screen::halfWidth - Command::standardWidth / 2, y = Screen::height;
    centreCommand = Make<Command>("OK", this, submit, nullptr, x, y - buttonsHeight);
    leftCommand = Make<Command>("Thoát", this, leave, nullptr, x, y - 40);
}

// Nothing below zero comes out.
void CaptchaLoginScreen::NewQuestion() {
    int a = GameUtil::RandomBetween(1, 10), b = GameUtil::RandomBetween(1, 10);
    char sign = '+';
    switch (GameUtil::RandomBelow(3)) {
        case 0: answer = a + b; break;
        case 1:
            // 3 and 8 become 8 - 3, with 5 as the answer; equal numbers give 0.
            if (a < b) std::swap(a, b);
            sign = '-';
            answer = a - b;
            break;
        case 2:
            sign = 'x';
            answer = a * b;
            break;
    }
    question = fmt::format("{} {} {} = ?", a, sign, b);
    answerField->placeholder = "Captcha: " + question;
    // What was typed belongs to the question before.
    answerField->SetText("");
}

void CaptchaLoginScreen::PerformAction(int action, const Parameter &parameter) {
    if (action == submit) Submit();
    if (action == leave) LoginScreen::instance->SwitchToMe();
}

void CaptchaLoginScreen::Submit() {
    const std::string &account = accountField->GetText(), &password = passwordField->GetText();
    const std::string typed(GameUtil::Trimmed(answerField->GetText()));
    // Missing input returns before the comparison, so the question stays the same.
    if (account.empty() || password.empty()) return Dialogs::ShowOk("Vui lòng điền đầy đủ thông tin");
    if (typed.empty()) return Dialogs::ShowOk("Vui lòng trả lời captcha: " + question);

    // Compared before NewQuestion overwrites the answer; the message below then already names the
    // new question.
    const bool isRight = GameUtil::ParseInt(typed) == answer;
    NewQuestion();
    if (!isRight) return Dialogs::ShowOk("Captcha sai! Câu hỏi mới: " + question);
    Dialogs::ShowWaitingWithCancel();
    RequestService::SendCaptchaAccountForm({{"1", "1", "1", "1", "1", "1", "-1", account, password}});
}
