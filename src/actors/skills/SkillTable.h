#pragma once

#include "actors/skills/SkillLevel.h"
#include "core/ObjectMap.h"

// Every skill level that the server has told of.
class SkillTable {
public:
    static void Add(const Ref<SkillLevel> &level) { levels.Put(level->skillId, level); }
    static Ref<SkillLevel> Get(int skillId) { return levels.Get(skillId); }
    static int Size() { return levels.Size(); }
    static void Clear() { levels.Clear(); }

private:
    static inline ObjectMap<int, Ref<SkillLevel>> levels;
};
