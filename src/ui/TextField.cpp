/*
 * Holds a line of UTF-8 text with a caret counted in characters, edits it and paints it. Text that
 * is typed or pasted passes Filter and then Insert, which keeps to maxLength; keys come through
 * KeyPressed, and FollowKeyboard fetches what the system's keyboard holds. Each change of the text
 * ends in TextChanged, which notes the time and hands the text back to that keyboard. Update then
 * settles caret, scrolling and taps, in that order. The keyboard, focusedField and typingField are
 * shared between the fields.
 */
#include "ui/TextField.h"

#include <algorithm>
#include <climits>
#include <utility>

#include "core/GameTime.h"
#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Input.h"
#include "host/InputQueue.h"
#include "host/Log.h"
#include "host/System.h"
#include "ui/Command.h"
#include "ui/KeyCode.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"

namespace {

constexpr int deleteAction = 1000;
constexpr int caretHoldSteps = 10;
constexpr int clearReach = 20;  // of the icon that empties the field, to both sides of the right edge
constexpr int padding = 4;

bool IsLetterOrDigit(char32_t character) {
    return (character >= '0' && character <= '9') || (character >= 'a' && character <= 'z') ||
           (character >= 'A' && character <= 'Z');
}

// What a field of that mode takes of a text.
std::string Filter(const std::string &text, TextField::InputMode mode) {
    // What doesn't fit is left out and the rest kept: "12a" gives "12" in MODE_NUMERIC. A tab
    // becomes a space in MODE_ANY and is dropped in the other modes.
    std::string taken;
    for (std::size_t position = 0; position < text.size();) {
        char32_t character = Utf8::Next(text, position);
        bool isBlank = character == '\t' || character == '\n' || character == '\r';
        if (isBlank && mode == TextField::MODE_ANY) character = ' ';
        bool isControl = character < ' ' || (character >= 0x7F && character < 0xA0);
        bool isAllowed = mode == TextField::MODE_ANY       ? !isControl
                         : mode == TextField::MODE_NUMERIC ? character >= '0' && character <= '9'
                                                           : IsLetterOrDigit(character);
        if (isAllowed) taken += Utf8::Encode(character);
    }
    return taken;
}

}  // namespace

TextField::TextField() : deleteCommand(Make<Command>("Xóa", this, deleteAction, Parameter())) {
    if (!frameImage) frameImage = PackagedImages::LoadMain("myTexture2dtf");
    if (!clearImage) clearImage = PackagedImages::LoadMain("myTexture2dbtX");
}

void TextField::SetText(const std::string &newText) {
    text = Utf8::Compose(newText);
    caretPos = Utf8::Length(text);
    TextChanged();
}

void TextField::SetInputMode(InputMode mode) {
    inputMode = mode;
    maxLength = 500;
    isMasked = false;
}

bool TextField::IsBeingWritten() const {
    constexpr int pause = 1500;
    // SetText counts as writing, too, since it also stamps changedAt.
    return !text.empty() && GameTime::now - changedAt < pause;
}

void TextField::TextChanged() {
    changedAt = GameTime::now;
    // Without this, FollowKeyboard would find the keyboard's old text in the next step and bring
    // it back.
    if (keyboard && focusedField == Ref(this)) keyboard->SetText(text);
}

// Letters can be typed into a numeric field, though not pasted: whoever asked for a number looks at it.
void TextField::TextTyped(const std::string &typed) {
    if (hearsAll && !isFocus) SetFocus(true);
    Insert(Filter(typed, inputMode == MODE_NUMERIC ? MODE_ANY : inputMode));
}

void TextField::Insert(const std::string &addition) {
    if (addition.empty()) return;
    // Some keyboards send an accent after its letter, which it then joins.
    std::string before = Utf8::Compose(Utf8::Part(text, 0, caretPos) + addition);
    std::string after = Utf8::Part(text, caretPos, INT_MAX);
    // With maxLength 5, "abcd" and the caret after "ab", adding "xyz" leaves max(5 - 2, 2) = 3
    // characters in front: "abxcd". The caretPos in it keeps a text that SetText made too long
    // from being cut back.
    before = Utf8::Part(before, 0, std::max(maxLength - Utf8::Length(after), caretPos));
    caretPos = Utf8::Length(before);
    text = before + after;
    TextChanged();
}

bool TextField::Backspace() {
    // KeyPressed hands this false on, which leaves the key to others when there is nothing to
    // delete.
    if (caretPos == 0) return false;
    text = Utf8::Part(text, 0, caretPos - 1) + Utf8::Part(text, caretPos, INT_MAX);
    --caretPos;
    TextChanged();
    return true;
}

void TextField::DeleteWhileHeld(const Ref<Command> &button) {
    constexpr int patience = 500, stepsPerLetter = 2;
    // Nothing happens in the first 500 milliseconds, which leaves a short tap to PerformAction;
    // after that a letter goes in every second step.
    if (!ScreenBase::IsHeld(button) || GameTime::now - Pointer::pressedAt < patience) return;
    if (GameTime::Every(stepsPerLetter) && Backspace())
        Pointer::isTap = false;  // letting go does nothing more, whatever the button says by then
}

void TextField::DeleteNext() {
    text = Utf8::Part(text, 0, caretPos) + Utf8::Part(text, caretPos + 1, INT_MAX);
    TextChanged();
}

void TextField::MoveCaret(int to) {
    caretPos = std::clamp(to, 0, Utf8::Length(text));
    caretHold = caretHoldSteps;
}

// Every press counts, however fast: input methods rewrite a word by deleting it.
bool TextField::KeyPressed(int code) {
    // A caret key that still waits is carried out first, or this press could overwrite it.
    TakeCaretKey(std::exchange(caretKey, 0));
    if (hearsAll && !isFocus && (code == KeyCode::Left || code == KeyCode::Right)) return false;
    if (host::Input::ControlHeld() && TakeShortcut(code)) return true;
    switch (code) {
        case KeyCode::Backspace: return Backspace();
        case KeyCode::Delete: DeleteNext(); return true;
        case KeyCode::Left:
        case KeyCode::Right:
        case KeyCode::Home:
        // Only noted here: the caret moves in Update or at the next press.
        case KeyCode::End: caretKey = code; return true;
        case KeyCode::Tab: return keepsFocus;
        default: break;
    }
    if (TakesKeys() && !host::InputQueue::TakesText()) WriteKey(code);  // or it would be there twice
    return code >= ' ';
}

void TextField::TakeCaretKey(int code) {
    switch (code) {
        case KeyCode::Left: return MoveCaret(caretPos - 1);
        case KeyCode::Right: return MoveCaret(caretPos + 1);
        case KeyCode::Home: return MoveCaret(0);
        case KeyCode::End: return MoveCaret(INT_MAX);
        default: return;
    }
}

// Some keyboards write digits with Shift and others signs, which have no place here.
void TextField::WriteKey(int code) {
    const bool isLetter = code >= 'a' && code <= 'z';
    if (!isLetter && host::Input::WritesSigns()) return;
    if (isLetter && host::Input::WritesCapitals()) code += 'A' - 'a';
    if (IsLetterOrDigit(code)) Insert(Utf8::Encode(code));
}

bool TextField::TakeShortcut(int code) {
    // There is no selection: the whole text is copied or cut, and a hidden one doesn't get to the
    // clipboard.
    bool canCopy = !IsHidden() && !text.empty();
    switch (code) {
        case 'a':
        case 'c':
            if (canCopy) host::System::SetClipboard(text);
            return true;
        case 'x':
            if (!canCopy) return true;
            host::System::SetClipboard(text);
            SetText("");
            return true;
        case 'v': Paste(); return true;
        default: return false;
    }
}

void TextField::Paste() {
    Insert(Filter(Utf8::Compose(host::System::Clipboard()), inputMode));
    caretHold = caretHoldSteps;
}

void TextField::PerformAction(int action, const Parameter &parameter) {
    if (action == deleteAction) Backspace();
}

void TextField::SetFocus(bool on) {
    isFocus = on;
    if (on) {
        focusedField = this;
        OpenKeyboard();
    } else if (focusedField == Ref(this)) {
        // Only while it still points here, as another field may have taken it already.
        focusedField = nullptr;
    }
}

host::Rect TextField::DeviceArea() const {
    const float zoom = GraphicsContext::zoom;
    return {x * zoom, y * zoom, width * zoom, height * zoom};
}

// What was typed may be a secret, and so may be what it answers: both stay out of the log.
void TextField::OpenKeyboard() {
    using host::KeyboardKind;
    host::Log::Warning("SHOW KEYBOARD");
    keyboard = host::TouchKeyboard::Open(text, {.kind = inputMode == MODE_NUMERIC ? KeyboardKind::NumberPad
                                                        : inputMode == MODE_ANY   ? KeyboardKind::Text
                                                                                  : KeyboardKind::Ascii,
                                                .field = DeviceArea()});
}

void TextField::CloseKeyboard() {
    if (auto open = std::exchange(keyboard, nullptr)) open->Hide();
}

void TextField::FollowKeyboard() {
    if (!keyboard || !isFocus || focusedField != Ref(this) || keyboard->Text() == text) return;
    // SetText writes the filtered and shortened text back to the keyboard, so that the two agree
    // again; the caret goes to the end.
    SetText(Utf8::Part(Filter(Utf8::Compose(keyboard->Text()), inputMode), 0, maxLength));
}

void TextField::Update() {
    FollowKeyboard();
    TakeCaretKey(std::exchange(caretKey, 0));
    // After text and caret have settled, on which it depends, and before TakeTap, which needs it
    // to turn the pointer into a position.
    scrolled = VisibleScroll();
    ++caretTimer;
    if (caretHold > 0) --caretHold;
    if (Pointer::isUp) TakeTap();
    if ((isFocus || hearsAll) && !typingField) typingField = this;
}

void TextField::TakeTap() {
    if (!Pointer::IsInRect(x, y, width + clearReach, height)) {
        // focusedField is left alone here, so it doesn't matter whether the old field or the newly
        // tapped one is stepped first.
        isFocus = isFocus && keepsFocus;
    } else if (HasClearIcon() && Pointer::x >= x + width - clearReach) {
        SetText("");
    } else {
        SetFocus(true);
        if (!keyboard) MoveCaret(PositionAt(Pointer::x));
    }
}

int TextField::WidthBefore(int position) const {
    // The 1 matches Paint, which draws the text one pixel to the right of textX.
    return position == 0 ? 0 : BitmapFont::fontLargeBold->GetWidth(Utf8::Part(ShownText(), 0, position)) + 1;
}

int TextField::PositionAt(int pointerX) const {
    // Letters 8 wide put the positions at 0, 9, 17 and 25. A `wanted` of 15 is past the middles 4
    // and 13 but not past 21, so the caret goes to 2.
    const int wanted = pointerX - x - padding + scrolled, length = Utf8::Length(text);
    int position = 0;
    while (position < length && (WidthBefore(position) + WidthBefore(position + 1)) / 2 < wanted) ++position;
    return position;
}

// The caret is always in sight, and a text that fits stands still.
int TextField::VisibleScroll() const {
    // The room is never below 0, or the lower bound of the clamp could pass the upper one, which
    // std::clamp doesn't allow.
    const int room = std::max(width - padding - TextEnd(), 0), caretX = WidthBefore(caretPos);
    const int most = std::max(WidthBefore(Utf8::Length(text)) - room, 0);
    // With room for 80, a text of 120 and the caret at its end, a scroll of 0 becomes 40. When the
    // caret then goes back to 30, it becomes 30.
    return std::clamp(std::min(scrolled, most), std::max(caretX - room, 0), caretX);
}

// What stays free at the right of the text.
int TextField::TextEnd() const {
    return HasClearIcon() ? clearReach + 2 : padding;
}

const std::string &TextField::ShownText() const {
    if (!IsHidden()) return text;
    // One star for each character, so that caret positions hold for both. The next call writes the
    // stars anew, behind any reference still kept.
    stars.assign(Utf8::Length(text), '*');
    return stars;
}

void TextField::Paint(GraphicsContext &g) const {
    auto &font = BitmapFont::fontLargeBold;
    // Computed anew, since typing after the last Update may have moved the caret.
    int textX = x + padding - VisibleScroll();

    g.SetClip(0, 0, Screen::width, Screen::height);
    PaintFrame(g);
    g.SetClip(x + 3, y, width - 3 - TextEnd(), height + 5);
    int textY = y + (height - font->GetHeight()) / 2 + 2;
    if (!text.empty()) {
        const auto &shown = isFocus ? font : BitmapFont::fontBoldWhite;  // the field is darker then
        shown->DrawString(g, ShownText(), textX + 1, textY, BitmapFont::AlignLeft);
    } else {
        auto &hint = isFocus ? BitmapFont::fontBoldFocus : BitmapFont::fontBoldUnfocus;
        hint->DrawString(g, placeholder, textX + 2, textY, BitmapFont::AlignLeft);
    }
    if (isFocus && caretAllowed) PaintCaret(g, textX + WidthBefore(caretPos));
    g.SetClip(0, 0, Screen::width, Screen::height);
    if (HasClearIcon()) {
        g.DrawImage(clearImage, x + width - 13, y + height / 2 + 3, AnchorCombos::Centre);
    }
}

void TextField::PaintFrame(GraphicsContext &g) const {
    constexpr int pieceWidth = 29, pieceHeight = 27;
    // The image holds six pieces, one below the other: left, middle and right without the focus,
    // then the same three with it.
    int firstRow = isFocus ? 3 : 0, right = x + width - pieceWidth;
    auto paint = [&](int piece, int left) {
        g.DrawRegion(frameImage, 0, pieceHeight * (firstRow + piece), pieceWidth, pieceHeight, 0, left, y - 1,
                     AnchorCombos::TopLeft);
    };
    paint(0, x);
    paint(2, right);
    // Laid against the right end to close the gap that the loop leaves. With x 0 and width 100 the
    // ends are at 0 and 71, this one is at 42, and the loop adds one at 29.
    paint(1, right - pieceWidth);
    for (int left = x + pieceWidth; left + pieceWidth <= right; left += pieceWidth) paint(1, left);
}

void TextField::PaintCaret(GraphicsContext &g, int caretX) const {
    constexpr int blink = 5;
    // Seen in 5 steps out of 20: caretTimer 0 to 4 passes, 5 to 19 doesn't. While caretHold runs,
    // after the caret was moved, it doesn't blink.
    if (caretHold == 0 && (caretTimer / blink & 3) != 0) return;
    int caretHeight = ScreenBase::lineHeight + 1;
    g.SetClip(x + 3, y + 1, width - 4, height - 2);
    g.SetColor(0x7A1125);
    g.FillRect(caretX, y + (height - caretHeight) / 2 + 5, 1, caretHeight);
}
