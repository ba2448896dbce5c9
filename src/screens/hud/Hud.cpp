/*
 * Places and paints what lies over the world during play. LayOut first hands out the room on the
 * screen, one part after another, and some parts keep the box they got; Paint then uses those
 * boxes, so a layout must come before it. The helpers here cover the server's bar, experience,
 * timers, the battle bar and the flash of a shape change, while the rest is passed on to the
 * classes beside this one. In both methods the order of calls carries meaning: priority for room
 * in one, depth in the other.
 */
#include "screens/hud/Hud.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SkillEffect.h"
#include "auto/InfoPanel.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/GameScreen.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerRequests.h"
#include "screens/WorldPainter.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/BattlefieldInfo.h"
#include "screens/hud/BuffTimer.h"
#include "screens/hud/Clanmates.h"
#include "screens/hud/HudIcons.h"
#include "screens/hud/LuckyNumber.h"
#include "screens/hud/Marquee.h"
#include "screens/hud/MenuTab.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/ServerClock.h"
#include "screens/hud/ServerTexts.h"
#include "screens/hud/SkillBar.h"
#include "screens/hud/StatusArea.h"
#include "screens/hud/TouchControls.h"
#include "skeletal/SpineVfxManager.h"
#include "ui/Command.h"
#include "ui/Room.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"
#include "windows/WorldMapWindow.h"
#include "world/Camera.h"
#include "world/MapItem.h"
#include "world/MapLabel.h"
#include "world/MiniMap.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// These two are static and would otherwise carry over into the next game.
const OnLeavingGame leaving([] {
    Hud::hudVisible = true;
    Hud::barFill = 0;
});

}  // namespace

static Ref<Image> taskArrow;

void Hud::LoadHudImages() {
    MiniMap::LoadImages();
    WorldMapWindow::LoadButtonImage();
    const auto load = PackagedImages::LoadMain;
    menuButtonImage = load("myTexture2dmenu");
    lampImage = load("myTexture2dstat");
    for (int piece = 0; piece < 3; ++piece) {
        const std::string number = std::to_string(piece);
        emptyBarImages[piece] = load("myTexture2dlineColor0" + number);
        fullBarImages[piece] = load("myTexture2dlineColor2" + number);
    }
    taskArrow = load("myTexture2darrow3");
    letterButton = load("myTexture2dnut");
    letterButtonPressed = load("myTexture2dnutF");
    StatusArea::LoadImages();
    Character::LoadImages();
    Monster::LoadImages();
    MapItem::LoadImages();
    MenuTab::LoadImages();
    HudIcons::LoadImages();
    SpineVfxManager::Preload();
    // The stored choice counts on handsets alone; elsewhere the joystick stays off whatever was
    // saved.
    TouchControls::joystickMode = Screen::isHandset && RecordStore::LoadInt("analog") != 0;
}

void Hud::PaintThreePartBar(GraphicsContext &g, const BarImages &images, int x, int y, int width,
                            int filledWidth) {
    constexpr int piece = 15, height = 13;
    // All pieces are painted at full width and the clip cuts them off at the filled part, so the
    // right end appears just when the bar is nearly full. With filledWidth 0 nothing shows.
    g.SetClip(x, y, filledWidth, height);
    // The last middle piece is pulled back to end where the right end begins. For a width of 50
    // the pieces start at 15 and 20, not 15 and 30, and overlap instead of sticking out.
    for (int middle = piece; middle < width - piece; middle += piece)
        g.DrawImageTopLeft(images[1], x + std::min(middle, width - 2 * piece), y);
    g.DrawImageTopLeft(images[0], x, y);
    g.DrawImageTopLeft(images[2], x + width - piece, y);
    // The clip is reset, not put back to what it was: a caller with a clip of its own has to set
    // it again.
    Screen::ResetClip(g);
}

// ---- Everything over the world, from the lowest to what lies on top.

namespace {

// Asked by placing and painting alike, so that no room is taken for a bar that is not painted.
bool HasServerBar() {
    return (TileMap::mapId == TileMap::Throat || TileMap::mapId == TileMap::Belly) && Hud::barFill > 0;
}

Box serverBar;

void PlaceServerBar() {
    constexpr int belowSwitches = 126;
    if (!HasServerBar()) return;
    serverBar = Room::Near({3, belowSwitches, 54, 24});
    Room::Take(serverBar);
}

void PaintServerBar(GraphicsContext &g) {
    constexpr int full = 50;
    const auto [x, y, width, height] = serverBar;
    if (!HasServerBar()) return;
    g.SetColor(0);
    g.FillRect(x, y, width, 8);
    g.SetColor(0xFF0000);
    // Capped at 50, which with a border of 2 on either side fills the black box of 54; a larger
    // value would run over the frame.
    g.FillRect(x + 2, y + 2, std::min(Hud::barFill, full), 4);
    BitmapFont::fontBoldWhite->DrawStringBordered(g, "Vuri", x + width / 2, y + 10, BitmapFont::AlignCenter,
                                                  BitmapFont::fontBoldBrown);
}

void PaintExperience(GraphicsContext &g) {
    // Progress is counted in ten-thousandths of a level: 2500 on a screen 800 wide gives a bar of
    // 200.
    constexpr int whole = 10000, marks = 10;
    const int y = Screen::height - 2;
    const auto progress = Player::Me()->levelProgress;
    g.SetColor(0x808080);
    g.FillRect(0, y, Screen::width, 2);
    g.SetColor(0xFFFFFF);
    g.FillRect(0, y, static_cast<int>(Screen::width * progress / whole), 2);
    g.SetColor(0);
    // Nine marks cut the bar into tenths. They come last, as the white part would cover them.
    for (int mark = 1; mark < marks; ++mark) g.FillRect(Screen::width * mark / marks, y, 1, 2);
}

// Below the header of the information panel, beside its switches: icons, then lines.
constexpr int timerIconWidth = 24, timerIconHeight = 45, timerLineHeight = 12;
Box timers;

void PlaceTimers() {
    const int icons = BuffTimer::playerTimers.Size(), lines = BuffTimer::screenTimers.Size();
    // Two icons and one line make a box of 48 by 45 + 12 = 57. The loop below then widens it if a
    // line of text is longer.
    timers = {96, 52, icons * timerIconWidth, (icons > 0 ? timerIconHeight : 0) + lines * timerLineHeight};
    for (const Ref<BuffTimer> &timer : BuffTimer::screenTimers)
        timers.width = std::max(timers.width, timer->LineWidth());
    // Without timers no room is taken, and PaintTimers finds both of its lists empty.
    if (timers.height == 0) return;
    timers = Room::Near(timers);
    Room::Take(timers);
}

void PaintTimers(GraphicsContext &g) {
    constexpr int iconMiddle = 13;
    // Walks through the box with the same measures that PlaceTimers summed up; change them
    // together, or the rows leave the room that was reserved.
    int x = timers.x + timerIconWidth / 2, y = timers.y;
    for (const Ref<BuffTimer> &timer : BuffTimer::playerTimers) {
        timer->PaintIcon(g, x, y + iconMiddle);
        x += timerIconWidth;
    }
    if (!BuffTimer::playerTimers.IsEmpty()) y += timerIconHeight;
    for (const Ref<BuffTimer> &timer : BuffTimer::screenTimers) {
        timer->PaintLine(g, timers.x, y);
        y += timerLineHeight;
    }
}

// One soft flash while somebody in view changes shape: quick ones hurt some eyes.
void PaintFormChanges(GraphicsContext &g) {
    constexpr float brightest = 0.7f;
    float light = 0;
    const auto shine = [&light](const Character &character) {
        const float share = static_cast<float>(character.formChangeFrames) / Character::formChangeLength;
        // A parabola over the change: nothing at its start and end, 0.7 halfway, 0.525 at a
        // quarter. Of several changes at once the strongest counts; they are not added up, so the
        // light never passes 0.7.
        if (character.isFormChanging) light = std::max(light, brightest * 4 * share * (1 - share));
    };
    shine(*Player::Me());
    // The player counts in any case, others just while they are on the screen.
    for (const Ref<Character> &character : World::characters)
        if (character->IsOnScreen()) shine(*character);
    if (light == 0) return;
    g.SetColorAlpha(0xFFFFFF, light);
    g.FillRect(0, 0, Screen::width, Screen::height);
}

Box battle;

void PlaceBattle() {
    constexpr int widest = 200, height = 46;
    if (!BattlefieldInfo::IsPveBarActive()) return;
    // Half the screen, but at most 200: a screen 300 wide gives 150, one of 640 gives 200.
    const int width = std::min(Screen::width / 2, widest);
    battle = Room::Across({Screen::width / 2 - width / 2, 0, width, height});
    Room::Take(battle);
}

void PaintBattle(GraphicsContext &g) {
    // The open panel hides the bar, yet PlaceBattle does not ask about it, so the room stays taken
    // meanwhile.
    if (!BattlefieldInfo::IsPveBarActive() || GamePanel::instance->isShown) return;
    BattlefieldInfo::current->Paint(g, battle.x + battle.width / 2, battle.width);
}

// The view follows the player: this is where they mostly are.
Box PlayerPlace() {
    constexpr int width = 40, height = 40;
    // The box stands on the point two thirds down the view, centred across it.
    return {Camera::halfViewWidth - width / 2, Camera::twoThirdsViewHeight - height, width, height};
}

}  // namespace

// Towards whom the task leads to.
void Hud::PaintTaskArrow(GraphicsContext &g) {
    if (InfoPopup::currentPopup) return;
    // An id of -1 means that the task leads to nobody. Several characters may share the wanted
    // template, so the nearest one along x is taken.
    const int wanted = World::TaskNpcId(), playerX = Player::Me()->x;
    Ref<AuraCharacter> npc;
    for (const auto &other : World::npcs) {
        const bool isNearer = !npc || std::abs(other->x - playerX) < std::abs(npc->x - playerX);
        if (wanted != -1 && other->templateId == wanted && isNearer) npc = other;
    }
    if (npc && npc->CanBeSeen()) PaintEdgeArrow(g, npc->x, npc->y);
}

// The arrow lies on the edge of the longer distance, measured from the player and not from the
// view's middle. A place 300 to the right and 100 up gets the right edge; one 50 to the right and
// 200 down gets the bottom edge. Equal distances go to the sides.
void Hud::PaintEdgeArrow(GraphicsContext &g, int x, int y) {
    constexpr int blink = 5, width = 13, height = 16, edge = 10;
    const int viewX = x - Camera::x, viewY = y - Camera::y;
    const bool isInView = viewX > 0 && viewX < Camera::viewWidth && viewY > 0 && viewY < Camera::viewHeight;
    // Of every ten steps the first five show nothing and the last five show the arrow.
    if (isInView || GameTime::stepCount % (2 * blink) < blink) return;

    const Player &player = *Player::Me();
    const int dx = x - player.x, dy = y - player.y;
    const auto paint = [&](int transform, int arrowX, int arrowY) {
        g.DrawRegion(taskArrow, 0, 0, width, height, transform, arrowX, arrowY, AnchorCombos::Centre);
    };
    Screen::ResetClip(g);
    const int middle = Camera::viewHeight / 2 + edge;
    // At the right edge the arrow is raised where needed, so that it stays above the column of
    // touch controls.
    if (std::abs(dx) >= std::abs(dy))
        dx > 0 ? paint(0, Camera::viewWidth - edge, std::min(middle, TouchControls::RightColumnTop() - edge))
               : paint(3, edge, middle);
    else
        paint(dy > 0 ? 5 : 6, Camera::viewWidth / 2, dy > 0 ? Camera::viewHeight - edge : edge);
}

// What stays where it is comes first.
void Hud::LayOut() {
    // The places of the last step have to go first, or the parts would have to make way for their
    // own old boxes.
    Room::Clear();
    StatusArea::TakePlace();
    HudIcons::TakePlaces();
    MenuTab::TakePlace();
    TouchControls::TakePlaces();
    InfoPanel::TakePlaces();
    ServerClock::Place();
    if (PlayerRequests::confirmBox) PlayerRequests::confirmBox->TakePlace();
    PlaceBattle();
    PlaceTimers();
    PlaceServerBar();
    NoticeBubble::chatBubble->TakePlace();
    LuckyNumber::Place();
    ServerTexts::PlaceTopText();
    Marquee::Place();
    InfoPanel::PlaceMiddle();
    StatusNotice::TakePlace();
    // Taken before the lists of the disciple and the clan are placed, so that those keep off the
    // player; the parts above were placed without regard to it.
    Room::Take(PlayerPlace());
    InfoPanel::PlaceDisciple();
    Clanmates::Place();
    MapLabel::UpdateAll();
}

// Later calls cover earlier ones: the flash lies beneath all the rest, and windows cover bars,
// icons and texts.
void Hud::Paint(GraphicsContext &g) {
    PaintFormChanges(g);
    if (!GameWindows::IsAnyWindowOpen()) InfoPanel::Paint(g);
    WorldPainter::PaintBubbles(g);
    PaintTaskArrow(g);
    if (!GamePanel::instance->isShown) StatusArea::Paint(g);
    PaintExperience(g);
    PaintServerBar(g);
    SkillBar::Paint(g);
    ServerTexts::PaintRunningNotice(g);
    // The buttons give way to the panel, the command menu and a popup, while the parts after this
    // block are called regardless.
    if (!GamePanel::instance->isShown && !CommandMenu::instance->isOpen && !InfoPopup::currentPopup) {
        if (TouchControls::menuCommand) TouchControls::menuCommand->Paint(g);
        WorldMapWindow::PaintButton(g);
        MenuTab::Paint(g);
        HudIcons::Paint(g);
    }
    Clanmates::Paint(g);
    PaintTimers(g);
    LuckyNumber::Paint(g);
    ServerClock::Paint(g);
    ServerTexts::PaintTopText(g);
    PaintBattle(g);
    InputPrompt::Instance()->Paint(g);
    EffectLayerList::fourthLayer.PaintList(g);
    GameWindows::Paint(g);
    // Over the windows, too: whoever dies behind one is asked how to go on.
    if (!GamePanel::instance->isShown && !InfoPopup::currentPopup)
        GameScreen::Instance()->ScreenBase::Paint(g);
}
