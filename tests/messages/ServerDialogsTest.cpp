/*
 * Plays the server with hand-built messages, answers through the menu, popup or input screen that
 * opens, and compares the bytes sent back or the text on show. Messages are put together from
 * single bytes and texts and handed to the canvas fixture. The dialogs are shared static objects,
 * so a check may start with what the one before left open, and the order inside a test matters.
 */
#include "actors/AuraCharacter.h"
#include "actors/MagicTree.h"
#include "actors/NpcTemplate.h"
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "core/GameTime.h"
#include "core/MessageWriter.h"
#include "screens/CommandMenu.h"
#include "screens/GameScreen.h"
#include "screens/InfoPopup.h"
#include "screens/InputDialogScreen.h"
#include "screens/hud/NoticeBubble.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/SentMessages.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/ScreenBase.h"
#include "ui/TextInputDialog.h"
#include "world/World.h"

namespace {

struct ServerDialogsTest : CanvasTest {
    // A server message: numbers are bytes, texts come with their length.
    struct Part {
        // Both constructors are implicit, so a brace list can mix numbers and texts: {0, 9, "Mua"}
        // becomes 00 09 00 03 4D 75 61.
        Part(int byte) : bytes{static_cast<std::uint8_t>(byte)} {}
        Part(const char *text) {
            MessageWriter writer;
            writer.WriteUtf(text);
            bytes = writer.ToByteArray();
        }
        Bytes bytes;
    };
    // Hides the fixture's own Receive, which is why the call below has to name CanvasTest.
    static void Receive(int command, std::initializer_list<Part> parts) {
        Bytes payload;
        for (auto &part : parts) payload.insert(payload.end(), part.bytes.begin(), part.bytes.end());
        CanvasTest::Receive(command, payload);
    }
};

TEST_F(ServerDialogsTest, AnswersWhatTheServerAsks) {
    Receive(88, {"Tên mới", 1, 2});
    Dialogs::textInput->field->SetText("Mây");
    Dialogs::textInput->centreCommand->Perform();
    // The two bytes after the title come back first. The length is 4 for three letters because it
    // counts UTF-8 bytes.
    EXPECT_EQ(sent.Take(), "88: 01 02 00 04 4D C3 A2 79");

    // Each choice brings a two-byte number, and that number is the answer: row 1 sends 00 08, not
    // 01.
    Receive(27, {"", 2, "một", 0, 7, "hai", 0, 8});
    CommandMenu::instance->selectedIndex = 1;
    CommandMenu::instance->PerformSelected();
    EXPECT_EQ(sent.Take(), "27: 00 08");
    Receive(47, {});
    Step();
    EXPECT_FALSE(CommandMenu::instance->isOpen) << "nobody waits for an answer any more";

    // Here the answer is the number of the question, 00 09, followed by the chosen row.
    Receive(32, {0, 9, "Cậu muốn mua gì?", 2, "Mua", "Thôi", 0, 0});
    CommandMenu::instance->selectedIndex = 0;
    CommandMenu::instance->PerformSelected();
    EXPECT_EQ(sent.Take(), "32: 00 09 00");

    // Another question takes the place of one that is still open.
    Receive(32, {0, 8, "Cậu đi đâu thế?", 2, "Về nhà", "Ra biển", 0, 0});
    CommandMenu::instance->selectedIndex = 1;
    CommandMenu::instance->PerformSelected();
    EXPECT_EQ(sent.Take(), "32: 00 08 01");

    // What somebody always has to say may have more below it.
    const auto guide = Make<AuraCharacter>(0, Character::Standing, 0, 0, 9, 0);
    guide->npcTemplate = Make<NpcTemplate>();
    guide->npcTemplate->menu = {{"Hỏi"}, {"Mua", "Áo", "Quần"}};
    Player::Me()->focusAura = guide;
    Receive(33, {});
    // Row 1 has entries below it, so choosing it only leads on to them; row 0 is then taken there.
    // The one reply holds the guide's 9 and both rows.
    for (const int row : {1, 0}) {
        CommandMenu::instance->selectedIndex = row;
        CommandMenu::instance->isOpen = false;  // as it is by then
        CommandMenu::instance->PerformSelected();
    }
    EXPECT_EQ(sent.Take(), "22: 09 01 00");

    // Without answers it can only be closed.
    Receive(32, {0, 8, "Trời sắp mưa rồi.", 0, 0, 0});
    ASSERT_TRUE(InfoPopup::pagedPopup);
    EXPECT_EQ(InfoPopup::pagedPopup->centreCommand->caption, "Đóng");
    InfoPopup::CloseAll();

    // What came before the message broke off can be chosen.
    World::magicTree = Make<MagicTree>(0, 0, 0, 0, 4, 0);
    // The last two bytes announce a text of nine bytes that never comes.
    Receive(-34, {1, "Thu hoạch", 0, 9});
    CommandMenu::instance->selectedIndex = 0;
    CommandMenu::instance->PerformSelected();
    EXPECT_EQ(sent.Take(), "22: 04 00 00");
    CommandMenu::instance->Drop();

    Receive(-125, {"Thẻ", 2, "Số seri", 0, "Mật khẩu", 2});
    auto screen = InputDialogScreen::Instance();
    EXPECT_EQ(ScreenBase::current, screen);
    EXPECT_EQ(screen->fields[1]->placeholder, "Mật khẩu");
    // A count of 255 with no field behind it: the screen still has two fields.
    Receive(-125, {"Hỏng", 255});
    EXPECT_EQ(InputDialogScreen::Instance()->fields.size(), 2u);
}

TEST_F(ServerDialogsTest, TakesATaskWithoutCounts) {
    // The message ends after its only step, and the task must be made all the same.
    Receive(40, {0, 7, 0, "Săn ốc", "Ba con", 1, "Đi săn", 5, 0, 1, ""});
    ASSERT_TRUE(Player::Me()->task);
    EXPECT_EQ(Player::Me()->task->stepTexts, Array<std::string>{"Đi săn"});
}

TEST_F(ServerDialogsTest, SaysWhatTheServerSays) {
    // The text is split at the line break, so the first page holds "một" alone.
    Receive(38, {0, 5, "một\nhai", 0, 0});
    EXPECT_EQ(InfoPopup::pagedPopup->lines, Array<std::string>{"một"});
    InfoPopup::CloseAll();
    Receive(-70, {0, 5, "dài", 1, "gói", "Nạp"});
    EXPECT_EQ(InfoPopup::scrollingPopup->leftCommand->caption, "Nạp");
    Receive(-25, {"Xin chào"});
    EXPECT_EQ(NoticeBubble::noticeBubble->speech.texts.LastElement()->text, "Xin chào");
}

// The system itself hushes notices while it speaks.
TEST_F(ServerDialogsTest, NoticesGoOnWhenTheSystemHasSpoken) {
    ScreenBase::current = GameScreen::Instance();
    Receive(38, {0, 5, "một", 0, 0});
    for (int i = 0; i < 30; ++i) Step();
    Keys::pressed[GameKey::Fire] = true;
    NoticeBubble::ShowNotice("Xin chào");
    // The clock has to move along with the steps, so that the notice can run its course once Fire
    // has dealt with the popup.
    for (int i = 0; i < 300; ++i) {
        host::Clock::Advance(GameTime::stepMillis);
        Step();
    }
    EXPECT_TRUE(NoticeBubble::noticeBubble->speech.texts.IsEmpty());
}

}  // namespace
