/*
 * Keeps the list of bag things chosen for a smith, sends it, and starts the animation when the
 * outcome arrives. Its state is static, so answers from the server can change it while another
 * page is shown. Add and Remove keep two records in step, the list things and the isSelected mark
 * on the item, and other methods go through them. HandOver copies the list to sentThings, from
 * which ShowOutcome later takes the icons. Because the bag may be replaced at any time, stored or
 * captured items are looked up again with InBag before they are used.
 */
#include "screens/gamepanel/CombinePage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "auto/AutoUpgrade.h"
#include "auto/Crystallizing.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "world/World.h"

// The chosen things belong to one game and must not be carried into the next.
static const OnLeavingGame leaving(CombinePage::Forget);

// ---- What the server says.

void CombinePage::Open(const std::string &newInstructions, const std::string &newPromise, int newSmithId) {
    constexpr int headerWidth = 175, margin = 10;
    // Lines are split once here, so painting only has to draw them. Each text is measured in the
    // font that paints it later.
    instructions = BitmapFont::fontWhite->SplitLines(newInstructions, headerWidth);
    promise = BitmapFont::fontBoldBrown->SplitLines(newPromise, GamePanel::panelWidth - 2 * margin);
    smithId = newSmithId;
    if (ShowTold(GamePanel::Page::Combine)) GamePanel::OpenSecond(GamePanel::Page::Bag);
}

void CombinePage::KeepOnly(const Array<int> &bagSlots) {
    // Starts from nothing, so things that aren't named lose their mark. Slots that don't exist or
    // are empty are passed over.
    Forget();
    const Array<Ref<Item>> &bag = Player::Me()->bagItems;
    for (int slot : bagSlots)
        if (bag.Has(slot) && bag[slot]) Add(bag[slot]);
    PanelPage::Refresh(GamePanel::Page::Combine);
}

// Who has left the page meanwhile sees what came of it in the bag, and who has many tries made on the page.
void CombinePage::ShowOutcome(const CombineAnimation::Outcome &outcome, int newSmithId, int mapX, int mapY) {
    // Kept even when nothing is shown, as the header takes its portrait from it.
    smithId = newSmithId;
    const bool isNextToCome = Jobs::Find<AutoUpgrade>() || Jobs::Find<Crystallizing>();
    if (!IsOpen() || isNextToCome) return;
    // Uses sentThings, since things may have changed between the request and the answer.
    CombineAnimation::running = Make<CombineAnimation>(outcome, sentThings, smithId, mapX, mapY);
}

void CombinePage::BagChanged() {
    // Works from a copy because Add fills the list anew in the same order. Adding also marks the
    // new objects. What is no longer in the bag drops out, and only then does the number of rows
    // change and the page need a refresh.
    const ObjectList<Ref<Item>> before = things;
    things.RemoveAllElements();
    for (const Ref<Item> &thing : before)
        if (const Ref<Item> now = ItemCommands::InBag(*thing)) Add(now);
    if (things.Size() != before.Size()) PanelPage::Refresh(GamePanel::Page::Combine);
}

bool CombinePage::IsOpen() {
    const Ref<GamePanel> &panel = GamePanel::instance;
    return panel->isShown && panel->page == GamePanel::Page::Combine;
}

void CombinePage::HandOver() {
    constexpr int combine = 1;
    // The things stay chosen after sending; KeepOnly or BagChanged decides later what is left of
    // them.
    sentThings = things;
    Array<int> bagSlots;
    for (const Ref<Item> &thing : things) bagSlots.push_back(thing->slotIndex);
    RequestService::SendCombine(combine, bagSlots);
}

// ---- What is chosen.

void CombinePage::Add(const Ref<Item> &thing) {
    thing->isSelected = true;
    things.AddElement(thing);
}

void CombinePage::Remove(const Ref<Item> &thing) {
    // TakeBack passes on what InBag found, which is null when the item has gone.
    if (!thing) return;
    thing->isSelected = false;
    things.RemoveElement(thing);
}

// Ends only because things holds no null: Remove would ignore one and the list would never get
// shorter. Callers of Add check for this first.
void CombinePage::Forget() {
    while (!things.IsEmpty()) Remove(things.FirstElement());
}

void CombinePage::Leave(GamePanel &) {
    Forget();
    // Not part of Forget, because KeepOnly calls that between tries, when the wanted stars have to
    // last.
    Crystallizing::Forget();
    CombineAnimation::running = nullptr;
}

ObjectList<Ref<Command>> CombinePage::Offers(const GamePanel &, const Ref<Item> &item, bool isWorn) const {
    if (isWorn) return {ItemCommands::Button(ItemCommands::Action::TakeBack, item)};
    return {GamePanel::Button("Sử dụng\nđể\nkết hợp", [=] { Use(item); })};
}

void CombinePage::Use(const Ref<Item> &item) {
    const Ref<Item> thing = ItemCommands::InBag(*item);
    if (!thing) return;
    // Compares templates, not objects, so it refuses the same item a second time as well as
    // another of its kind. SubjectOf needs this to tell rows apart.
    if (std::ranges::count(things, thing->itemTemplate,
                           [](const auto &other) { return other->itemTemplate; }))
        return Dialogs::ShowOk("Đã có vật phẩm này");
    Add(thing);
    PanelPage::Refresh(GamePanel::Page::Combine);
}

void CombinePage::TakeBack(const Ref<Item> &item) {
    Remove(ItemCommands::InBag(*item));
    Crystallizing::Forget();
    PanelPage::Refresh(GamePanel::Page::Combine);
}

void CombinePage::AskForStars(const Ref<Item> &item) {
    constexpr int mostDigits = 10;
    GamePanel::Ask(
        {"Nhập số sao cần đập", "Chỉ được nhập số", true, mostDigits}, [=](const std::string &text) {
            // Text that gives no number becomes 0 and is refused together with 0 itself.
            const int stars = GameUtil::ParseInt(text).value_or(0);
            if (stars <= 0) return NoticeBubble::ShowNotice("Số sao đã nhập không đúng");
            // The answer comes later, when the item may have been replaced, used up or taken back,
            // so it is found anew and must still be chosen.
            const Ref<Item> thing = ItemCommands::InBag(*item);
            if (!thing || !things.Contains(thing)) return;
            Crystallizing::Want(thing, stars);
            NoticeBubble::ShowNotice(fmt::format("Đập {} đến {} sao", thing->itemTemplate->name, stars));
        });
}

// ---- The page.

// The last row is the button.
void CombinePage::LayOut(GamePanel &panel) {
    // Three things make four rows, and row 3 is the button. With none there are no rows, and Paint
    // shows the promise instead.
    panel.LayOutRows(things.IsEmpty() ? 0 : things.Size() + 1, ItemPainter::rowHeight);
}

// There is never more than one of a kind.
std::int64_t CombinePage::SubjectOf(const GamePanel &, int row) const {
    const Ref<Item> thing = things.ElementAt(row);
    // The template's id stays the same when the item object is replaced or its row moves. The
    // button has no item and gives -1.
    return thing ? thing->itemTemplate->id : -1;
}

void CombinePage::Choose(GamePanel &panel) {
    panel.HideDetails();
    if (panel.selectedRow == things.Size()) {
        // Sends only if BeginRequest agrees. The selection is cleared either way, so the button
        // doesn't stay pressed.
        if (BeginRequest(Answers::Smithy | Answers::Bag | Answers::ToPlayer)) HandOver();
        return panel.Select(-1);
    }
    const Ref<Item> thing = things.ElementAt(panel.selectedRow);
    if (!thing) return;
    ObjectList<Ref<Command>> commands{GamePanel::Button("Lấy ra", [=] { TakeBack(thing); })};
    if (ModFunctions::autoCrystallizeOn)
        commands.AddElement(GamePanel::Button("Nhập số sao", [=] { AskForStars(thing); }));
    panel.OpenMenu(commands);
    panel.ShowDetails(*thing);
}

void CombinePage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int anySmith = 1410, fewLines = 3;
    const Ref<AuraCharacter> smith = World::FindNpcByTemplateId(smithId);
    // Before a smith is known, or when it isn't on this map, a fixed portrait stands in.
    PanelFrame::PaintPortrait(panel, g, smith ? smith->avatarImageId : anySmith);
    const bool areFew = instructions.Size() <= fewLines;
    // Up to three lines start at 5 and are 14 apart; four or more start at 1 and are 12 apart, so
    // four lie at 1, 13, 25 and 37.
    const int lineHeight = areFew ? 14 : 12, middle = panel.x + (panel.width - 50) / 2 + 45;
    int y = areFew ? 5 : 1;
    for (const std::string &line : instructions) {
        BitmapFont::fontWhite->DrawString(g, line, middle, y, BitmapFont::AlignCenter);
        y += lineHeight;
    }
}

void CombinePage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    if (things.IsEmpty()) return PaintPromise(panel, g);
    panel.PaintRows(g, [&](int row, int top) {
        if (row == things.Size()) return PaintButton(panel, g, top);
        ItemPainter::PaintRow(g, things.ElementAt(row), {panel.RowArea(top), row == panel.selectedRow});
    });
}

void CombinePage::PaintPromise(const GamePanel &panel, GraphicsContext &g) {
    constexpr int lineHeight = 14;
    // Centres the block on the list, 5 lower: three lines take 42, so the first starts 16 above
    // the middle.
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
    g.DrawImage(isPressed ? FramePainter::softKeyFocusImage : FramePainter::softKeyImage, x, middle + 1,
                AnchorCombos::Centre);
    font.DrawString(g, "Nâng cấp", x, middle - 4, BitmapFont::AlignCenter);
}
