#pragma once

#include <cstdint>

#include "auto/Job.h"

class Item;

// Goes on upgrading what lies before the smith, as the player began it, until it can't or may not.
class AutoUpgrade : public Job {
public:
    AutoUpgrade(const Offer &offer, int answer);

    // The player answers somebody. Any answer ends what is under way; one that upgrades begins it.
    static void HearChoice(int npcTemplateId, int answer);
    static std::string WarningOn(const Offer &offer);  // a line for who may begin it with an answer

    static void HearResult(bool succeeds);  // of a try
    static void HearThings();               // those that are left lie before the smith again

protected:
    Script Run() override;
    bool TakesOffer(const Offer &offer) override;

private:
    static void Stop(const std::string &why);
    void Step();
    void TryAgain();
    bool IsThingThere();

    enum class Next { GivesUp, Answers, TriesAgain };
    void Plan(Next newNext, int millis);
    Next next = Next::GivesUp;
    std::int64_t dueTime = 0;

    const std::int64_t startTime;
    const int answer;
    const std::string caption;  // of the answer
    const bool isOnce;          // it ends with the first success
    bool hasFailed = false;     // the last try
    Ref<Item> thing;            // that becomes better: nothing takes its place
};
