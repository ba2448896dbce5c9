#pragma once

// What all lists of the panels are painted with: their rows, and the square for a picture at a row's left
// end.
struct ListColours {
    static constexpr int row = 0xE7DFD2, selectedRow = 0xF9FF4A;
    static constexpr int square = 0x987B55, selectedSquare = 0x919600;
};
