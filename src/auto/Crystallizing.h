#pragma once

#include <optional>

#include "auto/Job.h"

class Character;
class Item;

// Gives a thing stars, one after the other, until it has as many as the player wants. Gold bars pay for it.
// The player turns it on and then chooses the thing before the smith; ModFunctions::autoCrystallizeOn is the
// switch.
class Crystallizing : public Job {
public:
    static void Turn();        // as the switch says now
    static void HearThings();  // what was tried is over, and they lie before the smith again

    // Which thing gets stars, and how many it is to have; -1 when nothing is wanted.
    static inline Ref<Item> item;
    static inline int targetStars = -1;
    static void Forget();

protected:
    Script Run() override;
    bool TakesOffer(const Offer &offer) override;

private:
    static void TurnOff(const std::string &why);
    static Ref<Item> ThingBeforeSmith();  // the item as it is now
    void Finish();
    Script AddStar(int stars);
    Script SellGoldBars();

    std::optional<Offer> offer;  // the smith's, since it was asked
    bool isAsking = false, isTrying = false;
    int timesInVain = 0;
};
