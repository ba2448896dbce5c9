#pragma once

class GraphicsContext;

// Uses charms and food by itself when their effect runs out. Its panel has the list. Not built yet.
class AutoItemUse {
public:
    static inline bool isOn = false;

    static inline bool isPanelOpen = false;
    static void HandleInput() {}
    static void Paint(GraphicsContext &g) {}
    static void ClosePanel() { isPanelOpen = false; }
};
