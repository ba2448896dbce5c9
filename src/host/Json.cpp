/*
 * Wraps the tree of nlohmann's library and mostly leaves it to the library to throw when the text
 * or a type is wrong. The constructor parses the whole text at once. Members and items are then
 * views into that one tree, made by Part: they share its ownership and copy nothing.
 */
#include "host/Json.h"

#include <algorithm>
#include <limits>
#include <nlohmann/json.hpp>

// The only source that reads the library: compiling it takes as long as five others.
namespace host {

Json::Json(const Bytes &text)
    : value(std::make_shared<nlohmann::json>(nlohmann::json::parse(text, nullptr, true, true))) {}

// Clamps before the cast, since casting a double beyond the range of int is undefined: 2.9 gives
// 2, and 1e12 gives 2147483647.
static int ToInt(double number) {
    using Int = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<double>(number, Int::min(), Int::max()));
}

Json::operator float() const {
    return value->get<float>();
}

Json::operator int() const {
    return ToInt(value->get<double>());
}

Json::operator std::string() const {
    return value->get<std::string>();
}

bool Json::IsText() const {
    return value->is_string();
}

bool Json::IsWhole() const {
    return value->is_number_integer();
}

bool Json::Has(const char *member) const {
    return value->contains(member);
}

Json Json::operator[](const char *member) const {
    return Part(value->at(member));
}

Json Json::Get(const char *member) const {
    // Never deleted, so a Json made from it stays valid even while the program exits. It is null,
    // which has no members, no items and a size of 0.
    static const nlohmann::json &empty = *new nlohmann::json;
    return value->is_object() && !Has(member) ? Part(empty) : (*this)[member];
}

// The usual value stands in for a missing member only: one that is there but null still throws,
// and so does asking a value that isn't an object.
float Json::Get(const char *member, float usual) const {
    return value->value(member, usual);
}

int Json::Get(const char *member, int usual) const {
    return ToInt(value->value(member, static_cast<double>(usual)));
}

bool Json::Get(const char *member, bool usual) const {
    return value->value(member, usual);
}

std::string Json::Get(const char *member, const char *usual) const {
    return value->value(member, usual);
}

std::vector<std::pair<std::string, Json>> Json::Members() const {
    std::vector<std::pair<std::string, Json>> members;
    if (value->empty()) return members;  // also an empty list: some write an object without members so
    if (!value->is_object()) throw std::runtime_error("there should be an object: {\"name\": value, ...}");
    for (const auto &[name, member] : value->get_ref<const nlohmann::json::object_t &>())
        members.emplace_back(name, Part(member));
    return members;
}

int Json::Size() const {
    return static_cast<int>(value->size());
}

Json Json::operator[](int item) const {
    // A negative item turns into a huge index, so `at` throws for it as well.
    return Part(value->at(static_cast<std::size_t>(item)));
}

std::vector<Json> Json::Items() const {
    std::vector<Json> items;
    for (const nlohmann::json &item : *value) items.push_back(Part(item));
    return items;
}

}  // namespace host
