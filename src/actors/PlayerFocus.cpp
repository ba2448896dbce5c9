// Whom the player aims at, by choice or without one, and who may fight whom.

#include <algorithm>
#include <limits>
#include <optional>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "ui/Room.h"
#include "world/Camera.h"
#include "world/MapGateway.h"
#include "world/MapItem.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// A rectangle on the map, edges included. It tests the point where an actor stands, not the
// actor's size.
struct Area {
    int left, top, right, bottom;
    bool Holds(const MapActor &actor) const {
        return left <= actor.GetX() && actor.GetX() <= right && top <= actor.GetY() && actor.GetY() <= bottom;
    }
};

// The view, larger or smaller by so much on each side.
Area View(int margin) {
    // A negative margin shrinks the view. FocusNextTargetOnScreen picks with -10 and
    // KeepsManualFocus lets go at +10, so a target chosen at the very edge can move 20 further out
    // before it is dropped.
    return {Camera::x - margin, Camera::y - margin, Camera::x + Camera::viewWidth + margin,
            Camera::y + Camera::viewHeight + margin};
}

// The larger of the two gaps, not the straight line: 30 across and 40 down make 40. A reach
// compared with it is therefore a square.
int DistanceTo(const Character &from, const MapActor &actor) {
    return std::max(std::abs(from.x - actor.GetX()), std::abs(from.y - actor.GetY()));
}

template <class T, class Condition>
Ref<T> Nearest(const Character &from, const ObjectList<Ref<T>> &actors, Condition isMeant) {
    Ref<T> nearest;
    int least = std::numeric_limits<int>::max();
    for (const Ref<T> &actor : actors) {
        const int distance = DistanceTo(from, *actor);
        // Of several equally near ones the first stays. The condition is asked only about those
        // nearer than the best so far; while none is found that is everyone, and FocusNearestItem
        // relies on it to notice a full bag.
        if (distance >= least || !isMeant(*actor)) continue;
        nearest = actor;
        least = distance;
    }
    return nearest;
}

// Where somebody has to stand to be talked to by itself.
Area TalkingRoom(const Player &player) {
    constexpr int smallNpc = 6;
    const Ref<AuraCharacter> talkingTo = player.focusAura.Lock();
    // Only the one already aimed at can shrink the room. For a player at x 500 it reaches from 420
    // to 580, but with this template from 480 to 520, so the aim is lost sooner on walking off.
    const bool isSmall = talkingTo && talkingTo->templateId == smallNpc;
    const int width = isSmall ? 20 : 80, height = isSmall ? 10 : 30;
    return {player.x - width, player.y - height, player.x + width, player.y + height};
}

Ref<AuraCharacter> NearestNpc(const Character &from, const Area &area) {
    return Nearest(from, World::npcs,
                   [&](const AuraCharacter &npc) { return npc.CanBeSeen() && area.Holds(npc); });
}

}  // namespace

// ---- As the player chooses.

void Player::SetFocus(const Ref<MapActor> &actor) {
    // Each cast gives null for an actor of another type, so writing all four slots also drops the
    // former target. The character slot stays empty for an npc, or one actor could fill two slots.
    const Ref<Monster> monster = actor.As<Monster>();
    const Ref<AuraCharacter> npc = actor.As<AuraCharacter>();
    const Ref<Character> character = npc ? nullptr : actor.As<Character>();
    const Ref<MapItem> item = actor.As<MapItem>();
    focusMonster = monster;
    focusAura = npc;
    focusCharacter = character;
    focusItem = item;
    manualFocus = true;
}

// Emptying the candidates matters too: FocusNextTargetOnScreen does nothing during an attack as
// long as the list holds something. The flags manualFocus and focusLocked are left to the caller.
void Player::ClearAllFocus() {
    focusMonster = nullptr;
    focusAura = nullptr;
    focusCharacter = nullptr;
    focusItem = nullptr;
    focusCandidates.RemoveAllElements();
}

// Clears the other slots but doesn't fill the kept one; that is up to the caller. With -1 nothing
// is kept. The automation's lock ends in either case.
void Player::ClearOtherFocus(int kept) {
    focusLocked = false;
    if (kept != MonsterSlot) focusMonster = nullptr;
    if (kept != AuraSlot) focusAura = nullptr;
    if (kept != CharacterSlot) focusCharacter = nullptr;
    if (kept != ItemSlot) focusItem = nullptr;
}

void Player::FocusNextTargetOnScreen() {
    constexpr int margin = -10, spectators = 264, neverMeant = -114;
    // During an attack the target isn't switched, unless no list has been made yet.
    if (IsAttacking() && !focusCandidates.IsEmpty()) return;
    focusCandidates.RemoveAllElements();
    const Area view = View(margin);
    auto add = [&](const Ref<MapActor> &actor) {
        if (view.Holds(*actor)) focusCandidates.AddElement(actor);
    };
    // From this height downwards on that map no people are collected, though monsters, things and
    // npcs still are.
    const bool isWatching = TileMap::mapId == TileMap::TournamentRing && y >= spectators;
    const auto addPeople = [&](bool pupils) {
        for (const Ref<Character> &other : World::characters)
            if (other->CanBeSeen() && other->charId != neverMeant && !isWatching &&
                other->IsPupil() == pupils)
                add(other);
    };
    // The order of adding is the order in which repeated calls step through the targets: other
    // people come first and pupils last.
    addPeople(false);
    // In these modes there is nobody to talk to and nothing to pick up, and only monsters that may
    // be attacked are offered.
    if (IsPkMode3Or4()) {
        focusAura = nullptr;
        focusItem = nullptr;
        for (const Ref<Monster> &monster : World::monsters)
            if (!monster->IsInactive() && World::CanAttackMonster(monster)) add(monster);
    } else {
        for (const Ref<MapItem> &item : World::mapItems) add(item);
        for (const Ref<Monster> &monster : World::monsters)
            if (!monster->IsInactive()) add(monster);
        for (const Ref<AuraCharacter> &npc : World::npcs)
            if (npc->CanBeSeen()) add(npc);
    }
    addPeople(true);
    if (focusCandidates.IsEmpty()) {
        ClearAllFocus();
        manualFocus = false;
        return;
    }
    // The list was filled just now from actors the world holds, so Lock finds each of them. A null
    // here would equal any empty slot and pass for the current target.
    const auto isFocused = [this](const WeakRef<MapActor> &candidate) {
        const Ref<MapActor> actor = candidate.Lock();
        return actor == focusMonster.Lock() || actor == focusAura.Lock() || actor == focusCharacter.Lock() ||
               actor == focusItem.Lock();
    };
    // One past the current target, and back to the start after the last: with four candidates and
    // the aim at index 3, (3 + 1) % 4 gives 0. If none of them is aimed at, it begins at 0.
    int next = 0;
    for (int i = 0; i < focusCandidates.Size(); ++i)
        if (isFocused(focusCandidates.ElementAt(i))) next = (i + 1) % focusCandidates.Size();
    SetFocus(focusCandidates.ElementAt(next).Lock());
}

bool Player::FocusNearestItem() {
    constexpr int reach = 48;
    // A thing already aimed at is kept, however far away it is.
    if (focusItem) return true;
    bool isBagFull = false;
    focusItem = Nearest(*this, World::mapItems, [&](const MapItem &item) {
        if (item.IsTaken() || DistanceTo(*this, item) > reach) return false;
        // Only untaken things within reach get this far, so the result is false just when there
        // were some and each was refused. Nothing within reach counts as success.
        isBagFull |= !item.IsWorthPicking();
        return item.IsWorthPicking();
    });
    return focusItem || !isBagFull;
}

// ---- By itself.

bool Player::KeepsManualFocus() {
    constexpr int margin = 10;
    const Area view = View(margin);
    auto isInView = [&](const auto &focus) {
        const auto actor = focus.Lock();
        return actor && !actor->IsInactive() && view.Holds(*actor);
    };
    return isInView(focusMonster) || isInView(focusAura) || isInView(focusCharacter) || isInView(focusItem);
}

void Player::UpdateAutoFocus() {
    constexpr int pause = 200;
    if (focusLocked && focusCharacter) return;
    if (IsAttacking()) {
        // Renewed on each call during an attack. Afterwards a living monster stays the target for
        // 199 more calls, and the 200th looks around again.
        focusCheckDelay = pause;
        return;
    }
    const auto forgetUnseen = [](auto &focus) {
        if (const auto other = focus.Lock(); other && !other->CanBeSeen()) focus = nullptr;
    };
    forgetUnseen(focusCharacter);
    forgetUnseen(focusAura);
    // A monster that is gone must not keep the player from what it dropped.
    if (const Ref<Monster> monster = focusMonster.Lock(); !monster || monster->IsInactive()) {
        focusMonster = nullptr;
        focusCheckDelay = 0;
    }
    // Without a living monster the delay was set to 0 just above, so the pause protects only the
    // aim at a monster.
    if (--focusCheckDelay > 0) return;

    const Ref<Character> aimedAt = focusCharacter.Lock();
    // An enemy stays aimed at, but isn't run after from beside somebody to talk to.
    const bool isFighting =
        aimedAt && CanAttackCharacter(aimedAt) && (IsPkMode3Or4() || !NearestNpc(*this, TalkingRoom(*this)));
    if (GameTime::Every(2) || isFighting) return;
    // A chosen target holds as long as it is near the view. Once it is gone the choice lapses, and
    // a new target is sought in the same call.
    if (manualFocus) {
        if (KeepsManualFocus()) return;
        manualFocus = false;
    }
    FocusNearest();
}

void Player::FocusNearest() {
    constexpr int itemReach = 48;
    const Area near = TalkingRoom(*this);
    Ref<AuraCharacter> npc = focusAura.Lock();
    // The old target is tried before new ones, in the order npc, thing, monster, character. As
    // long as it is within its area it stays, even if another is nearer, so the aim doesn't jump
    // about.
    if (npc && near.Holds(*npc)) return ClearOtherFocus(AuraSlot);
    npc = NearestNpc(*this, near);

    Ref<MapItem> item = focusItem.Lock();
    if (item && near.Holds(*item) && !IsPkMode3Or4()) return ClearOtherFocus(ItemSlot);
    // After a thing that is now out of the room, the next is sought in that room, otherwise within
    // a square of 48. A thing 60 to the side is thus found only in the first case, one 40 above
    // only in the second.
    const bool hadItem = static_cast<bool>(item);
    item = Nearest(*this, World::mapItems, [&](const MapItem &other) {
        return other.IsWorthPicking() &&
               (hadItem ? near.Holds(other) : DistanceTo(*this, other) <= itemReach);
    });

    // As far as the skill reaches: higher above than below.
    const int rangeX = currentSkill ? currentSkill->rangeX : 0,
              rangeY = currentSkill ? currentSkill->rangeY : 0;
    const int group = skillGroup ? skillGroup->index : 2, above = group == 2 || group == 4 ? -20 : -60;
    // With group 2, ranges of 40 and 30 and the player at (500, 300) this spans 450 to 550 across
    // and 250 to 330 down. It ends at most 30 below the player, whatever the skill.
    const Area reach{x - rangeX - 10, y + above - rangeY, x + rangeX + 10, y + std::min(30, rangeY + 20)};
    Ref<Monster> monster = focusMonster.Lock();
    if (monster && !monster->IsInactive() && reach.Holds(*monster)) return ClearOtherFocus(MonsterSlot);
    monster = Nearest(*this, World::monsters, [&](const Monster &other) {
        // A monster owned by a player carries that player's charId as its id; the player's own is
        // left out.
        const bool isOwnPet = other.ownedByPlayer && other.id == charId;
        return !other.IsInactive() && !isOwnPet && reach.Holds(other) &&
               (!IsPkMode3Or4() || other.ownedByPlayer);
    });
    // In a fight, people are no target unless the skill is for them.
    const bool isFighting = monster || autoFightArmed;
    const auto isMeant = [&](const Ref<Character> &other) {
        return !other->IsPupil() && (!isFighting || IsCurrentSkillType2() || CanAttackCharacter(other));
    };
    Ref<Character> character = focusCharacter.Lock();
    if (character && character->CanBeSeen() && reach.Holds(*character) && isMeant(character))
        return ClearOtherFocus(CharacterSlot);
    character = Nearest(*this, World::characters, [&](Character &other) {
        return other.CanBeSeen() && reach.Holds(other) && isMeant(Ref<Character>(&other));
    });
    // Pupils are a last resort, for a skill cast on players when nothing else is near.
    if (!monster && !npc && !item && !character && IsCurrentSkillType2())
        character = Nearest(*this, World::characters, [&](const Character &other) {
            return other.CanBeSeen() && reach.Holds(other) && other.IsPupil();
        });

    if (IsPkMode3Or4()) {
        npc = nullptr;
        item = nullptr;
    }
    // The order must be that of FocusSlot, since the index is passed to ClearOtherFocus as the
    // slot to keep. On equal distance the earlier entry wins, so a monster goes before an npc.
    const Ref<MapActor> candidates[] = {monster, npc, character, item};
    int nearest = -1, least = std::numeric_limits<int>::max();
    for (int slot = 0; slot < std::ssize(candidates); ++slot) {
        if (!candidates[slot] || DistanceTo(*this, *candidates[slot]) >= least) continue;
        nearest = slot;
        least = DistanceTo(*this, *candidates[slot]);
    }
    focusMonster = monster;
    focusCharacter = character;
    focusItem = item;
    ClearOtherFocus(nearest);
    if (nearest == AuraSlot) focusAura = npc;
    // This has to follow the assignment of focusCharacter, because EndFightOf compares with it.
    // Otherwise a countdown from an earlier fight would make the player strike at somebody nobody
    // chose.
    if (nearest == CharacterSlot && CanAttackCharacter(character)) EndFightOf(*character);
}

void Player::EndFightOf(const Character &character) {
    // The end of somebody who is neither the player nor the target leaves the countdown running.
    if (character.isMe || Me()->focusCharacter.Lock().Get() == &character) approachCountdown = 0;
}

// ---- Who may fight whom.

bool Player::HasAttackableFocus() const {
    const Ref<Character> character = focusCharacter.Lock();
    return focusMonster || (character && CanAttackCharacter(character));
}

bool Player::CanAttackCharacter(const Ref<Character> &other) const {
    // Without a skill, or with one cast on players, nobody can be attacked. The rules below are
    // tried in turn and the first that fits decides.
    if (!other || !currentSkill || currentSkill->skillTemplate->IsType2()) return false;
    if (other->IsDead()) return false;
    auto bothIn = [&](int mode) { return pkMode == mode && other->pkMode == mode; };
    if (bothIn(Duel) || bothIn(1) || bothIn(Training)) return true;
    if (pkMode == FightsAll || other->pkMode == FightsAll) return true;
    // It is enough that one of the two has the other as enemy, but the home map protects from this
    // rule. The modes above apply there too.
    if ((enemyId == other->charId || other->enemyId == charId) && !IsOnHomeMap()) return true;
    // Flag 0 takes no part. Flags 3 and 5 fight each other, 3 and 3 don't, and two bearers of
    // everyFlag do.
    if (pkFlag == 0 || other->pkFlag == 0) return false;
    return pkFlag != other->pkFlag || pkFlag == everyFlag;
}

// ---- The button over a player who is near.

void Player::UpdateTalkButton() {
    const Ref<Character> other = focusCharacter.Lock();
    const bool isPossible = other && other->charId >= 0 && !other->IsPupil() && !FindGatewayHere() &&
                            !FindFlaggedGatewayHere() && !IsPkMode3Or4() &&
                            TileMap::mapId != TileMap::CompanionMap &&
                            TileMap::mapId != TileMap::TournamentHall && std::abs(other->x - x) < 60 &&
                            std::abs(other->y - y) < 40;
    // The old box must go, or the button would stay where the other player was.
    if (!isPossible) {
        talkButton.reset();
        return;
    }
    constexpr int aboveName = 50, half = 17;
    // In screen coordinates, with the middle of the button 50 above the head: for y 400, camera
    // 100 and head height 40 the top is 193 and the middle 210.
    const int top = other->y - Camera::y - other->HeadHeight() - aboveName - half;
    talkButton = Room::Near({other->x - Camera::x - half, top, 2 * half, 2 * half});
}
