#include "host/Settings.h"

#include <mutex>
#include <nlohmann/json.hpp>

#include "host/Files.h"
#include "host/Log.h"

namespace host {
namespace {

using Json = nlohmann::json;

// Everything leads to the practice server on this machine.
const Json &Defaults() {
    static const Json &defaults = *new Json{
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
    Json values = Defaults();
};

Present &ThePresent() {
    static Present &present = *new Present;
    return present;
}

bool Fits(const Json &value, const Json &usual) {
    constexpr int highestRate = 1000;  // the game would only stand still
    if (usual.is_number()) return value.is_number_integer() && value > 0 && value <= highestRate;
    return value.is_string();
}

void Accept(const std::string &key, const Json &value) {
    if (!Defaults().contains(key)) {
        Log::Warning("settings: nobody reads \"" + key + "\"");
    } else if (!Fits(value, Defaults()[key])) {
        Log::Warning("settings: \"" + key + "\" has a value that doesn't fit; it isn't used");
    } else {
        std::lock_guard lock(ThePresent().mutex);
        ThePresent().values[key] = value;
    }
}

// Each value is a number or a text. Whatever nests a thousand times as deep would only use up the stack.
bool IsFlat(int depth, Json::parse_event_t, Json &) {
    constexpr int deepest = 100;
    if (depth > deepest) throw std::runtime_error("it is nested too deeply");
    return true;
}

template <class Value>
Value Get(std::string_view key) {
    std::lock_guard lock(ThePresent().mutex);
    return ThePresent().values.at(std::string(key)).get<Value>();
}

}  // namespace

void Settings::Load(const std::filesystem::path &file) {
    try {
        auto content = Files::Read(file);
        if (!content) return;
        auto settings = Json::parse(*content, IsFlat, true, true);
        for (const auto &[key, value] : settings.get<Json::object_t>()) Accept(key, value);
    } catch (const std::exception &failure) {
        const std::string reason = failure.what();  // ends with what was read last, which can be a key
        Log::Warning("settings: " + file.string() +
                     " isn't used: " + reason.substr(0, reason.find("; last read")));
    }
}

std::filesystem::path Settings::DefaultFile() {
    return Files::SettingsFolder() / "settings.json";
}

std::string Settings::Text(std::string_view key) {
    return Get<std::string>(key);
}

int Settings::Number(std::string_view key) {
    return Get<int>(key);
}

void Settings::Set(std::string_view key, std::string_view value) {
    bool isText = Defaults().at(std::string(key)).is_string();
    Accept(std::string(key), isText ? Json(value) : Json::parse(value));
}

void Settings::Reject(std::string_view key, std::string_view why) {
    const std::string name(key);
    Log::Warning("settings: \"" + name + "\" isn't used: " + std::string(why));
    std::lock_guard lock(ThePresent().mutex);
    ThePresent().values[name] = Defaults().at(name);
}

}  // namespace host
