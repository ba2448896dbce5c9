#pragma once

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
    std::vector<Member> members;
    std::deque<Message> board;  // the newest first
    int nextMessage = 1;

    Member *Find(int person);
};

}  // namespace practice
