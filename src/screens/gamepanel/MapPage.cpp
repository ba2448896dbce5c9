/*
 * Shows the region's map picture in the panel's list area, with the player's head, a blinking
 * flare at the task and the name of a tapped place. Enter loads the picture, works out how far it
 * can scroll and centres it on the player; HandleInput then moves the view by keys or dragging.
 * Places are kept in the picture's own coordinates, so input adds the view's offset and painting
 * takes it away. Leave lets go of the picture until the next Enter.
 */
#include "screens/gamepanel/MapPage.h"

#include <algorithm>
#include <cstdlib>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "auto/TravelController.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TaskGuidePointer.h"
#include "ui/Command.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// Pixels to each side of a place, so a tap counts within a square and not a circle.
constexpr int nodeReach = 15;

}  // namespace

bool MapPage::HasMap() {
    return !World::IsMapIdAbove62() && !World::IsMapId53To62();
}

const Array<MapPage::Node> &MapPage::Nodes() {
    // Static, since a reference to it is returned.
    static const Array<Node> none;
    return smallMapPlaces.Has(TileMap::regionId) ? smallMapPlaces[TileMap::regionId] : none;
}

const MapPage::Node *MapPage::FindNode(int mapId) {
    const auto node = std::ranges::find(Nodes(), mapId, &Node::mapId);
    return node == Nodes().end() ? nullptr : &*node;
}

// On another planet: from the ship.
const MapPage::Node *MapPage::TaskNode() {
    // `port` is an index into the region's places, not a map id. It serves when the task's map
    // isn't among them; a region with no such index gives null.
    constexpr int port = 4, nowhere = -1;
    const int map = World::TaskMapId();
    if (map == nowhere) return nullptr;
    const Node *node = FindNode(map);
    return node || !Nodes().Has(port) ? node : &Nodes()[port];
}

// New players are sent here to see where to go.
void MapPage::Enter(GamePanel &panel) {
    if (TaskGuidePointer::IsCurrentTaskStep(2, 0)) {
        TaskGuidePointer::hasSeenMap = true;
        NoticeBubble::ShowNotice("Hãy đến vị trí chớp nháy trên bản đồ để làm nhiệm vụ");
    }
    if (TaskGuidePointer::IsCurrentTaskStep(3, 0)) TaskGuidePointer::hasSeenMapAgain = true;

    picture = PackagedImages::LoadForZoom("/img/map" + std::to_string(TileMap::regionId) + ".png");
    // How far the view may go: a picture 400 wide in a list 170 wide gives 230. A picture smaller
    // than the list gives 0 and stays put.
    maxX = std::max(GraphicsContext::GetImageWidth(picture) - panel.listWidth, 0);
    maxY = std::max(GraphicsContext::GetImageHeight(picture) - panel.listHeight, 0);
    // It points into the places of the region seen last, which may not be this one.
    named = nullptr;
    isDragging = false;
    // Needs maxX and maxY from above, since Scroll clamps to them: near an edge the player is not
    // quite in the middle.
    if (const Node *here = FindNode(TileMap::mapId))
        Scroll(here->x - panel.listWidth / 2, here->y - panel.listHeight / 2);
    else
        Scroll(0, 0);
}

void MapPage::LayOut(GamePanel &panel) {
    // A map has no rows; scrolling is done by viewX and viewY.
    panel.LayOutRows(0, 24);
}

void MapPage::Leave(GamePanel &) {
    picture = nullptr;
}

void MapPage::Scroll(int x, int y) {
    viewX = std::clamp(x, 0, maxX);
    viewY = std::clamp(y, 0, maxY);
}

bool MapPage::HandleInput(GamePanel &panel) {
    if (Keys::pressed[GameKey::Fire] || Keys::pressed[GameKey::LeftSoft]) {
        panel.CloseOrBack();
        return true;
    }
    constexpr int step = 5;
    // 1, -1 or 0: opposite keys held together cancel out.
    const auto held = [](int less, int more) { return Keys::held[more] - Keys::held[less]; };
    Scroll(viewX + step * held(GameKey::Left, GameKey::Right),
           viewY + step * held(GameKey::Up, GameKey::Down));
    // Leaving the list ends the drag, so that coming back starts a new one from the view as it is
    // then.
    if (!Pointer::IsInRect(panel.listX, panel.listY, panel.listWidth, panel.listHeight)) {
        isDragging = false;
        return true;
    }
    if (Pointer::isDown) {
        // The view is remembered once per drag, and each step is reckoned from there: pressed at
        // 100 and now at 80, it stands 20 to the right of dragX. Adding to viewX instead would
        // count the same distance again at each step.
        if (!isDragging) {
            dragX = viewX;
            dragY = viewY;
        }
        isDragging = true;
        Scroll(dragX + Pointer::pressX - Pointer::x, dragY + Pointer::pressY - Pointer::y);
    } else if (Pointer::isUp) {
        // The release is used up here, so it isn't handled a second time.
        isDragging = Pointer::isUp = false;
        // From the screen to the picture: at 50 within the list, with the view at 120, the tap is
        // at 170.
        const int x = Pointer::x - panel.listX + viewX, y = Pointer::y - panel.listY + viewY;
        const auto node = std::ranges::find_if(Nodes(), [&](const Node &other) {
            return std::abs(other.x - x) <= nodeReach && std::abs(other.y - y) <= nodeReach;
        });
        // A tap on no place takes the name away. Where two squares overlap, the first in the list
        // wins.
        named = node == Nodes().end() ? nullptr : &*node;
    }
    return true;
}

void MapPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    PanelFrame::PaintWhereabouts(panel, g);
}

void MapPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int headHalf = 11, aboveHead = 22, aboveNode = 14;
    const int x = panel.listX, y = panel.listY;
    const Node *task = TaskNode(), *here = FindNode(TileMap::mapId);
    panel.PaintInList(g, [&] {
        // From here on a place is drawn at the list's corner plus its own coordinates.
        g.Translate(-viewX, -viewY);
        g.DrawImage(picture, x, y, 0);
        if (here) {
            Player::Me()->PaintHeadIcon(g, x + here->x + headHalf, y + here->y + 5, false);
            PaintName(panel, g, *here, here->y - aboveHead);
        }
        // Hidden in one step of four, which makes it blink.
        if (task && GameTime::stepCount % 4 != 0)
            g.DrawImage(Command::flareImage, x + task->x, y + task->y, AnchorCombos::Centre);
        if (named) {
            g.DrawImage(GamePanel::handImage, x + named->x, y + named->y, AnchorCombos::TopRight);
            // The player's own place has its name already, a little higher to clear the head.
            if (named != here) PaintName(panel, g, *named, named->y - aboveNode);
        }
    });
    // Outside the block above, because the arrows stay at the list's edges and must not move with
    // the picture.
    if (task) PaintWayToTask(panel, g, *task);
}

// The server names only the maps that it has.
std::string_view MapPage::NameOf(int mapId) {
    if (TravelController::IsNamed(mapId)) return TileMap::mapNames[mapId];
    const Array<WorldMapPlace> &places = worldMapPlanets[TileMap::regionId].places;
    const auto place = std::ranges::find(places, mapId, &WorldMapPlace::mapId);
    return place == places.end() ? "" : place->name;
}

// Names near an edge grow away from it.
void MapPage::PaintName(const GamePanel &panel, GraphicsContext &g, const Node &node, int y) const {
    const std::string_view name = NameOf(node.mapId);
    const BitmapFont &font = *BitmapFont::fontBoldYellow;
    const int half = font.GetWidth(name) / 2 + 2;
    const int left = viewX + half, right = viewX + panel.listWidth - half;
    // With the view at 0, a list 170 wide and a name 60 wide, half is 32 and the middle stays
    // within 32 to 138. A name wider than the list would put right below left, which std::clamp
    // doesn't allow, hence the max.
    font.DrawStringBordered(g, name, panel.listX + std::clamp(node.x, left, std::max(left, right)),
                            panel.listY + y, BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
}

void MapPage::PaintWayToTask(const GamePanel &panel, GraphicsContext &g, const Node &task) const {
    constexpr int width = 9, height = 6, toLeft = 5, toRight = 6, up = 1, down = 0, edge = 5;
    const int left = panel.listX + edge, right = panel.listX + panel.listWidth - edge;
    const int top = panel.listY + edge, bottom = panel.listY + panel.listHeight - edge;
    const auto point = [&](int transform, int x, int y, int anchor) {
        g.DrawRegion(Monster::hpFrameImage, 0, 0, width, height, transform, x, y, anchor);
    };
    // Each side is tested by itself, so a task beyond a corner gets two arrows. One in view gets
    // none.
    if (task.x < viewX) point(toLeft, left, (top + bottom) / 2, AnchorCombos::LeftCentre);
    if (task.x > viewX + panel.listWidth) point(toRight, right, (top + bottom) / 2, AnchorCombos::Centre);
    if (task.y < viewY) point(up, (left + right) / 2, top, AnchorCombos::TopCentre);
    if (task.y > viewY + panel.listHeight)
        point(down, (left + right) / 2, bottom, AnchorCombos::BottomCentre);
}
