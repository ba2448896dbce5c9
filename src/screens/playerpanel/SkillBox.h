#pragma once

#include "gfx/Box.h"
#include "screens/playerpanel/TextSheet.h"

class GraphicsContext;
class SkillLevel;
class SkillTemplate;

// What a skill does, in the panel's left half, and ten places of the skill bar to put a learned one on.
class SkillBox {
public:
    void Open(const Ref<SkillTemplate> &newSkill);
    void Close() { skill = nullptr; }
    bool IsOpen() const { return skill != nullptr; }
    bool Shows(const Ref<SkillTemplate> &other) const { return skill == other; }

    void Update();  // each step while it is open
    void Paint(GraphicsContext &g) const;

private:
    static Box PlaceOf(int slot);

    Ref<SkillTemplate> skill;
    Ref<SkillLevel> learned;  // none yet, or what the text tells of
    TextSheet text;
};
