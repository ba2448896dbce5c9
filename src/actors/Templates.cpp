#include "actors/Templates.h"

// Not built yet.
void Templates::LoadPartTemplates() {}

// Not built yet.
void Templates::LoadArrowTemplates() {}

// Not built yet.
void Templates::LoadEffectTemplates() {}

// Not built yet.
void Templates::LoadSkillTemplates() {}

// Not built yet.
void Templates::LoadDartTemplates() {}

// Not built yet.
void Templates::ReloadPartsAndIcons() {}

// Not built yet.
const SkillAnimation *Templates::FindSkillAnimation(int index) {
    return {};
}
