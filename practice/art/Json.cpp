/*
 * Builds a tree of JSON values and writes it without spaces between the parts. Scalars are kept as
 * finished text; objects and lists keep their parts in the order of insertion.
 */
#include "practice/art/Json.h"

#include <algorithm>
#include <charconv>

namespace art {

Json::Json(double number) {
    // The shortest form that reads back the same needs at most 24 characters.
    char digits[32];
    text.assign(digits, std::to_chars(digits, std::end(digits), number).ptr);
}

Json::Json(const std::string &text) : text('"' + text + '"') {}

Json::Json(const std::vector<float> &numbers) {
    for (const float number : numbers) Add(number);
}

Json &Json::operator[](const std::string &member) {
    const auto known = std::ranges::find(parts, member, &std::pair<std::string, Json>::first);
    // The reference goes stale when this object gets another new member.
    return known != parts.end() ? known->second : parts.emplace_back(member, Json()).second;
}

void Json::Add(Json item) {
    isList = true;
    parts.emplace_back("", std::move(item));
}

std::string Json::Text() const {
    if (!text.empty()) return text;
    std::string inside;
    for (const auto &[name, part] : parts) {
        if (!inside.empty()) inside += ',';
        if (!isList) inside += '"' + name + "\":";
        inside += part.Text();
    }
    return isList ? '[' + inside + ']' : '{' + inside + '}';
}

}  // namespace art
