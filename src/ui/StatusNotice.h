#pragma once

#include <string>

#include "gfx/Box.h"
#include "net/Wait.h"

class GraphicsContext;

// The small box at the top of the screen: a request that is under way, a short word from the server.
class StatusNotice {
public:
    // Stays for so many steps, or until it is hidden when that is 0.
    static void Show(const std::string &text, const std::string &secondText, int steps);

    // The game takes no input until the answer comes, the server opens something before the player or says a
    // word to nobody else. What others say and do doesn't end it, nor do message handlers.
    static void ShowWaiting(Answers::Set answers = Answers::None);
    static bool IsWaiting();

    static void TakePlace();
    static void Hide();
    static void Tick();  // also tells of a silent server: first "Xin chờ", then that it is gone

    // What it lies over: of a window it covers no more than the title. The name of a place is for the game
    // alone.
    enum class Over { Game, Panel, Window };
    static void Paint(GraphicsContext &g, Over what = Over::Game);

private:
    static bool IsSeen();
    static Box Area();

    static inline bool isVisible = false, hasWaitingIcon = false;
    static inline bool tellsOfSilence = false, isServerGone = false;
    static inline std::string firstLine, secondLine;
    static inline int countdown = 0;
    static inline Wait awaited;
};
