#include "ui/ClientOptions.h"

#include "actors/Character.h"
#include "app/Main.h"
#include "app/MainCanvas.h"
#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/login/AccountLoginScreen.h"
#include "ui/AudioPlayer.h"
#include "ui/CanvasAction.h"
#include "ui/Dialogs.h"

namespace {

const OnLeavingGame leaving([] { ClientOptions::Instance()->StopAllSounds(); });

constexpr int musicCount = 3, soundCount = 39;

}  // namespace

Ref<ClientOptions> ClientOptions::Instance() {
    static Ref<ClientOptions> instance = Make<ClientOptions>();
    return instance;
}

// ---- The player's switches.

Array<Switch> ClientOptions::Switches() {
    Array<Switch> switches{{"Hào quang đặc biệt", &Character::showOwnAura, "isPaintAura"},
                           {"Hào quang sức mạnh", &Character::showAuraLayers, "isPaintAura2"},
                           {"Âm thanh", &soundEnabled, "isPlaySound", ApplySound}};
    if (Main::isIPhone) switches.push_back({"Cấu hình thấp", &lowGraphicsChosen, "lowGraphic", AskToRestart});
    return switches;
}

bool ClientOptions::LowGraphics() {
    return lowGraphicsAtStart || ModFunctions::lowGraphicsMode;
}

void ClientOptions::ApplySound() {
    soundEnabled ? Instance()->LoadSounds() : Instance()->StopAllSounds();
}

void ClientOptions::AskToRestart() {
    Dialogs::ShowAction(UiTexts::RestartToUpdate, CanvasAction::Quit, nullptr);
}

void ClientOptions::Logout() {
    const Ref<AccountLoginScreen> login = AccountLoginScreen::Instance();
    MainCanvas::ResetToLoginScreen(login);
    login->FocusAccountField();
}

// ---- Sounds.

void ClientOptions::LoadSounds() {
    AudioPlayer::Init(musicCount, soundCount);
}

void ClientOptions::StopAllSounds() {
    AudioPlayer::StopAll();
}

void ClientOptions::Play(int sound, float volume) {
    ++playCount;
    Sound(sound, volume);
}

void ClientOptions::Sound(int sound, float volume) {
    AudioPlayer::PlaySoundEffect(sound, volume);
}

void ClientOptions::PlaySteps(float volume) {
    if (GameTime::Every(8)) Play(1, volume);
}

void ClientOptions::PlayStepsOfForm() {
    if (GameTime::Every(8)) Play(24, 0.2f);
}

void ClientOptions::PlayLaunch(int skillId) {
    switch (skillId) {
        case 1: return Play(19, 1);
        case 3: return Play(15, 0.3f);
        case 5: return Play(16, 0.3f);
        case 11: return Play(26, 0.3f);
    }
}

void ClientOptions::PlayActorSound(bool isHeavy) {
    bool isRare = GameUtil::RandomBetween(0, 3) == 0;
    Play(isHeavy ? (isRare ? 3 : 10) : (isRare ? 2 : 9), 0.1f);
}

void ClientOptions::TickPrizeDropSound() {
    if (++playCount % 15 == 0) Sound(19, 0.5f);
}

void ClientOptions::PlayMapMusic() {
    AudioPlayer::PlayBackground(1, 0.3f);
}

void ClientOptions::PlayArrivalMusic() {
    if (arrivals++ % 2 == 0) AudioPlayer::PlayBackground(0, 0.3f);
}
