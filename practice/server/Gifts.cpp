// What the world gives away: mail, check-ins, milestones, codes and packs. What is taken lands in the bag.

#include <algorithm>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// The first byte of a request, and of most answers, in the windows for goals, packs and codes.
enum Action { opens, claims };
constexpr int beans = 21, peaches = 22, stones = 29;

// The windows' commands.
constexpr int welfare = 73, timeOnline = 75, dailyPacks = 77, topUp = 103;
// checksIn is also a key in player.gifts, under `welfare`, and says that today's check-in is done.
enum CheckInStep { showsDays, checksIn, claimsDays };
// buysCard and takesCardGift are keys in player.gifts too, under `topUp`, next to the goals 0 and
// 1 of RewardFirstTopUp. A new step or goal must not make two of these numbers meet.
enum TopUpStep { showsTopUps, claimsTopUp, showsCard, buysCard, takesCardGift };

struct Present {
    int item, quantity;
};

void Write(Payload &payload, const std::vector<Present> &presents) {
    payload.Byte(static_cast<int>(presents.size()));
    for (const Present &present : presents)
        payload.Short(present.item).Int(present.quantity).Add(Promise{present.item});
}

// As a list of one.
void Write(Payload &payload, const Present &present) {
    // The same form as for several, so one way of reading does for both.
    Write(payload, std::vector{present});
}

// The bag is told after each present, so a pack of three sends it three times.
void Give(Player &player, const Present &present) {
    player.Gain(NewItem(present.item, present.quantity));
    player.TellBag();
}

// ---- Goals, one after the other.

struct Goals {
    // Both the command of the window and the first half of the key in player.gifts. Two sets of
    // goals with the same command would close each other's presents.
    int command;
    const char *title, *next;  // the title says what is needed
    // A goal is known by its place here, also in player.gifts. A need put in between would shift
    // what players have already claimed.
    std::vector<int> needs;
    std::int64_t value;  // how far the player has come
    bool tellsValue = true;
    bool namesPresents = false;  // when one is claimed
    bool grows = false;          // what there is for each
};

// Goal 2 gives 3 beans. Goal 3 gives 4 stones and, where goals grow, also 10 peaches, 20 beans and
// 30 peaches. Goals count from 0.
std::vector<Present> PresentsFor(const Goals &goals, int goal) {
    std::vector<Present> presents{{goal % 2 == 0 ? beans : stones, goal + 1}};
    for (int more = 0; goals.grows && more < goal; ++more)
        presents.push_back({more % 2 == 0 ? peaches : beans, 10 * (more + 1)});
    return presents;
}

void TellOfGoals(Player &player, const Goals &goals, MessageReader &reader) {
    const int count = static_cast<int>(goals.needs.size());
    // The place is checked before it is used, as `goal` may be any byte that a client sends.
    const auto isReached = [&](int goal) { return goal < count && goals.needs[goal] <= goals.value; };
    Payload payload;
    if (reader.ReadByte() == claims) {
        const int goal = reader.ReadUnsignedByte();
        // insert notes the claim and tells at once whether it is the first. It must stand after
        // isReached: the other way round, asking too early would mark the goal as claimed and lose
        // its presents.
        const bool succeeds = isReached(goal) && player.gifts.insert({goals.command, goal}).second;
        payload.Byte(claims).Flag(succeeds).Byte(goal);
        if (!succeeds) return player.Tell(goals.command, payload);
        const std::vector<Present> presents = PresentsFor(goals, goal);
        for (const Present &present : presents) Give(player, present);
        if (goals.namesPresents) payload.Add(presents);
        return player.Tell(goals.command, payload);
    }
    payload.Byte(opens);
    if (goals.tellsValue) payload.Int(static_cast<int>(goals.value));
    payload.Byte(count);
    // Titles are known only at run time, so fmt cannot check them when compiling, which is what
    // fmt::runtime admits. A title with a malformed placeholder throws when the window opens.
    for (int goal = 0; goal < count; ++goal)
        payload
            .Text(fmt::format(fmt::runtime(goals.title), TextFormat::FormatThousandsLong(goals.needs[goal])))
            .Text(goals.next)
            .Flag(isReached(goal))
            .Flag(player.gifts.contains({goals.command, goal}))
            .Add(PresentsFor(goals, goal));
    player.Tell(goals.command, payload);
}

// ---- Packs for gems.

struct Pack {
    // Together with the window's command this is the key in player.packs, so the same pack is
    // counted apart in each window.
    int id;
    const char *name;
    int price;
    std::vector<Present> presents;
};
const Pack packs[] = {
    {1, "Gói nhà nông", 5, {{beans, 10}}},
    {2, "Gói trái cây", 8, {{peaches, 10}}},
    {3, "Gói thợ rèn", 12, {{stones, 5}, {beans, 1500}}},
    {4, "Gói đi xa", 20, {{beans, 5}, {peaches, 5}, {stones, 1}, {23, 2}, {24, 2}, {32, 1}, {33, 1}}},
    {5, "Gói hái nấm", 3, {{23, 5}, {24, 5}}},
    {6, "Gói bạn bè", 6, {{beans, 2}, {peaches, 2}}},
    {7, "Gói mùa trăng", 15, {{stones, 3}, {peaches, 3}, {beans, 3}}}};

// Some can be bought once, others a few times a day.
void SellPacks(Player &player, int command, int limit, MessageReader &reader) {
    constexpr int gems = 1, noItem = 0;
    Payload payload;
    if (reader.ReadByte() == opens) {
        payload.Byte(opens).Byte(static_cast<int>(std::size(packs)));
        for (const Pack &pack : packs) {
            // A pack that was not bought yet gets an entry of 0 here.
            const int bought = player.packs[{command, pack.id}];
            payload.Int(pack.id).Text(pack.name).Int(pack.price).Byte(gems).Short(noItem);
            // The two windows expect different forms: with a limit of one only whether it was
            // bought, otherwise how often and how often it may be.
            limit > 1 ? payload.Int(bought).Int(limit) : payload.Flag(bought > 0);
            payload.Add(pack.presents);
        }
        return player.Tell(command, payload);
    }
    const int id = reader.ReadInt();
    const auto pack = std::ranges::find(packs, id, &Pack::id);
    int &bought = player.packs[{command, id}];
    // The pack must be found before its price is read, so the order of these conditions matters.
    const bool succeeds = pack != std::end(packs) && player.gems >= pack->price && bought < limit;
    payload.Byte(claims).Flag(succeeds).Int(id).Text(succeeds ? "" : "Bạn không đủ ngọc");
    if (succeeds) {
        player.gems -= pack->price;
        player.TellMoney();
        for (const Present &present : pack->presents) Give(player, present);
        // Counted before it is written, so the answer carries the new number. `bought` refers to
        // the entry in player.packs, which needs no further storing.
        ++bought;
        if (limit > 1) payload.Int(bought);
        payload.Add(pack->presents);
    }
    player.Tell(command, payload);
}

}  // namespace

void TellOfPower(World &, Player &player, MessageReader &reader) {
    const std::vector<int> needs{500, 1'000, 5'000, 20'000, 100'000, 1'000'000};
    // The `false` leaves the player's power out of the message; it still decides which goals are
    // reached.
    TellOfGoals(player, {74, "Sức mạnh {}", "Tiếp tục luyện tập để nhận quà", needs, player.power, false},
                reader);
}

void TellOfTimeOnline(World &, Player &player, MessageReader &reader) {
    // Whole minutes only: after 899 seconds this is 14, and the goal of 15 minutes is not reached
    // yet.
    const int minutes = player.stepsOnline / World::stepsPerSecond / 60;
    TellOfGoals(player, {timeOnline, "{} phút", "Ở lại thêm để nhận quà", {5, 15, 30, 60, 90, 120}, minutes},
                reader);
}

void TellOfTopUps(World &, Player &player, MessageReader &reader) {
    const std::vector<int> needs{10'000, 20'000, 30'000, 50'000, 100'000, 200'000, 500'000, 1'000'000};
    // The three flags: the value is told, presents are named when claimed, and they grow from goal
    // to goal.
    TellOfGoals(player, {79, "Nạp {}đ", "Nạp thêm để nhận quà", needs, player.toppedUp, true, true, true},
                reader);
}

// A new day has begun.
void RenewDailyGifts(Player &player) {
    // Goes together with erasing the timeOnline gifts below. Without the reset, yesterday's
    // minutes would open today's goals; without the erasing, goals claimed yesterday would stay
    // closed.
    player.stepsOnline = 0;
    RenewMissions(player, daily);
    // Only the day's check-in is forgotten. The milestones under the same command stay claimed,
    // and checkIns goes on counting.
    player.gifts.erase({welfare, checksIn});
    // The card itself, kept under buysCard, stays; only its gift can be taken anew.
    player.gifts.erase({topUp, takesCardGift});
    std::erase_if(player.gifts, [](const auto &gift) { return gift.first == timeOnline; });
    // A pack's key is a pair, so first.first is the window's command. Packs from SellOfferPacks
    // have another command and stay bought.
    std::erase_if(player.packs, [](const auto &pack) { return pack.first.first == dailyPacks; });
}

void SellDailyPacks(World &, Player &player, MessageReader &reader) {
    constexpr int aDay = 3;
    SellPacks(player, dailyPacks, aDay, reader);
}

void SellOfferPacks(World &, Player &player, MessageReader &reader) {
    SellPacks(player, 78, 1, reader);
}

void RedeemCode(World &, Player &player, MessageReader &reader) {
    constexpr int codes = 76, one = 1, daysLeft = 30;
    constexpr const char *code = "LANGNEVRO";
    constexpr Present present{beans, 20};
    Payload payload;
    if (reader.ReadByte() == opens) {
        payload.Byte(opens).Byte(one).Text(code).Text("Quà chào mừng").Int(daysLeft);
        // There is one code, and it is remembered as number 0 under `codes`.
        payload.Flag(player.gifts.contains({codes, 0})).Byte(one).Short(present.item).Int(present.quantity);
        return player.Tell(codes, payload);
    }
    // isRight is set first and guards the insert, so a wrong code does not use up the gift. The
    // text below needs both to tell a wrong code from one that was used before.
    const bool isRight = reader.ReadUtf() == code,
               succeeds = isRight && player.gifts.insert({codes, 0}).second;
    payload.Byte(claims).Flag(succeeds);
    payload.Text(succeeds ? "" : isRight ? "Bạn đã dùng mã này rồi" : "Mã không đúng");
    if (succeeds) {
        Give(player, present);
        payload.Add(present);
    }
    player.Tell(codes, payload);
}

// More than one sees at once. It comes as if a code had been typed.
void OpenFestivalGift(World &, Player &player) {
    constexpr int codes = 76;
    const std::vector<Present> presents{{beans, 50}, {peaches, 20}, {14, 1}, {stones, 5}, {23, 10}, {34, 1},
                                        {24, 1'500}, {32, 1},       {35, 1}, {30, 1},     {20, 1},  {31, 1}};
    for (const Present &present : presents) Give(player, present);
    // The same fields in the same order as RedeemCode's answer to a right code, and they have to
    // stay alike. Nothing is noted in player.gifts, so how often this may happen is up to the
    // caller.
    player.Tell(codes, Payload().Byte(claims).Flag(true).Text("").Add(presents));
}

void CheckIn(World &, Player &player, MessageReader &reader) {
    constexpr int noTag = 0;
    // Milestone i is remembered in player.gifts as 100 + i, away from checksIn, which has the same
    // command.
    constexpr int milestones[] = {1, 3, 6, 9, 12, 15, 18, 21, 24, 27, 30}, firstClaim = 100;
    constexpr Present daily[] = {{beans, 3}, {peaches, 3}, {stones, 1}, {23, 3},  {24, 3}, {381, 1},
                                 {382, 1},   {383, 1},     {384, 1},    {385, 1}, {193, 1}};
    const auto presentFor = [](int milestone) {
        // Takes the place in the list, not the day: day 12 is at place 4 and gives 5 peaches. Even
        // places give peaches, odd ones stones.
        return Present{milestone % 2 == 0 ? peaches : stones, milestone + 1};
    };
    const int step = reader.ReadByte();
    const bool wasHere = player.gifts.contains({welfare, checksIn});
    Payload payload;
    payload.Byte(step);
    if (step == showsDays) {
        constexpr int one = 1;
        payload.Int(player.checkIns).Flag(wasHere).Byte(std::size(milestones));
        for (int i = 0; i < std::ssize(milestones); ++i) {
            const Present present = presentFor(i);
            payload.Int(milestones[i]).Flag(player.gifts.contains({welfare, firstClaim + i}));
            // Quantities are shorts in this window, while Write sends them as ints, so Write
            // cannot stand in here.
            payload.Byte(one).Short(present.item).Short(present.quantity).Add(Promise{present.item});
        }
        payload.Byte(std::size(daily));
        for (const Present &present : daily)
            payload.Short(present.item).Short(present.quantity).Byte(noTag).Add(Promise{present.item});
    } else if (step == checksIn) {
        const bool succeeds = player.gifts.insert({welfare, checksIn}).second;
        // Rolled even if today's check-in is done already, because the answer has a present in
        // either case. Whether it was given is told by the flag before it.
        const Present &present = daily[Dice(std::size(daily))];
        if (succeeds) {
            Give(player, present);
            ++player.checkIns;
        }
        payload.Flag(succeeds).Int(player.checkIns).Short(present.item).Short(present.quantity);
        // Looks for a milestone at exactly this count: the ninth check-in finds place 3. On other
        // days the flag is false and the place is the length of the list, 11.
        const auto reached = std::ranges::find(milestones, player.checkIns);
        payload.Flag(reached != std::end(milestones)).Byte(static_cast<int>(reached - milestones));
    } else {
        // Any step other than the two above ends up here as a claim.
        const int milestone = reader.ReadUnsignedByte();
        const bool succeeds = milestone < std::ssize(milestones) &&
                              milestones[milestone] <= player.checkIns &&
                              player.gifts.insert({welfare, firstClaim + milestone}).second;
        if (succeeds) Give(player, presentFor(milestone));
        payload.Flag(succeeds).Byte(milestone);
    }
    player.Tell(welfare, payload);
}

void DeliverMail(World &, Player &player, MessageReader &reader) {
    enum Step { list, takeOne, takeAll, read, remove };
    constexpr int mail = 72;
    // The step must be read before the index, and declarators in one line are worked through in
    // that order. Requests without an index, such as the one for the list, get 0.
    const int step = reader.ReadByte(), index = reader.Available() > 0 ? reader.ReadShort() : 0;
    const bool isThere = index >= 0 && index < static_cast<int>(player.mail.size());
    Payload payload;
    payload.Byte(step);
    if (step == list) {
        payload.Short(static_cast<int>(player.mail.size()));
        for (const Item &item : player.mail) {
            // The `ll` makes the product of sentAt 64 bits wide; as an int, 3'000'000 times 1'000
            // would already overflow.
            payload.Short(item.kind)
                .Short(item.quantity)
                .Text(
                    fmt::format("{}: {}", item.wasKept ? "Đồ của bạn" : "Quà", FindItemKind(item.kind)->name))
                .Long(item.sentAt * 1'000ll)
                .Byte(static_cast<int>(item.options.size()));
            for (const auto &[option, value] : item.options) payload.Short(option).Int(value);
        }
    } else if (step == read) {
        // An index that leads nowhere shows an empty item instead of reaching outside the list.
        const Item item = isThere ? player.mail[index] : Item();
        payload.Short(index)
            .Text(item.wasKept ? "Đồ của bạn" : "Quà từ làng Nevro")
            .Text(item.wasKept ? "Hành trang của bạn đã đầy khi món này đến, nên Cô Én giữ giúp bạn."
                               : "Làng gửi bạn chút quà nhỏ. Tối nay cả làng thả đèn trời bên bờ sông, "
                                 "nhớ ghé quán của Bà Mây uống trà nhé.\nChúc bạn một ngày vui vẻ!")
            .Byte(static_cast<int>(item.options.size()));
        // An option's number is used as its place in OptionKinds, so that table must hold them in
        // order and without gaps.
        for (const auto &[option, value] : item.options)
            payload.Short(option).Int(value).Text(OptionKinds()[option].text);
    } else if (step == takeAll) {
        // The condition does the work: Take is tried once for each item, and those for which it
        // says no stay in the mail. Take must not change player.mail itself while erase_if walks
        // through it.
        const auto taken = std::erase_if(player.mail, [&](const Item &item) { return player.Take(item); });
        payload.Short(static_cast<int>(taken));
        if (taken > 0 && !player.mail.empty())
            player.Notice("Hành trang đã đầy, những món còn lại vẫn ở trong thư");
    } else {
        // For `remove` Take is not called and the item is gone for good. Otherwise it is erased
        // only after Take has agreed, so what finds no room stays in the mail.
        const bool succeeds = isThere && (step == remove || player.Take(player.mail[index]));
        payload.Flag(succeeds).Byte(index);
        if (succeeds) player.mail.erase(player.mail.begin() + index);
    }
    player.Tell(mail, payload);
    player.TellBag();
}

void OpenMailbox(World &world, Player &player) {
    Open(world, player, DeliverMail);
}

void RewardFirstTopUp(World &, Player &player, MessageReader &reader) {
    // Goal and present belong together by their place: 10'000 gives 20 beans, 70'000 gives 5
    // stones.
    constexpr int goals[] = {10'000, 70'000}, cardPrice = 10;
    constexpr Present presents[] = {{beans, 20}, {stones, 5}};
    const int step = reader.ReadByte();
    const auto took = [&](int what) { return player.gifts.contains({topUp, what}); };
    Payload payload;
    payload.Byte(step);
    const auto isReached = [&](int goal) { return player.toppedUp >= goals[goal]; };
    if (step == showsTopUps) {
        payload.Int(player.toppedUp).Byte(2);
        for (int goal : {0, 1})
            payload.Int(goals[goal]).Flag(isReached(goal)).Flag(took(goal)).Add(presents[goal]);
    } else if (step == claimsTopUp) {
        const int goal = reader.ReadUnsignedByte();
        const bool succeeds =
            goal < std::ssize(goals) && isReached(goal) && player.gifts.insert({topUp, goal}).second;
        payload.Flag(succeeds).Byte(goal);
        if (succeeds) {
            Give(player, presents[goal]);
            payload.Add(presents[goal]);
        }
    } else if (step == showsCard) {
        // The card's daily gift is the same as the present of the second goal, so changing
        // presents[1] changes both.
        payload.Flag(took(buysCard))
            .Flag(took(takesCardGift))
            .Text(fmt::format("Mở thẻ thành viên với {} ngọc, mỗi ngày nhận một món quà nhỏ", cardPrice))
            .Add(presents[1]);
    } else if (step == buysCard) {
        // The gems are checked before the insert; otherwise a player with too few would be noted
        // as owning the card without having paid.
        const bool succeeds = player.gems >= cardPrice && player.gifts.insert({topUp, buysCard}).second;
        if (succeeds) player.gems -= cardPrice;
        player.TellMoney();
        payload.Flag(succeeds).Text(succeeds ? "Chào mừng thành viên mới!" : "Bạn không đủ ngọc");
    } else {
        // Needs the card first. RenewDailyGifts forgets takesCardGift, which makes this one gift a
        // day.
        const bool succeeds = took(buysCard) && player.gifts.insert({topUp, takesCardGift}).second;
        payload.Flag(succeeds);
        if (succeeds) {
            Give(player, presents[1]);
            payload.Add(presents[1]);
        }
    }
    player.Tell(topUp, payload);
}

}  // namespace practice
