#pragma once

#include <cstddef>
#include <string_view>

#include "host/Font.h"
#include "host/Shapes.h"
#include "host/Texture.h"

namespace host {

enum class Align { Left, Centre, Right };

// Draws the picture that the window shows next. Everything is cut by the open clip groups and moved by the
// transform; both are neutral again at the start of each repaint. Nothing here allocates in a repeated frame.
class Painter {
public:
    // A negative width is drawn leftwards from target.x, a negative height upwards from target.y: mirrored.
    // `part` is in the texture's pixels; beyond its edge the border goes on.
    static void Draw(const Texture &texture, const Rect &part, const Rect &target, Colour tint = white,
                     Blend blend = Blend::Normal);

    static void Fill(const Rect &area, Colour colour);
    static void FillRounded(const Rect &area, float radius, Colour colour);
    static void Line(Point from, Point to, Colour colour);  // one pixel thick at every angle

    // One line of plain text at the top of `area`, which only places it and doesn't cut it. Letters that are
    // `grown` by some pixels on every side and drawn first are an outline.
    static void Label(const Font &font, std::string_view text, const Rect &area, Align align, Colour colour,
                      int grown = 0);

    // Inside a clip group (0, 0) is its corner. Groups nest, and stay upright and in place whatever the
    // transform says: it moves what is drawn, after the corner was added. So pivots are window positions.
    static void BeginClip(const Rect &area);
    static void EndClip();
    static Point Corner();  // of the open group, before the transform moves it

    static const Transform &GetTransform();
    static void SetTransform(const Transform &transform);
    static void Turn(float degrees, Point pivot);  // clockwise on the screen, on top of the present transform

    // What the window shows: the last whole picture.
    static Pixels Screenshot();

    // Puts clip groups and transform back to what they were, however what was painted meanwhile ended. For
    // the places that catch a failed paint.
    class Keep {
    public:
        Keep();
        ~Keep();
        Keep(const Keep &) = delete;

    private:
        Transform transform;
        std::size_t groups;
    };

private:
    friend class Renderer;
    static void Reset();
};

}  // namespace host
