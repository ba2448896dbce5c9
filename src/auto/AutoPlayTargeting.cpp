#include "auto/AutoPlayTargeting.h"

void AutoPlayTargeting::Step() {}  // Not built yet.
