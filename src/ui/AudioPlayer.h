#pragma once

#include <memory>
#include <string>

#include "core/Array.h"

namespace host {
class SoundClip;
}

// Plays the packaged music and sounds, and the player's own music. Clips stand in numbered slots, music
// first. All one-shots share one source; looped music and the player's tracks share another, one clip at a
// time. Main thread only, unless it says otherwise.
class AudioPlayer {
public:
    // Loads all clips; once is enough for the whole run.
    static void Init(int musicCount, int soundCount);

    static void PlaySoundEffect(int sound, float volume);
    static void PlaySound(int slot, float volume);
    static void PlayBackground(int slot, float volume);
    static void StopAll();  // the player's own music goes on with another track

    // Starts a track of the player's own, or stops the one that plays.
    static void ToggleMusicTrack(int track);
    static bool IsMusicTrackPlaying();

    // Any thread, though nobody calls from another one yet; that would wait up to half a second.
    static void LoadFromResources(const std::string &path, int slot);
    static void PlayOneShot(float volume, int slot);  // also while sound is off
    static void Stop(int slot);                       // silences the one-shots of every slot

private:
    static void PlayLoop(int slot, float volume);
    static void StopAndNextTrack();

    static inline Array<std::shared_ptr<host::SoundClip>> clips;  // none where a resource is missing
    static inline int musicCount = 0;
    static inline bool musicPlaying = false;  // a track of the player's own
};
