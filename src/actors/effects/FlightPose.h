#pragma once

// How what flies is drawn. Of three pictures, one flies to the right, one slanted and one diagonally;
// mirrored and turned, they make sixteen directions.
struct FlightPose {
    int picture = 0, transform = 0;

    static FlightPose Of(int degrees);  // counter-clockwise from the right
    static int DirectionIndex(int degrees);
};
