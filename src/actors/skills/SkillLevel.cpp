#include "actors/skills/SkillLevel.h"

// Not built yet.
std::string SkillLevel::PercentText() const {
    return {};
}

// Not built yet.
std::string SkillLevel::CooldownText() const {
    return {};
}

// Not built yet.
void SkillLevel::PaintWithCooldown(int x, int y, GraphicsContext &g) const {}
