// The gift that opens: a box of lacquer shakes, bursts and showers, and cards turn over.

#include <numbers>

#include "practice/art/Figure.h"
#include "practice/art/Light.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;
using namespace window;

// Screen measures are given in these units; 16 by 9 of them make 1152 by 648, with (0, 0) in the
// middle and y growing downwards.
constexpr float unit = 72;  // the screen is 16 units wide
constexpr float halfWidth = 8 * unit, halfHeight = 4.5f * unit;

// ---- Curves.

using Values = std::vector<float>;

// Sampled only while something happens; `value` is asked from 0 to 1.
Curve While(float from, float to, const std::function<Values(float t)> &value, int perSecond = 30) {
    // The curve is sampled from time zero with the right length, then its keys are moved to where
    // it begins.
    Curve curve = Curve::Of(to - from, value, perSecond);
    for (Curve::Key &key : curve.keys) key.time += from;
    return curve;
}

// Red, green, blue and alpha as shares of one. The clamp lets callers add and subtract ramps and
// waves without minding the limits.
Values Tinted(Colour colour, float alpha) {
    const auto share = [](std::uint8_t part) { return static_cast<float>(part) / 255; };
    return {share(colour.r), share(colour.g), share(colour.b), std::clamp(alpha, 0.0f, 1.0f)};
}

// Counts in whole turns, not radians: Wave(0.25) is 1. A motion that repeats needs a whole number
// of turns per loop, or it jumps when it starts again.
float Wave(float turns) {
    return std::sin(turns * light::turn);
}

// ---- The drawings, on one sheet.

constexpr float cardWidth = 92, cardHeight = 107;

// Centred on (0, 0), so layers of growing `inset` nest evenly. An inset of 5 gives a box from -41
// to 41 and from -48.5 to 48.5.
Shape CardShape(float inset, float corners) {
    return Box(inset - cardWidth / 2, inset - cardHeight / 2, cardWidth / 2 - inset, cardHeight / 2 - inset,
               corners);
}

// A lotus, seen from the side: petals around a middle one.
void Lotus(Sketch &sketch, Point foot, float size, Colour colour) {
    // Outer petals first, the upright one last and on top.
    for (const float lean : {-1.25f, 1.25f, -0.65f, 0.65f, 0.0f}) {
        // Leaning petals are shorter: 1.05 of `size` for the middle one, about 0.74 for the
        // outermost.
        const Point tip = foot + Point{0, -size * (1.05f - 0.25f * std::abs(lean))}.Turned(lean);
        const Point middle = foot.Towards(tip, 0.55f);
        // A slightly larger dark oval under each petal sets it off from the petal behind.
        sketch.Mark(Shape().Oval(middle, size * 0.17f, size * 0.5f, lean), ink.WithAlpha(110));
        sketch.Mark(Shape().Oval(middle, size * 0.13f, size * 0.45f, lean), colour);
    }
}

Sketch CardFront() {
    Sketch card;
    card.Form(CardShape(1, 11), goldTint, 1.6f, 1.2f);
    card.Form(CardShape(5, 8), redTint, 2.2f, 0.7f);
    // Gold with lacquer one pixel further in leaves a thin gold line as a frame.
    card.Mark(CardShape(8.5f, 6), gold);
    card.Mark(CardShape(9.5f, 5.4f), lacquer);
    card.Mark(Shape().Ball({0, 0}, 30), lacquerLight.WithAlpha(150), 26);
    // The red disc is 3.5 smaller in radius than the gold one, which leaves the rim of the
    // medallion.
    card.Form(Shape().Ball({0, 0}, 25), goldTint, 1.4f, 0.6f);
    card.Form(Shape().Ball({0, 0}, 21.5f), redTint, 2, 0.5f);
    Lotus(card, {0, 11}, 24, goldLight);
    for (const float x : {-1.0f, 1.0f})
        for (const float y : {-1.0f, 1.0f}) card.Mark(Shape().Ball({x * 31, y * 38}, 3.4f), gold);
    return card;
}

Sketch CardBack() {
    Sketch card;
    card.Form(CardShape(1, 11), goldTint, 1.6f, 1.2f);
    card.Form(CardShape(5, 8), nightTint, 2.4f, 0.7f);
    card.Mark(CardShape(7, 7), 0x2E3870);
    // The light is centred at (0, -8), where BackOfCard also hangs its "heart" glow; move them
    // together.
    card.Mark(Shape().Ball({0, -8}, 42), Colour(0x7C86DC, 230), 38);
    card.Mark(Box(-38, 27, 38, 29, 1), gold.WithAlpha(90));  // the amount stands below
    return card;
}

// Stands on y = 0 and rises to -84, so when its bone is scaled the box is squeezed against the
// ground.
Sketch BoxBody() {
    Sketch body;
    body.Form(Box(-70, -84, 70, 0, 9), redTint, 3, 1.4f);
    body.Mark(Box(-64, -70, 64, -6, 6), gold);
    body.Mark(Box(-62.4f, -68.4f, 62.4f, -7.6f, 5), lacquer);
    for (const float side : {-1.0f, 1.0f}) {
        // Each side has its ornament around x = 39: the lotus above, and three rings at 28, 39 and
        // 50 below.
        body.Mark(Shape().Ball({side * 39, -38}, 22), lacquerLight.WithAlpha(120), 20);
        Lotus(body, {side * 39, -24}, 25, goldLight);
        for (const float wave : {0.0f, 1.0f, 2.0f})
            body.Mark(Shape().Ring({side * (28 + 11 * wave), -15}, 5, 3.6f, 1.3f), gold);
    }
    // The ribbon comes last, to lie over the panel.
    body.Form(Box(-12, -84, 12, 0), goldTint, 2, 0.8f);
    return body;
}

// Seen above the front once the lid is gone. It reaches down to -78, six pixels behind the upper
// edge of the front, so no gap opens between them.
Sketch BoxInside() {
    Sketch inside;
    inside.Form(Shape().Facets({{-66, -78}, {66, -78}, {56, -102}, {-56, -102}}),
                {lacquer, lacquerDeep, 0x5A1830}, 2, 1.4f);
    inside.Mark(Shape().Oval({0, -82}, 56, 17), goldLight, 16);
    return inside;
}

// Seven pixels wider than the body on each side. With its bone at -82 the rim ends at -77 and
// covers the body's upper edge at -84.
Sketch BoxLid() {  // its seam lies at (0, 0)
    Sketch lid;
    lid.Form(Shape().Facets({{-76, -20}, {76, -20}, {60, -40}, {-60, -40}}), redTint, 2, 1.4f);
    lid.Form(Shape().Facets({{-13, -20}, {13, -20}, {10, -40}, {-10, -40}}), goldTint, 1.4f, 0.6f);
    lid.Form(Box(-77, -22, 77, 5, 6), redTint, 2.4f, 1.4f);
    lid.Mark(Box(-72, 0, 72, 1.6f), gold);
    lid.Form(Box(-13, -22, 13, 5), goldTint, 1.8f, 0.7f);
    return lid;
}

// Only the right half is drawn; the left one is the same drawing on a mirrored bone.
Sketch BowLoop() {  // to the right; its knot lies at (0, 0)
    Sketch loop;
    loop.Form(Shape().Patch({{0, 4}, {14, -17}, {36, -27}, {50, -18}, {45, -2}, {26, 6}}), goldTint, 2.4f,
              1.3f);
    loop.Mark(Shape().Patch({{12, 0}, {20, -10}, {36, -18}, {42, -13}, {36, -4}, {24, 1}}),
              goldDeep.WithAlpha(210));
    return loop;
}

// Starts near (0, 0) too, so it swings about the same knot as the loop.
Sketch BowTail() {
    Sketch tail;
    tail.Form(Shape().Facets({{-3, 0}, {6, -3}, {24, 14}, {33, 30}, {24, 28}, {17, 35}, {10, 18}}), goldTint,
              2, 1.3f);
    return tail;
}

Picture Sunburst(int size) {
    // A whole number, so that the pattern closes where the angle jumps from pi to -pi. The slow
    // turn of the sun in AddStage depends on it as well.
    constexpr float beams = 12;
    Strip burst(size, size);
    const float middle = static_cast<float>(size) / 2;
    burst.Paint([&](float x, float y) {
        const float far = std::hypot(x - middle, y - middle) / middle,
                    around = std::atan2(y - middle, x - middle);
        // The cosine is brought to 0 to 1 before the power, which narrows the beams and widens the
        // gaps.
        const float beam = std::pow(0.5f + 0.5f * std::cos(beams * around), 1.6f);
        // Zero at the rim, so the square corners of the picture stay empty.
        const float fade = Smooth(1, 0.1f, far) * Smooth(1, 0.6f, far);
        // The beams are blended out towards the middle, where twelve of them would crowd into a
        // few pixels.
        return goldLight.WithAlpha(
            static_cast<int>(255 * fade * (0.25f + 0.75f * beam * Smooth(0, 0.2f, far))));
    });
    return burst.Drawn();
}

// Rises out of the box, wider and fainter.
Picture Beam() {
    Strip beam(100, 100);
    beam.Paint([](float x, float y) {
        // The distance from the middle line as a share of the beam's half width, which grows from
        // 22 at the foot to 48 at the top.
        const float high = 1 - y / 100, across = std::abs(x - 50) / (22 + 26 * high);
        // Soft at the sides, fading upwards, with a short ramp in the lowest six pixels so the
        // foot has no hard edge.
        const float power = Smooth(1, 0, across) * Smooth(1, 0.1f, high) * Smooth(0, 0.06f, high);
        return goldLight.WithAlpha(static_cast<int>(255 * power));
    });
    return beam.Drawn();
}

// Behind the cards: cloth that fades to both sides.
Picture Cloth() {
    // Drawn small, since AddStage stretches it 9.6 times across and 6.9 times down; smooth tones
    // bear that.
    Strip cloth(120, 60);
    cloth.Paint([](float x, float y) {
        const float across = std::abs(y - 30) / 30, along = std::abs(x - 60) / 60;
        const float glow = Smooth(1, 0.1f, across) * Smooth(1, 0.3f, along);
        return Colour(0x262F68)
            .Mix(0x5A4FA8, glow)
            .WithAlpha(static_cast<int>(238 * Smooth(1, 0.55f, along)));
    });
    return cloth.Drawn();
}

Picture ClothEdge() {
    Strip edge(240, 4);
    edge.Paint([](float x, float y) {
        const float along = std::abs(x - 120) / 120;
        // The upper half is lighter and the lower half darker, which makes the thin band look
        // round.
        return gold.Mix(y < 2 ? goldLight : goldDeep, 0.5f)
            .WithAlpha(static_cast<int>(255 * Smooth(1, 0.5f, along) * Smooth(2, 1.4f, std::abs(y - 2))));
    });
    return edge.Drawn();
}

// Everything that the three figures show, added once to a common sheet. Figures keep to these
// handles and vary them by scale, tint and blending.
struct Drawings {
    // Has to stay the first member: members are initialised in order of declaration, and each
    // initialiser below adds to this sheet.
    Sheet sheet;
    // Finished pictures are given the point that lies on the bone, here the middle; sketches are
    // drawn around their own (0, 0).
    Sheet::Drawing sunburst = sheet.Add(Sunburst(150), {75, 75});
    Sheet::Drawing front = sheet.Add(CardFront()), back = sheet.Add(CardBack());
    Sheet::Drawing body = sheet.Add(BoxBody()), inside = sheet.Add(BoxInside()), lid = sheet.Add(BoxLid());
    Sheet::Drawing loop = sheet.Add(BowLoop()), tail = sheet.Add(BowTail());
    Sheet::Drawing cloth = sheet.Add(Cloth(), {60, 30}), clothEdge = sheet.Add(ClothEdge(), {120, 2});
    // One round glow serves as halo, seam, flash and tail light, stretched and tinted where it is
    // hung.
    Sheet::Drawing glow = Free([](Moment at) { at.Glow({0, 0}, 40, cloud, 1); });
    Sheet::Drawing beam = sheet.Add(Beam(), {50, 100});  // stands on (0, 0)
    Sheet::Drawing star = Free([](Moment at) {
        at.Glow({0, 0}, 9, goldLight, 0.8f);
        at.Star({0, 0}, 14, cloud, 4, 0.12f);
    });
    Sheet::Drawing ring = Free([](Moment at) {
        at.sketch.Free(Shape().Ring({0, 0}, 60, 60, 11), goldLight, 5.5f);
    });
    Sheet::Drawing shade = Free([](Moment at) {
        at.sketch.Free(Shape().Oval({0, 0}, 50, 9), ink.WithAlpha(150), 9);
    });
    // The colour needs its namespace, because the member of the same name hides it here.
    Sheet::Drawing petal = Thing(Shape().Patch({{0, -9}, {6, -3}, {4, 7}, {0, 9}, {-4, 7}, {-6, -3}}),
                                 {0xFFE3E6, palette::petal, petalDeep});
    Sheet::Drawing coin = Coin();
    Sheet::Drawing curl =
        Thing(Shape().Patch({{-2, -10}, {4, -6}, {-1, 0}, {4, 6}, {2, 11}, {-3, 6}, {-5, 0}, {-1, -5}}),
              {0xE9FFD0, leaf, leafDeep});

    // Runs a drawing routine meant for moving pictures once, at time 0, and keeps the result as a
    // still.
    static Sketch Drawn(const std::function<void(Moment)> &draw) {
        Sketch sketch;
        draw({sketch, 0});
        return sketch;
    }
    // For drawings made of light and loose strokes; Thing is for single solid shapes with a tint.
    Sheet::Drawing Free(const std::function<void(Moment)> &draw) { return sheet.Add(Drawn(draw)); }
    Sheet::Drawing Thing(const Shape &shape, const Tint &tint) {
        Sketch sketch;
        sketch.Form(shape, tint, 1.6f, 0.8f);
        return sheet.Add(sketch);
    }
    Sheet::Drawing Coin() {
        Sketch coin;
        coin.Form(Shape().Ball({0, 0}, 9), goldTint, 1.6f, 0.9f);
        coin.Mark(Shape().Ring({0, 0}, 6, 6, 1), goldDeep);
        coin.Mark(Box(-2, -2, 2, 2), goldDeep);
        return sheet.Add(coin);
    }
};

// ---- The box.

// When what happens, in seconds.
constexpr float landed = 0.2f, burst = 0.85f, settled = 1.45f, opened = 2.6f, loop = 6;
constexpr Point crest{0, -2.42f * unit};  // where the box ends: on the upper edge of the cloth

// Builds the figure in its constructor, with an opening and an endless rest. The references lead
// into its own `figure`, so a copy would go on writing to the original; `drawings` has to outlive
// it.
struct Opening {
    Figure figure;
    Figure::Motion &animation = figure.Animate("animation", opened), &rest = figure.Animate("rest", loop);
    const Drawings &drawings;
    // AddThrown and AddDrifting share these dice, so a change in the first also changes the
    // second.
    Dice dice{7};

    explicit Opening(const Drawings &drawings) : drawings(drawings) {
        // The parent of the bones to come, hence first. The order of the calls below is the order
        // in which slots are hung, from the back to the front.
        figure.Bone("all", "");
        AddStage();
        AddBox();
        for (int i = 0; i < 44; ++i) AddThrown(i);
        for (int i = 0; i < 16; ++i) AddDrifting(i);
        AddFlash();
        AddCards();
    }

    // Light that adds to what lies behind it. The card figures use it too.
    static Look Additive(float scaleX = 1, float scaleY = 1) {
        Look look;
        look.blend = "additive";
        look.scaleX = scaleX;
        look.scaleY = scaleY;
        return look;
    }

    // In the opening and on through the loop as one: `value` is asked for seconds from the loop's beginning.
    template <class Put>
    void Both(float from, const std::function<Values(float seconds)> &value, Put put) {
        put(animation,
            While(from, opened, [&](float t) { return value(std::lerp(from, opened, t) - opened); }));
        // Half as many keys each second are enough for the slow motions of the rest.
        put(rest, While(
                      0, loop, [&](float t) { return value(t * loop); }, 15));
    }

    void AddStage() {
        figure.Bone("cloth", "all", {0, 0.455f * unit});
        figure.Hang("cloth", "cloth", drawings.cloth, {},
                    {.scaleX = 2 * halfWidth / 120, .scaleY = 5.75f * unit / 60});
        // Half of 5.75 up and down puts the trims on the edges of the cloth, and on its bone they
        // follow as it unrolls.
        for (const auto &[name, y] : {std::pair("clothTop", -2.875f), {"clothFoot", 2.875f}})
            figure.Hang(name, "cloth", drawings.clothEdge, {0, y * unit}, {.scaleX = 2 * halfWidth / 240});
        animation.Scale("cloth", While(burst, burst + 0.4f, [](float t) {
                            // Fast at first, then easing out: halfway through, the cloth has 0.875
                            // of its width. Its height starts at 0.15, so a narrow band shoots out
                            // before it opens.
                            const float grown = 1 - std::pow(1 - t, 3.0f);
                            return Values{grown, 0.15f + 0.85f * Smooth(0.2f, 1, t)};
                        }));

        figure.Bone("sun", "all");
        figure.Hang("sun", "sun", drawings.sunburst, {}, Additive(5.4f, 5.4f));
        // 30 degrees in one loop is exactly the distance between two of the twelve beams, so the
        // restart can't be seen.
        Both(
            0, [](float seconds) { return Values{30 * seconds / loop}; },
            [](Figure::Motion &motion, const Curve &curve) { motion.Turn("sun", curve); });
        animation.Move("sun", While(burst, settled, [](float t) {
                           return Values{0, crest.y * Smooth(0.3f, 1, t)};
                       }));
        // The rest is an animation of its own, so it has to state the pose in which the opening
        // ends.
        rest.Move("sun", {{0, {0, crest.y}}});
        Both(
            0,
            [](float seconds) {
                // Seconds from the start of the opening. In the rest it is past every ramp, which
                // leaves 0.25 + 0.75 - 0.62 = 0.38 and a small wave of two turns a loop.
                const float since = seconds + opened;
                const float power = 0.25f * Smooth(landed, burst, since) +
                                    0.75f * Smooth(burst, burst + 0.12f, since) -
                                    0.62f * Smooth(burst + 0.2f, opened, since);
                return Tinted(cloud, power + 0.05f * Wave(seconds / loop * 2) * Smooth(burst, opened, since));
            },
            [](Figure::Motion &motion, const Curve &curve) { motion.Colour("sun", curve); });
    }

    void AddBox() {
        // "box" carries the fall and the leap, "body" the squeezing and shaking, and "lid" with
        // its two bow sides rides on the body until it flies off.
        figure.Bone("box", "all", {0, 1.35f * unit});
        figure.Bone("body", "box");
        figure.Bone("lid", "body", {0, -82});
        figure.Bone("right", "lid", {0, -32});
        // The same place as the right side, but mirrored by the -1.
        figure.Bone("left", "lid", {0, -32}, 0, -1);
        // Hung on "box", not "body", so that the shadow neither shakes nor gets squeezed with it.
        figure.Hang("shade", "box", drawings.shade, {0, 1}, {.scaleX = 1.9f, .scaleY = 1.5f});
        figure.Hang("halo", "body", drawings.glow, {0, -50}, Additive(4.4f, 3.6f));
        // Inside, beam and front in this order: the light then seems to come out from within the
        // box.
        figure.Hang("inside", "body", drawings.inside);
        figure.Hang("beam", "body", drawings.beam, {0, -84}, Additive(1.25f, 1.5f));
        figure.Hang("bodyFront", "body", drawings.body);
        figure.Hang("seam", "body", drawings.glow, {0, -80}, Additive(2.2f, 0.34f));
        // Tails before the lid and loops after it, so the bow wraps around the lid.
        for (const char *side : {"left", "right"})
            figure.Hang(std::string(side) + "Tail", side, drawings.tail, {2, 2});
        figure.Hang("lidFront", "lid", drawings.lid);
        for (const char *side : {"left", "right"})
            figure.Hang(std::string(side) + "Loop", side, drawings.loop);

        // Falls in, is squeezed by the ground, trembles more and more, and leaps up as it bursts.
        const Point ground{0, 1.35f * unit}, up = crest - ground;
        animation.Move("box", While(0, settled, [&](float t) {
                           const float now = t * settled;
                           // A fall that speeds up: halfway to `landed` the box is still 142.5 of
                           // its 190 pixels above the ground.
                           if (now < landed) return Values{0, -190 * (1 - now / landed * now / landed)};
                           const float rise = Smooth(burst + 0.05f, settled, now);
                           // The sine adds an arc of up to 46 pixels and is zero at both ends, so
                           // the box still lands exactly on the crest.
                           return Values{0, up.y * rise - 46 * std::sin(rise * std::numbers::pi_v<float>)};
                       }));
        rest.Move("box", {{0, {0, up.y}}});
        const auto sizeOf = [](float now) {
            return std::lerp(1.35f, 0.72f, Smooth(burst + 0.05f, settled, now));
        };
        animation.Scale("box", While(0, settled, [&](float t) {
                            // The ramp starts before time zero, so the box is already partly grown
                            // in the first frame.
                            const float size = sizeOf(t * settled) * Smooth(-0.1f, landed, t * settled);
                            return Values{size, size};
                        }));
        rest.Scale("box", {{0, {0.72f, 0.72f}}});
        animation.Scale("body", While(
                                    landed - 0.03f, settled + 0.3f,
                                    [](float t) {
                                        // 0.33 is the 0.3 after `settled` plus the 0.03 head start
                                        // before `landed`. The product thus runs in true seconds,
                                        // up to 1.58; change the ends of the curve and this has to
                                        // change with them.
                                        const float since = t * (settled + 0.33f - landed);
                                        // The shock of landing: a swing that dies away, wider
                                        // while lower and the other way round.
                                        const float fallen = std::exp(-since * 9) * std::cos(since * 30) *
                                                             0.2f * Smooth(0, 0.03f, since);
                                        const float toBurst = since - (burst - landed);
                                        // Crouches during the last 0.16 seconds, to about 1.06
                                        // wide and 0.9 high, then springs at once to about 0.87
                                        // wide and 1.22 high and swings out.
                                        const float swollen = toBurst < 0 ? 0.1f * Smooth(-0.16f, 0, toBurst)
                                                                          : -0.22f * std::exp(-toBurst * 7) *
                                                                                std::cos(toBurst * 26);
                                        return Values{1 + fallen + swollen * 0.6f, 1 - fallen - swollen};
                                    },
                                    60));
        // Breathes three times a loop, growing wider as it sinks.
        rest.Scale("body", Figure::Motion::Wave([](float t) { return 1 + 0.012f * Wave(3 * t); }),
                   [](float t) { return 1 - 0.02f * Wave(3 * t); });
        // Rises from 0 to 1 and drops to 0 at the burst. Body, lid, bow and seam all take their
        // shaking from it, which keeps them together.
        const auto trembling = [](float now) {
            return Smooth(landed + 0.1f, burst, now) * (now < burst ? 1.0f : 0.0f);
        };
        // Runs a little past the burst so that the last keys are zero and the body stands upright
        // again.
        animation.Turn("body", While(
                                   landed, burst + 0.05f,
                                   [&](float t) {
                                       const float now = std::lerp(landed, burst + 0.05f, t);
                                       return Values{6.5f * trembling(now) * Wave(now * 9)};
                                   },
                                   60));

        // The lid hops, and is thrown off.
        const auto flown = [](float now) { return std::max(0.0f, now - burst); };
        animation.Move("lid", While(landed, opened, [&](float t) {
                           const float now = std::lerp(landed, opened, t), away = flown(now);
                           // The absolute value makes every swing a hop upwards: nine a second, as
                           // many as the body's shakes.
                           const float hop = -9 * trembling(now) * std::abs(Wave(now * 4.5f));
                           // A throw with gravity: the lid is highest about 0.52 seconds after the
                           // burst, some 165 pixels up, measured on the scaled bone.
                           return Values{250 * away, hop - 640 * away + 620 * away * away};
                       }));
        animation.Turn("lid", While(landed, opened, [&](float t) {
                           const float now = std::lerp(landed, opened, t);
                           return Values{3 * trembling(now) * Wave(now * 4.5f) + 330 * flown(now)};
                       }));
        // A colour belongs to a slot and is not passed down the bones, so each part of the lid and
        // its bow has to fade by itself.
        for (const char *slot : {"lidFront", "leftLoop", "rightLoop", "leftTail", "rightTail"}) {
            animation.Colour(slot, {{burst + 0.35f, {1, 1, 1, 1}}, {burst + 0.6f, {1, 1, 1, 0}}});
            rest.Colour(slot, {{0, {1, 1, 1, 0}}});
        }
        // `late` puts the right side a little out of step with the left while they tremble.
        for (const auto &[side, late] : {std::pair("left", 0.0f), {"right", 0.12f}})
            animation.Turn(
                side, While(0, burst + 0.4f, [late = late, &trembling](float t) {
                    const float now = t * (burst + 0.4f), since = std::max(0.0f, now - landed);
                    // Three movements in turn: a swing that dies away after landing, the
                    // trembling, and a lasting throw back by 30 degrees at the burst.
                    return Values{22 * std::exp(-since * 6) * std::cos(since * 24) * Smooth(0, 0.05f, since) +
                                  13 * trembling(now) * Wave(now * 7 + late) -
                                  30 * Smooth(burst, burst + 0.2f, now)};
                }));

        // Gives a slot its brightness over both animations. `power` is told the time from the
        // start of the opening and from the start of the loop; Tinted limits the result.
        const auto shine = [&](const char *slot, Colour colour,
                               const std::function<float(float since, float seconds)> &power) {
            Both(
                0, [&](float seconds) { return Tinted(colour, power(seconds + opened, seconds)); },
                [&](Figure::Motion &motion, const Curve &curve) { motion.Colour(slot, curve); });
        };
        // Light in the gap under the lid, flickering as fast as the body shakes and gone at the
        // burst.
        shine("seam", gold, [&](float now, float) { return trembling(now) * (0.7f + 0.3f * Wave(now * 9)); });
        // Settles at 0.5 + 0.5 - 0.6 = 0.4 and then swells and fades by 0.08, three times a loop.
        shine("halo", gold, [](float now, float seconds) {
            return 0.5f * Smooth(landed, burst, now) + 0.5f * Smooth(burst, burst + 0.1f, now) -
                   0.6f * Smooth(burst + 0.1f, settled, now) + 0.08f * Wave(3 * seconds / loop);
        });
        shine("beam", cloud, [](float now, float seconds) {
            return Smooth(burst, burst + 0.08f, now) - 0.45f * Smooth(settled, opened, now) +
                   0.1f * Wave(3 * seconds / loop + 0.3f) * Smooth(burst, settled, now);
        });
        // Appears as the box comes down and goes as it leaves the ground, since the cloth has no
        // floor to cast it on.
        shine("shade", cloud,
              [](float now, float) { return Smooth(0, landed, now) * Smooth(burst + 0.3f, burst, now); });
    }

    // What the box showers: up in a fan, slowed by the air, and down again.
    void AddThrown(int number) {
        const std::string name = "thrown" + std::to_string(number);
        // Coins, stars, petals and curls take turns, so 44 things give eleven of each.
        const int kind = number % 4;
        const Sheet::Drawing &drawing = kind == 0   ? drawings.coin
                                        : kind == 1 ? drawings.star
                                        : kind == 2 ? drawings.petal
                                                    : drawings.curl;
        // `start` has to be rolled first, because the longest life depends on it. Even the latest
        // thing is gone 0.02 seconds before the opening ends.
        const float start = burst + dice.Between(0, 0.12f),
                    lasts = dice.Between(1.1f, opened - start - 0.02f);
        const float speed = dice.Between(700, 1900), lean = dice.Between(-1.15f, 1.15f),
                    size = dice.Between(0.8f, 1.7f);
        const float air = dice.Between(2.2f, 3.2f), sinks = dice.Between(170, 330),
                    turns = dice.Between(-2.5f, 2.5f), flips = dice.Between(1.2f, 3.4f),
                    phase = dice.Between(0, 1);
        // Near the mouth of the box, which is still on the ground at the burst. The bone hangs on
        // "all", so a thing in flight doesn't follow the box.
        const Point from{dice.Between(-60, 60), 1.35f * unit - 105}, thrown = Point{0, -speed}.Turned(lean);
        figure.Bone(name, "all", from);
        figure.Hang(name, name, drawing, {}, kind == 1 ? Additive() : Look());
        const auto during = [&](const std::function<Values(float seconds, float t)> &value) {
            return While(start, start + lasts, [&](float t) { return value(t * lasts, t); });
        };
        animation.Move(name, during([&](float seconds, float) {
                           // Distance covered per unit of starting speed when the air slows it: it
                           // nears 1 / `air` and never passes it.
                           const float held = (1 - std::exp(-air * seconds)) / air;
                           // The speed starts at `thrown` and turns into a steady fall of `sinks`.
                           // With 1000 straight up, air 2.5 and sinks 200, a thing is about 241
                           // pixels above its start after one second.
                           return Values{thrown.x * held + 12 * Wave(seconds + phase),
                                         (thrown.y - sinks) * held + sinks * seconds};
                       }));
        animation.Turn(name,
                       during([&](float seconds, float) { return Values{360 * (turns * seconds + phase)}; }));
        animation.Scale(name, during([&](float seconds, float t) {
                            const float own = size * Smooth(0, 0.06f, t);
                            // Stars twinkle between 0.3 and 1.1 of their width. The others pass
                            // through zero to a negative width, which looks like turning over in
                            // the air.
                            return Values{kind == 1 ? own * (0.7f + 0.4f * Wave(seconds * 4 + phase))
                                                    : own * Wave(flips * seconds + phase),
                                          own};
                        }));
        // "hold" keeps the thing unseen up to the next key instead of blending towards it.
        animation.Colour(name, {{start, {1, 1, 1, 0}, "hold"},
                                {start + 0.02f, {1, 1, 1, 1}},
                                {start + lasts * 0.7f, {1, 1, 1, 1}},
                                {start + lasts, {1, 1, 1, 0}}});
        rest.Colour(name, {{0, {1, 1, 1, 0}}});
    }

    // Petals that go on falling, and sparks that go on rising out of the box.
    void AddDrifting(int number) {
        const std::string name = "drifting" + std::to_string(number);
        const bool isSpark = number % 2 == 0;
        // Steps of the golden ratio spread the phases evenly, however many things there are.
        const float phase = static_cast<float>(number) * 0.618f,
                    x = isSpark ? dice.Between(-46, 46) : dice.Between(-halfWidth, halfWidth);
        const float size = isSpark ? dice.Between(0.5f, 0.9f) : dice.Between(0.9f, 1.5f),
                    sway = dice.Between(14, 34);
        // Whole rounds for each loop, so each one is back where it began when the loop restarts.
        const int rounds = isSpark ? 2 : 1;
        figure.Bone(name, "all", {x, 0});
        figure.Hang(name, name, isSpark ? drawings.star : drawings.petal, {}, isSpark ? Additive() : Look());
        const auto wayAt = [=](float seconds) {
            // Only the fraction counts: 0 at the start of the way, nearly 1 at its end. Taking off
            // the floor also works for the negative seconds of the opening.
            const float way = static_cast<float>(rounds) * seconds / loop + phase + 10;
            return way - std::floor(way);
        };
        Both(
            burst,
            [&](float seconds) {
                const float way = wayAt(seconds);
                // Sparks start 66 above the crest, just over the mouth of the shrunken box, and
                // spread as they climb 105 more.
                if (isSpark) return Values{x * way * 1.4f, crest.y - 66 - 105 * way};
                // Petals cross the full height of the screen and sway three times a loop.
                return Values{sway * Wave(seconds / loop * 3 + phase),
                              std::lerp(-halfHeight, halfHeight, way)};
            },
            [&](Figure::Motion &motion, const Curve &curve) { motion.Move(name, curve); });
        Both(
            burst, [&](float seconds) { return Values{isSpark ? 0 : 60 * Wave(seconds / loop * 2 + phase)}; },
            [&](Figure::Motion &motion, const Curve &curve) { motion.Turn(name, curve); });
        Both(
            burst,
            [&](float seconds) {
                // Petals narrow to a tenth of their width and widen again, as if tumbling; sparks
                // keep their size.
                return Values{isSpark ? size : size * (0.55f + 0.45f * Wave(seconds / loop * 4 + phase)),
                              size};
            },
            [&](Figure::Motion &motion, const Curve &curve) { motion.Scale(name, curve); });
        Both(
            burst,
            [&](float seconds) {
                const float way = wayAt(seconds);
                // Unseen at both ends of the way, which hides the jump back to the start. The last
                // factor brings them in only while the shower dies down.
                return Tinted(cloud, 0.9f * Smooth(0.03f, 0.15f, way) * Smooth(0.97f, 0.75f, way) *
                                         Smooth(settled, opened, seconds + opened));
            },
            [&](Figure::Motion &motion, const Curve &curve) { motion.Colour(name, curve); });
    }

    void AddFlash() {
        figure.Bone("flash", "all", {0, 0.1f * unit});
        figure.Bone("ring", "flash");
        figure.Hang("ring", "ring", drawings.ring, {}, Additive());
        // Eight times a glow of radius 40 gives 320, about half the height of the screen.
        figure.Hang("flash", "flash", drawings.glow, {}, Additive(8, 8));
        // Grows from 0.6 to 9.6, quickly at first, and is a little flattened.
        animation.Scale("ring", While(burst, burst + 0.5f, [](float t) {
                            const float size = 0.6f + 9 * (1 - std::pow(1 - t, 2.5f));
                            return Values{size, size * 0.8f};
                        }));
        // The ring's 0.5 is also how long it grows in the curve above. Both lights turn towards
        // orange as they fade.
        for (const auto &[slot, lasts] : {std::pair("ring", 0.5f), {"flash", 0.38f}}) {
            animation.Colour(
                slot,
                {{burst - 0.05f, {1, 1, 1, 0}}, {burst, {1, 1, 1, 1}}, {burst + lasts, {1, 0.85f, 0.5f, 0}}});
            rest.Colour(slot, {{0, {1, 1, 1, 0}}});
        }
    }

    // Only the artist sees these: the game puts its own there.
    void AddCards() {
        for (int i = 0; i < 10; ++i) {
            const std::string name = "UpgradeBox" + std::to_string(i + 1);
            // Two rows of five; the division of whole numbers picks the row. Columns are 121.2
            // apart and rows 129, enough for cards of about 100 by 117.
            const Point at{(static_cast<float>(i % 5) - 2) * 202 * 0.6f,
                           (-50.5f + 215 * static_cast<float>(i / 5)) * 0.6f};
            figure.Hang(name, "all", drawings.back, at, {.scaleX = 1.09f, .scaleY = 1.09f});
            animation.Colour(name, {{settled, {1, 1, 1, 0}}, {settled + 0.2f, {1, 1, 1, 1}}});
        }
    }
};

// ---- The cards.

// Sparks that fly off a card.
constexpr float sparksLast = 0.37f;
// Call it once for each figure, since the names start at "spark0" every time. `motion` has to last
// at least until `from` + sparksLast.
void AddSparks(Figure &figure, Figure::Motion &motion, const Drawings &drawings, float from, int count,
               const std::function<void(const std::string &)> &hide = {}) {
    for (int i = 0; i < count; ++i) {
        const std::string name = "spark" + std::to_string(i);
        // Evenly around the circle, each nudged by at most 0.4 of a step so the ring doesn't look
        // drawn with a ruler.
        const float angle = (static_cast<float>(i) + 0.4f * Wave(static_cast<float>(i) * 0.37f)) /
                            static_cast<float>(count) * light::turn;
        const Point out = Point{0, -1}.Turned(angle);
        // Without a parent, so the sparks keep flying round while the card itself narrows as it
        // turns.
        figure.Bone(name, "");
        figure.Hang(name, name, drawings.star, {}, Opening::Additive());
        motion.Move(name, While(from, from + sparksLast, [&](float t) {
                        // From 30 to 92 pixels out, slowing down; the term added to y lets them
                        // sink a little.
                        const float far = 30 + 62 * (1 - std::pow(1 - t, 2.5f));
                        return Values{out.x * far, out.y * far + 16 * t * t};
                    }));
        motion.Scale(name, While(from, from + sparksLast, [&](float t) {
                         return Values{1.1f - t * 0.7f, 1.1f - t * 0.7f};
                     }));
        motion.Colour(name, {{from, {1, 1, 1, 0}, "hold"},
                             {from + 0.01f, {1, 1, 1, 1}},
                             {from + sparksLast / 2, {1, 1, 1, 1}},
                             {from + sparksLast, {1, 0.8f, 0.4f, 0}}});
        // A figure with a second animation uses this to keep the sparks out of sight there.
        if (hide) hide(name);
    }
}

// Comes out of the light of the burst, still closed, and begins to turn.
Figure FrontOfCard(const Drawings &drawings) {
    // Timed from the same burst as the box, so the two fit when started together. The card turns
    // during the last 0.16 seconds.
    constexpr float there = burst + 0.04f, turns = burst + 0.42f, ends = burst + 0.58f;
    Figure figure;
    Figure::Motion &motion = figure.Animate("animation", ends);
    figure.Bone("card", "");
    figure.Hang("glow", "card", drawings.glow, {}, Opening::Additive(2.6f, 2.8f));
    figure.Hang("card", "card", drawings.front);
    motion.Scale("card", While(
                             there, ends,
                             [](float t) {
                                 const float now = std::lerp(there, ends, t);
                                 // Grows to full size and overshoots on the way; the sine is back
                                 // at zero when the swelling ends.
                                 const float size = Smooth(there, there + 0.16f, now) +
                                                    0.22f * std::sin(std::numbers::pi_v<float> *
                                                                     Smooth(there, there + 0.34f, now));
                                 const float turned = std::clamp((now - turns) / (ends - turns), 0.0f, 1.0f);
                                 // The cosine narrows the card to nothing at the end, edge on.
                                 // BackOfCard takes over from there with a sine that begins at
                                 // zero.
                                 return Values{size * std::cos(turned * std::numbers::pi_v<float> / 2), size};
                             },
                             60));
    // A small hop, up by 18 and back before the turn begins.
    motion.Move("card", While(there, turns, [](float t) {
                    return Values{0, -18 * std::sin(std::numbers::pi_v<float> * t)};
                }));
    motion.Colour("card", {{there, {1, 1, 1, 0}, "hold"}, {there + 0.01f, {1, 1, 1, 1}}});
    motion.Colour(
        "glow",
        {{there, {1, 0.8f, 0.4f, 0}}, {there + 0.1f, {1, 0.85f, 0.5f, 1}}, {ends, {1, 0.8f, 0.4f, 0.6f}}});
    AddSparks(figure, motion, drawings, there + 0.05f, 9);
    return figure;
}

// Turns on until what was won can be seen. Then a light runs around its frame, again and again.
Figure BackOfCard(const Drawings &drawings) {
    // `turned` is as long as the turning of the front, so both halves pass for one movement.
    constexpr float turned = 0.16f, ends = 0.42f, round = 4;
    Figure figure;
    Figure::Motion &comes = figure.Animate("1", ends), &rest = figure.Animate("2", round);
    figure.Bone("card", "");
    figure.Hang("glow", "card", drawings.glow, {}, Opening::Additive(2.3f, 2.5f));
    figure.Hang("card", "card", drawings.back, {}, {.name = "VFX_Qua_1"});
    figure.Hang("heart", "card", drawings.glow, {0, -8}, Opening::Additive(0.9f, 0.9f));
    figure.Hang("flash", "card", drawings.glow, {}, Opening::Additive(1.4f, 1.6f));

    comes.Scale(
        "card",
        While(
            0, ends,
            [](float t) {
                const float now = t * ends, size = 1 + 0.16f * std::sin(std::numbers::pi_v<float> * t);
                // The width opens from zero within `turned` and the minimum then holds it. At 60
                // keys a second this quick turn still gets about ten.
                return Values{size * std::sin(std::min(1.0f, now / turned) * std::numbers::pi_v<float> / 2),
                              size};
            },
            60));
    comes.Colour("flash", {{0, {1, 0.9f, 0.6f, 0.9f}}, {ends, {1, 0.8f, 0.4f, 0}}});
    rest.Colour("flash", {{0, {1, 1, 1, 0}}});
    // Shared by the end of "1" and the start of "2", where the cosine term is zero. 0xFFCC66 is
    // the same colour as 1, 0.8, 0.4, so the glow passes over without a step; halfway round it
    // reaches 0.58.
    constexpr float faint = 0.3f;
    comes.Colour("glow", {{0, {1, 0.85f, 0.5f, 0.8f}}, {ends, {1, 0.8f, 0.4f, faint}}});
    rest.Colour("glow", Curve::Of(round, [](float t) {
                    return Tinted(0xFFCC66, faint + 0.14f * (1 - std::cos(t * light::turn)));
                }));
    rest.Colour("heart", Curve::Of(round, [](float t) {
                    return Tinted(0x8C9CFF, 0.2f * (1 - std::cos(t * light::turn)));
                }));
    comes.Colour("heart", {{0, {1, 1, 1, 0}}});

    // The light and its tail.
    constexpr int lights = 7;
    // Counts down so that the star at the head is hung last, over its tail.
    for (int i = lights - 1; i >= 0; --i) {
        const std::string name = "light" + std::to_string(i);
        figure.Bone(name, "card");
        // The tail shrinks from 0.118 to 0.058 of the glow.
        const float size = i == 0 ? 0.6f : 0.13f - 0.012f * static_cast<float>(i);
        figure.Hang(name, name, i == 0 ? drawings.star : drawings.glow, {}, Opening::Additive(size, size));
        rest.Move(name, Curve::Of(
                            round,
                            [i](float t) {
                                // The path runs 3.5 pixels inside the card's edge: 85 by 100, so
                                // 370 in all.
                                constexpr float wide = cardWidth - 7, high = cardHeight - 7,
                                                all = 2 * (wide + high);
                                // Each light follows the one before by 0.011 of a round, about
                                // four pixels. Behind the start this is negative, and the floor
                                // wraps it to the end of the path.
                                float way = t - 0.011f * static_cast<float>(i);
                                way = (way - std::floor(way)) * all;
                                // Clockwise from the upper left corner: top, right, bottom, left.
                                // Halfway through, `way` is 185, the lower right corner at (42.5,
                                // 50).
                                if (way < wide) return Values{way - wide / 2, -high / 2};
                                if (way < wide + high) return Values{wide / 2, way - wide - high / 2};
                                if (way < 2 * wide + high)
                                    return Values{wide / 2 - (way - wide - high), high / 2};
                                return Values{-wide / 2, high / 2 - (way - 2 * wide - high)};
                            },
                            24));
        rest.Colour(name, Curve::Of(round, [i](float t) {
                        // Dark at both ends of the round, so there is a pause before the light
                        // sets out again.
                        const float seen = Smooth(0.04f, 0.12f, t) * Smooth(0.96f, 0.85f, t);
                        return Tinted(0xFFE08A, seen * (1 - 0.12f * static_cast<float>(i)));
                    }));
        comes.Colour(name, {{0, {1, 1, 1, 0}}});
    }
    // Starting at 0.05, the sparks end at 0.42, exactly with the animation; the callback keeps
    // them hidden in "2".
    AddSparks(figure, comes, drawings, 0.05f, 7, [&](const std::string &name) {
        rest.Colour(name, {{0, {1, 1, 1, 0}}});
    });
    return figure;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // Made once and kept until the end, since all three figures are built from its drawings.
    const Drawings drawings;
    // The figures are saved with this same name, which ties them to the sheet; a change has to
    // reach all four calls.
    const std::string sheet = "Vfx_Open_Gift/Vfx_Open_Gift";
    drawings.sheet.Save(folder, sheet);
    Opening(drawings).figure.Save(folder, "Vfx_Open_Gift/Vfx_Open_Gift_SkeletonData", sheet);
    FrontOfCard(drawings).Save(folder, "Vfx_Mo_Qua_Truoc/Vfx_Mo_Qua_Truoc_SkeletonData", sheet);
    BackOfCard(drawings).Save(folder, "Vfx_Mo_Qua_Sau/Vfx_Mo_Qua_Sau_SkeletonData", sheet);
}

}  // namespace art
