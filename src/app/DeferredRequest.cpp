#include "app/DeferredRequest.h"

#include "core/SystemUtil.h"
#include "screens/GameScreen.h"

void DeferredRequest::Tick() {
    if (!deferredArmed || deferredDueAt >= SystemUtil::NowMillis()) return;
    deferredArmed = false;
    if (deferredAction > 0) GameScreen::Instance()->PerformAction(deferredAction, nullptr);
}
