/*
 * Turns key codes into game keys and keeps what was pressed until it is used or the step ends.
 * Enter and the soft keys share a guard: Rest starts it, Press asks Rests whether it still holds,
 * and a press that gets through lifts the longer pause. EndStep wipes the presses unless
 * KeepPressed was called before it; held keys stay until ClearHeld.
 */
#include "ui/Keys.h"

#include <algorithm>
#include <utility>

#include "core/GameTime.h"
#include "ui/KeyCode.h"
#include "ui/Pointer.h"

static constexpr int answers[] = {GameKey::Fire, GameKey::LeftSoft, GameKey::RightSoft};

int Keys::FromCode(int code) {
    if (code >= '0' && code <= '9') return code - '0';
    switch (code) {
        case 'q': return GameKey::Q;
        case KeyCode::Enter: return GameKey::Fire;
        case KeyCode::Up: return GameKey::Up;
        case KeyCode::Down: return GameKey::Down;
        case KeyCode::Left: return GameKey::Left;
        case KeyCode::Right: return GameKey::Right;
        case KeyCode::LeftSoft:
        case KeyCode::F1: return GameKey::LeftSoft;
        case KeyCode::RightSoft:
        case KeyCode::F2: return GameKey::RightSoft;
        case KeyCode::Backspace: return GameKey::Clear;
        case KeyCode::Tab: return GameKey::Tab;
        default: return -1;
    }
}

void Keys::Rest(Pause pause) {
    constexpr int fight = 3'000;  // the longest way from one monster to the next
    if (pause == LongPause && GameTime::now - answeredAt > fight) pause = ShortPause;
    for (const int key : answers) pressed[key] = false;
    if (pause != NoPause && Rests()) pause = std::max(pause, neededPause);  // what came before isn't read yet
    restedAt = GameTime::now;
    neededPause = pause;
}

void Keys::EndRest() {
    restedAt = -1'000;
    neededPause = NoPause;
}

bool Keys::Rests() {
    // After a LongPause rest at 0, Enter at 850 is ignored. At 1'000 the 900 are over, but the
    // last try was 150 ago, so it is ignored as well.
    constexpr int moment = 400, longest = 10'000;  // milliseconds
    const std::int64_t seen = GameTime::now - restedAt;
    return seen < std::max<int>(moment, neededPause) ||
           (seen < longest && GameTime::now - answeredAt < neededPause);
}

void Keys::Press(int gameKey) {
    if (std::ranges::count(answers, gameKey) > 0) {
        // Asked before answeredAt changes: afterwards the time since the last try would be 0 and
        // look like haste.
        const bool rests = Rests();
        answeredAt = GameTime::now;
        if (rests) return;
        neededPause = NoPause;
    }
    pressed[gameKey] = held[gameKey] = true;
}

void Keys::ClearPressed() {
    pressed = {};
    lastTyped = 0;
    Pointer::isUp = false;
}

void Keys::ClearHeld() {
    held = {};
}

void Keys::EndStep() {
    if (std::exchange(isKept, false)) return;
    pressed = {};
    lastTyped = 0;
}

void Keys::KeepPressed() {
    isKept = true;
}
