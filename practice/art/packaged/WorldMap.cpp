// The window with the maps of all planets. One logical pixel here is four of the window's own units.

#include <algorithm>
#include <array>
#include <cmath>
#include <string>
#include <vector>

#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

constexpr Tint goldTint{goldLight, gold, goldDeep}, redTint{lacquerLight, lacquer, lacquerDeep};
constexpr Tint paperTint{0xFFFDF4, paper, 0xE6CDAE}, greenTint{leafLight, leaf, leafDeep};
constexpr Tint nightTint{0x4E5A9C, 0x37427C, 0x28305E}, blueTint{0xA9D2FF, 0x4C86D9, 0x274C99};

Shape Box(float left, float top, float right, float bottom, float corners = 0) {
    return Shape().Box(left, top, right, bottom, corners);
}

// Night blue cloth, woven with waves.
Picture Cloth() {
    Strip cloth(240, 135);
    cloth.Paint([](float x, float y) {
        const float row = std::floor(y / 6),
                    middle = (std::floor(x / 24 + 0.5f * (static_cast<int>(row) % 2)) + 0.5f) * 24 -
                             12.0f * static_cast<float>(static_cast<int>(row) % 2);
        float wave = 1;
        for (int below = 2; below >= 0; --below) {  // each scale covers the ones above it
            const float foot = (row + static_cast<float>(below) + 1) * 6,
                        offset =
                            (static_cast<int>(row) + below) % 2 == static_cast<int>(row) % 2 ? 0.0f : 12.0f;
            const float centre = std::round((x - middle - offset) / 24) * 24 + middle + offset;
            const float far = std::hypot(x - centre, (y - foot) * 1.6f);
            if (far > 12) continue;
            const float ring = std::fmod(far, 4.0f);
            wave = Smooth(0.4f, 0.9f, std::abs(ring - 2));
            break;
        }
        const float edge = std::hypot((x - 120) / 130, (y - 67) / 80);
        return Colour(0x34407C).Mix(0x3F4C8C, 1 - wave).Mix(0x1F2550, Smooth(0.4f, 1.3f, edge));
    });
    return cloth.Drawn();
}

struct Window {
    const Folder &folder;

    void Save(const std::string &name, const Picture &picture) const {
        folder.Save("res/x4/MiniMap/" + name, picture);
    }
    void Save(const std::string &name, const Sketch &sketch, int width, int height) const {
        Save(name, sketch.Painted(0, 0, width, height, Strip::scale));
    }
};

void SaveFrames(const Window &window) {
    window.Save("background_thegioi", Cloth());

    Sketch header;
    header.Form(Box(-4, -8, 484, 22.6f), redTint, 1.2f);
    header.Form(Box(-4, 20.4f, 484, 23.4f), goldTint, 0.7f, 0.5f);
    for (float x = 8; x < 480; x += 16) header.Mark(Shape().Ball({x, 21.9f}, 0.9f), lacquerDeep);
    window.Save("header_thegioi", header, 480, 25);

    Sketch frame;
    frame.Form(Box(0.4f, 0.4f, 320, 191.5f, 0.8f), goldTint, 0.5f, 0.3f);
    Picture border = frame.Painted(0, 0, 321, 192, Strip::scale);
    for (int y = 5; y < border.Height() - 5; ++y)
        for (int x = 5; x < border.Width() - 9; ++x) border.At(x, y) = {};
    window.Save("frame_map", border);

    for (auto [name, width, height, tint] : {std::tuple("button_name", 74, 18, greenTint),
                                             {"backgroundmapname", 134, 21, redTint},
                                             {"mainpaneltabdefault", 90, 18, nightTint},
                                             {"mainpaneltabselect", 90, 18, redTint},
                                             {"khung_tim_kiem", 74, 15, nightTint}}) {
        const auto right = static_cast<float>(width), bottom = static_cast<float>(height);
        Sketch plate;
        plate.Form(Box(0.9f, 0.9f, right - 0.9f, bottom - 0.9f, 5), goldTint, 0.7f);
        plate.Form(Box(2.2f, 2.2f, right - 2.2f, bottom - 2.2f, 4), tint, 1, 0.4f);
        window.Save(name, plate, width, height);
    }
}

void SaveMarks(const Window &window) {
    Sketch close;
    close.Form(Box(1, 1, 17.6f, 16.2f, 5), redTint, 1.2f);
    close.Form(
        Shape().Limb({{{6, 5}, 1.3f}, {{12.6f, 12.2f}, 1.3f}}).Limb({{{12.6f, 5}, 1.3f}, {{6, 12.2f}, 1.3f}}),
        paperTint, 0.5f, 0.5f);
    window.Save("x", close, 19, 17);

    Sketch track;
    track.Form(Box(0.8f, 0.8f, 4.2f, 127.4f, 1.7f), {0x2A3060, 0x1E2348, 0x141833}, 0.6f, 0.6f);
    window.Save("thanh_truot1", track, 5, 128);
    Sketch fill;
    fill.Form(Box(1, 1, 4, 31, 1.4f), goldTint, 0.6f, 0.4f);
    window.Save("thanh_truot2", fill, 5, 32);
    Sketch knob;
    knob.Form(Shape().Ball({6, 6}, 4.9f), redTint, 1);
    knob.Form(Shape().Ball({6, 6}, 2), goldTint, 0.5f, 0.4f);
    window.Save("nut_keo", knob, 12, 12);

    for (auto [name, tint] : {std::pair("unlockmap", greenTint), {"lockmap", paperTint}}) {
        Sketch point;
        point.Form(Shape().Ball({6, 6}, 5), goldTint, 0.8f);
        point.Form(Shape().Ball({6, 6}, 3.2f), tint, 0.8f, 0.4f);
        window.Save(name, point, 12, 12);
    }
    Sketch pin;
    pin.Form(Shape().Facets({{2.4f, 10}, {11.6f, 10}, {7, 33}}), redTint, 1);
    pin.Form(Shape().Ball({7, 7.4f}, 6.2f), redTint, 1.4f);
    pin.Mark(Shape().Facets({{3.2f, 9}, {10.8f, 9}, {7, 30}}), lacquer);
    pin.Form(Shape().Ball({7, 7.4f}, 2.6f), paperTint, 0.6f, 0.5f);
    window.Save("currmap", pin, 14, 34);

    Sketch duel;  // crossed swords
    for (float side : {-1.0f, 1.0f}) {
        auto at = [&](float x, float y) { return Point{9 + side * x, y}; };
        duel.Form(
            Shape().Facets({at(-4.6f, 12.4f), at(5.4f, 1.6f), at(7.4f, 1.2f), at(7, 3.2f), at(-3.2f, 13.8f)}),
            {cloud, cloudSoft, cloudShade}, 0.6f, 0.6f);
        duel.Form(Shape().Limb({{at(-6, 10.8f), 0.8f}, {at(-2, 14.8f), 0.8f}}), goldTint, 0.4f, 0.5f);
        duel.Form(Shape().Limb({{at(-4.6f, 13.4f), 0.9f}, {at(-6.8f, 16), 1.1f}}), redTint, 0.4f, 0.5f);
    }
    window.Save("pvpicon", duel, 18, 18);

    Sketch arrow;
    arrow.Form(Shape().Facets({{1.4f, 1.2f}, {12.6f, 1.2f}, {7, 7}}), goldTint, 0.8f, 0.7f);
    window.Save("open_kenh_chat", arrow, 14, 8);

    Sketch gate;  // a doorway with light in it
    gate.Form(Box(2, 2.4f, 14, 15, 5), goldTint, 1);
    gate.Form(Box(4.4f, 4.8f, 11.6f, 15, 3.4f), {0xE6FFFB, 0x8FEBE2, 0x3FB5B5}, 1.4f, 0.5f);
    window.Save("gateway", gate, 16, 16);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const Window window{folder};
    SaveFrames(window);
    SaveMarks(window);
}

}  // namespace art
