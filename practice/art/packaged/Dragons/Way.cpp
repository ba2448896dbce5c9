/*
 * Turns a few points into a smooth line and stores a point for every `step` of its length. At and
 * Direction then only look up and blend stored points, so equal distances mean equal pace. The
 * constructor does all the work and needs at least two points.
 */
#include "practice/art/packaged/Dragons/Way.h"

#include <algorithm>

namespace art {

// A cubic spline whose bends don't change suddenly. It passes by the points, but begins and ends at them.
Way::Way(const std::vector<Point> &points) {
    constexpr int pieces = 60;
    const int count = static_cast<int>(points.size());
    const auto point = [&](int i) {
        // Mirrored points beyond the ends make the curve start and stop exactly at the given ones.
        if (i < 0) return points[0] * 2 - points[1];
        return i < count ? points[i] : points[count - 1] * 2 - points[count - 2];
    };
    line.push_back(points.front());
    lengths.push_back(0);
    float length = 0;
    Point last = points.front();
    for (int i = 0; i + 1 < count; ++i) {
        for (int piece = 1; piece <= pieces; ++piece) {
            const float t = static_cast<float>(piece) / pieces, left = 1 - t;
            const Point next =
                (point(i - 1) * (left * left * left) + point(i) * (4 - 3 * t * t * (1 + left)) +
                 point(i + 1) * (4 - 3 * left * left * (1 + t)) + point(i + 2) * (t * t * t)) *
                (1 / 6.0f);
            const float along = (next - last).Length();
            // A short piece may add no point, a long one several. A piece of no length adds none,
            // so nothing is divided by zero.
            while (static_cast<float>(line.size()) * step <= length + along) {
                const float share = (static_cast<float>(line.size()) * step - length) / along;
                line.push_back(last.Towards(next, share));
            }
            length += along;
            last = next;
        }
        lengths.push_back(length);
    }
}

Point Way::At(float distance) const {
    // The limit keeps i + 1 inside the line; beyond the ends the share leaves 0 to 1 and goes
    // straight on.
    const float place = distance / step, last = static_cast<float>(line.size()) - 2;
    const auto i = static_cast<std::size_t>(std::clamp(place, 0.0f, last));
    return line[i].Towards(line[i + 1], place - static_cast<float>(i));
}

Point Way::Direction(float distance) const {
    constexpr float near = 6;
    const Point along = At(distance + near) - At(distance - near);
    return along * (1 / along.Length());
}

}  // namespace art
