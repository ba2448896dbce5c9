/*
 * Drives the window one frame at a time without a screen and compares the calls that reach the
 * application. Input is put in with Window::Push, Window::MovePointer or InputQueue::Translate and
 * waits in a queue until RunFrame delivers it. Diary turns each call into a short text, together
 * with the state of Input at that moment. The last test leaves the loop to Window::Run and checks
 * its exit status.
 */
#include <SDL2/SDL_events.h>
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "host/Application.h"
#include "host/InputQueue.h"
#include "host/Painter.h"
#include "host/System.h"
#include "host/Threads.h"

namespace {

using namespace host;

// Writes down what it is called for.
struct Diary : Application {
    std::vector<std::string> calls;

    void OnStart() override { calls.push_back("start"); }
    void OnStep() override { calls.push_back("step"); }
    void OnEvent(const Event &event) override { calls.push_back(Name(event)); }
    void OnQuit() override {
        calls.push_back("quit");
        // Asks to quit again with another status, which must not replace the one that Run is
        // already ending with.
        Window::Quit(9);
    }

    // Reads Input while the event is being delivered, so the text shows the state as of this event
    // and not as of the end of the frame.
    static std::string Name(const Event &event) {
        switch (event.kind) {
            case EventKind::Pointer:
                return fmt::format("pointer{}{}{}", Input::PointerPressed() ? " pressed" : "",
                                   Input::PointerHeld() ? " held" : "",
                                   Input::PointerReleased() ? " released" : "");
            case EventKind::Wheel: return fmt::format("wheel {}", Input::Wheel());
            case EventKind::KeyDown:
                return fmt::format("down {}{}", event.key, Input::ShiftHeld() ? " shift" : "");
            case EventKind::KeyUp: return fmt::format("up {}", event.key);
            case EventKind::Text: return event.text;
            case EventKind::Repaint: return "repaint";
        }
        return "?";
    }

    // Starts from an empty list, so calls made before this frame are dropped and only its own are
    // returned.
    std::vector<std::string> Frame(int steps = 0) {
        calls.clear();
        Window::RunFrame(*this, steps);
        return calls;
    }
};

using Calls = std::vector<std::string>;

class WindowTest : public testing::Test {
protected:
    WindowTest() { Window::Open(720, 320, {.offscreen = true}); }
    ~WindowTest() override { Window::Close(); }

    Diary diary;
};

TEST_F(WindowTest, FrameRunsItsStepsThenItsInputThenOneRepaint) {
    // The input is queued before the steps run but is delivered after them. Shift counts as held
    // from its own press to its release, so the first '2' has it and the second doesn't.
    Window::Push({EventKind::KeyDown, Key::LeftShift});
    Window::Push({EventKind::KeyDown, '2'});
    Window::Push({.kind = EventKind::Text, .text = "ộ"});
    Window::Push({EventKind::KeyUp, Key::LeftShift});
    Window::Push({EventKind::KeyDown, '2'});
    Window::Push({.kind = EventKind::Wheel, .wheel = 0.1f});
    MainThread::Post([&] { diary.calls.push_back("posted"); });
    EXPECT_EQ(diary.Frame(2), (Calls{"posted", "step", "step", "down 304 shift", "down 50 shift", "ộ",
                                     "up 304", "down 50", "wheel 0.1", "repaint"}));
    EXPECT_EQ(diary.Frame(), Calls{"repaint"});
}

// French, Russian and Vietnamese keyboards among them: a letter is what is written on the key, if it is one
// of ours, and a digit is in the row of digits whatever stands there.
TEST_F(WindowTest, KeysAreFoundOnEveryKeyboard) {
    // Neither of these characters is a key of ours, so the place of the key decides: '9' or '0' in
    // the row of digits, 'a' for the Russian letter. The French 'a' on the place of Q is one of
    // ours and wins over the place.
    constexpr int vietnamese = 0x103, russian = 0x444;
    Calls expected;
    for (const auto &[place, written, key] : {std::tuple(SDL_SCANCODE_1, int{'1'}, '1'),
                                              {SDL_SCANCODE_1, '&', '1'},
                                              {SDL_SCANCODE_9, vietnamese, '9'},
                                              {SDL_SCANCODE_0, vietnamese, '0'},
                                              {SDL_SCANCODE_Q, 'a', 'a'},
                                              {SDL_SCANCODE_A, russian, 'a'}}) {
        // Made by hand as SDL would send it, so the test doesn't depend on the keyboard of the
        // machine.
        SDL_Event press{.type = SDL_KEYDOWN};
        press.key.keysym = {.scancode = place, .sym = written};
        InputQueue::Translate(press);
        expected.push_back(fmt::format("down {}", int{key}));
    }
    expected.push_back("repaint");
    EXPECT_EQ(diary.Frame(), expected);
}

TEST_F(WindowTest, LongFrameLosesNoTapAndNoDrag) {
    // Each tap presses at 10 and releases at 20 before a frame has run. Such a tap fits into one
    // event, and the second waits for the next frame instead of merging with the first.
    for (int tap = 0; tap < 2; ++tap) {
        Window::MovePointer({10, 10}, true);
        Window::MovePointer({20, 10}, false);
    }
    const Calls tapped{"pointer pressed held released", "repaint"};
    EXPECT_EQ(diary.Frame(), tapped);
    EXPECT_EQ(diary.Frame(), tapped);
    EXPECT_EQ(diary.Frame(), Calls{"repaint"});
    EXPECT_EQ(Input::Pointer().x, 20);

    Window::MovePointer({10, 10}, true);
    EXPECT_EQ(diary.Frame()[0], "pointer pressed held");
    Window::MovePointer({30, 10}, true);
    EXPECT_EQ(diary.Frame()[0], "pointer held");
    Window::MovePointer({30, 10}, false);
    EXPECT_EQ(diary.Frame()[0], "pointer released");

    // A drag is spread over frames so that the application can follow it. The first frame shows
    // the press where it began, at 10, the second the movement with 110 and 300 joined, and the
    // third the release.
    for (float x : {10, 110, 300}) Window::MovePointer({x, 10}, true);
    Window::MovePointer({300, 10}, false);
    EXPECT_EQ(diary.Frame()[0], "pointer pressed held");
    EXPECT_EQ(Input::Pointer().x, 10);
    EXPECT_EQ(diary.Frame()[0], "pointer held");
    EXPECT_EQ(diary.Frame()[0], "pointer released");
}

TEST_F(WindowTest, HandsetsTypeOnTheScreen) {
    // On a desktop there is no such keyboard, and Open returns null.
    EXPECT_FALSE(TouchKeyboard::Open("", {}));

    System::Pretend(Platform::Android);
    auto keyboard = TouchKeyboard::Open("chà", {});
    // Backspace takes away the whole last letter, although it is more than one byte long: "chà"
    // becomes "ch", and "ào" makes it "chào". The keyboard keeps this input to itself, so the
    // application only sees the repaint.
    Window::Push({EventKind::KeyDown, Key::Backspace});
    Window::Push({.kind = EventKind::Text, .text = "ào"});
    EXPECT_EQ(diary.Frame(), Calls{"repaint"});
    EXPECT_EQ(keyboard->Text(), "chào");
    EXPECT_FALSE(keyboard->IsDone());
    // Return finishes the typing, and the key after it goes to the application again, even in the
    // same frame.
    Window::Push({EventKind::KeyDown, Key::Return});
    Window::Push({EventKind::KeyDown, 'a'});
    EXPECT_EQ(diary.Frame(), (Calls{"down 97", "repaint"}));
    EXPECT_TRUE(keyboard->IsDone());

    keyboard = TouchKeyboard::Open("", {.kind = KeyboardKind::NumberPad});
    // A number pad drops what isn't a digit.
    Window::Push({.kind = EventKind::Text, .text = "1a2"});
    diary.Frame();
    EXPECT_EQ(keyboard->Text(), "12");
}

TEST_F(WindowTest, RepaintThatDrawsNothingLeavesThePicture) {
    struct : Application {
        Colour colour{1, 0, 0, 1};
        void OnEvent(const Event &) override {
            // Skipped when the colour has no opacity, which makes the second frame one that draws
            // nothing; the red of the first must still be there.
            if (colour.a > 0) Painter::Fill({0, 0, 720, 320}, colour);
        }
    } painting;
    Window::RunFrame(painting);
    painting.colour = {};
    Window::RunFrame(painting);
    Pixels picture = Painter::Screenshot();
    ASSERT_EQ(picture.width, 720);
    EXPECT_EQ(picture.At(700, 300)[0], 255);
}

TEST(Window, RunsUntilTheApplicationQuitsOrFails) {
    struct Ending : Diary {
        bool fails = false;
        // The first status counts, so the run ends with 4 and not 5. The frame is still finished
        // with its repaint before OnQuit. An exception skips the repaint, but OnQuit is called all
        // the same and the status is 1.
        void OnStep() override {
            if (fails) throw std::runtime_error("the step fails");
            Window::Quit(4);
            Window::Quit(5);
        }
    };
    Ending quitting;
    EXPECT_EQ(Window::Run(quitting, {.offscreen = true}), 4);
    EXPECT_EQ(quitting.calls, (Calls{"start", "repaint", "quit"}));

    Ending failing;
    failing.fails = true;
    EXPECT_EQ(Window::Run(failing, {.offscreen = true}), 1);
    EXPECT_EQ(failing.calls, (Calls{"start", "quit"}));
}

}  // namespace
