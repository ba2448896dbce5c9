/*
 * Ties the numbers of the panel's pages to the page objects, and decides whether news for a page
 * opens it or merely lays it out anew. Await and AwaitAny note a request together with what was
 * open at that time. ShowAwaited later compares that note with the present state and hands over to
 * ShowTold, which opens the page unless the player is busy, or to Refresh. The remaining methods
 * are common behaviour for pages: finding the row under a point, the commands for an item and the
 * header.
 */
#include <algorithm>

#include "actors/Player.h"
#include "screens/GameWindows.h"
#include "screens/InputPrompt.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/AccountPage.h"
#include "screens/gamepanel/BagPages.h"
#include "screens/gamepanel/BossPage.h"
#include "screens/gamepanel/CharacterListPage.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "screens/gamepanel/ChestPage.h"
#include "screens/gamepanel/CombinePage.h"
#include "screens/gamepanel/DisciplePage.h"
#include "screens/gamepanel/FlagPage.h"
#include "screens/gamepanel/FunctionPages.h"
#include "screens/gamepanel/MainPage.h"
#include "screens/gamepanel/MapPage.h"
#include "screens/gamepanel/MarketPage.h"
#include "screens/gamepanel/NoticePages.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PanelPage.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/gamepanel/PlacePages.h"
#include "screens/gamepanel/RankingPage.h"
#include "screens/gamepanel/RewardTasksPage.h"
#include "screens/gamepanel/ShopPage.h"
#include "screens/gamepanel/SwitchPages.h"
#include "screens/gamepanel/TradePage.h"
#include "ui/StatusNotice.h"

namespace {

using Page = GamePanel::Page;

// Each page, with the number it has for servers, and the answer that brings one that they are asked for.
const struct Row {
    Page page;
    // Disciple and SecondDisciple share one finder, so the page number, not the object, tells them
    // apart.
    PanelPage &(*find)();
    Answers::Set answer = Answers::None;
} pages[] = {
    {Page::Main, Only<MainPage>},
    {Page::Shop, Only<ShopPage>},
    {Page::Chest, Only<ChestPage>},
    {Page::Zones, Only<ZonesPage>, Answers::Zones},
    {Page::Map, Only<MapPage>},
    {Page::Bag, Only<BagGrid>},
    {Page::Messages, Only<MessagesPage>},
    {Page::RewardTasks, Only<RewardTasksPage>},
    {Page::CharacterMenu, Only<CharacterMenuPage>},
    {Page::Friends, Only<FriendsPage>, Answers::Friends},
    {Page::Combine, Only<CombinePage>},
    {Page::Trade, Only<TradePage>},
    {Page::Texts, Only<TravelPage>},
    {Page::Challenge, Only<RankingPage>},
    {Page::Enemies, Only<EnemiesPage>, Answers::Enemies},
    {Page::ConsignItems, Only<MarketPage>},
    {Page::Flags, Only<FlagPage>, Answers::Flags},
    {Page::Settings, Only<SettingsPage>},
    {Page::Account, Only<AccountPage>},
    {Page::Disciple, Only<DisciplePage>},
    {Page::Notices, Only<NoticesPage>},
    {Page::NoticeDetail, Only<NoticeDetailPage>},
    {Page::CharacterList, Only<CharacterListPage>},
    {Page::ModFunctions, Only<ModFunctionsPage>},
    {Page::AutoFunctions, Only<AutoFunctionsPage>},
    {Page::SecondDisciple, Only<DisciplePage>, Answers::Partner},
    {Page::Bosses, Only<BossPage>, Answers::Bosses},
};

const Row &RowOf(Page page) {
    // The page must have a row in the table. Page::Count has none: find would return the end of
    // the array, which must not be dereferenced.
    return *std::ranges::find(pages, page, &Row::page);
}

// What the player has open over the game.
Page OpenPage() {
    const GamePanel &panel = *GamePanel::instance;
    // Page::Count stands for "nothing open", so two calls can be compared even when the panel is
    // hidden.
    return panel.isShown ? panel.page : Page::Count;
}

}  // namespace

PanelPage &PanelPage::Of(Page page) {
    return RowOf(page).find();
}

void PanelPage::Await(Page page) {
    // The page's number goes into the wait, and ShowAwaited asks for the same number, so the
    // answer for another page doesn't end this wait.
    awaited = Wait(Answers::Ending, Wait::usual, static_cast<int>(page));
    // Kept to notice whether the player has opened, changed or closed a page before the answer
    // comes.
    awaitedOn = OpenPage();
    StatusNotice::ShowWaiting(RowOf(page).answer);
}

// No real page has this number, so it can mark a wait that isn't tied to one page.
static constexpr int anyPage = static_cast<int>(Page::Count);

void PanelPage::AwaitAny() {
    awaited = Wait(Answers::ToPlayer, Wait::usual, anyPage);
    awaitedOn = OpenPage();
}

// Ends a wait begun by AwaitAny without showing a page. A wait for one certain page is left as it
// is.
bool PanelPage::TakeAnswer() {
    const bool isAnswer = awaited.IsFor(anyPage);
    if (isAnswer) awaited = Wait();
    return isAnswer;
}

bool PanelPage::ShowAwaited(Page page) {
    const bool isAskedByGame = page == Page::Zones || page == Page::Bosses;  // too: now and then, by itself
    // Zones and Bosses may arrive unasked, so they must not use up a wait for any page. After
    // AwaitAny, news of Zones only refreshes and the wait stays, while news of Shop ends it. After
    // Await(Zones), Zones counts as the answer.
    const bool isAnswer = awaited.IsFor(static_cast<int>(page)) || (!isAskedByGame && awaited.IsFor(anyPage));
    if (isAnswer) awaited = Wait();
    // The wait is over by now even if the page isn't opened. A player who has moved on in the
    // meantime isn't interrupted, and the page is laid out anew only where it is already showing.
    if (isAnswer && awaitedOn == OpenPage() && !GameWindows::IsAnyWindowOpen()) return ShowTold(page);
    Refresh(page);
    return false;
}

bool PanelPage::ShowTold(Page page) {
    const Page open = OpenPage();
    // Of may only be called for a real page, so Page::Count is ruled out first.
    const bool isBusy = InputPrompt::Asking() || (open != Page::Count && Of(open).GoesOn());
    isBusy ? Refresh(page) : GamePanel::Open(page);
    return !isBusy;
}

bool PanelPage::BeginRequest(Answers::Set answers) {
    // False means that nothing was begun, and no waiting notice appears.
    if (!request.Begin(answers)) return false;
    // The player may go on when the goods are told anew, too; not ask again, as somebody else may have
    // traded.
    StatusNotice::ShowWaiting(answers | Answers::Bag | Answers::Market);
    return true;
}

void PanelPage::Refresh(Page page) {
    // Either panel may be null, and both may show the same page, so each is checked by itself.
    for (const Ref<GamePanel> &panel : {GamePanel::instance, GamePanel::second})
        if (panel && panel->isShown && panel->page == page) panel->LayOut();
}

int PanelPage::RowAt(const GamePanel &panel, int x, int y) const {
    // Rows scrolled beyond the visible part of the list can't be hit, though their areas exist.
    if (y < panel.listY || y >= panel.listY + panel.list.viewHeight) return -1;
    // AreaOf knows nothing of scrolling, so the point is moved into the list's own coordinates.
    // With listY 80, rows of 24 and a scroll of 48, a tap at 90 becomes 138 and hits row 2, which
    // reaches from 128 to 152.
    y += panel.ScrollY();
    for (int row = 0; row < panel.rowCount; ++row) {
        // AreaOf alone decides where a row lies; nothing here assumes that rows are stacked
        // evenly.
        if (AreaOf(panel, row).Has(x, y)) return row;
    }
    return -1;
}

Box PanelPage::AreaOf(const GamePanel &panel, int row) const {
    return {panel.listX, panel.listY + row * panel.rowHeight, panel.listWidth, panel.rowHeight};
}

ObjectList<Ref<Command>> PanelPage::Offers(const GamePanel &panel, const Ref<Item> &item, bool) const {
    return ItemCommands::Usual(item, panel.IsMain());
}

void PanelPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Player &player = *Player::Me();
    PanelFrame::PaintPortrait(panel, g, player.GetHeadIconId());
    PanelFrame::PaintCharacterCard(panel, g, player);
}
