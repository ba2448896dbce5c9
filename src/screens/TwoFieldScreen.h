#pragma once

#include "screens/FormScreen.h"

// Where the player types in a top-up card.
class TwoFieldScreen : public FormScreen {
public:
    static Ref<TwoFieldScreen> Instance();

    TwoFieldScreen();

private:
    std::string TextForEmpty(int field) const override;
    void Send() override;
    void Close() override { instance = nullptr; }

    static inline Ref<TwoFieldScreen> instance;
};
