#pragma once

class MessageReader;

// The skills that the player has learned.
class LearnedSkills {
public:
    static void Read(MessageReader &reader);  // all of them
};
