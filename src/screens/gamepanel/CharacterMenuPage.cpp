#include "screens/gamepanel/CharacterMenuPage.h"

#include "actors/Character.h"
#include "actors/ClanInfo.h"
#include "actors/ServerValues.h"
#include "actors/TaskRecord.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillLevel.h"
#include "actors/skills/SkillTemplate.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/gamepanel/PanelFrame.h"
#include "ui/Command.h"

void CharacterMenuPage::Open(const Ref<Character> &newOther) {
    other = newOther;
    ownCommands = CommandsFor(newOther);
    serverCommands.RemoveAllElements();
    GamePanel::Open(GamePanel::Page::CharacterMenu);
    RequestService::SendRequestPlayerInfo(newOther->charId);
    RequestService::SendRequestPlayerExtraInfo(newOther->charId);
}

void CharacterMenuPage::AddFromServer(const Commands &commands) {
    serverCommands = commands;
    PanelPage::Refresh(GamePanel::Page::CharacterMenu);
}

// By the numbers of the game screen's actions.
CharacterMenuPage::Commands CharacterMenuPage::CommandsFor(const Ref<Character> &other) {
    constexpr int befriend = 11112, trade = 11113, invite = 110391, duel = 2003, training = 2004,
                  useSkill = 12004;
    constexpr int firstFriends = 1, firstFights = 13, deputy = 1, noClan = -1;
    const Ref<Character> player = Character::MyCharacter();
    Commands commands;
    if (player->charId < 0 || other->charId < 0) return commands;
    const auto add = [&](const char *caption, int action) {
        commands.AddElement(Make<Command>(caption, action, other));
    };
    const int task = player->task ? player->task->taskId : 0;
    if (task > firstFriends) {
        add("Kết bạn", befriend);
        add("Giao dịch", trade);
    }
    const Ref<ClanInfo> &clan = player->clan;
    if (clan && player->server->clanRole <= deputy && other->specialKind == noClan)
        add("Mời vào bang", invite);
    if (task > firstFights && !other->IsDead()) add("Thách đấu", duel);
    if (task > firstFights && clan && other->specialKind == clan->id && other->state != Character::Dead)
        add("Luyện tập", training);
    if (!player->skillGroup) return commands;
    for (const Ref<SkillTemplate> &kind : player->skillGroup->skills) {
        const Ref<SkillLevel> skill = player->FindSkill(kind);
        if (skill && kind->IsType2() && skill->point > 0)
            commands.AddElement(Make<Command>(kind->name, useSkill, skill));
    }
    return commands;
}

Ref<Command> CharacterMenuPage::CommandAt(int row) {
    const int own = ownCommands.Size();
    return row < own ? ownCommands.ElementAt(row) : serverCommands.ElementAt(row - own);
}

void CharacterMenuPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 29;
    panel.LayOutRows(ownCommands.Size() + serverCommands.Size(), rowHeight);
}

void CharacterMenuPage::Choose(GamePanel &panel) {
    panel.CloseAnd([command = CommandAt(panel.selectedRow)] { command->Perform(); });
}

void CharacterMenuPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Ref<Character> character = other.Lock();
    if (!character) return;
    PanelFrame::PaintPortrait(panel, g, character->GetHeadIconId());
    PanelFrame::PaintCharacterCard(panel, g, *character);
}

void CharacterMenuPage::Paint(GamePanel &panel, GraphicsContext &g) {
    constexpr int oneLineY = 8, upperY = 2, lowerY = 14;
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    panel.PaintRows(g, [&](int row, int top) {
        const Command &command = *CommandAt(row);
        const bool hasDetail = !command.subCaption.empty();
        const auto paint = [&](const std::string &text, int y) {
            font.DrawString(g, font.Fitted(text, panel.listWidth), panel.listX + panel.listWidth / 2, top + y,
                            BitmapFont::AlignCenter);
        };
        g.SetColor(panel.RowColour(row));
        g.FillRect(panel.listX, top, panel.listWidth - 1, panel.rowHeight - 1);
        paint(command.caption, hasDetail ? upperY : oneLineY);
        paint(command.subCaption, lowerY);
    });
}
