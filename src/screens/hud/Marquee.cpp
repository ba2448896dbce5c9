#include "screens/hud/Marquee.h"

#include <algorithm>

#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/hud/ServerTexts.h"
#include "ui/ScreenBase.h"

namespace {

const OnLeavingGame leaving(Marquee::Clear);

constexpr int margin = 60;
int restedSteps = 0;  // of the text that stands at its place

}  // namespace

void Marquee::Add(const std::string &newText) {
    constexpr int most = 50;
    if (queue.Size() < most) queue.AddElement(newText);
}

void Marquee::Clear() {
    queue.RemoveAllElements();
    text.clear();
    restedSteps = 0;
}

// Where all of it has been seen.
static int RestingPlace(const std::string &text) {
    return std::min(margin, Screen::width - margin - BitmapFont::fontYellow->GetWidth(text));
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

    const int place = RestingPlace(text);
    if (x > place) x -= 2;
    if (x > place || ++restedSteps <= restingSteps) return;
    restedSteps = 0;
    text.clear();
}

static int Top() {
    return std::max(Screen::height / 4, ServerTexts::TopTextBottom());
}

int Marquee::Bottom() {
    return text.empty() ? 0 : Top() + BitmapFont::fontWhite->GetHeight() + 2;
}

void Marquee::Paint(GraphicsContext &g) {
    if (!ScreenBase::IsInGame() || text.empty()) return;
    const int y = Top();
    g.SetClip(margin, y, Screen::width - 2 * margin, BitmapFont::fontWhite->GetHeight() + 2);
    BitmapFont::fontGrey->DrawString(g, text, x, y + 1, BitmapFont::AlignLeft);
    BitmapFont::fontYellow->DrawString(g, text, x, y, BitmapFont::AlignLeft);
    Screen::ResetClip(g);
}
