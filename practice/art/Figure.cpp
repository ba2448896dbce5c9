/*
 * Collects the bones, slots, pictures, skins and motions of a jointed figure and writes them as
 * JSON. A drawing goes onto a Sheet first; the Drawing that comes back tells its place there and
 * its middle, and is what the figure hangs in a slot. A slot must be hung before pictures or skins
 * are added to it. Motions keep every sampled key until the figure is saved, when those that add
 * nothing are dropped. Figure and sheet are saved apart, so the figure must be given the path of
 * the sheet its drawings came from.
 */
#include "practice/art/Figure.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "practice/art/Json.h"
#include "practice/art/Strip.h"

namespace art {
namespace {

// A thousandth of a pixel is nobody's business.
double Short(float value) {
    // Rounding in double matters: 0.1f widened is about 0.1000000015 and would keep those stray
    // digits.
    return std::round(static_cast<double>(value) * 1000) / 1000;
}

// Keys that say nothing new are left out: a straight line between their neighbours comes as close as anybody
// can see.
std::vector<Curve::Key> Telling(const std::vector<Curve::Key> &all, float closeness) {
    // With keys at 0, 1 and 2 seconds and values 0, 5 and 10, the middle one has a share of 0.5,
    // where the line gives 5, so it can go. A key with an ease of its own never counts as lying
    // between, however close its values are.
    const auto liesBetween = [&](std::size_t i, const Curve::Key &from, const Curve::Key &to) {
        const float share = (all[i].time - from.time) / (to.time - from.time);
        for (std::size_t value = 0; value < from.values.size(); ++value)
            if (std::abs(std::lerp(from.values[value], to.values[value], share) - all[i].values[value]) >
                closeness)
                return false;
        return !*all[i].ease;
    };
    std::vector<Curve::Key> telling;
    std::size_t last = 0;
    for (std::size_t i = 0; i < all.size(); ++i) {
        // The first and last keys stay. So does the one after a key with an ease, since leaving it
        // out would stretch that ease over a longer span.
        bool isNeeded = i == 0 || i + 1 == all.size() || *all[last].ease;
        // Leaving out key i draws a line from the last kept key to key i + 1, so every key skipped
        // since then is tested against that line again; small errors can't add up this way. Key i
        // + 1 exists, because the last key is already needed.
        for (std::size_t between = last + 1; between <= i && !isNeeded; ++between)
            isNeeded = !liesBetween(between, all[last], all[i + 1]);
        if (!isNeeded) continue;
        telling.push_back(all[i]);
        last = i;
    }
    return telling;
}

Json KeysOf(const Curve &curve, std::string_view kind) {
    const float closeness = kind == "turn" || kind == "move" ? 0.08f : 0.004f;  // degrees, pixels; shares
    Json keys;
    for (const Curve::Key &key : Telling(curve.keys, closeness)) {
        Json row;
        row.Add(Short(key.time));
        for (const float value : key.values) row.Add(Short(value));
        if (*key.ease) row.Add(key.ease);
        keys.Add(std::move(row));
    }
    return keys;
}

}  // namespace

// ---- The sheet.

Sheet::Drawing Sheet::Add(const Sketch &sketch) {
    const Extent around = sketch.Around();
    // One pixel more on each side than the extent needs: -3.4 to 5.2 becomes -5 to 7, so 12 wide.
    // The corner passed on keeps track of where the sketch's (0, 0) lies.
    const int x = static_cast<int>(std::floor(around.left)) - 1,
              y = static_cast<int>(std::floor(around.top)) - 1;
    const int right = static_cast<int>(std::ceil(around.right)) + 1,
              bottom = static_cast<int>(std::ceil(around.bottom)) + 1;
    return Place(sketch.Painted(x, y, right - x, bottom - y, Strip::scale),
                 {static_cast<float>(x), static_cast<float>(y)});
}

// `origin` is the point of the picture that becomes (0, 0), in logical pixels: (10, 20) puts the
// corner at (-10, -20).
Sheet::Drawing Sheet::Add(const Picture &picture, Point origin) {
    return Place(picture, Point{} - origin);
}

// From left to right, row below row, a clear pixel apart: scaling blends neighbours.
Sheet::Drawing Sheet::Place(const Picture &picture, Point corner) {
    // Rounded up, so that the next drawing can't overlap the last pixels: at a scale of 4, 9
    // pixels would take 3 logical ones.
    const int wide = (picture.Width() + Strip::scale - 1) / Strip::scale,
              high = (picture.Height() + Strip::scale - 1) / Strip::scale;
    if (wide > width) throw std::runtime_error("a drawing is wider than a sheet");
    if (left + wide > width) {
        left = 0;
        top += row + 1;
        row = 0;
    }
    // The middle is measured from the drawing's own (0, 0), not on the sheet: a corner at -5 and a
    // width of 12 give 1.
    const Drawing drawing{left, top, wide, high,
                          corner + Point{static_cast<float>(wide), static_cast<float>(high)} * 0.5f};
    pictures.emplace_back(drawing, picture);
    left += wide + 1;
    row = std::max(row, high);
    return drawing;
}

void Sheet::Save(const Folder &folder, const std::string &path) const {
    int right = 1;
    for (const auto &[drawing, picture] : pictures) right = std::max(right, drawing.x + drawing.width);
    Picture sheet(right * Strip::scale, std::max(top + row, 1) * Strip::scale);
    for (const auto &[drawing, picture] : pictures)
        sheet.Draw(picture, drawing.x * Strip::scale, drawing.y * Strip::scale);
    folder.Save(path, sheet);
}

// `value` is given the share of the time that has passed, from 0 to 1, and not seconds. 2 seconds
// at 30 a second make 61 keys, both ends included; even the shortest curve gets three.
Curve Curve::Of(float seconds, const std::function<std::vector<float>(float t)> &value, int perSecond) {
    const int count = std::max(2, static_cast<int>(std::lround(seconds * static_cast<float>(perSecond))));
    std::vector<Key> keys;
    for (int i = 0; i <= count; ++i) {
        const float t = static_cast<float>(i) / static_cast<float>(count);
        keys.push_back({t * seconds, value(t)});
    }
    return keys;
}

// ---- The figure.

void Figure::Bone(const std::string &name, const std::string &parent, Point at, float turn, float scaleX,
                  float scaleY) {
    bones.push_back({name, parent, at, turn, scaleX, scaleY});
}

void Figure::Hang(const std::string &slot, const std::string &bone, const Sheet::Drawing &drawing, Point at,
                  const Look &look) {
    const PictureEntry picture{
        look.name.empty() ? slot : look.name, drawing, at, look.turn, look.scaleX, look.scaleY};
    slots.push_back({slot, bone, look, {picture}});
}

Figure::SlotEntry &Figure::Slot(const std::string &name) {
    const auto found = std::ranges::find(slots, name, &SlotEntry::name);
    if (found == slots.end()) throw std::runtime_error("no slot " + name);
    return *found;
}

void Figure::AddPicture(const std::string &slot, const std::string &name, const Sheet::Drawing &drawing,
                        Point at) {
    Slot(slot).pictures.push_back({name, drawing, at});
}

// The picture is worn under the name of the slot's first one, so a skin can't stand in for those
// added later.
void Figure::Wear(const std::string &skin, const std::string &slot, const Sheet::Drawing &drawing, Point at) {
    wardrobe.push_back({skin, slot, {Slot(slot).pictures.front().name, drawing, at}});
}

Figure::Motion &Figure::Animate(const std::string &name, float seconds) {
    Motion &motion = motions.emplace_back();
    motion.name = name;
    motion.seconds = seconds;
    return motion;
}

Figure::Motion &Figure::Motion::Add(const char *kind, const std::string &target, Curve curve) {
    tracks.push_back({kind, target, std::move(curve)});
    return *this;
}

Figure::Motion &Figure::Motion::Turn(const std::string &bone, const Curve &curve) {
    return Add("turn", bone, curve);
}
Figure::Motion &Figure::Motion::Move(const std::string &bone, const Curve &curve) {
    return Add("move", bone, curve);
}
Figure::Motion &Figure::Motion::Scale(const std::string &bone, const Curve &curve) {
    return Add("scale", bone, curve);
}
Figure::Motion &Figure::Motion::Colour(const std::string &slot, const Curve &curve) {
    return Add("colour", slot, curve);
}
Figure::Motion &Figure::Motion::Picture(const std::string &slot, const Curve &curve) {
    return Add("picture", slot, curve);
}

Figure::Motion &Figure::Motion::Turn(const std::string &bone, const Wave &degrees) {
    return Turn(bone, Curve::Of(seconds, [&](float t) { return std::vector{degrees(t)}; }));
}
Figure::Motion &Figure::Motion::Move(const std::string &bone, const Wave &x, const Wave &y) {
    return Move(bone, Curve::Of(seconds, [&](float t) { return std::vector{x(t), y(t)}; }));
}
Figure::Motion &Figure::Motion::Scale(const std::string &bone, const Wave &x, const Wave &y) {
    return Scale(bone, Curve::Of(seconds, [&](float t) { return std::vector{x(t), y(t)}; }));
}
// Becomes a colour track with the other three channels at 1, so a slot can't have both this and
// Colour in one motion.
Figure::Motion &Figure::Motion::Fade(const std::string &slot, const Wave &alpha) {
    return Colour(slot, Curve::Of(seconds, [&](float t) { return std::vector{1.0f, 1.0f, 1.0f, alpha(t)}; }));
}

void Figure::Save(const Folder &folder, const std::string &path, const std::string &sheetPath) const {
    const auto pictureOf = [](const PictureEntry &entry) {
        // With `at` zero, no turn and a scale of 2, a middle of (6, -4) is written as (12, -8).
        const auto &[x, y, width, height, middle] = entry.drawing;
        // A drawing turns about its own (0, 0), which the bone holds, and not about its middle.
        const Point at = entry.at + Point{middle.x * entry.scaleX, middle.y * entry.scaleY}.Turned(
                                        entry.turn * 3.14159265f / 180);
        Json picture;
        picture["name"] = entry.name;
        for (const int number : {x, y, width, height}) picture["part"].Add(number);
        picture["x"] = Short(at.x);
        picture["y"] = Short(at.y);
        // Turns of 0 and scales of 1 are left out, here and for bones, so a reader has to take
        // those as defaults.
        if (entry.turn != 0) picture["turn"] = Short(entry.turn);
        if (entry.scaleX != 1) picture["scaleX"] = Short(entry.scaleX);
        if (entry.scaleY != 1) picture["scaleY"] = Short(entry.scaleY);
        return picture;
    };

    Json file;
    file["sheet"] = sheetPath;
    for (const BoneEntry &bone : bones) {
        Json json;
        json["name"] = bone.name;
        json["x"] = Short(bone.at.x);
        json["y"] = Short(bone.at.y);
        if (!bone.parent.empty()) json["parent"] = bone.parent;
        if (bone.turn != 0) json["turn"] = Short(bone.turn);
        if (bone.scaleX != 1) json["scaleX"] = Short(bone.scaleX);
        if (bone.scaleY != 1) json["scaleY"] = Short(bone.scaleY);
        file["bones"].Add(std::move(json));
    }
    for (const SlotEntry &slot : slots) {
        Json json;
        json["name"] = slot.name;
        json["bone"] = slot.bone;
        if (std::string_view(slot.look.blend) != "normal") json["blend"] = slot.look.blend;
        if (!slot.look.colour.empty()) json["colour"] = slot.look.colour;
        // A hidden slot starts with -1 for its picture but still lists the pictures it has.
        if (!slot.look.isShown) json["picture"] = -1;
        for (const PictureEntry &picture : slot.pictures) json["pictures"].Add(pictureOf(picture));
        file["slots"].Add(std::move(json));
    }
    for (const Worn &worn : wardrobe) file["skins"][worn.skin][worn.slot].Add(pictureOf(worn.picture));
    for (const Motion &motion : motions) {
        Json json;
        json["name"] = motion.name;
        json["length"] = Short(motion.seconds);
        // The kinds named by Turn, Move and the others become keys in the file, so renaming one
        // changes the format.
        for (const auto &[kind, target, curve] : motion.tracks) json[kind][target] = KeysOf(curve, kind);
        file["animations"].Add(std::move(json));
    }
    folder.Save(path + ".json", file.Text());
}

}  // namespace art
