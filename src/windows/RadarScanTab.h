#pragma once

class GraphicsContext;
class Message;

// A draw by radar: batteries for prizes, and milestones on the way. Not built yet.
class RadarScanTab {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}
};
