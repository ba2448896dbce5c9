#pragma once

// Dust and light come out of the ground for a moment, and then it shakes. What stood there may be something
// else afterwards.
class Eruption {
public:
    explicit Eruption(int highestLight) : highestLight(highestLight) {}

    void Begin();  // one that is under way goes on
    void End() { stepsLeft = 0; }
    bool Step(int x, int y);  // on the ground there; true with its last step

private:
    const int highestLight;  // above the ground
    int stepsLeft = 0;
};
