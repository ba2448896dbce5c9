/*
 * Moves and paints a companion that strikes on the server's order. SetTargetAndPath announces the
 * blows to the targets and sets the mode; Update then carries the owner along, steps the picture
 * and moves by mode. When their tables end, Dash turns into Spin and Gather into Visit. The flames
 * or the visits land the blows and go back to IdleMode, where the ordinary character code takes
 * over.
 */
#include "actors/EffectCompanion.h"

#include <cstdlib>

#include "actors/Blow.h"
#include "actors/CharacterMotion.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/EffectTemplateCache.h"
#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "world/Background.h"
#include "world/World.h"

namespace {

constexpr int foot = 20;

// The mode is the index, so IdleMode (255) must be ruled out before the call, as Update does.
const Array<int> &FramesOf(int mode) {
    static const Table<Array<int>, 4> tables{{{
        {0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5},
        {0, 0, 6, 6, 7, 7, 8, 8, 9, 9, 9, 9, 9, 10, 10},
        {0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8, 9, 9, 10, 10, 11, 11, 12, 12},
        {13, 13, 14, 14, 15, 15, 16, 16},
    }}};
    return tables[mode];
}

}  // namespace

EffectCompanion::EffectCompanion()
    : dashPicture(EffectTemplateCache::Load(102)), visitPicture(EffectTemplateCache::Load(103)) {}

void EffectCompanion::SetOwner(int charId) {
    ownerEffect = EffectList::Play(105, x, y + foot, 2);
    ownerFrames = 0;
    owner = World::FindActor(charId);
}

void EffectCompanion::LetGo(const Ref<Character> &character) {
    // Ignores anybody but the present owner, so a character who leaves cannot cut the tie to
    // another.
    if (owner == character) owner = nullptr;
}

void EffectCompanion::SetTargetAndPath(int newMode, int x, int y, const Array<Ref<Character>> &newTargets,
                                       const Array<int> &damages) {
    // A number outside the four modes makes it idle.
    mode = newMode >= Dash && newMode <= Visit ? newMode : IdleMode;
    aimX = x;
    aimY = y;
    savedDirection = direction;
    direction = this->x < x ? 1 : -1;
    targets.assign(newTargets.begin(), newTargets.end());
    // Empty places among the targets are skipped, and a target without a damage entry awaits a
    // blow of 0.
    for (int i = 0; i < newTargets.Size(); ++i)
        if (newTargets[i])
            newTargets[i]->AwaitBlow({.striker = this, .damage = damages.Has(i) ? double(damages[i]) : 0});
    frameIndex = targetIndex = dashOffset = 0;
    dashing = mode == Spin;  // from its first frame on
}

void EffectCompanion::Update() {
    FollowOwner();
    if (mode != IdleMode) StepFrame();
    switch (mode) {
        case Dash:
        case Spin: return UpdateDash();
        case Visit: return UpdateVisits();
        case IdleMode: return Character::Update();
    }
}

// A light goes to its owner, and comes back with them. They stay unseen until the server shows them again.
void EffectCompanion::FollowOwner() {
    constexpr int turn = 30;
    const Ref<Character> character = owner.Lock();
    if (!character || !ownerEffect) return;
    // For 29 steps the light closes a third of the remaining distance to the owner each time.
    if (++ownerFrames < turn) {
        ownerEffect->x += (character->x - ownerEffect->x) / 3;
        ownerEffect->y += (character->y - ownerEffect->y) / 3;
        ownerEffect->paintMode =
            character->x < ownerEffect->x ? EffectTemplate::Mirrored : EffectTemplate::Plain;
        return;
    }
    // Step 30 itself passes this test by, as the owner has not been hidden yet. From step 31 on, a
    // cleared flag means that the owner was shown again, which ends the tie.
    if (ownerFrames > turn && !character->isHiddenByServer) {
        owner = nullptr;
        return;
    }
    ownerEffect->x += (x - ownerEffect->x) / 4;
    ownerEffect->y += (y - ownerEffect->y) / 4;
    character->x = x;
    character->y = y;
    character->isHiddenByServer = true;
}

// A trail of flames runs ahead of it, and hits all whom it passes.
void EffectCompanion::UpdateDash() {
    constexpr int step = 30;
    if (!dashing || !GameTime::Every(2)) return;
    const int side = x < aimX ? 1 : -1;
    // With 65 to go, the offsets 30 and 60 fall short and 90 is past the aim, so the third flame
    // lands all blows at once.
    dashOffset += side * step;
    EffectList::Play(103, x + dashOffset, y + foot, 2)->paintMode =
        side == 1 ? EffectTemplate::Plain : EffectTemplate::Mirrored;
    if ((aimX - x - dashOffset) * side > 0) return;
    for (const auto &each : targets)
        if (const Ref<Character> target = each.Lock()) target->LandBlow(this);
    dashing = false;
    mode = IdleMode;
    direction = savedDirection;
}

void EffectCompanion::UpdateVisits() {
    constexpr int near = 20;
    // A target that no longer exists gives null and is passed over in the same step.
    const Ref<Character> target = targets.Has(targetIndex) ? targets[targetIndex].Lock() : nullptr;
    if (target) {
        aimX = target->x;
        aimY = target->y;
        x += (aimX - x) / 3;
        y += (aimY - y) / 3;
        if (GameTime::Every(5)) EffectList::Play(19, x, y, 2);
        if (std::abs(x - aimX) > near || std::abs(y - aimY) > near) return;
        x = aimX;
        y = aimY;
        target->LandBlow(this);
    }
    if (++targetIndex < targets.Size()) return;
    mode = IdleMode;
    targetIndex = 0;
}

void EffectCompanion::StepFrame() {
    for (const Ref<EffectTemplate> &picture : {dashPicture, visitPicture})
        if (!picture->image) EffectTemplateCache::AskFor(picture->id);
    constexpr int dashFrame = 11, hop = 15;
    const Array<int> &table = FramesOf(mode);
    const bool isLast = frameIndex == table.Size() - 1;
    // Flames start in the middle of the Dash table, at index 11; Spin has them from its start.
    if (mode == Dash && frameIndex == dashFrame && !dashing) {
        dashing = true;
        EffectList::Play(19, x, y + foot, 2);
    }
    if (isLast && mode == Dash) {
        mode = Spin;
        frameIndex = 0;
        return;
    }
    // Gather has no movement of its own in Update. Its last frame lifts the companion by 15 and
    // starts the visits.
    if (isLast && mode == Gather) {
        mode = Visit;
        frameIndex = 0;
        y -= hop;
        return;
    }
    frameIndex = (frameIndex + 1) % table.Size();
    bodyFrame = table[frameIndex];
}

void EffectCompanion::Paint(GraphicsContext &g) const {
    if (mode == IdleMode) return Character::Paint(g);
    PaintShadow(g);
    g.Translate(0, Background::actorYOffset);
    // Relies on the order of the modes: Dash and Gather use one picture, Spin and Visit the other.
    const Ref<EffectTemplate> &picture = mode > Gather ? visitPicture : dashPicture;
    picture->PaintFrame(g, bodyFrame, x, y + motion->flyBobOffset,
                        direction == 1 ? EffectTemplate::Plain : EffectTemplate::Mirrored, 2);
    g.Translate(0, -Background::actorYOffset);
}
