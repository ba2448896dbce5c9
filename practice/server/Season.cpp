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

constexpr int prizes[] = {21, 22, 23, 24, 29, 32, 33, 34, 35, 31, 18, 19, 20, 25, 193, 36};
constexpr int prizeCount = std::size(prizes);

void Give(Player &player, int item, int quantity = 1) {
    player.Gain(NewItem(item, quantity));
    player.TellBag();
}

}  // namespace

void OpenMissionBook(World &, Player &player, MessageReader &reader) {
    enum Step {
        shows,
        claimsReward,
        buysVip,
        buysLevels,
        listsMissions,
        claimsMission,
        describesItem,
        buysSkip
    };
    constexpr int book = 71, pointsPerLevel = 10'000, levels = 30, none = 0;
    constexpr int levelPrice = 16'000, vipPrice = 100'000, skipPrice = 200'000, skippedLevels = 10,
                  missionPoints = 500;
    const int step = reader.ReadByte();
    const auto took = [&](int row, int index) { return player.gifts.contains({book, row * 100 + index}); };
    const auto pay = [&](int price) {
        const bool canPay = price > 0 && player.coins >= price;
        if (canPay) player.coins -= price;
        return canPay;
    };
    constexpr std::pair vip{book, buysVip * 100 + 99};
    const bool hasVip = player.gifts.contains(vip);
    const int level = std::min(player.missionPoints / pointsPerLevel, levels);
    Payload payload;
    payload.Byte(step);
    switch (step) {
        case shows:
            payload.Short(level).Int(player.missionPoints % pointsPerLevel).Int(pointsPerLevel);
            payload.Flag(hasVip).Int(player.coins);
            for (int row : {0, 1}) {
                payload.Short(levels);
                for (int i = 0; i < levels; ++i)
                    payload.Byte(i + 1)
                        .Short(prizes[(i + row) % prizeCount])
                        .Short(1 + row)
                        .Flag(took(row, i));
            }
            break;
        case claimsReward: {
            const int row = reader.ReadByte(), index = reader.ReadUnsignedByte();
            if (index >= level || (row != 0 && !hasVip) ||
                !player.gifts.insert({book, row * 100 + index}).second)
                return player.TellStats();
            Give(player, prizes[(index + row) % prizeCount], 1 + row);
            payload.Byte(row).Byte(index);
            break;
        }
        case buysVip: {
            const bool succeeds = !hasVip && pay(vipPrice);
            if (succeeds) player.gifts.insert(vip);
            payload.Flag(succeeds).Int(player.coins);
            break;
        }
        case buysLevels: {
            const int count = reader.ReadShort();
            const bool succeeds = count <= std::max(levels - level, 1) && pay(count * levelPrice);
            if (succeeds) player.missionPoints += count * pointsPerLevel;
            payload.Flag(succeeds).Int(player.coins).Int(player.missionPoints);
            break;
        }
        case buysSkip: {
            const bool succeeds = !hasVip && pay(skipPrice);
            if (succeeds) {
                player.gifts.insert(vip);
                player.missionPoints += skippedLevels * pointsPerLevel;
            }
            payload.Flag(succeeds).Int(player.coins).Int(player.missionPoints);
            break;
        }
        case listsMissions: {
            const int kind = reader.ReadByte(), week = reader.ReadByte();
            constexpr const char *missions[] = {"Đánh bại 10 quái vật", "Trò chuyện với 10 người",
                                                "Hái 10 hạt đậu thần"};
            payload.Byte(kind).Byte(week).Byte(static_cast<int>(std::size(missions)));
            int id = 0;
            for (const char *mission : missions) {
                constexpr int target = 10, points = missionPoints;
                payload.Short(id).Text(mission).Text("Làm xong thì quay lại đây").Int(target);
                payload.Int(id == 0 ? target : 4).Short(prizes[id]).Short(1).Int(points);
                payload.Flag(id == 0).Flag(took(10 + kind, id));
                ++id;
            }
            break;
        }
        case claimsMission: {
            const int kind = reader.ReadByte(), index = reader.ReadByte();
            const bool succeeds = index == 0 && player.gifts.insert({book, (10 + kind) * 100}).second;
            if (succeeds) player.missionPoints += missionPoints;
            payload.Flag(succeeds).Byte(kind).Byte(index).Byte(none);
            payload.Int(player.missionPoints).Int(player.coins);
            break;
        }
        case describesItem: {
            const ItemKind *kind = FindItemKind(reader.ReadShort());
            if (!kind) return;
            payload.Short(kind->id).Text("").Text("").Byte(static_cast<int>(kind->options.size()) + 1);
            for (const Item::Option &option : kind->options)
                payload.Short(option.id).Int(option.value).Text(InWords(option));
            payload.Short(none).Int(none).Text("Có thể giao dịch").Flag(false);
            break;
        }
        default: return;
    }
    player.Tell(book, payload);
}

void ReadNews(World &, Player &player, MessageReader &reader) {
    constexpr int news = 80;
    constexpr const char *pages[][2] = {
        {"Tin làng", "Tối rằm này cả làng thả đèn trời.\nChợ kí gửi đã mở ở quầy của Bà Mây."},
        {"Sự kiện", "Ai nhặt được nhiều hoa cúc nhất tuần này sẽ được uống trà với Thầy Lâm Phong."},
        {"Hướng dẫn",
         "Chạm vào người khác để trò chuyện.\nĐứng cạnh vật phẩm để nhặt.\n\n"
         "Trong làng\n"
         "Thầy Lâm Phong giao nhiệm vụ và bán sách võ.\n"
         "Bà Mây bán quần áo, đồ ăn, mở chợ kí gửi và nâng cấp trang bị.\n"
         "Cô Lành chữa thương. Đậu thần mọc trên cây đậu cạnh nhà.\n"
         "Rương đồ giữ những gì hành trang không còn chỗ chứa.\n\n"
         "Ngoài làng\n"
         "Quái vật trên đồng cỏ hiền hơn trong hang. Chúng đánh trả, và trở lại sau tám giây.\n"
         "Thua trận thì về làng, hoặc hồi sinh tại chỗ bằng một viên ngọc.\n"
         "Thầy Vọng Nguyệt trong thung lũng giúp bạn nhận đệ tử.\n\n"
         "Bạn bè\n"
         "Minh Anh và Hải Đăng ở làng luôn sẵn lòng giao dịch, kết bạn và thách đấu.\n"
         "Bảo Trân thường luyện tập ngoài đồng cỏ.\n\n"
         "Quà\n"
         "Hộp quà cạnh chân dung có điểm danh, quà online và giftcode."}};
    const int page = std::clamp(reader.ReadByte(), 0, static_cast<int>(std::size(pages)) - 1);
    player.Tell(news, Payload().Byte(page).Text(pages[page][0]).Text(pages[page][1]));
}

void ScanWithRadar(World &, Player &player, MessageReader &reader) {
    enum Step { shows, scansOnce, scansTenTimes, claimsMilestone, history };
    constexpr int radar = 89, plain = 0, none = 0;
    constexpr int milestones[] = {50, 100, 200, 300, 500};
    const int step = reader.ReadByte(), what = reader.ReadUnsignedByte();
    Payload payload;
    payload.Byte(step);
    if (step == shows) {
        constexpr int shown = 8;
        payload.Byte(what).Int(player.scans).Int(player.batteries).Byte(shown);
        for (int i = 0; i < shown; ++i) {
            const int prize = prizes[(what * 3 + i) % prizeCount];
            payload.Short(prize).Short(1).Byte(plain).Byte(plain).Add(Promise{prize});
        }
        payload.Byte(std::size(milestones));
        for (int i = 0; i < std::ssize(milestones); ++i)
            payload.Int(milestones[i])
                .Flag(player.gifts.contains({radar, i}))
                .Byte(1)
                .Short(prizes[i])
                .Short(2)
                .Add(Promise{prizes[i]});
        payload.Byte(none);
    } else if (step == scansOnce || step == scansTenTimes) {
        const int count = step == scansOnce ? 1 : 10;
        const bool succeeds = player.batteries >= count;
        if (succeeds) {
            player.batteries -= count;
            player.scans += count;
        }
        payload.Flag(succeeds).Int(player.scans).Int(player.batteries);
        if (succeeds) {
            payload.Byte(count);
            for (int i = 0; i < count; ++i) {
                const int prize = prizes[Dice(prizeCount)];
                Give(player, prize);
                player.found.push_back(prize);
                payload.Short(prize).Short(1);
            }
            const auto *const reached = std::ranges::find_if(milestones, [&](int milestone) {
                return player.scans >= milestone && player.scans - count < milestone;
            });
            if (reached == std::end(milestones)) {
                payload.Byte(none);
            } else {
                payload.Byte(1).Byte(static_cast<int>(reached - milestones));
            }
        }
    } else if (step == claimsMilestone) {
        const bool succeeds = what < std::ssize(milestones) && player.scans >= milestones[what] &&
                              player.gifts.insert({radar, what}).second;
        if (succeeds) Give(player, prizes[what], 2);
        payload.Flag(succeeds).Byte(what);
    } else {
        constexpr std::size_t most = 100;
        const auto last = player.found | std::views::reverse | std::views::take(most);
        payload.Byte(what).Byte(static_cast<int>(std::min(player.found.size(), most)));
        for (int item : last) payload.Text(FindItemKind(item)->name).Short(1).Text("Hôm nay");
    }
    player.Tell(radar, payload);
}

void ShowCollection(World &, Player &player, MessageReader &reader) {
    enum Step { lists, showsCard, activates, tellsBonus };
    constexpr int collection = 91, cards = 5, value = 1;
    constexpr const char *sets[] = {"Bộ nhà nông", "Bộ lữ khách", "Bộ lễ hội"};
    constexpr const char *bonuses[] = {"HP +5%, Sức đánh +3%",
                                       "HP +12.000, KI +12.000, Sức đánh +3%, nhặt thêm 10% vàng ở mọi làng",
                                       "Sức đánh +7%, né đòn +2%, quái rơi nhiều quà hơn"};
    const int step = reader.ReadByte(), tab = reader.ReadByte();
    const auto icon = [](int set, int card) { return FindItemKind(6 + 2 * set + card % 2)->icon; };
    Payload payload;
    payload.Byte(step);
    if (step == lists) {
        const auto isActive = [&](int set) { return player.gifts.contains({collection, set}); };
        std::array order{0, 1, 2};
        std::ranges::stable_sort(order, {}, isActive);  // what is done goes to the end
        payload.Byte(tab).Int(static_cast<int>(std::size(sets)));
        for (int set : order) {
            payload.Int(set).Text(sets[set]).Text(bonuses[set]).Flag(isActive(set)).Byte(cards);
            for (int card = 0; card < cards; ++card)
                payload.Short(icon(set, card)).Short(value).Flag(card < 3).Flag(false);
        }
    } else if (step == showsCard) {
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
        payload.Flag(player.gifts.insert({collection, set}).second).Int(set);
    } else {
        payload.Text("HP +12.000\nHP +5%\nSức đánh +3%");
    }
    player.Tell(collection, payload);
}

void SpinWheel(World &, Player &player, MessageReader &reader) {
    enum Step { shows, once };
    constexpr int wheel = 104, notice = -25, spare = 0;
    constexpr float chance = 6.25f;
    const int step = reader.ReadByte();
    Payload payload;
    payload.Byte(step);
    if (step == shows) {
        payload.Int(spare).Int(player.tickets).Byte(prizeCount);
        for (int prize : prizes)
            payload.Short(prize).Short(1).Int(std::bit_cast<std::int32_t>(chance)).Add(Promise{prize});
        player.Tell(wheel, payload);
        return player.TellText(notice, fmt::format("Bạn có {} vé quay. Mỗi lượt tốn 1 vé.", player.tickets));
    }
    const int count = step == once ? 1 : 10;
    const bool succeeds = player.tickets >= count;
    if (succeeds) player.tickets -= count;
    payload.Flag(succeeds).Int(spare).Int(player.tickets);
    if (succeeds) payload.Byte(count);
    for (int i = 0; succeeds && i < count; ++i) {
        const int slot = Dice(prizeCount);
        Give(player, prizes[slot]);
        payload.Byte(slot).Short(prizes[slot]).Short(1);
    }
    player.Tell(wheel, payload);
}

void RankEvent(World &world, Player &player, MessageReader &reader) {
    constexpr int ranking = 105, tabs = 2, columns = 1, rewarded = 3, daysLeft = 3;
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
        const int rewards = std::max(rewarded + 1 - rank, 0);
        payload.Byte(rewards);
        for (int i = 0; i < rewards; ++i) {
            const ItemKind &reward = *FindItemKind(prizes[i]);
            payload.Text(reward.name).Short(reward.icon).Int(1'000 / rank);
        }
    }
    player.Tell(ranking, payload);
}

}  // namespace practice
