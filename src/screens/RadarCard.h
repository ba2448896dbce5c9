#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "ui/PositionRecord.h"

class Character;
class FrameStrip;
class GraphicsContext;
class InfoPopup;
class ItemOption;
class Monster;

// One card of the radar's collection: a monster or a person, and what owning it does.
class RadarCard : public virtual Object {
public:
    void SetLevel(int newLevel);
    void SetActive(bool on);
    void SetCounts(int have, int need);
    void BuildInfoText();
    void LoadPreview();                // until its picture is there
    void Sparkle(int framesOfASpark);  // a step: a full set sparkles
    void PaintParticles(GraphicsContext &g, const Ref<FrameStrip> &sparkle, int x, int y) const;
    void PaintAnimated(GraphicsContext &g, int x, int y) const;

    static Ref<RadarCard> FindById(const ObjectList<Ref<RadarCard>> &cards, int id);
    static Ref<Character> MakePreviewCharacter(int head, int body, int leg, int backItem);

    int id = 0, position = 0, imageId = 0, rarity = 0;
    int countA = 0, countB = 0, level = 0;
    bool active = false;
    std::string name, title;
    Ref<Character> previewCharacter;
    Ref<Monster> previewMonster;
    struct Option {
        Ref<ItemOption> option;
        int level = 0;  // from which it counts
    };
    Array<Option> options;
    Ref<InfoPopup> infoPopup;

private:
    ObjectList<Ref<PositionRecord>> particles;
    std::int64_t nextLoadTime = 0;
};
