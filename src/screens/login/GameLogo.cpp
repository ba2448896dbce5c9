/*
 * Paints the logo either as one still picture or as a looping animation, scaled for the current
 * zoom at each call. LoadImages fills the two variables that the sizes and both paint methods
 * read.
 */
#include "screens/login/GameLogo.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/Array.h"
#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "ui/ClientOptions.h"

namespace {

Ref<Image> still;
Table<Ref<Image>, 60> frames{};

// It isn't scaled when it is loaded, but here.
int OnScreen(int size, int percent = 100) {
    constexpr int artZoom = 4;
    // Multiplying comes before the one division, so nothing is rounded early: 200 pixels at zoom 2
    // give 200 * 2 * 100 / 400 = 100, at 70 percent 70.
    return size * GraphicsContext::zoom * percent / (100 * artZoom);
}

constexpr int smallPercent = 70;

}  // namespace

void GameLogo::LoadImages() {
    still = PackagedImages::LoadFromRoot("/logo/logo.png");
    for (int i = 0; i < std::ssize(frames); ++i)
        frames[i] = PackagedImages::LoadFromRoot(fmt::format("/logo/frame_{:02}_delay-0.03s.png", i));
}

int GameLogo::Height() {
    return OnScreen(GraphicsContext::GetImageHeight(still));
}

// Smaller where its upper part would leave the screen.
void GameLogo::Paint(GraphicsContext &g, int x, int y) {
    constexpr int margin = 2;
    // The upper edge is y - height / 2, so this limit keeps it at the margin: y = 30 allows 56,
    // which starts at 2.
    const int whole = Height(), height = std::min(whole, 2 * (y - margin));
    // Also keeps a zero height from dividing the width below.
    if (height <= 0) return;
    const int width = OnScreen(GraphicsContext::GetImageWidth(still)) * height / whole;
    g.DrawImageScaledUntranslated(still, x - width / 2, y - height / 2, width, height);
}

int GameLogo::SmallWidth() {
    return OnScreen(GraphicsContext::GetImageWidth(frames[0]), smallPercent);
}

void GameLogo::PaintSmall(GraphicsContext &g, int x, int y) {
    constexpr int stepsAFrame = 4;
    // A round takes 4 * 60 = 240 steps: step 250 shows frame 62 % 60 = 2.
    const int moment =
        ClientOptions::LowGraphics() ? 0 : GameTime::stepCount / stepsAFrame % std::ssize(frames);
    const Ref<Image> &frame = frames[moment];
    const int width = SmallWidth(), height = OnScreen(GraphicsContext::GetImageHeight(frame), smallPercent);
    g.DrawImageScaledUntranslated(frame, x - width / 2, y, width, height);
}
