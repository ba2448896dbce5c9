/*
 * Collects input from SDL and hands it on frame by frame. Translate turns SDL events into waiting
 * happenings; BeginFrame takes as many as one frame may hold and sets what Pointer, PointerPressed
 * and Wheel answer; Deliver then passes the frame's events to an open screen keyboard, which may
 * swallow them, or else to the application. BeginFrame has to run before Deliver. All of it shares
 * one state without a lock, so it belongs to one thread.
 */
#include "host/Input.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <deque>
#include <iterator>
#include <set>
#include <utility>
#include <vector>

#include "host/InputQueue.h"
#include "host/System.h"

namespace host {
namespace {

struct Happening {
    Event event;
    Point pointer{};
    bool held = false;
};

class ScreenKeyboard;

struct State {
    std::deque<Happening> waiting;
    std::vector<Event> frame;

    Point pointer;
    // `down` lasts from frame to frame; the other two hold for one frame, and a quick tap can set
    // both.
    bool down = false, pressed = false, released = false;
    float wheel = 0;
    std::set<int> keysDown;
    bool hasPlainDigits = false;  // this keyboard needs no Shift for them

    // Held weakly: once its owner lets go, events reach the application again.
    std::weak_ptr<ScreenKeyboard> keyboard;
};

State &state = *new State;

class ScreenKeyboard : public TouchKeyboard {
public:
    ScreenKeyboard(std::string text, KeyboardKind kind) : text(std::move(text)), kind(kind) {}

    std::string Text() const override { return text; }
    void SetText(const std::string &newText) override { text = newText; }
    bool IsDone() const override { return done || !InputQueue::TakesText(); }
    void Hide() override {
        done = true;
        Input::StopText();
    }

    // False when the event is none of its business.
    bool Take(const Event &event) {
        if (IsDone() || (event.kind != EventKind::Text && event.kind != EventKind::KeyDown)) return false;
        std::ranges::copy_if(event.text, std::back_inserter(text),
                             [this](char byte) { return Allows(byte); });
        if (event.key == Key::Backspace) DropLast();
        if (event.key == Key::Return) Hide();
        // While it is open, keys that change nothing here are swallowed as well; KeyUp goes on to
        // the application.
        return true;
    }

private:
    bool Allows(char byte) const {
        if (kind == KeyboardKind::NumberPad) return byte >= '0' && byte <= '9';
        // Beyond ASCII, each byte of a UTF-8 character is 0x80 or more, so a character is kept or
        // dropped whole.
        return kind == KeyboardKind::Text || static_cast<unsigned char>(byte) < 0x80;
    }

    void DropLast() {
        // In UTF-8 the bytes after the first look like 10xxxxxx. For "é", C3 A9, the loop drops A9
        // and the last line C3.
        const auto continues = [](char byte) { return (byte & 0xC0) == 0x80; };
        while (!text.empty() && continues(text.back())) text.pop_back();
        if (!text.empty()) text.pop_back();
    }

    std::string text;
    const KeyboardKind kind;
    bool done = false;
};

// Gives 0 for a key that has no meaning here, and Translate then leaves it out. The order matters:
// named keys, then the row of digits by its place, then what the key writes, then letters by their
// place, then the keypad.
int KeyOf(const SDL_Keysym &pressed) {
    switch (pressed.sym) {
        case SDLK_KP_ENTER: return Key::KeypadEnter;
        case SDLK_UP: return Key::Up;
        case SDLK_DOWN: return Key::Down;
        case SDLK_RIGHT: return Key::Right;
        case SDLK_LEFT: return Key::Left;
        case SDLK_HOME: return Key::Home;
        case SDLK_END: return Key::End;
        case SDLK_PAGEUP: return Key::PageUp;
        case SDLK_PAGEDOWN: return Key::PageDown;
        case SDLK_RSHIFT: return Key::RightShift;
        case SDLK_LSHIFT: return Key::LeftShift;
        case SDLK_RCTRL: return Key::RightControl;
        case SDLK_LCTRL: return Key::LeftControl;
        case SDLK_RGUI: return Key::RightMeta;
        case SDLK_LGUI: return Key::LeftMeta;
        default: break;
    }
    if (pressed.sym >= SDLK_F1 && pressed.sym <= SDLK_F12) return Key::F1 + (pressed.sym - SDLK_F1);

    // Some keyboards have letters and signs of their own in these places, as the French and the Vietnamese
    // one do in the row of digits.
    const int place = pressed.scancode;
    const bool isDigit = pressed.sym >= '0' && pressed.sym <= '9';
    // Each key of this row tells anew whether the keyboard writes digits there without Shift;
    // WritesSigns reads it.
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_0) state.hasPlainDigits = isDigit;
    // The French key that writes & lies in the first place and becomes '1'. The scancode of 0
    // follows that of 9, so it needs a line of its own.
    if (!isDigit && place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9) return '1' + (place - SDL_SCANCODE_1);
    if (!isDigit && place == SDL_SCANCODE_0) return '0';
    if (pressed.sym > 0 && pressed.sym < 0x80) return pressed.sym;
    // For layouts whose letters aren't ASCII: the Russian key in the place of Q gives 'q'.
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z) return 'a' + (place - SDL_SCANCODE_A);
    // Without Num Lock the digits of the keypad count as no key.
    if (!(pressed.mod & KMOD_NUM)) return 0;
    if (place >= SDL_SCANCODE_KP_1 && place <= SDL_SCANCODE_KP_9) return '1' + (place - SDL_SCANCODE_KP_1);
    return place == SDL_SCANCODE_KP_0 ? '0' : 0;
}

Point ToPicture(int x, int y) {
    return Window::ToPicture({float(x), float(y)});
}

// An input method keeps a word until the next one begins. It gives the word when it is told to stop, which is
// before the button comes up and does something with the text.
void FinishWord() {
    const bool hasScreenKeyboard = System::Kind() != Platform::Other;
    if (hasScreenKeyboard || !SDL_IsTextInputActive()) return;
    SDL_StopTextInput();
    SDL_StartTextInput();
}

}  // namespace

void InputQueue::Push(const Event &event) {
    state.waiting.push_back({event});
}

void InputQueue::MovePointer(Point to, bool held) {
    state.waiting.push_back({{EventKind::Pointer}, to, held});
}

// The first finger arrives as the left button of a mouse.
void InputQueue::Translate(const SDL_Event &event) {
    switch (event.type) {
        case SDL_MOUSEMOTION:
            MovePointer(ToPicture(event.motion.x, event.motion.y), event.motion.state & SDL_BUTTON_LMASK);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT) break;
            if (event.type == SDL_MOUSEBUTTONDOWN) FinishWord();
            MovePointer(ToPicture(event.button.x, event.button.y), event.type == SDL_MOUSEBUTTONDOWN);
            break;
        case SDL_MOUSEWHEEL:
            if (event.wheel.y != 0) Push({.kind = EventKind::Wheel, .wheel = event.wheel.y / 10.0f});
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            if (int key = KeyOf(event.key.keysym)) {
                Push({.kind = event.type == SDL_KEYDOWN ? EventKind::KeyDown : EventKind::KeyUp,
                      .key = key,
                      .repeated = event.key.repeat != 0});
            }
            break;
        case SDL_TEXTINPUT: Push({.kind = EventKind::Text, .text = event.text.text}); break;
        default: break;
    }
}

void InputQueue::BeginFrame() {
    state.pressed = state.released = false;
    state.wheel = 0;

    constexpr float steadyHand = 10;
    // Where the pointer stood when the frame began, or where it was pressed within it. Distances
    // are measured from here, not from the last move.
    Point start = state.pointer;
    bool pointerTold = false;
    for (; !state.waiting.empty(); state.waiting.pop_front()) {
        Happening &next = state.waiting.front();
        if (next.event.kind == EventKind::Pointer) {
            const bool presses = next.held && !state.down;
            // Two taps that waited for a long frame must not become one.
            if (presses && (state.pressed || state.released)) break;
            // Nor must a drag become a tap where it ends: it begins, moves and ends in frames of their own.
            if (presses) start = next.pointer;
            const bool isFar = std::hypot(next.pointer.x - start.x, next.pointer.y - start.y) > steadyHand;
            // A break leaves the happening at the front for the next frame, with everything behind
            // it, so keys keep their order with the pointer.
            if (isFar && (state.pressed || state.released)) break;
            // Held at (100, 100) and let go at (150, 100): this frame only moves the pointer,
            // still held. In the next one `start` is (150, 100), nothing is far, and the release
            // counts.
            if (isFar && state.down && !next.held) {
                state.pointer = next.pointer;
                break;
            }
            // Both compare with the old `down`, so it must change after them.
            state.pressed |= presses;
            state.released |= !next.held && state.down;
            state.down = next.held;
            state.pointer = next.pointer;
            // The event carries no position of its own, so one in each frame is enough; later ones
            // have already changed the state above.
            if (std::exchange(pointerTold, true)) continue;
        }
        state.wheel += next.event.wheel;
        state.frame.push_back(std::move(next.event));
    }
}

void InputQueue::Deliver(Application &application) {
    // The list is taken out of the state first, so a Clear from within OnEvent can't destroy the
    // events under this loop.
    for (const Event &event : std::exchange(state.frame, {})) {
        // Noted before the application sees the event, so that ControlHeld already knows the key
        // there.
        if (event.kind == EventKind::KeyDown) state.keysDown.insert(event.key);
        if (event.kind == EventKind::KeyUp) state.keysDown.erase(event.key);
        if (auto keyboard = state.keyboard.lock(); keyboard && keyboard->Take(event)) continue;
        application.OnEvent(event);
    }
}

bool InputQueue::TakesText() {
    return SDL_IsTextInputActive();
}

void InputQueue::Clear() {
    state = {};
}

Point Input::Pointer() {
    return state.pointer;
}

bool Input::PointerPressed() {
    return state.pressed;
}

bool Input::PointerHeld() {
    // `pressed` keeps a tap that came up within the same frame from being missed.
    return state.down || state.pressed;
}

bool Input::PointerReleased() {
    return state.released;
}

float Input::Wheel() {
    return state.wheel;
}

bool Input::ShiftHeld() {
    const auto &down = state.keysDown;
    return down.contains(Key::LeftShift) || down.contains(Key::RightShift);
}

bool Input::WritesCapitals() {
    const bool isLocked = (SDL_GetModState() & KMOD_CAPS) != 0;
    return ShiftHeld() != isLocked;
}

bool Input::WritesSigns() {
    // Stays false until a key in the row of digits has been seen.
    return ShiftHeld() && state.hasPlainDigits;
}

bool Input::ControlHeld() {
    const auto &down = state.keysDown;
    return down.contains(Key::LeftControl) || down.contains(Key::RightControl) ||
           down.contains(Key::LeftMeta) || down.contains(Key::RightMeta);
}

void Input::StartText(const Rect &field) {
    const Rect shown = Window::ToWindow(field);
    const SDL_Rect area{int(shown.x), int(shown.y), int(shown.width), int(shown.height)};
    SDL_SetTextInputRect(&area);
    if (!SDL_IsTextInputActive()) SDL_StartTextInput();
}

void Input::StopText() {
    SDL_StopTextInput();
}

std::shared_ptr<TouchKeyboard> TouchKeyboard::Open(const std::string &text, const Options &options) {
    if (System::Kind() == Platform::Other) return nullptr;
    auto keyboard = std::make_shared<ScreenKeyboard>(text, options.kind);
    // The last one opened gets the events; an earlier one gets none from here on.
    state.keyboard = keyboard;
    Input::StartText(options.field);
    return keyboard;
}

}  // namespace host
