#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class SkillLevel;

// A skill that characters of one kind can learn.
class SkillTemplate : public virtual Object {
public:
    int id = 0;
    std::string name, description;
    Array<std::string> descriptionLines;
    int maxPoint = 0;  // levels
    enum ManaKind { FixedMana, PercentOfMana, AllMana };
    int manaUseKind = FixedMana;
    int type = 0;  // 1 to 4
    int iconId = 0;
    std::string levelText;              // "#" stands for the level's value
    Array<WeakRef<SkillLevel>> levels;  // the table of all has them, and each has this

    // What panels tell of it, and of the level that the player has learned; empty: none yet.
    std::string Describe(const Ref<SkillLevel> &learned) const;        // marked text, see MarkedText.h
    std::string NextLevelText(const Ref<SkillLevel> &learned) const;   // what that takes, in a line
    std::string HowToLearn(const Ref<SkillLevel> &learned) const;      // or to improve
    Ref<SkillLevel> LevelAfter(const Ref<SkillLevel> &learned) const;  // empty when there is none

    bool IsType1() const { return type == 1; }
    bool IsType2() const { return type == 2; }  // cast on a focused player
    bool IsType3() const { return type == 3; }
    bool IsUltimate() const { return type == 4; }
};
