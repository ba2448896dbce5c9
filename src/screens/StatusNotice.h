#pragma once

#include <string>

class GraphicsContext;

// The small box at the top of the screen: a request that is under way, a short word from the server.
class StatusNotice {
public:
    // Stays for so many steps, or until it is hidden when that is 0.
    static void Show(const std::string &text, const std::string &secondText, int steps);
    static void ShowWaiting();
    static void Hide();
    static bool IsWaiting() { return hasWaitingIcon; }  // for the server: the game takes no input
    static void Tick();
    static void Paint(GraphicsContext &g);

private:
    static inline bool isVisible = false, hasWaitingIcon = false;
    static inline std::string firstLine, secondLine;
    static inline int countdown = 0;
};
