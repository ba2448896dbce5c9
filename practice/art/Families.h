#pragma once

#include "practice/art/Folder.h"

namespace art {

// What the resource folder holds, one source file a family. Each may be drawn on a thread of its own.
void DrawFonts(const Folder &folder);
void DrawScenery(const Folder &folder);
void DrawInterface(const Folder &folder);
void DrawLogo(const Folder &folder);
void DrawSounds(const Folder &folder);

}  // namespace art
