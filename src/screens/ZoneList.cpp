#include "screens/ZoneList.h"

// Not built yet.
void ZoneList::Read(MessageReader &reader) {}
