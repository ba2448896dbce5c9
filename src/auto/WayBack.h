#pragma once

#include <cstdint>

#include "auto/Job.h"

// Brings the player back to the place that AutoPlaySettings remember, after a defeat or when they have come
// to another map or zone.
class WayBack : public Job {
public:
    static void Update();  // once a step: sets out when it is time

protected:
    Script Run() override;
    bool TakesOffer(const Offer &offer) override;

private:
    Script HarvestBeans();
    Script PickUpWhatLiesHere();
    Script Travel();
    Script ChangeZone();

    bool asksTree = false;
    static inline std::int64_t restsUntil = 0;  // after a way that couldn't be gone to its end
    static void Rest();
};
