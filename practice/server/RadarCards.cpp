// A card for each kind of monster: whoever has defeated enough of them gets it, and better ones later.

#include <algorithm>
#include <bit>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int cards = 127, levels = 3;
enum Answer { lists, switches, improves, counts };

int NeededFor(int level) {
    return 3 * (level + 1);
}

int GradeOf(const MonsterKind &kind) {
    constexpr int best = 6;
    return std::min(static_cast<int>(std::bit_width(static_cast<unsigned>(kind.hp) / 200)), best);
}

// What each level adds to its owner.
constexpr int damage = 0, health = 2, healthLevel = 1;
int BonusOf(const MonsterKind &kind, int level) {
    return (level + 1) * (GradeOf(kind) + 1);
}

void TellCount(Player &player, int monster) {
    const auto &card = player.cards[monster];
    player.Tell(cards, Payload().Byte(counts).Short(monster).Byte(card.defeated).Byte(NeededFor(card.level)));
}

void List(Player &player) {
    constexpr int noPerson = 0;
    Payload list;
    list.Byte(lists).Short(static_cast<int>(MonsterKinds().size()));
    for (const MonsterKind &kind : MonsterKinds()) {
        const auto &card = player.cards[kind.id];
        list.Short(kind.id)
            .Short(monsterIcons + kind.id)
            .Byte(GradeOf(kind))
            .Byte(card.defeated)
            .Byte(NeededFor(card.level));
        list.Byte(noPerson).Short(kind.id).Text(kind.name);
        list.Text(fmt::format("{} có {} HP. Hạ đủ số để nâng thẻ.", kind.name,
                              TextFormat::FormatThousandsLong(kind.hp)));
        list.Byte(card.level).Byte(card.isActive).Byte(levels);
        for (int level = 0; level < levels; ++level)
            list.Short(level == healthLevel ? health : damage).Int(BonusOf(kind, level)).Byte(level);
    }
    player.Tell(cards, list);
}

}  // namespace

// The basic bonus is had with the card, the others while it is in use: clients paint green what counts.
void AddCards(const Player &player, Strength &whole) {
    for (const auto &[monster, card] : player.cards) {
        const int best = card.level == 0 ? -1 : card.isActive ? std::min(card.level, levels - 1) : 0;
        for (int level = 0; level <= best; ++level)
            (level == healthLevel ? whole.hp : whole.damage) += BonusOf(*FindMonsterKind(monster), level);
    }
}

void CountForCard(Player &player, int monster) {
    auto &card = player.cards[monster];
    card.defeated = std::min(card.defeated + 1, NeededFor(card.level));
    TellCount(player, monster);
}

// One that is full gets better; any other that is owned goes on and off.
void TendRadarCards(World &, Player &player, MessageReader &reader) {
    if (reader.ReadByte() == lists) return List(player);
    const int monster = reader.ReadShort();
    const MonsterKind *kind = FindMonsterKind(monster);
    if (!kind) return;
    auto &card = player.cards[monster];
    if (card.defeated >= NeededFor(card.level)) {
        card.defeated = 0;
        ++card.level;
        player.Tell(
            cards,
            Payload().Byte(improves).Short(monster).Byte(card.level).Byte(0).Short(monsterIcons + monster));
        TellCount(player, monster);
        player.TellStats();
    } else if (card.level > 0) {
        card.isActive = !card.isActive;
        player.Tell(cards, Payload().Byte(switches).Short(monster).Byte(card.isActive));
        player.TellStats();
    }
}

}  // namespace practice
