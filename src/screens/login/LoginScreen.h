#pragma once

#include <optional>
#include <string>

#include "core/Array.h"
#include "screens/login/GameServer.h"
#include "ui/ScreenBase.h"

// Where every run begins and ends: the scenery, the logo and the menu of the login, the state of the
// connection, the download of game data. It keeps the table of servers.
class LoginScreen : public ScreenBase {
public:
    static inline Ref<LoginScreen> instance;
    LoginScreen();

    void Update() override;
    void Paint(GraphicsContext &g) const override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;
    void PerformAction(int action, const Parameter &parameter) override;

    // The way back to the login, whatever is open: here, or to where an account is typed in.
    static void Return(Ref<ScreenBase> screen = instance);
    static inline bool returnRequested = false;  // done by the next step

    void Reopen();
    void ResetAndShow();    // downloads the game's data anew
    void ShowInstance();    // the connection that brings data was lost: the player may begin again
    void LoseConnection();  // and seeks another

    // The one that tells of an attempt to connect. Another may have taken its place: that one stays.
    void CloseOwnDialog();

    // The corner command offers to delete the downloaded data, on this screen and while starting up.
    static void CreateCornerCommand();
    static void PerformCornerCommand();
    static inline Ref<Command> cornerCommand;

    static void LoadLoginBackground();
    static void ScrollScenery();                   // without an end
    static void PaintContact(GraphicsContext &g);  // in the corner: where help is found, and the version

    // The servers, from one line of text (see the settings). A list that isn't whole throws and changes
    // nothing.
    static void ParseServerList(const std::string &text);  // also looks for the selected one and connects
    static void ParseCurrentServerList() { ParseServerList(serverListText); }
    static void FillServerTable(const std::string &text);
    static void FillServerTableFromSettings();
    static inline std::string serverListText;
    static inline Array<GameServer> servers;
    static inline int defaultServer = 0;     // may be none of them: then any of the player's region
    static inline Array<bool> triedServers;  // while starting up

    // The one to connect to. What the player or a server chooses is kept for the next run; one that merely
    // answers while that is down isn't.
    static inline GameServer selectedServer;
    static void TakeServer(const GameServer &server);
    static void SaveChoice();
    static std::optional<GameServer> LastChoice();                          // none before the first
    void SelectServer(const GameServer &server);                            // for good: goes over to it
    static std::optional<GameServer> FindServer(const GameServer &server);  // as the table names it today

    // The way to the server.
    static constexpr int connecting = -1, notConnected = 0, connected = 2;
    static inline int connectionState = connecting;
    static inline int connectWait = 0;  // attempts so far
    static inline bool resourcesReady = false, autoConnect = true;
    static inline bool autoLoginPending = false;  // the server wants the player to log in again

    // The download of game data: counted by the server's messages.
    static inline bool downloadRequested = false, downloadViewClosed = false;
    static inline bool downloadIdle = false;  // the player hasn't begun it: what comes isn't for it
    static int DataVersion();                 // of what was downloaded; -1 without any
    static void DownloadLater();              // it is outdated
    void RenewData();                         // if it is, and the player is here and connected
    static bool IsBeforeLogin();              // nobody has begun to log in
    static inline int downloadPercent = 0, downloadTotal = 0, downloadReceived = 0;

    // While it is under way, a lost connection ends the game. A login awaits the game's tables.
    static inline bool isDownloading = false, awaitsGameData = false;

    static inline std::string contactText;  // a setting
    static void OpenContactLink();          // not every kind of client may

private:
    struct Action {
        static constexpr int Play = 3, PlayQuickly = 11, PlayNewAccount = 10100, ReplaceAccount = 10101;
        static constexpr int ChangeAccount = 7, ChooseServer = 17;
        static constexpr int OpenServerMenu = 5, Connect = 1000, StopConnecting = 20;
        static constexpr int OpenGraphicsMenu = 8, LowGraphics = 9, HighGraphics = 10;
        static constexpr int AskToDeleteData = 14, DeleteData = 15, CloseDialog = 16;
        static constexpr int LeaveServer = 18, StayWithServer = 19;  // its answer is awaited
        static constexpr int BeginDownload = 2, CancelDownload = 4, CancelDownload2 = 1;
        static constexpr int OpenWebsite = 13, Quit = 12;
    };

    // The menu, from top to bottom.
    void BuildMenu();
    void AddToMenu(const std::string &caption, int action);
    Array<Ref<Command>> menuCommands;
    Ref<Command> serverCommand;  // the one that works before the connection is up
    int menuFocus = 0;           // has the fire key; arrows move it

    void PlayNewAccount();  // asks before it replaces another
    void ChooseServer();
    void OpenServerMenu();
    void OpenGraphicsMenu();
    void Ask(const std::string &question, int yesAction, int noAction);

    // The stages of a step.
    void LoginAgain();
    void UpdateOwnDialog();
    void KeepConnecting();
    void Connect();
    int autoLoginSteps = 0;

    // Lets the open dialog stay for some steps, in which this screen opens no other, and closes it then. It
    // is known by a button.
    void KeepDialogForAWhile();
    int dialogCooldown = 0;
    Ref<Command> dialogButton;

    // The download of game data, and its one button, which the fire key presses too.
    void ResetDownload();
    void BeginDownload();
    void CancelDownload();
    void SetDownloadCommand(const char *caption, int action, int y);
    Ref<Command> downloadCommand;

    void PaintCorners(GraphicsContext &g) const;
    void PaintMenu(GraphicsContext &g) const;
    void PaintLamp(GraphicsContext &g) const;
    void PaintDownload(GraphicsContext &g) const;
};
