/*
 * Takes the current time in UTC milliseconds straight from the host's clock.
 */
#include "core/SystemUtil.h"

#include "host/Clock.h"

std::int64_t SystemUtil::NowMillis() {
    return host::Clock::UtcMillis();
}
