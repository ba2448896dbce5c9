#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "host/Bytes.h"

namespace host {

// A piece of sound in memory.
class SoundClip {
public:
    static std::shared_ptr<SoundClip> FromResource(
        std::string_view path);  // without ending; none when missing

    // Reads an Ogg Vorbis file in the background; the main thread gets the clip, or none.
    static void Load(std::string file, std::function<void(std::shared_ptr<SoundClip>)> done);

    ~SoundClip();

private:
    friend class SoundEffects;
    friend class SoundPlayer;
    struct Data;
    explicit SoundClip(Bytes encoded);
    std::unique_ptr<Data> data;
};

// Short effects, which overlap; Stop silences them all. Main thread only.
class SoundEffects {
public:
    static void Play(const std::shared_ptr<SoundClip> &clip, float volume);
    static void Stop();
};

// Plays one clip at a time. Main thread only.
class SoundPlayer {
public:
    static void Play(const std::shared_ptr<SoundClip> &clip, float volume, bool loop);
    static void Stop();
    static bool IsPlaying();
};

}  // namespace host
