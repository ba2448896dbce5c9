/*
 * Enters a world on the practice server, puts known values into the client's actors and items,
 * then feeds it one message after another and reads back the value each should have changed. The
 * messages form one story: later rows count on what earlier ones did to the purse, the chest and
 * the ground. What is expected is therefore either a plain value or a difference from a number
 * noted at the start.
 */
#include <functional>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "actors/items/Item.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "practice/server/Payload.h"
#include "screens/hud/BuffTimer.h"
#include "tests/support/WorldTest.h"
#include "world/MapItem.h"
#include "world/World.h"

namespace {

using TidingsTest = WorldTest;

// What the server tells is so from then on, whatever the client thought.
TEST_F(TidingsTest, AreTrue) {
    using practice::Payload;
    // The first four are kinds of items, the next three the ids of single things on the ground.
    // The last stands for a slot with nothing in it.
    constexpr int peach = 22, stone = 29, gold = 76, gem = 77, thing = 4321, jewel = 4322, coins = 4323,
                  emptySlot = -1;
    practice::Player &hero = Enter(meadow, {300, 400});
    // Things will lie at 300, 400, right where the hero stands, and must stay there until a
    // message takes them.
    MapItem::autoPick = false;
    // The chest gets two stacks of one kind in separate slots: the first is later cut to 3, and
    // sorting must join them to 3 + 5 = 8.
    hero.bag[0] = hero.bag[1] = hero.chest[0] = hero.chest[3] = {.kind = peach, .quantity = 5};
    hero.bag[2] = {.kind = stone, .quantity = 5};
    // The hero belongs to the practice server; the client knows nothing of these items until it is
    // told.
    hero.TellBag();
    hero.TellChest();
    // Somebody else has to be there before the first character can be taken below.
    StepUntil([] { return !World::characters.IsEmpty(); });
    Step(30);

    // These references keep the objects within reach even after a message has removed one from the
    // world.
    const Ref<Player> me = Player::Me();
    const Ref<Character> other = World::characters.FirstElement();
    // The fallen monster is the one at index 2, the number its return message names.
    const Ref<Monster> monster = World::monsters.FirstElement(), fallen = World::monsters.ElementAt(2);
    const Ref<SkillLevel> skill = me->skills.FirstElement();
    const int own = me->charId, theirs = other->charId, gems = me->gems;
    const auto before = me->gold, potential = me->potential;
    // Turns an empty slot into a number, so that it fits the table's column of expected values.
    const auto countIn = [](const Array<Ref<Item>> &things, int slot) {
        return things[slot] ? things[slot]->quantity : emptySlot;
    };
    me->hp = other->hp = 100;
    // Values that differ from what the messages will bring, so that a message without effect is
    // noticed.
    fallen->state = Monster::Gone;
    fallen->hp = 0;
    me->task->count = 3;

    // Each value is read only after its message has been handled, and a yes or no is compared as 1
    // or 0. Gems show how rows add up: the purchase leaves 3 more than at the start, picking up 7
    // makes it 10.
    const struct {
        const char *what;
        int command;
        Payload tidings;
        std::function<double()> value;
        double expected;
    } rows[] = {
        {"HP after a blow", 56, Payload().Int(own).Long(77).Long(23).Flag(false).Byte(-1),
         [&] { return me->hp; }, 77},
        {"a monster's, struck by another player", -95,
         Payload().Byte(5).Int(theirs).Byte(0).Int(monster->id).Long(3).Long(50), [&] { return monster->hp; },
         50},
        {"who has fallen", -8, Payload().Int(theirs).Byte(0).Short(300).Short(400),
         [&] { return other->IsDead(); }, true},
        {"who is back to life", 84, Payload().Int(theirs).Short(300).Short(400),
         [&] { return other->IsDead(); }, false},
        {"with HP", -30, Payload().Byte(15).Int(theirs).Long(30).Long(100).Short(300).Short(400),
         [&] { return other->hp; }, 30},
        {"who has left", -6, Payload().Int(theirs),
         [&] { return World::FindCharacterById(theirs) != nullptr; }, false},
        {"a monster that returns", -13, Payload().Byte(2).Byte(1).Byte(0).Long(80),
         [&] { return fallen->hp; }, 80},
        {"a skill's pause", -94, Payload().Short(skill->skillId).Int(100),
         [&] { return skill->lastUseTime + skill->cooldown - GameTime::now; }, 100},
        {"potential won", -3, Payload().Byte(1).Long(40), [&] { return me->potential - potential; }, 40},
        {"gold that is taken", -30, Payload().Byte(21).Int(-10), [&] { return me->gold - before; }, -10},
        {"the purse after a purchase", 6, Payload().Long(1000).Int(gems + 3).Int(gems + 9),
         [&] { return me->gems - gems; }, 3},
        {"an eaten peach", -36, Payload().Byte(2).Byte(0).Int(0), [&] { return countIn(me->bagItems, 0); },
         emptySlot},
        {"the chest", -35, Payload().Byte(2).Byte(0).Int(3), [&] { return countIn(me->boxItems, 0); }, 3},
        {"which is sorted", -30, Payload().Byte(19), [&] { return countIn(me->boxItems, 0); }, 3 + 5},
        {"a changed thing", 100, Payload().Byte(1).Byte(2).Short(stone).Int(9).Text("").Text("").Byte(0),
         [&] { return countIn(me->bagItems, 2); }, 9},
        {"a dropped thing", -18, Payload().Byte(1).Short(thing).Short(300).Short(400),
         [&] { return countIn(me->bagItems, 1); }, emptySlot},
        {"what has vanished", -21, Payload().Short(thing), [] { return World::mapItems.Size(); }, 0},
        {"a gem on the ground", 68, Payload().Short(jewel).Short(gem).Short(300).Short(400).Int(own),
         [] { return World::mapItems.Size(); }, 1},
        {"gems picked up", -20, Payload().Short(jewel).Text("").Short(0).Short(7),
         [&] { return me->gems - gems; }, 3 + 7},
        {"gold on the ground", 68, Payload().Short(coins).Short(gold).Short(300).Short(400).Int(own),
         [] { return World::mapItems.Size(); }, 2},
        {"gold picked up", -20, Payload().Short(coins).Text("").Short(0).Short(7), [&] { return me->gold; },
         1000 + 7},
        {"the purse on the screen", -30, Payload().Byte(4).Long(1'500).Int(1).Long(100).Long(100).Int(1),
         [&] { return me->goldText == "1,5k"; }, true},
        {"a buff", 65, Payload().Byte(1).Text("").Short(60), [] { return BuffTimer::screenTimers.Size(); },
         1},
        {"which is over", 65, Payload().Byte(1).Text("").Short(0),
         [] { return BuffTimer::screenTimers.Size(); }, 0},
        {"the next step of a task", 41, Payload(), [&] { return me->task->count; }, 0},
    };
    // The order must stay as it is. No step is taken in between, so the skill's pause is still the
    // full 100 when it is read.
    for (const auto &[what, command, tidings, value, expected] : rows) {
        Receive(command, tidings.GetBytes());
        EXPECT_EQ(value(), expected) << what;
    }
}

}  // namespace
