/*
 * Turns logical coordinates into device pixels and hands pictures, fills, lines and labels to the
 * host's painter. Callers set a colour, a translation and a clip, which later calls share.
 * Coordinates are multiplied by the zoom first, then the translation is added, which is kept in
 * device pixels. Drawing that heeds the clip goes through Clipped, which opens a clip group and
 * shifts the area into it. Calls that turn a picture save the painter's transform and put it back,
 * so that later drawing stays upright.
 */
#include "gfx/GraphicsContext.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "gfx/Image.h"
#include "host/Painter.h"
#include "host/Texture.h"

namespace {

constexpr float halfOpacity = 0.5f;

// An image that is null and one whose texture was dropped both give null, so callers need a single
// test.
const host::Texture *TextureOf(const Ref<Image> &image) {
    return image ? image->texture.get() : nullptr;
}

host::Rect WholeOf(const host::Texture &texture) {
    return {0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
}

host::Rect Scaled(int x, int y, int width, int height) {
    const int zoom = GraphicsContext::zoom;
    return {static_cast<float>(x * zoom), static_cast<float>(y * zoom), static_cast<float>(width * zoom),
            static_cast<float>(height * zoom)};
}

// What an anchor takes from a coordinate, in halves of the size.
int HalvesLeft(int anchor) {
    // Right takes two halves, the full width; left adds nothing and equals no flag at all. A
    // region 10 wide, anchored right at x 50, starts at 50 - 10 * 2 / 2 = 40.
    return (anchor & GraphicsContext::HCENTER ? 1 : 0) + (anchor & GraphicsContext::RIGHT ? 2 : 0);
}
int HalvesUp(int anchor) {
    return (anchor & GraphicsContext::VCENTER ? 1 : 0) + (anchor & GraphicsContext::BOTTOM ? 2 : 0);
}

}  // namespace

void GraphicsContext::SetColorAlpha(int rgb, float alpha) {
    colour = ColorFromRgb(rgb);
    colour.a = alpha;
}

host::Colour GraphicsContext::ColorFromRgb(int rgb) {
    // Dividing by 256 keeps each component below 1: 0x80 becomes 0.5 and 0xFF about 0.996.
    return {(rgb >> 16 & 0xFF) / 256.0f, (rgb >> 8 & 0xFF) / 256.0f, (rgb & 0xFF) / 256.0f, 1};
}

void GraphicsContext::Translate(int dx, int dy) {
    // Adds to the translation in force, so the negated values undo a move. At zoom 2 a move by 5
    // is stored as 10.
    translateX += dx * zoom;
    translateY += dy * zoom;
}

void GraphicsContext::SetClip(int x, int y, int width, int height) {
    clipOn = true;
    clipX = x * zoom;
    clipY = y * zoom;
    clipWidth = width * zoom;
    clipHeight = height * zoom;
    // Kept apart from the clip's position, because Clip adds this instead of the translation in
    // force when something is drawn.
    clipTranslateX = translateX;
    clipTranslateY = translateY;
}

void GraphicsContext::ResetState() {
    // The old clip numbers remain but aren't read while this is false. The colour is kept.
    clipOn = false;
    translateX = translateY = 0;
}

host::Rect GraphicsContext::Translated(int x, int y, int width, int height) const {
    host::Rect rect = Scaled(x, y, width, height);
    rect.x += translateX;
    rect.y += translateY;
    return rect;
}

host::Rect GraphicsContext::Clip() const {
    // Tests the present translation, not the saved one. At zoom 1 a clip at x 10, set under a
    // translation of (30, 0), lies at 40 while anything is translated and at 10 once both parts
    // are 0.
    const bool translated = translateX != 0 || translateY != 0;
    return {static_cast<float>(clipX + (translated ? clipTranslateX : 0)),
            static_cast<float>(clipY + (translated ? clipTranslateY : 0)), static_cast<float>(clipWidth),
            static_cast<float>(clipHeight)};
}

// `draw` receives where the area lies in the clip group. Groups cost next to nothing.
template <class Draw>
void GraphicsContext::Clipped(const host::Rect &area, Draw draw) const {
    if (!clipOn) return draw(area);
    // Inside a group the painter counts from the group's corner, so that is taken off: an area at
    // x 50 under a clip at x 30 is drawn at 20.
    const host::Rect clip = Clip();
    host::Painter::BeginClip(clip);
    draw(host::Rect{area.x - clip.x, area.y - clip.y, area.width, area.height});
    host::Painter::EndClip();
}

int GraphicsContext::GetImageWidth(const Ref<Image> &image) {
    return image ? image->GetWidth() : 0;
}
int GraphicsContext::GetImageHeight(const Ref<Image> &image) {
    return image ? image->GetHeight() : 0;
}

void GraphicsContext::DrawImage(const Ref<Image> &image, int x, int y, int anchor) {
    DrawRegion(image, 0, 0, GetImageWidth(image), GetImageHeight(image), 0, x, y, anchor);
}

void GraphicsContext::DrawRegion(const Ref<Image> &image, int sourceX, int sourceY, int width, int height,
                                 int transform, int x, int y, int anchor) {
    const host::Texture *texture = TextureOf(image);
    if (!texture) return;
    // Whole pixels: an odd size that is centred loses its half towards zero.
    const int left = x * zoom + translateX - width * zoom * HalvesLeft(anchor) / 2;
    const int top = y * zoom + translateY - height * zoom * HalvesUp(anchor) / 2;
    DrawPart(*texture, Scaled(sourceX, sourceY, width, height), transform, static_cast<float>(left),
             static_cast<float>(top));
}

void GraphicsContext::DrawPart(const host::Texture &texture, const host::Rect &part, int transform, float x,
                               float y) const {
    const host::Transform before = host::Painter::GetTransform();
    const bool turned = transform >= 4 && transform <= 7;
    // The pivot is the middle of the unturned region, so 20 by 10 pixels come out as 10 by 20
    // around the same point. A mirror or flip below happens within the turn and therefore acts on
    // the picture first.
    if (turned) host::Painter::Turn(transform == 5 ? 90 : 270, {x + part.width / 2, y + part.height / 2});
    Clipped({x, y, part.width, part.height}, [&](host::Rect target) {
        const bool mirrored = transform == 2 || transform == 3 || transform == 4;
        const bool flipped = transform == 1 || transform == 3 || transform == 7;
        // A negative width draws backwards from the start, which must move to the far edge to
        // cover the same area: x 10 and width 20 become x 30 and width -20. Transform 3 takes this
        // step and the next, which together make a turn by 180 degrees.
        if (mirrored) target = {target.x + target.width, target.y, -target.width, target.height};
        if (flipped) target = {target.x, target.y + target.height, target.width, -target.height};
        host::Painter::Draw(texture, part, target);
    });
    if (turned) host::Painter::SetTransform(before);
}

void GraphicsContext::DrawImageScaled(const Ref<Image> &image, int x, int y, int width, int height,
                                      bool mirror) {
    const host::Texture *texture = TextureOf(image);
    if (!texture) return;
    host::Rect target = Translated(x, y, width, height);
    if (mirror) target.width = -target.width;
    host::Painter::Draw(*texture, WholeOf(*texture), target);
}

void GraphicsContext::DrawImageScaledUntranslated(const Ref<Image> &image, int x, int y, int width,
                                                  int height) {
    if (const host::Texture *texture = TextureOf(image))
        host::Painter::Draw(*texture, WholeOf(*texture), Scaled(x, y, width, height));
}

void GraphicsContext::DrawImageScaledClipped(const Ref<Image> &image, int x, int y, int width, int height) {
    const host::Texture *texture = TextureOf(image);
    if (!texture || width < 0 || height < 0) return;
    Clipped(Translated(x, y, width, height),
            [&](const host::Rect &target) { host::Painter::Draw(*texture, WholeOf(*texture), target); });
}

void GraphicsContext::DrawImageClippedY(const Ref<Image> &image, int x, int y, int width, int height, int top,
                                        int bottom) {
    const host::Texture *texture = TextureOf(image);
    if (!texture || width < 0 || height < 0) return;
    // The group has its own origin, so the picture goes to x 0 and y - top. With y 20 and top 50
    // it starts at -30, and its first 30 logical rows are cut off.
    host::Painter::BeginClip(Scaled(x, top, width, bottom - top));
    host::Painter::Draw(*texture, WholeOf(*texture), Scaled(0, y - top, width, height));
    host::Painter::EndClip();
}

void GraphicsContext::DrawImageRotated(const Ref<Image> &image, int x, int y, int width, int height,
                                       float degrees) {
    const host::Texture *texture = TextureOf(image);
    if (!texture) return;
    const host::Rect target = Translated(x, y, width, height);
    const host::Transform before = host::Painter::GetTransform();
    // The pivot is in device pixels, so it is taken from the target after zoom and translation.
    host::Painter::Turn(degrees, {target.x + target.width / 2, target.y + target.height / 2});
    host::Painter::Draw(*texture, WholeOf(*texture), target);
    host::Painter::SetTransform(before);
}

void GraphicsContext::DrawPlaced(const host::Texture &texture, const host::Rect &part,
                                 const host::Transform &place, const host::Colour &tint,
                                 host::Blend blend) const {
    const auto size = static_cast<float>(zoom);
    const host::Transform before = host::Painter::GetTransform();
    const host::Point corner = host::Painter::Corner();  // isn't stretched and turned along
    const host::Transform toDevice{size,
                                   0,
                                   0,
                                   size,
                                   corner.x + static_cast<float>(translateX),
                                   corner.y + static_cast<float>(translateY)};
    // Read from the inside out: `place` acts first, in logical pixels, then the step to device
    // pixels, then the transform that was in force. In another order the zoom would not stretch
    // the offsets in `place`.
    host::Painter::SetTransform(before(toDevice(place)));
    // Centred on the origin, so that `place` turns the part around its middle. The size stays
    // logical because `toDevice` stretches it, while the source below is multiplied by hand: at
    // zoom 2 a part of 10 by 10 reads 20 by 20 texture pixels.
    const host::Rect area{-part.width / 2 - corner.x, -part.height / 2 - corner.y, part.width, part.height};
    Clipped(area, [&](const host::Rect &target) {
        host::Painter::Draw(texture, {part.x * size, part.y * size, part.width * size, part.height * size},
                            target, tint, blend);
    });
    host::Painter::SetTransform(before);
}

void GraphicsContext::FillRect(int x, int y, int width, int height) {
    if (width < 0 || height < 0) return;
    Clipped(Translated(x, y, width, height),
            [&](const host::Rect &area) { host::Painter::Fill(area, colour); });
}

void GraphicsContext::FillRoundedCornerRect(int x, int y, int width, int height, int radius) {
    if (width < 0 || height < 0) return;
    Clipped(Translated(x, y, width, height), [&](const host::Rect &area) {
        host::Painter::FillRounded(area, static_cast<float>(radius * zoom), colour);
    });
}

void GraphicsContext::FillTranslucentRect(int x, int y, int width, int height, int rgb) {
    // Replaces the current colour and alpha, and they stay: a later FillRect without a new
    // SetColor is translucent too.
    SetColorAlpha(rgb, halfOpacity);
    FillRect(x, y, width, height);
}

void GraphicsContext::DrawRect(int x, int y, int width, int height) {
    // Four strips, one pixel thick. The right and bottom ones lie just outside the given size and
    // are one longer to close their corner: 10 by 5 covers 11 by 6 pixels.
    FillRect(x, y, width, 1);
    FillRect(x, y, 1, height);
    FillRect(x + width, y, 1, height + 1);
    FillRect(x, y + height, width + 1, 1);
}

void GraphicsContext::DrawLine(int x1, int y1, int x2, int y2) {
    // Straight lines become strips from the smaller coordinate on, without the larger end: x 10 to
    // x 4 covers 4 to 9.
    if (y1 == y2) return FillRect(std::min(x1, x2), y1, std::abs(x2 - x1), 1);
    if (x1 == x2) return FillRect(x1, std::min(y1, y2), 1, std::abs(y2 - y1));
    // Width and height keep their signs, so the far end is right in every direction: from x 10 to
    // x 4 the width is -6.
    Clipped(Translated(x1, y1, x2 - x1, y2 - y1), [&](const host::Rect &span) {
        host::Painter::Line({span.x, span.y}, {span.x + span.width, span.y + span.height},
                            {colour.r, colour.g, colour.b, 1});
    });
}

void GraphicsContext::DrawLabel(const host::Font &font, std::string_view text, int x, int y,
                                host::Align align, const host::Colour &textColour, int outline) {
    // A point is enough, hence no size: `align` decides which part of the text lies there. The
    // outline is in logical pixels and grows with the zoom.
    Clipped(Translated(x, y, 0, 0), [&](const host::Rect &place) {
        host::Painter::Label(font, text, place, align, textColour, outline * zoom);
    });
}

int GraphicsContext::BlendChannel(float factor, int base, int target) {
    const float from = (base & 0xFF) / 256.0f, to = (target & 0xFF) / 256.0f;
    return static_cast<int>(std::clamp(from + factor * (from + to * 255), 0.0f, 255.0f));
}

Ref<Image> GraphicsContext::BlendImage(const Ref<Image> &image, float factor, int rgb) {
    const host::Texture *texture = TextureOf(image);
    if (!texture) return nullptr;
    host::Pixels pixels = texture->Read();
    const host::Colour target = ColorFromRgb(rgb);
    const float channels[] = {target.r * 255, target.g * 255, target.b * 255};
    for (std::size_t at = 0; at + 3 < pixels.rgba.size(); at += 4) {
        // Wholly transparent pixels keep their colour bytes, and the others keep their alpha, so
        // the picture's shape stays.
        if (pixels.rgba[at + 3] == 0) continue;
        for (int channel = 0; channel < 3; ++channel) {
            std::uint8_t &value = pixels.rgba[at + channel];
            // Factor 0 keeps the value and 1 reaches the target. A 27 moved by 0.5 towards 0x80,
            // which is 127.5 here, gives 77.25 and is stored as 77. The clamp keeps other factors
            // from wrapping the byte.
            const float moved = value + (channels[channel] - value) * factor;
            value = static_cast<std::uint8_t>(std::lround(std::clamp(moved, 0.0f, 255.0f)));
        }
    }
    return Image::FromTexture(host::Texture::FromOutside(std::move(pixels)));
}
