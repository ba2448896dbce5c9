#pragma once

class Character;
class GamePanel;
class GraphicsContext;
class Parameter;

// The five stats that potential points raise, as the first rows of a list: the player's own above the skills,
// and the disciple's.
class StatRows {
public:
    enum Stat { Hp, Ki, Damage, Armour, Crit, Count };
    static constexpr int height = 30;

    static void Paint(const GamePanel &panel, GraphicsContext &g, const Character &whose, int row, int top);

    // Background and framed icon: the rows of skills have them too, and the texts at the same place.
    static void PaintFrame(const GamePanel &panel, GraphicsContext &g, int top, int colour, int iconId);
    static constexpr int textX = 35, upperY = 3, lowerY = 15;

    // The selected row: offers one, ten or a hundred raises, or tells what is missing.
    static void Choose(GamePanel &panel, const Character &whose);
    static bool Perform(int action, const Parameter &parameter);
};
