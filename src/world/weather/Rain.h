#pragma once

#include <vector>

#include "world/WeatherEffect.h"

class Image;

namespace weather {

// Drops that slant past the view. Most burst on the ground, some fall before everything.
class Rain : public WeatherEffect {
public:
    explicit Rain(bool isHeavy);

protected:
    void Update() override;
    void Paint(GraphicsContext &g, Pass pass) const override;

private:
    struct Drop {
        int x, y;
        bool isNear;     // before the actors
        int splash = 0;  // steps since it burst; 0: it falls
    };
    static void ThrowBack(Drop &drop);
    void PaintNear(GraphicsContext &g, const Drop &drop) const;

    const bool isHeavy;
    const Ref<Image> splashImage, nearImage, farImage;
    std::vector<Drop> drops;
};

}  // namespace weather
