/*
 * Turns what a client sends into a log line and, where there is one, an answer. World::Hear finds
 * the row for the command, and sometimes for the first payload byte, in one constant table; the
 * row holds both the wording for the log and the function to call. InWords fills the wording from
 * its own reader, so the function afterwards reads the same bytes from the start. Until a client's
 * zoom is known, requests with an answer are set aside in client.early, except the introduction.
 * Open calls an answer from within the server, with a request made up on the spot.
 */
#include <algorithm>
#include <fmt/format.h>

#include "core/Failure.h"
#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Lies outside the range of a payload byte, so it cannot be mistaken for a real kind.
constexpr int any = -1;

// Some features answer any client, others those who are in the world.
class Answer {
public:
    // For rows that name no function: such a request is written to the log and nothing else
    // happens.
    constexpr Answer() = default;
    // Neither this constructor nor the next is explicit, so a table row can simply name a
    // function. Whether it takes a Client or a Player decides which of the two is chosen.
    constexpr Answer(void (*toClient)(World &, Client &, MessageReader &)) : toClient(toClient) {}
    constexpr Answer(void (*toPlayer)(World &, Player &, MessageReader &)) : toPlayer(toPlayer) {}

    // Lets Hear log a request without an answer at once, as there is nothing that would have to
    // wait for the zoom.
    bool IsThere() const { return toClient || toPlayer; }
    // Compares only functions that take a client; an answer for players has a null toClient and is
    // never equal to a real function.
    bool Is(void (*other)(World &, Client &, MessageReader &)) const { return toClient == other; }
    // At most one of the two pointers is set, so at most one call is made. A request for a player
    // from a client that has none yet is dropped here without a word to the client, though Hear
    // has already logged it.
    void Give(World &world, Client &client, MessageReader &reader) const {
        if (toClient) toClient(world, client, reader);
        if (toPlayer && client.player) toPlayer(world, *client.player, reader);
    }

private:
    // Both start as null and a constructor sets one at most; Give relies on the other staying
    // null.
    void (*toClient)(World &, Client &, MessageReader &) = nullptr;
    void (*toPlayer)(World &, Player &, MessageReader &) = nullptr;
};

// For whatever leads elsewhere: whoever falls on the way lies where they fell, and whoever is on the way
// arrives first.
template <void (*answer)(World &, Player &, MessageReader &)>
void IfFree(World &world, Player &player, MessageReader &reader) {
    // Without a zone the player is on the way somewhere. The request is then ignored, not kept for
    // later. As the wrapped function is a template argument, the result has the plain signature
    // that the table expects.
    if (player.zone && player.IsAlive()) answer(world, player, reader);
}

// One row of the table. Hear takes the first row that fits, so if a command has rows with a fixed
// kind as well as one with any, the latter must come last.
struct Request {
    int command;
    int kind;  // the first byte, where it tells requests apart

    // For the log: {byte}, {short}, {int} and {text} stand for what the payload holds next, {secret} for a
    // text that nobody may read there: the name of a quick-play account is all that lets its player in. "..."
    // at the end: what follows depends on what came before.
    std::string_view words;
    Answer answer = {};
};

// What a client may say, and what we answer. A feature that is built gets its answers here.
constexpr Request requests[] = {
    // The first talk and logging in
    {-29, 0, "logs in as {secret} with {secret}, version {text}, kind {byte}", LogIn},
    {-29, 1, "founds the account {text} with {secret} ...", Register},
    {-29, 2, "is a client of type {byte}, zoom {byte} ...", Introduce},
    {-101, any, "wants a new quick-play account instead of {secret}, kind {byte}", MakeQuickPlayAccount},
    {126, any, "tells of its system: {text}"},
    {42, any, "answers the captcha ..."},
    {-85, any, "answers the captcha creature: {byte} {byte}"},
    {-38, any, "goes on after its data check, or enters with a character ...", ChooseCharacter},
    {-28, 2, "creates the character {text}, race {byte}, head {byte}", CreateCharacter},
    {69, any, "wants to see more, or its account deleted"},

    // Its data
    {-87, any, "wants the looks of figures", SendFigures},
    {-28, 6, "wants the map data", SendMapData},
    {-28, 7, "wants the skill data", SendSkillData},
    {-28, 8, "wants the item data", SendItemData},
    {-28, 10, "wants map {byte}", SendGround},
    {-28, 13, "is ready"},
    {-39, any, "shows the map", ShowOthers},
    {-74, any, "wants resources, step {byte}", SendResources},
    {-67, any, "wants icon {int}", SendIcon},
    {66, any, "wants the picture \"{text}\"", SendNamedPicture},
    {-32, any, "wants decoration {short}", SendDecoration},
    {-48, any, "wants the minimap, has \"{text}\"", SendMiniMap},
    {-111, any, "lists its picture sources ..."},
    {-66, any, "wants effect {short}", SendEffect},
    {-63, any, "wants what is carried, {byte}", SendBackItem},
    {11, any, "wants monster {byte}", SendMonster},
    {-62, any, "wants clan icon {byte}", SendClanIcon},
    {-110, any, "sends stored data ..."},
    {-120, any, "answers a ping"},
    {-121, any, "answers a ping"},
    {-113, any, "sorts its skills ...", SortSkills},
    {-78, any, "walked for {int} seconds"},
    {-114, any, "is still there"},
    {-41, any, "is of race {byte}"},

    // The world
    {-7, any, "moves ...", Move},
    {29, any, "wants the list of zones", ListZones},
    {21, any, "changes to zone {byte}", IfFree<ChangeZone>},
    {-23, any, "goes through a gateway", IfFree<GoThroughGateway>},
    {-33, any, "enters the gateway of its own world", IfFree<GoThroughGateway>},
    {-91, any, "travels to place {byte}", IfFree<ChooseFlight>},
    {-105, any, "wants to arrive at once", IfFree<ArriveAtOnce>},
    {-15, any, "goes home to revive", ReviveAtHome},
    {-16, any, "revives on the spot", ReviveHere},
    {67, any, "attacks monsters and players ..."},
    {-4, any, "attacks monsters and players ..."},
    {-60, any, "attacks players ...", AttackPlayers},
    {54, any, "attacks monsters ...", AttackMonsters},
    {34, any, "takes skill {short}", SelectSkill},
    {-45, any, "uses a special skill, event {byte} ...", UsePower},
    {125, any, "changes its form, kind {byte}"},
    {112, any, "its inner power: {byte}", ChangeTalent},
    {-30, 16, "adds points to {byte}: {short}", AddPoints},
    {-30, 18, "teaches its disciple {byte}: {short}", TeachDisciple},
    {-30, 63, "wants to know more of player {int}", StopWaiting},
    {-30, 64, "asks player {int} for {short}", StopWaiting},
    {18, any, "goes to player {int}", GoToPlayer},

    // Non-player characters, menus and dialogs
    {33, any, "talks to character {short}", TalkTo},
    {32, any, "answers character {short} with {byte}", Choose},
    {22, any, "chooses from the menu of {byte}: {byte}, {byte}", ChooseFromMenu},
    {27, any, "chooses entry {short}", Thank},
    {88, any, "answers question {short} with \"{text}\"", Thank},
    {-125, any, "fills in a form ...", Thank},
    {-28, 16, "pays with a card ...", RefuseCard},
    {-28, 18, "renames character {int} to {text}"},
    {-28, 37, "sets a protection code ...", RefuseLock},
    {-28, 39, "enters its protection code ...", RefuseLock},
    {-28, 41, "removes its protection code ...", RefuseLock},
    {53, any, "answers with \"{text}\""},
    {17, any, "answers with \"{text}\""},
    {76, any, "answers with a number or a gift code ...", RedeemCode},
    {77, any, "answers with a number or wants daily packs ...", SellDailyPacks},
    {37, any, "answers with {int}"},
    {50, any, "agrees"},
    {13, any, "hands over items ..."},
    {-96, any, "chooses \"{text}\", entry {byte}"},

    // Things, trade and companions
    {-43, any, "uses an item: {byte}, {byte}, {byte} ...", UseItem},
    {-20, any, "picks up {short}", PickUp},
    {6, any, "buys, kind {byte}, item {short} ...", Buy},
    {-40, any, "moves an item, kind {byte}, from {byte}", MoveItem},
    {7, any, "sells: {byte}, {byte}, {short}", Sell},
    {-81, any, "combines items, step {byte} ...", Combine},
    {-76, any, "takes the reward {byte}", RewardMerit},
    {-104, any, "locks its bag ...", RefuseLock},
    {-86, any, "trades, step {byte} ...", Trade},
    {-100, any, "sells through the market, step {byte} ...", TradeOnMarket},
    {-34, any, "tends its magic tree: {byte}", TendTree},
    {-107, any, "wants to see its disciple", DescribeDisciple},
    {-108, any, "tells its disciple: {byte}", CommandDisciple},
    {3, any, "its partner: {byte} ...", AskPartner},
    {96, any, "wants the list of bosses", ListBosses},

    // People
    {44, any, "says \"{text}\"", Chat},
    {-71, any, "tells the world \"{text}\"", TellTheWorld},
    {-72, any, "tells player {int} {secret}", Whisper},
    {-79, any, "wants to know player {int}", DescribePlayer},
    {-80, any, "its friends: {byte} ...", KeepFriends},
    {-99, any, "its enemies: {byte} ...", KeepEnemies},
    {-59, any, "challenges: {byte}, kind {byte}, player {int}", InviteToFight},
    {-118, any, "challenges player {int}", Challenge},
    {-103, any, "its flag: {byte} ...", TakeFlag},
    {-51, any, "writes to its clan: {byte} ...", WriteToClan},
    {-49, any, "answers request {int} to join its clan with {byte}", AnswerCandidate},
    {-54, any, "gives beans for request {int}", GiveBeans},
    {-56, any, "gives member {int} the rank {byte}", RankMember},
    {-57, any, "invites into its clan: {byte} ...", InviteToClan},
    {-47, any, "looks for clans named \"{text}\"", FindClans},
    {-50, any, "wants the members of clan {int}", ListMembers},
    {-46, any, "founds or changes a clan: {byte} ...", LeadClan},
    {-53, any, "wants to know clan {short}", TellOwnClan},
    {-55, any, "leaves its clan", LeaveClan},

    // Events and rewards
    {71, any, "its mission book: {byte} ...", OpenMissionBook},
    {72, any, "its mailbox: {byte} ...", DeliverMail},
    {73, any, "checks in: {byte} ...", CheckIn},
    {74, any, "its power milestones: {byte} ...", TellOfPower},
    {75, any, "gifts for being online: {byte} ...", TellOfTimeOnline},
    {78, any, "offers: {byte} ...", SellOfferPacks},
    {79, any, "its top-up milestones: {byte} ...", TellOfTopUps},
    {80, any, "the news board, page {byte}", ReadNews},
    {89, any, "scans with the radar: {byte} ...", ScanWithRadar},
    {91, any, "its collection: {byte}, page {byte} ...", ShowCollection},
    {103, any, "its first top-up: {byte} ...", RewardFirstTopUp},
    {104, any, "the lucky wheel: {byte}, tickets {byte}", SpinWheel},
    {105, any, "the event ranking: {byte}, page {byte}", RankEvent},
    {127, any, "its radar cards: {byte} ...", TendRadarCards},
    {-127, any, "the lucky round: {byte} ...", PickPrizes},
};

// Reads one value and thereby moves the reader on, so the order of the placeholders must be the
// order of the payload. A type other than the three numbers is read as text, which means that a
// misspelt number type would take the wrong bytes.
std::string Next(std::string_view type, MessageReader &payload) {
    if (type == "byte") return std::to_string(payload.ReadByte());
    if (type == "short") return std::to_string(payload.ReadShort());
    if (type == "int") return std::to_string(payload.ReadInt());
    // A secret is read like any other text before it is masked, or the placeholders after it would
    // start in the wrong place.
    const std::string text = payload.ReadUtf();
    return type == "secret" ? "***" : text;
}

// Takes the reader by value: what is read for the log must not be missing when the answer reads
// the payload.
std::string InWords(std::string_view words, MessageReader payload) {
    std::string line;
    // Each round copies the words before a placeholder, puts in its value and cuts both off. With
    // "changes to zone {byte}" and a 5, begin is 16 and end 21, the type between them is "byte",
    // and the line becomes "changes to zone 5". Each opening brace in the table needs its closing
    // one, since end is used unchecked.
    for (std::size_t begin; (begin = words.find('{')) != words.npos;) {
        const auto end = words.find('}', begin);
        line += words.substr(0, begin);
        line += Next(words.substr(begin + 1, end - begin - 1), payload);
        words.remove_prefix(end + 1);
    }
    line += words;
    // Bytes left over mean that wording and payload disagree. With three bytes for "changes to
    // zone {byte}" the failure ends in "and 2 bytes too many", and Hear then gives no answer.
    // Wordings that end in "..." are excused, so a row whose length varies needs them.
    if (!words.ends_with("...") && payload.Available() > 0)
        throw Failure(fmt::format("{}, and {} bytes too many", line, payload.Available()));
    return line;
}

}  // namespace

// Goes past the table, the log and the early queue. A Failure from the answer reaches the caller,
// since only Hear catches it.
void Open(World &world, Player &player, void (*answer)(World &, Player &, MessageReader &),
          std::uint8_t page) {
    // The two zeros follow the page for answers that read a little more than one byte. The reader
    // has a name because the answer takes it by reference, which a temporary could not satisfy.
    MessageReader request(Bytes{page, 0, 0});
    answer(world, player, request);
}

void World::Hear(Client &client, int command, const Bytes &payload) {
    const auto request = std::ranges::find_if(requests, [&](const Request &each) {
        // The test for an empty payload comes before its first byte is looked at; an empty one can
        // only fit a row with any.
        return each.command == command && (each.kind == any || (!payload.empty() && each.kind == payload[0]));
    });
    if (request == std::end(requests))
        return client.Write(fmt::format("says what nobody knows: {}, {} bytes", command, payload.size()));

    // A zoom of 0 means that the client has not introduced itself. Introduce must pass, or the
    // zoom would stay unknown and everything else would wait. What is set aside is not logged at
    // this point either.
    if (client.zoom == 0 && request->answer.IsThere() && !request->answer.Is(Introduce))
        return client.early.push_back({command, payload});

    MessageReader reader(payload);
    try {
        // The kind has done its work in the search, so wording and answer both begin at the byte
        // after it. For -30 with kind 16, the first {byte} is the second byte of the payload.
        if (request->kind != any) reader.ReadByte();
        // Logging comes first, so a payload that does not fit its wording fails before the answer
        // can change anything.
        client.Write(InWords(request->words, reader));
        request->answer.Give(*this, client, reader);
    } catch (const Failure &failure) {
        // Catches failures from the wording and from the answer alike, so a bad request ends here
        // as a log line. What an answer did before it failed stays done.
        client.Write(fmt::format("says {} wrongly: {}", command, failure.what()));
    }
}

}  // namespace practice
