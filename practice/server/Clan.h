#pragma once

#include <cstdint>
#include <ctime>
#include <deque>
#include <string>
#include <vector>

namespace practice {

// People who belong together, with a board for what they have to say.
struct Clan {
    enum Rank { Leader, Deputy, Ordinary };
    struct Member {
        int person;
        Rank rank;
        int beansGiven = 0, beansReceived = 0;
        std::time_t joinedAt = std::time(nullptr);
    };
    struct Message {
        enum Kind { Words, WantsBeans, WantsToJoin } kind;
        int id, sender;
        std::string words;
        std::time_t writtenAt = std::time(nullptr);
        int beans = 0;  // that were given
    };

    int id;
    std::string name, slogan;
    int emblem;
    int level = 1, capsules = 0;
    std::time_t foundedAt = std::time(nullptr);
    std::vector<Member> members;
    std::deque<Message> board;  // the newest first
    int nextMessage = 1;
    std::int64_t toldPower = 0;  // of all members, as they know it

    Member *Find(int person);
};

}  // namespace practice
