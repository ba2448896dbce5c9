/*
 * Checks when the game's audio player makes a sound and when it must stay silent. The fixture
 * writes three one-minute clips into a resource folder, so what starts is still playing when a
 * test looks, and the tests ask host::SoundPlayer for the outcome. The sound state is reached
 * through static members, so a test calls Init or GiveTracks before it expects background clips or
 * tracks to be heard.
 */
#include <fmt/format.h>
#include <thread>

#include "core/RecordStore.h"
#include "host/Files.h"
#include "host/Resources.h"
#include "host/Sound.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Places.h"
#include "ui/AudioPlayer.h"
#include "ui/ClientOptions.h"
#include "ui/MusicFiles.h"

// Silence of some length, in a form that every player reads.
static Bytes Wave(int millis) {
    // One byte per sample: 60,000 ms give 8000 * 60,000 / 1000 = 480,000 bytes. The product is
    // taken in 32 bits before the division, so it wraps above 536,870 ms.
    std::uint32_t rate = 8000, size = rate * millis / 1000;
    Bytes file;
    auto text = [&](std::string_view part) { file.insert(file.end(), part.begin(), part.end()); };
    auto number = [&](std::uint32_t value, int bytes) {
        // Lowest byte first, as the WAV format wants its numbers.
        for (int i = 0; i < bytes; ++i) file.push_back(value >> 8 * i);
    };
    text("RIFF");
    // What follows this field: 36 bytes of headers and the samples.
    number(36 + size, 4);
    text("WAVEfmt ");
    for (const auto &[value, bytes] :
         {std::pair{16u, 4}, {1, 2}, {1, 2}, {rate, 4}, {rate, 4}, {1, 2}, {8, 2}})
        number(value, bytes);
    text("data");
    number(size, 4);
    // Samples of 8 bits are unsigned, so silence is the middle, 0x80, and not 0.
    file.resize(file.size() + size, 0x80);
    return file;
}

class AudioPlayerTest : public ClientTest {
protected:
    AudioPlayerTest() {
        auto folder = dataFolder / "art";
        for (const char *name : {"music/0", "music/1", "sound/0"}) {
            host::Files::Replace(folder / "res" / (std::string(name) + ".wav"), Wave(60'000));
        }
        host::Resources::SetFolder(folder);
        ExpectError("missing: ");  // the other clips
    }

    static void GiveTracks(int count, const char *file) {
        for (int track = 0; track < count; ++track)
            RecordStore::SaveData(fmt::format("music_{}.ogg", track),
                                  *host::Files::Read(places::tests / file));
        MusicFiles::count = count;
    }
};

TEST_F(AudioPlayerTest, NothingLoadedPlaysNothing) {
    AudioPlayer::PlaySoundEffect(0, 1);
    AudioPlayer::PlayBackground(1, 1);
    AudioPlayer::ToggleMusicTrack(0);
    AudioPlayer::StopAll();
    EXPECT_FALSE(host::SoundPlayer::IsPlaying());
}

TEST_F(AudioPlayerTest, BackgroundLoopsUnlessItIsTheArrivalMusicOrMissing) {
    AudioPlayer::Init(3, 2);
    // Clip 0 has a file and still stays silent; 2 and 99 have none.
    AudioPlayer::PlayBackground(0, 1);
    AudioPlayer::PlayBackground(2, 1);
    AudioPlayer::PlayBackground(99, 1);
    EXPECT_FALSE(host::SoundPlayer::IsPlaying());
    ClientOptions::soundEnabled = false;
    AudioPlayer::PlayBackground(1, 1);
    EXPECT_FALSE(host::SoundPlayer::IsPlaying());
    ClientOptions::soundEnabled = true;
    AudioPlayer::PlayBackground(1, 1);
    EXPECT_TRUE(host::SoundPlayer::IsPlaying());
    AudioPlayer::StopAll();
    EXPECT_FALSE(host::SoundPlayer::IsPlaying());
}

TEST_F(AudioPlayerTest, ThePlayersMusicTakesOverAndSurvivesStopAll) {
    AudioPlayer::Init(3, 2);
    GiveTracks(3, "ui/silence.ogg");  // a minute
    AudioPlayer::PlayBackground(1, 1);
    EXPECT_FALSE(AudioPlayer::IsMusicTrackPlaying());
    // Only tracks 0 to 2 exist, yet 7 must start one as well.
    AudioPlayer::ToggleMusicTrack(7);
    EXPECT_TRUE(AudioPlayer::IsMusicTrackPlaying());
    AudioPlayer::StopAll();
    EXPECT_TRUE(AudioPlayer::IsMusicTrackPlaying());
    AudioPlayer::ToggleMusicTrack(0);
    EXPECT_FALSE(host::SoundPlayer::IsPlaying());
    AudioPlayer::StopAll();
    EXPECT_FALSE(host::SoundPlayer::IsPlaying());
}

TEST_F(AudioPlayerTest, ATrackThatEndedStaysSilent) {
    GiveTracks(1, "host/beep.ogg");
    AudioPlayer::ToggleMusicTrack(0);
    // Waits about 5 seconds at most, then goes on to the checks even if the track still sounds.
    for (int i = 0; i < 500 && host::SoundPlayer::IsPlaying(); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    AudioPlayer::StopAll();
    EXPECT_FALSE(host::SoundPlayer::IsPlaying());
}

TEST_F(AudioPlayerTest, WorkersAreServedByTheMainLoop) {
    AudioPlayer::Init(3, 2);
    OnWorker([] {
        AudioPlayer::PlayOneShot(1, 3);
        AudioPlayer::Stop(3);
    });
    EXPECT_TRUE(HasLogged("Stop Audio done in "));
}
