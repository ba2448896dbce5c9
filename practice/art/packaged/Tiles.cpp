// The ground that maps are built of: a sheet of tiles for each kind of land.

#include <string>

#include "practice/art/packaged/Family.h"
#include "practice/art/packaged/Tiles/Tile.h"

namespace art {

void DrawFamily(const Folder &folder) {
    for (int set : TileSets()) {
        const std::string name = "/t/" + std::to_string(set);
        Picture sheet;
        for (int number = 1; number <= tileCount; ++number) {
            const Picture tile = DrawTile(set, number);
            if (number == 1) sheet = Picture(tile.Width(), tile.Height() * tileCount);
            sheet.Draw(tile, 0, (number - 1) * tile.Height());
            // At the smallest zoom the game takes every tile by itself.
            folder.Save("res/x4" + name + (number < 10 ? "/t_0" : "/t_") + std::to_string(number), tile);
        }
        folder.SaveForEachZoom(name, sheet);
    }
}

}  // namespace art
