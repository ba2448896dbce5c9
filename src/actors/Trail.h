#pragma once

// HP or MP as the player's bars show them: they sink after the real ones, and wait a moment before, so that
// one sees what was lost.
struct Trail {
    double value = 0;
    bool isHeld = false;
    int heldTicks = 0;
    void Update(double real);
    void Hold() {
        isHeld = true;
        heldTicks = 0;
    }
    void Start(double real) {
        value = real;
        isHeld = false;
    }
};
