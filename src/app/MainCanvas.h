#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "app/GameKey.h"
#include "core/Array.h"
#include "core/ObjectList.h"
#include "core/ObjectMap.h"
#include "ui/ActionListener.h"
#include "ui/PositionRecord.h"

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
class ScreenBase;
class ServerSelectScreen;
class TextInputDialog;
struct ConnectionEvent;

namespace host {
class Texture;
}

// The hub of the client: owns the current screen, the dialog, the panels, the keys and the pointer, steps and
// paints them, and answers the standard dialogs. Everybody reads its state; one instance lives for the whole
// run.
class MainCanvas : public ActionListener {
public:
    static void Create();

    // What the application component calls, in logical pixels and game key codes.
    void Update();
    void Paint(GraphicsContext &g);
    void PointerPressed(int x, int y);
    void PointerDragged(int x, int y);
    void PointerReleased(int x, int y);
    void PointerHover(int x, int y);
    void MouseWheel(int rows);
    void KeyPressed(int code);
    void KeyRepeated(int code);  // it is still held
    void KeyReleased(int code);
    void TextTyped(const std::string &text);
    static bool ShouldQuitOnPause();  // while something is waited for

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
    static bool IsInGame();     // on the game screen
    static bool IsPlaying();    // there, or at the game of luck over it
    static bool IsLoggingIn();  // on the account login screen

    // Title effects by character id: filled by the server, read where characters are painted.
    static inline ObjectMap<std::string, std::string> characterTexts;

    // By GameKey. Whoever acts on a key clears it. Keys that write a text press none.
    static inline Table<bool, GameKey::Count> keyPressed{}, keyReleased{}, keyHeld{};
    static inline int lastTypedChar = 0;  // the last character key, for shortcuts
    static inline std::int64_t lastInputAt = 0;

    // The pointer. A tap is pointerTap with pointerUp; whoever acts on it clears pointerUp.
    static inline bool pointerDown = false, pointerTap = false, pointerUp = false, pointerDragging = false;
    static inline bool pointerTouched = false;
    static inline int pointerX = 0, pointerY = 0, pressX = 0, pressY = 0, hoverX = 0, hoverY = 0;
    static inline Table<PositionRecord, 4> pointerTrail{};  // the last drag positions, written in turn
    static inline int trailIndex = 0;                       // the one written last

    // Time: advanced by every step.
    static inline int stepCount = 0;
    static inline std::int64_t clockSample = 0;
    static inline bool tick780 = false, tick7800 = false;  // true for one step every so many milliseconds

    // Set when a map arrives and cleared when it is entered: the screen stands still meanwhile.
    static inline bool mapLoading = false;

    // The wait screen: received messages wind the countdown up again. Whoever makes the player wait says for
    // how long at most: then the game shows again, or the login starts anew.
    static constexpr int waitSeconds = 15;
    static inline int waitCountdown = waitSeconds;
    static void SetWaitDeadline(int millisFromNow);
    static inline bool loadingAnimation = false;

    // The notice that runs across the game: others add to the queue.
    static inline ObjectList<std::string> marqueeQueue;
    static void StartMarquee(const std::string &text);
    static inline std::string marqueeText;  // empty: none runs
    static inline int marqueeX = 0;

    // Loaded once at start.
    static inline Ref<Image> iconStrip, buttonStripImage, goldBarImage;
    static inline Table<Ref<Image>, 3> borderImages{};
    static inline Table<Table<Ref<Image>, 5>, 2> footDustImages{};

    static bool IsPointerInRect(int x, int y, int width, int height);
    static bool IsHoverInRect(int x, int y, int width, int height);
    static bool IsInCameraView(int x, int y);
    static int ToGameKey(int code);  // -1 for a key that is none of the game's
    static void PressGameKey(int gameKey);
    static void ClearPointerState();
    static void ClearPressedKeys();  // and the tap, so that nothing reaches the screen below
    static void ClearHeldKeys();
    static void CloseKeyboard();
    static void EnterLoadingState();
    static int CountItemsByTemplate(int templateId);
    static std::string PlatformText() { return "Pc platform xxx"; }

    // Dust under a landing character, one puff at a time for each direction.
    static void StartFootEffect(int direction, int x, int y);
    static void UpdateFootEffects();
    static void PaintFootEffects(GraphicsContext &g);  // with the world, in map pixels

    // The standard dialogs; their buttons come back to PerformAction.
    static void StartOkDialog(const std::string &text);
    static void StartNoticeDialog(const std::string &text);
    static void StartCloseableDialog(const std::string &text) { StartNoticeDialog(text); }
    static void StartActionDialog(const std::string &text, int action, const Parameter &parameter);
    static void StartYesNoDialog(const std::string &text, Ref<Command> left, Ref<Command> right);
    static void StartConfirmDialog(const std::string &text, int yesAction, const Parameter &yesParameter,
                                   int noAction, const Parameter &noParameter);
    static void EndDialog();
    void PerformAction(int action, const Parameter &parameter) override;

    // The connections, and the way back to the login.
    static void ConnectGameSession();
    static void ConnectSecondSession();
    static void CloseSessions();                       // nothing more is heard of either
    static inline bool resetToLoginRequested = false;  // done by the next step
    static void ResetToLoginScreen(Ref<ScreenBase> screen);

    // Painting helpers.
    static void ResetClip(GraphicsContext &g);
    static void ResetClipToCamera(GraphicsContext &g);
    static void FillScreen(GraphicsContext &g, int rgb);  // all of it, whatever the translation
    static void DrawIconFrame16(int x, int y, GraphicsContext &g);
    static void PaintWaitScreen(GraphicsContext &g);

    // The scenery behind maps and login screens.
    static void LoadBackground(int type);
    static void PaintBackground(GraphicsContext &g);
    static inline int bgType = -1;       // none was loaded yet
    static inline int bgSkyColour = 0;   // 0xRRGGBB
    static inline int actorYOffset = 0;  // how far actors are lifted on this scenery

    // Packaged art; none when it is missing. LoadImage takes the art of every zoom, LoadImageForZoom what was
    // drawn (or downloaded) for the present one, LoadResImage a path from the resource root.
    static Ref<Image> LoadImage(const std::string &path);
    static bool HasImage(const std::string &path);  // for LoadImage; the server may have what isn't packaged
    static Ref<Image> LoadImageForZoom(const std::string &path);
    static Ref<Image> LoadResImage(const std::string &path);
    static std::shared_ptr<host::Texture> ResizeTexture(const host::Texture &texture, int width, int height);
    static bool IsZoomAboveOne();

private:
    static inline bool pointerUpPainted = false;

    static void CheckRecords();
    static void LayOutScreen();
    static void ReadOptions();
    static void LoadImages();
    static void CreateScreens();

    // The stages of a step.
    static void UpdateTimers();
    static void UpdateMarquee();
    static void RouteInput();
    static void UpdateGamePanels();
    static void UpdateScreen();
    static void UpdateSoftKeys();
    static void ListenForText();
    static void CloseAfterResume();
    static void HandleConnectionEvent(const ConnectionEvent &event);

    static void OnConnected(bool isMainSession);
    static void OnConnectionLost(bool isMainSession);
    static void OnConnectFailed(bool isMainSession);
    static void TryNextServer();
};
