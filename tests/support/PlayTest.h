#pragma once

#include <condition_variable>
#include <filesystem>
#include <gtest/gtest.h>
#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <thread>
#include <vector>

#include "practice/server/Server.h"

// Plays the real client against a practice server. What the client keeps from one run to the next, its
// pictures and the log of both stay behind in the build folder, in plays/NAME.
class PlayTest : public testing::Test {
protected:
    PlayTest();
    ~PlayTest() override;

    // Again on the port that the client knows; without manners the server is as good as it gets.
    void StartServer(const practice::Manners &manners = {});
    std::optional<practice::Server> server;

    // From here on the client is one that knows its server since its last run.
    void ChooseServer();

    // A run of the client, from a play file (src/host/PlayFile.h) with these lines. "110 say xin chào" opens
    // the chat, too, and is over 50 steps later.
    void Start(const std::string &play, const std::string &options = "");
    // That of a new player, who stands in the village already.
    void StartAnew(const std::string &play, const practice::Manners &manners = {});
    void Finish();  // waits for its end; all must have gone as the play says

    // Until the client or the server has logged a line with this text. A line that came before counts, but
    // each only once.
    void Await(const std::string &text);

private:
    void Hear(const std::string &line);

    const std::filesystem::path folder;
    int port = 0;
    std::thread client;
    int exitStatus = 0;

    std::mutex mutex;
    std::condition_variable heard;
    std::vector<std::string> lines;
    std::set<std::size_t> awaited;  // lines that have counted
};
