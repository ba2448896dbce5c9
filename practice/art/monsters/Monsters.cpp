/*
 * Turns tables of body postures into the frames of monsters and bosses, and supplies their icons
 * and the step tables of the big monster. An id picks a Kind, which joins a drawing function with
 * a list of postures and, where many frames look alike, a list that names a posture for each
 * frame. Draw goes through these frames, sketches a posture when it first comes up and lets later
 * frames repeat it. An id that the tables lack makes at() throw std::out_of_range.
 */
#include "practice/art/monsters/Monsters.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "practice/art/Strip.h"
#include "practice/art/monsters/Creature.h"

namespace art {
namespace {

using Postures = std::vector<Posture>;

// The game knows what the frames mean: standing and breathing, walking, a blow, a shot, pain. The last one is
// also how it lies there in the end.
const Posture still{}, breathes{.breath = -0.5f, .step = 0.5f}, walks{.breath = 0.4f},
    walksOn{.breath = -0.5f, .step = -0.8f};
// Negative lean and reach pull the body away before a blow, positive ones throw it forward: reach
// goes from -0.8 here to 1 in strikes and falls to 0.4 in recovers.
const Posture drawsBack{.face = Posture::angry, .breath = -0.9f, .lean = -0.14f, .reach = -0.8f};
const Posture strikes{.face = Posture::angry, .breath = 0.5f, .lean = 0.2f, .reach = 1, .mouth = 0.9f};
const Posture recovers{.face = Posture::angry, .lean = 0.06f, .reach = 0.4f, .mouth = 0.3f};
const Posture inhales{.face = Posture::shut, .breath = 0.8f, .lean = -0.12f, .reach = -0.5f};
const Posture spits{.face = Posture::angry, .breath = -0.7f, .lean = 0.12f, .reach = 0.3f, .mouth = 1};
const Posture isHurt{.face = Posture::shut, .breath = -1, .lean = -0.16f, .mouth = 0.5f};
// The dizzy face is more than looks: Draw tests for it to find out how far a picture reaches below
// the ground.
const Posture fallsOver{.face = Posture::dizzy, .breath = 0.3f, .lean = -0.55f, .mouth = 0.3f};

// Kinds without frames of their own use the place in this list as the frame number, so the order
// must stay.
const Postures twelve{still,    breathes, walks, walksOn,  drawsBack, strikes,
                      recovers, inhales,  spits, recovers, isHurt,    fallsOver};
// Draw tells postures apart by place, not by value, so equal neighbours still become pictures of
// their own.
const Postures sixteen{still,   breathes, breathes, walks,    walksOn,  drawsBack, drawsBack, drawsBack,
                       strikes, strikes,  strikes,  recovers, recovers, inhales,   spits,     fallsOver};

// Frames that look alike share a picture: `frames` names one for each.
struct Kind {
    DrawCreature draw;
    // Only a reference, so the list must outlive the Kind. The lists are defined above the maps
    // and are therefore built before them.
    const Postures &postures;
    // Empty means one frame for each posture, in order. Otherwise each number must be a place in
    // `postures`, which is 0 to 8 for spirit.
    std::vector<int> frames = {};
};
// Large ones have fewer postures, in an order that is told by number.
constexpr int stands = 0, inhale = 1, up = 2, on = 3, back = 4, hits = 5, rests = 6, hurts = 7, sinks = 8;
const Posture lies{.face = Posture::dizzy, .breath = -1.8f, .mouth = 0.3f};
// The places must agree with the numbers from stands to sinks: hits is 5, and strikes is at place
// 5 counted from 0.
const Postures spirit{still, breathes, walks, walksOn, drawsBack, strikes, recovers, isHurt, lies};
const std::map<int, Kind> kinds{
    {0, {DrawScarecrow, twelve}},
    {1, {DrawSnail, twelve}},
    {2, {DrawHedgehog, twelve}},
    {3, {DrawFowl, twelve}},
    {4, {DrawMushroom, twelve}},
    {5, {DrawBat, twelve}},
    {6, {DrawGull, twelve}},
    {7, {DrawCrab, twelve}},
    {50, {DrawRidingCloud, twelve}},
    {58, {DrawCalf, sixteen}},
    {73, {DrawFox, twelve}},
    {74, {DrawFlytrap, twelve}},
    {sentMonster, {DrawYoungTurtle, twelve}},
    {bigMonster,
     {DrawMountainTurtle,
      spirit,
      {stands, inhale, up, on, back, hits, rests, back, hits, rests, hurts, sinks}}},
};

// The game plays these by tables of its own, which say what each of the many frames is for.
const std::map<int, Kind> bosses{
    {100, {DrawOldGuardian, spirit, {stands, inhale, up,     on,    back,  back,  back,  back, back,
                                     up,     up,     hits,   up,    hits,  hits,  hits,  hits, hits,
                                     hits,   hits,   hits,   hits,  hits,  rests, rests, up,   hits,
                                     hits,   rests,  rests,  rests, rests, rests, rests, back, hits,
                                     hits,   stands, inhale, up,    on}}},
    {101,
     {DrawGuardian, spirit, {stands, inhale, rests, on,   back,   back,   back,  back,  back,  up,    up,
                             hits,   up,     up,    up,   hits,   hits,   hits,  hits,  hits,  hits,  hits,
                             hits,   rests,  rests, up,   hits,   hits,   rests, rests, rests, rests, rests,
                             rests,  back,   back,  hits, stands, inhale, up,    on}}},
    {102, {DrawSpiritFox, spirit, {stands, back, up, hits, hits, rests, back, up, on, hits, rests}}},
    {103,
     {DrawSpiritFox,
      spirit,
      {stands, inhale, up, on, back, hits, hits, rests, up, on, back, hits, rests, up, hits, on, rests}}},
    {108,
     {DrawToadKing, spirit, {stands, inhale, back, up, on, hits, rests, back, hits, hits, rests, stands}}},
    {109,
     {DrawDrumBear,
      spirit,
      {stands, inhale, rests, hits, back, up, up, back, hits, rests, back, hits, rests}}},
};

Animation Draw(const Kind &kind) {
    Animation animation;
    // Holds the frame at which each posture was first drawn, or -1. In entry 102, hits comes at
    // frames 3 and 4, so 4 repeats 3; the 41 frames of entry 100 need only seven pictures.
    std::vector<int> seen(kind.postures.size(), -1);
    const std::size_t count = kind.frames.empty() ? kind.postures.size() : kind.frames.size();
    for (std::size_t frame = 0; frame < count; ++frame) {
        const std::size_t number = kind.frames.empty() ? frame : kind.frames[frame];
        if (seen[number] >= 0) {
            animation.Repeat(seen[number]);
            continue;
        }
        seen[number] = static_cast<int>(frame);
        const Posture &posture = kind.postures[number];
        Sketch sketch;
        kind.draw(sketch, posture);
        // The two scales multiply to 1, so what the body loses one way it gains the other. A
        // breath of -1.8 gives 0.874 and 1.144.
        const float squash = 1 + 0.07f * posture.breath;
        sketch.Stand(posture.lean, 1 / squash, squash);
        // Whoever has fallen over lies on the ground, not in it.
        const float below = posture.face == Posture::dizzy ? sketch.Around().bottom * 0.6f : 0;
        // `below` has to be measured after Stand has changed the sketch and before the sketch is
        // moved away. A bottom of 10 gives 6, a negative one 0.
        animation.Add(std::move(sketch), std::max(0, static_cast<int>(below)));
    }
    animation.sequence = {0, 1};
    return animation;
}

}  // namespace

std::vector<int> MonsterIds() {
    std::vector<int> ids;
    // The map is sorted, so the ids come out ascending. DrawMonster still accepts the two left out
    // here.
    for (const auto &[id, kind] : kinds)
        if (id != sentMonster && id != bigMonster) ids.push_back(id);
    return ids;
}

Animation DrawMonster(int id) {
    return Draw(kinds.at(id));
}

Picture DrawMonsterIcon(int id, int size) {
    // Asked first, because kinds has no entries for these numbers.
    static const std::map<int, DrawCreature> large{
        {70, DrawGuardian}, {71, DrawToadKing}, {72, DrawDrumBear}};
    Sketch sketch;
    (large.contains(id) ? large.at(id) : kinds.at(id).draw)(sketch, still);
    const Extent whole = sketch.Around();
    // The longer side decides: at size 32, a sketch of 40 by 20 is scaled by 31 / 40 = 0.775 to 31
    // by 15.5.
    const float room = static_cast<float>(size) - 1,
                scale = room / std::max(whole.right - whole.left, whole.bottom - whole.top);
    sketch.Stand(0, scale, scale);
    // Measured anew, as Stand has changed the extent. An extent from -15.5 to 15.5 starts the icon
    // at (0 - 31) / 2, rounded to -16; the pixel held back in `room` leaves space for that
    // rounding.
    const Extent shown = sketch.Around();
    return sketch.Painted(static_cast<int>(std::lround((shown.left + shown.right - room) / 2)),
                          static_cast<int>(std::lround((shown.top + shown.bottom - room) / 2)), size, size,
                          Strip::scale);
}

std::vector<int> BossIds() {
    std::vector<int> ids;
    for (const auto &[id, kind] : bosses) ids.push_back(id);
    return ids;
}

Animation DrawBoss(int effect) {
    Animation animation = Draw(bosses.at(effect));
    constexpr int trail = 103;  // it also flies along when the spirit dashes
    if (effect == trail) animation.sequence = {2, 2, 3, 3, 5, 5, 6, 6};
    return animation;
}

std::vector<std::vector<int>> BigMonsterTables() {
    constexpr int tables = 17, blows = 11;
    const std::vector<int> stand{0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 1, 1};
    // Frame numbers of the big monster: it draws back, hits, then rests. In its entry 7 and 8
    // repeat the pictures of 4 and 5.
    const std::vector<int> stamp{4, 4, 4, 4, 4, 4, 2, 2, 5, 5, 5, 5, 5, 6, 6, 6},
        snap{7, 7, 7, 7, 7, 4, 4, 4, 8, 8, 8, 8, 6, 6, 6, 6};
    // Every table begins as stand; 0 and 14 are not replaced below and stay so.
    std::vector<std::vector<int>> all(tables, stand);
    all[1] = {1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 3, 3, 3, 3, 3, 2, 2, 2, 2, 2};
    // Fills tables 2 to 12, stamp for the even ones and snap for the odd.
    for (int blow = 0; blow < blows; ++blow) all[2 + blow] = blow % 2 ? snap : stamp;
    all[13] = {10, 10, 10, 10, 11};
    // Round brackets give eleven entries of 9; braces would give the two entries 11 and 9.
    all[15] = std::vector<int>(blows, 9);    // the step that hits
    all[16] = std::vector<int>(blows, 102);  // what is seen on those it hits
    return all;
}

}  // namespace art
