/*
 * Builds a menu of actions toward one other player and hands the chosen one to the panel to run as
 * it closes. Open works out the player's own rows, shows the page and requests details of the
 * other; AddFromServer then puts the server's offers below those rows. Each row carries its action
 * as a closure holding the id or weak reference it needs, so a later Open for somebody else does
 * not redirect it.
 */
#include "screens/gamepanel/CharacterMenuPage.h"

#include "actors/ClanInfo.h"
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillLevel.h"
#include "actors/skills/SkillTemplate.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/Clans.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/hud/SkillBar.h"
#include "ui/StatusNotice.h"

void CharacterMenuPage::Open(const Ref<Character> &newOther) {
    other = newOther;
    otherId = newOther->charId;
    rows = RowsFor(newOther);
    // AddFromServer cuts the list back to this length, so it has to be taken before any server row
    // is added.
    ownRows = rows.Size();
    GamePanel::Open(GamePanel::Page::CharacterMenu);
    RequestService::SendRequestPlayerInfo(otherId);
    RequestService::SendRequestPlayerExtraInfo(otherId);
}

void CharacterMenuPage::OpenForFocused() {
    if (const Ref<Character> focused = Player::Me()->focusCharacter.Lock()) Open(focused);
}

void CharacterMenuPage::AddFromServer(const Array<Offer> &offers) {
    if (describedId != otherId) return;  // whose page was open before
    // Drops the offers of an earlier answer, which would otherwise pile up: with 4 own rows and 2
    // old offers, 6 rows go back to 4 before the new ones are added.
    rows.resize(ownRows);
    for (const Offer &offer : offers)
        rows.push_back({offer.caption, offer.detail, [person = otherId, id = offer.id] {
                            StatusNotice::ShowWaiting();
                            RequestService::SendPlayerRequest64(person, id);
                        }});
    PanelPage::Refresh(GamePanel::Page::CharacterMenu);
}

Array<CharacterMenuPage::Row> CharacterMenuPage::RowsFor(const Ref<Character> &other) {
    // The task comparisons below are strict: friendship and trade need a task id of 2 or more,
    // duels and training 14 or more.
    constexpr int firstFriends = 1, firstFights = 13, noClan = -1;
    const Ref<Player> player = Player::Me();
    Array<Row> rows;
    if (player->charId < 0 || other->charId < 0) return rows;
    const auto add = [&](const char *caption, void (*ask)(int charId)) {
        rows.push_back({caption, "", [ask, id = other->charId] { ask(id); }});
    };
    // Having no task counts as id 0, which fails both thresholds.
    const int task = player->task ? player->task->taskId : 0;
    if (task > firstFriends) {
        if (!FriendsPage::ids.contains(other->charId)) add("Kết bạn", PlayerRequests::Befriend);
        add("Giao dịch", PlayerRequests::OfferTrade);
    }
    const Ref<ClanInfo> &clan = player->clan;
    // Admits Deputy and the roles numbered below it, and only toward someone whose specialKind is
    // -1. The training row below compares the same field with the clan's id.
    if (clan && Clans::OwnRole() <= ClanMember::Deputy && other->specialKind == noClan)
        add("Mời vào bang", PlayerRequests::InviteToClan);
    if (task > firstFights && !other->IsDead()) add("Thách đấu", PlayerRequests::InviteToDuel);
    if (task > firstFights && clan && other->specialKind == clan->id && other->state != Character::Dead)
        add("Luyện tập", PlayerRequests::InviteToTraining);
    if (!player->skillGroup) return rows;
    for (const Ref<SkillTemplate> &kind : player->skillGroup->skills) {
        const Ref<SkillLevel> skill = player->FindSkill(kind);
        if (!skill || !kind->IsType2() || skill->point <= 0) continue;
        // The weak reference does not keep the other character alive while the menu is open. If
        // they are gone by the time the row is chosen, nothing happens.
        rows.push_back({kind->name, "", [skill, whom = WeakRef<Character>(other)] {
                            const Ref<Character> there = whom.Lock();
                            if (!there) return;
                            // Focus moves first, so that the skill is used with this character in
                            // focus.
                            Player::Me()->SetFocus(there);
                            SkillBar::UseSlotSkill(skill);
                        }});
    }
    return rows;
}

void CharacterMenuPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 29;
    panel.LayOutRows(rows.Size(), rowHeight);
}

std::int64_t CharacterMenuPage::SubjectOf(const GamePanel &, int row) const {
    return static_cast<std::int64_t>(std::hash<std::string>()(rows[row].caption));
}

void CharacterMenuPage::Choose(GamePanel &panel) {
    panel.CloseAnd(rows[panel.selectedRow].act);
}

void CharacterMenuPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Ref<Character> character = other.Lock();
    if (!character) return;
    PanelFrame::PaintPortrait(panel, g, character->GetHeadIconId());
    PanelFrame::PaintCharacterCard(panel, g, *character);
}

void CharacterMenuPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int oneLineY = 8, upperY = 2, lowerY = 14;
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    panel.PaintRows(g, [&](int row, int top) {
        const Row &offer = rows[row];
        const auto paint = [&](const std::string &text, int y) {
            font.DrawString(g, font.Fitted(text, panel.listWidth), panel.listX + panel.listWidth / 2, top + y,
                            BitmapFont::AlignCenter);
        };
        g.SetColor(panel.RowColour(row));
        g.FillRect(panel.listX, top, panel.listWidth - 1, panel.rowHeight - 1);
        // A caption alone sits at y 8, in the middle of the row; with a detail it moves up to 2
        // and the detail goes to 14.
        paint(offer.caption, offer.detail.empty() ? oneLineY : upperY);
        paint(offer.detail, lowerY);
    });
}
