#include "ui/MarkedText.h"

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

void MarkedLine::ReadFont(std::string_view line) {
    constexpr int most = 3;
    std::string_view pieces[most];
    int count = 0;
    for (std::size_t bar = 0; bar != std::string_view::npos; ++count) {
        line.remove_prefix(bar + 1);
        bar = line.find('|');
        if (count < most) pieces[count] = line.substr(0, bar);
    }
    if (count != 2 && count != most) return;
    const auto number = GameUtil::ParseInt(pieces[0]);
    const auto alignment = count == most ? GameUtil::ParseInt(pieces[1]) : Centred;
    if (!number || !alignment) return;
    font = number;
    align = *alignment;
    text = pieces[count - 1];
}

void MarkedLine::ReadCountdown(std::string_view line) {
    const std::size_t end = line.find('>');
    if (end == std::string_view::npos) return;
    seconds = GameUtil::ParseInt(line.substr(1, end - 1));
    if (seconds) text = line.substr(end + 1, line.find('>', end + 1) - end - 1);
}

const Ref<BitmapFont> &MarkedFonts::Font(int number) const {
    return numbered.Has(number) && numbered[number] ? *numbered[number] : *plain;
}

Array<std::string> MarkedFonts::SplitLines(const std::string &text, int width) const {
    Array<std::string> lines;
    int number = -1;
    for (const std::string &paragraph : GameUtil::Split(text, "\n")) {
        const MarkedLine line(paragraph, marks);
        number = line.font.value_or(number);
        std::string marks = paragraph.substr(0, line.text.data() - paragraph.data());
        const Array<std::string> rows =
            line.isSeparator ? Array<std::string>{paragraph} : Font(number)->SplitLines(line.text, width);
        for (const std::string &row : rows) {
            lines.push_back(marks + row);
            if (line.seconds) marks.clear();  // one countdown is enough
        }
        if (rows.empty()) lines.emplace_back();
    }
    while (!lines.empty() && lines.back().empty()) lines.pop_back();
    return lines;
}
