/*
 * Opens whatever asks the player for texts, fills it in by keys or by taps, and compares the bytes
 * that go out and the screen that is left. The forms are full screens that must lead back to the
 * one behind them; the dialog and the prompt lie over a screen and only have to close. Tests of
 * the prompt first put a Game in place, whose Update runs nothing but the prompt.
 */
#include <functional>

#include "app/MainCanvas.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "screens/InputDialogScreen.h"
#include "screens/InputPrompt.h"
#include "screens/TwoFieldScreen.h"
#include "screens/login/LoginScreen.h"
#include "tests/support/CanvasTest.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"

namespace {

// Whatever asks the player for texts: it must open, take them, answer and go.
class QuestionsTest : public CanvasTest {
protected:
    static void Type(const std::string &text) { MainCanvas::Instance()->TextTyped(text); }
    static void Tap(const TextField &field) { CanvasTest::Tap(field.x + 30, field.y + 10); }
    static void Tap(const Command &button) {
        if (button.IsPlaced()) return CanvasTest::Tap(button.x + 10, button.y + 10);
        CanvasTest::Tap(Screen::halfWidth, Screen::height - 10);  // the middle of the bar
    }
    // Only for use while a form is the current screen.
    static const Array<Ref<TextField>> &Fields() { return ScreenBase::current.As<FormScreen>()->fields; }

    struct Form {
        const char *name;
        std::function<void()> open;
        // The command, then the bytes of its message. Both end with the two texts, each after its
        // length in two bytes: đ is 00 02 C4 91 and 2 is 00 01 32.
        std::string answer;
    };
    const std::vector<Form> forms = {
        {"top-up card", [] { TwoFieldScreen::Instance()->SwitchToMe(); }, "-28: 10 00 02 C4 91 00 01 32"},
        {"the server's questions",
         [] {
             InputDialogScreen::Instance()->Layout("?", 2);
             InputDialogScreen::Instance()->SwitchToMe();
         },
         "-125: 02 00 02 C4 91 00 01 32"},
    };
};

TEST_F(QuestionsTest, FormsAreFilledInByKeysAndByTaps) {
    for (const Form &form : forms) {
        for (bool byKeys : {true, false}) {
            SCOPED_TRACE(std::string(form.name) + (byKeys ? " by keys" : " by taps"));
            // Two different screens, so a form that leads back to a fixed one fails in one of the
            // rounds.
            const Ref<ScreenBase> behind =
                byKeys ? GameScreen::Instance() : Ref<ScreenBase>(LoginScreen::instance);
            ScreenBase::current = behind;
            form.open();
            Step();
            for (const char *text : {"đ", "2"}) {
                // Sent too early on purpose: at first both fields are empty, in the second round
                // only the second one. Either must bring up a dialog instead of a message.
                PressKey(KeyCode::Enter);
                EXPECT_TRUE(Dialogs::current) << "a field is empty";
                Dialogs::End();
                Step();
                // The comparison serves as the index: đ begins with another byte than '2' and goes
                // into field 0, the 2 into field 1.
                const Ref<TextField> field = Fields()[text[0] == '2'];
                if (!byKeys) Tap(*field);
                // There is no key for the first field, since it must listen as soon as the form is
                // open.
                if (byKeys && text[0] == '2') PressKey(KeyCode::Tab);
                Type(text);
            }
            sent.Take();  // where the player has come to stand meanwhile
            const Ref<Command> button = ScreenBase::current->centreCommand;
            byKeys ? PressKey(KeyCode::Enter) : Tap(*button);
            EXPECT_EQ(sent.Take(), form.answer);
            EXPECT_EQ(ScreenBase::current, behind);

            // Opened again, the form must have forgotten the texts it has sent, and its left
            // command leads back as well.
            form.open();
            EXPECT_EQ(Fields()[0]->GetText(), "");
            Tap(*ScreenBase::current->leftCommand);
            EXPECT_EQ(ScreenBase::current, behind);
        }
    }
}

TEST_F(QuestionsTest, AFormThatReplacesAnotherLeadsBackPastIt) {
    const Ref<ScreenBase> behind = ScreenBase::current;
    // The first form is opened again over the second. Going back must end at the screen from
    // before all three, not at one of the forms.
    for (int i : {0, 1, 0}) forms[i].open();
    Tap(*ScreenBase::current->leftCommand);
    EXPECT_EQ(ScreenBase::current, behind);
}

TEST_F(QuestionsTest, TheDialogListensEachTimeItOpens) {
    const auto yes = Make<Command>("?", MainCanvas::Instance(), CanvasAction::Reply88, 1);
    for (bool byKeys : {true, false, true}) {
        Dialogs::Open(Make<TextInputDialog>("?", yes, TextField::MODE_ANY));
        // A tap beside the field must not stop it from listening to what is typed next.
        CanvasTest::Tap(5, 5);
        Type("đ2");
        PressKey(KeyCode::Backspace);
        byKeys ? PressKey(KeyCode::Enter) : Tap(*yes);
        // Backspace has taken the 2 away, so the message ends with đ alone, after its length of
        // two bytes.
        EXPECT_EQ(sent.Take(), "88: 00 01 00 02 C4 91");
        EXPECT_FALSE(Dialogs::current);
    }
}

struct Game : GameScreen {
    // Takes the place of the shared game screen, so that code which looks for the instance finds
    // this one.
    Game() { GameScreen::instance = this; }
    void Update() override { InputPrompt::Instance()->Update(); }
};

TEST_F(QuestionsTest, ThePromptClosesBeforeItsAnswerAsksForTheNext) {
    ScreenBase::current = Make<Game>();
    const auto prompt = InputPrompt::Instance();
    std::string heard;
    prompt->Ask({}, [&](const std::string &text) {
        heard += text;
        // Asked from inside the first answer. If the prompt closed after calling back instead of
        // before, it would close this new question.
        prompt->Ask({.title = "Nhập số lượng", .isNumber = true},
                    [&](const std::string &amount) { heard += amount; });
    });
    Step();
    for (const auto &[text, hears, isShown] :
         {std::tuple("chào", "chào", true), {"15", "chào15", false}, {"ạ", "chào15", false}}) {
        Type(text);
        PressKey(KeyCode::Enter);
        EXPECT_EQ(heard, hears);
        EXPECT_EQ(prompt->isShown, isShown);
    }
}

TEST_F(QuestionsTest, BackspaceEmptiesThePromptAndThenClosesIt) {
    ScreenBase::current = Make<Game>();
    const auto prompt = InputPrompt::Instance();
    prompt->Ask({}, [](const std::string &text) { ADD_FAILURE() << text; });
    Step();
    Type("ếứ");
    // One Backspace takes a whole letter, though ế and ứ have three bytes each. The second leaves
    // an empty line that is still open, and the third closes it without calling back.
    for (const auto &[text, isShown] : {std::pair("ế", true), {"", true}, {"", false}}) {
        PressKey(KeyCode::Backspace);
        EXPECT_EQ(prompt->field->GetText(), text);
        EXPECT_EQ(prompt->isShown, isShown);
    }
}

TEST_F(QuestionsTest, HoldingBackspaceOnlyDeletes) {
    ScreenBase::current = Make<Game>();
    const auto prompt = InputPrompt::Instance();
    prompt->Ask({}, nullptr);
    Step();
    Type("ếứ");
    // One press and four repeats for two letters: the last three find the line empty and must not
    // close it, as a new press would.
    for (int i = 0; i < 5; ++i) {
        i == 0 ? MainCanvas::Instance()->KeyPressed(KeyCode::Backspace)
               : MainCanvas::Instance()->KeyRepeated(KeyCode::Backspace);
        Step();
    }
    EXPECT_EQ(prompt->field->GetText(), "");
    EXPECT_TRUE(prompt->isShown);
}

}  // namespace
