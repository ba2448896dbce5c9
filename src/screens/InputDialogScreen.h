#pragma once

#include "screens/FormScreen.h"

// What the server wants the player to fill in. All texts go back in one request.
class InputDialogScreen : public FormScreen {
public:
    static Ref<InputDialogScreen> Instance();

    // Whoever opens it then gives the fields their placeholders and modes.
    void Layout(const std::string &prompt, int fieldCount);

private:
    std::string TextForEmpty(int field) const override;
    void Send() override;
    void Close() override { instance = nullptr; }

    static inline Ref<InputDialogScreen> instance;
};
