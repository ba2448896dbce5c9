/*
 * Paints a thing in a grid cell or a list row, from its template and its options. Both ways share
 * the icon painting, which lays star, running dots and quantity over the icon. A cell then gets
 * its seals on top, while a row paints its ground and square first, then its words, whose width
 * shrinks by what the seals take. Nothing about an item is kept between calls; the shared state is
 * the pictures, loaded at first use. The helpers read the item's template without asking, so
 * PaintInCell and PaintRow must check it first.
 */
#include "actors/items/ItemPainter.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/SmallImageCache.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemText.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "ui/ListColours.h"

namespace {

constexpr int rowStars = 7;  // more run around the thing as dots

// Loaded when a thing first needs it.
class Badge {
public:
    Badge(std::string name) : name(std::move(name)) {}
    // The tables below turn literals into badges implicitly, and C++ allows one user-defined
    // conversion there. By way of std::string alone it would take two.
    Badge(const char *name) : Badge(std::string(name)) {}
    const Ref<Image> &Picture() {
        if (!wasSought) picture = PackagedImages::LoadMain(name);
        wasSought = true;
        return picture;
    }

private:
    std::string name;
    // Kept apart from `picture`, so that a search that brought nothing isn't repeated with every
    // paint.
    bool wasSought = false;
    Ref<Image> picture;
};

// Some options show as a seal: a sign on a plate in a cell, on a ribbon in a row.
struct Seal {
    int option;
    Badge sign;
    // Without a plate a seal is left out of cells altogether; without a ribbon a row still shows
    // its sign.
    bool hasPlate, hasRibbon;
};
Badge plate("o_0"), ribbon("o_00");
// Not const, since painting fills in the pictures. Signs are drawn over each other at one place,
// so with several seals a later entry covers an earlier one.
Seal seals[] = {
    {34, "o_1", true, true},     {35, "o_2", true, true},      {36, "o_3", true, true},
    {225, "o_4", true, true},    {241, "22641", false, false}, {242, "22642", false, true},
    {243, "22643", false, true}, {244, "22644", false, true},  {245, "22645", false, true},
    {246, "22646", false, true}, {247, "22647", false, true},
};

// One of them is counted, and shows for what part of the body it is.
constexpr int counted = 206;
// A row picks one by the template's type, 0 to 3; a cell takes the first for every type.
Badge countedSigns[] = {"o_5", "o_6", "o_7", "o_8"};

void PaintSealsInCell(GraphicsContext &g, const Item &item, const Box &cell) {
    const int bottom = cell.y + cell.height;
    const auto paint = [&](Badge &sign) {
        g.DrawImage(plate.Picture(), cell.x, bottom, AnchorCombos::BottomLeft);
        g.DrawImage(sign.Picture(), cell.x, bottom, AnchorCombos::BottomLeft);
    };
    for (Seal &seal : seals)
        if (seal.hasPlate && item.HasOption(seal.option)) paint(seal.sign);
    if (item.HasOption(counted)) paint(countedSigns[0]);
}

// At the row's right end. Returns how much room they take there.
int PaintSealsInRow(GraphicsContext &g, const Item &item, int right, int bottom) {
    constexpr int ribbonLift = 12, signLift = 19, countRoom = 14;
    int room = 0;
    for (Seal &seal : seals) {
        if (!item.HasOption(seal.option)) continue;
        if (seal.hasRibbon)
            g.DrawImage(ribbon.Picture(), right, bottom - ribbonLift, AnchorCombos::BottomRight);
        g.DrawImage(seal.sign.Picture(), right, bottom - signLift, AnchorCombos::BottomRight);
        // Assigned, not added up: the signs share one place, so the last one drawn decides.
        room = GraphicsContext::GetImageWidth(seal.sign.Picture()) + 2;
    }
    const auto count = item.FindOption(counted);
    const int part = item.itemTemplate->type;
    // This keeps `part` within both tables that it indexes. `fonts` has to stay as long as
    // `countedSigns`.
    if (!count || part < 0 || part >= std::ssize(countedSigns)) return room;
    const Ref<BitmapFont> *fonts[] = {&BitmapFont::fontBoldRed, &BitmapFont::fontBoldBlue,
                                      &BitmapFont::fontBoldGreen, &BitmapFont::fontBoldYellow};
    const Ref<Image> &sign = countedSigns[part].Picture();
    g.DrawImage(sign, right, bottom - 1, AnchorCombos::BottomRight);
    (*fonts[part])
        ->DrawString(g, std::to_string(*count), right - GraphicsContext::GetImageWidth(sign),
                     bottom - GraphicsContext::GetImageHeight(sign), BitmapFont::AlignRight);
    // The number stands to the left of its sign, and a fixed width is set aside for it, whatever
    // its digits take.
    return GraphicsContext::GetImageWidth(sign) + countRoom;
}

// ---- Stars.

// A star with the number of places for stars. It turns when some of them are filled.
void PaintStarPlaces(GraphicsContext &g, const Item &item, const Box &cell) {
    constexpr int kinds = 9, frames = 5, framesPerSecond = 8;
    // Filled once, with names only; each picture loads when its frame is first shown. The order is
    // kind by kind, five frames each, which the index below relies on.
    static Array<Badge> turning = [] {
        Array<Badge> pictures;
        for (int kind = 1; kind <= kinds; ++kind)
            for (int frame = 0; frame < frames; ++frame)
                pictures.emplace_back(fmt::format("star9_c{}_{}", kind, frame));
        return pictures;
    }();
    static Badge still("starCH");
    const auto places = item.FindOption(ItemOption::StarPlaces);
    if (!places) return;

    // A frame lasts 125 units of the clock: at 1400 it is 11200 / 1000 = 11, and 11 % 5 gives
    // frame 1.
    const int frame = static_cast<int>(GameTime::now * framesPerSecond / 1000 % frames);
    // More than nine places use the ninth kind, though the number drawn stays true: 12 places at
    // frame 2 take picture (9 - 1) * 5 + 2 = 42.
    const Ref<Image> &star = item.HasOption(ItemOption::Stars)
                                 ? turning[(std::clamp(*places, 1, kinds) - 1) * frames + frame].Picture()
                                 : still.Picture();
    // About half of the shorter side, but no less than 8: a cell of 28 by 28 gets a star of 13, in
    // its lower right corner.
    const int size = std::max(std::min(cell.width, cell.height) * 49 / 100, 8);
    const int right = cell.x + cell.width, top = cell.y + cell.height - size;
    g.DrawImageScaledClipped(star, right - size, top, size, size);
    const BitmapFont &font = *BitmapFont::fontWhite;
    font.DrawStringOutlined(g, std::to_string(*places), right - size / 2,
                            top + (size - font.GetHeight()) / 2 + 1, BitmapFont::AlignCenter,
                            BitmapFont::fontBoldBrown);
}

// Where a dot is that has run so far around a rectangle, clockwise from its upper left corner. It stays
// within.
std::pair<int, int> AlongEdge(int way, int width, int height, int size) {
    // `way` must lie from 0 up to the full way round. With a 10 by 10 box and a dot of 2, way 9
    // gives (8, 0), 13 gives (8, 3), 25 gives (3, 8) and 35 gives (0, 3). The limits make a dot
    // wait in a corner rather than stick out.
    const int right = width - size, bottom = height - size;
    if (way < width) return {std::min(way, right), 0};
    way -= width;
    if (way < height) return {right, std::min(way, bottom)};
    way -= height;
    if (way < width) return {std::max(right - way, 0), bottom};
    return {0, std::max(bottom - (way - width), 0)};
}

// Trains of dots run around what has many stars, more of them for each star.
void PaintRunningDots(GraphicsContext &g, const Item &item, const Box &cell) {
    // The first dot leads a train; those that follow are smaller and darker.
    struct Dot {
        int size, white, yellow, red;
    };
    static constexpr Dot dots[] = {{2, 0xFFFFFF, 0xFFFC00, 0xFF0000},
                                   {1, 0xE4E4E5, 0xE5D800, 0xE50000},
                                   {1, 0xCDCECF, 0xC0CC00, 0xCC0000}};
    constexpr int mostLongTrains = 4, behind = 4;
    // The first seven stars bring no train: 9 stars make 2.
    const int trains = item.FindOption(ItemOption::Stars).value_or(0) - rowStars;
    const int edge = 2 * (cell.width + cell.height);
    // More trains than steps around the edge would make their spacing 0. An empty cell ends here
    // too, so the remainders below never divide by zero.
    if (trains <= 0 || trains > edge) return;
    const int length = trains > mostLongTrains ? 2 : 3;
    for (int train = 0; train < trains; ++train) {
        for (int i = 0; i < length; ++i) {
            const Dot &dot = dots[i];
            // Trains are spread evenly and move one pixel per game step. The added `edge` makes up
            // for the dots behind: at step 0 the third dot of the first train would otherwise be
            // at -8, and its remainder would be negative.
            const int way = train * (edge / trains) + GameTime::stepCount % edge - behind * i + edge;
            const auto [x, y] = AlongEdge(way % edge, cell.width, cell.height, dot.size);
            g.SetColor(trains == 1 ? dot.yellow : trains == 2 ? dot.red : dot.white);
            g.FillRect(cell.x + x, cell.y + y, dot.size, dot.size);
        }
    }
}

void PaintQuantity(GraphicsContext &g, const Item &item, int right, int bottom, int room) {
    if (item.quantity <= 1) return;
    const BitmapFont &font = *BitmapFont::fontYellow;
    font.DrawStringOutlined(g, ItemPainter::CountText(item.quantity, room), right, bottom - font.GetHeight(),
                            BitmapFont::AlignRight, BitmapFont::fontPlain);
}

// The icon goes first, since the star, the dots and the number lie over it.
void PaintIcon(GraphicsContext &g, const Item &item, const Box &cell) {
    SmallImageCache::DrawSmallImage(g, item.itemTemplate->iconId, cell.x + cell.width / 2,
                                    cell.y + cell.height / 2, 0, AnchorCombos::Centre);
    PaintStarPlaces(g, item, cell);
    PaintRunningDots(g, item, cell);
    PaintQuantity(g, item, cell.x + cell.width - 1, cell.y + cell.height + 1, cell.width);
}

// ---- Rows.

// Behind the icon: the colour of the thing's level.
int SquareColour(const Item &item) {
    static constexpr int none = ListColours::square, blue = 0x135D9A, green = 0x2A8600, purple = 0x6C0099,
                         orange = 0xBF4E02, gold = 0xCAA200, red = 0xB10000;
    static constexpr int colours[] = {none, blue, green, green, purple, purple, orange, orange, gold, red};
    const int level = item.FindOption(ItemOption::Level).value_or(0);
    // The level is the index: 4 gives purple. No level, or one above 9, leaves the plain square.
    return level > 0 && level < std::ssize(colours) ? colours[level] : none;
}

std::string OptionsOf(const Item &item) {
    std::string all;
    for (const Ref<ItemOption> &option : item.options) {
        const std::string text = ItemText::Of(*option);
        // Options without text are skipped before the comma is set, so they leave no gap in the
        // list.
        if (!text.empty()) all += (all.empty() ? "" : ", ") + text;
    }
    return all;
}

// Between the icon and what is taken at the right end. Seals stand there beside both lines.
void PaintWords(GraphicsContext &g, const Item &item, const ItemPainter::Row &row) {
    constexpr int nameY = 1, optionsY = 12, toWords = 6, margin = 2;
    // The icon's square is as wide as the row is high, so the words begin after the row's height.
    const int x = row.area.x + row.area.height + toWords, right = row.area.Right() - margin;
    auto [fromName, fromOptions] = row.taken;
    // The seals reach across both lines, so they start left of whichever line has more taken. With
    // 20 and 0 taken and seals of 18, both lines lose 38; without seals each loses only its own
    // part.
    const int beside = std::max(fromName, fromOptions);
    if (const int seals = PaintSealsInRow(g, item, right - beside, row.area.Bottom()); seals > 0)
        fromName = fromOptions = beside + seals;

    const auto write = [&](const BitmapFont &font, const std::string &text, int y, int taken) {
        font.DrawString(g, font.Fitted(text, right - x - taken), x, row.area.y + y, BitmapFont::AlignLeft);
    };
    // A thing that can't be compared counts as equal, so its options stay blue.
    const bool isWorse = !row.isWorn && item.CompareWithEquipped().value_or(0) < 0;
    write(ItemPainter::NameFont(item), ItemText::NameOf(item), nameY, fromName);
    write(isWorse ? *BitmapFont::fontRed : *BitmapFont::fontBlue, OptionsOf(item), optionsY, fromOptions);
}

}  // namespace

std::string ItemPainter::CountText(int quantity, int room) {
    constexpr struct {
        int size;
        char letter;
    } units[] = {{1'000'000'000, 'B'}, {1'000'000, 'M'}, {1'000, 'K'}};
    const std::string count = std::to_string(quantity);
    const auto fits = [room](const std::string &text) {
        return BitmapFont::fontYellow->GetWidth(text) <= room;
    };
    // The units must run from large to small, since the first that fits into the quantity is
    // taken.
    const auto *const unit = std::ranges::find_if(units, [=](auto &unit) { return quantity >= unit.size; });
    if (unit == std::end(units) || fits(count)) return count;
    // The unit is divided by ten, because ten times the quantity could overflow. Tenths are cut
    // off, not rounded: 1990 gives 19 % 10 = 9 and "1.9K", while 1050 gives 0 and so "1K".
    const int tenths = quantity / (unit->size / 10) % 10;
    const std::string whole = std::to_string(quantity / unit->size);
    const std::string precise = whole + "." + std::to_string(tenths) + unit->letter;
    // The shortest form is returned even if it is wider than `room`.
    return tenths != 0 && fits(precise) ? precise : whole + unit->letter;
}

// By what the thing has reached; the last option that says something about it decides.
const BitmapFont &ItemPainter::NameFont(const Item &item) {
    // For each option the rows must rise in `upTo`, as the first match counts: level 6 passes the
    // row up to 5 and takes the one up to 7. The rows hold addresses of the font variables, so the
    // fonts are read when a name is painted, not when the table is built.
    static constexpr struct {
        int option, upTo;
        const Ref<BitmapFont> *font;
    } rows[] = {
        {ItemOption::Quality, 1, &BitmapFont::fontBoldBrown},
        {ItemOption::Quality, 2, &BitmapFont::fontBoldBlue},
        {ItemOption::Quality, 3, &BitmapFont::fontBoldYellow},
        {ItemOption::Quality, 4, &BitmapFont::fontBoldRed},
        {ItemOption::Level, 5, &BitmapFont::fontBoldBlue},
        {ItemOption::Level, 7, &BitmapFont::fontBoldYellow},
        {ItemOption::Level, 10, &BitmapFont::fontBoldRed},
        {ItemOption::Rank, 2, &BitmapFont::fontBoldBrown},
        {ItemOption::Rank, 4, &BitmapFont::fontBoldBlue},
        {ItemOption::Rank, 6, &BitmapFont::fontBoldYellow},
        {ItemOption::Rank, 10, &BitmapFont::fontBoldRed},
    };
    const Ref<BitmapFont> *font = item.isOwnListing ? &BitmapFont::fontBoldGreen : &BitmapFont::fontDarkGreen;
    for (const Ref<ItemOption> &option : item.options) {
        const auto row = std::ranges::find_if(rows, [&](const auto &candidate) {
            return candidate.option == option->Id() && option->param >= 1 && option->param <= candidate.upTo;
        });
        // A value of 0 or one beyond the last row matches nothing and leaves the font as it was.
        if (row != std::end(rows)) font = row->font;
    }
    return **font;
}

void ItemPainter::PaintInCell(GraphicsContext &g, const Item &item, const Box &cell) {
    if (!item.itemTemplate) return;
    PaintIcon(g, item, cell);
    PaintSealsInCell(g, item, cell);
}

void ItemPainter::PaintRow(GraphicsContext &g, const Ref<Item> &item, const Row &row) {
    // The square takes the row's left end. In a row of 200 by 28 it is 28 wide, then one pixel is
    // left unpainted, and the ground fills the other 171.
    const Box &area = row.area, square{area.x, area.y, area.height, area.height};
    const bool isThere = item && item->itemTemplate;
    g.SetColor(row.isSelected ? ListColours::selectedRow : ListColours::row);
    g.FillRect(square.Right() + 1, area.y, area.width - square.width - 1, area.height);
    const int colour = !isThere                            ? ListColours::square
                       : row.isWorn && HasManyStars(*item) ? manyStarsColour
                                                           : SquareColour(*item);
    // Selection tints only a plain square; the colour of a level or of many stars stays visible.
    g.SetColor(row.isSelected && colour == ListColours::square ? ListColours::selectedSquare : colour);
    g.FillRect(square.x, square.y, square.width, square.height);
    // An empty row still gets its ground and square.
    if (!isThere) return;

    PaintWords(g, *item, row);
    PaintIcon(g, *item, square);
}

void ItemPainter::PaintStars(GraphicsContext &g, int filled, int places, int middleX, int middleY,
                             int distance) {
    constexpr int inOneRow = 4, accentFrom = 7, most = 20;
    static Badge filledStar("star"), emptyStar("starE"), accentStar("star8");
    places = std::min(places, most);
    const bool isOneRow = places <= inOneRow;
    // With an odd number the upper row gets the extra star: 7 places stand as 4 and 3.
    const int upper = isOneRow ? places : (places + 1) / 2;
    for (int i = 0; i < places; ++i) {
        const bool isUpper = i < upper;
        // The accent is for filled stars of the lower row from the eighth on: with 10 places all
        // filled, the last three get it.
        const Ref<Image> &star = i >= filled                   ? emptyStar.Picture()
                                 : !isUpper && i >= accentFrom ? accentStar.Picture()
                                                               : filledStar.Picture();
        const int column = isUpper ? i : i - upper, length = isUpper ? upper : places - upper;
        // Each row is centred by itself: 4 stars at distance 10 stand at -15, -5, 5 and 15 from
        // the middle, 3 at -10, 0 and 10.
        const int x = middleX + distance * column - distance * (length - 1) / 2;
        g.DrawImage(star, x, middleY + (isOneRow ? 0 : isUpper ? -4 : 5), AnchorCombos::Centre);
    }
}

void ItemPainter::PaintStars(GraphicsContext &g, const Item &item, int middleX, int middleY, int distance) {
    // Without the option for places nothing is painted, however many stars the item has.
    PaintStars(g, item.FindOption(ItemOption::Stars).value_or(0),
               item.FindOption(ItemOption::StarPlaces).value_or(0), middleX, middleY, distance);
}

void ItemPainter::PaintCorners(GraphicsContext &g, const Box &cell) {
    constexpr int red = 0xE8281E;
    // A quarter of the shorter side, at least 3: a cell of 28 by 20 gets arms of 5.
    const int arm = std::max(std::min(cell.width, cell.height) / 4, 3);
    const int right = cell.x + cell.width, bottom = cell.y + cell.height;
    g.SetColor(red);
    // The last row of pixels is `bottom - 1`, so the corners stay inside the cell.
    for (const int y : {cell.y, bottom - 1}) {
        g.FillRect(cell.x, y, arm, 1);
        g.FillRect(right - arm, y, arm, 1);
    }
    for (const int x : {cell.x, right - 1}) {
        g.FillRect(x, cell.y, 1, arm);
        g.FillRect(x, bottom - arm, 1, arm);
    }
}

bool ItemPainter::HasManyStars(const Item &item) {
    // True from 8 stars on, which is also where the running dots begin.
    return item.FindOption(ItemOption::Stars).value_or(0) > rowStars;
}
