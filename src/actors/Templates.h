#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class ArrowTemplate;
class DartTemplate;
class ItemOptionTemplate;
class PartTemplate;
class SkillGroup;
class SpriteEffectTemplate;
struct SkillAnimation;

// What things look like, as the server's data tell: read from records that are kept between runs. Numbers
// from messages index these tables, which throw when there is nothing.
class Templates {
public:
    static inline Array<Ref<PartTemplate>> partTemplates;
    static inline Array<Ref<ArrowTemplate>> arrowTemplates;
    static inline Array<Ref<SpriteEffectTemplate>> imageEffectTemplates;
    static inline Array<Ref<SkillAnimation>> skillAnimations;  // by skillId
    static inline Array<Ref<DartTemplate>> dartTemplates;

    // Each reads its record. False when that isn't whole: what came before the damage stays.
    static bool LoadPartTemplates();
    static bool LoadArrowTemplates();
    static bool LoadEffectTemplates();
    static bool LoadSkillTemplates();  // as many as there are skill levels: after those
    static bool LoadDartTemplates();
    static bool ReloadPartsAndIcons();

    static inline Array<Ref<ItemOptionTemplate>> itemOptionTemplates;
    static inline Array<std::string> classNames;
    static inline Array<Ref<SkillGroup>> skillGroups;
    static inline Array<std::int64_t> powerThresholds;  // of the levels, ascending
    static inline Array<Array<int>> animatedHeads{{542, 543}};

    // A skill's animation; none when there is no such number.
    static Ref<SkillAnimation> FindSkillAnimation(int index);
};
