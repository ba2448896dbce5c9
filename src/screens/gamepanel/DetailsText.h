#pragma once

#include <string>
#include <string_view>

// What the details box tells of a player or a clan. Texts of players may hold anything: nothing in them is
// taken for a mark.
class DetailsText {
public:
    // In the fonts of MarkedFonts::onWhite. Lines beside the picture end at the right edge.
    DetailsText &Beside(int font, std::string_view text) { return Add(font, "1|", text); }
    DetailsText &Line(int font, std::string_view text) { return Add(font, "", text); }
    DetailsText &Separator();

    enum Font { BoldBrown, BoldGreen, BoldBlue, Red, Green, Blue, Plain, BoldRed };

    const std::string &Marked() const { return marked; }

private:
    DetailsText &Add(int font, std::string_view alignment, std::string_view text);

    std::string marked;
};
