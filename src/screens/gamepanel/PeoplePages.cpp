/*
 * Shows world chat, friends and enemies as lists in the panel, and sends the requests that their
 * buttons stand for. The lists are static, so they can be filled without a page at hand, and they
 * are emptied when the game is left. On each page LayOut sets the number of rows, SubjectOf gives
 * a row an identity that outlasts its position, Choose opens a menu with details, and Paint draws
 * through PictureRow. Friends and enemies share all of this in AcquaintancesPage and differ only
 * in title, list, buttons and the text for an empty list.
 */
#include "screens/gamepanel/PeoplePages.h"

#include <fmt/format.h>

#include "actors/CharacterLooks.h"
#include "actors/Player.h"
#include "actors/SpeechBubble.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "net/RequestService.h"
#include "net/Transaction.h"
#include "screens/DetailsText.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/PictureRow.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/MarkedText.h"
#include "ui/Pointer.h"
#include "ui/StatusNotice.h"

namespace {

// Being static, the lists would otherwise still hold these people when a game is entered again.
const OnLeavingGame leaving([] {
    for (PeoplePage::People *people : {&MessagesPage::lines, &FriendsPage::friends, &EnemiesPage::enemies})
        people->RemoveAllElements();
    // Kept apart from the friends list, so it needs clearing of its own. An id left behind would
    // hide the button for befriending in MessagesPage::Choose.
    FriendsPage::ids.clear();
});

constexpr int worldChatPrice = 5;  // gems

// Shared by GoToButton and the revenge button: both must get past the same Begin before they send
// anything.
Transaction journey;  // to somebody, which may cost something

// Some lines come with marks of their own.
std::string_view WordsOf(const BubbleText &line) {
    return MarkedLine(line.text).text;
}

}  // namespace

// ---- What can be done with anybody.

Ref<Command> PeoplePage::ChatButton(const Ref<Character> &person) {
    return GamePanel::Button("Chat", [person] {
        // Runs only once the words are typed, so it keeps the id by value. Words to oneself are
        // dropped without a message.
        const auto say = [id = person->charId](const std::string &words) {
            if (id != Player::Me()->charId) RequestService::SendPrivateChat(words, id);
        };
        GamePanel::Ask({"Chat player", "Chat với " + person->name}, say);
    });
}

Ref<Command> PeoplePage::GoToButton(int playerId) {
    return GamePanel::Button("Dịch\nchuyển tới", [playerId] {
        // Both kinds of answer are named because the request may end in a new place or in a mere
        // message to the player. If Begin refuses, nothing is sent.
        if (journey.Begin(Answers::Place | Answers::ToPlayer)) RequestService::SendCommand18(playerId);
    });
}

// ---- Messages.

void MessagesPage::Add(const Ref<BubbleText> &line) {
    constexpr int most = 20;
    // The newest line goes to the front, so the oldest has the highest index.
    lines.InsertElementAt(line, 0);
    // Only ever counts up, even when old lines are dropped or the list is cleared, because
    // SubjectOf builds on it.
    ++added;
    // With 20 lines kept, a new one makes 21, and index 20 is the oldest. Until the list is full
    // the index lies past its end, which RemoveElementAt has to put up with.
    lines.RemoveElementAt(most);
    PanelPage::Refresh(GamePanel::Page::Messages);
}

// Each line by how many came before it.
std::int64_t MessagesPage::SubjectOf(const GamePanel &, int row) const {
    // A line keeps its number while newer ones push it down. After 7 lines the newest, in row 1,
    // has 7 - 1 = 6; when an eighth arrives it moves to row 2 and still has 8 - 2 = 6. The switch
    // in row 0 gets -1, which no line can have, as there are never more lines than were added.
    return row == 0 ? -1 : added - row;
}

void MessagesPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    // One row more than there are lines, for the switch at the top.
    panel.LayOutRows(lines.Size() + 1, rowHeight);
}

// Whoever taps the title has something to say.
bool MessagesPage::HandleInput(GamePanel &panel) {
    constexpr int titleY = 52, titleHeight = 25;
    // Only a release that doesn't end a drag counts, so scrolling that stops over the title
    // doesn't open the prompt.
    if (!Pointer::isUp || panel.list.dragging ||
        !Pointer::IsInRect(panel.listX, titleY, panel.listWidth, titleHeight))
        return false;
    // Uses up the tap, or whatever looks at the pointer next would act on it too.
    Pointer::isUp = false;
    AskWorldChat(panel);
    return true;
}

bool MessagesPage::CanPayWorldChat() {
    // Only compares; nothing is deducted here.
    return Player::Me()->GetTotalGems() >= worldChatPrice;
}

void MessagesPage::AskWorldChat(GamePanel &panel) {
    Dialogs::End();
    if (Transaction::IsServerSilent()) return;  // before somebody types in vain
    // Checked before the prompt opens, so nobody types a message that can't be paid for.
    if (!CanPayWorldChat()) return Dialogs::ShowOk("Bạn không đủ ngọc để chat kênh thế giới");
    GamePanel::Ask({.title = fmt::format("Chat kênh thế giới ({} ngọc)", worldChatPrice),
                    .placeholder = "Chat",
                    .isRequest = true},
                   [](const std::string &words) {
                       // The request begins only when the words are there, not when the prompt
                       // opens. If it can't begin by then, the words aren't sent.
                       if (Transaction::BeginUnanswered()) RequestService::SendWorldChat(words);
                   });
}

void MessagesPage::Choose(GamePanel &panel) {
    if (panel.selectedRow == 0) return SwitchWorldChat(panel);
    // Row 0 is the switch, so row 3 is the line at index 2.
    const Ref<BubbleText> line = lines.ElementAt(panel.selectedRow - 1);
    const Ref<Character> speaker = line->character;
    ObjectList<Ref<Command>> buttons;
    // For the player's own lines the menu stays empty, and only the details are shown.
    if (speaker->charId != Player::Me()->charId) {
        const auto befriend = [id = speaker->charId] { PlayerRequests::Befriend(id); };
        buttons = {ChatButton(speaker)};
        // Looks at ids and not at the friends list, which is empty as long as nobody has asked for
        // it.
        if (!FriendsPage::ids.contains(speaker->charId))
            buttons.AddElement(GamePanel::Button("Kết bạn", befriend));
        buttons.AddElement(GoToButton(speaker->charId));
    }
    panel.OpenMenu(buttons);
    const DetailsText details = DetailsText()
                                    .Beside(DetailsText::BoldBrown, speaker->name)
                                    .Separator()
                                    .Line(DetailsText::Blue, WordsOf(*line));
    panel.ShowDetails(details.Marked(), {.figure = speaker});
}

void MessagesPage::SwitchWorldChat(GamePanel &panel) {
    showsWorldChat = !showsWorldChat;
    RecordStore::SaveInt("viewchat", showsWorldChat);
    // Takes the selection off row 0, or PaintSwitch would go on drawing the button as selected.
    panel.Select(-1);
}

void MessagesPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        if (row == 0) return PaintSwitch(panel, g, top);
        const BubbleText &line = *lines.ElementAt(row - 1);
        const PictureRow picture{panel, g, row, top};
        picture.PaintBack();
        picture.PaintFace(line.character->head, line.character->avatarId);
        // The icon and the name share the upper line, so the name starts further right by the
        // icon's width. The lower line needs no such room.
        const int mark = line.character->looks->hasMarkIcon ? CharacterLooks::animIconWidth : 0;
        if (mark > 0) CharacterLooks::PaintAnimIcon(g, picture.TextX(), top + 1);
        picture.PaintText(PictureRow::Upper, *BitmapFont::fontBoldDarkGreen, line.character->name, 0, mark);
        picture.PaintText(PictureRow::Lower, line.isServerChat ? *BitmapFont::fontRed : *BitmapFont::fontBlue,
                          WordsOf(line));
    });
    // The switch is painted even when there are no lines, so this comes in addition to the rows
    // and not instead of them.
    if (lines.IsEmpty()) PanelFrame::PaintEmptyList(panel, g, "Không có tin nhắn");
}

void MessagesPage::PaintSwitch(const GamePanel &panel, GraphicsContext &g, int top) {
    const bool isSelected = panel.selectedRow == 0;
    const int right = panel.listX + panel.listWidth;
    g.SetColor(GamePanel::rowColour);
    g.FillRect(panel.listX, top, panel.listWidth, panel.rowHeight - 1);
    // The text names what a tap will do, not the present state: while the chat shows, it offers to
    // hide it.
    BitmapFont::fontGrey->DrawString(
        g, showsWorldChat ? "Chọn để ẩn chat thế giới" : "Chọn để hiện chat thế giới", panel.listX + 5,
        top + 6, BitmapFont::AlignLeft);
    PanelFrame::PaintSmallButton(g, "Chọn", right - 22, top + 11, isSelected);
}

// ---- Friends and enemies.

std::int64_t AcquaintancesPage::SubjectOf(const GamePanel &, int row) const {
    // The id stays with the person when the list is refilled in another order.
    return All().ElementAt(row)->character->charId;
}

void AcquaintancesPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    panel.LayOutRows(All().Size(), rowHeight);
}

void AcquaintancesPage::Choose(GamePanel &panel) {
    // Holds its own reference, so the person stays valid even if the list is replaced while the
    // menu is put together.
    const Ref<BubbleText> person = All().ElementAt(panel.selectedRow);
    panel.OpenMenu(Buttons(person));
    DetailsText details;
    details.Beside(DetailsText::BoldBrown, person->character->name);
    if (person->isOnline)
        details.Beside(DetailsText::Green, "Đang online");
    else
        details.Beside(DetailsText::Red, "Đang offline");
    details.Separator().Line(DetailsText::Blue, person->text);
    panel.ShowDetails(details.Marked(), {.figure = person->character});
}

void AcquaintancesPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    // There is no switch row here, so an empty list has nothing else to paint.
    if (All().IsEmpty()) return PanelFrame::PaintEmptyList(panel, g, TextForNobody());
    panel.PaintRows(g, [&](int row, int top) {
        const BubbleText &person = *All().ElementAt(row);
        const BitmapFont &offline = *BitmapFont::fontGrey;
        const PictureRow picture{panel, g, row, top};
        picture.PaintBack();
        picture.PaintFace(person.character->head, person.character->avatarId);
        // Somebody offline has both lines in grey.
        picture.PaintText(PictureRow::Upper, person.isOnline ? *BitmapFont::fontBoldGreen : offline,
                          person.character->name);
        picture.PaintText(PictureRow::Lower, person.isOnline ? *BitmapFont::fontBlue : offline, person.text);
    });
}

Ref<BubbleText> FriendsPage::Find(int charId) {
    for (const Ref<BubbleText> &person : friends)
        if (person->character->charId == charId) return person;
    return nullptr;
}

ObjectList<Ref<Command>> FriendsPage::Buttons(const Ref<BubbleText> &person) const {
    // The number the server takes for removing. Only the request goes out; the row stays until the
    // friends list itself is changed.
    constexpr int remove = 2;
    const int id = person->character->charId;
    return {ChatButton(person->character),
            GamePanel::Button("Xóa", [id] { RequestService::SendFriendAction(remove, id); }), GoToButton(id)};
}

ObjectList<Ref<Command>> EnemiesPage::Buttons(const Ref<BubbleText> &person) const {
    // These values are sent as they are, so their order matters: revenge is 1 and forget is 2.
    enum Request { revenge = 1, forget };
    const int id = person->character->charId;
    const auto takeRevenge = [id] {
        // Revenge takes the player to the enemy, so it counts as a journey. If it can't begin, the
        // panel stays open and nothing is sent.
        if (!journey.Begin(Answers::Place | Answers::ToPlayer)) return;
        RequestService::SendEnemyAction(revenge, id);
        GamePanel::instance->Close();
    };
    const auto forgive = [id] {
        RequestService::SendEnemyAction(forget, id);
        // The enemy isn't taken from the list here; the notice waits for a list from the server.
        StatusNotice::ShowWaiting(Answers::Enemies);
    };
    return {GamePanel::Button("Trả thù", takeRevenge), GamePanel::Button("Xóa", forgive)};
}
