/*
 * Runs small games from play files, which are lists of input and conditions tied to steps, and
 * checks what reaches the game and which status comes back. Play writes the lines to a file and
 * hands it to Window::Run. Game then notes each event with the number of steps done so far, and
 * its log lines are what "until" waits for. The status is 0 for a good run, 1 when the run fails
 * and 2 when the play file can't be understood.
 */
#include "host/Application.h"
#include "host/Files.h"
#include "host/PlayFile.h"
#include "host/Texture.h"
#include "tests/support/ClientTest.h"

namespace {

using namespace host;

Bytes ToBytes(std::string_view text) {
    return Bytes(text.begin(), text.end());
}

class PlayFileTest : public ClientTest {
protected:
    int Play(Application &game, std::string_view lines) {
        Files::Replace(file, ToBytes(lines));
        return Window::Run(game, {.offscreen = true, .fast = true, .play = file});
    }

    const std::filesystem::path file = dataFolder / "test.play";
};

// Takes text from the start, says each step in the log, and writes down its input.
struct Game : Application {
    int step = 0;
    std::string input;

    void OnStart() override { Input::StartText(); }
    // The number goes up before the line is logged, so "step 9 is done" appears while step is 9,
    // and input that follows in that frame is noted under 9 too.
    void OnStep() override { Log::Information("step " + std::to_string(++step) + " is done"); }
    void OnEvent(const Event &event) override {
        // A repaint comes with every frame and would drown the input in the notes.
        if (event.kind == EventKind::Repaint) return;
        input += std::to_string(step) + ":";
        if (event.kind == EventKind::Pointer) {
            input += std::to_string(int(Input::Pointer().x)) + (Input::PointerHeld() ? "held" : "free");
        } else {
            input += event.text + (event.key ? std::to_string(event.key) : "");
        }
        input += " ";
    }
};

TEST_F(PlayFileTest, DoesEachLineAtItsStep) {
    const std::filesystem::path picture = dataFolder / "shot.png";
    Game game;
    // Step numbers count from the last "until" that was met. That is step 10 here, so "2 hold
    // Left" happens at 12, "4 let Left" at 14 and the quit at 15. "key" presses at its step and
    // releases at the next, which is why 283 is noted at both 5 and 6.
    EXPECT_EQ(Play(game,
                   "# how a player would\n\n"
                   "2 press 600 320\n3 move 610 320\n4 release 620 320\n"
                   "5 key F2\n6 text xin chào\n"
                   "until step 9 is done\nuntil step 10\n"
                   "2 hold Left\r\n4 let Left\n5 picture " +
                       picture.string() + "\n5 quit\n"),
              0);
    EXPECT_EQ(game.input, "2:600held 3:610held 4:620free 5:283 6:283 6:xin chào 12:276 14:276 ");
    EXPECT_EQ(game.step, 15);
    EXPECT_GT(Pixels::FromPng(*Files::Read(picture)).width, 0);
}

TEST_F(PlayFileTest, FailsWhenTheGameDoes) {
    struct Failing : Game {
        void OnStep() override {
            if (++step == 3) Log::Error("the server is gone");
        }
    };
    // An error fails the run unless its text contains what "expect-error" names. In the last case
    // the error is expected, and the run fails because the game quits at step 5 with the line for
    // step 6 still to come.
    const struct {
        const char *name, *lines;
        int status;
    } cases[] = {{"an error", "5 quit", 1},
                 {"another error than the expected", "5 quit\nexpect-error the net", 1},
                 {"the expected error", "5 quit\nexpect-error server is", 0},
                 {"the game ends early", "expect-error server\n5 quit\n6 key a", 1}};
    for (const auto &test : cases) {
        SCOPED_TRACE(test.name);
        Failing game;
        EXPECT_EQ(Play(game, test.lines), test.status);
    }
}

TEST_F(PlayFileTest, RefusesWhatItCantUnderstand) {
    ExpectError("nonsense");
    for (const char *line : {"press 1 2", "3 press 1", "3 press 1 2 3", "3 press x 2", "3 key", "3 key Entr",
                             "3 key A", "3 jump", "3", "3 quit now", "3 picture", "until", "1 quit"}) {
        SCOPED_TRACE(line);
        Files::Replace(file, ToBytes(std::string("2 key a\n") + line));
        try {
            PlayFile play(file);
            ADD_FAILURE() << "was accepted";
        } catch (const std::exception &failure) {
            EXPECT_NE(std::string(failure.what()).find("test.play:2: "), std::string::npos) << failure.what();
        }
    }
    Game game;
    EXPECT_EQ(Play(game, "nonsense"), 2);
    // The file is read before the game takes a step, so a bad one leaves the game untouched.
    EXPECT_EQ(game.step, 0);
}

}  // namespace
