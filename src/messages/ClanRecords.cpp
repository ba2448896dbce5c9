// The player's clan and its board, other clans, and their emblems.

#include <utility>

#include "actors/ClanInfo.h"
#include "actors/Player.h"
#include "actors/RequestedRecord.h"
#include "actors/ServerValues.h"
#include "core/Message.h"
#include "core/TextFormat.h"
#include "messages/CommandTable.h"
#include "messages/Reading.h"
#include "net/Wait.h"
#include "screens/ClanMessage.h"
#include "screens/Clans.h"
#include "ui/Command.h"

namespace {

// ---- What several messages carry.

void ReadClan(ClanInfo &clan, MessageReader &reader) {
    // Both callers read the clan's id before this and their own extra fields after it, so the
    // order here is the order on the wire. Each count is one byte, 0 to 255.
    clan.name = reader.ReadUtf();
    clan.slogan = reader.ReadUtf();
    clan.iconId = reader.ReadUnsignedByte();
    clan.powerText = reader.ReadUtf();
    clan.leaderName = reader.ReadUtf();
    clan.memberCount = reader.ReadUnsignedByte();
    clan.maxMembers = reader.ReadUnsignedByte();
}

// Reads one member in wire order. The list, a joining member and a changed member share this
// layout, so a field read too many or too few here shifts whatever follows. The join date is kept
// as finished text, not as a number.
Ref<ClanMember> ReadMember(MessageReader &reader) {
    const auto member = Make<ClanMember>();
    member->id = reader.ReadInt();
    member->head = reader.ReadShort();
    member->avatarId = reader.ReadShort();
    member->body = reader.ReadShort();
    member->leg = reader.ReadShort();
    member->name = reader.ReadUtf();
    member->role = reader.ReadByte();
    member->powerText = reader.ReadUtf();
    member->beansGiven = reader.ReadInt();
    member->beansReceived = reader.ReadInt();
    member->clanCapsules = reader.ReadInt();
    member->ownCapsules = reader.ReadInt();
    member->joinDate = TextFormat::FormatDateHour(reader.ReadInt());
    return member;
}

// The caller reads the count, because it stands in different places: inside the clan's record for
// the own clan, in a leading byte for another clan. A count of zero gives an empty list.
ClanMembers ReadMembers(MessageReader &reader, int count) {
    ClanMembers members;
    while (count-- > 0) members.AddElement(ReadMember(reader));
    return members;
}

// What the player can answer to it, by the own rank.
Array<Ref<Command>> AnswersTo(const ClanMessage &message) {
    // The buttons keep a copy of the id, not the reference to the message, because they are
    // pressed long after this call has returned.
    const int id = message.id;
    // Beans can be given to somebody else's request while it is short of its number: with 4 of 5
    // received there is a button, with 5 of 5 there is none.
    if (message.kind == ClanMessage::BeanRequest && message.senderId != Player::Me()->charId &&
        message.received < message.requested)
        return {Make<Command>("Cho", [id] { Clans::GiveBeans(id); })};
    if (message.kind == ClanMessage::JoinRequest && Clans::OwnRole() == ClanMember::Leader)
        return {Make<Command>("Hủy", [id] { Clans::AnswerJoin(id, Clans::Refuse); }),
                Make<Command>("Nhận", [id] { Clans::AnswerJoin(id, Clans::Admit); })};
    return {};
}

// The kind decides what follows the common head: words bring a text and a highlight byte, a bean
// request brings two counts and a news byte, and other kinds bring nothing more.
Ref<ClanMessage> ReadBoardMessage(MessageReader &reader) {
    constexpr std::int64_t timesBeginAt = 1'000'000'000;
    const auto message = Make<ClanMessage>();
    message->kind = reader.ReadByte();
    message->id = reader.ReadInt();
    message->senderId = reader.ReadInt();
    message->senderName = reader.ReadUtf();
    message->senderRole = reader.ReadByte();
    // Times are told as a distance from a fixed start, so 500 becomes 1'000'000'500. The start is
    // a 64-bit number, which makes the sum one too.
    message->writtenAt = timesBeginAt + reader.ReadInt();
    if (message->kind == ClanMessage::Words) {
        message->text = reader.ReadUtf();
        message->isHighlighted = reader.ReadByte() != 0;
        message->isNews = true;
    } else if (message->kind == ClanMessage::BeanRequest) {
        message->received = reader.ReadUnsignedByte();
        message->requested = reader.ReadUnsignedByte();
        message->isNews = reader.ReadByte() == 1;
    }
    // This has to wait until the counts are read, because AnswersTo compares received with
    // requested.
    message->answers = AnswersTo(*message);
    // A join request is news just for somebody who can answer it, so the answers must be known
    // first.
    if (message->kind == ClanMessage::JoinRequest) message->isNews = !message->answers.empty();
    return message;
}

// The last argument is true for bean requests that are news. Fresh words are news as well, but
// pass false here.
void File(const Ref<ClanMessage> &message, int position) {
    ClanMessage::File(message, position, message->isNews && message->kind == ClanMessage::BeanRequest);
}

// ---- The player's own clan.

ClanMembers formerMembers;  // before they were told anew
// Runs for a moment after ReadOwnClan has replaced the list. While it runs, MemberLeaves looks
// places up in formerMembers; the first member to leave ends it.
Wait toldAnew;

void ReadOwnClan(Message &message) {
    constexpr int none = -1;
    MessageReader &reader = message.Reader();
    const int id = reader.ReadInt();
    // Nothing follows the id when the player has no clan, so the clan, its members and its board
    // are emptied and reading stops here.
    if (id == none) {
        Player::Me()->clan = nullptr;
        Clans::members.RemoveAllElements();
        ClanMessage::board.RemoveAllElements();
        ++Clans::changes;
        return;
    }
    const auto clan = Make<ClanInfo>();
    clan->id = id;
    ReadClan(*clan, reader);
    // The role is stored before the board is read, because AnswersTo asks for the own role at each
    // join request.
    Player::Me()->server->clanRole = reader.ReadByte();
    clan->capsules = reader.ReadInt();
    clan->level = reader.ReadUnsignedByte();
    // Members and board are read into locals and put in place below, after the last read. A
    // message that breaks off halfway leaves the shown lists as they were.
    const ClanMembers members = ReadMembers(reader, clan->memberCount);
    Array<Ref<ClanMessage>> board(reader.ReadUnsignedByte());
    for (Ref<ClanMessage> &line : board) line = ReadBoardMessage(reader);

    Player::Me()->clan = clan;
    constexpr int moment = 1'000;  // milliseconds
    toldAnew = Wait(Answers::None, moment);
    // The list that was shown until now is kept, since a place told by the next MemberLeaves may
    // still refer to it.
    formerMembers = std::exchange(Clans::members, members);
    ClanMessage::board.RemoveAllElements();
    for (const Ref<ClanMessage> &line : board) File(line, -1);
    ++Clans::changes;
}

void ReadNewMessage(Message &message) {
    File(ReadBoardMessage(message.Reader()), 0);
    ++Clans::changes;
}

// The count comes from the list itself, so it is called after the list has changed.
void CountMembers() {
    if (Player::Me()->clan) Player::Me()->clan->memberCount = Clans::members.Size();
    ++Clans::changes;
}

void MemberJoins(Message &message) {
    // With at most 255 members the places run from 0 to 254, which a byte can name. Somebody known
    // already is overwritten in their place, so a repeated message adds no second entry.
    constexpr int most = 255;  // places are told in a byte
    const Ref<ClanMember> member = ReadMember(message.Reader());
    if (const Ref<ClanMember> known = Clans::FindMember(member->id))
        *known = *member;
    else if (Clans::members.Size() < most)
        Clans::members.AddElement(member);
    CountMembers();
}

// The list may have been told anew for the same reason just before: it doesn't have them any more.
void MemberLeaves(Message &message) {
    // Who leaves is told by place, not by id. Say A, B, C were listed, B leaves, and the new list
    // A, C came first: place 1 is B in the former list, B is missing from the new one, and nothing
    // is removed. Without this check C would go.
    const int place = message.Reader().ReadUnsignedByte();
    const Ref<ClanMember> former = toldAnew.IsOver() ? nullptr : formerMembers.ElementAt(place);
    // The former list serves one message. The next one to leave is looked up in the current list
    // again.
    toldAnew = Wait();
    if (former && !Clans::FindMember(former->id)) return;
    Clans::members.RemoveElementAt(place);
    CountMembers();
}

void MemberChanges(Message &message) {
    const Ref<ClanMember> member = ReadMember(message.Reader());
    const Ref<ClanMember> known = Clans::FindMember(member->id);
    // A change of somebody who isn't listed adds nobody. A known member is overwritten in place,
    // so whoever holds the record sees the new values.
    if (!known) return;
    *known = *member;
    if (member->id == Player::Me()->charId) {
        Player::Me()->server->clanRole = member->role;
        // The buttons of each line were made for the old role, so they are worked out again after
        // the new one is stored.
        for (const Ref<ClanMessage> &line : ClanMessage::board) line->answers = AnswersTo(*line);
    }
    if (member->role == ClanMember::Leader && Player::Me()->clan)
        Player::Me()->clan->leaderName = member->name;
    ++Clans::changes;
}

void SetClan(Message &message) {
    constexpr int special = -2;
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    if (!character) return;
    if (character->isMe) {
        // For the player the number is a new id for the clan they have. For others it is kept as
        // their special kind instead.
        if (const Ref<ClanInfo> clan = Player::Me()->clan) clan->id = reader.ReadInt();
        return;
    }
    character->specialKind = reader.ReadInt();
    if (character->specialKind == special) character->isSpecialKind = true;
}

// ---- Other clans.

void ReadFoundClans(Message &message) {
    MessageReader &reader = message.Reader();
    // The results are gathered aside and put in place at the end. Finding no clans also replaces
    // the old results and ends the search.
    Array<Ref<ClanInfo>> clans;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const auto clan = Make<ClanInfo>();
        clan->id = reader.ReadInt();
        ReadClan(*clan, reader);
        clan->foundedTime = reader.ReadInt();
        clans.push_back(clan);
    }
    Clans::found = std::move(clans);
    Clans::isSearching = false;
    ++Clans::changes;
}

void ReadOtherMembers(Message &message) {
    const int count = message.Reader().ReadUnsignedByte();
    Clans::viewedMembers = ReadMembers(message.Reader(), count);
    ++Clans::changes;
}

// ---- Emblems.

void ReadEmblems(Message &message) {
    MessageReader &reader = message.Reader();
    ObjectList<Ref<RequestedRecord>> offered;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // The emblem's details go into the record that belongs to this id, so whoever holds that
        // record already sees them filled in.
        const Ref<RequestedRecord> emblem = RequestedRecord::FindOrRequest(reader.ReadUnsignedByte());
        emblem->name = reader.ReadUtf();
        emblem->goldPrice = reader.ReadInt();
        emblem->gemPrice = reader.ReadInt();
        emblem->text = reader.ReadUtf();
        emblem->currencyPrice = reader.ReadInt();
        emblem->currencyIcon = reader.ReadShort();
        // An id told twice is offered once, with the values told last, as both turns write to the
        // same record.
        if (!offered.Contains(emblem)) offered.AddElement(emblem);
    }
    RequestedRecord::offered = offered;
}

void ChangeEmblem(Message &message) {
    // Emblem and slogan are read before the clan is checked; without a clan they are dropped.
    const int emblem = message.Reader().ReadUnsignedByte();
    const std::string slogan = message.Reader().ReadUtf();
    if (!Player::Me()->clan) return;
    Player::Me()->clan->iconId = emblem;
    Player::Me()->clan->slogan = slogan;
}

}  // namespace

// Commands -52 and -46 say in their first byte what they are about, and the table takes that byte
// before the handler runs. Kinds 1 and 3 of -46 carry the same layout and share a handler.
void CommandFamilies::AddClanRecords(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Main, {
                               {-61, SetClan},
                               {-53, ReadOwnClan, Answers::ClanBoard},
                               {-51, ReadNewMessage, Answers::ClanBoard},
                               {-50, ReadOtherMembers, Answers::ClanMembers},
                               {-47, ReadFoundClans, Answers::Clans},
                           });
    table.AddKinds(
        Stage::Main, -52,
        {{0, MemberJoins, Answers::ClanBoard}, {1, MemberLeaves}, {2, MemberChanges, Answers::ClanBoard}});
    table.AddKinds(Stage::Main, -46,
                   {{1, ReadEmblems, Answers::ToPlayer},
                    {3, ReadEmblems, Answers::ToPlayer},
                    {4, ChangeEmblem, Answers::ClanBoard}});
}
