#include <cstdlib>
#include <new>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "core/MessageWriter.h"
#include "tests/support/CanvasTest.h"
#include "world/World.h"

// Servers can be wrong, or hostile. Whatever a message holds, the game goes on and handles the next one.

namespace {

struct Row {
    int command;
    std::vector<int> kinds = {};  // the first byte, where it says what the message is about
};

// Every command that has a handler.
const Row rows[] = {
    // Who comes, goes, dies and is rewarded.
    {-75}, {-73}, {-17}, {-16}, {-13}, {-12}, {-11}, {-10}, {-9}, {-8}, {-7}, {-6}, {-5}, {-3}, {-2}, {-1}, {18}, {19},
    // Where actors are; things on the ground.
    {-90}, {-84}, {-61}, {54}, {58}, {62}, {63}, {64}, {81}, {82}, {83}, {84}, {85}, {86}, {87}, {44},
    {-21}, {-20}, {-19}, {-18}, {-14}, {68}, {74},
    // Fights, and what they look like.
    {-95, {0, 1, 2, 3, 5, 6, 7}}, {-66}, {-64}, {-60}, {-4}, {11}, {45}, {56}, {65},
    // Effects, conditions, bosses, companions, flags.
    {-128, {0, 1, 2}}, {-124, {0, 1, 2}}, {-123}, {-122}, {-119}, {-106}, {-103, {1, 2}}, {31}, {51}, {52, {0, 1, 2}},
    {101, {0, 3, 5, 6, 7, 8, 9}}, {102, {0, 3, 5, 6, 7, 10, 11, 21, 23}}, {113}, {123}, {124}, {125},
    // Orders for the client.
    {-126, {0, 1}}, {-117}, {-115}, {-113}, {-110, {0, 1}}, {93}, {100},
};

// What follows the first byte: nothing, then numbers that are everything, nothing, the largest, the smallest, or
// the one who is there.
std::vector<Bytes> Payloads() {
    std::vector<Bytes> payloads = {{}, {0}, {1}, {0xFF}, {0x7F, 0xFF}, {0, 0, 0}};
    for (int value : {0x00, 0x01, 0x7F, 0x80, 0xFF}) payloads.emplace_back(64, value);
    for (int length : {5, 9, 14, 23, 40}) {
        Bytes known(length, 0);
        for (int i = 3; i < length; i += 4) known[i] = 7;
        payloads.push_back(known);
    }
    return payloads;
}

struct HostilePayloadTest : CanvasTest {
    static void FillWorld() {
        constexpr int known = 7;
        const auto neighbour = Make<Character>();
        neighbour->charId = known;
        World::characters.AddElement(neighbour);
        for (int id = 0; id < 3; ++id) {
            Monster::Record record{id};
            record.state = Monster::Standing;
            World::monsters.AddElement(Make<Monster>(record));
        }
        World::npcs.AddElement(Make<AuraCharacter>(0, 1, 50, 50, 0, 0));
    }

    static void ReceiveAll() {
        for (const Row &row : rows) {
            SCOPED_TRACE(row.command);
            for (const Bytes &payload : Payloads()) {
                Receive(row.command, payload);
                for (int kind : row.kinds) {
                    Bytes ofKind = payload;
                    ofKind.insert(ofKind.begin(), static_cast<std::uint8_t>(kind));
                    Receive(row.command, ofKind);
                }
            }
            Step();
            ExpectNextIsHandled();
        }
    }

    // The player is paid.
    static void ExpectNextIsHandled() {
        const std::int64_t before = Character::MyCharacter()->gold;
        Receive(-1, {0, 0, 0, 5});
        EXPECT_EQ(Character::MyCharacter()->gold, before + 5);
    }
};

TEST_F(HostilePayloadTest, LeavesAnEmptyWorldStanding) {
    ReceiveAll();
}

TEST_F(HostilePayloadTest, LeavesAFilledWorldStanding) {
    FillWorld();
    ReceiveAll();
}

}  // namespace
