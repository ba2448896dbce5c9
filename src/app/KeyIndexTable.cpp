/*
 * On a PC, numbers 12 to 15 come to stand for keys 15 to 18.
 */
#include "app/KeyIndexTable.h"

#include "app/Main.h"

void KeyIndexTable::ApplyDesktopLayout() {
    if (!Main::isPC) return;
    for (int number = 12; number <= 15; ++number) keys[number - 1] = number + 3;
}
