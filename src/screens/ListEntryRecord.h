#pragma once

#include <string>

#include "core/Ref.h"

// A member of a clan.
class ListEntryRecord : public virtual Object {
public:
    static std::string KindLabel(int role);

    int memberId = 0;
    int part1 = 0, part2 = -1, part3 = 0, part4 = 0;  // how the member looks
    std::string memberName;
    int role = 0;  // 0 leader, 1 deputy, 2 member
    std::string powerText;
    int beansGiven = 0, beansReceived = 0;
    int personalCapsules = 0, clanCapsules = 0;
    int extraValue = 0;
    std::string joinDate;
};
