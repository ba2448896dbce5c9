/*
 * Measures how far a point lies from the edge of a form joined of pieces, below 0 inside. The
 * building methods turn everything into four kinds of piece, each with a box around it; Patch, Box
 * and Lock become straight-edged outlines in Facets. Distance goes through the pieces, uses the
 * boxes to pass over those too far away and melts the others together. Add also keeps the greatest
 * steepness, by which a caller can tell how many points it may skip.
 */
#include "practice/art/Shape.h"

#include <algorithm>

namespace art {

namespace {

// Within a flat oval, distances are only right near its edge.
constexpr float anySteepness = 1e6f;

}  // namespace

// An extent starts inside out, from 1e9 to -1e9, so the first point sets all four sides.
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

void Shape::Add(Piece piece, float itsSteepness) {
    around.Add(piece.around);
    steepness = std::max(steepness, itsSteepness);
    pieces.push_back(std::move(piece));
}

Shape &Shape::Oval(Point middle, float radiusX, float radiusY, float angle) {
    Piece piece{Piece::oval, {}, middle, {radiusX, radiusY}};
    piece.across = Point{1, 0}.Turned(angle);
    const auto [c, s] = piece.across;
    // Half the box of the turned oval: with radii 4 and 2 and a quarter turn, c is 0 and s is 1,
    // which gives 2 and 4.
    const Point reach{std::hypot(radiusX * c, radiusY * s), std::hypot(radiusX * s, radiusY * c)};
    piece.around.Add(middle - reach);
    piece.around.Add(middle + reach);
    // With uneven radii no useful limit is known; the huge one makes Sketch measure every pixel
    // near and in the oval.
    Add(std::move(piece), radiusX == radiusY ? 1 : anySteepness);
    return *this;
}

Shape &Shape::Ring(Point middle, float radiusX, float radiusY, float width) {
    Piece piece{Piece::ring, {}, middle, {radiusX, radiusY}, width / 2};
    const Point reach{radiusX + width / 2, radiusY + width / 2};
    piece.around.Add(middle - reach);
    piece.around.Add(middle + reach);
    Add(std::move(piece), radiusX == radiusY ? 1 : anySteepness);
    return *this;
}

Shape &Shape::Limb(const std::vector<Joint> &joints) {
    for (std::size_t i = 0; i < joints.size(); ++i) {
        // The last joint only ends a piece, unless it is the only one: then the piece runs from it
        // to itself, which is how Ball gets its circle.
        if (i + 1 == joints.size() && i > 0) break;
        const Joint &from = joints[i], &to = joints[std::min(i + 1, joints.size() - 1)];
        Piece piece{Piece::limb, {}, from.at, to.at, from.radius, to.radius};
        piece.around.Add(from.at, from.radius);
        piece.around.Add(to.at, to.radius);
        const float length = (to.at - from.at).Length();
        // The radius changes along the way too, which adds to the steepness: from 5 to 2 over a
        // length of 4 it is hypot(1, 0.75) = 1.25.
        Add(std::move(piece), length > 0 ? std::hypot(1.0f, (to.radius - from.radius) / length) : 1);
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
            // A Catmull-Rom curve: at t = 0 it passes through `from`, in the direction from one
            // neighbour to the other. The indices wrap round, so the line closes.
            smooth.push_back((from * 2 + (to - before) * t +
                              (before * 2 - from * 5 + to * 4 - after) * (t * t) +
                              (from * 3 - before - to * 3 + after) * (t * t * t)) *
                             0.5f);
        }
    }
    return Facets(smooth);
}

Shape &Shape::Facets(const std::vector<Point> &corners) {
    constexpr std::size_t lanes = 4;
    Piece piece{Piece::patch};
    piece.edges.resize((corners.size() + lanes - 1) / lanes);
    for (std::size_t i = 0; i < piece.edges.size() * lanes; ++i) {
        // Lanes that are left over hold the last corner: it is nobody's nearest edge.
        const Point from = corners[std::min(i, corners.size() - 1)];
        // A lane left over gets no length and ends at its own height, so its share and lean are 0
        // and it never counts as crossed.
        const Point to = i < corners.size() ? corners[(i + 1) % corners.size()] : from, along = to - from;
        const float length = along.x * along.x + along.y * along.y;
        Edges &edges = piece.edges[i / lanes];
        const std::size_t lane = i % lanes;
        edges.x[lane] = from.x;
        edges.y[lane] = from.y;
        edges.endY[lane] = to.y;
        edges.alongX[lane] = along.x;
        edges.alongY[lane] = along.y;
        edges.share[lane] = length > 0 ? 1 / length : 0;
        edges.lean[lane] = along.y != 0 ? along.x / along.y : 0;
        piece.around.Add(from);
    }
    Add(std::move(piece), 1);
    return *this;
}

Shape &Shape::Box(float left, float top, float right, float bottom, float corners) {
    if (corners <= 0) return Facets({{left, top}, {right, top}, {right, bottom}, {left, bottom}});
    constexpr int steps = 5;
    constexpr float quarter = 1.5708f;
    std::vector<Point> edge;
    for (int corner = 0; corner < 4; ++corner) {
        // The corners go clockwise from the upper left. Each arc includes both its ends, so
        // joining one arc to the next makes the straight sides.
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
        // Narrows to 0 at the tip: at step 5 of 9 it is sqrt(4 / 9) * 0.81 = 0.54 of the
        // thickness. The limit of 0.01 avoids a division by 0 where the bend lies on the root or
        // tip.
        const float wide = thickness * std::sqrt(1 - t) * (1 - 0.35f * t) / std::max(along.Length(), 0.01f);
        edge.push_back(at + Point{-along.y, along.x} * wide);
        if (step < steps) back.push_back(at - Point{-along.y, along.x} * wide);
    }
    edge.insert(edge.end(), back.rbegin(), back.rend());
    return Facets(edge).Ball(root, thickness);
}

float Shape::DistanceTo(const Piece &piece, Point point) {
    if (piece.kind == Piece::patch) return DistanceTo(piece.edges, point);
    const Point to = point - piece.a;
    if (piece.kind == Piece::limb) {
        const Point along = piece.b - piece.a;
        const float length = along.x * along.x + along.y * along.y;
        const float t =
            length > 0 ? std::clamp((to.x * along.x + to.y * along.y) / length, 0.0f, 1.0f) : 0.0f;
        return (to - along * t).Length() - (piece.first + (piece.second - piece.first) * t);
    }
    const bool isRing = piece.kind == Piece::ring;
    const Point radii = piece.b, across = piece.across;
    const Point scaled{(to.x * across.x + to.y * across.y) / radii.x,
                       (to.y * across.x - to.x * across.y) / radii.y};
    const float far = scaled.Length();
    // At the middle the quotient below nears 0 / 0, so the smaller radius is taken: below 0 for an
    // oval, which contains this point, and above 0 for a ring, which doesn't.
    if (far < 1e-3f) return (isRing ? 1.0f : -1.0f) * std::min(radii.x, radii.y);
    // Exact for a circle: with radius 10 and a point 15 away, `far` is 1.5 and 1.5 * 0.5 / 0.15 =
    // 5.
    const float distance = far * (far - 1) / Point{scaled.x / radii.x, scaled.y / radii.y}.Length();
    return isRing ? std::abs(distance) - piece.first : distance;
}

float Shape::DistanceTo(const std::vector<Edges> &patch, Point point) {
    constexpr Lanes none{}, all = none + 1;
    Lanes nearest = none + 1e9f;
    auto isInside = none < none;
    for (const Edges &edges : patch) {
        const Lanes x = point.x - edges.x, y = point.y - edges.y;
        Lanes t = (x * edges.alongX + y * edges.alongY) * edges.share;
        t = t < none ? none : t > all ? all : t;
        const Lanes awayX = x - edges.alongX * t, awayY = y - edges.alongY * t;
        const Lanes away = awayX * awayX + awayY * awayY;
        nearest = away < nearest ? away : nearest;
        // Counts the edges that a line to the right of the point crosses; an odd number means
        // inside. An edge counts if its ends lie on different sides of the point's height and it
        // passes there to the right. As both ends are compared with >, a corner at exactly this
        // height isn't counted twice, and a level edge not at all.
        isInside ^= ((edges.y > point.y) ^ (edges.endY > point.y)) & (x < edges.lean * y);
    }
    const float distance = std::sqrt(std::min({nearest[0], nearest[1], nearest[2], nearest[3]}));
    return (isInside[0] ^ isInside[1] ^ isInside[2] ^ isInside[3]) ? -distance : distance;
}

float Shape::Distance(Point point) const {
    constexpr float far = 3;  // nobody needs to know how far exactly
    float distance = 1e9f;
    for (const Piece &piece : pieces) {
        const Extent &box = piece.around;
        const float outside =
            std::max({box.left - point.x, point.x - box.right, box.top - point.y, point.y - box.bottom});
        // The piece lies within its box, so it could neither be the nearest nor melt into what is.
        if (outside > distance + melting) continue;
        // Far away the distance to the box will do. It may be too small, which only makes a caller
        // skip fewer points.
        const float to = outside > far + melting ? outside : DistanceTo(piece, point);
        if (melting > 0 && std::abs(distance - to) < melting) {
            // Two edges equally near are pulled out the most, by a quarter of `melting`: with 4
            // and both distances 1, the result is 0. At a difference of 2, blend is 0.5 and 0.25
            // is taken off.
            const float blend = (melting - std::abs(distance - to)) / melting;
            distance = std::min(distance, to) - blend * blend * melting / 4;
        } else {
            distance = std::min(distance, to);
        }
    }
    return distance;
}

}  // namespace art
