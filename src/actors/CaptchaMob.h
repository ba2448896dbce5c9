#pragma once

#include <string>

#include "core/Ref.h"

class GraphicsContext;
class Image;

// A small creature that stays beside the player until the letters that it shows were typed.
class CaptchaMob {
public:
    static void LoadImage();
    static void Paint(GraphicsContext &g, int playerX, int playerY);  // over the world, on the screen

    static void Appear(const Ref<Image> &picture, const std::string &letters);
    static void Sparkle();  // a letter was right
    static void Leave();    // all were
    static void Vanish() { isHere = false; }
    static bool IsHere() { return isHere; }

private:
    static inline bool isHere = false;
    static inline Ref<Image> image, letterPicture;
    static inline int x = 0, y = 0, targetX = 0, targetY = 0, fractionX = 0, fractionY = 0;
    static inline int direction = 1;
};
