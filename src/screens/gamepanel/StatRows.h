#pragma once

#include <string_view>

#include "screens/BaseStat.h"

class Character;
class GamePanel;
class GraphicsContext;

// The base values that potential points raise: the first rows of the player's skills, and of a disciple's.
class StatRows {
public:
    static constexpr int count = BaseStat::Count, rowHeight = 30;

    static void Paint(const GamePanel &panel, GraphicsContext &g, const Character &whose, int row, int top);

    // Offers to raise the selected one, as far as the points last.
    static void Choose(GamePanel &panel, const Character &whose);

    // A row like these: an icon in a frame, two lines beside it.
    static void PaintGround(const GamePanel &panel, GraphicsContext &g, int colour, int top, int iconId);
    static void PaintFirst(const GamePanel &panel, GraphicsContext &g, int top, std::string_view text);
    static void PaintSecond(const GamePanel &panel, GraphicsContext &g, int top, std::string_view text);
    static constexpr int textX = 35, firstY = 3, secondY = 15;
};
