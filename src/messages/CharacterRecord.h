#pragma once

class Character;
class MessageReader;
class Player;

// What the server tells of a character's looks and life, in every message that brings or changes one.
class CharacterRecord {
public:
    static void Read(Character &character, MessageReader &reader);
    static void ReadClothes(Character &character, MessageReader &reader);  // aura, set effect, hat: behind it

    // What is worn also dresses the character. Panels compare what lies in the bag and in the chest with it.
    static void ReadEquipment(Character &character, MessageReader &reader);
    static void ReadBag(Player &player, MessageReader &reader);
    static void ReadBox(Player &player, MessageReader &reader);

    static void WriteMoney(Player &player);  // as panels show it: after every change
};
