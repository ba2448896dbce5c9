#include <utility>

#include "actors/Player.h"
#include "app/MainCanvas.h"
#include "core/GameTime.h"
#include "gfx/Screen.h"
#include "host/Input.h"
#include "screens/CommandMenu.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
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
    Keys::lastInputAt = GameTime::now;
    Ref<TextField> field = TextField::typingField.Lock();
    if (field && field->KeyPressed(code)) return;
    if (IsTypedCode(code)) Keys::lastTyped = code;

    int key = Keys::FromCode(code);
    if (!IsWanted(key)) return;
    Keys::Press(key);
    // Who is on the way to another map may hold an arrow, and goes on there. Of what is pressed until then
    // only digits count.
    if (key >= GameKey::Up && Player::controlsLocked && ScreenBase::IsPlaying() && !Dialogs::current)
        Keys::ClearPressed();
}

// What is held acts once. But it goes on writing, and it goes on through lists, menus and long texts.
void MainCanvas::KeyRepeated(int code) {
    if (const Ref<TextField> field = TextField::typingField.Lock()) {
        field->KeyPressed(code);
        return;
    }
    const int key = Keys::FromCode(code);
    const bool isArrow = key >= GameKey::Up && key <= GameKey::Right;
    const Ref<InfoPopup> &said = InfoPopup::pagedPopup;
    const bool isForPlayer = ScreenBase::IsPlaying() && !CommandMenu::instance->isOpen && !Dialogs::current &&
                             !GamePanel::instance->isShown && !(said && said->scrollable);
    if (isArrow && !isForPlayer) Keys::Press(key);
}

void MainCanvas::KeyReleased(int code) {
    int key = Keys::FromCode(code);
    if (key != none) Keys::held[key] = false;
}

void MainCanvas::TextTyped(const std::string &text) {
    const Ref<TextField> field = TextField::typingField.Lock();
    if (!field) return;
    field->TextTyped(text);
    Keys::EndRest();  // who writes into it has seen it
}

// The system composes letters only while somebody takes them; otherwise it would hold keys of the game back.
void MainCanvas::ListenForText() {
    static const TextField *listener = nullptr;
    const Ref<TextField> field = TextField::typingField.Lock();
    const bool isComposed = field && (!field->TakesKeys() || Screen::isHandset);
    const TextField *now = isComposed ? field.Get() : nullptr;
    if (std::exchange(listener, now) == now) return;
    if (!isComposed) return host::Input::StopText();
    host::Input::StartText(field->DeviceArea());
}

void MainCanvas::PointerPressed(int x, int y) {
    Pointer::Press(x, y);
    Keys::lastInputAt = GameTime::now;
}

void MainCanvas::PointerReleased(int x, int y) {
    Pointer::Release(x, y);
}

void MainCanvas::MouseWheel(int rows) {
    Pointer::wheelRows += rows;
}
