/*
 * Keeps the one captcha creature and its letters in static fields. Paint also moves it, easing it
 * towards a point near the player, so it only advances when painted. Its position is in screen
 * pixels, while the player's arrives in map pixels.
 */
#include "actors/CaptchaMob.h"

#include "actors/Character.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "screens/PopupFrame.h"
#include "world/Camera.h"
#include "core/OnLeavingGame.h"

namespace {

// Vanish only clears isHere; the letter picture stays until Leave or the next Appear.
const OnLeavingGame leaving(CaptchaMob::Vanish);

}  // namespace

void CaptchaMob::LoadImage() {
    image = PackagedImages::Load("/mainImage/myTexture2dmobCapcha.png");
}

void CaptchaMob::Appear(const Ref<Image> &picture, const std::string &) {
    letterPicture = picture;
    isHere = true;
}

static void Sparkle(int x, int y) {
    constexpr int effect = 18, loops = 10;
    // The camera is added because effects are placed on the map.
    EffectList::Add(EffectInstance::Create(effect, Camera::x + x, Camera::y + y, 2, loops, -1));
}

void CaptchaMob::Sparkle() {
    ::Sparkle(x, y);
}

void CaptchaMob::Leave() {
    ::Sparkle(x, y);
    isHere = false;
    letterPicture = nullptr;
}

void CaptchaMob::Paint(GraphicsContext &g, int playerX, int playerY) {
    constexpr int beside = 20, above = 60, size = 40, margin = 5, lift = 70, frameTicks = 5, frames = 3;
    const int atX = playerX - Camera::x, atY = playerY - Camera::y, now = GameTime::stepCount;
    // The place is behind the player's back: at screen x 100 and facing right, it is 80. It is
    // renewed only in steps divisible by 3, the height at each painting.
    if (now % 3 == 0) targetX = atX - beside * Character::MyCharacter()->direction;
    targetY = atY - above;
    direction = atX < x ? -1 : 1;
    GameUtil::Ease(x, targetX, fractionX);
    GameUtil::Ease(y, targetY, fractionY);

    if (letterPicture) {
        const int width = g.GetImageWidth(letterPicture), height = g.GetImageHeight(letterPicture), left = x - width / 2, top = y - lift;
        PopupFrame::PaintPopupBox(g, left - margin, top - margin, width + 2 * margin, height + 2 * margin, 0xFFFFFF, false);
        g.DrawImageTopLeft(letterPicture, left, top);
    }
    // One pixel lower in steps 6 to 9 of every ten. The picture strip changes every 5 steps: step
    // 12 gives frame 2, cut out at 80.
    const int bob = now % 10 > 5;
    g.DrawRegion(image, 0, now / frameTicks % frames * size, size, size, direction == 1 ? 0 : 2, x, y + 3 + bob, AnchorCombos::Centre);
}
