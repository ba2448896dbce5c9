#pragma once

#include "core/Ref.h"

class ArrowTemplate;
class Character;
class GraphicsContext;

// What a ranged attack sends from the shooter's hand to its target: a monster, or else a character. On
// arrival, or when it has flown for too long, the shooter's attack takes effect.
class Arrow : public virtual Object {
public:
    Arrow(WeakRef<Character> shooter, Ref<ArrowTemplate> arrowTemplate);

    void Update();
    void Paint(GraphicsContext &g) const;
    void Finish();

    int lifetime = 10;  // steps
    int x = 0, y = 0;   // map pixels

private:
    static void Approach(int &position, int target, int &remainder, int shift);

    WeakRef<Character> shooter;
    Ref<ArrowTemplate> arrowTemplate;
    int targetX = 0, targetY = 0;
    int remainderX = 0, remainderY = 0;  // sixteenths of a pixel
};
