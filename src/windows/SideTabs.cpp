/*
 * Places a column of tabs by their number, counted from 0 at the top. Images take the full width,
 * but captions and taps go by the part that sticks out of the window, so the window must be
 * painted after the tabs.
 */
#include "windows/SideTabs.h"

#include <algorithm>

#include "gfx/BitmapFont.h"
#include "gfx/Image.h"

SideTabs::SideTabs(const Sheet::Box &window, const Sheet::Box &first, int distance)
    : first(first), usualDistance(distance), hidden(window.x + window.width - first.x) {}

void SideTabs::SetCount(int count) {
    // With the first at 220 and 73 high, 787 units are left: ten tabs stand at most 787 / 9 = 87
    // apart. A count of 0 or 1 divides by 1.
    distance = std::min(usualDistance, (Sheet::height - first.y - first.height) / std::max(count - 1, 1));
}

void SideTabs::LoadImages(const std::string &plain, const std::string &selected) {
    plainImage = Sheet::Load(plain);
    selectedImage = Sheet::Load(selected);
}

Sheet::Box SideTabs::SeenPartOf(int tab) const {
    return {first.x + hidden, first.y + distance * tab, first.width - hidden, first.height};
}

void SideTabs::Paint(GraphicsContext &g, int tab, std::string_view caption, bool isSelected) const {
    constexpr int margins = 16;
    const Sheet::Box seen = SeenPartOf(tab);
    Sheet::Draw(g, isSelected ? selectedImage : plainImage, {first.x, seen.y, first.width, first.height});
    Sheet::WriteInMiddle(g, BitmapFont::fontBoldWhite, caption, seen, seen.width - margins);
}

bool SideTabs::IsTapped(int tab) const {
    return Sheet::IsTapped(SeenPartOf(tab));
}
