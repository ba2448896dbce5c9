/*
 * Computes music and sound effects from plain arithmetic and saves them as WAV files with one
 * channel of 16-bit samples. A Sound starts as silence; plucked strings, tones and filtered noise
 * are added on top of one another in its buffer, and Wave finally scales the sum and turns it into
 * bytes. Voices may therefore be added in any order, but all of them before Wave is called. Tunes
 * are written as strings with one character for each beat, which Tune turns into pitches and
 * plucks. The music loops by letting late notes run on into the start of the buffer, while effects
 * simply stop at their end.
 */
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "practice/art/Strip.h"
#include "practice/art/packaged/Family.h"

namespace art {

namespace {

constexpr int rate = 22050;
constexpr float turn = 6.2831853f;

// The five-note scale of Vietnamese folk tunes, upwards from `key`: 0 to 4 the first octave, 5 to 9 the next.
float Pitch(int step, float key = 261.63f) {
    constexpr int semitones[] = {0, 2, 5, 7, 9};
    // Step 7 is the third note of the second octave: 5 + 12 = 17 semitones, so 261.63 becomes
    // about 698.5. Steps must not be negative, as the remainder would then point before the table.
    return key * std::exp2(static_cast<float>(semitones[step % 5] + 12 * (step / 5)) / 12);
}

class Sound {
public:
    // What still rings at the end of a loop goes on at its start.
    explicit Sound(float seconds, bool loop = false)
        : samples(static_cast<std::size_t>(seconds * rate)), loop(loop) {}

    // A string of a zither.
    void Pluck(float at, float pitch, float volume, float seconds = 1.4f) {
        // Harmonics stop at 0.45 of the rate, 9922.5 Hz, because anything above half the rate
        // would fold back as a false lower pitch. A string at 1568 Hz gets six of them, up to
        // 9408.
        for (int harmonic = 1; harmonic <= 7 && pitch * static_cast<float>(harmonic) < rate * 0.45f;
             ++harmonic) {
            const float part =
                volume / (static_cast<float>(harmonic) * std::sqrt(static_cast<float>(harmonic)));
            // Higher harmonics die away faster, at 3.9 per second for the first and 14.1 for the
            // seventh, so a note starts bright and turns mellow.
            const float fading = 2.2f + 1.7f * static_cast<float>(harmonic);
            Add(at, seconds, [=](float time) {
                return part * std::sin(turn * pitch * static_cast<float>(harmonic) * time) *
                       std::exp(-fading * time) * Smooth(0, 0.004f, time);
            });
        }
    }

    // A flute or a bell: swells for `rise` seconds and glides from one pitch to the other.
    void Tone(float at, float seconds, float from, float to, float volume, float rise = 0.01f) {
        // The phase is summed sample by sample because the pitch moves; a sine of pitch times time
        // would jump ahead during a glide. This relies on Add calling the voice once for each
        // sample, in order.
        float phase = 0;
        Add(at, seconds, [=](float time) mutable {
            const float share = time / seconds;
            // The glide keeps equal ratios, not equal steps: halfway from 880 to 660 it is at
            // about 762. Both pitches must be above zero.
            phase += turn * from * std::pow(to / from, share) / rate;
            const float shape = Smooth(0, rise, time) * (1 - share) * (1 - share);
            return volume * shape *
                   (std::sin(phase) + 0.22f * std::sin(2 * phase) + 0.08f * std::sin(3 * phase));
        });
    }

    // Wind, a blow or a burst: noise below a moving edge.
    void Rush(float at, float seconds, float from, float to, float volume, float rise = 0.005f) {
        // The seed comes from the two edges, so the same arguments give the same noise on each
        // run.
        Dice dice(static_cast<unsigned>(from + to + 7));
        float low = 0, lower = 0;
        Add(at, seconds, [=](float time) mutable {
            // This is the share of the way that the filter moves towards each new value. It
            // reaches 1 at about 3509 Hz, and the cap keeps higher edges, such as 5000, from
            // overshooting.
            const float share = time / seconds,
                        edge = std::min(turn * std::lerp(from, to, share) / rate, 1.0f);
            low += edge * (dice.Between(-1, 1) - low);
            // A second pass through the same filter makes the noise above the edge fall off more
            // steeply.
            lower += edge * (low - lower);
            return volume * 2.4f * lower * Smooth(0, rise, time) * (1 - share) * (1 - share);
        });
    }

    void Tune(std::string_view steps, float beat, float volume, float key,
              float seconds = 1.4f) {  // "." holds
        // A character counts from '0', so ':' right after '9' is step 10, two octaves above the
        // key. A dot takes up its beat but leaves earlier strings ringing.
        for (std::size_t i = 0; i < steps.size(); ++i)
            if (steps[i] != '.')
                Pluck(static_cast<float>(i) * beat, Pitch(steps[i] - '0', key), volume, seconds);
    }

    std::vector<std::uint8_t> Wave() const {
        // Scaling by the loudest sample brings the peak to 26000 of 32767, so volumes matter only
        // relative to each other within one sound and may exceed 1. The small floor avoids
        // dividing by zero when all is silent.
        float loudest = 0.001f;
        for (float sample : samples) loudest = std::max(loudest, std::abs(sample));
        std::vector<std::uint8_t> bytes;
        // WAV files store the low byte first: 300 in two bytes becomes 44, 1.
        auto number = [&](std::uint32_t value, int size) {
            for (int i = 0; i < size; ++i) bytes.push_back(static_cast<std::uint8_t>(value >> (8 * i)));
        };
        auto text = [&](std::string_view letters) {
            bytes.insert(bytes.end(), letters.begin(), letters.end());
        };
        const auto size = static_cast<std::uint32_t>(samples.size() * 2);
        text("RIFF");
        // The 36 counts the header bytes that follow this field: 4 for WAVE, 24 for the format
        // chunk and 8 for the start of the data chunk.
        number(36 + size, 4);
        text("WAVEfmt ");
        // In order: length of the format chunk, plain PCM, one channel, samples per second, bytes
        // per second, bytes per sample and bits per sample. The last three have to agree with the
        // two bytes written for each sample below.
        for (const auto &[value, length] :
             {std::pair{16, 4}, {1, 2}, {1, 2}, {rate, 4}, {rate * 2, 4}, {2, 2}, {16, 2}})
            number(value, length);
        text("data");
        number(size, 4);
        for (float sample : samples)
            number(
                static_cast<std::uint16_t>(static_cast<std::int16_t>(std::lround(sample / loudest * 26000))),
                2);
        return bytes;
    }

private:
    template <class Voice>
    void Add(float at, float seconds, Voice voice) {
        // The start must not be negative, since it is converted to an unsigned position.
        const auto first = static_cast<std::size_t>(at * rate),
                   count = static_cast<std::size_t>(seconds * rate);
        for (std::size_t i = 0; i < count; ++i) {
            const std::size_t position = first + i;
            // Without a loop, a note is cut off at the end of the buffer; with one, the remainder
            // below carries it round to the start.
            if (position >= samples.size() && !loop) break;
            // The edges are given in falling order, so this stays at 1 until the last hundredth of
            // a second and then drops to 0.
            const float ending = Smooth(seconds, seconds - 0.01f, static_cast<float>(i) / rate);  // no click
            samples[position % samples.size()] += ending * voice(static_cast<float>(i) / rate);
        }
    }

    std::vector<float> samples;
    bool loop;
};

// A tune over slow chords. Every string has a letter for each half beat.
Sound Song(std::string_view melody, std::string_view second, std::string_view bass, float beat, float key) {
    // The melody alone sets the length, so the other two strings should have as many characters.
    // In the first song 128 beats of 0.27 make 34.56 seconds.
    Sound song(static_cast<float>(melody.size()) * beat, true);
    song.Tune(melody, beat, 1, key * 2, 1.8f);
    song.Tune(second, beat, 0.45f, key, 1.6f);
    for (std::size_t i = 0; i < bass.size(); ++i) {
        if (bass[i] == '.') continue;
        const float at = static_cast<float>(i) * beat, root = Pitch(bass[i] - '0', key / 2);
        song.Pluck(at, root, 0.8f, 2);
        // The chord notes last nine beats while the bass moves every eight, so each chord overlaps
        // the next by one beat, the last one across the loop. Twice and three times the root are
        // its octave and the fifth above that.
        song.Tone(at, beat * 9, root * 2, root * 2, 0.1f, 0.5f);
        song.Tone(at, beat * 9, root * 3, root * 3, 0.07f, 0.7f);
    }
    return song;
}

void SaveMusic(const Folder &folder) {
    Sound arrival(5.5f);
    arrival.Tune("0.2.3.5...7.....", 0.16f, 1, 392, 2.4f);
    // Ten dots delay this answer to 1.6 seconds, the moment the first tune reaches its top note.
    arrival.Tune("..........0.2.5.", 0.16f, 0.5f, 392, 2.4f);
    arrival.Tone(1.2f, 3.6f, 392, 392, 0.16f, 0.5f);
    arrival.Tone(1.4f, 3.6f, 587, 587, 0.12f, 0.6f);
    folder.Save("res/music/0.wav", arrival.Wave());

    const std::string way = "5.7.8...7.5.3...5.5.7.3.2.......5.7.8...:.8.7...8.7.5.3.5.......";
    const std::string home = ":.:.8.7.8...5...7.7.5.3.5.......5.7.8...:.8.7...5.3.2.3.0.......";
    const std::string waves = "0.3.5.3.0.3.5.3.2.5.7.5.2.5.7.5.0.3.5.3.0.3.5.3.3.5.8.5.3.5.8.5.";
    const std::string ground = "0.......0.......2.......2.......0.......3.......3.......0.......";
    folder.Save("res/music/1.wav", Song(way + home, waves + waves, ground + ground, 0.27f, 196).Wave());

    const std::string evening = "3...5.7.8.......7...5.3.5.......3...2.3.5...7...5.3.2.0.2.......";
    const std::string night = "8...:.8.7.......5...7.5.3.......2...3.5.7...5...3.2.0.2.0.......";
    folder.Save("res/music/2.wav",
                Song(evening + night, waves + waves, ground + ground, 0.33f, 174.6f).Wave());
}

// One for each number that the game plays; numbers that share a row sound alike but not the same.
void SaveEffects(const Folder &folder) {
    using Draw = std::function<void(Sound &, float tune)>;
    struct Effect {
        float seconds;
        std::vector<int> numbers;
        Draw draw;
    };
    // The rows together cover 0 to 38, each number once; a repeated one would be written to the
    // same path twice. The order within a row matters, as each further number sounds higher.
    const Effect effects[] = {
        {0.9f,
         {0, 30, 31},
         [](Sound &s, float t) {
             s.Pluck(0, 784 * t, 1);
             s.Pluck(0.1f, 1175 * t, 1);
         }},  // news
        {0.35f,
         {1, 5},
         [](Sound &s, float t) { s.Rush(0, 0.35f, 500 * t, 1800 * t, 1, 0.12f); }},  // rush of air
        {0.22f,
         {2, 3, 9, 10},
         [](Sound &s, float t) {
             s.Rush(0, 0.16f, 3000 * t, 300, 1);
             s.Tone(0, 0.2f, 190 * t, 70, 1, 0.002f);
         }},  // blows
        {0.3f,
         {4, 15, 26},
         [](Sound &s, float t) { s.Rush(0, 0.28f, 900 * t, 3600 * t, 1, 0.08f); }},  // swings
        {0.5f,
         {6, 7, 13},
         [](Sound &s, float t) {
             s.Rush(0, 0.12f, 2600, 900, 0.25f);
             s.Pluck(0, 523 * t, 0.8f);
             s.Pluck(0.06f, 784 * t, 0.8f);
         }},  // something opens
        {0.12f,
         {8},
         [](Sound &s, float) {
             s.Tone(0, 0.1f, 880, 660, 1, 0.002f);
             s.Rush(0, 0.02f, 5000, 3000, 0.4f, 0.001f);
         }},  // click
        {0.3f,
         {11},
         [](Sound &s, float) {
             s.Rush(0, 0.1f, 4200, 1500, 0.4f);
             s.Pluck(0.02f, 659, 0.7f);
         }},  // a page turns
        {0.9f,
         {12, 20, 28, 29},
         [](Sound &s, float t) {
             // Steps 5, 7, 9 and 11 climb from about 523 to 1175 Hz.
             for (int i = 0; i < 4; ++i) s.Pluck(0.07f * static_cast<float>(i), Pitch(5 + 2 * i) * t, 0.8f);
         }},  // gains
        {0.45f,
         {14, 16, 18},
         [](Sound &s, float t) {
             s.Rush(0, 0.4f, 2200 * t, 200, 1);
             s.Tone(0, 0.35f, 320 * t, 60, 0.7f, 0.003f);
         }},  // effects strike
        {0.9f,
         {17, 19, 25},
         [](Sound &s, float t) {
             s.Rush(0, 0.9f, 1300 * t, 90, 1.4f);
             s.Tone(0, 0.7f, 110 * t, 35, 1, 0.004f);
         }},  // bursts
        {0.8f,
         {21, 22, 23},
         [](Sound &s, float t) {
             s.Tone(0, 0.5f, 330 * t, 1320 * t, 0.6f, 0.1f);
             s.Rush(0.25f, 0.5f, 4000, 500, 0.9f, 0.05f);
         }},  // skills
        {1.2f,
         {24, 27},
         [](Sound &s, float t) {
             s.Tone(0, 1.2f, 110 * t, 440 * t, 0.7f, 0.5f);
             s.Rush(0, 1.2f, 300, 2400, 0.6f, 0.6f);
         }},  // power gathers
        {0.8f,
         {32, 33, 34, 35, 36, 37, 38},
         [](Sound &s, float t) { s.Pluck(0, 587 * t, 1); }},  // plain notes
    };
    for (const Effect &effect : effects) {
        // Each row starts again at its written pitch. In the last row the seventh number has been
        // raised six times, about an octave, from 587 to 1174 Hz.
        float tune = 1;
        for (int number : effect.numbers) {
            Sound sound(effect.seconds);
            effect.draw(sound, tune);
            folder.Save("res/sound/" + std::to_string(number) + ".wav", sound.Wave());
            tune *= 1.1225f;  // a whole tone
        }
    }
}

}  // namespace

void DrawFamily(const Folder &folder) {
    SaveMusic(folder);
    SaveEffects(folder);
}

}  // namespace art
