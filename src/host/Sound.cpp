/*
 * Plays effects and music through SDL_mixer. An effect goes from its clip to a background job that
 * decodes it, then back by MainThread::Post, where the samples are stored and the requests that
 * waited for them start; later requests use the stored samples directly. Music skips this path and
 * is streamed by the mixer. The device flag, the waiting effects and the current music sit in one
 * shared state without a lock, so whatever touches it has to run on the main thread.
 */
#include "host/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "host/Files.h"
#include "host/Log.h"
#include "host/Resources.h"
#include "host/SoundDevice.h"
#include "host/Threads.h"

namespace host {

// Most clips are short effects, which are decoded when they are first heard. Music streams as it is, from
// memory or from its file.
struct SoundClip::Data {
    // Moves forward only, and on the main thread alone: Play sets Decoding, the posted work sets
    // Decoded. The worker leaves it untouched, so it needs no lock.
    enum class Stage { Encoded, Decoding, Decoded };

    Data(Bytes encoded, std::string file) : encoded(std::move(encoded)), file(std::move(file)) {}
    // Mix_FreeChunk accepts null, and halts channels that still play the chunk.
    ~Data() { Mix_FreeChunk(samples); }

    // For a clip in memory the stream only points at the bytes, so the clip must outlive whatever
    // reads from it. The callers pass 1 to the mixer's load functions, which then close the
    // stream.
    SDL_RWops *Stream() const {
        if (!file.empty()) return SDL_RWFromFile(file.c_str(), "rb");
        return SDL_RWFromConstMem(encoded.data(), static_cast<int>(encoded.size()));
    }

    const Bytes encoded;
    const std::string file;
    Stage stage = Stage::Encoded;
    Mix_Chunk *samples = nullptr;  // none when they can't be decoded
};

namespace {

constexpr int effectsAtOnce = 32;

struct PendingEffect {
    std::shared_ptr<SoundClip> clip;
    float volume;
};

struct State {
    bool opened = false;
    // One entry for each request: a clip asked for three times while it is being decoded starts
    // three times, each with its own volume.
    std::vector<PendingEffect> pending;  // until their clips are decoded
    std::shared_ptr<SoundClip> played;
    Mix_Music *music = nullptr;
};

// Never deleted, so the clips it still holds aren't destroyed among the other statics at exit.
State &state = *new State;

// Without a loudspeaker, or without a window, everything runs as usual into a device that nobody hears.
void OpenDevice() {
    // The flag is set before the outcome is known, so a failure isn't tried again with each sound,
    // only after SoundDevice::Close.
    if (std::exchange(state.opened, true)) return;
    // Null while SDL's video part isn't running, which counts as having no window.
    const char *video = SDL_GetCurrentVideoDriver();
    const std::string_view driver = video ? video : "dummy";
    const bool hasWindow = driver != "dummy" && driver != "offscreen";
    if (!hasWindow || Mix_OpenAudio(MIX_DEFAULT_FREQUENCY, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
        if (hasWindow) Log::Warning(std::string("No sound: ") + Mix_GetError());
        // The driver is chosen when the audio part starts. One that already runs has to quit
        // first, or the hint would have no effect.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
        Mix_OpenAudio(MIX_DEFAULT_FREQUENCY, MIX_DEFAULT_FORMAT, 2, 1024);
    }
    Mix_Init(MIX_INIT_OGG);  // or the first threads that decode would do it, at the same time
    Mix_AllocateChannels(effectsAtOnce);
}

int MixerVolume(float volume) {
    // Cuts off the fraction: 0.5 gives 64 of 128, and 1.7 is clamped to 128.
    return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}

void StartEffect(Mix_Chunk *samples, float volume) {
    if (!samples) return;
    // When all channels are busy, the effect that started longest ago gives way. A channel keeps
    // the volume of its last effect, so it is set anew each time, before the first sample is
    // heard.
    int channel = Mix_GroupAvailable(-1);
    if (channel < 0) channel = Mix_GroupOldest(-1);
    Mix_Volume(channel, MixerVolume(volume));
    Mix_PlayChannel(channel, samples, 0);
}

}  // namespace

SoundClip::SoundClip(Bytes encoded, std::filesystem::path file)
    : data(std::make_unique<Data>(std::move(encoded), std::move(file))) {}

SoundClip::~SoundClip() = default;

std::shared_ptr<SoundClip> SoundClip::FromResource(std::string_view path) {
    auto content = Resources::Read(path, {".ogg", ".wav"});
    if (!content) return nullptr;
    OpenDevice();  // can take a moment, which nobody notices while the game loads
    return std::shared_ptr<SoundClip>(new SoundClip(std::move(*content)));
}

std::shared_ptr<SoundClip> SoundClip::FromFile(const std::filesystem::path &file) {
    // The start of a Vorbis header packet, which lies in the first page of an Ogg file. So the
    // beginning is enough to tell, and damage further on shows only when the music is loaded.
    constexpr std::string_view mark = "\x01vorbis";
    constexpr std::size_t firstPage = 100;
    try {
        const auto start = Files::Read(file, firstPage);
        if (!start || std::ranges::search(*start, mark).empty()) return nullptr;
        return std::shared_ptr<SoundClip>(new SoundClip({}, file));
    } catch (const std::exception &failure) {
        Log::Warning(failure.what());
        return nullptr;
    }
}

void SoundEffects::Play(const std::shared_ptr<SoundClip> &clip, float volume) {
    if (!clip) return;
    OpenDevice();
    using Stage = SoundClip::Data::Stage;
    auto &data = *clip->data;
    if (data.stage == Stage::Decoded) return StartEffect(data.samples, volume);

    state.pending.push_back({clip, volume});
    // Only the first request starts a job; those that come while it runs just join the list.
    if (std::exchange(data.stage, Stage::Decoding) == Stage::Decoding) return;
    // The job and what it posts hold the clip, so its bytes stay even when everybody else lets go.
    Background::Run([clip] {
        Mix_Chunk *samples = Mix_LoadWAV_RW(clip->data->Stream(), 1);
        if (!samples) Log::Warning(std::string("A sound can't be decoded: ") + Mix_GetError());
        SDL_TLSCleanup();  // SDL doesn't know this thread, and would keep its last error
        MainThread::Post([clip, samples] {
            clip->data->samples = samples;
            // Set after a failure too: the clip then stays silent and isn't decoded again.
            clip->data->stage = Stage::Decoded;
            std::erase_if(state.pending, [&](const PendingEffect &effect) {
                if (effect.clip != clip) return false;
                StartEffect(samples, effect.volume);
                return true;
            });
        });
    });
}

void SoundEffects::Stop() {
    // Without this, effects whose clips are still being decoded would start after the silence.
    state.pending.clear();
    Mix_HaltChannel(-1);
}

void SoundPlayer::Play(const std::shared_ptr<SoundClip> &clip, float volume, bool loop) {
    // Comes before the check, so playing no clip silences the music as well.
    Stop();
    if (!clip) return;
    OpenDevice();
    state.played = clip;  // its bytes are read while it sounds
    state.music = Mix_LoadMUS_RW(clip->data->Stream(), 1);
    if (!state.music) return Log::Warning(std::string("Music can't be played: ") + Mix_GetError());
    Mix_VolumeMusic(MixerVolume(volume));
    Mix_PlayMusic(state.music, loop ? -1 : 0);
}

void SoundPlayer::Stop() {
    // The music goes before the clip, because the mixer may read the clip's bytes until then. Null
    // is accepted here.
    Mix_FreeMusic(std::exchange(state.music, nullptr));
    state.played = nullptr;
}

bool SoundPlayer::IsPlaying() {
    return Mix_PlayingMusic();
}

void SoundDevice::Close() {
    if (!state.opened) return;
    SoundPlayer::Stop();
    SoundEffects::Stop();
    Mix_CloseAudio();
    state.opened = false;
}

}  // namespace host
