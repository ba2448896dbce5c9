#pragma once

#include <string>

#include "core/Array.h"

// The server's list of where its pictures come from. When a new one arrives, the server hears which sources
// the client knew, and the new list is kept for the next time.
class ImageSourceStore {
public:
    struct Source {
        std::string name;
        int value = 0;
    };

    static void LoadAndSend();
    static void Save(const Array<Source> &sources);
};
