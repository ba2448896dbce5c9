#pragma once

#include "core/Array.h"
#include "world/WeatherEffect.h"

class Image;

namespace weather {

// Glints that run to the left over the water in sight, the lower ones faster.
class WaterLine : public WeatherEffect {
public:
    explicit WaterLine(int surfaceY);

protected:
    void Update() override;
    void Paint(GraphicsContext &g, Pass pass) const override;

private:
    struct Glint {
        int x, y, speed;
    };
    const Ref<Image> farImage, nearImage;
    Table<Glint, 30> glints{};
};

}  // namespace weather
