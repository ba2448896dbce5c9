#pragma once

class GraphicsContext;
class Message;

// What the first top-up brings, and the member card. Not built yet.
class FirstTopUpWindow {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}
};
