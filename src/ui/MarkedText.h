#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/Array.h"
#include "core/Ref.h"

class BitmapFont;

// A line that the server lets somebody say, taken out of its mark-up: "|font|text" and "|font|alignment|text"
// choose a font for this line and the following ones, "<seconds>text" counts down, "--" is a separator. A
// line that isn't well-formed is plain text.
struct MarkedLine {
    enum Marks { All, FontsOnly };
    explicit MarkedLine(std::string_view line, Marks marks = All);

    enum Align { RightAligned = 1, Centred = 2 };  // with any other it isn't drawn

    std::string_view text;
    std::optional<int> font;     // from here on
    std::optional<int> seconds;  // counts down
    int align = Centred;
    bool isSeparator = false;

private:
    void ReadFont(std::string_view line);
    void ReadCountdown(std::string_view line);
};

// The fonts that the mark-up's numbers stand for.
struct MarkedFonts {
    const Ref<BitmapFont> *plain;  // also for a number that isn't there
    Table<const Ref<BitmapFont> *, 9> numbered;

    MarkedLine::Marks marks = MarkedLine::All;  // that it knows: a bubble has no countdowns and separators

    const Ref<BitmapFont> &Font(int number) const;

    // Lines no wider than `width` in the letters that they are drawn with. Each keeps its marks.
    Array<std::string> SplitLines(const std::string &text, int width) const;

    static const MarkedFonts onWhite, onDark;
};
