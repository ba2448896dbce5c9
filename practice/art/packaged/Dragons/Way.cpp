#include "practice/art/packaged/Dragons/Way.h"

#include <algorithm>

namespace art {

Way::Way(const std::vector<Point> &points) {
    constexpr int pieces = 60;
    const auto point = [&](int i) { return points[std::clamp(i, 0, static_cast<int>(points.size()) - 1)]; };
    line.push_back(points.front());
    lengths.push_back(0);
    float length = 0;
    Point last = points.front();
    for (int i = 0; i + 1 < static_cast<int>(points.size()); ++i) {
        const Point before = point(i - 1), from = point(i), to = point(i + 1), after = point(i + 2);
        for (int piece = 1; piece <= pieces; ++piece) {
            const float t = static_cast<float>(piece) / pieces;
            const Point next =
                (from * 2 + (to - before) * t + (before * 2 - from * 5 + to * 4 - after) * (t * t) +
                 (from * 3 - before - to * 3 + after) * (t * t * t)) *
                0.5f;
            const float along = (next - last).Length();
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
