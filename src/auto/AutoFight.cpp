/*
 * Fights monsters by itself: each step looks after beans and health, then finds a target, and at
 * last picks a skill and hands both to the usual targeting. Most steps end early, as soon as
 * something stands in the way. When the player is attacked, it pauses and asks for another zone.
 */
#include "auto/AutoFight.h"

#include <algorithm>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/skills/SkillLevel.h"
#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "net/RequestService.h"
#include "screens/Targeting.h"
#include "screens/hud/SkillBar.h"
#include "world/World.h"

namespace {

// Both switches go off on leaving the game, so the next one doesn't start out fighting.
const OnLeavingGame leaving([] { Player::autoFightArmed = AutoFight::autoFightEnabled = false; });

bool HasBean(const Player &player) {
    return std::ranges::any_of(player.bagItems, [](const Ref<Item> &item) {
        return item && item->itemTemplate && item->itemTemplate->type == ItemTemplate::Bean;
    });
}

Ref<Monster> FindPrey() {
    // The first that fits in the world's order, not the nearest.
    for (const Ref<Monster> &monster : World::monsters)
        if (!monster->IsInactive() && monster->hp > 0 && !monster->ownedByPlayer) return monster;
    return nullptr;
}

Ref<SkillLevel> StrongestSkill() {
    const auto skills = SkillBar::FightingSkills();
    const auto strongest =
        std::ranges::max_element(skills, {}, [](const Ref<SkillLevel> &skill) { return skill->effectValue; });
    // Without any fighting skill the search gives the end, which mustn't be read.
    return strongest == skills.end() ? nullptr : *strongest;
}

}  // namespace

void AutoFight::Step() {
    constexpr int stepsBetween = 20;
    constexpr double low = 0.2;
    if (autoFightCooldown > 0) --autoFightCooldown;
    const Ref<Player> player = Player::Me();
    if (!autoFightEnabled || autoFightPaused || player->IsDead() || World::IsPlayerBusy() ||
        player->IsCurrentSkill10Or11() || ModFunctions::PlaysOn())
        return;
    // The search further down relies on this one: its result is used without a check.
    if (!FindPrey()) return;

    beanRequestSteps += stepsBetween;
    // From 0 the eighth call reaches 160 and asks. The count also grows while there are beans, so
    // the first request may come at once when they run out.
    if (!HasBean(*player) && beanRequestSteps >= 150) {
        beanRequestSteps = 0;
        RequestService::SendPeriodicRequest();
    }
    // One of the two is enough: 200 of 1000 already counts as low.
    if (player->hp <= player->maxHp * low || player->mp <= player->maxMp * low) SkillBar::UseKind6ItemTimed();

    Ref<Monster> prey = player->focusMonster.Lock();
    if (!prey || prey->ownedByPlayer) {
        prey = FindPrey();
        player->x = prey->x;
        player->y = prey->y;
        player->SetFocus(prey);
        player->ReportMove();
    }
    // A fallen target is only let go here; the next call looks for another.
    if (prey->hp <= 0 || prey->IsInactive()) {
        player->focusMonster = nullptr;
        return;
    }
    if (autoFightCooldown > 0 || player->IsAttacking()) return;
    const Ref<SkillLevel> skill = StrongestSkill();
    if (!skill) return;
    SkillBar::SelectSkill(skill);
    Targeting::SelectTarget(prey);
    Player::approachCountdown = 0;  // it chooses its skill anew for each blow
}

void AutoFight::OnPlayerAttacked() {
    constexpr int anyZone = -1;
    if (!Player::autoFightArmed || !autoFightEnabled || autoFightPaused) return;
    // Set before asking, so that further attacks don't ask again.
    autoFightPaused = true;
    RequestService::SendChangeZone(anyZone);
}
