/*
 * Runs the player's panel: opens and closes it, switches between its tabs, and lays out and paints
 * what they share. Update passes input down in a fixed order, and a stage that takes it ends the
 * step: prompt, emblem popup, a pending wait, closing, the tabs, then the current tab's body. The
 * places all derive from Whole, which is worked out from an image and the screen at each call, so
 * LoadImages must come before layout and painting. On a switch the old tab gets Leave before the
 * new one gets Enter.
 */
#include "screens/playerpanel/PlayerPanel.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/Clans.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/PointerAnimation.h"
#include "screens/playerpanel/GearFigure.h"
#include "screens/playerpanel/PlayerBagTab.h"
#include "screens/playerpanel/PlayerClanTab.h"
#include "screens/playerpanel/PlayerDiscipleTab.h"
#include "screens/playerpanel/PlayerInfoTab.h"
#include "screens/playerpanel/PlayerTab.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/StatusNotice.h"
#include "ui/TextField.h"

namespace {

const OnLeavingGame leaving([] {
    // Must come before Close: in an open panel it replaces a waiting callback with an empty one,
    // so that Close doesn't start what was to follow. In a closed panel the empty one just runs at
    // once.
    PlayerPanel::WhenClosed([] {});
    PlayerPanel::Close();
    PlayerPanel::currentTab = PlayerPanel::Bag;
});

// Indexed by Tab, so the order must be the same as in Body.
constexpr const char *titles[] = {"Hành trang", "Thông tin", "Bang hội", "Đệ tử"};
constexpr int firstTabX = 13;

}  // namespace

Ref<Image> PlayerPanel::Load(const std::string &name) {
    return PackagedImages::Load("/bag/" + name + ".png");
}

void PlayerPanel::LoadImages() {
    size = Load("bgSize");
    beach = Load("beach");
    rightGround = Load("bginven");
    GearFigure::LoadImages();
    closeImage = PackagedImages::LoadMain("myTexture2dbtX");
    for (int i = 0; i < std::ssize(tabImages); ++i) tabImages[i] = Load(fmt::format("tab{}", i));
    for (int i = 0; i < std::ssize(halfImages); ++i) halfImages[i] = Load(fmt::format("index{}", i));
    leftCorner = Load("imgice0");
    rightCorner = Load("imgice1");
    icicles = Load("imgice4");
    lowerEdge = Load("imgice5");
}

// The bodies are made at the first call and kept, so a tab finds its state again when the panel is
// reopened, apart from what its Leave and Enter reset.
PlayerTab &PlayerPanel::Body(Tab tab) {
    static PlayerBagTab bag;
    static PlayerInfoTab info;
    static PlayerClanTab clan;
    static PlayerDiscipleTab disciple;
    PlayerTab *const tabs[] = {&bag, &info, &clan, &disciple};
    return *tabs[tab];
}

int PlayerPanel::Part() {
    constexpr int parts = 100;
    // One number for the tab and the part within it: tab 2 with part 5 gives 205. Parts must stay
    // below 100 to keep the tabs apart.
    return parts * currentTab + Body(currentTab).Part();
}

// ---- Opening and leaving.

void PlayerPanel::Open() {
    if (isShow) return;
    const bool hasDisciple = Player::Me()->server->hasDisciple;
    // The disciple may have gone since the panel was last open, and its tab can't do without one.
    if (currentTab == Disciple && !hasDisciple) currentTab = Bag;
    if (hasDisciple) RequestService::SendRequestDiscipleInfo();
    isShow = true;
    Body(currentTab).Enter();
    ClientOptions::Instance()->PlayPanelOpening();
}

void PlayerPanel::Close() {
    if (!isShow) return;
    // Set first, so that a call of Close from anything below returns at once.
    isShow = false;
    Body(currentTab).Leave();
    ClanEmblemPopup::Hide();
    if (prompt) prompt->Close();
    prompt = nullptr;
    Pointer::Clear();
    Keys::ClearPressed();
    // Emptied before it runs, so the callback may open the panel again and leave a new one here.
    if (const auto next = std::exchange(whenClosed, nullptr)) next();
}

// With the panel closed, next runs at once. Otherwise it waits in the only place there is, and a
// later call replaces it.
void PlayerPanel::WhenClosed(std::function<void()> next) {
    if (!isShow) return next();
    whenClosed = std::move(next);
}

void PlayerPanel::ChooseTab(Tab tab) {
    if (tab == Disciple && !Player::Me()->server->hasDisciple)
        return NoticeBubble::noticeBubble->AddNotice("Bạn chưa có đệ tử", 0);
    if (tab == Disciple) RequestService::SendRequestDiscipleInfo();
    // Must come before currentTab changes, as Body finds the old tab by it. Choosing the tab
    // already shown leaves it and enters it again.
    Body(currentTab).Leave();
    currentTab = tab;
    Body(currentTab).Enter();
    ClientOptions::Instance()->PlayPageTurning();
}

// ---- Where things lie.

// On the smallest screens it takes all there is.
Box PlayerPanel::Whole() {
    const int width = std::min(GraphicsContext::GetImageWidth(size), Screen::width),
              height = std::min(GraphicsContext::GetImageHeight(size), Screen::height);
    return {(Screen::width - width) / 2, (Screen::height - height) / 2, width, height};
}

Box PlayerPanel::Body() {
    const Box whole = Whole();
    // Leaves 13 at the left, 11 at the right, 30 above and 13 below.
    return {whole.x + 13, whole.y + 30, whole.width - 24, whole.height - 43};
}

Box PlayerPanel::Left() {
    const Box whole = Whole();
    return {whole.x + 17, whole.y + 38, (whole.width - 24) / 2 + 2, whole.height - 59};
}

Box PlayerPanel::Right() {
    const Box whole = Whole(), left = Left();
    // Ends level with the left half, 21 above the whole's bottom, but begins 20 lower, with the
    // half buttons above it. In a whole 424 wide the left half runs from 17 to 219, and this one
    // from 224 to 410.
    return {left.Right() + 5, whole.y + 58, left.width - 16, whole.height - 79};
}

Box PlayerPanel::BelowFigure() {
    constexpr int height = 68, margin = 2;
    const Box left = Left();
    return {left.x + margin, left.Bottom() - height - margin, left.width - 2 * margin, height};
}

Box PlayerPanel::PlaceOf(Tab tab) {
    const Box whole = Whole();
    const int width = GraphicsContext::GetImageWidth(tabImages[0]),
              height = GraphicsContext::GetImageHeight(tabImages[0]);
    return {whole.x + firstTabX + tab * width, whole.y + 9, width, height};
}

Box PlayerPanel::HalfButton(int index) {
    const Box right = Right();
    const int width = GraphicsContext::GetImageWidth(halfImages[0]),
              height = GraphicsContext::GetImageHeight(halfImages[0]);
    const int middle = right.x + right.width / 2;
    return {index == 0 ? middle - width : middle + 5, right.y - height - 5, width, height};
}

Box PlayerPanel::CloseButton() {
    const Box last = PlaceOf(Disciple);
    // A square as high as a tab, placed after Disciple, which must therefore stay the rightmost
    // tab.
    return {last.Right() + 4, last.y, last.height, last.height};
}

// ---- Each step.

void PlayerPanel::Ask(const InputPrompt::Question &question, InputPrompt::Answer answer) {
    prompt = InputPrompt::OverPanel(question, std::move(answer));
}

void PlayerPanel::Update() {
    if (prompt && prompt->isShown) {
        prompt->Update();
        return prompt->TakeButtons();
    }
    if (ClanEmblemPopup::IsOpen()) return ClanEmblemPopup::HandleInput();
    if (StatusNotice::IsWaiting()) return;  // no tap is meant for what comes
    if (Pointer::IsTapIn(CloseButton()) || Keys::lastTyped == key) {
        ClientOptions::Instance()->PlayClickSound();
        return Close();
    }
    for (int tab = 0; tab < TabCount; ++tab) {
        if (!Pointer::IsTapIn(PlaceOf(static_cast<Tab>(tab)))) continue;
        // Cleared first, so the tab that is entered doesn't find the same tap.
        Pointer::Clear();
        return ChooseTab(static_cast<Tab>(tab));
    }
    // The disciple can go while its tab is open; the switch comes before the body's Update, which
    // would use it.
    if (currentTab == Disciple && !Player::Me()->server->hasDisciple) ChooseTab(Bag);
    Body(currentTab).Update();
    Keys::ClearHeld();
}

bool PlayerPanel::TakeHalfTap(int &chosen) {
    for (int i = 0; i < 2; ++i) {
        if (!Pointer::IsTapIn(HalfButton(i))) continue;
        Pointer::Clear();
        ClientOptions::Instance()->PlayPageTurning();
        // True only for a change: a tap on the half already chosen is taken and heard, but gives
        // false.
        return std::exchange(chosen, i) != i;
    }
    return false;
}

// ---- What it looks like.

void PlayerPanel::Paint(GraphicsContext &g) {
    Screen::ResetClip(g);
    PaintFrame(g);
    PaintTabs(g);
    GuardedPaint(g, "player panel", [&] { Body(currentTab).Paint(g); });
    // A tab may leave its clip set, which would cut off what is painted over it.
    Screen::ResetClip(g);
    constexpr int fromCorner = 40, aboveEdge = 24;
    const Box whole = Whole();
    PointerAnimation::Paint(g, whole.x + fromCorner, whole.Bottom() - aboveEdge,
                            whole.width - 2 * fromCorner);
    if (ClanEmblemPopup::IsOpen()) ClanEmblemPopup::Paint(g);
    if (prompt) prompt->Paint(g);
}

void PlayerPanel::PaintFrame(GraphicsContext &g) {
    const Box whole = Whole(), body = Body();
    const auto fill = [&](int rgb, const Box &box, int radius) {
        g.SetColor(rgb);
        g.FillRoundedCornerRect(box.x, box.y, box.width, box.height, radius);
    };
    // Takes the offsets from the top left corner, then how much smaller the box is: (3, 2, 6, 3)
    // leaves 3 on both sides, 2 above and 1 below.
    const auto inside = [&](int left, int top, int width, int height) {
        return Box{whole.x + left, whole.y + top, whole.width - width, whole.height - height};
    };
    fill(0x0588BC, whole, 10);
    fill(0x108FB7, inside(1, 0, 2, 2), 10);
    fill(0x00A2D6, inside(3, 2, 6, 3), 8);
    fill(0x00BAF1, inside(5, 2, 10, 7), 4);
    fill(0x06D8FF, inside(8, 4, 14, 11), 4);

    // Ice hangs over the top edge; something of the beach lies on it.
    constexpr int overlap = 5;
    // At least 1, or an image no wider than the overlap would keep the loop below from ending.
    const int width = GraphicsContext::GetImageWidth(icicles), distance = std::max(width - overlap, 1);
    g.SetClip(whole.x, whole.y - overlap, whole.width - overlap, whole.height);
    for (int x = whole.x + width - 25; x < whole.Right(); x += distance)
        g.DrawImageTopLeft(icicles, x, whole.y - overlap);
    // The beach and the corners rise up to 19 above the whole, while the clip allows only 5.
    Screen::ResetClip(g);
    g.DrawImageTopLeft(beach, whole.x + whole.width / 2 + 25, whole.y - 19);
    g.DrawImageTopLeft(leftCorner, whole.x - 12, whole.y - 17);
    g.DrawImageTopLeft(rightCorner, whole.Right() - GraphicsContext::GetImageWidth(rightCorner) + 12,
                       whole.y - 18);
    PaintCross(g, CloseButton());

    fill(0x000000, {body.x - 1, body.y - 1, body.width + 2, body.height + 2}, 4);
    fill(0x88DDF4, body, 4);
    g.DrawImageScaled(lowerEdge, whole.x, whole.Bottom() - 13, whole.width,
                      GraphicsContext::GetImageHeight(lowerEdge));
}

void PlayerPanel::PaintTabs(GraphicsContext &g) {
    for (int tab = 0; tab < TabCount; ++tab) {
        const Box place = PlaceOf(static_cast<Tab>(tab));
        const int middle = place.x + place.width / 2;
        // The comparison is the index: image 1 belongs to the open tab, image 0 to the others.
        g.DrawImageTopLeft(tabImages[tab == currentTab], place.x, place.y);
        BitmapFont::fontBoldWhite->DrawStringOutlined(g, titles[tab], middle, place.y - 5 + place.height / 2,
                                                      BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
        // Blinks while there is news: the flare is painted in one step of four.
        if (tab == Clan && Clans::HasNews() && GameTime::stepCount % 4 == 0)
            g.DrawImage(Command::flareImage, middle, place.y - 5 + place.height / 2, AnchorCombos::Centre);
    }
}

void PlayerPanel::PaintRightGround(GraphicsContext &g) {
    const Box right = Right();
    g.DrawImageScaled(rightGround, right.x, right.y, right.width, right.height);
}

void PlayerPanel::PaintTitle(GraphicsContext &g, const std::string &title, const Box &area) {
    constexpr int frame = 0x967B55, plate = 0xEFEFB2;
    g.SetColor(frame);
    g.FillRoundedCornerRect(area.x, area.y, area.width, area.height, 4);
    g.SetColor(plate);
    g.FillRoundedCornerRect(area.x + 2, area.y + 2, area.width - 4, area.height - 4, 4);
    // The text starts 4 below the top whatever the height, so only its place across follows the
    // area's size.
    BitmapFont::fontBoldBrown->DrawString(g, title, area.x + area.width / 2, area.y + 4,
                                          BitmapFont::AlignCenter);
}

void PlayerPanel::PaintCross(GraphicsContext &g, const Box &area) {
    g.DrawImage(closeImage, area.x + area.width / 2, area.y + area.height / 2, AnchorCombos::Centre);
}

void PlayerPanel::PaintHalves(GraphicsContext &g, const Halves &captions, int chosen) {
    for (int i = 0; i < 2; ++i) {
        const Box button = HalfButton(i);
        // As with the tabs, image 1 marks the chosen one.
        g.DrawImageTopLeft(halfImages[i == chosen], button.x, button.y);
        BitmapFont::fontBoldWhite->DrawStringOutlined(
            g, i == 0 ? captions.first : captions.second, button.x + button.width / 2,
            button.y + (button.height - BitmapFont::fontBoldWhite->GetHeight()) / 2, BitmapFont::AlignCenter,
            BitmapFont::fontBoldBrown);
    }
}
