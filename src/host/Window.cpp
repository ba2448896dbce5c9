#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <climits>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>
#include <utility>
#include <vector>

#include "host/Application.h"
#include "host/InputQueue.h"
#include "host/Log.h"
#include "host/Pace.h"
#include "host/Painter.h"
#include "host/PlayFile.h"
#include "host/Renderer.h"
#include "host/Settings.h"
#include "host/SoundDevice.h"
#include "host/System.h"
#include "host/Threads.h"

namespace host {
namespace {

constexpr int firstWidth = 1152, firstHeight = 660;

struct State {
    SDL_Window *window = nullptr;
    bool isOffscreen = false;
    int pictureWidth = 0, pictureHeight = 0;  // 0: whatever the window has
    Application *running = nullptr;           // while Run drives it

    float timeScale = 2;
    int pictureRate = 240;
    int stepsPerSecond = 30;
    int stepCount = 0;

    bool quitting = false;
    int exitStatus = 0;
};

State &state = *new State;

// A handset stops the program soon after it said so, hence not with the other events of the next frame.
int HearSuspension(void *, SDL_Event *event) {
    Application *running = state.running;
    if (running && event->type == SDL_APP_WILLENTERBACKGROUND) running->OnPause(true);
    if (running && event->type == SDL_APP_DIDENTERFOREGROUND) running->OnPause(false);
    return 0;
}

std::runtime_error NoWindow(const std::string &why) {
    return std::runtime_error("No window can be opened here: " + why);
}

void OpenHidden(int width, int height, const LaunchOptions &options) {
    MainThread::Claim();
    const bool accelerated = options.accelerated.value_or(!options.offscreen);
    if (options.offscreen) {  // only one of the drivers without a display knows the graphics card
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, accelerated ? "offscreen" : "dummy", SDL_HINT_OVERRIDE);
    }
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // the game is a window among others
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");  // the system shows the word that is being composed
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) throw NoWindow(SDL_GetError());
    // Where the library finds no display, it goes on without one by itself, and the player would wait for
    // ever.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (driver == "offscreen" && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) throw NoWindow("there is no display");
    SDL_AddEventWatch(HearSuspension, nullptr);
    SDL_StopTextInput();

    state.stepsPerSecond = Settings::Number("stepsPerSecond");
    state.isOffscreen = options.offscreen;
    state.pictureWidth = width;
    state.pictureHeight = height;
    // Handsets give the game every pixel. Elsewhere the system enlarges it with all other windows.
    const int kind = System::Kind() == Platform::Other ? SDL_WINDOW_RESIZABLE : SDL_WINDOW_ALLOW_HIGHDPI;
    state.window = SDL_CreateWindow("", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                    SDL_WINDOW_HIDDEN | kind);
    if (!state.window) throw NoWindow(SDL_GetError());
    Renderer::Open(options.offscreen && !accelerated ? nullptr : state.window, options.accelerated);
}

double Now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void SleepUntil(double moment) {
    std::this_thread::sleep_for(std::chrono::duration<double>(moment - Now()));
}

// Input gets a frame of its own where there is time for one, so that the next step already knows it.
void WaitForFrame(const Pace &pace, bool listen) {
    if (listen) {
        SleepUntil(std::min(pace.RoomFrom(), pace.NextFrame()));
        const int millis = static_cast<int>((pace.RoomUntil() - Now()) * 1000);
        if (millis > 0 && SDL_WaitEventTimeout(nullptr, millis)) return;
    }
    SleepUntil(pace.NextFrame());
}

void TakeSystemEvents() {
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_QUIT) Window::Quit();
        InputQueue::Translate(event);
    }
}

void Repaint(Application &application) {
    struct Picture {
        Picture() { Renderer::BeginPicture(Window::Width(), Window::Height()); }
        ~Picture() { Renderer::EndPicture(); }
    } picture;
    const bool isMinimized = SDL_GetWindowFlags(state.window) & SDL_WINDOW_MINIMIZED;
    if (isMinimized) Painter::BeginClip({});  // the game paints as always, and it costs next to nothing
    application.OnEvent({EventKind::Repaint});
}

void Loop(Application &application, const LaunchOptions &options, PlayFile *play) {
    Pace pace(Now());
    while (!state.quitting) {
        // A play sees every step, so that it does the same on every machine.
        const double stepRate = state.stepsPerSecond * state.timeScale;
        pace.SetRates(stepRate, play ? stepRate : state.pictureRate);
        int steps = 1;
        if (!options.fast) {
            WaitForFrame(pace, !options.offscreen && !play);
            steps = pace.TakeSteps(Now(), play ? 1 : INT_MAX);
        }
        if (play) play->Touch(state.stepCount + steps);
        if (play && options.offscreen) Renderer::isWatched = play->TakesPictures();
        Window::RunFrame(application, steps);
        if (play) play->Look(state.stepCount);
        if (play && play->IsOver() && options.offscreen) Window::Quit();
        Log::Flush();
    }
}

// Whatever gets out of the application ends it, and is said: to a player, who sees no log, in a box.
template <class Part>
void Guard(const LaunchOptions &options, Part part) {
    try {
        part();
    } catch (const std::exception &failure) {
        Log::Error(failure.what());
        if (!options.offscreen && options.play.empty()) {
            SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "", failure.what(), state.window);
        }
        state.quitting = true;
        state.exitStatus = 1;
    }
}

}  // namespace

int Window::Run(Application &application, const LaunchOptions &options) {
    std::optional<PlayFile> play;
    try {
        if (!options.play.empty()) play.emplace(options.play);
    } catch (const std::exception &failure) {
        Log::Error(failure.what());
        return 2;
    }

    Guard(options, [&] {
        OpenHidden(firstWidth, firstHeight, options);
        state.running = &application;
        application.OnStart();
        SDL_ShowWindow(state.window);
        Loop(application, options, play ? &*play : nullptr);
    });
    if (state.running) Guard(options, [&] { application.OnQuit(); });
    state.running = nullptr;
    SDL_HideWindow(state.window);  // the last jobs may take a moment
    Background::JoinAll();
    const int exitStatus = play && !play->Succeeded() ? 1 : state.exitStatus;
    Close();
    Log::Flush();
    return exitStatus;
}

int Window::Width() {
    int width = state.pictureWidth;
    if (width == 0) SDL_GetWindowSizeInPixels(state.window, &width, nullptr);
    return width;
}

int Window::Height() {
    int height = state.pictureHeight;
    if (height == 0) SDL_GetWindowSizeInPixels(state.window, nullptr, &height);
    return height;
}

// How many times as large as the picture the window can be.
static int TimesOnScreen(int width, int height) {
    constexpr int titleBar = 40;
    SDL_Rect free{};
    if (state.isOffscreen || SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(state.window), &free) != 0)
        return 1;
    return std::min(free.w / width, (free.h - titleBar) / height);
}

bool Window::HasRoomFor(int width, int height) {
    return TimesOnScreen(width, height) > 0;
}

void Window::Resize(int width, int height) {
    state.pictureWidth = width;
    state.pictureHeight = height;
    const int times = std::max(TimesOnScreen(width, height), 1);
    SDL_SetWindowSize(state.window, width * times, height * times);
    SDL_SetWindowPosition(state.window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

void Window::FillScreen() {
    state.pictureWidth = state.pictureHeight = 0;
    SDL_SetWindowFullscreen(state.window, SDL_WINDOW_FULLSCREEN_DESKTOP);
}

static Rect PictureInWindow() {
    int width = 0, height = 0;
    SDL_GetWindowSize(state.window, &width, &height);
    return Fitted(Window::Width(), Window::Height(), width, height);
}

Point Window::ToPicture(Point inWindow) {
    const Rect shown = PictureInWindow();
    return {(inWindow.x - shown.x) * Width() / shown.width, (inWindow.y - shown.y) * Height() / shown.height};
}

Rect Window::ToWindow(const Rect &inPicture) {
    const Rect shown = PictureInWindow();
    const float scale = shown.width / Width();
    return {shown.x + inPicture.x * scale, shown.y + inPicture.y * scale, inPicture.width * scale,
            inPicture.height * scale};
}

void Window::SetTitle(const char *title) {
    SDL_SetWindowTitle(state.window, title);
}

float Window::TimeScale() {
    return state.timeScale;
}

void Window::SetTimeScale(float scale) {
    if (scale > 0) state.timeScale = scale;
}

void Window::SetPictureRate(int perSecond) {
    state.pictureRate = std::max(perSecond, 1);
}

void Window::Quit(int exitStatus) {
    if (!std::exchange(state.quitting, true)) state.exitStatus = exitStatus;
}

void Window::Open(int width, int height, const LaunchOptions &options) {
    OpenHidden(width, height, options);
    SDL_ShowWindow(state.window);
}

void Window::RunFrame(Application &application, int steps) {
    TakeSystemEvents();
    InputQueue::BeginFrame();
    for (int step = 0; step < steps; ++step) {
        MainThread::RunPosted();
        application.OnStep();
        ++state.stepCount;
    }
    InputQueue::Deliver(application);
    Repaint(application);
}

void Window::Push(const Event &event) {
    InputQueue::Push(event);
}

void Window::MovePointer(Point to, bool held) {
    InputQueue::MovePointer(to, held);
}

void Window::Close() {
    SoundDevice::Close();
    Renderer::Close();
    SDL_DestroyWindow(state.window);
    SDL_Quit();
    InputQueue::Clear();
    state = {};
}

}  // namespace host
