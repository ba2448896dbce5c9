#pragma once

#include <cstdint>
#include <string>

#include "auto/Job.h"
#include "auto/TravelLinkTable.h"
#include "core/Array.h"

// On the way to a map, link by link. Whoever ends up beside the way looks for a new one from there. It ends
// there, when the server bars the way, when it gets nowhere, and when the player walks.
class Trip : public Job {
public:
    explicit Trip(int target) : target(target) {}
    const int target;

    // What it has asked for isn't shown to the player. False: it hasn't.
    bool TakePlaces(const Array<std::string> &names);
    bool TakeAnswers(int npcTemplateId, const Array<std::string> &captions);

private:
    Script Run() override;
    void HearNotice(const std::string &text) override;

    Script LearnWays();
    Script GoOn(TravelLink link);
    Script Fly(int place);
    Script AskGuide(TravelLink link);
    void LookForGuide();
    void GoThroughGateway(int map) const;

    TravelLinkTable table;
    Array<int> path;              // what is left of it: the player should be on the first map
    bool hasUsedCapsule = false;  // one that is used up by it
    int searchedFrom = 0;         // the map where the one who wanders about wasn't

    static constexpr int nobody = -1;
    bool awaitsPlaces = false;
    Array<std::string> places;
    int askedNpc = nobody;
    Array<std::string> answers;
};
