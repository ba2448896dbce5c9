#include <cstdlib>
#include <fmt/format.h>
#include <sys/wait.h>

#include "app/MainCanvas.h"
#include "core/RecordStore.h"
#include "host/Files.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Places.h"

namespace {

class OptionsTest : public ClientTest {
protected:
    // The exit status and what was said.
    std::pair<int, std::string> Start(const std::string &options) {
        const auto said = dataFolder / "said";
        const int status = std::system(
            fmt::format("'{}' {} 2>'{}'", places::client.string(), options, said.string()).c_str());
        const Bytes text = host::Files::Read(said).value();
        return {WEXITSTATUS(status), std::string(text.begin(), text.end())};
    }
};

TEST_F(OptionsTest, AreFollowedOrRefused) {
    const struct {
        const char *options, *said;
    } refused[] = {{"--offscren", "unknown option --offscren"},
                   {"--offscreen --play", "--play needs a value"},
                   {"--resources /nowhere", "no folder /nowhere"},
                   {"--offscreen --play /nowhere/x.play", "no play file /nowhere/x.play"}};
    for (const auto &test : refused) {
        SCOPED_TRACE(test.options);
        const auto [status, said] = Start(test.options);
        EXPECT_EQ(status, 2);
        EXPECT_NE(said.find(test.said), said.npos) << said;
    }

    const std::string lines = "5 quit\n";
    const auto play = dataFolder / "quit.play";
    host::Files::Replace(play, Bytes(lines.begin(), lines.end()));
    const auto [status, said] =
        Start(fmt::format("--offscreen --fast --data '{}' --play '{}'", dataFolder.string(), play.string()));
    EXPECT_EQ(status, 0) << said;
}

TEST_F(OptionsTest, StayWhenTheLastZoomCannotBeRead) {
    ExpectError("last zoom: ");
    RecordStore::SaveInt("analog", 1);
    std::filesystem::create_directory(dataFolder / "lastZoomlevel");
    MainCanvas::DeleteRecordsOfAnotherZoom();
    EXPECT_EQ(RecordStore::LoadInt("analog"), 1);
}

}  // namespace
