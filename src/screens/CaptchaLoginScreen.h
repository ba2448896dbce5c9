#pragma once

#include "app/ScreenBase.h"

// The login with a sum to solve, when the server asks for one.
class CaptchaLoginScreen : public ScreenBase {
public:
    static inline Ref<CaptchaLoginScreen> instance;  // none until the server asks
};
