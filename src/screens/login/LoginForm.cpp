/*
 * Arranges text fields in a box over scrolling scenery and moves the focus among them. A derived
 * form adds its fields with AddField, and their order there is the order of the focus. At least
 * one must exist before the form is shown, since switching to it and painting it use the first.
 * While an InfoPopup is open the scenery goes on, but the fields are neither updated nor painted.
 */
#include "screens/login/LoginForm.h"

#include <algorithm>
#include <utility>

#include "actors/effects/SpriteEffectBase.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/InfoPopup.h"
#include "screens/login/GameLogo.h"
#include "screens/login/LoginScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/PopupFrame.h"
#include "ui/TextField.h"
#include "world/Background.h"

LoginForm::LoginForm(int x, int y, int width, int height, int logoGap)
    : x(x), y(y), width(width), height(height), logoGap(logoGap) {
    // One picture serves all forms: the first one made loads it.
    if (!backdrop) backdrop = PackagedImages::LoadFromRoot("/logo/bg");
}

Ref<TextField> LoginForm::AddField(const std::string &placeholder, TextField::InputMode mode, int fieldX,
                                   int fieldY, int fieldWidth) {
    auto field = Make<TextField>();
    field->placeholder = placeholder;
    field->SetInputMode(mode);
    // The place is given relative to the box, while the field keeps it relative to the screen.
    field->x = x + fieldX;
    field->y = y + fieldY;
    field->width = fieldWidth;
    field->height = lineHeight + 2;
    fields.push_back(field);
    return field;
}

void LoginForm::SwitchToMe() {
    ClientOptions::Instance()->StopAllSounds();
    Focus(Screen::isHandset ? nullptr : fields[0]);  // there the keyboard would cover half of the form
    LoginScreen::LoadLoginBackground();
    ScreenBase::SwitchToMe();
}

void LoginForm::Update() {
    LoginScreen::ScrollScenery();
    SpriteEffectBase::UpdateAll();
    if (InfoPopup::pagedPopup || InfoPopup::scrollingPopup) return;
    // Reading a key also clears it, so one press moves the focus once and is gone before the
    // fields are updated.
    const auto take = [](int gameKey) { return std::exchange(Keys::pressed[gameKey], false); };
    if (take(GameKey::Up)) MoveFocus(-1);
    if (take(GameKey::Down) || take(GameKey::Tab)) MoveFocus(1);
    for (const Ref<TextField> &field : fields) field->Update();
}

void LoginForm::UpdateSoftKeys() {
    ScreenBase::UpdateSoftKeys();
    Keys::ClearPressed();
}

// In a circle. With the first key the player starts at one of its ends.
void LoginForm::MoveFocus(int by) const {
    const int count = fields.Size();
    const auto focused = std::ranges::find_if(fields, &TextField::IsFocused);
    // Without a focus the start lies just outside the list. With three fields, Down gives (-1 + 1
    // + 3) % 3 = 0 and Up gives (3 - 1 + 3) % 3 = 2. Adding count keeps the sum from going
    // negative when Up leaves row 0.
    const int row = focused == fields.end() ? (by > 0 ? -1 : count) : int(focused - fields.begin());
    Focus(fields[(row + by + count) % count]);
}

void LoginForm::Focus(const Ref<TextField> &focused) const {
    // All of them lose it first, so no two fields have the focus at once.
    for (const Ref<TextField> &field : fields) field->SetFocus(false);
    if (focused) focused->SetFocus(true);
}

void LoginForm::Paint(GraphicsContext &g) const {
    Screen::ResetClip(g);
    Background::Paint(g);
    g.DrawImageScaledUntranslated(backdrop, 0, 0, Screen::width, Screen::height);
    LoginScreen::PaintContact(g);
    if (InfoPopup::pagedPopup || InfoPopup::scrollingPopup) return;
    // An open dialog takes the place of the box, but the base class still paints its part.
    if (!Dialogs::current) PaintForm(g);
    ScreenBase::Paint(g);
}

void LoginForm::PaintForm(GraphicsContext &g) const {
    constexpr int lowScreen = 160;
    PopupFrame::PaintPopupBox(g, x, y, width, height, -1, true);
    // A low screen has no room for the logo. Its middle is measured from the first field, not from
    // the box.
    if (Screen::height > lowScreen) GameLogo::Paint(g, Screen::halfWidth, fields[0]->y - logoGap);
    for (const Ref<TextField> &field : fields) field->Paint(g);
}
