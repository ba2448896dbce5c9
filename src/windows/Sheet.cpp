/*
 * Turns places in sheet units into logical pixels and back, and builds drawing, text, pointer
 * tests and scrolling on that. One scale serves both directions, so pictures keep their shape, and
 * what the screen has left over is split evenly between opposite sides. The scale is worked out
 * anew at each call from the screen's size, so a change of size needs no notice here. Scroll lists
 * and fonts count in pixels, which is why their numbers pass through Length or Units. The only
 * state kept between calls is which slider is held.
 */
#include "windows/Sheet.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>

#include "actors/SmallImageCache.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScrollList.h"

namespace {

// The tighter direction decides: a screen of 960 by 640 gives min(0.5, 0.59) = 0.5.
float Scale() {
    return std::min(Screen::width / float{Sheet::width}, Screen::height / float{Sheet::height});
}

}  // namespace

int Sheet::X(float x) {
    return static_cast<int>(std::lround((Screen::width - width * Scale()) / 2 + x * Scale()));
}

// On 960 by 640 the sheet is 540 pixels high, so Y(0) is (640 - 540) / 2 = 50 and Y(1080) is 590.
int Sheet::Y(float y) {
    return static_cast<int>(std::lround((Screen::height - height * Scale()) / 2 + y * Scale()));
}

// Without the margin, and cut down instead of rounded: it can be a pixel less than the distance
// between two X() over the same span. Boxes go through OnScreen for their size.
int Sheet::Length(float length) {
    return static_cast<int>(length * Scale());
}

// Both edges are rounded and the size is what lies between. At scale 0.5 with no margin, a box
// from 1 to 4 covers pixels 1 to 2, and its neighbour from 4 starts at 2: no gap, no overlap.
Box Sheet::OnScreen(const Box &box) {
    const int x = X(box.x), y = Y(box.y);
    return {x, y, X(box.Right()) - x, Y(box.Bottom()) - y};
}

int Sheet::Units(int pixels) {
    return static_cast<int>(pixels / Scale());
}

Ref<Image> Sheet::Load(const std::string &path) {
    return PackagedImages::Load(path + ".png");
}

void Sheet::Draw(GraphicsContext &g, const Ref<Image> &image, const Box &box) {
    const auto [x, y, width, height] = OnScreen(box);
    if (image) g.DrawImageScaledClipped(image, x, y, width, height);
}

void Sheet::Draw(GraphicsContext &g, const Ref<Image> &image, int plainColour, const Box &box) {
    if (image) return Draw(g, image, box);
    const auto [x, y, width, height] = OnScreen(box);
    g.FillTranslucentRect(x, y, width, height, plainColour);
}

void Sheet::Fill(GraphicsContext &g, int rgb, const Box &box) {
    const auto [x, y, width, height] = OnScreen(box);
    g.SetColor(rgb);
    g.FillRect(x, y, width, height);
}

void Sheet::Clip(GraphicsContext &g, const Box &box) {
    const auto [x, y, width, height] = OnScreen(box);
    g.SetClip(x, y, width, height);
}

void Sheet::ClipWithin(GraphicsContext &g, const Box &box, const Box &outer) {
    const int left = std::max(box.x, outer.x), top = std::max(box.y, outer.y);
    const int right = std::min(box.x + box.width, outer.x + outer.width),
              bottom = std::min(box.y + box.height, outer.y + outer.height);
    // Boxes that don't meet would give a negative size: rows 100 to 150 against 200 to 500 have
    // top 200 and bottom 150. Zero makes that an empty clip.
    Clip(g, {left, top, std::max(right - left, 0), std::max(bottom - top, 0)});
}

void Sheet::Write(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text, int x, int y,
                  int align) {
    font->DrawString(g, text, X(x), Y(y), align);
}

// Letters are as large on small screens, where a unit is less.
int Sheet::LineHeight() {
    // Both are compared in units, though the second is given in pixels. At scale 0.25, 11 pixels
    // are 44 units, and 45 with the one that makes up for Units cutting down; at 0.5 they are 23,
    // and 44 stays.
    constexpr int usual = 44, closest = 11;
    return std::max(usual, Units(closest) + 1);
}

int Sheet::TopAcross(const BitmapFont &font, int middleY) {
    return Y(middleY) - font.GetHeight() / 2;
}

void Sheet::WriteAcross(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text, int x,
                        int middleY, int align, int room) {
    font->DrawString(g, font->Fitted(text, Length(room)), X(x), TopAcross(*font, middleY), align);
}

void Sheet::WriteInMiddle(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text,
                          const Box &box, int room) {
    WriteAcross(g, font, text, box.x + box.width / 2, box.y + box.height / 2, BitmapFont::AlignCenter, room);
}

void Sheet::WriteTitle(GraphicsContext &g, std::string_view text, int x, int y, int room) {
    const Ref<BitmapFont> &font = BitmapFont::fontBoldWhite;
    font->DrawStringBordered(g, font->Fitted(text, Length(room)), X(x), Y(y), BitmapFont::AlignCenter,
                             BitmapFont::fontBoldBrown);
}

void Sheet::WriteTitleAcross(GraphicsContext &g, std::string_view text, const Box &box) {
    WriteTitleAcross(g, BitmapFont::fontBoldWhite, text, box);
}

// Unlike WriteTitle it shortens nothing: the caller sees to it that the text fits the box.
void Sheet::WriteTitleAcross(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text,
                             const Box &box) {
    font->DrawStringBordered(g, text, X(box.x + box.width / 2), TopAcross(*font, box.y + box.height / 2),
                             BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
}

void Sheet::DrawIcon(GraphicsContext &g, int iconId, const Box &cell) {
    SmallImageCache::DrawSmallImage(g, iconId, X(cell.x + cell.width / 2), Y(cell.y + cell.height / 2), 0,
                                    AnchorCombos::Centre);
}

bool Sheet::IsUnderPointer(const Box &box) {
    return OnScreen(box).Has(Pointer::x, Pointer::y);
}

bool Sheet::IsTapped(const Box &box) {
    return Pointer::isUp && Pointer::isTap && IsUnderPointer(box);
}

bool Sheet::IsLeft(const Box &window, const Box &closeMark) {
    // The key press is used up here, so whoever looks at the keys later in the same step doesn't
    // close a second window by it.
    if (std::exchange(Keys::pressed[GameKey::RightSoft], false)) return true;
    return Pointer::isUp && Pointer::isTap && (IsUnderPointer(closeMark) || !IsUnderPointer(window));
}

int Sheet::TakeTap(ScrollList &list, int rows, const std::function<std::int64_t(int)> &subject,
                   const std::function<Box(int)> &place) {
    // Places are turned into pixels as they are asked for, since the list compares them in the
    // pointer's measure.
    return list.TakeTap({rows, subject, [&](int row) { return OnScreen(place(row)); }});
}

void Sheet::SetUp(ScrollList &list, const Box &box, int contentLength, bool isVertical) {
    list.SetViewAndContent({Length(contentLength)}, X(box.x), Y(box.y), Length(box.width), Length(box.height),
                           isVertical);
    // After the new limits are set: when the content has become shorter, the old target could lie
    // beyond its end.
    list.targetX = std::min(list.targetX, list.maxX);
    list.targetY = std::min(list.targetY, list.maxY);
}

// The list must have somewhere to scroll: maxY is a divisor, and both callers check it first.
// Track units and list pixels mix freely, as the pixels cancel out. A track of 400 with a view of
// 300 and maxY 900 gives a thumb of 400 * 300 / 1200 = 100; at shownY 450 it stands 450 * 300 /
// 900 = 150 down.
Sheet::Box Sheet::ThumbOf(const ScrollList &list, const Box &track) {
    constexpr int shortest = 40;
    const int length = std::max(track.height * list.viewHeight / (list.viewHeight + list.maxY), shortest);
    const int way = std::clamp(list.shownY, 0, list.maxY) * (track.height - length) / list.maxY;
    return {track.x, track.y + way, track.width, length};
}

void Sheet::PaintSlider(GraphicsContext &g, const ScrollList &list, const Box &track,
                        const Ref<Image> &trackImage, const Ref<Image> &thumbImage) {
    Draw(g, trackImage, track);
    if (list.maxY > 0) Draw(g, thumbImage, ThumbOf(list, track));
}

void Sheet::DragSlider(ScrollList &list, const Box &track) {
    struct Hold {
        const ScrollList *list;
        int below;  // the thumb's top, in pixels
    };
    constexpr int finger = 25;  // reaches so far beside it
    // Shared by all sliders, so one at a time is held. The reach beside the track counts only when
    // taking hold; after that the pointer may stray sideways until it is let go.
    static std::optional<Hold> hold;
    if (!Pointer::isDown) return hold.reset();
    if (list.maxY <= 0 || list.dragging || (hold && hold->list != &list)) return;
    const Box thumb = ThumbOf(list, track);
    if (!hold) {
        if (!IsUnderPointer({track.x - finger, track.y, track.width + 2 * finger, track.height})) return;
        const bool isOnThumb =
            IsUnderPointer({track.x - finger, thumb.y, track.width + 2 * finger, thumb.height});
        // On the thumb, the distance from its top is kept, so it doesn't jump under the finger.
        // Elsewhere on the track its middle comes to the pointer.
        hold = {&list, isOnThumb ? Pointer::y - Y(thumb.y) : Length(thumb.height / 2)};
    }
    // The reverse of ThumbOf, in pixels. With its example at scale 0.5 the way is 150, and a thumb
    // top 75 down gives 75 * 900 / 150 = 450. At least 1, as it divides.
    const int way = std::max(Length(track.height - thumb.height), 1);
    // Shown place and target move together, so no older target is left to pull the list away.
    list.shownY = list.targetY =
        std::clamp((Pointer::y - hold->below - Y(track.y)) * list.maxY / way, 0, list.maxY);
}

int Sheet::Scrolled(const ScrollList &list) {
    return Units(list.vertical ? list.shownY : list.shownX);
}
