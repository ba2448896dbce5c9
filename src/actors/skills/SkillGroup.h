#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class SkillTemplate;

// The skills that belong to one kind of character.
class SkillGroup : public virtual Object {
public:
    int index = 0;
    std::string name;
    Array<Ref<SkillTemplate>> skills;
};
