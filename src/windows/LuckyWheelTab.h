#pragma once

class GraphicsContext;
class Message;

// The wheel of luck. Not built yet.
class LuckyWheelTab {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}
};
