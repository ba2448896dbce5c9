#pragma once

#include <vector>

#include "actors/effects/EffectList.h"
#include "host/Resources.h"
#include "tests/support/PictureTest.h"

// A test of effects whose frames tell their numbers: each is one square, red by its number.
class EffectTest : public PictureTest {
protected:
    EffectTest() {
        host::Resources::SetFolder(dataFolder);  // nothing is packaged, ...
        ExpectError("missing: ");
        ExpectError("damaged: ");  // ... also for what is still being decoded
    }

    // Answers the client's request for an effect file with so many frames.
    static void Send(int file, int frames, const std::vector<int> &sequence) {
        MessageWriter answer;
        answer.WriteShort(file);
        WriteBlock(answer, Data(frames, sequence));
        answer.WriteByte(0);
        WriteBlock(answer,
                   Png(2 * side, 2 * side * frames, [](int, int y) { return (y / side / 2 + 1) << 16; }));
        Receive(-66, answer);
    }

    static Bytes Data(int frames, const std::vector<int> &sequence) {
        MessageWriter data;
        data.WriteByte(frames);
        for (int i = 0; i < frames; ++i)
            for (int value : {i, 0, i * side, side, side}) data.WriteByte(value);
        data.WriteShort(frames);
        for (int i = 0; i < frames; ++i) {
            data.WriteByte(1);
            data.WriteShort(0);
            data.WriteShort(0);
            data.WriteByte(i);
        }
        data.WriteShort(static_cast<int>(sequence.size()));
        for (int value : sequence) data.WriteShort(value);
        return data.ToByteArray();
    }

    // The frame that the map's effects show in the top left corner; -1: none.
    static int Shown() {
        return (Corner([](auto &g) { EffectList::PaintLayer2(g); }) >> 16) - 1;
    }

    static constexpr int side = 4;  // logical pixels
};
