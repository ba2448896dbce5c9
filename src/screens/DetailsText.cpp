/*
 * Builds up one string of marked lines, each with its font number and alignment in front. Every
 * text goes through Add, which turns bars into slashes first: "a|b" in Plain becomes "|6|a/b" and
 * a line break.
 */
#include "screens/DetailsText.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/GameUtil.h"
#include "gfx/BitmapFont.h"
#include "ui/MarkedText.h"

DetailsText &DetailsText::Add(int font, std::string_view alignment, std::string_view text) {
    std::string plain(text);
    std::ranges::replace(plain, '|', '/');
    for (const std::string &line : GameUtil::Split(plain, "\n"))
        marked += fmt::format("|{}|{}{}\n", font, alignment, line);
    return *this;
}

int DetailsText::AddNarrow(int font, std::string_view alignment, std::string_view text, int width) {
    const Array<std::string> lines = MarkedFonts::onWhite.Font(font)->SplitLines(text, width);
    for (const std::string &line : lines) Add(font, alignment, line);
    return lines.Size();
}

DetailsText &DetailsText::Beside(int font, std::string_view text) {
    constexpr int width = 135;
    linesBeside += AddNarrow(font, "1|", text, width);
    return *this;
}

DetailsText &DetailsText::BesideIcon(int font, std::string_view text) {
    constexpr int width = 130;
    AddNarrow(font, "", text, width);
    return *this;
}

DetailsText &DetailsText::Separator() {
    constexpr int figureLines = 4;
    // Two lines beside the figure get two empty ones to make four; without lines beside it nothing
    // is added.
    if (linesBeside > 0)
        for (; linesBeside < figureLines; ++linesBeside) Add(Plain, "", "");
    marked += "--\n";
    return *this;
}
