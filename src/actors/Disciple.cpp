/*
 * Keeps two disciples that are made when first asked for and then handed out again, until leaving
 * the game drops them both.
 */
#include "actors/Disciple.h"

#include "actors/skills/SkillLevel.h"
#include "core/OnLeavingGame.h"

namespace {

Ref<Disciple> myDisciple, secondDisciple;
const OnLeavingGame leaving([] { myDisciple = secondDisciple = nullptr; });

Ref<Disciple> Made(Ref<Disciple> &disciple) {
    if (!disciple) disciple = Make<Disciple>();
    return disciple;
}

}  // namespace

Ref<Disciple> Disciple::MyDisciple() {
    return Made(myDisciple);
}

Ref<Disciple> Disciple::SecondDisciple() {
    return Made(secondDisciple);
}
