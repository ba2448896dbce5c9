/*
 * Plays a short clip through SoundPlayer and hands unusable ones to both SoundPlayer and
 * SoundEffects. SoundPlayer has one clip at a time, and a new one takes the place of the old.
 * Clips that are missing or cut must lead to silence, not to a failure.
 */
#include <chrono>
#include <thread>

#include "host/Files.h"
#include "host/Sound.h"
#include "host/Threads.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Places.h"

namespace {

using namespace host;
using Clock = std::chrono::steady_clock;

// There is no loudspeaker here, and none is needed.
class SoundTest : public ClientTest {
protected:
    const std::filesystem::path beep = places::tests / "host/beep.ogg";  // a tenth of a second
};

TEST_F(SoundTest, PlaysOneClipAtATime) {
    auto clip = SoundClip::FromFile(beep);
    ASSERT_TRUE(clip);
    SoundPlayer::Play(clip, 0.4f, true);
    // Three times the length of the clip, so it can only still be playing because it repeats.
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_TRUE(SoundPlayer::IsPlaying());

    SoundPlayer::Play(clip, 0.4f, false);
    // The second clip doesn't repeat, so silence must follow; had the first one gone on, it would
    // not. The limit keeps a failure from hanging the test.
    const auto limit = Clock::now() + std::chrono::seconds(20);
    while (SoundPlayer::IsPlaying() && Clock::now() < limit)
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    EXPECT_FALSE(SoundPlayer::IsPlaying());
}

TEST_F(SoundTest, MissingAndBrokenClipsAreSilent) {
    Bytes cut = *Files::Read(beep);
    cut.resize(200);
    Files::Replace(dataFolder / "cut.ogg", cut);
    Files::Replace(dataFolder / "text.ogg", {'h', 'i'});
    EXPECT_FALSE(SoundClip::FromFile(dataFolder / "missing.ogg"));
    EXPECT_FALSE(SoundClip::FromFile(dataFolder / "text.ogg"));
    // A null clip is a valid argument, as it is what FromFile returns for a file it can't use.
    for (const auto &clip : {SoundClip::FromFile(dataFolder / "cut.ogg"), std::shared_ptr<SoundClip>()}) {
        SoundPlayer::Play(clip, 1, false);
        EXPECT_FALSE(SoundPlayer::IsPlaying());
        SoundEffects::Play(clip, 1);
        SoundEffects::Play(clip, 1);
        // Waits for work that the effects may have left to background jobs, so that it is over
        // before Stop.
        Background::JoinAll();
        SoundEffects::Stop();
    }
}

}  // namespace
