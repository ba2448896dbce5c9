/*
 * Loads clips into numbered slots and sends them to two sources: one-shots to SoundEffects, loops
 * and the player's tracks to SoundPlayer. Because loops and tracks share a source, musicPlaying
 * tells which of them is heard. The sound option is checked on the way to the sources, but a
 * direct PlayOneShot goes past that check. Init must come first, as effect numbers are shifted by
 * musicCount.
 */
#include "ui/AudioPlayer.h"

#include <fmt/format.h>

#include "core/GameUtil.h"
#include "core/ResourceOpener.h"
#include "host/Clock.h"
#include "host/Log.h"
#include "host/Sound.h"
#include "host/Threads.h"
#include "ui/ClientOptions.h"
#include "ui/MusicFiles.h"

using host::SoundEffects;
using host::SoundPlayer;

namespace {

constexpr std::chrono::milliseconds patience(500);

// Waits for the main thread and says how that went.
void Ask(const std::string &task, const std::string &tooLate, std::function<void()> work) {
    auto start = host::Clock::MonotonicMillis();
    // The comma turns work without a result into a value, so that a finished call can be told from
    // one that ran out of patience.
    auto done = host::MainThread::Ask([work = std::move(work)] { return work(), true; }, patience);
    auto time = host::Clock::MonotonicMillis() - start;
    if (done) {
        // Rounded down to steps of five: 13ms is logged as 10ms.
        host::Log::Information(fmt::format("{} done in {}ms", task, time / 5 * 5));
    } else {
        host::Log::Error("TOO LONG FOR " + tooLate);
    }
}

}  // namespace

void AudioPlayer::Init(int musicCount, int soundCount) {
    if (!clips.empty()) return;
    AudioPlayer::musicCount = musicCount;
    clips.resize(musicCount + soundCount);
    // With three pieces of music, slot 2 is /music/2 and slot 5 is /sound/2.
    for (int slot = 0; slot < clips.Size(); ++slot) {
        bool isMusic = slot < musicCount;
        LoadFromResources(
            isMusic ? fmt::format("/music/{}", slot) : fmt::format("/sound/{}", slot - musicCount), slot);
    }
}

void AudioPlayer::LoadFromResources(const std::string &path, int slot) {
    Stop(slot);
    auto load = [path, slot] {
        if (clips.Has(slot)) clips[slot] = host::SoundClip::FromResource(ResourceOpener::root + path);
    };
    if (host::MainThread::IsCurrent()) return load();
    Ask("Load Audio " + path, "LOAD AUDIO " + path, load);
}

void AudioPlayer::PlaySoundEffect(int sound, float volume) {
    PlaySound(sound + musicCount, volume);
}

void AudioPlayer::PlaySound(int slot, float volume) {
    if (ClientOptions::soundEnabled) PlayOneShot(volume, slot);
}

void AudioPlayer::PlayOneShot(float volume, int slot) {
    auto play = [volume, slot] {
        if (clips.Has(slot)) SoundEffects::Play(clips[slot], volume);
        return true;
    };
    host::MainThread::Ask(play, patience);
}

void AudioPlayer::PlayBackground(int slot, float volume) {
    // A volume of 0.3 comes out as 0.01, the floor that keeps the result above zero.
    float softer = volume - 0.3f;
    PlayLoop(slot, softer > 0 ? softer : 0.01f);
}

void AudioPlayer::PlayLoop(int slot, float volume) {
    constexpr int arrivalMusic = 0;  // accompanies a vehicle once
    if (!ClientOptions::soundEnabled) return;
    // Goes to the one-shot source, so a running loop or track doesn't hold it back.
    if (slot == arrivalMusic) return PlaySound(slot, volume + 0.2f);
    if (SoundPlayer::IsPlaying() || !clips.Has(slot)) return;
    musicPlaying = false;
    SoundPlayer::Play(clips[slot], volume, true);
}

void AudioPlayer::Stop(int slot) {
    if (host::MainThread::IsCurrent()) return SoundEffects::Stop();
    Ask("Stop Audio", "STOP AUDIO", SoundEffects::Stop);
}

void AudioPlayer::StopAll() {
    SoundEffects::Stop();
    StopAndNextTrack();
}

void AudioPlayer::StopAndNextTrack() {
    // Asked before the source is stopped: a silent one would answer no, and the player's music
    // would end here.
    bool goesOn = IsMusicTrackPlaying();
    SoundPlayer::Stop();
    musicPlaying = false;
    if (goesOn) ToggleMusicTrack(GameUtil::RandomBelow(3));
}

void AudioPlayer::ToggleMusicTrack(int track) {
    if (!ClientOptions::soundEnabled) return;
    if (IsMusicTrackPlaying()) {
        SoundPlayer::Stop();
        musicPlaying = false;
    } else if (const auto clip = MusicFiles::Find(track)) {
        SoundPlayer::Play(clip, 0.4f, false);
        musicPlaying = true;
    }
}

bool AudioPlayer::IsMusicTrackPlaying() {
    // A track also ends by itself.
    if (!SoundPlayer::IsPlaying()) musicPlaying = false;
    // A loop keeps the source busy too, so the flag has to decide.
    return musicPlaying;
}
