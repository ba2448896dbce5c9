// What the clan tab looks like.

#include "actors/ClanInfo.h"
#include "actors/Player.h"
#include "actors/RequestedRecord.h"
#include "actors/SmallImageCache.h"
#include "core/GameTime.h"
#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "screens/ClanMessage.h"
#include "screens/Clans.h"
#include "screens/gamepanel/ClanTab.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PictureRow.h"
#include "ui/ClippedTextScroller.h"
#include "ui/Command.h"

namespace {

constexpr int lineHeight = 12, gap = 5;

// Members against the most the clan can hold, such as "7/20".
std::string Count(int members, const ClanInfo &clan) {
    return std::to_string(members) + "/" + std::to_string(clan.maxMembers);
}

}  // namespace

void ClanTab::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    // Only OtherMembers describes the viewed clan. The other views, Search included, describe the
    // player's own, which may be null.
    const Ref<ClanInfo> &clan = view == OtherMembers ? Clans::viewed : Clans::Own();
    PanelFrame::PaintPortrait(panel, g, Player::Me()->GetHeadIconId());
    if (!clan) {
        constexpr int middle = 143, y = 20;
        return BitmapFont::fontBoldWhite->DrawString(g, "Chưa vào bang", panel.x + middle, y,
                                                     BitmapFont::AlignCenter);
    }
    PanelFrame::PaintName(panel, g, clan->name);
    // Board and Search show the clan's standing; both member views go on to the member count, the
    // leader and the slogan.
    if (view == Board || view == Search) {
        PanelFrame::PaintLine(panel, g, 1, "Điểm thành tích: " + clan->powerText);
        PanelFrame::PaintLine(panel, g, 2, "Capsule bang: " + std::to_string(clan->capsules));
        return PanelFrame::PaintLine(panel, g, 3, "Cấp: " + std::to_string(clan->level));
    }
    // Counts the member list that is on view, whereas PaintClan relies on the memberCount that
    // came with the clan.
    PanelFrame::PaintLine(panel, g, 1, "Thành viên: " + Count(Members().Size(), *clan));
    PanelFrame::PaintLine(panel, g, 2, "Bang chủ: " + clan->leaderName);
    const int room = panel.listWidth - PanelFrame::textX - 10;
    // A slogan that fits is drawn as a still line. A longer one scrolls within the same room,
    // moved along by the game clock.
    if (BitmapFont::fontPaleYellow->GetWidth(clan->slogan) <= room)
        return PanelFrame::PaintLine(panel, g, 3, clan->slogan);
    ClippedTextScroller::DrawScrollingText(g, clan->slogan, panel.x + PanelFrame::textX, PanelFrame::rowY[3],
                                           room, lineHeight, BitmapFont::fontPaleYellow, GameTime::now);
}

void ClanTab::Paint(const GamePanel &panel, GraphicsContext &g) const {
    // Painted in addition to the rows: the buttons and the title are there even when the list has
    // no entries.
    if (EntryCount() == 0) PaintEmptyList(panel, g);
    panel.PaintRows(g, [&](int row, int top) {
        // Negative for the two fixed rows. They have to be handled before the check against
        // EntryCount, which would let -2 and -1 through to the lists.
        const int entry = row - fixedRows;
        const PictureRow picture{panel, g, row, top};
        if (row == 0) {
            PaintTopButtons(panel, g, top);
        } else if (row == 1) {
            PaintListTitle(panel, g, top);
        } else if (entry >= EntryCount()) {
            return;  // a message has shortened the list since the last step
        } else if (view == Search) {
            PaintClan(picture, *Clans::found[entry]);
        } else if (view == Board) {
            PaintMessage(picture, *ClanMessage::board.ElementAt(entry));
        } else {
            PaintMember(picture, *Members().ElementAt(entry));
        }
    });
}

void ClanTab::PaintTopButtons(const GamePanel &panel, GraphicsContext &g, int top) {
    constexpr int colour = 0xEFECE7, secondLine = 11;
    int x = TopButtonsX(panel), column = 0;
    for (const TopButton &button : TopButtons()) {
        // The column is counted only while row 0 is selected, because && stops early otherwise.
        // That does no harm, as no button is selected then and the count is not used for anything
        // else.
        const bool isSelected = panel.selectedRow == 0 && panel.selectedColumn == column++;
        const int middle = x + panel.tabWidth / 2;
        g.SetColor(isSelected ? GamePanel::selectedRowColour : colour);
        g.FillRect(x, top, panel.tabWidth - 1, panel.rowHeight - 1);
        BitmapFont::fontGrey->DrawString(g, button.upper, middle, top, BitmapFont::AlignCenter);
        BitmapFont::fontGrey->DrawString(g, button.lower, middle, top + secondLine, BitmapFont::AlignCenter);
        // The start from TopButtonsX and this step are the ones ColumnAt reckons with. Change them
        // together, or presses will land on a neighbouring button.
        x += panel.tabWidth;
    }
}

void ClanTab::PaintListTitle(const GamePanel &panel, GraphicsContext &g, int top) {
    g.SetColor(panel.RowColour(1));
    g.FillRect(panel.listX, top, panel.listWidth, panel.rowHeight - 1);
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    // The title is shortened to leave 5 pixels free on each side: a list 176 wide gives it 166.
    font.DrawString(g, font.Fitted(ListTitle(), panel.listWidth - 2 * gap), panel.listX + panel.listWidth / 2,
                    top + 6, BitmapFont::AlignCenter);
}

void ClanTab::PaintClan(const PictureRow &row, const ClanInfo &clan) {
    constexpr int longestName = 23;
    row.PaintBack();
    row.PaintIcon(RequestedRecord::IconOf(clan.iconId));
    // Painted before the name, because the width it returns is the room the name has to leave
    // free.
    const int countWidth =
        row.PaintTextAtRight(PictureRow::Upper, *BitmapFont::fontDarkGreen, Count(clan.memberCount, clan));
    // Length and cut are in characters, not bytes. Vietnamese letters can take several bytes in
    // UTF-8, and a cut by bytes could split one. A name of 24 characters becomes its first 23 and
    // three dots.
    const std::string name =
        Utf8::Length(clan.name) > longestName ? Utf8::Part(clan.name, 0, longestName) + "..." : clan.name;
    row.PaintText(PictureRow::Upper, *BitmapFont::fontBoldDarkGreen, name, countWidth);
    row.PaintText(PictureRow::Lower, *BitmapFont::fontBlue, clan.slogan);
}

void ClanTab::PaintMember(const PictureRow &row, const ClanMember &member) {
    constexpr int capsule = 7223, capsuleWidth = 12;
    const int right = row.panel.listX + row.panel.listWidth;
    const std::string capsules = std::to_string(member.clanCapsules);
    // Room kept free on both lines for the capsule count: a number 20 pixels wide needs 20 + 12 +
    // 5 = 37.
    const int room = BitmapFont::fontBlue->GetWidth(capsules) + capsuleWidth + gap;
    row.PaintBack();
    row.PaintFace(member.head, member.avatarId);
    row.PaintText(PictureRow::Upper, ClanMember::FontOfRole(member.role), member.name, room);
    row.PaintText(PictureRow::Lower, *BitmapFont::fontBlue, "Sức mạnh: " + member.powerText, room);
    // The icon is centred 7 pixels from the right edge; at a width of 12 it reaches from 13 to 1
    // pixels before it. The number ends at 15, just left of the icon.
    SmallImageCache::DrawSmallImage(row.g, capsule, right - 7, row.top + 12, 0, AnchorCombos::Centre);
    BitmapFont::fontBlue->DrawString(row.g, capsules, right - 15, row.top + 6, BitmapFont::AlignRight);
}

void ClanTab::PaintMessage(const PictureRow &row, const ClanMessage &message) {
    const GamePanel &panel = row.panel;
    const int buttons = message.answers.Size();
    const bool isSelected = panel.selectedRow == row.row;
    // A row with answers keeps its plain colour when selected, since the selected button is marked
    // instead.
    row.g.SetColor(isSelected && buttons == 0 ? GamePanel::selectedRowColour : GamePanel::rowColour);
    row.g.FillRect(panel.listX, row.top, panel.listWidth, panel.rowHeight - 1);

    const PictureRow text{panel, row.g, row.row, row.top, 0};
    const BitmapFont &nameFont = ClanMember::FontOfRole(message.senderRole);
    if (message.kind == ClanMessage::Words) {
        // Adds up the width used from the right edge, first by the time and then by a sticker; the
        // sender's name gets what remains.
        int taken = text.PaintTextAtRight(PictureRow::Upper, *BitmapFont::fontGrey, message.Ago());
        const Ref<Image> sticker = message.Sticker();
        if (sticker) {
            const int height = panel.rowHeight - 3;
            // Keeps the sticker's proportions: in a row of 24 the height is 21, so a 64 by 32
            // image becomes 42 wide. The max prevents a division by zero for an image without
            // height.
            const int width = height * sticker->GetWidth() / std::max(sticker->GetHeight(), 1);
            // Added before drawing, as the sum is also the sticker's left edge. With a time 30
            // wide and a sticker of 42 it is 82: the sticker covers 82 to 40 pixels from the
            // right, 10 clear of the time.
            taken += width + 2 * gap;
            row.g.DrawImageScaled(sticker, panel.listX + panel.listWidth - taken, row.top + 1, width, height);
        }
        text.PaintText(PictureRow::Upper, nameFont, message.senderName, taken);
        // A sticker takes the place of the message text, so the lower line stays empty.
        if (sticker) return;
        text.PaintText(PictureRow::Lower,
                       message.isHighlighted ? *BitmapFont::fontRed : *BitmapFont::fontGrey, message.text);
        return;
    }
    // The same block at the right edge that ColumnAt assumes. Two answers take 80 pixels, with the
    // buttons' columns starting 80 and 40 before the edge; both text lines stop short of it.
    const int buttonRoom = buttons * buttonWidth;
    text.PaintText(PictureRow::Upper, nameFont, message.senderName, buttonRoom);
    text.PaintText(PictureRow::Lower, *BitmapFont::fontBlue,
                   message.kind == ClanMessage::JoinRequest
                       ? "Xin vào"
                       : "Xin đậu (" + std::to_string(message.received) + "/" +
                             std::to_string(message.requested) + ") " + message.Ago(),
                   buttonRoom);
    for (int i = 0; i < buttons; ++i)
        PanelFrame::PaintSmallButton(row.g, message.answers[i]->caption,
                                     panel.listX + panel.listWidth - buttonRoom + i * buttonWidth + 18,
                                     row.top + (panel.rowHeight - 1) / 2,
                                     isSelected && panel.selectedColumn == i);
}

void ClanTab::PaintEmptyList(const GamePanel &panel, GraphicsContext &g) {
    const auto paint = [&](const BitmapFont &font, std::string_view text, int y) {
        font.DrawString(g, text, panel.listX + panel.listWidth / 2, y, BitmapFont::AlignCenter);
    };
    // The middle of what the two fixed rows leave free, hence one row height below the middle of
    // the list: with 200 pixels and rows of 24, the space from 48 to 200 has its middle at 124.
    const int middle = panel.listY + panel.listHeight / 2 + panel.rowHeight;
    // An empty result has two meanings, and isSearching tells a search still under way from one
    // that found nothing.
    if (view == Search)
        return paint(*BitmapFont::fontDarkGreen, Clans::isSearching ? "Đang tìm bang" : "Không tìm thấy bang",
                     middle - lineHeight / 2);
    // The hint is for an empty board in a clan of exactly one member. Other empty lists get no
    // text.
    if (view != Board || Clans::members.Size() != 1) return;
    constexpr const char *alone[] = {"Hiện tại bang chỉ có", "1 thành viên là bạn.",
                                     "Xin chờ có người xin vào.", "Bạn có thể chọn vào nhân vật",
                                     "khác để mời họ vào bang"};
    // Half the block's height goes above the middle: five lines of 12 start 30 pixels higher.
    int y = middle - std::ssize(alone) * lineHeight / 2;
    for (const char *line : alone) {
        paint(*BitmapFont::fontBoldBrown, line, y);
        y += lineHeight;
    }
}
