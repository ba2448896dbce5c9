/*
 * Picks the air or ground frames of the variant that plays, and tells whether the current one
 * exists.
 */
#include "actors/CharacterAttack.h"

const Array<SkillFrame> *CharacterAttack::Frames() const {
    if (!skillAnimVariant) return nullptr;
    return skillAnimInAir ? &skillAnimVariant->airFrames : &skillAnimVariant->groundFrames;
}

bool CharacterAttack::HasFramesLeft() const {
    const Array<SkillFrame> *frames = Frames();
    return frames && frames->Has(skillFrame);
}
