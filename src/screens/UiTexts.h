#pragma once

#include <string>

#include "core/Array.h"

// The interface's own texts, by slot. Empty until the server list names a region for the first time.
class UiTexts {
public:
    static void SetTextSet(int number);
    static inline int currentTextSet = 0;

    static const std::string &Text(int slot);
    static const Array<std::string> &List(int slot);           // menus, tips
    static const Array<Array<std::string>> &Labels(int slot);  // captions of several lines
};
