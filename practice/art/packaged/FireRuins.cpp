#include "practice/art/packaged/Family.h"
namespace art { void DrawFamily(const Folder &) {} }
