/*
 * Keeps one box at the top of the screen, with up to two lines and a countdown. Show fills it and
 * replaces whatever stood there; ShowWaiting builds on Show and also remembers which answer is
 * awaited. Hear compares messages with two tables and hides the box when one of them fits, while
 * Tick closes it when the time is up and decides whether the server has been silent too long. All
 * of them work on the same static state, so there is no queue of notices.
 */
#include "screens/hud/StatusNotice.h"

#include <algorithm>

#include "core/Message.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "screens/WaitScreen.h"
#include "screens/hud/ChatHistory.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"

namespace {

// Registers Hide while statics are set up, so that a wait doesn't outlast the game it belongs to.
const OnLeavingGame leaving(StatusNotice::Hide);

constexpr int margin = 15, icon = 20;
constexpr int patience = 1000;  // steps

// The server's commands. Where one has several subjects, its first byte tells which.
constexpr int any = -1;
// A kind without a subject fits whatever the message holds: {-44} needs only the command, {-46, 1}
// also needs a first byte of 1.
struct Kind {
    int command, subject = any;
};

// Games, forms, questions, talk, menus, pages, errors, information, the player's strength and death, another
// map.
constexpr Kind toThePlayer[] = {{-127},   {-125},   {-98},    {-96},    {-91}, {-86, 1}, {-81, 0},
                                {-76, 0}, {-70},    {-46, 1}, {-46, 3}, {-44}, {-43},    {-42},
                                {-35, 1}, {-34, 1}, {-26},    {-25},    {-24}, {-17},    {7},
                                {27},     {32},     {33},     {38},     {57},  {88},     {112, 1}};

// An answer may have several rows, and one fitting row is enough: ClanBoard ends with -51 or with
// -53. A command may stand in both tables: -81 with subject 0 ends any wait, with another subject
// only that for Smithy.
constexpr struct {
    StatusNotice::Answer answer;
    Kind kind;
} answers[] = {
    {StatusNotice::Place, {-65}},        {StatusNotice::Place, {46}},       {StatusNotice::Place, {123}},
    {StatusNotice::Person, {-79}},       {StatusNotice::Person, {-30, 63}}, {StatusNotice::Friends, {-80, 0}},
    {StatusNotice::Enemies, {-99}},      {StatusNotice::Flags, {-103, 0}},  {StatusNotice::Clans, {-47}},
    {StatusNotice::ClanMembers, {-50}},  {StatusNotice::ClanBoard, {-51}},  {StatusNotice::ClanBoard, {-53}},
    {StatusNotice::Disciple, {-107, 2}}, {StatusNotice::Partner, {3, 2}},   {StatusNotice::Bosses, {-58}},
    {StatusNotice::Market, {-100}},      {StatusNotice::Market, {-36}},     {StatusNotice::Smithy, {-81}},
    {StatusNotice::TradeEnd, {-86, 7}},  {StatusNotice::Zones, {29}},
};

// Only peeks: Mark and Reset put the reader back, so that the handler still finds the first byte.
// An empty message gives -1, which no unsigned byte can be, and so fits only kinds without a
// subject.
int SubjectOf(MessageReader &reader) {
    if (reader.Available() == 0) return any;
    reader.Mark();
    const int subject = reader.ReadUnsignedByte();
    reader.Reset();
    return subject;
}

}  // namespace

void StatusNotice::Show(const std::string &text, const std::string &secondText, int steps) {
    isVisible = true;
    hasWaitingIcon = false;
    // Room for the icon is left out even when none is shown: a screen 320 wide leaves 320 - 30 -
    // 20 = 270 for text.
    const int room = Screen::width - 2 * margin - icon;
    firstLine = BitmapFont::fontLargeBold->Fitted(text, room);
    secondLine = BitmapFont::fontDarkGreen->Fitted(secondText, room);
    countdown = steps;
}

void StatusNotice::ShowWaiting(Answer answer) {
    constexpr int waitText = 90;
    Show(UiTexts::Text(waitText), "", patience);
    // Must come after Show, which clears the flag.
    hasWaitingIcon = true;
    // The full count stands for "nothing heard yet": if it stays so, Tick finds the whole wait
    // silent.
    heardAt = patience;
    awaited = answer;
}

void StatusNotice::Hear(Message &message) {
    if (!hasWaitingIcon) return;
    // Noted for every message during a wait, also for those that don't end it, as they prove that
    // the server is there.
    heardAt = countdown;
    const auto isHeard = [&, subject = SubjectOf(message.Reader())](const Kind &kind) {
        return kind.command == message.command && (kind.subject == any || kind.subject == subject);
    };
    // The first table ends any wait, the second only the one for the awaited answer.
    if (std::ranges::any_of(toThePlayer, isHeard) || std::ranges::any_of(answers, [&](const auto &row) {
            return row.answer == awaited && isHeard(row.kind);
        }))
        Hide();
}

void StatusNotice::Hide() {
    isVisible = hasWaitingIcon = false;
    firstLine.clear();
    secondLine.clear();
    countdown = 0;
}

void StatusNotice::Tick() {
    constexpr int serverOffText = 26;
    // A count of 0 means no time limit, so such a box stays until it is hidden. Otherwise the step
    // that brings the count to 0 goes on.
    if (countdown == 0 || --countdown > 0) return;
    // Worked out before Hide, which clears the flag. heardAt is the number of steps left at the
    // last message: 700 means 700 silent steps and brings the dialog, 300 only closes the box.
    const bool isServerGone = hasWaitingIcon && heardAt > patience / 2;
    Hide();
    if (isServerGone) Dialogs::ShowOk(UiTexts::Text(serverOffText));
}

void StatusNotice::Paint(GraphicsContext &g) {
    // The box is merely not drawn behind the chat history; its countdown goes on in Tick.
    if (!isVisible || ChatHistory::chatHistoryShown) return;
    constexpr int usualWidth = 150, height = 55;
    const int centre = Screen::halfWidth;
    const auto &font = BitmapFont::fontLargeBold;
    // The icon widens the first line only. A line of 200 with the icon makes a box of 220 + 30 =
    // 250, and shorter ones never go below 150.
    const int textWidth = std::max(font->GetWidth(firstLine) + (hasWaitingIcon ? icon : 0),
                                   BitmapFont::fontDarkGreen->GetWidth(secondLine));
    const int width = std::max(usualWidth, textWidth + 2 * margin);
    FramePainter::PaintDialogFrame(centre - width / 2, 10, width, height, g);

    if (hasWaitingIcon) {
        // The icon stands left of the first line, which moves 5 to the right to make up for it:
        // with a centre of 160 and a text 100 wide the icon is at 100.
        WaitScreen::PaintIcon(g, centre - font->GetWidth(firstLine) / 2 - 10, 38);
        font->DrawString(g, firstLine, centre + 5, 31, BitmapFont::AlignCenter);
    } else if (secondLine.empty()) {
        font->DrawString(g, firstLine, centre, 31, BitmapFont::AlignCenter);
    } else {
        font->DrawString(g, firstLine, centre, 23, BitmapFont::AlignCenter);
        BitmapFont::fontDarkGreen->DrawString(g, secondLine, centre, 40, BitmapFont::AlignCenter);
    }
}
