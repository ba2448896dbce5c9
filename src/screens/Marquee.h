#pragma once

#include <string>

#include "core/ObjectList.h"

class GraphicsContext;

// The notice that runs across the game.
class Marquee {
public:
    static inline ObjectList<std::string> queue;  // others add to it
    static void Start(const std::string &text);   // in place of the one that runs
    static void Clear();

    static int Bottom();  // 0 while none runs

    static void Update();
    static void Paint(GraphicsContext &g);

private:
    static inline std::string text;  // empty: none runs
    static inline int x = 0;
};
