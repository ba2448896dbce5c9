#pragma once

#include <cstdint>
#include <string>

#include "actors/skills/SkillTemplate.h"

class GraphicsContext;

// One level of a skill: what it costs and does, and when it was last used.
class SkillLevel : public virtual Object {
public:
    Ref<SkillTemplate> skillTemplate;
    int skillId = 0;  // also names its animation
    int point = 0;    // the level
    std::int64_t powerRequired = 0;
    int manaCost = 0;
    int cooldown = 0;            // milliseconds
    int rangeX = 0, rangeY = 0;  // pixels
    int effectValue = 0;         // what it does, in percent
    std::string text;
    int percentValue = 0;  // proficiency, per mille

    std::int64_t lastUseTime = 0;
    bool cooldownBlink = false;  // used too early in this pause

    std::string PercentText() const;   // "12.5%"
    std::string CooldownText() const;  // in seconds: "1.25"
    void PaintWithCooldown(int x, int y, GraphicsContext &g) const;
};
