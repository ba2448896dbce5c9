/*
 * Opens, switches and closes the sliding panels and keeps what their pages share: list, selection,
 * menu, details box and prompt. OpenPage leaves the old page, sets position, tabs and scroll
 * memory, then enters the current tab and has it laid out. Vanish closes at once; SlideOut only
 * sets a target, to which Slide moves the panel step by step before it runs whenClosed. The second
 * panel ends when the main one leaves its page. Both use the one CommandMenu, so each panel
 * remembers which menu was its own.
 */
#include "screens/gamepanel/GamePanel.h"

#include <algorithm>
#include <utility>

#include "actors/Character.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemText.h"
#include "core/OnLeavingGame.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/CommandMenu.h"
#include "screens/DragonSummon.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/PanelPage.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TaskGuidePointer.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/MarkedText.h"
#include "ui/Pointer.h"
#include "ui/TextField.h"

namespace {

const OnLeavingGame leaving([] {
    GamePanel::second = nullptr;
    GamePanel::instance = Make<GamePanel>();
});

constexpr int hastySteps = 20;

}  // namespace

void GamePanel::LoadImages() {
    const auto load = PackagedImages::LoadMain;
    handImage = load("myTexture2dbantay");
    closeImage = load("myTexture2dbtX");
    moneyImage = load("myTexture2dimgMoney");
    goldBarImage = load("thoivang");
    diamondImage = load("myTexture2dimgDiamond");
    lockedGoldImage = load("luongkhoa");
    upImage = load("myTexture2dup");
    downImage = load("myTexture2ddown");
    newImage = load("new");
    ticketImage = load("ticket12");
    staminaImage = load("myTexture2dMP");
    staminaLostImage = load("myTexture2dmpLost");
}

// ---- Opening and leaving.

bool GamePanel::IsWide() {
    // At exactly 480 there is no second panel yet.
    return 2 * panelWidth < Screen::width;
}

Box GamePanel::Beside() {
    const int left = instance->isShown ? panelWidth : 0, right = second ? panelWidth : 0;
    return {left, 0, Screen::width - left - right, Screen::height};
}

PanelPage &GamePanel::Body() const {
    return PanelPage::Of(page).Tab(*this);
}

int GamePanel::TabCount() const {
    // OpenPage divides by this and clamps to one less, so it must not be 0.
    return std::max(PanelPage::Of(page).Tabs(*this).Size(), 1);
}

void GamePanel::Place(bool isAtRight) {
    constexpr int aboveList = 80, aroundList = 96;
    height = Screen::height;
    x = isAtRight ? Screen::width - width : 0;
    listX = x + 2;
    listY = aboveList;
    listHeight = height - aroundList;
}

void GamePanel::OpenPage(Page newPage) {
    const bool isOpen = isShown && !isClosing, isSame = isOpen && newPage == page;
    const bool comesBack = isOpen && PanelPage::Of(page).Back() == newPage;
    // A closing panel counts as closed: opening it again starts a new way back from this page.
    if (!isShown || isClosing) firstPage = newPage;
    if (isOpen && !isSame) Leave();
    CloseMenu();
    if (!isSame) {
        // Scroll positions are put aside for the page being left, before the page changes. Only
        // the way back takes them up again; another page starts with an empty array, which can't
        // match the tab count below and becomes zeros.
        leftMemory[static_cast<int>(page)] = tabMemory;
        tabMemory = comesBack ? leftMemory[static_cast<int>(newPage)] : Array<int>();
    }
    page = newPage;
    Place(!IsMain());
    slideTarget = 0;
    isClosing = false;
    whenClosed = nullptr;

    const int tabs = TabCount();
    constexpr int wideTab = 52, narrowTab = 47, mostWideTabs = 4;
    // Four tabs are 52 wide and begin 14 into the list, (236 - 208) / 2; five are 47 wide, and six
    // are 39, from 236 / 6.
    tabWidth = std::min(tabs > mostWideTabs ? narrowTab : wideTab, listWidth / tabs);
    tabBarX = listX + (listWidth - tabs * tabWidth) / 2;
    const bool isRemembered = tabMemory.Size() == tabs, goesOn = isSame && isRemembered;  // it was told anew
    if (!isRemembered) tabMemory.assign(tabs, 0);
    currentTab = std::clamp(lastTab[static_cast<int>(page)], 0, tabs - 1);
    if (!isShown) Show();
    if (!goesOn) return EnterTab();
    Body().Enter(*this);
    LayOut();
}

void GamePanel::EnterTab() {
    list.Reset();
    Select(-1);
    touched = {};
    stepsUntilSelection = 0;
    Body().Enter(*this);
    LayOut();
}

void GamePanel::OpenSecond(Page page) {
    if (!IsWide()) return;
    if (second && second->isShown && second->page == page) return second->LayOut();
    second = Make<GamePanel>();
    second->OpenPage(page);
}

void GamePanel::Show() {
    ClanEmblemPopup::Hide();  // the player's own panel may lie below, with its emblems
    closeCommand = Make<Command>();
    closeCommand->image = closeImage;
    closeCommand->x = x + width - GraphicsContext::GetImageWidth(closeImage) - 4;
    closeCommand->y = 3;
    InfoPopup::EndMenuWords();
    if (DragonSummon::OwnsMenu() && !CommandMenu::instance->HasChosen())
        CommandMenu::instance->Drop();  // it asks again when this is closed
    openSteps = hastySteps;
    SetShown(true);
    // Slide halves the way to slideTarget with each step: 236, 118, 59, 30, 15, and then 8 is near
    // enough to become 0.
    slideOffset = listWidth;
    ClientOptions::Instance()->PlayPanelOpening();
}

void GamePanel::SetShown(bool on) {
    isShown = on;
    if (IsMain()) Character::isBehindPanel = on;
}

void GamePanel::Leave() {
    PanelPage::Of(page).Leave(*this);
    CloseMenu();
    HideDetails();
    if (inputBox) inputBox->isShown = false;
    stepsUntilSelection = 0;
    if (IsMain()) CloseSecond();
}

void GamePanel::CloseSecond() {
    second = nullptr;
    isSecondFocused = false;
}

void GamePanel::Vanish() {
    // Typed text keeps the panel open, an empty prompt doesn't.
    if (IsAsking() && !inputBox->field->GetText().empty()) return;
    const Ref<GamePanel> self(this);  // the second panel may end with its page
    // SlideOut has already left the page of a closing panel, so it isn't left twice.
    if (isShown && !isClosing) Leave();
    SetShown(false);
    isClosing = false;
    whenClosed = nullptr;
}

void GamePanel::Close() {
    if (!isShown || openSteps > 0) return;
    Vanish();
    ClientOptions::Instance()->PlayClickSound();
    TaskGuidePointer::PointAtTaskNpc();
    Pointer::Clear();
    Pointer::Rest();  // who wanted to close it themselves would hit what lies below
    Keys::ClearPressed();
}

void GamePanel::CloseOrBack() {
    if (!isShown || openSteps > 0 || isClosing) return;
    ClientOptions::Instance()->PlayClickSound();
    const Page back = PanelPage::Of(page).Back();
    // From Flags the way back is Main, unless the panel slid in with Flags: then there is nothing
    // behind it and it slides out.
    back == Page::Count || page == firstPage ? SlideOut() : OpenPage(back);
    TaskGuidePointer::PointAtTaskNpc();
    Pointer::Clear();
    Keys::ClearPressed();
}

void GamePanel::SlideOut() {
    const Ref<GamePanel> self(this);
    Leave();
    isClosing = true;
    slideTarget = listWidth;
}

// The work waits until Slide has brought the panel out. Opening a page or Vanish before that drops
// it, and Slide runs it for the main panel only.
void GamePanel::CloseAnd(std::function<void()> next) {
    whenClosed = std::move(next);
    SlideOut();
}

// ---- The list.

void GamePanel::LayOut() {
    if (!isShown) return;
    Body().LayOut(*this);
    // Select resets the column, so it is kept aside and put back if the row is still there.
    const int column = selectedColumn;
    Select(list.TellRows({rowCount, [this](int row) { return Body().SubjectOf(*this, row); },
                          [this](int row) {
                              const Box area = Body().AreaOf(*this, row);
                              return Box{area.x, area.y - ScrollY(), area.width, area.height};
                          }},
                         selectedRow));
    // When the selected thing is gone, a choice that was waiting must not act on another row.
    if (selectedRow >= 0)
        selectedColumn = column;
    else
        stepsUntilSelection = 0;
}

void GamePanel::LayOutRows(int rows, int newRowHeight, int freeBelow) {
    // The free strip counts as content, so the last row can be scrolled clear of it: 10 rows of 24
    // with 30 free make 270, which in a list 224 high gives a maxY of 46. The view shrinks only
    // after LayOutGrid has set the list up anew.
    LayOutGrid(rows, newRowHeight, rows * newRowHeight + freeBelow);
    list.viewHeight -= freeBelow;
}

void GamePanel::LayOutGrid(int cells, int cellHeight, int wholeHeight) {
    rowCount = cells;
    rowHeight = cellHeight;
    list.SetUp(cells, cellHeight, listX, listY, listWidth, listHeight, true, 1);
    list.maxY = std::max(wholeHeight - listHeight, 0);
    // The remembered position may lie beyond the end of a list that has become shorter. Target and
    // shown position start equal, so nothing is left to scroll.
    list.targetY = list.shownY = std::clamp(tabMemory[currentTab], 0, list.maxY);
}

void GamePanel::ClearSelections() {
    for (const Ref<GamePanel> &panel : {instance, second})
        if (panel) panel->Select(-1);
}

void GamePanel::Select(int row) {
    selectedRow = row;
    selectedColumn = -1;
}

// ---- What a selected row offers.

Ref<Command> GamePanel::Button(const std::string &caption, std::function<void()> work) {
    return Make<Command>(caption, std::move(work));
}

void GamePanel::OpenMenu(const ObjectList<Ref<Command>> &commands, const Ref<Item> &own) {
    if (commands.IsEmpty()) return OpenMenu({Button("Đóng", [] {})});  // there is only something to read
    const Box row = Body().AreaOf(*this, selectedRow);
    CommandMenu::instance->OpenAt(commands, x, row.y + row.height - ScrollY());
    menuButton = commands.ElementAt(0);
    menuThing = own;
}

// What has been chosen is still done: it knows what it is about.
void GamePanel::CloseMenu() {
    // The button is gone with its menu, so a menu that someone else has opened since isn't
    // dropped.
    if (!menuButton.Lock() || CommandMenu::instance->HasChosen()) return;
    CommandMenu::instance->Drop();
    HideDetails();
}

void GamePanel::ThingsChanged() {
    for (const Ref<GamePanel> &panel : {instance, second})
        if (panel && panel->menuThing && !ItemCommands::Now(*panel->menuThing)) panel->CloseMenu();
}

// The box stands on the menu; where it has no room above, both make way.
void GamePanel::ShowDetails(const std::string &markedText, const Portrait &newPortrait) {
    constexpr int boxWidth = 180, lineHeight = 12, edges = 8, top = 10, starLines = 2;
    const int highest = Screen::height - 80;
    const auto box = Make<InfoPopup>();
    box->width = boxWidth;
    box->x = IsMain() ? x + 3 : Screen::width - boxWidth - 5;
    box->lines = MarkedFonts::onWhite.SplitLines(markedText, boxWidth - 10);
    box->filledStars = newPortrait.filledStars;
    box->totalStars = newPortrait.starPlaces;
    // The empty lines make room for the stars and have to be there before the height is counted.
    if (box->totalStars > 0) box->lines.resize(box->lines.size() + starLines);
    box->textOffset = edges / 2 - lineHeight;
    const int wholeHeight = box->lines.Size() * lineHeight + edges;
    box->height = std::min(wholeHeight, highest);
    box->scrollable = wholeHeight > highest;
    // On a screen 320 high the limit is 240: 20 lines need 248, so the box scrolls by up to 20,
    // the 8 that are cut off and one line more.
    box->maxScroll = box->scrollable ? wholeHeight - highest + lineHeight : 0;
    InfoPopup::scrollPosition = 0;

    const Ref<CommandMenu> menu = CommandMenu::instance;
    // Reads where the menu stands, so that must be open already. With the menu at 200 and a box
    // 224 high, -24 becomes 10 and the menu moves down to 234; with enough room it stays where it
    // is.
    box->y = std::max(menu->y - box->height, top);
    menu->MoveTo(box->y + box->height);
    itemInfo = box;
    portrait = newPortrait;
}

void GamePanel::ShowDetails(const Item &item) {
    if (!item.itemTemplate) return HideDetails();
    Portrait own{.iconId = item.itemTemplate->iconId};
    own.filledStars = item.FindOption(ItemOption::Stars).value_or(0);
    own.starPlaces = item.FindOption(ItemOption::StarPlaces).value_or(0);
    own.better = item.CompareWithEquipped();
    ShowDetails(ItemText::Details(item), own);
}

void GamePanel::HideDetails() {
    itemInfo = nullptr;
    portrait = {};
}

// ---- Asking for a text.

// Nobody would see a question of one that has closed meanwhile, and all that opens would wait for the answer.
void GamePanel::Ask(const InputPrompt::Question &question, InputPrompt::Answer answer) {
    if (!instance->isShown || instance->isClosing) return;
    // The main panel holds the prompt, whichever panel asks.
    instance->inputBox = InputPrompt::OverPanel(question, std::move(answer));
}
