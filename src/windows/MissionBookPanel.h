#pragma once

class MissionBookPanel {
public:
    static void BuyVipPass() {}    // Not built yet.
    static void BuySkipLevel() {}  // Not built yet.
};
