/*
 * Loads the pictures of the display and paints what lies over the world. Hud::Paint sets the
 * order, from the task arrow up to the windows, and leaves parts out while the panel, a menu or a
 * popup is open. Most values are read afresh from the player for each picture; the trails behind
 * the bars are the exception and are stepped by GameScreen::Update. The pictures have to be loaded
 * before the first painting.
 */
#include "screens/Hud.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/Character.h"
#include "actors/Monster.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SkillEffect.h"
#include "app/Main.h"
#include "app/ScreenBase.h"
#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/BuffTimer.h"
#include "screens/CommandMenu.h"
#include "screens/DuelPanels.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/GameWindows.h"
#include "screens/HudIcons.h"
#include "screens/MenuTab.h"
#include "screens/ServerTexts.h"
#include "screens/SkillBar.h"
#include "screens/TouchControls.h"
#include "ui/Command.h"
#include "ui/InputPrompt.h"
#include "world/Camera.h"
#include "world/MapGateway.h"
#include "world/MapItem.h"
#include "world/MiniMap.h"
#include "world/World.h"
#include "world/WorldMapWindow.h"

namespace {

const OnLeavingGame leaving([] { Hud::hudVisible = true; });

}  // namespace

static Ref<Image> statusPanel, hpImage, hpLostImage, mpImage, mpLostImage, taskArrow;

Hud::Trail Hud::hpTrail, Hud::mpTrail;

void Hud::LoadHudImages() {
    MiniMap::LoadImages();
    softKeyImage = PackagedImages::Load("/mainImage/myTexture2dbtnl.png");
    softKeyFocusImage = PackagedImages::Load("/mainImage/myTexture2dbtnlf.png");
    menuButtonImage = PackagedImages::Load("/mainImage/myTexture2dmenu.png");
    lampImage = PackagedImages::Load("/mainImage/myTexture2dstat.png");
    // The number in the name is the place in the bar: 0 is the left end, 1 the middle that is
    // repeated, 2 the right end. PaintThreePartBar relies on it.
    for (int piece = 0; piece < 3; ++piece) {
        const std::string ending = std::to_string(piece) + ".png";
        emptyBarImages[piece] = PackagedImages::Load("/mainImage/myTexture2dlineColor0" + ending);
        fullBarImages[piece] = PackagedImages::Load("/mainImage/myTexture2dlineColor2" + ending);
    }
    auto load = [](const char *name) {
        return PackagedImages::Load(std::string("/mainImage/") + name + ".png");
    };
    statusPanel = load("myTexture2dpanel");
    hpImage = load("myTexture2dHP");
    hpLostImage = load("myTexture2dhpLost");
    mpImage = load("myTexture2dMP");
    mpLostImage = load("myTexture2dmpLost");
    taskArrow = load("myTexture2darrow3");
    barFrameImage = load("tm-xam");
    highBarImage = load("tm-xanh");
    middleBarImage = load("tm-vang");
    lowBarImage = load("tm-do");
    letterButton = load("myTexture2dnut");
    letterButtonPressed = load("myTexture2dnutF");
    backButtonImage = load("myTexture2dfocus");
    Character::LoadImages();
    Monster::LoadImages();
    MapItem::LoadImages();
    GameWindows::LoadImages();
    MenuTab::LoadImages();
    HudIcons::LoadImages();
    // Both are needed: on another device the recorded choice is not even read.
    TouchControls::joystickMode = Main::isIPhone && RecordStore::LoadInt("analog") != 0;
}

void Hud::PaintThreePartBar(GraphicsContext &g, const BarImages &images, int x, int y, int width,
                            int filledWidth) {
    constexpr int piece = 15, height = 13;
    // The bar is drawn in full width and the clip cuts it off, so a partly filled bar keeps the
    // shape of the whole one. The clip has to be reset at the end, or later painting would be cut
    // too.
    g.SetClip(x, y, filledWidth, height);
    // The last middle piece is moved back to end where the right end begins. A width of 70 puts
    // them at 15, 30 and 40, the last one over part of the second, and the right end at 55.
    for (int middle = piece; middle < width - piece; middle += piece)
        g.DrawImageTopLeft(images[1], x + std::min(middle, width - 2 * piece), y);
    g.DrawImageTopLeft(images[0], x, y);
    g.DrawImageTopLeft(images[2], x + width - piece, y);
    Screen::ResetClip(g);
}

void Hud::PaintLoadingAnim(GraphicsContext &g, int x, int y) {
    // Each frame stays for 4 steps, and 60 frames make a round of 240. Step 250 shows frame 62 %
    // 60 = 2.
    const Ref<Image> &frame = ModFunctions::logoFrames[GameTime::stepCount / 4 % 60];
    if (frame)
        g.DrawImageScaledUntranslated(frame, x, y, frame->GetWidth() * GraphicsContext::zoom / 4,
                                      frame->GetHeight() * GraphicsContext::zoom / 4);
}

// The bars wait a moment before they sink, so that one sees what was lost.
void Hud::Trail::Update(double real) {
    constexpr int patience = 20;
    if (isHeld) {
        // While held, the first 19 calls only count and the twentieth ends the wait. The value
        // moves from the call after that, and one that has risen is then taken over at once.
        if (++heldTicks < patience) return;
        heldTicks = 0;
        isHeld = false;
    } else {
        value = value > real ? std::max(real, value - std::max(1.0, value - real / 2)) : real;
    }
}

// ---- Everything over the world, from the lowest to what lies on top.

namespace {

// The part of a bar that is filled.
void PaintBar(GraphicsContext &g, const Ref<Image> &image, int x, int y, double value, double most,
              int width) {
    // A maximum of 0 gives an empty bar instead of a division by zero, and a value outside the
    // range is cut to it. 50 of 200 at width 66 gives 16.5, which becomes 16.
    const int filled = most > 0 ? static_cast<int>(std::clamp(value / most, 0.0, 1.0) * width) : 0;
    // Only the left part of the picture is drawn, never more than it has, so the bar is cut and
    // not squeezed.
    g.DrawRegion(image, 0, 0, std::min(filled, GraphicsContext::GetImageWidth(image)),
                 GraphicsContext::GetImageHeight(image), 0, x, y, AnchorCombos::TopLeft);
}

struct Lines {
    std::string name, detail;
};

// Whom the player aims at, or else the player.
Lines DescribeTarget() {
    const Character &player = *Character::MyCharacter();
    // Each focus is weak and may be null. One that is gone, dead or hidden falls through to the
    // next kind, in the order monster, npc, character; the player's own name and power are the
    // last resort.
    const Ref<Monster> monster = player.focusMonster.Lock();
    if (monster && !monster->IsInactive() && monster->GetTemplate())
        return {monster->GetTemplate()->name, TextFormat::FormatThousands(monster->hp)};
    const Ref<AuraCharacter> npc = player.focusAura.Lock();
    if (npc && npc->npcTemplate && npc->state != Character::Hidden) return {npc->npcTemplate->name, ""};
    const Ref<Character> other = player.focusCharacter.Lock();
    if (other && other->state != Character::Dead && other->state != Character::Hidden)
        return {other->name, TextFormat::FormatThousands(other->hp)};
    return {player.name, TextFormat::FormatThousands(static_cast<double>(player.power))};
}

void PaintExperience(GraphicsContext &g) {
    constexpr int whole = 10000, marks = 10;
    const int y = Screen::height - 2;
    const auto progress = Character::MyCharacter()->levelProgress;
    g.SetColor(0x808080);
    g.FillRect(0, y, Screen::width, 2);
    g.SetColor(0xFFFFFF);
    // Progress counts in ten-thousandths: 2500 on a screen 800 wide fills 200.
    g.FillRect(0, y, static_cast<int>(Screen::width * progress / whole), 2);
    g.SetColor(0);
    // Nine marks part the bar into ten; they are painted last so that they show on the filled part
    // too.
    for (int mark = 1; mark < marks; ++mark) g.FillRect(Screen::width * mark / marks, y, 1, 2);
}

// Beside the menu button and the map button below it.
void PaintTimers(GraphicsContext &g) {
    const Ref<Command> &menu = TouchControls::menuCommand;
    // With the menu button ending at 50, the icons stand at 62, 86 and so on.
    const int left = menu->x + menu->width, icons = Character::buffTimers.Size();
    for (int i = 0; i < icons; ++i) Character::buffTimers.ElementAt(i)->PaintIcon(g, left + 12 + 24 * i, 65);
    // The lines make room for the row of icons: they start at 90 below it, or at 45 when there is
    // none, and go down by 12 each.
    for (int i = 0; i < BuffTimer::screenTimers.Size(); ++i)
        BuffTimer::screenTimers.ElementAt(i)->PaintLine(g, left, (icons > 0 ? 90 : 45) + 12 * i);
}

// The screen flashes while somebody in view changes shape.
void PaintFormChanges(GraphicsContext &g) {
    constexpr int end = 100;
    auto flash = [&](Character &character) {
        if (!character.isFormChanging) return;
        if (GameTime::Every(3)) Screen::Fill(g, 0xFFFFFF);
        // Not painting alone: a change that has reached 100 frames is ended here, so leaving this
        // call out would also leave the change unfinished.
        if (character.formChangeFrames >= end) character.EndFormChange();
    };
    flash(*Character::MyCharacter());
    for (const auto &character : World::characters)
        if (character->IsOnScreen()) flash(*character);
}

}  // namespace

void Hud::PaintStatusArea(GraphicsContext &g) {
    constexpr int barX = 83, hpY = 5, mpY = 20, hpWidth = 66, mpWidth = 59, textX = 42;
    // The duel panels take the whole area when they paint, and get the same pictures lent to them.
    if (DuelPanels::Paint(g, {statusPanel, hpImage, hpLostImage, mpImage, mpLostImage})) return;
    const Character &player = *Character::MyCharacter();
    g.DrawImageTopLeft(statusPanel, 0, 0);
    // The trail goes under the real value, and what sticks out is the loss. With 100 of 200 hp and
    // a trail at 150, the lower bar is 49 wide and the upper one 33.
    PaintBar(g, hpLostImage, barX, hpY, hpTrail.value, player.maxHp, hpWidth);
    PaintBar(g, hpImage, barX, hpY, player.hp, player.maxHp, hpWidth);
    PaintBar(g, mpLostImage, barX, mpY, mpTrail.value, player.maxMp, mpWidth);
    PaintBar(g, mpImage, barX, mpY, player.mp, player.maxMp, mpWidth);
    // With no mp left, a small piece at the start of the bar blinks: shown in 4 of every 10 steps,
    // those ending in 6 to 9.
    if (player.mp <= 0 && GameTime::stepCount % 10 > 5)
        g.DrawRegion(mpLostImage, 0, 0, 2, 6, 0, barX, mpY, AnchorCombos::TopLeft);

    const Lines lines = DescribeTarget();
    const Ref<BitmapFont> &font = BitmapFont::fontBoldGreen2;
    font->DrawString(g, Command::Shortened(lines.name), textX, 8, BitmapFont::AlignCenter);
    font->DrawString(g, lines.detail, textX, 21, BitmapFont::AlignCenter);
    if (player.FindFlaggedGatewayHere() || player.FindGatewayHere())
        BitmapFont::fontGreen->DrawString(g, "Đi vào", textX, 39, BitmapFont::AlignCenter);
}

// Towards whom the task leads to.
void Hud::PaintTaskArrow(GraphicsContext &g) {
    if (Character::currentPopup) return;
    const int wanted = World::TaskNpcId(), playerX = Character::MyCharacter()->x;
    Ref<AuraCharacter> npc;
    for (const auto &other : World::npcs) {
        // Several npcs may share the wanted template; the nearest one counts, by x alone. With the
        // player at 300 and two at 100 and 420, it is the one at 420. At equal distance the first
        // in the list stays.
        const bool isNearer = !npc || std::abs(other->x - playerX) < std::abs(npc->x - playerX);
        if (wanted != -1 && other->templateId == wanted && isNearer) npc = other;
    }
    // Checked after the search, so a hidden nearest one gives no arrow rather than one to a
    // farther npc.
    if (npc && npc->state != Character::Hidden) PaintEdgeArrow(g, npc->x, npc->y);
}

void Hud::PaintEdgeArrow(GraphicsContext &g, int x, int y) {
    constexpr int blink = 5, width = 13, height = 16, edge = 10;
    const int viewX = x - Camera::x, viewY = y - Camera::y;
    // Measured against the view and not the player, because the camera need not have the player in
    // its middle. A place on the very edge counts as outside.
    const bool isInView = viewX > 0 && viewX < Camera::viewWidth && viewY > 0 && viewY < Camera::viewHeight;
    // The arrow shows in the second half of each 10 steps.
    if (isInView || GameTime::stepCount % (2 * blink) < blink) return;

    const Character &player = *Character::MyCharacter();
    const int dx = x - player.x, dy = y - player.y;
    const auto paint = [&](int transform, int arrowX, int arrowY) {
        g.DrawRegion(taskArrow, 0, 0, width, height, transform, arrowX, arrowY, AnchorCombos::Centre);
    };
    Screen::ResetClip(g);
    // The longer distance chooses the side: dx 300 and dy -100 give the right edge, and dy -200
    // with dx 100 the top. One picture serves all four, turned by the transform: 0 right, 3 left,
    // 5 down, 6 up.
    if (std::abs(dx) >= std::abs(dy))
        paint(dx > 0 ? 0 : 3, dx > 0 ? Camera::viewWidth - edge : edge, Camera::viewHeight / 2 + edge);
    else
        paint(dy > 0 ? 5 : 6, Camera::viewWidth / 2, dy > 0 ? Camera::viewHeight - edge : edge);
}

void Hud::Paint(GraphicsContext &g) {
    const Ref<ScreenBase> screen = ScreenBase::Game();
    PaintTaskArrow(g);
    if (!GamePanel::instance->isShown) PaintStatusArea(g);
    PaintExperience(g);
    // Comes before the skill bar and the buttons, so these stay visible over the white flash.
    PaintFormChanges(g);
    SkillBar::Paint(g);
    ServerTexts::PaintRunningNotice(g);
    if (!GamePanel::instance->isShown && !CommandMenu::instance->isOpen && !Character::currentPopup) {
        if (TouchControls::menuCommand) TouchControls::menuCommand->Paint(g);
        WorldMapWindow::PaintButton(g);
        MenuTab::Paint(g);
        HudIcons::Paint(g);
        // The base class is named to get round the virtual call. Without it GameScreen::Paint
        // would run, and that calls this method again without end.
        screen->ScreenBase::Paint(g);
    }
    InputPrompt::Instance()->Paint(g);
    Camera::PaintShockWave(g);
    PaintTimers(g);
    ServerTexts::PaintTopText(g);
    EffectLayerList::fourthLayer.PaintList(g);
    // Painted last, because the windows also take input before what lies under them.
    GameWindows::Paint(g);
}
