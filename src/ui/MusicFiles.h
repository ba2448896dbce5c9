#pragma once

#include <memory>

namespace host {
class SoundClip;
}

// The player's own music and what servers have sent: "music_0.ogg" and so on, beside the records.
class MusicFiles {
public:
    static void Load();                                       // counts those that there are now
    static std::shared_ptr<host::SoundClip> Find(int track);  // or else the first one; none without music

    static inline int count = 0;  // as recorded; some may be missing
};
