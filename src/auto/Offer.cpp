/*
 * Reads what an offer is about and its price in gems out of its wording.
 */
#include "auto/Offer.h"

#include "core/GameUtil.h"
#include "core/Utf8.h"

bool Offer::IsAboutUpgrade() const {
    const auto says = [&](const char *text) { return words.find(text) != words.npos; };
    return says("Sau khi nâng cấp [+") || (says("Sao Pha Lê") && says("Tỉ lệ thành công"));
}

// The first number before "ngọc". Thousands have dots.
static std::optional<int> GemsIn(const std::string &text) {
    constexpr std::string_view gems = "ngọc";
    const std::string lower = Utf8::Lower(text);
    for (std::size_t end = lower.find(gems); end != lower.npos; end = lower.find(gems, end + 1)) {
        const std::string_view before = GameUtil::Trimmed(std::string_view(lower).substr(0, end));
        // From "giá 1.500 ngọc" this takes "1.500", which becomes 1500. Without a number there,
        // the next "ngọc" is tried.
        const std::string_view number = before.substr(before.find_last_not_of("0123456789.") + 1);
        if (const auto price = GameUtil::ParseInt(GameUtil::ReplaceText(number, ".", ""))) return price;
    }
    return {};
}

std::optional<int> Offer::GemPriceOf(int answer) const {
    const auto price = GemsIn(answers[answer]);
    // The answer's own price goes before one in the words. The answer must be a valid index.
    return price ? price : GemsIn(words);
}
