#pragma once

#include <algorithm>
#include <cmath>

#include "host/Bitmap.h"
#include "host/Shapes.h"

namespace host {

class Texture;

// One thing to draw: a part of a texture, or plain colour, stretched over a parallelogram and cut by an
// upright rectangle. Everything that Painter offers ends as these.
struct Piece {
    const Texture *texture = nullptr;  // none: plain colour
    Rect part;                         // inside the texture
    Point corner, across, down;        // where the part's top left goes, and its two sides from there
    Rect clip;
    Colour tint;
    Blend blend = Blend::Normal;

    Rect Bounds() const {  // before it is cut
        return {corner.x + std::min(across.x, 0.0f) + std::min(down.x, 0.0f),
                corner.y + std::min(across.y, 0.0f) + std::min(down.y, 0.0f),
                std::abs(across.x) + std::abs(down.x), std::abs(across.y) + std::abs(down.y)};
    }

    // What the texture's colours are multiplied with. Without alpha they hide nothing, and are added.
    Pixel Factor() const { return Premultiplied(tint) & (blend == Blend::Additive ? ~opaque : opaqueWhite); }
};

// Where pieces end up: the machine's own memory or the graphics card. Main thread only.
class Canvas {
public:
    virtual ~Canvas() = default;

    // Around each picture. One in which nothing was drawn is not shown: the last one stays, and End says
    // false.
    virtual void Begin(int width, int height) = 0;
    virtual bool End() = 0;

    virtual void Draw(const Piece &piece) = 0;

    virtual Pixels ReadPicture() = 0;  // the last whole one

    // What reached the graphics card; always 0 without one.
    struct Counters {
        int uploads = 0;  // pictures sent since the canvas was opened
        int batches = 0;  // of the last picture: times that the card was told to draw
        int pieces = 0;   // of it that can be seen, ...
        double area = 0;  // ... and the pixels that they cover together
    };
    virtual Counters Count() const { return {}; }
};

}  // namespace host
