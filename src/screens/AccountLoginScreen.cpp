/*
 * Creates the one login screen on demand; later calls return it.
 */
#include "screens/AccountLoginScreen.h"

Ref<AccountLoginScreen> AccountLoginScreen::Instance() {
    Ref<AccountLoginScreen> &screen = AccountLoginScreen::instance;
    if (!screen) screen = Make<AccountLoginScreen>();
    return screen;
}
