/*
 * Two tables, one of faces and one of outfits, become numbered pictures of heads, bodies and legs.
 * DrawWardrobe draws the entries into the album, mostly through AddFrames, and gathers them in a
 * map; AddSpirit adds three more before the map turns into a list without gaps, where the position
 * is the number. DrawPortrait reads the same tables but paints directly, without the album. Heads,
 * bodies and legs share one range of numbers, so a number used twice would replace the earlier
 * part.
 */
#include "practice/art/people/Wardrobe.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "practice/art/Palette.h"
#include "practice/art/monsters/Creature.h"
#include "practice/art/people/People.h"
#include "practice/art/people/Poses.h"

namespace art {
namespace {

using namespace palette;
using Cut = Clothes::Cut;
using Hair = Face::Hair;

// The tables below keep the addresses of these skins, so they must be constants that live as long
// as the program, never temporaries.
constexpr Skin earthly{{0xFFEBD3, 0xFFD3AC, 0xE8A07F}, 0xF47F6B};
constexpr Skin boulder{{0xE3E6EC, 0xB3B9C8, 0x787F9C}, 0xF59BA8};
constexpr Skin coral{{0xE4FBF4, 0xB4E9E0, 0x74BCC6}, 0xF59BA8};

// The middle tone needs its namespace: within its own initializer a plain `gold` would already
// mean the new Tint. From here on the plain name is the Tint, which hides the palette's colour.
constexpr Tint gold{goldLight, palette::gold, goldDeep}, red{lacquerLight, lacquer, lacquerDeep};
constexpr Tint green{leafLight, leaf, leafDeep}, brown{woodLight, wood, woodDeep};
constexpr Tint white{cloud, paper, 0xD9C3BE}, indigo{0x7F9BE8, 0x4A62B8, 0x2E3A7D};
constexpr Tint jade{0xA6EFD0, 0x4FC2A0, 0x25807A}, violet{0xB79AF0, 0x7C5CC4, 0x4A3585};
constexpr Tint night{0x8C93C9, 0x4B4F8A, 0x2C2B57}, pink{0xFFD9DF, petal, petalDeep};
constexpr Tint ivory{0xFFFFFF, 0xFFF1DC, 0xE0BFB0}, ash{0xE9EDF7, 0xC3CBE0, 0x8E94B8};

constexpr Tint blackHair{0x77597E, 0x41304F, 0x2A1C38}, brownHair{0xB07A52, 0x70452F, 0x472A2A};
constexpr Tint reef{0xFFB59E, 0xF4766A, 0xB8435C}, kelp{0x6FC7A8, 0x2F8480, 0x1C5565};
constexpr Tint dusk{0xB9A2F5, 0x7A5FCB, 0x493A8F}, silver{0xF4F0FF, 0xCFC6F0, 0x9A8CCB};
constexpr Tint snow{0xFFFFFF, 0xEFF2FA, 0xB9C1DC}, moss{0xC9E08A, 0x86AE55, 0x4D7A4B};

// Whoever grows by a skill wears the three parts from the first on. They, and costumes, are pictures of their
// own: the sheets are full.
constexpr int giantHead = 65, firstCostume = 68;
constexpr float giantSize = 1.65f;

// The number after the last colour is the body that DrawPortrait puts under the head, so it has to
// be one from `outfits`: head 33 is shown with body 40. The keys are the numbers of the heads
// themselves.
const std::map<int, Face> faces{
    {64, {Hair::topknot, &earthly, blackHair, red, 0x8A5A3C, 2}},
    {30, {Hair::buns, &earthly, blackHair, red, 0x7A4A34, 2}},
    {31, {Hair::strawHat, &earthly, brownHair, red, 0x4F7A4A, 2}},
    {9, {Hair::coral, &coral, kelp, reef, 0xE06A5E, 13}},
    {29, {Hair::kelp, &coral, kelp, reef, 0xE08A4E, 13}},
    {32, {Hair::anemone, &coral, reef, gold, 0x2F8480, 13}},
    {6, {Hair::comet, &earthly, dusk, gold, 0xE0A030, 8}},
    {27, {Hair::tails, &earthly, silver, gold, 0x8A6AD8, 8}},
    {28, {Hair::moon, &earthly, night, gold, 0x5A9AE0, 8}},
    {33, {Hair::master, &earthly, snow, red, 0x5A4634, 40, true}},
    {34, {Hair::monk, &earthly, ash, gold, 0x5A4634, 42, true}},
    {35, {Hair::cloud, &earthly, snow, red, 0x8A5A3C, 44}},
    {36, {Hair::elder, &coral, snow, reef, 0x2F8480, 46, true}},
    {37, {Hair::moss, &coral, moss, reef, 0x2F8480, 48, true}},
    {38, {Hair::captain, &earthly, night, red, 0xE0A030, 18}},
    {39, {Hair::star, &earthly, silver, gold, 0x5A9AE0, 50}},
    {52, {Hair::healer, &earthly, brownHair, white, 0x4F7A4A, 53}},
    {55, {Hair::fisher, &earthly, brownHair, red, 0x4C86D9, 14}},
    {giantHead, {Hair::moon, &boulder, night, gold, 0xFFE27A, 66}},
    // Under a hat, one for each that players are born with: they know themselves by their colours
    {68, {Hair::lantern, &earthly, blackHair, green, 0x8A5A3C, 2, false, true}},
    {69, {Hair::lantern, &earthly, blackHair, green, 0x7A4A34, 2, false, true}},
    {70, {Hair::lantern, &earthly, brownHair, green, 0x4F7A4A, 2, false, true}},
    {71, {Hair::kelp, &coral, kelp, reef, 0xE06A5E, 13, false, true}},
    {72, {Hair::kelp, &coral, kelp, reef, 0xE08A4E, 13, false, true}},
    {73, {Hair::kelp, &coral, reef, gold, 0x2F8480, 13, false, true}},
    {74, {Hair::tails, &earthly, dusk, gold, 0xE0A030, 8, false, true}},
    {75, {Hair::tails, &earthly, silver, gold, 0x8A6AD8, 8, false, true}},
    {76, {Hair::tails, &earthly, night, gold, 0x5A9AE0, 8, false, true}},
    {56, {Hair::lantern, &earthly, blackHair, pink, 0x8A5A3C, 22}},
    {77, {Hair::fisher, &earthly, blackHair, red, 0x5A4634, 18}},
    {78, {Hair::fisher, &earthly, ash, red, 0x5A4634, 20}},
    {79, {Hair::strawHat, &earthly, brownHair, red, 0x4F7A4A, 16}},
};

// A body and the legs that belong to it. Whoever never leaves the village needs no other pose.
struct Outfit {
    int body, legs;
    Clothes clothes;
    // One picture then serves for every frame, which saves room, but any other pose would look
    // like standing.
    bool onlyStands = false;
};
const std::vector<Outfit> outfits{
    {2, 1, {Cut::vest, indigo, gold, red, white, brown, &earthly}},
    {13, 12, {Cut::vest, white, jade, reef, jade, gold, &coral}},
    {8, 7, {Cut::coat, violet, gold, gold, night, ash, &earthly}},
    {57, 58, {Cut::vest, white, ash, brown, ash, brown, &earthly}},
    {59, 60, {Cut::vest, ash, white, brown, white, brown, &coral}},
    {14, 15, {Cut::shirt, indigo, white, brown, indigo, brown}},
    {16, 17, {Cut::coat, brown, gold, green, white, brown}},
    {18, 19, {Cut::armour, red, gold, brown, night, red}},
    {20, 21, {Cut::shirt, jade, gold, red, white, jade}},
    {22, 23, {Cut::robe, gold, red, red, white, red}},
    {24, 25, {Cut::shirt, night, violet, violet, night, night}},
    {40, 41, {Cut::robe, white, brown, brown, white, brown, &earthly, &snow}, true},
    {42, 43, {Cut::robe, night, ash, ash, night, brown, &earthly, &ash}, true},
    {44, 45, {Cut::robe, pink, white, red, white, red, &earthly}, true},
    {46, 47, {Cut::robe, jade, gold, gold, white, gold, &coral, &snow}, true},
    {48, 49, {Cut::coat, green, white, brown, brown, brown, &coral, &moss}, true},
    {50, 51, {Cut::robe, violet, gold, gold, night, gold, &earthly}, true},
    {66, 67, {Cut::vest, violet, gold, gold, night, ash, &boulder}},
    {53, 54, {Cut::robe, ivory, red, red, white, red, &earthly}, true},
};

constexpr int standing = 1;  // of a body's and of legs' frames
constexpr int nothing = 0;   // is small enough for the sheets

// `draw` makes the sketch of one frame, and the result has `count` frames in the same order, since
// poses pick them by index. `part` tells whose place to look up, which matters just for the
// numbers 65 to 67, the ones that are enlarged.
template <class Draw>
std::vector<Album::Frame> AddFrames(Album &album, int id, BodyFrame::Part BodyFrame::*part, int count,
                                    Draw draw) {
    std::vector<Album::Frame> frames;
    for (int frame = 0; frame < count; ++frame) {
        Sketch sketch = draw(frame);
        // Below 65 the album's own limit decides where a picture goes; from 68 on `nothing` keeps
        // it out of the sheets. Neither kind is enlarged.
        if (id < giantHead || id >= firstCostume) {
            frames.push_back(id < firstCostume ? album.Add(std::move(sketch))
                                               : album.Add(std::move(sketch), nothing));
            continue;
        }
        // It grows from the feet, but the game counts from the part's own place.
        sketch.Stand(0, giantSize, giantSize);
        // The place of the part has to grow as well, but the game adds it unenlarged, so the frame
        // carries the difference. A place 20 away from the feet should come to lie at 33, and 20 *
        // 0.65 gives the missing 13.
        const Point grown = PlaceOf(part, frame) * (giantSize - 1);
        frames.push_back(album.Add(std::move(sketch), nothing));
        frames.back().x += static_cast<int>(std::lround(grown.x));
        frames.back().y += static_cast<int>(std::lround(grown.y));
    }
    return frames;
}

// The spirit stands among people as what it is. Its head is drawn where they have their body: that lies on
// top, and moves with the breath.
void AddSpirit(Album &album, std::map<int, WornPart> &parts) {
    // These numbers are above all those in the two tables. The highest also decides how long the
    // list of DrawWardrobe becomes.
    constexpr int head = 80, body = 81, legs = 82;
    const auto add = [&](DrawCreature draw, const BodyFrame::Part &part) {
        Sketch sketch;
        draw(sketch, {});
        Album::Frame frame = album.Add(std::move(sketch), nothing);
        // The creature is drawn from the feet, while the game adds the place of the part. Taking
        // that place away first cancels it in pose 0: with 3 to the right and 10 up, the frame
        // moves by -3 and, as y grows downwards, by +10. In other poses only the difference from
        // pose 0 remains.
        frame.x -= part.right;
        frame.y += part.up;
        return frame;
    };
    // Each list repeats one frame that is drawn a single time, so the album gets three pictures
    // here. The empty head is needed: if 80 were left out, DrawWardrobe would fill it with head
    // 64.
    parts[head] = {0, std::vector(headFrames, album.Add({}))};
    parts[body] = {1, std::vector(bodyFrames, add(DrawSpiritFoxHead, bodyFrameTable[0].body))};
    parts[legs] = {2, std::vector(legFrames, add(DrawSpiritFoxBody, bodyFrameTable[0].legs))};
}

}  // namespace

std::vector<WornPart> DrawWardrobe(Album &album) {
    // Sorted by number, so that the last key below is the highest, whatever order the tables have.
    std::map<int, WornPart> parts;
    for (const auto &[id, face] : faces)
        parts[id] = {0, AddFrames(album, id, &BodyFrame::head, headFrames,
                                  [&](int frame) { return DrawHead(face, frame); })};
    for (const Outfit &outfit : outfits) {
        const Clothes &clothes = outfit.clothes;
        if (outfit.onlyStands) {
            // Add runs once and its frame is copied for every index. The list still needs its full
            // length, because a pose may ask for any of them.
            parts[outfit.body] = {1, std::vector(bodyFrames, album.Add(DrawBody(clothes, standing)))};
            parts[outfit.legs] = {2, std::vector(legFrames, album.Add(DrawLegs(clothes, standing)))};
            continue;
        }
        parts[outfit.body] = {1, AddFrames(album, outfit.body, &BodyFrame::body, bodyFrames,
                                           [&](int frame) { return DrawBody(clothes, frame); })};
        parts[outfit.legs] = {2, AddFrames(album, outfit.legs, &BodyFrame::legs, legFrames,
                                           [&](int frame) { return DrawLegs(clothes, frame); })};
    }
    // This has to come before the list is made, which would otherwise end at 79.
    AddSpirit(album, parts);
    std::vector<WornPart> all;
    // From 0 to 82, which makes 83 entries. Numbers without a part, such as 3 or 26, get a copy of
    // head 64 with its kind, so head 64 must stay in the table.
    for (int id = 0; id <= parts.rbegin()->first; ++id)
        all.push_back(parts.contains(id) ? parts.at(id) : parts.at(64));  // nobody goes without a head
    return all;
}

// In ascending order, and only heads with an entry in `faces`, which are the ones DrawPortrait can
// paint. The spirit's empty head 80 is not among them.
std::vector<int> HeadIds() {
    std::vector<int> ids;
    for (const auto &[id, face] : faces) ids.push_back(id);
    return ids;
}

Picture DrawPortrait(int head) {
    // From the tips of what stands up on the head down to the shoulders.
    constexpr int left = -18, top = -45, size = 36, scale = 5, side = 160;
    // Throws for a number that is no head.
    const Face &face = faces.at(head);
    // The result is used without a check, which holds as long as every face names a body from
    // `outfits`.
    const auto worn = std::find_if(outfits.begin(), outfits.end(),
                                   [&face](const Outfit &outfit) { return outfit.body == face.body; });
    const BodyFrame &shown = bodyFrameTable[0];
    // Both parts are painted on the same window, from -18 to 18 across and from -45 to -9 down.
    // Moving the window against the place of the part puts the part where it belongs.
    auto painted = [&](const Sketch &sketch, const BodyFrame::Part &part) {
        return sketch.Painted(left - part.right, top + part.up, size, size, scale);
    };
    Picture portrait = painted(DrawHead(face, shown.head.frame), shown.head);
    // The body comes second and so covers the lower edge of the head, as collars should.
    portrait.Draw(painted(DrawBody(worn->clothes, shown.body.frame), shown.body), 0, 0);
    // 36 units at scale 5 make 180 pixels, which are then reduced to 160.
    return portrait.ScaledTo(side, side);
}

}  // namespace art
