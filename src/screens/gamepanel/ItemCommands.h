#pragma once

#include <string>

#include "core/ObjectList.h"
#include "core/Ref.h"

class Command;
class GamePanel;
class Item;
class Parameter;

// What the player can do with a thing of their own, be it worn, in the bag or in the chest. Pages put
// together which of these buttons they offer; the server decides what comes of it.
class ItemCommands {
public:
    enum Action {
        TakeOut = 1000,  // of the chest
        Store,
        StoreWorn,
        Wear = 2000,
        Use,
        TakeOff,
        Drop,
        AgreeToUse,
        GiveToDisciple,
        GiveToCompanion = 2007,
        Sell = 3002,
        AgreeToSell,
    };
    static Ref<Command> Button(GamePanel &panel, Action action, const Ref<Item> &item);
    static Ref<Command> UseButton(GamePanel &panel, const Ref<Item> &item);  // wears what can be worn

    // Where no page offers anything else.
    static ObjectList<Ref<Command>> Usual(GamePanel &panel, const Ref<Item> &item, bool isWorn);

    // Before a thing is gone the server has the player asked.
    static void AskToUse(const std::string &question, int kind, int place, int index);
    static void AskToSell(const std::string &question, int place, int index);

    static bool Perform(int action, const Parameter &parameter);
};
