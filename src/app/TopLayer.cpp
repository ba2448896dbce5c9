#include "app/TopLayer.h"

#include <utility>

#include "screens/CommandMenu.h"
#include "screens/GameWindows.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/ScrollList.h"

namespace {

// Whoever is asked the same again, as with each server that can't be reached, may answer. The dialogs
// themselves stay the same.
TopLayer::Layer LayerOf(const Ref<DialogBase> &dialog) {
    if (dialog == Dialogs::info) return {dialog, Dialogs::info->question};
    return {dialog->leftCommand ? Ref<Object>(dialog->leftCommand) : dialog};
}

}  // namespace

TopLayer::Layers TopLayer::Now() {
    const Ref<GamePanel> &panel = GamePanel::instance;
    const Ref<CommandMenu> &menu = CommandMenu::instance;
    const Ref<DialogBase> &dialog = Dialogs::current;
    Layers layers{};
    layers[0] = {ScreenBase::current};
    layers[1] = {nullptr, GameWindows::Highest()};
    if (panel->isShown) layers[2] = {panel, static_cast<int>(panel->page)};
    if (InputPrompt::Instance()->isShown) layers[3] = {InputPrompt::Instance()};
    if (menu->isOpen) layers[4] = {menu->Strip()};
    if (dialog) layers[5] = LayerOf(dialog);
    layers[6] = {InfoPopup::scrollingPopup ? InfoPopup::scrollingPopup : InfoPopup::pagedPopup};
    return layers;
}

void TopLayer::Watch(Cause cause) {
    const Layers before = std::exchange(last, Now());
    if (before == last) return;
    bool hasOpened = false;
    for (std::size_t i = 0; i < last.size(); ++i) hasOpened |= last[i] != before[i] && last[i] != Layer();
    if (cause == Cause::Messages) Keys::ClearPressed();
    Keys::Rest(hasOpened);
    if (hasOpened && cause == Cause::Messages)
        Pointer::Rest();
    else
        Pointer::IgnoreDoubleTap();
}
