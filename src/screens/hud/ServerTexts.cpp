#include "screens/hud/ServerTexts.h"

#include <algorithm>

#include "auto/BossSighting.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/DragonSummon.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Room.h"
#include "world/Background.h"
#include "world/Camera.h"

namespace {

const OnLeavingGame leaving(ServerTexts::Reset);

}  // namespace

// ---- The line that runs along the bottom.

void ServerTexts::AddRunningNotice(const std::string &notice) {
    constexpr int most = 50;  // or the last would be read tomorrow
    std::string text = notice;
    if (text.starts_with('!')) {
        text.erase(0, 1);
        Background::noticeImportant = true;
    }
    if (!noticeActive) {
        noticeActive = true;
        noticeWidth = BitmapFont::fontBoldYellow->GetWidth(text);
        noticeScrollX = Camera::viewWidth;
    }
    if (runningNotices.Size() < most) runningNotices.AddElement(text);

    const std::string words = Utf8::Lower(text);
    if (words.find("boss") == words.npos || words.find("xuất hiện") == words.npos) return;
    BossSighting::Add(text);
    if (Background::noticeImportant) {
        Background::bossNoticeDim = true;
        if (!Background::overlayActive) Background::StartOverlay();
    }
}

void ServerTexts::UpdateRunningNotice() {
    constexpr int pace = 2;
    if (!noticeActive) return;
    noticeScrollX -= pace;
    if (noticeScrollX >= -noticeWidth) return;
    noticeScrollX = Camera::viewWidth;
    runningNotices.RemoveElementAt(0);
    if (!runningNotices.IsEmpty()) {
        noticeWidth = BitmapFont::fontBoldYellow->GetWidth(runningNotices.FirstElement());
    } else {
        noticeActive = Background::noticeImportant = false;
        if (std::exchange(Background::bossNoticeDim, false))
            Background::overlayActive = DragonSummon::DarkensHere();
    }
}

void ServerTexts::PaintRunningNotice(GraphicsContext &g) {
    constexpr int height = 15, bottom = 13;
    if (!noticeActive || runningNotices.IsEmpty()) return;
    const int top = Screen::height - bottom;
    g.SetClip(0, top, Screen::width, height);
    g.DimRect(0, top, Screen::width, height);
    BitmapFont::fontBoldYellow->DrawStringBordered(g, runningNotices.FirstElement(), noticeScrollX, top,
                                                   BitmapFont::AlignLeft, BitmapFont::fontBoldBrown);
    Screen::ResetClip(g);
}

// ---- The text at the top: between what stands at the sides.

static constexpr int topLineHeight = 18;

void ServerTexts::SetTopText(const std::string &text) {
    constexpr int mostLines = 4;
    const BitmapFont &font = *BitmapFont::fontBoldWhite;
    const int room = std::min(font.GetWidth(text), Screen::width / 2);
    topText = text;
    topTextLines = font.SplitLines(text, room);
    font.CutLines(topTextLines, mostLines, room);
    topTextPlace = {0, 0, room, topTextLines.Size() * topLineHeight};
}

void ServerTexts::PlaceTopText() {
    constexpr int left = 200, top = 46;
    if (topText.empty()) return;
    topTextPlace = Room::Near({left, top, topTextPlace.width, topTextPlace.height});
    Room::Take(topTextPlace);
}

void ServerTexts::PaintTopText(GraphicsContext &g) {
    if (topText.empty()) return;
    int y = topTextPlace.y;
    for (const std::string &line : topTextLines) {
        BitmapFont::fontBoldWhite->DrawStringBordered(g, line, topTextPlace.x, y, BitmapFont::AlignLeft,
                                                      BitmapFont::fontBoldBrown);
        y += topLineHeight;
    }
}

// ---- A number, drawn digit by digit.

void ServerTexts::SetupTextEffect(const std::string &digits, const std::string &notice) {
    constexpr int countdown = 100;
    roll.clear();
    for (char digit : digits) {
        if (digit < '0' || digit > '9') break;
        roll.push_back({digit - '0', GameUtil::RandomBetween(0, 10)});
    }
    rollIndex = rollSeconds = 0;
    rollCountdown = countdown;
    rollNotice = notice;
    rollSecondStart = GameTime::now;
}

void ServerTexts::UpdateDigitRoll() {
    constexpr int longest = 20, fullSpeed = 15, lastRound = 10, stands = -1;
    if (rollCountdown == 0) return;
    if (GameTime::now - rollSecondStart > 1000) {
        rollSecondStart = GameTime::now;
        ++rollSeconds;
    }
    if (rollSeconds > longest && roll.Has(rollIndex)) {
        for (Digit &digit : roll) digit.shown = digit.value;
        rollIndex = roll.Size();
        ShowRoll();
    }
    if (!roll.Has(rollIndex)) {
        if (--rollCountdown > 0) return;
        SetTopText("");
        NoticeBubble::ShowNotice(rollNotice);
        return;
    }
    Digit &current = roll[rollIndex];
    if (current.speed == fullSpeed) {
        if (current.value == (current.shown + 1) % 10) current.boost = lastRound;
        if (current.value == current.shown) {
            current.speed = stands;
            ++rollIndex;
        }
    } else if (GameTime::Every(5)) {
        ++current.speed;
    }
    for (Digit &digit : roll) {
        if (digit.speed == stands || ++digit.ticks <= digit.speed + digit.boost) continue;
        digit.ticks = 0;
        digit.shown = (digit.shown + 1) % 10;
    }
    ShowRoll();
}

void ServerTexts::ShowRoll() {
    std::string text;
    for (const Digit &digit : roll) text += static_cast<char>('0' + digit.shown);
    SetTopText(text);
}

void ServerTexts::Update() {
    UpdateDigitRoll();
    UpdateRunningNotice();
}

void ServerTexts::Reset() {
    runningNotices.RemoveAllElements();
    noticeActive = Background::noticeImportant = Background::bossNoticeDim = false;
    topText.clear();
    rollCountdown = 0;
}
