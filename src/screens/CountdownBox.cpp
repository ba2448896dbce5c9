#include "screens/CountdownBox.h"

#include <algorithm>
#include <utility>

#include "core/GameTime.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "screens/PlayerRequests.h"
#include "screens/hud/Hud.h"
#include "ui/ClippedTextScroller.h"
#include "ui/Command.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"
#include "ui/Room.h"

namespace {

constexpr int second = 1000;

// Long enough to read it.
int SecondsFor(const std::string &text) {
    constexpr int shortText = 45, usualSeconds = 15;
    const int length = Utf8::Length(text);
    return length < shortText ? usualSeconds : length / 3;
}

}  // namespace

void CountdownBox::Show(const std::string &request, const Ref<Command> &yes, const Ref<Command> &no) {
    text = request;
    yesCommand = yes;
    noCommand = no;
    shownAt = host::Clock::MonotonicMillis();
    seconds = SecondsFor(text);
    seenSince = GameTime::now;
    // Between the icons at the top, or where those leave no room, below them at the edge: beside the player.
    constexpr int width = 155, height = 45, wide = 490;
    constexpr struct { int right, y; } betweenIcons{55, 5}, atEdge{5, 45};
    const auto [right, y] = Screen::width < wide ? atEdge : betweenIcons;
    yesCommand->SetImages(Hud::letterButton, Hud::letterButtonPressed);
    Put({Screen::width - right - width, y, width, height});
}

void CountdownBox::Put(const Box &newPlace) {
    place = newPlace;
    yesCommand->x = place.x;
    yesCommand->y = place.y;
}

// It stays where there was room when it came: nobody can answer what moves.
void CountdownBox::TakePlace() {
    if (!std::exchange(hasPlace, true)) Put(Room::Near(place));
    Room::Take(place);
}

Box CountdownBox::TextArea() const {
    constexpr int button = 35, height = 29;
    return {place.x + button, place.y, place.width - button, height};
}

int CountdownBox::SecondsLeft() const {
    return seconds - static_cast<int>((host::Clock::MonotonicMillis() - shownAt) / second);
}

void CountdownBox::Update() {
    const Ref<CountdownBox> self = this;  // each way out drops it
    const bool isYes = yesCommand->IsTapped();
    const bool isNo = Pointer::IsTapIn(TextArea());
    if (isYes || isNo) {  // nothing for what lies below, nor will there be
        Pointer::Clear();
        Pointer::IgnoreDoubleTap();
        // A finger that has set out already means the world, or the request that stood there before.
        if (Pointer::pressedAt < seenSince + Pointer::reaction) return;
    }
    if (isYes) {
        yesCommand->Perform();
    } else if (isNo) {
        noCommand->Perform();
    } else if (SecondsLeft() <= 0) {
        PlayerRequests::EndFirst();
    }
}

// Whoever presses it again may still mean the last request.
void CountdownBox::PerformYes() {
    if (GameTime::now >= seenSince + Pointer::impatience) yesCommand->Perform();
}

void CountdownBox::Paint(GraphicsContext &g) const {
    const auto [x, y, width, height] = TextArea();
    PopupFrame::PaintPopupBox(g, x, y, width, height, 0xFFFFFF, false);
    ClippedTextScroller::DrawScrollingText(g, text, x + 5, y + height / 2 - 4, width - 10, height,
                                           BitmapFont::fontPlain, host::Clock::MonotonicMillis() - shownAt);
    yesCommand->Paint(g);
    BitmapFont::fontYellow->DrawStringBordered(
        g, std::to_string(std::max(SecondsLeft(), 0)), yesCommand->x + yesCommand->width / 2,
        yesCommand->y + yesCommand->height + 5, BitmapFont::AlignCenter, BitmapFont::fontPlain);
}
