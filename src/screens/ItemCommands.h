#pragma once

#include <string>

#include "core/ObjectList.h"
#include "core/Ref.h"

class Command;
class Item;

// What the player can do with a thing of their own, be it worn, in the bag, in the chest or on a disciple.
// Panels choose which of it they offer; the server decides what comes of it.
//
// The server may tell of all things anew between a tap and its answer: a thing is looked up again before
// anything is sent, and when it is gone nothing is.
class ItemCommands {
public:
    enum class Action {
        Use,       // wears what can be worn
        TakeBack,  // into the bag
        Store,     // in the chest
        GiveToDisciple,
        GiveToPartner,
        Drop,
        Sell
    };
    static void Perform(Action action, const Ref<Item> &item);
    static Ref<Command> Button(Action action, const Ref<Item> &item);

    static void SayBagIsFull();

    static Ref<Item> Now(const Item &item);  // though all may have been told anew; none when it is gone

    // One of this kind from the bag, wherever it lies by now. False: there is none, or not now.
    static bool UseOneOf(int itemTemplateId);

    // In a lag it may be what keeps the player alive. False: the one before isn't eaten yet.
    static bool EatBean(const Item &bean);

    // For what is worn or in the bag, where a page has nothing else in mind.
    static ObjectList<Ref<Command>> Usual(const Ref<Item> &item, bool canDrop);

    // From the bag. Where it lies the server says later, and may have told of all things anew by then.
    static void Drop(int slot);
    static Ref<Item> TakeDropped(int slot);  // out of the bag, if it is still there

    // The same for one from the bag that a smith may have changed.
    static Ref<Item> InBag(const Item &item);

    // Before a thing is gone the server has the player asked.
    static void AskToUse(const std::string &question, int kind, int place, int slot);
    static void AskToSell(const std::string &question, int place, int slot);
};
