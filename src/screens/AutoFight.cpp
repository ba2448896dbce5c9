#include "screens/AutoFight.h"

// Not built yet.
void AutoFight::Step() {}
