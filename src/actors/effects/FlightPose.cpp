/*
 * Turns an angle into one of sixteen directions, and that into a picture and a transform.
 */
#include "actors/effects/FlightPose.h"

#include "core/Array.h"

FlightPose FlightPose::Of(int degrees) {
    static constexpr int pictures[] = {0, 1, 2, 1};  // four times round
    static constexpr Table<int, 16> transforms{{0, 0, 0, 7, 6, 6, 6, 2, 2, 3, 3, 4, 5, 5, 5, 1}};
    const int direction = DirectionIndex(degrees);
    return {pictures[direction % 4], transforms[direction]};
}

int FlightPose::DirectionIndex(int degrees) {
    // The last degree of each direction: 100 gives direction 4, picture 0 and transform 6. Above
    // 345 it is direction 0 again.
    static constexpr int ends[] = {15,  37,  52,  75,  105, 127, 142, 165,
                                   195, 217, 232, 255, 285, 307, 322, 345};
    for (int direction = 0; direction < 16; ++direction) {
        if (degrees <= ends[direction]) return direction;
    }
    return 0;
}
