#include "actors/Character.h"

// Not built yet.
void Character::PaintBody(GraphicsContext &g, int x, int y, int direction, int frame, bool withBackItem) {}

// Not built yet.
void Character::PaintSkillFrame(GraphicsContext &g) {}

// Not built yet.
void Character::PaintFollower(GraphicsContext &g) {}

// Not built yet.
void Character::PaintShadow(GraphicsContext &g) {}

// Not built yet.
void Character::PaintHeadIcon(GraphicsContext &g, int x, int y, bool isMirrored) const {}

// Not built yet.
void Character::PaintHeadShifted(GraphicsContext &g, int x, int y, int transform) const {}

// Not built yet.
void Character::PaintHpBar(GraphicsContext &g, int x, int y) {}

// Not built yet.
void Character::PaintWithoutSkill(GraphicsContext &g) {}

// Not built yet.
void Character::PaintNameAndBar(GraphicsContext &g) {}
