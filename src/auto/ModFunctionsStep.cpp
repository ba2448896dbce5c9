// What the automation does by itself in every step, in this order.

#include "auto/AutoPlaySettings.h"
#include "auto/AutoPlayTargeting.h"
#include "auto/AutoWheel.h"
#include "auto/EquipmentSetHotkeys.h"
#include "auto/Job.h"
#include "auto/ModFunctions.h"
#include "auto/QuickButtons.h"
#include "auto/TravelController.h"
#include "core/Guard.h"

void ModFunctions::UpdateAutomation() {
    const struct {
        const char *name;
        void (*work)();
    } steps[] = {
        {"quick buttons", QuickButtons::Update},
        {"equipment sets", EquipmentSetHotkeys::Tick},
        {"way back", AutoPlaySettings::GoBackStep},
        {"wheel", AutoWheel::Update},
        {"jobs", Jobs::Update},
    };
    for (const auto &step : steps) Guarded(step.name, step.work);
    if (!TravelController::IsTravelling()) Guarded("hunt", AutoPlayTargeting::Step);
}

bool ModFunctions::PlaysOn() {
    return AutoPlaySettings::killMonsters || AutoPlaySettings::killPlayers;
}
