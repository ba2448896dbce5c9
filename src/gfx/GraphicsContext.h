#pragma once

#include <string_view>

#include "core/Ref.h"
#include "host/Shapes.h"

class Image;

namespace host {
class Font;
class Texture;
enum class Align;
}  // namespace host

// The drawing context that every paint receives: a colour, a translation and a clip rectangle. Callers pass
// logical pixels; `zoom` turns them into the screen's. What is missing draws nothing.
class GraphicsContext {
public:
    // Where (x, y) lies on what is drawn there. Nothing set: its top left corner.
    static constexpr int HCENTER = 1, VCENTER = 2, LEFT = 4, RIGHT = 8, TOP = 16, BOTTOM = 32;

    // Chosen by ScreenScaler before anything is loaded: pictures and fonts are made for it.
    inline static int zoom = 1;

    // Colours are 0xRRGGBB; a higher byte is ignored.
    void SetColor(int rgb) { SetColorAlpha(rgb, 1); }
    void SetColorAlpha(int rgb, float alpha);
    static host::Colour ColorFromRgb(int rgb);

    void Translate(int dx, int dy);
    int GetTranslateX() const { return translateX / zoom; }
    int GetTranslateY() const { return translateY / zoom; }

    // The clip stays where it was set when the translation changes later, except that it counts from the
    // screen's corner while the translation is (0, 0).
    void SetClip(int x, int y, int width, int height);

    void ResetState();  // no clip, no translation: after each repaint

    static int GetImageWidth(const Ref<Image> &image);  // 0 when there is none
    static int GetImageHeight(const Ref<Image> &image);

    void DrawImage(const Ref<Image> &image, int x, int y, int anchor);
    void DrawImageTopLeft(const Ref<Image> &image, int x, int y) { DrawImage(image, x, y, TOP | LEFT); }

    // `transform`: 0 as it is, 1 flipped top to bottom, 2 mirrored, 3 turned by 180 degrees, 5 by 90 and 6 by
    // 270 degrees clockwise, 4 mirrored and 7 flipped before a turn by 270 degrees. The anchor places the
    // region as it is before the turn.
    void DrawRegion(const Ref<Image> &image, int sourceX, int sourceY, int width, int height, int transform,
                    int x, int y, int anchor);

    // Whole images stretched into a rectangle. Only the one that says so heeds the clip.
    void DrawImageScaled(const Ref<Image> &image, int x, int y, int width, int height, bool mirror = false);
    void DrawImageScaledUntranslated(const Ref<Image> &image, int x, int y, int width, int height);
    void DrawImageScaledClipped(const Ref<Image> &image, int x, int y, int width, int height);
    void DrawImageClippedY(const Ref<Image> &image, int x, int y, int width, int height, int top,
                           int bottom);  // only the rows from `top` to `bottom`; untranslated
    void DrawImageRotated(const Ref<Image> &image, int x, int y, int width, int height, float degrees);

    // A part of a texture, turned and stretched as `place` says, which sees it from its middle.
    void DrawPlaced(const host::Texture &texture, const host::Rect &part, const host::Transform &place,
                    const host::Colour &tint = host::white, host::Blend blend = host::Blend::Normal) const;

    void FillRect(int x, int y, int width, int height);
    void FillRoundedCornerRect(int x, int y, int width, int height, int radius);
    void FillTranslucentRect(int x, int y, int width, int height, int rgb);  // at half opacity
    void DimRect(int x, int y, int width, int height) { FillTranslucentRect(x, y, width, height, 0); }
    void DrawRect(int x, int y, int width, int height);  // covers one pixel more each way
    void DrawLine(int x1, int y1, int x2, int y2);

    // One line of text whose left end, middle or right end is at x; as an outline it reaches so much further
    // on every side.
    void DrawLabel(const host::Font &font, std::string_view text, int x, int y, host::Align align,
                   const host::Colour &textColour, int outline = 0);

    // How a colour's low byte is moved towards another's by a factor from 0 to 1.
    static int BlendChannel(float factor, int base, int target);

    // A copy in which every visible pixel is moved towards the colour.
    static Ref<Image> BlendImage(const Ref<Image> &image, float factor, int rgb);

private:
    // All in device pixels.
    host::Rect Translated(int x, int y, int width, int height) const;
    host::Rect Clip() const;
    void DrawPart(const host::Texture &texture, const host::Rect &part, int transform, float x,
                  float y) const;
    template <class Draw>
    void Clipped(const host::Rect &area, Draw draw) const;

    host::Colour colour;
    int translateX = 0, translateY = 0;
    bool clipOn = false;
    int clipX = 0, clipY = 0, clipWidth = 0, clipHeight = 0;
    int clipTranslateX = 0, clipTranslateY = 0;  // the translation that was in force when the clip was set
};
