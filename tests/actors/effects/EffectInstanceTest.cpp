/*
 * Plays effects step by step and compares the frames that show with an expected string. An effect
 * can be added before its picture data has arrived; it shows nothing until the test sends that
 * data in the server's place. The effect list is shared, and updating it moves its effects on by
 * one step.
 */
#include "actors/Player.h"
#include "actors/effects/EffectInstance.h"
#include "tests/support/EffectTest.h"

namespace {

struct EffectInstanceTest : EffectTest {
    // What shows after each step: a digit for a frame, a dot for nothing.
    static std::string Play(int steps) {
        std::string shown;
        for (int i = 0; i < steps; ++i) {
            EffectList::UpdateAll();
            // A negative number means that nothing shows. One character stands for one step, so
            // frames have to stay within 0 to 9.
            const int frame = Shown();
            shown += frame < 0 ? '.' : static_cast<char>('0' + frame);
        }
        return shown;
    }
};

TEST_F(EffectInstanceTest, PlaysAsOftenAsItWasToldAndLeaves) {
    const struct {
        int loops, playsPerLoop;
        // The first update already moves past frame 0, so the strings begin with 1. Two loops of
        // one play follow each other directly, while two plays within one loop have an empty step
        // between them.
        std::string shown;
        bool stays;
    } plays[] = {
        {1, -1, "123.....", false},
        {2, 1, "1234123.", false},
        {1, 2, "123.123.", false},
        {-1, 1, "12341234", true},
    };
    // Each row takes a new id, so its data cannot have arrived with an earlier row.
    int id = 0;
    for (const auto &play : plays) {
        EffectList::Add(EffectInstance::Create(++id, 0, 0, 2, play.loops, play.playsPerLoop));
        EXPECT_EQ(Play(2), "..") << "its picture is still on the way";
        Send(id, 5, {0, 1, 2, 3, 4});
        EXPECT_EQ(Play(8), play.shown) << play.loops << " " << play.playsPerLoop;
        EXPECT_EQ(EffectList::FindById(id) != nullptr, play.stays);
        EffectList::RemoveAll();
    }
}

TEST_F(EffectInstanceTest, RepeatsItsSectionUntilThePlayerComes) {
    const auto effect = EffectInstance::Create(7, 0, 0, 2, -1, 1);
    effect->playMode = EffectInstance::UntilVisited;
    effect->sectionStart = 2;
    // The end is exclusive: from 2 up to 5 shows only frames 2, 3 and 4.
    effect->sectionEnd = 5;
    EffectList::Add(effect);
    Send(7, 9, {0, 1, 2, 3, 4, 5, 6, 7, 8});
    const auto player = Player::Me();
    player->x = 51;
    EXPECT_EQ(Play(30).find_first_not_of("234"), std::string::npos);
    // The effect is at x 0, so a distance of 50 counts as a visit and 51 does not. The effect then
    // leaves its section and plays to its end.
    player->x = 50;
    EXPECT_NE(Play(6).find("67."), std::string::npos);
}

// One that ends takes itself out of its owner's list while that is walked.
TEST_F(EffectInstanceTest, LeavesItsOwnerAlone) {
    const auto owner = Make<Character>();
    owner->hp = owner->maxHp = 1;
    for (int id : {1, 2, 3}) {
        owner->AddEffect(EffectInstance::CreateOnCharacter(id, owner, 2, id, 1, 1));
        Send(id, 3, {0, 1, 2});
    }
    // All three end within these steps, and none may be skipped when another leaves the list.
    for (int step = 0; step < 30; ++step) owner->Update();
    EXPECT_TRUE(owner->attachedEffects.IsEmpty());
}

TEST_F(EffectInstanceTest, DoesWhatItsOwnerDoes) {
    const auto owner = Make<Character>();
    owner->x = 15;
    owner->y = 25;
    const auto effect = EffectInstance::CreateOnCharacter(250, owner, 2, -1, 10, 1);
    effect->playMode = EffectInstance::Acting;
    EffectList::Add(effect);
    // Standing is state 1; whatever has no frames of its own looks like running, state 2.
    Send(250, 6, {0, 1, 1, 1, -501, 2, 3, 3, 3, -502, 4, 5, 5, 5, -503});
    // In the data above, -501 closes the frames of state 1, -502 those of state 2 and -503 those
    // of state 3. State 6 has none, so it shows frame 3, as state 2 does.
    const std::pair<int, char> looks[] = {{1, '1'}, {2, '3'}, {3, '5'}, {6, '3'}};
    for (const auto &[state, shown] : looks) {
        owner->state = state;
        // Only the last of eight steps counts, which leaves time to change over from the previous
        // state.
        EXPECT_EQ(Play(8).back(), shown) << state;
    }
}

TEST_F(EffectInstanceTest, AsksOnceForEachFileAndKeepsWaiting) {
    for (int id : {43, 44, 44}) EffectList::Add(EffectInstance::Create(id, 0, 0, 2, 1, 1));
    // Ids 43 and 44 share file 106, hex 6A, so three effects cause a single request.
    EXPECT_EQ(sent.Take(), "-66: 00 6A");
    // Twenty more ids are created meanwhile, and the effects waiting for file 106 must still
    // receive it.
    for (int id = 1000; id < 1020; ++id) EffectInstance::Create(id, 0, 0, 2, 1, 1);
    sent.Take();
    Send(106, 10, {0});
    EXPECT_EQ(Play(10), "4444455555") << "both holds lie in the corner, the later one on top";
}

}  // namespace
