/*
 * Loads effect data from bytes and checks the sequences, the size and the behaviour on damaged
 * input. Loading has to come before anything else is asked of a template, and its id has to be set
 * before that, because the id affects how the sequence is divided into actions.
 */
#include "actors/effects/EffectTemplate.h"
#include "core/Failure.h"
#include "tests/support/EffectTest.h"

namespace {

using Sequence = EffectTemplate::Sequence;
using EffectTemplateTest = EffectTest;

TEST_F(EffectTemplateTest, SplitsItsSequenceByActions) {
    const struct {
        int id;
        std::vector<int> sequence;
        // A value of -500 - n closes the frames of action n, so 3, 4, -502 belongs to action 2,
        // and the 5 after it to none. Slots without frames borrow those of another action, or get
        // frame 0 alone. Id 150 is not divided, so its slots give just frame 0.
        std::vector<std::pair<int, Sequence>> actions;
    } effects[] = {
        {250,
         {0, 1, 2, -500, 3, 4, -502, 5},
         {{0, {0, 1, 2}}, {1, {3, 4}}, {2, {3, 4}}, {15, {3, 4}}, {20, {0, 1, 2}}}},
        {250, {-500, -501}, {{0, {}}, {1, {}}, {5, {0}}}},
        {150, {0, 1, 2, -500, 3, 4, -502, 5}, {{0, {0}}, {2, {0}}}},
    };
    for (const auto &[id, sequence, actions] : effects) {
        EffectTemplate effect;
        effect.id = id;
        effect.LoadFromBytes(Data(6, sequence));
        EXPECT_EQ(effect.sequence, Sequence(sequence.begin(), sequence.end()));
        for (const auto &[slot, frames] : actions)
            EXPECT_EQ(effect.GetActionSequence(slot), frames) << id << " " << slot;
    }
}

TEST_F(EffectTemplateTest, MeasuresItsFirstFrameFromTheAnchor) {
    // One part of 20 x 30 is placed at x -10, bytes FF F6, and y 5. It spans x -10 to 10, which is
    // 20 wide, and reaches down to y 35; the height counts from the anchor at 0, so it is 35 and
    // not 30.
    const Bytes part{1, 0, 0, 0, 20, 30}, frame{0, 1, 1, 0xFF, 0xF6, 0, 5, 0}, sequence{0, 1, 0, 0};
    Bytes data = part;
    data.insert(data.end(), frame.begin(), frame.end());
    data.insert(data.end(), sequence.begin(), sequence.end());
    EffectTemplate effect;
    effect.LoadFromBytes(data);
    EXPECT_EQ(std::pair(effect.width, effect.height), std::pair(20, 35));
}

// Wherever they break off, and whatever their counts say.
TEST_F(EffectTemplateTest, SurvivesDamagedData) {
    ExpectError("read effect: ");
    const Bytes whole = Data(3, {0, 1, 2, -500, 0, -600});
    for (int kind : {0, 1, 2}) {
        for (std::size_t at = 0; at <= whole.size(); ++at) {
            // For each position there is one copy that ends there and one whose byte there is
            // 0xFF, which also inflates counts.
            Bytes cut(whole.begin(), whole.begin() + at), wrong = whole;
            if (at < whole.size()) wrong[at] = 0xFF;
            for (const Bytes &data : {cut, wrong}) {
                EffectTemplate effect;
                effect.id = 250;
                effect.LoadFromBytes(data, kind);
                // Data that loads may still hold bad references, so it is painted too, with frame
                // numbers and modes outside the usual range. The test passes if nothing breaks.
                Corner([&](auto &g) {
                    for (int mode = -2; mode < 4; ++mode)
                        for (int shown : {-1, 0, 2, 99}) effect.PaintFrame(g, shown, 0, 0, mode, 2);
                });
            }
        }
    }
}

}  // namespace
