/*
 * Fills in a gear tab for the player: Whose names the character, and the second half shows the
 * player's boxItems and takes taps on them. Nothing is copied here, as each call reads the player
 * afresh, so a change shows at the next paint. A tapped item goes to the inherited box.
 */
#include "screens/playerpanel/PlayerBagTab.h"

#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "actors/items/Item.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "screens/gamepanel/PanelFrame.h"

const Character &PlayerBagTab::Whose() const {
    return *Player::Me();
}

void PlayerBagTab::UpdateSecond() {
    // TakeTap gives null when there is no item to open, and then box stays as it is.
    if (const Ref<Item> item = grid.TakeTap(Player::Me()->boxItems)) box.Open(item);
}

void PlayerBagTab::PaintSecond(GraphicsContext &g) const {
    grid.Paint(g, Player::Me()->boxItems);
}

// The player's face, name and level, and what they own in four currencies.
void PlayerBagTab::PaintBelowFigure(GraphicsContext &g) const {
    constexpr int faceWidth = 34, nameHeight = 33, line = 16, iconWidth = 9;
    static const Ref<Image> ground = PlayerPanel::Load("bginfo"), plate = PlayerPanel::Load("khunginfo");
    const Player &player = *Player::Me();
    const Box strip = PlayerPanel::BelowFigure();
    g.DrawImageScaled(ground, strip.x, strip.y, strip.width, strip.height);
    g.SetColor(0xFFD080);
    g.FillRect(strip.x, strip.y - 1, strip.width, 2);
    SmallImageCache::DrawSmallImage(g, player.GetHeadIconId(), strip.x + faceWidth / 2, strip.Bottom(), 0,
                                    AnchorCombos::BottomCentre);

    const int x = strip.x + faceWidth, width = strip.width - faceWidth;
    g.DrawImageScaled(plate, x, strip.y + 2, width - 2, nameHeight - 2);
    const BitmapFont &bold = *BitmapFont::fontBoldWhite;
    // 8 are kept free on either side of the text, hence width - 16.
    bold.DrawStringOutlined(g, bold.Fitted(player.name, width - 16), x + 8, strip.y + 4,
                            BitmapFont::AlignLeft, BitmapFont::fontBoldBrown);
    if (player.power > 0) {
        const BitmapFont &small = *BitmapFont::fontYellow;
        small.DrawStringOutlined(g, small.Fitted(player.GetLevelProgressText(), width - 16), x + 8,
                                 strip.y + 17, BitmapFont::AlignLeft, BitmapFont::fontGrey);
    }
    int index = 0;
    for (const PanelFrame::Balance &balance : PanelFrame::Balances()) {
        // Fills columns downwards, two balances to a column: index 3 gives column 1, row 1, which
        // is half the width to the right of index 1 and 16 lower than index 2.
        const int atX = x + 4 + index / 2 * (width / 2), y = strip.y + nameHeight + 1 + index % 2 * line;
        g.DrawImage(balance.image, atX + iconWidth, y + 7, AnchorCombos::Centre);
        BitmapFont::fontYellow->DrawStringBordered(g, balance.text, atX + 2 * iconWidth + 3, y + 1,
                                                   BitmapFont::AlignLeft, BitmapFont::fontGrey);
        ++index;
    }
}
