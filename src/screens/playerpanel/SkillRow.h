#pragma once

#include <string>
#include <string_view>

#include "core/Ref.h"
#include "gfx/Box.h"

class BitmapFont;
class GraphicsContext;
class SkillLevel;
class SkillTemplate;

// A row in the panel's right half: an icon on its square, two lines beside it.
struct SkillRow {
    static constexpr int height = 33;  // where there is room
    static Box Ground();               // of all rows: the panel's right sheet, within its edge
    GraphicsContext &g;
    Box area;

    void PaintGround(int iconId, bool isLit) const;
    void PaintFirst(const Ref<BitmapFont> &font, std::string_view text, int taken = 0) const;
    void PaintSecond(std::string_view text, int taken = 0) const;
    void PaintLines(std::string_view text) const;  // over both lines
    int PaintAtRight(const Ref<BitmapFont> &font, std::string_view text, bool isFirst) const;  // its room

    int Room(int taken) const;  // for a line, beside what is taken at its right
    int LineY(int line) const;

    void PaintSkill(const SkillTemplate &skill, const Ref<SkillLevel> &learned, bool isLit) const;
};
