#include "app/TopLayer.h"

#include <algorithm>
#include <utility>

#include "net/Wait.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/CommandMenu.h"
#include "screens/DragonSummon.h"
#include "screens/GameWindows.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/StatusNotice.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/ScrollList.h"
#include "world/TileMap.h"

TopLayer::Layers TopLayer::Now() {
    const Ref<GamePanel> &panel = GamePanel::instance;
    const Ref<CommandMenu> &menu = CommandMenu::instance;
    const Ref<DialogBase> &dialog = Dialogs::current;
    Layers layers{};
    layers[0] = {ScreenBase::current, TileMap::mapId};
    layers[1] = {nullptr, GameWindows::Highest() + 1};
    if (panel->isShown) layers[2] = {panel, static_cast<int>(panel->page)};
    layers[3] = {nullptr, ClanEmblemPopup::IsOpen()};
    if (const Ref<InputPrompt> prompt = InputPrompt::Asking())
        layers[4] = {prompt, InputPrompt::questionsAsked};
    if (dialog) layers[6] = {nullptr, dialog->question};
    layers[7] = {nullptr, WaitScreen::IsShown()};
    if (DragonSummon::HidesMenus()) return layers;
    if (menu->isOpen) layers[5] = {menu->Strip()};
    layers[7].shown = InfoPopup::scrollingPopup ? InfoPopup::scrollingPopup : InfoPopup::pagedPopup;
    return layers;
}

// The game itself has nothing that one could agree to.
bool TopLayer::IsGame(const Layers &layers) {
    return ScreenBase::IsInGame() &&
           std::count(layers.begin() + 1, layers.end(), Layer()) == std::ssize(layers) - 1;
}

// In the game itself things are used while one strikes: what comes then comes by itself.
bool TopLayer::IsAnswerDue() {
    return StatusNotice::IsWaiting() || WaitScreen::IsShown() ||
           (Dialogs::current && !Dialogs::IsAnswerAwaited()) || (!IsGame(last) && Wait::IsAnyDue());
}

void TopLayer::Watch(Cause cause) {
    const Layers before = std::exchange(last, Now());
    const bool isAwaited = std::exchange(wasAnswerDue, IsAnswerDue());
    const bool wasHidden = std::exchange(areMenusHidden, DragonSummon::HidesMenus());
    if (before == last) return;
    const bool isInGame = IsGame(last), comesByItself = cause == Cause::Messages || wasHidden;
    const bool isSurprise = comesByItself && !isAwaited && !isInGame;
    if (cause == Cause::Messages) Keys::ClearPressed();
    // Who has chosen something in a menu or a window awaits what it leads to; in the game they strike.
    Keys::Rest(isInGame ? Keys::NoPause : isSurprise && IsGame(before) ? Keys::LongPause : Keys::ShortPause);
    // Below what has closed lie other buttons, of the game or of a list. Windows, questions and the player's
    // own menus bring theirs, while in a talk with somebody one goes on where one taps.
    constexpr int screen = 0, windows = 1, panel = 2, menu = 5, question = 6;
    const auto changes = [&](int layer) { return before[layer] != last[layer]; };
    const bool isNewScreen = before[screen].shown != last[screen].shown;
    bool hasClosed = !isInGame || isNewScreen || changes(windows) || changes(panel);
    for (int i = 1; i < std::ssize(last); ++i) hasClosed &= !changes(i) || last[i] == Layer();
    const bool isOwnMenu = cause == Cause::Step && changes(menu);
    const bool isBesideMenu = changes(menu) && last[menu] != Layer() &&  // where a tap closes it
                              !CommandMenu::instance->Area().Has(Pointer::pressX, Pointer::pressY);
    // From page to page, and back, one goes on where one taps, but not into a list that a server has sent.
    const bool isNewPage = changes(panel) && (cause == Cause::Messages || before[panel] == Layer());
    const bool isAsked =
        changes(windows) || isNewPage || isBesideMenu || (!isInGame && (changes(question) || isOwnMenu));
    // Whoever only leafs on, page by page, needs no pause; what answers a menu may be another menu.
    const bool isOther = hasClosed || isAsked;
    Pointer::IgnoreDoubleTap(!isInGame && (isOther || isSurprise || changes(menu)),
                             isOther ? Pointer::impatience : Pointer::reaction);
    if (isSurprise) Pointer::Rest();
}
