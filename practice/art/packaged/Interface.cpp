#include <algorithm>
#include <array>
#include <cmath>
#include <string>

#include "practice/art/Palette.h"
#include "practice/art/PixelArt.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {

namespace {

using namespace palette;

// The painters fill between these pictures with colours of their own, which the pictures have to meet
// exactly: the game divides a colour's parts by 256, so it comes out a shade darker.
constexpr Colour Filled(int rgb) {
    auto part = [](int value) { return (value * 255 + 128) / 256; };
    return part(rgb >> 16 & 255) << 16 | part(rgb >> 8 & 255) << 8 | part(rgb & 255);
}
constexpr Colour dialogLine = Filled(0x8E855B), dialogShine = Filled(0xDFD08F), dialogFill = Filled(0xF0E6C3);
constexpr Colour boxLine = Filled(0x104E8A), boxFill = Filled(0xDAC9B4);
constexpr Colour popupFill = Filled(0xFFE5C7), chosenFill = Filled(0xB7E8B0);

constexpr Colour glazeDeep = 0x1D3F80, glaze = 0x4C86D9, glazeLight = 0x8FBDF5;  // blue and white ware

// A corner of the dialog frame: its lines start `insideX`, `insideY` pixels from the picture's own corner,
// and a gilded bracket with a red stone holds it together.
Picture DialogCorner(int insideX, int insideY) {
    constexpr int width = 21, height = 14;
    Picture corner(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const int u = x - insideX, v = y - insideY, depth = std::min(u, v);
            if (depth >= 0) corner.At(x, y) = depth == 0 ? dialogLine : depth < 3 ? dialogShine : dialogFill;

            // The bracket: two arms as thick as the frame's lines and a little more, round at the corner.
            const int along = std::max(u, v), length = u > v ? 15 : 10;
            const int inset =
                std::min({Inset(u + 2, v + std::min(insideY, 2), 100, 100, 4), length - along, 5 - depth});
            if (inset < 0) continue;
            Colour metal = depth < 0 || (depth < 2 && v <= u) ? goldLight : depth < 3 ? gold : goldDeep;
            if (inset == 0) metal = woodDeep;
            corner.At(x, y) = metal;
        }
    }
    const Picture stone = FromLetters(R"(
.kkkk.
kRRrrk
kRrrrk
krrrDk
krrDDk
.kkkk.
)");
    corner.Draw(stone, insideX - 1, insideY - 1);
    return corner;
}

Picture Upright(const Picture &picture) {  // top and bottom changed
    Picture turned(picture.Width(), picture.Height());
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) turned.At(x, y) = picture.At(x, picture.Height() - 1 - y);
    return turned;
}

Picture DialogEdge() {
    Picture edge(64, 8, dialogFill);
    edge.Fill(0, 0, 64, 1, dialogLine);
    edge.Fill(0, 1, 64, 2, dialogShine);
    return edge;
}

Picture DialogCentre() {
    Picture centre = DialogEdge();
    const Picture half = FromLetters(R"(
............kkkkkkkkk
..kkkkkkkkkkkYYYYYYYR
kkYYYYYYYYYYYyyyykkkR
kyyyyyyyyyyyyyyykRRrr
.kkQQQQQQkkkQQQykRrrr
...kkkkkk...kkQQykrrr
..............kkQQkkr
................kkkkk
)");
    centre.Draw(half, 11, 0);
    centre.Draw(half.Mirrored(), 32, 0);
    return centre;
}

void SaveFrames(const Folder &folder) {
    folder.SaveArt("/mainImage/myTexture2dgoc1", DialogCorner(3, 2));
    folder.SaveArt("/mainImage/myTexture2dgoc2", Upright(DialogCorner(3, 2)));
    folder.SaveArt("/mainImage/myTexture2dgoc3", DialogCorner(2, 2).Mirrored());
    folder.SaveArt("/mainImage/myTexture2dgoc4", Upright(DialogCorner(3, 1).Mirrored()));
    folder.SaveArt("/mainImage/myTexture2dgoc5", DialogCentre());
    folder.SaveArt("/mainImage/myTexture2dgoc6", Upright(DialogEdge()));  // behind the buttons

    const Picture box = Box(48, 48, 8, {boxLine, boxLine}, [](int) { return boxFill; });
    folder.SaveArt("/mainImage/myTexture2dbd0", box.Part(16, 0, 16, 16));
    folder.SaveArt("/mainImage/myTexture2dbd1", box.Part(0, 16, 16, 16));
    folder.SaveArt("/mainImage/myTexture2dbd2", box.Part(0, 0, 16, 16));
    folder.SaveArt("/mainImage/myTexture2dbd3",
                   Box(40, 40, 6, {0x000000}, [](int) { return Filled(0xFFFFFF); }).Part(0, 0, 7, 6));

    // The tip of a speech bubble: it opens the plain box's line and leans towards the speaker.
    folder.SaveArt("/mainImage/myTexture2dgocnhon", FromLetters(R"(
KwwwwwK..
.KwwwwwK.
.KwwwwwK.
..KwwwwK.
...KwwwK.
....KwwwK
.....KwwK
......KKK
)"));
}

// The popup frame's eight pieces in one column. Pieces may overlap the corner at the right and at the bottom,
// so only the other two sides throw a shadow.
Picture PopupStrip(Colour fill, Colour shade) {
    Picture box = Box(30, 30, 5, {glazeDeep, glazeLight, glaze, glaze, glazeDeep}, [&](int) { return fill; });
    box.Fill(5, 5, 20, 1, shade);
    box.Fill(5, 6, 1, 19, shade);
    for (int pearl : {11, 16}) {
        for (int near : {2, 26}) {
            box.Fill(pearl, near, 2, 2, cloud);
            box.Fill(near, pearl, 2, 2, cloud);
        }
    }
    Picture strip(10, 80);
    constexpr std::array<std::array<int, 2>, 8> pieces{
        {{0, 0}, {10, 0}, {20, 0}, {0, 10}, {20, 10}, {0, 20}, {10, 20}, {20, 20}}};
    for (int i = 0; i < 8; ++i) strip.Draw(box.Part(pieces[i][0], pieces[i][1], 10, 10), 0, i * 10);
    return strip;
}

Picture Button(int width, int height, bool pressed) {
    const Colour high = pressed ? Colour(0xF6FBB4) : Colour(0xFFF3C4),
                 low = pressed ? Colour(0xB5DC68) : Colour(0xF9C560);
    const Colour rim = pressed ? leafDeep : goldDeep;
    Picture button = Box(width, height, 6, {woodDeep, rim}, [&](int y) {
        const int bands = (height - 4) / 4;  // clear steps, not a blur
        return high.Mix(low, static_cast<float>((y - 2) / 4) / static_cast<float>(bands - 1));
    });
    for (int x = 5; x < width - 5; ++x) {
        button.Set(x, 1, goldLight);
        button.Set(x, 2, cloud);
    }
    return button;
}

void SaveButtons(const Folder &folder) {
    for (bool pressed : {false, true}) {
        const Picture button = Button(40, 24, pressed);
        const std::string name = pressed ? "/mainImage/btn1" : "/mainImage/btn0";
        folder.SaveArt(name + "left", button.Part(0, 0, 10, 24));
        folder.SaveArt(name + "mid", button.Part(10, 0, 10, 24));
        folder.SaveArt(name + "right", button.Part(30, 0, 10, 24));
        folder.SaveArt(pressed ? "/mainImage/myTexture2dbtnlf" : "/mainImage/myTexture2dbtnl",
                       Button(70, 27, pressed));
        folder.SaveArt(pressed ? "/mainImage/myTexture2dbtnlf2" : "/mainImage/myTexture2dbtnl2",
                       Button(36, 20, pressed));
        Picture item(60, 60);  // the gap to the next one is part of it
        item.Draw(Button(58, 60, pressed), 0, 0);
        folder.SaveArt(pressed ? "/mainImage/myTexture2dbtMenu2" : "/mainImage/myTexture2dbtMenu1", item);
    }
}

// Ends and middle of a text field: at rest its hint is pale and stands on wood, in use it is green on paper.
Picture FieldStrip() {
    Picture strip(29, 162);
    for (bool used : {false, true}) {
        const std::vector<Colour> rim =
            used ? std::vector<Colour>{woodDeep, gold} : std::vector<Colour>{woodDeep, wood};
        const Picture field = Box(87, 27, 7, rim, [&](int y) {
            return used ? Colour(y < 4 ? 0xF3DDBB : 0xFFF9EC) : Colour(y < 4 ? 0xB58350 : 0xC9985F);
        });
        for (int i = 0; i < 3; ++i) strip.Draw(field.Part(29 * i, 0, 29, 27), 0, (used ? 81 : 0) + 27 * i);
    }
    return strip;
}

// A paper pinwheel, half a turn in nine pictures: it runs on without a jump.
Picture Pinwheel() {
    constexpr int frames = 9;
    constexpr float quarter = 1.5708f;
    Picture strip(16 * Strip::scale, 16 * Strip::scale * frames);
    for (int frame = 0; frame < frames; ++frame) {
        Strip wheel(16, 16);
        auto place = [&](int blade, float angle, float far) {
            const float turned =
                quarter * (static_cast<float>(blade) + 2.0f * static_cast<float>(frame) / frames) + angle;
            return std::pair(8 + std::cos(turned) * far, 8 + std::sin(turned) * far);
        };
        const std::pair<float, float> middle{8, 8};
        for (int blade = 0; blade < 4; ++blade)
            wheel.Polygon(
                {middle, place(blade, -0.12f, 7.9f), place(blade, 0.62f, 7.2f), place(blade, 1.3f, 5)}, ink);
        for (int blade = 0; blade < 4; ++blade) {
            wheel.Polygon({middle, place(blade, 0, 7), place(blade, 0.6f, 6.4f), place(blade, 1.14f, 4.3f)},
                          blade % 2 ? gold : lacquer);
            wheel.Polygon({middle, place(blade, 0, 7), place(blade, 0.42f, 3.9f)},
                          blade % 2 ? goldLight : lacquerLight);
        }
        wheel.Blob(8, 8, 1.7f, 1.7f, ink);
        wheel.Blob(8, 8, 1, 1, cloud);
        strip.Draw(wheel.Drawn(), 0, 16 * Strip::scale * frame);
    }
    return strip;
}

Picture Recoloured(std::string_view picture, std::string_view from, std::string_view to) {
    std::string rows(picture);
    for (char &letter : rows)
        if (auto found = from.find(letter); found != from.npos) letter = to[found];
    return FromLetters(rows);
}

void SaveIcons(const Folder &folder) {
    folder.Save("res/x4/mainImage/myTexture2df", Pinwheel());
    folder.Save("res/x4/mainImage/myTexture2dbtX",
                window::CloseMark(14, 14).Painted(0, 0, 14, 14, Strip::scale));
    const Picture goldBar = FromLetters(R"(
..kkkkkkkk..
.kYYYYYYYyk.
.kYYYYYYyyk.
kYkkkkkkkkyk
kYwYyyyyyyQk
kYyyyyyyyQQk
kyyyyyQQQQQk
.kkkkkkkkkk.
)");
    for (const char *name : {"/mainImage/thoiVang", "/mainImage/thoivang"}) folder.SaveArt(name, goldBar);
    const std::string_view star = R"(
....kk....
...kYyk...
kkkkYykkkk
kYYYYyyyyk
.kYYyyyyk.
..kYyyyk..
.kYYyyyQk.
.kYykkyQk.
.kkk..kkk.
..........
)";
    folder.SaveArt("/mainImage/star", FromLetters(star));
    folder.SaveArt("/mainImage/star8", Recoloured(star, "YyQ", "RrD"));
    folder.SaveArt("/mainImage/starE", Recoloured(star, "YyQ", "ccC"));
}

// Red, yellow and green, one below the other.
Picture Lamps() {
    const std::string_view lamp = R"(
..kkk..
.kRRrk.
kRwRrrk
kRRrrrk
krrrrDk
.krrDk.
..kkk..
)";
    Picture strip(7, 21);
    int y = 0;
    for (std::string_view colours : {"RrD", "YyQ", "gGF"}) {
        strip.Draw(Recoloured(lamp, "RrD", colours), 0, y);
        y += 7;
    }
    return strip;
}

// Ends and middle of a bar that fills up, from the left: the groove, and what stands in it.
void SaveBars(const Folder &folder) {
    const auto groove = [](int y) { return y < 4 ? woodDeep.Mix(ink, 0.4f) : woodDeep; };
    const auto filling = [](int y) { return y < 5 ? leafLight : y < 9 ? leaf : leafDeep; };
    for (bool full : {false, true}) {
        Picture bar = Box(45, 13, 6, {ink, gold}, full ? std::function<Colour(int)>(filling) : groove);
        for (int i = 0; i < 3; ++i) {
            const std::string name = "/mainImage/myTexture2dlineColor" + std::to_string(full ? 2 : 0);
            folder.SaveArt(name + std::to_string(i), bar.Part(15 * i, 0, 15, 13));
        }
    }
}

// Dust behind running feet: it swells, breaks up and is gone. One row for each direction.
void SaveDust(const Folder &folder) {
    constexpr std::array<std::string_view, 5> frames{R"(
............
............
............
............
............
.....pp.....
....pppp....
....ppNp....
)",
                                                     R"(
............
............
............
......pp....
...pppppp...
..pppppppp..
..ppppppNp..
...pNNpNN...
)",
                                                     R"(
............
.......pp...
...pp.pppp..
..pppppppp..
.pppppppppp.
.pppppNpppN.
..NppNNppN..
....N...N...
)",
                                                     R"(
........p...
..pp...ppp..
.pppp...pN..
.pppN.......
..NN...pp...
......pppp..
.pp....NN...
............
)",
                                                     R"(
..p......p..
.ppp........
..N.........
............
........p...
............
............
............
)"};
    for (int frame = 0; frame < static_cast<int>(frames.size()); ++frame) {
        const Picture puff = FromLetters(frames[frame]);
        folder.SaveArt("/e/d0" + std::to_string(frame), puff);
        folder.SaveArt("/e/d1" + std::to_string(frame), puff.Mirrored());
    }
}

// A round spot that is densest in its middle.
Picture Spot(int width, int height, Colour colour, float softness) {
    Picture spot(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const float u = (static_cast<float>(x) + 0.5f) / static_cast<float>(width) * 2 - 1;
            const float v = (static_cast<float>(y) + 0.5f) / static_cast<float>(height) * 2 - 1;
            const float share = Smooth(1, 1 - softness, std::hypot(u, v));
            spot.At(x, y) = colour.WithAlpha(static_cast<int>(static_cast<float>(colour.a) * share));
        }
    }
    return spot;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    SaveFrames(folder);
    folder.SaveArt("/mainImage/myTexture2dimgPopup", PopupStrip(popupFill, 0xEBC69C));
    folder.SaveArt("/mainImage/myTexture2dimgPopup2", PopupStrip(chosenFill, 0x8CCB8D));
    folder.SaveArt("/mainImage/myTexture2dtf", FieldStrip());
    SaveButtons(folder);
    SaveIcons(folder);
    SaveDust(folder);
    SaveBars(folder);
    folder.SaveArt("/mainImage/myTexture2dbong", Spot(22, 7, ink.WithAlpha(110), 0.4f));  // under people
    folder.SaveArt("/mainImage/myTexture2dstat", Lamps());
}

}  // namespace art
