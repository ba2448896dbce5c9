#pragma once

class GraphicsContext;
class Message;

// Who leads in the events, and what their places win. Not built yet.
class EventRankingPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}
};
