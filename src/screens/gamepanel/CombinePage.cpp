#include "screens/gamepanel/CombinePage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/AuraCharacter.h"
#include "actors/items/Item.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/Hud.h"
#include "screens/NoticeBubble.h"
#include "screens/StatusNotice.h"
#include "screens/gamepanel/ItemCommands.h"
#include "screens/gamepanel/ItemDetails.h"
#include "screens/gamepanel/ItemPainter.h"
#include "screens/gamepanel/PanelFrame.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving(CombinePage::Forget);

constexpr const char *starsTitle = "Nhập số sao cần đập";

// The thing that is in this place of the bag now.
Ref<Item> ThingAt(int slot) {
    const Array<Ref<Item>> &bag = Character::MyCharacter()->bagItems;
    return bag.Has(slot) ? bag[slot] : nullptr;
}

}  // namespace

// ---- What the server says.

void CombinePage::Open(const std::string &newInstructions, const std::string &newPromise, int newSmithId) {
    constexpr int headerWidth = 175, margin = 10;
    instructions = BitmapFont::fontWhite->SplitLines(newInstructions, headerWidth);
    promise = BitmapFont::fontBoldBrown->SplitLines(newPromise, GamePanel::panelWidth - 2 * margin);
    smithId = newSmithId;
    GamePanel::Open(GamePanel::Page::Combine);
    GamePanel::OpenSecond(GamePanel::Page::Bag);
}

void CombinePage::KeepOnly(const Array<int> &bagSlots) {
    Forget();
    for (int slot : bagSlots)
        if (const Ref<Item> thing = ThingAt(slot)) Add(thing);
    PanelPage::Refresh(GamePanel::Page::Combine);
}

// Who has left the page meanwhile sees what came of it in the bag.
void CombinePage::ShowOutcome(const CombineAnimation::Outcome &outcome, int newSmithId, int mapX, int mapY) {
    smithId = newSmithId;
    const Ref<GamePanel> panel = GamePanel::instance;
    if (!panel->isShown || panel->page != GamePanel::Page::Combine) return;
    CombineAnimation::running = Make<CombineAnimation>(outcome, sentThings, smithId, mapX, mapY);
}

void CombinePage::BagChanged() {
    const ObjectList<Ref<Item>> before = things;
    things.RemoveAllElements();
    for (const Ref<Item> &thing : before) {
        const Ref<Item> now = ThingAt(thing->slotIndex);
        if (now && now->itemTemplate == thing->itemTemplate) Add(now);
    }
    if (things.Size() != before.Size()) PanelPage::Refresh(GamePanel::Page::Combine);
}

// ---- What is chosen.

void CombinePage::Add(const Ref<Item> &thing) {
    thing->isSelected = true;
    things.AddElement(thing);
}

void CombinePage::Remove(const Ref<Item> &thing) {
    thing->isSelected = false;
    things.RemoveElement(thing);
}

void CombinePage::Forget() {
    while (!things.IsEmpty()) Remove(things.FirstElement());
}

void CombinePage::Leave(GamePanel &) {
    Forget();
    CombineAnimation::running = nullptr;
}

ObjectList<Ref<Command>> CombinePage::Offers(GamePanel &panel, const Ref<Item> &item, bool isWorn) const {
    if (isWorn) return {ItemCommands::Button(panel, ItemCommands::TakeOff, item)};
    return {panel.Button("Sử dụng\nđể\nkết hợp", AddToThings, item)};
}

bool CombinePage::Perform(GamePanel &panel, int action, const Parameter &parameter) {
    const Ref<ModFunctions> automation = ModFunctions::Instance();
    if (action == AddToThings) {
        const Ref<Item> item = parameter.As<Item>();
        const auto isSame = [&](const auto &thing) { return thing->itemTemplate == item->itemTemplate; };
        if (std::ranges::any_of(things, isSame)) {
            Dialogs::ShowOk("Đã có vật phẩm này");
            return true;
        }
        Add(item);
        if (automation->autoCrystallizeOn) automation->crystallizeItem = item;
    } else if (action == TakeBack) {
        Remove(parameter.As<Item>());
        if (automation->autoCrystallizeOn) automation->ForgetCrystallizing();
    } else if (action == AskForStars) {
        constexpr int mostDigits = 10;
        panel.Ask({starsTitle, "Chỉ được nhập số", true, mostDigits});
        return true;
    } else {
        return false;
    }
    PanelPage::Refresh(GamePanel::Page::Combine);
    return true;
}

bool CombinePage::Take(GamePanel &, const std::string &title, const std::string &text) {
    if (title != starsTitle) return false;
    const Ref<ModFunctions> automation = ModFunctions::Instance();
    const int stars = GameUtil::ParseInt(text).value_or(0);
    if (stars <= 0 || !automation->crystallizeItem) {
        NoticeBubble::ShowNotice("Số sao đã nhập không đúng");
        return true;
    }
    automation->crystallizeTargetStars = stars;
    NoticeBubble::ShowNotice(
        fmt::format("Đập {} đến {} sao", automation->crystallizeItem->itemTemplate->name, stars));
    return true;
}

// ---- The page.

// The last row is the button.
void CombinePage::LayOut(GamePanel &panel) {
    panel.LayOutRows(things.IsEmpty() ? 0 : things.Size() + 1, ItemPainter::rowHeight);
}

void CombinePage::Choose(GamePanel &panel) {
    panel.HideDetails();
    if (panel.selectedRow == things.Size()) {
        constexpr int combine = 1;
        sentThings = things;
        StatusNotice::ShowWaiting(StatusNotice::Smithy);
        RequestService::SendCombine(combine, things);
        return panel.Select(-1);
    }
    panel.currentItem = things.ElementAt(panel.selectedRow);
    if (!panel.currentItem) return;
    ObjectList<Ref<Command>> commands{panel.Button("Lấy ra", TakeBack, panel.currentItem)};
    if (ModFunctions::Instance()->autoCrystallizeOn)
        commands.AddElement(panel.Button("Nhập số sao", AskForStars, panel.currentItem));
    panel.OpenMenu(commands);
    ItemDetails::Show(panel, panel.currentItem);
}

void CombinePage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int anySmith = 1410, fewLines = 3;
    const Ref<AuraCharacter> smith = World::FindNpcByTemplateId(smithId);
    PanelFrame::PaintPortrait(panel, g, smith ? smith->avatarImageId : anySmith);
    const bool areFew = instructions.Size() <= fewLines;
    const int lineHeight = areFew ? 14 : 12, middle = panel.x + (panel.width - 50) / 2 + 45;
    int y = areFew ? 5 : 1;
    for (const std::string &line : instructions) {
        BitmapFont::fontWhite->DrawString(g, line, middle, y, BitmapFont::AlignCenter);
        y += lineHeight;
    }
}

void CombinePage::Paint(GamePanel &panel, GraphicsContext &g) {
    if (things.IsEmpty()) return PaintPromise(panel, g);
    panel.PaintRows(g, [&](int row, int top) {
        if (row == things.Size()) return PaintButton(panel, g, top);
        ItemPainter::PaintRow(panel, g, things.ElementAt(row), row, top);
    });
}

void CombinePage::PaintPromise(const GamePanel &panel, GraphicsContext &g) {
    constexpr int lineHeight = 14;
    int y = panel.listY + panel.listHeight / 2 - promise.Size() * lineHeight / 2 + 5;
    for (const std::string &line : promise) {
        BitmapFont::fontBoldBrown->DrawString(g, line, panel.listX + panel.listWidth / 2, y,
                                              BitmapFont::AlignCenter);
        y += lineHeight;
    }
}

void CombinePage::PaintButton(const GamePanel &panel, GraphicsContext &g, int top) {
    const bool isPressed = panel.selectedRow == things.Size();
    const int x = panel.listX + panel.listWidth / 2, middle = top + (panel.rowHeight - 1) / 2;
    const BitmapFont &font = isPressed ? *BitmapFont::fontBoldGreen2 : *BitmapFont::fontBoldBrown;
    g.DrawImage(isPressed ? Hud::softKeyFocusImage : Hud::softKeyImage, x, middle + 1, AnchorCombos::Centre);
    font.DrawString(g, "Nâng cấp", x, middle - 4, BitmapFont::AlignCenter);
}
