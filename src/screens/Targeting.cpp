/*
 * Turns a tap or the fire key into an action on whatever the player has in focus. Act deals with
 * gateways and special skills, then ActOnFocus picks the handler for a monster, an NPC, another
 * character or an item. A handler that finds the target too far away sets a walk target and a
 * pending command that calls Act again, so one press can lead through several rounds.
 * approachCountdown, kept in Player, makes StrikeOn repeat Act, while the pauses and the pending
 * tap are kept here.
 */
#include "screens/Targeting.h"

#include <algorithm>
#include <limits>

#include "actors/AuraCharacter.h"
#include "actors/CharacterConditions.h"
#include "actors/ClanInfo.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/TargetPoint.h"
#include "actors/TaskRecord.h"
#include "actors/effects/SpriteEffectBase.h"
#include "actors/effects/TargetEffect.h"
#include "actors/skills/SkillLevel.h"
#include "auto/AutoPlaySettings.h"
#include "auto/Job.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/ItemCommands.h"
#include "screens/PlayerControls.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "ui/StatusNotice.h"
#include "world/Background.h"
#include "world/MapGateway.h"
#include "world/MapItem.h"
#include "world/MapLabel.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving(Targeting::Reset);

// Whoever has begun to act doesn't run on. Other keys and taps mean something else, and wait for their turn.
void ReleaseKeys() {
    Keys::ClearHeld();
    for (int key : {GameKey::Up, GameKey::Down, GameKey::Left, GameKey::Right, GameKey::Fire})
        Keys::pressed[key] = false;
}

// Beside a gateway that would take the player away from there.
int BesideGateways(const Player &player, int x, int y) {
    // With a gateway from 100 to 140 and a goal of 120, a player at 50 is sent to 80. One at 100
    // or beyond is sent to 160. Manual gateways are ignored, as they don't act by themselves.
    constexpr int room = 20;
    for (const Ref<MapGateway> &gateway : TileMap::gateways)
        if (!gateway->isManual && gateway->Holds(x, y))
            return player.x < gateway->left ? gateway->left - room : gateway->right + room;
    return x;
}

// Goes there, and acts again on arrival, if it's still for the same person. Who gets nowhere gives up.
void WalkAndActAgain(Player &player, int toX, int y) {
    constexpr int near = 20;
    const int x = BesideGateways(player, toX, y);
    // Only matters when a gateway has shifted the goal. Without it, a player already waiting
    // beside the gateway would be sent to the same spot again and again.
    const bool isAsNearAsCanBe = x != toX && std::abs(player.x - x) < near && std::abs(player.y - y) < near;
    if (player.IsRightAbove(x, y) || isAsNearAsCanBe) return;
    player.walkTarget = Make<TargetPoint>(x, y);
    const Ref<Character> person = player.focusCharacter.Lock();
    // Runs on arrival and keeps the starting position. If the player hasn't moved since, the way
    // is blocked, and the approach ends instead of starting the same walk again.
    player.pendingCommand = Make<Command>("", [person, startX = player.x, startY = player.y] {
        const Player &player = *Player::Me();
        if (player.x == startX && player.y == startY) {
            Player::approachCountdown = 0;
        } else if (player.focusCharacter.Lock() == person) {
            Targeting::Act(true);
        }
        ReleaseKeys();
    });
    ReleaseKeys();
}

int SideOf(const Player &player, int x) {
    return player.x <= x ? -1 : 1;  // of the target, where the player stands
}

void Face(Player &player, int x) {
    player.direction = player.x <= x ? 1 : -1;
}

int SpacingFor(bool hasFarReach) {
    return hasFarReach ? 60 : 20;
}

// In range: stands where the blow can land, further off where the target needs room. True when it can from
// here.
bool TakeStand(Player &player, int targetX, int targetY, bool staysLevel, bool hasFarReach, int room = 0) {
    const int dx = std::abs(player.x - targetX), dy = std::abs(player.y - targetY);
    constexpr int level = 31, fadeSteps = 10;
    // The target is more above or below than beside the player, for example 10 across and 40 up.
    // The player first goes to its height, one pixel onward in the direction faced, and the blow
    // waits for the next Act.
    if (dx < dy && dy >= level && staysLevel) {
        WalkAndActAgain(player, player.x + player.direction, targetY);
        return false;
    }
    if (hasFarReach && dx < 20) player.SetLastPosition(player.x, player.y, fadeSteps);
    const int side = SideOf(player, targetX), spacing = SpacingFor(hasFarReach);
    // Looks 3 below the feet. A player who has ground there isn't moved to a spot that has none,
    // and strikes from the present place instead.
    const bool hasBetterGround = TileMap::IsGround(player.x, player.y + 3) &&
                                 !TileMap::IsGround(targetX + side * spacing, player.y + 3);
    if (dx <= spacing && !hasBetterGround) {
        // A player at 90 with a target at 100, a spacing of 20 and no extra room is moved to 80
        // and turned right. The move is reported only after the position and direction are set.
        player.x = BesideGateways(player, targetX + side * (spacing + room), player.y);
        Face(player, targetX);
        player.ReportMove();
    }
    ReleaseKeys();
    return true;
}

// True when a skill may be used on the monster now; otherwise the player is on the way.
bool ActOnMonster(const Ref<Monster> &monster) {
    const Ref<Player> player = Player::Me();
    // The focus is cleared, but monster stays valid because the caller holds its own strong
    // reference.
    if (monster->IsSpecialMonster() && monster->state == Monster::Resting) {
        player->focusMonster = nullptr;
        player->walkTarget = nullptr;
    }
    Player::autoFightArmed = true;
    const Ref<SkillLevel> skill = player->currentSkill;
    if (!World::CanAttackMonster(monster) || !skill || skill->skillTemplate->IsType3()) return false;
    // An ultimate skill is only selected here, and false is returned, so that Act doesn't use it a
    // second time. With any other skill, an inactive monster is left alone.
    if (monster->IsInactive() || skill->skillTemplate->IsUltimate()) {
        if (!skill->skillTemplate->IsUltimate()) return false;
        Face(*player, monster->x);
        SkillBar::SelectSkill(skill);
        return false;
    }
    if (!SkillBar::CheckSkillUsable()) return false;
    Face(*player, monster->x);
    player->vx = 0;

    constexpr int standsAnywhere = 20, margin = 20, farReach = 100;
    const int room = monster->IsSpecialMonster() ? 30 : 0;  // large ones are hit from beside them
    const bool hasFarReach = skill->rangeX > farReach;
    // The reach must cover the spot where TakeStand will put the player. With a rangeX of 40 and a
    // room of 30 that spot is 50 away, so the reach becomes 50; with 40 the player would be out of
    // range after taking a stand.
    const int reachX = std::max(skill->rangeX, room > 0 ? SpacingFor(hasFarReach) + room : 0);
    const int dx = std::abs(player->x - monster->x), dy = std::abs(player->y - monster->y);
    if (dx > reachX || dy > skill->rangeY) {
        // Stops short of the full range: with a rangeX of 60 and an ordinary monster at 300, a
        // player on the left walks to 260. The lower limit of 0 keeps the goal from landing on the
        // far side. If only the height is out of range, the goal is the monster's own x.
        const int keep = std::max(skill->rangeX - margin - room, 0);
        WalkAndActAgain(*player, dx > reachX ? monster->x + SideOf(*player, monster->x) * keep : monster->x,
                        monster->y);
        return false;
    }
    if (skill->skillTemplate->id == standsAnywhere) return true;
    const Ref<MonsterTemplate> kind = monster->GetTemplate();
    // Only flying monsters make TakeStand bring the player level first. A monster without a
    // template counts as one on the ground.
    const bool isInTheAir = kind && kind->moveKind == MonsterTemplate::Flies;
    return TakeStand(*player, monster->x, monster->y, isInTheAir, hasFarReach, room);
}

void TalkTo(const Ref<AuraCharacter> &npc) {
    constexpr int farBelow = 40, near = 60, pause = 50;
    const Ref<Player> player = Player::Me();
    Face(*player, npc->x);
    npc->direction = -player->direction;
    // The distance counts both ways: whoever is more than 40 above or below is put 40 above the
    // NPC and falls from there.
    if (std::abs(player->y - npc->y) > farBelow) {
        player->y = npc->y - farBelow;
        player->state = Character::Falling;
    }
    if (std::abs(player->x - npc->x) >= near) {
        // The random part spreads players out, from 20 to 39 away on the side they came from. That
        // is inside the limit of 60, so the next call goes on to talk.
        const int distance = GameUtil::RandomBelow(20) + 20;
        return WalkAndActAgain(*player, npc->x + SideOf(*player, npc->x) * distance, player->y);
    }
    ReleaseKeys();
    // Repeated presses or Act calls would otherwise send a menu request each time.
    if (Targeting::npcTalkPause > 0) return;
    // The first task leads past two people who have nothing to say yet.
    const Ref<TaskRecord> task = player->task;
    // At step 3 of task 0 the NPC with template 4 is still silent, while the one with template 3
    // already answers.
    const bool isTooEarly =
        task && task->taskId == 0 &&
        ((npc->templateId == 4 && task->stepIndex <= 3) || (npc->templateId == 3 && task->stepIndex <= 2));
    if (isTooEarly) return;
    Targeting::npcTalkPause = pause;
    // From here IsWaiting is true and ActOnFocus refuses further actions until the notice is
    // hidden. The position is reported before the menu request because the player may just have
    // been moved.
    StatusNotice::ShowWaiting();
    player->ReportMove();
    Jobs::HearPlayerTalk();
    RequestService::SendOpenNpcMenu(npc->templateId);
}

void LookAt(const Ref<Character> &other) {
    constexpr int nearX = 60, nearY = 40;
    const Ref<Player> player = Player::Me();
    if (std::abs(player->x - other->x) >= nearX || std::abs(player->y - other->y) >= nearY) {
        const int distance = GameUtil::RandomBelow(20) + 20;
        return WalkAndActAgain(*player, other->x + SideOf(*player, other->x) * distance, other->y);
    }
    Keys::ClearHeld();
}

bool ActOnCharacter(const Ref<Character> &other) {
    constexpr int farReach = 60, margin = 20;
    const Ref<Player> player = Player::Me();
    Face(*player, other->x);
    // Type 2 skills may also be used on characters who can't be attacked. With other skills the
    // player just walks up to them.
    if (!player->CanAttackCharacter(other) && !player->IsCurrentSkillType2()) {
        LookAt(other);
        return false;
    }
    const Ref<SkillLevel> skill = player->currentSkill;
    if (!skill || !SkillBar::CheckSkillUsable()) return false;
    const int dx = std::abs(player->x - other->x), dy = std::abs(player->y - other->y);
    if (dx > skill->rangeX || dy > skill->rangeY) {
        const int keep = skill->rangeX - margin;
        WalkAndActAgain(*player, dx > skill->rangeX ? other->x + SideOf(*player, other->x) * keep : other->x,
                        other->y);
        return false;
    }
    // The blow counts as far-reaching above 60 here, but above 100 for monsters. Height is not
    // evened out first for characters.
    return TakeStand(*player, other->x, other->y, false, skill->rangeX > farReach);
}

}  // namespace

// ---- The fire key.

void Targeting::Act(bool attackOnly) {
    const Ref<Player> player = Player::Me();
    // A flagged gateway comes before an ordinary one at the same place.
    Ref<MapGateway> gateway = player->FindFlaggedGatewayHere();
    if (!gateway) gateway = player->FindGatewayHere();
    const Ref<Monster> monster = player->focusMonster.Lock();
    // While the focused monster has this flag set, fire doesn't take the player through a gateway
    // and falls through to the fight.
    const bool isBarred = monster && monster->statusFlags[0];
    if (gateway && !attackOnly && !isBarred) return gateway->label->command->Perform();
    if ((TileMap::mapId == TileMap::CompanionMap && player->focusAura) || player->state == Character::Dead)
        return;

    player->vx = player->vy = 0;
    // Whoever strikes doesn't mean their own pupil: the nearest enemy is aimed at next.
    const Ref<Character> character = player->focusCharacter.Lock();
    if (!attackOnly && character && character->IsPupil() && !player->IsCurrentSkillType2() &&
        !player->CanAttackCharacter(character)) {
        player->focusCharacter = nullptr;
        return;
    }
    // Type 3 skills need no approach, so they skip ActOnFocus together with its range, obstacle
    // and busy checks.
    if (player->IsCurrentSkillType3() && player->HasAttackableFocus()) {
        if (SkillBar::CheckSkillUsable()) player->UseCurrentSkill();
        return;
    }
    // False also covers a walk just begun, a talk and a pick-up, all of which are complete for
    // this call without using a skill.
    if (!ActOnFocus()) return;
    if (player->IsCurrentSkill10Or11() && player->HasAttackableFocus()) {
        if (SkillBar::CheckSkillUsable()) {
            player->StartChargeSkill();
        } else {
            player->StopAttacking();
        }
    } else {
        player->UseCurrentSkill();
    }
}

bool Targeting::ActOnFocus() {
    constexpr int healing = 6;
    const Ref<Player> player = Player::Me();
    const Ref<Monster> monster = player->focusMonster.Lock();
    const Ref<AuraCharacter> npc = player->focusAura.Lock();
    const Ref<Character> character = player->focusCharacter.Lock();
    // IsBlockedToward does more than test: when it finds a ceiling it also cancels the walk and
    // the approach.
    if (IsBlockedToward(character) || IsBlockedToward(monster) || IsBlockedToward(npc) ||
        InputPrompt::Instance()->isShown || StatusNotice::IsWaiting() || player->IsBusy())
        return false;
    const int skill = player->CurrentSkillId();
    // With this skill chosen, an item in focus comes before any monster, NPC or character.
    if (skill == healing && player->focusItem) {
        ApproachFocusedItem();
        return false;
    }
    // Such a skill is used on the spot when neither an NPC nor a character is in focus, even if a
    // monster is.
    if (player->IsCurrentSkillType2() && !npc && !character && skill != healing)
        return SkillBar::CheckSkillUsable();
    if (monster) return ActOnMonster(monster);
    if (npc) {
        TalkTo(npc);
        return false;
    }
    if (character) return ActOnCharacter(character);
    PickUpNearest();
    return false;
}

// ---- Choosing and getting there.

static bool HasPrey(const Player &player) {
    // A character in focus decides alone: one who can't be attacked means no prey, even when a
    // monster is in focus too.
    const Ref<Monster> monster = player.focusMonster.Lock();
    const Ref<Character> character = player.focusCharacter.Lock();
    return character ? player.CanAttackCharacter(character) : monster && !monster->IsInactive();
}

void Targeting::SelectTarget(const Ref<MapActor> &actor) {
    const Ref<Player> player = Player::Me();
    const Ref<Monster> monster = actor.As<Monster>();
    // Only a notice: the tap still leads to the attack below.
    if (monster && player->focusMonster == monster && !AutoPlaySettings::IsPrey(monster->templateId))
        NoticeBubble::ShowNotice("Quái đang đánh không có trong danh sách tàn sát");
    const bool isTalk = player->focusAura && player->focusAura.Lock() == actor;
    // Blindness rules out every target except the NPC already in focus.
    if ((!isTalk && player->conditions->blindness.IsOn()) || IsBlockedToward(actor)) return;
    // Must come before Act, which can clear the focus that PointAt reads to choose its mark. The
    // old walk target is also dropped first, because Act may set a new one.
    PointAt(actor);
    player->walkTarget = nullptr;
    player->vx = player->vy = 0;
    actor->WakeUp();
    if (HasPrey(*player)) Player::approachCountdown = approachSteps;
    Act(true);
    MarkTap(actor->GetX(), actor->GetY());
}

void Targeting::MarkTap(int x, int y) {
    tapX = x;
    tapY = y;
    tapPending = true;
}

// Only targets above the player can be blocked. The test goes up the player's own column in steps
// of 5, not along the line to the target: from 100 to 80 it looks at 100, 95, 90 and 85.
bool Targeting::IsBlockedToward(const Ref<MapActor> &actor) {
    const Ref<Player> player = Player::Me();
    if (!actor || actor->GetY() >= player->y) return false;
    for (int y = player->y; y > actor->GetY(); y -= 5) {
        if (!TileMap::TestTileFlag(player->x, y, TileMap::Ceiling)) continue;
        Player::approachCountdown = 0;
        player->walkTarget = nullptr;
        return true;
    }
    return false;
}

void Targeting::PointAt(const Ref<MapActor> &actor) {
    constexpr int pause = 10, attackMark = 135, plainMark = 136;
    // UpdateTapMarker counts this pause down, so quick taps don't pile up marks.
    if (!actor || pointerPause > 0) return;
    pointerPause = pause;
    const Ref<Player> player = Player::Me();
    const int distance = std::abs(player->x - actor->GetX());
    // The mark grows with the horizontal distance: 80 gives size 1, 81 gives 2, 400 gives 3 and
    // 401 gives 4.
    const int size = distance <= 80 ? 1 : distance <= 200 ? 2 : distance <= 400 ? 3 : 4;
    const Ref<Character> character = player->focusCharacter.Lock();
    const bool isEnemy = actor == player->focusMonster.Lock() ||
                         (character && actor == character && player->CanAttackCharacter(character));
    const bool isFriend =
        actor == player->focusAura.Lock() || actor == player->focusItem.Lock() || actor == character;
    if (isEnemy || isFriend)
        TargetEffect::StartAt(isEnemy ? attackMark : plainMark, actor->GetX(), actor->GetY(), size);
}

void Targeting::PickUpNearest() {
    // Goes on after the message as well; with no item in focus the next call returns at once.
    if (!Player::Me()->FocusNearestItem()) ItemCommands::SayBagIsFull();
    ApproachFocusedItem();
}

void Targeting::ApproachFocusedItem() {
    constexpr int near = 40, precious = 673;
    const Ref<Player> player = Player::Me();
    const Ref<MapItem> item = player->focusItem.Lock();
    if (!item) return;
    Face(*player, item->x);
    // 40 across is still near enough, but 40 up or down is not. On arrival Act comes back here
    // through ActOnFocus and then sends the request.
    if (std::abs(player->x - item->x) > near || std::abs(player->y - item->y) >= near)
        return WalkAndActAgain(*player, item->x, item->y);
    ReleaseKeys();
    if (item->itemTemplate && item->itemTemplate->id == precious) return AskPickUpItem673();
    RequestService::SendPickItem(item->itemId);
}

void Targeting::AskPickUpItem673() {
    constexpr int itsPicture = 5820;
    const Ref<Player> player = Player::Me();
    const Ref<MapItem> item = player->focusItem.Lock();
    if (!item) return;
    // Keeps the id rather than reading the focus later, since the player may aim at something else
    // before answering.
    const auto pickUp = [id = item->itemId] {
        SpriteEffectBase::RemovePopups();
        RequestService::SendPickItem(id);
    };
    CommandMenu::instance->Open(
        {Make<Command>("Có", pickUp), Make<Command>("Không", SpriteEffectBase::RemovePopups)});
    const auto speaker = Make<AuraCharacter>();  // only a face
    speaker->avatarImageId = NoticeBubble::FaceOf(player->race);
    InfoPopup::CreateForText("Bạn có chắc muốn nhặt vật phẩm này không ?", speaker, itsPicture);
}

// ---- Who is there.

namespace {

struct Nearest {
    int x, y, margin;
    Ref<MapActor> actor{};
    int distance = std::numeric_limits<int>::max();

    // Tells whether the point hits the actor, even when a nearer one is already kept; FindWithin
    // relies on this for NPCs. Distance is the sum of both axes, and on a tie the earlier one
    // stays.
    bool Consider(const Ref<MapActor> &other) {
        const int dx = std::abs(x - other->GetX()), dy = std::abs(y - other->GetY());
        // Large monsters are aimed at above their feet, but a finger may mean any part of them.
        const Ref<Monster> monster = other.As<Monster>();
        const int bottom = monster ? std::max(monster->y, other->GetY()) : other->GetY();
        // GetY is the lower edge of the box. With a width of 40 and a margin of 10, a tap up to 30
        // to either side counts.
        const bool isHit = dx <= other->GetWidth() / 2 + margin &&
                           y >= other->GetY() - other->GetHeight() - margin && y <= bottom + margin &&
                           !other->IsInactive();
        if (!isHit || dx + dy >= distance) return isHit;
        actor = other;
        distance = dx + dy;
        return true;
    }
};

Ref<MapActor> FindWithin(int margin, int x, int y) {
    Nearest nearest{x, y, margin};
    const Ref<Player> player = Player::Me();
    for (const Ref<Monster> &monster : World::monsters)
        if (monster != player->petMonster) nearest.Consider(monster);
    // Noted before the NPCs are tried. If no monster was hit, the first visible NPC under the
    // point wins at once, ahead of items and people; otherwise it competes by distance.
    const bool hitMonster = static_cast<bool>(nearest.actor);
    for (const Ref<AuraCharacter> &npc : World::npcs)
        if (npc->CanBeSeen() && nearest.Consider(npc) && !hitMonster) return npc;
    for (const Ref<MapItem> &item : World::mapItems) nearest.Consider(item);
    const auto considerPeople = [&](bool pupils) {
        for (const Ref<Character> &character : World::characters)
            if (character->CanBeSeen() && character->IsPupil() == pupils) nearest.Consider(character);
    };
    considerPeople(false);
    // Pupils count only when touched exactly and when nothing else is there, so they don't get in
    // the way of other targets.
    if (!nearest.actor && margin == 0) considerPeople(true);
    return nearest.actor;
}

}  // namespace

// Whoever is under the finger comes before those who are only near it, or below a mark that is.
Ref<MapActor> Targeting::FindObjectAt(int x, int y) {
    constexpr int finger = 30, step = 10;
    Ref<MapActor> actor;
    for (int margin = 0; margin <= finger && !actor; margin += step) actor = FindWithin(margin, x, y);
    for (const Ref<AuraCharacter> &npc : World::npcs)
        if (!actor && npc->CanBeSeen() && npc->HasTaskMarkAt(x, y)) actor = npc;
    return actor;
}

// ---- Each step.

void Targeting::UpdateTapMarker() {
    constexpr int walkMark = 134, size = 3;
    if (pointerPause > 0) --pointerPause;
    // Takes the tap and clears it in one step, so each tap is looked up once.
    if (!std::exchange(tapPending, false)) return;
    const Ref<MapActor> actor = FindObjectAt(tapX, tapY);
    const Ref<Player> player = Player::Me();
    // The mark means walking, so it appears only where nothing was hit. On the companion map the
    // focused NPC counts as nothing.
    if (!actor || (TileMap::mapId == TileMap::CompanionMap && actor == player->focusAura.Lock()))
        TargetEffect::StartAt(walkMark, tapX, tapY + Background::actorYOffset / 2, size);
}

void Targeting::UpdateApproachTarget() {
    constexpr int quickly = 800;
    const Ref<Player> player = Player::Me();
    // A direction key takes control back from both the approach and automatic fighting. This comes
    // before the fire key, so a fire press in the same step no longer finds an approach to end.
    for (int key : {GameKey::Up, GameKey::Left, GameKey::Right}) {
        if (!Keys::pressed[key]) continue;
        Player::approachCountdown = 0;
        Player::autoFightArmed = false;
    }
    if (Keys::pressed[GameKey::Fire] && !InfoPopup::currentPopup && !CommandMenu::instance->isOpen) {
        const std::int64_t now = GameTime::now;
        if (Player::approachCountdown > 0) {
            Player::approachCountdown = 0;
            Keys::pressed[GameKey::Left] = Keys::pressed[GameKey::Right] = false;
        } else if (now - lastFireTime < quickly && SkillBar::CanUseCurrentSkill() && HasPrey(*player)) {
            Player::approachCountdown = approachSteps;
            Keys::pressed[GameKey::Fire] = false;
        }
        lastFireTime = now;
    }
}

void Targeting::StrikeOn() {
    const Ref<Player> player = Player::Me();
    if (player->IsDead()) Player::approachCountdown = 0;  // also for whoever stands up again
    if (Player::approachCountdown <= 0 || Player::controlsLocked || player->isInvisible ||
        player->state == Character::ServerMove)
        return;
    // Every(5) spaces out the attempts, and a walk or blow in progress is left to finish. Type 3
    // skills are never repeated this way.
    if (GameTime::Every(5) && !player->walkTarget && !player->IsCurrentSkillType3() &&
        !player->IsAttacking() && HasPrey(*player))
        Act(true);
    // Stops at 1 instead of running out: from 10 it takes nine steps, then striking goes on until
    // something sets it to 0, such as a direction key, death or a blocked path.
    if (Player::approachCountdown > 1) --Player::approachCountdown;
}

void Targeting::Reset() {
    Player::approachCountdown = pointerPause = npcTalkPause = 0;
    tapPending = false;
}
