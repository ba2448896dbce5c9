/*
 * Turns keys, taps and drags into the player's moves, one step at a time. UpdateKeys is the way
 * in: it leaves early while something else has the input, then runs urgent keys, camera drag,
 * world taps, typed keys and movement in that order, so that an earlier stage can use up what a
 * later one would read. Held keys change the player's state and speed at once, while a tap sets a
 * walkTarget. Both note the time in lastStepTime, from which IsInCharge tells whether the player
 * is being led by hand.
 */
#include "screens/PlayerControls.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterMotion.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/TargetPoint.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "net/RequestService.h"
#include "net/Session.h"
#include "net/Transaction.h"
#include "screens/CommandMenu.h"
#include "screens/GameScreen.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/Targeting.h"
#include "screens/hud/ChatHistory.h"
#include "screens/hud/TouchControls.h"
#include "screens/hud/TouchJoystick.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/StatusNotice.h"
#include "world/Camera.h"
#include "world/MapItem.h"
#include "world/MapLabel.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// Reset leaves the challenge alone, so it is cleared here as well. ResetInputState calls Reset
// too, and a challenge outlasts that.
const OnLeavingGame leaving([] {
    PlayerControls::Reset();
    PlayerControls::challenge = {};
});

// Reads a press and uses it up in one go, so that a second reader in the same step no longer finds
// it.
bool Take(int key) {
    return std::exchange(Keys::pressed[key], false);
}

// A quick press can be over before a step has seen it held.
bool IsHeld(int key) {
    return Keys::held[key] || Keys::pressed[key];
}

// Facing the other way, the first step only turns.
bool Turned(Player &player, int direction) {
    if (player.direction == direction) return false;
    player.direction = direction;
    return true;
}

void StopAutoFight() {
    Player::autoFightArmed = false;
}

// Somebody or something else leads the player now: keys count for nothing.
bool IsLed(const Player &player) {
    return Player::controlsLocked || player.isFormChanging || player.motion->isRisingOut || player.IsDoomed();
}

// Asked again for each lift, so a player whose mp runs out in the air gets no further one.
bool CanFly(const Player &player) {
    return player.mayFly && player.mp > 0;
}

// Negative vy is upward, since y grows down the map. Setting stateFrame to 0 also restarts the
// count that limits the lifts in the Jumping state.
void JumpOn(Player &player, int xSpeed) {
    player.vx = xSpeed;
    player.vy = -10;
    player.state = Character::Jumping;
    player.stateFrame = 0;
}

}  // namespace

PlayerControls::Challenge PlayerControls::challenge;

// In vines or ice, dazed or asleep.
bool PlayerControls::IsHeldFast(const Player &player) {
    const CharacterConditions &c = *player.conditions;
    return c.ice.IsOn() || c.vines.IsOn() || c.teleportStun.IsOn() || c.hypnosis.IsOn();
}

// Keys and taps count for three seconds. That becomes fifteen while the player still heads for the
// very point a tap chose: five seconds after the tap this is true on the way, and false once
// walkTarget has been cleared or replaced.
bool PlayerControls::IsInCharge() {
    constexpr int aMoment = 3000, longestWalk = 15000;
    const std::int64_t since = GameTime::now - lastStepTime;
    const Ref<TargetPoint> target = chosenTarget.Lock();
    // Without the first check, two empty references would compare equal and a standing player
    // would get the long limit.
    const bool isOnTheWay = target && target == Player::Me()->walkTarget;
    return lastStepTime > 0 && since < (isOnTheWay ? longestWalk : aMoment);
}

static bool IsDead(const Player &player) {
    return player.hp <= 0 || player.IsDead();
}

static void ChooseRevival() {
    const auto revive = [](void (*ask)()) {
        return [ask] {
            // Both ways back to life are made by this one lambda, so they share the transaction:
            // while Begin refuses, neither of them sends anything.
            static Transaction revival;
            const bool isDead = IsDead(*Player::Me());  // else somebody has helped meanwhile
            if (!isDead || !revival.Begin(Answers::ToPlayer)) return;
            StatusNotice::ShowWaiting();
            ask();
        };
    };
    CommandMenu::instance->Open(
        {Make<Command>("Chờ", [] {}), Make<Command>("Về nhà", revive(RequestService::SendReturnHomeWhenDead)),
         Make<Command>("Hồi sinh\nngay\n(1 ngọc)", revive(RequestService::SendRevive))});
}

// Buttons are for the living; the dead get one that asks how to go on.
static void OfferRevival(Player &player) {
    const bool isDead = IsDead(player);
    TouchControls::controlsActive = !isDead;
    if (!isDead) GameScreen::Instance()->centreCommand = nullptr;  // the way back to life, until now
    // The dead lose their touch controls at once, but the button comes only when isDeadWaiting is
    // set too.
    if (!isDead || !player.server->isDeadWaiting) return;
    // Keeps IsDead true from here on, for UpdateKeys and for the check made when a revival is
    // chosen, until hp goes up again.
    player.hp = 0;
    GameScreen::Instance()->centreCommand = Make<Command>("Kiệt sức", ChooseRevival);
}

void PlayerControls::UpdateKeys() {
    const Ref<Player> player = Player::Me();
    const Ref<TouchJoystick> &joystick = TouchControls::joystick;
    if (joystick && joystick->IsEngaged() && !Pointer::isDown)
        joystick->Tick();  // let go, whatever has opened over it
    if (Session::holdMessages || player->isInvisible || player->state == Character::ServerMove ||
        StatusNotice::IsWaiting()) {
        // Keeps IsInCharge true although the tap itself isn't carried out in this step.
        if (Pointer::isTap && Pointer::isUp) lastStepTime = GameTime::now;  // they would walk if they could
        return;
    }
    if (!TouchControls::controlsActive && !IsDead(*player))
        OfferRevival(*player);  // alive again, however that came about
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    const bool hasMenu = CommandMenu::instance->isOpen;
    if (!prompt->IsListening() && !hasMenu) TouchControls::UpdateTouch();
    Targeting::UpdateApproachTarget();
    // Has to come before the return for an open prompt below, or the prompt's own send and close
    // commands would never be reached from here.
    PerformSoftKeys();
    ChatHistory::UpdateChatHistory();

    // A new press of whatever key ends a walk begun by a tap. This stands before the check for
    // open windows, so a key pressed in a window ends the walk as well.
    if (player->walkTarget && std::ranges::count(Keys::pressed, true) > 0) player->walkTarget = nullptr;
    // Presses stay as they are here for whatever is open, whereas a led player's are thrown away
    // in the next line.
    if (prompt->isShown || hasMenu || Dialogs::current || GameWindows::IsAnyWindowOpen()) return;
    if (IsLed(*player)) return Keys::ClearPressed();

    // Star stands in for a typed space, which HandleUrgentKey looks up next.
    if (Take(GameKey::Star)) Keys::lastTyped = ' ';
    if (HandleUrgentKey()) return Keys::ClearPressed();
    // Must run before UpdateWorldTap: when a long drag ends it clears isTap, and otherwise letting
    // go of the view would send the player walking.
    UpdateCameraDrag();
    if (!player->attack->isChargingModeA && !player->attack->isChargingModeB) UpdateWorldTap();
    // Presses made during a blow wait for its end. A player held fast goes on instead, as
    // UpdateMovement still takes Fire then.
    if (player->IsAttacking() && !IsHeldFast(*player)) return Keys::KeepPressed();  // it follows the blow
    HandleTypedKey();
    UpdateMovement();
    if (Take(GameKey::Down)) player->motion->bobFrames = 0;
    Keys::ClearPressed();
    // Reached only when no return above was taken, so the flag waits for the first step that gets
    // as far as UpdateMovement.
    skipKeysThisFrame = false;
}

void PlayerControls::PerformSoftKeys() {
    if (InfoPopup::pagedPopup) return;
    using Keyed = std::pair<int, Ref<Command>>;
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    // A prompt that is shown but not listening blocks the screen's commands too.
    if (prompt->isShown && !prompt->IsListening()) return;
    const Ref<GameScreen> screen = GameScreen::Instance();
    const Array<Keyed> commands = prompt->isShown ? Array<Keyed>{{GameKey::LeftSoft, prompt->sendCommand},
                                                                 {GameKey::RightSoft, prompt->closeCommand}}
                                                  : Array<Keyed>{{GameKey::LeftSoft, screen->leftCommand},
                                                                 {GameKey::RightSoft, screen->rightCommand},
                                                                 {GameKey::Fire, screen->centreCommand}};
    // Runs one command a step at most, and the first in the list wins.
    for (const auto &[key, command] : commands)
        if (command && ScreenBase::TakeSoftKey(key, command)) return command->Perform();
}

void PlayerControls::TypeChallenge(int code) {
    constexpr int letters = 5;
    // Only the display is changed: 'a' is shown as 'A' and a control code as '-', while the server
    // gets the code as typed. The display keeps the last five, so 'f' after ABCDE leaves BCDEF.
    const int shown = code < ' ' ? '-' : code >= 'a' && code <= 'z' ? code - 'a' + 'A' : code;
    challenge.typed += static_cast<char>(shown);
    if (std::ssize(challenge.typed) > letters) challenge.typed.erase(0, 1);
    RequestService::SendCaptchaChar(static_cast<char32_t>(code));
}

void PlayerControls::ResetInputState() {
    CommandMenu::instance->Drop();
    Reset();
    // Comes last and sets controlsActive anew, on for the living and off for the dead.
    OfferRevival(*Player::Me());
}

// ---- Running, jumping, flying.

void PlayerControls::StartJump(int xSpeed) {
    Player &player = *Player::Me();
    // Reported while the player is still on the ground, before JumpOn changes state and speed.
    player.ReportMove();
    JumpOn(player, xSpeed);
}

// Lets the player's state decide what the held keys mean. A key against the facing direction costs
// one step: facing right with Left held, the first step only sets direction to -1 and the next one
// sets vx to -speed.
void PlayerControls::UpdateMovement() {
    Player &player = *Player::Me();
    if (IsHeldFast(player)) {
        if (Take(GameKey::Fire)) Targeting::Act(true);
        return;
    }
    // Looked at only on the ground. In the air a busy player can still be steered.
    const bool isStuck = player.IsBusy();
    // Left wins when both are held.
    const int way = IsHeld(GameKey::Left) ? -1 : IsHeld(GameKey::Right) ? 1 : 0;
    const bool isUp = IsHeld(GameKey::Up);
    // Noted before it is known whether the player can move, so trying is enough for IsInCharge.
    if (way != 0 || isUp) lastStepTime = GameTime::now;
    switch (player.state) {
        case Character::Standing:
            // Stands before Fire, so the skipped step doesn't act either. The other states don't
            // look at this flag.
            if (skipKeysThisFrame) return;
            if (Take(GameKey::Fire)) return Targeting::Act(false);
            if (isStuck) return;
            if (isUp) return StartJump(0);
            if (way == 0) return;
            StopAutoFight();
            if (Turned(player, way)) return;
            player.ReportMove();
            player.state = Character::Running;
            player.vx = way * player.speed;
            return player.ReleaseHold();

        case Character::Running:
            if (Take(GameKey::Fire)) return Targeting::Act(true);
            if (isStuck) return;
            if (isUp) {
                player.ReportMove();
                // Keeps the running speed, where a jump from standing starts with 0.
                return JumpOn(player, player.vx);
            }
            // Letting go changes neither state nor vx here.
            if (way == 0) return;
            StopAutoFight();
            if (!Turned(player, way)) player.vx = way * player.speed;
            return;

        case Character::Jumping:
            // Needs no key: being in a jump is enough to disarm the automatic fight.
            StopAutoFight();
            if (Take(GameKey::Fire)) Targeting::Act(true);
            if (way != 0 && !Turned(player, way)) player.vx = way * player.speed;
            // Holding Up renews the lift once the rise has slowed from -10 to -3 or less. Each
            // renewal adds one to stateFrame, so counting from 0 after JumpOn, eight of them pass,
            // at 0 to 7.
            if (isUp && CanFly(player) && player.stateFrame <= 7 && player.vy >= -3) {
                ++player.stateFrame;
                player.vy = -7;
            }
            return;

        case Character::Falling:
            if (Take(GameKey::Fire)) Targeting::Act(true);
            // There is no return here, so a held direction still steers in the same step.
            // RiseAgain has set stateFrame to 0, which keeps the switch to Flying below from
            // undoing the new jump.
            if (isUp && CanFly(player)) RiseAgain();
            if (way == 0) return;
            StopAutoFight();
            if (Turned(player, way)) return;
            player.vx = way * player.speed;
            // Steering long enough in a fast fall turns it into level flight. The count goes up
            // whatever vy is: with stateFrame at 5, a vy of 7 switches now, while a vy of 6 has to
            // wait for a faster fall.
            if (++player.stateFrame > 5 && player.vy > 6) {
                player.state = Character::Flying;
                player.stateFrame = player.vy = 0;
            }
            return;

        case Character::Flying:
            if (Take(GameKey::Fire)) Targeting::Act(true);
            if (isUp && CanFly(player)) return RiseAgain();
            if (way != 0 && !Turned(player, way)) player.vx = way * (player.speed + 1);
            return;
    }
}

void PlayerControls::RiseAgain() {
    constexpr int farX = 96, farY = 24;
    Player &player = *Player::Me();
    StopAutoFight();
    // Repeated lifts would send a report each time. This one goes out only when the player is more
    // than 96 across or 24 up or down from the place last sent.
    if (std::abs(player.x - player.lastSentX) > farX || std::abs(player.y - player.lastSentY) > farY)
        player.ReportMove();
    JumpOn(player, player.vx);
}

// ---- A finger on the world.

namespace {

// A tap takes two steps. Until the second one lastTapTime is non-zero; after it doubleTapArmed and
// doubleTapStart open the time for a double tap.
std::int64_t lastTapTime = 0, doubleTapStart = 0;
bool wasTapHandled = false, doubleTapArmed = false;
// Where the view stood at the tap, so that the second step still means the same place on the map
// if the view has moved since.
int tapCameraX = 0, tapCameraY = 0;

struct {
    WeakRef<MapActor> actor;
    std::int64_t time = 0;
    int x = 0, y = 0;  // on the screen
} lastTapped;

void Remember(const Ref<MapActor> &actor) {
    lastTapped = {actor, GameTime::now, Pointer::x, Pointer::y};
}

// Compares x only, with the full width allowed on either side: somebody at 200 who is 30 wide is
// hit from 171 to 229.
bool IsUnderFinger(const Ref<MapActor> &actor, int x) {
    return actor && std::abs(x - actor->GetX()) < actor->GetWidth();
}

// The first tap on somebody sets out for them, and the view moves along. The next one is for them, too, where
// they are now or where the finger has stayed.
Ref<MapActor> FindTappedAgain(int x, int y) {
    constexpr int aMoment = 1000, near = 20;
    const Ref<MapActor> actor = lastTapped.actor.Lock();
    if (!actor || actor->IsInactive() || GameTime::now - lastTapped.time > aMoment || InfoPopup::currentPopup)
        return nullptr;
    const bool hasStayed =
        std::abs(Pointer::x - lastTapped.x) <= near && std::abs(Pointer::y - lastTapped.y) <= near;
    return hasStayed || actor == Targeting::FindObjectAt(x, y) ? actor : nullptr;
}

// The label of a gateway or a thing, or what somebody said.
bool TapLabelAt(int x, int y) {
    constexpr int flash = 10;
    for (const Ref<MapLabel> &label : MapLabel::labels) {
        if (!label->command || !label->IsSeen() || !label->box.Has(x, y)) continue;
        // The label's command isn't performed here; the tap only starts the highlight's countdown.
        // The first label that fits takes the tap.
        label->SetHighlightCountdown(flash);
        return true;
    }
    return false;
}

// Whoever fights doesn't change their mind by a slip of the finger.
bool IsOutOfFight(const Ref<MapActor> &actor) {
    const Player &player = *Player::Me();
    const Ref<Character> character = actor.As<Character>();
    // All of this must hold, so a monster or an item, which is no Character, can still be picked
    // during a fight.
    return player.IsPkMode3Or4() && player.focusCharacter && character &&
           character->state != Character::Dying && !character->IsPkMode3Or4() &&
           character != player.focusCharacter.Lock();
}

// True when the tap has done its work.
bool PickTarget(int x, int y) {
    // The result goes into wasTapHandled. False lets TapOnce follow in the next step, which is how
    // a tap on somebody new both sets the focus and starts the walk.
    const Ref<Player> player = Player::Me();
    const Ref<MapActor> actor = Targeting::FindObjectAt(x, y);
    const bool isUnderFinger = IsUnderFinger(actor, x);
    // A tap beside everybody stores nobody, so the next one isn't taken as a second tap on an
    // earlier actor.
    Remember(isUnderFinger ? actor : nullptr);
    if (!actor) return false;
    if (IsOutOfFight(actor)) {
        PlayerControls::WalkToPoint(x, y);
        return false;
    }
    // Whoever is still being read has no more to say, and a tap beside them only leads there.
    const bool talks = actor == player->focusAura.Lock() && isUnderFinger &&
                       TileMap::mapId != TileMap::CompanionMap && !InfoPopup::currentPopup;
    const Ref<Character> other = player->focusCharacter.Lock();
    const bool isEnemy = actor == other && player->CanAttackCharacter(other);
    // Only what already has the focus is selected at the first tap; others just get the focus
    // below.
    if (talks || isEnemy || actor == player->focusMonster.Lock() || actor == player->focusItem.Lock()) {
        Targeting::SelectTarget(actor);
        return true;
    }
    if (!World::IsPlayerBusy() && !player->IsAttacking()) player->SetFocus(actor);
    return false;
}

void TapOnce(int x, int y) {
    if (TapLabelAt(x, y)) return;
    PlayerControls::WalkToPoint(x, y);
    // The mark goes to the goal, which WalkToPoint may have moved to the ground, and not to the
    // finger. Without a goal there is none.
    if (const Ref<TargetPoint> goal = Player::Me()->walkTarget) Targeting::MarkTap(goal->x, goal->y);
}

void TapTwice(const Ref<MapActor> &actor, int x, int y) {
    // Renews time and place, so a third tap within the next second is for the same actor again.
    Remember(actor);
    const Ref<Player> player = Player::Me();
    const Ref<Monster> monster = actor.As<Monster>();
    // Nobody there, or a monster that can't be attacked: the second tap is then an ordinary one.
    if (!actor || (monster && !World::CanAttackMonster(monster))) return TapOnce(x, y);
    if (Targeting::IsBlockedToward(actor) || PlayerControls::challenge.isActive) return;
    if (IsOutOfFight(actor)) return PlayerControls::WalkToPoint(x, y);
    player->SetFocus(actor);
    Targeting::SelectTarget(actor);
}

}  // namespace

void PlayerControls::UpdateWorldTap() {
    constexpr int doubleTapMillis = 300;
    // A tap waiting for its second step isn't lost here, since lastTapTime is left as it is.
    if (World::IsPlayerBusy()) return;
    const std::int64_t now = GameTime::now;
    // Second step of a tap. The waiting time is cleared even if PickTarget has done the work, and
    // new input isn't looked at until the step after.
    if (std::exchange(lastTapTime, 0) != 0) {
        if (!wasTapHandled) {
            TapOnce(Pointer::x + tapCameraX, Pointer::y + tapCameraY);
            doubleTapArmed = true;
            doubleTapStart = now;
        }
        return;
    }
    if (!Pointer::isTap || !Pointer::isUp) return;
    // Uses up the release, so that the same tap isn't found again in a later step.
    Pointer::isUp = false;
    const int x = Pointer::x + Camera::x, y = Pointer::y + Camera::y;
    // The exchange comes first, so a tap that is too late also ends the waiting. 299 milliseconds
    // after TapOnce still count, 300 don't.
    const bool isDoubleTap = std::exchange(doubleTapArmed, false) && now - doubleTapStart < doubleTapMillis;
    const Ref<MapActor> again = FindTappedAgain(x, y);
    if (again || isDoubleTap) return TapTwice(again ? again : Targeting::FindObjectAt(x, y), x, y);
    wasTapHandled = PickTarget(x, y);
    lastTapTime = now;
    tapCameraX = Camera::x;
    tapCameraY = Camera::y;
}

// To the ground below or above the point, as far as the player can get there.
void PlayerControls::WalkToPoint(int x, int y) {
    constexpr int tile = TileMap::tileSize, edge = 48, reach = 60, onFoot = 1000, straight = 12, high = 50;
    const Ref<Player> player = Player::Me();
    if ((TouchControls::joystick && TouchControls::joystick->IsEngaged()) || InputPrompt::Instance()->isShown)
        return;
    int goalX = x, goalY = y;
    // Near either side of the map the goal is the border itself, at the height of the tap and
    // without a search for ground.
    if (x > TileMap::pixelWidth - edge) {
        goalX = TileMap::pixelWidth;
    } else if (x < edge) {
        goalX = 0;
    } else {
        player->motion->bobFrames = 0;
        // A tap below the player and at most 12 to the side has nowhere to lead.
        if (y > player->y && std::abs(x - player->x) <= straight) {
            player->walkTarget = nullptr;  // the player is there already
            return;
        }
        bool isGround = false;
        for (int below = y; below < TileMap::pixelHeight - tile && !isGround; below += tile) {
            if (!TileMap::IsGround(x, below)) continue;
            goalY = TileMap::SnapToTile(below);
            isGround = true;
        }
        // Ground above the point is searched only if there was none below: up to 60 for those who
        // can fly, 1060 for those on foot.
        const int range = reach + (CanFly(*player) ? 0 : onFoot);
        for (int above = goalY; above > goalY - range && !isGround; above -= tile) {
            if (!TileMap::IsGround(x, above)) continue;
            goalY = TileMap::SnapToTile(above);
            isGround = true;
        }
        // With a tap at 200 and ground at 288 the drop is 88, more than 60, so a flying player
        // heads for 200 and not for the ground.
        if (CanFly(*player) && goalY - y > reach) goalY = y;  // stays in the air
        if (!isGround && player->y - goalY > high) player->motion->bobFrames = 20;
    }
    // Must come before the new goal is set, because it clears walkTarget.
    TakeOver();
    player->walkTarget = Make<TargetPoint>(goalX, goalY);
    // Lets IsInCharge tell this goal from a walkTarget set by something else.
    chosenTarget = player->walkTarget;
    player->direction = goalX >= player->x ? 1 : -1;
}

// Drops the approach, the walk and the command that was to follow, then notes the time, so that
// IsInCharge holds from this moment.
void PlayerControls::TakeOver() {
    const Ref<Player> player = Player::Me();
    Player::approachCountdown = 0;
    player->walkTarget = nullptr;
    player->pendingCommand = nullptr;
    lastStepTime = GameTime::now;
    StopAutoFight();
}

// ---- Looking around.

void PlayerControls::UpdateCameraDrag() {
    constexpr int slop = 15;
    static bool isCandidate = false;
    static int lastX = 0, lastY = 0;
    if (TouchControls::joystickMode == 1 || (TouchControls::joystick && TouchControls::joystick->IsEngaged()))
        return;
    // True only in the first step of a press, so the drag is measured from where the finger came
    // down.
    if (Pointer::isDown && !std::exchange(isCandidate, true)) {
        lastX = Pointer::x;
        lastY = Pointer::y;
    }
    if (!isCandidate) return;
    const bool isFar =
        std::abs(Pointer::x - Pointer::pressX) > slop || std::abs(Pointer::y - Pointer::pressY) > slop;
    // Once set it stays until the finger is lifted, so a drag that returns to its start still
    // moves the view.
    if (isFar) Pointer::dragsView = true;
    if (Pointer::dragsView) {
        // Moves by what was added since the last step. The first time this includes the way within
        // the slop: down at 100, nothing at 110, then 18 at once at 118.
        Camera::Drag(Pointer::x - lastX, Pointer::y - lastY);
        lastX = Pointer::x;
        lastY = Pointer::y;
    }
    if (Pointer::isDown && !Pointer::isUp) return;
    isCandidate = Pointer::dragsView = false;
    if (isFar) Pointer::isTap = false;
}

// Clearing lastTapTime drops a tap that waits for its second step. wasTapHandled can stay, as it
// is read only while that time is set.
void PlayerControls::Reset() {
    skipKeysThisFrame = Pointer::dragsView = false;
    Pointer::afterglow = 0;
    lastTapTime = 0;
    doubleTapArmed = false;
    lastTapped = {};
}
