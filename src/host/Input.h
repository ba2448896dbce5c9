#pragma once

#include <memory>
#include <string>

#include "host/Shapes.h"

namespace host {

enum class EventKind { Pointer, Wheel, KeyDown, KeyUp, Text, Repaint };

// What the application is called for, one by one, in the order in which it happened. A frame ends with
// exactly one Repaint.
struct Event {
    EventKind kind = EventKind::Repaint;
    int key = 0;            // KeyDown, KeyUp: see Key
    std::string text;       // Text: what the player typed, composed by the system's own input method
    float wheel = 0;        // Wheel: see Input::Wheel
    bool repeated = false;  // KeyDown: the key has been down all the while
};

// Letters, digits and punctuation are their lower-case characters; the others are here.
struct Key {
    static constexpr int Backspace = 8, Tab = 9, Return = 13, Escape = 27, Delete = 127;
    static constexpr int KeypadEnter = 271, Up = 273, Down = 274, Right = 275, Left = 276;
    static constexpr int Home = 278, End = 279, PageUp = 280, PageDown = 281, F1 = 282;  // F2 ... F12 follow
    static constexpr int RightShift = 303, LeftShift = 304, RightControl = 305, LeftControl = 306;
    static constexpr int RightMeta = 309, LeftMeta = 310;
};

// The state of this frame. The first finger is the pointer.
class Input {
public:
    static Point Pointer();         // pixels of the picture from its top left
    static bool PointerPressed();   // went down in this frame
    static bool PointerHeld();      // also when it went down and up within this frame
    static bool PointerReleased();  // went up in this frame
    static float Wheel();  // 0.1 for each notch that turned in this frame, positive away from the player

    static bool ShiftHeld();
    static bool WritesCapitals();  // Shift, or its lock
    static bool WritesSigns();     // Shift, on a keyboard that has its digits without it
    static bool ControlHeld();     // or the Command key

    // Text events come only between these two. The system's suggestions show beside `field`.
    static void StartText(const Rect &field = {});
    static void StopText();
};

enum class KeyboardKind { Text, Ascii, NumberPad };

// The keyboard that a handset shows over the game. What is typed on it comes as its text, and not as events.
// The player may close it at any time; its text stays.
class TouchKeyboard {
public:
    struct Options {
        KeyboardKind kind = KeyboardKind::Text;
        Rect field;  // stays in sight
    };

    // None on machines with a real keyboard.
    static std::shared_ptr<TouchKeyboard> Open(const std::string &text, const Options &options);
    virtual ~TouchKeyboard() = default;

    virtual std::string Text() const = 0;
    virtual void SetText(const std::string &text) = 0;
    virtual bool IsDone() const = 0;
    virtual void Hide() = 0;
};

}  // namespace host
