/*
 * Lays out a form, moves the focus through its fields and leads back to the screen behind it.
 * MakeFields works out box, fields and buttons from the screen's size at that moment. SwitchToMe
 * remembers the screen behind, which Update, Paint and GoBack rely on. Sending goes through
 * PerformAction, which calls the derived form's Send only when no field is empty.
 */
#include "screens/FormScreen.h"

#include <algorithm>
#include <utility>

#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/PopupFrame.h"
#include "ui/TextField.h"

namespace {

constexpr int closeAction = 1, sendAction = 2;
constexpr int textLine = 20;

}  // namespace

void FormScreen::MakeFields(const std::string &text, int fieldCount, const std::string &sendCaption) {
    int screenWidth = Screen::width, screenHeight = Screen::height;
    boxWidth = std::min(screenWidth - 20, 320);
    lines = BitmapFont::fontBoldDarkGreen->SplitLines(text, boxWidth - 20);
    int textHeight = textLine * lines.Size();
    // Many fields move together, so that the buttons stay on the screen, and stand side by side before they
    // would cover each other.
    constexpr int usualRow = 35, lowestRow = 28, gap = 6;
    // On a screen 240 high with one line of text the room is 165: five fields stand in one column,
    // 33 apart, while six would need 168 and go into two columns of three, 35 apart. At least one
    // row is counted, so that no fields don't mean a division by zero.
    const int room = screenHeight - textHeight - 55, columns = fieldCount * lowestRow > room ? 2 : 1,
              rows = std::max((fieldCount + columns - 1) / columns, 1);
    const int fieldRow = std::min(usualRow, room / rows),
              fieldWidth = (boxWidth - 20 - gap * (columns - 1)) / columns;
    boxHeight = fieldRow * rows + textHeight + 20;
    boxX = (screenWidth - boxWidth) / 2;
    boxY = std::max(screenHeight - boxHeight - textHeight - 20, 0);

    fields.clear();
    for (int i = 0; i < fieldCount; ++i) {
        auto field = Make<TextField>();
        // Fields fill row by row: with two columns the third one starts the second row.
        field->x = boxX + 10 + i % columns * (fieldWidth + gap);
        field->y = boxY + textHeight + 15 + fieldRow * (i / columns);
        field->width = fieldWidth;
        field->height = lineHeight + 2;
        field->isFocus = i == 0 && !Screen::isHandset;  // there the keyboard would cover the question
        fields.push_back(std::move(field));
    }

    int commandY = boxY + boxHeight + 5;
    leftCommand = Make<Command>("Đóng", this, closeAction, Parameter(), Screen::halfWidth - 85, commandY);
    centreCommand =
        Make<Command>(sendCaption, this, sendAction, Parameter(), Screen::halfWidth + 18, commandY);
}

void FormScreen::SwitchToMe() {
    GamePanel::instance->Vanish();  // it would lie over the form
    // A form opened over a form takes over the screen behind that one, so going back never ends in
    // the replaced form. It is read before the switch and stored after it, as OnLeave empties
    // behind.
    const Ref<FormScreen> replaced = current.As<FormScreen>();
    const Ref<ScreenBase> previous = replaced ? replaced->behind : current;
    ScreenBase::SwitchToMe();
    behind = previous;
}

void FormScreen::GoBack() {
    // Held here, because leaving the form empties behind.
    const Ref<ScreenBase> previous = behind;
    GameScreen::worldHidden = previous == GameScreen::instance;  // the game was there all the time
    previous->SwitchToMe();
}

void FormScreen::Update() {
    // Taking a key also clears it, so one press moves the focus once and the game updated below
    // doesn't see it.
    auto take = [](int gameKey) { return std::exchange(Keys::pressed[gameKey], false); };
    if (take(GameKey::Up)) MoveFocus(-1);
    if (take(GameKey::Down) || take(GameKey::Tab)) MoveFocus(1);
    if (behind == GameScreen::instance) behind->Update();
    for (auto &field : fields) field->Update();
}

// The key that leaves everything else leaves this, too.
void FormScreen::UpdateSoftKeys() {
    const bool leaves = std::exchange(Keys::pressed[GameKey::RightSoft], false);
    leaves ? leftCommand->Perform() : ScreenBase::UpdateSoftKeys();
    Keys::ClearPressed();
}

// Up from the first field leads to the last one; down ends there.
void FormScreen::MoveFocus(int by) {
    auto focused = std::ranges::find_if(fields, &TextField::IsFocused);
    int last = fields.Size() - 1;
    // Without a focused field either direction starts at the first. Of three fields, up from 0
    // gives -1 and down from 2 gives 3, and both end at 2.
    int next = focused == fields.end() ? 0 : static_cast<int>(focused - fields.begin()) + by;
    if (next < 0 || next > last) next = last;
    for (int i = 0; i <= last; ++i) fields[i]->isFocus = i == next;
}

void FormScreen::PerformAction(int action, const Parameter &parameter) {
    if (action == sendAction) {
        for (int i = 0; i < fields.Size(); ++i) {
            // The first empty field stops the sending and the form stays open with what was filled
            // in.
            if (fields[i]->GetText().empty()) return Dialogs::ShowOk(TextForEmpty(i));
        }
        Send();
    }
    GoBack();
    Close();
}

void FormScreen::Paint(GraphicsContext &g) const {
    behind->Paint(g);
    // The screen behind may have left a clip that would cut off the form.
    Screen::ResetClip(g);
    PopupFrame::PaintPopupBox(g, boxX, boxY, boxWidth, boxHeight, -1, true);
    int y = boxY + 15;
    for (auto &line : lines) {
        BitmapFont::fontBoldDarkGreen->DrawString(g, line, Screen::halfWidth, y, BitmapFont::AlignCenter);
        y += textLine;
    }
    for (auto &field : fields) field->Paint(g);
    ScreenBase::Paint(g);
}
