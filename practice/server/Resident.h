#pragma once

#include <memory>
#include <vector>

#include "practice/server/Content.h"
#include "practice/server/Person.h"

namespace practice {

class World;

// One of the practice world's own people, whom players take for one of them: runs about, greets and dresses
// up.
class Resident : public Person {
public:
    static std::vector<std::unique_ptr<Resident>> All(World &world);

    Resident(int id, const ResidentKind &kind, Zone &home);
    void Step(World &world);

private:
    void Fight(World &world);
    void Begin(World &world, const Deed &deed);
    void Spar(World &world);
    void Dress(int shirt);

    const ResidentKind &kind;
    std::size_t next = 0;  // of its deeds, over and over
    int pause = 0;         // steps
};

}  // namespace practice
