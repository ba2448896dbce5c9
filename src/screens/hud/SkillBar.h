#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "core/Array.h"
#include "core/Ref.h"
#include "host/Bytes.h"

class GraphicsContext;
class SkillLevel;

// The skills that the player has at hand: ten on keys, ten on the screen. The server keeps both rows.
class SkillBar {
public:
    // By the ids of their templates, -1 where there is none: skills get better, and may come after their row.
    using Slots = Table<int, 10>;
    static constexpr Slots noSkills{{-1, -1, -1, -1, -1, -1, -1, -1, -1, -1}};
    static inline Slots keySkills = noSkills, screenSkills = noSkills;
    static Ref<SkillLevel> SkillIn(const Slots &slots, int slot);  // as the player has it now
    static int VisibleCount();                                     // up to the last that is filled

    // Without any ids, the player's first skills.
    static void SetKeySkills(const std::optional<Bytes> &ids);
    static void SetOnScreenSkills(const std::optional<Bytes> &ids);
    static void SetCurrentSkill(const std::optional<Bytes> &ids);
    static void TakeUpChoice();  // once the skills are there, if it was told before them
    static void SortPlayerSkills();

    // A key or a tap: the same skill again attacks.
    static void SelectSkill(const Ref<SkillLevel> &skill);
    static void UseSlotSkill(const Ref<SkillLevel> &skill);
    static void UseCurrentSkillNow(const Ref<SkillLevel> &skill);
    static bool CheckSkillUsable();    // says why not
    static bool CanUseCurrentSkill();  // says nothing

    // Of those at hand, what something can fight with that plays by itself: learned and paid for, and neither
    // for friends nor charged first.
    static Array<Ref<SkillLevel>> FightingSkills();

    // Choosing a place for a skill, and putting it there.
    static void ShowSkillDetails(int skillTemplateId);
    static void PlaceKeySkill(int skillTemplateId, int slot);
    static void PlaceScreenSkill(int skillTemplateId, int slot);
    static void SendSelectSkill(int skillTemplateId);
    static void SendSkillBar();
    static void SendSkillBarLayout();

    // Bean and skills: newcomers don't need them in their first task, and a challenge takes their place.
    static bool IsAtHand();
    static void Paint(GraphicsContext &g);

    static inline Ref<SkillLevel> lastSelectedSkill;
    static inline int hoverSlot = -1;
    static void Reset();

    // A bean, at most every ten seconds.
    static void UseKind6ItemTimed();
    static inline std::int64_t lastBeanUse = 0;

private:
    static void TakeUp(const Ref<SkillLevel> &skill);  // to use it at once
    static inline int choiceBeforeSkills = -1;         // the id of its template
    static void PaintBean(GraphicsContext &g);
};
