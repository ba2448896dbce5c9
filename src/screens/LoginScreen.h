#pragma once

#include <string>

#include "app/ScreenBase.h"
#include "core/Array.h"

// Where every run begins and ends: the scenery, the logo and the menu of the login, the state of the
// connection, the download of game data. It keeps the table of servers.
class LoginScreen : public ScreenBase {
public:
    LoginScreen();

    void Update() override;
    void Paint(GraphicsContext &g) override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;
    void PerformAction(int action, const Parameter &parameter) override;

    void ShowInstance();
    void ResetAndShow();
    void Reopen();
    void SelectServer();  // goes over to selectedServer

    // The corner command offers to delete the downloaded data, on this screen and while starting up.
    static void CreateCornerCommand();
    static void PerformCornerCommand();
    static inline Ref<Command> cornerCommand;

    // The servers, from one line of text (see the settings). A list that isn't whole throws and changes
    // nothing.
    static void ParseServerList(const std::string &text);  // also chooses one and connects
    static void ParseCurrentServerList() { ParseServerList(serverListText); }
    static void FillServerTable(const std::string &text);
    static inline std::string serverListText;
    static inline Array<std::string> serverNames, serverHosts;
    static inline Array<int> serverPorts, serverRegions;
    static inline int defaultServer = 0;     // may be none of them: then any of the player's region
    static inline Array<bool> triedServers;  // since the list came or a connection succeeded

    // Whoever changes the choice takes it: it becomes the server to connect to, now and in the next run.
    static inline int selectedServer = 0;
    static void TakeSelectedServer();

    // The way to the server: -1 connecting, 0 not connected, 2 connected.
    static inline int connectionState = -1;
    static inline int connectWait = 0;  // attempts so far
    static inline bool resourcesReady = false, autoConnect = true;
    static inline bool autoLoginPending = false;
    static inline int dialogCooldown = 0;  // steps until this screen's own dialog closes again

    // The download of game data: counted by the server's messages.
    static inline bool downloadRequested = false, downloadViewClosed = false, downloadIdle = false;
    static inline int downloadPercent = 0, downloadTotal = 0, downloadReceived = 0;
    static inline std::string trafficText;

    static inline std::string contactText;  // a setting
    static inline bool inGameHold = false;
};
