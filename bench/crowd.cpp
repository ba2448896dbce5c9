// What a crowded map costs: a picture of it, beside as many bare rectangles that cover as much, and a step.

#include <cmath>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/effects/TargetEffect.h"
#include "bench/Frames.h"
#include "practice/server/Content.h"
#include "tests/support/WorldTest.h"
#include "world/SpineDragon.h"
#include "world/World.h"

namespace {

// A hundred players and sixty monsters in one view, among trees and falling leaves, thirty with an effect.
class Crowd : public WorldTest {
public:
    Crowd();
    ~Crowd() override {
        for (const auto &person : crowd) person->zone->Leave(*person);
    }

    static void Paint() {
        GraphicsContext g;
        PaintAll(g);
    }
    using CanvasTest::Step;

private:
    static constexpr int place = 2, left = 250, view = 560, people = 100, monsters = 60, effects = 30,
                         seconds = 5;
    static constexpr int shown[] = {11, 60, 104};

    void TestBody() override {}

    // The people in the zone are owned here, so the destructor has each of them leave before this
    // vector frees them.
    std::vector<std::unique_ptr<practice::Person>> crowd;
};

Crowd::Crowd() {
    practice::Zone &zone = world.GetZone(place, practice::Zone::numbers[0]);
    // Spreads `count` of them evenly over the view: monster 30 of 60 stands at 250 + 560 * 30 / 60
    // = 530. Dividing first would give 0 for every one of them.
    const auto ground = [&](int number, int count) {
        return zone.place.GroundBelow({left + view * number / count, 16 * land::tileSize});
    };
    zone.monsters.clear();
    for (int i = 0; i < monsters; ++i) {
        const practice::MonsterKind &kind = practice::MonsterKinds()[i % 4];
        zone.monsters.push_back({&kind, 1, ground(i, monsters), kind.hp});
    }
    for (int i = 0; i < people; ++i) {
        crowd.push_back(
            std::make_unique<practice::Person>(world.NewId(), fmt::format("Bạn {}", i), i % 3, 27 + i % 4));
        crowd.back()->at = ground(i, people);
        zone.Enter(*crowd.back());
    }
    Enter(place, ground(1, 2));
    // The qualifier is needed: plain `Step` means CanvasTest's here. The world gets 5 * 60 = 300
    // steps to fill before it is counted.
    WorldTest::Step(seconds * 60);
    // The three effects take turns; with fewer than thirty characters the loop ends early.
    for (int i = 0; i < effects && i < World::characters.Size(); ++i)
        TargetEffect::StartOn(shown[i % std::size(shown)], World::characters.ElementAt(i), seconds * 60);
    if (World::characters.Size() < people || World::monsters.Size() < monsters)
        throw std::runtime_error("the map isn't crowded");
}

// One picture is drawn and counted first, since the floor needs to know how many pieces to draw
// and how large. Its renderer is closed and its window gone before Frames opens its own.
void Picture(benchmark::State &state, Kind kind) {
    host::Canvas::Counters drawn;
    {
        Window window;
        host::Renderer::Open(window.window, kind == Card);
        host::Renderer::BeginPicture(width, height);
        Crowd::Paint();
        host::Renderer::EndPicture();
        drawn = host::Renderer::GetCanvas().Count();
        host::Renderer::Close();
    }
    if (drawn.pieces == 0) return state.SkipWithError("nothing was drawn on a card");
    // The side of a square with the average area: 90,000 pixels in 100 pieces are 900 each, so 30
    // by 30.
    const int across = static_cast<int>(std::lround(std::sqrt(drawn.area / drawn.pieces)));
    Frames(state, kind, Floor(kind, drawn.pieces, across, across), Crowd::Paint);
    state.counters["pieces"] = drawn.pieces;
}

// The largest dragon fills the sky over them.
void Dragon(benchmark::State &state, Kind kind) {
    constexpr int untilItRests = 400;
    const Player &player = *Player::Me();
    if (!SpineDragon::PlaySummon(player.x, player.y, SpineDragon::Splendour))
        return state.SkipWithError("there is no dragon");
    for (int i = 0; i < untilItRests; ++i) SpineDragon::Step();
    Picture(state, kind);
    // The benchmarks share one world, so the dragon mustn't stay for the next.
    SpineDragon::Hide();
}

void Step(benchmark::State &state) {
    for (auto _ : state) Crowd::Step();
}

}  // namespace

MEASURE(Picture, card, Card);
MEASURE(Dragon, card, Card);
BENCHMARK(Step)->Unit(benchmark::kMicrosecond);

// The benchmarks are registered before main but run inside Measure, so the crowd has to live until
// that returns.
int main(int count, char **arguments) {
    const Crowd crowd;
    return Measure(count, arguments);
}
