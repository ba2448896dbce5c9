#pragma once

#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "host/Log.h"

// A test with a player's data folder of its own, empty at start and gone afterwards, that hears the log.
// Packaged resources are the practice art.
class ClientTest : public testing::Test {
protected:
    ClientTest();
    ~ClientTest() override;

    struct Line {
        host::LogLevel level;
        std::string text;
    };
    std::vector<Line> LogLines() const;
    bool HasLogged(std::string_view part) const;

    // An error in the log fails the test unless it contains a text that was announced.
    void ExpectError(std::string text) { expectedErrors.push_back(std::move(text)); }

    // Runs `work` on another thread while this one plays the main loop; throws what it throws.
    static void OnWorker(std::function<void()> work);

    const std::filesystem::path dataFolder;

private:
    std::vector<std::string> expectedErrors;
    struct Heard;
    const std::shared_ptr<Heard> heard;  // a thread may still be writing when the test ends
};
