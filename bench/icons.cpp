// What icons cost in each picture once they are there, beside the same regions straight through SDL; and what
// one costs in the picture where it first shows, beside decoding it.

#include "actors/SmallImageCache.h"
#include "bench/Frames.h"
#include "core/RecordStore.h"
#include "gfx/GraphicsContext.h"
#include "host/Files.h"

namespace {

constexpr int icons = 200, shown = 3000;

// As after an earlier run: every icon has its record.
class KeptIcons {
public:
    KeptIcons() {
        host::Files::SetDataFolder(folder);
        GraphicsContext::zoom = 2;
        Bytes checks;
        for (int id = 0; id < icons; ++id) {
            const Bytes png = Ball(id).ToPng();
            checks.push_back(static_cast<std::uint8_t>(png.size() % 127));
            RecordStore::SaveData("2Small" + std::to_string(id), png);
        }
        SmallImageCache::SetSizeChecks(checks);
    }
    ~KeptIcons() { std::filesystem::remove_all(folder); }

private:
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "bench-icons";
};

void Icons(benchmark::State &state, Kind kind) {
    const KeptIcons kept;
    const auto places = Places(shown);
    Frames(state, kind, Floor(kind, shown, side, side), [&] {
        GraphicsContext g;
        for (int i = 0; i < shown; ++i)
            SmallImageCache::DrawSmallImage(g, i % icons, static_cast<int>(places[i].x) / 2,
                                            static_cast<int>(places[i].y) / 2, 0, 0);
    });
}

void Decode(benchmark::State &state) {
    const Bytes png = Ball(1).ToPng();
    for (auto _ : state) benchmark::DoNotOptimize(host::Pixels::FromPng(png));
}

void Load(benchmark::State &state) {
    const KeptIcons kept;
    const Bytes png = Ball(1).ToPng();
    const Bytes checks{0, static_cast<std::uint8_t>(png.size() % 127)};
    for (auto _ : state) {
        SmallImageCache::SetSizeChecks(checks);
        if (!SmallImageCache::LoadSmallImage(1)) state.SkipWithError("it isn't there");
    }
}

}  // namespace

MEASURE(Icons, card, Card);
MEASURE(Icons, memory, Memory);
BENCHMARK(Decode);
BENCHMARK(Load);

int main(int count, char **arguments) {
    return Measure(count, arguments);
}
