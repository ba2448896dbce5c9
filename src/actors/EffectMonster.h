#pragma once

#include "actors/EffectBoss.h"

// The giant of the maps: strikes, breathes, leaps out of sight and comes down. One of its forms is larger.
class EffectMonster : public EffectBoss {
public:
    explicit EffectMonster(const Record &record);  // its form is the level
    int GetY() const override { return largeForm ? y - 20 : y - 60; }
    int GetWidth() const override { return 60; }

    void SetAttack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind);

protected:
    const Frames &StandFrames() const override;
    const Frames &RiseFrames() const override;
    const Frames &DropFrames() const override;
    void UpdateAttack() override;

private:
    const bool largeForm;
};
