#include "screens/SkillBar.h"

// Not built yet.
SkillBar::Slots &SkillBar::ActiveSlots() {
    return keySkills;
}

// Not built yet.
void SkillBar::SetKeySkills(const std::optional<Bytes> &ids) {}

// Not built yet.
void SkillBar::SetOnScreenSkills(const std::optional<Bytes> &ids) {}

// Not built yet.
void SkillBar::SetCurrentSkill(const std::optional<Bytes> &ids) {}

// Not built yet.
void SkillBar::SortPlayerSkills() {}

// Not built yet.
void SkillBar::ReplaceSkill(const Ref<SkillLevel> &level) {}

// Not built yet.
void SkillBar::SelectSkill(const Ref<SkillLevel> &skill, int mode) {}

// Not built yet.
void SkillBar::UseSlotSkill(const Ref<SkillLevel> &skill, int mode) {}

// Not built yet.
void SkillBar::UseCurrentSkillNow(const Ref<SkillLevel> &skill) {}

// Not built yet.
bool SkillBar::CheckSkillUsable() {
    return {};
}

// Not built yet.
bool SkillBar::CanUseCurrentSkill() {
    return {};
}

// Not built yet.
void SkillBar::ShowSkillDetails(int skillTemplateId) {}

// Not built yet.
void SkillBar::ShowSkillDetailsAlt(int skillTemplateId) {}

// Not built yet.
void SkillBar::PlaceKeySkill(const Ref<SkillLevel> &skill, int slot) {}

// Not built yet.
void SkillBar::PlaceScreenSkill(const Ref<SkillLevel> &skill, int slot) {}

// Not built yet.
void SkillBar::SendSkillBar() {}

// Not built yet.
void SkillBar::SendSkillBarLayout() {}

// Not built yet.
void SkillBar::Paint(GraphicsContext &g) {}

// Not built yet.
void SkillBar::Reset() {}

// Not built yet.
void SkillBar::UseKind6ItemTimed() {}
