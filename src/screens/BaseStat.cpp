/*
 * Works out what a raise of a base value costs and sends the requests for it. Each object is a
 * snapshot: the constructor reads the character, then counts raises already asked for as if they
 * were paid. Raise notes the expected result in a table shared by all snapshots, and
 * RaisesUnderWay compares that with the current value, so a new snapshot knows of requests made
 * through an older one.
 */
#include "screens/BaseStat.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

#include "actors/Disciple.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "auto/StatRaising.h"
#include "core/TextFormat.h"
#include "net/RequestService.h"
#include "net/Transaction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

// The server tells the steps with the player; they hold for disciples too.
BaseStat::BaseStat(const Character &whose, int kind)
    : kind(kind), isForDisciple(!whose.isMe), potential(static_cast<double>(whose.potential)) {
    static const Array<double> criticalCosts{50e6, 250e6, 1.25e9, 5e9,   15e9,  30e9,  45e9,
                                             60e9, 75e9,  90e9,   110e9, 130e9, 150e9, 170e9};
    const ServerValues &steps = *Player::Me()->server;
    const auto is = [&](const char *newName, const char *newWord, int icon, double now, int newStep) {
        name = newName;
        wordInQuestion = newWord;
        iconId = icon;
        value = now;
        step = newStep;
    };
    const auto costs = [&](double next, double risesBy) {
        cost = next;
        dearer = risesBy;
    };
    const int factor = steps.upgradeCostFactor;
    switch (kind) {
        case Health:
            is("HP", "HP", 567, whose.baseHp, steps.hpUpgradeStep);
            costs(value + 1000, 20);
            break;
        case Energy:
            is("KI", "KI", 569, whose.baseMp, steps.mpUpgradeStep);
            costs(value + 1000, 20);
            break;
        case Damage:
            is("Dame", "sức đánh", 568, whose.baseDamage, steps.damageUpgradeStep);
            costs(value * factor, factor);
            break;
        case Armour:
            is("Giáp", "giáp", 721, whose.baseArmor, steps.upgradeFlagA);
            costs((value + 5) * 100'000, 100'000);
            break;
        default:
            is("Crit", "chí mạng", 719, whose.baseCrit, steps.upgradeFlagB);
            // Indexed by the present value: 3 costs 5e9. The clamp keeps the index inside the
            // table, so from 13 upwards the last price holds.
            costs(criticalCosts[std::clamp(whose.baseCrit, 0, criticalCosts.Size() - 1)], 0);
    }
    // Must follow the switch, which sets value and step. The points are reduced before cost moves
    // on, because CostOf starts from the old cost. With 1000 health and two raises under way, 2 *
    // 2000 + 20 = 4020 points are taken off and the next raise costs 2040.
    const int underWay = RaisesUnderWay();
    potential -= CostOf(underWay);
    cost = kind == Critical
               ? criticalCosts[std::clamp(whose.baseCrit + underWay, 0, criticalCosts.Size() - 1)]
               : cost + dearer * underWay;
}

static const Character &Whose(bool isForDisciple) {
    if (isForDisciple) return *Disciple::MyDisciple();
    return *Player::Me();
}

BaseStat::BaseStat(bool isForDisciple, int kind) : BaseStat(Whose(isForDisciple), kind) {}

std::string BaseStat::ValueText() const {
    return fmt::format("{} gốc: {}{}", name, TextFormat::FormatThousands(value), kind == Critical ? "%" : "");
}

std::string BaseStat::PriceText(int raises) const {
    const double sum = CostOf(raises);
    const std::string price = kind == Critical ? TextFormat::FormatAmountPrecise(std::llround(sum))
                                               : TextFormat::FormatThousands(sum);
    return fmt::format("{} tiềm năng: tăng {}", price, raises * step);
}

double BaseStat::CostOf(int raises) const {
    // The sum of a series in which each raise costs dearer more than the one before. Ten raises
    // from 2200, each 20 dearer, come to 22000 + 20 * 10 * 9 / 2 = 22900.
    return raises * cost + dearer * raises * (raises - 1) / 2;
}

BaseStat::Request &BaseStat::LastRequest(bool isForDisciple, int kind) {
    // One entry for each kind, for player and disciple apart. It outlives the snapshots, and kind
    // has to be below Count.
    static Table<Table<Request, Count>, 2> requests;
    return requests[isForDisciple][kind];
}

int BaseStat::RaisesUnderWay() const {
    const Request &last = LastRequest(isForDisciple, kind);
    // Nothing counts as pending once the wait is over or the value has reached the expected
    // result.
    if (last.wait.IsOver() || last.result <= value) return 0;
    // An expected 1300 with 1220 reached and a step of 20 leaves 4 raises. A step of 0 is taken as
    // 1, so there is no division by zero.
    return static_cast<int>(std::ceil((last.result - value) / std::max(step, 1)));
}

void BaseStat::Raise(int count) const {
    if (!Transaction::BeginUnanswered()) return;
    const BaseStat now(isForDisciple, kind);  // the player may have thought about it for a while
    // The entry holds a single result, so raises still pending are added to the new ones: from
    // 1000 with a step of 20, two pending and one new give 1060.
    LastRequest(isForDisciple, kind) = {Wait(Answers::Ending),
                                        now.value + (now.RaisesUnderWay() + count) * step};
    RequestService::SendAddPoints(isForDisciple, kind, count);
}

bool BaseStat::CanPay(double price) const {
    if (potential >= price) return true;
    Dialogs::ShowOk(fmt::format("Bạn chỉ có {} điểm tiềm năng. Hãy luyện tập thêm để có đủ {}",
                                TextFormat::FormatThousands(potential), TextFormat::FormatThousands(price)));
    return false;
}

void BaseStat::RaiseBy(int raises) const {
    if (CanPay(CostOf(raises))) Raise(raises);
}

int BaseStat::RaisesTo(double target) const {
    constexpr double most = 100;  // in one request
    // Raises under way are taken off: from 1000 to 1500 by 20 takes 25, and with 5 pending 20
    // remain. A target already reached ends up as 0 through the clamp, which also comes before the
    // cast so that a huge target fits an int.
    const double missing = std::ceil((target - value) / std::max(step, 1)) - RaisesUnderWay();
    int raises = static_cast<int>(std::clamp(missing, 0.0, most));
    while (raises > 0 && CostOf(raises) > potential) --raises;
    return raises;
}

void BaseStat::AskToRaise() const {
    if (!CanPay(cost)) return;
    // The answer comes later, so the lambda carries a copy of this snapshot instead of a pointer
    // to it.
    Dialogs::Ask(
        fmt::format("Bạn có muốn dùng {} tiềm năng để tăng vào {} {} không?",
                    TextFormat::FormatThousands(cost), step, wordInQuestion),
        "Tăng", [stat = *this] { stat.Raise(1); }, "Hủy");
}

ObjectList<Ref<Command>> BaseStat::RaiseButtons() const {
    constexpr double tooLong = 1e6;  // for a button
    ObjectList<Ref<Command>> buttons;
    if (kind == Critical || potential < CostOf(10)) return buttons;
    for (int count : {1, 10, 100}) {
        const double price = CostOf(count);
        // The price grows with the count, so when one is too dear the larger ones are too.
        if (potential < price) break;
        buttons.AddElement(
            Make<Command>(fmt::format("Tăng\n{} {}\n-{}", count * step, name,
                                      price < tooLong ? TextFormat::FormatThousands(price)
                                                      : TextFormat::FormatAmountPrecise(std::llround(price))),
                          [stat = *this, count] { stat.Raise(count); }));
    }
    buttons.AddElement(Make<Command>("Tăng\ntới\nmức", [kind = kind, isForDisciple = isForDisciple] {
        StatRaising::Ask(kind, isForDisciple);
    }));
    return buttons;
}
