// Clans, friends, enemies and chat.

#include "actors/Character.h"
#include "actors/CharacterLooks.h"
#include "actors/ClanInfo.h"
#include "actors/ServerValues.h"
#include "app/ScreenBase.h"
#include "net/Message.h"
#include "net/handler/CommandTable.h"
#include "screens/NoticeBubble.h"
#include "screens/PlayerRequests.h"
#include "screens/StatusNotice.h"
#include "ui/Dialogs.h"
#include "world/World.h"

namespace {

// The player's character has to exist, since the pointer is followed unchecked.
Character &Player() {
    return *Character::MyCharacter();
}

// Its members and what they wrote follow. Not read yet: no page shows them.
void ReadOwnClan(Message &message) {
    constexpr int none = -1;
    MessageReader &reader = message.Reader();
    StatusNotice::Hide();
    const int id = reader.ReadInt();
    // An id of -1 means no clan, and nothing follows it in the message.
    if (id == none) {
        Player().clan = nullptr;
        return;
    }
    const auto clan = Make<ClanInfo>();
    clan->id = id;
    clan->name = reader.ReadUtf();
    clan->slogan = reader.ReadUtf();
    clan->iconId = reader.ReadUnsignedByte();
    clan->powerText = reader.ReadUtf();
    clan->leaderName = reader.ReadUtf();
    clan->memberCount = reader.ReadUnsignedByte();
    clan->maxMembers = reader.ReadUnsignedByte();
    // The role belongs to the player and not to the clan, but it is sent among the clan's fields
    // and has to be read at this place.
    Player().server->clanRole = reader.ReadByte();
    clan->capsules = reader.ReadInt();
    clan->level = reader.ReadByte();
    // Put in place only when all fields are read, so a failure on the way leaves the old clan
    // standing.
    Player().clan = clan;
}

void InviteIntoClan(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string text = reader.ReadUtf();
    const int clanId = reader.ReadInt();
    // The text and the clan's id are already in variables, so this last number can be read inside
    // the call without upsetting the order.
    PlayerRequests::AskYesNo12002(text, clanId, reader.ReadInt());
}

void InviteToFight(Message &message) {
    MessageReader &reader = message.Reader();
    // All three are read here, in the order they are declared, because the text behind them is
    // passed in the middle of the arguments below.
    const int kind = reader.ReadByte(), charId = reader.ReadInt(), value = reader.ReadInt();
    PlayerRequests::ShowCharacterRequest(charId, value, reader.ReadUtf(), kind);
}

// To everybody; the server itself has no name.
void HearWorldChat(Message &message) {
    MessageReader &reader = message.Reader();
    if (ScreenBase::IsInGame()) Dialogs::End();
    const std::string name = reader.ReadUtf(), text = reader.ReadUtf();
    StatusNotice::Hide();
    // Nothing about a speaker is read in this case; the text is shown as a plain notice.
    if (name.empty()) return NoticeBubble::ShowNotice(text);
    // Made only to show the bubble, with looks taken from the message, so it works for somebody
    // who isn't on this map.
    const auto speaker = Make<Character>();
    speaker->name = name;
    speaker->charId = reader.ReadInt();
    speaker->head = reader.ReadShort();
    speaker->avatarId = reader.ReadShort();
    speaker->body = reader.ReadShort();
    speaker->backItem = reader.ReadShort();
    speaker->leg = reader.ReadShort();
    // The two bytes are tested against different values: 0 marks server chat, while 1 sets the
    // mark.
    const bool isServerChat = reader.ReadByte() == 0, isMarked = reader.ReadByte() == 1;
    speaker->looks->hasMarkIcon = isMarked;
    // The speaker above is a separate object, so whoever really stands on the map under that id
    // gets the mark as well.
    if (const Ref<Character> present = World::FindActor(speaker->charId))
        present->looks->hasMarkIcon = isMarked;
    NoticeBubble::chatBubble->ShowTextFor(text, speaker, isServerChat);
}

}  // namespace

void CommandFamilies::AddPeople(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {
                                             {-59, InviteToFight},
                                             {-57, InviteIntoClan},
                                             {-53, ReadOwnClan},
                                             {92, HearWorldChat},
                                         });
}
