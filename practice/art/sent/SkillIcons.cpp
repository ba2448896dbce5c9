/*
 * Draws the picture for one skill number by laying a symbol over a coloured field with round
 * corners. DrawSkillIcon asks PeopleOf for the field's tint and has Paint add the symbol's shapes
 * to a second sketch; both are painted at the same size and joined pixel by pixel. Star, Fist,
 * Beam and Orb are the building blocks that Paint places and tints. Shapes added later lie over
 * earlier ones, so the order of calls within a symbol matters. A skill is known to two switches,
 * Paint and PeopleOf, which have to be kept in step.
 */
#include "practice/art/sent/SkillIcons.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/Strip.h"
#include "practice/art/sent/Icons.h"

namespace art {
namespace {

using namespace palette;

// A tint runs from light through plain to deep, as goldTint below spells out. PeopleOf hands these
// three out by reference, so they must live as long as the program. Skill 8 uses night a second
// time, as the shadow on its moon.
constexpr Tint fields{0xB9E08A, 0x5FAE5C, 0x2F7A58}, reef{0xA8F0E0, 0x3DB3AC, 0x1D7480},
    night{0xA9A0F0, 0x6458B8, 0x3C3580};
constexpr Tint skin{0xFFE9CF, 0xF3C49A, 0xC98B6C}, goldTint{goldLight, gold, goldDeep},
    white{cloud, 0xF2F7FF, 0xBFD2EE};
constexpr Tint flame{0xFFE08A, 0xFF9A3C, 0xD9482E}, coral{0xFFD0C4, 0xF0808E, 0xB34A6C},
    water{0xE6FFFF, 0x8FDDF0, 0x3F96C8};

// Stars and discs that share this point stay concentric, as in skills 6 and 14. y grows downwards,
// so a smaller y lies higher in the icon.
constexpr Point middle{10, 10};

// Walks once round the centre and takes the outer and the inner radius in turn. The first corner
// points straight up; turn shifts the whole star and is in radians.
Shape Star(Point at, float out, float in, int points, float turn = 0) {
    std::vector<Point> corners;
    // Two corners for each point, half a turn divided by points apart: 5 points give 10 corners in
    // steps of 36 degrees, with the even ones on the tips and the odd ones in the notches.
    for (int i = 0; i < 2 * points; ++i)
        corners.push_back(at + Point{0, -(i % 2 ? in : out)}.Turned(turn + 3.14159f * static_cast<float>(i) /
                                                                               static_cast<float>(points)));
    return Shape().Facets(corners);
}

// It comes from the left: cuff, knuckles, thumb.
void Fist(Sketch &icon, Point at, float size) {
    // The hand is laid out in units of its own, and size only sets how large one is. Size 6.4
    // makes a unit about 1.19, so the knuckles, 3.2 units right of the centre, land about 3.8 to
    // the right of at. Numbers in the parts below can thus change without a look at the callers.
    const float unit = size / 5.4f;
    auto part = [&](float x, float y) { return at + Point{x, y} * unit; };
    // The cuff goes first because the hand has to cover its right end.
    icon.Form(Shape().Limb({{part(-6.6f, 0.8f), 2.4f * unit}, {part(-3, 0.4f), 2.7f * unit}}), white, 0.6f,
              0.6f);
    Shape hand(0.4f * unit);
    hand.Oval(part(-0.4f, 0.2f), 4.4f * unit, 3.9f * unit);
    // The knuckles are 1.7 units apart and join the palm in one shape, so that the hand gets a
    // single outline instead of five.
    for (float finger : {-2.5f, -0.8f, 0.9f, 2.6f}) hand.Ball(part(3.2f, finger), 1.35f * unit);
    icon.Form(std::move(hand), skin, 0.9f, 0.6f);
    // The lines sit about halfway between neighbouring knuckles: -2.5 and -0.8 meet near -1.6, and
    // so on. Move them along when the knuckles move.
    for (float gap : {-1.6f, 0.1f, 1.8f})
        icon.Mark(Shape().Limb({{part(1.4f, gap), 0.25f * unit}, {part(4.6f, gap), 0.25f * unit}}),
                  skin.deep);
    // The thumb lies across the palm, so it is drawn after the hand and its lines.
    icon.Form(Shape().Limb({{part(-1.6f, 2.2f), 1.2f * unit}, {part(2, 1.5f), unit}}), skin, 0.5f, 0.45f);
}

// Runs from the lower left to the upper right. width spreads the far end alone, while the near end
// stays as it is: width 3 puts the far corners at {18.4, 7.2} and {12.8, 1.6}, width 4.4 at {18.4,
// 7.76} and {12.24, 1.6}.
void Beam(Sketch &icon, const Tint &tint, float width) {
    icon.Form(
        Shape().Facets({{1.4f, 15.6f}, {5, 18.8f}, {18.4f, 6 + width * 0.4f}, {14 - width * 0.4f, 1.6f}}),
        tint, 1.1f);
    icon.Mark(Shape().Limb({{{4, 16.4f}, 0.8f}, {{15.6f, 4.6f}, 1.2f}}), cloud.WithAlpha(220));
}

// The halo comes first, 2.6 wider than the ball, so that just its rim shows round it. The
// highlight goes last and scales with the radius: for 6.6 it sits 1.98 to the right of the centre
// and as much above it.
void Orb(Sketch &icon, Point at, float radius, const Tint &tint) {
    icon.Free(Shape().Ball(at, radius + 2.6f), tint.light.WithAlpha(150), 3);
    icon.Form(Shape().Ball(at, radius), tint, 1.8f);
    icon.Mark(Shape().Ball(at + Point{0.3f, -0.3f} * radius, radius * 0.42f), cloud.WithAlpha(200),
              radius * 0.3f);
}

// Adds the symbol's shapes to icon and paints nothing yet. The cases are grouped like those of
// PeopleOf, first those on fields, then reef, then night. A skill that gets a case here but none
// there ends up on the green field.
void Paint(Sketch &icon, int skill) {
    switch (skill) {
        case 0: Fist(icon, {10.4f, 10}, 6.4f); break;
        case 1: Beam(icon, goldTint, 3); break;
        case 6:
            icon.Form(Star(middle, 9, 4.2f, 8), white, 1);
            icon.Form(Shape().Ball(middle, 3.4f), goldTint, 1, 0.5f);
            break;
        case 9:
            // The burst must come before the fist, which would vanish behind it otherwise.
            icon.Form(Star(middle, 9.2f, 6.4f, 10), flame, 1.2f);
            Fist(icon, {10.4f, 10}, 4.8f);
            break;
        case 10: Orb(icon, {10, 9.6f}, 6.6f, {0xFFFDE0, 0xFFDE6A, 0xF08A28}); break;

        case 2:
            icon.Form(
                Shape().Patch({{1, 18}, {2, 9}, {7, 4}, {13, 3.4f}, {9.4f, 8}, {12, 13}, {19, 15}, {19, 19}}),
                water, 1.4f);
            Fist(icon, {12.6f, 10.6f}, 4.8f);
            break;
        case 3:
            icon.Form(
                Shape().Facets({{2, 17}, {8.4f, 9}, {6.4f, 8}, {17.6f, 2}, {11.4f, 10.4f}, {13.6f, 11.4f}}),
                coral, 1.1f);
            break;
        case 7:
            // The pointed top and the round bottom form one shape, so that no outline runs between
            // them. The triangle's base at y 9 lies inside the ball, which reaches up to 6.6.
            icon.Form(Shape(1.6f).Facets({{10, 1.4f}, {14.4f, 9}, {5.6f, 9}}).Ball({10, 12}, 5.4f), water,
                      1.6f);
            // The two bars of the cross are both 6.4 long and 2 wide and share the centre {10,
            // 12.2}, so they have to be moved together.
            icon.Mark(Shape().Box(9, 9, 11, 15.4f), cloud);
            icon.Mark(Shape().Box(6.8f, 11.2f, 13.2f, 13.2f), cloud);
            break;
        case 17:
            Fist(icon, {6.4f, 5.6f}, 3.5f);
            Fist(icon, {13.6f, 9.4f}, 3.5f);
            Fist(icon, {7, 14.4f}, 3.5f);
            break;
        case 11:
            Beam(icon, {0xD6FFF0, 0x4FD0B4, 0x1B7F86}, 4.4f);
            // Three stripes across the beam, each further up and to the right. For 4.6 one runs
            // from {2.2, 12.4} to {7.6, 17}, for 12.2 from {9.8, 4.8} to {15.2, 9.4}: downwards to
            // the right, against the beam's own direction.
            for (float turn : {4.6f, 8.4f, 12.2f})
                icon.Mark(Shape().Limb({{{turn - 2.4f, 17 - turn}, 0.5f}, {{turn + 3, 21.6f - turn}, 0.5f}}),
                          0x1B7F86);
            break;

        case 4:
            // The trails fan in towards the fist. The middle one starts furthest back, at {2, 16},
            // the outer ones at x 3.5; their ends lie at y 7, 10 and 13, where the fist, drawn
            // afterwards, covers part of them.
            for (float trail : {-3.0f, 0.0f, 3.0f})
                icon.Form(Shape().Limb({{{2 + std::abs(trail) * 0.5f, 16 + trail * 0.4f}, 0.5f},
                                        {{9, 10 + trail}, 1.2f}}),
                          goldTint, 0.5f, 0.4f);
            Fist(icon, {12.6f, 8.6f}, 5);
            break;
        case 5:
            icon.Form(Shape(2).Ball({12, 8}, 5).Lock({10, 9}, {5, 10}, {1.6f, 17.4f}, 4), flame, 1.6f);
            icon.Form(Star({12.4f, 7.6f}, 3.9f, 1.7f, 5), goldTint, 0.6f, 0.4f);
            break;
        case 8: {
            icon.Form(Shape().Ball({9.4f, 9.6f}, 7), {0xFFFDF0, 0xFFEBB0, 0xE0B060}, 1.6f);
            // Laying this disc over the first leaves a crescent: the moon spans x 2.4 to 16.4, and
            // the shadow begins at 7.2. Its colour comes from the tint that PeopleOf gives this
            // skill, so that the shadow merges into the field; change both or neither.
            icon.Mark(Shape().Ball({13.4f, 7}, 6.2f), night.plain);
            icon.Form(Star({14.6f, 6}, 2.5f, 1.1f, 5), goldTint, 0.4f, 0.4f);
            break;
        }
        case 13:
            icon.Form(Shape(0.8f)
                          .Ball({11.6f, 5.4f}, 3)
                          .Box(7.4f, 8, 16, 15, 3)
                          .Box(8, 13, 11, 19, 1)
                          .Box(12.4f, 13, 15.4f, 19, 1),
                      {0xE8E0FF, 0xB3A6F0, 0x7466C4}, 1.2f);
            // The small figure at the left stands on the same line as the large one, since both
            // end at y 19.
            icon.Form(Shape(0.5f).Ball({4, 12.8f}, 1.5f).Box(2.4f, 14, 5.6f, 19, 1), skin, 0.6f, 0.6f);
            break;
        case 14:
            // Nine tips are 40 degrees apart. The turn of 0.2, about 11 degrees, keeps the outer
            // tips from lining up with those of the inner star, which isn't turned.
            icon.Form(Star(middle, 9.4f, 5, 9, 0.2f), flame, 1.2f);
            icon.Form(Star(middle, 6, 3.4f, 9), goldTint, 0.8f, 0.4f);
            icon.Mark(Shape().Ball(middle, 2), cloud);
            break;
        default: icon.Form(Star(middle, 8, 3.6f, 5), goldTint, 1);
    }
}

// Skills without a case, unknown numbers among them, get the green field, which is also where the
// plain star of Paint's default ends up.
const Tint &PeopleOf(int skill) {
    switch (skill) {
        case 2:
        case 3:
        case 7:
        case 11:
        case 17: return reef;
        case 4:
        case 5:
        case 8:
        case 13:
        case 14: return night;
        default: return fields;
    }
}

}  // namespace

// Field and symbol are sketched apart so that the field's outline can cut the symbol off. Calls
// share nothing but constants, so the result depends on the number alone.
Picture DrawSkillIcon(int skill) {
    constexpr int scale = Strip::scale;
    Sketch field, icon;
    field.Form(Shape().Box(0, 0, iconSize, iconSize, 3.4f), PeopleOf(skill), 1, 0);
    field.Free(Shape().Ball({10, 9}, 8), cloud.WithAlpha(60), 7);
    Paint(icon, skill);
    Picture picture = field.Painted(0, 0, iconSize, iconSize, scale);
    const Picture symbol = icon.Painted(0, 0, iconSize, iconSize, scale);
    // Both pictures were painted with the same bounds and scale, so one pair of coordinates fits
    // both. Pixels outside the field are skipped, or a symbol that reaches a corner would show
    // there.
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x)
            if (picture.At(x, y).a > 0) {  // the corners stay round
                // Taken before the blend, which may change it. On the field's soft edge the alpha
                // is partial, and an opaque symbol pixel could otherwise make the edge hard and
                // jagged.
                const int alpha = picture.At(x, y).a;
                picture.Blend(x, y, symbol.At(x, y));
                picture.At(x, y).a = static_cast<std::uint8_t>(alpha);
            }
    return picture;
}

}  // namespace art
