#pragma once

class GraphicsContext;
class Message;

// Sets of cards and costumes, and what a whole set gives. Not built yet.
class CollectionPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}
    static void Update() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message) {}
};
