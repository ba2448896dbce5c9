/*
 * Lists the shared flags array one row per slot, empty slots included, so the row of a flag is
 * also the position that is sent when it is chosen.
 */
#include "screens/gamepanel/FlagPage.h"

#include <algorithm>

#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "gfx/BitmapFont.h"
#include "net/RequestService.h"
#include "screens/gamepanel/PictureRow.h"
#include "ui/Command.h"

void FlagPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    panel.LayOutRows(flags.Size(), rowHeight);
}

std::int64_t FlagPage::SubjectOf(const GamePanel &, int row) const {
    // Slots without an item or a template share -1.
    return flags[row] && flags[row]->itemTemplate ? flags[row]->itemTemplate->id : -1;
}

void FlagPage::Choose(GamePanel &panel) {
    // Holds the flag itself, not its row: the array may be filled anew while the menu is open, so
    // the position is looked up when the button is pressed. A flag that is no longer there sends
    // nothing and leaves the panel open.
    const auto take = [flag = flags[panel.selectedRow]] {
        constexpr int take = 1;
        const auto place = std::ranges::find(flags, flag);
        if (place == flags.end()) return;  // there are others now
        RequestService::SendFlagAction(take, static_cast<int>(place - flags.begin()));
        GamePanel::instance->Close();
    };
    panel.OpenMenu({panel.Button("Đổi cờ", take), panel.Button("Đóng", [] {})});
}

// Slots can be empty. Only what a flag does gives it a picture.
void FlagPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        const PictureRow picture{panel, g, row, top};
        picture.PaintBack();
        const Ref<Item> &flag = flags[row];
        if (!flag || !flag->itemTemplate) return;
        picture.PaintText(PictureRow::Upper, *BitmapFont::fontDarkGreen, flag->itemTemplate->name);
        if (flag->options.empty()) return;
        picture.PaintIcon(flag->itemTemplate->iconId);
        picture.PaintText(PictureRow::Lower, *BitmapFont::fontBlue, flag->options[0]->GetText());
    });
}
