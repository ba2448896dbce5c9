#pragma once

#include <string>

class GiftCodeTab {
public:
    static void SetCodeText(const std::string &text) {}  // Not built yet.
};
