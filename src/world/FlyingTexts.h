#pragma once

#include <string>

#include "core/Array.h"

class GraphicsContext;

// Numbers that jump up from actors: damage, gains, a miss. And the two sparks of a hit.
class FlyingTexts {
public:
    // What it tells, which decides how it looks.
    enum Kind { Damage, OwnDamage, Critical, Miss, OwnMiss, Hp, Mp, Power, Gold, Gems, Rubies, Hint };

    // Dropped when all five places are taken. A negative direction is up.
    static void Add(const std::string &text, int x, int y, int dx, int direction, Kind kind);
    static void Update();
    static void Paint(GraphicsContext &g);  // with the world, in map pixels

    static bool ClaimEffectSlot(int x, int y, int direction);
    static void PaintEffectSlots(GraphicsContext &g);
    static void LoadImages();

private:
    struct Text {
        std::string text;
        int x = 0, y = 0, dx = 0, dy = 0;
        Kind kind = Damage;
        int travel = -1, travelLimit = 0;  // -1: the place is free
        int holdTicks = 0;
        int halfWidth = 0;

        int RestingY() const;  // where it stops
        bool WillCover(const Text &other) const;
    };
    static Table<Text, 5> texts;
    struct Spark {
        int age = -1, x = 0, y = 0, direction = 1;
    };
    static Table<Spark, 2> sparks;
};
