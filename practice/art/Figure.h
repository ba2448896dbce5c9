#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "practice/art/Folder.h"
#include "practice/art/Sketch.h"

namespace art {

// Drawings side by side in one picture. Figures that look alike share one.
class Sheet {
public:
    // One that can hang on bones. Its middle is where the sketch has (0, 0), or where it is told.
    struct Drawing {
        int x, y, width, height;  // on the sheet
        Point middle;             // of it, seen from (0, 0)
    };
    Drawing Add(const Sketch &sketch);
    Drawing Add(const Picture &picture, Point origin);  // Strip::scale pixels for each logical one

    void Save(const Folder &folder, const std::string &path) const;

private:
    Drawing Place(const Picture &picture, Point corner);

    static constexpr int width = 500;  // logical pixels; the game takes sheets of up to 2,048 real ones
    std::vector<std::pair<Drawing, Picture>> pictures;
    int left = 0, top = 0, row = 0;
};

// A value over the time of an animation: keys with easing, or a function that is sampled.
class Curve {
public:
    struct Key {
        float time;  // seconds
        std::vector<float> values;
        const char *ease = "";  // towards the next key: "", "smooth" or "hold"
    };
    Curve(std::vector<Key> keys) : keys(std::move(keys)) {}
    Curve(std::initializer_list<Key> keys) : keys(keys) {}

    // `value` is asked from 0 to 1: for a loop, both ends must be alike.
    static Curve Of(float seconds, const std::function<std::vector<float>(float t)> &value,
                    int perSecond = 12);

    std::vector<Key> keys;
};

// How a drawing hangs on a bone.
struct Look {
    float turn = 0, scaleX = 1, scaleY = 1;
    const char *blend = "normal";  // or "additive", "screen"
    std::vector<float> colour;     // red, green, blue, alpha, from 0 to 1
    bool isShown = true;           // from the beginning
    std::string name;              // of the picture; usually the slot's
};

// A figure that moves, as the game's own Skeleton plays it: bones that hang on each other, drawings that hang
// on them, and animations. Positions are logical pixels, y down; angles are degrees, clockwise.
class Figure {
public:
    // Seen from the parent, which comes first; "" for the root.
    void Bone(const std::string &name, const std::string &parent, Point at = {}, float turn = 0,
              float scaleX = 1, float scaleY = 1);

    // In the order of drawing: the last one lies on top.
    void Hang(const std::string &slot, const std::string &bone, const Sheet::Drawing &drawing, Point at = {},
              const Look &look = {});
    void AddPicture(const std::string &slot, const std::string &name, const Sheet::Drawing &drawing,
                    Point at = {});  // another one for it: 1, 2, ...
    void Wear(const std::string &skin, const std::string &slot, const Sheet::Drawing &drawing, Point at = {});

    class Motion {
    public:
        float seconds;

        Motion &Turn(const std::string &bone, const Curve &curve);
        Motion &Move(const std::string &bone, const Curve &curve);     // x, y
        Motion &Scale(const std::string &bone, const Curve &curve);    // x, y
        Motion &Colour(const std::string &slot, const Curve &curve);   // red, green, blue, alpha
        Motion &Picture(const std::string &slot, const Curve &curve);  // its number; -1 for none. Hold them

        // The same as functions of the time from 0 to 1.
        using Wave = std::function<float(float t)>;
        Motion &Turn(const std::string &bone, const Wave &degrees);
        Motion &Move(const std::string &bone, const Wave &x, const Wave &y);
        Motion &Scale(const std::string &bone, const Wave &x, const Wave &y);
        Motion &Fade(const std::string &slot, const Wave &alpha);

    private:
        friend class Figure;
        struct Track {
            const char *kind;
            std::string target;
            Curve curve;
        };
        Motion &Add(const char *kind, const std::string &target, Curve curve);
        std::string name;
        std::vector<Track> tracks;
    };
    Motion &Animate(const std::string &name, float seconds);  // the first one is what a figure usually does

    void Save(const Folder &folder, const std::string &path, const std::string &sheetPath) const;

private:
    struct BoneEntry {
        std::string name, parent;
        Point at;
        float turn, scaleX, scaleY;
    };
    struct PictureEntry {
        std::string name;
        Sheet::Drawing drawing;
        Point at;
        float turn = 0, scaleX = 1, scaleY = 1;
    };
    struct SlotEntry {
        std::string name, bone;
        Look look;
        std::vector<PictureEntry> pictures;
    };
    struct Worn {
        std::string skin, slot;
        PictureEntry picture;
    };
    SlotEntry &Slot(const std::string &name);

    std::vector<BoneEntry> bones;
    std::vector<SlotEntry> slots;
    std::vector<Worn> wardrobe;
    std::deque<Motion> motions;  // references to them stay good
};

}  // namespace art
