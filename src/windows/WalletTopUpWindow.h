#pragma once

class GraphicsContext;

// How to pay for gems by a bank transfer. Not built yet.
class WalletTopUpWindow {
public:
    static inline bool isOpen = false;
    static void LoadImages() {}  // opens it: the pictures are large, and dropped with it
    static void HandleInput() {}
    static void Paint(GraphicsContext &g) {}
    static void Close() { isOpen = false; }
};
