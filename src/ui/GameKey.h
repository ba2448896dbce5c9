#pragma once

// The keys of the game, as Keys counts them. The digits are 0 to 9.
struct GameKey {
    static constexpr int Star = 10;
    static constexpr int LeftSoft = 12, RightSoft = 13;
    static constexpr int Clear = 14;
    static constexpr int Tab = 16, Q = 17;
    static constexpr int Up = 21, Down = 22, Left = 23, Right = 24, Fire = 25;
    static constexpr int Count = 30;
};
