#include "actors/AnimatedSprite.h"

// Not built yet.
AnimatedSprite::AnimatedSprite(int imageId) {}

// Not built yet.
void AnimatedSprite::SetFrames(int count, const Array<int> &table, int width, int height) {}

// Not built yet.
void AnimatedSprite::Update() {}

// Not built yet.
void AnimatedSprite::Paint(GraphicsContext &g) const {}

// Not built yet.
void AnimatedSprite::ShowEffect60() {}

// Not built yet.
int AnimatedSprite::Bob() const { return {}; }
