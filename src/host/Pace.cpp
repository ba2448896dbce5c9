/*
 * Counts in whole steps from lastStep: NextFrame rounds up to the step where a frame ends, and
 * TakeSteps moves lastStep on by those it hands out, so both keep to one grid.
 */
#include "host/Pace.h"

#include <algorithm>
#include <cmath>

namespace host {
namespace {

constexpr double longestCatchUp = 0.25;
constexpr double rounding = 0.0001;  // less than any timer can tell apart

}  // namespace

void Pace::SetRates(double stepsPerSecond, double framesPerSecond) {
    stepLength = 1 / stepsPerSecond;
    frameLength = 1 / framesPerSecond;
}

double Pace::NextFrame() const {
    const double steps = std::ceil((lastFrame + frameLength - lastStep - rounding) / stepLength);
    return lastStep + std::max(steps, 1.0) * stepLength;
}

int Pace::TakeSteps(double now, int most) {
    lastStep = std::max(lastStep, now - longestCatchUp);
    const int steps = std::min(static_cast<int>((now - lastStep + rounding) / stepLength), most);
    lastStep += steps * stepLength;
    // With no step due, the frame length counts from now instead.
    lastFrame = steps > 0 ? lastStep : now;
    return steps;
}

}  // namespace host
