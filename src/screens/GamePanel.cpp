/*
 * Holds the parts of the side panel that do real work: its pictures, the chat lines, the
 * selections and the comparison of an item with what is worn. The main panel and the one beside it
 * are shared statics, and the second may be null. When the game is left, the main panel stays but
 * is emptied, and the second is let go.
 */
#include "screens/GamePanel.h"

#include "actors/items/ItemOption.h"
#include "actors/Character.h"
#include "actors/items/Item.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "screens/ListEntryRecord.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"
#include "core/OnLeavingGame.h"

namespace {

const OnLeavingGame leaving([] {
    GamePanel::second = nullptr;
    GamePanel &panel = *GamePanel::instance;
    panel.isShown = false;
    panel.itemInfo = nullptr;
    panel.selectedRow = -1;
    panel.ResetRememberedTabs();
    panel.combineItems.RemoveAllElements();
    panel.recentLines.RemoveAllElements();
    panel.clanMembers.RemoveAllElements();
    panel.characterCommands.RemoveAllElements();
});

}  // namespace

void GamePanel::AddRecentLine(const Ref<BubbleText> &line) {
    constexpr int most = 20;
    // The newest goes in at index 0, so what reaches index 20 is the oldest; it goes, and twenty
    // stay.
    recentLines.InsertElementAt(line, 0);
    recentLines.RemoveElementAt(most);
}

void GamePanel::LoadImages() {
    handImage = PackagedImages::Load("/mainImage/myTexture2dbantay.png");
    closeImage = PackagedImages::Load("/mainImage/myTexture2dbtX.png");
    starImage = PackagedImages::Load("/mainImage/star.png");
    starEImage = PackagedImages::Load("/mainImage/starE.png");
    star8Image = PackagedImages::Load("/mainImage/star8.png");
}

void GamePanel::ClearSelections() {
    for (const Ref<GamePanel> &panel : {instance, second})
        if (panel) panel->selectedRow = -1;
}

int GamePanel::CompareWithEquipped(const Item &item) {
    if (item.options.empty()) return -1;
    if (!item.IsWearable()) return 0;
    // Only the first option counts: 12 against a worn 9 gives 3. A worn item without options is
    // passed over, and an empty slot gives the item's own value.
    for (const Ref<Item> &worn : Character::MyCharacter()->bodyItems) {
        const bool isSameSlot = worn && worn->itemTemplate && worn->itemTemplate->type == item.itemTemplate->type;
        if (isSameSlot && !worn->options.empty()) return item.options[0]->param - worn->options[0]->param;
    }
    return item.options[0]->param;
}
