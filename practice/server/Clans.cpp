// Clans: finding, founding and joining one, its board, and beans for those who ask.

#include <algorithm>
#include <array>
#include <fmt/format.h>
#include <utf8proc.h>
#include <utility>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "core/Utf8.h"
#include "practice/server/Answers.h"
#include "practice/server/Clan.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// A wish for beans is fulfilled at beansWanted; until then its sender can't post another.
constexpr int emblems = -46, search = -47, members = -50, board = -51, change = -52, own = -53,
              invitation = -57, beansWanted = 5, mostMembers = 50, emblemPrice = 1'000;

// Small letters without accents: many players leave them out when they search.
std::string Plain(const std::string &text) {
    const std::string lower = Utf8::Lower(text);
    std::string plain;
    for (std::size_t position = 0; position < lower.size();) {
        const char32_t letter = Utf8::Next(lower, position);
        std::array<utf8proc_int32_t, 4> parts{};  // the letter itself comes first
        // Splits an accented letter into its base and its marks, of which only the base is kept: ế
        // gives e, a circumflex and an acute, and becomes e.
        utf8proc_decompose_char(static_cast<utf8proc_int32_t>(letter), parts.data(), parts.size(),
                                UTF8PROC_DECOMPOSE, nullptr);
        // Unicode has no decomposition for đ, so it is replaced by hand. Lowering the text first
        // covers the capital as well: "Đế" ends as "de".
        plain += Utf8::Encode(letter == U'đ' ? U'd' : static_cast<char32_t>(parts[0]));
    }
    return plain;
}

// Adds up the present power on each call, nothing is cached. Every member must be known to the
// world, as the result of FindPerson is used unchecked.
std::int64_t PowerOf(const World &world, const Clan &clan) {
    std::int64_t power = 0;
    for (const Clan::Member &member : clan.members) power += world.FindPerson(member.person)->power;
    return power;
}

// The lowest rank value wins, and among equals the one who stands first, which is who joined
// earliest. Right after a leader has left this therefore names the heir: a deputy if there is one,
// else the oldest member. The clan must not be empty.
Person &LeaderOf(const World &world, const Clan &clan) {
    return *world.FindPerson(std::ranges::min_element(clan.members, {}, &Clan::Member::rank)->person);
}

void WriteClan(Payload &payload, const World &world, const Clan &clan) {
    payload.Text(clan.name).Text(clan.slogan).Byte(clan.emblem);
    payload.Text(TextFormat::FormatThousandsLong(PowerOf(world, clan))).Text(LeaderOf(world, clan).name);
    payload.Byte(static_cast<int>(clan.members.size())).Byte(mostMembers);
}

// The clan's own page, the member list and the news of changes all use this layout, so a change
// here alters all three.
void WriteMember(Payload &payload, const World &world, const Clan::Member &member) {
    constexpr int ownFace = -1, capsules = 0;
    const Person &person = *world.FindPerson(member.person);
    payload.Int(person.id)
        .Short(person.Head())
        .Short(ownFace)
        .Short(person.BodyPart())
        .Short(person.LegPart());
    payload.Text(person.name).Byte(member.rank).Text(TextFormat::FormatThousandsLong(person.power));
    payload.Int(member.beansGiven).Int(member.beansReceived).Int(capsules).Int(capsules);
    payload.Int(static_cast<int>(member.joinedAt));
}

void WriteMessage(Payload &payload, const World &world, Clan &clan, const Clan::Message &message) {
    constexpr int timesBeginAt = 1'000'000'000, colour = 0, isNews = 1;
    // May be null: candidates are not members yet, and a writer may have left since. Both are
    // shown with the ordinary rank.
    const Clan::Member *sender = clan.Find(message.sender);
    payload.Byte(message.kind)
        .Int(message.id)
        .Int(message.sender)
        .Text(world.FindPerson(message.sender)->name);
    // Times on the board count from a later start than the usual epoch: 1,700,000,000 is sent as
    // 700,000,000.
    payload.Byte(sender ? sender->rank : Clan::Ordinary)
        .Int(static_cast<int>(message.writtenAt - timesBeginAt));
    // What follows depends on the kind. Words bring their text, a wish for beans its progress, and
    // a request to join adds nothing.
    if (message.kind == Clan::Message::Words) payload.Text(message.words).Byte(colour);
    if (message.kind == Clan::Message::WantsBeans) payload.Byte(message.beans).Byte(beansWanted).Byte(isNews);
}

void TellMembers(const World &world, const Clan &clan, int command, const Payload &payload) {
    for (const Clan::Member &member : clan.members) world.FindPerson(member.person)->Tell(command, payload);
}

// Serves new messages and changed ones alike. The id within stays the same when a bean is added.
void TellMessage(const World &world, Clan &clan, const Clan::Message &message) {
    Payload payload;
    WriteMessage(payload, world, clan, message);
    TellMembers(world, clan, board, payload);
}

void TellMember(const World &world, const Clan &clan, const Clan::Member &member) {
    constexpr int updated = 2;
    Payload payload;
    payload.Byte(updated);
    WriteMember(payload, world, member);
    TellMembers(world, clan, change, payload);
}

void TellEverything(World &world, Clan &clan) {
    // Remembers the sum that is about to be told, otherwise StepClans would send everything again
    // at its next look.
    clan.toldPower = PowerOf(world, clan);
    for (const Clan::Member &member : clan.members)
        if (auto *player = dynamic_cast<Player *>(world.FindPerson(member.person))) TellClan(world, *player);
}

// On the back, where others see it.
void WearEmblem(Person &person, int emblem) {
    // The emblem is set before DressedAnew, and the looks are told last, when the person already
    // carries the new one.
    person.emblem = emblem;
    person.DressedAnew();
    // Somebody who is in no zone has nobody around to be told.
    if (person.zone) person.zone->TellLooks(person);
    auto *player = dynamic_cast<Player *>(&person);
    if (!player) return;
    player->TellBackThing();
    player->TellStats();
}

void Post(const World &world, Clan &clan, Clan::Message::Kind kind, int sender,
          const std::string &words = "") {
    constexpr int mostMessages = 20;
    // Ids count up within the clan and are not reused, so a delayed answer can't hit a newer
    // message by mistake.
    clan.board.push_front({kind, clan.nextMessage++, sender, words});
    // The 21st message pushes out the oldest, even a wish that is still open. Whoever looks up a
    // message by its id has to expect that it is gone.
    if (clan.board.size() > mostMessages) clan.board.pop_back();
    TellMessage(world, clan, clan.board.front());
}

// False without a clan. With one, the player must be in its list, which holds because Join and
// Part change the list and the person's clan together.
bool Leads(Clan *clan, const Player &player) {
    return clan && clan->Find(player.id)->rank == Clan::Leader;
}

bool IsAsking(const Clan &clan, Clan::Message::Kind kind, int sender) {
    return std::ranges::any_of(clan.board, [&](const Clan::Message &message) {
        // A wish with all five beans no longer counts, so its sender may ask again. Requests to
        // join never get beans and count as long as they are on the board.
        return message.kind == kind && message.sender == sender && message.beans < beansWanted;
    });
}

// Used by players and, after a delay, by the world's own people. The giver is known only by id, so
// everything is checked here at the moment of giving.
void GiveBean(const World &world, Clan &clan, int message, int giver) {
    const auto wish = std::ranges::find(clan.board, message, &Clan::Message::id);
    // The wish may have dropped off the board or been filled in the meantime, and nobody gives to
    // himself.
    if (wish == clan.board.end() || wish->kind != Clan::Message::WantsBeans || wish->beans == beansWanted ||
        wish->sender == giver)
        return;
    constexpr int beans = 21;
    if (auto *player = dynamic_cast<Player *>(world.FindPerson(giver))) {
        // Only players pay with a bean from their bag, and without one the wish stays as it was.
        // Others give without limit.
        if (player->TakeAway(beans, 1) == 0) return player->Notice("Bạn không còn hạt đậu thần nào để cho");
        player->TellBag();
    }
    ++wish->beans;
    // Runs the same steps for both sides, each pair naming the person and the counter that goes
    // up.
    for (auto [person, beans] : {std::pair(giver, &Clan::Member::beansGiven),
                                 std::pair(wish->sender, &Clan::Member::beansReceived)}) {
        Clan::Member *member = clan.Find(person);
        // Giver or sender may have left the clan since; then there is no counter to raise, but the
        // bean still counts for the wish.
        if (!member) continue;
        ++(member->*beans);
        TellMember(world, clan, *member);
    }
    if (auto *player = dynamic_cast<Player *>(world.FindPerson(wish->sender))) {
        player->Gain(NewItem(beans));
        player->TellBag();
    }
    TellMessage(world, clan, *wish);
}

void ForgetCandidate(World &world, Clan &clan, int person) {
    const auto forgotten = std::erase_if(clan.board, [=](const Clan::Message &message) {
        return message.kind == Clan::Message::WantsToJoin && message.sender == person;
    });
    // Sends the whole clan again, but only if a request was really removed. TellMessage can't
    // report a removal, as it needs a message that exists.
    if (forgotten > 0) TellEverything(world, clan);
}

// The one way into a clan, for founders, guests and candidates. It keeps the member list and the
// person's clan in step, and tells both sides.
void Join(World &world, Clan &clan, Person &person) {
    constexpr int joins = 0;
    // Does nothing for somebody who already has a clan, so callers with a delay need not check
    // again.
    if (world.FindClan(person.clan)) return;
    // Has to be asked before the newcomer is added. Whoever enters an empty clan leads it, which
    // is how a founder gets his rank.
    const bool isFirst = clan.members.empty();
    clan.members.push_back({person.id, isFirst ? Clan::Leader : Clan::Ordinary});
    person.clan = clan.id;
    Payload payload;
    payload.Byte(joins);
    WriteMember(payload, world, clan.members.back());
    for (const Clan::Member &member : clan.members) {
        // The newcomer is left out here and gets the complete clan below, if it is a player.
        if (member.person == person.id) continue;
        Person &other = *world.FindPerson(member.person);
        other.Tell(change, payload);
        other.Notice(fmt::format("{} đã vào bang", person.name));
    }
    WearEmblem(person, clan.emblem);
    ForgetCandidate(world, clan, person.id);
    if (auto *player = dynamic_cast<Player *>(&person)) {
        TellClan(world, *player);
        return player->Notice(fmt::format("Bạn đã {} bang {}", isFirst ? "lập" : "vào", clan.name));
    }
    // People of the world ask for beans as soon as they are in, which gives players something to
    // answer.
    Post(world, clan, Clan::Message::WantsBeans, person.id);
}

// Used for leaving and for being expelled. Takes the person out, tells those who stay, and sees to
// it that a clan with members has a leader.
void Part(World &world, Clan &clan, Person &person) {
    constexpr int leaves = 1;
    const auto member = std::ranges::find(clan.members, person.id, &Clan::Member::person);
    if (member == clan.members.end()) return;
    // Members are told the position and not the id, so it must be taken before the erase shifts
    // those behind. The third of five goes out as 2.
    const int index = static_cast<int>(member - clan.members.begin());
    clan.members.erase(member);
    person.clan = -1;
    TellMembers(world, clan, change, Payload().Byte(leaves).Byte(index));
    for (const Clan::Member &other : clan.members)
        world.FindPerson(other.person)->Notice(fmt::format("{} đã rời bang", person.name));
    WearEmblem(person, 0);
    if (auto *player = dynamic_cast<Player *>(&person)) TellClan(world, *player);
    // An emptied clan stays in the world's list, but searches and the check for used names pass
    // over it.
    if (clan.members.empty()) return;
    Person &leader = LeaderOf(world, clan);
    Clan::Member &heir = *clan.Find(leader.id);
    // Makes the heir leader and looks at the old rank in one go. If it was leader already,
    // somebody else has left and there is no news.
    if (std::exchange(heir.rank, Clan::Leader) == Clan::Leader) return;
    TellMember(world, clan, heir);
    leader.Notice(fmt::format("Bạn là bang chủ mới của bang {}", clan.name));
}

void ListEmblems(Player &player, int action) {
    constexpr int count = 8, gems = 0, rubies = 0, noPicture = -1;
    Payload list;
    list.Byte(action).Byte(count);
    // Prices rise with the number: emblem 3 costs 3,000 gold and is listed with HP +3%.
    for (int emblem = 1; emblem <= count; ++emblem)
        list.Byte(emblem)
            .Text(fmt::format("Biểu tượng {}", emblem))
            .Int(emblemPrice * emblem)
            .Int(gems)
            .Text(fmt::format("HP +{}%", emblem))
            .Int(rubies)
            .Short(noPicture);
    player.Tell(emblems, list);
}

// Takes the gold only if there is enough. On false nothing has been changed, so the caller can
// simply refuse.
bool PayForEmblem(Player &player, int emblem) {
    const int price = emblemPrice * emblem;
    if (player.gold < price) return false;
    player.gold -= price;
    player.TellMoney();
    return true;
}

void Found(World &world, Player &player, int emblem, const std::string &name) {
    if (world.FindClan(player.clan)) return;
    const auto hasIt = [&](const Clan &clan) {
        // Names are compared without regard to case, and that of a clan without members is free
        // again.
        return !clan.members.empty() && Utf8::Lower(clan.name) == Utf8::Lower(name);
    };
    if (std::ranges::any_of(world.clans, hasIt)) return player.Notice("Tên bang này đã có người dùng");
    // Paid only after the name has been accepted, so a refused name costs nothing.
    if (!PayForEmblem(player, emblem)) return player.Notice("Bạn không đủ vàng để lập bang");
    world.clans.push_back(
        {.id = world.NewId(), .name = name, .slogan = "Cùng nhau lớn mạnh", .emblem = emblem});
    Join(world, world.clans.back(), player);
    constexpr int secondsToHearOfIt = 5;
    // Keeps the id and looks the clan up again after five seconds, as it may have changed by then.
    world.Later(secondsToHearOfIt, [&world, id = player.clan] {
        Clan *clan = world.FindClan(id);
        // Everybody without a clan who is not a player asks to join. The board holds 20 messages,
        // so with more candidates only the last ones remain on it.
        for (const Person *person : world.People())
            if (clan && !world.FindClan(person->clan) && !dynamic_cast<const Player *>(person))
                Post(world, *clan, Clan::Message::WantsToJoin, person->id);
    });
}

}  // namespace

// The pointer leads into the member list and is good only until somebody joins or leaves.
Clan::Member *Clan::Find(int person) {
    const auto found = std::ranges::find(members, person, &Member::person);
    return found == members.end() ? nullptr : &*found;
}

// Sends the player the complete state: the clan, his own rank, all members and the board. Without
// a clan it sends only -1, which is also how Part lets a player know that he is out.
void TellClan(World &world, Player &player) {
    constexpr int none = -1;
    Clan *clan = world.FindClan(player.clan);
    if (!clan) return player.Tell(own, Payload().Int(none));
    Payload payload;
    payload.Int(clan->id);
    WriteClan(payload, world, *clan);
    payload.Byte(clan->Find(player.id)->rank).Int(clan->capsules).Byte(clan->level);
    for (const Clan::Member &member : clan->members) WriteMember(payload, world, member);
    payload.Byte(static_cast<int>(clan->board.size()));
    for (const Clan::Message &message : clan->board) WriteMessage(payload, world, *clan, message);
    player.Tell(own, payload);
}

void StepClans(World &world) {
    constexpr int seconds = 10;
    // Looks once in ten seconds. Power changes without the clan hearing of it, so the sum is
    // compared with the one last told, and an unchanged clan causes no messages.
    if (world.stepCount % (seconds * World::stepsPerSecond) != 0) return;
    for (Clan &clan : world.clans)
        if (clan.toldPower != PowerOf(world, clan)) TellEverything(world, clan);
}

void TellOwnClan(World &world, Player &player, MessageReader &) {
    TellClan(world, player);
}

void FindClans(World &world, Player &player, MessageReader &reader) {
    // The search and the names go through the same simplification, so "rong" finds "Rồng". An
    // empty search matches each clan that has members.
    const std::string part = Plain(reader.ReadUtf());
    std::vector<const Clan *> found;
    for (const Clan &clan : world.clans)
        if (!clan.members.empty() && Plain(clan.name).find(part) != std::string::npos) found.push_back(&clan);
    Payload payload;
    payload.Byte(static_cast<int>(found.size()));
    for (const Clan *clan : found) {
        payload.Int(clan->id);
        WriteClan(payload, world, *clan);
        payload.Int(static_cast<int>(clan->foundedAt));
    }
    player.Tell(search, payload);
}

void ListMembers(World &world, Player &player, MessageReader &reader) {
    const Clan *clan = world.FindClan(reader.ReadInt());
    // An unknown clan is answered with the player's stats in place of a list.
    if (!clan) return player.TellStats();
    Payload payload;
    payload.Byte(static_cast<int>(clan->members.size()));
    for (const Clan::Member &member : clan->members) WriteMember(payload, world, member);
    player.Tell(members, payload);
}

void LeadClan(World &world, Player &player, MessageReader &reader) {
    enum Action { emblemsForNew = 1, found, emblemsForOwn, alter };
    const int action = reader.ReadByte();
    // These two only ask for the list, so they are answered before an emblem and a text are read.
    if (action == emblemsForNew || action == emblemsForOwn) return ListEmblems(player, action);
    const int emblem = reader.ReadUnsignedByte();
    const std::string text = reader.ReadUtf();
    if (action == found) return Found(world, player, emblem, text);
    Clan *clan = world.FindClan(player.clan);
    if (action != alter || !Leads(clan, player)) return;
    // Only a different emblem has to be paid for; changing the slogan alone is free. If the gold
    // is missing, the slogan stays as it was too.
    if (emblem != clan->emblem && !PayForEmblem(player, emblem))
        return player.Notice("Bạn không đủ vàng để đổi biểu tượng");
    clan->emblem = emblem;
    // The emblem is kept with each person as well, so all members have to put on the new one.
    for (const Clan::Member &member : clan->members) WearEmblem(*world.FindPerson(member.person), emblem);
    // Without a text the old slogan remains.
    if (!text.empty()) clan->slogan = text;
    TellMembers(world, *clan, emblems, Payload().Byte(alter).Byte(clan->emblem).Text(clan->slogan));
}

// Clans of the world's own people take everybody, and help whoever asks.
void WriteToClan(World &world, Player &player, MessageReader &reader) {
    enum Action { words, wantsBeans, wantsToJoin };
    constexpr int secondsToAnswer = 3;
    const int action = reader.ReadByte();
    // Comes before the player's own clan is looked up, since somebody who wants to join has none.
    if (action == wantsToJoin) {
        const int id = reader.ReadInt();
        player.TellStats();
        Clan *clan = world.FindClan(id);
        if (!clan || clan->members.empty()) return;
        if (world.FindClan(player.clan)) return player.Notice("Bạn đã ở trong bang khác");
        player.Notice(fmt::format("Đã xin vào bang {}, hãy chờ bang trả lời", clan->name));
        // One open request for each candidate is enough; asking again adds no second one to the
        // board.
        if (IsAsking(*clan, Clan::Message::WantsToJoin, player.id)) return;
        Post(world, *clan, Clan::Message::WantsToJoin, player.id);
        // A player who leads decides for himself through AnswerCandidate. Under any other leader
        // the candidate is let in after three seconds.
        if (dynamic_cast<Player *>(&LeaderOf(world, *clan))) return;
        return world.Later(secondsToAnswer, [&world, &player, id] {
            if (Clan *clan = world.FindClan(id)) Join(world, *clan, player);
        });
    }
    Clan *clan = world.FindClan(player.clan);
    if (!clan) return player.TellStats();
    if (action == words) {
        Post(world, *clan, Clan::Message::Words, player.id, reader.ReadUtf());
        Advance(player, TaskStep::WriteToClan, clan->id);
        return;
    }
    // A wish blocks the next one until it has its five beans or has dropped off the board.
    if (IsAsking(*clan, Clan::Message::WantsBeans, player.id)) return player.Notice("Bạn đang xin đậu rồi");
    Post(world, *clan, Clan::Message::WantsBeans, player.id);
    // Each member who is not a player will give one bean. With seven of them the first five fill
    // the wish, and GiveBean turns the other two away.
    for (const Clan::Member &member : clan->members) {
        if (dynamic_cast<Player *>(world.FindPerson(member.person))) continue;
        world.Later(secondsToAnswer,
                    [&world, id = clan->id, wish = clan->board.front().id, giver = member.person] {
                        // The clan and the wish are found again by their ids, since references
                        // might not outlast the three seconds.
                        if (Clan *clan = world.FindClan(id)) GiveBean(world, *clan, wish, giver);
                    });
    }
}

void GiveBeans(World &world, Player &player, MessageReader &reader) {
    if (Clan *clan = world.FindClan(player.clan)) GiveBean(world, *clan, reader.ReadInt(), player.id);
}

void AnswerCandidate(World &world, Player &player, MessageReader &reader) {
    constexpr int accepts = 0;
    const int message = reader.ReadInt();
    Clan *clan = world.FindClan(player.clan);
    if (!Leads(clan, player)) return;
    const auto wish = std::ranges::find(clan->board, message, &Clan::Message::id);
    if (wish == clan->board.end() || wish->kind != Clan::Message::WantsToJoin) return;
    // The person is kept here because Join already removes the request, after which wish points to
    // nothing.
    Person &candidate = *world.FindPerson(wish->sender);
    if (reader.ReadByte() == accepts) {
        // Only the notice is needed, as Join itself turns away whoever has a clan.
        if (world.FindClan(candidate.clan)) player.Notice(candidate.name + " đã ở trong bang khác");
        Join(world, *clan, candidate);
    }
    // Matters for those who were refused or have another clan. After a successful Join the request
    // is gone already, and nothing is sent.
    ForgetCandidate(world, *clan, candidate.id);
}

void RankMember(World &world, Player &player, MessageReader &reader) {
    constexpr int expelled = -1;
    const int id = reader.ReadInt(), rank = reader.ReadByte();
    Clan *clan = world.FindClan(player.clan);
    Clan::Member *member = clan ? clan->Find(id) : nullptr;
    // A smaller number is a higher rank, and one can only act on those below: a deputy (1) on
    // ordinary members (2), but not on another deputy, the leader or himself.
    if (!member || rank > Clan::Ordinary || clan->Find(player.id)->rank >= member->rank) return;
    if (rank == Clan::Leader && !Leads(clan, player)) return;
    if (rank == expelled) {
        // Part erases the member, so the person is fetched first for the notice that follows.
        Person &person = *world.FindPerson(id);
        Part(world, *clan, person);
        return person.Notice(fmt::format("{} đã mời bạn ra khỏi bang {}", player.name, clan->name));
    }
    // Whoever hands over the lead becomes an ordinary member, so that the clan has one leader and
    // not two.
    if (rank == Clan::Leader) clan->Find(player.id)->rank = Clan::Ordinary;
    member->rank = static_cast<Clan::Rank>(rank);
    if (rank == Clan::Leader)
        world.FindPerson(id)->Notice(fmt::format("Bạn là bang chủ mới của bang {}", clan->name));
    // Handing over the lead changes two ranks, so all members are told anew and not just the
    // chosen one.
    for (const Clan::Member &each : clan->members) TellMember(world, *clan, each);
}

void InviteToClan(World &world, Player &player, MessageReader &reader) {
    enum Action { invites, accepts };
    const int action = reader.ReadByte();
    if (action == accepts) {
        if (Clan *clan = world.FindClan(reader.ReadInt())) Join(world, *clan, player);
        return;
    }
    Clan *clan = world.FindClan(player.clan);
    // The number that follows depends on the action: a person for an invitation, a clan for an
    // acceptance, which was dealt with above.
    Person *guest = action == invites ? world.FindPerson(reader.ReadInt()) : nullptr;
    if (!clan || !guest) return;
    // People of the world are not asked, they join at once. A player gets the question with the
    // clan's id, which comes back when he accepts.
    if (!dynamic_cast<Player *>(guest)) return Join(world, *clan, *guest);
    player.Notice(fmt::format("Đã mời {} vào bang", guest->name));
    guest->Tell(invitation, Payload()
                                .Text(fmt::format("{} mời bạn vào bang {}", player.name, clan->name))
                                .Int(clan->id)
                                .Int(player.id));
}

// A leader may go as well, as Part then names an heir.
void LeaveClan(World &world, Player &player, MessageReader &) {
    if (Clan *clan = world.FindClan(player.clan)) Part(world, *clan, player);
}

}  // namespace practice
