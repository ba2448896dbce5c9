/*
 * Tests files and resources on the real file system, below the data folder of the fixture.
 * Replacing has to be all or nothing, even when the process dies, and what a dead process leaves
 * is swept when the data folder is set. Resources are read by a path relative to their folder and
 * must not lead out of it.
 */
#include <fstream>
#include <signal.h>
#include <sys/wait.h>

#include "host/Files.h"
#include "host/Random.h"
#include "host/Resources.h"
#include "tests/support/ClientTest.h"

namespace fs = std::filesystem;
using host::Files;
using host::Resources;

class FilesTest : public ClientTest {};

TEST_F(FilesTest, HoldsWhatWasWrittenAndNothingElse) {
    auto file = dataFolder / "folder" / "name";
    EXPECT_EQ(Files::Read(file), std::nullopt);
    // The empty content matters: it must read as an empty file, not as a missing one. The sizes
    // also shrink and grow, so no rest of a longer content may stay.
    for (const Bytes &content : {Bytes{1, 2, 3}, Bytes{}, Bytes(100'000, 7)}) {
        Files::Replace(file, content);
        EXPECT_EQ(Files::Read(file), content);
    }
    // Only the file itself is listed, so replacing left no helper file that List would show.
    EXPECT_EQ(Files::List(dataFolder / "folder"), std::vector{file});
    EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    Files::SetAside(file);
    EXPECT_FALSE(Files::Exists(file));
    EXPECT_EQ(Files::Read(dataFolder / "folder" / ".name.damaged"), Bytes(100'000, 7));
    Files::Replace(file, {1});
    EXPECT_TRUE(Files::Delete(file));
    EXPECT_FALSE(Files::Exists(file));
}

TEST_F(FilesTest, SaysThatItFailed) {
    // The inner folder keeps the outer one from being empty, so a plain removal cannot delete it.
    fs::create_directories(dataFolder / "folder" / "inner");
    EXPECT_ANY_THROW(Files::Read(dataFolder / "folder"));
    EXPECT_ANY_THROW(Files::Replace(dataFolder / "folder", {1}));
    EXPECT_FALSE(Files::Delete(dataFolder / "folder"));
    // No folder can be made below /proc, not even by root.
    EXPECT_ANY_THROW(Files::Replace("/proc/nowhere/name", {1}));
    EXPECT_TRUE(Files::List(dataFolder).empty());
}

// A process that saves all the time is killed at any moment: what it leaves is always whole.
TEST_F(FilesTest, KeepsOldOrNewContentWhenTheProcessIsKilled) {
    auto file = dataFolder / "record";
    Files::Replace(file, Bytes(50'000, 0));
    for (int round = 0; round < 20; ++round) {
        pid_t writer = fork();
        if (writer == 0) {
            // The child never leaves this loop, so it cannot go on into the test framework. The
            // length depends on the value: a file filled with 7 must have 50007 bytes, and a
            // mixture of two contents fails by its bytes or its length. The value wraps from 255
            // to 0.
            for (std::uint8_t value = 1;; ++value) Files::Replace(file, Bytes(50'000 + value, value));
        }
        usleep(host::RandomBits() % 10'000);
        kill(writer, SIGKILL);
        // Waits until the writer is gone, so that nothing replaces the file during the check and
        // no dead child remains.
        waitpid(writer, nullptr, 0);

        auto content = Files::Read(file);
        ASSERT_TRUE(content);
        ASSERT_EQ(*content, Bytes(50'000 + content->back(), content->back()));
    }
}

TEST_F(FilesTest, SweepsWhatACrashLeftBehind) {
    auto old = dataFolder / ".new-crash", fresh = dataFolder / ".new-writer";
    for (const auto &file : {old, fresh}) std::ofstream(file) << "half";
    fs::last_write_time(old, fs::file_time_type::clock::now() - std::chrono::hours(2));
    // Setting the folder does the sweeping. Age decides: a file two hours old goes, while a fresh
    // one may belong to a process that is still writing, so it stays but is not listed.
    Files::SetDataFolder(dataFolder);
    EXPECT_FALSE(fs::exists(old));
    EXPECT_TRUE(fs::exists(fresh));
    EXPECT_TRUE(Files::List(dataFolder).empty());
}

TEST_F(FilesTest, FoldersFollowTheUsersEnvironment) {
    setenv("HOME", "/home/player", 1);
    // As the XDG rules want it, a relative or empty value counts as not set, and the folder below
    // HOME is used.
    for (auto [variable, folder] : {std::pair("/else", "/else/zorvaan"),
                                    {"relative", "/home/player/.config/zorvaan"},
                                    {"", "/home/player/.config/zorvaan"}}) {
        setenv("XDG_CONFIG_HOME", variable, 1);
        EXPECT_EQ(Files::SettingsFolder(), folder);
    }
}

TEST_F(FilesTest, NothingOutsideTheResourceFolderIsReachable) {
    ExpectError("missing: ");
    auto folder = dataFolder / "art";
    Files::Replace(dataFolder / "secret.bytes", {6});
    Files::Replace(folder / "res" / "mymap" / "3.bytes", {3});
    Files::Replace(folder / "res" / "mymap" / "3.png", {4});
    // The link lies inside the resource folder but leads out to a file that exists, so following
    // it would give {6} instead of nothing.
    fs::create_symlink(dataFolder, folder / "res" / "link");
    Resources::SetFolder(folder);

    struct {
        std::string path;
        std::optional<Bytes> content;
    } cases[] = {
        {"res/mymap/3", Bytes{3}},
        {"res//mymap/3", Bytes{3}},
        {"res/mymap/3.png", Bytes{4}},
        {"res/mymap/4", std::nullopt},
        {"res/mymap", std::nullopt},
        {"", std::nullopt},
        {"/res/mymap/3", std::nullopt},
        {"../secret", std::nullopt},
        {"res/../res/mymap/3", std::nullopt},
        {"res\\mymap\\3", std::nullopt},
        {"res/link/secret", std::nullopt},
        {(dataFolder / "secret").string(), std::nullopt},
    };
    // Has must answer without logging. The log is looked at before the reads, as those report
    // missing files.
    EXPECT_FALSE(Resources::Has("res/mymap/4"));
    EXPECT_TRUE(LogLines().empty());
    for (const auto &[path, content] : cases) EXPECT_EQ(Resources::Read(path), content) << path;
    // The given endings replace the usual choice: there is no .ogg, so the .png is taken although
    // a .bytes file exists.
    EXPECT_EQ(Resources::Read("res/mymap/3", {".ogg", ".png"}), Bytes{4});
}
