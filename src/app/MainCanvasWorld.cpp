/*
 * Keeps two dust puffs, one for each side, and answers questions about the camera's view and the
 * player's bag. A started puff drifts outwards and up with each update and is painted until its
 * frames run out, which frees its place.
 */
#include "actors/Character.h"
#include "actors/items/Item.h"
#include "app/MainCanvas.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "world/Camera.h"

namespace {

constexpr int dustFrames = 4;

// One puff of dust to the right and one to the left.
struct {
    int x = 0, y = 0;
    int frame = dustFrames;  // then there is none
} dust[2];

}  // namespace

void MainCanvas::StartFootEffect(int direction, int x, int y) {
    auto &puff = dust[direction == 1 ? 0 : 1];
    // A puff still under way isn't restarted.
    if (!lowGraphics && puff.frame == dustFrames) puff = {x, y, 0};
}

void MainCanvas::UpdateFootEffects() {
    for (int side : {0, 1}) {
        auto &puff = dust[side];
        if (puff.frame == dustFrames) continue;
        // Frames 0 to 3 are painted; the fourth update makes it 4, which ends the puff before it
        // could index past the images.
        ++puff.frame;
        puff.x += side == 0 ? -1 : 1;
        --puff.y;
    }
}

void MainCanvas::PaintFootEffects(GraphicsContext &g) {
    for (int side : {0, 1}) {
        const auto &puff = dust[side];
        if (puff.frame == dustFrames) continue;
        g.DrawImage(footDustImages[side][puff.frame], puff.x, puff.y,
                    GraphicsContext::BOTTOM | GraphicsContext::HCENTER);
    }
}

bool MainCanvas::IsInCameraView(int x, int y) {
    constexpr int below = 30;
    int left = Camera::x, top = Camera::y;
    // With top 100 and viewHeight 200, y = 330 still counts.
    return x >= left && x <= left + Camera::viewWidth && y >= top && y <= top + Camera::viewHeight + below;
}

int MainCanvas::CountItemsByTemplate(int templateId) {
    int count = 0;
    for (const Ref<Item> &item : Character::MyCharacter()->bagItems) {
        // Piles of 5 and 3 give 8; empty places are skipped.
        if (item && item->itemTemplate->id == templateId) count += item->quantity;
    }
    return count;
}
