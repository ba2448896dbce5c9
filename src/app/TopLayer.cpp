#include "app/TopLayer.h"

#include <algorithm>
#include <utility>

#include "net/Transaction.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/CommandMenu.h"
#include "screens/DragonSummon.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"
#include "world/TileMap.h"

TopLayer::Layers TopLayer::Now() {
    const Ref<GamePanel> &panel = GamePanel::instance;
    const Ref<CommandMenu> &menu = CommandMenu::instance;
    const Ref<DialogBase> &dialog = Dialogs::current;
    Layers layers{};
    layers[Screen] = {ScreenBase::current, TileMap::mapId};
    layers[Windows] = {nullptr, GameWindows::Highest() + 1};
    if (panel->isShown) layers[Panel] = {panel, static_cast<int>(panel->page)};
    layers[Emblems] = {nullptr, ClanEmblemPopup::IsOpen()};
    if (const Ref<InputPrompt> prompt = InputPrompt::Asking())
        layers[Prompt] = {prompt, InputPrompt::questionsAsked};
    if (dialog) layers[Question] = {nullptr, dialog->question};
    layers[Text] = {nullptr, WaitScreen::IsShown()};
    if (DragonSummon::HidesMenus()) return layers;
    if (menu->isOpen) layers[Menu] = {menu->Strip()};
    layers[Text].shown = InfoPopup::scrollingPopup ? InfoPopup::scrollingPopup : InfoPopup::pagedPopup;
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
           (Dialogs::current && !Dialogs::IsAnswerAwaited()) || (!IsGame(last) && Transaction::IsAnyDue());
}

// Then other buttons lie there, of the game or of a list. Whoever strikes or talks goes on where they tap.
bool TopLayer::HasClosed(const Layers &before) {
    const bool isNewScreen = before[Screen].shown != last[Screen].shown;
    bool hasClosed =
        !IsGame(last) || isNewScreen || before[Windows] != last[Windows] || before[Panel] != last[Panel];
    for (int i = Windows; i < std::ssize(last); ++i) hasClosed &= before[i] == last[i] || last[i] == Layer();
    return hasClosed;
}

// Windows, questions and the player's own menus do; in a talk with somebody one goes on where one taps.
bool TopLayer::BringsButtons(const Layers &before, Cause cause) {
    const auto changes = [&](int layer) { return before[layer] != last[layer]; };
    // From page to page, and back, one goes on, but not into a list that a server has sent.
    const bool isNewPage = changes(Panel) && (cause == Cause::Messages || before[Panel] == Layer());
    const bool isMenu = changes(Menu) && last[Menu] != Layer();
    const bool closesMenu = isMenu && !CommandMenu::instance->Area().Has(Pointer::pressX, Pointer::pressY);
    const bool isOwnMenu = changes(Menu) && cause == Cause::Step;
    return changes(Windows) || isNewPage || closesMenu || (!IsGame(last) && (changes(Question) || isOwnMenu));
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
    const bool isOther = HasClosed(before) || BringsButtons(before, cause);
    // Whoever only leafs on, page by page, needs no pause, and hardly one where a menu answers a menu.
    constexpr int untilRead = 10'000, untilSeen = 2'000;
    const bool isRead = isOther || isSurprise, isMenu = before[Menu] != last[Menu];
    const int untilPause = isInGame ? 0 : isRead ? untilRead : isMenu ? untilSeen : 0;
    Pointer::IgnoreDoubleTap(untilPause, isOther ? Pointer::impatience : Pointer::reaction);
    if (isSurprise) Pointer::Rest();
}
