/*
 * Reads the recorded number of tracks and opens their files, warning of missing ones without
 * taking them off the count.
 */
#include "ui/MusicFiles.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/RecordStore.h"
#include "host/Files.h"
#include "host/Log.h"
#include "host/Sound.h"

namespace {

std::string FileOf(int track) {
    return fmt::format("{}/music_{}.ogg", RecordStore::DataPath(), track);
}

}  // namespace

void MusicFiles::Load() {
    count = std::max(RecordStore::LoadInt("musicSize"), 0);
    for (int track = 0; track < count; ++track)
        if (!host::Files::Exists(FileOf(track))) host::Log::Warning("File does not exist: " + FileOf(track));
}

std::shared_ptr<host::SoundClip> MusicFiles::Find(int track) {
    auto clip = track < count ? host::SoundClip::FromFile(FileOf(track)) : nullptr;
    // Tries the tracks from 0 up until one opens, since a counted file may be missing; with none
    // the result is null.
    for (int other = 0; !clip && other < count; ++other) clip = host::SoundClip::FromFile(FileOf(other));
    return clip;
}
