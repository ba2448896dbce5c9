/*
 * Runs the coming and leaving of the dragon as a small state machine over static flags. Begin and
 * End set summonReady, which makes Step count the white up; at its end summonScene decides whether
 * the dragon is shown or hidden, and the white fades again. The call in present may be for another
 * map or zone, where at most the sky turns dark. While the player's own dragon awaits its wish, a
 * call by somebody else is kept in another and takes over later.
 */
#include "screens/DragonSummon.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/Player.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "core/OnLeavingGame.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Log.h"
#include "net/Silence.h"
#include "screens/CommandMenu.h"
#include "screens/Conversation.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/ScreenBase.h"
#include "ui/ScrollList.h"
#include "world/Background.h"
#include "world/SpineDragon.h"
#include "world/TileMap.h"

namespace {

const OnLeavingGame leaving(DragonSummon::Reset);

constexpr int overPlace = 77;  // where the dragon's effect stands
constexpr int untilWhite = 51;
constexpr int dragonEffect = 17, lightOnly = 25, callEffect = 20;

bool IsOnlyLight(const DragonSummon::Call &call) {
    return call.kind == 1;
}

int DragonOf(const DragonSummon::Call &call) {
    // Kinds 2, 3 and 4 become dragons 1, 2 and 3; 0 and whatever else is left is the earth one.
    return call.kind >= 2 && call.kind <= 4 ? call.kind - 1 : SpineDragon::Earth;
}

}  // namespace

std::optional<DragonSummon::Call> DragonSummon::present;

bool DragonSummon::HearWord(std::string_view text) {
    constexpr struct {
        std::string_view word;
        int kind;
    } calls[] = {{"/rong", 0}, {"/ronghm", 2}, {"/rongdm", 3}, {"/rongbang", 4}};
    for (const auto &[word, kind] : calls) {
        if (word != text) continue;
        const Player &player = *Player::Me();
        // Set before showing, which reads the kind from it. Not being for all, this one darkens no
        // other map.
        present = {TileMap::mapId, TileMap::zoneId, player.x, player.y, kind, false};
        ShowSummonDragonAt(player.x, player.y);
        return true;
    }
    if (text != "/rongdi") return false;
    HideSummonDragon();
    return true;
}

void DragonSummon::Begin(const Call &call, bool byPlayer) {
    // Only the latest of the others is kept, and present stays untouched.
    if (!byPlayer && awaitsWish) {
        another = call;
        return;
    }
    present = call;
    another.reset();
    awaitsWish = byPlayer;
    if (byPlayer) {
        GamePanel::instance->Close();
        GameWindows::MakeRoom();
    }
    // Here the white has to grow first; elsewhere there is nothing to see but the sky.
    if (IsHere()) return SetReadyFlags(byPlayer);
    LetGo();  // of one that may still be here: the server tells of the last one only
    // Comes after LetGo, which switches the overlay off.
    if (DarkensHere()) Background::StartOverlay();
}

// The server doesn't say whose it is. One that still waits for a wish outstays those that came after it.
void DragonSummon::End() {
    // While the own dragon waits, an end is taken to mean the other one.
    if (awaitsWish && another) return another.reset();
    if (!IsHere()) return Reset();
    // The dragon itself stays until the white is full; Step then hides it without needing present.
    ClearReadyFlags();
    present.reset();
}

bool DragonSummon::IsHere() {
    return present && present->mapId == TileMap::mapId && present->zoneId == TileMap::zoneId;
}

bool DragonSummon::DarkensHere() {
    return IsHere() || (present && present->isForAll && GraphicsContext::zoom > 1);
}

void DragonSummon::ShowOnThisMap() {
    // Clears the scene of the map before, but keeps the calls, so that a dragon already standing
    // on the new map can be shown at once, without the white.
    LetGo();
    if (another) present = std::exchange(another, std::nullopt);
    if (IsHere()) return ShowSummonDragonAt(present->x, present->y);
    if (DarkensHere()) Background::StartOverlay();
}

void DragonSummon::LetGo() {
    LetViewGo();
    summonScene = summonReady = Background::overlayActive = false;
    whiteSteps = 0;
    SpineDragon::Hide();
    RemoveEffects();
}

void DragonSummon::Reset() {
    LetGo();
    present.reset();
    another.reset();
}

void DragonSummon::SetReadyFlags(bool withEffect) {
    summonScene = summonCameraLock = summonReady = true;
    // One that is still here leaves behind the white.
    if (!IsOnlyLight(*present) && !SpineDragon::IsActive())
        SpineDragon::BallsIdle(present->x, present->y, DragonOf(*present));
    if (!withEffect) return;
    const Player &player = *Player::Me();
    EffectList::Play(callEffect, player.x, player.y - overPlace, 2, 8);
}

void DragonSummon::ClearReadyFlags() {
    LetViewGo();
    summonScene = false;
    // Ready without a scene means leaving: Step grows white and then hides the dragon.
    summonReady = true;
}

// Only the game goes on growing white.
bool DragonSummon::HidesMenus() {
    return summonScene && summonReady && ScreenBase::IsPlaying();
}

void DragonSummon::HoldMenu() {
    awaitsWish = true;
    CommandMenu::instance->KeepOpen();
    // Each opening has a strip of its own, so this tells the dragon's menu from later ones.
    menu = CommandMenu::instance->Strip();
}

void DragonSummon::HearWish() {
    awaitsWish = false;
    // Otherwise the conversation would open the answered menu again.
    Conversation::EndInsisting();
    Silence::Begin();
}

bool DragonSummon::OwnsMenu() {
    const Ref<ScrollList> own = menu.Lock();
    // The first test matters: two missing strips would compare equal.
    return own && own == CommandMenu::instance->Strip();
}

// Nobody has a wish any more.
void DragonSummon::LetViewGo() {
    summonCameraLock = awaitsWish = false;
    if (OwnsMenu()) CommandMenu::instance->Drop();
}

// Needs present to hold a call. If the spine dragon can't be played, or the call is only light, an
// effect stands in its place.
void DragonSummon::ShowSummonDragonAt(int x, int y) {
    host::Log::Information(fmt::format("VE RONG THAN O VI TRI x= {} y={}", x, y));
    Background::StartOverlay();
    RemoveEffects();
    const bool isOnlyLight = IsOnlyLight(*present);
    if (!isOnlyLight && SpineDragon::PlaySummon(x, y, DragonOf(*present))) return;
    SpineDragon::Hide();
    EffectList::Add(
        EffectInstance::Create(isOnlyLight ? lightOnly : dragonEffect, x, y - overPlace, 2, -1, 1));
}

void DragonSummon::HideSummonDragon() {
    LetViewGo();
    summonScene = summonReady = false;
    present = std::exchange(another, std::nullopt);
    // Asked after present has changed, so the sky stays dark if the call that takes over darkens
    // this place.
    Background::overlayActive = DarkensHere();
    SpineDragon::PlayLeave();
    RemoveEffects();
}

void DragonSummon::RemoveEffects() {
    EffectList::RemoveById(dragonEffect);
    EffectList::RemoveById(lightOnly);
}

// Slowly white, and the dragon comes or goes behind it. Whoever is being talked to reads on before that
// begins, but the dragon doesn't wait for its own words.
void DragonSummon::Step() {
    constexpr int fading = 3;
    SpineDragon::Step();
    if (!summonReady) {
        // The white takes 51 steps to grow, one at a time, and 17 to fade, three at a time.
        whiteSteps = std::max(whiteSteps - fading, 0);
    } else if (summonScene || whiteSteps > 0 || !InfoPopup::currentPopup) {
        if (++whiteSteps < untilWhite) return;
        summonReady = false;
        summonScene ? ShowSummonDragonAt(present->x, present->y) : HideSummonDragon();
    }
}

void DragonSummon::PaintFlash(GraphicsContext &g) {
    g.SetColorAlpha(0xFFFFFF, static_cast<float>(whiteSteps) / untilWhite);
    if (whiteSteps > 0) g.FillRect(0, 0, Screen::width, Screen::height);
}
