#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class Character;
class Command;
class CountdownBox;

// What others ask of the player, answered in a box before its seconds run out.
class PlayerRequests {
public:
    static void ShowRequestBox(const std::string &text, const Ref<Command> &yes, const Ref<Command> &no);
    static void AskYesNo12002(const std::string &text, int a, int b);  // into a clan
    static void AskAcceptTrade(int charId);
    static void ShowCharacterRequest(int charId, int value, const std::string &text,
                                     int kind);  // 3 duel, 4 training

    static inline Ref<CountdownBox> confirmBox;

    // What can be answered to somebody, as a menu.
    static void OpenActionMenuFor(const Array<std::string> &captions, const Ref<Character> &character);
    static constexpr int chooseAnswer = 11057;
};
