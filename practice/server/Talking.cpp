// Those who stand about and have something to offer.

#include <algorithm>
#include <utility>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Carries on talks, whose answers come back in a later message. TalkTo looks up what somebody
// offers and sends it through Ask; Choose receives the index and lets Do carry out that choice.
// Other code can give Ask a handler of its own, which waits in player.question. Such a handler
// goes before the fixed choices when the same npc is answered.
constexpr int speaks = 38, offers = 32;

const Talk *TalkOf(int npc) {
    const auto found = std::ranges::find(Talks(), npc, &Talk::npc);
    return found == Talks().end() ? nullptr : &*found;
}

void Offer(Player &player, const Talk &talk, int face = 0) {
    std::vector<std::string> answers;
    for (const Choice &choice : talk.choices) answers.push_back(choice.caption);
    // The empty handler replaces an older one, so Choose finds nothing to call and turns to the
    // choices of the Talk.
    Ask(player, talk.npc, talk.greeting, answers, {}, face);
}

void Heal(Player &player) {
    const Strength whole = player.Whole();
    player.hp = whole.hp;
    player.mp = whole.mp;
    player.TellHealth();
}

// Once a day of the world's life.
void GiveGift(Player &player) {
    constexpr int beans = 21;
    // The flag is set and its old value read in one go, so a second request ends before anything
    // is given.
    if (std::exchange(player.hasGift, true)) return player.Notice("Con đã nhận quà rồi mà!");
    player.Gain(NewItem(beans, 5));
    player.gems += 5;
    player.TellBag();
    player.TellMoney();
    player.Notice("Bạn nhận được 5 đậu thần và 5 ngọc");
}

void Do(World &world, Player &player, const Choice &choice, int npc) {
    switch (choice.what) {
        case Choice::Nothing:
        case Choice::Say: break;
        case Choice::Heal: Heal(player); break;
        case Choice::GiveGift: GiveGift(player); break;
        case Choice::OpenShop: OpenShop(player, choice.value); break;
        case Choice::OpenChest: OpenChest(player); break;
        case Choice::Fly: Fly(world, player, choice.value); break;
        case Choice::ShowRanking: ShowRanking(world, player); break;
        case Choice::ShowMerits: ShowMerits(player); break;
        case Choice::OpenMarket: OpenMarket(world, player); break;
        case Choice::OpenMailbox: OpenMailbox(world, player); break;
        case Choice::OpenSmithy: OpenSmithy(player, choice.value); break;
        case Choice::OfferWheel: OfferWheel(player); break;
        case Choice::GrantWish: GrantWish(world, player, choice.value); break;
        case Choice::TakeDisciple: TakeDisciple(world, player); break;
        case Choice::ReadNews: Open(world, player, ReadNews); break;
        case Choice::OpenMissionBook: Open(world, player, OpenMissionBook); break;
    }
    // Every choice counts as a deed, even one that does nothing but speak.
    Advance(player, TaskStep::Choose, choice.what);
    if (*choice.words) Speak(player, npc, choice.words);
}

}  // namespace

void Speak(Player &player, int npc, const std::string &words) {
    constexpr int noFace = 0;
    player.Tell(speaks, Payload().Short(npc).Text(words).Short(noFace));
}

void Ask(Player &player, int npc, const std::string &words, const std::vector<std::string> &answers,
         std::function<void(int answer)> hear, int face) {
    Payload offer;
    offer.Short(npc).Text(words).Byte(static_cast<int>(answers.size()));
    for (const std::string &answer : answers) offer.Text(answer);
    // There is room for one question only: a new one replaces the last, whose handler will then
    // not be called.
    player.question = {npc, std::move(hear)};
    player.Tell(offers, offer.Short(face));
}

void Greet(Player &player, int npc, int face) {
    if (const Talk *talk = TalkOf(npc)) Offer(player, *talk, face);
}

void TalkTo(World &world, Player &player, MessageReader &reader) {
    const int npc = reader.ReadShort();
    constexpr int oldMaster = 0;
    // Teaching comes before the task, because a talk that moves the task on returns early and
    // would skip it.
    if (npc == oldMaster) Teach(player);
    // A talk that the task was waiting for ends here, so that the usual greeting does not follow
    // the words about the task.
    if (Advance(player, TaskStep::TalkTo, npc)) return;
    constexpr int magicTree = 4;
    if (npc == magicTree) return OfferHarvest(player);
    const Talk *talk = TalkOf(npc);
    talk ? Offer(player, *talk) : Speak(player, npc, "...");
}

void Choose(World &world, Client &client, MessageReader &reader) {
    const int npc = reader.ReadShort(), index = reader.ReadByte();
    // The question is emptied before its handler runs. The handler may therefore ask something new
    // without losing it, and a repeated answer does not run it twice. The index is passed on as it
    // came, so handlers must judge it themselves.
    if (client.player && client.player->question.npc == npc && client.player->question.hear)
        return std::exchange(client.player->question, {}).hear(index);
    const Talk *talk = TalkOf(npc);
    if (!talk || !client.player) return Thank(world, client, reader);
    Player &player = *client.player;
    if (!player.zone) return;  // on the way to another place
    // The index comes from the client and may be negative or too large; then nothing happens.
    if (index >= 0 && index < static_cast<int>(talk->choices.size()))
        Do(world, player, talk->choices[index], npc);
}

}  // namespace practice
