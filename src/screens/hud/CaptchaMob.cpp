/*
 * Moves and paints a creature that follows the player with a picture of letters above it. Appear
 * brings it in, Leave sends it off, and Step moves it according to its state until it is Away,
 * when Paint draws nothing. Its position is on the screen, not in the world.
 */
#include "screens/hud/CaptchaMob.h"

#include "actors/Player.h"
#include "actors/effects/EffectList.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "ui/PopupFrame.h"
#include "world/Camera.h"

namespace {

constexpr int size = 40;

const OnLeavingGame leaving(CaptchaMob::Vanish);

}  // namespace

void CaptchaMob::Appear(const Ref<Image> &letters) {
    // Loaded once and kept, while the letters are new each time. The position isn't reset, so it
    // sets out from where it last was.
    if (!image) image = PackagedImages::LoadMain("myTexture2dmobCapcha");
    letterPicture = letters;
    state = Here;
}

void CaptchaMob::Sparkle() {
    constexpr int effect = 18;
    // Effects are placed in the world, hence the camera is added.
    EffectList::Play(effect, Camera::x + x, Camera::y + y, 2);
}

void CaptchaMob::Leave() {
    // A second call while it is leaving must not sparkle again.
    if (state != Here) return;
    Sparkle();
    letterPicture = nullptr;
    state = Leaving;
}

void CaptchaMob::Step() {
    constexpr int beside = 20, above = 60, pace = 3;
    if (state == Leaving) {
        direction = -1;
        x -= pace;
        y -= pace;
        // Far enough above the edge to be out of sight: from y 100 it takes 47 steps to reach -41.
        if (y < -size) state = Away;
    }
    if (state != Here) return;
    const Player &player = *Player::Me();
    const int playerX = player.x - Camera::x, playerY = player.y - Camera::y;
    // The spot behind the player's back is renewed only every third step, the height at each one.
    if (GameTime::Every(3)) targetX = playerX - beside * player.direction;
    targetY = playerY - above;
    direction = playerX < x ? -1 : 1;
    GameUtil::Ease(x, targetX, fractionX);
    GameUtil::Ease(y, targetY, fractionY);
}

void CaptchaMob::Paint(GraphicsContext &g) {
    constexpr int margin = 5, lift = 70, frameTicks = 5, frames = 3;
    if (state == Away) return;
    if (letterPicture) {
        const int width = g.GetImageWidth(letterPicture), height = g.GetImageHeight(letterPicture);
        const int left = x - width / 2, top = y - lift;
        PopupFrame::PaintPopupBox(g, left - margin, top - margin, width + 2 * margin, height + 2 * margin,
                                  0xFFFFFF, false);
        g.DrawImageTopLeft(letterPicture, left, top);
    }
    // Each of the 3 frames lasts 5 steps: at step 12, 12 / 5 % 3 is 2, which starts at 80 in the
    // picture. It also sinks by a pixel for 4 of every 10 steps.
    const int now = GameTime::stepCount, bob = now % 10 > 5;
    g.DrawRegion(image, 0, now / frameTicks % frames * size, size, size, direction == 1 ? 0 : 2, x,
                 y + 3 + bob, AnchorCombos::Centre);
}
