/*
 * Translates one host key by value, without keeping any state.
 */
#include "app/KeyCodeMap.h"

#include "host/Input.h"
#include "ui/KeyCode.h"

int KeyCodeMap::Map(int hostKey) {
    using host::Key;
    // Lower case only: capitals are not passed through here.
    bool isLetterOrDigit = (hostKey >= 'a' && hostKey <= 'z') || (hostKey >= '0' && hostKey <= '9');
    if (isLetterOrDigit) return hostKey;
    switch (hostKey) {
        case ' ':
        case '-':
        case '.':
        case '@':
        case ',': return hostKey;
        case Key::Up: return KeyCode::Up;
        case Key::Down: return KeyCode::Down;
        case Key::Left: return KeyCode::Left;
        case Key::Right: return KeyCode::Right;
        case Key::Return:
        // Both Enter keys give one code, so receivers needn't tell them apart.
        case Key::KeypadEnter: return KeyCode::Enter;
        case Key::Backspace: return KeyCode::Backspace;
        case Key::Delete: return KeyCode::Delete;
        case Key::Home: return KeyCode::Home;
        case Key::End: return KeyCode::End;
        case Key::F1: return KeyCode::F1;
        // Relies on the host numbering F2 right after F1.
        case Key::F1 + 1: return KeyCode::F2;
        case Key::Tab: return KeyCode::Tab;
        // Main drops a first press or a release whose code is 0.
        default: return 0;
    }
}
