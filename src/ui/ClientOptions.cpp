/*
 * Turns game events into sound numbers and volumes for AudioPlayer. Effects go through Play, which
 * counts them, or straight to Sound, which doesn't; the count paces the prize drop sound. Whether
 * sound is on is left to AudioPlayer.
 */
#include "ui/ClientOptions.h"

#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "ui/AudioPlayer.h"

namespace {

const OnLeavingGame leaving([] { ClientOptions::Instance()->StopAllSounds(); });

constexpr int musicCount = 3, soundCount = 39;

}  // namespace

Ref<ClientOptions> ClientOptions::Instance() {
    static Ref<ClientOptions> instance = Make<ClientOptions>();
    return instance;
}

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
    // Counts for itself and uses Sound, so that one call adds one. Other counted sounds shift the
    // rhythm: if a click takes the count from 14 to 15, the next prize sound comes at 30 at the
    // earliest.
    if (++playCount % 15 == 0) Sound(19, 0.5f);
}

void ClientOptions::PlayMapMusic() {
    AudioPlayer::PlayBackground(1, 0.3f);
}

void ClientOptions::PlayArrivalMusic() {
    // The first, third and fifth arrivals are heard.
    if (arrivals++ % 2 == 0) AudioPlayer::PlayBackground(0, 0.3f);
}
