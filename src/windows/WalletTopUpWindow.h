#pragma once

class WalletTopUpWindow {
public:
    static void LoadImages() {}  // Not built yet. Opens it.
};
