// The faces of skills, each on the colour of its people.

#include <functional>
#include <map>
#include <string>

#include "practice/art/Frames.h"
#include "practice/art/Light.h"
#include "practice/art/Palette.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;
using namespace light;

// Faces are laid out in a frame 20 units square, with y growing downwards, as DrawFamily asks of
// PaintFrames.
constexpr Point middle{10, 10};
// These three tints colour the plates only. The similar name star, like sun, tide and fire, comes
// from the namespaces used above and colours what is drawn on a plate.
constexpr Tint terraces{0xFFC98A, 0xE8843C, 0xA84A2C}, corals{0x8FE3E0, 0x2FA3B0, 0x1C6480},
    stars{0xB79AF0, 0x6B4DB8, 0x3F2C7D};
constexpr Tint hand{0xFFF3E2, 0xFFD9B4, 0xD99A7C};

void Plate(const Moment &m, const Tint &people) {
    // The corners are cut by one unit, and the outline keeps 1.6 units away from the edges of the
    // frame.
    m.sketch.Form(Shape(2).Facets({{2.6f, 1.6f},
                                   {17.4f, 1.6f},
                                   {18.4f, 2.6f},
                                   {18.4f, 17.4f},
                                   {17.4f, 18.4f},
                                   {2.6f, 18.4f},
                                   {1.6f, 17.4f},
                                   {1.6f, 2.6f}}),
                  people, 1.3f);
}

void Fist(const Moment &m, Point at, float size = 1) {
    Shape fist(0.4f * size);
    fist.Oval(at + Point{-0.4f, 0.4f} * size, 4.4f * size, 3.8f * size);
    // The fingers stand 1.6 apart but are 2.7 thick, so they run into one another. The marks drawn
    // below, halfway between their centres, are what tells them apart.
    for (float finger : {-2.4f, -0.8f, 0.8f, 2.4f}) fist.Ball(at + Point{3.2f, finger} * size, 1.35f * size);
    m.sketch.Form(std::move(fist), hand, 0.9f * size, 0.6f);
    for (float gap : {-1.6f, 0.0f, 1.6f})
        m.sketch.Mark(
            Shape().Limb({{at + Point{1.6f, gap} * size, 0.25f}, {at + Point{4.4f, gap} * size, 0.25f}}),
            hand.deep);
    // The thumb comes last because it lies across the palm and the lower fingers.
    m.sketch.Form(
        Shape().Limb({{at + Point{-1.4f, 2} * size, 1.2f * size}, {at + Point{2, 1.4f} * size, 1 * size}}),
        hand, 0.5f, 0.45f);
}

void Lines(const Moment &m, Colour colour) {
    // The further a line is from the middle height, the shorter it is: the one at 10 ends at x =
    // 7, the outer two at 5.24.
    for (float line : {5.6f, 10.0f, 14.4f})
        m.sketch.Free(Shape().Limb({{{2.6f, line}, 0.3f}, {{7 - std::abs(line - 10) * 0.4f, line}, 0.8f}}),
                      colour);
}

// Three strokes lie on the same path, each narrower than the one before, so the order gives a dark
// rim, a coloured body and a bright core. With a half of 2.6 they start 2.6, 1.82 and 0.91 wide to
// each side. The blast then hides the blunt end where the ray begins.
void Ray(const Moment &m, const Tint &tint, float half) {
    m.sketch.Mark(Shape().Limb({{{4, 16}, half}, {{17, 3}, half * 0.7f}}), tint.deep);
    m.sketch.Mark(Shape().Limb({{{4, 16}, half * 0.7f}, {{17, 3}, half * 0.5f}}), tint.plain);
    m.sketch.Mark(Shape().Limb({{{4, 16}, half * 0.35f}, {{17, 3}, half * 0.22f}}), cloud);
    m.Blast({5.4f, 14.6f}, 4.4f, tint, 7, 0.5f, 0.2f);
}

// The star reaches 1.35 radii and the ball on top only 0.94, so the tips stay visible around it.
// The highlight moves by a fixed 0.8 each way, whatever the radius: at 2.6, the smallest in use,
// it still just fits inside the ball, and below about 2.57 it would spill over.
void Ball(const Moment &m, Point at, float radius, const Tint &tint) {
    m.Star(at, radius * 1.35f, tint.deep, 9, 0.76f, 0.1f);
    m.sketch.Free(Shape().Ball(at, radius * 0.94f), tint.plain);
    m.sketch.Free(Shape().Ball(at + Point{0.8f, -0.8f}, radius * 0.5f), cloud);
}

struct Face {
    // This is a reference, so the tint has to outlive the table. The three constants above do,
    // while a tint written in place would not.
    const Tint &people;
    std::function<void(const Moment &)> draw;
};

// The table is built once, at the first call, and stays for the whole run, so references into it
// remain valid. Keys are offsets from the first icon and have gaps, such as 12 and 15; a number
// without an entry gets no picture. If a key were entered twice, only one of the two faces would
// be kept, without an error.
const std::map<int, Face> &Faces() {
    static const std::map<int, Face> faces{
        {0,
         {terraces,
          [](auto &m) {
              // The lines go first: the middle one ends at x = 7, and the palm, which starts at
              // about 6.2, covers that end.
              Lines(m, goldLight);
              Fist(m, {11, 10});
          }}},
        {1, {terraces, [](auto &m) { Ray(m, sun, 2.6f); }}},
        {6,
         {terraces,
          [](auto &m) {
              m.Rays(middle, 3, 8, 10, 0.9f, goldLight);
              m.Blast(middle, 5, sun, 8, 0.5f, 0);
          }}},
        {9,
         {terraces,
          [](auto &m) {
              m.Blast({10.4f, 10}, 9, sun, 11, 0.72f, 0.1f);
              Fist(m, {10.4f, 10.2f}, 0.85f);
          }}},
        {10,
         {terraces,
          [](auto &m) {
              Ball(m, {10, 8.4f}, 5.4f, sun);
              // The two arms mirror each other around x = 10. They come after the ball so that
              // they overlap the lower tips of its star and seem to hold it up.
              m.sketch.Form(Shape()
                                .Limb({{{5.4f, 17.6f}, 1}, {{7.4f, 15.2f}, 1}})
                                .Limb({{{14.6f, 17.6f}, 1}, {{12.6f, 15.2f}, 1}}),
                            hand, 0.5f, 0.5f);
          }}},
        {19,
         {terraces,
          [](auto &m) {
              m.sketch.Form(
                  Shape(0.6f).Patch(
                      {{10, 2.6f}, {16.4f, 5}, {15.4f, 12.4f}, {10, 17.4f}, {4.6f, 12.4f}, {3.6f, 5}}),
                  sprout, 1.2f, 0.6f);
              for (float slat : {7.2f, 10.0f, 12.8f})
                  m.sketch.Mark(Shape().Limb({{{slat, 3}, 0.35f}, {{slat, 17}, 0.35f}}), leafDeep);
          }}},
        {24,
         {terraces,
          [](auto &m) {
              m.Rays(middle, 6.4f, 8, 12, 0.8f, goldLight);
              Ball(m, middle, 4.2f, sun);
          }}},
        {2,
         {corals,
          [](auto &m) {
              // Taking 1.8 from y lifts the points at x = 6 and 14 into crests, so the upper wave
              // swings between 14 and 12.2.
              for (float wave : {14.0f, 17.0f})
                  m.sketch.Free(Shape().Limb({{{2, wave}, 0.8f},
                                              {{6, wave - 1.8f}, 0.8f},
                                              {{10, wave}, 0.8f},
                                              {{14, wave - 1.8f}, 0.8f},
                                              {{18, wave}, 0.8f}}),
                                tide.light);
              Fist(m, {10.4f, 8});
          }}},
        {3,
         {corals,
          [](auto &m) {
              // This tint lives only until the call ends, which is enough for drawing with it.
              Ray(m, {0xFFE0D6, 0xFF9A86, 0xD9505C}, 2.4f);
          }}},
        {7,
         {corals,
          [](auto &m) {
              // Both lower corners of the triangle lie within the ball, 4.66 from its centre
              // against a radius of 4.8. That way the two join into one drop with no corners
              // sticking out.
              m.sketch.Form(Shape(1).Ball({10, 12}, 4.8f).Facets({{6, 9.6f}, {10, 3}, {14, 9.6f}}), tide,
                            1.2f, 0.6f);
              m.sketch.Mark(Shape()
                                .Limb({{{10, 9.8f}, 0.8f}, {{10, 14.6f}, 0.8f}})
                                .Limb({{{7.6f, 12.2f}, 0.8f}, {{12.4f, 12.2f}, 0.8f}}),
                            leafDeep);
          }}},
        {17,
         {corals,
          [](auto &m) {
              for (Point at : {Point{7, 6}, Point{13.4f, 9}, Point{7.4f, 14}}) Fist(m, at, 0.56f);
          }}},
        {11, {corals, [](auto &m) { Ray(m, tide, 4.4f); }}},
        {23,
         {corals,
          [](auto &m) {
              // Each stem sways left, then right, on its way up and thins from 1.2 to 0.5. The
              // ring is drawn afterwards and so passes in front of all three.
              for (float root : {5.4f, 10.0f, 14.6f})
                  m.sketch.Form(Shape(1).Limb({{{root, 16.4f}, 1.2f},
                                               {{root - 1.1f, 13.6f}, 1.2f},
                                               {{root, 10.4f}, 1.1f},
                                               {{root + 1, 7.2f}, 0.9f},
                                               {{root, 3.6f}, 0.5f}}),
                                sprout, 0.8f, 0.5f);
              m.sketch.Free(Shape().Ring(middle, 7, 2, 0.8f), cloud);
          }}},
        {25,
         {corals,
          [](auto &m) {
              m.sketch.Form(Shape(0.5f).Patch({{2.4f, 17.4f},
                                               {4, 8.6f},
                                               {10.6f, 3},
                                               {16.8f, 6.4f},
                                               {16.4f, 10.6f},
                                               {13, 8.8f},
                                               {11.2f, 12.2f},
                                               {17.4f, 17.4f}}),
                            tide, 1.2f, 0.6f);
              // The foam sits along the inner edge of the curl, so it has to move together with
              // the points of the wave above.
              for (Point foam : {Point{16.6f, 10}, Point{14.2f, 9}, Point{11.8f, 10.8f}})
                  m.sketch.Free(Shape().Ball(foam, 1.3f), cloud);
          }}},
        {4,
         {stars,
          [](auto &m) {
              m.sketch.Free(Shape().Lock({10, 10}, {6, 7}, {1.6f, 3}, 3), star.plain.WithAlpha(200));
              Fist(m, {11.6f, 11.4f});
          }}},
        {5,
         {stars,
          [](auto &m) {
              // The three tails share a root, which the ball then covers. Their ends turn only 0.6
              // as far as their bends, so the outer two curve back towards the middle one.
              for (float tail : {-0.5f, 0.0f, 0.5f})
                  m.sketch.Free(Shape().Lock({11.6f, 8.4f}, Point{11.6f, 8.4f} + Point{-5, 5}.Turned(tail),
                                             Point{11.6f, 8.4f} + Point{-8, 8}.Turned(tail * 0.6f), 2.6f),
                                fire.deep);
              Ball(m, {12, 8}, 4, fire);
          }}},
        {8,
         {stars,
          [](auto &m) {
              // The first five points go round the outer edge of the crescent, and the last two
              // come back along the hollow, where the stars are then placed.
              m.sketch.Form(Shape(0.4f).Patch({{11.4f, 3.4f},
                                               {6.4f, 6},
                                               {5.4f, 11.4f},
                                               {9, 15.8f},
                                               {14.6f, 15.4f},
                                               {11, 12.8f},
                                               {9.6f, 9}}),
                            sun, 1, 0.6f);
              m.Star({14.6f, 6.4f}, 2.6f, cloud);
              m.Star({15, 11}, 1.6f, cloud);
          }}},
        {13,
         {stars,
          [](auto &m) {
              m.sketch.Form(
                  Shape(0.5f).Facets(
                      {{10, 2.4f}, {16, 9}, {12.8f, 9}, {12.8f, 17}, {7.2f, 17}, {7.2f, 9}, {4, 9}}),
                  sprout, 1.2f, 0.6f);
          }}},
        {14,
         {stars,
          [](auto &m) {
              m.Explosion(middle, 9, star);
              m.Rays(middle, 5, 8.4f, 9, 0.8f, cloud, 0.3f);
          }}},
        {20,
         {stars,
          [](auto &m) {
              // Each star is further up, to the right and larger: centres (4.4, 15.6), (9.6, 10.4)
              // and (14.8, 5.2) with radii 1.8, 2.7 and 3.6. Only the last takes the cloud colour.
              for (float step : {0.0f, 1.0f, 2.0f})
                  m.Star(Point{4.4f, 15.6f} + Point{5.2f, -5.2f} * step, 1.8f + 0.9f * step,
                         step > 1 ? cloud : star.plain);
          }}},
        {22,
         {stars,
          [](auto &m) {
              // The stem stands at x = 9.4, inside the right edge of the head at 9.8, so the two
              // join. The flag below starts exactly at the top of the stem.
              m.sketch.Form(Shape().Ball({7.4f, 14.6f}, 2.4f).Limb({{{9.4f, 14}, 0.5f}, {{9.4f, 4}, 0.5f}}),
                            sun, 0.8f, 0.6f);
              m.sketch.Form(Shape().Lock({9.4f, 4}, {15, 5.4f}, {14, 10}, 2), sun, 0.6f, 0.5f);
              m.Star({15, 14.4f}, 2.2f, cloud);
              m.Star({4.6f, 6}, 1.8f, cloud);
          }}},
        {26,
         {stars,
          [](auto &m) {
              for (int arm = 0; arm < 3; ++arm) {
                  // The product with turn has to come first: arm / 3 alone is a division of whole
                  // numbers and would give 0 for all three arms.
                  const auto from = [arm](Point reach) { return middle + reach.Turned(turn * arm / 3); };
                  m.sketch.Free(Shape().Lock(middle, from({6, -4}), from({3, -8}), 3.4f), star.plain);
              }
              Ball(m, middle, 2.6f, star);
          }}},
    };
    return faces;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    constexpr int firstIcon = 400;  // of the practice world's skills
    // The key is added to the first number, so skill 6 is saved as Small406. The capture gives the
    // bound name a reference of its own, which holds because the table is static.
    for (const auto &[skill, face] : Faces())
        folder.Save("res/x4/SmallImage/Small" + std::to_string(firstIcon + skill),
                    PaintFrames({20, 20}, 1, [&face = face](Sketch &sketch, float) {
                        // The pictures have a single frame, so the time handed in is ignored and
                        // each face is drawn at the same fixed moment.
                        const Moment moment{sketch, 0.25f};
                        // The plate has to come first, since the face is painted over it.
                        Plate(moment, face.people);
                        face.draw(moment);
                    }));
}

}  // namespace art
