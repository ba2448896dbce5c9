#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "gfx/Box.h"
#include "ui/GameKey.h"

class GraphicsContext;

// A pad under the thumb: holds the direction keys down for as long as the finger points there.
class TouchJoystick : public virtual Object {
public:
    TouchJoystick();
    void Tick();
    void LetGo();  // the finger is somewhere else
    void Paint(GraphicsContext &g) const;
    bool IsSteady(int tolerance) const;
    bool IsEngaged() const;
    Box RestingPlace() const;

    enum Form { Small, Middle, Large } form = Middle;  // by the screen's width
    int baseX = 0, baseY = 0, knobX = 0, knobY = 0;
    int areaRight = 0;  // what lies beyond isn't taken for steering

    // Of its picture where it rests, in the screen's corner.
    static constexpr int corner = 45, halfPicture = 42, right = corner + halfPicture;

private:
    static constexpr int radius = 28;
    void Rest();
    bool IsInArea(int x, int y) const;
    void Hold(int key);
    void ReleaseKeys();  // those that it holds

    int areaLeft = 0, areaTop = 0, areaBottom = 0;  // where a touch takes it
    bool engaged = false;
    bool isForSteering = false;  // else the touch was a tap on what lies there
    Table<bool, GameKey::Count> holds{};
};
