#pragma once

#include <string>

#include "core/Array.h"
#include "ui/ScrollList.h"

// Lines of talk to choose one from: its link can be opened. No screen shows them yet.
class ChatHistory {
public:
    static inline bool chatHistoryShown = false;
    static inline Array<std::string> chatHistoryLines;
    static inline int chatHistoryIndex = -1;
    static inline ScrollList list;

    // What the chosen line offers: one of them, or neither.
    static inline std::string selectedLink, selectedName;

    static void UpdateChatHistory();
    static void AskToOpenLink();  // it comes from a stranger
};
