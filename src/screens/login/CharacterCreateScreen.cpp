/*
 * Lets the player name a new character and choose its people and hair, with a preview behind the
 * form, and sends the result to the server. The choices are kept as indices into one table.
 * Whenever they change, the figure is dressed again, and another people also loads another island.
 * SwitchToMe makes the first random choice and loads the first map, so it has to run before the
 * screen is painted. The preview lives in the static state of TileMap, Background and Camera and
 * replaces what was loaded there.
 */
#include "screens/login/CharacterCreateScreen.h"

#include <algorithm>
#include <string>
#include <utility>

#include "actors/Character.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/ResourceDataReader.h"
#include "core/ResourceOpener.h"
#include "core/SystemUtil.h"
#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Log.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/GameScreen.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/TextField.h"
#include "world/Background.h"
#include "world/BackgroundItem.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"

namespace {

constexpr int startAction = 8000, closeAction = 8001;

constexpr int choiceCount = 3;
struct People {
    const char *name, *dragonName;
    int mapId, scenery;  // their island; its tiles are the set after the scenery's number
    int body, leg;       // part ids
    struct {
        int head;
        const char *name;
    } hair[choiceCount];
};
// The order matters: race is an index into this table and goes to the server as it is.
const Table<People, choiceCount> peoples{{{
    {"Trái Đất", "Rồng đất", 39, 0, 2, 1, {{64, "Búi cao"}, {30, "Hai búi"}, {31, "Nón lá"}}},
    {"Osvane", "Rồng xanh", 40, 4, 13, 12, {{9, "San hô"}, {29, "Rong biển"}, {32, "Hải quỳ"}}},
    {"Torreb", "Rồng đỏ", 41, 8, 8, 7, {{6, "Sao chổi"}, {27, "Hai đuôi"}, {28, "Trăng non"}}},
}}};

// Where the new character stands, and what the camera looks at.
constexpr int standX = 168, standY = 395, lookY = 350;

// The choices lie below each other in rows of three; a tall screen has more room between them.
constexpr int boxDistance = 78, rowsWidth = choiceCount * boxDistance;
// Counts on Race being 1 and Hair being 2 in the Row enum. A wide screen puts them at 100 and 145,
// a tall one at 110 and 170.
int RowY(int row) {
    const bool isTall = Screen::height > Screen::width;
    return (isTall ? 110 : 100) + (row - 1) * (isTall ? 60 : 45);
}

}  // namespace

Ref<CharacterCreateScreen> CharacterCreateScreen::Instance() {
    static Ref<CharacterCreateScreen> instance = Make<CharacterCreateScreen>();
    return instance;
}

CharacterCreateScreen::CharacterCreateScreen() : nameField(Make<TextField>()), figure(Make<Character>()) {
    constexpr int fieldWidth = 160;
    nameField->placeholder = "Tên nhân vật";
    nameField->width = fieldWidth;
    nameField->height = lineHeight + 2;
    nameField->x = Screen::halfWidth - fieldWidth / 2;
    nameField->y = 35;
    nameField->hearsAll = !Screen::isHandset;  // there the keyboard would cover the figure
    centreCommand = Make<Command>("Bắt đầu", this, startAction);
    leftCommand = Make<Command>("Đóng", this, closeAction);
}

void CharacterCreateScreen::SwitchToMe() {
    // Stands before the early return, so that the wait screen goes away even if this screen is
    // already the current one.
    WaitScreen::Leave();
    if (ScreenBase::current == this) return;  // told twice: what is typed stays
    CommandMenu::instance->isOpen = false;
    Dialogs::ForgetAll();
    nameField->SetText("");  // the last one's name is taken
    race = GameUtil::RandomBelow(choiceCount);
    hair = GameUtil::RandomBelow(choiceCount);
    // Figure and map are ready before the screen becomes the current one, so its first picture
    // already fits the choice.
    DressFigure();
    ShowPreviewMap();
    ScreenBase::SwitchToMe();
    SelectRow(Name);
}

// Hair is a whole head part, and the same index means another head for each people: hair 1 is head
// 30 for race 0, but 29 for race 1.
void CharacterCreateScreen::DressFigure() {
    const People &people = peoples[race];
    figure->head = people.hair[hair].head;
    figure->body = people.body;
    figure->leg = people.leg;
}

void CharacterCreateScreen::ShowPreviewMap() {
    const auto &[name, dragonName, mapId, scenery, body, leg, hairs] = peoples[race];
    WeatherEffect::layers.RemoveAllElements();  // of the island before
    Background::Load(scenery);
    // Painting asks hasMap later: if the load fails, the scenery, shadow and figure are still
    // drawn, but no tiles or decorations.
    hasMap = TileMap::LoadMapResource(mapId);
    if (hasMap) {
        // For race 1 this is map 40 with scenery 4 and tile set 5.
        TileMap::tileSetId = scenery + 1;
        TileMap::RefreshIfMapChanged();
        if (TileMap::flagTables.Has(scenery)) {  // they tell where the sea is
            TileMap::LoadWaterImages();
            TileMap::LoadTileSet();
        }
        Guarded("LOI TAI loadMapTableFromResource", [&] { PlaceDecorations(mapId); });
        GameScreen::LayoutViewport(standX, lookY);
    } else {
        // Without a map the camera is placed by hand, with lookY lying twoThirdsViewHeight below
        // its upper edge.
        Camera::x = TileMap::tileSize;
        Camera::y = lookY - Camera::twoThirdsViewHeight;
    }
}

void CharacterCreateScreen::PlaceDecorations(int mapId) {
    // Emptied before the graphics option is looked at, so that nothing from the island before
    // stays when no new items are placed.
    TileMap::backgroundItems.RemoveAllElements();
    if (ClientOptions::LowGraphics()) return;
    const Ref<ResourceDataReader> table =
        ResourceOpener::OpenResource("/mymap/mapTable" + std::to_string(mapId));
    // The table starts with the number of entries; each entry is three shorts: the kind's id, the
    // column and the row.
    for (int left = table->ReadShort(); left > 0; --left) {
        const Ref<BackgroundItem> kind = TileMap::FindEntryById(table->ReadShort());
        // Read before an unknown kind is skipped, or the next entry would be read from the wrong
        // place.
        const int column = table->ReadShort(), row = table->ReadShort();
        if (!kind) {
            host::Log::Information("item null");
            continue;
        }
        // Each decoration is an object of its own made from the kind, so its position doesn't
        // touch the kind or other items.
        auto item = Make<BackgroundItem>(*kind);
        item->x = column * TileMap::tileSize;
        item->y = row * TileMap::tileSize;
        item->LoadPlainImage();
        item->PrepareBlendedImage();
        TileMap::backgroundItems.AddElement(item);
    }
}

void CharacterCreateScreen::SelectRow(int newRow) {
    // Wraps around at both ends: up from Name gives (-1 + 3) % 3 = 2, which is Hair, and down from
    // Hair gives 0, which is Name.
    row = (newRow + RowCount) % RowCount;
    nameField->SetFocus(row == Name);
}

// Every row but Race counts as Hair here, so callers make sure that the row isn't Name. The choice
// wraps around: -1 becomes 2 and 3 becomes 0.
void CharacterCreateScreen::Choose(int choice) {
    int &chosen = row == Race ? race : hair;
    const int before = std::exchange(chosen, (choice + choiceCount) % choiceCount);
    DressFigure();
    // Hair changes only the figure; the map is loaded again only when the people is really another
    // one.
    if (row == Race && race != before) ShowPreviewMap();
}

void CharacterCreateScreen::Update() {
    nameField->Update();
    // The field may have got the focus in its own Update, and then the row has to follow it.
    if (nameField->IsFocused()) row = Name;
    // Reading a key also clears it, so that one press moves by one step.
    const auto take = [](int gameKey) { return std::exchange(Keys::pressed[gameKey], false); };
    if (take(GameKey::Up)) SelectRow(row - 1);
    if (take(GameKey::Down) || take(GameKey::Tab)) SelectRow(row + 1);
    // Right gives 1, left gives -1, and both together cancel out. The keys are used up in the name
    // row too, where they choose nothing.
    const int by = take(GameKey::Right) - take(GameKey::Left);
    if (row != Name && by != 0) Choose((row == Race ? race : hair) + by);
    if (Pointer::isUp && Pointer::isTap) TakeTap();
}

void CharacterCreateScreen::TakeTap() {
    constexpr int reach = 20;
    const int left = Screen::halfWidth - rowsWidth / 2;
    // The rows are at least 45 apart and each reaches 20 up and down, so a tap can't hit both.
    for (int choices : {Race, Hair}) {
        if (!Pointer::IsInRect(left, RowY(choices) - reach, rowsWidth, 2 * reach)) continue;
        SelectRow(choices);
        // With halfWidth 160 the rows start at 160 - 117 = 43. A tap at 130 is 87 further right,
        // and 87 / 78 gives choice 1. The clamp keeps a tap on the outer edge within the table.
        Choose(std::clamp((Pointer::x - left) / boxDistance, 0, choiceCount - 1));
    }
}

void CharacterCreateScreen::UpdateSoftKeys() {
    // The base class gets the keys first; what is left is then dropped, so no press is carried
    // over into the next step.
    ScreenBase::UpdateSoftKeys();
    Keys::ClearPressed();
    Keys::ClearHeld();
}

void CharacterCreateScreen::Paint(GraphicsContext &g) const {
    PaintPreview(g);
    PaintChoices(g, Race);
    PaintChoices(g, Hair);
    nameField->Paint(g);
    const auto paintLine = [&](int y, const char *label, const std::string &name) {
        BitmapFont::fontWhite->DrawStringBordered(g, label + name, 5, y, BitmapFont::AlignLeft,
                                                  BitmapFont::fontGrey);
    };
    paintLine(5, "Máy chủ ", LoginScreen::selectedServer.name);
    // Who has mistyped it may be here by mistake.
    if (!AccountLoginScreen::quickPlay) paintLine(18, "Tài khoản ", AccountLoginScreen::PlayedAccount());
    ScreenBase::Paint(g);
}

void CharacterCreateScreen::PaintPreview(GraphicsContext &g) const {
    constexpr int toTheRight = 1;
    Background::Paint(g);
    // From here on positions such as standX are those of the map. Screen::ResetClip at the end
    // goes back to the screen's own, which the form needs.
    Camera::ResetClip(g);
    const auto paintLayer = [&](int layer) {
        // After a failed load the list may still hold the items of another map.
        if (!hasMap) return;
        for (const Ref<BackgroundItem> &item : TileMap::backgroundItems)
            if (item->layer == layer) item->Paint(g);
    };
    // The order makes the depth: layer 1 lies behind the tiles, layer 2 behind the figure, and
    // layer 3 and the overlay in front of it.
    paintLayer(1);
    if (hasMap) TileMap::PaintMapObjects(g);
    paintLayer(2);
    g.DrawImage(TileMap::shadowImage, standX, standY, AnchorCombos::Centre);
    // Of every 15 steps the figure spends 5 in one frame and 10 in the other.
    figure->PaintBody(g, standX, standY, toTheRight, GameTime::stepCount % 15 > 4, false);
    paintLayer(3);
    if (hasMap) TileMap::PaintVisibleTileOverlay(g);
    Screen::ResetClip(g);
}

void CharacterCreateScreen::PaintChoices(GraphicsContext &g, Row choices) const {
    constexpr int dragonClient = 7;
    const int chosen = choices == Race ? race : hair, y = RowY(choices);
    for (int choice = 0; choice < choiceCount; ++choice) {
        // The middles lie 78 apart around the screen's centre, which matches the boxes that
        // TakeTap reckons with.
        const int x = Screen::halfWidth + (choice - 1) * boxDistance;
        const bool isChosen = choice == chosen;
        g.DrawImage(isChosen ? FramePainter::softKeyFocusImage : FramePainter::softKeyImage, x, y,
                    AnchorCombos::Centre);
        // Hair names come from the chosen people, so that row changes with the row above it.
        const char *name = choices == Hair                          ? peoples[race].hair[choice].name
                           : SystemUtil::clientType == dragonClient ? peoples[choice].dragonName
                                                                    : peoples[choice].name;
        const auto &font = isChosen ? BitmapFont::fontBoldDarkGreen : BitmapFont::fontBoldBrown;
        font->DrawString(g, name, x, y - 5, BitmapFont::AlignCenter);
        // The flare shows for 19 of every 30 steps, and only in the row that the keys act on.
        const bool blinks = GameTime::stepCount % 30 > 10;
        if (isChosen && choices == row && blinks)
            g.DrawImage(Command::flareImage, x, y - 13, AnchorCombos::Centre);
    }
}

void CharacterCreateScreen::PerformAction(int action, const Parameter &parameter) {
    switch (action) {
        case startAction: return Start();
        case closeAction: return LoginScreen::Return();
    }
}

void CharacterCreateScreen::Start() {
    // The messages below spell out 5 and 15, so they have to change together with these limits.
    constexpr int shortest = 5, longest = 15;
    const std::string &name = nameField->GetText();
    const int length = Utf8::Length(name);
    if (length < shortest || length > longest) {
        SelectRow(Name);
        return Dialogs::ShowOk(length == 0         ? "Bạn chưa nhập tên nhân vật"
                               : length < shortest ? "Tên nhân vật quá ngắn, cần ít nhất 5 kí tự"
                                                   : "Tên nhân vật không được quá 15 kí tự");
    }
    WaitScreen::Enter();  // until there is a map, or a word why not
    // The hair goes out as its head's part id, not as an index: race 2 with hair 0 sends 2 and 6.
    RequestService::SendCreateCharacter(name, race, peoples[race].hair[hair].head);
}
