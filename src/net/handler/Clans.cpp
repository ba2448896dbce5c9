// The player's clan and its board, other clans, and their emblems.

#include <utility>

#include "actors/Character.h"
#include "actors/ClanInfo.h"
#include "actors/RequestedRecord.h"
#include "actors/ServerValues.h"
#include "core/TextFormat.h"
#include "net/Message.h"
#include "net/handler/CommandTable.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/ClanMessage.h"
#include "screens/gamepanel/ClanTab.h"
#include "ui/Dialogs.h"

namespace {

// Needs the player's character to exist already, as the pointer is followed untested.
Character &Player() {
    return *Character::MyCharacter();
}

// ---- What several messages carry.

void ReadClan(ClanInfo &clan, MessageReader &reader) {
    // The part that the own clan and found clans have in common. Both callers read the id before
    // it and their own fields after it, and the order of these reads is the order in the message:
    // swapping two lines shifts all that follows.
    clan.name = reader.ReadUtf();
    clan.slogan = reader.ReadUtf();
    clan.iconId = reader.ReadUnsignedByte();
    clan.powerText = reader.ReadUtf();
    clan.leaderName = reader.ReadUtf();
    clan.memberCount = reader.ReadUnsignedByte();
    clan.maxMembers = reader.ReadUnsignedByte();
}

// Reads one member to its exact end, since in a list the next one starts right there. New, changed
// and listed members have the same layout, so a field added here is expected in all of them.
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

// The caller supplies the count because its place differs: ReadOtherMembers finds it right ahead
// of the members, ReadOwnClan much earlier, among the clan's own fields.
ClanMembers ReadMembers(MessageReader &reader, int count) {
    ClanMembers members;
    while (count-- > 0) members.AddElement(ReadMember(reader));
    return members;
}

// An entry along with what to do about it. Reading only sets the flags; the callers act on them
// when they file the message.
struct BoardEntry {
    Ref<ClanMessage> message;
    bool isNews = false;  // worth looking at the board
    bool toFront = false;
};

// The fields up to the time are common to all kinds, and the kind decides what follows. For a join
// request, or a kind not named here, nothing more is read. ReadOwnClan reads entries back to back,
// so a wrong length here would garble the ones after it.
BoardEntry ReadBoardEntry(MessageReader &reader) {
    constexpr std::int64_t timesBeginAt = 1'000'000'000;
    BoardEntry entry{Make<ClanMessage>()};
    ClanMessage &message = *entry.message;
    message.kind = reader.ReadByte();
    message.id = reader.ReadInt();
    message.senderId = reader.ReadInt();
    message.senderName = reader.ReadUtf();
    message.senderRole = reader.ReadByte();
    // The time arrives as a distance from 1,000,000,000: a value of 700,000,000 becomes
    // 1,700,000,000.
    message.writtenAt = timesBeginAt + reader.ReadInt();
    if (message.kind == ClanMessage::Words) {
        message.text = reader.ReadUtf();
        message.isHighlighted = reader.ReadByte() != 0;
        entry.isNews = true;
    } else if (message.kind == ClanMessage::BeanRequest) {
        message.received = reader.ReadByte();
        message.requested = reader.ReadByte();
        entry.isNews = entry.toFront = reader.ReadByte() == 1;
        // The button is for other members' requests that aren't filled yet: with 3 of 5 received
        // it is there, with 5 of 5 or on the player's own request it isn't.
        if (message.senderId != Player().charId && message.received < message.requested)
            message.answers = {"Cho"};
    } else if (message.kind == ClanMessage::JoinRequest && Player().server->clanRole == ClanMember::Leader) {
        // Only the leader gets these buttons and the news mark. For other members the request is
        // still filed, without either.
        message.answers = {"Hủy", "Nhận"};
        entry.isNews = true;
    }
    return entry;
}

// ---- The player's own clan.

void ReadOwnClan(Message &message) {
    constexpr int none = -1;
    MessageReader &reader = message.Reader();
    const int id = reader.ReadInt();
    // Without a clan nothing is read after the id. The role stays as it was.
    if (id == none) {
        Player().clan = nullptr;
        ClanMessage::board.RemoveAllElements();
        return ClanTab::OwnClanChanged();
    }
    const auto clan = Make<ClanInfo>();
    clan->id = id;
    ReadClan(*clan, reader);
    // Has to be set before the board is read: ReadBoardEntry looks at it to decide whether join
    // requests get buttons.
    Player().server->clanRole = reader.ReadByte();
    clan->capsules = reader.ReadInt();
    clan->level = reader.ReadByte();
    const ClanMembers members = ReadMembers(reader, clan->memberCount);
    Array<BoardEntry> board(reader.ReadUnsignedByte());
    for (BoardEntry &entry : board) entry = ReadBoardEntry(reader);

    // The clan, members and board are replaced only now, after the last read, so a message that
    // breaks off with an exception leaves the old ones in place.
    Player().clan = clan;
    ClanTab::ownMembers = members;
    ClanMessage::board.RemoveAllElements();
    for (const BoardEntry &entry : board) {
        ClanMessage::File(entry.message, -1, entry.toFront);
        // Only ever adds the mark: a board without news doesn't remove one set earlier.
        ClanTab::hasNews |= entry.isNews;
    }
    ClanTab::OwnClanChanged();
}

void ReadNewMessage(Message &message) {
    const BoardEntry entry = ReadBoardEntry(message.Reader());
    ClanMessage::File(entry.message, 0, entry.toFront);
    ClanTab::hasNews |= entry.isNews;
    ClanTab::LayOutIfShown();
}

void MemberJoins(Message &message) {
    ClanTab::ownMembers.AddElement(ReadMember(message.Reader()));
    ClanTab::LayOutIfShown();
}

// The member is named by position, not by id, so the list must keep the server's order. That is
// why MemberJoins appends and MemberChanges replaces in place; sorting ownMembers would remove the
// wrong one.
void MemberLeaves(Message &message) {
    ClanTab::ownMembers.RemoveElementAt(message.Reader().ReadUnsignedByte());
    ClanTab::LayOutIfShown();
}

// Finds the member by id and puts the new record in the old one's position. An id that isn't in
// the list changes nothing.
void MemberChanges(Message &message) {
    const Ref<ClanMember> member = ReadMember(message.Reader());
    ClanMembers &members = ClanTab::ownMembers;
    for (int i = 0; i < members.Size(); ++i) {
        if (members.ElementAt(i)->id != member->id) continue;
        members.SetElementAt(member, i);
        // The player's own role is held a second time outside the list, and so is the leader's
        // name in the clan; both have to follow the member's record.
        if (member->id == Player().charId) Player().server->clanRole = member->role;
        if (member->role == ClanMember::Leader && Player().clan) Player().clan->leaderName = member->name;
        return;
    }
}

// ---- Other clans.

void ReadFoundClans(Message &message) {
    MessageReader &reader = message.Reader();
    Array<Ref<ClanInfo>> clans;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const auto clan = Make<ClanInfo>();
        clan->id = reader.ReadInt();
        ReadClan(*clan, reader);
        clan->foundedTime = reader.ReadInt();
        clans.push_back(clan);
    }
    ClanTab::ShowFound(std::move(clans));
}

void ReadOtherMembers(Message &message) {
    const int count = message.Reader().ReadUnsignedByte();
    ClanTab::ShowMembers(ReadMembers(message.Reader(), count));
}

// ---- Emblems.

void ReadEmblems(Message &message) {
    MessageReader &reader = message.Reader();
    Dialogs::End();
    ObjectList<Ref<RequestedRecord>> offered;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<RequestedRecord> emblem = RequestedRecord::FindOrRequest(reader.ReadUnsignedByte());
        emblem->name = reader.ReadUtf();
        emblem->goldPrice = reader.ReadInt();
        emblem->gemPrice = reader.ReadInt();
        emblem->text = reader.ReadUtf();
        emblem->currencyPrice = reader.ReadInt();
        emblem->currencyIcon = reader.ReadShort();
        // An id sent twice fills its record again but is offered once. The fields are read in
        // either case, as the next emblem begins after them.
        if (!offered.Contains(emblem)) offered.AddElement(emblem);
    }
    RequestedRecord::offered = offered;
    // The offer is stored even for a player without a clan; just the popup depends on having one.
    if (Player().clan) ClanEmblemPopup::Open("");
}

void ChangeEmblem(Message &message) {
    const int emblem = message.Reader().ReadUnsignedByte();
    const std::string slogan = message.Reader().ReadUtf();
    // Without a clan the change is dropped.
    if (!Player().clan) return;
    Player().clan->iconId = emblem;
    Player().clan->slogan = slogan;
}

}  // namespace

void CommandFamilies::AddClans(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Main, {
                               {-53, ReadOwnClan},
                               {-51, ReadNewMessage},
                               {-50, ReadOtherMembers},
                               {-47, ReadFoundClans},
                           });
    table.AddKinds(Stage::Main, -52, {{0, MemberJoins}, {1, MemberLeaves}, {2, MemberChanges}});
    // The handlers don't read the kind themselves: ReadEmblems starts at the count, so the kind
    // must have been taken from the message before. Kinds 1 and 3 have the same layout and share
    // it.
    table.AddKinds(Stage::Main, -46, {{1, ReadEmblems}, {3, ReadEmblems}, {4, ChangeEmblem}});
}
