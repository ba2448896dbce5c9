/*
 * Turns rectangles, lines and text into pieces, each a corner with two sides, and hands them to
 * the Renderer's canvas. A position first gets the open group's corner added and then goes through
 * the transform, while the clip stays an upright rectangle in window positions. Both are held in
 * one shared state without a lock, so painting belongs to one thread at a time. Reset makes the
 * state neutral, BeginClip and EndClip come in pairs, and Keep repairs it when a paint breaks off
 * between them.
 */
#include "host/Painter.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <vector>

#include "host/Canvas.h"
#include "host/Labels.h"
#include "host/Renderer.h"

namespace host {

namespace {

// Where things are cut, and what (0, 0) means inside.
struct Group {
    // In window positions and already cut by the groups around it. The corner isn't cut, so it can
    // lie outside.
    Rect visible;
    Point corner;
};

// Below this a float still tells sixteenths of a pixel apart. Draw refuses parts that start
// further out.
constexpr float far = 1 << 20;
constexpr Group everything{{-far, -far, 2 * far, 2 * far}, {}};

// Never destroyed: pictures are let go while the program ends.
struct State {
    Transform transform;
    std::vector<Group> groups{everything};
    std::map<int, std::shared_ptr<Texture>> discs;  // by radius, for round corners
};
State &state = *new State;

// A piece over this part of the present clip group.
Piece PieceOver(const Rect &area) {
    const Transform &t = state.transform;
    const Group &group = state.groups.back();
    Piece piece;
    // Only the corner takes the whole transform. The sides are directions, so they are turned and
    // scaled but not shifted, and a negative width just points across the other way.
    piece.corner = t(Point{area.x + group.corner.x, area.y + group.corner.y});
    piece.across = {t.a * area.width, t.b * area.width};
    piece.down = {t.c * area.height, t.d * area.height};
    piece.clip = group.visible;
    return piece;
}

// A crisp picture at its own size belongs on whole pixels: between them, columns would double or drop by
// chance.
void PutOnPixels(Piece &piece) {
    // Compared exactly: a picture that is scaled or slanted even slightly is left where it is.
    auto isLong = [](float side, float size) { return side == size || side == -size; };
    const Rect &part = piece.part;
    const bool isUpright = isLong(piece.across.x, part.width) && isLong(piece.down.y, part.height);
    const bool isQuarterTurned = isLong(piece.across.y, part.width) && isLong(piece.down.x, part.height);
    if (!isUpright && !isQuarterTurned) return;
    // Halves go down on both sides of zero, 10.5 to 10 and -10.5 to -11, where std::round would
    // part them.
    piece.corner = {std::ceil(piece.corner.x - 0.5f), std::ceil(piece.corner.y - 0.5f)};
}

// Calls `draw(from, length, start, end)` for each run of a part that lies inside the texture: the texture
// coordinates, and which fraction of the whole part they fill.
template <class Draw>
void EachRun(float from, float length, float size, Draw draw) {
    if (from >= 0 && from + length <= size) return draw(from, length, 0.0f, 1.0f);

    // A part from -4 with length 16 over a texture of size 8 gives before = 0.25 and after = 0.75:
    // a quarter of border, the 8 pixels, a quarter of border. A part wholly outside gives one
    // border run from 0 to 1.
    const float before = std::clamp(-from / length, 0.0f, 1.0f),
                after = std::clamp((size - from) / length, 0.0f, 1.0f);
    constexpr float dot = 1 / 256.0f;  // of a pixel: small enough to be of one colour
    // Half a pixel in is the middle of the outermost pixel, where smoothing mixes in next to
    // nothing of its neighbour.
    if (before > 0) draw(0.5f, dot, 0.0f, before);
    if (after > before) draw(std::max(from, 0.0f), (after - before) * length, before, after);
    if (after < 1) draw(size - 0.5f, dot, std::max(after, before), 1.0f);
}

std::shared_ptr<Texture> Disc(int radius) {
    constexpr std::size_t mostDiscs = 64;
    // Dropping them all is enough of a limit, since a caller's shared_ptr keeps the disc it is
    // drawing.
    if (state.discs.size() > mostDiscs) state.discs.clear();
    std::shared_ptr<Texture> &disc = state.discs[radius];
    if (disc) return disc;

    Pixels pixels = Pixels::Blank(radius * 2, radius * 2);
    for (int y = 0; y < pixels.height; ++y)
        for (int x = 0; x < pixels.width; ++x) {
            // Measured from the middle of the pixel, so the edge fades over about one pixel. With
            // radius 4, pixel (4, 0) is 3.54 away and gets alpha 245; pixel (0, 0) is 4.95 away
            // and gets 0.
            const float distance = std::hypot(x + 0.5f - radius, y + 0.5f - radius);
            std::uint8_t *pixel = pixels.At(x, y);
            // White even where it is transparent, so that the tint alone decides the colour and
            // smoothing brings no dark rim.
            std::fill_n(pixel, 3, std::uint8_t{255});
            pixel[3] = static_cast<std::uint8_t>(std::clamp(radius - distance + 0.5f, 0.0f, 1.0f) * 255);
        }
    return disc = Texture::FromPixels(std::move(pixels));
}

}  // namespace

void Painter::Reset() {
    state.transform = {};
    state.groups.assign(1, everything);
}

void Painter::Draw(const Texture &texture, const Rect &part, const Rect &target, Colour tint, Blend blend) {
    // Written as a negation so that NaN is refused too, as it fails every comparison.
    if (!(part.width > 0 && part.height > 0 && std::abs(part.x) < far && std::abs(part.y) < far)) return;
    auto draw = [&](const Rect &inside, const Rect &area) {
        Piece piece = PieceOver(area);
        piece.texture = &texture;
        piece.part = inside;
        piece.tint = tint;
        piece.blend = blend;
        if (texture.filter == Filter::Point) PutOnPixels(piece);
        Renderer::GetCanvas().Draw(piece);
    };
    const auto width = static_cast<float>(texture.Width()), height = static_cast<float>(texture.Height());
    if (part.x >= 0 && part.y >= 0 && part.x + part.width <= width && part.y + part.height <= height)
        return draw(part, target);

    // At most three runs down times three across, so nine pieces. The fractions of each run say
    // which share of the target it fills, also when the target is mirrored.
    EachRun(part.y, part.height, height, [&](float y, float rows, float top, float bottom) {
        EachRun(part.x, part.width, width, [&](float x, float columns, float left, float right) {
            draw({x, y, columns, rows}, {target.x + target.width * left, target.y + target.height * top,
                                         target.width * (right - left), target.height * (bottom - top)});
        });
    });
}

void Painter::Fill(const Rect &area, Colour colour) {
    Piece piece = PieceOver(area);
    piece.tint = colour;
    Renderer::GetCanvas().Draw(piece);
}

void Painter::FillRounded(const Rect &area, float radius, Colour colour) {
    // An area of 10 x 30 with radius 8 gets corners of 5. An area without size gets 0 and goes to
    // Fill.
    const int corner =
        static_cast<int>(std::clamp(radius, 0.0f, std::max(std::min(area.width, area.height) / 2, 0.0f)));
    if (corner < 1) return Fill(area, colour);

    const auto size = static_cast<float>(corner);
    const float right = area.x + area.width - size, bottom = area.y + area.height - size,
                between = area.width - 2 * size;
    // Three bands and four quarter discs meet without overlapping; otherwise a half transparent
    // colour would be darker where they cross.
    Fill({area.x + size, area.y, between, size}, colour);
    Fill({area.x, area.y + size, area.width, area.height - 2 * size}, colour);
    Fill({area.x + size, bottom, between, size}, colour);
    const std::shared_ptr<Texture> disc = Disc(corner);
    Draw(*disc, {0, 0, size, size}, {area.x, area.y, size, size}, colour);
    Draw(*disc, {size, 0, size, size}, {right, area.y, size, size}, colour);
    Draw(*disc, {0, size, size, size}, {area.x, bottom, size, size}, colour);
    Draw(*disc, {size, size, size, size}, {right, bottom, size, size}, colour);
}

void Painter::Line(Point from, Point to, Colour colour) {
    const Point along{to.x - from.x, to.y - from.y};
    const float length = std::hypot(along.x, along.y);
    if (!(length > 0)) return;

    // A strip on the line's clockwise side.
    Piece piece = PieceOver({from.x, from.y, 1, 1});
    // The piece of 1 x 1 shows where one unit right and one unit down end up under the transform.
    // Line builds its own sides from these two: along (3, 4) has length 5, so the strip's
    // thickness points to (-0.8, 0.6).
    const Point right = piece.across, below = piece.down;
    auto turned = [&](float x, float y) {
        return Point{right.x * x + below.x * y, right.y * x + below.y * y};
    };
    piece.across = turned(along.x, along.y);
    piece.down = turned(-along.y / length, along.x / length);
    piece.tint = colour;
    Renderer::GetCanvas().Draw(piece);
}

void Painter::Label(const Font &font, std::string_view text, const Rect &area, Align align, Colour colour,
                    int grown) {
    float pen = area.x;
    if (align != Align::Left) {
        // Negative when the text is wider than the area: it then sticks out on the left, or on
        // both sides when centred.
        const float room = area.width - font.Measure(text).x;
        pen += align == Align::Right ? room : room / 2;
    }
    pen = std::floor(pen);
    const float start = pen, top = std::floor(area.y);
    // Next has to move the position on, since nothing else in the loop does.
    for (std::size_t position = 0; position < text.size();) {
        const Font::Glyph &glyph = font.Next(text, position, grown);
        if (glyph.picture) {
            const auto width = static_cast<float>(glyph.picture->Width()),
                       height = static_cast<float>(glyph.picture->Height());
            Draw(*glyph.picture, {0, 0, width, height}, {pen + glyph.left, top + glyph.top, width, height},
                 colour);
        }
        pen += glyph.advance;
    }
    if (Labels::isWatched) {
        // The place is as wide as the pen has moved and goes through the transform, so it lies
        // where the text is seen.
        const float height = font.Measure("").y;
        const Piece place = PieceOver({start, top, pen - start, height});
        Labels::Add(text, place.Bounds(), place.clip);
    }
}

void Painter::BeginClip(const Rect &area) {
    const Group &outer = state.groups.back();
    // The group's corner counts from the outer corner, even where that is hidden. With the outer
    // corner and visible edge at 100, an area from -20 with width 50 has its corner at 80 but
    // shows only 100 to 130.
    const Point corner{outer.corner.x + area.x, outer.corner.y + area.y};
    const float left = std::max(corner.x, outer.visible.x), top = std::max(corner.y, outer.visible.y);
    const float right = std::min(corner.x + area.width, outer.visible.x + outer.visible.width);
    const float bottom = std::min(corner.y + area.height, outer.visible.y + outer.visible.height);
    // Groups that don't meet get size 0 and not a negative one. `outer` can dangle after this, as
    // the vector may move.
    state.groups.push_back({{left, top, std::max(right - left, 0.0f), std::max(bottom - top, 0.0f)}, corner});
}

void Painter::EndClip() {
    // The first group stays, so that back() is valid everywhere here.
    if (state.groups.size() > 1) state.groups.pop_back();
}

Point Painter::Corner() {
    return state.groups.back().corner;
}

const Transform &Painter::GetTransform() {
    return state.transform;
}

void Painter::SetTransform(const Transform &transform) {
    state.transform = transform;
}

void Painter::Turn(float degrees, Point pivot) {
    // Quarter turns are exact, so that what is turned by them stays on whole pixels.
    float turn = std::fmod(degrees, 360.0f);
    if (turn < 0) turn += 360;
    constexpr float radian = std::numbers::pi_v<float> / 180;
    float sine = std::sin(turn * radian), cosine = std::cos(turn * radian);
    // In floats the sine of 180 degrees isn't quite 0, and PutOnPixels would no longer recognise
    // the sides.
    if (std::fmod(turn, 90.0f) == 0) {
        sine = std::round(sine);
        cosine = std::round(cosine);
    }
    auto turned = [&](float x, float y) { return Point{cosine * x - sine * y, sine * x + cosine * y}; };
    // A reference to what is replaced below, so all three points are worked out first. Only the
    // origin turns about the pivot: by 90 degrees about (10, 10), (20, 10) goes to (10, 20).
    const Transform &before = state.transform;
    const Point right = turned(before.a, before.b), down = turned(before.c, before.d);
    const Point origin = turned(before.e - pivot.x, before.f - pivot.y);
    state.transform = {right.x, right.y, down.x, down.y, origin.x + pivot.x, origin.y + pivot.y};
}

Pixels Painter::Screenshot() {
    return Renderer::GetCanvas().ReadPicture();
}

// Just the number of groups is kept. That is enough while what runs in between closes none that
// were open before.
Painter::Keep::Keep() : transform(state.transform), groups(state.groups.size()) {}

Painter::Keep::~Keep() {
    if (state.groups.size() > groups) state.groups.resize(groups);
    state.transform = transform;
}

}  // namespace host
