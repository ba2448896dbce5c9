/*
 * Turns a map drawn in characters into tile numbers and says what each number does. The
 * constructor asks Drawing for a number per cell, chosen from the character and its neighbours,
 * and then a second pass sets plants into empty cells above ground. Variety comes from Chance, a
 * hash of the position, so the same drawing and plants give the same map each time. CarriesAt and
 * GroundFile both look the finished numbers up in TileRules.
 */
#include "practice/land/Tiles.h"

#include <algorithm>
#include <array>

namespace land {
namespace {

// Repeats so late that nobody sees it.
unsigned Chance(int column, int row, unsigned of) {
    // Unsigned arithmetic wraps on overflow, and negative positions convert cleanly.
    unsigned mixed = static_cast<unsigned>(column) * 73856093u ^ static_cast<unsigned>(row) * 19349663u;
    mixed = (mixed ^ mixed >> 13) * 1274126177u;
    // The result is below `of`, which must not be 0.
    return (mixed >> 16) % of;
}

template <std::size_t size>
int OneOf(const std::array<int, size> &tiles, int column, int row) {
    return tiles[Chance(column, row, size)];
}

constexpr std::array tops{1, 2, 3, 41, 42, 43, 44, 45};
constexpr std::array plainInsides{7, 46, 47, 48}, richInsides{8, 49, 50, 51};

class Drawing {
public:
    explicit Drawing(const std::vector<std::string> &rows) : rows(rows) {}

    int NumberFor(int column, int row) const {
        const char drawn = At(column, row);
        // At clamps, so in row 0 the cell above is the cell itself: water drawn there becomes 27,
        // not the surface 26.
        auto isFirst = [&] { return At(column, row - 1) != drawn; };
        switch (drawn) {
            case '#': return GroundNumber(column, row);
            case '=': return LedgeNumber(column, row);
            case '-': return 25;
            case '~': return isFirst() ? 26 : 27;
            case '%': return isFirst() ? 28 : 29;
            case '^': return 30;
            case '|': return 31;
            case 'x': return 40;
            default: return 0;
        }
    }

private:
    // Outside the map it goes on as at its edge.
    char At(int column, int row) const {
        // Ground at the border therefore counts as going on and gets no open edge there. Clamping
        // needs at least one row and one character in it.
        const std::string &line = rows[std::clamp<int>(row, 0, static_cast<int>(rows.size()) - 1)];
        return line[std::clamp<int>(column, 0, static_cast<int>(line.size()) - 1)];
    }
    bool IsGround(int column, int row) const { return At(column, row) == '#'; }

    bool IsWater(int column, int row) const {
        const char drawn = At(column, row);
        return drawn == '~' || drawn == '%';
    }

    bool IsAir(int column, int row) const { return !IsGround(column, row) && !IsWater(column, row); }

    int GroundNumber(int column, int row) const {
        constexpr int leftShore = 55, rightShore = 56;
        // Open on neither side, on the left, on the right, on both.
        const int side = (IsGround(column - 1, row) ? 0 : 1) + (IsGround(column + 1, row) ? 0 : 2);
        const bool isTop = !IsGround(column, row - 1), isBottom = !IsGround(column, row + 1);
        if (isTop && isBottom) return std::array{22, 21, 23, 24}[side];
        // Ground open on both sides has no picture here, so side 3 falls through to the next line
        // and becomes 6.
        if (isTop && side < 3 && IsWater(column, row - 1)) return std::array{54, 57, 58}[side];
        if (isTop) return std::array{OneOf(tops, column, row), 4, 5, 6}[side];
        if (isBottom) return std::array{12, 13, 14, 15}[side];
        if (side == 1 && IsWater(column - 1, row)) return leftShore;
        if (side == 2 && IsWater(column + 1, row)) return rightShore;
        // The 0 only fills the place of side 0, which the condition keeps out.
        if (side != 0) return std::array{0, 9, 10, 11}[side];
        // Here all four direct neighbours are ground, so only a diagonal can be open. Air at both
        // upper corners gives 38, as the left is asked first.
        if (IsAir(column - 1, row - 1)) return 38;
        if (IsAir(column + 1, row - 1)) return 39;
        return Chance(column, row, 5) == 0 ? OneOf(richInsides, column, row)
                                           : OneOf(plainInsides, column, row);
    }

    int LedgeNumber(int column, int row) const {
        const bool goesLeft = At(column - 1, row) == '=', goesRight = At(column + 1, row) == '=';
        // Ends are 16 and 19, and a single piece is 20. Between them the parity of the column
        // alternates 17 and 18: a ledge over columns 2 to 5 becomes 16, 18, 17, 19.
        if (!goesLeft) return goesRight ? 16 : 20;
        return goesRight ? 17 + column % 2 : 19;
    }

    // Only a reference, so the rows must outlive the Drawing.
    const std::vector<std::string> &rows;
};

enum Flag {
    ground = 0x2,
    wallOnLeft = 0x4,
    wallOnRight = 0x8,
    farBehind = 0x10,
    water = 0x20,
    waterSurface = 0x40,
    caveWater = 0x80,
    hidden = 0x100,
    yielding = 0x400,
    ceiling = 0x2000,
};

}  // namespace

// The first row sets the width. An empty drawing throws from at(0) before rows[0] is touched.
Tiles::Tiles(const std::vector<std::string> &rows, const std::vector<int> &plants)
    : width(static_cast<int>(rows.at(0).size())),
      height(static_cast<int>(rows.size())),
      numbers(rows.size() * rows[0].size()) {
    const Drawing drawing(rows);
    for (int row = 0; row < height; ++row)
        for (int column = 0; column < width; ++column)
            numbers[column + row * width] = static_cast<std::uint8_t>(drawing.NumberFor(column, row));

    // Without this, Chance would divide by a plant count of 0.
    if (plants.empty()) return;
    for (int row = 0; row + 1 < height; ++row) {
        for (int column = 0; column < width; ++column) {
            const bool isOpenGround = rows[row + 1][column] == '#' && At(column, row) == 0;
            // The shifted positions, here and below, keep whether a plant grows apart from which
            // one it is.
            if (isOpenGround && Chance(column, row + 99, 3) == 0)
                numbers[column + row * width] = static_cast<std::uint8_t>(
                    plants[Chance(column + 7, row, static_cast<unsigned>(plants.size()))]);
        }
    }
}

int Tiles::At(int column, int row) const {
    const bool isInside = column >= 0 && column < width && row >= 0 && row < height;
    return isInside ? numbers[column + row * width] : 0;
}

bool Tiles::CarriesAt(int column, int row) const {
    const int number = At(column, row);
    // One matching rule with the ground bit is enough. 0 is in no rule, so air and everything
    // outside carry nobody.
    return std::ranges::any_of(TileRules(), [&](const TileRule &rule) {
        return (rule.flags & ground) && std::ranges::count(rule.tiles, number);
    });
}

std::vector<std::uint8_t> Tiles::File() const {
    std::vector<std::uint8_t> file = numbers;
    file.insert(file.begin(), {static_cast<std::uint8_t>(width), static_cast<std::uint8_t>(height)});
    return file;
}

std::vector<std::uint8_t> Tiles::GroundFile() const {
    std::vector<std::uint8_t> file;
    // For example, 300 in two bytes is written as 44, 1.
    const auto add = [&file](int value, int bytes) {  // the lowest first
        for (int i = 0; i < bytes; ++i) file.push_back(static_cast<std::uint8_t>(value >> 8 * i));
    };
    add(width, 2);
    add(height, 2);
    for (const int number : numbers) {
        // A number can be in several rules, and their bits add up: 40 gets 0x2, 0x4, 0x8 and
        // 0x2000, together 0x200E.
        int flags = 0;
        for (const TileRule &rule : TileRules())
            if (std::ranges::count(rule.tiles, number)) flags |= rule.flags;
        add(flags, 4);
    }
    return file;
}

const std::vector<TileRule> &TileRules() {
    // Built once, at the first call. A new picture for the top of ground needs an entry here as
    // well, or nobody can stand on it; insides such as 7 are in no list and get flags of 0.
    static const std::vector<TileRule> rules{
        {ground, {1, 2, 3, 41, 42, 43, 44, 45, 4, 5, 6, 21, 22, 23, 24, 16, 17, 18, 19, 20, 40, 54, 57, 58}},
        {wallOnLeft, {4, 6, 9, 11, 13, 15, 40, 55, 57}},
        {wallOnRight, {5, 6, 10, 11, 14, 15, 40, 56, 58}},
        {ceiling, {12, 13, 14, 15, 40}},
        {ground | yielding, {25}},
        {ground | hidden, {30}},
        {water | waterSurface, {26}},
        {water, {27}},
        {caveWater | waterSurface, {28}},
        {caveWater, {29}},
        {farBehind, {31}},
    };
    return rules;
}

}  // namespace land
