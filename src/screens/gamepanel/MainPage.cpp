/*
 * Lists the tabs of the player's main page and maps the selected one to the page that does its
 * work. The clan tab is left out until HasClanTab allows it, so a position on the screen isn't
 * always an index into the table.
 */
#include "screens/gamepanel/MainPage.h"

#include <algorithm>

#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/Clans.h"
#include "screens/gamepanel/BagPages.h"
#include "screens/gamepanel/ClanTab.h"
#include "screens/gamepanel/FunctionPages.h"
#include "screens/gamepanel/SkillsTab.h"
#include "screens/gamepanel/TaskTab.h"

namespace {

constexpr struct {
    const char *upper, *lower;
    PanelPage &(*find)();
} tabs[] = {
    {"Nhiệm", "Vụ", Only<TaskTab>}, {"Hành", "Trang", Only<BagGrid>},     {"Kỹ", "Năng", Only<SkillsTab>},
    {"Bang", "Hội", Only<ClanTab>}, {"Chức", "Năng", Only<FunctionMenu>},
};
// Index into `tabs`; it has to follow if the rows are reordered.
constexpr int clanTab = 3;

bool HasClanTab() {
    constexpr int clansFromTask = 12;
    const Ref<TaskRecord> &task = Player::Me()->task;
    return Clans::Own() || (task && task->taskId >= clansFromTask);
}

}  // namespace

Array<PanelPage::TabTitle> MainPage::Tabs(const GamePanel &) const {
    Array<TabTitle> titles;
    for (int i = 0; i < std::ssize(tabs); ++i)
        if (i != clanTab || HasClanTab())
            titles.push_back({tabs[i].upper, tabs[i].lower, i == clanTab && Clans::HasNews()});
    return titles;
}

PanelPage &MainPage::Tab(const GamePanel &panel) {
    // Without the clan tab, position 3 means the functions: 3 + 1 = 4. Position 4, left over from
    // when the tab was there, would give 5 and is held at 4.
    const int skipped = panel.currentTab >= clanTab && !HasClanTab() ? 1 : 0;
    return tabs[std::min<int>(panel.currentTab + skipped, std::ssize(tabs) - 1)].find();
}

void MainPage::Leave(GamePanel &) {
    ClanEmblemPopup::Hide();
}
