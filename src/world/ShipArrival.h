#pragma once

#include "core/ObjectList.h"

class Character;
class GraphicsContext;

// A craft that brings somebody down onto the map, or takes somebody away. Its kind is the passenger's race
// for the small ones; from 3 on they are large.
class ShipArrival : public virtual Object {
public:
    static Ref<ShipArrival> Arrive(const Ref<Character> &passenger, int kind);
    static Ref<ShipArrival> Depart(const Ref<Character> &passenger, int kind);
    static bool Add(const Ref<ShipArrival> &ship);  // false: so many are under way that none is missed

    void Step();
    void Paint(GraphicsContext &g) const;
    void PaintGroundImage(GraphicsContext &g) const;

    int x = 0, y = 0;  // map pixels

    static inline ObjectList<Ref<ShipArrival>> arrivals;  // those that are on this map
    static void StepAll();

private:
    ShipArrival(const Ref<Character> &passenger, int kind, bool brings);
    bool IsLarge() const { return kind >= 3; }
    void Fall();
    void Land();
    void Rise();
    Ref<Character> PersonAboard() const;
    void Carry();
    void LeaveMap();

    template <class Made, class... Arguments>
    friend Ref<Made> Make(Arguments &&...arguments);

    int kind = 0, direction = 1, headPart = 0;
    bool brings = true;  // somebody down
    WeakRef<Character> passenger;
    int groundY = 0, speed = 1;
    enum Phase { Falling, Landed, Leaving } phase = Falling;
    int counter = 0;
};
