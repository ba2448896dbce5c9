// What a picture full of text costs, beside as many plain regions of one texture, and what breaking a long
// text into lines costs, beside measuring it once.

#include <string>

#include "bench/Frames.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "host/Painter.h"
#include "host/Resources.h"
#include "tests/support/Places.h"

namespace {

// The floor draws labels * letters = 6,000 regions. Nothing derives `letters` from `text`, so the
// two have to be changed together.
constexpr int labels = 200, letters = 30;
constexpr int letterWidth = 8, letterHeight = 13;  // as wide and high as their ink
const std::string text = "Chiêu thức cấp 7: 1.234 sức mạnh";

void Host(benchmark::State &state, Kind kind) {
    host::Resources::SetFolder(places::resources);
    const auto font = host::Font::Default();
    if (!font) return state.SkipWithError("no font is packaged");
    const auto places = Places(labels);
    Frames(state, kind, Floor(kind, labels * letters, letterWidth, letterHeight), [&] {
        for (const host::Point &place : places)
            host::Painter::Label(*font, text, {place.x, place.y, 0, 0}, host::Align::Left, host::white);
    });
}

// The folder and the zoom are in place before the fonts load. Each benchmark that uses BitmapFont
// calls this itself, because the cases differ in zoom.
void LoadFonts(int zoom) {
    host::Resources::SetFolder(places::resources);
    GraphicsContext::zoom = zoom;
    BitmapFont::LoadFonts();
}

// As the game does it: some alignment, a clip, with or without an outline.
void Game(benchmark::State &state, Kind kind, int zoom, bool outlined) {
    LoadFonts(zoom);
    const auto places = Places(labels);
    // The floor covers the letters once, with or without an outline, so the price of the outline
    // shows in the "floor" counter.
    Frames(state, kind, Floor(kind, labels * letters, letterWidth, letterHeight), [&] {
        GraphicsContext g;
        // Clip and positions are in logical pixels, so both are divided by the zoom: 1152 by 660
        // becomes 576 by 330 at zoom 2.
        g.SetClip(0, 0, width / zoom, height / zoom);
        for (const host::Point &place : places)
            BitmapFont::fontBoldWhite->DrawStringBordered(
                g, text, static_cast<int>(place.x) / zoom, static_cast<int>(place.y) / zoom,
                BitmapFont::AlignCenter, outlined ? BitmapFont::fontBoldBrown : nullptr);
    });
}

// A hundred copies of 32 characters and a space make 3,300; in bytes it is longer, as UTF-8 needs
// two or three for the accented letters.
std::string LongText() {
    std::string longText;
    for (int i = 0; i < 100; ++i) longText += text + ' ';
    return longText;
}

// The baseline for SplitLines: same text, same font, same zoom. DoNotOptimize keeps the compiler
// from dropping a call whose result nobody reads.
void MeasureOnce(benchmark::State &state) {
    LoadFonts(2);
    const std::string longText = LongText();
    for (auto _ : state) benchmark::DoNotOptimize(BitmapFont::fontWhite->GetWidth(longText));
}

void SplitLines(benchmark::State &state) {
    LoadFonts(2);
    const std::string longText = LongText();
    for (auto _ : state) benchmark::DoNotOptimize(BitmapFont::fontWhite->SplitLines(longText, 200));
}

}  // namespace

MEASURE(Host, card, Card);
MEASURE(Game, card_zoom1, Card, 1, false);
MEASURE(Game, card_zoom2, Card, 2, false);
MEASURE(Game, card_zoom2_outlined, Card, 2, true);
MEASURE(Host, memory, Memory);
MEASURE(Game, memory_zoom2, Memory, 2, false);
BENCHMARK(MeasureOnce)->Unit(benchmark::kMicrosecond);
BENCHMARK(SplitLines)->Unit(benchmark::kMicrosecond);

int main(int count, char **arguments) {
    return Measure(count, arguments);
}
