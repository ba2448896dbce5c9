#pragma once

#include <string>
#include <vector>

#include "core/Script.h"

// Reads the figures that will be wanted, one at a time while the game goes on, so that nobody waits for them.
class SkeletonPreload {
public:
    static void Add(const std::vector<std::string> &paths, const std::string &who);
    static void Update();  // once a step

private:
    struct Wanted {
        std::string path, who;
    };
    static Script ReadAll();
    static inline std::vector<Wanted> wanted;
    static inline Script reading;
};
