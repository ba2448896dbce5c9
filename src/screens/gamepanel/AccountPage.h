#pragma once

#include "screens/gamepanel/FunctionPages.h"

// What belongs to the account: its protection, the people it knows, and how it gets gems.
class AccountPage : public MenuPage {
public:
    AccountPage();
    std::string Title(const GamePanel &panel) const override { return "Tài khoản"; }
};
