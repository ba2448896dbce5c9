#pragma once

#include <optional>
#include <string>

#include "host/Input.h"

namespace host {

// What the host drives. Everything is called on the main thread.
class Application {
public:
    virtual ~Application() = default;

    virtual void OnStart() {}  // once, before anything else
    virtual void OnStep() {}   // a fixed step of game time: none or several a frame, before its input
    virtual void OnEvent(const Event &) {}  // input as it came, then one repaint
    virtual void OnPause(bool paused) {}    // suspended, resumed; not merely out of focus
    virtual void OnQuit() {}                // once
};

struct LaunchOptions {
    bool offscreen = false;           // no display needed, and silent
    std::optional<bool> accelerated;  // by the graphics card; unless said, where display and card are real
    bool fast = false;                // steps as fast as the machine can
    std::string play;                 // a file that plays the game, see PlayFile
};

// The window and the one main loop.
class Window {
public:
    // Until it returns, the application lives. The result is the program's exit status.
    static int Run(Application &application, const LaunchOptions &options);

    // The picture's size in pixels. Its window may have any other: the finished picture is enlarged to it.
    static int Width();
    static int Height();
    // Opens the window so many times as large as the picture as the screen has room for.
    static void Resize(int width, int height);
    static bool HasRoomFor(int width, int height);
    static void FillScreen();  // the picture gets every pixel of it: for handsets
    static void SetTitle(const char *title);

    // Game time: the scale multiplies the steps that fit into a real second, and changes no clock.
    static float TimeScale();
    static void SetTimeScale(float scale);
    static void SetPictureRate(int perSecond);

    // The loop ends after the present frame, and OnQuit is called; more requests change nothing.
    static void Quit(int exitStatus = 0);

    // The loop in single turns, for tests and measurements, which need no window either.
    static void Open(int width, int height, const LaunchOptions &options);
    static void RunFrame(Application &application, int steps = 1);
    static void Push(const Event &event);
    static void MovePointer(Point to, bool held);
    static void Close();

    // Between the window, as the system measures it, and the picture.
    static Point ToPicture(Point inWindow);
    static Rect ToWindow(const Rect &inPicture);
};

}  // namespace host
