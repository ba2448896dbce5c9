#pragma once

#include "core/Array.h"

// Which game key stands for which of the handset's: 1 to 20.
class KeyIndexTable {
public:
    static void ApplyDesktopLayout();

    static int Key(int number) { return keys[number - 1]; }

private:
    static inline Table<int, 20> keys{
        {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20}};
};
