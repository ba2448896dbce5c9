/*
 * A plain record of one clan, with defaults for its numbers and no methods of its own.
 */
#pragma once

#include <string>

#include "core/Ref.h"

class ClanInfo : public virtual Object {
public:
    int id = 0, iconId = 0;
    std::string name, slogan;
    int foundedTime = 0;  // seconds since 1970
    std::string powerText;
    int memberCount = 0, maxMembers = 50;
    std::string leaderName;
    int level = 0, capsules = 0;
};
