/*
 * Shows a disciple in tabs for what it wears, its figures and skills, and its orders, with the bag
 * as a further tab on narrow screens. One set of tabs serves both disciples: they hold no disciple
 * themselves but ask DiscipleOf, which decides by the page of the panel. The tabs table ties
 * titles to pages, and currentTab is an index into it. Requests go out through RequestService,
 * ItemCommands and StatRows, while painting reads whatever the disciple object holds at that
 * moment.
 */
#include "screens/gamepanel/DisciplePage.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Disciple.h"
#include "actors/Player.h"
#include "actors/Templates.h"
#include "actors/effects/SpriteEffectTemplate.h"
#include "actors/items/Item.h"
#include "actors/items/ItemPainter.h"
#include "actors/skills/SkillLevel.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/BagPages.h"
#include "screens/gamepanel/FunctionPages.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/StatRows.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/StatusNotice.h"

namespace {

using Page = GamePanel::Page;

bool IsSecond(const GamePanel &panel) {
    return panel.page == Page::SecondDisciple;
}

Disciple &DiscipleOf(const GamePanel &panel) {
    // Any page but SecondDisciple means the first one. The result is a reference into shared state
    // and should be fetched anew for each call rather than kept.
    return IsSecond(panel) ? *Disciple::SecondDisciple() : *Disciple::MyDisciple();
}

void PaintPortrait(const GamePanel &panel, GraphicsContext &g) {
    PanelFrame::PaintPortrait(panel, g, DiscipleOf(panel).GetHeadIconId());
}

// ---- What it wears.

class EquipmentTab : public PanelPage {
public:
    void LayOut(GamePanel &panel) override {
        constexpr int rowHeight = 27;
        // Each place on the body has a row, empty ones too, so a row number is also an index into
        // bodyItems.
        panel.LayOutRows(DiscipleOf(panel).bodyItems.Size(), rowHeight);
    }
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
};

void EquipmentTab::Choose(GamePanel &panel) {
    panel.HideDetails();
    const Ref<Item> item = DiscipleOf(panel).bodyItems[panel.selectedRow];
    // An empty place can be selected but offers no menu.
    if (!item) return;
    // The button captures the item itself, so it still means this one if the selection moves while
    // the menu is open.
    panel.OpenMenu(
        {GamePanel::Button("Bỏ ra", [=] { ItemCommands::Perform(ItemCommands::Action::TakeBack, item); })},
        item);
    panel.ShowDetails(*item);
}

void EquipmentTab::Paint(const GamePanel &panel, GraphicsContext &g) const {
    const Array<Ref<Item>> &items = DiscipleOf(panel).bodyItems;
    panel.PaintRows(g, [&](int row, int top) {
        ItemPainter::PaintRow(
            g, items[row],
            {.area = panel.RowArea(top), .isSelected = row == panel.selectedRow, .isWorn = true});
    });
}

void EquipmentTab::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int barX = 100, barY = 41;
    const Disciple &disciple = DiscipleOf(panel);
    PaintPortrait(panel, g);
    PanelFrame::PaintLine(panel, g, 0, "Sức mạnh: " + TextFormat::FormatThousandsLong(disciple.power));
    // Lines have fixed numbers, so one that is left out leaves a gap and the others don't move up.
    if (disciple.power > 0) PanelFrame::PaintLine(panel, g, 1, disciple.levelText);
    if (disciple.damage > 0)
        PanelFrame::PaintLine(panel, g, 2, "Dame: " + TextFormat::FormatThousands(disciple.damage));
    // Without a maximum there is nothing to measure the bar against, so both the word and the bar
    // are left out.
    if (disciple.maxStamina <= 0) return;
    PanelFrame::PaintLine(panel, g, 3, "Thể lực");
    PanelFrame::PaintStamina(g, disciple, panel.x + barX, barY);
}

// ---- How strong it is, and its skills.

class InformationTab : public PanelPage {
public:
    void LayOut(GamePanel &panel) override {
        // The figures come first and the skills after them. Choose and Paint split the rows at the
        // same StatRows::count, so the three have to change together.
        panel.LayOutRows(StatRows::count + DiscipleOf(panel).disciplesSkills.Size(), StatRows::rowHeight);
    }
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;

private:
    static void PaintSkill(const GamePanel &panel, GraphicsContext &g, const SkillLevel &skill, int row,
                           int top);
};

void InformationTab::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Disciple &disciple = DiscipleOf(panel);
    const auto amount = [](double value) { return TextFormat::FormatThousands(value); };
    PaintPortrait(panel, g);
    PanelFrame::PaintLine(panel, g, 0, "HP: " + amount(disciple.hp) + "/" + amount(disciple.maxHp));
    PanelFrame::PaintLine(panel, g, 1, "MP: " + amount(disciple.mp) + "/" + amount(disciple.maxMp));
    PanelFrame::PaintLine(panel, g, 2, fmt::format("Crit: {}   Giáp: {}", disciple.crit, disciple.armor));
    PanelFrame::PaintLine(panel, g, 3, "Tiềm năng: " + TextFormat::FormatThousandsLong(disciple.potential));
}

// Servers know no way to raise the second one: the request would go to the first.
void InformationTab::Choose(GamePanel &panel) {
    // Rows of skills do nothing when chosen, for either disciple.
    if (panel.selectedRow < StatRows::count && !IsSecond(panel)) StatRows::Choose(panel, DiscipleOf(panel));
}

void InformationTab::Paint(const GamePanel &panel, GraphicsContext &g) const {
    const Disciple &disciple = DiscipleOf(panel);
    panel.PaintRows(g, [&](int row, int top) {
        if (row < StatRows::count) return StatRows::Paint(panel, g, disciple, row, top);
        // Skill rows are counted from the end of the figures: if there were 5 of those, row 7
        // would be skill 2.
        PaintSkill(panel, g, *disciple.disciplesSkills[row - StatRows::count], row, top);
    });
}

// One that it hasn't learned yet has only a text that says how it will.
void InformationTab::PaintSkill(const GamePanel &panel, GraphicsContext &g, const SkillLevel &skill, int row,
                                int top) {
    constexpr int colour = 0xFFD084, selectedColour = 0xFFFB84;
    // A null template is what marks a skill as not learned. It decides the icon, the font, the
    // text and the level together, and skill.point isn't shown then.
    const Ref<SkillTemplate> &kind = skill.skillTemplate;
    StatRows::PaintGround(panel, g, row == panel.selectedRow ? selectedColour : colour, top,
                          kind ? kind->iconId : DisciplePage::LockIcon());
    const Ref<BitmapFont> &font = kind ? BitmapFont::fontBlue : BitmapFont::fontDarkGreen;
    PanelFrame::DrawFitting(g, *font, kind ? kind->name : skill.text, panel.listX + StatRows::textX,
                            top + StatRows::firstY, panel.listWidth - StatRows::textX);
    StatRows::PaintSecond(panel, g, top, fmt::format("Cấp: {}", kind ? skill.point : 0));
}

// ---- What it is told to do.

const Array<std::string> orders{"Đi theo", "Bảo vệ", "Tấn công", "Về nhà", "Hợp thể", "Hợp thể vĩnh viễn"};

class OrdersTab : public CaptionPage {
public:
    const Array<std::string> &Captions() const override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;

private:
    enum Order { Follow, Protect, Attack, GoHome, Fuse, FuseForGood };
};

const Array<std::string> &OrdersTab::Captions() const {
    constexpr int fusesForGood = 1;  // of the races
    // Copies the first five and leaves out the last. Since only the end is cut off, a row means
    // the same order in both lists. It is static because the caller gets a reference.
    static const Array<std::string> others(orders.begin(), orders.begin() + FuseForGood);
    return Player::Me()->race == fusesForGood ? orders : others;
}

void OrdersTab::Choose(GamePanel &panel) {
    const int order = panel.selectedRow;
    const bool isSecond = IsSecond(panel);
    // Takes the order and the disciple by value: the question below may be answered after the
    // selection or the page has changed.
    const auto tell = [=] {
        isSecond ? RequestService::SendSecondCompanionCommand(order)
                 : RequestService::SendDiscipleCommand(order);
    };
    // The only order that can't be taken back, so it is sent only once the player agrees.
    if (order == FuseForGood)
        return Dialogs::Ask(
            "Bạn có chắc muốn kết hợp vĩnh viễn với đệ tử của mình không? Bạn sẽ mất đệ tử và toàn bộ trang "
            "bị đệ tử đang mặc, toàn bộ sức mạnh của đệ tử sẽ chuyển thành tiềm năng của bạn",
            tell);
    tell();
    // Orders 0 to 3 are noted at once, and the header shows them without waiting for an answer.
    // The two ways to fuse are not noted here, so the old state stays on show.
    if (order < Fuse) DiscipleOf(panel).discipleStatus = order;
}

void OrdersTab::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Disciple &disciple = DiscipleOf(panel);
    const auto amount = [](double value) { return PanelFrame::AmountText(value); };
    PaintPortrait(panel, g);
    PanelFrame::PaintLine(panel, g, 0, "HP: " + amount(disciple.hp) + "/" + amount(disciple.maxHp));
    PanelFrame::PaintLine(panel, g, 1, "MP: " + amount(disciple.mp) + "/" + amount(disciple.maxMp));
    PanelFrame::PaintLine(panel, g, 2,
                          fmt::format("Crit: {}   Giáp: {}", PanelFrame::AmountTextLong(disciple.crit),
                                      amount(disciple.armor)));
    const std::string order = DisciplePage::OrderText(disciple);
    // A state without a caption leaves the line out.
    if (!order.empty()) PanelFrame::PaintLine(panel, g, 3, "Trạng thái: " + order);
}

// ---- All of them.

constexpr struct {
    const char *upper, *lower;
    // A function instead of a reference, so a page is asked for only when it is needed. The
    // pointer also serves Tabs to recognise the bag.
    PanelPage &(*find)();
} tabs[] = {
    {"Đệ", "Tử", Only<EquipmentTab>},
    {"Thông", "Tin", Only<InformationTab>},
    {"Trạng", "Thái", Only<OrdersTab>},
    {"Hành", "Trang", Only<BagList>},  // where there is no second panel
};

}  // namespace

std::string DisciplePage::OrderText(const Disciple &disciple) {
    const int order = disciple.discipleStatus;
    // The state can be a number that isn't in the list, and that gives an empty text.
    return orders.Has(order) ? orders[order] : "";
}

// Part of a small effect.
int DisciplePage::LockIcon() {
    constexpr int lock = 98, noIcon = -1;
    const auto &effects = Templates::imageEffectTemplates;
    // Falls back to -1 while the template isn't there or has no frames, so a locked skill can be
    // painted before the effects are loaded.
    return effects.Has(lock) && !effects[lock]->frames.empty() ? effects[lock]->frames[0].imageId : noIcon;
}

Array<PanelPage::TabTitle> DisciplePage::Tabs(const GamePanel &) const {
    Array<TabTitle> titles;
    // The bag has to stay last in the table: leaving it out on a wide screen then keeps the other
    // titles at the same index as their pages, which Tab relies on.
    for (const auto &tab : tabs)
        if (tab.find != Only<BagList> || !GamePanel::IsWide()) titles.push_back({tab.upper, tab.lower});
    return titles;
}

PanelPage &DisciplePage::Tab(const GamePanel &panel) {
    // A tab number out of range gives the nearest page: -1 becomes 0 and 7 becomes 3.
    return tabs[std::clamp<int>(panel.currentTab, 0, std::ssize(tabs) - 1)].find();
}

void DisciplePage::Ask() {
    // The page opens without waiting for the answer, and until that comes its tabs show what is
    // already known of the disciple.
    RequestService::SendRequestDiscipleInfo();
    GamePanel::Open(Page::Disciple);
    GamePanel::OpenSecond(Page::Bag);
    StatusNotice::ShowWaiting(Answers::Disciple);
}
