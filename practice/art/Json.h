#pragma once

#include <string>
#include <utility>
#include <vector>

namespace art {

// A value for a JSON file. One that is empty becomes an object or a list with what is put into it.
class Json {
public:
    Json() = default;
    Json(double number);
    Json(int number) : text(std::to_string(number)) {}
    Json(const std::string &text);  // without quotation marks and what else would need an escape
    Json(const char *text) : Json(std::string(text)) {}
    Json(bool yes) : text(yes ? "true" : "false") {}
    Json(const std::vector<float> &numbers);

    Json &operator[](const std::string &member);  // members stand in the order in which they were first named
    void Add(Json item);

    std::string Text() const;

private:
    std::string text;  // of what has no parts
    bool isList = false;
    std::vector<std::pair<std::string, Json>> parts;
};

}  // namespace art
