#pragma once

#include <string>

#include "core/ObjectList.h"

class GraphicsContext;

// The notice that runs across the game.
class Marquee {
public:
    static void Add(const std::string &text);  // after those that wait
    static void Clear();

    static void Update();
    static void Place();
    static void Paint(GraphicsContext &g);

private:
    static inline ObjectList<std::string> queue;
    static inline std::string text;  // empty: none runs
    static inline int x = 0;
};
