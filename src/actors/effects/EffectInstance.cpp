/*
 * Plays an animated effect on the map or on a character, one position of its frame sequence per
 * step. Update waits for the picture, then Step picks the sequence, moves the position, follows
 * the owner and sets the frame to paint; EndPlay decides at the last position whether to repeat,
 * hold or leave. The play mode steers all of this, and seqIndex and playCounter carry the progress
 * between steps. An effect that is over is taken out of EffectList, or out of its owner's effects.
 */
#include "actors/effects/EffectInstance.h"

#include "actors/Player.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/EffectTemplateCache.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/RandomGen.h"
#include "ui/ClientOptions.h"

namespace {

constexpr int acting = 78;  // shows what its owner does, whoever makes it

// These hold somebody for as long as the skill lasts: two frames each of one file, five steps long.
constexpr int firstHold = 42, lastHold = 46;

bool Crackles(int id) {
    return id >= 62 && id <= 65;
}

}  // namespace

EffectInstance::EffectInstance(int id, Ref<EffectTemplate> effectTemplate)
    : id(id), effectTemplate(std::move(effectTemplate)) {}

Ref<EffectInstance> EffectInstance::Create(int id, int x, int y, int layer, int loops, int playsPerLoop) {
    const auto effect = Make<EffectInstance>(id, EffectTemplateCache::Load(id));
    effect->x = x;
    effect->y = y;
    effect->layer = layer;
    effect->loops = loops;
    effect->playsPerLoop = playsPerLoop;
    effect->playMode = id == acting ? Acting : Whole;
    return effect;
}

// Takes no place, since FollowOwner sets x and y from the owner at each step.
Ref<EffectInstance> EffectInstance::CreateOnCharacter(int id, const Ref<Character> &owner, int layer,
                                                      int loops, int playsPerLoop, int alwaysShown) {
    const auto effect = Make<EffectInstance>(id, EffectTemplateCache::Load(id));
    effect->owner = owner;
    effect->layer = layer;
    effect->loops = loops;
    effect->playsPerLoop = playsPerLoop;
    effect->alwaysShown = alwaysShown;
    effect->playMode = id == acting ? Acting : Following;
    effect->paintMode = EffectTemplate::WithActor;
    return effect;
}

void EffectInstance::PaintOffset(GraphicsContext &g, int dx, int dy) const {
    if (visible) effectTemplate->PaintFrame(g, frame, x + dx, y + dy, paintMode, layer);
}

void EffectInstance::Update() {
    if (!effectTemplate->image) EffectTemplateCache::AskFor(id);
    // Comes before the test for the picture because a hold reckons its frames from its id and
    // needs no sequence.
    if (id >= firstHold && id <= lastHold) return StepHold();
    if (!effectTemplate->image) return AwaitPicture();
    // A step that fails costs only this effect its place in the list, and the others go on.
    if (!Guarded("effect", [&] { Step(); })) EffectList::Remove(this);
}

// Some servers don't have it. What belonged to a moment must not wait in the list until nothing else fits in.
void EffectInstance::AwaitPicture() {
    constexpr int patience = 300;
    // Only effects with a limited number of loops are given up, at the 301st step without a
    // picture; lasting ones go on waiting.
    const bool isPassing = playMode == Whole && loops > 0;
    if (isPassing && ++stepsAwaited > patience) EffectList::Remove(this);
}

void EffectInstance::StepHold() {
    constexpr int stepsPerFrame = 5;
    // Id 44 at position 7 shows frame 2 * 2 + 7 / 5 = 5. Positions run from 0 to 9 and begin
    // again.
    frame = 2 * (id - firstHold) + seqIndex / stepsPerFrame;
    seqIndex = (seqIndex + 1) % (2 * stepsPerFrame);
}

void EffectInstance::Step() {
    const auto character = owner.Lock();
    if (!character && (playMode == Following || playMode == Acting)) return EffectList::Remove(this);

    const auto &sequence =
        playMode == Acting ? effectTemplate->GetActionSequence(character->state) : effectTemplate->sequence;
    const int length = sequence.Size();
    if (!started) Start(length);

    if (playMode == UntilVisited && !passedSection) StepSection();
    if ((playMode != UntilVisited || passedSection) && seqIndex < length) ++seqIndex;

    if (playMode == Following || playMode == Acting) FollowOwner(*character);
    // In this mode playCounter counts steps, not plays: with 40 in playsPerLoop the picture may
    // flip every 40 steps. EndPlay returns before it touches the counter.
    if (playMode == Endless && ++playCounter == playsPerLoop) {
        playCounter = 0;
        TurnAtRandom();
    }

    if (Crackles(id) && seqIndex == length / 2) ClientOptions::PlaySoundAt(30, 0.5f);
    // Past the end the frame stays as it was, which keeps the last picture of an effect that waits
    // on its owner.
    if (seqIndex < length) frame = sequence[seqIndex];
    if (seqIndex < length - 1) {
        visible = true;
    } else {
        EndPlay();
    }
}

void EffectInstance::Start(int length) {
    started = true;
    // A random beginning, so that effects made together needn't move in step. Whole ones have to
    // be seen from their start.
    if (length >= 2 && playMode != Whole) seqIndex = GameUtil::RandomBetween(0, length - 1);
    if (playMode == UntilVisited) seqIndex = GameUtil::RandomBetween(sectionStart, sectionEnd);
}

// Until the player stands near.
void EffectInstance::StepSection() {
    constexpr int near = 50;
    const auto player = Player::Me();
    const bool isVisited = GameUtil::InRect(x - near, y - near, 2 * near, 2 * near, player->x, player->y);
    // With a section from 4 to 9 it repeats 4 to 8. A visit ends that only from 5 on, and Step
    // then moves past 9 in the same call.
    if (isVisited && sectionStart < seqIndex && seqIndex < sectionEnd) {
        passedSection = true;
        seqIndex = sectionEnd;
    } else if (++seqIndex == sectionEnd) {
        seqIndex = sectionStart;
    }
}

void EffectInstance::FollowOwner(const Character &character) {
    x = character.x;
    y = character.y;
    if (playMode == Following) return;
    constexpr int behind = 15, up = 25, upWhileChanged = 35;
    const bool facesRight = character.direction == 1;
    paintMode = facesRight ? EffectTemplate::Plain : EffectTemplate::Mirrored;
    // Facing right at 200, 300 and unchanged, the owner has the effect at 185, 275.
    x += facesRight ? -behind : behind;
    y -= character.form == 0 ? up : upWhileChanged;
}

void EffectInstance::EndPlay() {
    const bool isOnOwner = playMode == Following || playMode == Acting;
    if (playMode == UntilVisited || playMode == Ending || (playMode == Whole && loops == 1)) visible = false;
    // With -1 an effect leaves the list after a single pass, whatever its loops say.
    if (playsPerLoop == -1) EffectList::Remove(this);
    if (playMode == Endless || (isOnOwner && loops == -1)) {
        seqIndex = 0;
        return;
    }

    // On an owner EndPlay is called again at each step of the wait, so this counts steps there:
    // with 5 in playsPerLoop the last picture stays for five steps. Elsewhere the position goes
    // back at once and whole plays are counted.
    const bool isLoopOver = ++playCounter == playsPerLoop;
    if (isLoopOver || !isOnOwner) seqIndex = 0;  // with its owner, it holds the last frame until then
    // The next play runs up to the section and waits there for a visit again.
    passedSection = false;
    if (!isLoopOver) return;
    playCounter = 0;
    if (loops == -1) {
        if (playsPerLoop >= 2) TurnAtRandom();
        return;
    }
    // From 3 loops it leaves after the third. A 0 becomes -1 here, which means without end from
    // then on.
    if (--loops != 0) return;
    if (isOnOwner)
        owner->RemoveEffect(0, id);
    else
        EffectList::Remove(this);
}

void EffectInstance::TurnAtRandom() {
    paintMode = RandomGen::NextBelow(2) == 0 ? EffectTemplate::Plain : EffectTemplate::Mirrored;
}
