#pragma once

#include <string>

#include "core/Array.h"
#include "gfx/Box.h"
#include "ui/ScrollList.h"

class GraphicsContext;

// Marked text in a box, without its ground. A text that is too long is dragged.
class TextSheet {
public:
    void Write(const std::string &markedText, const Box &newArea);
    int TextHeight() const { return lines.Size() * lineHeight; }

    void Update();  // each step
    void Paint(GraphicsContext &g) const;

private:
    static constexpr int lineHeight = 12;
    Array<std::string> lines;
    Box area;
    ScrollList list;
};
