/*
 * Shows tabbed lists of icon and text rows, and turns a chosen row into a target for TalentSearch.
 * Choose offers a menu button that leads to AskForTarget; the typed answer goes through TryFor,
 * which passes on only what parses as a number. Tabs and rows both come from the static lists, the
 * rows picked by the panel's current tab.
 */
#include "screens/gamepanel/CharacterListPage.h"

#include "auto/TalentSearch.h"
#include "core/GameUtil.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/gamepanel/PictureRow.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Command.h"

namespace {

void TryFor(const std::string &talent, const std::string &typed) {
    if (const auto percent = GameUtil::ParseInt(typed))
        TalentSearch::TryFor(talent, *percent);
    else
        NoticeBubble::ShowNotice("Chỉ số đã nhập không hợp lệ");
}

}  // namespace

Array<PanelPage::TabTitle> CharacterListPage::Tabs(const GamePanel &) const {
    Array<TabTitle> titles;
    for (const List &list : lists) titles.push_back(list.title);
    return titles;
}

const Array<CharacterListPage::Entry> &CharacterListPage::Shown(const GamePanel &panel) {
    return lists[panel.currentTab].entries;
}

void CharacterListPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    // Shown indexes lists by the current tab, so it must not be called while there are none.
    panel.LayOutRows(lists.empty() ? 0 : Shown(panel).Size(), rowHeight);
}

std::int64_t CharacterListPage::SubjectOf(const GamePanel &panel, int row) const {
    // A row is known by its text, so it keeps its subject when it moves; rows with equal text
    // share one.
    return static_cast<std::int64_t>(std::hash<std::string>()(Shown(panel)[row].text));
}

void CharacterListPage::Choose(GamePanel &panel) {
    // A copy, since the menu button keeps it and may be pressed after lists has been replaced.
    const std::string text = Shown(panel)[panel.selectedRow].text;
    NoticeBubble::ShowNotice(text);
    panel.OpenMenu({panel.Button("Chọn chỉ số", [text] { AskForTarget(text, GamePanel::Ask); })});
}

void CharacterListPage::AskForTarget(const std::string &text, Asking ask) {
    if (TalentSearch::Stop()) return;
    ask({"Nhập chỉ số mong muốn", "Chỉ nhập số", true, 10},
        [text](const std::string &typed) { TryFor(text, typed); });
}

void CharacterListPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        const Entry &entry = Shown(panel)[row];
        const PictureRow picture{panel, g, row, top};
        picture.PaintBack();
        picture.PaintIcon(entry.iconId);
        picture.PaintTwoLines(*BitmapFont::fontGrey, entry.text);
    });
}
