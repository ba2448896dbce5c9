#include "auto/DiscipleBeans.h"

#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "auto/AutoActions.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "screens/hud/SkillBar.h"
#include "world/World.h"

namespace {

bool IsWeak(const Character &disciple) {
    return disciple.hp < disciple.maxHp * DiscipleBeans::hpPercent / 100 ||
           disciple.mp < disciple.maxMp * DiscipleBeans::mpPercent / 100;
}

bool IsTired(const Character &disciple) {
    constexpr int share = 5;
    return disciple.stamina <= disciple.maxStamina / share;
}

}  // namespace

// The server tells how the disciple is when it is asked: each time the last answer counts, and the next is
// asked for.
void DiscipleBeans::Update() {
    constexpr int pause = 3000;
    const std::int64_t sinceAsked = GameTime::now - lastAsked;
    if ((!isOnWhenWeak && !isOnWhenTired) || sinceAsked < pause || AutoActions::IsChangingMap() ||
        !Character::MyCharacter()->server->hasDisciple)
        return;
    lastAsked = GameTime::now;
    const Character &disciple = *Character::MyDisciple();
    const bool isNews = sinceAsked < 2 * pause;
    const bool isAlive = disciple.hp > 0;
    if (isNews && isAlive && World::beanCount > 0 &&
        ((isOnWhenWeak && IsWeak(disciple)) || (isOnWhenTired && IsTired(disciple))))
        SkillBar::UseKind6ItemTimed();
    RequestService::SendRequestDiscipleInfo();
}
