/*
 * Builds marked text in which each line carries its own font and alignment.
 */
#include "screens/gamepanel/DetailsText.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/GameUtil.h"

DetailsText &DetailsText::Add(int font, std::string_view alignment, std::string_view text) {
    std::string plain(text);
    // A bar would start a mark, so it becomes a slash: font 3 with "a|b" and "c" on two lines
    // gives "|3|a/b" and "|3|c".
    std::ranges::replace(plain, '|', '/');
    for (const std::string &line : GameUtil::Split(plain, "\n"))
        marked += fmt::format("|{}|{}{}\n", font, alignment, line);
    return *this;
}

DetailsText &DetailsText::Beside(int font, std::string_view text) {
    ++linesBeside;
    return Add(font, "1|", text);
}

DetailsText &DetailsText::Separator() {
    constexpr int figureLines = 4;
    if (linesBeside > 0)
        while (linesBeside < figureLines) Beside(Plain, "");
    marked += "--\n";
    return *this;
}
