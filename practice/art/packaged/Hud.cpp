// What lies over the world while one plays: panels, bars, slots and round buttons, in lacquer, wood and gold.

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
constexpr Tint woodTint{woodLight, wood, woodDeep}, paperTint{0xFFFDF4, paper, 0xE6CDAE};
constexpr Tint greenTint{leafLight, leaf, leafDeep}, blueTint{0xA9D2FF, 0x4C86D9, 0x274C99};
constexpr Tint darkTint{0x7A4A48, 0x5A3238, 0x45242E}, steelTint{cloud, cloudSoft, cloudShade};

Shape Box(float left, float top, float right, float bottom, float corners = 0) {
    return Shape().Box(left, top, right, bottom, corners);
}

struct Hud {
    const Folder &folder;

    void Save(const std::string &name, const Picture &picture) const {
        folder.Save("res/x4/mainImage/" + name, picture);
    }
    void Save(const std::string &name, const Sketch &sketch, int width, int height) const {
        Save(name, sketch.Painted(0, 0, width, height, Strip::scale));
    }
    // Several pictures of one size, one below the other.
    void SaveFrames(const std::string &name, const std::vector<Sketch> &frames, int width, int height) const {
        Picture all(width * Strip::scale, height * Strip::scale * static_cast<int>(frames.size()));
        int y = 0;
        for (const Sketch &frame : frames) {
            all.Draw(frame.Painted(0, 0, width, height, Strip::scale), 0, y);
            y += height * Strip::scale;
        }
        Save(name, all);
    }
};

// What fills a bar: lit above, deep below, a shine along it.
Picture Filling(int width, int height, const Tint &tint) {
    Strip bar(width, height);
    const float all = bar.Height();
    bar.Paint([&](float, float y) {
        const float down = y / all;
        return tint.light.Mix(tint.plain, Smooth(0.22f, 0.42f, down))
            .Mix(tint.deep, Smooth(0.6f, 0.95f, down))
            .Mix(cloud, 0.55f * Smooth(0.1f, 0.02f, std::abs(down - 0.22f)));
    });
    return bar.Drawn();
}

void Groove(Sketch &sketch, float left, float top, float right, float bottom) {
    sketch.Form(Box(left - 1.6f, top - 1.6f, right + 1.6f, bottom + 1.6f, 2.4f), goldTint, 0.5f, 0.5f);
    sketch.Form(Box(left - 0.4f, top - 0.4f, right + 0.4f, bottom + 0.4f, 0.6f),
                {0x5A3238, 0x45242E, 0x331A24}, 0.8f, 0.3f);
}

void SavePanels(const Hud &hud) {
    Sketch panel;
    panel.Form(Box(-6, -6, 153, 18.6f, 5), redTint, 0.9f);
    panel.Form(Box(-6, -6, 146, 29.6f, 5), redTint, 0.9f);
    panel.Form(Box(-6, -6, 152.2f, 17.8f, 4.4f), redTint, 0.9f, 0);
    panel.Form(Box(-6, -6, 80.6f, 38.4f, 7), redTint, 0.9f);
    panel.Form(Box(-6, -6, 78.4f, 36.2f, 5), goldTint, 0.6f, 0.4f);
    panel.Form(Box(-6, -6, 77, 34.8f, 4), paperTint, 0.6f, 0.3f);
    Groove(panel, 83, 5, 149, 15);
    Groove(panel, 83, 20, 142, 26);
    hud.Save("myTexture2dpanel", panel, 155, 40);

    Sketch special;
    special.Form(Box(1, 0.8f, 88.4f, 13.2f, 5), redTint, 0.8f);
    Groove(special, 25, 2, 86, 12);
    special.Form(Shape().Oval({12.5f, 7}, 8, 5), goldTint, 0.7f, 0.4f);
    special.Form(Shape().Facets({{14, 2.6f}, {8.4f, 8}, {12, 8}, {10.4f, 11.8f}, {16.6f, 6}, {12.8f, 6}}),
                 redTint, 0.4f, 0.4f);
    hud.Save("panel2", special, 90, 14);

    hud.Save("myTexture2dHP", Filling(66, 10, {0xFF9A7A, 0xEB4A40, 0xB22A3C}));
    hud.Save("myTexture2dhpLost", Filling(66, 10, {0xFFF6D8, 0xFFE19A, 0xF0B860}));
    hud.Save("myTexture2dMP", Filling(59, 6, {0x9ADCFF, 0x3F9DE8, 0x2566B8}));
    hud.Save("myTexture2dmpLost", Filling(59, 6, {0xF0FBFF, 0xBFE6FA, 0x8FC4E6}));
    hud.Save("SP", Filling(61, 10, {0xFFF0A8, 0xFFC93F, 0xE08A2B}));
}

// Over the heads of monsters and players.
void SaveBars(const Hud &hud) {
    constexpr int width = 36, height = 4;
    auto bar = [&](const std::string &name, const Tint &tint) {
        Picture picture(width, height, ink);
        picture.Fill(1, 0, width - 2, 1, tint.light);
        picture.Fill(1, 1, width - 2, 1, tint.plain);
        picture.Fill(1, 2, width - 2, 1, tint.deep);
        hud.Save(name, picture.Enlarged(Strip::scale));
    };
    bar("tm-xanh", {0xD9FF8F, 0x8FDB46, 0x4FA33A});
    bar("tm-vang", {0xFFE38A, 0xFFA42E, 0xD9701F});
    bar("tm-do", {0xFF9C80, 0xE8392F, 0xA81F30});
    bar("tm-xam", {0x5A4650, 0x6B5560, 0x57434E});

    // A mark that points down at somebody and empties with their health.
    constexpr int rows = 10;
    Picture marks(9 * Strip::scale, 6 * Strip::scale * rows);
    for (int row = 0; row < rows; ++row) {
        const float full = static_cast<float>(rows - row) / rows;
        const Tint tint = full > 0.6f   ? Tint{0xE6FFA0, 0x9BE04A, 0x55A83C}
                          : full > 0.3f ? Tint{0xFFEB9C, 0xFFB02E, 0xD9701F}
                                        : Tint{0xFFA58C, 0xEE4036, 0xA81F30};
        Sketch mark;
        const Shape arrow = Shape().Facets({{0.9f, 0.9f}, {8.1f, 0.9f}, {4.5f, 5}});
        mark.Form(arrow, {0x7A6470, 0x5A4650, 0x45343E}, 0.4f, 0.7f);
        mark.Mark(Box(0, 0, 9 * full, 6), tint.plain);
        mark.Mark(Box(0, 0, 9 * full, 1.9f), tint.light);
        marks.Draw(mark.Painted(0, 0, 9, 6, Strip::scale), 0, row * 6 * Strip::scale);
    }
    hud.Save("myTexture2dmobHP", marks);
}

void SaveSlots(const Hud &hud) {
    for (bool chosen : {false, true}) {
        Sketch slot;
        slot.Form(Box(1, 1, 27, 27, 6), chosen ? goldTint : woodTint, 0.9f);
        if (chosen) slot.Mark(Box(2.4f, 2.4f, 25.6f, 25.6f, 4.6f), 0xFFFBE0);
        slot.Form(Box(3, 3, 25, 25, 4.4f),
                  chosen ? Tint{0x9C5A3C, 0x7E4434, 0x5F2F2E} : Tint{0x6E4842, 0x5A383A, 0x472A30}, 1, 0.5f);
        slot.Mark(Box(4, 4, 24, 12, 4), Colour(0xFFFFFF, 18));
        hud.Save(chosen ? "myTexture2dskill2" : "myTexture2dskill", slot, 28, 28);
    }
    Strip flare(34, 34);
    flare.Blob(17, 17, 17, 17, Colour(0xFFF0B0, 150), 0, 1);
    for (int ray = 0; ray < 4; ++ray)
        flare.Blob(17, 17, ray % 2 ? 11 : 16, 1.3f, Colour(0xFFFBE6, 220), 0.7854f * static_cast<float>(ray),
                   1);
    flare.Blob(17, 17, 4, 4, cloud, 0, 1);
    hud.Save("myTexture2dflare", flare.Drawn());
}

// A disc of lacquer in a golden ring; it glows while it is pressed.
Sketch RoundButton(float middle, float radius, const Tint &tint, bool pressed) {
    Sketch button;
    button.Form(Shape().Ball({middle, middle}, radius), pressed ? Tint{0xFFFDF0, 0xFFE69A, gold} : goldTint,
                1);
    const Tint inside = pressed ? Tint{tint.light.Mix(cloud, 0.4f), tint.light, tint.plain} : tint;
    button.Form(Shape().Ball({middle, middle}, radius - 2.6f), inside, 1.6f, 0.6f);
    button.Mark(Shape().Oval({middle, middle - radius * 0.52f}, radius * 0.56f, radius * 0.24f),
                cloud.WithAlpha(70));
    return button;
}

void SaveButtons(const Hud &hud) {
    for (bool pressed : {false, true}) {
        // Strike: a fist before a burst.
        Sketch fire = RoundButton(20, 18.6f, redTint, pressed);
        std::vector<Point> burst;
        for (int i = 0; i < 16; ++i)
            burst.push_back(Point{20, 20} +
                            Point{i % 2 ? 7.6f : 13.2f, 0}.Turned(0.3927f * static_cast<float>(i) + 0.2f));
        fire.Form(Shape().Facets(burst), goldTint, 1, 0.6f);
        fire.Form(Shape(1).Box(13.6f, 14.6f, 25, 25.6f, 3.6f), paperTint, 1.1f, 0.7f);
        for (float finger : {16.8f, 19.9f, 23.0f})
            fire.Mark(Shape().Limb({{{finger, 14}, 0.3f}, {{finger, 20}, 0.3f}}), 0xB98A78);
        fire.Form(Shape().Limb({{{14.6f, 21.6f}, 1.9f}, {{21, 21}, 1.8f}}), paperTint, 0.7f, 0.6f);
        hud.Save(pressed ? "myTexture2dfirebtn1" : "myTexture2dfirebtn0", fire, 40, 40);

        // The next target.
        Sketch focus = RoundButton(17, 15.8f, blueTint, pressed);
        focus.Form(Shape().Ball({17, 17}, 7.6f), paperTint, 0.8f, 0.6f);
        focus.Form(Shape().Ball({17, 17}, 5), redTint, 0.8f, 0.4f);
        focus.Form(Shape().Ball({17, 17}, 2.2f), paperTint, 0.4f, 0.3f);
        for (int arm = 0; arm < 4; ++arm) {
            const float turn = 1.5708f * static_cast<float>(arm);
            focus.Form(Shape().Limb({{Point{17, 17} + Point{7, 0}.Turned(turn), 0.8f},
                                     {Point{17, 17} + Point{10.6f, 0}.Turned(turn), 0.8f}}),
                       goldTint, 0.4f, 0.5f);
        }
        hud.Save(pressed ? "myTexture2dfocus2" : "myTexture2dfocus", focus, 34, 34);

        Sketch chat = RoundButton(17, 15.8f, {0x7FE0C4, 0x2FA596, 0x1A6A6C}, pressed);
        chat.Form(
            Shape(1).Box(8, 9.6f, 26, 20.6f, 4.6f).Facets({{11.6f, 19.6f}, {17, 19.6f}, {10.4f, 25.4f}}),
            paperTint, 1, 0.7f);
        for (float dot : {12.8f, 17.0f, 21.2f}) chat.Mark(Shape().Ball({dot, 15.2f}, 1.3f), 0x2B6E70);
        hud.Save(pressed ? "myTexture2dchat2" : "myTexture2dchat1", chat, 34, 34);

        Sketch letter;
        letter.Form(Box(1, 1, 29, 27, 6), pressed ? greenTint : goldTint, 1.2f);
        letter.Form(Box(3, 3, 27, 24.4f, 4.4f), pressed ? Tint{0xF6FFD8, 0xDDF7A8, 0xA9D668} : paperTint, 1,
                    0.4f);
        hud.Save(pressed ? "myTexture2dnutF" : "myTexture2dnut", letter, 30, 28);
    }

    Sketch menu = RoundButton(17, 15.8f, redTint, false);
    for (float bar : {11.4f, 17.0f, 22.6f})
        menu.Form(Shape().Limb({{{10.6f, bar}, 1.5f}, {{23.4f, bar}, 1.5f}}), paperTint, 0.5f, 0.5f);
    hud.Save("myTexture2dmenu", menu, 34, 34);

    Sketch automation = RoundButton(17, 15.8f, {0xC9A6F0, 0x8A63C9, 0x563A8C}, false);
    std::vector<Point> cog;
    for (int i = 0; i < 32; ++i)
        cog.push_back(Point{17, 17} +
                      Point{i % 4 < 2 ? 9.8f : 7.2f, 0}.Turned(0.19635f * static_cast<float>(i)));
    automation.Form(Shape().Facets(cog), goldTint, 0.8f, 0.6f);
    automation.Form(Shape().Ball({17, 17}, 3.2f), {0xC9A6F0, 0x8A63C9, 0x563A8C}, 0.5f, 0.5f);
    hud.Save("imgModFuc", automation, 34, 34);

    Sketch bag = RoundButton(17, 15.8f, greenTint, false);
    bag.Form(Shape(2).Oval({17, 19}, 8, 6.6f).Box(13, 9.4f, 21, 14, 1.6f), woodTint, 1, 0.7f);
    bag.Form(Shape().Limb({{{13, 13.6f}, 0.9f}, {{21, 13.6f}, 0.9f}}), goldTint, 0.4f, 0.4f);
    hud.Save("bagicon", bag, 34, 34);
}

// What the automation does at once: round the strike button, and the ways out of the map above the joystick.
void SaveQuickButtons(const Hud &hud) {
    constexpr float middle = 16, radius = 14.8f;
    constexpr Point centre{middle, middle};
    for (const bool pressed : {false, true}) {
        const auto save = [&](const char *name, const Sketch &sketch) {
            hud.Save(name + std::string(pressed ? "F" : ""), sketch, 32, 32);
        };
        const auto arrow = [&](float turn, Point from, float length) {
            const auto at = [&](float x, float y) { return from + Point{x, y}.Turned(turn); };
            return Shape().Facets({at(0, -2.2f), at(length, -2.2f), at(length, -5.6f), at(length + 6.4f, 0),
                                   at(length, 5.6f), at(length, 2.2f), at(0, 2.2f)});
        };

        // Two ways that pass each other.
        Sketch zones = RoundButton(middle, radius, greenTint, pressed);
        zones.Form(arrow(0, {8, 11.8f}, 8.4f), paperTint, 0.8f, 0.6f);
        zones.Form(arrow(3.1416f, {24, 20.6f}, 8.4f), goldTint, 0.8f, 0.6f);
        save("changeZone", zones);

        // A pair of earrings that become one.
        Sketch fusion = RoundButton(middle, radius, {0xC9A6F0, 0x8A63C9, 0x563A8C}, pressed);
        fusion.Form(Shape().Ring({12.4f, 17}, 4.4f, 4.4f, 2.2f), goldTint, 0.6f, 0.5f);
        fusion.Form(Shape().Ring({19.6f, 17}, 4.4f, 4.4f, 2.2f), paperTint, 0.6f, 0.5f);
        fusion.Form(Shape().Ball({16, 8.4f}, 2.4f), redTint, 0.7f, 0.5f);
        save("fusion", fusion);

        Sketch capsule = RoundButton(middle, radius, blueTint, pressed);
        const Point half = Point{5.2f, 0}.Turned(-0.7854f);
        capsule.Form(Shape().Limb({{centre - half, 4.6f}, {centre + half, 4.6f}}), paperTint, 1.2f, 0.6f);
        capsule.Mark(Shape().Limb({{centre + half * 0.95f, 5.2f}, {centre + half * 2, 5.2f}}), lacquer);
        capsule.Mark(Shape().Oval(centre + Point{-1.4f, -2.6f}, 3.6f, 0.9f, -0.7854f), cloud.WithAlpha(190));
        save("capsule", capsule);

        // To the left end, through the gateway in the middle, to the right end.
        for (const bool isRight : {false, true}) {
            Sketch way = RoundButton(middle, radius, redTint, pressed);
            const float side = isRight ? 1.0f : -1.0f;
            way.Form(arrow(isRight ? 0 : 3.1416f, {middle - side * 8.6f, middle}, 7.6f), paperTint, 0.8f,
                     0.6f);
            way.Form(
                Shape().Limb({{{middle + side * 8.6f, 10.4f}, 1.1f}, {{middle + side * 8.6f, 21.6f}, 1.1f}}),
                goldTint, 0.5f, 0.5f);
            save(isRight ? "nextRight" : "nextLeft", way);
        }
        Sketch gate = RoundButton(middle, radius, redTint, pressed);
        gate.Form(Shape(1).Ball({middle, 13.4f}, 6).Box(10, 13, 22, 23.4f), goldTint, 0.8f, 0.6f);
        gate.Form(Shape(1).Ball({middle, 14}, 3.8f).Box(12.2f, 14, 19.8f, 23.4f), darkTint, 0.8f, 0.4f);
        gate.Form(arrow(-1.5708f, {middle, 23}, 3.4f), paperTint, 0.6f, 0.6f);
        save("nextMiddle", gate);
    }

    // Marks who is aimed at in a list; the game turns it to the side.
    Sketch mark;
    mark.Form(Shape().Facets({{0.9f, 1}, {8.1f, 1}, {4.5f, 7.4f}}), goldTint, 0.7f, 0.7f);
    hud.Save("x2_x2blend96layer1", mark, 9, 8);
}

void SaveJoystick(const Hud &hud) {
    constexpr float middle = 40;
    Strip pad(80, 80);
    pad.Blob(middle, middle, 39, 39, ink.WithAlpha(90));
    pad.Blob(middle, middle, 36, 36, paper.WithAlpha(70));
    pad.Blob(middle, middle, 33, 33, 0x45242E);
    Picture disc = pad.Drawn();
    for (int y = 0; y < disc.Height(); ++y)  // one sees the ground through it
        for (int x = 0; x < disc.Width(); ++x)
            disc.At(x, y) = disc.At(x, y).WithAlpha(disc.At(x, y).a * 3 / 5);
    Sketch arrows;
    for (int arm = 0; arm < 4; ++arm) {
        const float turn = 1.5708f * static_cast<float>(arm);
        auto at = [&](float x, float y) { return Point{middle, middle} + Point{x, y}.Turned(turn); };
        arrows.Form(Shape().Facets({at(24, -5), at(31, 0), at(24, 5)}), goldTint, 0.6f, 0.5f);
    }
    disc.Draw(arrows.Painted(0, 0, 80, 80, Strip::scale), 0, 0);
    hud.Save("myTexture2danalog1", disc);
    Sketch knob = RoundButton(18, 16.6f, redTint, false);
    knob.Form(Shape().Ball({18, 18}, 5), goldTint, 0.8f, 0.5f);
    hud.Save("myTexture2danalog2", knob, 36, 36);
}

// A jar of beans with a window: the game shows behind it how soon the next one may be eaten.
void SaveBeanJars(const Hud &hud) {
    struct Jar {
        const char *name;
        int height;
        float top, bottom, left, right;  // of the window
        bool pressed;
    };
    for (const Jar &jar : {Jar{"0", 40, 10, 30, 9, 31, false},
                           {"1", 40, 10, 30, 9, 31, true},
                           {"2", 34, 10, 28, 10, 30, false},
                           {"3", 34, 10, 28, 10, 30, true}}) {
        Sketch sketch;
        const auto height = static_cast<float>(jar.height);
        sketch.Form(Shape(2).Box(4, 6.4f, 36, height - 1.4f, 8), jar.pressed ? goldTint : woodTint, 1.4f);
        sketch.Form(Box(jar.left - 1.8f, jar.top - 1.8f, jar.right + 1.8f, jar.bottom + 1.8f, 5),
                    jar.pressed ? Tint{0xFFFDF0, 0xFFE69A, gold} : goldTint, 0.6f, 0.5f);
        sketch.Form(Shape().Oval({15.6f, 4.6f}, 4.6f, 3, -0.5f), greenTint, 0.8f, 0.6f);
        sketch.Form(Shape().Oval({24.4f, 4.6f}, 4.6f, 3, 0.5f), greenTint, 0.8f, 0.6f);
        sketch.Form(Shape().Ball({20, 5.6f}, 2.6f), greenTint, 0.8f, 0.6f);
        Picture picture = sketch.Painted(0, 0, 40, jar.height, Strip::scale);
        const Shape window = Box(jar.left, jar.top, jar.right, jar.bottom, 3.6f);
        for (int y = 0; y < picture.Height(); ++y) {
            for (int x = 0; x < picture.Width(); ++x) {
                const float inside = -window.Distance({(static_cast<float>(x) + 0.5f) / Strip::scale,
                                                       (static_cast<float>(y) + 0.5f) / Strip::scale});
                Colour &pixel = picture.At(x, y);
                pixel = pixel.WithAlpha(static_cast<int>(
                    static_cast<float>(pixel.a) * std::clamp(0.5f - inside * Strip::scale, 0.0f, 1.0f)));
            }
        }
        hud.Save(std::string("myTexture2dPea") + jar.name, picture);
    }
    Sketch bean;
    bean.Form(Shape(2).Ball({4.2f, 4.4f}, 2.4f).Ball({6.6f, 6.8f}, 2.2f), greenTint, 0.8f, 0.6f);
    hud.Save("myTexture2dhatdau", bean, 11, 11);
}

void SaveArrows(const Hud &hud) {
    for (auto [name, tint] : {std::pair("myTexture2darrow3", redTint),
                              {"myTexture2darrow", goldTint},
                              {"myTexture2darrow2", greenTint}}) {
        Sketch arrow;
        arrow.Form(
            Shape().Facets(
                {{1, 5.2f}, {5.4f, 5.2f}, {5.4f, 1.4f}, {12, 8}, {5.4f, 14.6f}, {5.4f, 10.8f}, {1, 10.8f}}),
            tint, 1);
        hud.Save(name, arrow, 13, 16);
    }
}

// It taps on what it leads to, above it at the right.
void SaveHand(const Hud &hud) {
    const Tint skin{0xFFE9CF, 0xFFCB9E, 0xE0935F};
    Sketch hand;
    hand.Form(Shape().Limb({{{2.4f, 13.5f}, 1.7f}, {{3.6f, 12.4f}, 2.2f}}), redTint, 0.8f, 0.6f);
    hand.Form(Shape(1)
                  .Limb({{{4.6f, 11.2f}, 2.9f}, {{6.2f, 9.8f}, 2.6f}})
                  .Limb({{{4, 9}, 1.2f}, {{3.8f, 6.2f}, 0.9f}}),
              skin, 1, 0.6f);
    hand.Form(Shape().Limb({{{7, 8.8f}, 1.5f}, {{12.4f, 2}, 1}}), skin, 0.8f, 0.6f);
    for (const Point knuckle : {Point{8.9f, 10.2f}, {7.9f, 12}, {6.4f, 13.3f}})
        hand.Form(Shape().Ball(knuckle, 1.3f), skin, 0.7f, 0.5f);
    hud.Save("myTexture2dbantay", hand, 14, 16);
}

// Two teams against each other: the bar's pieces carry an empty one and each team's colour.
void SaveVersusBar(const Hud &hud) {
    const std::array<Tint, 3> teams{darkTint, redTint, blueTint};
    std::vector<Sketch> bodies, centres;
    for (const Tint &team : teams) {
        Sketch body;
        body.Form(Box(-4, 1, 10, 14), goldTint, 0.8f);
        body.Form(Box(-4, 3.2f, 10, 11.8f), team, 1.2f, 0.5f);
        bodies.push_back(body);
        Sketch centre;
        centre.Form(Box(-4, 4, 42, 17), goldTint, 0.8f);
        centre.Form(Box(-4, 6.2f, 42, 14.8f), team, 1.2f, 0.5f);
        centre.Form(Shape().Facets({{19, 0.8f}, {31, 10.5f}, {19, 20.2f}, {7, 10.5f}}), redTint, 1.2f);
        centres.push_back(centre);
    }
    hud.SaveFrames("i_pve_bar_0", bodies, 6, 15);
    hud.SaveFrames("i_pve_bar_1", centres, 38, 21);

    Sketch versus;
    versus.Form(Shape().Limb({{{3, 3}, 1.5f}, {{6.4f, 12}, 1.5f}, {{9.8f, 3}, 1.5f}}), goldTint, 0.7f);
    versus.Form(Shape().Limb({{{20, 3.6f}, 1.5f},
                              {{16, 3}, 1.5f},
                              {{14.8f, 5.6f}, 1.5f},
                              {{19.4f, 8.8f}, 1.5f},
                              {{18.4f, 12}, 1.5f},
                              {{14, 11.6f}, 1.5f}}),
                goldTint, 0.7f);
    hud.Save("i_vs", versus, 23, 15);

    std::vector<Sketch> lives;
    for (const Tint &tint : {redTint, darkTint}) {
        Sketch heart;
        heart.Form(Shape(0.6f)
                       .Ball({2.9f, 3}, 1.7f)
                       .Ball({6.1f, 3}, 1.7f)
                       .Facets({{1.5f, 3.6f}, {7.5f, 3.6f}, {4.5f, 7}}),
                   tint, 0.6f, 0.6f);
        lives.push_back(heart);
    }
    hud.SaveFrames("i_charlife", lives, 9, 8);
}

// What takes the panel's place on narrow screens.
void SaveSmallPortrait(const Hud &hud) {
    Sketch frame;
    frame.Form(Box(0.8f, 0.8f, 57, 31.4f, 6), redTint, 0.9f);
    frame.Form(Box(2.8f, 2.8f, 55, 16.4f, 4), paperTint, 0.6f, 0.4f);
    frame.Form(Box(2.4f, 18, 53.6f, 30, 2), {0x5A3238, 0x45242E, 0x331A24}, 0.8f, 0.4f);
    hud.Save("i_khung", frame, 58, 32);
    Picture bars(50 * Strip::scale, 10 * Strip::scale);
    bars.Draw(Filling(50, 5, {0x9ADCFF, 0x3F9DE8, 0x2566B8}), 0, 0);
    bars.Draw(Filling(50, 5, {0xFF9A7A, 0xEB4A40, 0xB22A3C}), 0, 5 * Strip::scale);
    hud.Save("i_hp", bars);
}

// Around things that lie on the ground and are worth more than others.
void SaveAuras(const Hud &hud) {
    for (int phase = 1; phase <= 2; ++phase) {
        Strip aura(34, 40);
        const float size = phase == 1 ? 1.0f : 0.86f;
        aura.Blob(17, 22, 17 * size, 18 * size, Colour(0xFFE9A0, 120), 0, 1);
        aura.Blob(17, 24, 8 * size, 8 * size, Colour(0xFFF6D0, 210), 0, 0.8f);
        aura.Blob(17, 24, 5, 5, gold);
        aura.Blob(18.2f, 22.6f, 2.4f, 2.2f, goldLight);
        for (int spark = 0; spark < 5; ++spark) {
            const float turn = 1.2566f * static_cast<float>(spark) + static_cast<float>(phase) * 0.6f;
            aura.Blob(17 + std::cos(turn) * 12 * size, 22 + std::sin(turn) * 13 * size, 0.9f, 0.9f, cloud);
        }
        hud.Save("myTexture2ditemaura" + std::to_string(phase), aura.Drawn());
    }
    Strip light(14, 14);
    light.Blob(7, 7, 7, 7, Colour(0xFFE9A0, 170), 0, 1);
    light.Blob(7, 7, 2.4f, 2.4f, cloud, 0, 0.4f);
    hud.Save("myTexture2ditemaura3", light.Drawn());

    Strip shadow(64, 18);
    shadow.Blob(32, 9, 31, 8.6f, ink.WithAlpha(110), 0, 0.4f);
    hud.Save("shadowBig", shadow.Drawn());
}

// The widened buttons of dialogs that ask for more room.
void SaveMoney(const Hud &hud) {
    Sketch coin;
    coin.Form(Shape().Ball({6, 6}, 5), goldTint, 1);
    coin.Form(Shape().Ball({6, 6}, 3), {0xFFE69A, 0xF2B13A, goldDeep}, 0.5f, 0.35f);
    coin.Mark(Box(5, 5, 7, 7), 0x8A4A22);
    hud.Save("myTexture2dimgMoney", coin, 12, 12);

    auto gem = [](const Tint &tint) {
        Sketch sketch;
        sketch.Form(Shape().Facets({{3.4f, 1.4f}, {8.6f, 1.4f}, {11.2f, 4.8f}, {6, 10.8f}, {0.8f, 4.8f}}),
                    tint, 1);
        sketch.Mark(Shape().Facets({{3.4f, 1.4f}, {6, 1.4f}, {4, 4.8f}, {0.8f, 4.8f}}), tint.light);
        sketch.Mark(Shape().Facets({{4, 4.8f}, {8, 4.8f}, {6, 10.8f}}), tint.plain.Mix(tint.light, 0.5f));
        return sketch;
    };
    hud.Save("myTexture2dimgDiamond", gem({0xB8FFF0, 0x3FCBB0, 0x1C8580}), 12, 12);
    hud.Save("luongkhoa", gem({0xFFB8C4, 0xE8486A, 0xA02448}), 12, 12);

    // The practice world's prizes are paid for with daisies.
    constexpr int petals = 8;
    Sketch ticket;
    Shape flower;
    for (int i = 0; i < petals; ++i) {
        const float angle = static_cast<float>(i) * 6.2832f / petals;
        flower.Ball({7 + 3.5f * std::cos(angle), 6 + 3.5f * std::sin(angle)}, 1.6f);
    }
    ticket.Form(flower, goldTint, 0.7f, 0.5f);
    ticket.Mark(Shape().Ball({7, 6}, 2), goldDeep);
    hud.Save("ticket12", ticket, 14, 12);
}

// Once more, and enough: for the slots of the prize game.
void SaveTurns(const Folder &folder) {
    Sketch again;
    Shape ring;
    std::vector<Shape::Joint> joints;
    for (int i = 0; i <= 10; ++i)
        joints.push_back(
            {Point{10, 10.6f} + Point{6, 0}.Turned(-0.9f + 0.48f * static_cast<float>(i)), 1.6f});
    again.Form(ring.Limb(joints), greenTint, 0.8f);
    again.Form(Shape().Facets({{9.4f, 1}, {17.6f, 3.4f}, {11.8f, 9.4f}}), greenTint, 0.8f);
    folder.Save("res/x4/e/nut2", again.Painted(0, 0, 20, 20, Strip::scale));

    Sketch leave;
    leave.Form(Box(2, 1.6f, 12, 18.4f, 2), woodTint, 1);
    leave.Form(Shape().Facets({{8, 8.2f},
                               {12.6f, 8.2f},
                               {12.6f, 4.8f},
                               {18.8f, 10},
                               {12.6f, 15.2f},
                               {12.6f, 11.8f},
                               {8, 11.8f}}),
               redTint, 0.9f);
    folder.Save("res/x4/e/nut3", leave.Painted(0, 0, 20, 20, Strip::scale));
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const Hud hud{folder};
    SavePanels(hud);
    SaveBars(hud);
    SaveSlots(hud);
    SaveButtons(hud);
    SaveQuickButtons(hud);
    SaveJoystick(hud);
    SaveBeanJars(hud);
    SaveArrows(hud);
    SaveHand(hud);
    SaveVersusBar(hud);
    SaveSmallPortrait(hud);
    SaveAuras(hud);
    SaveMoney(hud);
    SaveTurns(folder);
}

}  // namespace art
