/*
 * Shows a skill's text in the panel's left half and, for a learned skill, numbered slots that put
 * it on the skill bar. Open has to run first, since it sets the skill, its learned level and the
 * text that Update and Paint work from. Both find the slots through PlaceOf, so a tap counts for
 * the cell that was painted there.
 */
#include "screens/playerpanel/SkillBox.h"

#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/skills/SkillLevel.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "screens/playerpanel/PanelNumbers.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"

namespace {

constexpr int columns = 5, slotsHeight = 62, titleHeight = 14, margin = 5;

}  // namespace

void SkillBox::Open(const Ref<SkillTemplate> &newSkill) {
    skill = newSkill;
    learned = Player::Me()->FindSkill(skill);
    const Box left = PlayerPanel::Left();
    // Only a learned skill gives up 62 pixels of text height to the slots.
    const int below = learned ? slotsHeight : 0;
    text.Write(skill->Describe(learned),
               {left.x + margin, left.y + margin, left.width - 2 * margin, left.height - 2 * margin - below});
}

// Slots fill rows of five: slot 7 is in column 2 of row 1, so 52 pixels right of slot 0 and 22
// below it.
Box SkillBox::PlaceOf(int slot) {
    constexpr int width = 26, height = 22;
    const Box left = PlayerPanel::Left();
    return {left.x + (left.width - columns * width) / 2 + slot % columns * width,
            left.Bottom() - slotsHeight + titleHeight + slot / columns * height, width, height};
}

void SkillBox::Update() {
    // A level learned while the box is open changes the text and may bring in the slots, so
    // everything is laid out anew. Open gets a copy of the reference because it assigns to skill
    // itself.
    if (learned != Player::Me()->FindSkill(skill)) Open(Ref<SkillTemplate>(skill));
    text.Update();
    if (!learned) return;
    for (int slot = 0; slot < std::ssize(SkillBar::screenSkills); ++slot) {
        if (!Pointer::IsTapIn(PlaceOf(slot))) continue;
        Pointer::Clear();
        SkillBar::PlaceScreenSkill(skill->id, slot);
        NoticeBubble::ShowNotice(fmt::format("Gán {} vào ô {}", skill->name, slot + 1));
    }
}

void SkillBox::Paint(GraphicsContext &g) const {
    const Box left = PlayerPanel::Left();
    PopupFrame::PaintPopupBox(g, left.x, left.y, left.width, left.height, 0xFFFFFF, false);
    text.Paint(g);
    if (!learned) return;
    BitmapFont::fontBoldRed->DrawString(g, "Gán phím", left.x + left.width / 2, left.Bottom() - slotsHeight,
                                        BitmapFont::AlignCenter);
    const SkillBar::Slots &slots = SkillBar::screenSkills;
    for (int slot = 0; slot < std::ssize(slots); ++slot)
        PanelNumbers::Paint(g, slot + 1, PlaceOf(slot), slots[slot] == skill->id);
}
