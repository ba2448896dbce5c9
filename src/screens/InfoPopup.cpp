/*
 * Makes, places, scrolls and closes the popups that show text to the player. CreateForText breaks
 * the text into lines, sizes the box and enters it in the popups list and as currentPopup; the
 * paged and the scrolling kind build on it and keep their popup in a slot of their own, which
 * Replace changes. Update then places the box, while UpdateInput turns keys, taps and drags into
 * scrolling or commands. The slots, the scroll position and the hush state are static, so all
 * popups share them.
 */
#include "screens/InfoPopup.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "screens/CommandMenu.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "ui/MarkedText.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/ScrollList.h"
#include "windows/WalletTopUpWindow.h"
#include "world/MapLabel.h"

namespace {

const OnLeavingGame leaving(InfoPopup::CloseAll);

constexpr int lineHeight = 12;
constexpr int systemSpeaker = 5;

// Beside an open menu there is room for one of its buttons.
int WidthFor(const std::string &text) {
    constexpr int shortText = 9, widest = 320;
    int screenWidth = Screen::width;
    if (screenWidth == 128) return 128;
    if (Utf8::Length(text) <= shortText) return 90;  // as wide as its button
    auto menu = CommandMenu::instance;
    // On a screen 300 wide without an open menu this gives 300 - 30 = 270; from 350 on it stays at
    // 320.
    return std::min(screenWidth - (menu && menu->isOpen ? CommandMenu::itemSize : 0) - 30, widest);
}

void ShowNotices(bool on) {
    NoticeBubble::noticeBubble->isShown = on;
}

// What is said beside the player makes room for what the popup says.
template <class Condition>
void CutSpeechShort(Condition isCut) {
    auto &speech = NoticeBubble::noticeBubble->speech;
    // The texts that the condition picks aren't removed here, only given a showTicks of 10.
    speech.emptyCountdown = 0;
    for (auto &text : speech.texts) {
        if (isCut(*text)) text->showTicks = 10;
    }
}

}  // namespace

Ref<InfoPopup> InfoPopup::CreateForText(const std::string &text, Ref<AuraCharacter> character, int iconId) {
    constexpr int iconRoom = 15;
    // Update counts this down before it cuts any speech short, so a new popup first leaves the
    // bubbles alone for ten updates.
    hushDelay = 10;
    Keys::ClearPressed();  // what was pressed before wasn't meant for it
    auto popup = Make<InfoPopup>();
    popup->width = WidthFor(text);
    popup->lines = MarkedFonts::onWhite.SplitLines(text, popup->width - 10);
    popup->character = character;
    // Three lines need 12 * 3 + 25 = 61. On a screen 240 high the box ends at 160, so twenty
    // lines, which need 265, leave a maxScroll of 105.
    popup->height = std::min(popup->TextHeight(), Screen::height - 80);
    popup->maxScroll = popup->TextHeight() - popup->height;  // what is too long for the screen is dragged
    popup->scrollable = popup->maxScroll > 0;
    popup->iconId = iconId;
    // Added after maxScroll is worked out, so the picture's room isn't taken for room for text.
    if (iconId != 0) popup->height += iconRoom;
    scrollPosition = 0;
    currentPopup = popup;
    popups.AddElement(popup);

    hushedForCharacter = character && character->charId == systemSpeaker;
    if (hushedForCharacter) NoticeBubble::noticeBubble->AddNotice("", SpeechBubble::Silent);
    return popup;
}

void InfoPopup::ShowPagedText(const std::string &text, Ref<AuraCharacter> character) {
    auto pages = GameUtil::Split(text, "\n");
    // Empty pages are dropped, so "A\n\nB" has two. At least one page must remain, since ShowPage
    // reads pages[0].
    std::erase(pages, "");
    if (pages.empty()) pages.emplace_back();
    ShowPage(pages, 0, character);
    // Only now does pagedPopup hold the new popup. The command refers to it weakly, because the
    // popup holds the command and the two would otherwise keep each other alive.
    pagedPopup->centreCommand =
        Make<Command>(pages.size() == 1 ? "Đóng" : "Tiếp tục", WeakRef<ActionListener>(pagedPopup), NextPage,
                      nullptr, Screen::width / 2 - 35, Screen::height - 35);
    ClientOptions::Instance()->PlayTextAppearing();
}

// Each page carries the whole list and its own index, so the next one can be found from it alone.
void InfoPopup::ShowPage(const Array<std::string> &pages, int index, Ref<AuraCharacter> character) {
    auto page = CreateForText(pages[index], character);
    page->pages = pages;
    page->pageIndex = index;
    Replace(pagedPopup, page);
}

void InfoPopup::ShowScrollingText(const std::string &text, Ref<AuraCharacter> character) {
    if (!character || character->charId != systemSpeaker) ShowNotices(false);
    auto popup = CreateForText(text, character);
    popup->scrollable = false;  // but by its list
    popup->textLift = 5;
    popup->pages = {text};
    popup->x = Screen::width / 2 - popup->width / 2 - 1;
    // The same spot that Place finds for a popup with buttons while no menu is open. It is needed
    // already here, since the list is laid out from it before Place has run.
    popup->y = Screen::height - popup->height - 20;
    Replace(scrollingPopup, popup);

    scrollingList = Make<ScrollList>();
    scrollingList->SetUp(popup->lines.Size(), lineHeight, popup->x, popup->y - popup->textLift + lineHeight,
                         popup->width + 2, popup->height - 25, true, 1);
    ClientOptions::Instance()->PlayTextAppearing();
}

int InfoPopup::TextHeight() const {
    return lineHeight * lines.Size() + 25;
}

void InfoPopup::ScrollBy(int steps) {
    MoveText(lineHeight * steps);
}

// Positive values go towards the end of the text. The inner std::max keeps the upper bound from
// falling below the lower one, which std::clamp doesn't allow.
void InfoPopup::MoveText(int pixels) {
    scrollPosition = std::clamp(scrollPosition + pixels, 0, std::max(maxScroll, 0));
}

void InfoPopup::Update() {
    ShowNotices(!scrollingList);
    if (scrollingList) scrollingList->Update();
    Place();
    // Once another popup is current, or none is, this one is over: it is still placed in this step
    // and then takes itself off the list.
    const bool isOver = currentPopup.Get() != this;
    if (hushDelay > 0) {
        --hushDelay;
    } else if (!isOver) {
        constexpr int usualTicks = 70;  // short notices stay
        CutSpeechShort([](const BubbleText &text) { return text.showTicks != usualTicks; });
    }
    if (textOffset > 1) --textOffset;
    if (isOver) LeaveEffects();
}

// Without an open menu the box stands at the bottom, higher if there are buttons: on a screen 240
// high a box of 61 gets y 159 with them and 174 without. With a menu it rests on the menu's upper
// edge, unless PlayerPanel is shown, when it stays where it was.
void InfoPopup::Place() {
    auto menu = CommandMenu::instance;
    int centredX = Screen::width / 2 - width / 2 - 1;
    if (!menu || !menu->isOpen) {
        auto &screen = *GameScreen::Instance();
        bool hasButtons =
            screen.leftCommand || screen.centreCommand || screen.rightCommand || centreCommand || leftCommand;
        textLift = hasButtons ? 5 : 0;
        x = centredX;
        y = Screen::height - (hasButtons ? 20 : 5) - height;
    } else if (!PlayerPanel::isShow) {
        textLift = 0;
        x = centredX;
        y = menu->y - height;
    }
}

// At once, since not every screen steps what stands in the lists.
void InfoPopup::Replace(Ref<InfoPopup> &slot, Ref<InfoPopup> popup) {
    if (slot) slot->LeaveEffects();
    slot = std::move(popup);
    // Worked out anew whichever slot changes: labels are hidden just while there is a paged popup.
    MapLabel::areHidden = static_cast<bool>(pagedPopup);
}

void InfoPopup::LeaveEffects() {
    popups.RemoveElement(this);
}

void InfoPopup::UpdateInput() {
    if (DragonSummon::HidesMenus()) return;
    Ref<InfoPopup> self = this;  // a button may close it
    if (scrollable) DragText();
    if (scrollingList) ScrollByInput();

    // Uses up the key and the tap together, so that one press can't set off a second command in
    // the same step.
    auto take = [](int key, const Ref<Command> &command) {
        if (!Keys::pressed[key] && !ScreenBase::IsCommandTapped(command)) return false;
        Keys::pressed[key] = false;
        Pointer::isTap = Pointer::isUp = false;
        ScreenBase::hoveredSoftKey = -1;
        return true;
    };
    // The fire key belongs to the first command there is, in the order centre, left, right. It is
    // asked before the soft keys, and performing it ends the step.
    auto first = centreCommand ? centreCommand : leftCommand ? leftCommand : rightCommand;
    if (first && take(GameKey::Fire, first)) {
        first->Perform();
        return;
    }
    // While the list is being dragged, the side buttons below take nothing.
    if (scrollingList && scrollingList->dragging) return;
    if (leftCommand && take(GameKey::LeftSoft, leftCommand)) {
        leftCommand->Perform();
    } else if (rightCommand && take(GameKey::RightSoft, rightCommand)) {
        rightCommand->Perform();
    }
}

void InfoPopup::DragText() {
    for (auto [key, step] : {std::pair{GameKey::Down, 1}, {GameKey::Up, -1}}) {
        if (!Keys::pressed[key]) continue;
        Keys::pressed[key] = false;
        ScrollBy(step);
    }
    // All that lies above the box belongs to it, so that a thumb has room.
    if (Pointer::IsHoverInRect(x, 0, width + 2, y + height)) ScrollBy(-std::exchange(Pointer::wheelRows, 0));
    if (!Pointer::isDragging) lastPointerY = 0;
    if (!Pointer::isDragging || !Pointer::IsInRect(x, 0, width + 2, y + height)) return;
    int pointerY = Pointer::y;
    // The first step of a drag only notes where the pointer is, so the text doesn't jump. Going
    // from 200 to 190 afterwards adds 10 to scrollPosition.
    if (lastPointerY == 0) lastPointerY = pointerY;
    MoveText(lastPointerY - pointerY);
    lastPointerY = pointerY;
}

void InfoPopup::ScrollByInput() {
    auto &list = *scrollingList;
    list.UpdateTouch();
    // A held key moves the target by one line in every step, kept between 0 and maxY.
    if (Keys::held[GameKey::Up]) list.targetY = std::max(list.targetY - lineHeight, 0);
    if (Keys::held[GameKey::Down]) {
        Keys::pressed[GameKey::Down] = false;
        list.targetY = std::min(list.targetY + lineHeight, list.maxY);
    }
}

void InfoPopup::PerformAction(int action, const Parameter &parameter) {
    switch (action) {
        case NextPage: ShowNextPage(); break;
        // Opening the top-up also closes the scrolling popup, just as CloseText does.
        case OpenTopUp: WalletTopUpWindow::LoadImages(); [[fallthrough]];
        case CloseText: CloseScrolling(); break;
    }
}

void InfoPopup::ShowNextPage() {
    if (!pagedPopup) return;
    // Keeps the old page alive: ShowPage puts another popup into the slot, and the command is
    // taken from the old one after that.
    const Ref<InfoPopup> page = pagedPopup;
    const int next = page->pageIndex + 1;
    if (!page->pages.Has(next)) return ClosePaged();
    ShowPage(page->pages, next, page->character);
    pagedPopup->centreCommand = page->centreCommand;
    // The command is handed on, not made anew, so it must be told of the new page, or a press
    // would still go to the old one.
    pagedPopup->centreCommand->listener = pagedPopup;
}

void InfoPopup::ClosePaged() {
    constexpr int held = 10000000;  // a text that stays until others come
    currentPopup = nullptr;
    Replace(pagedPopup, nullptr);
    ShowNotices(true);
    if (hushedForCharacter) CutSpeechShort([](const BubbleText &text) { return text.showTicks == held; });
}

void InfoPopup::EndMenuWords() {
    const Ref<InfoPopup> &said = currentPopup;
    // Clearing currentPopup is enough, since the next Update of that popup takes it off the list.
    if (said != pagedPopup && said != scrollingPopup) currentPopup = nullptr;
}

void InfoPopup::CloseAll() {
    // Cleared first, because both closing methods read it: this way neither cuts speech short.
    hushedForCharacter = false;
    ClosePaged();
    CloseScrolling();
}

void InfoPopup::CloseScrolling() {
    scrollingList = nullptr;
    currentPopup = nullptr;
    Replace(scrollingPopup, nullptr);
    ShowNotices(true);
    if (!hushedForCharacter) return;
    const auto speech = NoticeBubble::noticeBubble->speech.currentText;
    // Compared by address, so that only the text being said now is cut short, even if another has
    // the same words.
    CutSpeechShort([&](const BubbleText &text) { return &text == speech.Get(); });
}
