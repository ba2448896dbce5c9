// What the automation does by itself in every step, in this order.

#include "auto/AutoPlaySettings.h"
#include "auto/AutoPlayTargeting.h"
#include "auto/AutoWheel.h"
#include "auto/InfoPanel.h"
#include "auto/Job.h"
#include "auto/ModFunctions.h"
#include "auto/TravelController.h"
#include "auto/XmapGuard.h"
#include "core/Guard.h"

void ModFunctions::UpdateAutomation() {
    const struct {
        const char *name;
        void (*work)();
    } steps[] = {
        {"information", InfoPanel::Update},
        {"way back", AutoPlaySettings::GoBackStep},
        {"wheel", AutoWheel::Update},
        {"travel", XmapGuard::Update},
        {"jobs", Jobs::Update},
    };
    for (const auto &step : steps) Guarded(step.name, step.work);
    if (!TravelController::IsTravelling()) Guarded("hunt", AutoPlayTargeting::Step);
}

bool ModFunctions::PlaysOn() {
    return AutoPlaySettings::killMonsters || AutoPlaySettings::killPlayers;
}
