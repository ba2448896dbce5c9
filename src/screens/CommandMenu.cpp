/*
 * Runs a strip of command buttons that slides in from the lower edge of the screen. Open wraps the
 * captions and lays out the strip; UpdateKeys then turns keys and touches into a selection and
 * starts performCountdown. UpdateAnimation moves the buttons, counts down and sets isClosing. A
 * chosen command is performed by CloseAndPerform, after the last button has slid out, when the
 * menu already counts as closed. Canceling takes the same way but performs nothing.
 */
#include "screens/CommandMenu.h"

#include <algorithm>
#include <string>

#include "actors/effects/SpriteEffectBase.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Log.h"
#include "screens/DragonSummon.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/FramePainter.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScrollList.h"
#include "ui/StatusNotice.h"

namespace {

// Closes without sliding and performs nothing; the next Open replaces the commands.
const OnLeavingGame leaving([] { CommandMenu::instance->isOpen = false; });

constexpr int rowHeight = 14, tightRowHeight = 11, mostRows = 5;

// In the letters that it is painted with. What is too long for a button ends with dots.
Array<std::string> Wrap(const std::string &caption) {
    // Paint centers the rows, so this leaves five pixels free on either side of a button.
    constexpr int room = CommandMenu::itemSize - 10;
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    Array<std::string> rows = font.SplitLines(caption, room);
    font.CutLines(rows, mostRows, room);
    return rows;
}

void DropItemInfo(const Ref<GamePanel> &panel) {
    if (panel) panel->itemInfo = nullptr;
}

// A text above the menu that the pointer is on: it may have to be scrolled.
Ref<InfoPopup> PointedText() {
    // Holds a reference to the static pointer; a popup that can't be scrolled is passed over, so
    // taps on it count as taps outside the menu.
    const Ref<InfoPopup> &said = InfoPopup::currentPopup;
    for (const Ref<InfoPopup> &text : {GamePanel::instance ? GamePanel::instance->itemInfo : nullptr,
                                       GamePanel::second ? GamePanel::second->itemInfo : nullptr,
                                       said && said->scrollable ? said : nullptr}) {
        if (text && Pointer::IsInRect(text->x, text->y, text->width + 2, text->height)) return text;
    }
    return nullptr;
}

}  // namespace

void CommandMenu::LoadButtonImages() {
    buttonImage = PackagedImages::LoadMain("myTexture2dbtMenu1");
    selectedButtonImage = PackagedImages::LoadMain("myTexture2dbtMenu2");
}

// Does nothing while a menu is open. It may also return with the menu still closed, after a lone
// "Nói chuyện" or for an empty list, so callers must check isOpen before they use the strip.
void CommandMenu::Open(const ObjectList<Ref<Command>> &newCommands) {
    if (isOpen) return;
    isClosing = performOnClose = cancelOnClose = false;
    slideTick = performCountdown = 0;

    // Somebody who can only be talked to is talked to at once.
    if (newCommands.Size() == 1 && newCommands.FirstElement()->caption == "Nói chuyện") {
        selectedIndex = 0;
        newCommands.FirstElement()->Perform();
        StatusNotice::ShowWaiting();
        return;
    }

    ClientOptions::Instance()->PlayMenuOpening();
    // Reset at every opening, so whoever forbids canceling must set it after Open.
    mustChoose = false;
    SpriteEffectBase::RemovePopups();
    if (newCommands.IsEmpty()) return;

    commands = newCommands;
    for (auto &command : commands) {
        command->soundOn = false;
        command->captionLines = Wrap(command->caption);
    }

    int count = commands.Size(), stripWidth = count * itemSize;
    x = std::max((Screen::width - stripWidth) / 2, 1);
    y = Screen::height - itemSize - FramePainter::commandBarHeight + 22;
    // The buttons start at the lower edge of the screen, and UpdateAnimation brings them up to y.
    itemY.assign(count, Screen::height);
    strip = Make<ScrollList>();
    strip->SetUp(count, itemSize, x, y, std::min(stripWidth, Screen::width), itemSize, false, count);
    --strip->viewWidth;  // the pixel at its right edge would belong to it
    selectedIndex = 0;
    isOpen = true;
    Keys::ClearPressed();  // what was pressed before wasn't meant for it
}

void CommandMenu::OpenAt(const ObjectList<Ref<Command>> &newCommands, int newX, int newY) {
    Open(newCommands);
    if (!isOpen) return;
    // A strip wider than the screen gets 0 here and starts at the left edge or before it; a
    // narrower one can't run out at the right.
    const int room = std::max(Screen::width - commands.Size() * itemSize, 0);  // to its left
    x = strip->viewX = std::min(newX, room);
    MoveTo(std::min(newY, Screen::height - itemSize));
}

void CommandMenu::MoveTo(int newY) {
    // Both must change together: Paint and the animation go by y, touches by the strip. Buttons
    // below the new place slide up to it.
    y = strip->viewY = newY;
}

// The last button sets out last, so it alone tells whether the strip is still moving.
bool CommandMenu::IsSliding() const {
    if (itemY.empty()) return false;
    return isClosing ? itemY.back() < Screen::height : itemY.back() > y;
}

void CommandMenu::UpdateAnimation() {
    strip->Update();
    ++slideTick;

    // One item after the other sets out, each covering half of its way in every step.
    int bottom = Screen::height;
    // In step 1 the first button moves, in step 2 the first two, and so on.
    for (int i = 0; i < std::min(slideTick, itemY.Size()); ++i) {
        int &top = itemY[i];
        if (isClosing && top < bottom) {
            top += (bottom - top) / 2 + 2;
        } else if (!isClosing && top > y) {
            // Half the way, but at least one pixel so that it arrives: from 10 pixels off it goes
            // to 5, 3, 2, 1 and 0. Closing adds 2 instead and may run past the edge, which the
            // test for the end allows.
            top -= std::max((top - y) / 2, 1);
        }
    }
    if (isClosing && itemY.back() >= bottom) {
        slideTick = 0;
        CloseAndPerform();
    } else if (!isClosing && itemY.back() <= y) {
        // Starting from 0 again lets the buttons leave one after the other too.
        slideTick = 0;
    }
    // The command performed above may have opened a new menu, whose buttons have yet to slide in.
    if (!isOpen || IsSliding()) return;

    // 0 means that nothing is chosen. A count of 2 acts in the second step, and the selected
    // button is seen until then.
    if (performCountdown == 0 || --performCountdown > 0) return;
    if (selectedIndex < 0 || selectedIndex >= commands.Size()) {
        PerformSelected();
    } else {
        isClosing = performOnClose = true;
        DropItemInfo(GamePanel::instance);
    }
}

void CommandMenu::UpdateKeys() {
    if (DragonSummon::HidesMenus() || !isOpen) return;
    if (IsSliding()) {  // quick fingers needn't wait for it
        if (isClosing) return;
        if (performCountdown == 0 && HasArrivedAtPointer()) TouchStrip();
        Pointer::isUp = false;
        return Keys::KeepPressed();
    }
    if (performCountdown == 0) {  // what has been chosen stays chosen
        HandleKeys();
        HandlePointer();
    }
    // Done after the menu has read them, so that the same press doesn't also act on what lies
    // behind it.
    Keys::ClearPressed();
    Keys::ClearHeld();
}

void CommandMenu::HandleKeys() {
    auto &pressed = Keys::pressed;
    int last = commands.Size() - 1;
    if (pressed[GameKey::Up] || pressed[GameKey::Left]) {
        Select(selectedIndex <= 0 ? last : selectedIndex - 1);
    } else if (pressed[GameKey::Down] || pressed[GameKey::Right]) {
        Select(selectedIndex >= last ? 0 : selectedIndex + 1);
    }
    if (pressed[GameKey::Fire]) performCountdown = 2;
    if (pressed[GameKey::LeftSoft]) performCountdown = 2;
    if (pressed[GameKey::RightSoft] && !mustChoose) Cancel();
}

void CommandMenu::Select(int index) {
    selectedIndex = index;
    // Brings the right edge of the button to the middle of the screen, as far as the strip can
    // scroll.
    strip->targetX = std::clamp((index + 1) * itemSize - Screen::width / 2, 0, strip->maxX);
    // At both ends the strip jumps, so going round from the last button to the first doesn't
    // scroll past all the others.
    if (index == 0 || index == commands.Size() - 1) strip->shownX = strip->targetX;
}

void CommandMenu::Cancel() {
    isClosing = cancelOnClose = true;
}

Box CommandMenu::Area() const {
    return strip->View();
}

void CommandMenu::HandlePointer() {
    // A tap on such a text belongs to it and must not cancel the menu as a tap outside would.
    if (const Ref<InfoPopup> text = PointedText()) {
        text->UpdateInput();
    } else if (!mustChoose && Pointer::isUp && Pointer::isTap && !strip->dragging &&
               !Area().Has(Pointer::x, Pointer::y)) {
        Pointer::Clear();
        host::Log::Information("menu select= " + std::to_string(selectedIndex));
        Cancel();
        return;
    }
    TouchStrip();
}

// Nobody means a button that isn't there yet.
bool CommandMenu::HasArrivedAtPointer() const {
    const int index = (Pointer::x - x) / itemSize;
    // The first test is needed because division rounds toward zero: a pointer 5 pixels left of the
    // menu would still give index 0.
    return Pointer::x >= x && itemY.Has(index) && Pointer::y >= itemY[index];
}

void CommandMenu::TouchStrip() {
    // A long press has chosen before the finger is lifted; a tap shows for a moment what it chose.
    const bool wasHeld = strip->selectedIndex != -1;
    const SmallRecord touch = strip->UpdateTouch();
    // The held state is read before UpdateTouch, which may change it. A held button has been seen
    // selected already and acts after 1 step, a tapped one after 10.
    if (touch.tapped) performCountdown = wasHeld ? 1 : 10;
    const bool hasMoved = Pointer::x != Pointer::pressX;
    // While dragging, -1 clears the selection only once the pointer has moved sideways; a finger
    // resting still keeps it.
    if (touch.tapped || (touch.isDragging && (touch.index != -1 || hasMoved))) selectedIndex = touch.index;
}

void CommandMenu::PerformSelected() {
    if (auto command = commands.ElementAt(selectedIndex)) command->Perform();
}

// Closes at once, without sliding out and without performing anything.
void CommandMenu::Drop() {
    if (!isOpen) return;
    isOpen = false;
    commands.RemoveAllElements();
    InfoPopup::EndMenuWords();
}

void CommandMenu::CloseAndPerform() {
    // Taken before the list is emptied, and the reference keeps the command alive until it has
    // been performed.
    const Ref<Command> chosen = cancelOnClose ? nullptr : commands.ElementAt(selectedIndex);
    commands.RemoveAllElements();  // they hold whom they are about
    // Must come before Perform: Open returns at once while isOpen is set, so a command couldn't
    // bring up a further menu.
    isClosing = isOpen = false;
    if (!cancelOnClose && !performOnClose) return;

    DropItemInfo(GamePanel::instance);
    DropItemInfo(GamePanel::second);
    InfoPopup::EndMenuWords();
    if (!chosen) return;
    if (DragonSummon::OwnsMenu()) DragonSummon::HearWish();
    chosen->Perform();
}

void CommandMenu::Paint(GraphicsContext &g) const {
    if (DragonSummon::HidesMenus()) return;
    Screen::ResetClip(g);
    g.Translate(-strip->shownX, 0);
    for (int i = 0; i < commands.Size(); ++i) {
        auto command = commands.ElementAt(i);
        bool isSelected = i == selectedIndex;
        int left = x + itemSize * i, top = itemY[i];
        g.DrawImageTopLeft(isSelected ? selectedButtonImage : buttonImage, left + 1, top);

        auto &font = isSelected ? BitmapFont::fontBoldDarkGreen : BitmapFont::fontBoldBrown;
        int rows = command->captionLines.Size();
        // Rows move closer together when they wouldn't fit: five take 70 pixels at the normal
        // height and 55 at the tight one.
        int row = rows * rowHeight > itemSize ? tightRowHeight : rowHeight;
        int textY = top + (itemSize - row * rows) / 2 + (row == rowHeight ? 1 : -1);
        for (auto &line : command->captionLines) {
            font->DrawString(g, line, left + itemSize / 2, textY, BitmapFont::AlignCenter);
            textY += row;
        }
    }
    Screen::ResetClip(g);
}
