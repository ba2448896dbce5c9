/*
 * Gives each test a fresh temporary data folder and gathers log lines while it runs. The
 * constructor sets the folders before it starts to listen. The destructor lets background work
 * end, stops listening, turns unannounced errors into failures and then deletes the folder.
 */
#include "tests/support/ClientTest.h"

#include <algorithm>
#include <future>
#include <mutex>

#include "host/Files.h"
#include "host/Resources.h"
#include "host/Threads.h"
#include "tests/support/Places.h"

struct ClientTest::Heard {
    std::mutex mutex;
    std::vector<Line> lines;
};

static std::filesystem::path NewFolder() {
    auto name = (std::filesystem::temp_directory_path() / "client-test-XXXXXX").string();
    // mkdtemp overwrites the six X's in place, so afterwards `name` is the folder that was made.
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the test");
    return name;
}

ClientTest::ClientTest() : dataFolder(NewFolder()), heard(std::make_shared<Heard>()) {
    host::Files::SetDataFolder(dataFolder);
    host::Resources::SetFolder(places::resources);
    host::Log::Listen([heard = heard](host::LogLevel level, const std::string &text) {
        std::lock_guard lock(heard->mutex);
        heard->lines.push_back({level, text});
    });
}

ClientTest::~ClientTest() {
    // Comes first, since work still running could use the folder or log an error that the check
    // below has to see.
    host::Background::JoinAll();
    host::Log::Listen({});
    for (const Line &line : heard->lines) {
        const auto isInLine = [&](const std::string &text) {
            return line.text.find(text) != std::string::npos;
        };
        // An announced text may stand anywhere in the line and excuses any number of lines; one
        // that never turns up fails nothing.
        if (line.level == host::LogLevel::Error && std::ranges::none_of(expectedErrors, isInLine))
            ADD_FAILURE() << "in the log: " << line.text;
    }
    std::filesystem::remove_all(dataFolder);
}

std::vector<ClientTest::Line> ClientTest::LogLines() const {
    std::lock_guard lock(heard->mutex);
    return heard->lines;
}

bool ClientTest::HasLogged(std::string_view part) const {
    auto lines = LogLines();
    return std::any_of(lines.begin(), lines.end(),
                       [&](auto &line) { return line.text.find(part) != line.text.npos; });
}

void ClientTest::OnWorker(std::function<void()> work) {
    auto result = std::async(std::launch::async, std::move(work));
    // Work that the worker posts to the main thread runs here; a worker waiting for it would
    // otherwise never finish.
    while (result.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready)
        host::MainThread::RunPosted();
    result.get();
}
