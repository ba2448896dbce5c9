#pragma once

#include "core/Array.h"
#include "core/Ref.h"

class GraphicsContext;

// A small creature that floats after its character.
class AnimatedSprite : public virtual Object {
public:
    explicit AnimatedSprite(int imageId);
    void SetFrames(const Array<int> &table, int width, int height);  // otherwise 32 x 32, and it bobs
    void Update();
    void Paint(GraphicsContext &g) const;
    void ShowEffect60();  // leaves in a puff

    int imageId = 0;
    int x = 0, y = 0, targetX = 0, targetY = 0;  // map pixels
    int direction = 1;

private:
    int Bob() const;

    int frame = 0, tableIndex = 0;
    Array<int> frameTable{0, 1, 2, 1};
    bool isSized = false;
    int frameWidth = 32, frameHeight = 32;
    int fractionX = 0, fractionY = 0;
};
