#pragma once

#include "screens/FormScreen.h"

// Where the player types in a top-up card.
class TopUpCardScreen : public FormScreen {
public:
    static Ref<TopUpCardScreen> Instance();

    TopUpCardScreen();

private:
    std::string TextForEmpty(int field) const override;
    void Send() override;
    void Close() override { instance = nullptr; }

    static inline Ref<TopUpCardScreen> instance;
};
