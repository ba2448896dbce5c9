#pragma once

#include <vector>

#include "world/WeatherEffect.h"

class Image;

namespace weather {

// Leaves, petals or snow that drift over the whole map. Two of three lie on the ground for a while.
class Leaves : public WeatherEffect {
public:
    static Ref<Leaves> MakeKind(int kind);  // none when it isn't one of these

    struct Look {
        int kind;
        const char *sheet;  // frames one below the other; none for a small image
        int frameHeight;
        int stepsPerFrame = 3;  // 0: doesn't tumble
    };
    explicit Leaves(const Look &look);

protected:
    void Update() override;
    void Paint(GraphicsContext &g, Pass pass) const override;

private:
    struct Leaf {
        int x, y, speedX, speedY;
        int frame = 0, steps = 0;
        int restSteps = 0;  // on the ground; 0: it falls
    };
    void Fall(Leaf &leaf, bool lands) const;
    static void GiveWay(Leaf &leaf);

    const Look look;
    const Ref<Image> sheet;
    std::vector<Leaf> leaves;
};

}  // namespace weather
