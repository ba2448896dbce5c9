/*
 * Helpers for random numbers, angles, distances, easing and text. Angles are whole degrees, and
 * sines and tangents are integers scaled by 1024, so callers must divide that factor out again.
 * One table for a quarter turn carries all of it: Sin folds angles into it, Cos turns to Sin, and
 * Angle uses ArcTan, which searches tangents derived from the same table.
 */
#include "core/GameUtil.h"

#include <algorithm>
#include <charconv>
#include <limits>

#include "core/RandomGen.h"

namespace {

constexpr int quarter = 90;

// 1024 times the sine of 0 to 90 degrees.
constexpr std::array<std::int16_t, quarter + 1> sinTable = {
    0,   18,  36,   54,   71,   89,   107,  125,  143,  160,  178,  195,  213,  230,  248, 265, 282, 299, 316,
    333, 350, 367,  384,  400,  416,  433,  449,  465,  481,  496,  512,  527,  543,  558, 573, 587, 602, 616,
    630, 644, 658,  672,  685,  698,  711,  724,  737,  749,  761,  773,  784,  796,  807, 818, 828, 839, 849,
    859, 868, 878,  887,  896,  904,  912,  920,  928,  935,  943,  949,  956,  962,  968, 974, 979, 984, 989,
    994, 998, 1002, 1005, 1008, 1011, 1014, 1016, 1018, 1020, 1022, 1023, 1023, 1024, 1024};

// Sine over cosine, the cosine being the same table read backwards: at 45 degrees 724 * 1024 / 724
// = 1024. At 90 the cosine is 0, so that entry is set by hand.
constexpr auto tanTable = [] {
    std::array<int, quarter + 1> table{};
    for (int i = 0; i < quarter; ++i) table[i] = sinTable[i] * 1024 / sinTable[quarter - i];
    table[quarter] = std::numeric_limits<int>::max();
    return table;
}();

// Clamped to 31 bits each, the two squares have a sum that fits in 64.
int Root(std::int64_t dx, std::int64_t dy) {
    constexpr std::int64_t largest = std::numeric_limits<int>::max();
    dx = std::clamp(dx, -largest, largest);
    dy = std::clamp(dy, -largest, largest);
    return GameUtil::Sqrt(dx * dx + dy * dy);
}

}  // namespace

int GameUtil::RandomBelow(int limit) {
    return RandomGen::NextBelow(limit);
}

int GameUtil::RandomBetween(int first, int end) {
    return first + RandomBelow(end - first);
}

int GameUtil::RandomSigned(int smallest, int end) {
    int size = RandomBetween(smallest, end);
    return RandomBelow(2) == 1 ? size : -size;
}

int GameUtil::NormalizeAngle(int angle) {
    angle %= 360;
    return angle < 0 ? angle + 360 : angle;
}

// The table ends at 90: 150 is read at 30 and gives 512, and 210 becomes -Sin(30), which is -512.
int GameUtil::Sin(int angle) {
    angle = NormalizeAngle(angle);
    if (angle >= 180) return -Sin(angle - 180);
    return sinTable[angle <= quarter ? angle : 180 - angle];
}

int GameUtil::Cos(int angle) {
    return Sin(NormalizeAngle(angle) + quarter);
}

// Takes the first degree whose tangent isn't smaller, thus rounds up: 19 gives 2, since 1 degree
// has 18. Whatever exceeds the entry for 89 gives 90. The tangent must not be negative.
int GameUtil::ArcTan(std::int64_t tangent) {
    auto found = std::lower_bound(tanTable.begin(), tanTable.end() - 1, tangent);
    return static_cast<int>(found - tanTable.begin());
}

int GameUtil::Angle(int dx, int dy) {
    if (dx == 0) return dy > 0 ? 90 : 270;
    std::int64_t tangent = std::int64_t{dy} * 1024 / dx;
    int angle = ArcTan(tangent < 0 ? -tangent : tangent);
    // ArcTan covers one quarter, so the signs pick the right one: (-10, 10) gives 45, then 180 -
    // 45 = 135.
    if (dx < 0) return dy < 0 ? 180 + angle : 180 - angle;
    return dy < 0 ? NormalizeAngle(-angle) : angle;
}

// Newton's method, until two guesses in a row differ by at most one: 100 goes through 50, 26, 14,
// 10 and 10. Rounding the first guess up keeps it from being 0, by which the loop would divide.
int GameUtil::Sqrt(std::int64_t value) {
    if (value <= 0) return 0;
    std::int64_t guess = value / 2 + value % 2;
    for (;;) {
        std::int64_t root = value / (2 * guess) + guess / 2;
        if (guess - root <= 1 && root - guess <= 1) {
            return static_cast<int>(std::min<std::int64_t>(root, std::numeric_limits<int>::max()));
        }
        guess = root;
    }
}

int GameUtil::Distance(int x1, int y1, int x2, int y2) {
    return Root(std::int64_t{x1} - x2, std::int64_t{y1} - y2);
}

int GameUtil::Length(int dx, int dy) {
    return Root(dx, dy);
}

double GameUtil::ShareOf(double now, double most) {
    return most > 0 ? std::clamp(now / most, 0.0, 1.0) : 0;
}

// Counts in sixteenths and keeps what is left over for the next call, so that slow movement isn't
// lost to rounding. With shift 4, from 0 to 10: 40 sixteenths move it by 2 and leave 8.
void GameUtil::Ease(int &position, int target, int &remainder, int shift) {
    const int sixteenths = remainder + 4 * (target - position);
    position += sixteenths >> shift;
    remainder = sixteenths & 15;
}

bool GameUtil::InRect(int x, int y, int width, int height, int pointX, int pointY) {
    return pointX >= x && pointX <= x + width && pointY >= y && pointY <= y + height;
}

Array<std::string> GameUtil::Split(std::string_view text, std::string_view separator, int first) {
    Array<std::string> pieces(first);
    // An empty separator would be found at the start forever; the text then stays one piece. The
    // result begins with as many empty strings as first says.
    while (!separator.empty()) {
        auto end = text.find(separator);
        if (end == std::string_view::npos) break;
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(end + separator.size());
    }
    pieces.emplace_back(text);
    return pieces;
}

std::string GameUtil::ReplaceText(std::string_view text, std::string_view old, std::string_view with) {
    Array<std::string> pieces = Split(text, old);
    // Split returns at least one piece, even for an empty text.
    std::string replaced = pieces[0];
    for (int i = 1; i < pieces.Size(); ++i) replaced.append(with).append(pieces[i]);
    return replaced;
}

std::string_view GameUtil::Trimmed(std::string_view text) {
    constexpr std::string_view whiteSpace = " \t\r\n\v\f";
    // In a text of nothing but white space the search finds no position, and the minimum then
    // removes everything.
    text.remove_prefix(std::min(text.find_first_not_of(whiteSpace), text.size()));
    return text.substr(0, text.find_last_not_of(whiteSpace) + 1);
}

std::optional<int> GameUtil::ParseInt(std::string_view text) {
    text = Trimmed(text);
    // from_chars accepts a minus but no plus. The plus of "+-5" stays, so that it is refused.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    std::int32_t number = 0;
    auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (failure != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}
