#pragma once

#include <string>

// Travel that goes on by itself from map to map.
class XmapGuard {
public:
    static void Update() {}  // once a step. Not built yet.
    static void OnNotice(const std::string &text) {
    }  // Not built yet. Some notices say that the way is barred.

    // The places that a ship or a charm offers: to the player, or to the journey that asked for them.
    static void ShowTransportList();
    static void ChooseTransportEntry(int index);
};
