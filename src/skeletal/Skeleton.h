#pragma once

#include <functional>
#include <string>

#include "skeletal/SkeletonData.h"

class GraphicsContext;

// One figure with its own time and pose. It moves in steps, and is painted as it stands.
class Skeleton : public virtual Object {
public:
    explicit Skeleton(const Ref<SkeletonData> &data, const std::string &skin = "");

    void Play(const std::string &animation, bool loops);   // at once
    void Queue(const std::string &animation, bool loops);  // after the present one
    void Step();                                           // one of the game
    void Advance(float seconds);

    // Moves over from how another figure with the same bones stands now, instead of jumping.
    void FlowFrom(const Skeleton &before, float seconds);

    // When a single play has ended and nothing is queued. It may let go of this very skeleton.
    std::function<void()> whenPlayed;

    // Nothing hangs any longer in slots for which the answer is yes. `picture` is the name of what hangs
    // there.
    std::function<bool(const std::string &slot, const std::string &picture)> hides;

    // With its origin there, in logical pixels. A negative scale mirrors.
    void Paint(GraphicsContext &g, float x, float y, float scaleX, float scaleY, float alpha = 1) const;

    host::Rect Bounds() const;                                  // of what can be seen now
    host::Rect BoundsOf(const std::string &pictureName) const;  // of pictures whose names contain this

    const Ref<SkeletonData> data;

private:
    struct Hanging {
        int number;  // of the slot's pictures
        const SkeletonData::Picture *picture;
        host::Colour colour;
    };

    void Pose();
    void Flow();
    const SkeletonData::Picture *PictureOf(int slot, int number) const;
    template <class Use>
    void ForEachPiece(Use use) const;  // in the order of drawing

    struct Next {
        std::string animation;
        bool loops;
    };
    const SkeletonData::Animation *animation = nullptr;
    bool loops = false, isOver = false;
    float time = 0;
    Array<Next> queue;

    const SkeletonData::Skin *skin = nullptr;
    Array<SkeletonData::Bone> pose;  // the bones as they stand now, seen from their parents
    Array<SkeletonData::Bone> flowPose;
    Array<Hanging> flowSlots;
    float flowTime = 0, flowLength = 0;
    Array<host::Transform> bones;  // seen from the origin
    Array<Hanging> slots;
};
