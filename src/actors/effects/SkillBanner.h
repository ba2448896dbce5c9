#pragma once

#include "actors/effects/SkillEffect.h"

// A word that falls into the middle of the screen and stays for a moment: how a battle ended.
class SkillBanner : public SkillEffect {
public:
    // As the server tells: 1 or 2; anything else is neither.
    static void Show(int result);

    explicit SkillBanner(Ref<FrameStrip> strip) : strip(std::move(strip)) {}

protected:
    void Step() override;
    void Draw(GraphicsContext &g) const override;

private:
    const Ref<FrameStrip> strip;
    int y = 0, speed = 10;
};
