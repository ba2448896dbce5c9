#pragma once

#include <string>

class GraphicsContext;

// A number that is drawn digit by digit, in a box that goes when all of them have been read.
class LuckyNumber {
public:
    static void Draw(const std::string &digits, const std::string &notice);  // which says what it is for
    static void Step();
    static void Place();
    static void Paint(GraphicsContext &g);
};
