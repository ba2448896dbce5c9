/*
 * Keeps what a radar card shows: its text with the options grouped by level, a preview of a
 * character or a monster, and sparks while its two counts are equal. A change of level or activity
 * rebuilds the text, since the colours depend on both. LoadPreview and Sparkle move things on,
 * while the painting methods only read what is there and leave out what isn't loaded.
 */
#include "screens/RadarCard.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>

#include "actors/Character.h"
#include "actors/Monster.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/items/ItemOption.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/FrameStrip.h"
#include "screens/InfoPopup.h"
#include "screens/RadarCardScreen.h"
#include "ui/MarkedText.h"

void RadarCard::SetLevel(int newLevel) {
    level = newLevel;
    BuildInfoText();
}

void RadarCard::SetActive(bool on) {
    active = on;
    BuildInfoText();
}

void RadarCard::SetCounts(int have, int need) {
    // The text doesn't mention the counts, so it needn't be rebuilt.
    countA = have;
    countB = need;
}

// What each of its levels gives; what the player has of it in another colour.
void RadarCard::BuildInfoText() {
    std::string text = "\n|6|" + title + "\n--";
    // The map sorts the levels and gathers options of the same level under one heading; a level
    // whose texts are all empty gets no heading.
    std::map<int, std::string> byLevel;  // some levels give nothing new
    for (const Option &entry : options) {
        const std::string gives = entry.option->GetText();
        // Options of level 0 are owned as soon as the card has any level; the others also need it
        // to be active. An active card of level 2 owns levels 0 to 2, an inactive one only level
        // 0.
        const bool isOwned = level > 0 && (entry.level == 0 || (active && level >= entry.level));
        if (!gives.empty()) byLevel[entry.level] += fmt::format("\n|{}|2|{}", isOwned ? 1 : 2, gives);
    }
    for (const auto &[of, lines] : byLevel)
        text += (of == 0 ? "\n|6|2|--Hiệu ứng cơ bản--" : fmt::format("\n|6|2|--Cấp Lv.{}--", of)) + lines;
    // Not one of those that come up in the game: its screen shows it.
    constexpr int lineHeight = 12, margin = 8;
    infoPopup = Make<InfoPopup>();
    infoPopup->width = RadarCardScreen::infoWidth;
    infoPopup->lines = MarkedFonts::onDark.SplitLines(text, infoPopup->width - margin);
    // Text that fits leaves 0, so there is nothing to scroll.
    infoPopup->maxScroll = std::max(0, lineHeight * infoPopup->lines.Size() - RadarCardScreen::infoHeight);
}

void RadarCard::LoadPreview() {
    const Ref<MonsterTemplate> kind = previewMonster ? previewMonster->GetTemplate() : nullptr;
    // No monster counts as having its picture, so past the return below previewMonster can't be
    // null.
    const bool hasPicture = !kind || (kind->frameData && kind->frameData->image);
    constexpr int retry = 1500;
    if (hasPicture || GameTime::now < nextLoadTime) return;
    // Until the picture is there, loading is asked for again at most every 1500 milliseconds.
    nextLoadTime = GameTime::now + retry;
    previewMonster->LoadFrameTemplate();
}

void RadarCard::Sparkle(int framesOfASpark) {
    // A new batch starts only when the last spark of the one before is gone.
    if (countA == countB && particles.IsEmpty()) {
        for (int i = 0, count = GameUtil::RandomBetween(1, 5); i < count; ++i) {
            const auto particle =
                Make<PositionRecord>(GameUtil::RandomBetween(5, 25), GameUtil::RandomBetween(5, 25));
            // The first spark has no delay, the later ones tend to start further apart.
            particle->delay = i * GameUtil::RandomBelow(8);
            particles.AddElement(particle);
        }
    }
    // Backwards, so that removing a spark doesn't shift those still to be visited.
    for (int i = particles.Size() - 1; i >= 0; --i) {
        PositionRecord &particle = *particles.ElementAt(i);
        // A delay of 4 skips four updates; from the fifth on the frame advances every three, and
        // past the last frame the spark is removed.
        if (particle.waited++ < particle.delay) continue;
        particle.frame = (particle.waited - particle.delay) / 3;
        if (particle.frame >= framesOfASpark) particles.RemoveElementAt(i);
    }
}

void RadarCard::PaintParticles(GraphicsContext &g, const Ref<FrameStrip> &sparkle, int x, int y) const {
    if (!sparkle) return;
    for (const Ref<PositionRecord> &particle : particles)
        if (particle->waited > particle->delay)
            sparkle->DrawFrame(particle->frame, x + particle->x, y + particle->y, 0, AnchorCombos::Centre, g);
}

void RadarCard::PaintAnimated(GraphicsContext &g, int x, int y) const {
    constexpr int breath = 5;
    // Frames 0 and 1 take turns, five steps each. A character goes before a monster if both are
    // set.
    const int frame = GameTime::stepCount / breath % 2;
    if (previewCharacter) return previewCharacter->PaintBody(g, x, y, 1, frame, true);
    const Ref<MonsterTemplate> kind = previewMonster ? previewMonster->GetTemplate() : nullptr;
    if (kind && kind->frameData && kind->frameData->image)
        kind->frameData->PaintFrame(g, frame, x, y, EffectTemplate::Plain, 0);
}

Ref<RadarCard> RadarCard::FindById(const ObjectList<Ref<RadarCard>> &cards, int id) {
    // The first card with the id is taken; without one the result is null.
    for (const Ref<RadarCard> &card : cards)
        if (card->id == id) return card;
    return nullptr;
}

Ref<Character> RadarCard::MakePreviewCharacter(int head, int body, int leg, int backItem) {
    const auto preview = Make<Character>();
    preview->SetAppearance(head, body, leg, backItem);
    return preview;
}
