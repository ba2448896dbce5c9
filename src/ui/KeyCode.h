#pragma once

// What screens, dialogs and text fields get to know a key by: characters have their own codes.
struct KeyCode {
    static constexpr int Up = -1, Down = -2, Left = -3, Right = -4;
    static constexpr int Enter = -5, Backspace = -8;
    static constexpr int LeftSoft = -6, RightSoft = -7;  // of a handset; elsewhere these are F1 and F2
    static constexpr int F1 = -21, F2 = -22, Tab = -26;
    static constexpr int Home = -27, End = -28, Delete = -29;
};
