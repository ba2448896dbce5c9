#pragma once

class GraphicsContext;

// What one tab of the player's own panel shows and does.
class PlayerTab {
public:
    virtual ~PlayerTab() = default;

    virtual void Enter() {}  // it was chosen, or the panel opens with it: ask the server for what is missing
    virtual int Part() const { return 0; }  // what is open in it
    virtual void Update() = 0;              // each step: what moves, and what the player taps
    virtual void Paint(GraphicsContext &g) const = 0;
    virtual void Leave() {}  // another one was chosen, or the panel closes
};
