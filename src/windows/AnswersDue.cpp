/*
 * Counts asked-for lists and tracks one request by the time of asking; a wait lapses after ten
 * seconds or once the game is left.
 */
#include "windows/AnswersDue.h"

#include "core/OnLeavingGame.h"
#include "host/Clock.h"

namespace {

std::int64_t leftAt = -1;
const OnLeavingGame leaving([] { leftAt = host::Clock::MonotonicMillis(); });

bool IsAwaited(std::int64_t askedAt) {
    constexpr int patience = 10'000;  // milliseconds
    return askedAt > leftAt && host::Clock::MonotonicMillis() - askedAt < patience;
}

}  // namespace

bool AnswersDue::IsListDue() const {
    return lists > 0 && IsAwaited(listAskedAt);
}

void AnswersDue::ExpectList() {
    lists = IsListDue() ? lists + 1 : 1;
    listAskedAt = host::Clock::MonotonicMillis();
}

bool AnswersDue::TakeList() {
    // Lists asked for before the request can't end it: with two due at its start, the first two
    // lower the count and the third ends it.
    if (request && request->listsBefore-- <= 0) End();
    const bool wasAsked = IsListDue();
    if (wasAsked) --lists;
    return wasAsked;
}

bool AnswersDue::IsUnderWay() const {
    return request && IsAwaited(request->askedAt);
}

bool AnswersDue::Begin(int what) {
    if (IsUnderWay()) return false;
    request = {what, IsListDue() ? lists : 0, host::Clock::MonotonicMillis()};
    return true;
}
