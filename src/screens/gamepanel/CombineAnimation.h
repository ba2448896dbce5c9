#pragma once

#include "core/Array.h"
#include "core/ObjectList.h"

class AuraCharacter;
class GraphicsContext;
class Item;

// What a smith makes of things: they circle in and out, until something comes of them or they fly apart.
// While it runs it is painted instead of the panels, which take no input.
class CombineAnimation : public virtual Object {
public:
    static inline Ref<CombineAnimation> running;

    enum Kind { Improve, Join, Gather, Change, CombineAll };  // by the numbers of the server
    static constexpr int noIcon = -1;
    struct Outcome {
        Kind kind;
        bool succeeds = true;
        int icon = noIcon;       // of what came of it
        int shownIcon = noIcon;  // Change: of what it is made
    };

    // Around the smith with that template, or where there is none, around a point of the map.
    CombineAnimation(const Outcome &outcome, const ObjectList<Ref<Item>> &things, int smithId, int mapX,
                     int mapY);
    void Step();
    void Paint(GraphicsContext &g) const;

private:
    void ChooseIcons(const ObjectList<Ref<Item>> &things);

    struct Point {
        int x, y;
    };
    Point Centre() const;  // on the screen
    Point PlaceOf(int thing) const;
    Ref<AuraCharacter> Smith() const;  // who is shown and speaks, if anybody
    void Say(const char *text) const;
    void Hush() const;

    void Spin();
    void Circle();
    void Sparkle() const;
    void Celebrate();
    void FlyApart();
    void End();
    void PaintScene(GraphicsContext &g) const;

    const Outcome outcome;
    const int smithId, mapX, mapY;

    Array<int> circling;  // icons
    int middle = noIcon;  // what they go around, and then what came of it
    int angle = 25, radius = 90, speed = 1;
    int rounds = 1;  // in and out again, still to come

    enum { MovesIn, MovesOut, Finale } phase = MovesIn;
    int delay = 10, pause = 30;  // steps before it moves, and before it moves in or out
    int finaleSteps = 0;
};
