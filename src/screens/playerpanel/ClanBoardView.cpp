/*
 * Shows the clan's messages as a scrolling list, oldest at the top, above a bar of icons, with a
 * sticker picker that can cover its right side. Update takes the area, lays the list out and deals
 * with taps; Paint then draws from the same area and scroll positions. Both ask the same functions
 * for the boxes, so a button is tapped where it is drawn. Update must therefore run before the
 * first Paint.
 */
#include "screens/playerpanel/ClanBoardView.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/PartTemplate.h"
#include "actors/SmallImageCache.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "screens/ClanMessage.h"
#include "screens/Clans.h"
#include "screens/playerpanel/PanelButton.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Command.h"
#include "ui/ListColours.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"

namespace {

constexpr int faceWidth = 26, lineHeight = 12, margin = 5, answerWidth = 44, answerHeight = 18;
constexpr int iconBarHeight = 30, pickerColumns = 2, stickerGap = 6;

// Measuring and painting both take their words from here and their font from FontOf; if either
// differed between them, the lines wouldn't fit the row.
std::string TextOf(const ClanMessage &message) {
    switch (message.kind) {
        case ClanMessage::BeanRequest:
            return fmt::format("Xin đậu ({}/{})", message.received, message.requested);
        case ClanMessage::JoinRequest: return "Xin vào";
        default: return message.text;
    }
}

const BitmapFont &FontOf(const ClanMessage &message) {
    switch (message.kind) {
        case ClanMessage::BeanRequest: return *BitmapFont::fontBoldDarkGreen;
        case ClanMessage::JoinRequest: return *BitmapFont::fontBlue;
        default: return message.isHighlighted ? *BitmapFont::fontRed : *BitmapFont::fontGrey;
    }
}

}  // namespace

// ---- Where things lie.

void ClanBoardView::Open() {
    // No message seen yet, so the next LayOut scrolls to the end if the board has one.
    newest = -1;
    isPicking = false;
}

int ClanBoardView::HeightOf(const ClanMessage &message) const {
    constexpr int head = 14, edges = 8;
    const Ref<Image> sticker = message.Sticker();
    if (sticker) return head + sticker->GetHeight() + edges;
    // This must equal the width at which PaintMessage splits the text: 26 for the face and 20 for
    // margins come off in both.
    const int width = area.width - faceWidth - 4 * margin;
    const int lines = std::max(FontOf(message).SplitLines(TextOf(message), width).Size(), 1);
    // Three lines make 14 + 36 + 8 = 58, and 78 with answers. An empty text still counts as one
    // line.
    return head + lines * lineHeight + edges + (message.answers.empty() ? 0 : answerHeight + 2);
}

// From the oldest, as they are scrolled.
void ClanBoardView::ForEachRow(
    const std::function<void(const Ref<ClanMessage> &message, const Box &row)> &act) const {
    // Index 0 is the newest message, so the loop runs backwards to put the oldest on top.
    // Scrolling by shownY moves all rows up together.
    int y = area.y - list.shownY;
    for (int i = ClanMessage::board.Size() - 1; i >= 0; --i) {
        const Ref<ClanMessage> message = ClanMessage::board.ElementAt(i);
        const Box row{area.x, y, area.width, HeightOf(*message)};
        y += row.height;
        act(message, row);
    }
}

void ClanBoardView::LayOut() {
    Array<int> heights;
    for (const Ref<ClanMessage> &message : ClanMessage::board) heights.push_back(HeightOf(*message));
    list.SetViewAndContent(heights, area.x, area.y, area.width, area.height, true);
    const int last = ClanMessage::board.Size() == 0 ? -1 : ClanMessage::board.ElementAt(0)->id;
    // The newest id is stored and compared in one step. While it stays the same, the player's
    // scroll position is left alone; a new message scrolls to the end.
    if (std::exchange(newest, last) == last) return;
    // Comes after SetViewAndContent, so that the end is that of the list with its new heights.
    list.targetY = list.maxY;
    hasTurned = !hasTurned;
}

Box ClanBoardView::IconAt(int icon) const {
    constexpr int width = 46;
    // Counted from the right edge, in the bar below the messages: with three icons and the edge at
    // 300 they start at 162, 208 and 254.
    return {area.Right() - (IconCount - icon) * width, area.Bottom() + 2, width, iconBarHeight - 4};
}

Box ClanBoardView::Picker() const {
    constexpr int width = 140;
    return {area.Right() - width, area.y, width, area.height};
}

Box ClanBoardView::StickerAt(int number) const {
    const Box picker = Picker();
    // The first sticker sets the size of each cell, so there must be at least one. Stickers 50
    // wide make cells of 56, which leaves (140 - 112) / 2 = 14 at either side; number 3 is then in
    // the second column of the second row.
    const int width = GraphicsContext::GetImageWidth(ClanMessage::AllStickers()[0]) + stickerGap,
              height = GraphicsContext::GetImageHeight(ClanMessage::AllStickers()[0]) + stickerGap;
    return {picker.x + (picker.width - pickerColumns * width) / 2 + number % pickerColumns * width,
            picker.y + number / pickerColumns * height - stickers.shownY, width, height};
}

Box ClanBoardView::AnswerAt(const Box &row, int index) const {
    // Measured from the row's bottom, where HeightOf has added 20 for the buttons. The second
    // starts 49 after the first.
    return {row.x + faceWidth + 2 * margin + index * (answerWidth + margin), row.Bottom() - answerHeight - 5,
            answerWidth, answerHeight};
}

// ---- Each step.

void ClanBoardView::Update(const Box &newArea) {
    // The icon bar is cut off here, so area means the messages alone in all that follows.
    area = {newArea.x, newArea.y, newArea.width, newArea.height - iconBarHeight};
    Clans::SeeBoard();
    LayOut();
    // Icons and picker come before the list, since the picker lies over the messages and would
    // otherwise let touches through to them.
    if (TakeIcon() || TakeSticker()) return;
    list.Update();
    // Gathered only after list.Update, which may have scrolled the rows. TakeTap asks for them by
    // index, in the order in which they are shown.
    Array<Ref<ClanMessage>> messages;
    Array<Box> places;
    ForEachRow([&](const Ref<ClanMessage> &message, const Box &row) {
        messages.push_back(message);
        places.push_back(row);
    });
    const int tapped = list.TakeTap(
        {messages.Size(), [&](int i) { return messages[i]->id; }, [&](int i) { return places[i]; }});
    if (tapped == -1) return;
    // A copy, so that the loop and the running command don't depend on the message keeping its
    // answers.
    const Array<Ref<Command>> answers = messages[tapped]->answers;
    for (int i = 0; i < answers.Size(); ++i)
        if (AnswerAt(places[tapped], i).Has(Pointer::x, Pointer::y)) return answers[i]->work();
}

bool ClanBoardView::TakeIcon() {
    for (int icon = 0; icon < IconCount; ++icon) {
        if (!Pointer::IsTapIn(IconAt(icon))) continue;
        // Uses up the tap, so that nothing later in this step acts on it again.
        Pointer::Clear();
        if (icon == Write) PlayerPanel::Ask({"Chat bang", "Chat"}, Clans::Write);
        if (icon == Stickers) isPicking = !isPicking;
        if (icon == Beans) Clans::AskForBeans();
        return true;
    }
    return false;
}

// The picker stays open for the next one.
bool ClanBoardView::TakeSticker() {
    if (!isPicking) return false;
    const Box picker = Picker();
    const int count = ClanMessage::AllStickers().Size();
    if (stickers.itemCount != count) {
        // One row's height, taken as the distance between the first stickers of two rows; the
        // scroll position cancels out.
        const int height = StickerAt(pickerColumns).y - StickerAt(0).y;
        stickers.SetUp(count, height, picker.x, picker.y, picker.width, picker.height, true, pickerColumns);
    }
    stickers.Update();
    if (stickers.UpdateTouch().tapped)
        for (int i = 0; i < count; ++i)
            if (StickerAt(i).Has(Pointer::x, Pointer::y)) Clans::Write(ClanMessage::WordsFor(i));
    // True for a pointer anywhere over the picker, even without a tap, so that dragging the
    // stickers doesn't scroll the messages too.
    return Pointer::IsInRect(picker.x, picker.y, picker.width, picker.height);
}

// ---- What it looks like.

void ClanBoardView::Paint(GraphicsContext &g) const {
    static const Ref<Image> ground = PlayerPanel::Load("bgClan");
    // The order must follow the icon numbers that TakeIcon compares. The images are loaded at the
    // first Paint and then kept.
    static const Ref<Image> icons[] = {PlayerPanel::Load("chaticon"), PlayerPanel::Load("stickericon"),
                                       PlayerPanel::Load("xindau")};
    g.DrawImageScaled(ground, area.x, area.y, area.width, area.height + iconBarHeight);
    // Set after the ground, which also lies under the icon bar, and lifted before the icons. It
    // cuts off rows that are only partly scrolled into view.
    g.SetClip(area.x, area.y, area.width, area.height);
    ForEachRow([&](const Ref<ClanMessage> &message, const Box &row) {
        if (row.Bottom() > area.y && row.y < area.Bottom()) PaintMessage(g, *message, row);
    });
    Screen::ResetClip(g);

    const Box first = IconAt(0);
    g.SetColorAlpha(0x06D7FE, 0.3f);
    g.FillRoundedCornerRect(first.x, first.y, area.Right() - first.x, first.height, 4);
    for (int icon = 0; icon < IconCount; ++icon) {
        const Box place = IconAt(icon);
        g.DrawImage(icons[icon], place.x + place.width / 2, place.y + place.height / 2, AnchorCombos::Centre);
    }
    // Last, so that it covers the messages.
    if (isPicking) PaintPicker(g);
}

void ClanBoardView::PaintMessage(GraphicsContext &g, const ClanMessage &message, const Box &row) const {
    // A sender who isn't found among the members gets no face, but the message is still shown.
    if (const Ref<ClanMember> sender = Clans::FindMember(message.senderId)) {
        const int face = sender->avatarId != -1 ? sender->avatarId : PartTemplate::FaceOf(sender->head);
        SmallImageCache::DrawSmallImage(g, face, row.x + faceWidth / 2 + 2, row.y + 16, 0,
                                        AnchorCombos::Centre);
    }
    const int x = row.x + faceWidth + margin, textX = x + margin, width = row.width - faceWidth - 2 * margin;
    const Ref<Image> sticker = message.Sticker();
    if (!sticker) PopupFrame::PaintPopupBox(g, x, row.y + 1, width, row.height - 3, 0xFFFFFF, false);

    const std::string ago = message.Ago();
    const BitmapFont &name = ClanMember::FontOfRole(message.senderRole), &small = *BitmapFont::fontGrey;
    small.DrawString(g, ago, x + width - margin, row.y + 4, BitmapFont::AlignRight);
    // The name gets what the time leaves over: of 200, with 30 for the time and 15 for margins,
    // 155 remain.
    name.DrawString(g, name.Fitted(message.senderName, width - 3 * margin - small.GetWidth(ago)), textX,
                    row.y + 4, BitmapFont::AlignLeft);
    int y = row.y + 17;
    // A sticker replaces both text and answers, just as HeightOf reckons.
    if (sticker) return g.DrawImageTopLeft(sticker, textX, y);
    const BitmapFont &font = FontOf(message);
    for (const std::string &line : font.SplitLines(TextOf(message), width - 2 * margin)) {
        font.DrawString(g, line, textX, y, BitmapFont::AlignLeft);
        y += lineHeight;
    }
    for (int i = 0; i < message.answers.Size(); ++i)
        PanelButton{.caption = message.answers[i]->caption, .area = AnswerAt(row, i)}.Paint(g);
}

void ClanBoardView::PaintPicker(GraphicsContext &g) const {
    const Box picker = Picker();
    PopupFrame::PaintPopupBox(g, picker.x, picker.y, picker.width, picker.height, 0xFFFFFF, false);
    g.SetClip(picker.x, picker.y + 2, picker.width, picker.height - 4);
    for (int i = 0; i < ClanMessage::AllStickers().Size(); ++i) {
        const Box place = StickerAt(i);
        if (place.Bottom() < picker.y || place.y > picker.Bottom()) continue;
        // The sticker under the pointer gets its background before its image, or the colour would
        // hide it.
        if (Pointer::IsInRect(place.x, place.y, place.width, place.height)) {
            g.SetColor(ListColours::selectedRow);
            g.FillRoundedCornerRect(place.x, place.y, place.width - 1, place.height - 1, 4);
        }
        g.DrawImage(ClanMessage::AllStickers()[i], place.x + place.width / 2, place.y + place.height / 2,
                    AnchorCombos::Centre);
    }
    Screen::ResetClip(g);
}
