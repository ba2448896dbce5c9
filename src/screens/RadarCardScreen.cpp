/*
 * Shows the collection five slots to a page, with the chosen card's preview, counts and a text box
 * beside it. Open asks the server when no cards are known; ReceiveCards replaces the list and
 * tries to keep the chosen card. Page and slot index into either all cards or the active ones, so
 * activeCards must be rebuilt whenever the filter changes or a new list arrives. Each step Update
 * opens the box and animates the visible cards, UpdateSoftKeys turns keys and taps into Press,
 * Step, TurnPage or ScrollInfo, and Paint draws it all over the game world.
 */
#include "screens/RadarCardScreen.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/SmallImageCache.h"
#include "core/GameTime.h"
#include "core/Guard.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/GameScreen.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/RadarCard.h"
#include "screens/WorldPainter.h"
#include "ui/ClientOptions.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/StatusNotice.h"

namespace {

// Forget is static and touches only the shared lists, so it needs no screen to have been made.
const OnLeavingGame leaving(RadarCardScreen::Forget);

constexpr int width = 200;

Ref<Image> LoadImage(int number) {
    return PackagedImages::Load(fmt::format("/radar/{}.png", number));
}

// Null when the picture is missing; the code that draws or sparkles with a strip tests for that
// first.
Ref<FrameStrip> LoadFrames(int number, int size) {
    const Ref<Image> image = LoadImage(number);
    return image ? Make<FrameStrip>(image, size, size) : nullptr;
}

// As much of the whole as there is, in pixels.
int Share(int value, int whole, int pixels) {
    // The test on whole avoids a division by zero when no cards are known or a card needs none. 3
    // of 12 over 80 pixels gives 20; 15 of 12 is held to the full 80.
    return whole > 0 ? std::clamp(value, 0, whole) * pixels / whole : 0;
}

}  // namespace

const Table<RadarCardScreen::Place, RadarCardScreen::slotCount> RadarCardScreen::slots{
    {{{25, 137}, {57, 157}, {86, 137}, {115, 157}, {147, 137}}}};
const Table<RadarCardScreen::Place, 2> RadarCardScreen::arrows{{{{34, 177}, {159, 177}}}};

Ref<RadarCardScreen> RadarCardScreen::Instance() {
    static const Ref<RadarCardScreen> instance = Make<RadarCardScreen>();
    return instance;
}

// The positions are const and worked out once, so the screen's size must be known before the first
// Instance call. Card and box are 320 wide together: on a screen of 400, x is 40 and infoX 240. On
// one of 240, x stops at 0 and infoX at 120, so the box overlaps the card.
RadarCardScreen::RadarCardScreen()
    : x(std::max(Screen::halfWidth - (width + infoWidth) / 2, 0)),
      y(Screen::halfHeight - 109),
      infoX(std::min(x + width, Screen::width - infoWidth)),  // beside the card, where there is room
      infoY(Screen::halfHeight - 80),
      panelImage(LoadImage(0)),
      arrowImages{LoadImage(1), LoadImage(2)},
      markerImage(LoadImage(4)),
      veilImage(LoadImage(5)),
      buttonImages{LoadImage(16), LoadImage(6), LoadImage(15)},
      filterImage(LoadImage(14)),
      infoImage(LoadImage(18)),
      levelImage(LoadImage(22)),
      levelFillImage(LoadImage(19)),
      collectionImage(LoadImage(20)),
      collectionFillImage(LoadImage(21)),
      cardFrames(LoadFrames(17, 28)),
      emptyFrames(LoadFrames(3, 30)),
      sparkle(LoadFrames(23, 11)) {
    constexpr int firstGrade = 7;
    // The seven grades are pictures 7 to 13, in order of rarity, which later serves as the index.
    for (int grade = 0; grade < std::ssize(gradeImages); ++grade)
        gradeImages[grade] = LoadImage(firstGrade + grade);
}

// Switches at once, even while the list is still empty; the cards fill in when ReceiveCards gets
// them. With the filter on, the active list is built anew, since cards may have been switched on
// or off meanwhile.
void RadarCardScreen::Open() {
    constexpr int list = 0, none = -1;
    if (allCards.IsEmpty()) {
        due.ExpectList();
        RequestService::SendRadarCardAction(list, none);
    }
    if (!Instance()->showsAll) Instance()->ShowCards(false, 0);
    Instance()->SwitchToMe();
}

// ---- Its cards.

void RadarCardScreen::ReceiveCards(const Cards &newCards) {
    constexpr int middle = 2;
    const Ref<RadarCardScreen> screen = Instance();
    // The chosen card must be read before the list is replaced, for page and slot point into the
    // old one. It is looked up again by id, because the new list holds other objects.
    const Ref<RadarCard> chosen = ScreenBase::current == screen ? screen->Selected() : nullptr;
    allCards = newCards;
    // Falls back to the first page of all cards when nothing was chosen or the card is gone from
    // the list on show, as when the filter is on and it is no longer active.
    if (!chosen || !screen->Find(chosen->id)) screen->ShowCards(true, middle);
    if (GameWindows::IsTold(due) && ScreenBase::IsInGame()) screen->SwitchToMe();
}

// Searches only the list on show. Place 7 becomes page 1, slot 2. Page and slot are set directly
// rather than through ShowPage, so the scroll position and the opened box stay as they were and no
// sound is played.
bool RadarCardScreen::Find(int cardId) {
    BuildFilteredCardList();
    const auto found =
        std::ranges::find(Shown(), cardId, [](const Ref<RadarCard> &card) { return card->id; });
    if (found == Shown().end()) return false;
    const int place = static_cast<int>(found - Shown().begin());
    page = place / slotCount;
    slot = place % slotCount;
    return true;
}

// Both lists hold references to the same cards, so both are emptied. An empty allCards also makes
// the next Open ask the server again.
void RadarCardScreen::Forget() {
    allCards.RemoveAllElements();
    activeCards.RemoveAllElements();
}

void RadarCardScreen::BuildFilteredCardList() {
    activeCards.RemoveAllElements();
    for (const Ref<RadarCard> &card : allCards)
        if (card->active) activeCards.AddElement(card);
}

void RadarCardScreen::ShowCards(bool all, int newSlot) {
    showsAll = all;
    BuildFilteredCardList();
    ShowPage(0, newSlot);
}

// Rounds up: 11 cards make 3 pages, 10 make 2, and none make 0, which keeps both arrows hidden on
// page 0.
int RadarCardScreen::PageCount() const {
    return (Shown().Size() + slotCount - 1) / slotCount;
}

// Page 1, index 2 is element 7. The last page may be only partly filled, so callers test the card
// for null.
Ref<RadarCard> RadarCardScreen::CardIn(int index) const {
    return Shown().ElementAt(page * slotCount + index);
}

// Does not check the page; Step and TurnPage do that before they call.
void RadarCardScreen::ShowPage(int newPage, int newSlot) {
    ClientOptions::Instance()->PlayCardPage();
    page = newPage;
    Select(newSlot);
}

// Closing the box here makes it open afresh for each newly chosen card.
void RadarCardScreen::Select(int newSlot) {
    slot = newSlot;
    scroll = openHeight = 0;
}

// From slot 4 a step forward goes to slot 0 of the next page; from slot 0 a step back goes to slot
// 4 of the previous one. At either end of the collection nothing happens.
void RadarCardScreen::Step(int by) {
    const int next = slot + by;
    if (next >= 0 && next < slotCount) return Select(next);
    const int nextPage = page + by;
    if (nextPage >= 0 && nextPage < PageCount()) ShowPage(nextPage, by > 0 ? 0 : slotCount - 1);
}

void RadarCardScreen::TurnPage(int by) {
    const int next = page + by;
    if (next >= 0 && next < PageCount()) ShowPage(next, slot);
}

void RadarCardScreen::Press(int button) {
    constexpr int improve = 1;
    ClientOptions::Instance()->PlayCardButton();
    switch (button) {
        case Filter: return ShowCards(!showsAll, 0);
        // The card is tested first, so that no transaction begins when the slot is empty. The card
        // itself is left unchanged here: the new state comes from the server.
        case Improve:
            if (const Ref<RadarCard> card = Selected();
                card && change.Begin(Answers::Cards | Answers::ToPlayer))
                RequestService::SendRadarCardAction(improve, card->id);
            return;
        case Leave:
            GameScreen::worldHidden = true;  // the game was there all the time
            return GameScreen::Instance()->SwitchToMe();
    }
}

// Clamping needs a maxScroll of at least 0. Without a card the scroll returns to the top.
void RadarCardScreen::ScrollInfo(int pixels) {
    const Ref<RadarCard> card = Selected();
    scroll = card ? std::clamp(scroll + pixels, 0, card->infoPopup->maxScroll) : 0;
}

// ---- A step.

void RadarCardScreen::Update() {
    constexpr int pace = 4;
    // Four pixels a step, so the box is fully open after 20 steps.
    openHeight = std::min(openHeight + pace, infoHeight);
    for (int i = 0; i < slotCount; ++i)
        if (const Ref<RadarCard> card = CardIn(i); card && sparkle) card->Sparkle(sparkle->frameCount);
    // Only the chosen card loads its preview; the popup gets its place here because Paint is const
    // and merely draws its text.
    if (const Ref<RadarCard> card = Selected()) {
        card->infoPopup->x = infoX;
        card->infoPopup->y = infoY;
        card->LoadPreview();
    }
    GameScreen::Instance()->Update();
}

void RadarCardScreen::UpdateSoftKeys() {
    constexpr int textLine = 12;
    if (StatusNotice::IsWaiting()) return;
    if (!CommandMenu::instance->isOpen) TakeTaps();
    const auto &pressed = Keys::pressed;
    if (pressed[GameKey::Down]) ScrollInfo(textLine);
    if (pressed[GameKey::Up]) ScrollInfo(-textLine);
    if (pressed[GameKey::Left]) Step(-1);
    if (pressed[GameKey::Right]) Step(1);
    // These are read before the keys are cleared, since pressed is a reference to the same state.
    // Clearing comes before Press so that the key is already used up when Leave switches screens.
    const bool improves = pressed[GameKey::Fire], leaves = pressed[GameKey::RightSoft],
               filters = pressed[GameKey::LeftSoft];
    Keys::ClearPressed();
    if (improves) Press(Improve);
    if (filters) Press(Filter);
    if (leaves) Press(Leave);
}

// A button or arrow is only marked as held while the finger is down, and acts when it is lifted.
// The marks are reset each step, so sliding off cancels the press.
void RadarCardScreen::TakeTaps() {
    constexpr int slotSize = 30, buttonSize = 27, around = 5;
    heldButton = heldArrow = -1;
    DragInfo();
    if (!Pointer::isTap) return;
    // The margin moves the corner up and left, while size is the whole side of the touched square:
    // Filter, at 12, is hit from 7 on over 27 pixels.
    const auto isOn = [&](const Place &place, int size, int margin) {
        return Pointer::IsInRect(x + place.x - margin, y + place.y - margin, size, size);
    };
    for (int button = 0; button < ButtonCount; ++button)
        if (isOn({ButtonX(button), buttonY}, buttonSize, around)) heldButton = button;
    for (int arrow : {Back, Forward})
        if (isOn(arrows[arrow], buttonSize, around)) heldArrow = arrow;
    if (!Pointer::isUp) return;
    const int button = std::exchange(heldButton, -1), arrow = std::exchange(heldArrow, -1);
    if (button >= 0) return Press(button);
    if (arrow >= 0) return TurnPage(arrow == Forward ? 1 : -1);
    // The slot already chosen is left out, or a tap on it would close the box and open it again.
    for (int i = 0; i < slotCount; ++i)
        if (i != slot && isOn(slots[i], slotSize, 0)) return ShowPage(page, i);
}

// dragY holds the finger's last height, with 0 for no drag, so the first step only records it.
// Moving from 120 up to 110 scrolls the text on by 10. The area reaches from the top of the screen
// to the opened edge of the box.
void RadarCardScreen::DragInfo() {
    const bool isOnInfo = Pointer::IsInRect(infoX, 0, infoWidth, infoY + openHeight);
    if (!isOnInfo || !Pointer::isDragging) {
        dragY = 0;
        return;
    }
    if (dragY != 0) ScrollInfo(dragY - Pointer::y);
    dragY = Pointer::y;
}

// ---- Its picture.

void RadarCardScreen::Paint(GraphicsContext &g) const {
    WorldPainter::Paint(g);
    Screen::ResetClip(g);
    g.DrawImageTopLeft(panelImage, x, y);
    PaintCollection(g);
    PaintButtons(g);
    if (const Ref<RadarCard> card = Selected()) {
        Guarded("radar card", [&] { PaintCard(g, *card); });
        // PaintCard narrows the clip, and this restores it even if its own reset was not reached.
        Screen::ResetClip(g);
        PaintInfo(g, *card);
    }
    for (int arrow : {Back, Forward}) {
        const bool leadsOn = arrow == Back ? page > 0 : page + 1 < PageCount();
        // The comparison adds 1 while the arrow is held, so it sinks by a pixel. The buttons do
        // the same.
        if (leadsOn)
            g.DrawImageTopLeft(arrowImages[arrow], x + arrows[arrow].x,
                               y + arrows[arrow].y + (heldArrow == arrow));
    }
    for (int i = 0; i < slotCount; ++i) PaintSlot(g, i);
}

// How many cards the player owns.
void RadarCardScreen::PaintCollection(GraphicsContext &g) const {
    constexpr int fillX = 13, fillY = 3;
    const int barX = x + (width - GraphicsContext::GetImageWidth(collectionImage)) / 2,
              barY = y - GraphicsContext::GetImageHeight(collectionImage) / 2 - 2;
    // Counts all cards, whatever the filter shows; level 0 means not owned.
    const auto owned =
        std::ranges::count_if(allCards, [](const Ref<RadarCard> &card) { return card->level > 0; });
    const int filled =
        Share(static_cast<int>(owned), allCards.Size(), GraphicsContext::GetImageWidth(collectionFillImage));
    g.DrawImageTopLeft(collectionImage, barX, barY);
    g.DrawRegion(collectionFillImage, 0, 0, filled, GraphicsContext::GetImageHeight(collectionFillImage), 0,
                 barX + fillX, barY + fillY, AnchorCombos::TopLeft);
}

void RadarCardScreen::PaintButtons(GraphicsContext &g) const {
    for (int button = 0; button < ButtonCount; ++button)
        g.DrawImageTopLeft(buttonImages[button], x + ButtonX(button), y + buttonY + (heldButton == button));
    if (!showsAll) g.DrawImageTopLeft(filterImage, x + ButtonX(Filter), y + buttonY + (heldButton == Filter));
}

void RadarCardScreen::PaintCard(GraphicsContext &g, const RadarCard &card) const {
    g.SetClip(x + 30, y + 13, 140, 109);
    card.PaintAnimated(g, x + 73, y + 114);  // some are so large that they reach behind the words
    Screen::ResetClip(g);

    constexpr int middle = 100, titleWidth = 134;
    const std::string title = card.level > 0 ? fmt::format("Lv.{} {}", card.level, card.name) : card.name;
    const std::string progress = fmt::format("({}/{})", card.countA, card.countB);
    const BitmapFont &yellow = *BitmapFont::fontBoldYellow;
    yellow.DrawString(g, yellow.Fitted(title, titleWidth), x + middle, y + 15, BitmapFont::AlignCenter);
    yellow.DrawStringShadowed(g, progress, x + middle, y + 27, BitmapFont::AlignCenter,
                              BitmapFont::fontBoldBrown);
    BitmapFont::fontWhite->DrawString(g, fmt::format("no.{}", card.position), x + 34, infoY - 2,
                                      BitmapFont::AlignLeft);

    const int barX = x + 36, barY = infoY + 10, height = GraphicsContext::GetImageHeight(levelFillImage);
    // The gauge fills from the bottom. With a height of 40 and 3 of 4 cards, 30 rows are filled:
    // they are taken from row 10 of the picture and drawn 10 lower.
    const int filled = Share(card.countA, card.countB, height);
    g.DrawImageTopLeft(levelImage, barX, barY);
    g.DrawRegion(levelFillImage, 0, height - filled, GraphicsContext::GetImageWidth(levelFillImage), filled,
                 0, barX, barY + height - filled, AnchorCombos::TopLeft);
    // A rarity outside 0 to 6 gets no grade picture, while PaintSlot clamps it to the nearest
    // frame.
    if (card.rarity >= 0 && card.rarity < std::ssize(gradeImages))
        g.DrawImageTopLeft(gradeImages[card.rarity], x + 48, infoY + 12);
}

void RadarCardScreen::PaintInfo(GraphicsContext &g, const RadarCard &card) const {
    // Both clips grow with openHeight, which is what makes the box unroll. The second is narrower
    // and starts a pixel lower, keeping scrolled text inside the border.
    g.SetClip(infoX, infoY, infoWidth + 5, openHeight + 8);
    g.DrawImageTopLeft(infoImage, infoX, infoY);
    g.SetClip(infoX, infoY + 1, infoWidth, openHeight + 5);
    card.infoPopup->PaintText(g, scroll);
    Screen::ResetClip(g);
}

void RadarCardScreen::PaintSlot(GraphicsContext &g, int index) const {
    enum { Ring = 7, ActiveMark };
    constexpr int lift = 10, middle = 14;
    const bool isSelected = index == slot;
    // For beats 0 to 5 the hop is -1, -1, -2, -2, -3, -3, then 0 for the last four. Only the
    // chosen slot moves.
    const int beat = GameTime::stepCount % 10, hop = isSelected && beat <= 5 ? -1 - beat / 2 : 0;
    const int slotX = x + slots[index].x, ground = y + slots[index].y,
              slotY = ground + hop - (isSelected ? lift : 0);
    if (isSelected) g.DrawImageTopLeft(markerImage, slotX + 10, ground + hop + 19);
    const auto draw = [&](const Ref<FrameStrip> &strip, int frame, int inset) {
        if (strip) strip->DrawFrame(frame, slotX - inset, slotY - inset, 0, AnchorCombos::TopLeft, g);
    };
    const Ref<RadarCard> card = CardIn(index);
    // The empty frames are 30 wide and the cards 28, so an inset of 1 centres them. Frame 1 is the
    // chosen look.
    if (!card) return draw(emptyFrames, isSelected, 1);
    // Frames 7 and 8 of the strip are the ring and the active mark, so the rarity must stay below
    // them.
    draw(cardFrames, std::clamp(card->rarity, 0, Ring - 1), 0);
    SmallImageCache::DrawSmallImage(g, card->imageId, slotX + middle, slotY + middle, 0,
                                    AnchorCombos::Centre);
    card->PaintParticles(g, sparkle, slotX, slotY);
    // The veil dims picture and particles of a card not owned; ring and mark come later to stay
    // clear of it.
    if (card->level == 0) g.DrawImageTopLeft(veilImage, slotX, slotY);
    if (isSelected) draw(cardFrames, Ring, 0);
    if (card->active) draw(cardFrames, ActiveMark, 0);
}
