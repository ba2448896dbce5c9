/*
 * Paints a list of layers, each a shape with its colours, in the order they were added. Forms are
 * solid and lit, marks show only on the latest form before them, and free layers show anywhere.
 * Shapes are kept upright; what Stand sets applies to all of them when the sketch is measured or
 * painted. Painting goes from each pixel back into the upright body and asks the shape there for
 * its distance.
 */
#include "practice/art/Sketch.h"

#include <algorithm>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

namespace art {

namespace {

int Alpha(float covered, int full = 255) {
    return static_cast<int>(covered * static_cast<float>(full) + 0.5f);
}

}  // namespace

void Sketch::Form(Shape shape, const Tint &tint, float relief, float line) {
    around.Add(shape.Around().Grown(line));
    layers.push_back({Layer::form, std::move(shape), tint, relief, 0, line});
}

// Leaves `around` as it is, since a mark can't show beyond its form.
void Sketch::Mark(Shape shape, Colour colour, float soft) {
    layers.push_back({Layer::mark, std::move(shape), {colour, colour, colour}, 0, soft, 0});
}

void Sketch::Free(Shape shape, Colour colour, float soft) {
    around.Add(shape.Around());
    layers.push_back({Layer::free, std::move(shape), {colour, colour, colour}, 0, soft, 0});
}

void Sketch::Stand(float newLean, float newWide, float newHigh) {
    lean = newLean;
    wide = newWide;
    high = newHigh;
}

// Stretches the box, then turns it about (0, 0), and returns the level box around the result.
// `inBody` in Painted undoes the same two steps.
Extent Sketch::Standing(const Extent &box) const {
    if (lean == 0 && wide == 1 && high == 1) return box;
    const Point middle{(box.left + box.right) / 2, (box.top + box.bottom) / 2};
    const Point half{(box.right - box.left) / 2 * wide, (box.bottom - box.top) / 2 * high};
    const float c = std::abs(std::cos(lean)), s = std::abs(std::sin(lean));
    const Point at = Point{middle.x * wide, middle.y * high}.Turned(lean);
    const Point reach{half.x * c + half.y * s, half.x * s + half.y * c};
    Extent standing;
    standing.Add(at - reach);
    standing.Add(at + reach);
    return standing;
}

Extent Sketch::Around() const {
    if (around.IsEmpty()) return around;
    Extent standing;
    // Every form on its own: the corners of the whole would reach far beyond it.
    for (const Layer &layer : layers)
        if (layer.kind != Layer::mark) standing.Add(Standing(layer.shape.Around().Grown(layer.line)));
    return standing;
}

// Whoever soon leaves the form towards the light is lit, and away from it in shade.
Colour Sketch::Layer::Lit(Point point, Point light) const {
    // Where a form is so thin that both points lie outside, shade wins: the light fades out as
    // `shaded` nears 0.
    const float lit = shape.Distance(point + light * relief), shaded = shape.Distance(point - light * relief);
    return tint.plain.Mix(tint.deep, Smooth(-0.15f, 0.15f, shaded))
        .Mix(tint.light, Smooth(-0.1f, 0.25f, lit) * (1 - Smooth(-0.3f, 0, shaded)));
}

Picture Sketch::Painted(int x, int y, int width, int height, int scale) const {
    Picture picture(width * scale, height * scale);
    // How much of each pixel the latest form covers. It is 0 before the first form, so a mark
    // there stays invisible.
    std::vector<float> lastForm(static_cast<std::size_t>(picture.Width()) * picture.Height());
    const auto size = static_cast<float>(scale);
    const Point corner{static_cast<float>(x), static_cast<float>(y)};
    // Turns back first and divides afterwards, the reverse of Standing, so `wide` and `high` must
    // not be 0. The mapping is linear: one corner and two steps give the place of every pixel.
    auto inBody = [&](Point point) {
        const Point upright = point.Turned(-lean);
        return Point{upright.x / wide, upright.y / high};
    };
    const Point start = inBody(corner), right = inBody({1 / size, 0}), down = inBody({0, 1 / size});
    // Turned back like the body, so that the light stays at the upper right of the picture however
    // the body leans.
    const Point light = Point{0.58f, -0.81f}.Turned(-lean);

    for (const Layer &layer : layers) {
        const bool isForm = layer.kind == Layer::form;
        if (isForm) std::fill(lastForm.begin(), lastForm.end(), 0.0f);
        const Shape &shape = layer.shape;
        const Extent reach = Standing(shape.Around().Grown(layer.line + 1 / size));
        const int firstColumn = std::max(0, static_cast<int>((reach.left - corner.x) * size));
        const int firstRow = std::max(0, static_cast<int>((reach.top - corner.y) * size));
        const int lastColumn =
            std::min(picture.Width(), static_cast<int>((reach.right - corner.x) * size) + 1);
        const int lastRow =
            std::min(picture.Height(), static_cast<int>((reach.bottom - corner.y) * size) + 1);

        // Beyond these distances from the edge all pixels are alike.
        const float outside = layer.line + 0.5f / size;
        // Lit looks `relief` away, where the distance is greater by at most relief times
        // steepness. With 0.3 to spare, both of its points lie deep enough to give the plain
        // colour.
        const float inside =
            -std::max(isForm ? layer.relief * shape.Steepness() + 0.3f : layer.soft, 0.5f / size);
        const float step = right.Length() * shape.Steepness();  // what a pixel changes at most
        for (int row = firstRow; row < lastRow; ++row) {
            float distance = 0;
            int alike = 0;
            for (int column = firstColumn; column < lastColumn; ++column) {
                const Point point = start + right * (static_cast<float>(column) + 0.5f) +
                                    down * (static_cast<float>(row) + 0.5f);
                if (--alike < 0) {
                    distance = shape.Distance(point);
                    // At 4 pixels to a unit, steepness 1 and no stretching, a step is 0.25: a
                    // point 1.5 beyond `outside` lets the next 6 pixels keep its distance. Near
                    // the edge the result is 0 or less, and the next pixel is measured again.
                    alike = static_cast<int>(std::max(distance - outside, inside - distance) / step);
                }
                if (distance >= outside) continue;
                const float edge = std::clamp(0.5f - distance * size, 0.0f, 1.0f);
                float &form = lastForm[static_cast<std::size_t>(row) * picture.Width() + column];
                if (!isForm) {
                    float covered = layer.soft > 0 ? Smooth(0, -layer.soft, distance) : edge;
                    if (layer.kind == Layer::mark) covered *= form;
                    const Colour colour = layer.tint.plain;
                    picture.Blend(column, row, colour.WithAlpha(Alpha(covered, colour.a)));
                    continue;
                }
                form = edge;
                // The line is painted first and the form over it, so nothing behind shines through
                // where they meet. `form` holds the edge without the line, which keeps marks off
                // it.
                if (layer.line > 0 && edge < 1) {
                    const float line = std::clamp(0.5f - (distance - layer.line) * size, 0.0f, 1.0f);
                    picture.Blend(column, row, palette::ink.WithAlpha(Alpha(line)));
                }
                if (edge <= 0) continue;
                const Colour colour = distance > inside ? layer.Lit(point, light) : layer.tint.plain;
                picture.Blend(column, row, colour.WithAlpha(Alpha(edge)));
            }
        }
    }
    // Done after all layers, so they don't show through each other. An alpha of 255 becomes 255 *
    // 5 / 9 = 141.
    if (isFaded) {
        for (int row = 0; row < picture.Height(); ++row)
            for (int column = 0; column < picture.Width(); ++column) {
                Colour &colour = picture.At(column, row);
                colour = colour.Mix(Colour(0xD6F4FF, colour.a), 0.65f).WithAlpha(colour.a * 5 / 9);
            }
    }
    return picture;
}

}  // namespace art
