/*
 * Feeds the client game data, picture sources and decorations, and checks what it stores and what
 * it asks for or answers. Each test builds a message block by block, lets the client receive it,
 * and then looks at the records or at the text of the messages sent.
 */
#include <filesystem>

#include "core/RecordStore.h"
#include "gfx/Image.h"
#include "host/Files.h"
#include "tests/support/PictureTest.h"
#include "world/BackgroundItem.h"

namespace {

using GameDataTest = PictureTest;

TEST_F(GameDataTest, KeepsTemplatesOnlyWhenAllCame) {
    ExpectError("game data: ");
    RecordStore::SaveData("QXdata", {1});
    MessageWriter data;
    data.WriteByte(9);
    for (std::uint8_t block = 1; block <= 5; ++block) WriteBlock(data, {block});
    Receive(-87, data);
    // With five of six blocks nothing may be stored, not even the five that came. The version then
    // reads as -1, the value for a missing record.
    EXPECT_EQ(RecordStore::LoadData("QX_dart"), std::nullopt);
    EXPECT_EQ(RecordStore::LoadInt("QXdataVersion"), -1);

    // The writer still holds the first five blocks, so this one completes the message.
    WriteBlock(data, {6});
    Receive(-87, data);
    for (std::uint8_t block = 1; const char *name : {"dart", "arrow", "effect", "image", "part", "skill"})
        EXPECT_EQ(RecordStore::LoadData(std::string("QX_") + name), Bytes{block++}) << name;
    EXPECT_EQ(RecordStore::LoadData("QXdata"), std::nullopt);
    EXPECT_EQ(RecordStore::LoadInt("QXdataVersion"), 9);
}

TEST_F(GameDataTest, AsksAgainForWhatFoundNoRoom) {
    ExpectError("no room");
    RecordStore::SaveInt("QXdataVersion", 8);
    RecordStore::SaveData("all others", {});
    // Fills the storage up to its limit. The old version must stay, or the client would take the
    // missing data for stored.
    std::filesystem::resize_file(host::Files::DataFolder() / "all others", RecordStore::mostDownloads);
    MessageWriter data;
    data.WriteByte(9);
    for (std::uint8_t block = 1; block <= 6; ++block) WriteBlock(data, {block});
    Receive(-87, data);
    EXPECT_EQ(RecordStore::LoadInt("QXdataVersion"), 8);
}

TEST_F(GameDataTest, TellsWhichPictureSourcesItKnew) {
    ExpectError("image sources: ");
    const auto answerTo = [&](const char *name) {
        MessageWriter list;
        list.WriteShort(1);
        list.WriteUtf(name);
        list.WriteByte(-3);
        Receive(-111, list);
        return sent.Take();
    };
    EXPECT_EQ(answerTo("a"), "-111: 00 00");
    // One name is known, one byte long: 61 is the letter a. Each list is remembered after it has
    // been answered.
    EXPECT_EQ(answerTo("b"), "-111: 00 01 00 01 61");
    RecordStore::SaveData("ImageSource", {0, 5});
    // The damaged record counts as nothing known, and c replaces it.
    EXPECT_EQ(answerTo("c"), "-111: 00 00");
    EXPECT_EQ(answerTo("d"), "-111: 00 01 00 01 63");
}

TEST_F(GameDataTest, BringsDecorations) {
    BackgroundItem tree;
    tree.imageId = 5;
    const auto load = [&] {
        BackgroundItem::images.Clear();
        tree.LoadPlainImage();
        // A second load while the first is under way must not send another request.
        tree.LoadPlainImage();
        return sent.Take();
    };
    EXPECT_EQ(load(), "-32: 00 05");
    MessageWriter answer;
    answer.WriteShort(5);
    WriteBlock(answer, Png(0xFF));
    Receive(-32, answer);
    EXPECT_EQ(BackgroundItem::images.Get("5")->GetRgb(0, 0), 0xFF);
    // The pictures in memory were cleared, so this one comes from storage.
    EXPECT_EQ(load(), "");

    MessageWriter checks;
    checks.WriteShort(6);
    // Six bytes cover the ids 0 to 5. The one for 5 doesn't fit the stored picture, which is
    // fetched again.
    for (int id = 0; id < 6; ++id) checks.WriteByte(126);
    Receive(-93, checks);
    EXPECT_EQ(load(), "-32: 00 05");
}

}  // namespace
