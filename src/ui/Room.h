#pragma once

#include <cstddef>
#include <optional>

#include "gfx/Box.h"

// Who lies where over the game. Once a step everybody takes a place, in the order of Hud::LayOut; whoever
// comes later makes way.
class Room {
public:
    static void Clear();
    static void Take(const Box &place);

    // What is taken while it exists is free again afterwards.
    class Meanwhile {
    public:
        Meanwhile();
        ~Meanwhile();

    private:
        std::size_t before;
    };

    // The nearest place where nothing lies. On a screen that is full it is the wanted one: better covered in
    // part than not there at all.
    static Box Near(const Box &wanted);

    // The same for what can do with less: none on a screen that is full.
    static std::optional<Box> FreeNear(const Box &wanted);

    // For lines that can be of any length: as much of the strip as is free, from its height down.
    static Box Across(const Box &wanted);
};
