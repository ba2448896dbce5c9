/*
 * Runs the client as a separate process against a practice server in this one, and gathers the log
 * lines of both in one list. Start writes the play file and leaves a thread reading the client's
 * output; Finish joins that thread and checks how the client ended. Hear adds lines under the
 * mutex and wakes Await, which claims the line it finds.
 */
#include "tests/support/PlayTest.h"

#include <cstdio>
#include <fmt/format.h>
#include <fstream>
#include <sstream>

#include "core/RecordStore.h"
#include "host/Files.h"
#include "tests/support/Places.h"

constexpr int zoom = 2;  // in a window of the usual size

static std::filesystem::path EmptyFolder() {
    // The folder is named after the test without its suite, so test names must differ across
    // suites.
    const auto folder = places::plays / testing::UnitTest::GetInstance()->current_test_info()->name();
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    return folder;
}

PlayTest::PlayTest() : folder(EmptyFolder()) {
    StartServer();
    // The first server is given port 0 and tells which port it has; later ones get that number, so
    // the settings written here stay true.
    port = server->Port();
    std::ofstream(folder / "settings.json")
        << fmt::format(R"({{"serverList": "Luyện tập:127.0.0.1:{}:0,0,0"}})", port);
}

PlayTest::~PlayTest() {
    // The log is written last, because the reading thread and the server both add to `lines`.
    if (client.joinable()) client.join();
    server.reset();
    std::ofstream log(folder / "log.txt");
    for (const std::string &line : lines) log << line << '\n';
}

void PlayTest::StartServer(const practice::Manners &manners) {
    // The old server has to be gone before the new one can take the same port.
    server.reset();
    server.emplace(port, manners, [this](const std::string &line) { Hear("         server: " + line); });
}

void PlayTest::ChooseServer() {
    // This is the folder that Start passes as --data, so the client finds what is saved here by
    // the test's own process.
    host::Files::SetDataFolder(folder / "data");
    RecordStore::SaveInt("lastZoomlevel", zoom);  // otherwise it would forget the choice again
    RecordStore::SaveInt("svselect", 0);
}

// What a player does to say something in the large window: "110 say xin chào".
static std::string WithSayings(const std::string &play) {
    std::istringstream lines(play);
    std::string whole;
    for (std::string line; std::getline(lines, line); whole += '\n') {
        const auto say = line.find(" say ");
        if (say == line.npos) {
            whole += line;
            continue;
        }
        // "110 say xin chào" becomes a press at 110, a release at 112, the text at 150 and Enter
        // at 160. A line that says something must begin with its step, or stoi throws.
        const int step = std::stoi(line);
        whole += fmt::format("{} press 1122 40\n{} release 1122 40\n{} text {}\n{} key Enter", step, step + 2,
                             step + 40, line.substr(say + 5), step + 50);
    }
    return whole;
}

void PlayTest::Start(const std::string &play, const std::string &options) {
    std::ofstream(folder / "play") << WithSayings(play);
    // Whatever happens, the client doesn't outlive the test.
    const std::string command = fmt::format(
        "cd '{}' && exec timeout 280 '{}' --offscreen --data data --resources '{}' --settings settings.json "
        "--play play {} 2>&1",
        folder.string(), places::client.string(), places::resources.string(), options);
    // An earlier run must have been finished: assigning to a thread that is still joinable
    // terminates the program.
    client = std::thread([this, command] {
        FILE *output = popen(command.c_str(), "r");
        char line[4096];
        // Output lines longer than the buffer are heard in pieces, so a text across the cut can't
        // be awaited.
        while (fgets(line, sizeof line, output)) {
            std::string text = line;
            if (text.ends_with('\n')) text.pop_back();
            Hear(text);
        }
        exitStatus = pclose(output);
        Hear("The client has ended.");
    });
}

void PlayTest::StartAnew(const std::string &play, const practice::Manners &manners) {
    ChooseServer();
    StartServer(manners);
    Start(R"(
tap Chơi mới
shows Bắt đầu
10 text Bé Na
tap Bắt đầu
shows Thầy Lâm Phong
)" + play);
}

void PlayTest::Finish() {
    // The thread writes exitStatus just before it ends, so the status may be read only after the
    // join.
    client.join();
    EXPECT_EQ(exitStatus, 0) << "see " << folder / "log.txt";
}

void PlayTest::Hear(const std::string &line) {
    std::lock_guard lock(mutex);
    lines.push_back(line);
    heard.notify_all();
}

void PlayTest::Await(const std::string &text) {
    constexpr auto patience = std::chrono::seconds(280);
    std::unique_lock lock(mutex);
    const bool came = heard.wait_for(lock, patience, [&] {
        // Searches from the oldest line. The insert runs only on a match and fails for a line
        // already claimed, so awaiting the same text twice takes two lines.
        for (std::size_t i = 0; i < lines.size(); ++i)
            if (lines[i].find(text) != std::string::npos && awaited.insert(i).second) return true;
        return false;
    });
    if (!came) throw std::runtime_error("nobody said \"" + text + "\"; see " + (folder / "log.txt").string());
}
