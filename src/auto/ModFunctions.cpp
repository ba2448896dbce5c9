/*
 * Loads the automation's settings, applies those that concern the window and the background, and
 * holds two small helpers for logging and scrambling. LoadSettings reads the stored values first
 * and applies the picture rate and game speed last.
 */
#include "auto/ModFunctions.h"

#include <fmt/format.h>

#include "auto/AutoItemUse.h"
#include "auto/DiscipleBeans.h"
#include "auto/Switches.h"
#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "host/Application.h"
#include "host/Log.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/ClientOptions.h"
#include "ui/MusicFiles.h"
#include "world/Background.h"
#include "world/BackgroundItem.h"
#include "world/TileMap.h"

void ModFunctions::LoadSettings() {
    Switches::Load();
    AutoItemUse::Load();
    MusicFiles::Load();
    const auto percent = [](const char *record) {
        constexpr int usual = 20, missing = -1;
        const int stored = RecordStore::LoadInt(record);
        // Only -1 gives way to the usual 20; a stored 0 stays 0.
        return stored == missing ? usual : stored;
    };
    DiscipleBeans::hpPercent = percent("HPde");
    DiscipleBeans::mpPercent = percent("MPde");
    ApplyHighFps();
    ApplyGameSpeed();
}

void ModFunctions::ApplyGameSpeed() {
    host::Window::SetTimeScale(gameSpeed);
}

void ModFunctions::SetGameSpeed(const std::string &text) {
    constexpr int slowest = 1, fastest = 10;
    const auto speed = GameUtil::ParseInt(text);
    // What isn't a number from 1 to 10 leaves the speed as it was.
    if (!speed || *speed < slowest || *speed > fastest)
        return NoticeBubble::ShowNotice("Chỉ nhập số từ 1 đến 10");
    gameSpeed = static_cast<float>(*speed);
    ApplyGameSpeed();
    NoticeBubble::ShowNotice("Tốc độ game: " + std::to_string(*speed));
}

void ModFunctions::DebugLog(const std::string &text) {
    if (debugLogOn) host::Log::Information(text);
}

void ModFunctions::ApplyHighFps() {
    host::Window::SetPictureRate(highFpsOn ? 240 : 30);
}

void ModFunctions::ApplyLowGraphics() {
    // The images are loaded anew only when low graphics are off.
    if (ClientOptions::LowGraphics()) return;
    TileMap::loadedBackgroundId = -1;
    Background::Load(TileMap::backgroundId);
    for (const Ref<BackgroundItem> &item : TileMap::backgroundItems) item->LoadImages();
}

std::string ModFunctions::ScrambleToHex(std::string_view text, std::string_view key) {
    if (key.empty()) throw Failure("nothing to scramble a text with");
    std::string pairs;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // The key starts over when it is used up. Text "AB" with key "B" gives 41^42 = 03 and
        // 42^42 = 00, so "03-00". The cast keeps the value within two digits.
        const auto byte = static_cast<unsigned char>(text[i] ^ key[i % key.size()]);
        pairs += fmt::format("{}{:02X}", i == 0 ? "" : "-", byte);
    }
    return pairs;
}
