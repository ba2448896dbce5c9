#include "actors/Player.h"

#include "core/OnLeavingGame.h"

namespace {

const OnLeavingGame leaving(Player::Forget);

}  // namespace

Ref<Player> Player::Me() {
    if (!me) me = Make<Player>();
    return me;
}

Ref<Character> Player::MyDisciple() {
    if (!myDisciple) myDisciple = Make<Character>();
    return myDisciple;
}

Ref<Character> Player::SecondDisciple() {
    if (!secondDisciple) secondDisciple = Make<Character>();
    return secondDisciple;
}

void Player::Forget() {
    if (me) me->SetFree();
    me = nullptr;
    myDisciple = secondDisciple = nullptr;
    manualFocus = false;
}
