#pragma once

#include "core/Array.h"

class TravelLinkTable;

// The way between two maps that meets the fewest others. Nobody goes through the future (map 102) only to
// reach the station behind it as long as there is another way. Of equally good ones it is the way whose first
// difference from the others is a link that the table has earlier.
class TravelPathSearch {
public:
    // With both maps; empty when no way leads there.
    static Array<int> FindPath(const TravelLinkTable &table, int from, int to);
};
