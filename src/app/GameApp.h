#pragma once

// The application: wires the sessions to the dispatcher, makes the canvas and shows the first screen.
class GameApp {
public:
    static void Init();
};
