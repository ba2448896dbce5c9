#pragma once

#include <string>

#include "practice/art/Folder.h"
#include "practice/art/Palette.h"
#include "practice/art/Picture.h"
#include "practice/art/Sketch.h"

namespace art {

// What all large windows are made of. Sizes are logical pixels: four units of a window's own sheet.
namespace window {

inline constexpr Tint goldTint{palette::goldLight, palette::gold, palette::goldDeep};
inline constexpr Tint redTint{palette::lacquerLight, palette::lacquer, palette::lacquerDeep};
inline constexpr Tint paperTint{0xFFFDF4, palette::paper, 0xE6CDAE};
inline constexpr Tint greenTint{palette::leafLight, palette::leaf, palette::leafDeep};
inline constexpr Tint nightTint{0x4E5A9C, 0x37427C, 0x28305E};
inline constexpr Tint blueTint{0xA9D2FF, 0x4C86D9, 0x274C99};
inline constexpr Tint woodTint{palette::woodLight, palette::wood, palette::woodDeep};
inline constexpr Tint dimTint{0x8A8FA8, 0x666C8A, 0x474C68};

Shape Box(float left, float top, float right, float bottom, float corners = 0);

Picture Cloth(int width, int height);                    // night blue, woven with waves
Picture Panel(int width, int height);                    // the cloth in a golden frame: texts on it are light
Picture Plate(int width, int height, const Tint &tint);  // a button, a tab, a caption
Picture Well(int width, int height);                     // sunk into a panel: for lists and cells
Sketch CloseMark(float width = 18.6f, float height = 17.2f);  // on a picture of 19 by 17
Sketch Clock(float size);                                     // for what happened, and what will end

// Where the windows look for their pictures.
struct Shelf {
    const Folder &folder;
    std::string under = "";                                            // goes before each name
    void Save(const std::string &name, const Picture &picture) const;  // "/PhucLoi/Lock"
    void Save(const std::string &name, const Sketch &sketch, int width, int height) const;
};

}  // namespace window
}  // namespace art
