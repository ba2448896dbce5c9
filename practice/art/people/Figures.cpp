#include "practice/art/people/Figures.h"

#include "practice/art/people/Album.h"
#include "practice/art/people/Wardrobe.h"

namespace art {
namespace {

struct Collection {
    Album album;
    std::vector<WornPart> wardrobe;

    Collection() {
        wardrobe = DrawWardrobe(album);
        album.Arrange();
    }
};

const Collection &All() {
    static const Collection collection;
    return collection;
}

std::vector<std::uint8_t> PartRecord(const std::vector<WornPart> &parts) {
    TableBytes record;
    record.Short(static_cast<int>(parts.size()));
    for (const WornPart &part : parts) {
        record.Byte(part.kind);
        for (const Album::Frame &frame : part.frames) {
            record.Short(frame.id);
            record.Byte(frame.x);
            record.Byte(frame.y);
        }
    }
    return std::move(record.bytes);
}

}  // namespace

const std::array<std::vector<std::uint8_t>, 6> &FigureRecords() {
    static const std::array<std::vector<std::uint8_t>, 6> records{
        std::vector<std::uint8_t>{0, 0}, {0, 0}, {0, 0}, All().album.Table(),
        PartRecord(All().wardrobe),      {0, 0}};
    return records;
}

Picture FigureSheet(int number) {
    return All().album.Sheet(number);
}

}  // namespace art
