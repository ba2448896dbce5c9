#include "actors/RadarCard.h"

// Not built yet.
void RadarCard::SetLevel(int newLevel) {}

// Not built yet.
void RadarCard::SetActive(bool on) {}

// Not built yet.
void RadarCard::SetCounts(int have, int need) {}

// Not built yet.
void RadarCard::BuildInfoText() {}

// Not built yet.
void RadarCard::PaintParticles(GraphicsContext &g, int x, int y) {}

// Not built yet.
void RadarCard::PaintAnimated(GraphicsContext &g, int x, int y) {}

// Not built yet.
Ref<RadarCard> RadarCard::FindById(const ObjectList<Ref<RadarCard>> &cards, int id) { return {}; }

// Not built yet.
Ref<Character> RadarCard::MakePreviewCharacter(int head, int body, int leg, int backItem) { return {}; }
