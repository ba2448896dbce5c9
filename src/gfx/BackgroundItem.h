#pragma once

#include "core/Ref.h"

// One decoration of a map: a tree, a rock, a distant hill.
class BackgroundItem : public virtual Object {};
