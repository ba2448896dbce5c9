#include "auto/Offer.h"

#include <regex>

#include "core/GameUtil.h"
#include "core/Utf8.h"

bool Offer::IsAboutUpgrade() const {
    const auto says = [&](const char *text) { return words.find(text) != words.npos; };
    return says("Sau khi nâng cấp [+") || (says("Sao Pha Lê") && says("Tỉ lệ thành công"));
}

std::optional<int> Offer::GemsIn(const std::string &text) {
    static const std::regex price(R"((\d[\d.]*)\s*ngọc)");  // thousands have dots
    const std::string lower = Utf8::Lower(text);
    std::smatch match;
    if (!std::regex_search(lower, match, price)) return {};
    return GameUtil::ParseInt(GameUtil::ReplaceText(match[1].str(), ".", ""));
}

std::optional<int> Offer::GemPrice() const {
    for (const std::string &answer : answers)
        if (const auto price = GemsIn(answer)) return price;
    return GemsIn(words);
}
