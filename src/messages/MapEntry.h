#pragma once

#include "core/Ref.h"

class Character;
class Message;
class MessageReader;

// How a map begins: the server describes it with all that stands on it, and the game switches there. When its
// tiles aren't packaged, the description waits until the server has sent them.
class MapEntry {
public:
    static void Begin(Message &message);
    static void ReceiveTiles(MessageReader &reader);

    // How somebody comes onto the map: 0 just stands there, 1 comes by the ship of their race, 2 with an
    // effect, from 3 on by a ship of that number. Ships only bring those who start at the top of the map.
    static void ComeDown(const Ref<Character> &character, int arrival);
    static bool ComesByShip(const Character &character, int arrival);

private:
    static void ReadDescription(Message &message);
};
