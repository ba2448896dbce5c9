#include "screens/ClanMessage.h"

#include <algorithm>

#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "host/Clock.h"

namespace {

const OnLeavingGame leaving([] { ClanMessage::board.RemoveAllElements(); });

}  // namespace

void ClanMessage::File(const Ref<ClanMessage> &message, int position, bool toFront) {
    constexpr int most = 20;
    constexpr int moment = 1'000;
    const bool isSeen = GameTime::now - seenAt < moment;
    int place = position == -1 ? -1 : 0;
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
    const std::int64_t seconds = std::max<std::int64_t>(host::Clock::UtcMillis() / 1000 - writtenAt, 0);
    constexpr int minute = 60;
    return seconds < minute ? "vừa xong" : TextFormat::FormatDurationShort(seconds) + " trước";
}
