// What falls, drifts and twinkles over maps.

#include <algorithm>
#include <array>
#include <cmath>
#include <string>

#include "practice/art/Landscape.h"
#include "practice/art/Palette.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Decorations/Decoration.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

// Pictures of one height, one below the other.
Picture Frames(int width, int height, int count, const auto &paint) {
    // The frame with number 0 is at the top. paint gets the bare number and a fresh strip each
    // time, so nothing carries over from one frame to the next.
    Picture frames(width * Strip::scale, height * Strip::scale * count);
    for (int frame = 0; frame < count; ++frame) {
        Strip picture(width, height);
        paint(picture, frame);
        frames.Draw(picture.Drawn(), 0, height * Strip::scale * frame);
    }
    return frames;
}

constexpr Colour rain = 0xDDF4FF;

void SaveRain(const Folder &folder) {
    folder.SaveForEachZoom(
        "/bg/mua2", Frames(6, 14, 1, [](Strip &drop, int) {
            drop.Polygon({{5.4f, 0}, {6, 0.6f}, {1.2f, 13.4f}, {0.4f, 13}}, rain.WithAlpha(190));
        }));
    // Smaller and fainter than the drop above, with the same slant, so it seems farther away.
    folder.SaveForEachZoom(
        "/bg/mua1", Frames(3, 8, 1, [](Strip &drop, int) {
            drop.Polygon({{2.6f, 0}, {3, 0.4f}, {1, 7.6f}, {0.4f, 7.2f}}, rain.WithAlpha(140));
        }));
    folder.SaveForEachZoom("/bg/mua", Frames(13, 10, 2, [](Strip &splash, int frame) {
                               // The ring widens and fades while the drops fly up. In the second
                               // frame the middle drop is 5.6 above the ring, and the outer ones,
                               // 4.32 to either side, reach 65 percent of that, 3.64.
                               const float spread = frame == 0 ? 2.6f : 5.4f, rise = frame == 0 ? 4.6f : 5.6f;
                               splash.Blob(6.5f, 9, spread, 0.7f, rain.WithAlpha(frame == 0 ? 200 : 120));
                               for (float side : {-1.0f, 0.0f, 1.0f})
                                   splash.Blob(6.5f + side * spread * 0.8f,
                                               9 - rise * (1 - 0.35f * std::abs(side)), 0.8f, 1,
                                               rain.WithAlpha(230));
                           }));
}

struct LeafTone {
    Colour plain, dark;
    float thin;  // of its length
};

// A leaf that turns over while it falls.
void SaveLeaf(const Folder &folder, const std::string &name, int width, int height, const LeafTone &tone) {
    folder.SaveForEachZoom(
        "/bg/" + name, Frames(width, height, 4, [&](Strip &leaf, int frame) {
            // Less than half of the shorter side, so that the leaf fits however it is turned: 12 x
            // 10 gives 4.6 from a middle that is 5 from the nearest edge.
            const float length = static_cast<float>(std::min(width, height)) * 0.46f;
            const float x = static_cast<float>(width) / 2, y = static_cast<float>(height) / 2;
            // One entry for each of the four frames, here and in the next line; more frames need
            // longer lists. The tilt rocks the leaf, and a smaller share in open makes it look
            // seen from its edge.
            const float turn = std::array{0.5f, 0.1f, -0.5f, -0.1f}[static_cast<std::size_t>(frame)];
            const float open = std::array{1.0f, 0.5f, 0.85f, 0.35f}[static_cast<std::size_t>(frame)];
            const float half = length * tone.thin * open;
            leaf.Blob(x, y, length, half + 0.25f, tone.dark, turn);
            // The lighter face lies on the dark one and leaves a rim. The third frame shows a
            // duller face, as if it were the underside.
            leaf.Blob(x + 0.2f, y - half * 0.3f, length * 0.86f, half * 0.6f,
                      frame == 2 ? tone.dark.Mix(tone.plain, 0.5f) : tone.plain, turn);
        }));
}

void SaveStars(const Folder &folder) {
    folder.SaveForEachZoom(
        "/bg/sao", Frames(16, 16, 3, [](Strip &star, int frame) {
            // The rays grow from frame to frame, and the longest, 7.4, still fits into the 8 from
            // the middle to the edge. Two thin blobs a quarter turn apart make the cross.
            const float ray = std::array{2.0f, 4.6f, 7.4f}[static_cast<std::size_t>(frame)];
            star.Blob(8, 8, ray, ray, glow.WithAlpha(70), 0, 1);
            for (float turn : {0.0f, 1.5708f}) star.Blob(8, 8, ray, 0.45f + ray * 0.05f, cloud, turn);
            star.Blob(8, 8, 1, 1, cloud);
        }));
}

// The one that lands at the stations, far away.
void SaveAirship(const Folder &folder) {
    // Uses the drawing of the decoration itself, so a change to that one shows here too.
    folder.SaveForEachZoom(
        "/bg/ship", DrawDecoration(land::Thing::LanternShip).ScaledTo(72 * Strip::scale, 46 * Strip::scale));

    // Three blobs with one middle, the largest first, or it would hide the others. A length of 7
    // gives 7, 5.04 and 2.8; the two frames differ in length, which makes the flame flicker.
    auto flame = [](Strip &picture, float x, float y, float turn, float length) {
        for (auto [size, colour] : {std::pair(1.0f, lacquerLight), {0.72f, gold}, {0.4f, goldLight}})
            picture.Blob(x, y, length * size, 3.2f * size, colour, turn, 0.2f);
    };
    folder.SaveForEachZoom("/bg/fire1", Frames(20, 8, 2, [&](Strip &fire, int frame) {
                               flame(fire, 12, 4, 0, frame ? 7.0f : 5.4f);
                           }));
    folder.SaveForEachZoom("/bg/fire2", Frames(8, 18, 2, [&](Strip &fire, int frame) {
                               flame(fire, 4, 8, 1.5708f, frame ? 7.0f : 5.4f);
                           }));
}

void SaveSmallClouds(const Folder &folder) {
    for (bool nearer : {false, true}) {
        const float size = nearer ? 1.0f : 0.6f;
        Strip puff(static_cast<int>(46 * size), static_cast<int>(20 * size));
        // lit counts as 0 or 1: the second round moves each circle right and up and takes 1.4 off
        // its radius, which leaves a shaded rim at the lower left. All shaded circles must come
        // before the lit ones, or the shade of one would cut into the light of its neighbour.
        for (bool lit : {false, true})
            for (auto [x, y, radius] :
                 {std::array{10.0f, 14.0f, 5.0f}, {18, 10, 8}, {28, 11, 7.4f}, {36, 14, 5}})
                puff.Blob((x + lit) * size, (y - lit * 1.2f) * size, (radius - lit * 1.4f) * size,
                          (radius - lit * 1.4f) * size,
                          (lit ? cloud : cloudSoft).WithAlpha(nearer ? 235 : 190));
        folder.SaveForEachZoom(nearer ? "/bg/cham-tron2" : "/bg/cham-tron1", puff.Drawn());
    }
}

// The clouds under the upper edge of every map, for those who fly that high.
void SaveCloudBand(const Folder &folder) {
    Strip band(230, 84, 12);
    Dice dice(5);
    // The last cloud has the lowest base and is painted over the other two.
    for (auto [x, base, width, height] :
         {std::array{70.0f, 60.0f, 100.0f, 34.0f}, {160, 56, 110, 40}, {112, 74, 150, 34}})
        PaintCloud(band, x, base, width, height, dice);
    folder.SaveForEachZoom("/bg/light", band.Drawn());
}

}  // namespace

void DrawFamily(const Folder &folder) {
    SaveRain(folder);
    SaveStars(folder);
    SaveLeaf(folder, "lacay", 12, 10, {0x9BD662, leafDeep, 0.26f});   // bamboo
    SaveLeaf(folder, "lacay2", 18, 18, {0xF2A64B, 0xC26A35, 0.55f});  // broad ones in autumn
    SaveLeaf(folder, "lacay3", 12, 14, {0xFFD3DC, petalDeep, 0.62f});
    SaveLeaf(folder, "lacay4", 14, 14, {0x8FE0C8, 0x2B9894, 0.4f});
    SaveLeaf(folder, "lacay5", 12, 12, {0xFCE38F, 0xD98A3A, 0.45f});
    // A firm core in a soft halo. With a radius of 3.4 in a width of 8 the halo keeps 0.6 free on
    // either side.
    folder.SaveForEachZoom("/bg/tuyet", Frames(8, 16, 1, [](Strip &flake, int) {
                               flake.Blob(4, 8, 3.4f, 3.4f, cloud.WithAlpha(110), 0, 1);
                               flake.Blob(4, 8, 1.6f, 1.6f, cloud);
                           }));
    SaveAirship(folder);
    SaveSmallClouds(folder);
    SaveCloudBand(folder);
}

}  // namespace art
