#pragma once

#include <string>

class GraphicsContext;

// The small box at the top of the screen: a waiting request, a short word from the server.
class StatusNotice {
public:
    static void Show(const std::string &text, const std::string &secondText, int ticks);
    static void ShowWaiting();
    static void Hide();
    static void Tick();
    static void Paint(GraphicsContext &g);
};
