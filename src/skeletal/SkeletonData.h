#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "core/Array.h"
#include "core/Ref.h"
#include "host/Shapes.h"

namespace host {
class Texture;
}

// A figure that moves: bones, the pictures that hang on them, and animations. It is read once from a JSON
// text and one PNG sheet, and shared by every Skeleton that looks like it. Positions are logical pixels, y
// down; angles are degrees, clockwise. practice/art/Figure writes such files.
class SkeletonData : public virtual Object {
public:
    // By its path from the resource folder. None when it is missing or broken: the log says so once, in the
    // name of whoever asked first.
    static Ref<SkeletonData> Load(const std::string &path, std::string_view who);

    // So that nobody waits for it later.
    static void LoadInBackground(const std::string &path, const std::string &who);

    // ---- The figure.
    struct Bone {
        int parent = -1;     // an earlier one
        float x = 0, y = 0;  // seen from the parent
        float turn = 0;
        float scaleX = 1, scaleY = 1;
    };
    struct Picture {
        std::string name;
        host::Rect part;     // of the sheet
        float x = 0, y = 0;  // where its middle lies, seen from the bone
        float turn = 0;
        float scaleX = 1, scaleY = 1;
    };
    struct Slot {  // a place in the order of drawing: the last one lies on top
        std::string name;
        int bone = 0;
        host::Blend blend = host::Blend::Normal;
        host::Colour colour = host::white;
        int picture = -1;  // -1: nothing hangs there at first
        Array<Picture> pictures;
    };
    Array<Bone> bones;
    Array<Slot> slots;
    std::shared_ptr<host::Texture> sheet;

    // Other pictures for some slots, by the names of those that they replace.
    struct Skin {
        std::string name;
        Array<Array<Picture>> pictures;  // by slot
    };
    Array<Skin> skins;

    // ---- How it moves. The value at a time lies between that of two keys.
    enum class Ease { Linear, Smooth, Hold };
    template <int count>
    struct Track {
        using Value = std::array<float, count>;
        struct Key {
            float time;
            Value value;
            Ease ease;  // towards the next key
        };
        int target = 0;  // a bone or a slot
        Array<Key> keys;

        Value At(float time) const;
    };
    struct Animation {
        std::string name;
        float length = 0;               // seconds, at the game's usual speed
        Array<Track<1>> turns;          // added to the bone's own
        Array<Track<2>> moves, scales;  // added, multiplied
        Array<Track<4>> colours;        // instead of the slot's
        Array<Track<1>> pictures;       // the number of the one that hangs there, or -1
    };
    Array<Animation> animations;
    // The first one when none is called so. A figure without any is over as soon as it has begun.
    const Animation &Find(const std::string &name) const;

    // What an animation covers from its beginning to its end, seen from the figure's origin. Measured once.
    host::Rect Bounds(const std::string &animation, const std::string &skin = "");

private:
    // What a file says, without its sheet: textures are the main thread's.
    struct Reading {
        Ref<SkeletonData> data;
        std::string sheet, failure;
    };
    static Reading Read(const std::string &path);  // any thread may call
    static Ref<SkeletonData> Keep(const std::string &path, std::string_view who, const Reading &reading);
    static std::map<std::string, Ref<SkeletonData>> &Known();  // also those that are missing

    struct Measured {
        std::string animation, skin;
        host::Rect bounds;
    };
    Array<Measured> measured;
};
