#pragma once

#include <string>
#include <string_view>

// UTF-8 text counted in characters: a Vietnamese letter with both its accents is one.
class Utf8 {
public:
    static int Length(std::string_view text);
    static std::string Part(std::string_view text, int from, int count);

    // The character at byte `position`, which moves on to the next one; damaged bytes give U+FFFD.
    static char32_t Next(std::string_view text, std::size_t &position);
    static std::string Encode(char32_t character);

    static std::string Lower(std::string_view text);    // knows Vietnamese
    static std::string Compose(std::string_view text);  // accents that follow their letter join it
    static std::string Repair(std::string text);        // damaged bytes become U+FFFD
};
