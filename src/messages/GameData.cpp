/*
 * Brings four kinds of game data up to date at login and fills the tables with them. Check
 * compares the server's versions with the stored ones, loads what is current and asks for the
 * rest; Receive reads each answer into the tables and then saves it. Both lead to
 * GoOnWhenComplete, which waits until no kind is missing, loads the looks and tells the server
 * that the client is ready. They share progress, which Check clears, and awaitsGameData, which is
 * on from Check until the data is complete or given up.
 */
#include "messages/GameData.h"

#include <algorithm>
#include <string>
#include <utility>

#include "actors/SmallImageCache.h"
#include "actors/Templates.h"
#include "core/Guard.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/RecordStore.h"
#include "messages/CommandTable.h"
#include "net/RequestService.h"
#include "screens/WaitScreen.h"
#include "screens/login/LoginScreen.h"
#include "ui/Dialogs.h"

namespace {

// Indexed by kind, so the order must be that of GameData::Kind.
constexpr const char *versionRecords[] = {"QXdataVersion", "QXmapVersion", "QXskillVersion", "QXitemVersion"};
// In the order of the blocks in the message: ReadLooks and Save match them by index alone.
constexpr const char *lookRecords[] = {"QX_dart", "QX_arrow", "QX_effect", "QX_image", "QX_part", "QX_skill"};

// Not for the looks, which have six records of their own and would get the name of the skills
// here.
std::string RecordOf(GameData::Kind kind, int part) {
    if (kind == GameData::Items) return "QXitem" + std::to_string(part);
    return kind == GameData::Maps ? "QXmap" : "QXskill";
}

// Each of them is a block that lies in a record of its own.
Table<Bytes, std::size(lookRecords)> ReadLooks(const Bytes &payload) {
    MessageReader reader(payload);
    reader.ReadByte();  // the version
    Table<Bytes, std::size(lookRecords)> looks;
    // Each block has its length as an int in front.
    for (Bytes &look : looks) look = reader.ReadBytes(reader.ReadInt());
    return looks;
}

// Which part of its kind it was.
int Read(GameData::Kind kind, const Bytes &payload) {
    MessageReader reader(payload);
    switch (kind) {
        // The looks are only taken apart here, to find out whether they can be read. Their tables
        // are filled later by LoadLooks, from the records.
        case GameData::Looks: ReadLooks(payload); return 0;
        case GameData::Maps: GameData::ReadMonsterTemplates(reader); return 0;
        case GameData::Skills: GameData::ReadSkillTemplates(reader); return 0;
        default: return GameData::ReadItemTemplates(reader);
    }
}

// False when there is none with this version, or it is damaged.
bool LoadRecord(GameData::Kind kind, int part, int version) {
    const std::string name = RecordOf(kind, part);
    const auto payload = RecordStore::LoadDownload(name);
    // The first byte of a record is its version, so a record left over from another version is
    // refused before it touches the tables.
    if (!payload || payload->empty() || payload->front() != version) return false;
    return Guarded("record " + name, [&] { Read(kind, *payload); });
}

void Save(GameData::Kind kind, int part, const Bytes &payload) {
    if (kind != GameData::Looks) return RecordStore::KeepDownload(RecordOf(kind, part), payload);
    const auto looks = ReadLooks(payload);
    for (std::size_t i = 0; i < looks.size(); ++i) RecordStore::KeepDownload(lookRecords[i], looks[i]);
    // The looks now lie in their six records, so this one isn't kept.
    RecordStore::Delete("QXdata");
}

template <GameData::Kind kind>
void Receive(Message &message) {
    MessageReader &reader = message.Reader();
    GameData::Receive(kind, reader.ReadBytes(reader.Available()));
}

}  // namespace

void GameData::Check(const Table<int, KindCount> &serverVersions) {
    LoginScreen::awaitsGameData = true;
    // Forgets what was missing, damaged or asked for again in an earlier login.
    progress = {};
    for (const Kind kind : {Looks, Maps, Skills, Items}) {
        const auto stored = RecordStore::LoadDownload(versionRecords[kind]);
        const int version = serverVersions[kind];
        const bool isCurrent = stored && *stored == Bytes{static_cast<std::uint8_t>(version)};
        // A matching version isn't enough: the records must also load, or the kind is asked for
        // like an outdated one.
        if (!isCurrent || !LoadRecords(kind, version)) Ask(kind);
    }
    // When nothing had to be asked for, no answer will come to lead there, so it is called from
    // here.
    GoOnWhenComplete();
}

bool GameData::LoadRecords(Kind kind, int version) {
    if (kind == Looks) return true;  // they go by the skills, and are loaded last
    if (kind != Items) return LoadRecord(kind, 0, version);
    // The first part that fails ends the chain, as then all items are asked for anyway.
    const bool isWhole = LoadRecord(kind, Options, version) && LoadRecord(kind, FirstItems, version) &&
                         LoadRecord(kind, MoreItems, version);
    // Its result is ignored, so missing heads alone don't cause a new request.
    LoadRecord(kind, AnimatedHeads, version);  // the game has some of its own
    return isWhole;
}

void GameData::Ask(Kind kind) {
    WaitScreen::GoOn();
    // Marked before the request is sent, so GoOnWhenComplete holds back until Receive clears it.
    progress[kind].isMissing = true;
    switch (kind) {
        case Looks: return RequestService::SendRequestDataUpdate();
        case Maps: return RequestService::SendSubCommand6();
        case Skills: return RequestService::SendSubCommand7();
        default: return RequestService::SendSubCommand8();
    }
}

// Once: whoever sends the same damage again would do so for ever.
void GameData::AskAgain(Kind kind) {
    if (!LoginScreen::awaitsGameData) return;
    // The exchange returns the old value: false the first time, which asks once more, and true the
    // second time, which gives up with a notice.
    if (!std::exchange(progress[kind].wasAskedAgain, true)) return Ask(kind);
    LoginScreen::awaitsGameData = false;
    Dialogs::ShowOk("Có lỗi xảy ra.");
    LoginScreen::returnRequested = true;
}

void GameData::Receive(Kind kind, const Bytes &payload) {
    if (LoginScreen::awaitsGameData) WaitScreen::GoOn();
    Progress &state = progress[kind];
    // Stays 0 when reading fails. Items come in parts, and only a whole part 0 clears the mark of
    // damage: if part 1 fails, a whole part 2 behind it keeps the mark and doesn't complete the
    // kind.
    int part = 0;
    const bool isWhole = Guarded("game data", [&] { part = Read(kind, payload); });
    // What still comes of damaged items belongs to those that are asked for again.
    state.isDamaged = !isWhole || (part != 0 && state.isDamaged);
    if (!isWhole) return AskAgain(kind);

    // What can't be saved is asked for again after the next login; this one has it in its tables.
    const bool isLast = kind != Items || part == MoreItems;
    // The version is written after the data, so when Save throws, the version isn't renewed.
    Guarded("save game data", [&] {
        Save(kind, part, payload);
        if (isLast) RecordStore::SaveInt(versionRecords[kind], payload.front());
    });
    // Only MoreItems completes the items; the other parts just wait for it.
    if (!isLast || state.isDamaged) return;
    state.isMissing = false;
    GoOnWhenComplete();
}

void GameData::GoOnWhenComplete() {
    // The looks come last, since they need the other kinds in place. If they fail, they are asked
    // for once, which marks them as missing and leads back here through Receive; after a second
    // failure the game goes on without them.
    if (!LoginScreen::awaitsGameData || std::ranges::any_of(progress, &Progress::isMissing)) return;
    // Without some pictures one can still play.
    if (!LoadLooks() && !std::exchange(progress[Looks].wasAskedAgain, true)) return Ask(Looks);
    // Switched off before the server is told, so data that comes later doesn't report the client
    // ready again.
    LoginScreen::awaitsGameData = false;
    RequestService::SendClientReady();
    RequestService::SendAfterDataCheck();
}

// All of them, also when one is damaged.
bool GameData::LoadLooks() {
    SmallImageCache::LoadBigSheets();
    // An array runs all five loads from left to right, where a chain of && would stop at the first
    // failure.
    const bool areWhole[] = {Templates::LoadDartTemplates(), Templates::LoadEffectTemplates(),
                             Templates::LoadArrowTemplates(), Templates::LoadSkillTemplates(),
                             Templates::ReloadPartsAndIcons()};
    return std::ranges::count(areWhole, false) == 0;
}

void CommandFamilies::AddGameData(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {{-87, Receive<GameData::Looks>, Answers::NeedsNoMap}});
    table.AddKinds(CommandTable::Stage::Main, -28,
                   {
                       {6, Receive<GameData::Maps>, Answers::NeedsNoMap},
                       {7, Receive<GameData::Skills>, Answers::NeedsNoMap},
                       {8, Receive<GameData::Items>, Answers::NeedsNoMap},
                   });
}
