/*
 * Lays out, paints and handles the player's worn items and bag, in two shapes: a grid around the
 * figure and a list that serves as a tab. Both share one numbering of rows, in which ItemAt finds
 * the item and the virtual AreaOf the rectangle; BagPage does layout, choosing and cell painting
 * on top of these two. Items are read from the player anew at each call, so a change by the server
 * shows without any copy to refresh. Areas are given in the coordinates of the scrolled content,
 * where listY is its top.
 */
#include "screens/gamepanel/BagPages.h"

#include <algorithm>
#include <array>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemPainter.h"
#include "auto/AutoItemUse.h"
#include "auto/EquipmentSetHotkeys.h"
#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/Faded.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "screens/gamepanel/PanelFrame.h"

namespace {

constexpr int columns = 5, listColumns = 7;
constexpr int bagHeader = 15;  // how many places are free

// The grid, counted from the list's top.
constexpr int cellHeight = 26, rowDistance = 30, gap = rowDistance - cellHeight;
// The measures depend on each other: five slots a side end at 19 + 4 * 30 + 26 = 165, just above
// the line at 170 and the bag at 177. Whoever changes one has to move the others.
constexpr int firstSlotY = 19, sideSlots = 10;  // one column of slots at each side of the figure
constexpr int feetY = 87, pictureHeight = 152, sceneEnd = 168, statsY = 114, statsHeight = 52, lineY = 170,
              bagY = 177;

// What an empty slot is for.
const Ref<Image> &SlotImage(int slot) {
    static constexpr const char *names[] = {"ao",  "quan", "gang", "giay", "nhan", "trang", "giap", "pet",
                                            "deo", "bay",  "linh", "menh", "danh", "ngoc",  "sach"};
    constexpr float opacity = 0.7f;
    // Loaded and faded once, at the first call. The array has one place more than there are names
    // and it is never filled: slots from 15 on are clamped to it.
    static const auto images = [] {
        std::array<Ref<Image>, std::size(names) + 1> loaded;
        for (int i = 0; i < std::ssize(names); ++i)
            loaded[i] = Faded(PackagedImages::LoadMain(fmt::format("slot_{}", names[i])), opacity);
        return loaded;
    }();
    return images[std::clamp<int>(slot, 0, std::size(names))];
}

void PaintEmptySlot(GraphicsContext &g, int slot, const Box &cell) {
    const Ref<Image> &image = SlotImage(slot);
    int width = GraphicsContext::GetImageWidth(image), height = GraphicsContext::GetImageHeight(image);
    // A picture too large for its cell becomes a square with a margin: a cell of 31 by 26 gives 22
    // by 22.
    if (width > cell.width || height > cell.height) width = height = std::min(cell.width, cell.height) - gap;
    g.DrawImageScaledClipped(image, cell.x + (cell.width - width) / 2, cell.y + (cell.height - height) / 2,
                             width, height);
}

// ---- The scene behind the player.

const Ref<Image> &Backdrop(int race) {
    static int shownRace = -1;
    static Ref<Image> image;
    // One picture is kept, for the race shown last. Whatever loading gave, even nothing, stays
    // until the race changes, so a missing file is not looked for in every frame.
    if (race == shownRace) return image;
    shownRace = race;
    const char *name = race == 1 ? "invennm" : race == 2 ? "invenxd" : "inventd";
    return image = PackagedImages::LoadMain(name);
}

// Narrows the clip to the part of a stretch that is scrolled into view. With the list at 50, 200
// high and scrolled by 100, the stretch from 50 to 218 is cut to 150 to 218. A stretch out of view
// gets height 0, not a negative one.
void ClipInList(const GamePanel &panel, GraphicsContext &g, int top, int bottom) {
    const int first = panel.listY + panel.ScrollY();
    top = std::max(top, first);
    g.SetClip(panel.listX, top, panel.listWidth,
              std::max(std::min(bottom, first + panel.listHeight) - top, 0));
}

// The picture's ground lies under the player's feet. Where it ends too early its lowest rows go on.
void PaintBackdrop(const GamePanel &panel, GraphicsContext &g) {
    constexpr int groundPercent = 69, lowestRows = 3;
    const Ref<Image> &image = Backdrop(Player::Me()->race);
    if (!image) return;
    const int ownWidth = std::max(image->GetWidth(), 1), ownHeight = std::max(image->GetHeight(), 1);
    int width = ownWidth * pictureHeight / ownHeight, height = pictureHeight;
    // Scaled to the fixed height, the picture may be too narrow for the list; then the width
    // decides and the height grows along. A square picture in a list 180 wide ends up 180 by 180.
    if (width < panel.listWidth) {
        width = panel.listWidth;
        height = width * ownHeight / ownWidth;
    }
    const int x = panel.listX + (panel.listWidth - width) / 2;
    // The ground is 69 percent down the picture: at a height of 180 that is 124, so the picture
    // begins 37 above the list's top and the clip cuts that off.
    const int y = panel.listY + feetY - height * groundPercent / 100, end = panel.listY + sceneEnd;
    ClipInList(panel, g, panel.listY, end);
    g.DrawImageScaledClipped(image, x, y, width, height);
    if (const int bottom = y + height; bottom < end) {
        // The whole picture is drawn again, stretched so much that its lowest rows fill the rest,
        // and the clip hides all above. For a square of 100 shown at 180, 25 pixels are missing:
        // times is 2500 / 540 + 1 = 5, and 5 pixels of ground become 25.
        const int times = (end - bottom) * ownHeight / (lowestRows * height) + 1;
        ClipInList(panel, g, bottom, end);
        g.DrawImageScaledClipped(image, x, bottom + (lowestRows * height / ownHeight - height) * times, width,
                                 height * times);
    }
    // Opens the clip again to the visible list; otherwise the figure and the cells painted next
    // would be cut to the backdrop.
    ClipInList(panel, g, panel.listY, panel.listY + panel.list.maxY + panel.listHeight);
}

// ---- What all that is worn adds up to.

template <class Condition>
std::int64_t SumWhere(Condition counts) {
    // Empty slots and options without a template add nothing. An option found on several items is
    // counted for each of them.
    std::int64_t sum = 0;
    for (const Ref<Item> &item : Player::Me()->bodyItems) {
        if (!item) continue;
        for (const Ref<ItemOption> &line : item->options)
            if (line->optionTemplate && counts(*line->optionTemplate)) sum += line->param;
    }
    return sum;
}

std::int64_t SumOf(int option) {
    return SumWhere([=](const ItemOptionTemplate &kind) { return kind.id == option; });
}

// Servers tell it nowhere else, and only the words of that option are known.
std::int64_t Dodging() {
    return SumWhere([](const ItemOptionTemplate &kind) {
        return Utf8::Lower(kind.name).find("né đòn") != std::string::npos;
    });
}

bool IsWorn(int option) {
    const auto &items = Player::Me()->bodyItems;
    // Here it is enough that one worn item has the option; its value does not matter.
    return std::ranges::any_of(items, [&](const auto &item) { return item && item->HasOption(option); });
}

void PaintStats(GraphicsContext &g, const Box &box) {
    constexpr int ground = 0x987B55, lineHeight = 10, inset = 6;
    constexpr int hp = 77, ki = 103, attack = 50, critical = 5, drainsHp = 95, drainsKi = 96, reduction = 94;
    constexpr int withstandsHeat = 116, withstandsCold = 106;
    g.SetColor(ground);
    g.FillRoundedCornerRect(box.x, box.y, box.width, box.height, 4);

    int y = box.y;
    // Takes y by reference, so the loop below moves the line it writes on. After four lines y is
    // 40 further down, and the last two texts share that fifth line, one at each edge.
    const auto write = [&](const std::string &text, int x, int align, bool isLit) {
        if (isLit)
            BitmapFont::fontPaleYellow->DrawStringShadowed(g, text, x, y, align, BitmapFont::fontGrey);
        else
            BitmapFont::fontPlain->DrawString(g, text, x, y, align);
    };
    const std::string lines[] = {
        fmt::format("HP: {}%, KI: {}%", SumOf(hp), SumOf(ki)),
        fmt::format("SĐ: {}%, SĐCM: {}%", SumOf(attack), SumOf(critical)),
        fmt::format("Hút HP: {}%, Hút KI: {}%", SumOf(drainsHp), SumOf(drainsKi)),
        fmt::format("GST: {}%, Né đòn: {}%", SumOf(reduction), Dodging()),
    };
    for (const std::string &line : lines) {
        write(line, box.x + inset, BitmapFont::AlignLeft, true);
        y += lineHeight;
    }
    write("Kháng PVKL", box.x + inset, BitmapFont::AlignLeft, IsWorn(withstandsHeat));
    write("Chống lạnh", box.x + box.width - inset, BitmapFont::AlignRight, IsWorn(withstandsCold));
}

void PaintFreePlaces(const GamePanel &panel, GraphicsContext &g, int places) {
    constexpr int yellow = 0xFFF54F, line = 0xD9B92A;
    const auto &bag = Player::Me()->bagItems;
    // The number of places must not exceed the bag's size, or the iterator runs past its end; the
    // caller passes BagSlots(). An item without a template counts as free, just as ItemAt treats
    // it as none.
    const auto free = std::count_if(bag.begin(), bag.begin() + places,
                                    [](const Ref<Item> &item) { return !item || !item->itemTemplate; });
    g.SetColor(yellow);
    g.FillRect(panel.listX, panel.listY, panel.listWidth, bagHeader);
    g.SetColor(line);
    g.FillRect(panel.listX, panel.listY + bagHeader - 1, panel.listWidth, 1);
    const BitmapFont &font = *BitmapFont::fontPlain;
    font.DrawString(g, fmt::format("Còn trống: {}/{}", free, places), panel.listX + panel.listWidth / 2,
                    panel.listY + (bagHeader - font.GetHeight()) / 2, BitmapFont::AlignCenter);
}

// What was put into a trade or chosen for combining is darker, whatever else it is. On light green stands
// what the game uses by itself.
int GroundOf(const Ref<Item> &item, int otherwise) {
    constexpr int taken = 0x5C482D, usedByItself = 0x5ACF42;
    // The order of the tests is the order of precedence. The template is read unchecked further
    // down, which holds because ItemAt gives out only items that have one.
    if (!item) return otherwise;
    if (item->isSelected) return taken;
    if (AutoItemUse::IsChosen(item->itemTemplate->id)) return usedByItself;
    return EquipmentSetHotkeys::ItemSetColour(
        item, ItemPainter::HasManyStars(*item) ? ItemPainter::manyStarsColour : otherwise);
}

}  // namespace

// ---- Both.

int BagPage::WornSlots() {
    return Player::Me()->bodyItems.Size();
}

int BagPage::BagSlots() {
    return Player::Me()->bagItems.Size();
}

Ref<Item> BagPage::ItemAt(int row) {
    const Ref<Player> player = Player::Me();
    // With 12 worn slots, row 11 is the last of them and row 15 is place 3 in the bag. Empty
    // places and rows past the end give null.
    const bool isWorn = row < WornSlots();
    const Array<Ref<Item>> &items = isWorn ? player->bodyItems : player->bagItems;
    const int place = isWorn ? row : row - WornSlots();
    return items.Has(place) && items[place] && items[place]->itemTemplate ? items[place] : nullptr;
}

void BagPage::LayOut(GamePanel &panel) {
    const int rows = WornSlots() + BagSlots();
    // The lower edge of the last row tells how long the content is, so each shape needs only its
    // own AreaOf. With no rows at all, row 0 is measured instead of row -1.
    const Box last = AreaOf(panel, std::max(rows - 1, 0));
    panel.LayOutGrid(rows, ItemPainter::rowHeight, last.y + last.height + gap - panel.listY);
}

void BagPage::Update(GamePanel &panel) {
    if (panel.rowCount != WornSlots() + BagSlots()) panel.LayOut();
}

void BagPage::Choose(GamePanel &panel) {
    // Comes before the checks, so that choosing an empty place still puts away the details of the
    // item before.
    panel.HideDetails();
    const Ref<Item> item = ItemAt(panel.selectedRow);
    if (!item) return;
    if (Player::Me()->IsExhausted()) return;
    const bool isWorn = panel.selectedRow < WornSlots();
    // The main panel's page decides what can be done, not the panel that was touched: this bag may
    // lie beside another page.
    panel.OpenMenu(Of(GamePanel::instance->page).Offers(panel, item, isWorn), item);
    panel.ShowDetails(*item);
}

void BagPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    if (!panel.IsMain()) return PanelPage::PaintHeader(panel, g);
    PanelFrame::PaintPortrait(panel, g, Player::Me()->GetHeadIconId());
    PanelFrame::PaintStatLines(panel, g);
}

void BagPage::PaintCells(const GamePanel &panel, GraphicsContext &g, int first) const {
    const int top = panel.listY + panel.ScrollY();
    // Runs through all rows without stopping at the first one out of view, as rows need not go
    // downwards: in the grid, row 5 is back at the top, on the right.
    for (int row = first; row < panel.rowCount; ++row) {
        const Box cell = AreaOf(panel, row);
        if (cell.y + cell.height > top && cell.y < top + panel.listHeight) PaintCell(panel, g, row, cell);
    }
}

void BagPage::PaintCell(const GamePanel &panel, GraphicsContext &g, int row, const Box &cell) {
    constexpr int selected = 0xF8FF4B, slot = 0x987B55, place = 0xB49F84;
    const Ref<Item> item = ItemAt(row);
    const bool isWorn = row < WornSlots(), isSelected = row == panel.selectedRow;
    // The selection's colour replaces every other ground, also that of an item already put into a
    // trade.
    g.SetColor(isSelected ? selected : GroundOf(item, isWorn ? slot : place));
    g.FillRoundedCornerRect(cell.x, cell.y, cell.width, cell.height, isWorn ? 3 : 5);
    if (isSelected) ItemPainter::PaintCorners(g, cell);
    if (item)
        ItemPainter::PaintInCell(g, *item, cell);
    else if (isWorn)
        PaintEmptySlot(g, row, cell);
}

// ---- The grid.

Box BagGrid::AreaOf(const GamePanel &panel, int row) const {
    const int distance = panel.listWidth / columns, worn = WornSlots();
    const auto cell = [&](int column, int y) {
        return Box{panel.listX + 2 + column * distance, panel.listY + y, distance - gap, cellHeight};
    };
    // Slots beyond the ten at the sides fill rows of five under the figure and push the bag down.
    // With 12 slots, 2 are left over, and (2 + 4) / 5 rounds up to one row.
    const int moreSlots = std::max(worn - sideSlots, 0), moreRows = (moreSlots + columns - 1) / columns;
    if (row >= worn) {
        // With that one extra row, place 7 of the bag is in column 2 at 177 + (1 + 1) * 30 = 237.
        const int place = row - worn;
        return cell(place % columns, bagY + (moreRows + place / columns) * rowDistance);
    }
    // Rows 0 to 4 go down the left column and 5 to 9 down the right: row 7 is in column 4 at 19 +
    // 2 * 30 = 79.
    if (row < sideSlots)
        return cell(row < sideSlots / 2 ? 0 : columns - 1, firstSlotY + row % (sideSlots / 2) * rowDistance);
    const int place = row - sideSlots;
    return cell(place % columns, firstSlotY + (sideSlots / 2 + place / columns) * rowDistance);
}

// At rest the header is shown whole or not at all.
void BagGrid::Update(GamePanel &panel) {
    BagPage::Update(panel);
    constexpr int hidden = bagHeader + 2;
    int &target = panel.list.targetY;
    // Of the 17 pixels to hide, a target of 5 goes back to 0 and one of 12 on to 17. A list that
    // cannot scroll that far stops at its end. While a finger drags, nothing is pulled.
    if (!panel.list.dragging && target > 0 && target < hidden)
        target = target < hidden / 2 ? 0 : std::min(hidden, panel.list.maxY);
}

bool BagGrid::HandleInput(GamePanel &panel) {
    // The keys for equipment sets count only while the panel shows its main page; elsewhere the
    // input is left to others.
    return panel.page == GamePanel::Page::Main && EquipmentSetHotkeys::TakeKey();
}

void BagGrid::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintInList(g, [&] {
        const Ref<Player> player = Player::Me();
        // Once the scene is scrolled out, neither backdrop nor figure is worth painting.
        if (panel.ScrollY() < sceneEnd) {
            PaintBackdrop(panel, g);
            player->PaintBody(g, panel.listX + panel.listWidth / 2, panel.listY + feetY, 1, 0, true);
        }
        const int distance = panel.listWidth / columns;
        // Fills the three middle columns, between the slots at the sides: with columns 35 apart it
        // begins at 37 and is 101 wide.
        PaintStats(g, {panel.listX + 2 + distance, panel.listY + statsY, 3 * distance - gap, statsHeight});
        PaintCells(panel, g, 0);
        // Without bag slots there is no first bag cell from which the line could take its height.
        if (BagSlots() > 0) {
            g.SetColor(0);
            g.FillRect(panel.listX + 2, AreaOf(panel, WornSlots()).y - (bagY - lineY),
                       columns * distance - gap, 1);
        }
        // Painted at the content's top, so it scrolls away with the list; the snapping in Update
        // matches its height.
        PaintFreePlaces(panel, g, BagSlots());
    });
}

// ---- The list.

Box BagList::AreaOf(const GamePanel &panel, int row) const {
    constexpr int height = ItemPainter::rowHeight;
    const int worn = WornSlots();
    if (row < worn) return {panel.listX, panel.listY + row * height, panel.listWidth, height};
    // Bag cells start below the last worn row, seven in a line. With 12 worn slots, row 20 is
    // place 8: column 1 of the second line. The pixel taken off width and height keeps neighbours
    // apart.
    const int place = row - worn, width = panel.listWidth / listColumns;
    return {panel.listX + place % listColumns * width, panel.listY + (worn + place / listColumns) * height,
            width - 1, height - 1};
}

void BagList::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintInList(g, [&] {
        for (int row = 0; row < WornSlots(); ++row) {
            const Box area = AreaOf(panel, row);
            ItemPainter::PaintRow(
                g, ItemAt(row),
                {.area = panel.RowArea(area.y), .isSelected = row == panel.selectedRow, .isWorn = true});
            // The row is painted even without an item; the slot's picture then goes into a square
            // at its left end.
            if (!ItemAt(row)) PaintEmptySlot(g, row, {area.x, area.y, area.height - 1, area.height - 1});
        }
        // Starts behind the worn rows, which were painted above in their own style.
        PaintCells(panel, g, WornSlots());
    });
}

// ---- Beside it.

Array<PanelPage::TabTitle> PageBesideBag::Tabs(const GamePanel &) const {
    if (GamePanel::IsWide()) return {};
    return {OwnTab(), {"Hành", "Trang"}};
}

PanelPage &PageBesideBag::Tab(const GamePanel &panel) {
    // Tab 0 is the page itself, any other the bag, matching the order in Tabs.
    return panel.currentTab == 0 ? *this : Only<BagList>();
}
