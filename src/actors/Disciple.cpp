#include "actors/Disciple.h"

#include "actors/skills/SkillLevel.h"
#include "core/OnLeavingGame.h"

namespace {

Ref<Disciple> first, second;
const OnLeavingGame leaving([] { first = second = nullptr; });

Ref<Disciple> Made(Ref<Disciple> &disciple) {
    if (!disciple) disciple = Make<Disciple>();
    return disciple;
}

}  // namespace

Ref<Disciple> Disciple::First() {
    return Made(first);
}

Ref<Disciple> Disciple::Second() {
    return Made(second);
}
