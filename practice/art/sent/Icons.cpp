/*
 * Draws small pictures of items, faces, a flower, a moth and a flag from ellipses, polygons and a
 * few computed curves. Painters for items share one signature, so that tables can pair them with a
 * set of three shades; DrawIcon finds the pair by arithmetic and DrawWare by its place in a list.
 * Shapes go onto a Strip in logical units from back to front, later ones covering earlier ones, so
 * the order of calls is part of the picture. Outlined then lays the finished drawing over a border
 * of ink. No state is kept between calls.
 */
#include "practice/art/sent/Icons.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

namespace art {
namespace {

using namespace palette;

// Three shades of one hue. Painters mostly give plain to the body, light to the parts that catch
// the light and deep to the shaded side, so a new set should keep that order of brightness.
struct Tint {
    Colour light, plain, deep;
};
// The order counts twice: DrawIcon reaches a set by division, and DrawWare picks sets 1, 2 and 3
// by index. Moving one changes the colours of both.
constexpr std::array<Tint, 4> tints{{{lacquerLight, lacquer, lacquerDeep},
                                     {0xA9D2FF, 0x4C86D9, 0x274C99},
                                     {leafLight, leaf, leafDeep},
                                     {0xE7C2FF, 0xA86BDB, 0x67399A}}};

using Paint = void (*)(Strip &, const Tint &);

// The glass goes down first and the liquid over it is smaller, 4.7 against 5.6 wide from the
// middle, which leaves a rim of glass showing. The cork comes after the neck to close it.
void Potion(Strip &icon, const Tint &tint) {
    icon.Blob(10, 12.4f, 5.6f, 5.4f, seaLight.Mix(cloud, 0.5f));
    icon.Polygon({{8, 3.6f}, {12, 3.6f}, {12, 9}, {8, 9}}, seaLight.Mix(cloud, 0.5f));
    icon.Blob(10, 13, 4.7f, 4.2f, tint.plain);
    icon.Blob(10.8f, 14.3f, 3.2f, 2.4f, tint.deep.WithAlpha(110), 0, 0.7f);
    icon.Polygon({{5.6f, 10}, {14.4f, 10}, {13.9f, 11.6f}, {6.1f, 11.6f}}, tint.light);
    icon.Polygon({{7.6f, 2}, {12.4f, 2}, {12, 4.6f}, {8, 4.6f}}, woodLight);
    icon.Polygon({{10.6f, 2}, {12.4f, 2}, {12, 4.6f}, {10.6f, 4.6f}}, wood);
    icon.Blob(7.6f, 12.6f, 0.9f, 1.9f, cloud.WithAlpha(220), 0.3f);
}

// The whole outline is filled with the plain shade first, and the facets over it reuse its
// corners, so what they leave uncovered still belongs to the stone.
void Jewel(Strip &icon, const Tint &tint) {
    icon.Polygon({{5.5f, 4}, {14.5f, 4}, {18, 8.5f}, {10, 17.6f}, {2, 8.5f}}, tint.plain);
    icon.Polygon({{5.5f, 4}, {10, 4}, {7, 8.5f}, {2, 8.5f}}, tint.light);
    icon.Polygon({{7, 8.5f}, {10, 17.6f}, {2, 8.5f}}, tint.plain.Mix(tint.light, 0.4f));
    icon.Polygon({{13, 8.5f}, {18, 8.5f}, {10, 17.6f}}, tint.deep);
    icon.Polygon({{10, 4}, {13, 8.5f}, {7, 8.5f}}, tint.light.Mix(cloud, 0.55f));
}

// Two overlapping ellipses make the halves, and a polygon in the same skin colour fills the gap
// between them and draws the tip. The leaves come first, so the fruit hides their inner ends.
void Peach(Strip &icon, const Tint &tint) {
    const Colour skin = tint.light.Mix(paper, 0.45f), cheek = tint.light.Mix(petalDeep, 0.6f);
    // The sign mirrors place and turn together: the leaves sit at 10 - 5.4 = 4.6 and 10 + 5.4 =
    // 15.4, and lean opposite ways.
    for (float side : {-1.0f, 1.0f}) {
        icon.Blob(10 + side * 5.4f, 16.2f, 4, 1.7f, leaf, side * -0.5f);
        icon.Blob(10 + side * 5.6f, 16.7f, 3, 0.5f, leafDeep, side * -0.5f);
    }
    icon.Blob(7.8f, 10.6f, 5.3f, 5.6f, skin);
    icon.Blob(12.2f, 10.6f, 5.3f, 5.6f, skin);
    icon.Polygon({{3.8f, 7}, {7, 4.4f}, {11.4f, 1.2f}, {13, 4.2f}, {16.4f, 7.4f}, {10, 14}}, skin);
    icon.Blob(12.2f, 8.6f, 3.6f, 4.2f, cheek, 0.3f, 0.9f);
    icon.Blob(6.4f, 10, 1.5f, 2.8f, cloud.WithAlpha(170), 0.2f, 0.7f);
    icon.Blade(9, 15.8f, 12.6f, 2.4f, 1, cheek.Mix(tint.deep, 0.4f));
}

// The tint colours just the grip and pommel. The blade's colours are separate arguments, so that
// steel and wooden swords share one shape.
void Sword(Strip &icon, const Tint &tint, Colour light, Colour dark) {
    icon.Polygon({{6.2f, 12}, {15.6f, 2.6f}, {17.6f, 2.4f}, {17.4f, 4.4f}, {8, 13.8f}}, light);
    // The dark edge shares the tip and the lower side with the light blade and is laid over it,
    // which leaves the upper side bright.
    icon.Polygon({{7.1f, 12.9f}, {17.6f, 2.4f}, {17.4f, 4.4f}, {8, 13.8f}}, dark);
    icon.Polygon({{3.4f, 10.6f}, {5, 9.4f}, {10.6f, 15}, {9.4f, 16.6f}}, gold);
    icon.Polygon({{4.2f, 11.6f}, {3.4f, 10.6f}, {9.4f, 16.6f}, {10, 15.8f}}, goldDeep);
    icon.Polygon({{2.6f, 16}, {5.6f, 13}, {7, 14.4f}, {4, 17.4f}}, tint.plain);
    icon.Polygon({{3.4f, 16.7f}, {6.4f, 13.8f}, {7, 14.4f}, {4, 17.4f}}, tint.deep);
    icon.Blob(3.1f, 16.9f, 1.5f, 1.5f, tint.light);
}

// Fits Sword to the signature of Paint, which has no room for the two colours of the blade.
void SteelSword(Strip &icon, const Tint &tint) {
    Sword(icon, tint, cloudSoft, cloudShade);
}

// The right half is covered with a darker shade from the peak down, then a pale wedge is added on
// the left. The two ribbons start on the brim and end below it.
void Hat(Strip &icon, const Tint &tint) {
    icon.Polygon({{10, 3}, {19, 13.6f}, {10, 15.4f}, {1, 13.6f}}, rice);
    icon.Polygon({{10, 3}, {19, 13.6f}, {10, 15.4f}}, riceDeep);
    icon.Polygon({{10, 3}, {8, 15}, {4.4f, 14.4f}}, paper);
    icon.Polygon({{6.6f, 7}, {13.4f, 7}, {14.6f, 8.5f}, {5.4f, 8.5f}}, riceDeep.Darker(0.15f));
    icon.Polygon({{4, 14}, {6, 14.5f}, {8.6f, 18}, {7, 18}}, tint.plain);
    icon.Polygon({{16, 14}, {14, 14.5f}, {11.4f, 18}, {13, 18}}, tint.deep);
}

// One outline covers body and sleeves, and the details are laid over it. The belt comes after the
// crossed collar, and its buckle after the belt.
void Shirt(Strip &icon, const Tint &tint) {
    icon.Polygon({{6.4f, 3},
                  {13.6f, 3},
                  {18.6f, 7},
                  {16.4f, 10.6f},
                  {14.6f, 9.6f},
                  {15, 17.4f},
                  {5, 17.4f},
                  {5.4f, 9.6f},
                  {3.6f, 10.6f},
                  {1.4f, 7}},
                 tint.plain);
    // Repeats the right half of the outline from the middle line at x = 10, with the same corners.
    // A change to the outline's right side has to be made here too.
    icon.Polygon({{10, 6}, {13.6f, 3}, {18.6f, 7}, {16.4f, 10.6f}, {14.6f, 9.6f}, {15, 17.4f}, {10, 17.4f}},
                 tint.plain.Mix(tint.deep, 0.5f));
    icon.Polygon({{6.4f, 3}, {8, 3}, {12.8f, 9.6f}, {11.6f, 10.8f}}, gold);
    icon.Polygon({{13.6f, 3}, {12, 3}, {7.2f, 9.6f}, {8.4f, 10.8f}}, goldLight);
    icon.Polygon({{5.2f, 11.6f}, {14.8f, 11.6f}, {14.8f, 13.6f}, {5.2f, 13.6f}}, woodDeep);
    icon.Blob(10, 12.6f, 1.2f, 1.2f, gold);
}

// As with the shirt, the right half repeats corners of the outline, here from x = 10 to 17. The
// notch at 8.4 parts the legs, and the cuffs at the bottom reuse the outline's lowest corners.
void Trousers(Strip &icon, const Tint &tint) {
    icon.Polygon({{5, 2.6f}, {15, 2.6f}, {17, 17}, {11.4f, 17}, {10, 8.4f}, {8.6f, 17}, {3, 17}}, tint.plain);
    icon.Polygon({{10, 2.6f}, {15, 2.6f}, {17, 17}, {11.4f, 17}, {10, 8.4f}},
                 tint.plain.Mix(tint.deep, 0.5f));
    icon.Polygon({{4.8f, 2.6f}, {15.2f, 2.6f}, {15.4f, 5}, {4.6f, 5}}, gold);
    icon.Polygon({{3.2f, 14.8f}, {8.8f, 14.8f}, {8.6f, 17}, {3, 17}}, tint.light);
    icon.Polygon({{16.8f, 14.8f}, {11.2f, 14.8f}, {11.4f, 17}, {17, 17}}, tint.light);
}

void Scroll(Strip &icon, const Tint &tint) {
    icon.Polygon({{4.4f, 4}, {15.6f, 4}, {15.6f, 16}, {4.4f, 16}}, paper);
    icon.Polygon({{12.6f, 4}, {15.6f, 4}, {15.6f, 16}, {12.6f, 16}}, paper.Mix(rice, 0.5f));
    for (float line : {7.6f, 9.6f})
        icon.Polygon({{6.4f, line}, {13.4f, line}, {13.4f, line + 0.8f}, {6.4f, line + 0.8f}}, wood);
    // The rolls come after the sheet to cover its ends: the upper one spans 2 to 4.8 and the lower
    // 15 to 17.8, while the paper runs from 4 to 16.
    for (float roll : {3.4f, 16.4f}) {
        icon.Polygon({{2, roll - 1.4f}, {18, roll - 1.4f}, {18, roll + 1.4f}, {2, roll + 1.4f}}, tint.plain);
        icon.Polygon({{2, roll - 1}, {18, roll - 1}, {18, roll - 0.2f}, {2, roll - 0.2f}}, tint.light);
    }
    icon.Blob(10, 12.9f, 1.5f, 1.5f, tint.deep);
}

void Lantern(Strip &icon, const Tint &tint) {
    icon.Polygon({{9.6f, 1}, {10.4f, 1}, {10.4f, 4}, {9.6f, 4}}, woodDeep);
    // Three ellipses with one centre and nearly one height, but half widths of 7.4, 5.6 and 3,
    // leave curved bands that read as ribs brightening towards the flame.
    icon.Blob(10, 9.4f, 7.4f, 5.8f, tint.deep);
    icon.Blob(10, 9.4f, 5.6f, 5.7f, tint.plain);
    icon.Blob(10, 9.4f, 3, 5.6f, tint.light);
    icon.Blob(10, 9.2f, 1.1f, 4, glow);
    for (float end : {3.4f, 14.2f})
        icon.Polygon({{6.8f, end}, {13.2f, end}, {13.2f, end + 1.6f}, {6.8f, end + 1.6f}}, gold);
    icon.Polygon({{9.2f, 15.8f}, {10.8f, 15.8f}, {11.4f, 19}, {8.6f, 19}}, lacquer);
}

// The stem goes down first, so the cap can cover its top. The cap is computed for each point
// instead of being built from shapes, because its shade changes gradually.
void Mushroom(Strip &icon, const Tint &tint) {
    icon.Polygon({{7.4f, 9}, {12.6f, 9}, {13.6f, 17.2f}, {6.4f, 17.2f}}, paper);
    icon.Polygon({{10.6f, 9}, {12.6f, 9}, {13.6f, 17.2f}, {10.6f, 17.2f}}, paper.Mix(riceDeep, 0.45f));
    icon.Paint(1, 1, 19, 12, [&](float x, float y) {
        // Measures the point against an ellipse around (10, 11): across reaches 1 at x = 18.4 and
        // up reaches 1 at y = 2.4. So inside is 1 in the middle, 0 on the rim and negative beyond
        // it.
        const float across = (x - 10) / 8.4f, up = (11 - y) / 8.6f;
        const float inside = 1 - std::sqrt(across * across + up * up);
        // Cuts off the lower half of the ellipse, which gives the cap a flat underside at y = 11.
        if (up < 0) return Colour();
        // The shade depends on how far right and how low the point lies. Opacity climbs from 0 at
        // the rim to full once inside reaches 1/30, which softens the edge: 0.01 gives about 76 of
        // 255.
        return tint.plain.Mix(tint.deep, Smooth(0.1f, 0.75f, across - up * 0.4f))
            .WithAlpha(static_cast<int>(255 * std::clamp(inside * 30, 0.0f, 1.0f)));
    });
    // The first entry names std::array because the loop takes its element type from there; the
    // other braces are then turned into the same type.
    for (auto [x, y, size] : {std::array{6.4f, 7.4f, 1.5f}, {10.8f, 5, 1.7f}, {14.6f, 8.4f, 1.2f}})
        icon.Blob(x, y, size, size * 0.85f, paper);
}

// Builds five points from two triangles each, light on one side of the ridge and plain on the
// other, so that the star looks raised.
void Star(Strip &icon, const Tint &tint) {
    for (int point = 0; point < 5; ++point) {
        auto place = [&](float turn, float far) {
            // A whole turn here is a fifth of a circle, 1.2566 radians, and taking off a quarter
            // circle sets point 0 upright: at distance 8.8 it lies at (10, 1.8). Half turns fall
            // in the notches, which neighbouring points share.
            const float angle = (static_cast<float>(point) + turn) * 1.2566f - 1.5708f;
            return std::pair(10 + std::cos(angle) * far, 10.6f + std::sin(angle) * far);
        };
        icon.Polygon({{10, 10.6f}, place(-0.5f, 4.4f), place(0, 8.8f)}, tint.light);
        icon.Polygon({{10, 10.6f}, place(0.5f, 4.4f), place(0, 8.8f)}, tint.plain);
    }
    icon.Blob(10, 10.6f, 1.6f, 1.6f, glow);
}

// Two ellipses turned by the same angle overlap into one bent body. The shadow and the shine
// repeat roughly that angle so that they follow it.
void Bean(Strip &icon, const Tint &tint) {
    icon.Blob(8, 8.4f, 5, 5.6f, tint.plain, 0.5f);
    icon.Blob(12.4f, 12.8f, 4.6f, 4.4f, tint.plain, 0.5f);
    icon.Blob(12.8f, 14.2f, 3.4f, 2.6f, tint.deep.WithAlpha(140), 0.5f, 0.8f);
    icon.Blob(7, 6.8f, 2, 2.6f, tint.light, 0.6f, 0.5f);
    icon.Blob(14, 7.8f, 1.4f, 2.4f, paper, 0.7f);
}

// The gathered top overlaps the bag, and the band comes after both to hide the seam. The coin is a
// round blob with a square drawn on it.
void Pouch(Strip &icon, const Tint &tint) {
    icon.Blob(10, 12.4f, 7, 5.8f, tint.plain);
    icon.Blob(11.8f, 13.8f, 4.6f, 3.8f, tint.deep.WithAlpha(130), 0, 0.9f);
    icon.Polygon({{6, 2.4f}, {8.6f, 4}, {10, 2.2f}, {11.4f, 4}, {14, 2.4f}, {12.8f, 8}, {7.2f, 8}},
                 tint.light);
    icon.Polygon({{6.4f, 6.6f}, {13.6f, 6.6f}, {13.6f, 8.4f}, {6.4f, 8.4f}}, gold);
    icon.Blob(10, 13, 2.4f, 2.4f, gold);
    icon.Polygon({{9.2f, 12.2f}, {10.8f, 12.2f}, {10.8f, 13.8f}, {9.2f, 13.8f}}, goldDeep);
}

// A wide ellipse with a narrower one 3 higher gives an outline that tapers upward, which a single
// ellipse could not.
void Egg(Strip &icon, const Tint &tint) {
    icon.Blob(10, 11.4f, 6, 6.2f, paper);
    icon.Blob(10, 8.4f, 4.9f, 6, paper);
    icon.Blob(12, 13, 4, 4.4f, riceDeep.WithAlpha(90), 0, 0.9f);
    for (auto [x, y, size] :
         {std::array{7.4f, 8.2f, 1.5f}, {12.2f, 6.4f, 1.2f}, {12.6f, 12, 1.8f}, {7.4f, 14, 1.4f}})
        icon.Blob(x, y, size, size, tint.plain);
}

void Fan(Strip &icon, const Tint &tint) {
    // Fold n lies between edges n and n + 1, so neighbours share an edge and leave no gap. Odd and
    // even folds differ in shade to look pleated.
    for (int fold = 0; fold < 8; ++fold) {
        auto place = [&](int edge, float far) {
            // Edges 0 to 8 run from 3.45 to about 5.99 radians, which leaves some 0.3 above the
            // horizontal on both sides and keeps the fan upright. Changing the number of folds
            // means changing the step as well.
            const float angle = 3.45f + static_cast<float>(edge) * 0.317f;
            return std::pair(10 + std::cos(angle) * far, 15 + std::sin(angle) * far);
        };
        icon.Polygon({place(fold, 4), place(fold, 9.4f), place(fold + 1, 9.4f), place(fold + 1, 4)},
                     fold % 2 ? tint.plain : tint.light);
        icon.Polygon({place(fold, 8.2f), place(fold, 9.4f), place(fold + 1, 9.4f), place(fold + 1, 8.2f)},
                     gold);
        // The sticks meet at (10, 16) and reach out to 4.4, a little past the 4 where the cloth
        // begins, so no gap opens between them.
        icon.Polygon({{10, 16}, place(fold, 4.4f), place(fold + 1, 4.4f)}, fold % 2 ? wood : woodLight);
    }
    icon.Blob(10, 15.4f, 1.4f, 1.4f, goldDeep);
}

// Tail and fin come first, so that the body covers the places where they join it.
void Fish(Strip &icon, const Tint &tint) {
    icon.Polygon({{13, 10.4f}, {18.8f, 5.4f}, {17.6f, 10.4f}, {18.8f, 15.4f}}, tint.deep);
    icon.Polygon({{7, 6}, {12, 3.4f}, {13.4f, 8}}, tint.deep);
    icon.Blob(8.8f, 10.4f, 7.2f, 4.8f, tint.plain);
    icon.Blob(8.4f, 12.6f, 5.2f, 2.2f, paper);
    for (float scale : {8.6f, 11.2f}) icon.Blob(scale, 9.4f, 1, 1.6f, tint.light);
    icon.Blob(4.8f, 9.4f, 1.5f, 1.5f, cloud);
    icon.Blob(4.6f, 9.4f, 0.7f, 0.8f, ink);
}

// DrawIcon finds a painter by its position, so reordering this list changes what a number shows.
constexpr Paint things[] = {Potion, Shirt,   Jewel, Peach, SteelSword, Scroll, Trousers, Mushroom,
                            Hat,    Lantern, Star,  Bean,  Pouch,      Fan,    Egg,      Fish};
// 16 painters times 4 sets of shades is 64. This keeps DrawIcon's quotient inside tints, so a new
// painter needs a matching iconCount.
static_assert(std::size(things) * tints.size() == iconCount);

void Gloves(Strip &icon, const Tint &tint) {
    // Middle x, middle y and half length of a finger. The list is used twice, for the fingers
    // under the palm and for the bands drawn across them afterwards.
    constexpr std::array<float, 3> fingers[] = {{6.2f, 6.4f, 2.8f}, {8.8f, 4.8f, 3.4f}, {11.4f, 5, 3.4f}};
    for (const auto &[x, y, length] : fingers) icon.Blob(x, y, 1.4f, length, tint.plain);
    icon.Blob(14.8f, 10, 1.5f, 3.2f, tint.deep, 0.7f);
    icon.Blob(9, 10.4f, 4.4f, 4.4f, tint.plain);
    icon.Blob(7.6f, 9.4f, 2, 2.4f, tint.light, 0.3f, 0.7f);
    for (const auto &[x, y, length] : fingers)
        icon.Polygon({{x - 1.2f, 8}, {x + 1.2f, 8}, {x + 1.2f, 8.6f}, {x - 1.2f, 8.6f}}, tint.deep);
    icon.Polygon({{5, 13}, {13, 13}, {13.8f, 18}, {4.2f, 18}}, woodLight);
    for (float slat : {6.4f, 9.0f, 11.6f})
        icon.Polygon({{slat - 0.4f, 13}, {slat + 0.4f, 13}, {slat + 0.4f, 18}, {slat - 0.4f, 18}}, wood);
}

// Leg and toe are separate shapes, and the third one fills the bend between them. The cuff, laces
// and sole follow because they lie on top.
void Shoes(Strip &icon, const Tint &tint) {
    icon.Polygon({{4, 3}, {10.6f, 3}, {10.8f, 9.4f}, {4.4f, 11}}, tint.plain);
    icon.Blob(13.6f, 13.2f, 4.8f, 3.4f, tint.plain);
    icon.Polygon({{4.2f, 9}, {10.8f, 9}, {14, 10.4f}, {15, 16}, {3.6f, 16}}, tint.plain);
    icon.Polygon({{3.6f, 3}, {11, 3}, {11, 5.4f}, {3.6f, 5.4f}}, tint.light);
    for (float lace : {7.2f, 9.2f, 11.2f})
        icon.Polygon({{7, lace}, {11.4f, lace + 0.4f}, {11.4f, lace + 1.2f}, {7, lace + 0.8f}}, tint.deep);
    icon.Polygon({{3.4f, 15.2f}, {18.2f, 15.2f}, {17.8f, 17.6f}, {3.4f, 17.6f}}, wood);
}

// The fruit goes down before the basket, so that its front hides their lower parts. The rim comes
// last and covers the upper edge.
void Basket(Strip &icon, const Tint &tint) {
    icon.Blob(6.6f, 6.6f, 2.8f, 2.8f, lacquer);
    icon.Blob(13.6f, 6.6f, 2.8f, 2.8f, leaf);
    icon.Blob(10, 5.2f, 3, 3, gold);
    icon.Blob(9.2f, 4.2f, 1, 1, goldLight);
    icon.Polygon({{3.4f, 7.6f}, {16.6f, 7.6f}, {14.6f, 18}, {5.4f, 18}}, tint.plain);
    for (int row = 0; row < 4; ++row)
        for (int column = row % 2; column < 6; column += 2) {
            const float x = 4.8f + 1.8f * static_cast<float>(column), y = 9.8f + 2 * static_cast<float>(row);
            icon.Polygon({{x, y}, {x + 1.6f, y}, {x + 1.6f, y + 1.6f}, {x, y + 1.6f}}, tint.deep);
        }
    icon.Polygon({{2.8f, 7}, {17.2f, 7}, {17, 9}, {3, 9}}, tint.light);
}

// Something long and round that lies aslant, with the middles of its ends.
void Roll(Strip &icon, Colour lower, Colour upper) {
    // The ends are circles around (6.4, 13.8) and (13.6, 6.6). The polygons between them meet on
    // the line from (7, 7.2) to (13, 13.2), halfway along, and that is where the colour changes.
    icon.Blob(6.4f, 13.8f, 4.2f, 4.2f, lower);
    icon.Blob(13.6f, 6.6f, 4.2f, 4.2f, upper);
    icon.Polygon({{9.4f, 16.8f}, {3.4f, 10.8f}, {7, 7.2f}, {13, 13.2f}}, lower);
    icon.Polygon({{13, 13.2f}, {7, 7.2f}, {10.6f, 3.6f}, {16.6f, 9.6f}}, upper);
}

void Capsule(Strip &icon, const Tint &tint) {
    Roll(icon, tint.plain, paper);
    // A turn of -0.785 is an eighth of a circle, which lays the shadow and the shine along the
    // axis of Roll.
    icon.Blob(8.8f, 15, 4, 1.2f, tint.deep.WithAlpha(150), -0.785f, 0.6f);
    icon.Blob(8.2f, 8.6f, 5, 0.8f, cloud.WithAlpha(220), -0.785f);
}

void Cake(Strip &icon, const Tint &tint) {
    Roll(icon, tint.plain, tint.plain);
    // Adding to x what is taken from y moves a tie along the axis of Roll. The cut end is drawn
    // after the ties, so that it stays whole.
    for (float tie : {0.0f, 2.6f, 5.2f})
        icon.Polygon({{6.4f + tie, 7.8f - tie},
                      {7.2f + tie, 7 - tie},
                      {13.2f + tie, 13 - tie},
                      {12.4f + tie, 13.8f - tie}},
                     goldLight);
    icon.Blob(6.4f, 13.8f, 4, 4, paper);
    icon.Blob(6.4f, 13.8f, 1.9f, 1.9f, gold);
}

void Cup(Strip &icon, const Tint &tint) {
    icon.Polygon({{3, 8.6f}, {17, 8.6f}, {13.4f, 17.6f}, {6.6f, 17.6f}}, paper);
    icon.Polygon({{12, 8.6f}, {17, 8.6f}, {13.4f, 17.6f}, {11, 17.6f}}, rice.Mix(paper, 0.5f));
    icon.Polygon({{4.4f, 12}, {15.6f, 12}, {15, 13.6f}, {5, 13.6f}}, tint.plain);
    // The opening is an ellipse of paper with a smaller one of liquid on it; the difference, 7.2
    // against 6, remains as the rim.
    icon.Blob(10, 8.4f, 7.2f, 3, paper);
    icon.Blob(10, 8.6f, 6, 2.1f, tint.plain);
    icon.Blob(8, 8.2f, 2, 0.8f, tint.light);
    icon.Blob(12, 9, 1.4f, 0.7f, tint.light);
}

void Sweet(Strip &icon, const Tint &tint) {
    // The wrapper's ends are mirrored by sign. Their inner corners at 6 and 14 lie under the ball,
    // which is 5.2 wide from the middle and drawn afterwards.
    for (float side : {-1.0f, 1.0f})
        icon.Polygon(
            {{10 + side * 4, 10}, {10 + side * 9, 5.6f}, {10 + side * 7.8f, 10}, {10 + side * 9, 14.4f}},
            tint.light);
    icon.Blob(10, 10, 5.2f, 5, tint.plain);
    icon.Polygon({{8, 5.4f}, {10, 5}, {13, 14.4f}, {11, 15}}, tint.deep);
    icon.Blob(7.6f, 8, 1.2f, 1.6f, cloud.WithAlpha(200), 0.5f);
}

void Nut(Strip &icon, const Tint &tint) {
    icon.Polygon({{11.4f, 7}, {14.4f, 1.4f}, {16, 1.8f}, {13, 7.4f}}, lacquer);
    icon.Blob(10, 12, 7.2f, 6.2f, tint.plain);
    icon.Blob(12, 13.6f, 4.6f, 3.8f, tint.deep.WithAlpha(140), 0, 0.9f);
    icon.Blob(10, 7.6f, 4.8f, 2, paper);
    icon.Blob(10, 7.8f, 3.4f, 1.2f, seaLight);
    // A second, short piece of the straw, painted after the opening. The long piece went down
    // before the shell and is partly covered by it, so without this one the straw would not seem
    // to dip in.
    icon.Polygon({{11.2f, 7.8f}, {12, 6}, {13.4f, 6.4f}, {12.6f, 8}}, lacquer);
}

// Top, front and side meet at (14.6, 10.4), and neighbouring faces share their edges. Moving a
// shared corner in one face alone would open a gap.
void Bar(Strip &icon, const Tint &tint) {
    icon.Polygon({{6, 6}, {16.6f, 6}, {14.6f, 10.4f}, {3.6f, 10.4f}}, tint.light);
    icon.Polygon({{3.6f, 10.4f}, {14.6f, 10.4f}, {15.4f, 16}, {1.6f, 16}}, tint.plain);
    icon.Polygon({{16.6f, 6}, {18.8f, 11}, {15.4f, 16}, {14.6f, 10.4f}}, tint.deep);
    icon.Polygon({{6.8f, 7.4f}, {14.2f, 7.4f}, {13.4f, 9}, {5.8f, 9}}, tint.light.Mix(cloud, 0.5f));
}

void Seed(Strip &icon, const Tint &tint) {
    icon.Blade(10, 14, 8, 0.6f, 1.4f, leafDeep);
    icon.Blob(6.6f, 9.8f, 2.6f, 1.2f, leaf, 0.5f);
    for (auto [x, y, size] : {std::array{6.6f, 5.6f, 2.6f}, {13.6f, 5.6f, 2.6f}, {10, 4.4f, 3.2f}})
        icon.Blob(x, y, size, size * 0.9f, cloud);
    // A flat ellipse under the three puffs ties them into one cloud and gives it a level base.
    icon.Blob(10, 6.8f, 5.4f, 1.2f, cloudSoft);
    icon.Blob(10, 15, 4.4f, 3.4f, tint.plain);
    icon.Blob(8.6f, 14, 1.6f, 1, tint.light, 0.4f);
}

// The same picture with a line of ink around it.
Picture Outlined(const Picture &picture) {
    // Counted in real pixels, not logical ones. The result keeps the size of the picture, so a
    // shape that touches the border gets no line there.
    constexpr int reach = 3;
    Picture outlined(picture.Width(), picture.Height());
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            int nearest = 0;
            for (int dy = -reach; dy <= reach; ++dy) {
                for (int dx = -reach; dx <= reach; ++dx) {
                    // The extra 1 makes the disc rounder: an offset of (3, 1) gives 10 and still
                    // counts, (3, 2) gives 13 and does not. Neighbours beyond the border are
                    // skipped before they are read.
                    if (dx * dx + dy * dy > reach * reach + 1 || !picture.Contains(x + dx, y + dy)) continue;
                    // Taking the greatest opacity nearby, not a yes or no, keeps the line as soft
                    // as the edge it follows.
                    nearest = std::max<int>(nearest, picture.At(x + dx, y + dy).a);
                }
            }
            outlined.At(x, y) = ink.WithAlpha(nearest);
        }
    }
    // The ink so far also fills the shape itself, so the picture has to go on top last.
    outlined.Draw(picture, 0, 0);
    return outlined;
}

}  // namespace

// Uses a canvas of 32 by 30, larger than an icon, and mirrors its pairs around x = 16. Ears and
// collar come before the head, which covers their inner parts.
Picture DrawGuide() {
    constexpr Colour fur = 0xF6A94E, furDeep = 0xD97B32;
    constexpr float middle = 16;
    Strip face(32, 30);
    for (float side : {-1.0f, 1.0f}) {
        const float tip = middle + side * 12, inside = middle + side * 10.4f;
        face.Polygon({{tip, 2}, {tip, 16}, {middle + side * 2, 9}}, fur);
        face.Polygon({{inside, 5.4f}, {inside, 12}, {middle + side * 5.6f, 9}}, petal);
    }
    face.Blob(middle, 27, 8.4f, 2.6f, lacquer);
    face.Blob(middle, 17.4f, 13, 9.6f, fur);
    face.Blob(middle, 21.6f, 7, 5, paper);
    for (float stripe : {-3.6f, 0.0f, 3.6f})
        face.Polygon({{15 + stripe, 8}, {17 + stripe, 8}, {16 + stripe, 13}}, furDeep);
    for (float side : {-1.0f, 1.0f}) {
        const float eye = middle + side * 5.6f;
        face.Blob(eye, 16.4f, 1.9f, 2.5f, ink);
        // The shine moves by -0.6 in both eyes and is not mirrored, so that the light seems to
        // come from one side.
        face.Blob(eye - 0.6f, 15.4f, 0.7f, 0.8f, cloud);
        face.Blob(middle + side * 9.4f, 20.4f, 1.9f, 1.2f, petalDeep.WithAlpha(120), 0, 0.5f);
        face.Blob(middle + side * 1.6f, 22.4f, 1.7f, 0.5f, ink, side * -0.4f);
    }
    face.Blob(middle, 20, 1.5f, 1, petalDeep);
    face.Blob(middle, 27.6f, 1.7f, 1.7f, gold);
    return Outlined(face.Drawn());
}

// The caller chooses the colours of skin, brows and mane, while horns, whiskers and eyes keep
// fixed ones. Mane and horns go down first, so the head hides their roots.
Picture DrawDragon(Colour light, Colour scales, Colour deep, Colour mane) {
    constexpr float middle = 16;
    Strip face(32, 30);
    for (float side : {-1.0f, 1.0f}) {
        for (float lock : {0.0f, 4.2f, 8.4f})
            face.Polygon({{middle + side * 7, 8 + lock},
                          {middle + side * 15, 9.6f + lock},
                          {middle + side * 6, 14 + lock}},
                         lock == 4.2f ? mane : mane.Darker(0.15f));
        face.Polygon({{middle + side * 3, 9}, {middle + side * 9, 1}, {middle + side * 7.4f, 10}}, goldLight);
    }
    face.Blob(middle, 14, 9.4f, 8, scales);
    face.Blob(middle, 10.6f, 5.4f, 3.4f, light, 0, 0.6f);
    face.Blob(middle, 21.4f, 7.4f, 5.4f, scales);
    face.Blob(middle, 24, 6, 2.8f, paper);
    face.Blob(middle, 22.4f, 5.4f, 0.6f, ink);
    for (float side : {-1.0f, 1.0f}) {
        const float eye = middle + side * 4.8f;
        face.Blob(eye, 14.2f, 2.3f, 2, glow);
        // Unlike the shine in DrawGuide, this shift is mirrored, so both pupils move towards the
        // nose.
        face.Blob(eye - side * 0.4f, 14.4f, 0.9f, 1.6f, ink);
        face.Polygon({{eye - side * 3, 13.4f}, {eye + side * 3, 10.4f}, {eye + side * 2.4f, 12.6f}}, deep);
        face.Blob(middle + side * 2.4f, 19, 0.9f, 0.7f, deep);
        face.Polygon({{middle + side * 6, 20}, {middle + side * 14, 24.6f}, {middle + side * 6, 21.6f}},
                     goldLight);
    }
    return Outlined(face.Drawn());
}

Picture DrawDaisy() {
    constexpr int petals = 10;
    constexpr float middle = 10, middleY = 8.6f, far = 4.8f;
    Strip daisy(iconSize, iconSize);
    daisy.Polygon({{9.4f, 10}, {10.6f, 10}, {11.2f, 19}, {9.8f, 19}}, leafDeep);
    daisy.Blob(13, 15.6f, 2.8f, 1.3f, leaf, -0.5f);
    for (int i = 0; i < petals; ++i) {
        // Petals stand 36 degrees apart and are turned by their own angle, so that they point
        // outward. Petal 5 lies at half a circle, with its middle at (5.2, 8.6). An even number of
        // petals lets the two golds alternate all the way round.
        const float angle = static_cast<float>(i) * 6.2832f / petals;
        daisy.Blob(middle + std::cos(angle) * far, middleY + std::sin(angle) * far, 2.9f, 1.5f,
                   i % 2 ? gold : goldLight, angle);
    }
    // Covers the inner ends of the petals, which begin 4.8 - 2.9 = 1.9 from the middle, inside
    // this radius of 2.6.
    daisy.Blob(middle, middleY, 2.6f, 2.6f, goldDeep);
    daisy.Blob(9.4f, 8, 1.2f, 1.1f, gold, 0, 0.5f);
    return Outlined(daisy.Drawn());
}

Picture DrawMoth() {
    constexpr float middle = 10;
    constexpr Colour upper = 0x7C5CC4, lower = 0x4A62B8;
    Strip moth(iconSize, iconSize);
    for (float side : {-1.0f, 1.0f}) {
        // Mirrors a point: x counts outward from the body on either side, so one list of corners
        // serves both feelers.
        const auto at = [side](float x, float y) { return std::pair(middle + side * x, y); };
        moth.Polygon({at(0.4f, 5.4f), at(3.6f, 1.6f), at(4.2f, 2.2f), at(1, 6)}, wood);
        // The lower wing goes first, so that the upper one overlaps it. The body follows after the
        // loop and hides where the wings meet.
        moth.Blob(middle + side * 4, 14, 3.4f, 3.8f, lower, side * 0.5f);
        moth.Blob(middle + side * 4.8f, 8.6f, 4.8f, 3.6f, upper, side * -0.5f);
        moth.Blob(middle + side * 5.6f, 8, 1.7f, 1.5f, goldLight);
        moth.Blob(middle + side * 5.6f, 8, 0.8f, 0.8f, ink);
        moth.Blob(middle + side * 4.2f, 14.8f, 1.1f, 1.1f, petal);
    }
    moth.Blob(middle, 11, 1.3f, 5.4f, woodDeep);
    moth.Blob(middle, 6.4f, 1.6f, 1.5f, wood);
    return Outlined(moth.Drawn());
}

Picture DrawFlag(Colour cloth, Colour fold, Colour star) {
    constexpr int points = 5;
    constexpr float middle = 10.4f, middleY = 7.6f, far = 3.4f, near = 1.5f;
    Strip flag(iconSize, iconSize);
    flag.Polygon({{3, 2}, {4.6f, 2}, {4.6f, 19}, {3, 19}}, wood);
    flag.Polygon({{4.6f, 3}, {8.6f, 2}, {8.6f, 12}, {4.6f, 13}}, cloth);
    // The middle panel is mixed with the fold colour while its neighbours stay plain, which makes
    // the cloth seem to wave. Panels share their upright edges at 8.6 and 13.
    flag.Polygon({{8.6f, 2}, {13, 3.6f}, {13, 13.6f}, {8.6f, 12}}, cloth.Mix(fold, 0.35f));
    flag.Polygon({{13, 3.6f}, {18.4f, 2.4f}, {16.4f, 7.6f}, {18.4f, 12.4f}, {13, 13.6f}}, cloth);
    flag.Polygon({{4.6f, 11.4f},
                  {8.6f, 10.4f},
                  {13, 12},
                  {18, 11},
                  {18.4f, 12.4f},
                  {13, 13.6f},
                  {8.6f, 12},
                  {4.6f, 13}},
                 fold);
    for (int point = 0; point < points; ++point) {
        const auto place = [&](float turn, float away) {
            // As in Star, point 0 is upright, here at (10.4, 4.2). One shape with four corners
            // makes a whole point, since the star has a single colour.
            const float angle = (static_cast<float>(point) + turn) * 6.2832f / points - 1.5708f;
            return std::pair(middle + std::cos(angle) * away, middleY + std::sin(angle) * away);
        };
        flag.Polygon({{middle, middleY}, place(-0.5f, near), place(0, far), place(0.5f, near)}, star);
    }
    flag.Blob(3.8f, 2, 1.4f, 1.4f, gold);
    return Outlined(flag.Drawn());
}

Picture DrawIcon(int number) {
    // Numbers count from 0 and wrap at 64, so 64 draws the same as 0. A negative one has no place
    // here, because the remainder keeps its sign.
    const auto kind = static_cast<std::size_t>(number % iconCount);
    Strip icon(iconSize, iconSize);
    // The remainder picks the shape and the quotient the shades: 37 gives shape 5, the scroll, in
    // set 2, the leaf greens. Consecutive numbers therefore differ in shape.
    things[kind % std::size(things)](icon, tints[kind / std::size(things)]);
    return Outlined(icon.Drawn());
}

Picture DrawWare(Ware ware) {
    constexpr Tint leather{0xD9A066, 0xA9683F, 0x6B3E34}, blackLacquer{0x7A4A52, 0x43262F, 0x24131D},
        jade{0xA8F0D8, 0x3FB99A, 0x1C7668}, festive{0xFFE27A, 0xF5A02E, 0xC4622A},
        night{0x6A78B8, 0x333F78, 0x1B2348}, bamboo{0xE9E59A, 0xBFC05C, 0x7F8A3A},
        grass{0xE0E08A, 0xA8B85A, 0x66803C}, goldTint{goldLight, gold, goldDeep},
        stone{0xDCE2EA, 0xA4B0C0, 0x6A788E}, woodTint{woodLight, wood, woodDeep};
    // Rows follow the order of the enum Ware, since the number alone finds the row. The wooden
    // sword is a lambda without captures, which converts to Paint and supplies its own blade
    // colours.
    constexpr struct {
        Paint paint;
        Tint tint;
    } wares[] = {{Shirt, leather},
                 {Trousers, leather},
                 {Shirt, blackLacquer},
                 {Trousers, blackLacquer},
                 {Shirt, jade},
                 {Trousers, jade},
                 {Shirt, festive},
                 {Trousers, festive},
                 {Shirt, night},
                 {Trousers, night},
                 {Gloves, bamboo},
                 {Shoes, grass},
                 {Basket, woodTint},
                 {[](Strip &icon, const Tint &tint) { Sword(icon, tint, woodLight, wood); }, leather},
                 {Capsule, tints[1]},
                 {Capsule, tints[3]},
                 {Cake, tints[2]},
                 {Cup, tints[2]},
                 {Sweet, festive},
                 {Nut, tints[2]},
                 {Cup, festive},
                 {Bar, goldTint},
                 {Seed, woodTint},
                 {Bar, stone}};
    // The dragon has no row and must leave before the lookup. Its face is drawn on 32 by 30, so it
    // is scaled to the size the other wares have.
    if (ware == BabyDragon)
        return DrawDragon(0xFFB59A, lacquer, lacquerDeep, gold)
            .ScaledTo(iconSize * Strip::scale, iconSize * Strip::scale);
    // 594 - 570 = 24 rows: a ware added before BabyDragon without a row, or the reverse, stops the
    // build.
    static_assert(std::size(wares) == BabyDragon - LeatherShirt);
    // The first ware has number 570, so 583 reads row 13, the wooden sword.
    const auto &[paint, tint] = wares[ware - LeatherShirt];
    Strip icon(iconSize, iconSize);
    paint(icon, tint);
    return Outlined(icon.Drawn());
}

}  // namespace art
