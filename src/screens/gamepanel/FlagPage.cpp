#include "screens/gamepanel/FlagPage.h"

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

void FlagPage::Choose(GamePanel &panel) {
    panel.OpenMenu({panel.Button("Đổi cờ", TakeFlag, panel.selectedRow), panel.Button("Đóng", CloseMenu)});
}

bool FlagPage::Perform(GamePanel &, int action, const Parameter &parameter) {
    constexpr int take = 1;
    if (action == CloseMenu) return true;
    if (action != TakeFlag) return false;
    RequestService::SendFlagAction(take, parameter.Number());
    GamePanel::instance->Close();
    return true;
}

// Slots can be empty. Only what a flag does gives it a picture.
void FlagPage::Paint(GamePanel &panel, GraphicsContext &g) {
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
