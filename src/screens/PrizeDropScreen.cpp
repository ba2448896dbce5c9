/*
 * Runs a turn of the game of luck as a chain of states. StartDrop lays out the icons and moves the
 * player and the camera; Update then lets them circle, fall when picked, and wait under the spell
 * until SetPrizeIds brings the prizes, after which the result box drops in. Taps, keys and
 * automatic play end in the same Pick and PressStart, so the same checks hold for them. `ticks`
 * counts the updates within a state and is set back at each change, while spins, requests and
 * automatic moves go by the clock.
 */
#include "screens/PrizeDropScreen.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>
#include <string>
#include <utility>

#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "actors/effects/EffectList.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/GameScreen.h"
#include "screens/PlayerControls.h"
#include "screens/WorldPainter.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/ClientOptions.h"
#include "ui/FramePainter.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

// With the instance gone, the next call of Instance() builds a new screen with a fresh state.
const OnLeavingGame leaving([] { PrizeDropScreen::instance = nullptr; });

constexpr int standX = 470, standY = 408, circleX = 360;  // of its map
constexpr int spellPose = 19, spellDone = 20, spellTicks = 20;
constexpr int buttonSize = 36;

Ref<Image> LoadImage(const char *path) {
    return PackagedImages::Load(path);
}

}  // namespace

Ref<PrizeDropScreen> PrizeDropScreen::Instance() {
    if (!instance) instance = Make<PrizeDropScreen>();
    return instance;
}

PrizeDropScreen::PrizeDropScreen()
    : slotImage(LoadImage("/mainImage/myTexture2dskill.png")),
      selectedSlotImage(LoadImage("/mainImage/myTexture2dskill2.png")),
      againImage(LoadImage("/e/nut2.png")),
      exitImage(LoadImage("/e/nut3.png")),
      goldImage(LoadImage("/mainImage/myTexture2dimgMoney.png")),
      gemImage(LoadImage("/mainImage/myTexture2dimgDiamond.png")),
      rubyImage(LoadImage("/mainImage/luongkhoa.png")),
      ticketImage(LoadImage("/mainImage/ticket12.png")) {
    // A strip whose image can't be loaded stays null, and PaintSpell leaves it out.
    if (const Ref<Image> image = LoadImage("/e/e_1.png")) beam = Make<FrameStrip>(image, 30, 30);
    if (const Ref<Image> image = LoadImage("/e/e_0.png")) glow = Make<FrameStrip>(image, 68, 65);
}

void PrizeDropScreen::StartDrop(const Turn &newTurn) {
    constexpr int apart = 25;  // on the circle
    if (newTurn.icons.empty()) return;
    const bool isOpen = ScreenBase::current == this;
    // TakeList stands first so that it is called even when the screen is open; PressStart asks for
    // no further turn while a list is due.
    if (turnsDue.TakeList() && !isOpen) return;  // the player has left meanwhile
    // Automatic play carries over from turn to turn only while this screen stays open.
    playsAlone = playsAlone && isOpen;
    turn = newTurn;
    icons.clear();
    for (int i = 0; i < turn.icons.Size(); ++i) {
        // Seven icons 25 points apart fill the 175 points that Spin counts.
        Icon icon{.id = turn.icons[i], .point = apart * i};
        icon.sideSpeed = GameUtil::RandomBetween(2, 5);
        icon.side = GameUtil::RandomBetween(-1, 2);
        icons.push_back(icon);
    }
    state = Spinning;
    ticks = boxSpeed = 0;
    // Above the screen, from where UpdateResult lets the box drop.
    boxY = -40;
    resultRequested = false;
    nextPick = 0;
    spinEnd = GameTime::now + GameUtil::RandomBetween(1000, 2000);

    Player &player = *Player::Me();
    player.MoveTo(standX, standY, 1);
    player.x = standX;
    player.y = TileMap::SurfaceNear(standX, standY);
    player.direction = -1;
    player.state = Character::Falling;  // onto the ground there
    PlayerControls::TakeOver();
    LookAtPrizes();
    GameScreen::worldHidden = true;  // it stays where it is, and comes back without being announced
    GamePanel::instance->Vanish();
    SwitchToMe();
    ClientOptions::Instance()->PlayShining();
}

// From the middle of the map, as far as the prizes and the player are in view from there.
void PrizeDropScreen::LookAtPrizes() {
    Camera::Layout(-1, -1);
    const int room = Camera::viewWidth / 4;
    // The left edge of the view is held between two bounds. With a view 400 wide, room is 100: at
    // least 470 + 100 - 400 = 170 keeps the player in view with room to his right, at most 360 -
    // 100 = 260 keeps the circle's centre clear of the left edge. In views narrower than about 220
    // the bounds cross and the circle wins.
    Camera::LookFrom(std::min(std::max(Camera::maxX / 2, standX + room - Camera::viewWidth), circleX - room));
}

void PrizeDropScreen::SetPrizeIds(const Array<int> &ids) {
    prizes = ids;
    state = Revealing;
    ticks = 0;
}

// ---- What it costs.

int PrizeDropScreen::Picks() const {
    // Only icons that have landed count; those still falling do not.
    return static_cast<int>(std::ranges::count_if(icons, &Icon::isPicked));
}

int PrizeDropScreen::TicketPicks() const {
    // Tickets are used up before money: five picks with three tickets leave two to be paid.
    return static_cast<int>(std::min<std::int64_t>(tickets, Picks()));
}

void PrizeDropScreen::Pick(int index) {
    // Has also turns away the -1 that TappedIcon gives for no icon.
    if (!icons.Has(index) || icons[index].isPicked || icons[index].isFalling) return;
    ClientOptions::Instance()->PlayGift();
    const Player &player = *Player::Me();
    const std::int64_t balance = turn.CostsGems() ? player.GetTotalGems() : player.gold;
    const auto falling = std::ranges::count_if(icons, &Icon::isFalling);
    // Icons in the air are already spoken for, so they count along with this one. With 2 tickets,
    // 2 icons picked and 1 falling, this pick makes 2 + 1 + 1 - 2 = 2 to be paid, and the balance
    // must cover both. Nothing is taken from the balance here.
    const std::int64_t paid = std::max<std::int64_t>(Picks() + falling + 1 - tickets, 0);
    if (balance < turn.pickPrice * paid)
        return NoticeBubble::ShowNotice(turn.CostsGems() ? "Bạn không đủ ngọc" : "Bạn không đủ vàng");
    icons[index].isFalling = true;
    icons[index].groundY = player.y - 10 + GameUtil::RandomBetween(-3, 3);
}

// ---- A step.

void PrizeDropScreen::Update() {
    GameScreen::Instance()->Update();
    // The comparison relies on the order of the states: up to Picking means Spinning or Picking.
    if (state <= Picking || state == Result)  // those that were played with count until all is revealed
        tickets = Player::Me()->CountItemsByTemplate(turn.ticketItemId);
    ++ticks;
    switch (state) {
        case Spinning: Spin(); break;
        case Picking:
            for (Icon &icon : icons)
                if (icon.isFalling) Fall(icon);
            break;
        case Casting: UpdateCast(); break;
        case Revealing: Reveal(); break;
        case Result: UpdateResult(); break;
    }
    if (playsAlone) PlayAlone();
}

void PrizeDropScreen::Spin() {
    constexpr int points = 175, degrees = 2, low = 123;
    // The radius grows with the screen and meets its limit without a jump: a half height of 122
    // gives 40 + 10 = 50.
    const int third = Screen::halfHeight / 3, radius = Screen::halfHeight < low ? third + 10 : 50,
              middleY = Camera::y + third + 30;
    for (Icon &icon : icons) {
        icon.point = (icon.point + 2) % points;
        // Sine and cosine come scaled by 1024. Point 45 is 90 degrees, and as y grows downwards
        // the sine is subtracted, which puts it at the top. Two points a step make 4 degrees.
        icon.x = circleX + radius * GameUtil::Cos(icon.point * degrees) / 1024;
        icon.y = middleY - radius * GameUtil::Sin(icon.point * degrees) / 1024;
    }
    if (GameTime::now < spinEnd) return;
    state = Picking;
    ticks = 0;
}

// Faster and faster, and not past the target.
void PrizeDropScreen::Approach(int &position, int target, int &speed) {
    const int side = position < target ? 1 : -1;
    // Speed left over from the other direction is dropped, so a turn starts from rest.
    if (speed * side < 0) speed = 0;
    // The position moves before the speed grows: from 0 to a target of 5 it goes 0, 1, 3 and then,
    // instead of 6, 5.
    position += speed;
    speed += side;
    if ((target - position) * side < 0) position = target;
}

void PrizeDropScreen::Fall(Icon &icon) {
    Approach(icon.y, icon.groundY, icon.speed);
    // An icon becomes a pick only on landing, and the price shown rises only then.
    if (icon.y != icon.groundY) return;
    icon.isFalling = false;
    icon.isPicked = true;
    icon.speed = 0;
    EffectList::Play(19, icon.x - 5, icon.y + 25, 2);
    ClientOptions::Instance()->PlayLanding();
}

void PrizeDropScreen::FlyOff(Icon &icon) {
    // An icon caught while falling stops and rises like the others; it was never picked, so it
    // isn't in the number sent.
    if (icon.speed > 0) icon.speed = 0;
    icon.y += icon.speed--;
    icon.x += icon.side * icon.sideSpeed;
    // The sideways speed soon changes its sign, so the path bends back: from 4 it goes 4, 1, -2,
    // -5.
    icon.sideSpeed -= 3;
    if (icon.y < Camera::y - 10) icon.isVisible = false;
}

void PrizeDropScreen::UpdateCast() {
    for (Icon &icon : icons)
        if (!icon.isPicked && icon.isVisible) FlyOff(icon);
    Player::Me()->frame = ticks > spellTicks ? spellDone : spellPose;
    if (ticks <= spellTicks) return;
    ClientOptions::Instance()->TickPrizeDropSound();
    constexpr int openPicked = 2;
    // The time is checked first, so the flag is set only once it has come. The other way round the
    // flag would already be set by then and the request would never go out. The state stays
    // Casting until SetPrizeIds is called.
    if (GameTime::now < requestTime || std::exchange(resultRequested, true)) return;
    Silence::Begin();
    RequestService::SendLuckyRound(openPicked, Picks());
}

void PrizeDropScreen::Reveal() {
    constexpr int shown = 7;
    // Leaves the spell on the screen for some steps before the icons change.
    if (ticks < shown) return;
    int next = 0;
    for (Icon &icon : icons) {
        // Prizes go to the picked icons in their order. If there are fewer prizes than picks, the
        // remaining icons keep their old image.
        if (!icon.isPicked || icon.isRevealed || !prizes.Has(next)) continue;
        icon.id = prizes[next++];
        icon.isRevealed = true;
    }
    state = Result;
    ticks = boxSpeed = 0;
}

int PrizeDropScreen::BoxEnd() const {
    // PressStart compares boxY with this for equality, so the drop has to stop at exactly the same
    // value.
    return Screen::halfHeight / 3;
}

void PrizeDropScreen::UpdateResult() {
    // The fall speeds up by one each step: from -40 to an end at 40 it takes 13 steps, the last
    // one cut short.
    boxY = std::min(boxY + ++boxSpeed, BoxEnd());
    const int playerX = Player::Me()->x;
    for (Icon &icon : icons) {
        if (!icon.isVisible) continue;
        // What is still visible slides to the player and vanishes on reaching him.
        Approach(icon.x, playerX, icon.speed);
        if (icon.x == playerX) icon.isVisible = false;
    }
}

// Picks one icon after the other, opens them and asks for the next turn.
void PrizeDropScreen::PlayAlone() {
    constexpr int pickPause = 300, startPause = 800, castPause = 4000, turnPause = 1000;  // milliseconds
    if (GameTime::now < nextMove) return;
    if (state == Picking && icons.Has(nextPick)) {
        Pick(nextPick++);
        // nextPick has already moved on, so the longer pause follows the last icon. It gives that
        // icon time to land, as PressStart counts only landed ones.
        nextMove = GameTime::now + (icons.Has(nextPick) ? pickPause : startPause);
    } else if (state == Picking && Picks() == 0) {
        playsAlone = false;  // nothing could be paid for
    } else if (state == Picking || state == Result) {
        // Set before PressStart, which changes the state that the pause is chosen by. If
        // PressStart does nothing because the box is still dropping or a turn is due, it is tried
        // again after the pause.
        nextMove = GameTime::now + (state == Picking ? castPause : turnPause);
        PressStart();
    }
}

// ---- Buttons.

int PrizeDropScreen::ButtonX(int button) const {
    constexpr int left = 16;
    const int right = Screen::width - 40;
    // The automatic button stands midway: on a screen 320 wide the three are at 16, 280 and 148.
    return button == Start ? left : button == Exit ? right : (left + right) / 2;
}

void PrizeDropScreen::PressStart() {
    constexpr int spell = 13;
    // The same button opens the picks and, once the result box has come to rest, asks for the next
    // turn. A turn already asked for blocks a second request.
    if (state == Picking && Picks() > 0) {
        state = Casting;
        ticks = 0;
        requestTime = GameTime::now + GameUtil::RandomBetween(2000, 3000);
        ClientOptions::Instance()->PlayCasting();
        Player::Me()->ShowSkillAnimation(spell, false);
    } else if (state == Result && boxY == BoxEnd() && !turnsDue.IsListDue()) {
        turnsDue.ExpectList();
        Silence::Begin();
        RequestService::SendLuckyRound(turn.currency, 0);
    }
}

void PrizeDropScreen::Press(Button button) {
    switch (button) {
        case Start:
            // During automatic play the button does nothing; PlayAlone calls PressStart itself.
            if (!playsAlone) PressStart();
            return;
        case Exit: playsAlone = false; return GameScreen::Instance()->SwitchToMe();
        case Automatic:
            playsAlone = !playsAlone;
            // Begins again at the first icon; Pick passes over those already taken.
            nextPick = 0;
            return;
        case NoButton: return;
    }
}

// Of neighbours, the one that is nearer.
int PrizeDropScreen::TappedIcon() const {
    constexpr int reach = 20;
    // Undoes the shift that Paint applies to the icons, so that the tap is in map coordinates.
    const int x = Pointer::x + Camera::x, y = Pointer::y + Camera::y - Background::actorYOffset;
    int tapped = -1, least = reach + 1;
    for (int i = 0; i < icons.Size(); ++i) {
        const int away = std::max(std::abs(icons[i].x - x), std::abs(icons[i].y - y));
        // The larger of the two distances counts, so the reach is a square of 20 pixels to each
        // side. At equal distance the first icon stays.
        if (away >= least || icons[i].isFalling || icons[i].isPicked) continue;
        least = away;
        tapped = i;
    }
    return tapped;
}

void PrizeDropScreen::UpdateSoftKeys() {
    constexpr int keys = 7;
    // Input is left untouched during the wait.
    if (StatusNotice::IsWaiting()) return;
    const int buttonY = Screen::height - 41;
    if (Pointer::isUp && Pointer::isTap) {
        Button tapped = NoButton;
        for (Button button : {Start, Exit, Automatic})
            if (Pointer::IsInRect(ButtonX(button), buttonY, buttonSize, buttonSize)) tapped = button;
        // A tap on a button doesn't also pick the icon behind it.
        if (tapped == NoButton && state == Picking && !playsAlone) Pick(TappedIcon());
        Pointer::Clear();
        Press(tapped);
    }
    // Taking the key out makes it act only once.
    const int typed = std::exchange(Keys::lastTyped, 0);
    if (typed == '0') Press(Automatic);
    // Keys 1 to 7 stand for indexes 0 to 6. They work even while the icons circle, but the fall
    // begins only in Picking, where Update calls Fall.
    if (!playsAlone && state <= Picking && typed > '0' && typed <= '0' + keys) Pick(typed - '1');
    if (Keys::pressed[GameKey::LeftSoft]) Press(Start);
    if (Keys::pressed[GameKey::RightSoft]) Press(Exit);
    Keys::ClearPressed();
}

// ---- Its picture.

void PrizeDropScreen::Paint(GraphicsContext &g) const {
    WorldPainter::Paint(g);
    Screen::ResetClip(g);
    WorldPainter::PaintBubbles(g);
    // Icons and spell are placed by map coordinates; money, buttons and the result box by those of
    // the screen.
    g.Translate(-Camera::x, -Camera::y + Background::actorYOffset);
    PaintIcons(g);
    if ((state == Casting && ticks > spellTicks) || state == Revealing) PaintSpell(g);
    Screen::ResetClip(g);
    PaintMoney(g);
    PaintButtons(g);
    if (state == Result) PaintResult(g);
}

void PrizeDropScreen::PaintIcons(GraphicsContext &g) const {
    constexpr int nearGround = 20;
    for (const Icon &icon : icons) {
        if (!icon.isVisible) continue;
        // The shadow appears when the icon is less than 20 pixels above its ground, and stays once
        // it has landed.
        if (icon.isPicked || (icon.isFalling && icon.y > icon.groundY - nearGround))
            g.DrawImage(TileMap::shadowImage, icon.x, icon.groundY + 7, AnchorCombos::Centre);
        SmallImageCache::DrawSmallImage(g, icon.id, icon.x, icon.y, 0, AnchorCombos::Centre);
    }
}

// From the player's hand to the left end of the screen.
void PrizeDropScreen::PaintSpell(GraphicsContext &g) const {
    constexpr int step = 29;
    const Player &player = *Player::Me();
    // Casting alternates frames 0 and 1, revealing 2 and 3, changing every three ticks.
    const int frame = state == Revealing ? 2 + (ticks - 1) / 3 % 2 : ticks / 3 % 2;
    if (beam)
        for (int i = 0; i <= Screen::width / 30; ++i)
            beam->DrawFrame(frame, player.x - 58 - step * i, player.y - 25, 0, AnchorCombos::TopLeft, g);
    if (glow) glow->DrawFrame(frame, player.x - 83, player.y - 44, 0, AnchorCombos::TopLeft, g);
}

void PrizeDropScreen::PaintMoney(GraphicsContext &g) const {
    constexpr int stripWidth = 240, stripHeight = 15, costWidth = 140;
    const Player &player = *Player::Me();
    const int right = Screen::width;
    const auto writeCost = [&](std::int64_t cost, int x) {
        BitmapFont::fontBoldRed->DrawString(g, fmt::format("-{}", cost), x, 17, BitmapFont::AlignLeft);
    };
    g.SetColor(0xCE5E0C);
    g.FillRect(right - stripWidth, 0, stripWidth, stripHeight);
    // Each x is a distance from the right edge. The images are held by reference, which is enough
    // within this method.
    const struct {
        const Ref<Image> &image;
        std::string text;
        int x;
    } purse[] = {{goldImage, player.goldText, 229},
                 {gemImage, player.gemsText, 150},
                 {rubyImage, player.rubiesText, 90},
                 {ticketImage, std::to_string(tickets), 40}};
    for (const auto &part : purse) {
        g.DrawImage(part.image, right - part.x, 8, AnchorCombos::Centre);
        BitmapFont::fontYellow->DrawStringBordered(g, part.text, right - part.x + 11, 2,
                                                   BitmapFont::AlignLeft, BitmapFont::fontPlain);
    }
    if (state == Result) return;
    g.SetColor(0xB49F84);
    g.FillRect(right - costWidth, stripHeight, costWidth, stripHeight);
    if (turn.CostsGems()) {  // of either kind
        g.DrawImage(rubyImage, right - 119, 22, AnchorCombos::Centre);
        g.DrawImage(gemImage, right - 122, 22, AnchorCombos::Centre);
    } else {
        g.DrawImage(goldImage, right - 121, 23, AnchorCombos::Centre);
    }
    // Five picks with three tickets at a price of 100 show -200 here and -3 beside the ticket. The
    // cast comes before the multiplication to keep it from overflowing an int.
    writeCost(static_cast<std::int64_t>(turn.pickPrice) * (Picks() - TicketPicks()), right - 108);
    g.DrawImage(ticketImage, right - 60, 23, AnchorCombos::Centre);
    writeCost(TicketPicks(), right - 48);
}

void PrizeDropScreen::PaintButtons(GraphicsContext &g) const {
    constexpr int startIcon = 540, automaticIcon = 4387, middle = 14, inset = 4;
    const int y = Screen::height - 41;
    // Paints the slot and returns its x, so the icon given that x afterwards lies on top.
    auto slot = [&](Button button, bool isSelected) {
        g.DrawImageTopLeft(isSelected ? selectedSlotImage : slotImage, ButtonX(button), y);
        return ButtonX(button);
    };
    const int startX = slot(Start, state == Casting);
    if (state == Result) {
        g.DrawImageTopLeft(againImage, startX + inset, y + inset);
    } else {
        SmallImageCache::DrawSmallImage(g, startIcon, startX + middle, y + middle, 0, AnchorCombos::Centre);
    }
    g.DrawImageTopLeft(exitImage, slot(Exit, false) + inset, y + inset);
    SmallImageCache::DrawSmallImage(g, automaticIcon, slot(Automatic, playsAlone) + middle, y + middle, 0,
                                    AnchorCombos::Centre);
}

void PrizeDropScreen::PaintResult(GraphicsContext &g) const {
    constexpr int width = 230, height = 40, step = 30;
    FramePainter::PaintFlatBox(Screen::halfWidth - width / 2, boxY, width, height, g);
    // The row is centred by its number of prizes: four start at -55, -25, 5 and 35 from the middle
    // of the screen.
    for (int i = 0; i < prizes.Size(); ++i)
        SmallImageCache::DrawSmallImage(g, prizes[i], Screen::halfWidth + 5 - 15 * prizes.Size() + step * i,
                                        boxY + 10, 0, AnchorCombos::TopLeft);
}
