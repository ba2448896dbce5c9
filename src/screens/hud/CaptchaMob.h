#pragma once

#include "core/Ref.h"

class GraphicsContext;
class Image;

// A small creature that stays beside the player until the letters that it shows were typed.
class CaptchaMob {
public:
    static void Step();
    static void Paint(GraphicsContext &g);  // over the world, on the screen

    static void Appear(const Ref<Image> &letters);
    static void Sparkle();  // a letter was right
    static void Leave();    // all were: it flies off
    static void Vanish() { state = Away; }
    static bool IsHere() { return state == Here; }

private:
    enum State { Away, Here, Leaving };
    static inline State state = Away;
    static inline Ref<Image> image, letterPicture;
    static inline int x = 0, y = 0, targetX = 0, targetY = 0, fractionX = 0, fractionY = 0;
    static inline int direction = 1;
};
