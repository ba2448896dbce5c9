#pragma once

#include <cmath>
#include <vector>

#include "practice/art/Lanes.h"

namespace art {

struct Point {
    float x = 0, y = 0;

    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    Point operator*(float by) const { return {x * by, y * by}; }
    float Length() const { return std::sqrt(x * x + y * y); }
    Point Towards(Point other, float share) const { return *this + (other - *this) * share; }

    // Turned about (0, 0), clockwise as y goes down.
    Point Turned(float angle) const {
        const float c = std::cos(angle), s = std::sin(angle);
        return {x * c - y * s, x * s + y * c};
    }
};

struct Extent {
    float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;

    bool IsEmpty() const { return left >= right; }
    void Add(Point point, float around = 0);
    void Add(const Extent &other);
    Extent Grown(float by) const { return {left - by, top - by, right + by, bottom + by}; }
};

// A soft, closed form, joined of balls, limbs and patches that melt into each other.
class Shape {
public:
    struct Joint {
        Point at;
        float radius;
    };

    Shape() = default;
    explicit Shape(float melting) : melting(melting) {}  // how far pieces flow together where they meet

    Shape &Ball(Point middle, float radius) { return Limb({{middle, radius}}); }
    Shape &Oval(Point middle, float radiusX, float radiusY, float angle = 0);
    Shape &Ring(Point middle, float radiusX, float radiusY, float width);
    Shape &Limb(const std::vector<Joint> &joints);     // changes its thickness from joint to joint
    Shape &Patch(const std::vector<Point> &edge);      // a smooth line through the points, filled
    Shape &Facets(const std::vector<Point> &corners);  // with straight edges
    Shape &Box(float left, float top, float right, float bottom, float corners = 0);
    Shape &Lock(Point root, Point bend, Point tip, float thickness);  // of hair or grass: ends in a point

    float Distance(Point point) const;  // to the edge; below 0 inside
    // How much that changes at most from one point to another, for each unit between them.
    float Steepness() const { return steepness; }
    const Extent &Around() const { return around; }

private:
    // Four edges of a patch, looked at together: one in each lane.
    struct Edges {
        Lanes x, y, alongX, alongY, endY;
        Lanes share;  // of the way along, for each unit of a projection on it
        Lanes lean;   // to the side, for each unit down
    };
    struct Piece {
        enum Kind { oval, ring, limb, patch } kind;
        Extent around;
        Point a, b;                   // the middle and its radii, or both ends
        float first = 0, second = 0;  // a ring's half width, or the radii at the ends
        Point across{1, 0};           // the direction of an oval's first radius
        std::vector<Edges> edges;
    };
    void Add(Piece piece, float itsSteepness);
    static float DistanceTo(const Piece &piece, Point point);
    static float DistanceTo(const std::vector<Edges> &patch, Point point);

    float melting = 0, steepness = 1;
    std::vector<Piece> pieces;
    Extent around;
};

}  // namespace art
