#pragma once

#include <cstdint>
#include <vector>

class GraphicsContext;

// Fireworks in the sky while a special notice runs: a burst of sparks every five seconds, the first at once.
class FireworksShow {
public:
    static void Step();
    static void Paint(GraphicsContext &g);

private:
    struct Spark {
        int angle, speed, colour;  // degrees, pixels a step, 0xRRGGBB
    };
    static void Burst();
    static void PaintSpark(GraphicsContext &g, const Spark &spark, double steps);

    static inline std::int64_t rocketAt = 0;  // when the next burst's rocket was launched
    static inline int burstX = 0, burstY = 0;
    static inline std::vector<Spark> sparks;
};
