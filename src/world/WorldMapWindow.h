#pragma once

class WorldMapWindow {
public:
    static void LoadImages() {}  // Not built yet.
    static void Close() {}       // Not built yet.
};
