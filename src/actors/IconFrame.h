#pragma once

// One frame of what is put together from icons, as the downloaded records list it: a small image and how far
// it is drawn from its owner's place.
struct IconFrame {
    int imageId = 0, x = 0, y = 0;
};
