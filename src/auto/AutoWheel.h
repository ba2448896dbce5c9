#pragma once

#include "auto/Job.h"

// Turns the lucky wheel as long as the player stands before it, and empties its chest when it is full.
class AutoWheel : public Job {
public:
    static inline bool isOn = false;
    static void Turn();  // as the switch says now

    // What is full, as the server says.
    enum class Place { None, Bag, Chest };
    static Place FullPlaceIn(const std::string &notice);

protected:
    Script Run() override;
    void HearNotice(const std::string &text) override;

private:
    static bool IsThere();  // or it is off now
    static void TurnOff(const std::string &why);

    bool isChestFull = false;
};
