#pragma once

#include "core/Array.h"
#include "world/WeatherEffect.h"

class Image;

namespace weather {

// Small clouds that drift to the left over the screen, the near ones faster.
class Clouds : public WeatherEffect {
public:
    Clouds();

protected:
    void Update() override;
    void Paint(GraphicsContext &g, Pass pass) const override;

private:
    struct Cloud {
        int x, y, speed;
    };
    const Ref<Image> farImage, nearImage;
    Table<Cloud, 20> clouds{};
};

}  // namespace weather
