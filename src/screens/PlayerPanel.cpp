/*
 * Creates the one panel on first use; leaving the game hides it and drops its skill popup.
 */
#include "screens/PlayerPanel.h"

#include "core/OnLeavingGame.h"
#include "ui/InfoPopup.h"

namespace {

const OnLeavingGame leaving([] {
    PlayerPanel::Instance()->isShow = false;
    PlayerPanel::Instance()->skillInfoPopup = nullptr;
});

}  // namespace

Ref<PlayerPanel> PlayerPanel::Instance() {
    if (!instance) instance = Make<PlayerPanel>();
    return instance;
}
