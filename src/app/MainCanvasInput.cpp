#include "actors/Character.h"
#include "app/DialogBase.h"
#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "gfx/GraphicsContext.h"
#include "host/Clock.h"
#include "host/Input.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/TextField.h"

namespace {

constexpr int none = -1;

bool IsTypedCode(int code) {
    bool isDigit = code >= '0' && code <= '9', isLetter = code >= 'A' && code <= 'z';
    return isDigit || isLetter || code == 8 || code == 10 || code == 13 || code == 31 || code == ' ';
}

// Digits choose skills; these are also the directions of a number pad.
bool IsDirectionDigit(int gameKey) {
    return gameKey >= 1 && gameKey <= 8 && gameKey != 7;
}

bool IsWanted(int gameKey) {
    return gameKey != none && (!IsDirectionDigit(gameKey) || ScreenBase::IsPlaying());
}

}  // namespace

void MainCanvas::KeyPressed(int code) {
    lastInputAt = host::Clock::MonotonicMillis();
    Keys::lastTyped = 0;
    Ref<TextField> field = TextField::typingField.Lock();
    if (field && field->KeyPressed(code)) return;
    if (Ref<DialogBase> dialog = Dialogs::current) {
        dialog->PressKeyCode(code);
        return;
    }
    if (IsTypedCode(code)) Keys::lastTyped = code;
    Ref<ScreenBase> screen = ScreenBase::current;
    screen->KeyPress(code);

    int key = Keys::FromCode(code);
    if (!IsWanted(key)) return;
    Keys::Press(key);
    if (key == GameKey::Fire) Keys::Press(GameKey::Enter);
    // Who is on the way to another map may hold an arrow, and goes on there; no other key counts.
    if (key >= GameKey::Up && Character::controlsLocked && ScreenBase::IsPlaying()) Keys::ClearPressed();
}

// A key acts once; but it goes on deleting text.
void MainCanvas::KeyRepeated(int code) {
    const Ref<TextField> field = TextField::typingField.Lock();
    if (field && Keys::FromCode(code) == GameKey::Clear) field->Backspace();
}

void MainCanvas::KeyReleased(int code) {
    Keys::lastTyped = 0;
    int key = Keys::FromCode(code);
    if (key == none) return;
    Keys::held[key] = false;
    Keys::released[key] = true;
    if (key == GameKey::Fire) Keys::Press(GameKey::Enter);
}

void MainCanvas::TextTyped(const std::string &text) {
    if (Ref<TextField> field = TextField::typingField.Lock()) field->TextTyped(text);
}

// The system composes letters only while somebody takes them; otherwise it would hold keys of the game back.
void MainCanvas::ListenForText() {
    static const TextField *listener = nullptr;
    Ref<TextField> field = TextField::typingField.Lock();
    if (field.Get() == listener) return;
    listener = field.Get();
    if (!field) return host::Input::StopText();
    float zoom = GraphicsContext::zoom;
    host::Input::StartText({field->x * zoom, field->y * zoom, field->width * zoom, field->height * zoom});
}

void MainCanvas::PointerPressed(int x, int y) {
    Pointer::Press(x, y);
    lastInputAt = host::Clock::MonotonicMillis();
}

void MainCanvas::PointerReleased(int x, int y) {
    Pointer::Release(x, y);
    pointerUpPainted = false;
    ScreenBase::hoveredSoftKey = -1;
}

void MainCanvas::MouseWheel(int rows) {
    if (GamePanel::instance->isShown) GamePanel::ScrollBy(rows);
}
