#pragma once

class GraphicsContext;
class Message;

// A season's book: missions give levels, and every level a reward. Not built yet.
class MissionBookPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}

    static void BuyVipPass() {}
    static void BuySkipLevel() {}
};
