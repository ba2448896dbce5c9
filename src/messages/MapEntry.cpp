/*
 * Takes the player from one map to the next. Begin reads the head of the server's description and
 * empties the world; if the ground of the map is stored, the rest is read at once. Otherwise the
 * message is kept, the ground is asked for, and ReceiveTiles later reads on where Begin stopped.
 * The readers fill shared lists in the order of the message, so each must use up exactly its own
 * bytes, and Enter then shows the result. While a description is kept, the wait screen stays.
 */
#include "messages/MapEntry.h"

#include <algorithm>
#include <deque>

#include "actors/AuraCharacter.h"
#include "actors/BigMonster.h"
#include "actors/CharacterMotion.h"
#include "actors/EffectBossA.h"
#include "actors/EffectBossB.h"
#include "actors/EffectMonster.h"
#include "actors/MagicTree.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/Templates.h"
#include "actors/Trail.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "auto/AutoFight.h"
#include "auto/InfoPanel.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/Message.h"
#include "messages/MessageHandler.h"
#include "messages/Reading.h"
#include "net/RequestService.h"
#include "net/Wait.h"
#include "screens/Conversation.h"
#include "screens/DragonSummon.h"
#include "screens/FormScreen.h"
#include "screens/GameScreen.h"
#include "screens/PlayerRequests.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/DuelPanels.h"
#include "screens/hud/HudIcons.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TaskGuidePointer.h"
#include "screens/login/LoginScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/StatusNotice.h"
#include "windows/WorldMapWindow.h"
#include "world/Background.h"
#include "world/BackgroundItem.h"
#include "world/Camera.h"
#include "world/FlyingTexts.h"
#include "world/MapGateway.h"
#include "world/MapItem.h"
#include "world/MapLabel.h"
#include "world/MapVudeRenderer.h"
#include "world/MiniMap.h"
#include "world/ShipArrival.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"
#include "world/World.h"

namespace {

// How the player comes: from 3 on by a ship of that number.
enum Arrival { Ordinary, OwnShip, WithEffect };

// ---- What the description lists, in this order.

void ReadPlace(MessageReader &reader) {
    constexpr int nearEdge = 100;
    Player &player = *Player::Me();
    // The server has named this place, so it also counts as the last one sent.
    player.x = player.lastSentX = player.groundX = reader.ReadShort();
    player.y = player.lastSentY = player.groundY = reader.ReadShort();
    // Near an edge the player looks into the map: 1 is to the right, -1 to the left. On a map 1000
    // wide, x = 60 gives 1 and x = 950 gives -1; in between the old direction stays.
    if (player.x >= 0 && player.x <= nearEdge) player.direction = 1;
    const int mapEnd = TileMap::width * TileMap::tileSize;
    if (player.x >= mapEnd - nearEdge && player.x <= mapEnd) player.direction = -1;
}

void ReadGateways(MessageReader &reader) {
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // All numbers and flags are read into names before the call. Only the text is read among
        // the arguments, whose order of evaluation C++ leaves open.
        const int x1 = reader.ReadShort(), y1 = reader.ReadShort(), x2 = reader.ReadShort(),
                  y2 = reader.ReadShort();
        const bool isManual = reader.ReadBoolean(), isFlagged = reader.ReadBoolean();
        MapGateway::Create(x1, y1, x2, y2, isManual, isFlagged, reader.ReadUtf());
    }
}

// Some kinds are drawn and led in ways of their own.
Ref<Monster> MakeMonster(const Monster::Record &record, bool isBig) {
    // This flag goes before the template: a big monster with template 70 becomes a BigMonster, not
    // an EffectMonster.
    if (isBig) return Make<BigMonster>(record);
    switch (record.templateId) {
        case 70: return Make<EffectMonster>(record);
        case 71: return Make<EffectBossA>(record);
        case 72: return Make<EffectBossB>(record);
        default: return Make<Monster>(record);
    }
}

void ReadMonsters(MessageReader &reader) {
    const int count = reader.ReadUnsignedByte();
    for (int i = 0; i < count; ++i) {
        // The record begins with the place in the list, which the server doesn't send.
        Monster::Record record{i};
        for (bool &flag : record.statusFlags) flag = reader.ReadBoolean();
        record.templateId = reader.ReadUnsignedByte();
        record.level = reader.ReadUnsignedByte();
        record.hp = ReadAmount(reader);
        // Passed over, so that maxHp is read from the right place.
        reader.ReadByte();
        record.maxHp = ReadAmount(reader);
        record.x = reader.ReadShort();
        record.y = reader.ReadShort();
        record.state = reader.ReadByte();
        record.bossLevel = reader.ReadByte();
        const bool isBig = reader.ReadBoolean();

        const Ref<Monster> monster = MakeMonster(record, isBig);
        const Ref<MonsterTemplate> kind = monster->GetTemplate();
        // Those without a template, those that stand still and special ones keep the exact place
        // that the server gave.
        if (kind && kind->moveKind != MonsterTemplate::StandsStill && !monster->IsSpecialMonster()) {
            monster->dir = i % 3 == 0 ? -1 : 1;  // they don't all stand in line
            // Shifts by 10 down to -9 and then begins again: number 0 moves 10 to the right,
            // number 19 moves 9 to the left, number 20 again 10 to the right.
            monster->x += 10 - i % 20;
        }
        World::monsters.AddElement(monster);
    }
    // One byte ends the list. If it weren't read, it would be taken for the number of people.
    reader.ReadByte();
}

void BringPet() {
    constexpr int height = 40;
    const Player &player = *Player::Me();
    const Ref<Monster> pet = player.petMonster;
    // Without a pet there is nothing to do, and one that is already in the list must not be added
    // twice.
    if (!pet || World::monsters.Contains(pet)) return;
    pet->LoadFrameTemplate();
    pet->x = player.x;
    pet->y = player.y - height;
    // Added behind the monsters of the map, so their places in the list stay as the server
    // numbered them.
    World::monsters.AddElement(pet);
}

void ReadPeople(MessageReader &reader) {
    constexpr int treeTemplate = 4, hiddenTemplate = 6, foot = 3;
    const int count = reader.ReadUnsignedByte();
    for (int i = 0; i < count; ++i) {
        const int status = reader.ReadByte(), x = reader.ReadShort(), y = reader.ReadShort();
        const int templateId = reader.ReadUnsignedByte(), avatar = reader.ReadShort();
        // Skipped after all its fields were read, so the next entry begins in the right place. `i`
        // still counts it, and the ids of the others match the server's list.
        if (templateId == hiddenTemplate) continue;
        if (templateId == treeTemplate) {
            // The tree goes into the common list too, but is also kept by itself. It stands at y
            // as sent, while other people are put 3 lower.
            World::magicTree = Make<MagicTree>(i, status, x, y, templateId, avatar);
            RequestService::SendMagicTreeAction(2);
            World::npcsToMeet.AddElement(World::magicTree);
        } else {
            World::npcsToMeet.AddElement(Make<AuraCharacter>(i, status, x, y + foot, templateId, avatar));
        }
    }
}

void ReadItems(MessageReader &reader) {
    constexpr int withExtraValue = -2;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const int itemId = reader.ReadShort(), templateId = reader.ReadUnsignedShort();
        const int x = reader.ReadShort(), y = reader.ReadShort(), owner = reader.ReadInt();
        // The extra short is sent just with the owner -2. Reading it for others would shift
        // everything behind it.
        const int extra = owner == withExtraValue ? reader.ReadShort() : 0;
        auto isListed = [itemId](const auto &item) { return item->itemId == itemId; };
        // An item that is there already isn't put down a second time. The check comes after the
        // reads, which have to be made in any case.
        if (std::ranges::any_of(World::mapItems, isListed)) continue;
        MapItem::PutOnMap(Make<MapItem>(owner, itemId, templateId, x, y, extra));
    }
}

// What stands where the player enters something, or right beside it, is its door.
bool IsDoor(const BackgroundItem &item) {
    constexpr int tile = TileMap::tileSize;
    const int x = item.x + tile / 2, y = item.y + tile / 2;
    return std::ranges::any_of(TileMap::gateways, [&](const Ref<MapGateway> &gateway) {
        // How far the middle of the item lies outside the gateway; negative means inside. For a
        // gateway from 100 to 150, a middle at 160 gives 10 and one at 120 gives -20. Up to one
        // tile still counts.
        const int beside = std::max(gateway->left - x, x - gateway->right);
        return gateway->isManual && beside <= tile && gateway->top <= y && y <= gateway->bottom;
    });
}

void PlaceDecoration(int id, int column, int row, int index, bool isPlain) {
    const Ref<BackgroundItem> kind = TileMap::FindEntryById(id);
    // An id without an entry is left out; its numbers have been read by the caller, so the rest
    // isn't disturbed.
    if (!kind) return;
    auto item = Make<BackgroundItem>();
    item->templateId = id;
    item->imageId = kind->imageId;
    item->layer = kind->layer;
    item->offsetX = kind->offsetX;
    item->offsetY = kind->offsetY;
    item->x = column * TileMap::tileSize;
    item->y = row * TileMap::tileSize;
    // Copies are varied by their place in the whole list, not among each other: places 3 and 5
    // both get transform 2, place 4 gets 0. In the Temple all stay at 0.
    if (TileMap::IsIdRepeatedOnMap(id))
        item->transform = TileMap::mapId == TileMap::Temple || index % 2 == 0 ? 0 : 2;
    // On a plain map an item without images still joins the list. IsDoor looks at the gateways, so
    // these must have been read before the scenery.
    if (!isPlain || IsDoor(*item)) item->LoadImages();
    TileMap::backgroundItems.AddElement(item);
}

void DropUnusedImages() {
    // The keys are collected first and removed afterwards, because removing while going through
    // the entries would disturb the loop.
    Array<std::string> unused;
    for (const auto &[key, image] : BackgroundItem::images.Entries()) {
        // A blended image counts as used if its plain one is: "12blend3" is looked up as "12".
        // Without "blend" in it, the key is looked up whole.
        const std::string plain = key.substr(0, key.find("blend"));
        if (!BackgroundItem::IsUsedImageKey(plain)) unused.push_back(key);
    }
    for (const std::string &key : unused) BackgroundItem::images.Remove(key);
}

void ReadEffect(const std::string &key, const std::string &value) {
    // Adds a layer of weather if the value is a number. The next condition then ends the method
    // for this key.
    if (key == "beff") {
        const auto kind = GameUtil::ParseInt(value);
        if (kind) WeatherEffect::AddLayer(*kind);
    }
    if (key != "eff" || ClientOptions::lowGraphicsAtStart) return;
    Array<int> numbers;
    for (const std::string &part : GameUtil::Split(value, ".")) {
        const auto number = GameUtil::ParseInt(part);
        // One part that isn't a number drops the whole effect.
        if (!number) return;
        numbers.push_back(*number);
    }
    const bool hasLoops = numbers.Size() > 4;
    // The second number is handed over behind the place: "5.1.200.300.3.2" becomes Create(5, 200,
    // 300, 1, 3, 2). With just four numbers the last two arguments are -1 and 1.
    auto effect =
        EffectInstance::Create(numbers[0], numbers[2], numbers[3], numbers[1], hasLoops ? numbers[4] : -1,
                               hasLoops && numbers.Has(5) ? numbers[5] : 1);
    if (numbers.Has(6)) effect->playMode = numbers[6];
    // A section needs both its numbers. If the value has the start but not the end, it is ignored.
    if (numbers.Has(8)) {
        effect->sectionStart = numbers[7];
        effect->sectionEnd = numbers[8];
    }
    EffectList::Add(effect);
}

// Weak machines do without all but doors, until the player wants it after all.
void ReadScenery(MessageReader &reader) {
    const bool isPlain = ClientOptions::LowGraphics() && !TileMap::IsMapKindA() && !TileMap::IsMapKindB() &&
                         TileMap::mapId != TileMap::TowerForest;
    const int decorations = reader.ReadShort();
    for (int i = 0; i < decorations; ++i) {
        const int id = reader.ReadShort(), column = reader.ReadShort(), row = reader.ReadShort();
        PlaceDecoration(id, column, row, i, isPlain);
    }
    // Comes after the new decorations have been placed, so that images which both maps use aren't
    // thrown away and loaded again.
    DropUnusedImages();
    for (int left = reader.ReadShort(); left > 0; --left) {
        const std::string key = reader.ReadUtf(), value = reader.ReadUtf();
        // The texts are read even if they aren't used, since more follows them. Each effect has
        // its own guard: a bad one costs itself, not the rest of the list.
        if (!isPlain) Guarded("map effect", [&] { ReadEffect(key, value); });
    }
}

// ---- The switch to the map that was read.

void StandThere(Player &player) {
    player.SetFree();
    player.vx = player.vy = 0;
    player.state = Character::Falling;
    player.ClearAllFocus();
    player.server->isDeadWaiting = false;
    player.hp = std::max(player.hp, 1.0);  // who arrives is alive: how well, the server tells
    Pointer::Clear();

    player.StartRisingOut();
    if (!player.motion->isRisingOut) return;
    // Who rises out is moved up to 80 to the right, away from the place the server named, so the
    // new place has to be reported.
    player.x += std::abs(GameUtil::RandomBetween(0, 80));
    player.ReportMove();
}

// Who walked in walks on; but not straight back.
void KeepWalking(const Player &player) {
    Keys::ClearPressed();
    // The key that leads back out is let go. Who came in at the left edge looks right: a held Left
    // is cleared, a held Right goes on.
    if (Keys::held[player.direction == 1 ? GameKey::Left : GameKey::Right]) Keys::ClearHeld();
}

void Enter(int arrival) {
    const Ref<Player> player = Player::Me();
    // Takes over the people whom ReadPeople has put aside in npcsToMeet.
    World::MeetNpcs();
    NoticeBubble::noticeBubble->isShown = NoticeBubble::chatBubble->isShown = false;
    AutoFight::autoFightPaused = false;
    GamePanel::instance->Vanish();
    ClientOptions::Instance()->StopAllSounds();
    if (!GameScreen::shownOnce) Templates::ReloadPartsAndIcons();

    const bool comesByShip = MapEntry::ComesByShip(*player, arrival);
    // The view is laid out around the ship's arrival at the top of the map; -1 stands for no such
    // place.
    GameScreen::LayoutViewport(comesByShip ? player->x : -1, comesByShip ? 0 : -1);
    TileMap::RefreshIfMapChanged();
    TileMap::LoadTileSet();
    StandThere(*player);
    FlyingTexts::LoadImages();
    Background::Load(TileMap::backgroundId);

    KeepWalking(*player);
    // The trails start after StandThere, which may have raised hp to 1, so they begin at the value
    // that is now shown.
    Player::hpTrail.Start(player->hp);
    Player::mpTrail.Start(player->mp);
    GameScreen::worldHidden = false;
    // Remembered before the switch, which makes the game screen the current one.
    const Ref<FormScreen> form = ScreenBase::current.As<FormScreen>();
    GameScreen::Instance()->SwitchToMe();
    if (form) form->SwitchToMe();  // the player goes on filling it in
    // `exchange` sets the flag and gives back what it was, so the requests go out on the first
    // entry and not on every map. Login.cpp uses the same flag to tell whether there is a game to
    // end.
    if (!std::exchange(MessageHandler::entryRequestSent, true)) {
        RequestService::SendRequestTimedEntries();
        HudIcons::AskWhatWaits();
    }

    MapEntry::ComeDown(player, arrival);
    DragonSummon::ShowOnThisMap();
    constexpr int longEnoughToRead = 100;
    StatusNotice::Show(TileMap::mapName, "Khu vực " + std::to_string(TileMap::zoneId), longEnoughToRead);
    TaskGuidePointer::PointAtTaskNpc();
}

void LeaveLastMap() {
    // The readers append to their lists, so whatever isn't emptied here would appear on the new
    // map as well.
    World::ClearWorldLists();
    WorldMapWindow::Close();
    InfoPanel::ShowFirstPeople();
    Dialogs::EndQuestions();  // before anything here has something to ask
    Conversation::EndQuestion();
    PlayerRequests::EndThoseOfThisPlace();
    TileMap::gateways.RemoveAllElements();
    MapLabel::labels.RemoveAllElements();
    BackgroundItem::mapImageKeys.RemoveAllElements();
    TileMap::backgroundItems.RemoveAllElements();
    EffectList::RemoveAll();
    DuelPanels::StopTimer();
    WeatherEffect::layers.RemoveAllElements();
    // Variant and flag are the last things in the description. If it breaks off before them, these
    // values hold instead of those of the last map.
    TileMap::backgroundVariant = 0;
    TileMap::specialMapFlag = false;
}

// The server was asked for the ground of these maps. It answers in this order, and doesn't say which map it
// speaks of: the player may be on the next one by then.
std::deque<Wait> groundsAsked;

void ForgetOldRequests() {
    while (!groundsAsked.empty() && groundsAsked.front().IsOver()) groundsAsked.pop_front();
}

void AskForGround() {
    ForgetOldRequests();
    // The map is kept with the request, as the answer won't name it. Requests that were waited for
    // too long have been dropped just before.
    groundsAsked.push_back(Wait(Answers::None, WaitScreen::patience, TileMap::mapId));
    RequestService::SendSubCommand10(TileMap::mapId);
}

bool IsGroundOfThisMap() {
    ForgetOldRequests();
    // With no request open, the answer can't belong to an older map and is taken for this one.
    if (groundsAsked.empty()) return true;
    // If maps 5 and 7 were asked for and the player is on 7, the first answer takes 5 from the
    // queue and is refused; the second takes 7 and is used.
    const bool isMeant = groundsAsked.front().IsFor(TileMap::mapId);
    groundsAsked.pop_front();
    return isMeant;
}

// Whatever happens to a description, the world is painted again and keys work.
struct Entering {
    // Runs however the block is left, by a return or a failure too. As long as a description is
    // kept for its ground, the wait isn't over and nothing is released.
    ~Entering() {
        if (MessageHandler::pendingMapMessage) return;
        WaitScreen::Leave();
        Player::isEnteringGateway = false;
        LoginScreen::isDownloading = false;
    }
};

}  // namespace

bool MapEntry::ComesByShip(const Character &character, int arrival) {
    constexpr int fromAbove = 10;
    // Ordinary and WithEffect are no ships; 1 and numbers from 3 on are, but just for one who is
    // at the top. Arrival 3 at y = 5 comes by ship, at y = 200 not.
    return arrival != Ordinary && arrival != WithEffect && character.y <= fromAbove;
}

void MapEntry::ComeDown(const Ref<Character> &character, int arrival) {
    if (arrival == WithEffect) return character->AppearWithEffect();
    if (!ComesByShip(*character, arrival)) return;
    // OwnShip takes the ship of the character's race, other numbers name the ship directly. The
    // character is hidden if Add takes the arrival on, and stays visible if not.
    character->isInvisible =
        ShipArrival::Add(ShipArrival::Arrive(character, arrival == OwnShip ? character->race : arrival));
}

void MapEntry::Begin(Message &message) {
    // A new map replaces one that still waits for its ground; that description is given up before
    // CatchUp runs.
    MessageHandler::pendingMapMessage = nullptr;
    MessageHandler::CatchUp();
    const Entering entering;
    Player::controlsLocked = false;

    MessageReader &reader = message.Reader();
    // Read into names first: if the head breaks off, the TileMap still describes the old map as a
    // whole.
    const int map = reader.ReadUnsignedByte(), region = reader.ReadByte(),
              tileSet = reader.ReadUnsignedByte(),
              background = reader.ReadByte();  // -1: the last scenery stays
    reader.ReadByte();                         // the kind of the map, which says nothing
    const std::string name = reader.ReadUtf();
    TileMap::zoneId = reader.ReadUnsignedByte();
    TileMap::mapId = map;
    TileMap::regionId = region;
    TileMap::tileSetId = tileSet;
    TileMap::backgroundId = background;
    TileMap::mapName = name;

    LeaveLastMap();
    if (TileMap::LoadMapResource(TileMap::mapId)) return ReadDescription(message);

    // The reference keeps the message alive, and with it the position of its reader, now behind
    // the head. It must be set before this method ends, or `entering` would lift the wait screen.
    MessageHandler::pendingMapMessage = Ref<Message>(&message);
    WaitScreen::Enter();
    AskForGround();
}

void MapEntry::ReceiveTiles(MessageReader &reader) {
    // The order matters: the first call takes the request off the queue, which has to happen even
    // if no description waits any more. Otherwise later answers would be matched with the wrong
    // map.
    if (!IsGroundOfThisMap() || !MessageHandler::pendingMapMessage) return;
    TileMap::ReadTiles(reader);  // without them the player goes on waiting
    // Emptied before the reading begins, so that `entering` finds nothing pending and lifts the
    // wait screen.
    const Ref<Message> message = std::exchange(MessageHandler::pendingMapMessage, nullptr);
    {
        // The block ends this guard before CatchUp: held-back messages are handled once the player
        // is in.
        const Entering entering;
        ReadDescription(*message);
    }
    MessageHandler::CatchUp();
}

// Once the ground is known, the player gets in, even if the rest breaks off.
void MapEntry::ReadDescription(Message &message) {
    MapVudeRenderer::LoadTileData();
    MessageReader &reader = message.Reader();
    int arrival = Ordinary;
    const bool isWhole = Guarded("map description", [&] {
        ReadPlace(reader);
        ReadGateways(reader);
        ReadMonsters(reader);
        BringPet();
        // By now the listed monsters and the pet have been made.
        Monster::DropFrameTemplates();
        ReadPeople(reader);
        ReadItems(reader);
        ReadScenery(reader);
        TileMap::backgroundVariant = reader.ReadByte();
        arrival = reader.ReadByte();
        TileMap::specialMapFlag = reader.ReadByte() != 0;
    });
    // After a failure even an arrival that was read is ignored, and the player simply stands
    // there.
    Enter(isWhole ? arrival : Ordinary);
    // The camera jumps to its target, which Enter has set for this map, instead of gliding over
    // from the last one.
    Camera::x = Camera::targetX;
    Camera::y = Camera::targetY;
}
