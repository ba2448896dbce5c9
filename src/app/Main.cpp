/*
 * Drives the game from the host's calls. OnStep counts up to the tenth step, sets everything up
 * there, and from then on updates the canvas and marks a picture as due. OnEvent ignores what
 * comes before that step. Later it hands input to the canvas, while a repaint reads the pointer,
 * drains both sessions' queues and paints if a picture is due.
 */
#include "app/Main.h"

#include <cmath>
#include <fmt/format.h>
#include <utility>

#include "app/GameApp.h"
#include "app/KeyCodeMap.h"
#include "app/MainCanvas.h"
#include "auto/ModFunctions.h"
#include "core/Guard.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Log.h"
#include "host/System.h"
#include "net/GameSession.h"
#include "net/SecondSession.h"
#include "screens/CommandMenu.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/Hud.h"
#include "screens/login/Connections.h"
#include "ui/ClientOptions.h"
#include "ui/FramePainter.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"
#include "ui/TextField.h"
#include "ui/WaitingIcon.h"
#include "world/TileMap.h"

namespace {

constexpr int setUpStep = 10;  // by then the window has its final size

}  // namespace

void Main::OnStart() {
    // Set first: the window's size below and the zoom chosen in GameApp::Init both depend on it.
    Screen::isHandset = host::System::Kind() != host::Platform::Other;
    host::Window::SetTitle("Zorvaan Online");
    if (Screen::isHandset) {
        host::Window::FillScreen();
    } else if (host::Window::HasRoomFor(1152, 660)) {
        host::Window::Resize(1152, 660);
    } else {
        host::Window::Resize(720, 320);
    }
    ModFunctions::LoadSettings();
}

void Main::OnStep() {
    // The count stops at 10, so SetUp is called once and not tried again after a failure. The
    // tenth step itself goes on to the first update.
    if (stepCount < setUpStep && ++stepCount == setUpStep) SetUp();
    if (stepCount < setUpStep) return;
    MainCanvas::Instance()->Update();
    WaitingIcon::Step();
    pictureDue = true;
}

// Without any of this there is nothing to play: a failure ends the game, and says where it came from.
void Main::SetUp() {
    struct Loader {
        const char *what;
        void (*load)();
    };
    // Run from top to bottom. GameApp::Init stands first because it chooses the zoom and creates
    // the canvas, with the command menu and game panel. The last entry needs an instance; a lambda
    // without captures still fits the plain function pointer.
    static constexpr Loader loaders[] = {
        {"the canvas", GameApp::Init},
        {"the map's shadow and light", TileMap::LoadShadowAndLight},
        {"the frames of boxes", FramePainter::LoadCornerImages},
        {"the frames of popups", PopupFrame::LoadImages},
        {"the game screen's images", Hud::LoadHudImages},
        {"the game panel's images", GamePanel::LoadImages},
        {"the command menu's images", CommandMenu::LoadButtonImages},
        {"the sounds", [] { ClientOptions::Instance()->LoadSounds(); }},
    };
    for (const Loader &loader : loaders) {
        try {
            loader.load();
        } catch (const std::exception &failure) {
            throw Failure(
                fmt::format("{}\n\n{}: {}", UiTexts::RestartAfterError, loader.what, failure.what()));
        }
    }
}

void Main::OnEvent(const host::Event &event) {
    if (stepCount < setUpStep) return;
    if (event.kind != host::EventKind::Repaint) {
        Guarded("input", [&] { HandleInput(event); });
        return;
    }
    // Done on every repaint, also when no picture is due, and before painting, so that the picture
    // shows what came in.
    HandlePointer();
    GameSession::DrainQueue();
    SecondSession::DrainQueue();
    // Painting moves things on, so there is one picture for a step and never two.
    if (!std::exchange(pictureDue, false)) return;
    MainCanvas::Instance()->Paint(g);
    // The same g serves every picture: what one leaves set must not reach the next.
    g.ResetState();
}

void Main::HandleInput(const host::Event &event) {
    MainCanvas &canvas = *MainCanvas::Instance();
    switch (event.kind) {
        case host::EventKind::Wheel:
            // Counts in tenths, to the nearest: 0.26 gives 3, where a cast alone would give 2.
            canvas.MouseWheel(static_cast<int>(std::lround(event.wheel * 10)));
            break;
        case host::EventKind::KeyDown: {
            int code = KeyCodeMap::Map(event.key);
            if (event.repeated) {
                canvas.KeyRepeated(code);
                break;
            }
            // KeyCodeMap has no entry for the underscore, so it is made here from Shift and the
            // minus key.
            if (host::Input::ShiftHeld() && event.key == '-') code = '_';
            if (code) canvas.KeyPressed(code);
            break;
        }
        case host::EventKind::KeyUp:
            if (int code = KeyCodeMap::Map(event.key)) canvas.KeyReleased(code);
            break;
        case host::EventKind::Text: canvas.TextTyped(event.text); break;
        default: break;
    }
}

// Once a frame, also while the pointer rests: a drag that has come to a halt must show as one.
void Main::HandlePointer() {
    using host::Input;
    MainCanvas &canvas = *MainCanvas::Instance();
    // The canvas counts in unzoomed pixels: at zoom 2, the host's 301 becomes 150.
    int x = static_cast<int>(Input::Pointer().x / GraphicsContext::zoom);
    int y = static_cast<int>(Input::Pointer().y / GraphicsContext::zoom);
    Pointer::hoverX = x;
    Pointer::hoverY = y;
    // Press, drag, release: in this order a tap that begins and ends within one frame still
    // arrives whole.
    if (Input::PointerPressed()) canvas.PointerPressed(x, y);
    if (Input::PointerHeld()) Pointer::Drag(x, y);
    if (Input::PointerReleased()) canvas.PointerReleased(x, y);
}

void Main::OnPause(bool paused) {
    // MainCanvas::CloseAfterResume takes this flag and clears it, at the end of the next update.
    MainCanvas::isResumed = !paused;
    TextField::CloseKeyboard();
    // A pause while the game is waiting for something ends it.
    if (paused && MainCanvas::ShouldQuitOnPause()) host::Window::Quit();
}

void Main::OnQuit() {
    host::Log::Warning("APP QUIT");
    Connections::CloseAll();
    // MainCanvas::Update calls this now and then as well, but after quitting there is no next turn
    // to leave it to.
    RecordStore::WriteAgain();
}
