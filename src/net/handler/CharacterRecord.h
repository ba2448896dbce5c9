#pragma once

class Character;
class MessageReader;

// What the server tells of a character's looks and life, in every message that brings or changes one.
class CharacterRecord {
public:
    static void Read(Character &character, MessageReader &reader);
    static void ReadClothes(Character &character, MessageReader &reader);  // aura, set effect and hat behind it
};
