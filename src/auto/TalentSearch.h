#pragma once

#include <string>

#include "auto/Job.h"

// Changes the player's talent until it is the wanted one, at so many percent.
class TalentSearch : public Job {
public:
    TalentSearch(std::string name, int percent) : name(std::move(name)), percent(percent) {}

    // From the text of one that there is, "HP +5% đến 20%". What isn't possible is said, and what it costs.
    static void TryFor(const std::string &talent, int percent);
    static bool Stop();  // says so; false: none was under way
    static void HearTalent(const std::string &talent);

protected:
    Script Run() override;
    void HearNotice(const std::string &text) override;
    bool TakesOffer(const Offer &offer) override;

private:
    bool IsWanted(const std::string &talent) const;
    void Succeed();
    Script Change();

    const std::string name;
    const int percent;
    enum class Answer { None, Talents, Price, Change } awaited = Answer::None;
    bool IsStillOffered() const;
    std::string offered;  // the world's last words to it
    int timesInVain = 0;  // that it was tried, one after the other
};
