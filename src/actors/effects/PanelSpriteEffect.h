#pragma once

#include "actors/effects/SpriteEffectBase.h"
#include "actors/effects/SpriteRun.h"

// A small effect on the game panel, in pixels of the screen.
class PanelSpriteEffect : public SpriteEffectBase {
public:
    static void StartAt(int kind, int x, int y, int loops);

    PanelSpriteEffect(const SpriteRun &run, int x, int y) : run(run), x(x), y(y) {}

    void Update() override;
    void Paint(GraphicsContext &g) const override { run.Paint(g, x, y); }
    bool IsOrnament() const override { return true; }

private:
    SpriteRun run;
    const int x, y;
};
