#pragma once

#include <climits>
#include <cstdint>
#include <memory>
#include <string>

#include "ui/ActionListener.h"

class Command;
class GraphicsContext;
class Image;

namespace host {
class TouchKeyboard;
struct Rect;
}  // namespace host

// A line that the player types into. Its owner steps and paints it while it can be seen; what is typed comes
// from the canvas.
class TextField : public ActionListener {
public:
    enum InputMode { MODE_ANY, MODE_NUMERIC, MODE_PASSWORD, MODE_ALNUM };

    TextField();

    const std::string &GetText() const { return text; }
    void SetText(const std::string &newText);  // whatever the mode and maxLength say
    void SetInputMode(InputMode mode);         // also sets maxLength and isMasked back
    void SetFocus(bool on);                    // with a handset's keyboard
    bool IsFocused() const { return isFocus; }
    bool IsBeingWritten() const;       // there is a text, and no pause yet
    void EndLine() { changedAt = 0; }  // a button has sent it: what waited for a pause comes at once

    void Update();
    void Paint(GraphicsContext &g) const;

    // For letters and digits alone the keys say it all: an input method would make others of them, unseen
    // behind the stars.
    bool TakesKeys() const { return inputMode == MODE_PASSWORD || inputMode == MODE_ALNUM; }

    // What the player wrote, as the system composed it.
    void TextTyped(const std::string &typed);

    // A key code. True when it is the text's own, so that it must do nothing else in the game: characters
    // are, though they come through TextTyped.
    bool KeyPressed(int code);
    void MoveToEnd() { MoveCaret(INT_MAX); }
    bool Backspace();                                  // false when there is nothing to delete
    void DeleteWhileHeld(const Ref<Command> &button);  // each step, as a held Backspace does
    void PerformAction(int action, const Parameter &parameter) override;

    int x = 0, y = 0, width = 0, height = 0;
    host::Rect DeviceArea() const;  // so that the system's keyboard doesn't cover it
    bool isFocus = false;
    bool keepsFocus = false;  // there is no other to go to: neither taps nor Tab take it away
    bool hearsAll = false;    // also without the focus, which it gets by what is typed; arrows are for others
    int maxLength = 500;      // of what is typed and pasted
    std::string placeholder;
    bool isMasked = false;     // shown as stars in any mode: codes that protect something
    bool caretAllowed = true;  // the caret, and the icon that empties the field
    Ref<Command> deleteCommand;

    // The field that the handset's keyboard types into.
    static inline WeakRef<TextField> focusedField;
    static inline std::shared_ptr<host::TouchKeyboard> keyboard;
    static void CloseKeyboard();

    // Gets what the player types: the first field that was stepped with the focus in the last step.
    static inline WeakRef<TextField> typingField;

private:
    bool IsHidden() const { return isMasked || inputMode == MODE_PASSWORD; }
    bool HasClearIcon() const { return isFocus && caretAllowed && !text.empty(); }
    const std::string &ShownText() const;

    void Insert(const std::string &addition);
    void DeleteNext();
    void MoveCaret(int to);
    void TakeCaretKey(int code);
    void WriteKey(int code);
    bool TakeShortcut(int code);
    void Paste();
    void TextChanged();

    void OpenKeyboard();
    void FollowKeyboard();
    void TakeTap();

    // In pixels from the beginning of the text.
    int WidthBefore(int position) const;
    int PositionAt(int pointerX) const;
    int VisibleScroll() const;
    int TextEnd() const;

    void PaintFrame(GraphicsContext &g) const;
    void PaintCaret(GraphicsContext &g, int caretX) const;

    std::string text;            // composed
    std::int64_t changedAt = 0;  // milliseconds
    mutable std::string stars;   // in its place, when it is hidden
    int caretPos = 0;            // characters before it
    int scrolled = 0;            // pixels of a long text that are out of sight at the left
    InputMode inputMode = MODE_ANY;
    int caretTimer = 0, caretHold = 0;
    int caretKey = 0;  // moves it when what was being composed is there

    static inline Ref<Image> frameImage, clearImage;
};
