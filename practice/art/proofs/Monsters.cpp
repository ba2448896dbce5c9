// Pictures for the artist: every monster in every frame.

#include "practice/art/monsters/Monsters.h"

#include <algorithm>

#include "practice/art/Folder.h"
#include "practice/art/Palette.h"
#include "practice/art/Strip.h"

using namespace art;

namespace {

// As the game does it: the parts that the table tells, from the sheet.
class Shown {
public:
    // The table begins with the number of parts, then five bytes for each, then the number of
    // frames. Afterwards `next` stands at the first frame, where DrawNext goes on.
    explicit Shown(const Animation &animation) : sheet(animation.Sheet()), table(animation.Table()) {
        const int parts = Byte();
        partsAt = next;
        next += static_cast<std::size_t>(parts) * 5;
        frames = Short();
    }

    int Frames() const { return frames; }

    // Frames in their order.
    void DrawNext(Picture &onto, int x, int y) {
        constexpr int scale = Strip::scale;
        // A frame is a count and, for each part, its place and its number. Nothing leads back to
        // an earlier frame, so each call draws the one after the last, and another showing needs a
        // new Shown.
        for (int left = Byte(); left > 0; --left) {
            const int dx = Short(), dy = Short();
            // The first of a part's five bytes is skipped; the others are left, top, width and
            // height on the sheet, in units of `scale` pixels.
            const std::size_t part = partsAt + static_cast<std::size_t>(Byte()) * 5 + 1;
            const Picture shown = sheet.Part(table.at(part) * scale, table.at(part + 1) * scale,
                                             table.at(part + 2) * scale, table.at(part + 3) * scale);
            onto.Draw(shown, (x + dx) * scale, (y + dy) * scale);
        }
    }

private:
    int Byte() { return table.at(next++); }
    int Short() {
        // Only the high byte has a sign: 0xFF and 0xF8 become -256 + 248 = -8. It is read in a
        // statement of its own, since the order within a sum is not fixed.
        const int high = static_cast<std::int8_t>(Byte());
        return high * 256 + Byte();
    }

    Picture sheet;
    std::vector<std::uint8_t> table;
    std::size_t next = 0, partsAt = 0;
    int frames = 0;
};

}  // namespace

int main(int count, char **arguments) {
    if (count < 2) return 2;
    constexpr int cell = 56, columns = 12, scale = Strip::scale;
    const std::vector<int> ids = MonsterIds();
    Picture stage(columns * cell * scale, static_cast<int>(ids.size()) * cell * scale, palette::skyLow);
    for (std::size_t row = 0; row < ids.size(); ++row) {
        Shown shown(DrawMonster(ids[row]));
        const int ground = static_cast<int>(row) * cell + cell - 8;
        stage.Fill(0, ground * scale, stage.Width(), 8 * scale, palette::leaf);
        // Frames beyond the twelfth are left out; a monster with fewer leaves the rest of its row
        // empty.
        for (int frame = 0; frame < std::min(shown.Frames(), columns); ++frame)
            shown.DrawNext(stage, frame * cell + cell / 2, ground);
    }
    Folder(arguments[1]).Save("monsters", stage);

    constexpr int large = 110, shownFrames = 7;
    std::vector<Animation> bosses{DrawMonster(sentMonster), DrawMonster(bigMonster)};
    for (int effect : BossIds()) bosses.push_back(DrawBoss(effect));
    Picture hall(shownFrames * large * scale, static_cast<int>(bosses.size()) * large * scale,
                 palette::skyLow);
    for (std::size_t row = 0; row < bosses.size(); ++row) {
        Shown shown(bosses[row]);
        // Frames() is not asked here, so every animation in this hall needs at least seven frames.
        for (int frame = 0; frame < shownFrames; ++frame)
            shown.DrawNext(hall, frame * large + large / 2, (static_cast<int>(row) + 1) * large - 8);
    }
    Folder(arguments[1]).Save("bosses", hall);
}
