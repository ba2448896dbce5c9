/*
 * Loads numbered music files into one slot per track and picks a clip to play. Load sets up the
 * slots, the callbacks fill them, and Find reads them.
 */
#include "auto/MusicFiles.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "host/Files.h"
#include "host/Log.h"
#include "host/Sound.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/AudioPlayer.h"

void MusicFiles::Load() {
    // A negative stored number counts as no tracks.
    count = std::max(RecordStore::LoadInt("musicSize"), 0);
    // All slots exist, empty, before any clip arrives; a missing file leaves its slot empty.
    clips.assign(count, nullptr);
    for (int track = 0; track < count; ++track) {
        const std::string file = fmt::format("{}/music_{}.ogg", RecordStore::DataPath(), track);
        if (!host::Files::Exists(file)) {
            host::Log::Warning("File does not exist: " + file);
            continue;
        }
        host::SoundClip::Load(file, [track](const std::shared_ptr<host::SoundClip> &clip) {
            // The slot may be gone if the list was made shorter meanwhile.
            if (clips.Has(track)) clips[track] = clip;
        });
    }
}

std::shared_ptr<host::SoundClip> MusicFiles::Find(int track) {
    if (clips.Has(track) && clips[track]) return clips[track];
    const auto first = std::ranges::find_if(clips, [](const auto &clip) { return clip != nullptr; });
    return first == clips.end() ? nullptr : *first;
}

void MusicFiles::PlayOrStop() {
    constexpr int favourites = 3;
    // Nothing is found only when every slot is empty.
    if (!Find(0)) return NoticeBubble::ShowNotice("Chưa có bản nhạc nào");
    AudioPlayer::ToggleMusicTrack(GameUtil::RandomBelow(favourites));
    NoticeBubble::ShowNotice(AudioPlayer::IsMusicTrackPlaying() ? "Đã bật trình phát nhạc"
                                                                : "Đã tắt trình phát nhạc");
}
