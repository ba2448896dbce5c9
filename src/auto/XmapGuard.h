#pragma once

#include <string>

// Travel that goes on by itself from map to map.
class XmapGuard {
public:
    static void OnNotice(const std::string &text) {
    }                                   // Not built yet. Some notices say that the way is barred.
    static void ShowTransportList() {}  // Not built yet.
};
