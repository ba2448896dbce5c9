#include "auto/Offer.h"

#include <regex>

#include "core/GameUtil.h"
#include "core/Utf8.h"

bool Offer::IsAboutUpgrade() const {
    const auto says = [&](const char *text) { return words.find(text) != words.npos; };
    return says("Sau khi nâng cấp [+") || (says("Sao Pha Lê") && says("Tỉ lệ thành công"));
}

static std::optional<int> GemsIn(const std::string &text) {
    static const std::regex price(R"((\d[\d.]*)\s*ngọc)");  // thousands have dots
    const std::string lower = Utf8::Lower(text);
    std::smatch match;
    if (!std::regex_search(lower, match, price)) return {};
    return GameUtil::ParseInt(GameUtil::ReplaceText(match[1].str(), ".", ""));
}

std::optional<int> Offer::GemPriceOf(int answer) const {
    const auto price = GemsIn(answers[answer]);
    return price ? price : GemsIn(words);
}
