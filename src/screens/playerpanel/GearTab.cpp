/*
 * Shares each step between a left half, where the item box, the tab's own box or the figure takes
 * the taps in that order, and a right half with the bag or the tab's second content; Paint chooses
 * by the same conditions.
 */
#include "screens/playerpanel/GearTab.h"

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "auto/EquipmentSetHotkeys.h"
#include "gfx/GraphicsContext.h"

void GearTab::Enter() {
    box.Close();
    CloseBox();
    figure.Reset();
    grid.ScrollToTop();
}

void GearTab::Update() {
    if (Whose().isMe) EquipmentSetHotkeys::TakeKey();
    // Another half closes both boxes, as they may concern something that is no longer shown.
    if (PlayerPanel::TakeHalfTap(half)) {
        box.Close();
        CloseBox();
        grid.ScrollToTop();
    }
    if (box.IsOpen())
        box.Update();
    else if (HasBox())
        UpdateBox();
    else if (const Ref<Item> worn = figure.TakeTap(Whose()))
        box.Open(worn);

    if (half != 0) return UpdateSecond();
    // Reached even with a box open, so a tap in the bag replaces the item in it.
    if (const Ref<Item> item = grid.TakeTap(Player::Me()->bagItems)) box.Open(item);
}

void GearTab::Paint(GraphicsContext &g) const {
    if (box.IsOpen()) {
        box.Paint(g);
    } else if (HasBox()) {
        PaintBox(g);
    } else {
        figure.Paint(g, Whose());
        PaintBelowFigure(g);
    }
    PlayerPanel::PaintHalves(g, Halves(), half);
    PlayerPanel::PaintRightGround(g);
    half == 0 ? grid.Paint(g, Player::Me()->bagItems) : PaintSecond(g);
}
