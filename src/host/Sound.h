#pragma once

#include <filesystem>
#include <memory>
#include <string_view>

#include "host/Bytes.h"

namespace host {

// A piece of sound.
class SoundClip {
public:
    static std::shared_ptr<SoundClip> FromResource(
        std::string_view path);  // without ending; none when missing

    // Music of some minutes, which is read as it plays. None when that is no Ogg Vorbis file.
    static std::shared_ptr<SoundClip> FromFile(const std::filesystem::path &file);

    ~SoundClip();

private:
    friend class SoundEffects;
    friend class SoundPlayer;
    struct Data;
    explicit SoundClip(Bytes encoded, std::filesystem::path file = {});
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
