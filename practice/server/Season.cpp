// What a season brings: the mission book, news, the radar, collections, the lucky wheel and the event's
// ranking.

#include <algorithm>
#include <array>
#include <bit>
#include <fmt/format.h>
#include <ranges>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Answers requests about the mission book, news, radar, card collections, lucky wheel and event
// ranking. Handlers read their fields from the message in a fixed order, change the player where
// the request allows it, and send a payload back. Deeds make progress in missions, finished
// missions give points, and points lift the book's level, which opens its rewards. What was
// claimed is kept in player.gifts as pairs of a feature's number and a slot, so inserting a pair
// both tests and records a claim. RenewMissions closes a day or week and frees its slots again.
constexpr int prizes[] = {21, 22, 23, 24, 29, 32, 33, 34, 35, 31, 18, 19, 20, 25, 193, 36};
constexpr int prizeCount = std::size(prizes);

void Give(Player &player, int item, int quantity = 1) {
    player.Gain(NewItem(item, quantity));
    player.TellBag();
}

// ---- The mission book: points lift the player from level to level, and missions give points.

constexpr int book = 71, pointsPerLevel = 10'000, levels = 30;
// The values are the first byte of a request and of its answer, so the order is part of the
// protocol.
enum BookStep {
    showsBook,
    claimsReward,
    buysVip,
    buysLevels,
    listsMissions,
    claimsMission,
    describesItem,
    buysSkip
};
// The value is also used in sums: 1 for the VIP row shifts its prizes by one and adds one to their
// quantity.
enum BookRow { forAll, forVip };
// The 30 levels take slots 0 to 29 in the free row and 100 to 129 in the VIP row, so 299 can't be
// mistaken for a claimed reward.
constexpr std::pair vip{book, 299};  // beside what was claimed, by row and level

bool HasVip(const Player &player) {
    return player.gifts.contains(vip);
}

// Whole levels only, and at most 30: 25,000 points make level 2, and 400,000 still make 30. The
// points themselves are not capped.
int BookLevelOf(const Player &player) {
    return std::min(player.missionPoints / pointsPerLevel, levels);
}

// Rows lie 100 apart, which keeps their slots separate as long as the index stays below 100. Row 1
// with index 4 becomes {71, 104}.
std::pair<int, int> RewardOf(int row, int index) {
    return {book, row * 100 + index};
}

// The table wraps round, and the VIP row runs one prize ahead. Index 15 gives the last prize, 36,
// in the free row, but (15 + 1) % 16 = 0 gives the first, 21, in the VIP row.
int PrizeAt(int row, int index) {
    return prizes[(index + row) % prizeCount];
}

void ShowBook(Player &player) {
    Payload payload;
    // The level and the rest within it are sent apart: 25,000 points go out as level 2 and 5,000
    // of 10,000.
    payload.Byte(showsBook).Short(BookLevelOf(player)).Int(player.missionPoints % pointsPerLevel);
    payload.Int(pointsPerLevel).Flag(HasVip(player)).Int(player.coins);
    for (int row : {forAll, forVip}) {
        payload.Short(levels);
        // Levels are shown from 1, while claims and gift slots count from 0. The quantity 1 + row
        // must match what ClaimReward gives.
        for (int i = 0; i < levels; ++i)
            payload.Byte(i + 1)
                .Short(PrizeAt(row, i))
                .Short(1 + row)
                .Flag(player.gifts.contains(RewardOf(row, i)));
    }
    player.Tell(book, payload);
}

void ClaimReward(Player &player, MessageReader &reader) {
    // A row byte other than 0 counts as the VIP row, so later code sees only the two known rows.
    const int row = reader.ReadByte() == forAll ? forAll : forVip, index = reader.ReadUnsignedByte();
    // Level 2 opens indexes 0 and 1. As the level stops at 30, this check also keeps the index
    // within the book.
    if (index >= BookLevelOf(player)) return player.Refuse("Bạn chưa lên đến cấp này");
    if (row == forVip && !HasVip(player)) return player.Refuse("Phần thưởng này cần có Sổ VIP");
    // The insertion comes after the other checks, because it records the claim. Done earlier, a
    // refused request would use up the reward.
    if (!player.gifts.insert(RewardOf(row, index)).second)
        return player.Refuse("Bạn đã nhận phần thưởng này rồi");
    Give(player, PrizeAt(row, index), 1 + row);
    player.Tell(book, Payload().Byte(claimsReward).Byte(row).Byte(index));
}

// Takes the coins only when it returns true. A price of zero or less fails, which is what stops
// BuyLevels from accepting a count of zero or a negative one.
bool Pay(Player &player, int price) {
    const bool canPay = price > 0 && player.coins >= price;
    if (canPay) player.coins -= price;
    return canPay;
}

void BuyBook(Player &player, BookStep step) {
    constexpr int vipPrice = 100'000, skipPrice = 200'000, skippedLevels = 10;
    // HasVip is tested before Pay, so somebody who already has the VIP book is not charged,
    // whichever of the two offers they choose.
    const bool skips = step == buysSkip,
               succeeds = !HasVip(player) && Pay(player, skips ? skipPrice : vipPrice);
    if (succeeds) player.gifts.insert(vip);
    // The dearer offer adds 10 * 10,000 = 100,000 points, exactly ten levels, and leaves progress
    // within the current level as it was.
    if (succeeds && skips) player.missionPoints += skippedLevels * pointsPerLevel;
    Payload payload;
    payload.Byte(step).Flag(succeeds).Int(player.coins);
    // The total of points goes out for this offer whether or not it succeeded; the plain VIP
    // answer ends with the coins.
    if (skips) payload.Int(player.missionPoints);
    player.Tell(book, payload);
}

void BuyLevels(Player &player, MessageReader &reader) {
    constexpr int price = 16'000;
    const int count = reader.ReadShort();
    // Nobody can buy past level 30, except that one level at a time stays on sale at the top. At
    // level 28 the limit is 2, for 32,000 coins. The count is checked first, so too large a
    // request costs nothing.
    const bool succeeds = count <= std::max(levels - BookLevelOf(player), 1) && Pay(player, count * price);
    if (succeeds) player.missionPoints += count * pointsPerLevel;
    player.Tell(book, Payload().Byte(buysLevels).Flag(succeeds).Int(player.coins).Int(player.missionPoints));
}

// Each week has a hundred slots of its own, so week 2 with index 3 becomes {71, 1203}.
// RenewMissions erases by this range, so a week must have fewer than a hundred missions.
std::pair<int, int> MissionRewardOf(int week, int index) {
    return {book, (10 + week) * 100 + index};
}

// Deeds are counted by what was done and to whom. With a mission for anybody, five times for one
// target and twice for another make 7, but a varied mission counts each target once and gets 2.
// The cap at mission.count lets callers test for completion by equality.
int ProgressOf(const Player &player, int week, const Mission &mission) {
    int progress = 0;
    for (const auto &[deed, times] : week == daily ? player.deedsToday : player.deedsThisWeek)
        if (deed.first == mission.what && (mission.whom == Mission::anybody || mission.whom == deed.second))
            progress += mission.isVaried ? 1 : times;
    return std::min(progress, mission.count);
}

// The week stands behind the kind, but not always next to it.
int WeekOf(int kind, int week) {
    // The lower bound of 1 applies to weekly kinds, so a week byte of 0 becomes week 1.
    return kind == 0 ? daily : std::clamp(week, 1, weeksOfMonth);
}

// Only what is done today, or in the week that it belongs to.
bool Counts(const World &world, int week) {
    return week == daily || week == world.today.week;
}

void ListMissions(const World &world, Player &player, MessageReader &reader) {
    // The two bytes are read in the order of the declarations, kind before week. WeekOf then makes
    // the week usable for Missions.
    const int kind = reader.ReadByte(), week = WeekOf(kind, reader.ReadByte());
    const auto missions = Missions(week);
    Payload payload;
    payload.Byte(listsMissions).Byte(kind).Byte(week).Byte(static_cast<int>(missions.size()));
    for (int index = 0; const Mission &mission : missions) {
        const bool counts = Counts(world, week);
        // The deeds on record belong to the current day and week, so another week's missions show
        // no progress instead of borrowing this week's.
        const int progress = counts ? ProgressOf(player, week, mission) : 0;
        payload.Short(index).Text(mission.name);
        payload.Text(counts ? mission.description : fmt::format("Chỉ tính trong tuần {}", week));
        payload.Int(mission.count).Int(progress).Short(mission.reward).Short(mission.quantity);
        payload.Int(mission.points).Flag(progress == mission.count);
        // The index moves on only here, after its last use for this mission. Counting it up
        // earlier would look up the next mission's claim.
        payload.Flag(player.gifts.contains(MissionRewardOf(week, index++)));
    }
    player.Tell(book, payload);
}

// Once, when it is done.
bool RewardMission(Player &player, int week, int index) {
    // Callers must make sure that the index is within Missions(week), as it isn't checked here.
    const Mission &mission = Missions(week)[index];
    // Progress is tested before the insertion, so an unfinished mission isn't recorded as claimed.
    // A second call finds the slot taken and returns false without giving anything.
    if (ProgressOf(player, week, mission) < mission.count ||
        !player.gifts.insert(MissionRewardOf(week, index)).second)
        return false;
    player.missionPoints += mission.points;
    Give(player, mission.reward, mission.quantity);
    return true;
}

void ClaimMission(const World &world, Player &player, MessageReader &reader) {
    constexpr int unused = 0;
    const int kind = reader.ReadByte(), index = reader.ReadUnsignedByte();
    // Here the week comes after the index, unlike in a request for the list, so these reads can't
    // change places.
    const int week = WeekOf(kind, reader.ReadByte());
    // The order matters: the index is checked against the list before RewardMission uses it, and
    // RewardMission runs last because it changes the player.
    const bool succeeds =
        Counts(world, week) && index < std::ssize(Missions(week)) && RewardMission(player, week, index);
    player.Tell(book, Payload()
                          .Byte(claimsMission)
                          .Flag(succeeds)
                          .Byte(kind)
                          .Byte(index)
                          .Byte(unused)
                          .Int(player.missionPoints)
                          .Int(player.coins));
}

void DescribeReward(Player &player, MessageReader &reader) {
    constexpr int none = 0;
    // An id without a kind gets no answer at all.
    const ItemKind *kind = FindItemKind(reader.ReadShort());
    if (!kind) return;
    Payload payload;
    payload.Byte(describesItem).Short(kind->id).Text("").Text("");
    // One more than the kind's own options, for the line that is added after the loop. A kind with
    // two options announces three.
    payload.Byte(static_cast<int>(kind->options.size()) + 1);
    for (const Item::Option &option : kind->options)
        payload.Short(option.id).Int(option.value).Text(InWords(option));
    player.Tell(book, payload.Short(none).Int(none).Text("Có thể giao dịch").Flag(false));
}

// ---- The radar.

constexpr int radar = 89, milestones[] = {50, 100, 200, 300, 500};
enum RadarStep { showsRadar, scansOnce, scansTenTimes, claimsMilestone, showsFound };

void ShowRadar(Player &player, int page) {
    constexpr int plain = 0, none = 0, shown = 8;
    Payload payload;
    payload.Byte(showsRadar).Byte(page).Int(player.scans).Int(player.batteries).Byte(shown);
    for (int i = 0; i < shown; ++i) {
        // Each page starts three prizes further on and wraps round: page 5 begins at index 15 with
        // prize 36 and goes on with 21 from index 0. Eight of 16 are shown, so a page has no
        // repeats.
        const int prize = prizes[(page * 3 + i) % prizeCount];
        payload.Short(prize).Short(1).Byte(plain).Byte(plain).Add(Promise{prize});
    }
    payload.Byte(std::size(milestones));
    // A milestone's index also picks its prize, two pieces of it, and ClaimMilestone must keep to
    // the same rule.
    for (int i = 0; i < std::ssize(milestones); ++i)
        payload.Int(milestones[i])
            .Flag(player.gifts.contains({radar, i}))
            .Byte(1)
            .Short(prizes[i])
            .Short(2)
            .Add(Promise{prizes[i]});
    player.Tell(radar, payload.Byte(none));
}

void Scan(Player &player, RadarStep step) {
    constexpr int none = 0;
    const int count = step == scansOnce ? 1 : 10;
    // Ten scans are all or nothing: with nine batteries the request fails and none is spent.
    const bool succeeds = player.batteries >= count;
    if (succeeds) {
        player.batteries -= count;
        player.scans += count;
    }
    Payload payload;
    payload.Byte(step).Flag(succeeds).Int(player.scans).Int(player.batteries);
    // A failed scan's answer ends here, without finds or a milestone.
    if (!succeeds) return player.Tell(radar, payload);
    payload.Byte(count);
    for (int i = 0; i < count; ++i) {
        const int prize = prizes[Dice(prizeCount)];
        Give(player, prize);
        // Finds are appended in order, which lets ShowFound read the newest from the back.
        player.found.push_back(prize);
        payload.Short(prize).Short(1);
    }
    // Looks for a milestone that these scans have just crossed. Going from 45 to 55 reaches 50,
    // since 55 >= 50 and 45 < 50; the next ten, from 55 to 65, reach none. Milestones are at least
    // 50 apart and a request adds at most ten, so there can't be two.
    const auto *const reached = std::ranges::find_if(milestones, [&](int milestone) {
        return player.scans >= milestone && player.scans - count < milestone;
    });
    if (reached == std::end(milestones))
        payload.Byte(none);
    else
        payload.Byte(1).Byte(static_cast<int>(reached - milestones));
    player.Tell(radar, payload);
}

void ClaimMilestone(Player &player, int index) {
    // The index is checked before it is used on the array, and the insertion comes last, so asking
    // too early doesn't spend the claim.
    const bool succeeds = index < std::ssize(milestones) && player.scans >= milestones[index] &&
                          player.gifts.insert({radar, index}).second;
    if (succeeds) Give(player, prizes[index], 2);
    player.Tell(radar, Payload().Byte(claimsMilestone).Flag(succeeds).Byte(index));
}

void ShowFound(Player &player, int page) {
    constexpr std::size_t most = 100;
    // A view from the newest find backwards, ending after 100. The count sent below has the same
    // limit, so it matches the entries and fits in a byte.
    const auto last = player.found | std::views::reverse | std::views::take(most);
    Payload payload;
    payload.Byte(showsFound).Byte(page).Byte(static_cast<int>(std::min(player.found.size(), most)));
    for (int item : last) payload.Text(FindItemKind(item)->name).Short(1).Text("Hôm nay");
    player.Tell(radar, payload);
}

}  // namespace

void OpenMissionBook(World &world, Player &player, MessageReader &reader) {
    const auto step = static_cast<BookStep>(reader.ReadByte());
    // A step that isn't listed falls through without an answer.
    switch (step) {
        case showsBook: return ShowBook(player);
        case claimsReward: return ClaimReward(player, reader);
        case buysVip:
        case buysSkip: return BuyBook(player, step);
        case buysLevels: return BuyLevels(player, reader);
        case listsMissions: return ListMissions(world, player, reader);
        case claimsMission: return ClaimMission(world, player, reader);
        case describesItem: return DescribeReward(player, reader);
    }
}

// Closes a day or a week for one player: pays what was finished but not claimed, then clears the
// deeds, then frees the claims. Clearing the deeds first would lose the unclaimed rewards, and
// freeing the claims first would pay claimed ones again.
void RenewMissions(Player &player, int week) {
    int rewarded = 0;
    for (int index = 0; index < std::ssize(Missions(week)); ++index)
        rewarded += RewardMission(player, week, index);
    if (rewarded > 0)
        player.Notice(fmt::format("Cô Én đã trao thưởng {} việc bạn làm xong mà chưa nhận", rewarded));
    (week == daily ? player.deedsToday : player.deedsThisWeek).clear();
    // Pairs compare by their first number and then by the second, so week 2 covers {71, 1200} up
    // to but not including {71, 1300}. Level rewards, the VIP mark and other features' gifts lie
    // outside that range and stay.
    std::erase_if(player.gifts, [=](const auto &gift) {
        return gift >= MissionRewardOf(week, 0) && gift < MissionRewardOf(week + 1, 0);
    });
}

void ReadNews(World &, Player &player, MessageReader &reader) {
    constexpr int news = 80;
    constexpr const char *pages[][2] = {
        {"Tin làng",
         "Cướp Vách Đá lại xuất hiện quanh làng. Ai hạ được hắn sẽ có thưởng!\n"
         "Bốn con boss đang chờ ở Rừng Xương, cuối đường đi qua Rừng Nấm.\n"
         "Chợ kí gửi đã mở ở quầy của Bà Mây.\n"
         "Tối rằm này cả làng thả đèn trời."},
        {"Sự kiện",
         "Sổ sứ mệnh\n"
         "Mỗi ngày bảy việc, mỗi tuần thêm năm việc. Sổ ở chỗ Cô Én, làm xong thì mở ra nhận thưởng.\n\n"
         "Những lời có phép\n"
         "Nói trong chat, điều lạ sẽ đến: gọi rồng, mưa quà, khách đông, võ đài, ra đảo."},
        {"Hướng dẫn",
         "Chạm vào người khác để trò chuyện.\nĐứng cạnh vật phẩm để nhặt.\n\n"
         "Trong làng\n"
         "Thầy Lâm Phong dạy chiêu mới khi bạn đủ tiềm năng, bán sách võ và ghi thành tích.\n"
         "Bà Mây bán quần áo, đồ ăn, mở chợ kí gửi và nâng cấp trang bị.\n"
         "Cô Én giữ hộp thư, bảng tin và sổ sứ mệnh.\n"
         "Cô Lành chữa thương. Đậu thần mọc trên cây đậu cạnh nhà.\n"
         "Rương đồ giữ những gì hành trang không còn chỗ chứa.\n\n"
         "Ngoài làng\n"
         "Quái vật trên đồng cỏ hiền hơn trong hang. Chúng đánh trả, và trở lại sau tám giây.\n"
         "Thua trận thì về làng, hoặc hồi sinh tại chỗ bằng một viên ngọc.\n"
         "Thầy Vọng Nguyệt trong thung lũng giúp bạn nhận đệ tử.\n\n"
         "Đi xa\n"
         "Thuyền ở Vách Núi Nevro ra đảo của bạn.\n"
         "Tàu ở Trạm Vũ Trụ Trái Đất, qua khỏi Thung Lũng Tre, bay đến Osvane và Torreb.\n"
         "Thầy Vọng Nguyệt đưa bạn lên Thần Điện, nơi có vòng quay may mắn.\n\n"
         "Bạn bè\n"
         "Minh Anh và Hải Đăng ở làng luôn sẵn lòng giao dịch, kết bạn và thách đấu.\n"
         "Bảo Trân thường luyện tập ngoài đồng cỏ.\n"
         "Bang Hội Trăng Tròn nhận tất cả mọi người.\n\n"
         "Quà\n"
         "Hộp quà cạnh chân dung có điểm danh, quà online và giftcode."}};
    // A page number outside the table shows the nearest page, so -1 gives the first and 9 the
    // last.
    const int page = std::clamp(reader.ReadByte(), 0, static_cast<int>(std::size(pages)) - 1);
    player.Tell(news, Payload().Byte(page).Text(pages[page][0]).Text(pages[page][1]));
}

void ScanWithRadar(World &, Player &player, MessageReader &reader) {
    const auto step = static_cast<RadarStep>(reader.ReadByte());
    // Read for every step: it is a page for the two lists and an index for a milestone, while
    // scans ignore it.
    const int what = reader.ReadUnsignedByte();
    switch (step) {
        case showsRadar: return ShowRadar(player, what);
        case scansOnce:
        case scansTenTimes: return Scan(player, step);
        case claimsMilestone: return ClaimMilestone(player, what);
        case showsFound: return ShowFound(player, what);
    }
}

void ShowCollection(World &, Player &player, MessageReader &reader) {
    enum Step { lists, showsCard, activates, tellsBonus };
    constexpr int collection = 91, cards = 5, value = 1;
    constexpr const char *sets[] = {"Bộ nhà nông", "Bộ lữ khách", "Bộ lễ hội"};
    constexpr const char *bonuses[] = {"HP +5%, Sức đánh +3%",
                                       "HP +12.000, KI +12.000, Sức đánh +3%, nhặt thêm 10% vàng ở mọi làng",
                                       "Sức đánh +7%, né đòn +2%, quái rơi nhiều quà hơn"};
    const int step = reader.ReadByte(), tab = reader.ReadByte();
    // The first two cards differ by set, kinds 6 and 7 for set 0 and 8 and 9 for set 1. Cards 2 to
    // 4 are kinds 18 to 20 in all three sets.
    const auto icon = [](int set, int card) {  // clothes of its own, and gloves, shoes and a lantern
        return FindItemKind(card < 2 ? 6 + 2 * set + card : 16 + card)->icon;
    };
    Payload payload;
    payload.Byte(step);
    if (step == lists) {
        const auto isActive = [&](int set) { return player.gifts.contains({collection, set}); };
        std::array order{0, 1, 2};
        // False sorts before true, and the stable sort keeps equal ones in order: with only set 0
        // active the result is 1, 2, 0.
        std::ranges::stable_sort(order, {}, isActive);  // what is done goes to the end
        payload.Byte(tab).Int(static_cast<int>(std::size(sets)));
        for (int set : order) {
            payload.Int(set).Text(sets[set]).Text(bonuses[set]).Flag(isActive(set)).Byte(cards);
            for (int card = 0; card < cards; ++card)
                payload.Short(icon(set, card)).Short(value).Flag(card < 3).Flag(false);
        }
    } else if (step == showsCard) {
        // Clamped because it indexes the table of names.
        const int set = std::clamp(reader.ReadInt(), 0, static_cast<int>(std::size(sets)) - 1);
        const int card = reader.ReadUnsignedByte();
        payload.Int(set).Byte(card).Text(fmt::format("{} {}", sets[set], card + 1));
        payload.Short(player.Head())
            .Short(14 + 2 * set)
            .Short(15 + 2 * set)
            .Short(icon(set, card))
            .Flag(card < 3);
    } else if (step == activates) {
        const int set = reader.ReadInt();
        // The flag is true only for the first activation, since inserting the same pair again
        // changes nothing.
        payload.Flag(player.gifts.insert({collection, set}).second).Int(set);
    } else {
        payload.Text("HP +12.000\nHP +5%\nSức đánh +3%");
    }
    player.Tell(collection, payload);
}

void SpinWheel(World &, Player &player, MessageReader &reader) {
    enum Step { shows, once };
    constexpr int wheel = 104, spare = 0;
    // An even share for each of the 16 prizes, 100 / 16. It has to change along with the length of
    // the table.
    constexpr float chance = 6.25f;
    const int step = reader.ReadByte();
    Payload payload;
    payload.Byte(step);
    if (step == shows) {
        payload.Int(spare).Int(player.tickets).Byte(prizeCount);
        // The payload takes the chance as an Int that holds the float's 32 bits unchanged, not a
        // rounded number.
        for (int prize : prizes)
            payload.Short(prize).Short(1).Int(std::bit_cast<std::int32_t>(chance)).Add(Promise{prize});
        player.Tell(wheel, payload);
        return player.Notice(fmt::format("Bạn có {} vé quay. Mỗi lượt tốn 1 vé.", player.tickets));
    }
    // A step other than the first two means ten spins.
    const int count = step == once ? 1 : 10;
    const bool succeeds = player.tickets >= count;
    if (succeeds) player.tickets -= count;
    payload.Flag(succeeds).Int(spare).Int(player.tickets);
    if (succeeds) payload.Byte(count);
    // Does nothing after a failed payment. The slot goes out beside the prize, since the slot is
    // the index in the order in which the wheel was shown.
    for (int i = 0; succeeds && i < count; ++i) {
        const int slot = Dice(prizeCount);
        Give(player, prizes[slot]);
        payload.Byte(slot).Short(prizes[slot]).Short(1);
    }
    player.Tell(wheel, payload);
}

void RankEvent(World &world, Player &player, MessageReader &reader) {
    constexpr int ranking = 105, tabs = 2, columns = 1, rewarded = 3, daysLeft = 3;
    // Skips a byte to get to the tab.
    reader.ReadByte();
    const int tab = reader.ReadByte();
    std::vector<const Person *> people = world.People();
    std::ranges::sort(people, std::greater(), &Person::power);
    Payload payload;
    payload.Byte(tab).Byte(tabs).Text("Sức mạnh").Text("Hoa cúc").Text("Hội làng");
    payload.Long(daysLeft * 24 * 3600).Byte(columns).Text("Điểm").Short(static_cast<int>(people.size()));
    int rank = 0;
    for (const Person *person : people) {
        payload.Int(++rank)
            .Text(person->name)
            .Short(person->Head())
            .Text(TextFormat::FormatThousandsLong(person->power));
        // Rank 1 gets three rewards, rank 2 two and rank 3 one; from rank 4 on the sum would be 0
        // or less and is held at 0.
        const int rewards = std::max(rewarded + 1 - rank, 0);
        payload.Byte(rewards);
        for (int i = 0; i < rewards; ++i) {
            const ItemKind &reward = *FindItemKind(prizes[i]);
            // The quantity falls with the rank: 1,000, 500, then 333 after rounding down.
            payload.Text(reward.name).Short(reward.icon).Int(1'000 / rank);
        }
    }
    player.Tell(ranking, payload);
}

}  // namespace practice
