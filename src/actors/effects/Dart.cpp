/*
 * Moves a homing shot and paints it with its trail. Each Fly makes one or more steps: it leaves a
 * trail point, tests for arrival, then turns and moves; after them the whole trail ages once.
 * Angles are in degrees, speed and the sine and cosine in 1024ths. Pictures come from the
 * template, and without one a dart arrives at once and paints nothing.
 */
#include "actors/effects/Dart.h"

#include <algorithm>
#include <cstdlib>

#include "actors/SmallImageCache.h"
#include "actors/Templates.h"
#include "actors/effects/DartTemplate.h"
#include "actors/effects/FlightPose.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/RandomGen.h"
#include "gfx/AnchorCombos.h"

namespace {

Ref<DartTemplate> Find(int dartId) {
    const auto &all = Templates::dartTemplates;
    return all.Has(dartId) ? all[dartId] : nullptr;
}

}  // namespace

// The speed is taken from the template, so look has to stay declared before speed in the class:
// members are initialized in that order.
Dart::Dart(int dartId, int x, int y) : x(x), y(y), look(Find(dartId)), speed(look ? look->startSpeed : 0) {}

void Dart::AimAt(int targetX, int targetY) {
    angle = GameUtil::Angle(targetX - x, targetY - y);
}

bool Dart::Fly(int targetX, int targetY, int reach) {
    constexpr int most = 50;  // steps, whatever the record says
    if (!look) return true;
    bool hasArrived = false;
    for (int left = std::clamp(look->stepsPerTick, 1, most); left > 0 && !hasArrived; --left) {
        ++steps;
        // Without tail pictures a point would be dropped by AgeTrail in the same call, as their
        // number is its lifetime.
        if (!look->tail.empty()) trail.push_back({x, y, 0});
        const int dx = targetX - x, dy = targetY - y;
        hasArrived = std::abs(dx) < reach && std::abs(dy) < reach;
        if (!hasArrived) {
            Turn(dx, dy);
            Move();
        }
    }
    AgeTrail();
    return hasArrived;
}

// Not sharply, unless it is near and would miss.
void Dart::Turn(int dx, int dy) {
    constexpr int sharpest = 15, near = 64;
    const int wanted = GameUtil::Angle(dx, dy);
    // Gives the shorter way round, from -180 to 179: from 350 to 10 it is 20, not -340. The turn
    // is then cut to 15, and the angle becomes 5.
    const int turn = GameUtil::NormalizeAngle(wanted - angle + 180) - 180;
    const bool isFar = std::int64_t{dx} * dx + std::int64_t{dy} * dy > near * near;
    angle = isFar || std::abs(turn) < 90
                ? GameUtil::NormalizeAngle(angle + std::clamp(turn, -sharpest, sharpest))
                : wanted;
}

void Dart::Move() {
    constexpr int pixel = 1024, fastest = 8 * pixel;
    // The speed grows before the move. A start of 512 makes the first step 1536.
    if (speed < fastest) speed += pixel;
    const auto move = [this](int &position, int &remainder, int share) {
        // The part below a pixel is carried over, or slow and slanted flight would drift. Straight
        // to the right, 1536 moves 1 pixel and keeps 512; the next step, 2560 and 512, moves 3. To
        // the left, -1536 gives -2 and keeps 512, so the remainder is never negative.
        const int distance = (speed * share >> 10) + remainder;
        position += distance >> 10;
        remainder = distance & (pixel - 1);
    };
    move(x, remainderX, GameUtil::Cos(angle));
    move(y, remainderY, GameUtil::Sin(angle));
}

void Dart::AgeTrail() {
    for (TrailPoint &point : trail) ++point.age;
    // Points of one call age together, however many steps it made.
    std::erase_if(trail, [this](const TrailPoint &point) { return point.age >= look->tail.Size(); });
}

void Dart::Paint(GraphicsContext &g) const {
    if (!look) return;
    // The oldest come first, so starting at the middle draws this layer on the newer half only.
    PaintTrail(g, look->trail, trail.size() / 2);
    PaintHead(g, look->head);
    PaintTrail(g, look->tail);
    PaintHead(g, look->glowHead);
    PaintTrail(g, GameTime::Every(2) ? look->glowEven : look->glowOdd, 0, look->glowChance);
}

void Dart::PaintHead(GraphicsContext &g, const Array<Array<int>> &frames) const {
    if (frames.empty()) return;
    // The angle runs clockwise, as y grows downwards; this turns it the other way round for the
    // pose.
    const auto [picture, transform] = FlightPose::Of(360 - angle);
    const Array<int> &pictures = frames[GameTime::stepCount % frames.Size()];
    if (pictures.Has(picture))
        SmallImageCache::DrawSmallImage(g, pictures[picture], x, y, transform, AnchorCombos::Centre);
}

void Dart::PaintTrail(GraphicsContext &g, const Array<int> &frames, std::size_t from, int chance) const {
    for (std::size_t i = from; i < trail.size(); ++i) {
        const TrailPoint &point = trail[i];
        // Ages without a picture are skipped. With the usual chance of 100 no random number is
        // drawn.
        if (!frames.Has(point.age) || (chance < 100 && RandomGen::NextBelow(100) >= chance)) continue;
        SmallImageCache::DrawSmallImage(g, frames[point.age], point.x, point.y, 0, AnchorCombos::Centre);
    }
}
