#include <functional>

#include "app/MainCanvas.h"
#include "gfx/Screen.h"
#include "tests/support/CanvasTest.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"

namespace {

// Answers that can be told apart by what is sent.
constexpr int yes = CanvasAction::Reply76, no = CanvasAction::Reply77;
const std::string saysYes = "76: 00 00 00 01", saysNo = "77: 00 00 00 02";

Ref<Command> Button(int action, int number) {
    return Make<Command>("?", MainCanvas::Instance(), action, number);
}

class DialogsTest : public CanvasTest {
protected:
    struct Dialog {
        const char *name;
        std::function<void()> open;
        std::string onFire, onLeft, onRight;  // "closes" when it only goes
    };
    const std::vector<Dialog> dialogs = {
        {"ok", [] { Dialogs::ShowOk("?"); }, "closes"},
        {"action", [] { Dialogs::ShowAction("?", yes, 1); }, saysYes},
        {"yes or no", [] { Dialogs::ShowYesNo("?", Button(yes, 1), Button(no, 2)); }, "", saysYes, saysNo},
        {"confirm", [] { Dialogs::ShowConfirm("?", yes, 1, no, 2); }, saysYes, saysYes, saysNo},
        {"text", [] { Dialogs::Open(Make<TextInputDialog>("?", Button(yes, 1), TextField::MODE_ANY)); },
         saysYes, "closes"},
    };

    std::string Outcome() {
        std::string said = sent.Take();
        if (said.empty() && !Dialogs::current) said = "closes";
        Dialogs::End();
        return said;
    }
};

TEST_F(DialogsTest, KeysPressTheirButtons) {
    for (const Dialog &dialog : dialogs) {
        const std::pair<int, std::string> keys[] = {
            {KeyCode::Enter, dialog.onFire}, {KeyCode::F1, dialog.onLeft}, {KeyCode::F2, dialog.onRight}};
        for (const auto &[key, expected] : keys) {
            SCOPED_TRACE(fmt::format("{}, key {}", dialog.name, key));
            dialog.open();
            PressKey(key);
            EXPECT_EQ(Outcome(), expected);
        }
    }
}

// No button may do the work of the one that is seen under the finger.
TEST_F(DialogsTest, TapsPressWhatTheyHit) {
    const int row = Screen::height - 28;
    for (const Dialog &dialog : dialogs) {
        for (int x = 0; x < Screen::width; ++x) {
            dialog.open();
            const auto &shown = Dialogs::current;
            const std::pair<Ref<Command>, std::string> buttons[] = {{shown->leftCommand, dialog.onLeft},
                                                                    {shown->centreCommand, dialog.onFire},
                                                                    {shown->rightCommand, dialog.onRight}};
            std::string expected;
            for (int place = 0; place < 3; ++place) {
                const auto &[button, outcome] = buttons[place];
                if (!button || button->caption.empty()) continue;
                const int left = button->IsPlaced() ? button->x : place * (Screen::width - button->width) / 2;
                if (x >= left && x <= left + button->width) expected = outcome;
            }
            Tap(x, row);
            ASSERT_EQ(Outcome(), expected) << dialog.name << ", " << x;
        }
    }
}

TEST_F(DialogsTest, NothingIsAgreedToByComingBack) {
    for (const Dialog &dialog : dialogs) {
        SCOPED_TRACE(dialog.name);
        dialog.open();
        MainCanvas::isResumed = true;
        Step();
        EXPECT_EQ(Outcome(), dialog.onLeft == "closes" ? "closes" : "");
    }
}

// One tap or key does one thing, also when its place is taken by the next question.
TEST_F(DialogsTest, TheNextQuestionWaitsForItsOwnAnswer) {
    const auto askTwice = [] { Dialogs::ShowAction("?", CanvasAction::AskForCode, {}); };
    askTwice();
    PressKey(KeyCode::Enter);
    EXPECT_EQ(Dialogs::current, Dialogs::textInput);
    askTwice();
    Tap(Screen::halfWidth, Screen::height - 28);
    Step();
    EXPECT_EQ(Dialogs::current, Dialogs::textInput);
}

TEST_F(DialogsTest, UnreadWordsComeBackAfterWhatIsUnderWay) {
    Dialogs::ShowOk("?");
    const Ref<DialogBase> words = Dialogs::current;
    Dialogs::ShowWaiting();
    Dialogs::ShowNotice("...");
    EXPECT_NE(Dialogs::current, words);
    Dialogs::EndNotice();
    EXPECT_EQ(Dialogs::current, words);
    PressKey(KeyCode::Enter);
    EXPECT_FALSE(Dialogs::current);
}

TEST_F(DialogsTest, WordsWaitForTheTextThatIsBeingTyped) {
    Dialogs::Open(Make<TextInputDialog>("?", Button(CanvasAction::CloseDialog, 1), TextField::MODE_ANY));
    Dialogs::textInput->field->TextTyped("mai");
    Dialogs::ShowOk("!");
    EXPECT_EQ(Dialogs::current, Dialogs::textInput);
    PressKey(KeyCode::Enter);
    EXPECT_TRUE(Dialogs::current && Dialogs::current != Dialogs::textInput);
}

TEST_F(DialogsTest, LinesAreAskedForInTurn) {
    const auto ask = [](const char *text) {
        const auto agree = Button(CanvasAction::CloseDialog, 1);
        Dialogs::Open(Make<TextInputDialog>(text, agree, TextField::MODE_ANY));
    };
    for (const char *text : {"1", "2", "3"}) ask(text);
    Dialogs::textInput->field->TextTyped("mai");
    Dialogs::EndQuestions();  // on another map nobody wants to know the others
    ask("4");
    EXPECT_EQ(Dialogs::textInput->field->GetText(), "mai");
    PressKey(KeyCode::Enter);
    ASSERT_TRUE(Dialogs::current);
    EXPECT_EQ(Dialogs::current->lines, Array<std::string>{"4"});
    PressKey(KeyCode::Enter);
    EXPECT_FALSE(Dialogs::current);
}

TEST_F(DialogsTest, CodesAreSentWhenTheyAreSixDigits) {
    const struct {
        const char *typed;
        int action;
        const char *sent;
    } codes[] = {
        {"123456", CanvasAction::SetCode, "-28: 25 00 01 E2 40"},
        {"12345", CanvasAction::SetCode, ""},
        {"12345a", CanvasAction::SetCode, ""},
        {"+12345", CanvasAction::SetCode, ""},
        {" 42 ", CanvasAction::Number39, "-28: 27 00 00 00 2A"},
        {"secret", CanvasAction::Number39, ""},
        {"99999999999", CanvasAction::Number39, ""},
    };
    for (const auto &code : codes) {
        SCOPED_TRACE(code.typed);
        Dialogs::textInput->field->SetText(code.typed);
        MainCanvas::Instance()->PerformAction(code.action, {});
        EXPECT_EQ(sent.Take(), code.sent);
        EXPECT_FALSE(HasLogged(code.typed));
    }
}

}  // namespace
