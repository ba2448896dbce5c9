#include "practice/art/people/Strokes.h"

#include <map>

#include "practice/art/people/Sparks.h"

namespace art {
namespace {

// A pose that is held for some steps, and what starts with it.
struct Beat {
    int body, steps;
    std::vector<Step::Effect> sparks = {};
    Step::Effect shot = {};
};

// Whoever has no ground under the feet strikes in the same way with hanging legs.
int InAir(int body) {
    static const std::map<int, int> poses{{0, 12},  {13, 26}, {14, 27}, {15, 28}, {16, 29}, {17, 7},
                                          {18, 12}, {19, 30}, {20, 31}, {21, 32}, {22, 12}, {24, 7}};
    const auto found = poses.find(body);
    return found == poses.end() ? body : found->second;
}

Stroke Played(int hit, const std::vector<Beat> &beats) {
    Stroke stroke{hit, {}, {}};
    for (const Beat &beat : beats) {
        for (int step = 0; step < beat.steps; ++step) {
            Step moment{beat.body, {}, {}};
            if (step == 0) {
                for (std::size_t i = 0; i < beat.sparks.size(); ++i) moment.sparks.at(i) = beat.sparks[i];
                moment.shot = beat.shot;
            }
            stroke.onGround.push_back(moment);
            moment.body = InAir(beat.body);
            stroke.inAir.push_back(moment);
        }
    }
    return stroke;
}

constexpr int variants = 7;

// Each draws back before it lands.
Stroke Blow(int race, int variant) {
    const int swing = spark::swing + race, kick = spark::kick + race, burst = spark::muzzle + race;
    const std::vector<Beat> blows[variants]{
        {{19, 7}, {13, 9, {{burst, 14, -13}}}},  // a straight punch
        {{17, 6}, {14, 8, {{burst, 13, -13}}}},  // with the other fist
        {{19, 5}, {13, 4, {{burst, 14, -13}}}, {17, 3}, {14, 8, {{}, {burst, 13, -13}}}},  // both
        {{24, 5}, {9, 4}, {10, 9, {{kick, -1, -14}}}},                                     // a kick
        {{17, 7}, {11, 10, {{kick, -2, -17}}}},                                            // upwards
        {{17, 5}, {15, 4}, {16, 8, {{swing, 2, -10}}}},  // a lunge with the flat hand
        {{19, 5}, {13, 4, {{burst, 14, -13}}}, {9, 4}, {10, 9, {{kick, -1, -14}}}},  // a punch and a kick
    };
    return Played(spark::hit + race, blows[(variant + race * 3) % variants]);
}

// `size` 0 to 4, for races 5 and 6, too; colours as races, then 3 fire, 4 leaf, 5 stone.
constexpr int Dart(int colour, int size) {
    constexpr int colours = 6, firstDart = 100;
    return firstDart + size * colours + colour;
}

Stroke Shot(int race, int level) {
    const int size = level / 2;
    return Played(spark::hit + race,
                  {{19, 12 - level / 2, {{spark::gather + race, -5, -9}}},
                   {20, 9, {{spark::muzzle + race, 14, -12}}, {Dart(race, size > 2 ? 2 : size), 24, -12}}});
}

Stroke GreatShot(int race, int level) {
    const int size = level < 3 ? 5 : 6;
    if (race == 0)  // held over the head, then thrown
        return Played(spark::hit, {{21, 16, {{spark::gather, 11, -24}}},
                                   {20, 12, {{spark::muzzle, 14, -12}}, {Dart(0, size), 24, -16}}});
    return Played(spark::hit + race,
                  {{19, 18, {{spark::gather + race, -5, -9}}},
                   {20, 14, {{spark::muzzle + race, 14, -12}}, {Dart(race, size), 24, -12}}});
}

constexpr int healing = 1, goodFood = 104, explosion = 102;

}  // namespace

std::vector<Stroke> AllStrokes() {
    std::vector<Stroke> all;
    auto add = [&all](auto stroke) {
        for (int variant = 0; variant < variants; ++variant) all.push_back(stroke(variant));
    };
    for (int race = 0; race < 3; ++race) {
        add([race](int variant) { return Blow(race, variant); });
        add([race](int level) { return Shot(race, level); });
    }
    add([](int) {  // 42 a blinding light
        return Played(spark::hit, {{21, 10, {{spark::gather, 11, -24}}}, {18, 14, {{spark::flash, 0, 0}}}});
    });
    add([](int) {  // 49 help for others
        return Played(goodFood, {{17, 8}, {22, 14, {{healing, 0, 0}, {goodFood, 0, 12}}}});
    });
    add([](int) { return Played(healing, {{17, 20, {{healing, 0, 0}}}}); });  // 56 a deep breath
    add([](int variant) { return Blow(variant % 3, variant + 3); });          // 63
    for (int race = 0; race < 3; ++race)                                      // 70, 77, 84
        add([race](int level) { return GreatShot(race, level); });
    add([](int) {
        return Played(spark::hit + 2,
                      {{17, 14, {{spark::gather + 2, 0, -14}}}, {18, 12, {{spark::shield, 0, 0}}}});
    });            // 91 grows
    add([](int) {  // 98 everything at once
        return Played(spark::hit + 2,
                      {{17, 18, {{spark::gather + 2, 0, -10}}}, {18, 14, {{explosion, 0, 0}}}});
    });
    for (int variant : {3, 5}) all.push_back(Blow(2, variant));  // 105 and 106 are a great beast's
    add([](int) {                                                // 107 a rain of fists
        return Played(spark::hit + 1, {{14, 4},
                                       {13, 3, {{spark::muzzle + 1, 14, -13}}},
                                       {14, 3},
                                       {13, 3, {{}, {spark::muzzle + 1, 12, -18}}},
                                       {14, 3},
                                       {13, 3, {{}, {}, {spark::muzzle + 1, 13, -11}}},
                                       {14, 3},
                                       {13, 7, {{spark::muzzle + 1, 14, -13}}}});
    });
    add([](int) {  // 114 vines that hold
        return Played(spark::hit + 1, {{17, 8, {{spark::gather + 1, 0, -14}}},
                                       {20, 14, {{}, {}, {spark::muzzle + 1, 14, -12}}}});
    });
    add([](int) {  // 121 a lullaby
        return Played(spark::hit + 2, {{17, 8}, {22, 18, {{spark::gather + 2, 0, -20}}}});
    });
    add([](int variant) { return Blow(2, variant); });  // 128 begins with a leap
    return all;
}

}  // namespace art
