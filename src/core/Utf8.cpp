/*
 * Walks UTF-8 text by whole characters and leaves decoding, case and composition to utf8proc.
 * Length, Part and the rebuilding of text all step with Next, which moves at least one byte on
 * until the end, so their loops finish on damaged text too. Positions are byte offsets, while
 * lengths and counts are characters.
 */
#include "core/Utf8.h"

#include <cstdlib>
#include <memory>
#include <new>
#include <utf8proc.h>

namespace {

constexpr char32_t replacement = 0xFFFD;

// The view need not end in a zero, so the size has to go along with this pointer.
const utf8proc_uint8_t *BytesOf(std::string_view text) {
    return reinterpret_cast<const utf8proc_uint8_t *>(text.data());
}

template <class Change>
std::string EachCharacter(std::string_view text, Change change) {
    std::string changed;
    changed.reserve(text.size());
    for (std::size_t position = 0; position < text.size();) {
        // A changed character may take more or fewer bytes than before, so the text is built anew;
        // the reserved size is only an estimate.
        changed += Utf8::Encode(change(Utf8::Next(text, position)));
    }
    return changed;
}

bool IsWhole(std::string_view text) {
    for (std::size_t position = 0; position < text.size();) {
        utf8proc_int32_t character;
        auto length = utf8proc_iterate(BytesOf(text) + position, text.size() - position, &character);
        if (length <= 0) return false;
        position += length;
    }
    return true;
}

}  // namespace

int Utf8::Length(std::string_view text) {
    int length = 0;
    for (std::size_t position = 0; position < text.size(); ++length) Next(text, position);
    return length;
}

std::string Utf8::Part(std::string_view text, int from, int count) {
    std::size_t begin = 0;
    // Both loops stop at the end of the text, so a start beyond it gives an empty part, and
    // negative numbers count as zero. From 1, two characters of "aéb" are bytes 1 to 4.
    for (; from > 0 && begin < text.size(); --from) Next(text, begin);
    std::size_t end = begin;
    for (; count > 0 && end < text.size(); --count) Next(text, end);
    return std::string(text.substr(begin, end - begin));
}

char32_t Utf8::Next(std::string_view text, std::size_t &position) {
    if (position >= text.size()) return 0;
    auto first = static_cast<unsigned char>(text[position]);
    if (first < 0x80) {
        ++position;
        return first;
    }
    utf8proc_int32_t character;
    auto length = utf8proc_iterate(BytesOf(text) + position, text.size() - position, &character);
    // Only one damaged byte is skipped at a time, so a good character right behind it is not lost.
    position += length > 0 ? length : 1;
    return length > 0 ? character : replacement;
}

std::string Utf8::Encode(char32_t character) {
    // Surrogates and values above 0x10FFFF cannot be encoded. Four bytes are enough for whatever
    // passes.
    if (!utf8proc_codepoint_valid(static_cast<utf8proc_int32_t>(character))) character = replacement;
    utf8proc_uint8_t bytes[4];
    auto length = utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes);
    return std::string(bytes, bytes + length);
}

std::string Utf8::Lower(std::string_view text) {
    return EachCharacter(text, [](char32_t character) -> char32_t {
        return utf8proc_tolower(static_cast<utf8proc_int32_t>(character));
    });
}

std::string Utf8::Compose(std::string_view text) {
    // utf8proc_map refuses damaged input, so that is mended first, and a negative length is then
    // taken for a lack of memory.
    std::string whole = Repair(std::string(text));
    utf8proc_uint8_t *composed = nullptr;
    auto length = utf8proc_map(BytesOf(whole), whole.size(), &composed,
                               static_cast<utf8proc_option_t>(UTF8PROC_STABLE | UTF8PROC_COMPOSE));
    // The result comes from malloc and is owned before anything below can throw.
    std::unique_ptr<utf8proc_uint8_t, decltype(&std::free)> owner(composed, std::free);
    if (length < 0) throw std::bad_alloc();
    return std::string(composed, composed + length);
}

std::string Utf8::Repair(std::string text) {
    if (IsWhole(text)) return text;
    return EachCharacter(text, [](char32_t character) { return character; });
}
