#include "practice/art/Sketch.h"

#include <algorithm>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

namespace art {

void Sketch::Form(Shape shape, const Tint &tint, float relief, float line) {
    around.Add(shape.Around().Grown(line));
    layers.push_back({Layer::form, std::move(shape), tint, relief, 0, line});
}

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

Extent Sketch::Around() const {
    if (around.IsEmpty() || (lean == 0 && wide == 1 && high == 1)) return around;
    Extent standing;
    // Every form on its own: the corners of the whole would reach far beyond it.
    for (const Layer &layer : layers) {
        if (layer.kind == Layer::mark) continue;
        const Extent box = layer.shape.Around().Grown(layer.line);
        const Point middle{(box.left + box.right) / 2, (box.top + box.bottom) / 2};
        const Point half{(box.right - box.left) / 2 * wide, (box.bottom - box.top) / 2 * high};
        const float c = std::abs(std::cos(lean)), s = std::abs(std::sin(lean));
        const Point at = Point{middle.x * wide, middle.y * high}.Turned(lean);
        const Point reach{half.x * c + half.y * s, half.x * s + half.y * c};
        standing.Add(at - reach);
        standing.Add(at + reach);
    }
    return standing;
}

Picture Sketch::Painted(int x, int y, int width, int height, int scale) const {
    Picture picture(width * scale, height * scale);
    std::vector<float> lastForm(static_cast<std::size_t>(picture.Width()) * picture.Height());
    const auto size = static_cast<float>(scale);
    const Point corner{static_cast<float>(x), static_cast<float>(y)};
    const bool isUpright = lean == 0 && wide == 1 && high == 1;
    auto inBody = [&](Point point) {
        if (isUpright) return point;
        const Point upright = point.Turned(-lean);
        return Point{upright.x / wide, upright.y / high};
    };
    const Point light = Point{0.58f, -0.81f}.Turned(-lean);

    for (const Layer &layer : layers) {
        if (layer.kind == Layer::form) std::fill(lastForm.begin(), lastForm.end(), 0.0f);
        Extent reach = layer.shape.Around().Grown(layer.line + 1 / size);
        if (!isUpright)
            reach = Extent{corner.x, corner.y, corner.x + static_cast<float>(width),
                           corner.y + static_cast<float>(height)};
        const int left = std::max(0, static_cast<int>((reach.left - corner.x) * size));
        const int top = std::max(0, static_cast<int>((reach.top - corner.y) * size));
        const int right = std::min(picture.Width(), static_cast<int>((reach.right - corner.x) * size) + 1);
        const int bottom = std::min(picture.Height(), static_cast<int>((reach.bottom - corner.y) * size) + 1);
        for (int row = top; row < bottom; ++row) {
            for (int column = left; column < right; ++column) {
                const Point point =
                    inBody(corner + Point{static_cast<float>(column) + 0.5f, static_cast<float>(row) + 0.5f} *
                                        (1 / size));
                const float distance = layer.shape.Distance(point);
                const float edge = std::clamp(0.5f - distance * size, 0.0f, 1.0f);
                float &form = lastForm[static_cast<std::size_t>(row) * picture.Width() + column];
                if (layer.kind != Layer::form) {
                    float covered = layer.soft > 0 ? Smooth(0, -layer.soft, distance) : edge;
                    if (layer.kind == Layer::mark) covered *= form;
                    const Colour colour = layer.tint.plain;
                    picture.Blend(column, row,
                                  colour.WithAlpha(
                                      static_cast<int>(std::lround(covered * static_cast<float>(colour.a)))));
                    continue;
                }
                form = edge;
                if (layer.line > 0) {
                    const float line = std::clamp(0.5f - (distance - layer.line) * size, 0.0f, 1.0f);
                    picture.Blend(column, row,
                                  palette::ink.WithAlpha(static_cast<int>(std::lround(line * 255))));
                }
                if (edge <= 0) continue;
                // Whoever soon leaves the form towards the light is lit, and away from it in shade.
                const Point away = light * layer.relief;
                const float lit = layer.shape.Distance(point + away),
                            shaded = layer.shape.Distance(point - away);
                Colour colour = layer.tint.plain.Mix(layer.tint.deep, Smooth(-0.15f, 0.15f, shaded));
                colour =
                    colour.Mix(layer.tint.light, Smooth(-0.1f, 0.25f, lit) * (1 - Smooth(-0.3f, 0, shaded)));
                picture.Blend(column, row, colour.WithAlpha(static_cast<int>(std::lround(edge * 255))));
            }
        }
    }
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
