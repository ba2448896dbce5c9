#pragma once

#include "world/WeatherEffect.h"

class Image;

namespace weather {

// A ship that now and then crosses the sky over the map.
class PassingShip : public WeatherEffect {
public:
    PassingShip();

protected:
    void Update() override;
    void Paint(GraphicsContext &g, Pass pass) const override;

private:
    void Start();

    const Ref<Image> ship, flame;
    const int period;  // sets out when the game's steps are a multiple of it
    bool isUnderWay = false, isMirrored = false;
    int x = 0, y = 0, speed = 0;
    int flameSteps = 0;
};

}  // namespace weather
