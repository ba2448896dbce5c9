#include "practice/art/monsters/Monsters.h"

#include <algorithm>
#include <map>

#include "practice/art/monsters/Creature.h"

namespace art {
namespace {

using Postures = std::vector<Posture>;

// The game knows what the frames mean: standing and breathing, walking, a blow, a shot, pain. The last one is
// also how it lies there in the end.
const Posture still{}, breathes{.breath = -0.5f, .step = 0.5f}, walks{.breath = 0.4f},
    walksOn{.breath = -0.5f, .step = -0.8f};
const Posture drawsBack{.face = Posture::angry, .breath = -0.9f, .lean = -0.14f, .reach = -0.8f};
const Posture strikes{.face = Posture::angry, .breath = 0.5f, .lean = 0.2f, .reach = 1, .mouth = 0.9f};
const Posture recovers{.face = Posture::angry, .lean = 0.06f, .reach = 0.4f, .mouth = 0.3f};
const Posture inhales{.face = Posture::shut, .breath = 0.8f, .lean = -0.12f, .reach = -0.5f};
const Posture spits{.face = Posture::angry, .breath = -0.7f, .lean = 0.12f, .reach = 0.3f, .mouth = 1};
const Posture isHurt{.face = Posture::shut, .breath = -1, .lean = -0.16f, .mouth = 0.5f};
const Posture fallsOver{.face = Posture::dizzy, .breath = 0.3f, .lean = -1.05f, .mouth = 0.3f};

const Postures twelve{still,    breathes, walks, walksOn,  drawsBack, strikes,
                      recovers, inhales,  spits, recovers, isHurt,    fallsOver};
const Postures sixteen{still,   breathes, breathes, walks,    walksOn,  drawsBack, drawsBack, drawsBack,
                       strikes, strikes,  strikes,  recovers, recovers, inhales,   spits,     fallsOver};
const Postures six{still, breathes, walks, drawsBack, strikes, recovers};

struct Kind {
    DrawCreature draw;
    const Postures &postures;
    float size = 1;
};
const std::map<int, Kind> kinds{
    {0, {DrawScarecrow, twelve}}, {1, {DrawSnail, twelve}},    {2, {DrawHedgehog, twelve}},
    {3, {DrawFowl, twelve}},      {4, {DrawMushroom, twelve}}, {5, {DrawBat, twelve}},
    {6, {DrawGull, twelve}},      {7, {DrawCrab, twelve}},     {58, {DrawCalf, sixteen}},
    {73, {DrawFox, twelve}},      {76, {DrawFlytrap, six}},
};

}  // namespace

std::vector<int> MonsterIds() {
    std::vector<int> ids;
    for (const auto &[id, kind] : kinds) ids.push_back(id);
    return ids;
}

Animation DrawMonster(int id) {
    const Kind &kind = kinds.at(id);
    Animation animation;
    for (const Posture &posture : kind.postures) {
        Sketch sketch;
        kind.draw(sketch, posture);
        const float squash = 1 + 0.07f * posture.breath;
        sketch.Stand(posture.lean, kind.size / squash, kind.size * squash);
        // Whoever has fallen over lies on the ground, not in it.
        const float below = posture.face == Posture::dizzy ? sketch.Around().bottom * 0.6f : 0;
        animation.Add(std::move(sketch), std::max(0, static_cast<int>(below)));
    }
    animation.sequence = {0, 1};
    return animation;
}

}  // namespace art
