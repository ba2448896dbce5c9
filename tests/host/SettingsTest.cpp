/*
 * Loads settings from files with wrong, broken or missing content and checks which values apply
 * and what is logged. Load writes the file first and then has Settings read it, so each call
 * replaces what the one before has set. A value that can't be used falls back to its default.
 */
#include "host/Files.h"
#include "host/Settings.h"
#include "tests/support/ClientTest.h"

using host::Settings;

class SettingsTest : public ClientTest {
protected:
    void Load(std::string_view content) {
        host::Files::Replace(dataFolder / "settings.json", Bytes(content.begin(), content.end()));
        Settings::Load(dataFolder / "settings.json");
    }
};

TEST_F(SettingsTest, WrongValuesGiveWayToTheDefaults) {
    Settings::Load(dataFolder / "missing.json");
    EXPECT_TRUE(LogLines().empty());
    Load(R"({"clientTag": 5, "stepsPerSecond": 0, "topUpHost": "example.org", "typo": 1})");
    // One line each for the tag of the wrong type, the step rate of 0 and the unknown name; the
    // host is fine and is kept.
    EXPECT_EQ(LogLines().size(), 3u);
    EXPECT_EQ(Settings::Text("clientTag"), "practice");
    EXPECT_EQ(Settings::Number("stepsPerSecond"), 30);
    EXPECT_EQ(Settings::Text("topUpHost"), "example.org");
    Load(R"({"stepsPerSecond": 2000000000})");  // the game would stand still
    EXPECT_EQ(Settings::Number("stepsPerSecond"), 30);
}

TEST_F(SettingsTest, ABrokenFileIsLeftAloneWithAWarning) {
    // 200,000 nested brackets would exhaust the stack of a reader that calls itself for each
    // level.
    const std::string deep = "{\"imageKey\": " + std::string(200'000, '[') + std::string(200'000, ']') + "}";
    for (const char *content :
         {"", "{\"clientTag\": ", "[1]", "\xFF", "{\"imageKey\": \"hidden", deep.c_str()})
        Load(content);
    EXPECT_EQ(LogLines().size(), 6u);
    // The text after "imageKey" is private, so a warning about the broken file must not quote it.
    EXPECT_FALSE(HasLogged("hidden"));
    EXPECT_EQ(Settings::Text("clientTag"), "practice");
}

TEST_F(SettingsTest, AValueCanBeSetForThisRun) {
    Settings::Set("clientTag", "12");
    // Values are handed over as text even for numbers, and are converted on the way.
    Settings::Set("stepsPerSecond", "60");
    EXPECT_EQ(Settings::Text("clientTag"), "12");
    EXPECT_EQ(Settings::Number("stepsPerSecond"), 60);
}
