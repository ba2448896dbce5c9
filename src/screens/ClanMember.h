/*
 * Holds what is known of a clan member as plain data, with helpers that turn role and looks into
 * something to show.
 */
#pragma once

#include <string>

#include "core/ObjectList.h"

class BitmapFont;
class Character;

class ClanMember : public virtual Object {
public:
    // The order counts: a lower number is a higher role, and Clans::Ranks compares them.
    enum Role { Leader, Deputy, Ordinary };
    static std::string RoleName(int role);
    static const BitmapFont &FontOfRole(int role);  // for names

    Ref<Character> Figure() const;  // to look at

    int id = 0;
    int head = 0, avatarId = -1, body = 0, leg = 0;
    std::string name;
    int role = Ordinary;
    std::string powerText;
    int beansGiven = 0, beansReceived = 0;
    int clanCapsules = 0, ownCapsules = 0;  // earned for the clan, and for themselves
    std::string joinDate;
};

using ClanMembers = ObjectList<Ref<ClanMember>>;
