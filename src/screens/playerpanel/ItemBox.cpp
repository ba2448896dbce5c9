#include "screens/playerpanel/ItemBox.h"

#include <utility>

#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "actors/items/ItemCommands.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemPainter.h"
#include "actors/items/ItemText.h"
#include "auto/EquipmentSetHotkeys.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/SmallImageCache.h"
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
    PlaceButtons();
    const Box area = Area();
    const int buttonRows = (buttons.Size() + 2) / 3, below = buttonRows * (buttonHeight + gap) + gap;
    text.Write(ItemText::WhatItDoes(*item),
               {area.x + 2, area.y + headHeight + 2, area.width - 4, area.height - headHeight - below - 4});
}

// Three beside each other, from the box's bottom up.
void ItemBox::PlaceButtons() {
    buttons.clear();
    const auto add = [&](const char *caption, std::function<void()> work) {
        buttons.push_back({.caption = caption, .work = std::move(work)});
    };
    const auto offer = [&](const char *caption, Action action, PlayerPanel::Tab next) {
        add(caption, [this, action, next, thing = item] {
            Close();
            ItemCommands::Perform(action, thing);
            if (next != PlayerPanel::currentTab) PlayerPanel::ChooseTab(next);
        });
    };
    const PlayerPanel::Tab here = PlayerPanel::currentTab;
    if (item->place == Item::Bag) {
        offer("Dùng", Action::Use, PlayerPanel::Bag);
        offer("Cất Vào", Action::Store, here);
        offer("Vứt Ra", Action::Drop, here);
        if (Character::MyCharacter()->server->hasDisciple)
            offer("Cho Đệ", Action::GiveToDisciple, PlayerPanel::Disciple);
    } else {
        offer("Lấy Ra", Action::TakeBack, here);
    }
    if (item->place == Item::Bag || item->place == Item::Worn)
        for (const Ref<Command> &assign : EquipmentSetHotkeys::ButtonsFor(item))
            buttons.push_back({.caption = assign->caption, .work = assign->work});
    add("Đóng", [this] { Close(); });

    const Box area = Area();
    const int rows = (buttons.Size() + 2) / 3;
    for (int i = 0; i < buttons.Size(); ++i)
        buttons[i].area = {area.x + margin + i % 3 * (buttonWidth + gap),
                           area.Bottom() - margin - (rows - i / 3) * (buttonHeight + gap) + gap, buttonWidth,
                           buttonHeight};
}

void ItemBox::Update() {
    const Ref<Item> now = ItemCommands::Now(*item);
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
    const int textX = area.x + iconMiddle + iconSize / 2 + gap, room = area.Right() - margin - textX;
    font.DrawString(g, font.Fitted(ItemText::NameOf(*item), room), textX, area.y + 6, BitmapFont::AlignLeft);
    if (item->quantity > 1)
        BitmapFont::fontBoldBlue->DrawString(g, "x" + std::to_string(item->quantity), textX, area.y + 20,
                                             BitmapFont::AlignLeft);
    constexpr int starDistance = 10, starsMiddle = 45;
    ItemPainter::PaintStars(g, *item, area.Right() - starsMiddle, area.y + 26, starDistance);

    g.SetColor(0);
    g.FillRect(area.x + margin, area.y + headHeight, area.width - 2 * margin, 1);
    text.Paint(g);
    for (const PanelButton &button : buttons) button.Paint(g);
}
