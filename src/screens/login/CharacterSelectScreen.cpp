/*
 * Lists the account's characters in a box and asks the server to enter the game with the chosen
 * one. LayoutCharacters has to run before the list can be shown: it takes over the entries, makes
 * a figure for each and works out the sizes that painting and pointer both use. Entries and
 * figures share their index, so they may only change together. The selection is an index too,
 * moved by keys or pointer, or set by a character's id.
 */
#include "screens/login/CharacterSelectScreen.h"

#include <algorithm>
#include <utility>

#include "actors/Character.h"
#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/WaitScreen.h"
#include "screens/login/LoginScreen.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"
#include "ui/ScreenBase.h"
#include "world/Background.h"

namespace {

constexpr int enter = 1, leave = 2;  // actions
constexpr int boxWidth = 320, margin = 10, rowWidth = boxWidth - 2 * margin;

int BoxX() {
    return Screen::halfWidth - boxWidth / 2;
}

}  // namespace

// Two have room in the usual box; it grows for more, and then they move together.
void CharacterSelectScreen::LayoutCharacters(const Array<PlayerListEntry> &newCharacters) {
    constexpr int usualHeight = 200, usualRow = 70, footer = 45;
    // The selection is carried over by id, since the same character may stand in another row of
    // the new list. If it is gone, the first row is selected.
    const int chosen = characters.Has(selected) ? characters[selected].id : 0;
    characters = newCharacters;
    if (!Select(chosen)) selected = 0;
    figures.clear();
    for (const PlayerListEntry &character : characters) {
        auto figure = Make<Character>();
        figure->head = character.head;
        figure->leg = character.leg;
        figure->body = character.body;
        figures.push_back(figure);
    }
    // At least 1, or an empty list would divide by zero below.
    const int count = std::max(characters.Size(), 1);
    // Two characters need 10 + 140 + 45 = 195, so the box stays at 200 and the rows at 70. Five on
    // a screen of 320 would need 405; the box stops at 310 and each row gets 255 / 5 = 51. The
    // screen has to be at least 210 high, as std::clamp needs its bounds in order.
    boxHeight = std::clamp(margin + usualRow * count + footer, usualHeight, Screen::height - margin);
    rowHeight = std::min(usualRow, (boxHeight - margin - footer) / count);
    boxY = (Screen::height - boxHeight) / 2;

    // The buttons sit inside the box, so they are made anew whenever its size may have changed.
    const int right = BoxX() + boxWidth - margin - Command::standardWidth, y = boxY + boxHeight - 35;
    centreCommand = Make<Command>("Vào game", this, enter, nullptr, right - Command::standardWidth - 5, y);
    rightCommand = Make<Command>("Trở ra", this, leave, nullptr, right, y);
}

void CharacterSelectScreen::SwitchToMe() {
    LoginScreen::autoLoginPending = false;
    WaitScreen::Leave();
    Dialogs::ForgetAll();
    ScreenBase::SwitchToMe();
}

// If the id isn't found, the selection stays as it was; the callers decide what follows.
bool CharacterSelectScreen::Select(int charId) {
    const auto found = std::ranges::find(characters, charId, &PlayerListEntry::id);
    if (found == characters.end()) return false;
    selected = static_cast<int>(found - characters.begin());
    return true;
}

int CharacterSelectScreen::RowY(int row) const {
    return boxY + margin + rowHeight * row;
}

void CharacterSelectScreen::Update() {
    LoginScreen::ScrollScenery();
    const auto take = [](int gameKey) { return std::exchange(Keys::pressed[gameKey], false); };
    // Never below 0, so the bounds for std::clamp stay in order with an empty list.
    const int last = std::max(characters.Size() - 1, 0);
    if (take(GameKey::Up)) selected = std::clamp(selected - 1, 0, last);
    if (take(GameKey::Down)) selected = std::clamp(selected + 1, 0, last);
    // Comes after the keys, so a row that the pointer is in wins over them.
    for (int row = 0; row < characters.Size(); ++row)
        if (Pointer::IsInRect(BoxX() + margin, RowY(row), rowWidth, rowHeight)) selected = row;
}

void CharacterSelectScreen::Paint(GraphicsContext &g) const {
    Background::Paint(g);
    PopupFrame::PaintPopupBox(g, BoxX(), boxY, boxWidth, boxHeight, 0xFFFFFF, true);
    for (int row = 0; row < characters.Size(); ++row)
        GuardedPaint(g, "character list", [&] { PaintRow(g, row); });
    ScreenBase::Paint(g);
}

void CharacterSelectScreen::PaintRow(GraphicsContext &g, int row) const {
    constexpr int right = 1;
    constexpr int white = 0xFFFFFF, selectedColour = 0xE4F3CC, edge = 4;
    const Ref<BitmapFont> &font = row == selected ? BitmapFont::fontBoldDarkGreen : BitmapFont::fontBoldBrown;
    // Usually 10 less than the row. In low rows the two lines of text come first: with a row of 25
    // and a font of 12 that is max(15, min(23, 24)) = 23.
    const int x = BoxX() + margin, y = RowY(row),
              height = std::max(rowHeight - 10, std::min(rowHeight - 2, 2 * font->GetHeight()));
    PopupFrame::PaintPopupBox(g, x, y, rowWidth, height, white, false);
    if (row == selected) {
        g.SetColor(selectedColour);
        g.FillRect(x + edge, y + edge, rowWidth - 2 * edge, height - 2 * edge);
    }

    // Frame 0 lasts 3 of every 10 steps, frame 1 the other 7.
    const int frame = GameTime::stepCount % 10 > 2;  // breathing
    figures[row]->PaintBody(g, x + 35, y + height - 5, right, frame, false);

    const PlayerListEntry &character = characters[row];
    const std::string power = "Điểm sức mạnh " + TextFormat::FormatAmountPrecise(character.power);
    // The name starts one line above the middle of the row's box and the power at the middle, so
    // both lines together are centred.
    const int textX = x + rowWidth - 15, textY = y + height / 2 - font->GetHeight();
    font->DrawString(g, character.name, textX, textY, BitmapFont::AlignRight);
    font->DrawString(g, power, textX, textY + font->GetHeight(), BitmapFont::AlignRight);
}

void CharacterSelectScreen::PerformAction(int action, const Parameter &parameter) {
    // Every action but leave enters the game.
    action == leave ? LoginScreen::Return() : Enter();
}

void CharacterSelectScreen::EnterWith(int charId) {
    if (Select(charId)) Enter();
}

void CharacterSelectScreen::Enter() {
    // With an empty list there is nothing to send, so the wait screen mustn't come up either.
    if (!characters.Has(selected)) return;
    WaitScreen::Enter();
    RequestService::SendSelectCharacter(characters[selected].id);
}
