#pragma once

#include "auto/Job.h"

class BaseStat;

// Spends the potential on one stat until it is as high as the player wants.
class StatRaising : public Job {
public:
    StatRaising(int stat, bool isForDisciple, int target);

    // How high; or no further, when one is being raised. The stat is a BaseStat::Kind.
    static void Ask(int stat, bool isForDisciple);
    static void Stop() { Jobs::Stop<StatRaising>(); }  // it can't go higher

protected:
    Script Run() override;
    void HearNotice(const std::string &text) override;

private:
    BaseStat Stat() const;

    const int stat, target;
    const bool isForDisciple;
};
