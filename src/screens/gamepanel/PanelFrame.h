#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/Array.h"
#include "core/Ref.h"

class BitmapFont;
class Character;
class GamePanel;
class GraphicsContext;
class Image;

// What lies around a page: the header with a portrait, the tabs or the title, the balances, the details box.
class PanelFrame {
public:
    static void Paint(GamePanel &panel, GraphicsContext &g);

    // What the player owns, in the currencies that panels show.
    struct Balance {
        Ref<Image> image;
        std::string text;
    };
    static Array<Balance> Balances();

    // What pages put into their headers: a portrait at the left, up to four lines beside it.
    static void PaintPortrait(const GamePanel &panel, GraphicsContext &g, int iconId);
    static void PaintName(const GamePanel &panel, GraphicsContext &g, std::string_view name);
    static void PaintLine(const GamePanel &panel, GraphicsContext &g, int row, std::string_view text);
    static constexpr int textX = 60, rowY[] = {4, 16, 27, 38};

    static void PaintCharacterCard(const GamePanel &panel, GraphicsContext &g, const Character &character);
    static void PaintStatLines(const GamePanel &panel, GraphicsContext &g);
    static void PaintAccount(const GamePanel &panel, GraphicsContext &g);
    static void PaintWhereabouts(const GamePanel &panel, GraphicsContext &g);  // and where the task leads
    static void PaintStamina(GraphicsContext &g, const Character &character, int x, int y);

    // And into their rows.
    static void PaintRowGround(const GamePanel &panel, GraphicsContext &g, int row, int top);
    static void PaintCaptionRow(const GamePanel &panel, GraphicsContext &g, int row, int top,
                                std::string_view caption);
    static void PaintNewMark(const GamePanel &panel, GraphicsContext &g, int top);  // it blinks
    static void PaintSmallButton(GraphicsContext &g, std::string_view caption, int middleX, int middleY,
                                 bool isChosen);
    static void PaintEmptyList(const GamePanel &panel, GraphicsContext &g, std::string_view text);

    // What others have written can be of any length: what doesn't fit ends with dots.
    static void DrawFitting(GraphicsContext &g, const BitmapFont &font, std::string_view text, int x, int y,
                            int width);

    // What a server calls an amount stays as it is told, but for one that has no room: that one is short.
    static std::string FittedAmount(const BitmapFont &font, const std::string &label,
                                    const std::string &amount, int room);
    static std::string AmountText(double value);            // 1.5 K Tỷ
    static std::string AmountTextLong(std::int64_t value);  // whole: 1 K Tỷ

private:
    static void PaintBalances(const GamePanel &panel, GraphicsContext &g);
    static void PaintTabs(const GamePanel &panel, GraphicsContext &g);
    static void PaintDetails(const GamePanel &panel, GraphicsContext &g);
    static void PaintDetailsPicture(const GamePanel &panel, GraphicsContext &g, int x, int y);
};
