/*
 * Shows queued texts in a bubble that glides after the player's character. AddNotice queues a
 * text, and StepFrame moves the bubble towards the target that FollowPlayer sets, and times the
 * texts. The last text slides off the top before the queue is cleared. Paint draws only during
 * play, with the HUD visible and no scrolling popup open.
 */
#include "screens/NoticeBubble.h"

#include <algorithm>

#include "actors/Character.h"
#include "app/ScreenBase.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/Hud.h"
#include "ui/InfoPopup.h"
#include "world/Camera.h"

namespace {

constexpr int besidePlayer = 20;
constexpr int emptySteps = 200;

}  // namespace

const Ref<NoticeBubble> NoticeBubble::noticeBubble = Make<NoticeBubble>();
const Ref<NoticeBubble> NoticeBubble::chatBubble = Make<NoticeBubble>();

void NoticeBubble::ShowNotice(const std::string &text) {
    NoticeBubble::noticeBubble->AddNotice(text, SpeechBubble::ByLength);
}

void NoticeBubble::AddNotice(const std::string &text, int kind) {
    constexpr int most = 10, tooMany = 5;
    auto &texts = speech.texts;
    // Only a repeat of the newest text is dropped; an older one may come again.
    if (!texts.IsEmpty() && texts.LastElement()->text == text) return;
    // With 11 texts queued the five oldest go, which leaves 7 after the new one.
    if (texts.Size() > most) {
        for (int i = 0; i < tooMany; ++i) texts.RemoveElementAt(0);
    }
    speech.AddText(text, kind);
    // The first text starts at the top edge beside the player and glides down from there.
    if (texts.Size() == 1) {
        auto player = Character::MyCharacter();
        y = 0;
        x = player->x - besidePlayer * player->direction - Camera::x;
    }
    isLeaving = false;
}

void NoticeBubble::StepFrame() {
    // The countdown runs only while the queue is empty and the bubble isn't hidden yet.
    if (speech.texts.IsEmpty() && y != hiddenY && --speech.emptyCountdown <= 0) {
        y = hiddenY;
        speech.emptyCountdown = emptySteps;
    }
    if (!isShown) return;
    GameUtil::Ease(x, targetX, remainderX);
    GameUtil::Ease(y, targetY, remainderY);
    if (!speech.currentText) return;
    if (!isLeaving) FollowPlayer();

    // The last text stays a little while it leaves.
    constexpr int leavingSteps = 20;
    int end = speech.currentText->showTicks;
    // With more texts waiting the speech steps itself. The last one is timed here: at its end the
    // bubble heads for the hidden position, and 20 steps later it is cleared. A notice added
    // meanwhile calls it back.
    if (speech.texts.Size() > 1) {
        speech.StepFrame();
    } else if (++speech.tick == end) {
        isLeaving = true;
        targetY = hiddenY;
    } else if (speech.tick >= end + leavingSteps) {
        Clear();
        speech.emptyCountdown = emptySteps;
    }
}

void NoticeBubble::FollowPlayer() {
    if (GameTime::stepCount % 3 != 0) return;
    auto player = Character::MyCharacter();
    int playerX = player->x - Camera::x;
    targetX = playerX - besidePlayer * player->direction;
    // Near a screen edge the bubble shifts inwards by half its text width.
    if (targetX <= 24) {
        targetX += SpeechBubble::wrapWidth / 2;
    } else if (targetX >= Screen::width - 24) {
        targetX -= SpeechBubble::wrapWidth / 2;
    }
    // Keeps tall bubbles below the top edge: three lines need y to be at least 58.
    targetY = std::max(player->y - Camera::y - 40, 12 * speech.lines.Size() + 22);
    side = playerX < x ? -1 : 1;
}

void NoticeBubble::Clear() {
    speech.Clear();
}

void NoticeBubble::Paint(GraphicsContext &g) const {
    if (!ScreenBase::IsPlaying() || !isShown || !Hud::hudVisible || InfoPopup::scrollingPopup) return;
    Screen::ResetClip(g);
    speech.Paint(g, x, y, side);
}
