/*
 * Runs one step of the game and paints one picture, mostly by calling other classes in a fixed
 * order. Update loads and takes keys first, then moves the camera, the actors, the texts and the
 * timers, and last does what depends on their new state. Lists of actors and timers go through
 * StepAll, which guards each element by itself. Paint draws the world and lays the Hud over it.
 * The screen is made on first use and dropped when the game is left, so the next one sets up its
 * buttons anew.
 */
#include "screens/GameScreen.h"

#include "actors/AuraCharacter.h"
#include "actors/FootDust.h"
#include "actors/Monster.h"
#include "actors/NamedImageCache.h"
#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "actors/Trail.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/SpriteEffectBase.h"
#include "auto/AutoFight.h"
#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "core/Guard.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/BagEmptier.h"
#include "screens/CommandMenu.h"
#include "screens/DragonSummon.h"
#include "screens/GameWindows.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerControls.h"
#include "screens/Targeting.h"
#include "screens/WorldPainter.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/hud/BuffTimer.h"
#include "screens/hud/CaptchaMob.h"
#include "screens/hud/Hud.h"
#include "screens/hud/HudIcons.h"
#include "screens/hud/LuckyNumber.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/ServerTexts.h"
#include "screens/hud/SkillBar.h"
#include "screens/hud/TouchControls.h"
#include "skeletal/MapVudeSpine.h"
#include "skeletal/SkeletonPreload.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/TextField.h"
#include "windows/MailboxWindow.h"
#include "windows/RewardWindow.h"
#include "world/BackgroundItem.h"
#include "world/Camera.h"
#include "world/CraterBar.h"
#include "world/FlyingTexts.h"
#include "world/MapItem.h"
#include "world/ShipArrival.h"
#include "world/SpineDragon.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving([] {
    GameScreen::ClearPendingEntry();
    GameScreen::worldHidden = false;
    GameScreen::LayoutViewport(-1, -1);
    // Comes after the layout, so that this is the value that stays.
    Camera::x = 100;
});

void PlaceMenuCommand() {
    // The picture and its width are taken here once, so Hud::LoadHudImages has to run before the
    // first GameScreen is made. The button is wider than its picture: 30 gives 50.
    TouchControls::menuCommand = Make<Command>("menu", [] { GamePanel::Open(GamePanel::Page::Main); });
    TouchControls::menuCommand->image = Hud::menuButtonImage;
    TouchControls::menuCommand->width = GraphicsContext::GetImageWidth(Hud::menuButtonImage) + 20;
    TouchControls::menuCommand->flareOffset = -10;
    TouchControls::menuCommand->x = 0;
    TouchControls::menuCommand->y = 50;
}

// One that fails stays behind for this step; the others go on.
template <class T, class Step>
void StepAll(std::string_view what, const ObjectList<Ref<T>> &list, Step step) {
    // The size is read again in each round, because a step may change the list. The local Ref
    // keeps the element alive while it runs, even if it takes itself out of the list. Empty
    // entries are skipped.
    for (int i = 0; i < list.Size(); ++i)
        if (const Ref<T> one = list.ElementAt(i)) Guarded(what, [&] { step(*one); });
}

void TakeFocusKeys() {
    const bool meansAnother = InputPrompt::Instance()->isShown || CommandMenu::instance->isOpen ||
                              GamePanel::instance->isShown || GameWindows::IsAnyWindowOpen();
    // The keys stay pressed here, so that whatever lies on top can still take them;
    // GameWindows::HandleInput closes a window with RightSoft.
    if (meansAnother) return;
    // Reads a key and clears it at once, so that nothing later in the step acts on the same press.
    auto take = [](int key) { return std::exchange(Keys::pressed[key], false); };
    Player &player = *Player::Me();
    if (take(GameKey::Tab) || take(GameKey::RightSoft)) player.FocusNextTargetOnScreen();
    if (take(GameKey::Q)) Targeting::PickUpNearest();
}

// How long a hundred reported moves took: the server watches over it.
void ReportMoveTime() {
    constexpr int reported = 100;
    static std::int64_t start = 0;
    if (Player::sentMoveCount == 0) start = 0;
    // The clock starts in the first step that sees a move sent, not when the count was reset, so
    // standing still before it does not count.
    if (Player::sentMoveCount > 0 && start == 0) start = GameTime::now;
    if (Player::sentMoveCount < reported) return;
    Player::sentMoveCount = 0;
    // Whole seconds, rounded down: from 5000 to 17900 is sent as 12.
    RequestService::SendElapsedSeconds(static_cast<int>((GameTime::now - start) / 1000));
    start = 0;  // the next move may go out in this very step
}

// Whoever comes to lie there lets go of menus and rows, and is offered a new life.
void StepPlayer() {
    const Ref<Player> player = Player::Me();
    // Read before the update, since the update may change it. Comparing both finds the one step in
    // which the player dies; in later steps nothing more is reset, and the input stays usable.
    const bool wasDead = player->state == Character::Dead;
    Guarded("player", [&] { player->Update(); });
    if (wasDead || player->state != Character::Dead) return;
    GamePanel::ClearSelections();
    PlayerControls::ResetInputState();
}

void StepActors() {
    auto update = [](auto &actor) { actor.Update(); };
    StepAll("character", World::characters, update);
    ShipArrival::StepAll();
    // The player goes after the other characters and the ships, and so meets them where they are
    // in this step.
    StepPlayer();
    EffectList::UpdateAll();
    StepAll("monster", World::monsters, [](Monster &monster) {
        monster.StepHpBar();
        monster.Update();
    });
    CraterBar::Step();
    World::MeetNpcs();
    StepAll("npc", World::npcs, update);
    StepAll("map item", World::mapItems, [](MapItem &item) { item.Step(); });
    CaptchaMob::Step();
}

// Update leaves this out while the mailbox stops the world, and then steps the notice bubble
// itself.
void StepTexts() {
    FlyingTexts::Update();
    ServerTexts::StepRunningNotice();
    LuckyNumber::Step();
    Hud::LayOut();
    NoticeBubble::noticeBubble->StepFrame();
    NoticeBubble::chatBubble->StepFrame();
}

void StepTimers() {
    auto update = [](BuffTimer &timer) { timer.Update(); };
    StepAll("timer", BuffTimer::playerTimers, update);
    StepAll("timer", BuffTimer::screenTimers, update);
}

void CountDown(int &steps) {
    // Stops at zero, so a counter that has run out stays there until it is set again.
    if (steps > 0) --steps;
}

}  // namespace

GameScreen::GameScreen() {
    PlaceMenuCommand();
    TouchControls::controlsActive = true;
    SpineDragon::Preload();
    MapVudeSpine::Preload();
}

Ref<GameScreen> GameScreen::Instance() {
    if (!instance) instance = Make<GameScreen>();
    return instance;
}

void GameScreen::LayoutViewport(int x, int y) {
    // Has to come first: the prompt is placed by the camera's new view height. With a height of
    // 320 and a field of 20, the field lands at 265, and its commands are laid out only after
    // that.
    Camera::Layout(x, y);
    auto prompt = InputPrompt::Instance();
    prompt->field->y = Camera::viewHeight - prompt->field->height - 35;
    prompt->LayoutCommands();
    TouchControls::LayoutTouchControls();
    MessagesPage::showsWorldChat = RecordStore::LoadInt("viewchat") != 0;
}

void GameScreen::Update() {
    SkeletonPreload::Update();
    RewardWindow::Step();
    DragonSummon::Step();
    // Behind an open mailbox only the three steps above and the notice bubble go on; actors,
    // camera and timers keep their state until it is closed.
    if (GameWindows::StopsWorld()) return NoticeBubble::noticeBubble->StepFrame();
    if (IsInGame()) TakeFocusKeys();  // other screens have a use of their own for them
    if (TileMap::mapId == TileMap::EarthquakeMap && GameTime::Every(100)) Camera::worldShakeFrames = 30;
    if (Player::autoFightArmed && GameTime::Every(20)) AutoFight::Step();
    SmallImageCache::PruneCache();
    BackgroundItem::LoadMissingImages();

    ModFunctions::UpdateAutomation();
    ReportMoveTime();
    BagEmptier::Update();
    // Has to run before DragonSummon and the shaking have their say below, or it could undo what
    // they set.
    if (!worldHidden) Camera::Update();
    InputPrompt::Instance()->Update();
    StepActors();
    FootDust::Update();
    StepTexts();
    Targeting::UpdateTapMarker();
    SpriteEffectBase::UpdateAll();
    WeatherEffect::UpdateAll();
    StepTimers();

    // From here on the new state of the player counts. The trails are updated after StepActors so
    // that they follow the hp and mp of this step and not of the one before.
    const Ref<Player> player = Player::Me();
    Player::hpTrail.Update(player->hp);
    Player::mpTrail.Update(player->mp);
    HudIcons::Step();
    CountDown(Targeting::npcTalkPause);
    CountDown(Pointer::afterglow);
    Camera::StepShaking();
    // Keeps the dragon at least 100 below the top of the view. With the dragon at 400 and the
    // camera at 350, the camera goes to 300.
    if (DragonSummon::HoldsView()) Camera::y = std::min(Camera::y, DragonSummon::present->y - 100);
    // True at steps 1000, 5000, 9000 and so on, so the cache is not searched in each step.
    if (GameTime::stepCount % 4000 == 1000) NamedImageCache::RemoveStale(10);
    EffectLayerList::UpdateAll();
    MapVudeSpine::Update();
}

void GameScreen::Paint(GraphicsContext &g) const {
    // Hides the world too, not only the buttons. Leaving the game sets the flag back to true, in
    // Hud.cpp.
    if (!Hud::hudVisible) return;
    WorldPainter::Paint(g);
    Screen::ResetClip(g);
    DragonSummon::PaintFlash(g);
    Hud::Paint(g);
}

void GameScreen::UpdateSoftKeys() {
    PlayerControls::UpdateKeys();
    Targeting::StrikeOn();
}

void GameScreen::SwitchToMe() {
    if (WeatherEffect::HasRain()) ClientOptions::Instance()->PlayMapMusic();
    // Has to be read before it is cleared below. A screen that set it returns to a world the
    // server already knows is ready, so nothing is sent; the next entry is announced again.
    if (!worldHidden) RequestService::SendGameScreenReady();
    NoticeBubble::noticeBubble->isShown = NoticeBubble::chatBubble->isShown = true;
    PlayerControls::ResetInputState();
    shownOnce = true;
    worldHidden = false;
    ScreenBase::SwitchToMe();
}

// Whoever goes on finds the world standing still behind it no more.
void GameScreen::OnLeave() {
    MailboxWindow::Close();
}
