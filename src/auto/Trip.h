#pragma once

#include <cstdint>
#include <string>

#include "auto/Job.h"
#include "auto/TravelLinkTable.h"
#include "core/Array.h"

// On the way to a map, link by link. Whoever ends up beside the way looks for a new one from there. It ends
// there, when somebody bars the way, when it gets nowhere, and when the player walks.
class Trip : public Job {
public:
    explicit Trip(int target) : target(target) {}
    const int target;
    Array<std::string> places;  // that the capsule leads to

    static std::string PriceTo(int target);  // from here: the capsule that may be used up; often nothing

private:
    Script Run() override;
    void HearNotice(const std::string &text) override;
    bool TakesOffer(const Offer &offer) override;

    Script LearnWays();
    Script GoOn(TravelLink link);
    Script AskGuide(TravelLink link);
    void LookForGuide();
    void GoThroughGateway(int map);
    bool PlayerWalks() const;
    static void Stop(const std::string &why);
    void GiveUp() const;

    TravelLinkTable table;
    std::int64_t startTime = 0;
    Array<int> path;                   // what is left of it: the player should be on the first map
    bool hasUsedCapsule = false;       // one that is used up by it
    int searchedFrom = 0;              // the map where the one who wanders about wasn't
    int refusedOn = -1, refusals = 0;  // the map whose gateway didn't let the player through, and how often

    int guide = -1;  // who was asked last
    Array<std::string> answers;
};
