#pragma once

#include <algorithm>
#include <string>

#include "core/Array.h"
#include "net/AnswersDue.h"
#include "windows/RewardItem.h"

class Message;
class MessageReader;

// What the server has told of the season's book: levels with two rows of rewards, and the missions that give
// points. Its window is MissionBookPanel.
class MissionBook {
public:
    static constexpr int highestLevel = 30, pointsOfLevel = 10'000, levelPrice = 16'000, vipPrice = 100'000,
                         skipPrice = 200'000, skippedLevels = 10;

    struct Reward {
        int level = 0, itemId = 0, quantity = 0;
        bool isClaimed = false;

        RewardItem ToRewardItem() const { return {.itemId = itemId, .quantity = quantity, .lines = {}}; }
    };
    enum Row { Free, Vip };
    struct Prize {
        Row row;
        Reward reward;
    };
    struct Mission {
        int id = 0;  // the server asks for its place
        std::string name, description;
        int target = 0, progress = 0;
        int rewardItem = 0, rewardQuantity = 0, rewardPoints = 0;
        bool isDone = false, isClaimed = false;
    };
    enum Kind { Daily, Monthly };

    static inline int level = 0, points = 0, pointsPerLevel = pointsOfLevel;
    static inline int coins = 0;
    static inline bool hasVip = false;
    static inline Table<Array<Reward>, 2> rewards{};    // by Row
    static inline Table<Array<Mission>, 2> missions{};  // by Kind
    static inline int week = 1;                         // of the monthly ones, 1 to 4
    static inline AnswersDue due;  // what was taken or bought, and the book that tells of it
    static inline AnswersDue missionsDue;

    static void ReadMessage(Message &message);

    static int ItemAt(Row row, int index);  // -1: there is none

    // Of both rows, by level.
    static Array<Prize> Taken();
    static Array<Prize> BroughtBy(int newLevels);  // what waits at the level of now, and up to the new one

    static std::string Price(int coins);  // "16.000 xu"
    static int MostToBuy() { return std::max(highestLevel - level, 1); }

    static void AskForMissions(Kind kind, int newWeek);

    // They tell the player when it can't be.
    static bool ClaimReward(Row row, int index);
    static void ClaimMission(Kind kind, int index);
    static void BuyLevels(int count);
    static bool CanBuyBook(int price);
    static void BuyVipPass();
    static void BuySkipLevel();

private:
    static void ReadBook(MessageReader &reader);
    static void ReadMissions(MessageReader &reader);
    static void HearOfReward(MessageReader &reader);
    static void HearOfMission(MessageReader &reader);
    static void HearOfBook(MessageReader &reader, bool skipsLevels);
    static void HearOfLevels(MessageReader &reader);
    static void TakePoints(int total);

    static inline int claimedWeek = 1;  // of the mission that was done last
};
