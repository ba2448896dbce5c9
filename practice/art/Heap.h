/*
 * Merges balls into one shape, lit by whichever ball bulges highest at a point. Add the balls
 * before reading the bounds or calling At; with none, left exceeds right and nothing is covered.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <vector>

#include "practice/art/Strip.h"

namespace art {

// A heap of balls, lit from the upper right: clouds and crowns of trees.
class Heap {
public:
    struct Ball {
        float x, y, radius;
    };
    struct Light {
        float amount;   // -1 to 1
        float covered;  // 0 outside, 1 inside
    };

    void Add(float x, float y, float radius) {
        balls.push_back({x, y, radius});
        left = std::min(left, x - radius);
        right = std::max(right, x + radius);
        top = std::min(top, y - radius);
        bottom = std::max(bottom, y + radius);
    }

    Light At(float x, float y) const {
        float highest = -1e9f, edge = -1e9f, light = 0;
        for (const Ball &ball : balls) {
            const float dx = x - ball.x, dy = y - ball.y, distance = std::sqrt(dx * dx + dy * dy);
            // Taken before balls that miss the point are skipped, as the soft rim reaches just
            // outside; on the edge covered is 0.5.
            edge = std::max(edge, ball.radius - distance);
            if (distance >= ball.radius) continue;
            const float height = std::sqrt(ball.radius * ball.radius - distance * distance);
            if (height <= highest) continue;
            highest = height;
            // Dividing by the radius gives a unit normal, which keeps the amount within about -1
            // and 1.
            light = (0.52f * dx - 0.72f * dy + 0.46f * height) / ball.radius;
        }
        return {light, std::clamp(edge * Strip::scale + 0.5f, 0.0f, 1.0f)};
    }

    float left = 1e9f, right = -1e9f, top = 1e9f, bottom = -1e9f;

private:
    std::vector<Ball> balls;
};

}  // namespace art
