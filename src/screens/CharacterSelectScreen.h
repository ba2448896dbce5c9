#pragma once

#include "app/ScreenBase.h"

// The characters of the account.
class CharacterSelectScreen : public ScreenBase {
public:
    static inline Ref<CharacterSelectScreen> instance;
};
