/*
 * Places the touch buttons of the game, hands them the taps and paints them. LayoutTouchControls
 * must run first: it makes the joystick and fills the static positions that the room taking, the
 * tap handling and the painting share. UpdateTouch then offers a tap to one taker after another,
 * from what lies on top down to the skill slots, and whoever uses it clears the pointer so that
 * nothing beneath reacts as well. It also notes the lit button in highlighted, which the paint
 * methods read. Several buttons do their work by pressing a game key, so that touch and keyboard
 * take the same way.
 */
#include "screens/hud/TouchControls.h"

#include <algorithm>

#include "actors/Player.h"
#include "auto/InfoPanel.h"
#include "auto/QuickButtons.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerControls.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "screens/hud/HudIcons.h"
#include "screens/hud/MenuTab.h"
#include "screens/hud/ServerTexts.h"
#include "screens/hud/SkillBar.h"
#include "screens/hud/StatusArea.h"
#include "screens/hud/TouchJoystick.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"
#include "ui/Room.h"
#include "ui/ScreenBase.h"
#include "windows/WorldMapWindow.h"
#include "world/Camera.h"
#include "world/World.h"

namespace {

// The smaller size is that of the focus button, and of the bean's button while a joystick is in
// use.
constexpr int buttonSize = 40, smallButtonSize = 34;

// Both flags are needed: a finger that is still down may light a button, but the work waits until
// it is lifted.
bool IsTapped() {
    return Pointer::isTap && Pointer::isUp;
}

}  // namespace

Ref<TouchJoystick> TouchControls::joystick;

// The order matters: the joystick's form decides the places, and the offsets of the slots come
// last because they are derived from the final skillButtonSize.
void TouchControls::LayoutTouchControls() {
    if (!joystick) joystick = Make<TouchJoystick>();
    const int width = Camera::viewWidth, height = Camera::viewHeight;
    constexpr int slots = 10, rowHeight = 32, narrow = 320, wide = 450;
    bottomStripCellSize = width <= 200 ? 30 : 40;

    touchBaseY = height - 88;
    // Without a joystick the attack and focus buttons are neither painted nor pressed, yet
    // fireButtonX still counts: PlaceOfLetter lets the letters of a challenge share the width up
    // to it.
    const bool isWide = width >= wide;
    fireButtonX = width - (isWide ? 65 : 55);
    fireButtonY = touchBaseY + (isWide ? 30 : 35);
    focusButtonX = width - (isWide ? 47 : 37);
    focusButtonY = touchBaseY - (isWide ? 13 : 1);

    skillButtonSize = Screen::width <= narrow ? 30 : 40;
    skillBarX = 17;
    skillBarY = height - 40;
    if (joystick->form == TouchJoystick::Small && joystickMode == 1) {
        skillClusterX = skillButtonSize * slots;
        skillClusterY = skillBarY;
    } else {
        skillClusterX = width - 45;
        skillClusterY = height - 45;
    }
    // This overrides positions set above, so it has to come after them and before the loop, which
    // needs the slot size it may have shrunk.
    if (joystickMode != 0) MakeRoomForJoystick();
    // Two rows of five, the later slots above the earlier ones. The x is relative to skillBarX,
    // but the y is already a place on the screen: with a height of 320 and a slot size of 40, slot
    // 7 gets x 80 and y 280 - 32 = 248.
    for (int slot = 0; slot < slots; ++slot) {
        const bool isUpper = slot >= slots / 2;
        skillOffsetsX[slot] = skillButtonSize * (isUpper ? slot - slots / 2 : slot);
        skillOffsetsY[slot] = skillBarY - (isUpper ? rowHeight : 0);
    }
}

// The buttons lie on the ground, below the feet of who stands there.
void TouchControls::MakeRoomForJoystick() {
    constexpr int edge = 45, groundHeight = 82, gap = 20, toZoneButton = 82;
    fireButtonX = focusButtonX = Camera::viewWidth - edge;
    fireButtonY = Camera::viewHeight - edge;
    focusButtonY = Camera::viewHeight - groundHeight;
    // The skills must fit between the steering area and the focus button. On a view and screen 480
    // wide, areaRight is 160, so the bar starts at 180; the focus button is at 435, which leaves
    // (435 - 82 - 180) / 5 = 34 for a slot, just under the usual 35.
    if (joystick->form == TouchJoystick::Large) {
        constexpr int usualSize = 35, slotsInRow = 5;
        skillBarX = joystick->areaRight + gap;
        skillClusterX = fireButtonX - edge;
        skillButtonSize = std::min(usualSize, (focusButtonX - toZoneButton - skillBarX) / slotsInRow);
    } else if (joystick->form == TouchJoystick::Middle) {
        skillClusterX = fireButtonX - edge;
    }
}

// Reserves what LayoutTouchControls has placed, so it belongs after it. The first slot of the
// upper row gives the top of the skills, and their box reaches from there to the bottom of the
// screen.
void TouchControls::TakePlaces() {
    constexpr int slotsInRow = 5;
    const int skillsTop = skillOffsetsY[slotsInRow];
    Room::Take({skillBarX, skillsTop, skillButtonSize * slotsInRow, Screen::height - skillsTop});
    Room::Take({skillClusterX, skillClusterY, buttonSize, buttonSize});
    if (joystickMode == 0) return;
    Room::Take(joystick->RestingPlace());
    Room::Take({focusButtonX, focusButtonY, buttonSize, Screen::height - focusButtonY});
    QuickButtons::TakePlaces();
}

int TouchControls::RightColumnTop() {
    return joystickMode != 0 ? focusButtonY : skillClusterY;
}

// ---- Taps.

// The button lights up under the finger or the mouse; a tap does its work.
template <class Work>
static bool Press(TouchControls::Button button, int x, int y, int size, Work work) {
    const bool isTouched = Pointer::IsInRect(x, y, size, size);
    if (isTouched || Pointer::IsHoverInRect(x, y, size, size)) TouchControls::highlighted = button;
    if (!isTouched || !IsTapped()) return false;
    // The tap is used up before the work begins, so whatever the work opens doesn't get the same
    // tap.
    Pointer::Clear();
    work();
    return true;
}

// Above the notice that runs along the bottom.
static int ChallengeTop() {
    constexpr int height = 40, noticeHeight = 13;
    return Screen::height - height - (ServerTexts::noticeActive ? noticeHeight : 0);
}

// The letters of a challenge lie side by side at the bottom, between the joystick and the attack button.
static Box PlaceOfLetter(int index) {
    const int count = static_cast<int>(PlayerControls::challenge.characters.size());
    const bool isBesideJoystick =
        TouchControls::joystickMode != 0 && TouchControls::joystick->form == TouchJoystick::Large;
    const int start = isBesideJoystick ? TouchJoystick::right : 0;
    const int size =
        std::min(TouchControls::bottomStripCellSize, (TouchControls::fireButtonX - start) / count);
    const int left = std::max(start, (Screen::width - count * size) / 2);
    return {left + index * size, ChallengeTop(), size, size};
}

static void UpdateChallenge() {
    const std::string &letters = PlayerControls::challenge.characters;
    for (int i = 0; i < std::ssize(letters); ++i) {
        if (!Pointer::IsTapIn(PlaceOfLetter(i))) continue;
        // One tap types one letter: the pointer is cleared and the loop left at the first hit.
        Pointer::Clear();
        return PlayerControls::TypeChallenge(static_cast<unsigned char>(letters[i]));
    }
}

static void PaintChallenge(GraphicsContext &g) {
    const auto &[isActive, letters, typed] = PlayerControls::challenge;
    if (!isActive) return;
    const Ref<BitmapFont> &font = BitmapFont::fontBoldDarkGreen;
    for (int i = 0; i < std::ssize(letters); ++i) {
        const Box place = PlaceOfLetter(i);
        // A letter under the finger is drawn two pixels lower, as if pushed in. Its box is two
        // pixels smaller than its cell, which keeps neighbours apart while the whole cell takes
        // the tap.
        const int size = place.width, sink = Pointer::isDown && place.Has(Pointer::x, Pointer::y) ? 2 : 0;
        PopupFrame::PaintPopupBox(g, place.x + 1, place.y + sink, size - 2, size - 2, 0xFFFFFF, false);
        font->DrawString(g, std::string(1, letters[i]), place.x + size / 2, place.y + sink + size / 2 - 6,
                         BitmapFont::AlignCenter);
    }
    constexpr int typedWidth = 70, typedHeight = 20;
    const int typedTop = ChallengeTop() - typedHeight - 5;
    PopupFrame::PaintPopupBox(g, (Screen::width - typedWidth) / 2, typedTop, typedWidth, typedHeight,
                              0xFFFFFF, false);
    font->DrawString(g, typed, Screen::width / 2, typedTop + 4, BitmapFont::AlignCenter);
}

// The way back to life lies over every window.
static bool TapRevival() {
    const Ref<Command> revival = GameScreen::Instance()->centreCommand;
    // Dialogs, popups and input prompts go before the revival; ordinary game windows aren't asked
    // about here, so it can be tapped over them.
    if (Dialogs::current || InfoPopup::currentPopup || InputPrompt::Asking()) return false;
    if (!ScreenBase::IsCommandTapped(revival)) return false;
    Pointer::Clear();
    revival->Perform();
    return true;
}

// The order of the questions is the order in which things lie over each other. Moving one changes
// who gets a tap where two overlap.
void TouchControls::UpdateTouch() {
    // Lit anew on each call, so a button goes dark as soon as neither finger nor mouse is on it.
    highlighted = NoButton;
    if (TapRevival()) return;
    if (GameWindows::HandleInput()) {
        if (Pointer::isUp) Pointer::Clear();
        return Keys::ClearPressed();  // nobody strikes from behind a window
    }
    if (GameWindows::IsInputBlocked()) return;
    if (WorldMapWindow::TapButton() || MenuTab::TapChatIcon() || HudIcons::Tap() || InfoPanel::Tap())
        return Pointer::Clear();
    const Ref<Player> player = Player::Me();
    const bool isDead = player->state == Character::Dead;
    if (!isDead && StatusArea::TapEntry()) return Pointer::Clear();

    // The portrait leads to the player's own panel; the button below it to the game's. Duels have no
    // portrait.
    constexpr int plateWidth = 82, buttonWidth = 60;
    // The corner is one touch area from the top down to the lower edge of the menu button. What is
    // above the button's upper edge counts as the portrait and is 82 wide, the rest is the button
    // and 60 wide.
    const int buttonBottom = menuCommand->y + GraphicsContext::GetImageHeight(menuCommand->image);
    const bool isPortrait = Pointer::y < menuCommand->y;
    if (IsTapped() && !(isPortrait && World::IsSpecialMapState()) &&
        Pointer::IsInRect(0, 0, isPortrait ? plateWidth : buttonWidth, buttonBottom)) {
        Pointer::Clear();
        player->walkTarget = nullptr;
        Pointer::afterglow = 5;
        return isPortrait ? PlayerPanel::Open() : menuCommand->Perform();
    }
    if (const auto talk = player->talkButton) {
        const auto open = [] {
            ClientOptions::Instance()->PlayClickSound();
            CharacterMenuPage::OpenForFocused();
        };
        if (Press(TalkButton, talk->x, talk->y, talk->width, open)) return;
    }
    if (joystickMode != 0 && !isDead) {
        // A touch that the quick buttons take mustn't steer too, so the joystick goes back to rest
        // and releases its keys.
        if (QuickButtons::HandleTouch()) return joystick->LetGo();
        if (Press(FireButton, fireButtonX, fireButtonY, buttonSize, [] { Keys::Press(GameKey::Fire); }))
            return;
        // Comes after the attack button, whose tap it could otherwise cancel: when a steering
        // finger is lifted, Tick withdraws the tap, and the focus button, the bean and the skills
        // below see none.
        joystick->Tick();
        if (Press(FocusButton, focusButtonX, focusButtonY, smallButtonSize,
                  [&] { player->FocusNextTargetOnScreen(); }))
            return;
    }
    const int beanSize = joystickMode != 0 ? smallButtonSize : buttonSize;
    // While a challenge is active its letters take the place of the bean and the skills at the
    // bottom, so those get no taps. This holds for a dead player, too.
    if (PlayerControls::challenge.isActive) return UpdateChallenge();
    if (!SkillBar::IsAtHand()) return;
    if (!isDead &&
        Press(BeanButton, skillClusterX, skillClusterY, beanSize, [] { Keys::Press(GameKey::Star); }))
        return;
    if (controlsActive && !World::IsPlayerBusy()) UpdateSkillSlots();
}

// Marks the slot under the finger and selects its skill once the finger is lifted. The visible
// slots mustn't exceed ten, the size of the offset tables.
void TouchControls::UpdateSkillSlots() {
    SkillBar::hoverSlot = -1;
    const int count = SkillBar::VisibleCount();
    for (int slot = 0; slot < count; ++slot) {
        const int x = skillBarX + skillOffsetsX[slot], y = skillOffsetsY[slot];
        // Only 28 by 28 pixels of a slot react, less than the distance between slots, so a touch
        // in the gap chooses nothing.
        if (!Pointer::IsInRect(x, y, 28, 28)) continue;
        SkillBar::hoverSlot = slot;
        if (!IsTapped()) return;
        Pointer::Clear();
        SkillBar::SelectSkill(SkillBar::SkillIn(SkillBar::screenSkills, slot));
        return;
    }
}

static Ref<Image> Load(const std::string &name) {
    return PackagedImages::LoadMain("myTexture2d" + name);
}

void TouchControls::PaintTalkButton(GraphicsContext &g) {
    static const Ref<Image> plain = Load("chat1"), pressed = Load("chat2");
    const auto talk = Player::Me()->talkButton;
    if (!talk) return;
    // The button's place is one on the screen, as the taps need it. It is painted together with
    // the world, which is shifted by the camera, so the camera's position is added to cancel that
    // out.
    g.DrawImage(highlighted == TalkButton ? pressed : plain, talk->x + talk->width / 2 + Camera::x,
                talk->y + talk->height / 2 + Camera::y, AnchorCombos::Centre);
}

void TouchControls::Paint(GraphicsContext &g) {
    // Before the return below, because a challenge is shown without a joystick and to a dead
    // player as well.
    PaintChallenge(g);
    static const Ref<Image> fire = Load("firebtn0"), firePressed = Load("firebtn1");
    static const Ref<Image> focus = Load("focus"), focusPressed = Load("focus2");
    if (joystickMode == 0 || Player::Me()->state == Character::Dead) return;
    g.DrawImage(highlighted == FireButton ? firePressed : fire, fireButtonX + 20, fireButtonY + 14,
                AnchorCombos::Centre);
    joystick->Paint(g);
    g.DrawImage(highlighted == FocusButton ? focusPressed : focus, focusButtonX + 20, focusButtonY + 14,
                AnchorCombos::Centre);
    QuickButtons::Paint(g);
}
