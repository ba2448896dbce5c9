#pragma once

#include "practice/art/Sketch.h"

namespace art {

// How a creature feels and moves in one picture. It looks to the right and stands on (0, 0).
struct Posture {
    enum Face { calm, angry, shut, dizzy };

    Face face = calm;
    float breath = 0;  // from -1, squashed, to 1, stretched
    float step = 0;    // from -1 to 1: legs or wings
    float lean = 0;    // forwards, in radians
    float reach = 0;   // of its blow: -1 draws back, 1 hits
    float mouth = 0;   // how far it is open
};

// The face that all of them share.
void DrawEyes(Sketch &sketch, Point middle, float apart, float size, Posture::Face face, Colour iris);

void DrawMouth(Sketch &sketch, Point at, float open, float width = 1.6f);

using DrawCreature = void (*)(Sketch &sketch, const Posture &posture);

void DrawScarecrow(Sketch &sketch, const Posture &posture);
void DrawSnail(Sketch &sketch, const Posture &posture);
void DrawHedgehog(Sketch &sketch, const Posture &posture);
void DrawFowl(Sketch &sketch, const Posture &posture);
void DrawMushroom(Sketch &sketch, const Posture &posture);
void DrawBat(Sketch &sketch, const Posture &posture);
void DrawGull(Sketch &sketch, const Posture &posture);
void DrawCrab(Sketch &sketch, const Posture &posture);
void DrawCalf(Sketch &sketch, const Posture &posture);
void DrawFox(Sketch &sketch, const Posture &posture);
void DrawSpiritFox(Sketch &sketch, const Posture &posture);  // walks with somebody
void DrawSpiritFoxBody(Sketch &sketch, const Posture &posture);
void DrawSpiritFoxHead(Sketch &sketch, const Posture &posture);
void DrawFlytrap(Sketch &sketch, const Posture &posture);
void DrawYoungTurtle(Sketch &sketch, const Posture &posture);
void DrawRidingCloud(Sketch &sketch, const Posture &posture);  // carries people

// Twice as large.
void DrawToadKing(Sketch &sketch, const Posture &posture);
void DrawDrumBear(Sketch &sketch, const Posture &posture);
void DrawGuardian(Sketch &sketch, const Posture &posture);
void DrawOldGuardian(Sketch &sketch, const Posture &posture);
void DrawMountainTurtle(Sketch &sketch, const Posture &posture);

}  // namespace art
