#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

class Command;
class Image;

// What stands on the clan's board: words, a request for beans or a request to join.
class ClanMessage : public virtual Object {
public:
    // One with the same id is replaced, in place or at the front. Otherwise the message goes to the end when
    // `position` is -1, else to the front. Requests that are complete leave on the way. While somebody looks
    // at the board, nothing moves but for what is new.
    static void File(const Ref<ClanMessage> &message, int position, bool toFront);
    static inline ObjectList<Ref<ClanMessage>> board;
    static inline std::int64_t seenAt = -1'000;  // milliseconds

    std::string Ago() const;     // when it was written
    Ref<Image> Sticker() const;  // a line that sends one names its number; none for any other line
    static std::string WordsFor(int sticker);
    static const Array<Ref<Image>> &AllStickers();

    int id = 0, senderId = 0;
    enum Kind { Words, BeanRequest, JoinRequest };
    int kind = Words;
    std::string senderName;
    int senderRole = 0;
    std::int64_t writtenAt = 0;  // seconds since 1970
    std::string text;
    bool isHighlighted = false;
    int received = 0, requested = 0;  // beans
    bool isNews = false;              // worth looking at the board
    Array<Ref<Command>> answers;

private:
    bool IsComplete() const { return requested != 0 && received == requested; }
};
