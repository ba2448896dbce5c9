#pragma once

#include <vector>

#include "world/WeatherEffect.h"

class Image;

namespace weather {

// Stars that twinkle high on the screen.
class Stars : public WeatherEffect {
public:
    Stars();

protected:
    void Update() override;
    void Paint(GraphicsContext &g, Pass pass) const override;

private:
    struct Star {
        int x, y, steps, phase;
    };
    const Ref<Image> sheet;
    std::vector<Star> stars;
};

}  // namespace weather
