#include "actors/CaptchaMob.h"

// Not built yet.
void CaptchaMob::LoadImage() {}

// Not built yet.
void CaptchaMob::Paint(GraphicsContext &g, int playerX, int playerY) {}

// Not built yet.
void CaptchaMob::Appear(const Ref<Image> &picture, const std::string &letters) {}

// Not built yet.
void CaptchaMob::Sparkle() {}

// Not built yet.
void CaptchaMob::Leave() {}
