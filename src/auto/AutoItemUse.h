#pragma once

#include <cstdint>

#include "core/Array.h"
#include "core/Ref.h"

class Command;
class Item;

// Uses charms and food by itself when their effect runs out: the kinds that the player has chosen, here or in
// the AutoItemPanel.
class AutoItemUse {
public:
    static inline bool isOn = false;
    static constexpr const char *switchRecord = "autoItemOn";

    static void Load();        // what was chosen in an earlier run
    static void Update();      // once a step on a map
    static void StartLater();  // the player comes into the game anew

    static constexpr int most = 25;
    static const Array<int> &Chosen() { return chosen; }  // in the order in which they were
    static bool IsChosen(int templateId);
    static bool Choose(int templateId);  // false, and says so: there are enough
    static void Drop(int templateId);
    static void DropAll();
    static void TurnOn(bool on);

    // To have a thing used so, or no longer; none for what can't be.
    static Ref<Command> ButtonFor(const Ref<Item> &item);

private:
    static void Save();

    static inline Array<int> chosen;
    static inline std::int64_t nextTime = 0;  // 0: the player has just come into the game
};
