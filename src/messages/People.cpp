// Friends, enemies, rankings, flags and chat; and what the page of another player shows.

#include <utility>

#include "actors/CharacterLooks.h"
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemTemplateTable.h"
#include "core/GameUtil.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "net/Wait.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/CharacterListPage.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "screens/gamepanel/FlagPage.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/gamepanel/RankingPage.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/playerpanel/PlayerInfoTab.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"
#include "world/World.h"

namespace {

void InviteIntoClan(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string text = reader.ReadUtf();
    // Text and clan id are read before the call, which leaves a single read among its arguments,
    // and so no doubt about their order.
    const int clanId = reader.ReadInt();
    PlayerRequests::AskToJoinClan(text, clanId, reader.ReadInt());
}

void InviteToFight(Message &message) {
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte(), charId = reader.ReadInt();
    // An int that isn't used, but stands between the character's id and the text.
    reader.ReadInt();
    PlayerRequests::AskToFight(charId, reader.ReadUtf(), kind);
}

void Say(Message &message) {
    MessageReader &reader = message.Reader();
    // The speaker may be unknown here, and then the words are dropped after reading.
    const Ref<Character> speaker = World::FindActor(reader.ReadInt());
    const std::string text = reader.ReadUtf();
    if (speaker) speaker->ShowChatBubble(text);
}

// To everybody; the server itself has no name. What others say leaves the player's dialog alone.
void HearWorldChat(Message &message) {
    MessageReader &reader = message.Reader();
    // Shared by the two cases that close a dialog: a notice from the server, and the player's own
    // words coming back.
    const auto endDialog = [] {
        if (ScreenBase::IsInGame()) Dialogs::EndNotice();
    };
    const std::string name = reader.ReadUtf(), text = reader.ReadUtf();
    if (name.empty()) {
        endDialog();
        // Told by hand, since the table below registers this command without an answer: a notice
        // without a name ends a wait of the player's, ordinary chat does not.
        Wait::Hear(Answers::ToPlayer);
        return NoticeBubble::ShowNotice(text);
    }
    // A character made for the bubble alone. The speaker may be on another map, so all that is
    // needed to draw them comes with the message.
    const auto speaker = Make<Character>();
    speaker->name = name;
    speaker->charId = reader.ReadInt();
    speaker->head = reader.ReadShort();
    speaker->avatarId = reader.ReadShort();
    speaker->body = reader.ReadShort();
    speaker->backItem = reader.ReadShort();
    speaker->leg = reader.ReadShort();
    // The two bytes have opposite senses: 0 in the first means server chat, while 1 in the second
    // means marked.
    const bool isServerChat = reader.ReadByte() == 0, isMarked = reader.ReadByte() == 1;
    if (speaker->charId == Player::Me()->charId) endDialog();
    speaker->looks->hasMarkIcon = isMarked;
    NoticeBubble::chatBubble->ShowTextFor(text, speaker, isServerChat);
}

void DescribePlayer(Message &message) {
    MessageReader &reader = message.Reader();
    // Set before the search, so the id is kept even when the character isn't here and the rest is
    // left unread.
    CharacterMenuPage::describedId = reader.ReadInt();
    const Ref<Character> player = World::FindCharacterById(CharacterMenuPage::describedId);
    if (!player) return;
    player->power = reader.ReadLong();
    player->levelText = reader.ReadUtf();
}

// What else can be done with the player whose page is open.
void ReadPlayerMenu(Message &message) {
    MessageReader &reader = message.Reader();
    Array<CharacterMenuPage::Offer> offers;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const std::string caption = reader.ReadUtf(), detail = reader.ReadUtf();
        // Inside braces the values are evaluated from left to right; caption and detail are read
        // before that all the same, in the order of the message.
        offers.push_back({caption, detail, reader.ReadShort()});
    }
    CharacterMenuPage::AddFromServer(offers);
}

// ---- Lists of the game panel.

using Page = GamePanel::Page;

// Friends carry the back item as a byte, enemies as a short.
Ref<Character> ReadAcquaintance(MessageReader &reader, bool isFriend) {
    const auto person = Make<Character>();
    person->charId = reader.ReadInt();
    person->head = reader.ReadShort();
    person->avatarId = reader.ReadShort();
    person->body = reader.ReadShort();
    person->leg = reader.ReadShort();
    // The flag must fit the list being read: with the wrong width, the name and all entries after
    // it would be read from the wrong place.
    person->backItem = isFriend ? reader.ReadUnsignedByte() : reader.ReadShort();
    person->name = reader.ReadUtf();
    return person;
}

Ref<BubbleText> Acquaintance(const Ref<Character> &person, const std::string &text, bool isOnline) {
    const auto row = Make<BubbleText>(text);
    row->character = person;
    row->isOnline = isOnline;
    return row;
}

void ReadFriends(Message &message) {
    MessageReader &reader = message.Reader();
    PeoplePage::People friends;
    // Rows and ids are built side by side and replace the old ones together, so that both name the
    // same friends.
    std::set<int> ids;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<Character> person = ReadAcquaintance(reader, true);
        // For friends the flag comes before the text, for enemies after it. Reading it first keeps
        // it in the order of the message.
        const bool isOnline = reader.ReadBoolean();
        friends.AddElement(Acquaintance(person, "Sức mạnh: " + reader.ReadUtf(), isOnline));
        ids.insert(person->charId);
    }
    FriendsPage::friends = friends;
    FriendsPage::ids = std::move(ids);
    PanelPage::ShowAwaited(Page::Friends);
}

void ChangeFriend(Message &message) {
    const int id = message.Reader().ReadInt();
    // The id is kept even when the list has no row for this friend. The online flag is read just
    // when there is a row to put it on.
    FriendsPage::ids.insert(id);
    if (const Ref<BubbleText> row = FriendsPage::Find(id)) row->isOnline = message.Reader().ReadBoolean();
}

void LoseFriend(Message &message) {
    const int id = message.Reader().ReadInt();
    // Taken out of both the ids and the rows, which ReadFriends filled together; then the page is
    // refreshed.
    FriendsPage::ids.erase(id);
    FriendsPage::friends.RemoveElement(FriendsPage::Find(id));
    PanelPage::Refresh(Page::Friends);
}

void ReadEnemies(Message &message) {
    MessageReader &reader = message.Reader();
    PeoplePage::People enemies;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<Character> person = ReadAcquaintance(reader, false);
        // Read before the call, so that the flag after it, the one read left among the arguments,
        // comes second.
        const std::string text = reader.ReadUtf();
        enemies.AddElement(Acquaintance(person, text, reader.ReadBoolean()));
    }
    EnemiesPage::enemies = enemies;
    PanelPage::ShowAwaited(Page::Enemies);
}

void ReadRanking(Message &message) {
    MessageReader &reader = message.Reader();
    const bool sendsChoice = reader.ReadByte() != 0;
    const std::string title = reader.ReadUtf();
    Array<RankingPage::Entry> entries;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // The entry is filled in place through the reference. It holds for this turn of the loop,
        // as the next emplace_back may move the entries elsewhere.
        RankingPage::Entry &entry = entries.emplace_back();
        entry.rank = reader.ReadInt();
        entry.playerId = reader.ReadInt();
        entry.head = reader.ReadShort();
        entry.avatarId = reader.ReadShort();
        entry.body = reader.ReadShort();
        entry.leg = reader.ReadShort();
        entry.name = reader.ReadUtf();
        entry.info = reader.ReadUtf();
        entry.detail = reader.ReadUtf();
    }
    RankingPage::Show(title, std::move(entries), sendsChoice);
}

void ReadFlags(Message &message) {
    constexpr int none = -1;
    MessageReader &reader = message.Reader();
    Array<Ref<Item>> flags;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const auto flag = Make<Item>();
        // Added before the template id is known, so a flag without a template still takes its
        // place, and the index in the list goes on matching the server's order.
        flags.push_back(flag);
        const int templateId = reader.ReadShort();
        if (templateId == none) continue;
        flag->itemTemplate = ItemTemplateTable::GetById(templateId);
        for (int options = reader.ReadByte(); options > 0; --options) {
            const int option = reader.ReadUnsignedByte();
            // The value of an option is an unsigned short here, but an int in ChangeItem; the two
            // can't share a reader as they are.
            flag->options.push_back(Make<ItemOption>(option, reader.ReadUnsignedShort()));
        }
    }
    FlagPage::flags = std::move(flags);
    PanelPage::ShowAwaited(Page::Flags);
}

void ReadCharacterLists(Message &message) {
    MessageReader &reader = message.Reader();
    // The count makes all lists at once, and the loop below fills them in place.
    Array<CharacterListPage::List> lists(reader.ReadUnsignedByte());
    for (CharacterListPage::List &list : lists) {
        const Array<std::string> title = GameUtil::Split(reader.ReadUtf(), "\n");
        // Two title lines come as one text: "Top\nWeek" gives "Top" and "Week", while "Top" alone
        // gets an empty second line.
        list.title = {title[0], title.Has(1) ? title[1] : ""};
        for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
            const int icon = reader.ReadShort();
            list.entries.push_back({icon, reader.ReadUtf()});
        }
    }
    CharacterListPage::lists = std::move(lists);
    // The lists are stored before this choice, as either view comes after them: the talents if the
    // player panel is open, else the page of the game panel.
    if (PlayerPanel::isShow) return PlayerInfoTab::ShowTalents();
    PanelPage::ShowTold(Page::CharacterList);
}

}  // namespace

void CommandFamilies::AddPeople(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Main, {{-96, ReadRanking, Answers::ToPlayer},
                            {-79, DescribePlayer, Answers::Person},
                            {-59, InviteToFight},
                            {-57, InviteIntoClan},
                            {92, HearWorldChat}});
    table.AddKinds(Stage::Early, -103, {{0, ReadFlags, Answers::Flags}});
    table.AddKinds(Stage::Main, -99, {{0, ReadEnemies, Answers::Enemies}});
    table.AddKinds(Stage::Main, -80,
                   {{0, ReadFriends, Answers::Friends}, {2, LoseFriend}, {3, ChangeFriend}});
    // Command -30 and command 112 also get kinds in AddPlayerStatus, so check both places before
    // giving out a new kind number.
    table.AddKinds(Stage::Main, -30, {{63, ReadPlayerMenu, Answers::Person}});
    table.AddKinds(Stage::Main, 112, {{1, ReadCharacterLists, Answers::ToPlayer}});
    table.Add(Stage::Late, {{44, Say}});
}
