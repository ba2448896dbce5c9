#pragma once

#include <string>

#include "core/Ref.h"

class MainCanvas;

// The application: wires the sessions to the dispatcher, makes the canvas and shows the first screen. It
// knows which server is meant.
class GameApp : public virtual Object {
public:
    GameApp();

    static void ExitApp();
    static void OpenUrl(const std::string &url);

    static inline Ref<GameApp> instance;
    static inline Ref<MainCanvas> canvas;

    static inline std::string gameHost;
    static inline int gamePort = 14445;
    static inline std::string secondHost;  // the server's reply to the connection names it
    static inline int secondPort = 0;
    static inline bool openSecond = false;

    static inline const std::string versionText = "5.0.0";
};
