#include <cstdlib>

#include "actors/Character.h"
#include "app/DialogBase.h"
#include "app/Main.h"
#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "host/Clock.h"
#include "host/Input.h"
#include "screens/GamePanel.h"
#include "screens/GameScreen.h"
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
    return gameKey != none && (!IsDirectionDigit(gameKey) || MainCanvas::IsPlaying());
}

}  // namespace

int MainCanvas::ToGameKey(int code) {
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
        default: return none;
    }
}

void MainCanvas::PressGameKey(int gameKey) {
    keyPressed[gameKey] = keyHeld[gameKey] = true;
}

void MainCanvas::KeyPressed(int code) {
    lastInputAt = host::Clock::MonotonicMillis();
    lastTypedChar = 0;
    Ref<TextField> field = TextField::typingField.Lock();
    if (field && field->KeyPressed(code)) return;
    if (Ref<DialogBase> dialog = currentDialog) {
        dialog->PressKeyCode(code);
        return;
    }
    if (IsTypedCode(code)) lastTypedChar = code;
    Ref<ScreenBase> screen = currentScreen;
    screen->KeyPress(code);

    int key = ToGameKey(code);
    if (!IsWanted(key)) return;
    if (key >= GameKey::Up && Character::controlsLocked && IsPlaying()) {
        ClearPressedKeys();
        ClearHeldKeys();
        return;
    }
    PressGameKey(key);
    if (key == GameKey::Fire) PressGameKey(GameKey::Enter);
}

// A key acts once; but it goes on deleting text.
void MainCanvas::KeyRepeated(int code) {
    const Ref<TextField> field = TextField::typingField.Lock();
    if (field && ToGameKey(code) == GameKey::Clear) field->Backspace();
}

void MainCanvas::KeyReleased(int code) {
    lastTypedChar = 0;
    int key = ToGameKey(code);
    if (key == none) return;
    keyHeld[key] = false;
    keyReleased[key] = true;
    if (key == GameKey::Fire) PressGameKey(GameKey::Enter);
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
    pointerTouched = pointerDown = pointerTap = true;
    pointerUp = pointerDragging = false;
    pressX = pointerX = x;
    pressY = pointerY = y;
    lastInputAt = host::Clock::MonotonicMillis();
}

void MainCanvas::PointerDragged(int x, int y) {
    constexpr int steadyHand = 9;
    if (std::abs(x - pressX) > steadyHand || std::abs(y - pressY) > steadyHand) {
        pointerDown = pointerDragging = true;
        pointerTap = false;
    }
    pointerX = x;
    pointerY = y;
    trailIndex = (trailIndex + 1) % static_cast<int>(pointerTrail.size());
    pointerTrail[trailIndex] = PositionRecord(x, y);
}

void MainCanvas::PointerReleased(int x, int y) {
    pointerDown = pointerDragging = false;
    pointerUp = true;
    pointerUpPainted = false;
    ScreenBase::hoveredSoftKey = -1;
    pointerX = x;
    pointerY = y;
}

void MainCanvas::PointerHover(int x, int y) {
    hoverX = x;
    hoverY = y;
}

void MainCanvas::MouseWheel(int rows) {
    if (gamePanel->isShown) gamePanel->ScrollBy(rows);
}

bool MainCanvas::IsPointerInRect(int x, int y, int width, int height) {
    return (pointerDown || pointerUp) && pointerX >= x && pointerX <= x + width && pointerY >= y &&
           pointerY <= y + height;
}

bool MainCanvas::IsHoverInRect(int x, int y, int width, int height) {
    return hoverX >= x && hoverX <= x + width && hoverY >= y && hoverY <= y + height;
}

void MainCanvas::ClearPointerState() {
    pointerTap = pointerUp = pointerDown = pointerTouched = false;
    GameScreen::touchDragging = GameScreen::touchTopLeft = false;
}

void MainCanvas::ClearPressedKeys() {
    keyPressed = {};
    pointerUp = false;
}

void MainCanvas::ClearHeldKeys() {
    keyHeld = {};
}
