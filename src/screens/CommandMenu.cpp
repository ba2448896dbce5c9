#include "screens/CommandMenu.h"

#include <algorithm>
#include <cstdlib>
#include <string>

#include "actors/Character.h"
#include "app/GameKey.h"
#include "app/MainCanvas.h"
#include "app/SpriteEffectBase.h"
#include "core/GameUtil.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/FramePainter.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "screens/GamePanel.h"
#include "screens/GameScreen.h"
#include "screens/StatusNotice.h"
#include "screens/UiTexts.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/InfoPopup.h"

namespace {

constexpr int talkText = 239;
constexpr int rowHeight = 14, tightRowHeight = 11, mostRows = 5;
constexpr int usedUp = -1000;  // dragStartX once a tap or a long press has used it

// In the letters that it is painted with. What is too long for a button ends with dots.
Array<std::string> Wrap(const std::string &caption) {
    constexpr int room = CommandMenu::itemSize - 10;
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    Array<std::string> rows = font.SplitLines(caption, room);
    if (rows.Size() <= mostRows) return rows;
    std::string last = rows[mostRows - 1] + " " + rows[mostRows];
    while (font.GetWidth(last + "...") > room) last = Utf8::Part(last, 0, Utf8::Length(last) - 1);
    last.erase(last.find_last_not_of(' ') + 1);
    rows.resize(mostRows);
    rows.back() = last + "...";
    return rows;
}

void DropItemInfo(const Ref<GamePanel> &panel) {
    if (panel) panel->itemInfo = nullptr;
}

// The dragon that is being summoned leaves no room for menus.
bool IsSummonFlashing() {
    auto game = GameScreen::Instance();
    return game->summonScene && game->summonReady;
}

}  // namespace

void CommandMenu::LoadButtonImages() {
    buttonImage = MainCanvas::LoadImage("/mainImage/myTexture2dbtMenu1.png");
    selectedButtonImage = MainCanvas::LoadImage("/mainImage/myTexture2dbtMenu2.png");
}

void CommandMenu::Open(const ObjectList<Ref<Command>> &newCommands) {
    if (isOpen) return;
    isClosing = performOnClose = cancelOnClose = isDragging = false;
    slideTick = performCountdown = flingVelocity = dragTicks = 0;

    // Somebody who can only be talked to is talked to at once.
    if (newCommands.Size() == 1 && newCommands.FirstElement()->caption == UiTexts::Text(talkText)) {
        selectedIndex = 0;
        newCommands.FirstElement()->Perform();
        StatusNotice::ShowWaiting();
        return;
    }

    ClientOptions::Instance()->PlaySound7();
    openedByServer = false;
    InfoPopup::pagedPopup = nullptr;
    SpriteEffectBase::RemovePopups();
    StatusNotice::Hide();
    if (newCommands.IsEmpty()) return;

    commands = newCommands;
    for (auto &command : commands) {
        command->soundOn = false;
        command->captionLines = Wrap(command->caption);
    }

    int count = commands.Size(), stripWidth = count * itemSize;
    x = std::max((MainCanvas::screenWidth - stripWidth) / 2, 1);
    y = MainCanvas::screenHeight - itemSize - FramePainter::commandBarHeight + 22 +
        (MainCanvas::touchScreen ? 0 : 3);
    itemY.assign(count, MainCanvas::screenHeight);
    scroll = scrollTarget = 0;
    scrollLimit = std::max(0, stripWidth - MainCanvas::screenWidth);
    visibleWidth = std::min(stripWidth - 1, MainCanvas::screenWidth - 2);
    selectedIndex = 0;
    isOpen = true;
}

void CommandMenu::OpenAt(const ObjectList<Ref<Command>> &newCommands, int newX, int newY) {
    Open(newCommands);
    x = newX;
    y = newY;
    while (y + itemSize > MainCanvas::screenHeight) y -= 2;
}

void CommandMenu::OpenFromServer(const ObjectList<Ref<Command>> &newCommands) {
    if (isOpen) return;
    Open(newCommands);
    openedByServer = true;
}

bool CommandMenu::IsSliding() const {
    if (itemY.empty()) return false;
    return isClosing ? itemY.back() < MainCanvas::screenHeight : itemY.back() > y;
}

void CommandMenu::UpdateAnimation() {
    UpdateScroll();
    ++slideTick;

    // One item after the other sets out, each covering half of its way in every step.
    int bottom = MainCanvas::screenHeight;
    for (int i = 0; i < std::min(slideTick, itemY.Size()); ++i) {
        int &top = itemY[i];
        if (isClosing && top < bottom) {
            top += (bottom - top) / 2 + 2;
        } else if (!isClosing && top > y) {
            top -= std::max((top - y) / 2, 1);
        }
    }
    if (isClosing && itemY.back() >= bottom) {
        slideTick = 0;
        CloseAndPerform();
    } else if (!isClosing && itemY.back() <= y) {
        slideTick = 0;
    }
    if (!isOpen || IsSliding()) return;

    if (performCountdown == 0 || --performCountdown > 0) return;
    if (selectedIndex < 0 || selectedIndex >= commands.Size()) {
        PerformSelected();
    } else {
        isClosing = performOnClose = true;
        DropItemInfo(MainCanvas::gamePanel);
    }
}

void CommandMenu::UpdateScroll() {
    if (isDragging) return;
    if (flingVelocity != 0) {
        scrollTarget += flingVelocity / 100;
        int inside = std::clamp(scrollTarget, 0, scrollLimit);
        if (inside == scrollTarget) scroll = scrollTarget;
        scrollTarget = inside;
        flingVelocity = std::abs(9 * flingVelocity) > 999 ? flingVelocity * 9 / 10 : 0;
    }
    GameUtil::Ease(scroll, scrollTarget, scrollRemainder);
}

void CommandMenu::UpdateKeys() {
    if (IsSummonFlashing() || !isOpen || IsSliding()) return;
    HandleKeys();
    HandlePointer();
    MainCanvas::ClearPressedKeys();
    MainCanvas::ClearHeldKeys();
}

void CommandMenu::HandleKeys() {
    auto &pressed = MainCanvas::keyPressed;
    int last = commands.Size() - 1;
    if (pressed[GameKey::Up] || pressed[GameKey::Left]) {
        Select(selectedIndex <= 0 ? last : selectedIndex - 1);
    } else if (pressed[GameKey::Down] || pressed[GameKey::Right]) {
        Select(selectedIndex >= last ? 0 : selectedIndex + 1);
    }
    if (pressed[GameKey::Fire]) performCountdown = 2;

    if (GameScreen::Instance()->summonCameraLock) return;
    if (pressed[GameKey::LeftSoft]) performCountdown = 2;
    if (pressed[GameKey::RightSoft] && !openedByServer) Cancel();
}

void CommandMenu::Select(int index) {
    selectedIndex = index;
    scrollTarget = std::clamp((index + 1) * itemSize - MainCanvas::screenWidth / 2, 0, scrollLimit);
    if (index == 0 || index == commands.Size() - 1) scroll = scrollTarget;
}

void CommandMenu::Cancel() {
    isClosing = cancelOnClose = true;
}

int CommandMenu::ItemAt(int pointerX, int offset) const {
    int distance = pointerX + offset - x;
    return distance < 0 ? -1 : distance / itemSize;
}

void CommandMenu::HandlePointer() {
    auto popup = MainCanvas::gamePanel ? MainCanvas::gamePanel->itemInfo : nullptr;
    if (popup && MainCanvas::IsPointerInRect(popup->x, 0, popup->width + 2, popup->height)) {
        popup->UpdateInput();
    } else if (!openedByServer && MainCanvas::pointerUp && !isDragging &&
               !GameScreen::Instance()->summonCameraLock &&
               !MainCanvas::IsPointerInRect(x, y, visibleWidth, itemSize)) {
        dragTicks = dragStartX = 0;
        MainCanvas::ClearPointerState();
        GameUtil::Print("menu select= " + std::to_string(selectedIndex));
        Cancel();
        return;
    }
    if (MainCanvas::pointerDown) Drag();
    if (MainCanvas::pointerUp && isDragging) Release();
}

void CommandMenu::Drag() {
    int pointerX = MainCanvas::pointerX;
    if (!isDragging) {
        if (!MainCanvas::IsPointerInRect(x, y, visibleWidth, itemSize)) return;
        pointerHistory.fill(pointerX);
        isDragging = true;
        flingStopped = flingVelocity != 0;
        flingVelocity = 0;
        dragStartX = pointerX;
        return;
    }

    bool isLongPress = ++dragTicks > 5 && pointerX == dragStartX && !flingStopped;
    if (isLongPress) {
        dragStartX = usedUp;
        selectedIndex = ItemAt(pointerX, scrollTarget);
    }
    int delta = pointerX - pointerHistory[0];
    if (delta != 0) selectedIndex = -1;
    pointerHistory = {{pointerX, pointerHistory[0], pointerHistory[1]}};
    scrollTarget = std::clamp(scrollTarget - delta, 0, scrollLimit);
    bool isBeyondEnd = scroll < 0 || scroll > scrollLimit;
    scroll -= isBeyondEnd ? delta / 2 : delta;
}

void CommandMenu::Release() {
    constexpr int tapRadius = 20;
    int pointerX = MainCanvas::pointerX;
    MainCanvas::pointerUp = false;
    if (std::abs(pointerX - pointerHistory[0]) < tapRadius && std::abs(pointerX - dragStartX) < tapRadius &&
        !flingStopped) {
        flingVelocity = 0;
        scrollTarget = scroll;
        dragStartX = usedUp;
        performCountdown = 10;
        selectedIndex = ItemAt(pointerX, scroll);
    } else if (selectedIndex == -1 && !flingStopped) {
        int flick = pointerX - pointerHistory[2];
        if (scroll < 0 || scroll > scrollLimit) {
            scrollTarget = std::clamp(scroll, 0, scrollLimit);
        } else {
            flingVelocity = flick > 10 ? -1000 : flick < -10 ? 1000 : 0;
        }
    } else if (selectedIndex >= 0 && dragTicks > 5) {
        performCountdown = 1;
    }
    isDragging = false;
    dragTicks = 0;
}

void CommandMenu::PerformSelected() {
    StatusNotice::Hide();
    if (auto command = commands.ElementAt(selectedIndex)) command->Perform();
}

void CommandMenu::CloseAndPerform() {
    isClosing = isOpen = false;
    StatusNotice::Hide();
    if (!cancelOnClose && !performOnClose) return;

    DropItemInfo(MainCanvas::gamePanel);
    DropItemInfo(MainCanvas::secondPanel);
    if (cancelOnClose) {
        Character::currentPopup = nullptr;
    } else if (auto command = commands.ElementAt(selectedIndex)) {
        command->Perform();
    }
}

void CommandMenu::Paint(GraphicsContext &g) {
    if (IsSummonFlashing()) return;
    MainCanvas::ResetClip(g);
    g.Translate(-scroll, 0);
    for (int i = 0; i < commands.Size(); ++i) {
        auto command = commands.ElementAt(i);
        bool isSelected = i == selectedIndex;
        int left = x + itemSize * i, top = itemY[i];
        g.DrawImageTopLeft(isSelected ? selectedButtonImage : buttonImage, left + 1, top);

        auto &font = isSelected             ? BitmapFont::fontBoldDarkGreen
                     : command->isHighlight ? BitmapFont::fontBoldRed
                                            : BitmapFont::fontBoldBrown;
        int rows = command->captionLines.Size();
        int row = rows * rowHeight > itemSize ? tightRowHeight : rowHeight;
        int textY = top + (itemSize - row * rows) / 2 + (row == rowHeight ? 1 : -1);
        for (auto &line : command->captionLines) {
            font->DrawString(g, line, left + itemSize / 2, textY, BitmapFont::AlignCenter);
            textY += row;
        }
    }
    MainCanvas::ResetClip(g);
}
