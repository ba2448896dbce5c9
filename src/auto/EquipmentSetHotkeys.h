#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

class Command;
class Item;

// Two sets of equipment, each put on with one key while the player looks at the bag. A set has one thing for
// each of the five first places; the server moves them one after the other.
class EquipmentSetHotkeys {
public:
    // Puts a thing into a set, or takes it out; none for what belongs to no set.
    static ObjectList<Ref<Command>> ButtonsFor(const Ref<Item> &item);
    static void ToggleItemInSet(int set, const Ref<Item> &item);
    static bool IsSetSlotItem(const Ref<Item> &item);

    // Panels show by it to which set a thing belongs.
    static int ItemSetColour(const Ref<Item> &item, int otherwise);

    // Each step in which a panel shows the bag. True: the key 1 or 2 was for a set.
    static bool TakeKey();

private:
    class Change;
    static constexpr int places = 5;

    // What a place is for: a kind of thing, and in words what it is and does, as it is recorded. Empty words:
    // nothing.
    struct Thing {
        int kind = -1;
        std::string words;
    };
    using Set = Table<Thing, places>;
    static Set &Of(int set);  // of the present player
    static void Load(int set);
    static void Save(int set);
    static void EquipSet(int set);

    static std::string WordsFor(const Item &item);
    static bool Is(const Thing &thing, const Ref<Item> &item);         // the very same
    static bool IsSimilar(const Thing &thing, const Ref<Item> &item);  // of its kind
    static Ref<Item> FindInBag(const Thing &thing);                    // or else one that is similar

    static Table<Set, 2> sets;
    static inline std::string owner;
};
