/*
 * Sets up the gateways of a map with their labels, and carries out walking to one or going through
 * it. Create leaves out those that don't apply here and gives each label a command that leads back
 * to PerformAction. EnterHere takes the same path for a gateway at which the player already
 * stands.
 */
#include "world/MapGateway.h"

#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "net/RequestService.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "world/MapLabel.h"
#include "world/TileMap.h"

namespace {

// Some gateways are only there for one of the three races, on its own home map.
bool BelongsToOthers() {
    // False on maps other than these three, so there a flagged gateway is open to each race.
    const int race = Player::Me()->race;
    return (TileMap::mapId == TileMap::Village && race != 0) ||
           (TileMap::mapId == TileMap::SecondVillage && race != 1) ||
           (TileMap::mapId == TileMap::ThirdVillage && race != 2);
}

void WalkTo(int x, int y) {
    Player::Me()->walkTarget = Make<TargetPoint>(x, y);
}

}  // namespace

void MapGateway::Create(int left, int top, int right, int bottom, bool isManual, bool isFlagged,
                        const std::string &name) {
    constexpr int labelHeight = 24, openSky = 150;
    const int map = TileMap::mapId;
    const bool isSky = TileMap::IsMapKindB(), isIsland = TileMap::IsMapKindC();
    // Home maps get no gateway whose left edge is at 0 to 24; a negative one is kept.
    if (map >= TileMap::FirstHome && map <= TileMap::LastHome && left >= 0 && left < 25) return;
    if (isFlagged && BelongsToOthers()) return;
    if (isSky && top > openSky) return;

    auto gateway = Make<MapGateway>();
    gateway->left = left;
    gateway->top = top;
    gateway->right = right;
    gateway->bottom = bottom;
    gateway->isManual = isManual;
    gateway->isFlagged = isFlagged;
    gateway->name = name;

    const int centre = left + (right - left) / 2;
    int x = left, y = top - labelHeight, action = WalkThere;
    if (ReachSky()) {
        x = centre;
        // With the bottom at 200, the label is at 152 if left is 100, but at 176 if it is 101.
        y = bottom - (left <= 100 ? 2 : 1) * labelHeight;
    } else if (isManual || isFlagged) {
        action = Enter;
        x = isIsland ? left : centre;
        // At the upper edge the label goes below the top, to 32, as -16 would be above the map.
        // Islands keep the -16.
        y = top == 0 && !isIsland ? top + 32 : top - 16;
    }
    gateway->label = Make<MapLabel>(name, x, y);
    gateway->label->command = Make<Command>("", gateway, action);
    gateway->label->guided = isManual || isFlagged;
    MapLabel::Add(gateway->label);
    TileMap::gateways.AddElement(gateway);
}

bool MapGateway::ReachSky() {
    return TileMap::IsMapKindB() || TileMap::mapId == TileMap::TowerForest;
}

bool MapGateway::EnterHere() {
    const Player &player = *Player::Me();
    // The flagged gateway comes first, so it wins where both kinds are found.
    for (const Ref<MapGateway> &gateway : {player.FindFlaggedGatewayHere(), player.FindGatewayHere()}) {
        if (!gateway) continue;
        gateway->PerformAction(Enter, {});
        return true;
    }
    return false;
}

void MapGateway::PerformAction(int action, const Parameter &parameter) {
    const Ref<Player> player = Player::Me();
    const int centre = (left + right) / 2;
    Player::approachCountdown = 0;

    if (action == WalkThere) {
        WalkTo(centre, top + TileMap::tileSize < bottom ? (top + bottom) / 2 : bottom);
        player->ReportMove();
    } else if (const bool isFlaggedHere = !!player->FindFlaggedGatewayHere();
               isFlaggedHere || player->FindGatewayHere()) {
        // The position goes out before the request to enter, so the server hears first where the
        // player is.
        player->ReportMove();
        if (isFlaggedHere)
            RequestService::SendEnterFlaggedGateway();
        else
            RequestService::SendEnterGateway();
        // Keys from before the request shouldn't act after it.
        Keys::ClearHeld();
        Keys::ClearPressed();
        player->AwaitGateway();
    } else {
        // Not at a gateway yet: the player heads for the bottom edge and Enter is left pending.
        // Performed again at a gateway, it takes the branch above; elsewhere it sets out anew.
        WalkTo(centre, bottom);
        player->pendingCommand = Make<Command>("", Ref<MapGateway>(this), Enter);
    }
}
