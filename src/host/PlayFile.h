#pragma once

#include <chrono>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "host/Shapes.h"

namespace host {

// A file that plays the game, one line for each thing to do:
//
//     30  press 600 320       the pointer, in the picture's pixels; `move` and `release` too
//     40  key Enter           down, and up one step later; `hold` and `let` do one of the two
//     41  text xin chào       typed into whatever takes text
//     50  wheel -1            notches, positive away from the player
//     60  picture login.png   what the window shows after this step
//     until Logged in         waits for a line of the log that contains this
//     shows Chào mừng         waits until the window shows this text
//     tap Đồng ý              waits for it too, and for it to stand still, and taps it
//     again Enter Xin chào    presses the key again and again until the window shows this text
//     90  quit
//     expect-error TEXT       errors in the log that contain this are no failure
//
// Steps are counted from the start or from the last wait; none takes longer than a minute. A line of the
// log ends one wait at most, and may have come before the play got there. At zoom 1 there are no texts to
// see. Lines that start with # are remarks. Without `quit` the game goes on in its window, and ends when it
// has none.
class PlayFile {
public:
    explicit PlayFile(std::filesystem::path file);  // throws when a line can't be understood
    ~PlayFile();

    // Around the frame that ends with this step, counted from the start.
    void Touch(int step);
    void Look(int step);
    bool IsOver() const { return next == lines.size(); }
    bool TakesPictures() const { return picturesLeft > 0; }

    // True when all of it was played and no error came that it doesn't know. Says in the log what went wrong.
    bool Succeeded() const;

private:
    enum class Kind { Input, Sight, Wait };
    struct Line {
        Kind kind = Kind::Input;
        int number = 0;  // in the file
        std::function<void()> act;
        std::function<bool()> isOver;  // of a wait
        int step = 0;
        bool isAnswer = false;  // to what has just come: no sooner than a person could give it
    };
    struct Ear;

    void Read(const std::string &text, int number);
    std::function<bool()> WaitFor(const std::string &what, const std::string &text);
    bool Hears();
    bool Taps(const std::string &text);
    void Press(Point at);
    void Lift(Point at);
    void PressKey(int key);
    Line Understand(const std::string &command, const std::string &details, int number);
    std::string Place(int number) const;

    void Perform(Kind kind, int step);
    bool IsWaitOver(const Line &wait);

    const std::filesystem::path file;
    std::vector<Line> lines;
    std::size_t next = 0;
    int countedFrom = 0;
    int linesHeard = 0;
    int picturesLeft = 0;
    std::optional<std::chrono::steady_clock::time_point> waitsSince;
    std::chrono::steady_clock::time_point waitedUntil;
    bool pointerHeld = false;
    Point tapped;  // or about to be
    std::chrono::steady_clock::time_point stillSince;
    int framesUntilLifted = 0;                       // the finger, after a tap
    Point pressed;                                   // where the finger last went down
    std::chrono::steady_clock::time_point liftedAt;  // by then the game has seen it go down
    std::vector<int> keysDown;                       // go up with the next step
    std::shared_ptr<Ear> ear;
};

}  // namespace host
