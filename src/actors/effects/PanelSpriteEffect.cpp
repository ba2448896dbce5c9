/*
 * Starts effects in panelEffects; each takes itself out when its run is over.
 */
#include "actors/effects/PanelSpriteEffect.h"

void PanelSpriteEffect::StartAt(int kind, int x, int y, int loops) {
    panelEffects.AddElement(Make<PanelSpriteEffect>(SpriteRun(kind, loops), x, y));
}

void PanelSpriteEffect::Update() {
    if (!run.Advance()) panelEffects.RemoveElement(this);
}
