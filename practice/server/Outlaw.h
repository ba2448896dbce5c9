#pragma once

#include <set>

#include "practice/server/Person.h"

namespace practice {

class World;

// A boss who looks like people. Everybody may hit him, and he runs after them and hits back until one lies on
// the ground or has got away. Every few minutes, unless somebody fights him, and after each defeat he is seen
// somewhere else.
class Outlaw : public Person {
public:
    explicit Outlaw(World &world);
    void Step(World &world);

    int FightMode() const override;
    bool LetsHit(const Person &other) override;

    int appearedAt = 0;  // a step

private:
    void Appear(World &world);
    void Fight(World &world);
    void Fall();

    std::set<int> foes;  // who has hit him: they share the honour
    int turn = 0;        // where he hides next
    int leavesAt = 0;    // a step
    int stepCount = 0;   // of the world
};

}  // namespace practice
