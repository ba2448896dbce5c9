#pragma once

#include <functional>
#include <string>

#include "core/Ref.h"
#include "gfx/Box.h"

class GraphicsContext;
class Image;

// A button of the player's own panel: it is where it is painted, and does what it was given.
struct PanelButton {
    std::string caption;   // one line or two
    Ref<Image> icon = {};  // before it
    Box area;
    std::function<void()> work = {};

    // The pale ones stand among texts, the golden ones below a thing.
    enum Look { Golden, Pale } look = Golden;

    bool TakeTap() const;  // was tapped, and has acted
    void Paint(GraphicsContext &g) const;
};
