#pragma once

#include <string>

#include "screens/login/LoginForm.h"

// Account, password and a sum to solve, when the server asks for that. The typed texts stay for the next
// time; every answer takes another question.
class CaptchaLoginScreen : public LoginForm {
public:
    static Ref<CaptchaLoginScreen> Instance();  // made on first need
    static inline Ref<CaptchaLoginScreen> instance;
    CaptchaLoginScreen();

    void PerformAction(int action, const Parameter &parameter) override;

private:
    void NewQuestion();
    void Submit();

    Ref<TextField> accountField, passwordField, answerField;
    std::string question;
    int answer = 0;
};
