/*
 * Fights without the player's hand: each call of Step finds a living monster, puts the player
 * where it stands and selects a skill and the target. Before that it sees to supplies, asking for
 * beans when the bag has none and using an item when health or mana is low. OnPlayerAttacked
 * breaks this off by setting the pause flag, which Step honours.
 */
#include "screens/AutoFight.h"

#include <algorithm>

#include "actors/Character.h"
#include "actors/Monster.h"
#include "actors/items/Item.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/SkillBar.h"
#include "screens/Targeting.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving([] { AutoFight::autoFightArmed = AutoFight::autoFightEnabled = false; });

bool HasBean(const Character &player) {
    return std::ranges::any_of(player.bagItems, [](const Ref<Item> &item) {
        return item && item->itemTemplate && item->itemTemplate->type == ItemTemplate::Bean;
    });
}

Ref<Monster> FindPrey() {
    // The first match in the world's order wins, not the nearest.
    for (const Ref<Monster> &monster : World::monsters)
        if (!monster->IsInactive() && monster->hp > 0 && !monster->ownedByPlayer) return monster;
    return nullptr;
}

// The strongest that there is mana for. Skills that are charged or heal are no good here.
Ref<SkillLevel> ChooseSkill(const Character &player) {
    static constexpr int unsuited[] = {7, 10, 11, 14, 23};
    Ref<SkillLevel> best;
    for (const Ref<SkillLevel> &skill : SkillBar::ActiveSlots()) {
        if (!skill || std::ranges::find(unsuited, skill->skillTemplate->id) != std::end(unsuited)) continue;
        if ((Screen::isTouch && skill->skillTemplate->IsUltimate()) || SkillBar::ManaCost(*skill) > player.mp)
            continue;
        // Strictly greater, so of two equally strong skills the one in the earlier slot stays
        // chosen.
        if (!best || skill->effectValue > best->effectValue) best = skill;
    }
    return best;
}

}  // namespace

void AutoFight::Step() {
    constexpr int stepsBetween = 20;
    constexpr double low = 0.2;
    // Counted before the checks below, so the cooldown runs down even while auto fight is off or
    // paused.
    if (autoFightCooldown > 0) --autoFightCooldown;
    const Ref<Character> player = Character::MyCharacter();
    if (!autoFightEnabled || autoFightPaused || player->IsDead() || World::IsPlayerBusy() ||
        player->IsCurrentSkill10Or11())
        return;
    // Without prey neither beans nor items are spent. The later call of FindPrey relies on this
    // check, as its result is used untested.
    if (!FindPrey()) return;

    // Each step that gets here counts as 20, so from 0 the eighth (160) is the first to pass 150.
    // The count also grows while there are beans.
    beanRequestSteps += stepsBetween;
    if (!HasBean(*player) && beanRequestSteps >= 150) {
        beanRequestSteps = 0;
        RequestService::SendPeriodicRequest();
    }
    if (player->hp <= player->maxHp * low || player->mp <= player->maxMp * low) SkillBar::UseKind6ItemTimed();

    Ref<Monster> prey = player->focusMonster.Lock();
    if (!prey || prey->ownedByPlayer) {
        prey = FindPrey();
        player->x = prey->x;
        player->y = prey->y;
        player->focusMonster = prey;
        player->ReportMove();
    }
    // A dead focus costs one step: it is let go here, and the next step looks for another.
    if (prey->hp <= 0 || prey->IsInactive()) {
        player->focusMonster = nullptr;
        return;
    }
    if (autoFightCooldown > 0 || player->IsAttacking()) return;
    const Ref<SkillLevel> skill = ChooseSkill(*player);
    if (!skill) return;
    SkillBar::SelectSkill(skill);
    Targeting::SelectTarget(prey);
}

void AutoFight::OnPlayerAttacked() {
    constexpr int anyZone = -1;
    if (!autoFightArmed || !autoFightEnabled || autoFightPaused) return;
    // Set before the request, so further hits return early and ask for no second change of zone
    // while the pause lasts.
    autoFightPaused = true;
    RequestService::SendChangeZone(anyZone);
}
