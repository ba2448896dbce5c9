/*
 * Runs RecordStore against real files in the fixture's data folder, where each key has a file of
 * its own. Trouble is made with real means: a folder in the place of a file, a file size limit of
 * zero, a main thread that doesn't get to its posted work. Worker threads have their records
 * loaded and saved by the main thread, so their calls depend on it running what was posted.
 * Besides the returned values, the tests check what was logged, since some calls report a failure
 * only there.
 */
#include <csignal>
#include <future>
#include <sys/resource.h>

#include "core/RecordStore.h"
#include "core/ResourceDataReader.h"
#include "host/Files.h"
#include "host/Threads.h"
#include "tests/support/ClientTest.h"

class RecordStoreTest : public ClientTest {};

TEST_F(RecordStoreTest, NumbersKeepOneByte) {
    EXPECT_EQ(RecordStore::LoadInt("option"), -1);
    // Only the low byte is kept and it is read with a sign: 200 is 0xC8, which is -56, and 300 is
    // 0x12C, which leaves 0x2C, or 44.
    for (auto [saved, loaded] : {std::pair(1, 1), {-1, -1}, {127, 127}, {200, -56}, {300, 44}}) {
        RecordStore::SaveInt("option", saved);
        EXPECT_EQ(RecordStore::LoadInt("option"), loaded);
    }
    // An empty record reads like a missing one, and neither can be told from a saved -1.
    RecordStore::SaveData("option", {});
    EXPECT_EQ(RecordStore::LoadInt("option"), -1);
}

TEST_F(RecordStoreTest, TextsAreReadWholeOrNotAtAll) {
    ExpectError("record text is damaged");
    EXPECT_EQ(RecordStore::LoadString("text"), std::nullopt);
    for (const char *text : {"", "Bảo|mật khẩu"}) {
        RecordStore::SaveString("text", text);
        EXPECT_EQ(RecordStore::LoadString("text"), text);
    }
    // The length promises 5 bytes and one follows. The answer is nullopt rather than "a", while an
    // empty text that was saved properly comes back as "".
    RecordStore::SaveData("text", {0, 5, 'a'});
    EXPECT_EQ(RecordStore::LoadString("text"), std::nullopt);
    EXPECT_TRUE(HasLogged("record text is damaged"));
}

// A server can name records: whatever it says, the file lies in the folder, and no two keys share one.
TEST_F(RecordStoreTest, EveryKeyNamesAFileOfItsOwnInTheFolder) {
    // Some keys are here because of each other: if a slash were escaped but the percent sign were
    // not, "a/b" and "a%2Fb" could meet in one file. The key with a zero byte needs its length
    // given, or it would end after the "a".
    const std::string keys[] = {"",
                                ".",
                                "..",
                                "../outside",
                                "/etc/passwd",
                                "a/b",
                                "a%2Fb",
                                "a\\b",
                                "a:b",
                                "%",
                                ".key",
                                ".new-abc",
                                "a\nb",
                                "a*?\"<>|b",
                                "a.b",
                                "a..b",
                                "A.b",
                                "Bảo_Ngọc1",
                                "%2E",
                                "music_0.ogg",
                                std::string("a\0b", 3),
                                "a",
                                std::string(250, 'x')};
    std::uint8_t number = 0;
    // All keys are saved before the first is loaded, so if two shared a file, the earlier one
    // would come back with the later number.
    for (const auto &key : keys) RecordStore::SaveData(key, {number++});
    number = 0;
    for (const auto &key : keys) EXPECT_EQ(RecordStore::LoadData(key), Bytes{number++}) << key;
    // As many files as keys: none was shared, none landed outside the folder, and no temporary
    // file was left behind.
    EXPECT_EQ(host::Files::List(dataFolder).size(), std::size(keys));
    EXPECT_TRUE(host::Files::Exists(dataFolder / "music_0.ogg"));

    // Too long for a file name on common file systems. Saving has to fail loudly, but loading may
    // say there is no such record, because there can't be one.
    const std::string tooLong(300, '/');
    EXPECT_ANY_THROW(RecordStore::SaveData(tooLong, {1}));
    EXPECT_EQ(RecordStore::LoadData(tooLong), std::nullopt);
}

TEST_F(RecordStoreTest, WhatCantBeReadIsNotMissing) {
    ExpectError("accounts: ");
    std::filesystem::create_directories(dataFolder / "accounts");  // stands for a broken disk
    EXPECT_ANY_THROW(RecordStore::LoadData("accounts"));
    EXPECT_ANY_THROW(RecordStore::LoadString("accounts"));
    EXPECT_ANY_THROW(RecordStore::SaveData("accounts", {1}));
    // The number calls don't throw. They log the trouble instead, which makes the two lines
    // expected below; the calls that throw leave the report to their caller.
    EXPECT_EQ(RecordStore::LoadInt("accounts"), -1);
    RecordStore::SaveInt("accounts", 1);
    EXPECT_EQ(LogLines().size(), 2u);
}

TEST_F(RecordStoreTest, WhatAFullDiskDoesNotTakeIsThereAndWrittenLater) {
    ExpectError("can't write");
    const auto makeRoom = [](bool isRoom) {
        rlimit size;
        getrlimit(RLIMIT_FSIZE, &size);
        // Only the soft limit is lowered. The hard limit stays, because a process without
        // privileges couldn't raise it again.
        size.rlim_cur = isRoom ? size.rlim_max : 0;
        setrlimit(RLIMIT_FSIZE, &size);
    };
    // Writing beyond the limit raises SIGXFSZ, which ends the process by default. Ignored, it lets
    // the write fail with an error, so this has to come before the first write without room.
    std::signal(SIGXFSZ, SIG_IGN);
    makeRoom(false);
    // A secret that isn't on disk yet is reported with false, a download in the same state with
    // true.
    EXPECT_FALSE(RecordStore::SaveSecret("userAo", "khach7"));
    EXPECT_TRUE(RecordStore::SaveDownload("QX_part", {1}));
    // The first round still has no room: nothing is on disk, yet both records can be loaded. The
    // second writes both files and leaves the limit raised for the tests that follow.
    for (const bool isRoom : {false, true}) {
        makeRoom(isRoom);
        RecordStore::WriteAgain();
        EXPECT_EQ(host::Files::List(dataFolder).size(), isRoom ? 2u : 0u);
        EXPECT_EQ(RecordStore::LoadSecret("userAo"), "khach7");
        EXPECT_EQ(RecordStore::LoadData("QX_part"), Bytes{1});
    }
}

TEST_F(RecordStoreTest, WorkersGetTheirOwnRecords) {
    auto saveAndLoad = [](std::string key) {
        for (std::uint8_t round = 0; round < 50; ++round) {
            // Length and content both tell whose record it is and from which round; round 0 saves
            // an empty one.
            Bytes data(round, key[0]);
            RecordStore::SaveData(key, data);
            EXPECT_EQ(RecordStore::LoadData(key), data);
        }
    };
    OnWorker([&] {
        auto other = std::async(std::launch::async, saveAndLoad, "a");
        saveAndLoad("b");
        // Rethrows what the other thread threw; the future's destructor would drop it.
        other.get();
    });
    EXPECT_TRUE(LogLines().empty());
}

TEST_F(RecordStoreTest, ABusyMainThreadIsAFailureAndTheRecordIsStillSaved) {
    ExpectError("TOO LONG TO ");
    // All three calls start before the first get, so they wait for the main thread side by side.
    // That is the thread of this test, which blocks in get and runs nothing they posted.
    auto load = std::async(std::launch::async, [] { RecordStore::LoadData("text"); });
    auto loadNumber = std::async(std::launch::async, [] { return RecordStore::LoadInt("number"); });
    auto save = std::async(std::launch::async, [] { RecordStore::SaveInt("late", 1); });
    EXPECT_ANY_THROW(load.get());
    EXPECT_EQ(loadNumber.get(), -1);
    save.get();
    EXPECT_TRUE(HasLogged("TOO LONG TO LOAD RMS number"));
    EXPECT_TRUE(HasLogged("TOO LONG TO SAVE RMS late"));
    // Three calls gave up, but LoadData reported by throwing, so only the two number calls logged.
    EXPECT_EQ(LogLines().size(), 2u);
    // The save outlives the caller that stopped waiting for it and is done as soon as the main
    // thread gets to its work.
    host::MainThread::RunPosted();
    EXPECT_EQ(RecordStore::LoadData("late"), Bytes{1});
}

TEST_F(RecordStoreTest, ErasingKeepsWhatOnlyThePlayerCanBringBack) {
    const std::string kept[] = {"acc",      "pass",      "accManager",    "userAo0",
                                "passAo12", "musicSize", "phimtat_Bảo_1", "music_3.ogg"};
    // Near misses of the kept names: "account" begins like "acc" and "music_list" like
    // "music_3.ogg", so comparing beginnings alone would keep too much.
    const std::string erased[] = {"QXdata", "account", "lowGraphic", "x1small", "music_list"};
    for (const auto &key : kept) RecordStore::SaveInt(key, 1);
    for (const auto &key : erased) RecordStore::SaveInt(key, 1);
    host::Files::Replace(dataFolder / "minimaps" / "1", {1});

    RecordStore::DeleteAll();
    for (const auto &key : kept) EXPECT_EQ(RecordStore::LoadInt(key), 1) << key;
    for (const auto &key : erased) EXPECT_EQ(RecordStore::LoadInt(key), -1) << key;
    EXPECT_TRUE(host::Files::Exists(dataFolder / "minimaps" / "1"));
}

TEST_F(RecordStoreTest, DownloadsSpareThePlayersFilesAndTheDisk) {
    ExpectError("no room");
    RecordStore::SaveData("music_0.ogg", {1});
    // The player's own file wins: the download is reported as done, but the old content stays.
    EXPECT_TRUE(RecordStore::SaveDownload("music_0.ogg", {2}));
    EXPECT_EQ(RecordStore::LoadData("music_0.ogg"), Bytes{1});

    RecordStore::SaveData("all others", {});
    // Growing the file sets its size without writing all the data. Two blocks of 4096 remain below
    // the limit; with each tiny file counted as one block, "music_0.ogg" and "last" fill them and
    // "one more" finds no room.
    std::filesystem::resize_file(dataFolder / "all others", RecordStore::mostDownloads - 2 * 4096);
    EXPECT_TRUE(RecordStore::SaveDownload("last", {1}));
    EXPECT_FALSE(RecordStore::SaveDownload("one more", {1}));
    // Replacing a download takes no further room, so it works even at the limit.
    EXPECT_TRUE(RecordStore::SaveDownload("last", {2}));
    EXPECT_EQ(RecordStore::LoadData("last"), Bytes{2});
}

TEST_F(RecordStoreTest, MusicHasRoomBesidePicturesButNotAllOfIt) {
    ExpectError("no room");
    const auto fill = [this](const std::string &key, std::int64_t size) {
        // The file has to exist before resize_file can grow it.
        RecordStore::SaveData(key, {});
        std::filesystem::resize_file(dataFolder / key, size);
    };
    fill("pictures", RecordStore::mostDownloads / 2);
    EXPECT_TRUE(RecordStore::SaveDownload("music_0.ogg", {1}));
    // Now half the limit is pictures and a quarter music. A quarter is still free, as the picture
    // below shows, but music has used up its own share.
    fill("music_1.ogg", RecordStore::mostDownloads / 4);
    EXPECT_FALSE(RecordStore::SaveDownload("music_2.ogg", {1}));
    EXPECT_TRUE(RecordStore::SaveDownload("picture", {1}));
}
