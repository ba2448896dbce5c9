#pragma once

#include <string>
#include <string_view>

namespace host {

// What whoever runs the game may change without building it: one JSON file, every key in the README.
// A missing file or key means the default, which stands in Settings.cpp and nowhere else; so does a value of
// the wrong type, with a warning. Any thread may call.
class Settings {
public:
    static void Load(const std::string &file);

    static std::string Text(std::string_view key);
    static int Number(std::string_view key);  // 1 to 1000

    // For this run only. A text stands as it is, other values as JSON.
    static void Set(std::string_view key, std::string_view value);

    // By whoever can't use a value: the default holds again, and a warning says why.
    static void Reject(std::string_view key, std::string_view why);
};

}  // namespace host
