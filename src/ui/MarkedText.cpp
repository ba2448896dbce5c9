/*
 * Takes marks off the front of a line and breaks marked text into lines that fit a width.
 * MarkedLine keeps a view into the string it was given, so that string must outlive it. SplitLines
 * reads a paragraph, lets the chosen font break the bare text, and puts the marks before the rows
 * again; a paragraph without a font is measured with the last number.
 */
#include "ui/MarkedText.h"

#include <fmt/format.h>

#include "core/GameUtil.h"
#include "gfx/BitmapFont.h"

const MarkedFonts MarkedFonts::onWhite{
    &BitmapFont::fontPlain,
    {{&BitmapFont::fontBoldBrown, &BitmapFont::fontBoldGreen, &BitmapFont::fontBoldBlue, &BitmapFont::fontRed,
      &BitmapFont::fontGreen, &BitmapFont::fontBlue, nullptr, &BitmapFont::fontBoldRed,
      &BitmapFont::fontBoldYellow}}};

const MarkedFonts MarkedFonts::onDark{
    &BitmapFont::fontWhite,
    {{&BitmapFont::fontBoldWhite, &BitmapFont::fontBoldGreen, &BitmapFont::fontBoldRed}}};

MarkedLine::MarkedLine(std::string_view line, Marks marks)
    : text(line), isSeparator(marks == All && line.starts_with("--")) {
    if (line.starts_with('|')) ReadFont(line);
    if (marks == All && line.starts_with('<')) ReadCountdown(line);
}

// Only an alignment can follow the font. Everything else is text, with all its bars.
void MarkedLine::ReadFont(std::string_view line) {
    // Takes nothing off when the piece before the bar is no number: "|1|a|b" gives font 1, Centred
    // and the text "a|b".
    const auto takeNumber = [&]() -> std::optional<int> {
        const std::size_t bar = line.find('|');
        if (bar == std::string_view::npos) return std::nullopt;
        const auto number = GameUtil::ParseInt(line.substr(0, bar));
        if (number) line.remove_prefix(bar + 1);
        return number;
    };
    line.remove_prefix(1);
    font = takeNumber();
    if (!font) return;
    align = takeNumber().value_or(Centred);
    text = line;
}

void MarkedLine::ReadCountdown(std::string_view line) {
    const std::size_t end = line.find('>');
    if (end == std::string_view::npos) return;
    seconds = GameUtil::ParseInt(line.substr(1, end - 1));
    // An empty optional compares less than 0 too, and resetting it changes nothing.
    if (seconds < 0) seconds.reset();
    // The text ends at a second ">" if there is one: "<30>Wait>x" counts from 30 and says "Wait".
    if (seconds) text = line.substr(end + 1, line.find('>', end + 1) - end - 1);
}

const Ref<BitmapFont> &MarkedFonts::Font(int number) const {
    // A number without a font, such as 6 in onWhite, falls back to plain.
    return numbered.Has(number) && numbered[number] ? *numbered[number] : *plain;
}

Array<std::string> MarkedFonts::SplitLines(const std::string &text, int width) const {
    Array<std::string> lines;
    int number = -1;
    for (const std::string &paragraph : GameUtil::Split(text, "\n")) {
        const MarkedLine line(paragraph, marks);
        number = line.font.value_or(number);
        std::string front = paragraph.substr(0, line.text.data() - paragraph.data());
        const Array<std::string> rows =
            line.isSeparator ? Array<std::string>{paragraph} : Font(number)->SplitLines(line.text, width);
        for (const std::string &row : rows) {
            // Marks stand where a paragraph starts. A later row that looks like them gets some of its own.
            const MarkedLine read(lines.emplace_back(front + row), marks);
            // With "|1|" in front, the row "2|x" would lose its "2|" as an alignment; rewritten as
            // "|1|2|2|x" it reads back whole.
            if (read.text != row || read.isSeparator != line.isSeparator)
                lines.back() = fmt::format("|{}|{}|{}", number, line.align, row);
            if (line.seconds) front.clear();  // one countdown is enough
        }
        if (rows.empty()) lines.emplace_back();
    }
    while (!lines.empty() && lines.back().empty()) lines.pop_back();
    return lines;
}
