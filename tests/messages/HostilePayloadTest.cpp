#include <algorithm>
#include <functional>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "messages/MessageHandler.h"
#include "net/RequestService.h"
#include "practice/server/Payload.h"
#include "screens/hud/BuffTimer.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"
#include "world/World.h"

// Servers can be wrong, or hostile. Whatever a message holds, the game goes on and handles the next one.

namespace {

struct Row {
    int command;
    std::vector<int> kinds = {};  // the first byte, where it says what the message is about
};

// Every command that has a handler.
// clang-format off
const Row rows[] = {
    // Who comes, goes, dies and is rewarded.
    {-75}, {-73}, {-17}, {-16}, {-13}, {-12}, {-11}, {-10}, {-9}, {-8}, {-7}, {-6}, {-5}, {-3}, {-2}, {-1},
    {18},
    // Where actors are; things on the ground.
    {-90}, {-84}, {-61}, {54}, {58}, {62}, {63}, {64}, {81}, {82}, {83}, {84}, {85}, {86}, {87}, {44}, {-21},
    {-20}, {-19}, {-18}, {-14}, {68}, {74, {0, 1, 2}},
    // Fights, and what they look like.
    {-95, {0, 1, 2, 3, 5, 6, 7}}, {-66}, {-64}, {-60}, {-4}, {11}, {45}, {56}, {65},
    // Effects, conditions, bosses, companions, flags.
    {-128, {0, 1, 2}}, {-124, {0, 1, 2}}, {-122}, {-106}, {-103, {0, 1, 2}}, {31}, {51},
    {52, {0, 1, 2, 3}}, {101, {0, 3, 5, 6, 7, 8, 9}}, {102, {0, 3, 5, 6, 7, 10, 11, 21, 23}}, {113}, {123}, {124},
    {125},
    // Orders for the client.
    {-126, {0, 1}}, {-117}, {-116}, {-115}, {-113}, {-110, {0, 1}}, {69}, {93}, {98}, {100},
    {121},
    // Dialogs.
    {-125}, {-98}, {-70}, {-26}, {-25}, {27}, {32}, {38}, {88}, {94},
    // Pictures and data.
    {-111}, {-93}, {-87}, {-77}, {-67}, {-63}, {-62}, {-48}, {-32}, {66}, {-28, {6, 7, 8, 10}},
    // The player.
    {-30, {0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 19, 21, 23, 35, 61, 62, 63, 64}}, {-109}, {-94},
    {-69}, {-68}, {-42}, {-41}, {46}, {95}, {-45, {0, 3, 4, 5, 6, 7, 8, 20, 21}}, {-37}, {-36, {0, 2}},
    {-35, {0, 1, 2}},
    // People, tasks, tidings and games.
    {-34, {0, 1, 2}}, {33}, {40}, {41}, {43}, {57}, {-59}, {-57}, {92}, {-112}, {-79}, {-23}, {90}, {-85, {0, 1, 2}},
    {-107, {0, 1, 2, 4}}, {20, {0}}, {24, {0, 2, 3, 4, 5}}, {-28, {4, 16, 17, 18, 20, 35, 36}}, {0}, {1}, {2},
    // Maps.
    {-91}, {-83, {0, 1}}, {-82}, {-65}, {-31}, {-22}, {29}, {47}, {-24},
    // What the panel lists.
    {-121}, {-120}, {-100, {0, 1, 2, 3}}, {-99, {0, 1, 2}}, {-97}, {-96, {0, 1}}, {-86, {0, 1, 2, 3, 4, 5, 6, 7}},
    {-81, {0, 1, 2, 3, 4, 5, 6, 7, 8}}, {-80, {0, 2, 3}}, {-76, {0, 1}}, {-58}, {-53}, {-52, {0, 1, 2}}, {-51}, {-50},
    {-47}, {-46, {1, 3, 4}}, {-44, {0, 1, 2, 3, 4, 8}}, {-43, {0, 1, 2}}, {3, {0, 1, 2}}, {6}, {7}, {50},
    {112, {0, 1}}, {39},
    // Windows.
    {71, {0, 1, 2, 3, 4, 5, 6, 7}}, {72, {0, 1, 2, 3, 4, 5}}, {73, {0, 1, 2, 3}}, {75, {0, 1, 2}}, {76, {0, 1}},
    {77, {0, 1, 2}}, {78, {0, 1, 2}}, {79, {0, 1, 2}}, {80}, {89, {0, 1, 2, 3, 4}}, {91, {0, 1, 2, 3}},
    {103, {0, 1, 2, 3, 4}}, {104, {0, 1, 2}}, {105, {0, 1, 2}},
    // Other screens.
    {-105}, {-127}, {127, {0, 1, 2, 3, 4}},
    // Back to the login; the world is gone from here on.
    {-74, {0, 1, 2, 3, 4}}, {-101}, {-102}, {122}, {42}, {-88}, {48}, {-29, {2}}, {-92},
};
// clang-format on

// Numbers that are nothing, everything, the largest, the smallest, or one who is there; whole and cut.
std::vector<Bytes> Payloads() {
    std::vector<Bytes> payloads = {{}, {0}, {1}, {0xFF}, {0x7F, 0xFF}, {0, 0, 0}};
    for (int value : {0x00, 0x01, 0x7F, 0x80, 0xFF}) payloads.emplace_back(64, value);
    const int known = Player::Me()->charId;
    for (int length : {5, 9, 14, 23, 40}) {
        Bytes someone(length, 0);
        for (int i = 3; i < length; i += 4) {
            someone[i - 1] = static_cast<std::uint8_t>(known >> 8);
            someone[i] = static_cast<std::uint8_t>(known);
        }
        payloads.push_back(someone);
    }
    return payloads;
}

struct HostilePayloadTest : WorldTest {
    HostilePayloadTest() { ExpectError(""); }  // any

    static void ReceiveAll() {
        for (const Row &row : rows) {
            SCOPED_TRACE(row.command);
            for (const Bytes &payload : Payloads()) {
                Try(row.command, payload);
                for (int kind : row.kinds) {
                    Bytes ofKind = payload;
                    ofKind.insert(ofKind.begin(), static_cast<std::uint8_t>(kind));
                    Try(row.command, ofKind);
                }
            }
            Painted(1152, 660, PaintAll);
        }
    }

    static void Try(int command, const Bytes &payload) {
        Receive(command, payload);
        CanvasTest::Step();
        const std::int64_t gold = Player::Me()->gold;
        Receive(-1, {0, 0, 0, 5});
        EXPECT_EQ(Player::Me()->gold, gold + 5);
    }
};

TEST_F(HostilePayloadTest, HasARowForEveryHandler) {
    for (int command = -128; command < 128; ++command) {
        const bool hasRow = std::ranges::find(rows, command, &Row::command) != std::end(rows);
        EXPECT_EQ(MessageHandler::Instance().Handles(command), hasRow) << "command " << command;
    }
}

TEST_F(HostilePayloadTest, LeavesTheMenuStanding) {
    ReceiveAll();
}

// However often a server says that there is one more.
TEST_F(HostilePayloadTest, FillsNoListWithoutEnd) {
    using practice::Payload;
    constexpr int many = 2000, bringsPet = 0, thing = 0, attaches = 0;
    Enter(meadow, {300, 200});
    RequestService::gameSink = nullptr;  // drawing what is asked for would take long
    const Player &player = *Player::Me();
    const struct {
        const char *what;
        int command;
        std::function<Payload(int)> tell;
        std::function<int()> count;
    } floods[] = {
        {"pets", -95, [](int id) { return Payload().Byte(bringsPet).Int(id).Short(0).Long(1); },
         [] { return World::monsters.Size(); }},
        {"things", 68, [](int id) { return Payload().Short(id).Short(thing).Short(0).Short(0).Int(0); },
         [] { return World::mapItems.Size(); }},
        {"buffs", -106, [](int id) { return Payload().Short(id).Short(99); },
         [] { return BuffTimer::playerTimers.Size(); }},
        {"effects", -128,
         [&](int id) {
             return Payload().Byte(attaches).Int(player.charId).Short(id).Byte(1).Byte(-1).Short(1).Byte(1);
         },
         [&] { return player.attachedEffects.Size(); }},
    };
    for (const auto &flood : floods) {
        for (int id = 1; id <= many; ++id) Receive(flood.command, flood.tell(id).GetBytes());
        EXPECT_GT(flood.count(), 10) << flood.what;
        EXPECT_LT(flood.count(), many) << flood.what;
    }
}

TEST_F(HostilePayloadTest, LeavesTheWorldStanding) {
    Enter(meadow, {300, 200});
    ASSERT_FALSE(World::monsters.IsEmpty());
    ReceiveAll();
}

}  // namespace
