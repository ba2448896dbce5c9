#include "auto/Trip.h"

#include <algorithm>
#include <utility>

#include "actors/AuraCharacter.h"
#include "actors/Character.h"
#include "actors/items/Item.h"
#include "auto/AutoActions.h"
#include "auto/TravelController.h"
#include "auto/TravelPathSearch.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "screens/NoticeBubble.h"
#include "screens/PlayerControls.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// Things that take players along: to a place of their choice, or to the garden in the clouds.
constexpr int lastingCapsule = 194, capsule = 193, cloudSeed = 992, cloudGarden = 160;

bool IsRunning() {
    return Character::MyCharacter()->state == Character::Running;
}

void UseItem(const Item &item) {
    constexpr int use = 0, bag = 1, byIndex = -1;
    RequestService::SendUseItem(use, bag, item.slotIndex, byIndex);
}

// Not in the middle of a trade, nor while the ship still lands.
bool CanGoOn() {
    return !AutoActions::IsChangingMap() && !AutoActions::IsPlayerOccupied() &&
           !Character::MyCharacter()->isInvisible;
}

std::string PlainName(const std::string &name) {
    return Utf8::Lower(GameUtil::Trimmed(name));
}

// Some guides have more to offer on some days: to these maps the answer that says so leads.
struct KnownAnswer {
    std::string_view words;
    int firstMap, lastMap;
};
constexpr KnownAnswer knownAnswers[] = {
    {"võ thuật", 129, 129}, {"tương lai", 92, 103}, {"tolmeri", 131, 133}, {"thực vật", 160, 164}};

constexpr int none = -1;

int AnswerTo(int map, const Array<std::string> &answers) {
    for (const KnownAnswer &known : knownAnswers) {
        if (map < known.firstMap || map > known.lastMap) continue;
        for (int i = 0; i < answers.Size(); ++i)
            if (PlainName(answers[i]).find(known.words) != std::string::npos) return i;
    }
    return none;
}

}  // namespace

Script Trip::Run() {
    constexpr int betweenAttempts = 600, patience = 60'000, lastSteps = 1000;
    co_await Until([] { return !IsRunning(); }, lastSteps);
    const auto playerWalks = [start = GameTime::now] {
        return IsRunning() || PlayerControls::HasLedSince(start);
    };
    std::int64_t nextMapDueTime = GameTime::now + patience;
    while (GameTime::now < nextMapDueTime) {
        const int here = TileMap::mapId;
        if (path.Size() > 1 && path[1] == here) {
            path.erase(path.begin());
            nextMapDueTime = GameTime::now + patience;
        }
        if (AutoActions::IsPlayerDown()) {
            constexpr int untilUp = 5000;
            RequestService::SendReturnHomeWhenDead();
            co_await Until([] { return !AutoActions::IsPlayerDown(); }, untilUp);
            path.clear();
        } else if (here == target) {
            co_return;
        } else if (CanGoOn() && (path.empty() || path[0] != here)) {
            co_await LearnWays();
            path = TravelPathSearch::FindPath(table, TileMap::mapId, target);
            if (path.empty()) {
                NoticeBubble::ShowNotice("Không thể tìm thấy đường đi");
                co_return;
            }
            continue;
        } else if (CanGoOn()) {
            co_await GoOn(*table.FindLink(here, path[1]));
        }
        if (co_await Until(playerWalks, betweenAttempts)) {
            NoticeBubble::ShowNotice("Đã dừng di chuyển");
            co_return;
        }
    }
    NoticeBubble::ShowNotice("Chưa đi tiếp được đến " + TravelController::MapName(target));
}

void Trip::HearNotice(const std::string &text) {
    const std::string lower = Utf8::Lower(text);
    const auto says = [&](std::string_view words) { return lower.find(words) != lower.npos; };
    if (text == "Bạn chưa thể đến khu vực này" || says("chức năng bảo vệ") || says("đã hủy xmap"))
        Jobs::Stop<Trip>();
}

// A capsule can only shorten a way of several links.
Script Trip::LearnWays() {
    constexpr int patience = 5000, oneLink = 2;
    table.RebuildGraph();
    if (AutoActions::FindInBag(cloudSeed))
        table.AddLink(TileMap::mapId, {cloudGarden, TravelLink::Thing, {cloudSeed}});
    const Array<int> onFoot = TravelPathSearch::FindPath(table, TileMap::mapId, target);
    if (onFoot.Size() == oneLink) co_return;
    Ref<Item> item = AutoActions::FindInBag(lastingCapsule);
    if (!item && !std::exchange(hasUsedCapsule, true)) item = AutoActions::FindInBag(capsule);
    if (!item) co_return;
    places.clear();
    awaitsPlaces = true;
    UseItem(*item);
    co_await Until([this] { return !awaitsPlaces; }, patience);
    awaitsPlaces = false;
    table.AddCapsuleLinks(places);
}

bool Trip::TakePlaces(const Array<std::string> &names) {
    if (!std::exchange(awaitsPlaces, false)) return false;
    places = names;
    return true;
}

Script Trip::GoOn(TravelLink link) {
    switch (link.kind) {
        case TravelLink::AutoWaypoint: GoThroughGateway(link.target); break;
        case TravelLink::NpcMenu: co_await AskGuide(link); break;
        case TravelLink::Capsule: co_await Fly(link.arguments[0]); break;
        case TravelLink::Thing: AutoActions::UseBagItemByTemplate(link.arguments[0]);
    }
}

// A list is good for one choice.
Script Trip::Fly(int place) {
    constexpr int patience = 5000;
    const auto isOff = [here = TileMap::mapId] {
        return TileMap::mapId != here || AutoActions::IsChangingMap();
    };
    TravelController::ChooseTransportEntry(place);
    if (!co_await Until(isOff, patience)) path.clear();
}

// ---- Gateways.

static Ref<MapGateway> FindGatewayTo(int map, int target) {
    constexpr int summit = 124, belowSummit = 123;  // the way up is called otherwise
    const auto &gateways = TileMap::gateways;
    if (target == summit && TileMap::mapId == belowSummit)
        return gateways.IsEmpty() ? nullptr : gateways.LastElement();
    const std::string name = PlainName(TravelController::MapName(map));
    const auto found = std::ranges::find(
        gateways, name, [](const Ref<MapGateway> &gateway) { return PlainName(gateway->name); });
    return found == gateways.end() ? nullptr : *found;
}

static int ApproachX(const MapGateway &gateway) {
    constexpr int edge = 60, besideEdge = 15, inside = 30;
    if (gateway.right < edge) return besideEdge;
    if (gateway.left > TileMap::pixelWidth - edge) return TileMap::pixelWidth - besideEdge;
    return gateway.left + inside;
}

// Most take whoever stands there, some want to be entered.
void Trip::GoThroughGateway(int map) const {
    const Ref<MapGateway> gateway = FindGatewayTo(map, target);
    if (!gateway) return;
    AutoActions::MoveCharacterTo(ApproachX(*gateway), gateway->bottom);
    MapGateway::EnterHere();
}

// ---- People who take players along.

Script Trip::AskGuide(TravelLink link) {
    constexpr int patience = 1000;
    const int npc = link.arguments[0], here = TileMap::mapId;
    if (!World::FindNpcByTemplateId(npc)) {
        LookForGuide();
        co_return;
    }
    AutoActions::TeleportToNpc(npc);
    RequestService::SendOpenNpcMenu(npc);
    askedNpc = npc;
    for (int menu = 1; menu < link.arguments.Size(); ++menu) {
        answers.clear();
        co_await Until([this] { return !answers.empty(); }, patience);
        if (TileMap::mapId != here || AutoActions::IsChangingMap()) break;
        const int known = AnswerTo(link.target, answers),
                  answer = known == none ? link.arguments[menu] : known;
        if (!answers.empty() && !answers.Has(answer)) break;  // this isn't the menu that we know
        RequestService::SendNpcMenuChoice(npc, answer);
        if (known != none) break;
    }
    askedNpc = nobody;
}

bool Trip::TakeAnswers(int npcTemplateId, const Array<std::string> &captions) {
    if (npcTemplateId != askedNpc) return false;
    answers = captions;
    return true;
}

// The one who leads into the future wanders between three maps.
void Trip::LookForGuide() {
    constexpr int first = 27, middle = 28, last = 29;
    const int here = TileMap::mapId;
    if (here == middle) {
        GoThroughGateway(searchedFrom == last ? first : last);
    } else if (here == first || here == last) {
        searchedFrom = here;
        GoThroughGateway(middle);
    }
}
