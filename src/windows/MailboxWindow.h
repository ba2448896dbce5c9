#pragma once

class GraphicsContext;
class Message;

// The player's letters, with gifts; the world stands still behind them. Not built yet.
class MailboxWindow {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}
};
