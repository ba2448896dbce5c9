#pragma once

#include "gfx/Box.h"
#include "ui/ScrollList.h"

class GraphicsContext;

// The talents that a character may be born with, in the panel's left half, as the server has listed them. The
// automation can go for one.
class TalentBox {
public:
    void Open();
    void Close() { isOpen = false; }
    bool IsOpen() const { return isOpen; }

    void Update();  // each step while it is open
    void Paint(GraphicsContext &g) const;

private:
    static constexpr int rowHeight = 25, titleHeight = 20, buttonWidth = 32;
    static Box List();
    static Box Cross();
    ScrollList::Rows Rows() const;
    Box PlaceOf(int row) const;  // as it is scrolled
    Box AutoButton() const;      // in the chosen row

    bool isOpen = false;
    int chosen = -1;
    ScrollList list;
};
