#pragma once

#include "app/ScreenBase.h"

// The first screen: the logo, then a waiting icon while the chosen server is being reached.
class StartupScreen : public ScreenBase {
public:
    StartupScreen();

    void Update() override;
    void Paint(GraphicsContext &g) override;

    static void LoadModAnimationFrames();
    static void ClearStartFlag() { frameCount = 0; }
    static void SelectServerAndConnect();

    static inline Ref<StartupScreen> instance;
    static inline int frameCount = 0;

private:
    bool optionsLoaded = false;
};
