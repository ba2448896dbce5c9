/*
 * Carries out single actions for the automation: moving the player, using items from the bag and
 * striking. It also tells when such actions have to wait. The state lives in the player, the
 * panels and the session, not here, so callers ask the questions anew before they act. Moves and
 * blows are reported to the server right away, while items go through ItemCommands.
 */
#include "auto/AutoActions.h"

#include <algorithm>
#include <cstdlib>

#include "actors/AuraCharacter.h"
#include "actors/CharacterAttack.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "net/Session.h"
#include "screens/CommandMenu.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/ItemCommands.h"
#include "screens/PlayerControls.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/ScreenBase.h"
#include "world/TileMap.h"
#include "world/World.h"

// The server is sure to hear of the place: it is never the one that it heard of last.
void AutoActions::MoveCharacterTo(int x, int y) {
    Player &player = *Player::Me();
    if (player.IsDead()) return;
    // For y = 100 it reports 100, 101 and 100 again, so the player ends at the place asked for.
    for (const int lower : {0, 1, 0}) {
        player.x = x;
        player.y = y + lower;
        player.ReportMove();
    }
    // In the air the player has to fall, and without the speed of an earlier move.
    if (TileMap::IsGround(x, y)) return;
    player.state = Character::Falling;
    player.vx = player.vy = 0;
}

bool AutoActions::TeleportToNpc(int npcTemplateId) {
    constexpr int beside = 50;
    Player &player = *Player::Me();
    for (const Ref<AuraCharacter> &npc : World::npcs) {
        // Only the distance along x counts. One that is too near is passed over, and a further one
        // of the same kind may still be found.
        if (npc->templateId != npcTemplateId || std::abs(npc->x - player.x) < beside) continue;
        MoveCharacterTo(npc->x, npc->y - 1);
        player.SetFocus(npc);
        return true;
    }
    return false;
}

Ref<Item> AutoActions::FindInBag(int itemTemplateId) {
    // Places in the bag may be empty.
    for (const Ref<Item> &item : Player::Me()->bagItems)
        if (item && item->itemTemplate && item->itemTemplate->id == itemTemplateId) return item;
    return nullptr;
}

void AutoActions::UseBagItemByTemplate(int itemTemplateId) {
    if (!FindInBag(itemTemplateId)) return NoticeBubble::ShowNotice("Không tìm thấy vật phẩm");
    ItemCommands::UseOneOf(itemTemplateId);
}

void AutoActions::UseFusionEarring() {
    constexpr int earrings[] = {454, 921, 1156, 1155, 1162, 1841, 2125}, sendHome = 3;
    // The order of the list decides when the bag holds several kinds.
    const auto earring = std::ranges::find_if(earrings, [](int kind) { return FindInBag(kind) != nullptr; });
    if (earring == std::end(earrings)) return NoticeBubble::ShowNotice("Bạn không có bông tai");
    // The command follows only when the earring could be used.
    if (ItemCommands::UseOneOf(*earring)) RequestService::SendDiscipleCommand(sendHome);
}

void AutoActions::UseTravelCapsule() {
    UseBagItemByTemplate(FindInBag(lastingCapsule) ? lastingCapsule : capsule);
}

// The server hears of a blow when it begins, not with its last move: far from the server the next one would
// still go to somebody who has fallen.
void AutoActions::Strike(const MapActor &target) {
    const Ref<Player> player = Player::Me();
    CharacterAttack &attack = *player->attack;
    // Straight above or below the target the player keeps facing the same way.
    if (target.GetX() != player->x) player->direction = target.GetX() > player->x ? 1 : -1;
    attack.skillAnim = attack.skillAnimVariant = nullptr;  // the rest of the last one
    player->UseCurrentSkill();
    // UseCurrentSkill may not have begun an attack; then there is nothing to report.
    if (player->IsAttacking() && player->currentSkill->skillTemplate->IsType1()) player->ReportAttack();
}

// It needs so long to be seen, and what flies arrives. Of the player's own the server may not have heard yet.
bool AutoActions::IsStriking() {
    constexpr int blow = 180;
    const Player &player = *Player::Me();
    const CharacterAttack &attack = *player.attack;
    // A blow begun at 1000 is still under way at 1179. At 1180 it is over, provided that it was
    // sent and neither arrow nor effect remains.
    return player.IsAttacking() && (!attack.attackSent || attack.arrow || attack.attachedEffect ||
                                    GameTime::now - player.currentSkill->lastUseTime < blow);
}

bool AutoActions::CanPlayerAct() {
    return !IsPlayerDown() && !IsPlayerHeld() && !IsChangingMap();
}

bool AutoActions::IsPlayerDown() {
    const Player &player = *Player::Me();
    // Either sign is enough, so that nothing is done in the time between them.
    return player.IsDead() || player.hp <= 0;
}

bool AutoActions::IsChangingMap() {
    return Player::isEnteringGateway || Player::controlsLocked || Session::holdMessages > 0;
}

bool AutoActions::IsPlayerHeld() {
    return World::IsPlayerBusy() || PlayerControls::IsHeldFast(*Player::Me());
}

bool AutoActions::IsPlayerOccupied() {
    using Page = GamePanel::Page;
    constexpr Page dealings[] = {Page::Shop, Page::Chest, Page::Combine, Page::ConsignItems};
    const GamePanel &panel = *GamePanel::instance;
    constexpr int aWhile = 30'000;
    const bool isAtPrizes = ScreenBase::IsPlaying() && !ScreenBase::IsInGame();
    // These three count however long the player has been away.
    const bool isAnswerDue =
        PlayerControls::challenge.isActive || isAtPrizes || (panel.isShown && panel.page == Page::Trade);
    // After 30'000 without input the other windows no longer count: a shop left open gives false,
    // an open trade still true.
    if (isAnswerDue || GameTime::now - Keys::lastInputAt > aWhile) return isAnswerDue;
    // Reached only when the last input is recent.
    return CommandMenu::instance->isOpen || InfoPopup::currentPopup || Dialogs::IsAnswerAwaited() ||
           InputPrompt::Instance()->isShown || GameWindows::IsAnyWindowOpen() ||
           (panel.isShown && std::ranges::count(dealings, panel.page) > 0);
}
