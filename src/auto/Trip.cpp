#include "auto/Trip.h"

#include <algorithm>
#include <utility>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "auto/AutoActions.h"
#include "auto/TravelController.h"
#include "auto/TravelPathSearch.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "screens/InfoPopup.h"
#include "screens/ItemCommands.h"
#include "screens/PlayerControls.h"
#include "screens/hud/NoticeBubble.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// The thing that takes players along to the garden in the clouds.
constexpr int cloudSeed = 992, cloudGarden = 160;

bool IsRunning() {
    return Player::Me()->state == Character::Running;
}

bool HasLeft(int map) {
    return TileMap::mapId != map || AutoActions::IsChangingMap();
}

// Not in the middle of a trade or a spell, nor while the ship still lands.
bool CanGoOn() {
    return !AutoActions::IsChangingMap() && !AutoActions::IsPlayerOccupied() &&
           !AutoActions::IsPlayerHeld() && !Player::Me()->isInvisible;
}

// Where a label breaks its lines is no part of a name.
std::string PlainName(std::string name) {
    std::ranges::replace(name, '\n', ' ');
    return Utf8::Lower(GameUtil::Trimmed(name));
}

bool Speaks(int npcTemplateId) {
    const Ref<InfoPopup> &said = InfoPopup::currentPopup;
    return said && said->character && said->character->templateId == npcTemplateId;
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
    PlayerControls::TakeOver();  // or steps towards an enemy or a tap would count as the player's
    co_await Until([] { return !IsRunning(); }, lastSteps);
    startTime = GameTime::now;
    std::int64_t nextMapDueTime = startTime + patience;
    while (GameTime::now < nextMapDueTime) {
        if (PlayerWalks()) co_return Stop("Đã dừng di chuyển");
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
            if (path.empty()) co_return Stop("Không thể tìm thấy đường đi");
            continue;
        } else if (CanGoOn()) {
            co_await GoOn(*table.FindLink(here, path[1]));
        }
        co_await Until([this] { return PlayerWalks(); }, betweenAttempts);
    }
    GiveUp();
}

bool Trip::PlayerWalks() const {
    return IsRunning() || PlayerControls::HasLedSince(startTime);
}

void Trip::Stop(const std::string &why) {
    if (Jobs::Stop<Trip>()) NoticeBubble::ShowNotice(why);
}

void Trip::GiveUp() const {
    Stop("Chưa thể đi tiếp đến " + TravelController::MapName(target));
}

void Trip::HearNotice(const std::string &text) {
    const std::string lower = Utf8::Lower(text);
    const auto says = [&](std::string_view words) { return lower.find(words) != lower.npos; };
    if (says("chưa thể đến khu vực này") || says("chức năng bảo vệ") || says("đã hủy xmap"))
        Jobs::Stop<Trip>();
}

// A capsule can only shorten a way of several links.
static bool IsCapsuleOfUse(const TravelLinkTable &table, int target) {
    constexpr int oneLink = 2;
    return TravelPathSearch::FindPath(table, TileMap::mapId, target).Size() != oneLink;
}

static TravelLinkTable WaysWithoutCapsule() {
    TravelLinkTable table;
    table.RebuildGraph();
    if (AutoActions::FindInBag(cloudSeed))
        table.AddLink(TileMap::mapId, {cloudGarden, TravelLink::Thing, {cloudSeed}});
    return table;
}

// Where a capsule leads, only its list tells. The fallen go home first.
std::string Trip::PriceTo(int target) {
    const Ref<Item> capsule = AutoActions::FindInBag(AutoActions::capsule);
    if (!capsule || AutoActions::FindInBag(AutoActions::lastingCapsule)) return "";
    const bool isOfUse = target != TileMap::mapId && IsCapsuleOfUse(WaysWithoutCapsule(), target);
    return isOfUse || AutoActions::IsPlayerDown() ? "tối đa 1 " + capsule->itemTemplate->name : "";
}

Script Trip::LearnWays() {
    table = WaysWithoutCapsule();
    if (!IsCapsuleOfUse(table, target)) co_return;
    Ref<Item> item = AutoActions::FindInBag(AutoActions::lastingCapsule);
    if (!item && !std::exchange(hasUsedCapsule, true)) item = AutoActions::FindInBag(AutoActions::capsule);
    if (!item) co_return;
    places.clear();
    Jobs::Expect(Jobs::Places);
    ItemCommands::UseOneOf(item->itemTemplate->id);
    co_await Until([this] { return !Jobs::IsExpected(Jobs::Places) || PlayerWalks(); }, Wait::usual);
    table.AddCapsuleLinks(places);
}

// A list of places is good for one choice, and a thing may be used up: neither is tried again at once.
Script Trip::GoOn(TravelLink link) {
    constexpr int patience = 5000;
    const auto isOff = [this, here = TileMap::mapId] { return HasLeft(here) || PlayerWalks(); };
    switch (link.kind) {
        case TravelLink::AutoWaypoint: GoThroughGateway(link.target); co_return;
        case TravelLink::NpcMenu: co_await AskGuide(link); co_return;
        case TravelLink::Capsule:
            if (hasUsedCapsule)
                NoticeBubble::ShowNotice("Dùng viên dịch chuyển đến " +
                                         TravelController::MapName(link.target));
            TravelController::ChooseTransportEntry(link.arguments[0]);
            break;
        case TravelLink::Thing: AutoActions::UseBagItemByTemplate(link.arguments[0]); break;
    }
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

// Most take whoever walks in, some want to be entered. One that doesn't is left before it is tried again.
void Trip::GoThroughGateway(int map) {
    constexpr int most = 5, aStep = 30;
    const Ref<MapGateway> gateway = FindGatewayTo(map, target);
    if (!gateway) return GiveUp();
    const Player &player = *Player::Me();
    if (!gateway->isManual && !gateway->isFlagged && gateway->Holds(player.x, player.y)) {
        const int outside = gateway->left > aStep ? gateway->left - aStep : gateway->right + aStep;
        return AutoActions::MoveCharacterTo(outside, gateway->top);
    }
    if (std::exchange(refusedOn, TileMap::mapId) != TileMap::mapId) refusals = 0;
    if (++refusals > most) return GiveUp();
    AutoActions::MoveCharacterTo(ApproachX(*gateway), gateway->bottom);
    MapGateway::EnterHere();
}

// ---- People who take players along.

// Who has something else to say than to offer the way bars it: the player reads why.
Script Trip::AskGuide(TravelLink link) {
    constexpr int patience = 1000;
    const int here = TileMap::mapId;
    if (!World::FindNpcByTemplateId(link.arguments[0])) {
        LookForGuide();
        co_return;
    }
    guide = link.arguments[0];
    AutoActions::TeleportToNpc(guide);
    Jobs::Expect(guide);
    RequestService::SendOpenNpcMenu(guide);
    const auto isOver = [this, here] {
        return HasLeft(here) || PlayerWalks() || AutoActions::IsPlayerOccupied();
    };
    const auto isHeard = [&] { return !answers.empty() || isOver(); };
    for (int menu = 1, known = none;; ++menu) {
        answers.clear();
        co_await Until(isHeard, patience);
        if (Speaks(guide)) co_return Stop("Đã dừng di chuyển");
        const bool isDone = menu == link.arguments.Size() || known != none;
        if (isDone || isOver()) co_return;
        known = AnswerTo(link.target, answers);
        const int answer = known == none ? link.arguments[menu] : known;
        if (!answers.empty() && !answers.Has(answer)) co_return;  // this isn't the menu that we know
        RequestService::SendNpcMenuChoice(guide, answer);
    }
}

bool Trip::TakesOffer(const Offer &offer) {
    if (offer.npcTemplateId != guide || offer.answers.empty()) return false;
    answers = offer.answers;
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
    } else {
        GiveUp();
    }
}
