#include "actors/Blow.h"

#include "actors/MapActor.h"
#include "core/GameTime.h"

// Whoever struck may be dead, gone or held by now.
bool Blow::IsOnItsWay() const {
    const Ref<Object> carrier = striker.Lock();
    const auto actor = carrier.As<MapActor>();
    return carrier && (!actor || actor->IsAttacking()) && GameTime::now < latestTime;
}
