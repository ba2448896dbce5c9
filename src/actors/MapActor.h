#pragma once

#include "core/Ref.h"

// What stands on a map and can be aimed at: characters, monsters, items.
class MapActor : public virtual Object {
public:
    virtual int GetX() const = 0;
    virtual int GetY() const = 0;
    virtual int GetWidth() const = 0;
    virtual int GetHeight() const = 0;
    virtual void WakeUp() {}  // it was chosen
    virtual bool IsInactive() const { return false; }
    virtual bool IsAttacking() const { return false; }
};
