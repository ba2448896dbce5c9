/*
 * Fills one sheet with a dragon's drawings, then builds five figures that are all saved with the
 * name of that sheet. Three hold the dragon, each hung anew with lights behind it and before it;
 * two hold only the balls. The sheet itself is saved at the end.
 */
#include "practice/art/packaged/Dragons/Dragon.h"

#include "practice/art/packaged/Dragons/Body.h"
#include "practice/art/packaged/Dragons/Lights.h"

namespace art {

void DrawDragon(const Dragon &dragon, const Folder &folder) {
    Sheet sheet;
    const DragonDrawings drawings(dragon, sheet);
    const Body body(dragon);
    const Lights lights(dragon, drawings);

    using Move = Figure::Motion &(Body::*)(Figure &) const;
    using Shine = void (Lights::*)(Figure::Motion &) const;
    // The body's move runs first, since the motion that it returns is what the lights are then
    // given.
    const auto write = [&](const std::string &path, Move move, Shine shine) {
        Figure figure;
        lights.HangBehind(figure);
        body.Hang(figure, drawings);
        lights.HangBefore(figure);
        (lights.*shine)((body.*move)(figure));
        figure.Save(folder, path, dragon.files.sheet);
    };
    write(dragon.files.idle, &Body::Idle, &Lights::Surround);
    write(dragon.files.enter, &Body::Enter, &Lights::Open);
    write(dragon.files.leave, &Body::Leave, &Lights::FallApart);

    const auto writeBalls = [&](const std::string &path, void (Lights::*move)(Figure &) const) {
        Figure figure;
        lights.HangBalls(figure);
        (lights.*move)(figure);
        figure.Save(folder, path, dragon.files.sheet);
    };
    writeBalls(dragon.files.ballsIdle, &Lights::Wait);
    writeBalls(dragon.files.ballsOut, &Lights::Burst);
    sheet.Save(folder, dragon.files.sheet);
}

}  // namespace art
