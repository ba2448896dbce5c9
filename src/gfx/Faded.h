#pragma once

#include "core/Ref.h"

class Image;

// A copy of a picture that lets its ground through: an opacity of 1 leaves it as it is. To be made once.
Ref<Image> Faded(const Ref<Image> &image, float opacity);
