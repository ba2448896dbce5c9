/*
 * Builds the texts about a skill from the level learned so far, where null means that none is.
 * LevelAfter finds the level to come, and the three texts choose their wording by whether each of
 * the two exists. Describe joins the pieces line by line, with a number between bars at the head
 * of a line as its mark.
 */
#include "actors/skills/SkillTemplate.h"

#include <fmt/format.h>

#include "actors/skills/SkillLevel.h"
#include "core/TextFormat.h"

namespace {

std::string Effect(const SkillTemplate &skill, const SkillLevel &level) {
    // A copy, so the template keeps its "#" for the next level. Just the first one is replaced,
    // and a text without one stays as it is.
    std::string text = skill.levelText;
    if (const auto place = text.find('#'); place != text.npos)
        text.replace(place, 1, std::to_string(level.effectValue));
    return text;
}

std::string Costs(const SkillTemplate &skill, const SkillLevel &level, int font) {
    const bool isPercent = skill.manaUseKind == SkillTemplate::PercentOfMana;
    // Starts with a line break, so it can be appended to a heading. Argument 0, the mark, is used
    // three times.
    return fmt::format("\n|{0}|{1}\n|{0}|KI tiêu hao: {2}{3}\n|{0}|Hồi chiêu: {4}s", font,
                       Effect(skill, level), level.manaCost, isPercent ? "%" : "", level.CooldownText());
}

}  // namespace

Ref<SkillLevel> SkillTemplate::LevelAfter(const Ref<SkillLevel> &learned) const {
    // Relies on levels lying in order from point 1: the point of the learned level is then the
    // index of the next. With point 3, levels[3] is level 4; with nothing learned, levels[0] is
    // the first.
    const int index = learned ? learned->point : 0;
    return levels.Has(index) ? levels[index].Lock() : nullptr;
}

std::string SkillTemplate::Describe(const Ref<SkillLevel> &learned) const {
    constexpr int known = 5, ahead = 4;
    const Ref<SkillLevel> next = LevelAfter(learned);
    std::string text = "|0|" + name;
    for (const std::string &line : descriptionLines) text += "\n|4|" + line;
    text += "\n--";
    if (learned) {
        text += fmt::format("\n|2|Cấp độ: {}{}\n--", learned->point, Costs(*this, *learned, known));
        // Past this return next is not null, which the lines below rely on.
        if (!next) return text + "\n|0|Đã đạt cấp tối đa";
        if (!IsUltimate())
            text +=
                fmt::format("\n|1|Cấp kế cần {} tiềm năng", TextFormat::FormatAmount(next->powerRequired));
        return text + fmt::format("\n|{}|{}", ahead, Effect(*this, *next));
    }
    text += "\n|2|Chưa học";
    if (next)
        text += fmt::format("\n|1|Để học cần {} tiềm năng{}\n|5|{}",
                            TextFormat::FormatAmount(next->powerRequired), Costs(*this, *next, ahead),
                            NextLevelText(learned));
    return text;
}

std::string SkillTemplate::NextLevelText(const Ref<SkillLevel> &learned) const {
    const Ref<SkillLevel> next = LevelAfter(learned);
    // Tested ahead of next, so that a finished skill gets its sentence; a level that is absent
    // below maxPoint gives an empty text.
    if (learned && learned->point >= maxPoint) return "Đã đạt cấp tối đa";
    if (!next) return "";
    const std::string price = TextFormat::FormatAmountPrecise(next->powerRequired);
    return learned ? fmt::format("Cấp {} cần {} tiềm năng", next->point, price)
                   : fmt::format("Đủ {} tiềm năng đến Thầy Lâm Phong học", price);
}

std::string SkillTemplate::HowToLearn(const Ref<SkillLevel> &learned) const {
    const Ref<SkillLevel> next = LevelAfter(learned);
    // An ultimate skill and one without a next level share these sentences. The test also guards
    // the use of next below.
    if (IsUltimate() || !next)
        return learned ? "Khi đã thành thạo 100%, hãy đến gặp Thầy Lâm Phong để nâng cấp tuyệt kỹ"
                       : "Hãy gặp Thầy Lâm Phong ở Làng Nevro để học tuyệt kỹ";
    return "Khi có " + TextFormat::FormatThousandsLong(next->powerRequired) +
           " tiềm năng, bạn sẽ được nâng cấp miễn phí " + name +
           ". Ngoài ra bạn có thể mua Sách võ từ Thầy Lâm Phong để học nhanh";
}
