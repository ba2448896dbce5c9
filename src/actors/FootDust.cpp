/*
 * Shows short puffs of dust from two fixed slots, one for each direction. Start fills a slot,
 * Update moves it and counts its frames, and Paint draws it until the count reaches dustFrames,
 * which marks the slot as free.
 */
#include "actors/FootDust.h"

#include <string>

#include "core/Array.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "ui/ClientOptions.h"

namespace {

constexpr int dustFrames = 4;

// One puff to the right and one to the left.
struct {
    int x = 0, y = 0;
    int frame = dustFrames;  // then there is none
    Table<Ref<Image>, dustFrames> images{};
} dust[2];

}  // namespace

void FootDust::LoadImages() {
    if (ClientOptions::LowGraphics()) return;
    for (int side : {0, 1}) {
        for (int frame = 0; frame < dustFrames; ++frame) {
            dust[side].images[frame] =
                PackagedImages::Load("/e/d" + std::to_string(side) + std::to_string(frame) + ".png");
        }
    }
}

void FootDust::Start(int direction, int x, int y) {
    auto &puff = dust[direction == 1 ? 0 : 1];
    // A puff still running is not restarted, so repeated calls do not make it jump.
    if (ClientOptions::LowGraphics() || puff.frame != dustFrames) return;
    puff.x = x;
    puff.y = y;
    puff.frame = 0;
}

void FootDust::StartBoth(int x, int y) {
    constexpr int apart = 8;
    Start(-1, x + apart, y);
    Start(1, x - apart, y);
}

void FootDust::Update() {
    for (int side : {0, 1}) {
        auto &puff = dust[side];
        if (puff.frame == dustFrames) continue;
        ++puff.frame;
        // Slot 0 belongs to direction 1 and drifts left, so the dust trails behind the character.
        puff.x += side == 0 ? -1 : 1;
        --puff.y;
    }
}

void FootDust::Paint(GraphicsContext &g) {
    for (const auto &puff : dust) {
        if (puff.frame == dustFrames) continue;
        g.DrawImage(puff.images[puff.frame], puff.x, puff.y,
                    GraphicsContext::BOTTOM | GraphicsContext::HCENTER);
    }
}
