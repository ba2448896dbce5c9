#pragma once

#include <string>

#include "core/Array.h"

// The interface's own texts, by slot (UiTextsTable.cpp). They are empty until the server list or a server
// choice names a region for the first time.
class UiTexts {
public:
    static void SetTextSet(int number);
    static inline int currentTextSet = 0;  // the region

    static const std::string &Text(int slot);
    static const Array<std::string> &List(int slot);
    static const Array<Array<std::string>> &Labels(int slot);
};
