#pragma once

#include <vector>

#include "practice/art/Shape.h"

namespace art {

// A smooth line that bends towards points, measured by its length: whatever goes along it keeps its pace.
class Way {
public:
    explicit Way(const std::vector<Point> &points);

    Point At(float distance) const;  // straight on beyond both ends
    Point Direction(float distance) const;
    float Until(int point) const { return lengths[point]; }
    float Length() const { return lengths.back(); }

private:
    static constexpr float step = 2;
    std::vector<Point> line;     // a point every `step`
    std::vector<float> lengths;  // up to each of the given points
};

}  // namespace art
