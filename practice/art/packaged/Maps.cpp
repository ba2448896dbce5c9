// The ground of the maps that clients have, and what stands on the islands where characters are made.

#include <algorithm>
#include <array>
#include <string>

#include "practice/art/packaged/Family.h"
#include "practice/land/Place.h"

namespace art {
namespace {

// Places with these ids get a table of their things, whether or not their plan is packaged.
constexpr std::array creationMaps{39, 40, 41};

using Bytes = std::vector<std::uint8_t>;

// High byte first, and just the low 16 bits survive: 300 becomes 1, 44.
void AddShort(Bytes &bytes, int value) {
    bytes.push_back(static_cast<std::uint8_t>(value >> 8));
    bytes.push_back(static_cast<std::uint8_t>(value));
}

// The count comes first, then three shorts for each thing, so two things take 2 + 2 * 6 = 14 bytes
// and an empty place gives two zero bytes.
Bytes TableOf(const land::Place &place) {
    Bytes table;
    AddShort(table, static_cast<int>(place.things.size()));
    for (const auto &[thing, column, row] : place.things)
        for (int value : {static_cast<int>(thing), column, row}) AddShort(table, value);
    return table;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    for (const land::Place &place : land::Places()) {
        const std::string id = std::to_string(place.plan.id);
        if (place.plan.isPackaged) folder.Save("res/mymap/" + id, place.tiles.File());
        if (std::ranges::count(creationMaps, place.plan.id))
            folder.Save("res/mymap/mapTable" + id, TableOf(place));
    }
}

}  // namespace art
