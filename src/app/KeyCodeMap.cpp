#include "app/KeyCodeMap.h"

#include <string_view>

#include "host/Input.h"

int KeyCodeMap::Map(int hostKey) {
    using host::Key;
    bool isLetterOrDigit = (hostKey >= 'a' && hostKey <= 'z') || (hostKey >= '0' && hostKey <= '9');
    if (isLetterOrDigit) return hostKey;
    switch (hostKey) {
        case ' ':
        case '-':
        case '.':
        case '@':
        case ',': return hostKey;
        case Key::Up: return -1;
        case Key::Down: return -2;
        case Key::Left: return -3;
        case Key::Right: return -4;
        case Key::Return:
        case Key::KeypadEnter: return -5;
        case Key::Backspace: return -8;
        case Key::F1: return -21;
        case Key::F1 + 1: return -22;
        case Key::F1 + 2: return -23;
        case '=': return -25;
        case Key::Tab: return -26;
        default: return 0;
    }
}
