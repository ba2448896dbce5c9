/*
 * Shows one item over the left half of the panel, with its description and buttons for what can be
 * done with it. Open sets the item, places the buttons and then fits the text above them. Update
 * exchanges the item for its present counterpart in each step, or closes the box when there is
 * none, before any button is asked. The buttons' work holds its own reference to the item, so the
 * buttons must be made again whenever the item is exchanged.
 */
#include "screens/playerpanel/ItemBox.h"

#include <algorithm>
#include <utility>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/SmallImageCache.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "actors/items/ItemText.h"
#include "auto/EquipmentSetHotkeys.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/ItemCommands.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Command.h"

namespace {

using Action = ItemCommands::Action;

constexpr int headHeight = 38, buttonWidth = 60, buttonHeight = 17, gap = 4, margin = 5;

}  // namespace

Box ItemBox::Area() const {
    return PlayerPanel::Left();
}

void ItemBox::Open(const Ref<Item> &thing) {
    item = thing;
    // The buttons come first because the text ends above the highest of them. That is the last one
    // if there are buttons for sets, and otherwise the first, so the order in which they are added
    // matters here. There is at least the one that closes, so front and back exist.
    PlaceButtons();
    const Box area = Area();
    const int top = area.y + headHeight + 2,
              bottom = std::min(buttons.front().area.y, buttons.back().area.y) - gap;
    text.Write(ItemText::WhatItDoes(*item), {area.x + 2, top, area.width - 4, bottom - top});
}

// Each has its own place, whatever else can be done: who goes through many things taps one spot.
void ItemBox::PlaceButtons() {
    // Counted from the top, with rows as their number. Places are reckoned from the bottom: the
    // rows begin 64, 43 and 22 above it, and the lowest ends at the margin of 5.
    enum Row { Sets, Upper, Lower, rows };
    buttons.clear();
    const Box area = Area();
    const auto add = [&](const std::string &caption, int column, Row row, std::function<void()> work) {
        buttons.push_back({.caption = caption,
                           .area = {area.x + margin + column * (buttonWidth + gap),
                                    area.Bottom() - margin - (rows - row) * (buttonHeight + gap) + gap,
                                    buttonWidth, buttonHeight},
                           .work = std::move(work)});
    };
    // The thing is captured apart from the box's item, because the box closes before the action is
    // performed. The tab is compared when the tap comes; passing the present tab as next means
    // staying there.
    const auto offer = [&](const char *caption, int column, Row row, Action action, PlayerPanel::Tab next) {
        add(caption, column, row, [this, action, next, thing = item] {
            Close();
            ItemCommands::Perform(action, thing);
            if (next != PlayerPanel::currentTab) PlayerPanel::ChooseTab(next);
        });
    };
    const PlayerPanel::Tab here = PlayerPanel::currentTab;
    const bool isInBag = item->place == Item::Bag;
    if (isInBag) {
        offer("Dùng", 0, Upper, Action::Use, PlayerPanel::Bag);
        offer("Cất Vào", 1, Upper, Action::Store, here);
        offer("Vứt Ra", 2, Upper, Action::Drop, here);
        // Without a disciple this spot stays empty, and the closing button beside it does not move
        // up.
        if (Player::Me()->server->hasDisciple)
            offer("Cho Đệ", 0, Lower, Action::GiveToDisciple, PlayerPanel::Disciple);
    } else {
        offer("Lấy Ra", 0, Upper, Action::TakeBack, here);
    }
    // In the middle below the bag's actions, or right beside the single action of a thing that
    // lies elsewhere.
    add("Đóng", 1, isInBag ? Lower : Upper, [this] { Close(); });
    int column = 0;
    // Added last, which Open relies on to find the top row. They fill their row from the left, 64
    // from one to the next.
    if (isInBag || item->place == Item::Worn)
        for (const Ref<Command> &assign : EquipmentSetHotkeys::ButtonsFor(item))
            add(assign->caption, column++, Sets, assign->work);
}

void ItemBox::Update() {
    const Ref<Item> now = ItemCommands::Now(*item);
    // Leaves at once, before the text or a button can work with an item that is gone.
    if (!now) return Close();
    if (std::exchange(item, now) != now) PlaceButtons();  // all things were told anew
    text.Update();
    const Array<PanelButton> present = buttons;  // a tap may open the box of another thing
    for (const PanelButton &button : present)
        if (button.TakeTap()) return;
}

void ItemBox::Paint(GraphicsContext &g) const {
    constexpr int frame = 0xA2471A, face = 0xFEFEFE, iconSize = 26, iconMiddle = 19;
    const Box area = Area();
    g.SetColor(frame);
    g.FillRoundedCornerRect(area.x, area.y, area.width, area.height, 10);
    g.SetColor(face);
    g.FillRoundedCornerRect(area.x + 2, area.y + 2, area.width - 4, area.height - 4, 10);
    SmallImageCache::DrawSmallImage(g, item->itemTemplate->iconId, area.x + iconMiddle, area.y + iconMiddle,
                                    0, AnchorCombos::Centre);

    const BitmapFont &font = ItemPainter::NameFont(*item);
    // The text starts 19 + 13 + 4 = 36 from the left, past the icon, and the name is shortened to
    // end at the right margin.
    const int textX = area.x + iconMiddle + iconSize / 2 + gap, room = area.Right() - margin - textX;
    font.DrawString(g, font.Fitted(ItemText::NameOf(*item), room), textX, area.y + 6, BitmapFont::AlignLeft);
    // A single thing shows no number.
    if (item->quantity > 1)
        BitmapFont::fontBoldBlue->DrawString(g, "x" + std::to_string(item->quantity), textX, area.y + 20,
                                             BitmapFont::AlignLeft);
    constexpr int starDistance = 10, starsMiddle = 45;
    ItemPainter::PaintStars(g, *item, area.Right() - starsMiddle, area.y + 26, starDistance);

    g.SetColor(0);
    // The line closes the head of 38; the text begins 2 below it.
    g.FillRect(area.x + margin, area.y + headHeight, area.width - 2 * margin, 1);
    text.Paint(g);
    for (const PanelButton &button : buttons) button.Paint(g);
}
