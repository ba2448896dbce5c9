// What the automation does by itself in every step, in this order.

#include "actors/Player.h"
#include "auto/AutoActions.h"
#include "auto/AutoChat.h"
#include "auto/AutoItemUse.h"
#include "auto/AutoPlaySettings.h"
#include "auto/AutoPlayTargeting.h"
#include "auto/AutoStrike.h"
#include "auto/BossFocus.h"
#include "auto/DiscipleBeans.h"
#include "auto/InfoPanel.h"
#include "auto/Interval.h"
#include "auto/Job.h"
#include "auto/ModFunctions.h"
#include "auto/TravelController.h"
#include "auto/WayBack.h"
#include "core/Guard.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/hud/NoticeBubble.h"
#include "world/TileMap.h"

namespace {

void RefreshZones() {
    static Interval interval(1000);
    // IsDue comes last because asking it starts the next wait: asked earlier, it would use up its
    // turn in steps where no request is sent.
    if (ModFunctions::autoZoneRefreshOn && !TileMap::IsListedMap() && !AutoActions::IsChangingMap() &&
        interval.IsDue())
        RequestService::SendRequestZoneList();
}

// Where the player fell: it costs a gem. A server that refuses may open a dialog each time, so that it isn't
// asked so often any more.
void Revive() {
    constexpr int patience = 10;
    static Interval interval(1000), longInterval(30'000);
    static int asked = 0;
    // Being up again starts the count anew, so each fall has its ten quick tries.
    if (!AutoActions::IsPlayerDown()) asked = 0;
    const bool goesHome = Jobs::Find<WayBack>() || TravelController::IsTravelling();  // for nothing
    // With fewer than 10 tries made the interval of a second counts, from 10 on that of 30
    // seconds. As above, the interval is asked only when all else allows a try.
    if (!ModFunctions::autoReviveOn || !AutoActions::IsPlayerDown() || goesHome || Silence::IsFelt() ||
        !(asked < patience ? interval : longInterval).IsDue())
        return;
    ++asked;
    if (Player::Me()->GetTotalGems() > 0) {
        Silence::CountBlow();
        return RequestService::SendRevive();
    }
    // Turned off so that the notice comes once and not in every later try.
    ModFunctions::autoReviveOn = false;
    NoticeBubble::ShowNotice("Hết ngọc, đã tắt tự động hồi sinh");
}

}  // namespace

void ModFunctions::UpdateAutomation() {
    const struct {
        const char *name;
        void (*work)();
    } steps[] = {
        {"information", InfoPanel::Update},
        {"way back", WayBack::Update},
        {"beans", DiscipleBeans::Update},
        {"chat", AutoChat::Update},
        {"items", AutoItemUse::Update},
        {"zones", RefreshZones},
        {"revival", Revive},
        {"boss", BossFocus::Update},
        {"strike", AutoStrike::Update},
        {"jobs", Jobs::Update},
    };
    // Each step is guarded on its own, so one that fails doesn't keep the later ones from their
    // turn.
    for (const auto &step : steps) Guarded(step.name, step.work);
    // Hunting comes last, after the jobs, and rests during a journey, when targets would draw the
    // player off the way.
    if (!TravelController::IsTravelling()) Guarded("hunt", AutoPlayTargeting::Step);
}

bool ModFunctions::PlaysOn() {
    return AutoPlaySettings::killMonsters || AutoPlaySettings::killPlayers;
}
