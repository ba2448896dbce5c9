#include "screens/AccountLoginScreen.h"

#include "app/MainCanvas.h"

Ref<AccountLoginScreen> AccountLoginScreen::Instance() {
    Ref<AccountLoginScreen> &screen = MainCanvas::accountLoginScreen;
    if (!screen) screen = Make<AccountLoginScreen>();
    return screen;
}
