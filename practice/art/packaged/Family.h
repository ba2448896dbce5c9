#pragma once

#include "practice/art/Folder.h"

namespace art {

// Every source of this folder defines it for its own family of packaged files, and becomes a program of its
// own.
void DrawFamily(const Folder &folder);

}  // namespace art
