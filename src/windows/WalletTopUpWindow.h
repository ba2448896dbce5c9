#pragma once

class WalletTopUpWindow {
public:
    static void LoadImages() {}  // Not built yet.
    static void Open() {}        // Not built yet.
};
