#include "practice/art/Shape.h"

#include <algorithm>

namespace art {

void Extent::Add(Point point, float reach) {
    left = std::min(left, point.x - reach);
    top = std::min(top, point.y - reach);
    right = std::max(right, point.x + reach);
    bottom = std::max(bottom, point.y + reach);
}

void Extent::Add(const Extent &other) {
    left = std::min(left, other.left);
    top = std::min(top, other.top);
    right = std::max(right, other.right);
    bottom = std::max(bottom, other.bottom);
}

Shape &Shape::Oval(Point middle, float radiusX, float radiusY, float angle) {
    Piece piece{Piece::oval, {}, middle, {radiusX, radiusY}, angle};
    const float c = std::cos(angle), s = std::sin(angle);
    const Point reach{std::hypot(radiusX * c, radiusY * s), std::hypot(radiusX * s, radiusY * c)};
    piece.around.Add(middle - reach);
    piece.around.Add(middle + reach);
    around.Add(piece.around);
    pieces.push_back(std::move(piece));
    return *this;
}

Shape &Shape::Ring(Point middle, float radiusX, float radiusY, float width) {
    Piece piece{Piece::ring, {}, middle, {radiusX, radiusY}, width / 2};
    const Point reach{radiusX + width / 2, radiusY + width / 2};
    piece.around.Add(middle - reach);
    piece.around.Add(middle + reach);
    around.Add(piece.around);
    pieces.push_back(std::move(piece));
    return *this;
}

Shape &Shape::Limb(const std::vector<Joint> &joints) {
    for (std::size_t i = 0; i < joints.size(); ++i) {
        if (i + 1 == joints.size() && i > 0) break;
        const Joint &from = joints[i], &to = joints[std::min(i + 1, joints.size() - 1)];
        Piece piece{Piece::limb, {}, from.at, to.at, from.radius, to.radius};
        piece.around.Add(from.at, from.radius);
        piece.around.Add(to.at, to.radius);
        around.Add(piece.around);
        pieces.push_back(std::move(piece));
    }
    return *this;
}

Shape &Shape::Patch(const std::vector<Point> &edge) {
    constexpr int steps = 5;
    std::vector<Point> smooth;
    const std::size_t count = edge.size();
    for (std::size_t i = 0; i < count; ++i) {
        const Point before = edge[(i + count - 1) % count], from = edge[i], to = edge[(i + 1) % count],
                    after = edge[(i + 2) % count];
        for (int step = 0; step < steps; ++step) {
            const float t = static_cast<float>(step) / steps;
            smooth.push_back((from * 2 + (to - before) * t +
                              (before * 2 - from * 5 + to * 4 - after) * (t * t) +
                              (from * 3 - before - to * 3 + after) * (t * t * t)) *
                             0.5f);
        }
    }
    return Facets(smooth);
}

Shape &Shape::Facets(const std::vector<Point> &corners) {
    Piece piece{Piece::patch, {}, {}, {}, 0, 0, corners};
    for (const Point &corner : corners) piece.around.Add(corner);
    around.Add(piece.around);
    pieces.push_back(std::move(piece));
    return *this;
}

Shape &Shape::Box(float left, float top, float right, float bottom, float corners) {
    if (corners <= 0) return Facets({{left, top}, {right, top}, {right, bottom}, {left, bottom}});
    constexpr int steps = 5;
    constexpr float quarter = 1.5708f;
    std::vector<Point> edge;
    for (int corner = 0; corner < 4; ++corner) {
        const Point middle{corner == 0 || corner == 3 ? left + corners : right - corners,
                           corner < 2 ? top + corners : bottom - corners};
        for (int step = 0; step <= steps; ++step)
            edge.push_back(middle + Point{-corners, 0}.Turned(quarter * (static_cast<float>(corner) +
                                                                         static_cast<float>(step) / steps)));
    }
    return Facets(edge);
}

Shape &Shape::Lock(Point root, Point bend, Point tip, float thickness) {
    constexpr int steps = 9;
    std::vector<Point> edge, back;
    for (int step = 0; step <= steps; ++step) {
        const float t = static_cast<float>(step) / steps;
        const Point at = root * ((1 - t) * (1 - t)) + bend * (2 * t * (1 - t)) + tip * (t * t);
        const Point along = (bend - root) * (1 - t) + (tip - bend) * t;
        const float wide = thickness * std::sqrt(1 - t) * (1 - 0.35f * t) / std::max(along.Length(), 0.01f);
        edge.push_back(at + Point{-along.y, along.x} * wide);
        if (step < steps) back.push_back(at - Point{-along.y, along.x} * wide);
    }
    edge.insert(edge.end(), back.rbegin(), back.rend());
    return Facets(edge).Ball(root, thickness);
}

float Shape::DistanceTo(const Piece &piece, Point point) {
    if (piece.kind == Piece::oval || piece.kind == Piece::ring) {
        const bool isRing = piece.kind == Piece::ring;
        const Point to = (point - piece.a).Turned(isRing ? 0 : -piece.first), radii = piece.b;
        const Point scaled{to.x / radii.x, to.y / radii.y};
        const float far = scaled.Length();
        if (far < 1e-3f) return (isRing ? 1.0f : -1.0f) * std::min(radii.x, radii.y);
        const float distance = far * (far - 1) / Point{scaled.x / radii.x, scaled.y / radii.y}.Length();
        return isRing ? std::abs(distance) - piece.first : distance;
    }
    if (piece.kind == Piece::limb) {
        const Point along = piece.b - piece.a, to = point - piece.a;
        const float length = along.x * along.x + along.y * along.y;
        const float t =
            length > 0 ? std::clamp((to.x * along.x + to.y * along.y) / length, 0.0f, 1.0f) : 0.0f;
        return (to - along * t).Length() - std::lerp(piece.first, piece.second, t);
    }
    float nearest = 1e9f;
    bool inside = false;
    for (std::size_t i = 0, j = piece.edge.size() - 1; i < piece.edge.size(); j = i++) {
        const Point a = piece.edge[i], b = piece.edge[j], along = b - a, to = point - a;
        const float length = along.x * along.x + along.y * along.y;
        const float t =
            length > 0 ? std::clamp((to.x * along.x + to.y * along.y) / length, 0.0f, 1.0f) : 0.0f;
        const Point away = to - along * t;
        nearest = std::min(nearest, away.x * away.x + away.y * away.y);
        if ((a.y > point.y) != (b.y > point.y) && point.x < along.x * (point.y - a.y) / along.y + a.x)
            inside = !inside;
    }
    return inside ? -std::sqrt(nearest) : std::sqrt(nearest);
}

float Shape::Distance(Point point) const {
    constexpr float far = 3;  // nobody needs to know how far exactly
    float distance = 1e9f;
    for (const Piece &piece : pieces) {
        const Extent &box = piece.around;
        const float outside =
            std::max({box.left - point.x, point.x - box.right, box.top - point.y, point.y - box.bottom});
        const float to = outside > far + melting ? outside : DistanceTo(piece, point);
        if (melting > 0 && std::abs(distance - to) < melting) {
            const float blend = (melting - std::abs(distance - to)) / melting;
            distance = std::min(distance, to) - blend * blend * melting / 4;
        } else {
            distance = std::min(distance, to);
        }
    }
    return distance;
}

}  // namespace art
