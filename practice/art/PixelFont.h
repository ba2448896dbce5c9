#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "practice/art/Picture.h"

namespace art {

std::vector<char32_t> Characters(std::string_view text);

// Text of 12 rows for the smallest window, with whole Vietnamese accents: letters stand on row 9.
class PixelFont {
public:
    static constexpr int height = 12;

    explicit PixelFont(bool bold);

    // One glyph in white, as wide as its ink; a blank for the space and whatever isn't drawn.
    Picture Glyph(char32_t character) const;

private:
    using Shape = std::vector<std::vector<bool>>;  // rows of columns

    Picture Accented(Shape letter, const std::vector<char32_t> &marks, bool capital) const;

    bool bold;
    std::map<char32_t, Shape> letters;
};

}  // namespace art
