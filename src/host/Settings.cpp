/*
 * Holds the present settings in one map behind a mutex, starting from a copy of the defaults. The
 * defaults also say which keys exist and of which type each is: Accept measures values from a file
 * against them, then keeps the value or rejects it. Text and Number copy the value out under the
 * lock, so a later change can't touch what a caller holds.
 */
#include "host/Settings.h"

#include <map>
#include <mutex>
#include <stdexcept>
#include <variant>

#include "host/Files.h"
#include "host/Json.h"
#include "host/Log.h"

namespace host {
namespace {

using Value = std::variant<int, std::string>;
using Values = std::map<std::string, Value, std::less<>>;

// Everything leads to the practice server on this machine.
const Values &Defaults() {
    // Never destroyed, so it can be read until the program ends; never changed either, so reading
    // it takes no lock.
    static const Values &defaults = *new Values{
        {"serverList", "Luyện tập:127.0.0.1:3636:0,0,0"},
        {"defaultHost", "127.0.0.1"},
        {"topUpHost", "localhost"},
        {"topUpReceiver", "Làng Nevro"},
        {"contactText", "zorvaan.example"},
        {"clientTag", "practice"},
        {"imageKey", "practice-picture"},
        {"imageVector", "practice--vector"},
        {"linkKey", "zv"},
        {"quickPlayText", "a"},
        {"stepsPerSecond", 30},
    };
    return defaults;
}

struct Present {
    std::mutex mutex;
    // Every known key is there from the start, so Get finds it even if no file was loaded.
    Values values = Defaults();
};

Present &ThePresent() {
    static Present &present = *new Present;
    return present;
}

// Throws when it isn't what the setting can be.
Value Read(const Json &json, const Value &usual) {
    constexpr int highestRate = 1000;  // the game would only stand still
    if (std::holds_alternative<std::string>(usual)) {
        if (!json.IsText()) throw std::runtime_error("it should be a text, in quotes");
        return std::string(json);
    }
    // Anything that isn't a whole number becomes 0, which the next check refuses with the same
    // message.
    const int number = json.IsWhole() ? int{json} : 0;
    if (number <= 0 || number > highestRate)
        throw std::runtime_error("it should be a whole number from 1 to " + std::to_string(highestRate));
    return number;
}

void Keep(const std::string &key, const Value &value) {
    // The mutex isn't recursive: nobody may call Keep or Get while holding it.
    std::lock_guard lock(ThePresent().mutex);
    ThePresent().values[key] = value;
}

void Accept(const std::string &key, const Json &json) {
    const auto usual = Defaults().find(key);
    if (usual == Defaults().end()) return Log::Warning("settings: nobody reads \"" + key + "\"");
    try {
        Keep(key, Read(json, usual->second));
    } catch (const std::exception &failure) {
        // A bad value costs only its own setting; the exception doesn't reach Load.
        Settings::Reject(key, failure.what());
    }
}

template <class Kind>
Kind Get(std::string_view key) {
    std::lock_guard lock(ThePresent().mutex);
    // Throws for an unknown key, and also when a text is asked for as a number or the other way
    // round.
    return std::get<Kind>(ThePresent().values.at(std::string(key)));
}

}  // namespace

void Settings::Load(const std::string &file) {
    try {
        auto content = Files::Read(file);
        if (!content) return;
        for (const auto &[key, value] : Json(*content).Members()) Accept(key, value);
    } catch (const std::exception &failure) {
        const std::string reason = failure.what();  // ends with what was read last, which can be a key
        // Without that phrase `find` gives npos, and the whole reason is logged.
        Log::Warning("settings: " + file + " isn't used: " + reason.substr(0, reason.find("; last read")));
    }
}

std::string Settings::Text(std::string_view key) {
    return Get<std::string>(key);
}

int Settings::Number(std::string_view key) {
    return Get<int>(key);
}

void Settings::Set(std::string_view key, std::string_view value) {
    const std::string name(key);
    // A text needs no quotes here. A number goes through Accept and its range: "60" is kept for
    // stepsPerSecond, while "0" brings back 30. An unknown name throws.
    if (std::holds_alternative<std::string>(Defaults().at(name))) return Keep(name, std::string(value));
    Accept(name, Json(Bytes(value.begin(), value.end())));
}

void Settings::Reject(std::string_view key, std::string_view why) {
    const std::string name(key);
    Log::Warning("settings: \"" + name + "\" isn't used: " + std::string(why));
    Keep(name, Defaults().at(name));
}

}  // namespace host
