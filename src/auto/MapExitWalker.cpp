/*
 * Works out a spot at the left end, the right end or the middle of the map and moves the player
 * there. Each of the three ways first asks CanGo, then looks for a gateway with FindExits, and
 * falls back on the ground near that place if there is none. Maps with a gatekeeper skip the
 * search: their ends are reached over the ground, and their middle is the gatekeeper.
 */
#include "auto/MapExitWalker.h"

#include <algorithm>
#include <cstdint>
#include <optional>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "auto/AutoActions.h"
#include "core/GameTime.h"
#include "screens/PlayerControls.h"
#include "screens/hud/NoticeBubble.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int nearEdge = 60, inside = 15;

struct Spot {
    int x, y;
};

struct Exits {
    std::optional<Spot> left, centre, right;
};

Spot LeftPartOf(const MapGateway &gateway) {
    return {gateway.left + inside, gateway.bottom};
}

Spot RightPartOf(const MapGateway &gateway) {
    return {gateway.right - inside, gateway.bottom};
}

bool IsAtLeft(const MapGateway &gateway) {
    return gateway.right < nearEdge;
}

// Of two gateways one is the left and one the right exit, wherever they are; both at one end keep their
// order. Of several in the middle it is the one where the player stands, or else the last.
Exits FindExits() {
    const auto &gateways = TileMap::gateways;
    const int edge = TileMap::pixelWidth - nearEdge;
    Exits exits;
    if (gateways.Size() == 2) {
        const MapGateway &first = *gateways.ElementAt(0), &second = *gateways.ElementAt(1);
        // Together means both within 60 of the same end. On a map 1000 wide, edge is 940, so
        // gateways that begin at 950 and 970 are together and keep the order of the list.
        const bool areTogether =
            (IsAtLeft(first) && IsAtLeft(second)) || std::min(first.left, second.left) > edge;
        const bool isOrdered = areTogether || first.right <= second.right;
        exits.left = LeftPartOf(isOrdered ? first : second);
        exits.right = RightPartOf(isOrdered ? second : first);
        return exits;
    }
    const Player &player = *Player::Me();
    // Once the gateway that holds the player is found, later ones can't replace it; until then
    // each one in the middle does.
    bool isAtCentre = false;
    for (const Ref<MapGateway> &gateway : gateways) {
        if (IsAtLeft(*gateway)) {
            exits.left = LeftPartOf(*gateway);
        } else if (gateway->right > edge) {
            exits.right = RightPartOf(*gateway);
        } else if (!isAtCentre) {
            exits.centre = LeftPartOf(*gateway);
            isAtCentre = gateway->Holds(player.x, player.y);
        }
    }
    return exits;
}

Spot GroundAt(int x) {
    constexpr int sky = 3 * TileMap::tileSize, deepest = 29;
    // The limit keeps the spot from lying below the bottom of the map.
    return {x, std::min(TileMap::GroundBelow(x, sky, deepest), TileMap::pixelHeight)};
}

void GoTo(Spot spot) {
    PlayerControls::TakeOver();
    AutoActions::MoveCharacterTo(spot.x, spot.y);
}

// There, somebody in the middle lets players on.
bool HasGatekeeper() {
    return TileMap::mapId >= TileMap::FirstOfGatekeepers && TileMap::mapId <= TileMap::LastOfGatekeepers;
}

void GoToGatekeeper() {
    constexpr int first = 30, last = 36, above = 3;
    for (const Ref<AuraCharacter> &npc : World::npcs) {
        // The first one in the list with a template id from 30 to 36 is taken. If nobody fits, the
        // player stays where they are.
        if (npc->templateId < first || npc->templateId > last) continue;
        Player::Me()->SetFocus(npc);
        return GoTo({npc->x, npc->y - above});
    }
}

// Who taps once too often doesn't go on from the next map, too.
bool IsHasty() {
    constexpr int aMoment = 1500;  // milliseconds
    static int left = TileMap::mapId;
    static std::int64_t leftAt = 0;
    // A refused tap changes neither value, so the wait isn't prolonged. After a tap at 10000 that
    // led to another map, one at 11000 is refused and one at 11500 goes through.
    if (left != TileMap::mapId && GameTime::now - leftAt < aMoment) return true;
    left = TileMap::mapId;
    leftAt = GameTime::now;
    return false;
}

bool CanGo() {
    // Comes first, so that a tap is remembered even if a later condition refuses it.
    if (IsHasty()) return false;
    const bool hasNoExits = TileMap::mapId >= TileMap::Temple && TileMap::mapId <= TileMap::TowerForest;
    if (hasNoExits) NoticeBubble::ShowNotice("Ở đây không dùng được nút đi nhanh");
    return !hasNoExits && !AutoActions::IsPlayerDown() && !AutoActions::IsChangingMap();
}

}  // namespace

void MapExitWalker::GoLeft() {
    if (!CanGo()) return;
    const auto exit = HasGatekeeper() ? std::nullopt : FindExits().left;
    GoTo(exit ? *exit : GroundAt(nearEdge));
}

void MapExitWalker::GoRight() {
    if (!CanGo()) return;
    const auto exit = HasGatekeeper() ? std::nullopt : FindExits().right;
    GoTo(exit ? *exit : GroundAt(TileMap::pixelWidth - nearEdge));
}

void MapExitWalker::GoCentre() {
    if (!CanGo()) return;
    if (HasGatekeeper()) return GoToGatekeeper();
    const auto exit = FindExits().centre;
    if (!exit) return GoTo(GroundAt(TileMap::pixelWidth / 2));
    GoTo(*exit);
    // Only after the move, when the player has been brought to the gateway.
    MapGateway::EnterHere();
}
