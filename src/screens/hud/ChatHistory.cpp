/*
 * Turns a choice among chat lines, by key or by tap, into a command on the game screen. The update
 * moves the shared index, and a change of it hands the line to Choose, which keeps a link or,
 * failing that, a name. A link's command then leads to a yes/no question that carries the link
 * along. Index -1 means that no line is chosen.
 */
#include "screens/hud/ChatHistory.h"

#include <algorithm>

#include "actors/Player.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "host/Log.h"
#include "screens/GameScreen.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"

namespace {

const OnLeavingGame leaving([] {
    ChatHistory::chatHistoryShown = false;
    ChatHistory::chatHistoryLines.clear();
    ChatHistory::chatHistoryIndex = -1;
});

// A failed find gives npos, the largest value, so the smaller result is the earlier link that is
// really there. All up to the end of the line belongs to it, blanks included.
std::string LinkIn(const std::string &line) {
    const auto start = std::min(line.find("http://"), line.find("https://"));
    return start == line.npos ? "" : line.substr(start);
}

// Behind the first @, up to the next blank; two marks stand before the line's own words.
std::string NameIn(const std::string &line) {
    constexpr int marks = 2;
    // The start is capped at the line's length, as substr throws beyond it: a line of one
    // character gives an empty text.
    const std::string words(
        GameUtil::Trimmed(std::string_view(line).substr(std::min<std::size_t>(marks, line.size()))));
    const auto at = words.find('@');
    if (at == words.npos) return "";
    // With "@abc hi" the blank is at 4 and the count 4 - 0 - 1 = 3. Without a blank the count
    // becomes huge and the name runs to the end.
    const std::string name = words.substr(at + 1, words.find(' ', at) - at - 1);
    return name == Player::Me()->name ? "" : name;
}

void Choose(const std::string &line) {
    const Ref<GameScreen> screen = GameScreen::Instance();
    ChatHistory::selectedLink = LinkIn(line);
    ChatHistory::selectedName = ChatHistory::selectedLink.empty() ? NameIn(line) : "";
    // Cleared first, so that a line with neither link nor name does not keep the command of the
    // line before.
    screen->centreCommand = nullptr;
    if (!ChatHistory::selectedLink.empty()) {
        host::Log::Information("currentLine: " +
                               line.substr(0, line.size() - ChatHistory::selectedLink.size()));
        screen->centreCommand = Make<Command>("Mở link", ChatHistory::AskToOpenLink);
    } else if (!ChatHistory::selectedName.empty()) {
        screen->centreCommand = Make<Command>("Chọn", [] {});
    }
}

}  // namespace

void ChatHistory::UpdateChatHistory() {
    const int count = chatHistoryLines.Size();
    if (!chatHistoryShown || Dialogs::current || count == 0) return;
    const int before = chatHistoryIndex;
    const int step = Keys::pressed[GameKey::Down] ? 1 : Keys::pressed[GameKey::Up] ? -1 : 0;
    if (step != 0) {
        // Wraps at both ends. Of 5 lines, Up from 0 gives (0 - 1 + 5) % 5 = 4. From -1, Down gives
        // 0, while Up is first raised to 0 and so gives 4, too.
        chatHistoryIndex = (std::max(chatHistoryIndex, step > 0 ? -1 : 0) + step + count) % count;
        list.ScrollToCentre(chatHistoryIndex * ScreenBase::lineHeight);
        Keys::ClearHeld();
        Keys::ClearPressed();
    } else if (const SmallRecord touch = list.UpdateTouch(); touch.tapped) {
        chatHistoryIndex = touch.index;
    }
    // Choosing the same line again does nothing, and an index outside the list is never read.
    if (chatHistoryIndex != before && chatHistoryLines.Has(chatHistoryIndex))
        Choose(chatHistoryLines[chatHistoryIndex]);
}

void ChatHistory::AskToOpenLink() {
    if (selectedLink.empty()) return;
    Dialogs::ShowYesNo("Mở link " + selectedLink + " ?",
                       Dialogs::Button("Có", CanvasAction::OpenLink, selectedLink),
                       Dialogs::Button("Không", CanvasAction::Refuse));
}
