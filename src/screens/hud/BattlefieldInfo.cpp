/*
 * Paints the standing of a fight between two teams: a bar that fills from the middle outwards,
 * with points, names, lives and the time left. The values are set from outside, and Paint works
 * out everything else from them each time. IsPveBarActive tells whether there is a fight on the
 * present map.
 */
#include "screens/hud/BattlefieldInfo.h"

#include <algorithm>

#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "ui/Command.h"
#include "world/TileMap.h"

namespace {

const OnLeavingGame leaving([] { BattlefieldInfo::current = nullptr; });

// Each piece has a picture without colour, and one for either team.
enum Colour { Empty, LeftTeam, RightTeam };
struct Pieces {
    // The frames lie in the order of Colour, whose values serve as frame numbers.
    const FrameStrip body{PackagedImages::LoadMain("i_pve_bar_0"), 6, 15},
        centre{PackagedImages::LoadMain("i_pve_bar_1"), 38, 21};
    const Ref<Image> versus = PackagedImages::LoadMain("i_vs"),
                     lives = PackagedImages::LoadMain("i_charlife");
};

// Lays pieces outwards from the centre as long as a whole one fits. With a centre 38 wide, pieces
// of 6 and half 60, they start at 19, 25 and so on to 49 and end at 55; the last 5 pixels stay
// empty.
void PaintBar(GraphicsContext &g, const Pieces &pieces, Colour colour, int middle, int half) {
    // Bound in the order the fields are declared, so reordering Pieces would swap them here.
    const auto &[body, centre, versus, lives] = pieces;
    const int bodyY = (centre.frameHeight - body.frameHeight) / 2;
    for (int distance = centre.frameWidth / 2; distance + body.frameWidth <= half;
         distance += body.frameWidth) {
        body.DrawFrame(colour, middle + distance, bodyY, 0, AnchorCombos::TopLeft, g);
        body.DrawFrame(colour, middle - distance, bodyY, 0, AnchorCombos::TopRight, g);
    }
    centre.DrawFrame(colour, middle, 0, 0, AnchorCombos::TopCentre, g);
}

}  // namespace

bool BattlefieldInfo::IsPveBarActive() {
    return current && current->mapId == TileMap::mapId;
}

void BattlefieldInfo::SetTime(int left) {
    // Nothing is counted down; Paint derives the time left from this moment and the seconds told
    // then.
    toldAt = GameTime::now;
    seconds = left;
}

void BattlefieldInfo::Paint(GraphicsContext &g, int middle, int width) const {
    static const Pieces pieces;
    const int half = width / 2;
    PaintBar(g, pieces, Empty, middle, half);
    // At least 1, as it is divided by below.
    const int height = pieces.centre.frameHeight, total = std::max(pointsToWin, 1);
    for (const auto &[team, colour, side] :
         {std::tuple(&left, LeftTeam, -1), std::tuple(&right, RightTeam, 1)}) {
        // 30 of 100 points with half 60 fill 18 pixels. Points beyond the total fill no more than
        // half, and 64 bits keep the product from overflowing.
        const int filled = static_cast<int>(std::int64_t{std::clamp(team->points, 0, total)} * half / total);
        // The whole bar is painted in the team's colour and cut to the filled part. The clip must
        // be reset before the text, which lies partly outside it.
        g.SetClip(side < 0 ? middle - filled : middle, 0, filled, height);
        PaintBar(g, pieces, colour, middle, half);
        Screen::ResetClip(g);

        constexpr int textY = 4, besideTime = 16, rowGap = 11;
        // Midway between the centre's edge, 19 from the middle, and the end of the bar.
        BitmapFont::fontBoldWhite->DrawStringBordered(g, std::to_string(team->points),
                                                      middle + side * (half + 19) / 2, textY,
                                                      BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
        BitmapFont::fontBoldWhite->DrawStringBordered(
            g, Command::Shortened(team->name), middle + side * besideTime, height + rowGap,
            side < 0 ? BitmapFont::AlignRight : BitmapFont::AlignLeft,
            colour == LeftTeam ? BitmapFont::fontBoldRed : BitmapFont::fontBoldBlue);
        const int lifeWidth = GraphicsContext::GetImageWidth(pieces.lives),
                  lifeHeight = GraphicsContext::GetImageHeight(pieces.lives) / 2;
        for (int life = 0; life < livesAtStart; ++life) {
            // The upper half of the picture is a life left, the lower a lost one. With 2 of 3
            // left, the outermost is shown as lost.
            const int distance = besideTime + life * (lifeWidth + 1), isLost = life >= team->lives;
            g.DrawRegion(pieces.lives, 0, isLost * lifeHeight, lifeWidth, lifeHeight, 0,
                         middle + side * distance, height,
                         side < 0 ? AnchorCombos::TopRight : AnchorCombos::TopLeft);
        }
    }
    g.DrawImage(pieces.versus, middle, height / 2, AnchorCombos::Centre);
    BitmapFont::fontBoldWhite->DrawStringBordered(
        g, TextFormat::FormatRemainingTime(toldAt, seconds, false, false), middle, height,
        BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
}
