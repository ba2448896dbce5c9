/*
 * Paints two fighters as mirror images around the middle of the screen, with the seconds left or
 * "VS" between them. Paint first decides who stands on which side, and PaintFighter then builds
 * each half from pieces measured from the middle. The timer is a single end time that is compared
 * with the game's clock at each painting, so nothing has to count it down.
 */
#include "screens/hud/DuelPanels.h"

#include <algorithm>

#include "actors/Player.h"
#include "actors/Trail.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "screens/hud/Hud.h"
#include "screens/hud/StatusArea.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

enum Side { Left, Right };

constexpr int barDistance = 21;

// A piece of the right half, or its mirror image in the left one. The distance is from the screen's middle.
void PaintPiece(GraphicsContext &g, Side side, const Ref<Image> &image, int sourceX, int width, int distance,
                int y) {
    // With the middle at 400, a piece 95 wide at distance 21 covers 421 to 516 on the right and
    // 284 to 379 on the left. Transform 2 mirrors the picture to match.
    const int middle = Screen::width / 2, x = side == Right ? middle + distance : middle - distance - width;
    g.DrawRegion(image, sourceX, 0, width, GraphicsContext::GetImageHeight(image), side == Right ? 0 : 2, x,
                 y, AnchorCombos::TopLeft);
}

void PaintBar(GraphicsContext &g, Side side, const Ref<Image> &image, int y, double value, double most,
              int width) {
    // The filled width may exceed the image's own, and the source region must stay within the
    // image.
    const int filled = static_cast<int>(GameUtil::ShareOf(value, most) * width);
    PaintPiece(g, side, image, 0, std::min(filled, GraphicsContext::GetImageWidth(image)), barDistance, y);
}

void PaintFighter(GraphicsContext &g, Side side, const Character &fighter, const DuelPanels::Images &images) {
    constexpr int barsPart = 95, overlap = 62, headGap = 12, headY = 29;  // the panel without its text field
    constexpr int hpY = 5, mpY = 20, hpWidth = 66, mpWidth = 59;
    // For a panel 200 wide, end is 138: the piece is cut from 105 to 200 of the image and stands
    // 43 to 138 from the middle.
    const int end = GraphicsContext::GetImageWidth(images.panel) - overlap;
    PaintPiece(g, side, images.panel, end + overlap - barsPart, barsPart, end - barsPart, 0);
    // The trailing value is painted first and the present one over it, so what sticks out is the
    // health just lost. The order matters.
    PaintBar(g, side, images.hpLost, hpY, fighter.isMe ? Player::hpTrail.value : fighter.displayedHp,
             fighter.maxHp, hpWidth);
    PaintBar(g, side, images.hp, hpY, fighter.hp, fighter.maxHp, hpWidth);
    if (fighter.isMe) {
        PaintBar(g, side, images.mpLost, mpY, Player::mpTrail.value, fighter.maxMp, mpWidth);
        PaintBar(g, side, images.mp, mpY, fighter.mp, fighter.maxMp, mpWidth);
        // An empty bar has no width, so a stub of two pixels stands in for it during steps 6 to 9
        // of every ten.
        const bool blinks = fighter.mp <= 0 && GameTime::stepCount % 10 > 5;
        if (blinks) PaintPiece(g, side, images.mpLost, 0, 2, barDistance, mpY);
    } else {
        PaintBar(g, side, images.mp, mpY, 1, 1, mpWidth);  // nobody knows how much others have
    }
    const int headDistance = end + headGap, middle = Screen::width / 2;
    fighter.PaintHeadShifted(g, side == Right ? middle + headDistance : middle - headDistance, headY,
                             side == Right ? 2 : 0);
}

}  // namespace

bool DuelPanels::Paint(GraphicsContext &g, const Images &images) {
    if (!World::IsSpecialMapState()) return false;
    Ref<Character> left = World::SecondDuelist(), right = World::FirstDuelist();
    // Away from the stands, or when a duelist is absent, the panels show the player on the left
    // and whomever they have in focus on the right. Without a focus there is nothing to paint and
    // the caller gets false.
    if (TileMap::mapId != TileMap::Stands || !left || !right) {
        left = Player::Me();
        right = left->focusCharacter.Lock();
    }
    if (!right) return false;
    PaintFighter(g, Left, *left, images);
    PaintFighter(g, Right, *right, images);
    constexpr int special = 107;  // below the player's own bars
    if (left->isMe) StatusArea::PaintCountdownNotice(g, Screen::width / 2 - special);

    // Rounded up, so that the last second still reads 1: 1 ms and 1000 ms left both give 1, 1001
    // ms give 2. From zero downwards "VS" appears.
    const std::int64_t secondsLeft = (endsAt - GameTime::now + 999) / 1000;
    const std::string between = secondsLeft > 0 ? std::to_string(secondsLeft) : "VS";
    BitmapFont::fontBoldBrown->DrawStringBordered(g, between, Screen::width / 2, 13, BitmapFont::AlignCenter,
                                                  BitmapFont::fontBoldWhite);
    return true;
}

void DuelPanels::StopTimer() {
    // Zero lies in the past, which Paint treats as no timer.
    endsAt = 0;
}

void DuelPanels::StartTimer180() {
    endsAt = GameTime::now + 180'000;
}
