/*
 * Parses letter shapes drawn as text into a table of dots, then builds the glyph of a character by
 * splitting it into base letter and accents. The constructor fills the table, and drawing only
 * reads it. Glyph looks up the base and hands a copy of its shape to Accented, which makes room
 * for the marks, paints all on a wider picture and cuts the sides down to the ink. Rows count
 * downwards from 0 to 11.
 */
#include "practice/art/PixelFont.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>
#include <string>
#include <utf8proc.h>

#include "practice/art/PixelLetters.h"

namespace art {

namespace {

constexpr char32_t graveMark = 0x300, acuteMark = 0x301, circumflexMark = 0x302, tildeMark = 0x303,
                   breveMark = 0x306, hookMark = 0x309, hornMark = 0x31B, dotMark = 0x323;

constexpr int firstRow = 3;  // of a capital; small letters begin two rows lower

// Holds only hats and tones. Horn and dot are set dot by dot in Accented; asking for them here
// throws std::out_of_range.
const std::vector<std::string> &MarkRows(char32_t mark) {
    static const std::map<char32_t, std::vector<std::string>> rows{
        {graveMark, {"#.", ".#"}},     {acuteMark, {".#", "#."}},     {circumflexMark, {".#.", "#.#"}},
        {tildeMark, {".#.#", "#.#."}}, {breveMark, {"#..#", ".##."}}, {hookMark, {"##.", "..#", ".#."}},
    };
    return rows.at(mark);
}

// Digits and signs before 'a' count as capitals too. Đ is named because it has no decomposition
// and so arrives here whole.
bool IsCapital(char32_t letter) {
    return letter < 0x80 ? letter < 'a' : letter == U'Đ';
}

}  // namespace

std::vector<char32_t> Characters(std::string_view text) {
    std::vector<char32_t> characters;
    while (!text.empty()) {
        utf8proc_int32_t character = 0;
        const auto length = utf8proc_iterate(reinterpret_cast<const utf8proc_uint8_t *>(text.data()),
                                             static_cast<utf8proc_ssize_t>(text.size()), &character);
        if (length <= 0) throw std::runtime_error("text that isn't UTF-8");
        characters.push_back(static_cast<char32_t>(character));
        text.remove_prefix(static_cast<std::size_t>(length));
    }
    return characters;
}

PixelFont::PixelFont(bool bold) : bold(bold) {
    // Blank lines part the blocks. The first line of a block names its letters, and each further
    // line holds one row of dots for every one of them, in the same order.
    auto read = [this](std::string_view text) {
        std::istringstream lines{std::string(text)};
        std::vector<char32_t> names;
        for (std::string line; std::getline(lines, line);) {
            std::istringstream columns(line);
            std::vector<std::string> cells;
            for (std::string cell; columns >> cell;) cells.push_back(cell);
            if (cells.empty()) {
                names.clear();
            } else if (names.empty()) {
                // Clearing lets a bold shape replace the widened one of the same name instead of
                // adding rows to it.
                for (const std::string &cell : cells)
                    letters[names.emplace_back(Characters(cell).front())].clear();
            } else {
                for (std::size_t i = 0; i < names.size(); ++i) {
                    auto &row = letters[names[i]].emplace_back();
                    for (char dot : cells.at(i)) row.push_back(dot == '#');
                }
            }
        }
    };
    read(pixelLetters);
    if (!bold) return;
    for (auto &[name, rows] : letters) {
        for (auto &row : rows) {
            row.push_back(false);
            // From right to left, so a dot spreads by one column only: #.. becomes ##., where the
            // other way round would give ###.
            for (std::size_t x = row.size() - 1; x > 0; --x) row[x] = row[x] || row[x - 1];
        }
    }
    read(boldPixelLetters);
}

Picture PixelFont::Glyph(char32_t character) const {
    utf8proc_int32_t parts[4];
    const auto count = utf8proc_decompose_char(static_cast<utf8proc_int32_t>(character), parts, 4,
                                               UTF8PROC_DECOMPOSE, nullptr);
    // ậ comes apart into a, the dot below and the circumflex, in this order, so Accented searches
    // the marks instead of relying on their position.
    const auto found = count > 0 ? letters.find(static_cast<char32_t>(parts[0])) : letters.end();
    if (found == letters.end()) return Picture(bold ? 3 : 2, height);
    return Accented(found->second, {parts + 1, parts + count}, IsCapital(found->first));
}

Picture PixelFont::Accented(Shape letter, const std::vector<char32_t> &marks, bool capital) const {
    auto has = [&](char32_t mark) { return std::find(marks.begin(), marks.end(), mark) != marks.end(); };
    const char32_t hat = has(circumflexMark) ? circumflexMark : has(breveMark) ? breveMark : 0;
    char32_t tone = 0;
    for (char32_t mark : {graveMark, acuteMark, hookMark, tildeMark})
        if (has(mark)) tone = mark;

    int top = capital ? firstRow : firstRow + 2;
    // Dropping the third row and putting an empty one on top keeps the height: the capital now
    // starts at row 4 and its foot stays where it was.
    if (capital && hat && tone) {  // two accents need one more row
        letter.erase(letter.begin() + 2);
        letter.insert(letter.begin(), std::vector<bool>(letter.front().size()));
        ++top;
    }
    if (!capital && (hat || tone)) letter[0].assign(letter[0].size(), false);  // the dot of the i

    constexpr int margin = 4;
    const int width = static_cast<int>(letter.front().size());
    Picture drawn(width + 2 * margin, height);
    const Colour ink = 0xFFFFFF;
    auto put = [&](char32_t mark, int x, int y) {
        const auto &rows = MarkRows(mark);
        const bool thick = bold && (mark == acuteMark || mark == graveMark);
        for (int row = 0; row < static_cast<int>(rows.size()); ++row) {
            for (int column = 0; column < static_cast<int>(rows[row].size()); ++column) {
                if (rows[row][column] != '#') continue;
                drawn.Set(x + column, y + row, ink);
                if (thick) drawn.Set(x + column + 1, y + row, ink);
            }
        }
    };
    // Regular letters round to the right: a hat of 3 columns over 4 gets (4 - 3 + 1) / 2 = 1, and
    // over 5 bold ones (5 - 3) / 2 = 1.
    auto centred = [&](char32_t mark) {
        return margin + (width - static_cast<int>(MarkRows(mark).front().size()) + (bold ? 0 : 1)) / 2;
    };

    for (int row = 0; row < static_cast<int>(letter.size()); ++row)
        for (int column = 0; column < width; ++column)
            if (letter[row][column]) drawn.Set(margin + column, firstRow + row, ink);
    if (has(hornMark)) {
        drawn.Set(margin + width, top - 1, ink);
        drawn.Set(margin + width, top, ink);
        if (bold) drawn.Set(margin + width - 1, top, ink);
    }
    if (has(dotMark)) {
        // Ink in the last row is a tail in the dot's way, so the dot moves to the right of the
        // letter.
        const bool tail = std::find(letter.back().begin(), letter.back().end(), true) != letter.back().end();
        const int x = margin + (tail ? width + 1 : width / 2 - (bold ? 1 : 0));
        drawn.Set(x, height - 1, ink);
        if (bold) drawn.Set(x + 1, height - 1, ink);
    }
    if (hat && tone) {
        // A circumflex has its tone at its right, unless that is a tilde; otherwise the tone goes
        // on top. Over a small letter, where top is 5, the hat takes rows 2 and 3 and the tone
        // starts at row 0.
        const bool beside = hat == circumflexMark && tone != tildeMark;
        const int gap = beside || !capital ? 1 : 0;
        const int x = beside ? margin : centred(hat);
        put(hat, x, top - 2 - gap);
        if (beside)
            put(tone, x + 3, capital ? 0 : top - 5);
        else
            put(tone, centred(tone), top - 4 - gap);
    } else if (hat || tone) {
        const char32_t mark = hat ? hat : tone;
        // Marks of two rows leave one row free above the letter. The hook has three, so over small
        // letters it starts higher, at 5 - 4 = 1.
        put(mark, centred(mark), top - (mark == hookMark && !capital ? 4 : 3));
    }

    int left = drawn.Width(), right = 0;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < drawn.Width(); ++x) {
            if (!drawn.At(x, y).a) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
        }
    }
    return drawn.Part(left, 0, right - left, height);
}

}  // namespace art
