/*
 * Keeps one window with several tabs, each a WelfareTab found through a table, and passes input,
 * painting and requests on to the current one. Open only asks for the check-in list; the window
 * appears when Show is called for a tab. Ask notes in `due` that a list is expected, and Show uses
 * that to tell an answer from something sent unasked. `currentTab` decides who gets the input and
 * is changed by Show or by a tap on a side tab.
 */
#include "windows/WelfarePanel.h"

#include "core/OnLeavingGame.h"
#include "gfx/Image.h"
#include "net/Silence.h"
#include "screens/GameWindows.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/CheckInTab.h"
#include "windows/GiftCodeTab.h"
#include "windows/MilestoneTab.h"
#include "windows/PackTab.h"
#include "windows/SheetWidgets.h"
#include "windows/SideTabs.h"

namespace {

const OnLeavingGame leaving(WelfarePanel::Forget);

constexpr Sheet::Box closeButton{1650, 100, 74, 69};
SideTabs tabs(WelfarePanel::window, {1630, 220, 275, 73}, 96);

// Those without a button open when the server sends them.
struct Row {
    WelfarePanel::Tab tab;
    WelfareTab &(*find)();
    bool hasButton = false;
};
WelfareTab &CheckIns() {
    static CheckInTab tab;
    return tab;
}
WelfareTab &Codes() {
    static GiftCodeTab tab;
    return tab;
}
// A row's index is also its place among the side tabs, so those with a button must come first,
// without gaps. The first row also stands in for a tab that Find doesn't know.
const Row rows[] = {
    {WelfarePanel::CheckIn, CheckIns, true},
    {WelfarePanel::OnlineGifts, []() -> WelfareTab & { return MilestoneTab::TimeOnline(); }, true},
    {WelfarePanel::GiftCodes, Codes, true},
    {WelfarePanel::PowerMilestones, []() -> WelfareTab & { return MilestoneTab::Power(); }},
    {WelfarePanel::OfferPacks, []() -> WelfareTab & { return PackTab::Offers(); }},
    {WelfarePanel::DailyPacks, []() -> WelfareTab & { return PackTab::Daily(); }},
    {WelfarePanel::TopUpMilestones, []() -> WelfareTab & { return MilestoneTab::TopUps(); }}};

WelfareTab &Find(WelfarePanel::Tab tab) {
    for (const Row &row : rows)
        if (row.tab == tab) return row.find();
    return rows[0].find();
}

}  // namespace

void WelfarePanel::LoadImages() {
    background = Sheet::Load("/PhucLoi/PanelBackground");
    tabs.LoadImages();
    // Also those without a button, as Show can open them.
    for (const Row &row : rows) row.find().LoadImages();
}

void WelfarePanel::Ask(Tab tab) {
    // Noted before the request goes out, so the answer finds it expected.
    due[tab].ExpectList();
    Find(tab).Ask();
}

void WelfarePanel::AskQuietly() {
    Ask(CheckIn);
    const bool isOfToday = currentTab != GiftCodes;
    // Check-ins have just been asked for, and gift codes are left alone.
    if (isOpen && isOfToday && currentTab != CheckIn) Ask(currentTab);
}

void WelfarePanel::Open() {
    GameWindows::MakeRoom();
    // Tells Show that the next check-in list is the one the player waits for.
    opening = Wait(Answers::Ending);
    Silence::Begin();
    Find(CheckIn).CloseBoxes();
    Ask(CheckIn);
}

void WelfarePanel::Close() {
    isOpen = false;
    opening = Wait();
    Find(currentTab).CloseBoxes();
}

// An unasked list opens the window if it is closed. An asked one does so only if it is the
// check-in list that Open waits for and input isn't blocked meanwhile; after AskQuietly it stays
// shut. The wait ends even when the window doesn't open.
void WelfarePanel::Show(Tab tab) {
    const bool wasAsked = !GameWindows::IsTold(due[tab]), isFirst = !opening.IsOver() && tab == CheckIn;
    if (isFirst) opening = Wait();
    const bool hasGoneOn = GameWindows::IsInputBlocked();
    if (isOpen || (wasAsked && (!isFirst || hasGoneOn))) return;
    currentTab = tab;
    GameWindows::Open(isOpen);
}

void WelfarePanel::HearRefusal(Tab tab, const char *words) {
    NoticeBubble::ShowNotice(words);
    // Asking again after a refused list could bring one refusal after another.
    if (!due[tab].IsListDue()) AskQuietly();  // else that may be what is refused
}

int WelfarePanel::Part() {
    constexpr int boxes = 100;
    // Tells apart tab and box in one number: tab 2 with part 3 gives 203. Parts of a tab must stay
    // below 100.
    return boxes * currentTab + Find(currentTab).Part();
}

void WelfarePanel::Forget() {
    Close();
    for (const Row &row : rows) row.find().Forget();
}

void WelfarePanel::Update() {
    // The tab comes first, so a tap it has used neither changes tabs nor closes the window.
    if (Find(currentTab).Update()) return;
    for (int i = 0; i < std::ssize(rows); ++i) {
        if (!rows[i].hasButton || !tabs.IsTapped(i)) continue;
        currentTab = rows[i].tab;
        Find(currentTab).CloseBoxes();
        return Ask(currentTab);
    }
    // After the side tabs: they stick out of the window, and a tap there would count as one
    // outside it.
    if (Sheet::IsLeft(window, closeButton)) Close();
}

void WelfarePanel::Paint(GraphicsContext &g) {
    // Before the background, which covers their left ends.
    for (int i = 0; i < std::ssize(rows); ++i)
        if (rows[i].hasButton) tabs.Paint(g, i, rows[i].find().Title(), rows[i].tab == currentTab);
    Sheet::Draw(g, background, window);
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);
    WelfareTab &tab = Find(currentTab);
    Sheet::WriteTitle(g, tab.Title(), 360, 142);
    tab.Paint(g);
}
