/*
 * Starts a burst of sparks at fixed intervals and draws each spark from the time since then. Step
 * watches the clock and lets Burst replace the place and the sparks; Paint changes none of this,
 * so it may run at any rate. Steps are fractions here, which keeps the motion smooth between them.
 */
#include "world/FireworksShow.h"

#include <cmath>
#include <numbers>

#include "core/Array.h"
#include "core/GameUtil.h"
#include "core/RandomGen.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Clock.h"

namespace {

constexpr int stepMillis = 150, stepsBetweenBursts = 33;

}  // namespace

void FireworksShow::Step() {
    const std::int64_t now = host::Clock::MonotonicMillis();
    if (now - rocketAt < stepMillis * stepsBetweenBursts) return;
    rocketAt = now;
    Burst();
}

void FireworksShow::Paint(GraphicsContext &g) {
    const double steps = static_cast<double>(host::Clock::MonotonicMillis() - rocketAt) / stepMillis;
    for (const Spark &spark : sparks) PaintSpark(g, spark, steps);
}

void FireworksShow::Burst() {
    constexpr int angleStep = 5, margin = 50, band = 100;
    static constexpr Table<int, 8> colours{
        {0xFF0000, 0xFFFF00, 0x00FF00, 0xFFFFFF, 0x0000FF, 0x00FFFF, 0xF0F0F0, 0xC0C0C0}};
    burstX = GameUtil::RandomBetween(margin, Screen::width - margin);
    burstY = GameUtil::RandomBetween(0, band);
    sparks.clear();
    // One spark for every 5 degrees makes 72 in a full circle.
    for (int angle = 0; angle < 360; angle += angleStep)
        sparks.push_back(
            {angle, GameUtil::RandomBetween(3, 11), colours[RandomGen::NextBelow(colours.size())]});
}

// It falls faster and faster, and leaves a trail of its last two steps.
void FireworksShow::PaintSpark(GraphicsContext &g, const Spark &spark, double steps) {
    constexpr double trail = 2;
    // At speed 5 the points of the trail are 0.2 steps apart, one pixel of the way without the
    // fall. The speed must not be 0.
    const double turn = spark.angle * std::numbers::pi / 180, gap = 1.0 / spark.speed;  // a pixel
    // A young spark has a shorter trail, so none reaches back before the burst.
    for (double behind = 0; behind <= std::min(trail, steps); behind += gap) {
        const double since = steps - behind, way = spark.speed * since;
        const double x = burstX + std::cos(turn) * way, y = burstY + std::sin(turn) * way + since * since / 2;
        // Fades along the trail and with age: one step behind, halfway to the next burst, it is
        // 0.5 * 0.5 = 0.25.
        const double glow = (1 - behind / trail) * (1 - steps / stepsBetweenBursts);
        if (glow <= 0) return;
        g.SetColorAlpha(spark.colour, static_cast<float>(glow));
        g.FillRect(static_cast<int>(x), static_cast<int>(y), 1, 2);
    }
}
