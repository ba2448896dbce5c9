/*
 * Shows the player's box as a grid of six columns, with the bag opened beside it. The cells are
 * the slots of boxItems, empty ones included, so a cell's index is also its slot. LayOut, AreaOf
 * and Paint share the same column count and row height, which keeps the painted cells and their
 * areas in step. Open stores whether items may be used in place, and Choose reads that when it
 * builds the menu.
 */
#include "screens/gamepanel/ChestPage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/PanelFrame.h"

namespace {

constexpr int columns = 6, rowHeight = ItemPainter::rowHeight;

const Array<Ref<Item>> &Things() {
    return Player::Me()->boxItems;
}

}  // namespace

void ChestPage::Open(bool canUseThingsThere) {
    canUseThings = canUseThingsThere;
    // The bag opens as the second panel only when ShowTold returns true for the chest.
    if (ShowTold(GamePanel::Page::Chest)) GamePanel::OpenSecond(GamePanel::Page::Bag);
}

void ChestPage::LayOut(GamePanel &panel) {
    const int things = Things().Size();
    // Rounds the number of grid lines up: 20 slots give (20 + 5) / 6 = 4 lines, the last one
    // partly filled.
    panel.LayOutGrid(things, rowHeight, (things + columns - 1) / columns * rowHeight);
}

void ChestPage::Update(GamePanel &panel) {
    if (panel.rowCount != Things().Size()) panel.LayOut();
}

Box ChestPage::AreaOf(const GamePanel &panel, int row) const {
    const int width = panel.listWidth / columns;
    return {panel.listX + (panel.listWidth - width * columns) / 2 + row % columns * width,
            panel.listY + row / columns * rowHeight, width - 1, rowHeight - 1};
}

void ChestPage::Choose(GamePanel &panel) {
    // Done before the checks, so that choosing an empty slot also takes away the details of the
    // item chosen before.
    panel.HideDetails();
    const Ref<Item> item = Things().Has(panel.selectedRow) ? Things()[panel.selectedRow] : nullptr;
    if (!item || !item->itemTemplate) return;
    using Action = ItemCommands::Action;
    ObjectList<Ref<Command>> commands{ItemCommands::Button(Action::TakeBack, item)};
    if (canUseThings)
        for (const Action action : {Action::Use, Action::Drop})
            commands.AddElement(ItemCommands::Button(action, item));
    panel.OpenMenu(commands, item);
    panel.ShowDetails(*item);
}

ObjectList<Ref<Command>> ChestPage::Offers(const GamePanel &, const Ref<Item> &item, bool isWorn) const {
    using Action = ItemCommands::Action;
    // Something worn can only be stored; other things can be used as well.
    const Ref<Command> store = ItemCommands::Button(Action::Store, item);
    if (isWorn) return {store};
    return {store, ItemCommands::Button(Action::Use, item)};
}

void ChestPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int chestIcon = 526;
    // Empty slots are null, so only filled ones count as used, while the total is the number of
    // slots.
    const auto used = std::ranges::count_if(Things(), [](const Ref<Item> &item) { return bool(item); });
    PanelFrame::PaintPortrait(panel, g, chestIcon);
    PanelFrame::PaintName(panel, g, "Rương đồ");
    PanelFrame::PaintLine(panel, g, 1, fmt::format("Đã dùng: {}/{} ô", used, Things().Size()));
}

void ChestPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int ground = 0x5C482D;
    panel.PaintInList(g, [&] {
        const int top = panel.listY + panel.ScrollY();
        for (int row = 0; row < Things().Size(); ++row) {
            const Box cell = AreaOf(panel, row);
            // Skips cells wholly above or below the visible part. Cell positions do not include
            // scrolling, so they are compared with the window moved by ScrollY.
            if (cell.y + cell.height <= top || cell.y >= top + panel.listHeight) continue;
            g.SetColorAlpha(row == panel.selectedRow ? GamePanel::selectedRowColour : ground, 0.5f);
            g.FillRect(cell.x, cell.y, cell.width, cell.height);
            if (row == panel.selectedRow) ItemPainter::PaintCorners(g, cell);
            if (Things()[row]) ItemPainter::PaintInCell(g, *Things()[row], cell);
        }
    });
}
