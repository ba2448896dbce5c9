#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <utility>
#include <vector>

#include "host/Bytes.h"

namespace host {

// A value of a JSON text. Whoever reads says what ought to be there, and gets that or an exception.
class Json {
public:
    explicit Json(const Bytes &text);  // comments are fine

    operator float() const;
    operator int() const;  // without its fraction; the nearest one when it is too large
    operator std::string() const;
    bool IsText() const;
    bool IsWhole() const;

    // An object's members: one that must be there, one that may be missing and is empty then, and the value
    // of one or the usual one.
    bool Has(const char *member) const;
    Json operator[](const char *member) const;
    Json Get(const char *member) const;
    float Get(const char *member, float usual) const;
    int Get(const char *member, int usual) const;
    bool Get(const char *member, bool usual) const;
    std::string Get(const char *member, const char *usual) const;
    std::vector<std::pair<std::string, Json>> Members() const;  // by their names

    // A list's items.
    int Size() const;
    Json operator[](int item) const;
    std::vector<Json> Items() const;

private:
    // Every value keeps the whole text's.
    explicit Json(std::shared_ptr<const nlohmann::json> value) : value(std::move(value)) {}
    Json Part(const nlohmann::json &part) const { return Json({value, &part}); }

    std::shared_ptr<const nlohmann::json> value;
};

}  // namespace host
