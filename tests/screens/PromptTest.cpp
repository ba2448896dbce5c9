/*
 * Drives the prompt for a line of text through chat, thresholds and the panels' questions, and
 * checks who gets the keys, when it closes and when other windows may come up. The tests act as a
 * player does, with keys, taps and words said to the practice world, then read the shared
 * InputPrompt or wait for a request or a text on the screen. TypedText makes the same journey to
 * another map once for each way to start writing.
 */
#include "actors/Character.h"
#include "app/MainCanvas.h"
#include "auto/DiscipleBeans.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "host/Labels.h"
#include "screens/GameScreen.h"
#include "screens/GameWindows.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/hud/ChatHistory.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "tests/support/WorldTest.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/GameKey.h"
#include "ui/KeyCode.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"
#include "windows/RewardWindow.h"

namespace {

class PromptTest : public WorldTest {
protected:
    PromptTest() { Enter(village, {300, 200}); }

    // Keeps the pointer down on a label until the condition holds, and for 10 steps more, so a
    // button that goes on acting too long is caught. The label must be on the screen, as the
    // result of Find is used unchecked; its place is in picture pixels and is divided by the zoom.
    void Hold(const std::string &button, const std::function<bool()> &until) {
        Step(60);  // after another tap
        const host::Point place = *host::Labels::Find(button);
        const int x = static_cast<int>(place.x) / GraphicsContext::zoom,
                  y = static_cast<int>(place.y) / GraphicsContext::zoom;
        MainCanvas::Instance()->PointerPressed(x, y);
        StepUntil(until);
        Step(10);
        MainCanvas::Instance()->PointerReleased(x, y);
        Step(10);
    }

    const Ref<GameScreen> game = GameScreen::Instance();
};

TEST_F(PromptTest, AsksForThresholdsUntilTheyFit) {
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    const std::string ofHealth = "Nhập % ngưỡng HP đệ muốn buff", ofEnergy = "Nhập % ngưỡng MP đệ muốn buff";
    // Each text is followed by the title expected after it. 0, 101 and abc are refused and the
    // question about HP stays; 100 is taken and leads to MP, where 0 is refused again.
    const struct {
        const char *text;
        const std::string &next;
    } steps[] = {{"0", ofHealth}, {"101", ofHealth}, {"abc", ofHealth}, {"100", ofEnergy}, {"0", ofEnergy}};
    DiscipleBeans::AskWhenWeak();
    EXPECT_EQ(prompt->title, ofHealth);
    const auto answer = [&](const std::string &text) {
        prompt->field->SetText(text);
        prompt->sendCommand->Perform();
    };
    for (const auto &[text, next] : steps) {
        answer(text);
        EXPECT_EQ(prompt->title, next) << text;
        EXPECT_TRUE(prompt->isShown) << text;
    }
    answer("35");
    EXPECT_FALSE(prompt->isShown);
    EXPECT_EQ(RecordStore::LoadInt("HPde"), 100);
    EXPECT_EQ(DiscipleBeans::mpPercent, 35);
    // The same prompt now serves the chat: the line has to go out as talk and not to the
    // thresholds' callback.
    GameScreen::AskForChat();
    answer("xin chào");
    AwaitRequest("xin chào");
}

// As a held Backspace does, and the line stays for something else.
TEST_F(PromptTest, AHeldButtonDeletesOnAndOn) {
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    const auto dialog = Make<TextInputDialog>("?", nullptr, TextField::MODE_ANY);
    const struct {
        const char *name;
        std::function<void()> open;
        Ref<TextField> field;
        std::function<bool()> isOpen;
    } lines[] = {{"chat", GameScreen::AskForChat, prompt->field, [&] { return prompt->isShown; }},
                 {"dialog", [&] { Dialogs::Open(dialog); }, dialog->field,
                  [&] { return Dialogs::current == dialog; }}};
    for (const auto &line : lines) {
        SCOPED_TRACE(line.name);
        line.open();
        line.field->SetText("xin chào cả làng, hôm nay ai đi săn ốc không");
        // Hold stays on the button for 10 steps after the text is empty, and the line must still
        // be open after them.
        Hold("Xóa", [&] { return line.field->GetText().empty(); });
        EXPECT_TRUE(line.isOpen());
        Dialogs::End();
        prompt->Close();
    }
}

TEST_F(PromptTest, ItsButtonLeadsOutWhereverTheCaretStands) {
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    GameScreen::AskForChat();
    Step(60);
    prompt->field->SetText("ốc");
    PressKey(KeyCode::Home);
    // The caret stands at the start, where Backspace finds nothing to delete. The button has to
    // get through the text all the same and turn into Đóng, or Hold below finds no such label.
    PressKey(KeyCode::Backspace);
    EXPECT_EQ(prompt->field->GetText(), "ốc");
    for (int tap = 0; tap < 3; ++tap) Tap("Xóa");
    constexpr int slowly = 1000;
    // A press that lasts longer than a second must still close the prompt.
    Hold("Đóng", [] { return GameTime::now > Pointer::pressedAt + slowly; });
    EXPECT_FALSE(prompt->isShown);
}

// Or whoever waits for its line would wait for ever.
TEST_F(PromptTest, EndsWithItsPanel) {
    PlayerPanel::Open();
    PlayerPanel::Ask({"Nhập tên bang"}, nullptr);
    Step(60);
    GameWindows::CloseAll();
    EXPECT_FALSE(InputPrompt::Asking());
    GamePanel::Open(GamePanel::Page::Main);
    GamePanel::Ask({"Số lượng"}, nullptr);
    Step(60);
    OnLeavingGame::ForgetAll();
    EXPECT_FALSE(InputPrompt::Asking());
}

TEST_F(PromptTest, OfAPanelHidesNoRefusal) {
    GamePanel::Open(GamePanel::Page::Main);
    GamePanel::Ask({"Số lượng"}, nullptr);
    Step(60);
    Type("12");
    // The same word has to wait for the end of a chat line in
    // IsWrittenToItsEndBeforeAnybodySpeaks. Here its answer must show while the 12 is still
    // unsent.
    world.Say("báo");
    Await("Cổng làng đóng lúc mặt trời lặn.");
}

TEST_F(PromptTest, AFormWaitsForTheLineThatIsBeingWritten) {
    constexpr int form = -125;
    GameScreen::AskForChat();
    Step();
    Type("xin");
    Receive(form, practice::Payload().Text("Mã bảo vệ").Byte(1).Text("Mã").Byte(1).GetBytes());
    Step();
    Type(" chào");
    EXPECT_EQ(InputPrompt::Instance()->field->GetText(), "xin chào");
    // Nobody ends the line here: the form has to come up by itself once the typing has stopped.
    Await("Mã bảo vệ");
}

// What opens meanwhile has all keys and taps; then the text is there again.
TEST_F(PromptTest, WaitsUnderWhatCoversIt) {
    // The key is the one that closes the cover. It comes last in the loop below, after two keys
    // that would change the text if they reached the prompt.
    const struct {
        const char *name;
        std::function<void()> open;
        std::function<bool()> isOpen;
        int key;
    } covers[] = {
        {"question", [] { Dialogs::ShowOk("?"); }, [] { return bool(Dialogs::current); }, KeyCode::Enter},
        {"gift", [] { RewardWindow::ShowReceived({}); }, RewardWindow::IsOpen, KeyCode::RightSoft},
        {"panel", [] { GamePanel::Open(GamePanel::Page::Main); }, [] { return GamePanel::instance->isShown; },
         KeyCode::RightSoft},
    };
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    GameScreen::AskForChat();
    Step();
    Type("xin chào");
    Step(100);  // and they pause
    for (const auto &cover : covers) {
        SCOPED_TRACE(cover.name);
        cover.open();
        Step(30);
        for (int key : {int{'q'}, KeyCode::Backspace, cover.key}) PressKey(key);
        Step(30);
        EXPECT_FALSE(cover.isOpen());
        EXPECT_TRUE(prompt->IsListening());
        EXPECT_EQ(prompt->field->GetText(), "xin chào");
    }
    PressKey(KeyCode::Enter);
    AwaitRequest("xin chào");
}

// Whoever is writing isn't interrupted, nor does their Enter answer what they haven't read.
TEST_F(PromptTest, IsWrittenToItsEndBeforeAnybodySpeaks) {
    // What is said to the world, and a part of its reply. The reply comes during the pause in the
    // line, must not take the Enter that sends it, and shows only afterwards.
    const std::pair<const char *, const char *> words[] = {
        {"trang", "Chào mừng"}, {"báo", "Cổng làng"}, {"hỏi", "chú mèo"}};
    for (const auto &[word, said] : words) {
        GameScreen::AskForChat();
        Step();
        Type("xin ");
        world.Say(word);
        Step(30);
        Type("chào");
        PressKey(KeyCode::Enter);
        AwaitRequest("xin chào");
        Await(said);
        // Puts away what was said, so that the next round can open its line.
        PressKey(KeyCode::Enter);
        Step(30);
    }
}

// The question comes in the same moment.
TEST_F(PromptTest, SendsTheLineThatWasEnded) {
    GameScreen::AskForChat();
    Step();
    Type("xin chào");
    // Only the key event, with no Step after it, so the question opens before another step has
    // run.
    MainCanvas::Instance()->KeyPressed(KeyCode::Enter);
    Dialogs::ShowOk("?");
    AwaitRequest("xin chào");
    Await("?");
}

TEST_F(PromptTest, LineOfTalkOffersItsLinkOrItsName) {
    // A link runs from its beginning to the end of the line, spaces included; a name runs from the
    // @ to the next space or the end. Other lines must give two empty texts, which also shows that
    // the choice before is forgotten.
    const struct {
        const char *line, *link, *name;
    } cases[] = {{"> Xem http://lang.example/hoi nhé", "http://lang.example/hoi nhé", ""},
                 {"> https://lang.example", "https://lang.example", ""},
                 {"> @Lan đi đâu thế", "", "Lan"},
                 {"> @Lan", "", "Lan"},
                 {"> chào cả làng", "", ""},
                 {">", "", ""}};
    for (const auto &test : cases) ChatHistory::chatHistoryLines.push_back(test.line);
    ChatHistory::chatHistoryShown = true;
    for (const auto &test : cases) {
        Keys::pressed[GameKey::Down] = true;
        ChatHistory::UpdateChatHistory();
        EXPECT_EQ(ChatHistory::selectedLink, test.link) << test.line;
        EXPECT_EQ(ChatHistory::selectedName, test.name) << test.line;
    }
    Keys::pressed[GameKey::Down] = true;  // around to the first
    ChatHistory::UpdateChatHistory();
    game->centreCommand->Perform();
    Await("http://lang.example/hoi");
    Tap("Không");
}

struct Field {
    const char *name;
    // A plain function pointer, so the lambdas in the table can't capture anything. The table is
    // made before any fixture exists, which is why the world is handed in.
    void (*open)(practice::World &world);

    // GoogleTest finds this by its name and prints the parameter with it. Without it a failure
    // would show the bytes of the struct.
    friend void PrintTo(const Field &field, std::ostream *out) { *out << field.name; }
};

class TypedText : public WorldTest, public testing::WithParamInterface<Field> {};

TEST_P(TypedText, OutlivesTheWayToAnotherMap) {
    Enter(meadow, {300, 400});
    Step(60);
    GetParam().open(world);
    Step(60);
    Type("xin chào");
    world.Say("ra đảo");
    Await("Rừng Xương");
    EXPECT_TRUE(Shows("xin chào"));
}

const Field fields[] = {
    {"Chat", [](practice::World &) { GameScreen::AskForChat(); }},
    {"Form", [](practice::World &world) { world.Say("nhập"); }},
    {"Question", [](practice::World &world) { world.Say("hỏi"); }},
    {"Panel",
     [](practice::World &) {
         GamePanel::Open(GamePanel::Page::Messages);
         MessagesPage::AskWorldChat(*GamePanel::instance);
     }},
};

// With an empty prefix the tests are called after TypedText alone. The names become part of the
// test names, so they must be unique and hold only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(, TypedText, testing::ValuesIn(fields),
                         [](const auto &field) { return field.param.name; });

}  // namespace
