/*
 * Keeps the rows of the clan's board in one shared list and paints them one at a time. UpsertEntry
 * replaces or inserts a row and clears out completed requests as it goes. UpdateElapsed has to run
 * for the age in PaintRow to advance, since painting only reads the stored seconds. Heads are
 * drawn separately, from the clan members that the game panel holds.
 */
#include "screens/ListRowPainter.h"

#include "actors/Character.h"
#include "actors/PartTemplate.h"
#include "actors/Templates.h"
#include "core/OnLeavingGame.h"
#include "core/SystemUtil.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/SmallImageCache.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/ListEntryRecord.h"

namespace {

// The rows are static and would otherwise outlive the game they belong to.
const OnLeavingGame leaving([] { ListRowPainter::rows.RemoveAllElements(); });

}  // namespace

void ListRowPainter::UpsertEntry(const Ref<ListRowPainter> &row, int position, bool toFront) {
    constexpr int most = 20;
    // Here -1 means the end, which is only resolved at insertion, when the final size is known.
    int place = position == -1 ? -1 : 0;
    // Runs backwards so that a removal doesn't shift rows still to be visited.
    for (int i = rows.Size() - 1; i >= 0; --i) {
        auto other = rows.ElementAt(i);
        if (other->id != row->id && !other->IsComplete()) continue;
        rows.RemoveElementAt(i);
        if (other->id == row->id) {
            // The old row's index becomes the new one's. If it was 5 and a completed request at 2
            // is removed later in the loop, the place drops to 4, so the row keeps its neighbours.
            // A place of 0 or -1 never shifts.
            place = toFront ? 0 : i;
        } else if (place > i) {
            --place;
        }
    }
    rows.InsertElementAt(row, place == -1 ? rows.Size() : place);
    while (rows.Size() > most) rows.RemoveElementAt(rows.Size() - 1);
}

void ListRowPainter::UpdateElapsed() {
    // Milliseconds become seconds before the subtraction, as the start is in seconds. Without a
    // start the stored value stays.
    if (startSecond != 0) elapsedSeconds = static_cast<int>(SystemUtil::NowMillis() / 1000 - startSecond);
}

void ListRowPainter::PaintRow(GraphicsContext &g, int x, int y) const {
    auto draw = [&](const Ref<BitmapFont> &font, const std::string &text, int textX, int textY, int align) {
        font->DrawString(g, text, textX, textY, align);
    };
    auto &titleFont = style == 0   ? BitmapFont::fontBoldRed
                      : style == 1 ? BitmapFont::fontBoldGreen
                      : style == 2 ? BitmapFont::fontBoldDarkGreen
                                   : BitmapFont::fontBoldBrown;
    std::string ago = TextFormat::FormatDurationShort(elapsedSeconds) + " trước";
    int left = x + 3, firstRow = y + 1, secondRow = y + 11;

    if (kind == Message) {
        draw(titleFont, title, left, firstRow, BitmapFont::AlignLeft);
        if (!lines.empty()) {
            // The row has space for the first line only; dots tell that more follow.
            draw(highlighted ? BitmapFont::fontRed : BitmapFont::fontGrey,
                 lines[0] + (lines.size() > 1 ? "..." : ""), left, secondRow, BitmapFont::AlignLeft);
        }
        draw(BitmapFont::fontGrey, ago, x + GamePanel::instance->listWidth - 3, firstRow,
             BitmapFont::AlignRight);
    } else if (kind == BeanRequest) {
        draw(titleFont, title + " (" + std::to_string(received) + "/" + std::to_string(requested) + ")", left,
             firstRow, BitmapFont::AlignLeft);
        draw(BitmapFont::fontBlue, "Xin đậu " + ago, left, secondRow, BitmapFont::AlignLeft);
    } else if (kind == JoinRequest) {
        draw(titleFont, title, left, firstRow, BitmapFont::AlignLeft);
        draw(BitmapFont::fontBlue, "Xin vào", left, secondRow, BitmapFont::AlignLeft);
    }
}

void ListRowPainter::PaintPartIconForId(GraphicsContext &g, int id, int x, int y) {
    Ref<ListEntryRecord> member;
    for (auto &entry : GamePanel::instance->clanMembers) {
        // There is no break: of several members with this id the last one counts.
        if (entry->memberId == id) member = entry;
    }
    if (!member || !Templates::partTemplates.Has(member->part1)) return;
    auto part = Templates::partTemplates[member->part1];
    // The head's frame is taken from the first pose. Nothing is drawn if the member, the part or
    // that frame is unknown.
    int frame = Character::partFrames[0].head.frame;
    if (!part || !part->frames.Has(frame)) return;
    auto &head = part->frames[frame];
    SmallImageCache::DrawSmallImage(g, head.imageId, x + head.x, y + head.y + 3, 0, 0);
}
