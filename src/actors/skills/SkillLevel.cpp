/*
 * Formats a skill level's proficiency and waiting time with whole-number arithmetic, and draws its
 * icon under a shade for the part of the wait that is left.
 */
#include "actors/skills/SkillLevel.h"

#include <fmt/format.h>

#include "actors/SmallImageCache.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"

std::string SkillLevel::PercentText() const {
    constexpr int complete = 1000;
    if (percentValue >= complete) return "MAX";
    return percentValue % 10 == 0 ? fmt::format("{}%", percentValue / 10)
                                  : fmt::format("{}.{}%", percentValue / 10, percentValue % 10);
}

// Cuts to hundredths and doesn't round: 1500 gives "1.5", 1050 "1.05" and 1259 "1.25".
std::string SkillLevel::CooldownText() const {
    const int seconds = cooldown / 1000, rest = cooldown % 1000;
    if (rest == 0) return std::to_string(seconds);
    return rest % 100 == 0 ? fmt::format("{}.{}", seconds, rest / 100)
                           : fmt::format("{}.{:02}", seconds, rest / 10);
}

// The box over the icon shrinks downwards.
void SkillLevel::PaintWithCooldown(int x, int y, GraphicsContext &g) const {
    constexpr int size = 20, half = size / 2;
    SmallImageCache::DrawSmallImage(g, skillTemplate->iconId, x, y, 0, AnchorCombos::Centre);
    const std::int64_t elapsed = GameTime::now - lastUseTime;
    if (elapsed >= cooldown) return;
    const bool isDark = cooldownBlink && GameTime::stepCount % 6 >= 3;
    // With 500 of 2000 ms gone this is 500 * 20 / 2000 = 5: the box starts 5 pixels lower and is
    // 15 high. The test for 0 keeps the division valid when lastUseTime lies ahead of now.
    const int gone = cooldown > 0 ? static_cast<int>(elapsed * size / cooldown) : 0;
    g.SetColorAlpha(isDark ? 0x0D613E : 0x298861, 0.7f);
    g.FillRect(x - half, y - half + gone, size, size - gone);
}
