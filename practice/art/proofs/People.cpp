// Pictures for the artist: every frame of a body in both directions, and everybody side by side.

#include <array>
#include <cstdlib>

#include "practice/art/Folder.h"
#include "practice/art/Palette.h"
#include "practice/art/Strip.h"
#include "practice/art/people/Actor.h"
#include "practice/art/people/Strokes.h"

using namespace art;

namespace {

// Feet stand at 42 of a cell's 48 units, and the six below are grass.
constexpr int cell = 48, ground = 42, scale = Strip::scale;

Picture Stage(int columns, int rows) {
    Picture stage(columns * cell * scale, rows * cell * scale, palette::skyLow);
    for (int row = 0; row < rows; ++row)
        stage.Fill(0, (row * cell + ground) * scale, stage.Width(), (cell - ground) * scale, palette::leaf);
    return stage;
}

// The 33 frames fill five rows of seven but for the last two cells. A direction of 1 looks right
// and -1 left.
Picture Frames(const Actor &actor, int direction) {
    constexpr int columns = 7;
    Picture stage = Stage(columns, 5);
    for (int frame = 0; frame < 33; ++frame)
        actor.Draw(stage, frame % columns * cell + cell / 2, frame / columns * cell + ground, direction,
                   frame);
    return stage;
}

// Head, body and legs by their numbers in the wardrobe. The order counts: the first nine take
// turns in the rows of Sparks and Strokes, and the command line picks somebody by position.
constexpr std::array<Actor, 28> everybody{
    {{64, 2, 1},   {30, 2, 1},   {31, 2, 1},   {9, 13, 12},  {29, 13, 12}, {32, 13, 12}, {6, 8, 7},
     {27, 8, 7},   {28, 8, 7},   {64, 57, 58}, {9, 59, 60},  {64, 14, 15}, {29, 16, 17}, {6, 18, 19},
     {32, 20, 21}, {30, 22, 23}, {28, 24, 25}, {33, 40, 41}, {34, 42, 43}, {35, 44, 45}, {36, 46, 47},
     {37, 48, 49}, {38, 18, 19}, {39, 50, 51}, {52, 53, 54}, {55, 14, 15}, {56, 22, 23}, {65, 66, 67}}};

Picture Sparks(const std::vector<int> &numbers) {
    constexpr int columns = 10, steps = 3;
    Picture stage(columns * 44 * scale, static_cast<int>(numbers.size()) * 56 * scale,
                  palette::skyLow.Mix(palette::leaf, 0.4f));
    for (std::size_t row = 0; row < numbers.size(); ++row) {
        // Each column is three steps later than the one before, so a row shows the steps 0, 3, 6
        // and so on up to 27.
        for (int column = 0; column < columns; ++column) {
            const int x = column * 44 + 22, y = static_cast<int>(row) * 56 + 50;
            everybody[row % 9].Draw(stage, x, y, 1, 0);
            Actor::DrawSpark(stage, numbers[row], column * steps, x, y, 1);
        }
    }
    return stage;
}

// One stroke a row, every third step.
Picture Strokes(const std::vector<int> &numbers) {
    constexpr int columns = 12, every = 3, wide = 56, high = 50;
    const std::vector<Stroke> strokes = AllStrokes();
    Picture stage(columns * wide * scale, static_cast<int>(numbers.size()) * high * scale,
                  palette::skyLow.Mix(palette::leaf, 0.4f));
    for (std::size_t row = 0; row < numbers.size(); ++row) {
        const auto &steps = strokes.at(numbers[row]).onGround;
        // A short stroke leaves the rest of its row empty, and one of more than 34 steps is cut
        // off after step 33.
        for (int column = 0; column < columns && column * every < static_cast<int>(steps.size()); ++column) {
            const int now = column * every, x = column * wide + 20,
                      y = (static_cast<int>(row) + 1) * high - 4;
            everybody[row % 9].Draw(stage, x, y, 1, steps[now].body);
            // A step lists only the effects that start with it, so all earlier steps are gone
            // through again to find those still playing, each shown at its own age for up to 18
            // steps. In stroke 0 the burst starts at step 7: the column for step 6 lacks it, and
            // the one for step 9 shows it at age 2.
            for (int since = 0; since <= now; ++since)
                for (const auto &effect : steps[since].sparks)
                    if (effect.number > 0 && now - since < 18)
                        Actor::DrawSpark(stage, effect.number, now - since, x + effect.x, y + effect.y, 1);
        }
    }
    return stage;
}

}  // namespace

int main(int count, char **arguments) {
    if (count < 2) return 2;
    const Folder folder(arguments[1]);
    // A position in `everybody`, from 0 to 27; at() throws for others. Text that is no number
    // gives 0.
    const int who = count > 2 ? std::atoi(arguments[2]) : 0;
    folder.Save("right", Frames(everybody.at(who), 1));
    folder.Save("left", Frames(everybody.at(who), -1));
    folder.Save("strokes", Strokes({0, 1, 2, 3, 4, 5, 6, 7, 14, 28, 42, 49, 56, 70, 77, 91, 98, 107}));
    folder.Save("sparks1", Sparks({1, 8, 11, 55, 60, 70, 77, 80, 81, 92, 98, 102}));
    folder.Save("sparks2", Sparks({104, 109, 111, 113, 114, 131, 132, 134, 135, 136, 153, 154}));
    folder.Save("sparks3", Sparks({167, 173, 58, 63, 99, 174, 178, 180, 183, 186, 189, 190}));
    constexpr int columns = 7;
    // Four rows of seven hold exactly the 28 people, so one more needs another row.
    Picture stage = Stage(columns, 4);
    for (int i = 0; i < static_cast<int>(everybody.size()); ++i)
        everybody[i].Draw(stage, i % columns * cell + cell / 2, i / columns * cell + ground, 1, 0);
    folder.Save("everybody", stage);
}
