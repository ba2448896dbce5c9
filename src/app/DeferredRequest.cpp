/*
 * Performs the armed action once, on the first tick after its time.
 */
#include "app/DeferredRequest.h"

#include "app/ScreenBase.h"
#include "core/SystemUtil.h"

void DeferredRequest::Tick() {
    if (!deferredArmed || deferredDueAt >= SystemUtil::NowMillis()) return;
    // Disarmed before the action runs, so that it can arm another.
    deferredArmed = false;
    if (deferredAction > 0) ScreenBase::Game()->PerformAction(deferredAction, nullptr);
}
