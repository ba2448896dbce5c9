#pragma once

#include <string>

#include "core/Ref.h"
#include "host/Application.h"

class GameApp;
class GraphicsContext;

// What the machine drives: sets the game up, steps it, hands it input and received messages, lets it paint.
class Main : public host::Application {
public:
    void OnStart() override;
    void OnStep() override;
    void OnEvent(const host::Event &event) override;
    void OnPause(bool paused) override;
    void OnQuit() override;

    static void exit();

    // Forgets all downloaded art when the zoom is no longer the one it was made for.
    static void doClearRMS();
    static void closeKeyBoard();

    static inline Main *main = nullptr;
    static inline GraphicsContext *g = nullptr;
    static inline Ref<GameApp> midlet;
    static inline const std::string res = "res";

    static inline bool isPC = false;      // true everywhere once the game is set up
    static inline bool isIPhone = false;  // a handset, whichever
    static inline bool isResume = false, isQuitApp = false;
    static inline int numberQuit = 1;
    static inline int f = 0;  // frame 0 to 8 of the waiting icon

private:
    void SetUp();
    void HandleInput(const host::Event &event);

    int screenLevel = -1;
    int stepCount = 0, updateCount = 0, paintCount = 0;
    bool setUpDone = false;
};
