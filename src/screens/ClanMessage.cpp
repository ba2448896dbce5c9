/*
 * Files messages on the clan's board and turns sticker lines into images. File works on the one
 * shared board, which is emptied on leaving the game, and takes from seenAt whether the other
 * messages must hold still. WordsFor and Sticker are the two directions of one text format.
 */
#include "screens/ClanMessage.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Clock.h"

namespace {

const OnLeavingGame leaving([] { ClanMessage::board.RemoveAllElements(); });

constexpr std::string_view stickerWords = "Gửi Sticker ";

}  // namespace

void ClanMessage::File(const Ref<ClanMessage> &message, int position, bool toFront) {
    constexpr int most = 20;
    constexpr int moment = 1'000;
    const bool isSeen = GameTime::now - seenAt < moment;
    int place = position == -1 ? -1 : 0;
    // Going from the end keeps the indices still to come valid. `place` follows along: if the old
    // copy stood at 2 and a complete request at 1 then leaves, it drops to 1.
    for (int i = board.Size() - 1; i >= 0; --i) {
        const Ref<ClanMessage> other = board.ElementAt(i);
        if (other->id != message->id && (isSeen || !other->IsComplete())) continue;
        board.RemoveElementAt(i);
        if (other->id == message->id) {
            place = toFront && !isSeen ? 0 : i;
        } else if (place > i) {
            --place;
        }
    }
    board.InsertElementAt(message, place == -1 ? board.Size() : place);
    while (board.Size() > most) board.RemoveElementAt(board.Size() - 1);
}

std::string ClanMessage::Ago() const {
    // A clock that runs behind would give a negative age; that counts as 0, so as just now.
    const std::int64_t seconds = std::max<std::int64_t>(host::Clock::UtcMillis() / 1000 - writtenAt, 0);
    constexpr int minute = 60;
    return seconds < minute ? "vừa xong" : TextFormat::FormatDurationShort(seconds) + " trước";
}

Ref<Image> ClanMessage::Sticker() const {
    if (kind != Words || !text.starts_with(stickerWords)) return nullptr;
    // "Gửi Sticker 7" leaves "7", the index into AllStickers; 39 is past the last image and gives
    // none.
    const auto number = GameUtil::ParseInt(std::string_view(text).substr(stickerWords.size()));
    return number && AllStickers().Has(*number) ? AllStickers()[*number] : nullptr;
}

std::string ClanMessage::WordsFor(int sticker) {
    return std::string(stickerWords) + std::to_string(sticker);
}

const Array<Ref<Image>> &ClanMessage::AllStickers() {
    constexpr int count = 39;
    static const Array<Ref<Image>> all = [] {
        Array<Ref<Image>> images;
        for (int i = 0; i < count; ++i)
            images.push_back(PackagedImages::Load(fmt::format("/stickervexo/tile0{}.png", i)));
        return images;
    }();
    return all;
}
