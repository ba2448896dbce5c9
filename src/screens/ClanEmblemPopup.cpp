/*
 * Lets the player pick a clan emblem from a scrolling list, with a preview of the selected one
 * beside it. Open replaces the shared instance, on which HandleInput and Paint then work;
 * HandleInput moves the list and the slide first and reads keys and taps after that. The choice
 * goes to Clans, either as a change for the player's own clan or to found a new one under the name
 * given to Open. The popup slides sideways, and slideTarget tells whether it is staying or on its
 * way out.
 */
#include "screens/ClanEmblemPopup.h"

#include <algorithm>
#include <utility>

#include "actors/Player.h"
#include "actors/RequestedRecord.h"
#include "actors/SmallImageCache.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/Clans.h"
#include "ui/Command.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/PopupFrame.h"

namespace {

const OnLeavingGame leaving(ClanEmblemPopup::Hide);

constexpr int boxLift = 17, sideGap = 5;

// Looked up afresh at each use. The popup keeps only an index, so emblems that arrive while it is
// open show up without further work.
const ObjectList<Ref<RequestedRecord>> &Emblems() {
    return RequestedRecord::offered;
}

}  // namespace

ClanEmblemPopup::ClanEmblemPopup()
    : chooseCommand(Make<Command>("Chọn", this, Choose)), closeCommand(Make<Command>("Đóng", this, Cancel)) {}

void ClanEmblemPopup::Open(const std::string &newClan) {
    // The new popup starts on the row that was selected in the last one.
    const int lastSelected = instance ? instance->selected : 0;
    instance = Make<ClanEmblemPopup>();
    instance->clanName = newClan;
    instance->selected = lastSelected;
    instance->LayOut();
}

// With what the emblem brings beside it, where there is room.
void ClanEmblemPopup::LayOut() {
    constexpr int lowScreen = 240, lift = 10;
    // Centred, but moved left as far as the preview box needs, and never past the left edge. If
    // the popup were 160 wide, a 400 wide screen would give min(120, 75) = 75, and a 300 wide one
    // min(70, -25), raised to 0.
    x = std::max(std::min((Screen::width - width) / 2, Screen::width - 2 * width - sideGap), 0);
    y = (Screen::height - height) / 2 - (Screen::height < lowScreen ? lift : 0);
    // Paint shifts everything left by this offset, so the box starts at the screen's left edge and
    // reaches x when the offset is 0.
    slideOffset = x;
    chooseCommand->x = x;
    closeCommand->x = x + width - Command::standardWidth;
    chooseCommand->y = closeCommand->y = y + height + 5;
}

void ClanEmblemPopup::HandleInput() {
    // Holds the popup for the whole call, so it stays alive even if a command replaces the
    // instance.
    const Ref<ClanEmblemPopup> popup = instance;
    popup->Update();
    popup->HandleKeys();
}

void ClanEmblemPopup::Update() {
    constexpr int near = 10;
    // The server may send the emblems later than the popup opens.
    if (list.itemCount != Emblems().Size())
        list.SetUp(Emblems().Size(), rowHeight, x, y + listTop, width, height - listTop, true, 1);
    list.Update();
    GameUtil::Ease(slideOffset, slideTarget, slideRemainder, 3);
    // Snaps over the last few pixels. Paint shows the buttons only at an offset of exactly 0, so
    // the offset has to arrive there.
    if (std::abs(slideTarget - slideOffset) < near) slideOffset = slideTarget;
    // Both values must be near the far end: the target alone would hide the popup before it has
    // slid out.
    if (std::min(slideTarget, slideOffset) >= x + width - near) isShown = false;
}

void ClanEmblemPopup::HandleKeys() {
    // Reading a key also clears it, so one press acts once.
    const auto take = [](int key) { return std::exchange(Keys::pressed[key], false); };
    if (take(GameKey::LeftSoft) || take(GameKey::Fire) || chooseCommand->IsTapped()) chooseCommand->Perform();
    if (take(GameKey::RightSoft) || closeCommand->IsTapped()) closeCommand->Perform();

    // An empty list is passed over, as the wrap-around below divides by count. With five rows, up
    // from row 0 gives (0 + 4) % 5 = 4, and down from row 4 gives 0.
    if (const int count = Emblems().Size(); count > 0) {
        const int before = selected;
        if (take(GameKey::Up)) selected = (selected + count - 1) % count;
        if (take(GameKey::Down)) selected = (selected + 1) % count;
        // Only a move by key scrolls the list; a tapped row is in view already.
        if (selected != before) list.ScrollToCentre(selected * rowHeight);
        const ScrollList::Rows rows{
            count, [](int row) { return Emblems().ElementAt(row)->id; },
            [this](int row) {
                return Box{x, y + listTop + row * rowHeight - list.shownY, width, rowHeight};
            }};
        selected = list.TellRows(rows, selected);
        if (const int tapped = list.TakeTap(rows); tapped != -1) selected = tapped;
    }
    // Swallows all remaining keys, so that nothing handled after the popup reacts to them.
    Keys::ClearHeld();
    Keys::ClearPressed();
}

void ClanEmblemPopup::PerformAction(int action, const Parameter &) {
    if (slideTarget != 0) return;  // it slides out already
    const Ref<RequestedRecord> emblem = Emblems().ElementAt(selected);
    if (action == Choose && emblem) {
        if (Clans::Own())
            Clans::ChangeEmblem(emblem->id);
        else if (!Clans::Found(clanName, emblem->id))
            return;  // else the name would have to be typed again
    }
    // Reached by closing, by a choice that went through, and by a choice with no emblem in the
    // list, which does nothing else.
    Close();
}

// ---- What it looks like.

void ClanEmblemPopup::Paint(GraphicsContext &g) {
    const Ref<ClanEmblemPopup> popup = instance;
    Screen::ResetClip(g);
    g.Translate(-popup->slideOffset, 0);
    popup->PaintContent(g);
    Screen::ResetClip(g);
    // The buttons don't slide along: they appear once the popup rests where LayOut placed them.
    if (popup->slideOffset != 0) return;
    popup->chooseCommand->Paint(g);
    popup->closeCommand->Paint(g);
}

void ClanEmblemPopup::PaintContent(GraphicsContext &g) const {
    PopupFrame::PaintPopupBox(g, x, y - boxLift, width, height + boxLift, -1, true);
    BitmapFont::fontBoldBrown->DrawString(g, "Chọn biểu tượng bang", x + width / 2, y - 11,
                                          BitmapFont::AlignCenter);
    if (const Ref<RequestedRecord> emblem = Emblems().ElementAt(selected)) PaintPreview(g, *emblem);

    // Remembers the sideways slide, which is put back after the rows are painted.
    const int shift = g.GetTranslateX();
    g.SetClip(x, y + listTop, width, height - listTop - 10);
    g.Translate(0, -list.shownY);
    for (int row = 0; row < Emblems().Size(); ++row) {
        const int top = row * rowHeight - list.shownY;
        // Skips rows wholly outside the list. If rows were 24 high and the list scrolled by 50,
        // row 1 would be at -26 and left out, while row 2 at -2 would still be painted in part.
        if (top > -rowHeight && top < height - listTop) PaintRow(g, *Emblems().ElementAt(row), row);
    }
    Screen::ResetClip(g);
    g.Translate(shift, 0);
}

// The emblem is worn on the back. Beside the list stands what it brings.
void ClanEmblemPopup::PaintPreview(GraphicsContext &g, const RequestedRecord &emblem) const {
    constexpr int feet = 45, backX = 8, backY = 17, distance = 16;
    const int figureX = x + width / 2, sideX = x + width + sideGap;
    // Painted before the body, so that the figure covers the part behind it.
    if (!emblem.partIds.empty())
        SmallImageCache::DrawSmallImage(g, emblem.partIds[0], figureX - backX, y + feet - backY, 0,
                                        AnchorCombos::Centre);
    const Ref<Player> player = Player::Me();
    player->PaintBody(g, figureX, y + feet, 1, player->frame, false);

    PopupFrame::PaintPopupBox(g, sideX, y - 7, width - sideGap, height + 5, -1, true);
    BitmapFont::fontBoldBrown->DrawString(g, "Chỉ số tăng thêm", sideX + width / 2, y + 5,
                                          BitmapFont::AlignCenter);
    Array<std::string> lines = BitmapFont::fontBoldDarkGreen->SplitLines(emblem.text, width - 20);
    // Limits the text to the lines that fit the box: a height of 160 would allow 130 / 16 = 8.
    BitmapFont::fontBoldDarkGreen->CutLines(lines, (height - 30) / distance, width - 20);
    for (int i = 0; i < lines.Size(); ++i)
        BitmapFont::fontBoldDarkGreen->DrawString(g, lines[i], sideX + 10, y + 22 + distance * i,
                                                  BitmapFont::AlignLeft);
}

void ClanEmblemPopup::PaintRow(GraphicsContext &g, const RequestedRecord &emblem, int row) const {
    const BitmapFont &font = row == selected ? *BitmapFont::fontBlue : *BitmapFont::fontGrey;
    const int top = y + listTop + row * rowHeight, right = x + width;
    if (!emblem.partIds.empty())
        SmallImageCache::DrawSmallImage(g, emblem.partIds[0], x + 18, top + rowHeight / 2, 0,
                                        AnchorCombos::Centre);
    font.DrawString(g, emblem.name, x + 32, top + 6, BitmapFont::AlignLeft);
    const auto price = [&](std::int64_t amount, const char *unit, int at) {
        font.DrawString(g, std::to_string(amount) + unit, at, top + 6, BitmapFont::AlignRight);
    };
    // One price at most is shown: the special currency goes before gold, and gold before gems.
    // With none above 0 the row shows no price.
    if (emblem.currencyPrice > 0) {
        // Ends further left than the other prices to make room for the currency's icon.
        price(emblem.currencyPrice, "", right - 32);
        SmallImageCache::DrawSmallImage(g, emblem.currencyIcon, right - 20, top + rowHeight / 2, 0,
                                        AnchorCombos::Centre);
    } else if (emblem.goldPrice > 0) {
        price(emblem.goldPrice, " vàng", right - 10);
    } else if (emblem.gemPrice > 0) {
        price(emblem.gemPrice, " ngọc", right - 10);
    }
}
