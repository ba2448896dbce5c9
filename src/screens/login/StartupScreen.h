#pragma once

#include "ui/ScreenBase.h"

// The first screen: the logo, then a waiting icon while the chosen server is being reached.
class StartupScreen : public ScreenBase {
public:
    StartupScreen();

    void Update() override;
    void Paint(GraphicsContext &g) const override;

    static void LoadModAnimationFrames();
    static void SelectServerAndConnect();  // the saved server, or the list's default
    static void ClearStartFlag() { frameCount = 0; }
    static inline Ref<StartupScreen> instance;
    static inline int frameCount = 0;

private:
    void ChooseServer();  // the saved one; the player chooses on the first run

    bool serverChosen = false;
};
