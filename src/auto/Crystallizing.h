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

    // What the player wants: so many stars for a thing that lies before the smith.
    static void Want(const Ref<Item> &thing, int stars);
    static void Forget();
    static Ref<Item> Thing();  // as it is now; none: nothing is wanted, or it lies there no more
    static inline int targetStars = -1;

protected:
    Script Run() override;
    bool TakesOffer(const Offer &offer) override;

private:
    static void TurnOff(const std::string &why);
    void Finish();
    Script AddStar(int stars);
    Script SellGoldBars();

    static inline Ref<Item> item;  // as it was when it was chosen
    enum class Answer { None, Offer, Outcome } awaited = Answer::None;
    Offer offer;          // the smith's last one
    int timesInVain = 0;  // that it was tried, one after the other
};
