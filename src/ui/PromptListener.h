#pragma once

#include <string>

#include "core/Ref.h"

// Hears what was typed into an input prompt. `suffix` is what was handed to the prompt when it was opened.
class PromptListener : public virtual Object {
public:
    virtual void OnText(const std::string &text, const std::string &suffix) = 0;
    virtual void OnClose() = 0;  // closed while empty
};
