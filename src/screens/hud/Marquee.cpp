/*
 * Shows queued notices one at a time, each sliding in from the right. Update takes the next text
 * off the queue once none runs and moves it, Place reserves its strip for the step, and Paint
 * draws it clipped to that strip. They share the text, whose emptiness stands for no notice, and
 * Update measures against the strip that Place stored last.
 */
#include "screens/hud/Marquee.h"

#include <algorithm>

#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Room.h"
#include "ui/ScreenBase.h"

namespace {

const OnLeavingGame leaving(Marquee::Clear);

constexpr int margin = 60;
int restedSteps = 0;  // of the text that stands at its place
Box place;

}  // namespace

void Marquee::Add(const std::string &newText) {
    constexpr int most = 50;
    // The running notice has left the queue already, so the limit counts only those that wait;
    // past it a new one is dropped.
    if (queue.Size() < most) queue.AddElement(newText);
}

void Marquee::Clear() {
    queue.RemoveAllElements();
    text.clear();
    restedSteps = 0;
}

// The notice runs to its place, stands there for a while and makes room for the next.
void Marquee::Update() {
    constexpr int restingSteps = 150;
    if (text.empty() && !queue.IsEmpty()) {
        text = queue.FirstElement();
        x = Screen::width - margin;
        queue.RemoveElementAt(0);
    }
    if (text.empty() || !ScreenBase::IsInGame()) return;

    // Where all of it has been seen.
    const int rest = std::min(place.x, place.Right() - BitmapFont::fontYellow->GetWidth(text));
    if (x > rest) x -= 2;
    // Steps count only from the arrival on, and the 151st of them clears the text.
    if (x > rest || ++restedSteps <= restingSteps) return;
    restedSteps = 0;
    text.clear();
}

void Marquee::Place() {
    if (text.empty()) return;
    constexpr int gap = 3;
    const Box beside = GamePanel::Beside();
    const int left = std::max(beside.x + gap, margin),
              right = std::min(beside.Right(), Screen::width - margin);
    place = Room::Across({left, Screen::height / 4, right - left, BitmapFont::fontWhite->GetHeight() + 2});
    Room::Take(place);
}

void Marquee::Paint(GraphicsContext &g) {
    if (!ScreenBase::IsInGame() || text.empty()) return;
    g.SetClip(place.x, place.y, place.width, place.height);
    BitmapFont::fontGrey->DrawString(g, text, x, place.y + 1, BitmapFont::AlignLeft);
    BitmapFont::fontYellow->DrawString(g, text, x, place.y, BitmapFont::AlignLeft);
    Screen::ResetClip(g);
}
