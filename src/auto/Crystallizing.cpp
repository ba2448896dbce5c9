#include "auto/Crystallizing.h"

#include "actors/items/Item.h"
#include "core/OnLeavingGame.h"

namespace {

const OnLeavingGame leaving(Crystallizing::Forget);

}  // namespace

void Crystallizing::Forget() {
    item = nullptr;
    stars = targetStars = -1;
}
