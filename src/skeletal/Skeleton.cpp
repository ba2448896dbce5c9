/*
 * Plays animations on a figure and paints the result. Advance moves the time on, changes to queued
 * animations and calls Pose, which builds the bones, colours and pictures anew from the shared
 * data. Paint and the bounds only read what the last Pose left, so a new answer from hides shows
 * after the next one. The figure keeps pointers into its SkeletonData, whose lists must not change
 * while it lives.
 */
#include "skeletal/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "gfx/GraphicsContext.h"

namespace {

constexpr float stepSeconds = 1 / 60.0f;  // at the game's usual speed

template <class Placed>  // a bone, or a picture on it
host::Transform PlaceOf(const Placed &one) {
    const float angle = one.turn * std::numbers::pi_v<float> / 180;
    const float sine = std::sin(angle), cosine = std::cos(angle);
    // Scales first, then turns, then moves. With a turn of 90 and a scaleX of 2, the point (1, 0)
    // lands at (0, 2) from the bone's place, which is clockwise because y points down.
    return {cosine * one.scaleX, sine * one.scaleX, -sine * one.scaleY, cosine * one.scaleY, one.x, one.y};
}

// The upright box around a turned part, whose middle lies at the origin of its transform. The
// part's own x and y are places on the sheet and don't count here. A part of 40 by 20 turned by 90
// degrees gives 20 by 40.
host::Rect BoundsOf(const host::Rect &part, const host::Transform &place) {
    const float halfWidth = (std::abs(place.a) * part.width + std::abs(place.c) * part.height) / 2,
                halfHeight = (std::abs(place.b) * part.width + std::abs(place.d) * part.height) / 2;
    return {place.e - halfWidth, place.f - halfHeight, 2 * halfWidth, 2 * halfHeight};
}

}  // namespace

Skeleton::Skeleton(const Ref<SkeletonData> &data, const std::string &skinName) : data(data) {
    const auto found = std::ranges::find(data->skins, skinName, &SkeletonData::Skin::name);
    // With an unknown skin the pointer stays null, and the slots show their own pictures.
    if (found != data->skins.end()) skin = &*found;
    Pose();
}

void Skeleton::Play(const std::string &name, bool shallLoop) {
    animation = &data->Find(name);
    loops = shallLoop;
    isOver = false;
    time = 0;
    queue.clear();
    Pose();
}

// Takes effect in Advance when the present animation reaches its end, even if that one loops. It
// has to come after Play, which empties the queue, and before a single play is over, since Advance
// does nothing from then on.
void Skeleton::Queue(const std::string &name, bool shallLoop) {
    queue.push_back({name, shallLoop});
}

void Skeleton::Step() {
    Advance(stepSeconds);
}

// Seconds may be negative: the time then lies before the start, the tracks give their first
// values, and the animation begins that much later.
void Skeleton::Advance(float seconds) {
    if (!animation || isOver) return;
    time += seconds;
    flowTime += seconds;
    // What is left over goes to the next animation: at 1.2 seconds of a length of 1, the next one
    // starts at 0.2. Several short ones can pass in a single call.
    while (!queue.empty() && time >= animation->length) {
        time -= animation->length;
        animation = &data->Find(queue[0].animation);
        loops = queue[0].loops;
        queue.erase(queue.begin());
    }
    if (time >= animation->length) {
        isOver = !loops;
        // A loop wraps, so 2.5 seconds of a length of 1 become 0.5; a single play stays on its
        // last pose. The check for a length of zero keeps fmod from giving a NaN.
        time = loops && animation->length > 0 ? std::fmod(time, animation->length) : animation->length;
    }
    Pose();
    if (!isOver || !whenPlayed) return;
    const Ref<Skeleton> self(this);  // until it was told
    // The call may set whenPlayed anew, which would destroy the function while it runs, so a copy
    // is called. It comes once for each play, because isOver ends later calls early.
    const auto told = whenPlayed;
    told();
}

// The number counts in the slot's own list, even with a skin: the skin only swaps in a picture of
// the same name. A number outside the list, such as -1, means that nothing hangs there.
const SkeletonData::Picture *Skeleton::PictureOf(int slot, int number) const {
    const Array<SkeletonData::Picture> &own = data->slots[slot].pictures;
    if (!own.Has(number)) return nullptr;
    if (skin)
        for (const SkeletonData::Picture &worn : skin->pictures[slot])
            if (worn.name == own[number].name) return &worn;
    return &own[number];
}

void Skeleton::Pose() {
    // Starts from the resting bones each time, because the tracks add to them or multiply them;
    // going on from the last pose would pile the changes up.
    pose = data->bones;
    slots.resize(data->slots.size());
    for (int i = 0; i < slots.Size(); ++i) {
        slots[i].colour = data->slots[i].colour;
        slots[i].number = data->slots[i].picture;
    }
    if (animation) {
        for (const auto &track : animation->turns) pose[track.target].turn += track.At(time)[0];
        for (const auto &track : animation->moves) {
            const auto [x, y] = track.At(time);
            pose[track.target].x += x;
            pose[track.target].y += y;
        }
        for (const auto &track : animation->scales) {
            const auto [x, y] = track.At(time);
            pose[track.target].scaleX *= x;
            pose[track.target].scaleY *= y;
        }
        for (const auto &track : animation->colours) {
            const auto [r, g, b, a] = track.At(time);
            slots[track.target].colour = {r, g, b, a};
        }
        for (const auto &track : animation->pictures)
            slots[track.target].number = static_cast<int>(track.At(time)[0]);
    }
    // Has to come before the transforms are built from the pose. The comparison also keeps Flow
    // from dividing by a length of zero.
    if (!flowPose.empty() && flowTime < flowLength) Flow();
    bones.resize(pose.size());
    for (int i = 0; i < pose.Size(); ++i) {
        const host::Transform own = PlaceOf(pose[i]);
        // Parents come before their children in the list, so the parent's transform is already
        // that of this pose.
        bones[i] = pose[i].parent < 0 ? own : bones[pose[i].parent](own);
    }
    for (int i = 0; i < slots.Size(); ++i) {
        const SkeletonData::Picture *&picture = slots[i].picture;
        picture = PictureOf(i, slots[i].number);
        if (picture && hides && hides(data->slots[i].name, picture->name)) picture = nullptr;
    }
}

// Copies the other figure's pose, so that one may go afterwards. With a different number of bones
// or slots nothing flows and the figure simply jumps. The closing Pose shows the old stand at
// once, as the share is still zero.
void Skeleton::FlowFrom(const Skeleton &before, float seconds) {
    if (before.pose.size() != pose.size() || before.slots.size() != slots.size()) return;
    flowPose = before.pose;
    flowSlots = before.slots;
    flowTime = 0;
    flowLength = seconds;
    Pose();
}

void Skeleton::Flow() {
    constexpr float wholeTurn = 360;
    float share = flowTime / flowLength;
    // Starts and ends gently: a quarter of the time gives 0.0625 * 2.5, about 0.16 of the way.
    share = share * share * (3 - 2 * share);
    for (int i = 0; i < pose.Size(); ++i) {
        const SkeletonData::Bone &from = flowPose[i];
        SkeletonData::Bone &to = pose[i];
        to.x = std::lerp(from.x, to.x, share);
        to.y = std::lerp(from.y, to.y, share);
        // Takes the shorter way round: from 350 to 10 degrees the difference of -340 becomes 20,
        // so it turns on to 370 and not back through 180.
        to.turn = from.turn + std::remainder(to.turn - from.turn, wholeTurn) * share;
        to.scaleX = std::lerp(from.scaleX, to.scaleX, share);
        to.scaleY = std::lerp(from.scaleY, to.scaleY, share);
    }
    for (int i = 0; i < slots.Size(); ++i) {
        const host::Colour &from = flowSlots[i].colour;
        host::Colour &to = slots[i].colour;
        to = {std::lerp(from.r, to.r, share), std::lerp(from.g, to.g, share), std::lerp(from.b, to.b, share),
              std::lerp(from.a, to.a, share)};
    }
}

template <class Use>
void Skeleton::ForEachPiece(Use use) const {
    for (int i = 0; i < slots.Size(); ++i) {
        const auto &[number, picture, colour] = slots[i];
        if (picture && colour.a > 0)
            use(*picture, bones[data->slots[i].bone](PlaceOf(*picture)), colour, data->slots[i].blend);
    }
}

void Skeleton::Paint(GraphicsContext &g, float x, float y, float scaleX, float scaleY, float alpha) const {
    const host::Transform whole{scaleX, 0, 0, scaleY, x, y};
    ForEachPiece([&](const SkeletonData::Picture &picture, const host::Transform &place, host::Colour colour,
                     host::Blend blend) {
        colour.a *= alpha;
        // Places the piece within the figure first and then the figure on the screen, so x and y
        // are not scaled.
        g.DrawPlaced(*data->sheet, picture.part, whole(place), colour, blend);
    });
}

host::Rect Skeleton::Bounds() const {
    return BoundsOf("");
}

// Counts only pieces that would be painted: hidden, empty and fully transparent slots add nothing.
// When no name matches, the result is an empty default box.
host::Rect Skeleton::BoundsOf(const std::string &pictureName) const {
    host::Rect bounds;
    ForEachPiece([&](const SkeletonData::Picture &picture, const host::Transform &place, const host::Colour &,
                     host::Blend) {
        if (picture.name.find(pictureName) != picture.name.npos)
            bounds = host::Joined(bounds, ::BoundsOf(picture.part, place));
    });
    return bounds;
}
