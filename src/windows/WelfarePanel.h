#pragma once

class GraphicsContext;
class Message;

// Gifts of all kinds, a tab for each: the daily check-in, codes, packs, milestones. Not built yet.
class WelfarePanel {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}
};
