/*
 * Plays the short show that follows a combining whose outcome is already known: icons turn round a
 * centre, are drawn in and let out, and at last either give way to a result or fly off. Step moves
 * it on through MovesIn and MovesOut until rounds is used up, then through Finale. Paint changes
 * nothing and draws from the fields that Step left. The static running holds the object, End lets
 * go of it, and clearing running elsewhere breaks the show off at once.
 */
#include "screens/gamepanel/CombineAnimation.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/SmallImageCache.h"
#include "actors/SpeechBubble.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/PanelSpriteEffect.h"
#include "actors/items/Item.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/WorldPainter.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "world/Camera.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving([] { CombineAnimation::running = nullptr; });

constexpr int widest = 90;
constexpr int finaleLength = 60;  // steps, long enough to read what the smith says

void ShowEffect(int id, int x, int y, int loops) {
    constexpr int overEverything = 4, once = 1;
    EffectList::Add(EffectInstance::Create(id, x, y, overEverything, loops, once));
}

}  // namespace

CombineAnimation::CombineAnimation(const Outcome &outcome, const ObjectList<Ref<Item>> &things, int smithId,
                                   int mapX, int mapY)
    : outcome(outcome), smithId(smithId), mapX(mapX), mapY(mapY) {
    ChooseIcons(things);
    Say("Úm ba la xì bùa...");
}

// Among things of one sort the last one wins: stone and other each keep a single icon. Whatever
// isn't found stays noIcon, which Paint passes over, so an empty list is allowed.
void CombineAnimation::ChooseIcons(const ObjectList<Ref<Item>> &things) {
    Array<int> icons;
    int stone = noIcon, other = noIcon;
    for (const Ref<Item> &thing : things) {
        const ItemTemplate &kind = *thing->itemTemplate;
        icons.push_back(kind.iconId);
        (kind.type == ItemTemplate::Stone ? stone : other) = kind.iconId;
    }
    const int last = icons.empty() ? noIcon : icons.back();
    switch (outcome.kind) {
        case Improve:
            // The stone is shown five times, 72 degrees apart, however many were handed in. At 90
            // degrees the first copy starts straight above the middle.
            circling.assign(5, stone);
            middle = other;
            angle = 90;
            // The way is in, out and in again: rounds drops at the centre, so the last round has
            // no way out.
            rounds = 2;
            break;
        case Join:
            // A single thing gives the same icon twice. Angle 0 puts the first on the right and
            // the second, 180 degrees round, on the left.
            circling = {icons.empty() ? noIcon : icons.front(), last};
            angle = 0;
            break;
        case Gather: circling.assign(7, last); break;
        case Change:
            // circling stays empty, so here rounds counts the bursts in Spin instead of trips to
            // the centre.
            middle = outcome.shownIcon;
            rounds = 4;
            break;
        case CombineAll: circling = icons; break;
    }
}

// ---- Where they are.

// A smith at the edge of the view still lets the player see what happens.
CombineAnimation::Point CombineAnimation::Centre() const {
    if (outcome.kind == Change) return {Screen::halfWidth, Screen::halfHeight};
    constexpr int margin = 40;
    const Ref<AuraCharacter> smith = World::FindNpcByTemplateId(smithId);
    const int x = smith ? smith->x : mapX, y = smith ? smith->y : mapY;
    // A smith at map x 500 with the camera at 490 would be at 10 and is moved to 40.
    return {std::clamp(x - Camera::x, margin, Screen::width - margin),
            std::clamp(y - Camera::y, margin, Screen::height - margin)};
}

CombineAnimation::Point CombineAnimation::PlaceOf(int thing) const {
    constexpr int one = 1024;
    // Divides by the number of icons, so it may only be called while circling has some. Seven
    // icons are 51 degrees apart, as the division drops the rest. Sine and cosine come in 1024ths,
    // and the sine is subtracted because y grows downwards.
    const int at = GameUtil::NormalizeAngle(angle - thing * (360 / circling.Size()));
    const Point centre = Centre();
    return {centre.x + radius * GameUtil::Cos(at) / one, centre.y - radius * GameUtil::Sin(at) / one};
}

// Depends on the order of Kind: Change and CombineAll come after Gather and have no smith, which
// also makes Say and Hush do nothing for them.
Ref<AuraCharacter> CombineAnimation::Smith() const {
    return outcome.kind <= Gather ? World::FindNpcByTemplateId(smithId) : nullptr;
}

void CombineAnimation::Say(const char *text) const {
    Hush();  // the last words would keep these waiting
    if (const Ref<AuraCharacter> smith = Smith()) smith->ShowChatBubble(text);
}

void CombineAnimation::Hush() const {
    const Ref<AuraCharacter> smith = Smith();
    if (smith && smith->chatBubble) smith->chatBubble->Clear();
}

// ---- A step.

void CombineAnimation::Step() {
    // pause runs down during delay too: with 30 and 10 the icons begin to turn on the tenth step
    // but to move in only on the thirtieth.
    if (pause > 0) --pause;
    if (delay > 0 && --delay > 0) return;
    if (phase != Finale) return Spin();
    outcome.succeeds ? Celebrate() : FlyApart();
}

void CombineAnimation::Spin() {
    if (rounds == 0) {
        if (GameTime::Every(20)) phase = Finale;
    } else if (outcome.kind != Change) {
        Circle();
    } else if (GameTime::Every(10)) {
        const Point centre = Centre();
        ShowEffect(21, centre.x - 10, centre.y + 25, 1);
        --rounds;
    }
    if (GameTime::Every(20)) Sparkle();
}

void CombineAnimation::Circle() {
    constexpr int slowest = 10, fastest = 40, faster = 2, further = 5;
    if (GameTime::Every(2)) {
        // Speed climbs by 2 from 1 and stops at 41, the first value not below 40; on the way out
        // it falls to 9. A pause stops only the radius, not the turning.
        if (phase == MovesIn && speed < fastest) speed += faster;
        if (phase == MovesOut && speed > slowest) speed -= faster;
    }
    if (pause == 0 && phase == MovesIn) {
        if (radius > 0) {
            // 90 in steps of 5 takes 18 steps. The radius has to meet 0 and widest exactly, so
            // both must stay multiples of this step.
            radius -= further;
        } else if (GameTime::Every(10)) {
            phase = MovesOut;
            pause = 5;
            --rounds;
        }
    } else if (pause == 0) {
        if (radius < widest) {
            radius += further;
        } else if (GameTime::Every(10)) {
            phase = MovesIn;
            pause = 10;
        }
    }
    angle = GameUtil::NormalizeAngle(angle - speed);
}

void CombineAnimation::Sparkle() const {
    constexpr int ring = 132, glow = 114, twice = 2;
    const Point centre = Centre();
    if (outcome.kind != Change) PanelSpriteEffect::StartAt(ring, centre.x, centre.y, twice);
    PanelSpriteEffect::StartAt(glow, centre.x, centre.y + 20, twice);
}

void CombineAnimation::Celebrate() {
    if (finaleSteps++ == 0) {
        const Point centre = Centre();
        if (outcome.kind == Gather) {
            ShowEffect(20, centre.x - 3, centre.y + 15, 2);
        } else {
            ShowEffect(21, centre.x - 10, centre.y + 25, 1);
        }
        Say("Chúc mừng con nhé");
        // Without this the icons, all at the centre by now, would cover the result. After Improve
        // the middle already shows the thing itself.
        circling.clear();
        if (outcome.kind != Improve) middle = outcome.icon;
    }
    if (finaleSteps > finaleLength) End();
}

void CombineAnimation::FlyApart() {
    constexpr int gone = 300, further = 10, wordsAt = 20;
    if (finaleSteps++ == 0) {
        const Point centre = Centre();
        ShowEffect(22, centre.x - 3, centre.y + 25, 1);
    }
    if (radius < gone) {
        radius += further;
        // The radius starts from 0 where icons have circled, so it is 20 on the second step and
        // the words come once. A start or a step that skips 20 would leave them out.
        if (radius == wordsAt) Say("Chúc con may mắn lần sau");
    } else if (finaleSteps > finaleLength && GameTime::Every(20)) {
        End();
    }
}

void CombineAnimation::End() {
    // running may hold the last reference, and clearing it would destroy this object while Hush
    // and outcome are still needed.
    const Ref<CombineAnimation> kept = running;
    running = nullptr;
    Hush();  // the panels would hide half of it
    if (outcome.kind == CombineAll) GamePanel::instance->Close();
}

// ---- The picture.

void CombineAnimation::Paint(GraphicsContext &g) const {
    Screen::ResetClip(g);
    g.DimRect(0, 0, Screen::width, Screen::height);
    PaintScene(g);
    const auto paint = [&](int icon, const Point &at) {
        if (icon != noIcon) SmallImageCache::DrawSmallImage(g, icon, at.x, at.y, 0, AnchorCombos::Centre);
    };
    // The middle goes first, so the icons pass over it when they meet at the centre.
    paint(middle, Centre());
    for (int i = 0; i < circling.Size(); ++i) paint(circling[i], PlaceOf(i));
}

void CombineAnimation::PaintScene(GraphicsContext &g) const {
    Camera::ResetClip(g);
    if (const Ref<AuraCharacter> smith = Smith()) {
        smith->Paint(g);
        WorldPainter::PaintSpeech(g, smith);
    }
    // The smith was painted under the camera's clip; Centre and what follows count in screen
    // coordinates.
    Screen::ResetClip(g);
    const Point centre = Centre();
    if (GameTime::Every(4)) {
        for (int dx : {-5, 5, 0})
            g.DrawImage(Command::flareImage, centre.x + dx, centre.y + 15, AnchorCombos::BottomCentre);
    }
    SpriteEffectBase::PaintPanelEffects(g);
}
