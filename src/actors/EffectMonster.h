#pragma once

#include "actors/EffectBoss.h"

// The giant of the maps: strikes, breathes, leaps out of sight and comes down. One of its forms is larger.
class EffectMonster : public EffectBoss {
public:
    EffectMonster(int id, int x, int y, int templateId, double hp, double maxHp, int form);
    int GetY() const override;
    int GetWidth() const override;

    void SetAttack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind);
    void LoadEffectTemplate();

protected:
    const Frames &StandFrames() const override;
    void UpdateAttack() override;

private:
    bool largeForm = false;
};
