#pragma once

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
    static Ref<Item> Thing();  // the item as it lies before the smith now; none: there is nothing to do
    void Finish();
    Script AddStar(int stars);
    Script SellGoldBars();

    enum class Answer { None, Offer, Outcome } awaited = Answer::None;
    Offer offer;          // the smith's last one
    int timesInVain = 0;  // that it was tried, one after the other
};
