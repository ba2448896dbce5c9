#pragma once

#include "practice/art/Sketch.h"

namespace art {

// Who lives in the practice world, as parts that fit each other in every frame.

struct Skin {
    Tint tint;
    Colour blush;
};

struct Clothes {
    enum class Cut { vest, shirt, coat, armour, robe };

    Cut cut;
    Tint cloth, trim, belt, trousers, shoes;
    const Skin *bare = nullptr;   // hands and arms; wrapped in bandages without it, so that it fits everybody
    const Tint *beard = nullptr;  // that falls over the chest
};

struct Face {
    enum class Hair {
        topknot,
        buns,
        strawHat,
        coral,
        kelp,
        anemone,
        comet,
        tails,
        moon,
        master,
        monk,
        cloud,
        elder,
        moss,
        captain,
        star,
        healer,
        fisher,
        lantern
    };

    Hair hair;
    const Skin *skin;
    Tint tint, trim;  // of the hair, and of what is worn in it
    Colour eyes;
    int body;  // what its portrait wears
    bool isOld = false, wearsHat = false;
};

Sketch DrawHead(const Face &face, int frame);
Sketch DrawBody(const Clothes &clothes, int frame);
Sketch DrawLegs(const Clothes &clothes, int frame);

}  // namespace art
