/*
 * Moves and draws short texts and the sparks of a hit, in a fixed number of places. A travel or
 * age of -1 marks a free place; Add and ClaimEffectSlot fill one, and Update frees it when its
 * time is over. A text flies until its travel exceeds its limit, then stands still to be read.
 * Painting only reads this state.
 */
#include "world/FlyingTexts.h"

#include <algorithm>
#include <fmt/format.h>

#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "world/Camera.h"

namespace {

struct FlyingStyle {
    // References, so the table also sees fonts that are assigned after it was set up.
    const Ref<BitmapFont> &font;
    const Ref<BitmapFont> &border;
};
const Ref<BitmapFont> noBorder;
// Indexed by Kind, so the rows must keep the order of that enum.
const FlyingStyle flyingStyles[] = {
    /* Damage    */ {BitmapFont::fontOutlineOrange, noBorder},
    /* OwnDamage */ {BitmapFont::fontOutlineRed, noBorder},
    /* Critical  */ {BitmapFont::fontOutlineYellow, BitmapFont::fontOutlineBlack},
    /* Miss      */ {BitmapFont::fontOutlineWhite, BitmapFont::fontGrey},
    /* OwnMiss   */ {BitmapFont::fontOutlineWhite, BitmapFont::fontOutlineBlack},
    /* Hp        */ {BitmapFont::fontOutlineRed, BitmapFont::fontOutlineBlack},
    /* Mp        */ {BitmapFont::fontOutlineBlue, BitmapFont::fontOutlineBlack},
    /* Power     */ {BitmapFont::fontOutlineGreen, noBorder},
    /* Gold      */ {BitmapFont::fontOutlineYellow, noBorder},
    /* Gems      */ {BitmapFont::fontOutlineGreen, noBorder},
    /* Rubies    */ {BitmapFont::fontOutlineRed, noBorder},
    /* Hint      */ {BitmapFont::fontOutlineWhite, BitmapFont::fontGrey},
};

constexpr int lineHeight = 10;

}  // namespace

Table<FlyingTexts::Text, 5> FlyingTexts::texts;
Table<FlyingTexts::Spark, 2> FlyingTexts::sparks;
static Table<Ref<Image>, 3> sparkImages;

// Update stops a text only once it is past the limit, hence one more dy. From y 100 with limit 10
// and dy -5 it rests at 85, and the answer stays the same all through the flight.
int FlyingTexts::Text::RestingY() const {
    const int left = travelLimit + std::abs(dy) - travel;
    return dy < 0 ? y - left : y + left;
}

bool FlyingTexts::Text::WillCover(const Text &other) const {
    return other.travel != -1 && std::abs(x - other.x) < halfWidth + other.halfWidth &&
           std::abs(RestingY() - other.RestingY()) < lineHeight;
}

// Each rises to where it can be read.
void FlyingTexts::Add(const std::string &text, int x, int y, int dx, int direction, Kind kind) {
    constexpr int rise = 5;
    const auto slot = std::ranges::find(texts, -1, &Text::travel);
    if (slot == texts.end()) return;
    Text added{text, x, y, dx, direction < 0 ? -rise : rise, kind, 0, lineHeight, 0};
    // Needed before the search below, as WillCover compares widths.
    added.halfWidth = flyingStyles[kind].font->GetWidth(text) / 2;
    // If another text at the same x rests at 85 and this one would too, the limit grows from 10 to
    // 20 and it rests at 75, a full line higher. Comparing resting places, not present ones, also
    // keeps texts apart that are still flying.
    while (std::ranges::any_of(texts, [&](const Text &other) { return added.WillCover(other); }))
        added.travelLimit += rise;
    *slot = added;
}

void FlyingTexts::Update() {
    constexpr int holdSteps = 25, sparkSteps = 5;
    for (Text &text : texts) {
        if (text.travel == -1) continue;
        if (text.travel > text.travelLimit) {
            // The defaults bring back travel -1, which frees the place.
            if (++text.holdTicks >= holdSteps) text = {};
            continue;
        }
        text.travel += std::abs(text.dy);
        text.x += text.dx;
        text.y += text.dy;
    }
    for (Spark &spark : sparks) {
        if (spark.age == -1) continue;
        spark.x += spark.direction * 4;
        --spark.y;
        // Ages 0 to 5 are shown; the sixth update frees the place.
        if (++spark.age > sparkSteps) spark.age = -1;
    }
}

void FlyingTexts::Paint(GraphicsContext &g) {
    for (const Text &text : texts) {
        if (text.travel == -1 || !Camera::Sees(text.x, text.y)) continue;
        const auto &[font, border] = flyingStyles[text.kind];
        font->DrawStringBordered(g, text.text, text.x, text.y, BitmapFont::AlignCenter, border);
    }
}

bool FlyingTexts::ClaimEffectSlot(int x, int y, int direction) {
    // If the first place is taken, the second is tried; if that is busy too, the caller gets
    // false.
    Spark &spark = sparks[sparks[0].age == -1 ? 0 : 1];
    if (spark.age != -1) return false;
    spark = {0, x, y, direction};
    return true;
}

void FlyingTexts::PaintEffectSlots(GraphicsContext &g) {
    for (const Spark &spark : sparks) {
        if (spark.age == -1) continue;
        // Each picture lasts two steps: ages 0 and 1 show the first, 2 and 3 the second, 4 and 5
        // the third.
        const Ref<Image> &image = sparkImages[spark.age / 2 % 3];
        g.DrawRegion(image, 0, 0, GraphicsContext::GetImageWidth(image),
                     GraphicsContext::GetImageHeight(image), spark.direction == 1 ? 0 : 2, spark.x, spark.y,
                     AnchorCombos::Centre);
    }
}

void FlyingTexts::LoadImages() {
    for (int i = 0; i < 3; ++i)
        if (!sparkImages[i]) sparkImages[i] = PackagedImages::Load(fmt::format("/e/sp{}.png", i));
    for (Spark &spark : sparks) spark.age = -1;
}
