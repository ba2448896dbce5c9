#pragma once

#include "actors/Character.h"

// The player.
class Player : public Character {
public:
    static Ref<Player> Me();  // made on first use, and anew after a return to the login
    static Ref<Character> MyDisciple();
    static Ref<Character> SecondDisciple();
    static void Forget();

private:
    Player() { isMe = true; }  // there is one
    template <class Made, class... Arguments>
    friend Ref<Made> Make(Arguments &&...arguments);
    static inline Ref<Player> me;
    static inline Ref<Character> myDisciple, secondDisciple;
};
