#pragma once

#include <string>
#include <string_view>

// What the details box tells of a player or a clan. Texts of players may hold anything: nothing in them is
// taken for a mark.
class DetailsText {
public:
    // In the fonts of MarkedFonts::onWhite. Lines beside a figure end at the right edge; the separator below
    // them leaves the figure its room. An icon is smaller: the lines beside it are centred like all others.
    DetailsText &Beside(int font, std::string_view text);
    DetailsText &BesideIcon(int font, std::string_view text);
    DetailsText &Line(int font, std::string_view text) { return Add(font, "", text); }
    DetailsText &Separator();

    enum Font { BoldBrown, BoldGreen, BoldBlue, Red, Green, Blue, Plain, BoldRed };

    const std::string &Marked() const { return marked; }

private:
    DetailsText &Add(int font, std::string_view alignment, std::string_view text);
    int AddNarrow(int font, std::string_view alignment, std::string_view text, int width);  // so many lines

    std::string marked;
    int linesBeside = 0;
};
