#pragma once

#include <string>

#include "gfx/GraphicsContext.h"
#include "host/Files.h"
#include "host/Painter.h"
#include "host/Renderer.h"
#include "tests/support/Places.h"

// What `paint` leaves on a black picture of so many device pixels.
template <class Paint>
host::Pixels Painted(int width, int height, Paint paint) {
    host::Renderer::BeginPicture(width, height);
    host::Painter::Fill({0, 0, static_cast<float>(width), static_cast<float>(height)}, {0, 0, 0, 1});
    GraphicsContext g;
    paint(g);
    host::Renderer::EndPicture();
    return host::Painter::Screenshot();
}

// For people to look at, in the build folder.
inline void SavePicture(const std::string &name, const host::Pixels &picture) {
    const auto file = places::pictures / (name + ".png");
    host::Files::Replace(file, picture.ToPng(), false);
}
