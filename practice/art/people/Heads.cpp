/*
 * Draws a person's head for one frame, from a face that says who it is and a pose that gives the
 * neck, the wind and the mood. Painting goes from back to front: hair and ears behind the head,
 * the neck, the skull with its features, then hair, ears, beard and hat before it. A hair style is
 * therefore split between the switches in Back and Front, whose pieces have to fit together.
 * Shapes are placed relative to the middle of the skull, and marks go on the form drawn just
 * before them.
 */
#include <array>
#include <cmath>

#include "practice/art/Palette.h"
#include "practice/art/people/People.h"
#include "practice/art/people/Poses.h"

namespace art {
namespace {

using namespace palette;

constexpr Tint straw{0xFFF0B8, rice, riceDeep}, golden{goldLight, gold, goldDeep};

// One head in one mood. Places are seen from the middle of the skull; the face looks to the right.
class HeadSketch {
public:
    // The face is kept by reference and has to outlive this object. The middle of the skull lies 1
    // ahead of the neck and 9.3 above it; moving it moves the whole head.
    HeadSketch(const Face &face, const HeadPose &pose)
        : face(face), pose(pose), middle(pose.neck + Point{1, -9.3f}) {}

    // Meant to be called once, because it moves the sketch out.
    Sketch Drawn() {
        Back();
        // The neck covers hair that hangs down behind, and the skull then covers the neck's upper
        // end.
        sketch.Form(Shape().Limb({{pose.neck + Point{0.4f, -2}, 2.4f}, {pose.neck + Point{-0.4f, 2}, 2.6f}}),
                    face.skin->tint, 0.8f);
        Skull();
        Front();
        // Over the finished hair, whatever its style.
        if (face.wearsHat) PalmHat();
        return std::move(sketch);
    }

private:
    using Hair = Face::Hair;

    // `loose` is how far the wind carries it.
    Point At(float x, float y, float loose = 0) const {
        // Wind pushes a point back by the full amount and up by a quarter of it: at a wind of 0.5,
        // a `loose` of 4 moves it 2 back and 1/2 up. With 0 it stays fixed to the skull.
        return middle + Point{x - pose.wind * loose, y - pose.wind * loose * 0.25f};
    }
    // Only moves points to the skull. Wind has no part in it, so outlines made this way stay
    // rigid.
    std::vector<Point> All(std::initializer_list<Point> points) const {
        std::vector<Point> moved;
        for (Point point : points) moved.push_back(middle + point);
        return moved;
    }
    // The points are already in place. Callers leave the root without looseness and give the tip
    // the most, so a lock swings in the wind but stays attached.
    void Strand(Point root, Point bend, Point tip, float thickness, const Tint &tint) {
        sketch.Form(Shape().Lock(root, bend, tip, thickness), tint, 0.8f);
    }
    void Knob(Point at, float radius, const Tint &tint) { sketch.Form(Shape().Ball(at, radius), tint, 1); }

    // Two ovals make one form, a wide one for the cranium and a lower one for the jaw. The
    // features are marks on it, so they must be done before Front draws further forms.
    void Skull() {
        const Skin &skin = *face.skin;
        sketch.Form(Shape(2).Oval(At(0, -0.6f), 9.7f, 8.8f).Oval(At(1.2f, 3.2f), 8.6f, 6), skin.tint, 1.1f);
        for (Point cheek : {Point{-1.2f, 7}, Point{8, 6.8f}})
            sketch.Mark(Shape().Oval(middle + cheek, 1.9f, 1.2f), skin.blush.WithAlpha(150), 0.9f);
        // The second eye is on the far side of the turned face and therefore narrower.
        Eye(At(1.2f, 4.5f), 1.45f);
        Eye(At(6.9f, 4.5f), 1.25f);
        const Point mouth = At(4.4f, 7.7f);
        // Eager faces have an open mouth with a tongue, others a thin line whose ends lie a little
        // higher than its middle.
        if (pose.isEager) {
            sketch.Mark(Shape().Patch({mouth + Point{-1.9f, -0.7f}, mouth + Point{0, -0.5f},
                                       mouth + Point{1.9f, -0.9f}, mouth + Point{1.2f, 1},
                                       mouth + Point{0, 1.6f}, mouth + Point{-1.2f, 1}}),
                        lacquerDeep.Darker(0.3f));
            sketch.Mark(Shape().Oval(mouth + Point{0, 1}, 0.9f, 0.5f), petalDeep);
        } else {
            sketch.Mark(Shape().Limb({{mouth + Point{-1.1f, -0.3f}, 0.28f},
                                      {mouth + Point{0, 0.15f}, 0.28f},
                                      {mouth + Point{1.1f, -0.4f}, 0.28f}}),
                        ink);
        }
    }

    void Eye(Point at, float width) {
        // Old eyes are shut: an arc whose middle lies 1 above its ends.
        if (face.isOld) {
            sketch.Mark(Shape().Limb({{at + Point{-1.4f, 0.5f}, 0.4f},
                                      {at + Point{0, -0.5f}, 0.5f},
                                      {at + Point{1.4f, 0.5f}, 0.4f}}),
                        ink);
        } else {
            // From the bottom up: the dark oval, the iris in its lower part, and a highlight near
            // the top. Another order would hide the smaller ones.
            sketch.Mark(Shape().Oval(at, width, 2.15f), ink);
            sketch.Mark(Shape().Oval(at + Point{0.05f, 0.95f}, width * 0.62f, 0.85f), face.eyes);
            sketch.Mark(Shape().Ball(at + Point{0.35f, -0.95f}, 0.62f), cloud);
        }
        // An eager brow sits 0.5 lower, and its inner end drops by 0.5 while the outer one rises
        // by 0.35, which gives a frown. A calm one is almost level.
        const float slant = pose.isEager ? 0.5f : -0.1f;
        const Point brow = at + Point{0, pose.isEager ? -3.2f : -3.7f};
        // The nose is taken to be 4 ahead of the middle. The near eye, at 1.2, gets 1 and the far
        // one, at 6.9, gets -1, so the brows mirror each other.
        const float towardsNose = at.x < middle.x + 4 ? 1.0f : -1.0f;
        sketch.Mark(Shape().Limb({{brow + Point{-1.6f * towardsNose, -slant * 0.7f}, 0.42f},
                                  {brow + Point{1.4f * towardsNose, slant}, 0.5f}}),
                    face.tint.deep.Mix(ink, 0.4f));
    }

    void Ear() {
        Knob(At(-4.8f, 4.2f), 1.75f, face.skin->tint);
        sketch.Mark(Shape().Ball(At(-4.5f, 4.5f), 0.8f), face.skin->tint.deep);
    }

    void FinEar() {
        // The outline starts at the skull and has three points at the back, with notches between
        // them.
        sketch.Form(Shape().Patch(All({{-3.6f, 1.6f},
                                       {-7, -0.6f},
                                       {-12.4f, -2.6f},
                                       {-10.6f, 1},
                                       {-13, 3.4f},
                                       {-10, 4.8f},
                                       {-10.6f, 8.2f},
                                       {-6.6f, 6.8f},
                                       {-3.8f, 5.8f}})),
                    face.trim, 0.9f);
        // One ray for each point of the fin, ending shortly before it.
        for (Point ray : {Point{-11, -1.4f}, Point{-11.4f, 3.4f}, Point{-9.4f, 7}})
            sketch.Mark(Shape().Limb({{At(-5, 3.6f), 0.3f}, {middle + ray, 0.22f}}), face.trim.deep);
    }

    void TallEars() {
        // `side` sets both place and lean: 1 puts the root at 4.5 with the tip 3 further ahead, 0
        // puts it at -6 with the tip 3.6 further back.
        for (float side : {1.0f, 0.0f}) {  // the far one first
            const Point root = At(-6 + side * 10.5f, -6.4f),
                        tip = root + Point{side > 0 ? 3.0f : -3.6f, -9.4f};
            sketch.Form(Shape(0.6f).Patch({root + Point{-3.2f, 1.6f}, root + Point{-3.4f, -3.4f}, tip,
                                           root + Point{3, -3.6f}, root + Point{3.2f, 1.6f}}),
                        face.tint, 1);
            // The inside of the ear. Its tip is drawn back by 0.22 of the way to the root, which
            // leaves a rim of fur.
            sketch.Mark(Shape().Patch({root + Point{-1.4f, 1.6f}, root + Point{-1.7f, -2.6f},
                                       tip.Towards(root, 0.22f), root + Point{1.6f, -2.6f},
                                       root + Point{1.7f, 1.6f}}),
                        face.trim.light);
        }
    }

    // What most hair has: from the nape over the crown to the forehead. `fringe` ends over the brows.
    void Cap(std::initializer_list<Point> fringe, float crown = 10.9f) {
        // The outline runs from the forehead over the crown to the nape and ends before the ear.
        // `crown` is the height of the top: 12 lifts it to -12 and the point before it to -10.7.
        std::vector<Point> edge = All({{10, 1.4f},
                                       {10.2f, -4.4f},
                                       {6, -crown + 1.3f},
                                       {-0.4f, -crown},
                                       {-7.4f, -8.8f},
                                       {-11, -3},
                                       {-10.8f, 3.6f},
                                       {-8.4f, 7.6f},
                                       {-5.8f, 6.4f},
                                       {-5.2f, 2}});
        // The fringe closes the outline on its way back to the forehead, so its points must go
        // from the ear forwards, with growing x. Otherwise the edge would cross itself.
        for (Point point : fringe) edge.push_back(middle + point);
        sketch.Form(Shape().Patch(edge), face.tint, 1.5f);
        // A shine on the hair; it has to follow the cap's form directly.
        sketch.Mark(Shape().Limb({{At(-3, -7.8f), 0.5f}, {At(1.4f, -8.4f), 0.75f}, {At(5, -7), 0.4f}}),
                    face.tint.light.Lighter(0.25f));
    }

    // It goes on over the chest, which is the body's to draw.
    void Beard() {
        // The upper edge follows the mouth, so the beard must come after the skull.
        sketch.Form(Shape(1).Patch(All({{-3.4f, 6.4f},
                                        {-0.6f, 8.4f},
                                        {4.4f, 9},
                                        {9.2f, 6.6f},
                                        {9, 10},
                                        {5, 14},
                                        {0, 13},
                                        {-3, 10}})),
                    face.tint, 1);
        // The two halves of the moustache, tilted in opposite directions and laid over the beard.
        for (Point half : {Point{2.2f, 7.6f}, Point{6.6f, 7.5f}})
            sketch.Form(Shape().Oval(middle + half, 2.5f, 1.1f, half.x < 4 ? -0.25f : 0.25f), face.tint, 0.6f,
                        0.5f);
    }

    void Star(Point at, float size) {
        std::vector<Point> corners;
        // Ten corners, a tenth of a full turn (0.6283) apart. Even ones lie at `size`, odd ones at
        // 0.45 of it, and the first points straight up, which gives five points.
        for (int corner = 0; corner < 10; ++corner)
            corners.push_back(at + Point{0, corner % 2 ? -size * 0.45f : -size}.Turned(
                                       static_cast<float>(corner) * 0.6283f));
        sketch.Form(Shape().Facets(corners), golden, 0.7f, 0.5f);
    }

    // Of palm leaves, tied below the chin.
    void PalmHat() {
        sketch.Form(Shape(0.5f).Patch(All({{-15.4f, -1.4f},
                                           {-8, -7.6f},
                                           {-2.4f, -15},
                                           {1, -14.8f},
                                           {7.6f, -8.6f},
                                           {14, -4.4f},
                                           {8, -2.2f},
                                           {-1, -1.2f},
                                           {-9, -0.4f}})),
                    straw, 1.6f);
        // `ring` is the share of the way from the tip to the brim. At 0.35 the line goes from
        // (-5.3, -10.2) through (-0.2, -9.5) to (4.9, -11.3).
        for (float ring : {0.35f, 0.62f, 0.85f})
            sketch.Mark(Shape().Limb({{At(-0.6f - ring * 13.4f, -15 + ring * 13.6f), 0.22f},
                                      {At(-0.2f, -14 + ring * 13), 0.22f},
                                      {At(0.6f + ring * 12.4f, -15 + ring * 10.6f), 0.22f}}),
                        riceDeep.Darker(0.1f));
        // The cord runs from beside the ear to below the chin, and is drawn last so that it
        // crosses the cheek.
        Strand(At(-5.8f, 0), At(-5.4f, 5), At(0.4f, 9.4f), 0.7f, face.trim);
    }

    void Back();
    void Front();

    const Face &face;
    const HeadPose pose;
    const Point middle;
    Sketch sketch;
};

// What is drawn here disappears wherever the neck or skull covers it, so roots may lie well inside
// the head.
void HeadSketch::Back() {
    const Tint &hair = face.tint, &trim = face.trim;
    switch (face.hair) {
        case Hair::topknot:
            Strand(At(0, -10), At(-5, -17, 1), At(-9.4f, -13.4f, 3), 2.8f, hair);
            Strand(At(0, -10), At(2, -17, 1), At(-3, -19, 3), 2.4f, hair);
            // The ribbon's two ends. A looseness of 5 against the hair's 3 makes them fly further
            // in the same wind.
            for (float end : {0.0f, 1.0f})
                Strand(At(-1.6f, -11), At(-6, -11 + end * 2, 2), At(-8.6f + end, -7.6f + end * 1.6f, 5), 1.1f,
                       trim);
            break;
        case Hair::buns:
            for (Point bun : {Point{-7.4f, -8.6f}, Point{7, -9}}) {
                Knob(middle + bun, 4, hair);
                // Multiplying by 1.06 puts the highlight slightly outwards from the middle of the
                // bun.
                sketch.Mark(Shape().Ball(middle + bun * 1.06f, 1.6f), hair.light);
            }
            break;
        case Hair::strawHat: Strand(At(-7, 2), At(-11, 8, 2), At(-9.4f, 13, 5), 3, hair); break;
        case Hair::coral:
            // Root, bend and tip of two branches on either side. They ignore the wind because they
            // are stiff.
            for (auto [root, bend, tip] :
                 {std::array{Point{-5, -7}, Point{-7, -12}, Point{-11, -14}},
                  std::array{Point{-5.6f, -8}, Point{-5.4f, -13}, Point{-5.6f, -16.4f}},
                  std::array{Point{4.6f, -7.6f}, Point{6.4f, -12}, Point{10, -13.6f}},
                  std::array{Point{4.4f, -8}, Point{4.4f, -13}, Point{4, -16}}})
                sketch.Form(
                    Shape().Limb({{middle + root, 1.8f}, {middle + bend, 1.5f}, {middle + tip, 1.25f}}), trim,
                    0.8f);
            break;
        case Hair::kelp:
            // Three locks side by side: each begins 1.4 further ahead than the last and ends 1
            // higher.
            for (float lock : {0.0f, 1.0f, 2.0f})
                Strand(At(-6 + lock * 1.4f, 0), At(-13.4f + lock * 2, 6, 2),
                       At(-10 + lock * 2.4f, 14.4f - lock, 6), 3.4f, hair);
            break;
        case Hair::comet:
            Strand(At(-2, -6), At(-14, -9, 1), At(-18, 1, 3), 5, hair);
            Strand(At(-4, 0), At(-13, 0, 1), At(-15, 7.4f, 4), 4, hair);
            break;
        case Hair::tails:
            Strand(At(-8, 0), At(-15, 2, 2), At(-12.6f, 14, 6), 3.2f, hair);
            Strand(At(8, 1), At(14, 4, 1), At(11.6f, 12, 4), 2.4f, hair);
            break;
        case Hair::cloud:
            for (Point puff : {Point{-9, 3}, Point{-8, -3}, Point{7.6f, -3}}) Knob(middle + puff, 4.2f, hair);
            break;
        // Both styles share one long lock at the back and differ only in front.
        case Hair::star:
        case Hair::lantern: Strand(At(-5, 0), At(-13, 6, 2), At(-9.4f, 15, 5), 3.8f, hair); break;
        // These styles have nothing behind the head, except that some still get ears below.
        default: break;
    }
    // The ears go over the back hair, and the skull then hides their roots.
    if (face.hair == Hair::comet || face.hair == Hair::tails || face.hair == Hair::moon ||
        face.hair == Hair::captain || face.hair == Hair::star)
        TallEars();
}

// Where a style has a cap, that comes first, and ribbons, ears and ornaments lie on top of it.
// There is no default, so a new style needs a case here to get anything in front.
void HeadSketch::Front() {
    const Tint &hair = face.tint, &trim = face.trim;
    switch (face.hair) {
        case Hair::topknot:
            // The crown is lower than usual, so that the band at -10.8 sits on its edge and hides
            // where the topknot from Back begins.
            Cap({{-3.4f, 3}, {-2, 0}, {0.6f, 1.8f}, {2.4f, -1}, {4.6f, 1}, {6, -1.4f}, {8.6f, 0.8f}}, 10.4f);
            Strand(At(-8, 1), At(-11, 4), At(-10.4f, 8.6f, 1.4f), 2, hair);
            sketch.Form(Shape().Oval(At(-0.4f, -10.8f), 2.6f, 1.3f, -0.1f), trim, 0.6f);
            Ear();
            break;
        case Hair::buns:
            Cap({{-3, 1.6f}, {-1, 1.4f}, {1.6f, 1.4f}, {4.6f, 1.4f}, {7.6f, 1}, {9, 0.6f}}, 10.4f);
            for (Point ribbon : {Point{-5.8f, -6.4f}, Point{5.8f, -7}}) {
                // The sign of x picks the tilt, so the two ribbons mirror each other below the
                // buns.
                sketch.Form(Shape().Oval(middle + ribbon, 2.6f, 1.1f, ribbon.x < 0 ? -0.7f : 0.7f), trim,
                            0.6f, 0.5f);
            }
            Ear();
            break;
        case Hair::strawHat:
            Cap({{-2, 0.8f}, {0.4f, 1.6f}, {2, -0.6f}, {5, 1.2f}, {7, -0.8f}});
            // This hat belongs to the style and doesn't depend on `wearsHat`.
            PalmHat();
            Ear();
            break;
        case Hair::coral:
            Cap({{-3, 0.4f}, {-0.6f, 1.8f}, {1.4f, -1}, {4, 1}, {5.6f, -1.2f}, {8, 0.8f}});
            FinEar();
            break;
        case Hair::kelp:
            Cap({{-3.6f, 3}, {-2.4f, 0.6f}, {2, -2.6f}, {6, -1.4f}, {8.8f, 1.8f}});
            Strand(At(6, -5), At(10.6f, 0), At(9.8f, 7.4f, 1), 1.8f, hair);
            FinEar();
            sketch.Form(Shape().Oval(At(-4.4f, -5.4f), 2.6f, 2, -0.6f), trim, 0.7f, 0.5f);
            sketch.Mark(Shape().Ball(At(-4.2f, -5.6f), 0.9f), cloud);
            break;
        case Hair::anemone: {
            // Hair and tentacles are gathered in one shape, so that they become a single form
            // without seams.
            Shape puff(1);
            puff.Patch(All({{9.6f, 0},
                            {9.6f, -5},
                            {5, -9},
                            {-3, -9.6f},
                            {-9.6f, -5},
                            {-10, 2},
                            {-6.4f, 5},
                            {-4.4f, 0.8f},
                            {2, -1.4f}}));
            std::vector<Point> tips;
            for (int i = 0; i < 8; ++i) {
                // Eight angles from -3.5 to -0.28 radians. As y grows downwards, they fan out from
                // behind the head over the crown to the front.
                const float turn = -3.5f + static_cast<float>(i) * 0.46f;
                const Point out{std::cos(turn), std::sin(turn)};
                // Only the tip is loose; the tentacle's lower points stay fixed, so the wind bends
                // it.
                const Point tip = At(out.x * 13.8f, out.y * 14 + 0.4f, 1.2f);
                puff.Limb({{middle + out * 7, 2.2f}, {middle + out * 11, 1.7f}, {tip, 1.9f}});
                tips.push_back(tip);
            }
            sketch.Form(std::move(puff), hair, 1.2f);
            // The light tips are marks on the puff, so they must come before the ear, which is a
            // new form.
            for (Point tip : tips) sketch.Mark(Shape().Ball(tip, 1.5f), trim.light);
            FinEar();
            break;
        }
        case Hair::comet: {
            Cap({{-3, 1}, {-1.4f, 2.4f}, {1, -2}, {6, -3}, {8.4f, -1}});
            Strand(At(8, -6.6f), At(1, -8), At(-3.4f, 2.8f, 1), 3, hair);
            // The bead has the same looseness as the tip of the lock, 1, and so moves along with
            // it.
            sketch.Mark(Shape().Ball(At(-3, 1.6f, 1), 1), trim.light);
            break;
        }
        case Hair::tails:
            Cap({{-3.4f, 2}, {-1, 1.2f}, {2, 0.4f}, {3.6f, -2.4f}, {5.4f, 0.4f}, {8.4f, 1.4f}});
            // The clasps sit over the places where the two tails from Back begin, and hide their
            // roots.
            for (Point clasp : {Point{-8.6f, 0.6f}, Point{9, 1}}) Knob(middle + clasp, 1.7f, trim);
            break;
        case Hair::moon:
            Cap({{-4.6f, 6.4f}, {-3.4f, 1.8f}, {0, 1.4f}, {4, 1.6f}, {7.8f, 1.2f}});
            Strand(At(8, -3), At(11, 2), At(9.4f, 7, 0.6f), 1.9f, hair);
            sketch.Form(Shape().Patch(All(
                            {{0, -11}, {2.6f, -12.4f}, {4.6f, -16.4f}, {6.4f, -12}, {4.8f, -9}, {2, -8.6f}})),
                        trim, 0.8f, 0.6f);
            break;
        case Hair::master:
            // No cap here: hair covers only the back of the head, from temple to nape, and leaves
            // the forehead bare.
            sketch.Form(Shape(1).Patch(All({{-3.8f, 2},
                                            {-4.6f, -3},
                                            {-9, -5.4f},
                                            {-11.4f, 0},
                                            {-10.8f, 5},
                                            {-7.6f, 8},
                                            {-5.6f, 6}})),
                        hair, 1);
            sketch.Form(Shape(1).Ball(At(-1.6f, -10.6f), 3).Ball(At(-2.4f, -13.8f), 2), hair, 1);
            // The pin goes across the knot, so it has to be drawn after it.
            sketch.Form(Shape().Limb({{At(-6.4f, -12.6f), 0.6f}, {At(3, -10), 0.6f}}), trim, 0.4f, 0.5f);
            Ear();
            Beard();
            break;
        case Hair::monk:
            Ear();
            sketch.Mark(Shape().Ball(At(2.6f, -4.6f), 0.8f), trim.plain);
            Beard();
            break;
        case Hair::cloud:
            Cap({{-3.6f, 1}, {0, -1.4f}, {4, -2}, {8, -0.6f}});
            // Three puffs over the cap carry on the ones that Back puts at the sides; the ribbon
            // after them runs across.
            for (Point puff : {Point{-3.4f, -10.4f}, Point{2.4f, -10.8f}, Point{-0.6f, -13.6f}})
                Knob(middle + puff, 3.4f, hair);
            Strand(At(5.4f, -13), At(0, -11), At(-6, -10), 0.7f, trim);
            Ear();
            break;
        case Hair::elder:
            FinEar();
            // Each horn grows straight away from the middle of the skull: (-6, -8) gives a line
            // from (-5.1, -6.8) to (-9, -12).
            for (Point horn : {Point{-6, -8}, Point{-1, -9.6f}, Point{4, -8.6f}})
                sketch.Form(Shape().Limb({{middle + horn * 0.85f, 2}, {middle + horn * 1.5f, 1.5f}}), trim,
                            0.8f);
            Beard();
            break;
        case Hair::moss:
            // A higher crown than the usual 10.9, with tufts set along it to break up its outline.
            Cap({{-3, 0.6f}, {0, 1.4f}, {2, -0.8f}, {5, 0.8f}, {8, -0.4f}}, 12);
            for (Point tuft : {Point{-8, -7}, Point{-2, -11}, Point{5, -9.6f}})
                Knob(middle + tuft, 2.8f, hair);
            FinEar();
            Beard();
            break;
        case Hair::captain:
            Cap({{-4, 2}, {-2, -0.4f}, {2, -3}, {7, -3}});
            sketch.Form(Shape().Patch(All({{-10.6f, -2},
                                           {-3, -4.8f},
                                           {4, -5.4f},
                                           {10.6f, -4.4f},
                                           {10.4f, -1.6f},
                                           {4, -2.4f},
                                           {-3, -1.8f},
                                           {-10.8f, 1}})),
                        trim, 0.6f, 0.5f);
            // The badge is drawn after the band, which would otherwise cover it.
            Knob(At(5.6f, -3.8f), 1.7f, golden);
            break;
        case Hair::star:
            Cap({{-3.6f, 3}, {-1.6f, 0.4f}, {3, -2.8f}, {7, -1.6f}, {9, 1.6f}});
            Star(At(-5, -5), 3.2f);
            break;
        case Hair::healer:
            Cap({{-3, 1}, {1, -1.2f}, {5, -1.4f}, {8.6f, 0.6f}});
            // The scarf lies over the cap and leaves only the fringe showing beneath its front
            // edge.
            sketch.Form(Shape().Patch(All({{10.6f, -2.4f},
                                           {8, -9},
                                           {0, -12.4f},
                                           {-8.6f, -9.6f},
                                           {-12, -2},
                                           {-11, 5},
                                           {-8, 8},
                                           {-6.6f, 2},
                                           {-2, -3.6f},
                                           {5, -4.8f}})),
                        trim, 1.3f);
            // Two balls and a triangle below them form one heart. Being a mark, it must follow the
            // scarf directly.
            sketch.Mark(Shape()
                            .Ball(At(-0.4f, -9.2f), 1.35f)
                            .Ball(At(1.9f, -9.4f), 1.35f)
                            .Facets(All({{-1.5f, -8.6f}, {3.1f, -8.8f}, {0.9f, -5.8f}})),
                        lacquer);
            break;
        case Hair::fisher:
            Cap({{-3, 1.6f}, {-1, 0.2f}, {2, 1.8f}, {4, -0.2f}, {7, 1.4f}});
            Strand(At(-2, -9), At(-3, -14), At(-7, -15), 2, hair);
            Ear();
            break;
        case Hair::lantern:
            Cap({{-3.4f, 2}, {0, 0.8f}, {4, 0.6f}, {8.4f, 1}});
            // Three leaves turned by -1.2, -0.5 and 0.2 radians. The same angle turns both the
            // leaf and its offset, so they spread from one point like a fan.
            for (float leaf : {-0.7f, 0.0f, 0.7f})
                sketch.Form(Shape().Oval(At(-5, -7.4f) + Point{0, -2.2f}.Turned(leaf - 0.5f), 1.4f, 2.2f,
                                         leaf - 0.5f),
                            trim, 0.6f, 0.5f);
            Ear();
            break;
    }
}

}  // namespace

// The pose is looked up once and handed on, so hair, face and ears agree within a frame. Fading
// waits until the head is complete, since it should take in the whole of it.
Sketch DrawHead(const Face &face, int frame) {
    const HeadPose pose = HeadPoseOf(frame);
    Sketch head = HeadSketch(face, pose).Drawn();
    if (IsGhost(frame, headFrames)) head.Fade();
    return head;
}

}  // namespace art
