/*
 * Checks how commands find their handlers: by stage and command number, by the first payload byte
 * where a command is split into kinds, and in the shared handler that replies to the server. The
 * lambdas leave what they read in two globals, which the assertions fold into one number.
 */
#include <gtest/gtest.h>

#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/MessageHandler.h"
#include "tests/support/SentMessages.h"

namespace {

int first = 0, second = 0;

TEST(CommandTable, LetsLaterStagesReadOn) {
    CommandTable table;
    table.Add(CommandTable::Stage::Main, {{-128, [](Message &m) { first = m.Reader().ReadByte(); }}});
    table.Add(CommandTable::Stage::Late, {{-128, [](Message &m) { second = m.Reader().ReadByte(); }}});
    Message message(-128, {7, 9});
    table.Handle(CommandTable::Stage::Early, message);
    table.Handle(CommandTable::Stage::Main, message);
    table.Handle(CommandTable::Stage::Late, message);
    // Main reads 7 and Late goes on with 9, which gives 79. A reader that started over for each
    // stage would give 77.
    EXPECT_EQ(first * 10 + second, 79);
}

TEST(CommandTable, FindsTheKindOfACommandOnce) {
    using Stage = CommandTable::Stage;
    CommandTable table;
    table.AddKinds(Stage::Main, -30, {{4, [](Message &m) { first = m.Reader().ReadByte(); }}});
    table.AddKinds(Stage::Main, -30, {{200, [](Message &m) { second = m.Reader().ReadByte(); }}});
    for (const Bytes &payload : {Bytes{4, 3}, Bytes{200, 5}, Bytes{9, 9}}) {
        Message message(-30, payload);
        table.Handle(Stage::Main, message);
    }
    // The kind byte is consumed before the handler runs, so 3 and 5 are read. The payload of kind
    // 9 finds no handler and changes neither global.
    EXPECT_EQ(first * 10 + second, 35);

    const auto ignore = [](Message &) {};
    // A command and kind may be registered once in a stage.
    EXPECT_ANY_THROW(table.AddKinds(Stage::Main, -30, {{4, ignore}}));
    table.Add(Stage::Main, {{5, ignore}});
    table.Add(Stage::Late, {{5, ignore}});
    EXPECT_ANY_THROW(table.Add(Stage::Main, {{5, ignore}}));
}

TEST(MessageHandler, AnswersPings) {
    SentMessages sent;
    Message ping(-120, {}), unknown(115, {1, 2});
    MessageHandler::Instance().OnMessage(ping);
    MessageHandler::Instance().OnMessage(unknown);
    EXPECT_EQ(sent.Take(), "-120:");
}

}  // namespace
