/*
 * Draws the flying texts of a fixed table of five, each centred on its position, in the font and
 * border that its kind selects.
 */
#include "screens/FlyingTexts.h"

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "world/Camera.h"

namespace {

// How each kind of flying text looks.
struct FlyingStyle {
    // References to the font variables, not copies: the table is built at program start and must
    // see fonts that are assigned later.
    const Ref<BitmapFont> &font;
    const Ref<BitmapFont> &border;
};
// An empty font for the styles without a border; it has to outlive the table that refers to it.
const Ref<BitmapFont> noBorder;
// The kind is the index, so the order matters: 0 is red without a border, 10 blue with a black
// one.
const FlyingStyle flyingStyles[] = {
    {BitmapFont::fontOutlineRed, noBorder},
    {BitmapFont::fontOutlineYellow, noBorder},
    {BitmapFont::fontOutlineGreen, noBorder},
    {BitmapFont::fontOutlineYellow, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineWhite, BitmapFont::fontGrey},
    {BitmapFont::fontOutlineOrange, noBorder},
    {BitmapFont::fontOutlineYellow, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineWhite, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineGreen, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineRed, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineBlue, BitmapFont::fontOutlineBlack},
};

}  // namespace

Table<FlyingTexts::Text, 5> FlyingTexts::texts;
Table<FlyingTexts::Spark, 2> FlyingTexts::sparks;

// Not built yet.
void FlyingTexts::Add(const std::string &text, int x, int y, int dx, int direction, int kind) {}

// Not built yet.
void FlyingTexts::Update() {}

void FlyingTexts::Paint(GraphicsContext &g) {
    for (const Text &text : texts) {
        bool isKnown = text.kind >= 0 && text.kind < std::ssize(flyingStyles);
        // A travel of -1 marks an entry not to be drawn. The kind is checked before it is used as
        // an index.
        if (text.travel == -1 || !isKnown || !Camera::Sees(text.x, text.y)) continue;
        const auto &[font, border] = flyingStyles[text.kind];
        font->DrawStringBordered(g, text.text, text.x, text.y, BitmapFont::AlignCenter, border);
    }
}

// Not built yet.
bool FlyingTexts::ClaimEffectSlot(int x, int y, int direction) {
    return {};
}

// Not built yet.
void FlyingTexts::PaintEffectSlots(GraphicsContext &g) {}

// Not built yet.
void FlyingTexts::LoadImages() {}

// Not built yet.
void FlyingTexts::Clear() {}
