#include "ui/Keys.h"

#include "ui/Pointer.h"

int Keys::FromCode(int code) {
    if (code >= '0' && code <= '9') return code - '0';
    switch (code) {
        case '*': return GameKey::Star;
        case '#': return GameKey::Hash;
        case 'q': return GameKey::Q;
        case 10:
        case -5: return GameKey::Fire;
        case -1:
        case -38: return GameKey::Up;
        case -2:
        case -39: return GameKey::Down;
        case -3: return GameKey::Left;
        case -4: return GameKey::Right;
        case -6:
        case -21: return GameKey::LeftSoft;
        case -7:
        case -22: return GameKey::RightSoft;
        case -8: return GameKey::Clear;
        case -26: return GameKey::Tab;
        default: return -1;
    }
}

void Keys::Press(int gameKey) {
    pressed[gameKey] = held[gameKey] = true;
}

void Keys::ClearPressed() {
    pressed = {};
    Pointer::isUp = false;
}

void Keys::ClearHeld() {
    held = {};
}
