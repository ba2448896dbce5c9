#pragma once

#include <string>

// The application: wires the sessions to the dispatcher, makes the canvas and shows the first screen. It
// knows which server is meant.
class GameApp {
public:
    static void Init();

    static inline std::string gameHost;
    static inline int gamePort = 14445;
};
