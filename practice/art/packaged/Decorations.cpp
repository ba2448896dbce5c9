// What stands on maps.

#include <string>

#include "practice/art/packaged/Decorations/Decoration.h"
#include "practice/art/packaged/Family.h"

namespace art {

void DrawFamily(const Folder &folder) {
    for (const land::Decoration &decoration : land::Decorations()) {
        // The number of the thing becomes the file name, so giving things other numbers also moves
        // their pictures to other names.
        const std::string id = std::to_string(static_cast<int>(decoration.thing));
        folder.Save("res/x4/mapBackGround/" + id, DrawDecoration(decoration.thing));
    }
}

}  // namespace art
