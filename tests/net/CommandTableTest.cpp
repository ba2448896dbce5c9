/*
 * Checks that handlers are found by command and first byte, that none can be registered twice, and
 * that a ping is answered.
 */
#include <gtest/gtest.h>

#include "net/Message.h"
#include "net/handler/CommandTable.h"
#include "net/handler/MessageHandler.h"
#include "tests/support/SentMessages.h"

namespace {

int first = 0, second = 0;

TEST(CommandTable, FindsTheKindOfACommandOnce) {
    CommandTable table;
    table.AddKinds(-30, {{4, [](Message &m) { first = m.Reader().ReadByte(); }}});
    table.AddKinds(-30, {{200, [](Message &m) { second = m.Reader().ReadByte(); }}});
    // The handler reads on after the kind, so 3 and 5 arrive and make 35. Kind 200 needs an
    // unsigned byte, and kind 9 has no handler and changes nothing.
    for (const Bytes &payload : {Bytes{4, 3}, Bytes{200, 5}, Bytes{9, 9}}) {
        Message message(-30, payload);
        table.Handle(message);
    }
    EXPECT_EQ(first * 10 + second, 35);

    const auto ignore = [](Message &) {};
    EXPECT_ANY_THROW(table.AddKinds(-30, {{4, ignore}}));
    table.Add({{5, ignore}});
    EXPECT_ANY_THROW(table.Add({{5, ignore}}));
}

TEST(MessageHandler, AnswersPings) {
    SentMessages sent;
    // Only the ping gets a reply; the unknown command is passed over in silence.
    Message ping(-120, {}), unknown(115, {1, 2});
    MessageHandler::Instance().OnMessage(ping);
    MessageHandler::Instance().OnMessage(unknown);
    EXPECT_EQ(sent.Take(), "-120:");
}

}  // namespace
