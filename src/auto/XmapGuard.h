#pragma once

// Watches over automatic travel from map to map.
class XmapGuard {
public:
    static void ShowTransportList() {}  // Not built yet.
};
