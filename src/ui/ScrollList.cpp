/*
 * Turns finger, wheel and arrow keys into a scroll position that is kept twice: a target held
 * between 0 and Max(), and a shown offset that follows it. SetUp or SetViewAndContent must fix
 * that range first. Then, step by step, Update flings and eases, and UpdateTouch runs Drag and
 * Release on the shared Pointer state. Lists whose rows can change use TakeTap instead, which
 * notes the subject under the press and looks for it again at the release.
 */
#include "ui/ScrollList.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>
#include <string>
#include <utility>

#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "host/Log.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"

namespace {

constexpr int tapRadius = 20;
constexpr int longPressSteps = 5;

std::int64_t movedAt = 0;  // by the one finger that there is

}  // namespace

int ScrollList::PointerAlong(bool isVertical) {
    return isVertical ? Pointer::y : Pointer::x;
}

void ScrollList::SetUp(int newItemCount, int newItemSize, int x, int y, int width, int height,
                       bool isVertical, int newColumns) {
    SetView(x, y, width, height, isVertical);
    itemCount = newItemCount;
    itemSize = newItemSize;
    columns = std::max(newColumns, 1);
    host::Log::Information("nItem= " + std::to_string(itemCount) + " ITEMSIZE= " + std::to_string(itemSize) +
                           " heghit= " + std::to_string(height));
    // Rows are rounded up: 10 items in 3 columns make (10 + 2) / 3 = 4 rows. Horizontally the
    // length counts columns, not items.
    SetContent(itemSize * (vertical ? (itemCount + columns - 1) / columns : columns));
}

void ScrollList::SetViewAndContent(const Array<int> &itemSizes, int x, int y, int width, int height,
                                   bool isVertical) {
    SetView(x, y, width, height, isVertical);
    SetContent(std::accumulate(itemSizes.begin(), itemSizes.end(), 0));
}

void ScrollList::SetView(int x, int y, int width, int height, bool isVertical) {
    viewX = x;
    viewY = y;
    viewWidth = width;
    viewHeight = height;
    vertical = isVertical;
}

void ScrollList::SetContent(int length) {
    // Content shorter than the view leaves 0, so it can't be scrolled; 300 pixels in a view of 200
    // leave 100.
    maxX = vertical ? 0 : std::max(length - viewWidth, 0);
    maxY = vertical ? std::max(length - viewHeight, 0) : 0;
}

// What it shows now is something else: no drag and no fling goes on, and no tap that has begun.
void ScrollList::Reset() {
    *this = {};
    // A press from before this moment is looked up in subjectsBefore, which is empty now, and so
    // finds no row.
    restedAt = GameTime::now;
}

void ScrollList::ScrollToCentre(int position) {
    int viewLength = vertical ? viewHeight : viewWidth;
    Target() = std::clamp(position - (viewLength - itemSize) / 2, 0, Max());
}

void ScrollList::Update() {
    if (dragging) return;
    if (flingSpeed != 0) {
        int wanted = Target() + flingSpeed / 100;
        Target() = std::clamp(wanted, 0, Max());
        // Inside the range a fling moves the shown offset at once; at an end only the target is
        // held there, and easing does the rest.
        if (wanted == Target()) Shown() = wanted;
        // From 1000 the speed falls to 900, 810 and so on; once it is below 112 it drops to 0.
        flingSpeed = std::abs(9 * flingSpeed) >= 1000 ? flingSpeed * 9 / 10 : 0;
    }
    GameUtil::Ease(shownX, targetX, remainderX);
    GameUtil::Ease(shownY, targetY, remainderY);
}

int ScrollList::ItemAt(int offset) const {
    if (itemSize == 0) return 0;  // one long text
    int distance = PointerAlong(vertical) + offset - (vertical ? viewY : viewX);
    if (distance < 0) return -1;  // the list was pulled away from its start
    int row = distance / itemSize;
    if (!vertical || columns == 1) return row;
    // 90 pixels into the width, with items of 40, 3 columns and row 2, this gives 90 / 40 + 3 * 2
    // = 8. The result isn't held against itemCount.
    return (targetX + Pointer::x - viewX) / itemSize + columns * row;
}

SmallRecord ScrollList::UpdateTouch() {
    TurnWithWheel();
    // Whatever opened over the list may have taken the release.
    if (!Pointer::isDown && !Pointer::isUp) dragging = false;
    // A quick tap can be over before a step has seen the finger down.
    const bool isMissed = Pointer::isUp && Pointer::isTap && !dragging;
    if (Pointer::isDown || isMissed) Drag();
    // A missed tap was begun by Drag just now, so it begins and ends within this one call, and
    // isDragging comes back false.
    const bool tapped = Pointer::isUp && dragging && Release();
    return {dragging, selectedIndex, tapped};
}

int ScrollList::TakeTap(const Rows &rows) {
    TellRows(rows);
    const bool begins = !dragging;
    const SmallRecord touch = UpdateTouch();
    if (begins && (touch.isDragging || touch.tapped)) {
        int row = rows.count - 1;
        while (row >= 0 && !rows.place(row).Has(Pointer::pressX, Pointer::pressY)) --row;
        touched = TouchedRow(row);
    }
    return touch.tapped ? Find(touched) : -1;
}

// Where as many rows are left, the others haven't moved. And a list that never stops changing takes taps,
// too.
int ScrollList::TellRows(const Rows &rows, int chosen) {
    // Must be read before the exchange below replaces the rows that `chosen` counts in.
    const Row chosenBefore = RowAt(chosen);
    Array<std::int64_t> told(rows.count);
    for (int row = 0; row < rows.count; ++row) told[row] = rows.subject(row);
    const Array<std::int64_t> before = std::exchange(subjects, told);
    if (before == told || before.empty()) return chosen;
    subjectsBefore = before;
    constexpr int patience = 2'000;
    // A change soon after the last one belongs to the same run of changes; restedAt follows such a
    // run for its first 2000 milliseconds only.
    if (GameTime::now - changedAt > Pointer::reaction) changesSince = GameTime::now;
    changedAt = GameTime::now;
    if (changedAt - changesSince <= patience) {
        restedAt = changedAt;
        for (int row = 0; row < rows.count; ++row)
            if (before.Size() != rows.count || before[row] != told[row])
                Pointer::Rest(rows.place(row), View());
    }
    return Find(chosenBefore);
}

ScrollList::Row ScrollList::RowAt(int place) const {
    return subjects.Has(place) ? Row{place, subjects[place]} : Row();
}

ScrollList::Row ScrollList::TouchedRow(int place) const {
    // A press no later than the last rest was aimed at the rows as they were before it.
    const Array<std::int64_t> &then = Pointer::pressedAt <= restedAt ? subjectsBefore : subjects;
    return then.Has(place) ? Row{place, then[place]} : Row();
}

int ScrollList::Find(const Row &row) const {
    if (row.place < 0) return -1;
    // The old place is tried first, so that of two rows with the same subject the tapped one is
    // found.
    if (const Row now = RowAt(row.place); now.place >= 0 && now.subject == row.subject) return row.place;
    const auto place = std::ranges::find(subjects, row.subject);
    return place == subjects.end() ? -1 : static_cast<int>(place - subjects.begin());
}

void ScrollList::ReadOn() {
    Update();
    UpdateTouch();
    for (const auto &[key, lines] : {std::pair(GameKey::Up, -1), {GameKey::Down, 1}}) {
        // Cleared even while the key is held, or the press could move the text once more after the
        // key is let go.
        const bool isPressed = std::exchange(Keys::pressed[key], false);
        if (isPressed || Keys::held[key]) Target() = std::clamp(Target() + lines * itemSize, 0, Max());
    }
}

void ScrollList::TurnWithWheel() {
    constexpr int rowHeight = 12;
    if (Pointer::wheelRows == 0 || !Pointer::IsHoverInRect(viewX, viewY, viewWidth, viewHeight)) return;
    Target() = std::clamp(Target() - std::exchange(Pointer::wheelRows, 0) * rowHeight, 0, Max());
}

void ScrollList::Drag() {
    const int pointer = PointerAlong(vertical);
    if (!dragging) {
        // What began elsewhere belongs there.
        if (!View().Has(Pointer::pressX, Pointer::pressY) || !View().Has(Pointer::x, Pointer::y)) return;
        history.fill(pointer);
        dragging = true;
        dragSteps = 0;
        selectedIndex = -1;
        // A touch that stops a fling is neither a tap nor a long press, and it starts no new
        // fling.
        wasFlinging = flingSpeed != 0;
        flingSpeed = 0;
        return;
    }

    const bool isHeld = Pointer::x == Pointer::pressX && Pointer::y == Pointer::pressY;
    if (++dragSteps > longPressSteps && isHeld && !wasFlinging) selectedIndex = ItemAt(Target());
    const int delta = pointer - history[0];
    if (delta != 0) {
        selectedIndex = -1;
        movedAt = GameTime::now;
        // Only steps that moved get in, so history[2] is where the finger was before its last two
        // movements.
        history = {{pointer, history[0], history[1]}};
    }
    Target() = std::clamp(Target() - delta, 0, Max());
    const bool isBeyondEnd = Shown() < 0 || Shown() > Max();
    Shown() -= isBeyondEnd ? delta / 2 : delta;
}

bool ScrollList::IsPulled() const {
    return dragging && (std::abs(Pointer::x - Pointer::pressX) >= tapRadius ||
                        std::abs(Pointer::y - Pointer::pressY) >= tapRadius);
}

bool ScrollList::Release() {
    Pointer::isUp = false;
    const int pointer = PointerAlong(vertical);
    // IsPulled reads `dragging`, so it has to be asked before that is cleared.
    const bool isTap = !IsPulled() && std::abs(pointer - history[0]) < tapRadius && !wasFlinging;
    dragging = false;
    if (isTap) {
        Target() = std::clamp(Shown(), 0, Max());
        selectedIndex = ItemAt(Shown());
    } else if (Shown() < 0 || Shown() > Max()) {
        Target() = std::clamp(Shown(), 0, Max());
    } else if (!wasFlinging) {
        constexpr int aMoment = 150;  // a slow machine sees the finger move, and lift in its next picture
        const int flick = GameTime::now - movedAt < aMoment ? pointer - history[2] : 0;
        // From 130 over 112 to 100 the flick is -30, and the list runs on towards its end, by 10
        // pixels in the first step.
        flingSpeed = flick > 10 ? -1000 : flick < -10 ? 1000 : 0;
    }
    return isTap;
}
