/*
 * Eases a small picture towards targetX and targetY, which are set from outside, and steps through
 * a table of frames. Update changes the position and the frame; Paint only reads them.
 */
#include "actors/AnimatedSprite.h"

#include "actors/SmallImageCache.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"

static constexpr int lift = 3;

AnimatedSprite::AnimatedSprite(int imageId) : imageId(imageId), frame(GameUtil::RandomBelow(3)) {}

void AnimatedSprite::SetFrames(const Array<int> &table, int width, int height) {
    // An empty table is ignored, because Update divides by the table's size.
    if (table.empty()) return;
    isSized = true;
    frameTable = table;
    frameWidth = width;
    frameHeight = height;
    // The new table may be shorter than the old index.
    tableIndex = 0;
}

void AnimatedSprite::Update() {
    GameUtil::Ease(x, targetX, fractionX);
    GameUtil::Ease(y, targetY, fractionY);
    if (!GameTime::Every(3)) return;
    frame = frameTable[tableIndex];
    tableIndex = (tableIndex + 1) % frameTable.Size();
}

int AnimatedSprite::Bob() const {
    // Gives 1 on steps 6 to 9 of every ten, otherwise 0.
    return !isSized && GameTime::stepCount % 10 > 5;
}

void AnimatedSprite::Paint(GraphicsContext &g) const {
    SmallImageCache::DrawSmallImageFrame(g, imageId, frame, x, y + lift + Bob(), frameWidth, frameHeight,
                                         direction == 1 ? 0 : 2, AnchorCombos::Centre);
}

void AnimatedSprite::ShowEffect60() {
    TargetEffect::StartAt(60, x, y + lift + Bob(), 1);
}
