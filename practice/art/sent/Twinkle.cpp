/*
 * Builds a small looped star in one of four colours, growing and shrinking through four pictures
 * that a sequence then plays back.
 */
#include "practice/art/sent/Twinkle.h"

#include <array>

#include "practice/art/Palette.h"

namespace art {

Animation DrawTwinkle(int number) {
    using namespace palette;
    const std::array colours{gold, seaLight, petal, leafLight};
    // Any number is allowed. A negative one wraps round to a huge unsigned value, and the
    // remainder still falls within the array: -1 gives 3, leafLight.
    const Colour colour = colours[static_cast<std::size_t>(number) % colours.size()];
    Animation twinkle;
    // The last picture repeats the size of the second, so that the star closes the way it opened
    // and the loop has no jump.
    for (float size : {5.0f, 10.0f, 15.0f, 10.0f}) {
        Sketch star;
        Shape rays;
        for (int ray = 0; ray < 4; ++ray) {
            // A quarter turn between rays. Each tapers from a sixth of the size at the centre to
            // 0.4 at its tip, for size 15 from 2.5 to 0.4.
            const Point tip = Point{size, 0}.Turned(static_cast<float>(ray) * 1.5708f);
            rays.Limb({{{0, 0}, size / 6}, {tip, 0.4f}});
        }
        star.Free(rays, colour, 1);
        // Added after the rays to cover the place where they meet.
        star.Free(Shape().Ball({0, 0}, size / 4), cloud, 1);
        twinkle.Add(std::move(star), 20);
    }
    // The entries are positions in the order of the Add calls above, and each picture comes twice
    // in a row. Whoever adds or removes a size has to adapt them.
    twinkle.sequence = {0, 0, 1, 1, 2, 2, 3, 3};
    return twinkle;
}

}  // namespace art
