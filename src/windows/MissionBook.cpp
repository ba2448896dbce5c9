/*
 * Keeps the client's copy of the mission book: level, points, coins, the free and VIP rewards, and
 * the missions. ReadMessage() hands each answer to the function that updates this copy and tells
 * the panel or the player. Claims and purchases share one wait, due: it is begun before a request
 * is sent, and the matching answer ends it, whether it succeeded or not. Mission lists are counted
 * apart, in missionsDue, so they can be asked for while a claim is under way.
 */
#include "windows/MissionBook.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/MissionBookPanel.h"
#include "windows/RewardWindow.h"

namespace {

// A count of zero or less gives an empty row. The order of the reads is that of the message.
Array<MissionBook::Reward> ReadRow(MessageReader &reader) {
    Array<MissionBook::Reward> row;
    for (int left = reader.ReadShort(); left > 0; --left) {
        MissionBook::Reward reward;
        reward.level = reader.ReadUnsignedByte();
        reward.itemId = reader.ReadShort();
        reward.quantity = reader.ReadUnsignedShort();
        reward.isClaimed = reader.ReadBoolean();
        row.push_back(reward);
    }
    return row;
}

// Goes through the free row, then the VIP row. The sort by level is stable, so at the same level
// the free reward stays ahead of the VIP one.
template <class Condition>
Array<MissionBook::Prize> Choose(const Condition &isWanted) {
    Array<MissionBook::Prize> chosen;
    for (const MissionBook::Row row : {MissionBook::Free, MissionBook::Vip})
        for (const MissionBook::Reward &reward : MissionBook::rewards[row])
            if (isWanted(row, reward)) chosen.push_back({row, reward});
    std::ranges::stable_sort(chosen, {}, [](const MissionBook::Prize &prize) { return prize.reward.level; });
    return chosen;
}

}  // namespace

// Gives -1 where the row has no such place.
int MissionBook::ItemAt(Row row, int index) {
    return rewards[row].Has(index) ? rewards[row][index].itemId : -1;
}

Array<MissionBook::Prize> MissionBook::Taken() {
    return Choose([](Row, const Reward &reward) { return reward.isClaimed; });
}

// What buying newLevels would open, with both ends included: at level 10 and 5 more, unclaimed
// rewards of levels 10 to 15. VIP rewards count only for those who have the pass.
Array<MissionBook::Prize> MissionBook::BroughtBy(int newLevels) {
    return Choose([newLevels](Row row, const Reward &reward) {
        return !reward.isClaimed && (row == Free || hasVip) && reward.level >= level &&
               reward.level <= level + newLevels;
    });
}

std::string MissionBook::Price(int coins) {
    return TextFormat::FormatThousands(coins) + " xu";
}

// ---- What the server says.

void MissionBook::ReadMessage(Message &message) {
    // The values are the message's first byte, counted from 0, so the order must stay as it is.
    // Other values are ignored.
    enum { Book, RewardTaken, VipBought, LevelsBought, Missions, MissionTaken, ItemInfo, SkipBought };
    MessageReader &reader = message.Reader();
    switch (reader.ReadByte()) {
        case Book: return ReadBook(reader);
        case RewardTaken: return HearOfReward(reader);
        case VipBought: return HearOfBook(reader, false);
        case LevelsBought: return HearOfLevels(reader);
        case Missions: return ReadMissions(reader);
        case MissionTaken: return HearOfMission(reader);
        case ItemInfo: return MissionBookPanel::ReadItemInfo(reader);
        case SkipBought: return HearOfBook(reader, true);
        default: return;
    }
}

void MissionBook::ReadBook(MessageReader &reader) {
    // Declarations on one line are still evaluated from left to right, so these reads follow the
    // message. The same reads as arguments of one call would have no fixed order.
    const int newLevel = reader.ReadShort(), newPoints = reader.ReadInt(), perLevel = reader.ReadInt();
    const bool isVip = reader.ReadBoolean();
    const int newCoins = reader.ReadInt();
    const Array<Reward> free = ReadRow(reader), vip = ReadRow(reader);
    level = newLevel;
    points = newPoints;
    pointsPerLevel = perLevel;
    hasVip = isVip;
    coins = newCoins;
    rewards = {{{free, vip}}};
    // Comes last, so that the panel finds the new values in place.
    MissionBookPanel::TakeBook(GameWindows::IsTold(due));
}

// A total counts all levels, also those beyond the last.
void MissionBook::TakePoints(int total) {
    // If a level took 1000 points, a total of 2350 would give level 2 and 350 points. Beyond
    // highestLevel the level stays, while points still shows the remainder.
    level = std::min(total / pointsOfLevel, highestLevel);
    points = total % pointsOfLevel;
    pointsPerLevel = pointsOfLevel;
}

void MissionBook::HearOfReward(MessageReader &reader) {
    const Row row = reader.ReadByte() != 0 ? Vip : Free;
    const int index = reader.ReadUnsignedByte();
    // Ended before the index is checked, so that an answer about an unknown place can't leave the
    // wait open.
    due.End();
    if (!rewards[row].Has(index)) return;
    Reward &reward = rewards[row][index];
    reward.isClaimed = true;
    RewardWindow::ShowReceived({reward.ToRewardItem()});
}

// Serves both purchases that bring the VIP pass; the one that skips levels also carries a total of
// points.
void MissionBook::HearOfBook(MessageReader &reader, bool skipsLevels) {
    const bool succeeded = reader.ReadBoolean();
    const int newCoins = reader.ReadInt(), total = skipsLevels ? reader.ReadInt() : 0;
    // The coins are taken over even when the purchase failed; the total counts only after success.
    coins = newCoins;
    due.End();
    if (!succeeded)
        return NoticeBubble::ShowNotice(skipsLevels ? "Mua thất bại! Vui lòng thử lại."
                                                    : "Mở sổ VIP thất bại! Vui lòng thử lại.");
    hasVip = true;
    if (skipsLevels) TakePoints(total);
    MissionBookPanel::CloseShop();
    NoticeBubble::ShowNotice(skipsLevels ? "Mua Sổ Vượt Cấp thành công!" : "Mở sổ VIP thành công!");
}

void MissionBook::HearOfLevels(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int newCoins = reader.ReadInt(), total = reader.ReadInt();
    coins = newCoins;
    due.End();
    if (!succeeded) return NoticeBubble::ShowNotice("Mua cấp thất bại! Vui lòng thử lại.");
    TakePoints(total);
    MissionBookPanel::CloseShop();
    NoticeBubble::ShowNotice("Mua cấp thành công!");
}

void MissionBook::ReadMissions(MessageReader &reader) {
    const Kind kind = reader.ReadByte() != 0 ? Monthly : Daily;
    const int newWeek = reader.ReadUnsignedByte();
    Array<Mission> read;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Mission mission;
        mission.id = reader.ReadShort();
        mission.name = reader.ReadUtf();
        mission.description = reader.ReadUtf();
        mission.target = reader.ReadInt();
        mission.progress = reader.ReadInt();
        mission.rewardItem = reader.ReadShort();
        mission.rewardQuantity = reader.ReadUnsignedShort();
        mission.rewardPoints = reader.ReadInt();
        mission.isDone = reader.ReadBoolean();
        mission.isClaimed = reader.ReadBoolean();
        read.push_back(mission);
    }
    // Counts this answer as received first, so that IsListDue() below speaks of later ones. Asking
    // for week 2 and then 3 sets week to 3: the list of week 2 is dropped while the other is due,
    // then that of week 3 is kept. With nothing more due, the week in the answer is taken over.
    missionsDue.TakeList();
    // The player may have gone on to another.
    if (kind == Monthly && newWeek != week && missionsDue.IsListDue()) return;
    missions[kind] = read;
    if (kind == Monthly) week = newWeek;
    MissionBookPanel::LayOutMissions();
}

void MissionBook::HearOfMission(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const Kind kind = reader.ReadByte() != 0 ? Monthly : Daily;
    const int index = reader.ReadUnsignedByte();
    // Not used, but it has to be read to get to the total behind it.
    reader.ReadByte();
    const int total = reader.ReadInt(), newCoins = reader.ReadInt();
    due.End();
    if (!succeeded) return NoticeBubble::ShowNotice("Nhận thưởng thất bại! Vui lòng thử lại.");
    // The index belongs to the week for which the claim was sent. If the player has turned to
    // another week since, it would mark the wrong mission; points and coins are updated all the
    // same.
    const bool isShown = kind == Daily || claimedWeek == week;
    if (isShown && missions[kind].Has(index)) missions[kind][index].isClaimed = true;
    TakePoints(total);
    coins = newCoins;
    NoticeBubble::ShowNotice("Nhận thưởng thành công!");
}

// ---- What the player asks for.

void MissionBook::AskForMissions(Kind kind, int newWeek) {
    // The old week's missions are cleared at once, so they don't stand under the new week until
    // the answer comes. Asking again for the same week keeps them.
    if (kind == Monthly && newWeek != week) {
        missions[Monthly].clear();
        week = newWeek;
    }
    missionsDue.ExpectList();
    RequestService::SendMissionBookGetMissions(kind, kind == Monthly ? week : 0);
}

// Returns true only when a request was sent. The index must exist in the row, as it isn't checked
// here.
bool MissionBook::ClaimReward(Row row, int index) {
    const Reward &reward = rewards[row][index];
    // The first obstacle that applies is the one told: at level 12 without the pass, a VIP reward
    // of level 20 brings the message about the level.
    const std::string obstacle = reward.isClaimed        ? "Đã nhận phần thưởng này rồi!"
                                 : level < reward.level  ? fmt::format("Chưa đủ cấp {}!", reward.level)
                                 : row == Vip && !hasVip ? "Cần mua Sổ VIP để nhận!"
                                                         : "";
    if (!obstacle.empty()) NoticeBubble::ShowNotice(obstacle);
    if (!obstacle.empty() || !due.Begin()) return false;
    RequestService::SendMissionBookClaimReward(row, index);
    return true;
}

void MissionBook::ClaimMission(Kind kind, int index) {
    const Mission &mission = missions[kind][index];
    if (mission.isClaimed) return NoticeBubble::ShowNotice("Đã nhận thưởng rồi!");
    if (!mission.isDone) return NoticeBubble::ShowNotice("Chưa hoàn thành nhiệm vụ!");
    if (!due.Begin()) return;
    // Set only once Begin() has agreed: a claim under way still needs its own week when
    // HearOfMission() reads the answer.
    claimedWeek = week;
    RequestService::SendMissionBookClaimMission(kind, index, week);
}

void MissionBook::BuyLevels(int count) {
    if (level >= highestLevel) return NoticeBubble::ShowNotice("Bạn đã đạt cấp cao nhất!");
    // Having exactly the price is enough.
    if (coins < count * levelPrice) return NoticeBubble::ShowNotice("Không đủ xu!");
    if (!due.Begin()) return;
    MissionBookPanel::CloseShop();
    RequestService::SendMissionBookBuyLevels(count);
}

// Only asks whether a purchase could start and begins no wait. BuyVipPass() and BuySkipLevel()
// don't look at the coins, so this check has to come before them.
bool MissionBook::CanBuyBook(int price) {
    if (coins >= price) return !due.IsBusy();
    NoticeBubble::ShowNotice("Không đủ xu! Cần " + Price(price) + ".");
    return false;
}

void MissionBook::BuyVipPass() {
    if (!due.Begin()) return;
    RequestService::SendMissionBookBuyVipPass();
}

void MissionBook::BuySkipLevel() {
    if (!due.Begin()) return;
    RequestService::SendMissionBookBuySkipLevel();
}
