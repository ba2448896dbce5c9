/*
 * Draws an outlined number in the middle of a plate centred in the given area; nothing is scaled,
 * so the area sets only the place and not the size.
 */
#include "screens/playerpanel/PanelNumbers.h"

#include <string>

#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "screens/playerpanel/PlayerPanel.h"

void PanelNumbers::Paint(GraphicsContext &g, int number, const Box &area, bool isChosen) {
    // Loaded at the first call and kept; isChosen serves as the index, so the second plate is the
    // chosen one.
    static const Ref<Image> plates[] = {PlayerPanel::Load("numtab0"), PlayerPanel::Load("numtab1")};
    const int middleX = area.x + area.width / 2, middleY = area.y + area.height / 2;
    g.DrawImage(plates[isChosen], middleX, middleY, AnchorCombos::Centre);
    const BitmapFont &font = *BitmapFont::fontBoldWhite;
    font.DrawStringOutlined(g, std::to_string(number), middleX, middleY - font.GetHeight() / 2,
                            BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
}
