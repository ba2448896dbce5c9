#pragma once

#include <cstdint>

#include "actors/Character.h"
#include "actors/NpcTemplate.h"
#include "actors/effects/Eruption.h"

// A character that the server stands on a map to be talked to: a person, a sign, a counter, a plant. What it
// looks like goes by its form.
class AuraCharacter : public Character {
public:
    AuraCharacter() = default;  // somebody who only speaks: has no template and stands nowhere
    AuraCharacter(int npcId, int state, int x, int y, int templateId, int avatarImageId);

    void Paint(GraphicsContext &g) const override;
    void Update() override;
    int GetWidth() const override;
    int HeadHeight() const override;
    bool CanBeSeen() const override { return !nameHidden && Character::CanBeSeen(); }
    void PaintName(GraphicsContext &g) const;
    bool CastsShadow() const;
    void StartTimedAura(int imageIndex, int seconds);
    bool HasTaskMarkAt(int x, int y) const;

    int npcId = -1;
    Ref<NpcTemplate> npcTemplate;
    int templateId = -1;  // of npcTemplate
    int form = -1;        // starts as templateId; a plant that has grown changes it
    int avatarImageId = 0;
    bool nameHidden = false;

    Array<int> imageIds;  // of forms that change their picture
    int imageIndex = 0;
    int secondsLeft = 0;
    int plantSway = 0;
    std::int64_t lastSecondTick = 0;
    Eruption growth{90};  // of a plant

    static inline Array<Ref<NpcTemplate>> npcTemplates;
    static void ResetCharacterListFields();  // the marks over all heads are looked for anew

protected:
    bool DiesOfNoHp() const override { return false; }
    void PaintTaskMark(GraphicsContext &g) const;

private:
    bool IsFocused() const;
    int TaskMarkLift() const;
    bool IsPlant() const;  // with a picture of its own
    void ChooseTaskMark();
    void PaintPlant(GraphicsContext &g) const;
};
