#pragma once

#include "screens/gamepanel/FunctionPages.h"

// What belongs to the account: its protection, the people it knows, and how it gets gems.
class AccountPage : public CaptionPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Tài khoản"; }
    const Array<std::string> &Captions() const override { return captions; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;

private:
    static void AskForCode(GamePanel &panel);
    static void AskForFriends(GamePanel &panel);
    static void AskForEnemies(GamePanel &panel);
    static void OpenMessages(GamePanel &panel);
    static void TopUp(GamePanel &panel);
    static void OpenAutoFunctions(GamePanel &panel);

    struct Row {
        const char *caption;
        void (*open)(GamePanel &panel);
        bool (*isShown)() = nullptr;
    };
    static const Table<Row, 6> all;
    Array<const Row *> rows;  // those that are shown
    Array<std::string> captions;
};
