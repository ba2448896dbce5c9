/*
 * Writes values with MessageWriter and reads them back with MessageReader, so both must agree on
 * big-endian numbers and on texts that carry their length in two bytes. A read that asks for more
 * than is left has to end in Failure, and a refused write has to leave the writer as it was.
 */
#include <gtest/gtest.h>

#include "core/Failure.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/MessageWriter.h"
#include "core/TextFormat.h"

namespace {

TEST(Codecs, WriteAndReadTheSameBytes) {
    MessageWriter writer;
    writer.WriteShort(-2);
    writer.WriteInt(-3);
    writer.WriteByte(1);
    writer.WriteUtf("é");
    writer.WriteBytes(Bytes{0x3F, 0x80});
    // The 2 before C3 A9 is the length of "é" in bytes, not in characters.
    EXPECT_EQ(writer.ToByteArray(),
              (Bytes{0xFF, 0xFE, 0xFF, 0xFF, 0xFF, 0xFD, 1, 0, 2, 0xC3, 0xA9, 0x3F, 0x80}));

    MessageReader reader(writer.ToByteArray());
    reader.Mark();
    EXPECT_EQ(reader.ReadShort(), -2);
    // Back at the mark, the same FF FE is read without a sign: 65536 - 2 = 65534.
    reader.Reset();
    EXPECT_EQ(reader.ReadUnsignedShort(), 65534);
    EXPECT_EQ(reader.ReadInt(), -3);
    EXPECT_TRUE(reader.ReadBoolean());
    EXPECT_EQ(reader.ReadUtf(), "é");
    EXPECT_EQ(reader.ReadByte(), 0x3F);
    // The 0x80 reads as false, so ReadBoolean doesn't take every nonzero byte for true.
    EXPECT_FALSE(reader.ReadBoolean());
    EXPECT_EQ(reader.Available(), 0);
    EXPECT_EQ(MessageReader({0x80, 0, 0, 0, 0, 0, 0, 1}).ReadLong(), INT64_MIN + 1);
}

TEST(Codecs, RefuseWhatDoesNotFit) {
    struct {
        const char *name;
        Bytes bytes;
        void (*read)(MessageReader &);
    } cases[] = {
        {"nothing left", {}, [](MessageReader &reader) { reader.ReadByte(); }},
        {"half a number", {1, 2, 3}, [](MessageReader &reader) { reader.ReadInt(); }},
        {"text longer than the rest", {0, 3, 'a', 'b'}, [](MessageReader &reader) { reader.ReadUtf(); }},
        {"text of negative length", {0xFF, 0xFF, 'a'}, [](MessageReader &reader) { reader.ReadUtf(); }},
        {"negative length", {1}, [](MessageReader &reader) { reader.ReadBytes(INT32_MIN); }},
    };
    for (auto &[name, bytes, read] : cases) {
        MessageReader reader(bytes);
        EXPECT_THROW(read(reader), Failure) << name;
        // A failed read uses up the rest: the three bytes of half an int are gone, too, so a
        // caller can't go on from the middle of a value.
        EXPECT_EQ(reader.Available(), 0) << name;
        EXPECT_THROW(reader.ReadByte(), Failure) << name;
    }

    MessageWriter writer;
    // A signed two-byte length ends at 32767, one less than this text has.
    EXPECT_THROW(writer.WriteUtf(std::string(32768, 'a')), Failure);
    EXPECT_TRUE(writer.ToByteArray().empty());
}

TEST(Codecs, BlocksOfBytes) {
    auto block = [](Bytes bytes) { return TextFormat::ReadMessageBytes(*Make<Message>(1, bytes)); };
    EXPECT_EQ(block({0, 0, 0, 2, 7, 8, 9}), (Bytes{7, 8}));
    // The announced byte is there, and still a block of one byte counts as none.
    EXPECT_EQ(block({0, 0, 0, 1, 7}), std::nullopt);
    EXPECT_EQ(block({0x7F, 0xFF, 0xFF, 0xFF, 7}), std::nullopt);
}

}  // namespace
