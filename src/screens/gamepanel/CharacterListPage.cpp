#include "screens/gamepanel/CharacterListPage.h"

#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/NoticeBubble.h"
#include "screens/gamepanel/PictureRow.h"
#include "ui/Command.h"

namespace {

constexpr const char *askedPercent = "Nhập chỉ số mong muốn";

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
    panel.LayOutRows(lists.empty() ? 0 : Shown(panel).Size(), rowHeight);
}

void CharacterListPage::Choose(GamePanel &panel) {
    const std::string &text = Shown(panel)[panel.selectedRow].text;
    NoticeBubble::ShowNotice(text);
    panel.OpenMenu({panel.Button("Chọn chỉ số", chooseStat, text)});
}

bool CharacterListPage::Perform(GamePanel &panel, int action, const Parameter &parameter) {
    if (action != chooseStat) return false;
    ModFunctions::Instance()->intrinsicTargetText = parameter.Text();
    panel.Ask({.title = askedPercent, .placeholder = "Chỉ nhập số", .isNumber = true, .maxLength = 10});
    return true;
}

bool CharacterListPage::Take(GamePanel &, const std::string &title, const std::string &text) {
    if (title != askedPercent) return false;
    if (const auto percent = GameUtil::ParseInt(text))
        ModFunctions::Instance()->SetStatTargetAndStart(*percent);
    else
        NoticeBubble::ShowNotice("Chỉ số đã nhập không hợp lệ");
    return true;
}

void CharacterListPage::Paint(GamePanel &panel, GraphicsContext &g) {
    panel.PaintRows(g, [&](int row, int top) {
        const Entry &entry = Shown(panel)[row];
        const PictureRow picture{panel, g, row, top};
        picture.PaintBack();
        picture.PaintIcon(entry.iconId);
        picture.PaintTwoLines(*BitmapFont::fontGrey, entry.text);
    });
}
