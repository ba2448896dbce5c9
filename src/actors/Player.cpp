/*
 * Adds to Character what concerns the player's own figure: the camera, leaving through gateways,
 * reports of its moves to the server, level progress and the pointer to a place the server names.
 * Most overrides do their own part around a call to the Character method of the same name, and the
 * order matters where that call changes what they read. The single instance is made by the first
 * call of Me and dropped by Forget, after which Me makes a new one.
 */
#include "actors/Player.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterMotion.h"
#include "actors/ServerValues.h"
#include "actors/TargetPoint.h"
#include "actors/Templates.h"
#include "actors/Trail.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "net/RequestService.h"
#include "ui/Dialogs.h"
#include "world/Camera.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving(Player::Forget);

// Whether a gateway overlaps the strip from left to right; touching edges count. The height y must
// lie within the gateway too, unless MapGateway::ReachSky holds.
bool CanLeaveThrough(int left, int right, int y) {
    return std::ranges::any_of(TileMap::gateways, [&](const Ref<MapGateway> &gateway) {
        const bool isLevel = MapGateway::ReachSky() || (gateway->top <= y && y <= gateway->bottom);
        return isLevel && gateway->left <= right && left <= gateway->right;
    });
}

}  // namespace

Trail Player::hpTrail, Player::mpTrail;

Player::Player() : Character(true), server(std::make_unique<ServerValues>()) {}

Ref<Player> Player::Me() {
    if (!me) me = Make<Player>();
    return me;
}

void Player::Forget() {
    // Whoever still holds a reference keeps the object alive, so its state is cleared before the
    // reference here is dropped.
    if (me) me->SetFree();
    me = nullptr;
    manualFocus = false;
}

// ---- The step.

void Player::Update() {
    GiveUpNextMap();
    Character::Update();
    if (isHiddenByServer && !isHiddenByEffect && !conditions->isStunnedPose) Camera::Follow(x, y, direction);
}

void Player::UpdateStep() {
    UpdateTalkButton();
    Character::UpdateStep();
}

// Returns false once the player has walked into a gateway, and then neither the walk target nor
// the focus is handled in this step. StayInSight comes first, so the gateway is tested with the
// corrected position.
bool Player::ChooseWay() {
    constexpr int longWay = 69;
    Camera::Follow(x, y, direction);
    if (!World::characters.Contains(focusCharacter.Lock())) focusCharacter = nullptr;
    StayInSight();
    if (WalksIntoGateway()) {
        EnterGatewayZone();
        return false;
    }
    // The distances across and up are added: 40 across and 30 up make 70, which is more than 69
    // and is reported. While falling, or with y greater than was last sent, nothing is reported
    // here.
    const bool isFar = std::abs(x - lastSentX) + std::abs(y - lastSentY) > longWay;
    if (state != Falling && isFar && y <= lastSentY) ReportMove();
    if (IsBusy()) walkTarget = nullptr;
    if (walkTarget) FollowWalkTarget();
    UpdateAutoFocus();
    return true;
}

// The outermost columns of a map aren't shown: the player only goes there to leave it. Whoever is being
// placed, or falls, gets to where the server says first.
void Player::StayInSight() {
    if (state == ServerMove || state == Dying) return;
    constexpr int edge = 10, inSight = TileMap::tileSize + halfWidth;
    const int width = TileMap::pixelWidth;
    if (x >= inSight && x <= width - inSight) return;
    const bool isLeft = x < inSight;
    // Just the strip on the player's side is searched. With a gateway there the limit is 10 pixels
    // from the map's edge, otherwise inSight.
    const bool isExit = CanLeaveThrough(isLeft ? 0 : width - inSight, isLeft ? inSight : width, y);
    // The max keeps the upper bound from falling below the lower one on a very narrow map, since
    // std::clamp needs them in order.
    const int nearest = isExit ? edge : inSight, farthest = std::max(nearest, width - nearest);
    if (x >= nearest && x <= farthest) return;
    x = std::clamp(x, nearest, farthest);
    vx = 0;
    // The target is moved inside the same limits, or the player would go on walking towards a
    // place it can't reach.
    if (walkTarget) walkTarget->x = std::clamp(walkTarget->x, nearest, farthest);
}

// ---- Life and death.

void Player::SetFree() {
    Character::SetFree();
    isEnteringGateway = controlsLocked = isAtAskedGateway = false;
    pendingCommand = nullptr;
    nextMap.reset();
    focusCheckDelay = 0;
}

void Player::SetDead(int deadX, int deadY) {
    if (IsDoomed()) return;     // the blow on its way does that
    constexpr int bursts = 14;  // the skill that goes on
    const bool goesOn = attack->isChargingModeB && CurrentSkillId() == bursts;
    // Copied before Character::SetDead runs and put back after it. Unless skill 14 goes on, a
    // fresh CharacterAttack replaces whatever was under way.
    const CharacterAttack last = goesOn ? *attack : CharacterAttack();
    Character::SetDead(deadX, deadY);
    *attack = last;
    for (const Ref<Character> &other : World::characters) other->enemyId = nobody;
}

// Not a mere test: it also shows the player a message when dead, so it suits the moment an action
// is tried.
bool Player::IsExhausted() const {
    if (state == Dead) Dialogs::ShowOk("Không thể thực hiện khi đang kiệt sức");
    return state == Dead;
}

void Player::Revive() {
    Character::Revive();
    server->isDeadWaiting = false;
}

// The bars wait, so that one sees what was lost.
void Player::Suffer(const Blow &blow) {
    hpTrail.Hold();
    mpTrail.Hold();
    Character::Suffer(blow);
}

void Player::StartHurt() {
    hpTrail.Hold();
    Character::StartHurt();
}

void Player::StartFormChange(int kind) {
    if (kind == Fuse || kind == FuseForGood || kind == Part) RequestService::SendFusion(kind);
    Character::StartFormChange(kind);
}

// ---- Levels.

void Player::ComputeLevelProgress() {
    constexpr std::int64_t whole = 10000;
    const Array<std::int64_t> &steps = Templates::powerThresholds;
    levelIndex = 0;
    levelProgress = 0;
    for (int i = steps.Size() - 1; i >= 0; --i) {
        if (power < steps[i]) continue;
        // The last level has no next threshold, so its span is 1: exactly at the threshold
        // progress is 0, and anything above it counts as whole.
        const std::int64_t span = steps.Has(i + 1) ? steps[i + 1] - steps[i] : 1, done = power - steps[i];
        levelIndex = i;
        if (span > 0)
            levelProgress = done >= span ? whole : static_cast<std::int64_t>(double(done) * whole / span);
        return;
    }
}

// A progress of 2505 reads as 25.05%. The length is counted in characters, not bytes, because the
// titles have accented letters; from 24 on, the word for level is shortened.
std::string Player::GetLevelProgressText() const {
    constexpr int widest = 24;
    if (levelTitles.empty()) return "";
    const std::string &title = levelTitles[std::clamp(levelIndex, 0, levelTitles.Size() - 1)];
    const std::string text = fmt::format("{}+{}.{:02}%", title, levelProgress / 100, levelProgress % 100);
    return Utf8::Length(text) < widest ? text : GameUtil::ReplaceText(text, "cấp ", "c");
}

// ---- What the server shows the player.

void Player::SetCountdownNotice(const std::string &text, int a, int b, int seconds) {
    constexpr int second = 1000;
    // The end is kept as a time in milliseconds, not as a count to be stepped down.
    server->notice = {text, a, b, GameTime::now + second * seconds};
}

void Player::PaintTargetPointer(GraphicsContext &g) const {
    constexpr int reach = 100, high = 150, arrowWidth = 13, arrowHeight = 16, mirrored = 2;
    const ServerValues &s = *server;
    // The arrow blinks: hidden for five steps, shown for the next five.
    if (!s.hasPoint || state == Dead || attack->cast.isCasting || GameTime::stepCount % 10 < 5) return;
    static const Ref<Image> picture = PackagedImages::LoadMain("myTexture2darrow3");
    const auto arrow = [&](int atX, int atY, int transform) {
        g.DrawRegion(picture, 0, 0, arrowWidth, arrowHeight, transform, atX, atY, AnchorCombos::Centre);
    };
    const int dx = s.pointX - x, dy = s.pointY - y;
    // Height is settled first: a point more than 150 pixels above or below gets an arrow over or
    // under the player, however far aside it is. Otherwise a point less than 100 pixels aside has
    // the arrow above itself, and a farther one has it beside the player. With dx 120 and dy -20
    // it stands at x + 30, not mirrored.
    if (std::abs(dy) > high) return arrow(x, dy < 0 ? y - 75 : y + 45, dy < 0 ? 7 : 5);
    if (std::abs(dx) < reach) return arrow(s.pointX, s.pointY - 55, 5);
    arrow(dx > 0 ? x + 30 : x - 30, y - 15, dx > 0 ? 0 : mirrored);
}
