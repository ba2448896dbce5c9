#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "core/ObjectMap.h"
#include "ui/ActionListener.h"

class AccountLoginScreen;
class CaptchaLoginScreen;
class CharacterSelectScreen;
class Command;
class CommandMenu;
class DialogBase;
class FramePainter;
class GamePanel;
class GraphicsContext;
class Image;
class InfoDialog;
class LoginScreen;
class PositionRecord;
class ScreenBase;
class ServerSelectScreen;
class TextInputDialog;

namespace host {
class Texture;
}

// The hub of the client: owns the current screen, the dialog, the panels, the keys and the pointer, steps and
// paints them, and answers the standard dialogs. Everybody reads its state; one instance lives for the whole
// run.
class MainCanvas : public ActionListener {
public:
    MainCanvas();

    // What the application component calls, in logical pixels and game key codes.
    void Update();
    void Paint(GraphicsContext &g);
    void PointerPressed(int x, int y);
    void PointerDragged(int x, int y);
    void PointerReleased(int x, int y);
    void PointerHover(int x, int y);
    void MouseWheel(int amount);
    void KeyPressed(int code);
    void KeyReleased(int code);
    void TextTyped(const std::string &text);
    static bool ShouldQuitOnPause();

    static inline Ref<MainCanvas> canvasInstance;
    static Ref<MainCanvas> Instance() { return canvasInstance; }

    // Screen size in logical pixels: set once at start.
    static inline int screenWidth = 0, screenHeight = 0;
    static inline int halfWidth = 0, halfHeight = 0;
    static inline bool touchScreen = false;
    static inline bool widthAtLeast240 = false, narrowScreen = false, wideScreen = false;

    // Options: read at start, changed by the options menu.
    static inline bool lowGraphics = false;
    static inline bool lowGraphicsAtStart = false;  // as read at start: holds outside the game
    static inline bool soundEnabled = true;
    static inline bool numberKeys = true;

    static inline bool canvasRunning = true;

    // What is on screen: currentScreen changes through ScreenBase::SwitchToMe only, currentDialog through the
    // dialogs below.
    static inline Ref<ScreenBase> currentScreen;
    static inline Ref<DialogBase> currentDialog;
    static inline Ref<InfoDialog> infoDialog;
    static inline Ref<TextInputDialog> textInputDialog;
    static inline Ref<CommandMenu> commandMenu;
    static inline Ref<GamePanel> gamePanel, secondPanel;
    static inline bool secondPanelFocused = false;  // the panel that last had the pointer inside
    static inline Ref<FramePainter> framePainter;
    static inline Ref<LoginScreen> loginScreen;
    static inline Ref<ServerSelectScreen> serverSelectScreen;
    static inline Ref<CharacterSelectScreen> characterSelectScreen;
    static inline Ref<AccountLoginScreen> accountLoginScreen;  // made on first need
    static inline Ref<CaptchaLoginScreen> captchaLoginScreen;

    // Scratch lists of one update and of one paint; whoever needs one adds to it.
    static inline ObjectList<Ref<Object>> updateScratch, paintScratch;

    // Title effects by character id: filled by the server, read where characters are painted.
    static inline ObjectMap<std::string, std::string> characterTexts;

    // Game keys 0 to 29: 0 to 9 digits, 10 '*', 11 '#', 12 left and 13 right soft key, 14 clear, 15 fire's
    // follow-up, 16 Tab, 17 'q', 21 up, 22 down, 23 left, 24 right, 25 fire. Whoever acts on a key clears it.
    static constexpr int keyCount = 30;
    static inline Table<bool, keyCount> keyPressed{}, keyReleased{}, keyHeld{};
    static inline int lastTypedChar = 0;
    static inline std::int64_t lastInputAt = 0;
    static inline int wheelDelta = 0;

    // The pointer. A tap is pointerTap with pointerUp; whoever acts on it clears pointerUp.
    static inline bool pointerDown = false, pointerTap = false, pointerUp = false, pointerDragging = false;
    static inline bool pointerTouched = false;
    static inline int pointerX = 0, pointerY = 0, pressX = 0, pressY = 0, hoverX = 0, hoverY = 0;
    static inline Table<Ref<PositionRecord>, 4> pointerTrail{};  // the last drag positions, written in turn
    static inline int trailIndex = 0;

    // Time: advanced by every step.
    static inline int stepCount = 0;
    static inline std::int64_t clockSample = 0;
    static inline bool tick780 = false, tick7800 = false;  // true for one step every so many milliseconds
    static inline int countdownSteps = 0;                  // set by screens, runs down to 0
    static inline int stepsPerSecond = 0;

    // Set when a map arrives and cleared when it is entered: the screen below stands still meanwhile.
    static inline bool mapLoading = false;

    // The wait screen: received messages wind the countdown up again.
    static constexpr int waitSeconds = 15;
    static inline int waitCountdown = waitSeconds;
    static inline std::int64_t waitWatchdogAt = 0;
    static inline bool loadingAnimation = false;

    // The notice that runs across the game: others add to the queue.
    static inline ObjectList<std::string> marqueeQueue;
    static void StartMarquee(const std::string &text);

    // Loaded once at start.
    static inline Ref<Image> iconStrip, buttonStripImage, goldBarImage;
    static inline Table<Ref<Image>, 3> borderImages{};
    static inline Table<Table<Ref<Image>, 5>, 2> footDustImages{};

    static bool IsPointerInRect(int x, int y, int width, int height);
    static bool IsHoverInRect(int x, int y, int width, int height);
    static bool IsInCameraView(int x, int y);
    static void ClearPointerState();
    static void ClearPressedKeys();
    static void ClearHeldKeys();
    static void CloseKeyboard();
    static void EnterLoadingState();
    static int CountItemsByTemplate(int templateId);
    static std::string PlatformText() { return "Pc platform xxx"; }

    // Dust under a landing character, one slot for each direction.
    static bool StartFootEffect(int direction, int x, int y);
    static void UpdateFootEffects();

    // The standard dialogs; their buttons come back to PerformAction.
    static void StartOkDialog(const std::string &text);
    static void StartNoticeDialog(const std::string &text);
    static void StartCloseableDialog(const std::string &text);
    static void StartActionDialog(const std::string &text, int action, const Parameter &parameter);
    static void StartYesNoDialog(const std::string &text, Ref<Command> left, Ref<Command> right);
    static void StartConfirmDialog(const std::string &text, int yesAction, const Parameter &yesParameter,
                                   int noAction, const Parameter &noParameter);
    static void EndDialog();
    void PerformAction(int action, const Parameter &parameter) override;

    // The way back to the login, and the connections.
    static inline bool resetToLoginRequested = false;  // done by the next step
    static void ResetToLoginScreen(const Ref<ScreenBase> &screen);
    static void ConnectGameSession();
    static void ConnectSecondSession();
    static void OnConnectionLost(bool isMainSession);
    static void OnConnectFailed(bool isMainSession);

    // Painting helpers.
    static void ResetClip(GraphicsContext &g);
    static void ResetClipToCamera(GraphicsContext &g);
    static void DrawIconFrame16(int x, int y, GraphicsContext &g);
    static void PaintWaitScreen(GraphicsContext &g);

    // The scenery behind maps and login screens.
    static void LoadBackground(int type);
    static void PaintBackground(GraphicsContext &g);
    static inline int actorYOffset = 0;       // how far actors are lifted on this scenery
    static inline bool flashEnabled = false;  // lightning: set by the weather
    static inline int bgType = -1;

    // Packaged art; none when it is missing. LoadImage takes the art of every zoom, LoadImageForZoom what was
    // drawn (or downloaded) for the present one, LoadResImage a path from the resource root.
    static Ref<Image> LoadImage(const std::string &path);
    static Ref<Image> LoadImageForZoom(const std::string &path);
    static Ref<Image> LoadResImage(const std::string &path);
    static std::shared_ptr<host::Texture> ResizeTexture(const host::Texture &texture, int width, int height);
    static bool IsZoomAboveOne();

private:
    void Initialise();
};
