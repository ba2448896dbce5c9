/*
 * Draws a large map window and handles touches on it. It has two views: the map the player is on,
 * and pictures of six planets with their places. Layout is in units of a 1920 by 1080 sheet, which
 * Scale, Length, AtX and AtY turn into screen pixels for painting and hit tests alike. HandleInput
 * passes a held finger to Drag and a finished tap to Tap; these change the zoom, pan, search and
 * scroll that Paint reads. The two pans differ in unit: map pixels for the present map, sheet
 * units of the enlarged picture for a planet.
 */
#include "windows/WorldMapWindow.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string>
#include <utility>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Texture.h"
#include "screens/GameWindows.h"
#include "ui/Pointer.h"
#include "world/MapGateway.h"
#include "world/MapLabel.h"
#include "world/MiniMap.h"
#include "world/TileMap.h"
#include "world/World.h"
#include "world/WorldMapPlaces.h"

namespace {

// ---- Places are given on a sheet of 1920 by 1080, which nearly fills the screen.

constexpr int sheetWidth = 1920, sheetHeight = 1080;

// The smaller of the two ratios counts, so the whole sheet fits whatever the screen's shape. A
// screen of 1920 by 1080 gives 0.95, one of 960 by 1080 gives 0.475.
float Scale() {
    constexpr float part = 0.95f;
    return std::min(Screen::width / float{sheetWidth}, Screen::height / float{sheetHeight}) * part;
}
int Length(float length) {
    return static_cast<int>(length * Scale());
}
// The sheet is centred: at scale 0.95 on a screen 1920 wide it takes 1824 pixels, so x 0 falls on
// pixel 48. Positions and lengths are cut to whole pixels separately, so AtX(a) + Length(b) can be
// one short of AtX(a + b).
int AtX(float x) {
    return static_cast<int>((Screen::width - sheetWidth * Scale()) / 2 + x * Scale());
}
int AtY(float y) {
    return static_cast<int>((Screen::height - sheetHeight * Scale()) / 2 + y * Scale());
}

struct Area {
    int x, y, width, height;
    bool IsPressed() const { return Pointer::IsInRect(AtX(x), AtY(y), Length(width), Length(height)); }
};
// The track is wider than the slider that is painted in it, 69 units against 19, so a finger need
// not hit the bar exactly. Its top and height must agree with those in PaintSlider.
constexpr Area sheet{0, 0, sheetWidth, sheetHeight}, frame{144, 251, 1267, 759},
    closeButton{1846, 26, 74, 69}, track{60, 374, 69, 513}, toMap{1070, 156, 350, 71},
    toWorld{1488, 156, 350, 71}, npcBox{777, 161, 298, 61}, gatewayBox{1122, 161, 298, 61};
constexpr int tabX = 1440, tabWidth = 460, tabHeight = 73;
constexpr int rowHeight = 72, visibleRows = 5;

// ---- Pictures.

Ref<Image> background, header, captionPlate, closeImage, frameImage, namePlate, tab, selectedTab, trackImage,
    trackFill, knob, herePoint, otherPoint, pin, duelIcon, searchRow, searchArrow, gatewayImage;
// By the same index as worldMapPlanets.
Table<Ref<Image>, 6> planetImages{};

void Draw(GraphicsContext &g, const Ref<Image> &image, int x, int y, int width, int height) {
    if (image) g.DrawImageScaled(image, AtX(x), AtY(y), Length(width), Length(height));
}

void Write(GraphicsContext &g, const std::string &text, int x, int y, int align = BitmapFont::AlignCenter) {
    BitmapFont::fontWhite->DrawString(g, text, AtX(x), AtY(y), align);
}

// Whoever calls this has to reset the clip before painting outside the frame.
void ClipToFrame(GraphicsContext &g) {
    g.SetClip(AtX(frame.x), AtY(frame.y), Length(frame.width), Length(frame.height));
}

// In the middle of its box as that is drawn, in whole pixels: on small screens one more is seen.
void Write(GraphicsContext &g, const std::string &text, const Area &box,
           const Ref<BitmapFont> &font = BitmapFont::fontWhite) {
    const int top = AtY(box.y) + (Length(box.height) + 1) / 2 - font->GetHeight() / 2;
    font->DrawString(g, text, AtX(box.x + box.width / 2), top, BitmapFont::AlignCenter);
}

// What both views have in common: below the picture and above it.
void PaintSheet(GraphicsContext &g) {
    Draw(g, background, 0, 0, sheetWidth, sheetHeight);
    Draw(g, header, 0, 0, sheetWidth, 99);
    BitmapFont::fontBoldWhite->DrawStringBordered(g, "Bản Đồ", AtX(210), AtY(22), BitmapFont::AlignCenter,
                                                  BitmapFont::fontBoldBrown);
    Draw(g, closeImage, closeButton.x, closeButton.y, closeButton.width, closeButton.height);
}

// Comes after the map, with the clip reset: the border reaches a few units beyond the frame on
// each side, and the name plate lies across its upper edge.
void PaintFrame(GraphicsContext &g, const std::string &name) {
    Draw(g, frameImage, 139, 247, 1281, 767);
    constexpr Area plate{148, 201, 537, 86};
    Draw(g, namePlate, plate.x, plate.y, plate.width, plate.height);
    Write(g, name, plate, BitmapFont::fontBoldYellow);
}

// Zoom runs from 0 to 1 and fills the track from below. At 0.5 the fill is 256 units high and
// begins at 631, and the knob's top is at 619, which puts its middle at 633, beside the end of the
// fill.
void PaintSlider(GraphicsContext &g, float zoom) {
    constexpr int left = 85, bottom = 887, height = 513, knobWay = 490;
    Draw(g, trackImage, left, bottom - height, 19, height);
    const int fill = static_cast<int>(height * zoom);
    if (fill > 0) Draw(g, trackFill, left, bottom - fill, 19, fill);
    Draw(g, knob, 81, 864 - static_cast<int>(knobWay * zoom), 28, 28);
    Write(g, std::to_string(std::lrint(zoom * 100)) + "%", 94, 902);
}

// ---- The present map.

struct MapView {
    // Left and top are negative when the map is smaller than the view, which leaves a margin
    // around it.
    float left, top, width, height;  // map pixels that are in the frame
    int mapWidth, mapHeight;

    int X(float x) const { return AtX(frame.x) + static_cast<int>((x - left) / width * Length(frame.width)); }
    int Y(float y) const {
        return AtY(frame.y) + static_cast<int>((y - top) / height * Length(frame.height));
    }
};

// The pan is a wish: the view that comes back is kept within the map. Width and height depend on
// zoom alone, so callers that need just the size pass 0 for the pan.
MapView ViewOfMap(float zoom, float panX, float panY) {
    constexpr float farthest = 0.6f, nearer = 0.4f, narrowest = 64, lowest = 32,
                    shape = float{frame.width} / frame.height;
    MapView view{};
    view.mapWidth = TileMap::pixelWidth > 0 ? TileMap::pixelWidth : MiniMap::mapWidth;
    view.mapHeight = TileMap::pixelHeight > 0 ? TileMap::pixelHeight : MiniMap::mapHeight;
    // Zoom 0 shows 0.6 of the map's width and zoom 1 shows 0.2. A map 2000 wide at zoom 0.5 gives
    // 800, and the frame's shape then makes the height about 479. The lower limits also keep X and
    // Y from dividing by zero while the map's size is unknown.
    view.width = std::max(narrowest, view.mapWidth * (farthest - nearer * zoom));
    view.height = std::max(lowest, view.width / shape);
    // A map that is smaller than the frame lies in its middle.
    const auto place = [](float pan, float room) {
        // Negative room has to be dealt with first, since std::clamp needs a lower bound that is
        // not above the upper one. A map 400 high in a view of 480 has room -80, so the view
        // starts at -40.
        return room < 0 ? room / 2 : std::clamp(pan, 0.0f, room);
    };
    view.left = place(panX, view.mapWidth - view.width);
    view.top = place(panY, view.mapHeight - view.height);
    return view;
}

// Takes the middle in screen pixels but the size in sheet units. Without a picture a square of the
// given colour stands in.
void PaintMarker(GraphicsContext &g, const Ref<Image> &image, int x, int y, int size, int colour) {
    const int side = Length(size);
    if (image) return g.DrawImageScaledClipped(image, x - side / 2, y - side / 2, side, side);
    g.SetColor(colour);
    g.FillRect(x - side / 2, y - side / 2, side, side);
}

// Within the members of WorldMapWindow the name Gateways means the value of its Search enum, so
// they reach this list through FindGateways.
Array<Ref<MapGateway>> Gateways() {
    return {TileMap::gateways.begin(), TileMap::gateways.end()};
}

// Later markers cover earlier ones, so the player comes last and stays visible in a crowd. A
// gateway is marked at the middle of its lower edge.
void PaintMarkers(GraphicsContext &g, const MapView &view) {
    constexpr int usual = 40, large = 56, gatewaySize = 44;
    for (const auto &marker : MiniMap::npcMarkers)
        PaintMarker(g, MiniMap::npcImage, view.X(marker.x), view.Y(marker.y), usual, 0x44DDFF);
    for (const auto &marker : MiniMap::monsterMarkers) {
        const bool isBoss = marker.isBoss;
        PaintMarker(g, isBoss ? MiniMap::bossImage : MiniMap::monsterImage, view.X(marker.x),
                    view.Y(marker.y), isBoss ? large : usual, isBoss ? 0xFF6600 : 0xFF3333);
    }
    for (const auto &marker : MiniMap::playerMarkers)
        PaintMarker(g, MiniMap::otherPlayerImage, view.X(marker.x), view.Y(marker.y), usual, 0x44DDFF);
    for (const Ref<MapGateway> &gateway : Gateways())
        PaintMarker(g, gatewayImage, view.X((gateway->left + gateway->right) / 2), view.Y(gateway->bottom),
                    gatewaySize, 0xFFFF00);
    const Player &player = *Player::Me();
    const int left = AtX(frame.x), top = AtY(frame.y);
    // Held to the frame's edge when the view has been dragged away, so it still shows in which
    // direction the player is.
    PaintMarker(g, MiniMap::playerImage, std::clamp(view.X(player.x), left, left + Length(frame.width) - 1),
                std::clamp(view.Y(player.y), top, top + Length(frame.height) - 1), large, 0x00FF44);
}

// ---- Results of a search, by name and where they are.

struct Result {
    std::string name;
    int x, y;
};

// Joins the lines of the label with spaces, so "A" above "B" becomes "A B". Without a label or
// text it falls back to a fixed word, so that the row in the list is not blank.
std::string NameOf(const MapGateway &gateway) {
    std::string name;
    if (gateway.label)
        for (const std::string &line : gateway.label->lines) name += (name.empty() ? "" : " ") + line;
    return name.empty() ? "Gateway" : name;
}

// Painting, dragging and tapping each build this list anew rather than keep it, so it follows
// people who come and go. Those without a template or a name are left out.
Array<Result> FindNpcs() {
    Array<Result> results;
    for (const Ref<AuraCharacter> &npc : World::npcs)
        if (npc->npcTemplate && !npc->npcTemplate->name.empty())
            results.push_back({npc->npcTemplate->name, npc->x, npc->y});
    return results;
}

Array<Result> FindGateways() {
    Array<Result> results;
    for (const Ref<MapGateway> &gateway : Gateways())
        results.push_back({NameOf(*gateway), (gateway->left + gateway->right) / 2, gateway->bottom});
    return results;
}

// Below the box that was tapped, with room for longer names.
constexpr Area ResultsOf(const Area &box) {
    // For the NPC box this gives x 707, y 222, width 368 and height 360: it grows to the left, and
    // its right edge stays in line with the box.
    constexpr int more = 70;
    return {box.x - more, box.y + box.height, box.width + more, visibleRows * rowHeight};
}

// Scroll is in sheet units, from 0 to the height of the rows that do not fit. Tap works out the
// rows' places by the same sum, so the two must change together.
void PaintResults(GraphicsContext &g, const Area &box, const Array<Result> &results, const char *nothing,
                  float scroll) {
    constexpr int margin = 28;  // the row's ends are round
    const Area list = ResultsOf(box);
    const int top = list.y, shown = std::min(results.Size(), visibleRows);
    if (results.empty()) {
        Draw(g, searchRow, list.x, top, list.width, rowHeight);
        return Write(g, nothing, list.x + list.width / 2, top + 14);
    }
    const int clipTop = AtY(top), clipBottom = AtY(top + shown * rowHeight);
    const BitmapFont &font = *BitmapFont::fontWhite;
    for (int i = 0; i < results.Size(); ++i) {
        const float rowTop = top + i * rowHeight - scroll;
        // Skips rows that are wholly outside. In a list at 222 scrolled by 100, row 0 would start
        // at 122 and is skipped; row 1 starts at 194 and has its lower part painted.
        if (rowTop <= top - rowHeight || rowTop >= top + shown * rowHeight) continue;
        g.DrawImageClippedY(searchRow, AtX(list.x), AtY(rowTop), Length(list.width), Length(rowHeight),
                            clipTop, clipBottom);
        const int textY = AtY(rowTop + 14);
        // The row's picture is cut at the list's edges, but a name is written whole or left out,
        // by where its top falls.
        if (textY >= clipTop && textY <= clipBottom - 10)
            font.DrawString(g, font.Fitted(results[i].name, Length(list.width - 2 * margin)),
                            AtX(list.x + margin), textY, BitmapFont::AlignLeft);
    }
    if (results.Size() <= visibleRows) return;
    // The thumb takes the share of the bar that the visible rows have of all: half of it for ten
    // rows. The minimum keeps it visible in long lists.
    const int barX = AtX(list.x + list.width - 10), height = Length(shown * rowHeight),
              thumb = std::max(Length(20), height * visibleRows / results.Size());
    g.SetColorAlpha(0xFFFFFF, 0.3f);
    g.FillRect(barX, clipTop, Length(6), height);
    g.SetColor(0xFFAA00);
    // The same limit that Drag sets for scroll, so at the end of the list the thumb meets the end
    // of the bar.
    const float most = (results.Size() - visibleRows) * rowHeight;
    g.FillRect(barX, clipTop + static_cast<int>(scroll / most * (height - thumb)), Length(6), thumb);
}

void PaintSearchBox(GraphicsContext &g, const Area &box, const char *label, bool isOpen) {
    constexpr int arrowRoom = 45, leaning = 25;
    Draw(g, searchRow, box.x, box.y, box.width, box.height);
    Write(g, label, {box.x, box.y, box.width - leaning, box.height});
    if (!searchArrow) return;
    const int x = AtX(box.x + box.width - arrowRoom), y = AtY(box.y + 22), width = Length(29),
              height = Length(17);
    // Starts at the lower edge with a negative height, which covers the same place with the arrow
    // upside down.
    if (isOpen) return g.DrawImageScaled(searchArrow, x, y + height, width, -height);
    g.DrawImageScaled(searchArrow, x, y, width, height);
}

// Each stands below its place, or else beside or above it. Names that would cover others wherever they stand
// wait until the picture is larger; the player's place always has its own. What is in the frame has its whole
// name there.
void PaintNames(GraphicsContext &g, const WorldMapPlanet &planet, int left, int top, float scale) {
    constexpr int gap = 3;
    // In the order they are tried: below first, then below to either side, then the same three
    // above.
    constexpr struct { int across, down; } sides[] = {{0, 1}, {1, 1}, {-1, 1}, {0, -1}, {1, -1}, {-1, -1}};
    const int frameLeft = AtX(frame.x), frameRight = AtX(frame.x + frame.width);
    const Ref<BitmapFont> &font = BitmapFont::fontWhite;
    struct Line {
        int left, right, top;
    };
    Array<Line> taken;
    auto write = [&](const WorldMapPlace &place) {
        const int placeX = left + static_cast<int>(place.x * scale),
                  placeY = top + static_cast<int>(place.y * scale), fromPlace = Length(15);
        const int half = font->GetWidth(place.name) / 2 + gap, height = font->GetHeight() + gap;
        for (const auto &[across, down] : sides) {
            // To the side, the name still reaches a little over its place: with half 60 and
            // fromPlace 15 it runs from 15 before the place to 105 after it.
            int x = placeX + across * (half - fromPlace);
            // Names of places to the left or right of the frame are not pulled in, or they would
            // gather at its edge without their points.
            if (placeX >= frameLeft && placeX <= frameRight)
                x = std::clamp(x, frameLeft + half, frameRight - half);
            const Line line{x - half, x + half, down > 0 ? placeY + fromPlace : placeY - fromPlace - height};
            // Two names collide when their widths overlap and their tops are less than one line
            // apart. If all six sides collide, the name is not written.
            if (std::ranges::any_of(taken, [&](const Line &other) {
                    return line.left < other.right && other.left < line.right &&
                           std::abs(line.top - other.top) < height;
                }))
                continue;
            taken.push_back(line);
            return font->DrawStringBordered(g, place.name, x, line.top, BitmapFont::AlignCenter,
                                            BitmapFont::fontBoldBrown);
        }
    };
    // The player's place goes first, while nothing is taken yet, so the first side is free for it.
    for (bool isHere : {true, false})
        for (const WorldMapPlace &place : planet.places)
            if ((place.mapId == TileMap::mapId) == isHere) write(place);
}

void PaintLegend(GraphicsContext &g) {
    struct Entry {
        const Ref<Image> &image;
        int x, y, size, textX;
        const char *label;
    };
    // The entries hold references to the pictures, not copies, and are made anew at each painting,
    // so pictures loaded later show up as well.
    const Entry entries[] = {
        {MiniMap::playerImage, 1462, 589, 56, 70, "Bản Thân"},
        {MiniMap::otherPlayerImage, 1462, 652, 56, 70, "Người Khác"},
        {MiniMap::npcImage, 1462, 715, 56, 70, "NPC"},
        {MiniMap::monsterImage, 1462, 778, 56, 70, "Quái"},
        {MiniMap::bossImage, 1462, 841, 56, 70, "Boss"},
        {gatewayImage, 1462, 904, 56, 70, "Gateway"},
    };
    for (const Entry &entry : entries) {
        Draw(g, entry.image, entry.x, entry.y, entry.size, entry.size);
        Write(g, entry.label, entry.x + entry.textX, entry.y + entry.size / 2 - 22, BitmapFont::AlignLeft);
    }
}

Ref<Image> Load(const char *name) {
    return PackagedImages::LoadFromRoot(std::string("/x4/MiniMap/") + name);
}

}  // namespace

// Loaded apart from the window's other pictures because the button is painted before the window
// has been opened. The planet view uses the same pin to mark the player's place.
void WorldMapWindow::LoadButtonImage() {
    pin = Load("currmap");
}

void WorldMapWindow::LoadImages() {
    background = Load("background_thegioi");
    header = Load("header_thegioi");
    captionPlate = Load("button_name");
    closeImage = Load("x");
    frameImage = Load("frame_map");
    namePlate = Load("backgroundmapname");
    tab = Load("mainpaneltabdefault");
    selectedTab = Load("mainpaneltabselect");
    trackImage = Load("thanh_truot1");
    trackFill = Load("thanh_truot2");
    knob = Load("nut_keo");
    herePoint = Load("unlockmap");
    otherPoint = Load("lockmap");
    duelIcon = Load("pvpicon");
    for (int i = 0; i < std::ssize(worldMapPlanets); ++i) planetImages[i] = Load(worldMapPlanets[i].picture);
    searchRow = Load("khung_tim_kiem");
    searchArrow = Load("open_kenh_chat");
    gatewayImage = Load("gateway");
}

// ---- Opening and closing.

void WorldMapWindow::Open() {
    GameWindows::Open(isOpen);
    showsPlanets = false;
    const Player &player = *Player::Me();
    const MapView view = ViewOfMap(mapView.zoom, 0, 0);
    // May lie outside the map; ViewOfMap corrects it when it is used. A player at 100 with a view
    // 800 wide gives -300, which is shown as 0 on a map that is wide enough.
    mapView.panX = player.x - view.width / 2;
    mapView.panY = player.y - view.height / 2;
    // Prepares the planet view too, so that switching to it shows the player's surroundings. The
    // first planet that lists the map is taken; the region's number serves if none does, and if
    // that fits no planet the earlier choice stays.
    for (int i = 0; i < 6; ++i)
        if (std::ranges::any_of(worldMapPlanets[i].places,
                                [](const auto &place) { return place.mapId == TileMap::mapId; }))
            return OpenPlanet(i);
    if (worldMapPlanets.Has(TileMap::regionId)) OpenPlanet(TileMap::regionId);
}

void WorldMapWindow::OpenPlanet(int index) {
    planet = index;
    planetView.panX = planetView.panY = 0;
    for (const WorldMapPlace &place : worldMapPlanets[planet].places) {
        if (place.mapId != TileMap::mapId) continue;
        // Places are in units of the unenlarged picture, so they grow with the zoom before half
        // the frame is taken off. A place at x 1000 with zoom 0.5 gives 1500 - 633.5 = 866.5.
        planetView.panX = place.x * (1 + planetView.zoom) - frame.width / 2.0f;
        planetView.panY = place.y * (1 + planetView.zoom) - frame.height / 2.0f;
    }
    // With an unchanged zoom this does no more than bring the pan back within the picture.
    ZoomPlanet(planetView.zoom);
}

// Zoom is kept for the next opening; the search and its scroll are not.
void WorldMapWindow::Close() {
    isOpen = false;
    search = NoSearch;
    scroll = 0;
}

// The button is placed in screen pixels, not in units of the sheet.
void WorldMapWindow::PaintButton(GraphicsContext &g) {
    constexpr int inset = 7, width = 12;
    if (pin) g.DrawImageScaled(pin, button.x + inset, button.y + 2, width, button.height - 4);
}

bool WorldMapWindow::TapButton() {
    if (!Pointer::isUp || !Pointer::isTap ||
        !Pointer::IsInRect(button.x, button.y, button.width, button.height))
        return false;
    Open();
    return true;
}

// ---- Input.

// Around the middle of the frame.
void WorldMapWindow::ZoomTo(float zoom) {
    zoom = std::clamp(zoom, 0.0f, 1.0f);
    if (!showsPlanets) {
        // Starts from the view as it was shown, not from the stored pan, which may lie outside the
        // map.
        const MapView before = ViewOfMap(mapView.zoom, mapView.panX, mapView.panY),
                      after = ViewOfMap(zoom, 0, 0);
        // Half the change in width goes to each side. On a map 2000 wide, going from zoom 0 to 1
        // narrows the view from 1200 to 400; a left of 300 becomes 700, and the middle stays at
        // 900.
        mapView = {zoom, before.left + (before.width - after.width) / 2,
                   before.top + (before.height - after.height) / 2};
    } else {
        ZoomPlanet(zoom);
    }
}

void WorldMapWindow::ZoomPlanet(float zoom) {
    const WorldMapPlanet &shown = worldMapPlanets[planet];
    // The picture is shown at 1 + zoom times its size, so going from zoom 0 to 1 doubles it. This
    // needs the old zoom and must come before planetView is set.
    const float growth = (1 + zoom) / (1 + planetView.zoom);
    auto place = [&](float pan, int view, int picture) {
        // Scales the middle of the view, then steps back half a view: pan 0 in a frame 1267 wide
        // becomes 633.5 when the size doubles. The inner max keeps the range valid for a picture
        // smaller than the frame, which then stays at 0.
        return std::clamp((pan + view / 2.0f) * growth - view / 2.0f, 0.0f,
                          std::max(0.0f, picture * (1 + zoom) - view));
    };
    planetView = {zoom, place(planetView.panX, frame.width, shown.width),
                  place(planetView.panY, frame.height, shown.height)};
}

void WorldMapWindow::HandleInput() {
    MiniMap::Request();
    if (Pointer::isDown) {
        // What the finger first takes hold of stays in its grip until it lifts, even if it slides
        // elsewhere. An open list comes before the rest, so the map does not move beneath it.
        // Moving starts a step later, when lastX and lastY belong to this touch.
        if (grip == Nothing) {
            grip = search != NoSearch  ? Results
                   : frame.IsPressed() ? Picture
                   : track.IsPressed() ? Slider
                                       : Nothing;
        } else {
            Drag();
        }
        lastX = Pointer::x;
        lastY = Pointer::y;
        return;
    }
    grip = Nothing;
    if (Pointer::isUp && Pointer::isTap) Tap();
}

void WorldMapWindow::Drag() {
    // Last minus present, so the picture follows the finger: moving left increases the pan.
    // Divided by the scale to get sheet units.
    const float dx = (lastX - Pointer::x) / Scale(), dy = (lastY - Pointer::y) / Scale();
    // The slider goes by where the finger is, not by how far it moved: the foot of the track is 0,
    // its top 1, and ZoomTo limits what lies beyond.
    if (grip == Slider)
        return ZoomTo((AtY(track.y + track.height) - Pointer::y) / static_cast<float>(Length(track.height)));
    if (grip == Results) {
        const int rows = search == Npcs ? FindNpcs().Size() : FindGateways().Size();
        // Eight results leave three rows out of sight, so scroll ends at 216. With five or fewer
        // it stays at 0.
        scroll =
            std::clamp(scroll + dy, 0.0f, static_cast<float>(std::max(0, rows - visibleRows) * rowHeight));
        return;
    }
    if (showsPlanets) {
        planetView.panX += dx;
        planetView.panY += dy;
        // The same zoom again, for the sake of the limits it puts on the pan.
        return ZoomTo(planetView.zoom);
    }
    const MapView view = ViewOfMap(mapView.zoom, mapView.panX, mapView.panY);
    // Turns sheet units into map pixels: with 800 map pixels across the frame, a drag of 100 units
    // moves the view by about 63. Adding to the limited view keeps a drag past the edge from
    // piling up and having to be undone.
    mapView.panX = view.left + dx * view.width / frame.width;
    mapView.panY = view.top + dy * view.height / frame.height;
}

void WorldMapWindow::Tap() {
    if (closeButton.IsPressed() || !sheet.IsPressed()) return Close();
    if (showsPlanets) {
        if (toMap.IsPressed()) showsPlanets = false;
        for (int i = 0; i < 6; ++i)
            if (Area{tabX, worldMapPlanets[i].tabY, tabWidth, tabHeight}.IsPressed()) OpenPlanet(i);
        return;
    }
    if (toWorld.IsPressed()) {
        search = NoSearch;
        showsPlanets = true;
        return;
    }
    // Each tap from here on closes the list and resets its scroll, so both are remembered first to
    // find out what was tapped. A tap on the box whose list is open just closes it; one on the
    // other box changes lists.
    const Search before = search;
    const float scrolled = std::exchange(scroll, 0.0f);
    search = NoSearch;
    if (npcBox.IsPressed() && before != Npcs) search = Npcs;
    if (gatewayBox.IsPressed() && before != Gateways) search = Gateways;
    if (before == NoSearch || search != NoSearch) return;
    // A result: the map moves there.
    const Area list = ResultsOf(before == Npcs ? npcBox : gatewayBox);
    const Array<Result> results = before == Npcs ? FindNpcs() : FindGateways();
    // Needed before the rows are tested: those scrolled out of sight still have places above or
    // below the list and would otherwise take taps there.
    if (!list.IsPressed()) return;
    const MapView view = ViewOfMap(mapView.zoom, 0, 0);
    for (int i = 0; i < results.Size(); ++i) {
        // Scrolled by 100, row 2 of the NPC list lies from 266 to 338.
        const int top = list.y + i * rowHeight - static_cast<int>(scrolled);
        if (!Area{list.x, top, list.width, rowHeight}.IsPressed()) continue;
        mapView.panX = results[i].x - view.width / 2;
        mapView.panY = results[i].y - view.height / 2;
    }
}

// ---- Painting.

void WorldMapWindow::Paint(GraphicsContext &g) {
    PaintSheet(g);
    if (showsPlanets) {
        PaintPlanets(g);
    } else {
        PaintCurrentMap(g);
    }
}

void WorldMapWindow::PaintPlanets(GraphicsContext &g) {
    const WorldMapPlanet &shown = worldMapPlanets[planet];
    for (int i = 0; i < 6; ++i) {
        const Area place{tabX, worldMapPlanets[i].tabY, tabWidth, tabHeight};
        Draw(g, i == planet ? selectedTab : tab, place.x, place.y, place.width, place.height);
        Write(g, worldMapPlanets[i].name, place);
    }

    const float scale = Scale() * (1 + planetView.zoom);
    // The pan already includes the enlargement, so it is multiplied by Scale() alone, while places
    // and the picture's size use the full scale.
    const int left = AtX(frame.x) - static_cast<int>(planetView.panX * Scale()),
              top = AtY(frame.y) - static_cast<int>(planetView.panY * Scale());
    ClipToFrame(g);
    if (planetImages[planet])
        g.DrawImageScaledClipped(planetImages[planet], left, top, static_cast<int>(shown.width * scale),
                                 static_cast<int>(shown.height * scale));
    const int side = Length(22);
    for (const WorldMapPlace &place : shown.places) {
        const int x = left + static_cast<int>(place.x * scale), y = top + static_cast<int>(place.y * scale);
        const bool isHere = place.mapId == TileMap::mapId;
        PaintMarker(g, isHere ? herePoint : otherPoint, x, y, 22, isHere ? 0x00CC44 : 0xCC2222);
        // The pin stands on the point: centred across it, with its foot just above the marker.
        if (isHere && pin)
            g.DrawImageScaledClipped(pin, x - Length(14), y - side / 2 - Length(54), Length(28), Length(53));
    }
    // After all the points, so that no marker covers a name.
    PaintNames(g, shown, left, top, scale);
    Screen::ResetClip(g);

    PaintFrame(g, shown.name);
    PaintSlider(g, planetView.zoom);
    Draw(g, captionPlate, toMap.x, toMap.y, toMap.width, toMap.height);
    Write(g, "Bản đồ hiện tại", toMap);
    Draw(g, duelIcon, 1425, 762, 74, 74);
    Write(g, "Đấu PvP", 1509, 777, BitmapFont::AlignLeft);
    Draw(g, pin, 1450, 853, 28, 68);
    Write(g, "Vị trí hiện tại", 1488, 865, BitmapFont::AlignLeft);
}

void WorldMapWindow::PaintCurrentMap(GraphicsContext &g) {
    const MapView view = ViewOfMap(mapView.zoom, mapView.panX, mapView.panY);
    if (view.mapWidth > 0 && view.mapHeight > 0 && MiniMap::texture) {
        ClipToFrame(g);
        // The far edges are converted by the same X and Y as the markers and the near ones
        // subtracted, so rounding does not shift the picture against what stands on it.
        const int left = view.X(MiniMap::originX), top = view.Y(MiniMap::originY);
        g.DrawImageScaledClipped(Image::FromTexture(MiniMap::texture), left, top,
                                 view.X(view.mapWidth) - left, view.Y(view.mapHeight) - top);
        PaintMarkers(g, view);
        Screen::ResetClip(g);
    } else {
        Write(g, "Đang tải", frame.x + frame.width / 2, frame.y + frame.height / 2);
    }
    PaintFrame(g, TileMap::mapName + " - Khu " + std::to_string(TileMap::zoneId));
    PaintSlider(g, mapView.zoom);
    Draw(g, captionPlate, toWorld.x, toWorld.y, toWorld.width, toWorld.height);
    Write(g, "Bản đồ thế giới", toWorld);
    PaintLegend(g);
    PaintSearchBox(g, npcBox, "Tìm NPC", search == Npcs);
    PaintSearchBox(g, gatewayBox, "Tìm Gateway", search == Gateways);
    // Painted last, since the open list hangs down over the frame.
    if (search == Npcs) PaintResults(g, npcBox, FindNpcs(), "Không có NPC", scroll);
    if (search == Gateways) PaintResults(g, gatewayBox, FindGateways(), "Không có Gateway", scroll);
}
