/*
 * Shows a drawn number as rolling digits that come to rest one after another from the left, then
 * gives the notice that belongs to it. Draw sets up the digits and the countdown, Step turns them
 * and later counts down, and Place and Paint work while the countdown is above zero. The countdown
 * starts to fall when the last digit stands, so its full length is left for reading.
 */
#include "screens/hud/LuckyNumber.h"

#include <algorithm>
#include <cstdint>

#include "core/Array.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/Box.h"
#include "gfx/Screen.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/ServerTexts.h"
#include "ui/PopupFrame.h"
#include "ui/Room.h"

namespace {

constexpr int stands = -1;

struct Digit {
    int value, shown;
    // A higher speed means slower turning: a digit moves on once its ticks exceed speed plus
    // boost. At 1 that is every 2nd step, at 15 every 16th.
    int speed = 1, ticks = 0, boost = 0;
};
Array<Digit> digits;
int rollIndex = 0;      // the first ones, which stand
int rollCountdown = 0;  // once all of them do
int rollSeconds = 0;
std::int64_t rollSecondStart = 0;
std::string rollNotice;

// Enough to end a draw: everything here asks the countdown first, and Draw fills the rest anew.
const OnLeavingGame leaving([] { rollCountdown = 0; });

constexpr const char *title = "Con số may mắn";
constexpr Box usualPlace{20, 45, 0, 35};  // as wide as its texts
Box place = usualPlace;

bool IsShown() {
    return rollCountdown > 0 && !digits.empty();
}

std::string Shown() {
    std::string text;
    for (const Digit &digit : digits)
        text.append(text.empty() ? "" : " ").append(std::to_string(digit.shown));
    return text;
}

// Needs a valid rollIndex. The digit there slows down to 15 and then halts when it shows its
// value, while those behind it go on at their first pace.
void TurnDigits() {
    constexpr int fullSpeed = 15, lastRound = 10;
    Digit &current = digits[rollIndex];
    if (current.speed == fullSpeed) {
        // The number just before the right one stays longer, 26 steps instead of 16. The remainder
        // makes 9 the one before 0.
        if (current.value == (current.shown + 1) % 10) current.boost = lastRound;
        if (current.value == current.shown) {
            current.speed = stands;
            ++rollIndex;
        }
    } else if (GameTime::Every(5)) {
        ++current.speed;
    }
    for (Digit &digit : digits) {
        if (digit.speed == stands || ++digit.ticks <= digit.speed + digit.boost) continue;
        digit.ticks = 0;
        digit.shown = (digit.shown + 1) % 10;
    }
}

}  // namespace

void LuckyNumber::Draw(const std::string &number, const std::string &notice) {
    constexpr int stepsToRead = 100, padding = 10;
    // Its notice would be overwritten below and never be seen, so it is given now.
    if (rollCountdown > 0 && rollNotice != notice) NoticeBubble::ShowNotice(rollNotice);  // of the last one
    digits.clear();
    for (char digit : number) {
        // Reading ends at the first other character: "12a3" gives 1 and 2. Without digits no box
        // appears, but the notice still comes after the countdown.
        if (digit < '0' || digit > '9') break;
        digits.push_back({digit - '0', GameUtil::RandomBetween(0, 10)});
    }
    rollIndex = rollSeconds = 0;
    rollCountdown = stepsToRead;
    rollNotice = notice;
    rollSecondStart = GameTime::now;
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    const int width = std::max(font.GetWidth(title), digits.Size() * font.GetWidth("0 ")) + padding;
    place.width = std::min(width, Screen::width / 2);
}

void LuckyNumber::Step() {
    constexpr int longest = 20;
    if (rollCountdown == 0) return;
    if (GameTime::now - rollSecondStart > 1000) {
        rollSecondStart = GameTime::now;
        ++rollSeconds;
    }
    // A limit on the rolling: all digits jump to their values and the index moves past the end,
    // which lets the countdown begin.
    if (rollSeconds > longest) {
        for (Digit &digit : digits) digit.shown = digit.value;
        rollIndex = digits.Size();
    }
    if (digits.Has(rollIndex)) return TurnDigits();
    if (--rollCountdown > 0) return;
    ServerTexts::SetTopText("");
    NoticeBubble::ShowNotice(rollNotice);
}

void LuckyNumber::Place() {
    if (!IsShown()) return;
    // The search starts from the usual corner each time, not from the last place found, so the box
    // returns once there is room. Its width is the one that Draw worked out.
    place = Room::Near({usualPlace.x, usualPlace.y, place.width, place.height});
    Room::Take(place);
}

void LuckyNumber::Paint(GraphicsContext &g) {
    constexpr int titleY = 5, numberY = 20;
    if (!IsShown()) return;
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    const int middle = place.x + place.width / 2;
    PopupFrame::PaintPopupBox(g, place.x, place.y, place.width, place.height, 0xFFFFFF, false);
    font.DrawString(g, title, middle, place.y + titleY, BitmapFont::AlignCenter);
    font.DrawString(g, font.Fitted(Shown(), place.width), middle, place.y + numberY, BitmapFont::AlignCenter);
}
