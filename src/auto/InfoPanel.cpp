/*
 * Draws information over the world: the player's figures or the map at the left, work and fight in
 * the middle, boss sightings and people at the right. Update rebuilds the text lines and lists
 * every few steps, Paint draws what was stored, and Tap tests the same rows. Each block's size is
 * measured while it is written and used the next time TakePlaces, PlaceDisciple or PlaceMiddle
 * seeks room for it, so a place lags behind its text. IsHidden switches off placing, updating,
 * painting and tapping together.
 */
#include "auto/InfoPanel.h"

#include <algorithm>
#include <fmt/format.h>
#include <iterator>
#include <span>
#include <utility>

#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/Disciple.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/SmallImageCache.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "auto/AutoActions.h"
#include "auto/AutoWheel.h"
#include "auto/BossFocus.h"
#include "auto/Crystallizing.h"
#include "auto/Interval.h"
#include "auto/ModFunctions.h"
#include "auto/Switches.h"
#include "auto/TravelController.h"
#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerControls.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/ServerTexts.h"
#include "screens/hud/TouchControls.h"
#include "screens/login/GameLogo.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"
#include "ui/Pointer.h"
#include "ui/Room.h"
#include "world/Camera.h"
#include "world/SpineDragon.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int lineHeight = 10, margin = 6;

std::string Thousands(double value) {
    return TextFormat::FormatThousands(std::max(value, 0.0));
}

std::string Short(double value) {
    constexpr double million = 1e6;
    return value < million ? Thousands(value)
                           : TextFormat::FormatAmountPrecise(static_cast<std::int64_t>(value));
}

}  // namespace

// Lines one below the other.
class InfoPanel::Column {
public:
    Column(int x, int y, int align, int distance = lineHeight)
        : x(x), y(y), align(align), distance(distance) {}

    // Adds to InfoPanel's own lines, not to the column, so a temporary Column will do and its text
    // stays. Width grows to the widest line, height by one distance each: three lines at 10 make
    // 30.
    void Write(const std::string &text, const Ref<BitmapFont> &font = BitmapFont::fontYellow) {
        lines.push_back({text, x, y + height, align, font});
        width = std::max(width, font->GetWidth(text));
        height += distance;
    }

    int width = 0, height = 0;  // of its lines

private:
    int x, y, align, distance;
};

// ---- At the left.

namespace {

// The order here is the order of the rows; writing and tapping both follow it.
constexpr struct {
    const char *caption;
    Switches::Id id;
} switches[] = {{"Tự Đánh: ", Switches::Strike},
                {"Tàn Sát: ", Switches::KillMonsters},
                {"Auto Hồi Sinh: ", Switches::Revive}};

// Below the menu button. Fingers need higher rows, and a gap between them and the button.
Box SwitchArea(int index) {
    // Row 2 begins at 86 + 2 * 12 = 110 for the mouse and at 91 + 2 * 20 = 131 for fingers.
    constexpr int top = 86, width = 83;
    constexpr Box forMouse{0, top, width, 12}, forFinger{0, top + 5, width, 20};
    Box area = Screen::isHandset ? forFinger : forMouse;
    area.y += index * area.height;
    return area;
}

Box AllSwitches() {
    Box area = SwitchArea(0);
    area.height *= static_cast<int>(std::size(switches));
    return area;
}

bool ShowsDisciple() {
    // Placing and writing share this test, so that room is taken just while there is text for it.
    // It also stands before the use of MyDisciple in WriteDisciple.
    return InfoPanel::showsStats && Player::Me()->server->hasDisciple;
}

}  // namespace

// Beside the switches, or where there is room.
void InfoPanel::PlaceDisciple() {
    if (IsHidden() || !ShowsDisciple()) return;
    const Box beside = SwitchArea(0);
    // The size comes from the last WriteDisciple; Near settles where the box goes, beginning from
    // 6 past the switches.
    disciplePlace =
        Room::Near({beside.Right() + margin, beside.y, disciplePlace.width, disciplePlace.height});
    Room::Take(disciplePlace);
}

void InfoPanel::WriteHeader() {
    const Player &player = *Player::Me();
    Column header(headerPlace.x, headerPlace.y, BitmapFont::AlignLeft);
    if (showsStats) {
        header.Write("Sư Phụ :");
        header.Write("SM: " + Thousands(static_cast<double>(player.power)));
        header.Write("TN: " + Thousands(static_cast<double>(player.potential)));
        header.Write("SĐ: " + Thousands(player.damage));
        header.Write("Giáp: " + Thousands(player.armor));
    } else {
        header.Write(TileMap::mapName);
        header.Write(fmt::format("[{}-{}-{}-{}]", TileMap::mapId, TileMap::zoneId, player.x, player.y));
    }
    // TakePlaces seeks room by this size next time. The time below has a Column of its own and
    // isn't counted.
    headerPlace.width = header.width;
    headerPlace.height = header.height;

    // Between the skills and the screen's edge, where notices run, people talk and the player is asked now
    // and then.
    constexpr int besideJoystick = 90, bottom = 12;
    const bool isAsked = CommandMenu::instance->isOpen || InputPrompt::Asking() || Dialogs::current ||
                         PlayerControls::challenge.isActive;
    // Left out whenever something else needs the bottom strip. A living player with the joystick
    // on gets it at 90, clear of the stick; otherwise it starts at 2.
    if (!showsStats && !ServerTexts::noticeActive && !InfoPopup::currentPopup && !isAsked)
        Column(TouchControls::joystickMode != 0 && !player.IsDead() ? besideJoystick : 2,
               Screen::height - bottom, BitmapFont::AlignLeft)
            .Write("Time: " + host::Clock::LocalTime("%H:%M:%S %d/%m/%Y"));
}

void InfoPanel::WriteSwitches() {
    constexpr int indent = 5, textHeight = 12;
    const auto [x, y, width, height] = SwitchArea(0);
    // The distance between lines is the row height, which keeps each caption inside the box that
    // Tap tests. The text is centred in it: (20 - 12) / 2 = 4 down for fingers, 0 for the mouse.
    Column column(x + indent, y + (height - textHeight) / 2, BitmapFont::AlignLeft, height);
    for (const auto &[caption, id] : switches) {
        const bool isOn = *Switches::Of(id).isOn;
        column.Write(caption + std::string(isOn ? "On" : "Off"),
                     isOn ? BitmapFont::fontBoldYellow : BitmapFont::fontBoldRed);
    }
}

void InfoPanel::WriteDisciple() {
    static Interval interval(3000);
    if (!ShowsDisciple()) return;
    // The answer comes later, so what is written now is from an earlier one. This method asks for
    // nothing while the figures aren't shown.
    if (interval.IsDue()) RequestService::SendRequestDiscipleInfo();
    const Character &disciple = *Disciple::MyDisciple();
    Column column(disciplePlace.x, disciplePlace.y, BitmapFont::AlignLeft);
    column.Write("Đệ Tử :");
    column.Write("SM: " + Thousands(static_cast<double>(disciple.power)));
    column.Write("TN: " + Thousands(static_cast<double>(disciple.potential)));
    column.Write("SĐ: " + Thousands(disciple.damage));
    column.Write("HP : " + Thousands(disciple.hp));
    column.Write("MP : " + Thousands(disciple.mp));
    column.Write("Giáp: " + Thousands(disciple.armor));
    disciplePlace.width = column.width;
    disciplePlace.height = column.height;
}

// ---- In the middle: what is being worked on, whom the player fights, and what was done to the player.

void InfoPanel::PlaceMiddle() {
    if (IsHidden()) return;
    constexpr int top = 70;
    const auto [x, y, width, height] = middlePlace;
    // On a screen 320 wide, text 100 wide begins at 110. The old size is copied out above because
    // the box is overwritten here.
    middlePlace = Room::Near({(Screen::width - width) / 2, top, width, height});
    if (height > 0) Room::Take(middlePlace);
}

void InfoPanel::WriteMiddle() {
    constexpr int goldBar = 457;
    // The middle of the place as PlaceMiddle left it, which has to run again between two writes: x
    // 110 and width 100 give the middle 160, but once the width has grown to 140 the same x would
    // give 180.
    Column column(middlePlace.x + middlePlace.width / 2, middlePlace.y, BitmapFont::AlignCenter);
    if (TravelController::IsTravelling()) column.Write(TravelController::Doing());
    if (ModFunctions::autoCrystallizeOn) {
        const Ref<Item> item = Crystallizing::Thing();
        column.Write(item ? item->itemTemplate->name : "Chưa Có");
        column.Write(
            fmt::format("Số Sao : {}", item ? item->FindOption(ItemOption::StarPlaces).value_or(0) : -1));
        column.Write(fmt::format("Số Sao Cần Đập : {} Sao", Crystallizing::targetStars));
    }
    if (ModFunctions::autoCrystallizeOn || AutoWheel::isOn) {
        const Player &player = *Player::Me();
        const Ref<Item> bars = AutoActions::FindInBag(goldBar);
        column.Write(
            fmt::format("Ngọc Xanh : {} Ngọc Hồng : {}", Thousands(player.gems), Thousands(player.rubies)));
        column.Write(fmt::format("Vàng : {} Thỏi Vàng : {}", TextFormat::FormatThousandsLong(player.gold),
                                 Thousands(bars ? bars->quantity : 0)));
    }
    WriteTarget(column);
    WriteConditions(column);

    middlePlace.width = column.width;
    middlePlace.height = column.height;
}

void InfoPanel::WriteTarget(Column &column) {
    constexpr int monkey = 1;
    const Ref<Character> target = Player::Me()->focusCharacter.Lock();
    if (!target || !Player::Me()->CanAttackCharacter(target)) return;
    // Name and health are written for ids below 0 alone; the states further down are for whoever
    // can be attacked.
    if (target->charId < 0 && target->maxHp > 0) {
        column.Write(target->name, BitmapFont::fontBoldRed);
        column.Write(fmt::format("[{}/{}]", Thousands(target->hp), Thousands(target->maxHp)));
    }
    if (target->looks->hasShield) column.Write("Đang khiên năng lượng");
    if (target->form == monkey) column.Write("Đang biến khỉ");
    if (target->conditions->vines.IsOn()) column.Write("Bị trói");
}

void InfoPanel::WriteConditions(Column &column) {
    const CharacterConditions &c = *Player::Me()->conditions;
    const auto write = [&](const char *name, const CharacterConditions::Timed &condition) {
        // A condition that has run out adds no line, so the column shrinks at the next writing.
        if (const int seconds = condition.SecondsLeft(); seconds > 0)
            column.Write(fmt::format("{}: {} giây", name, seconds), BitmapFont::fontBoldRed);
    };
    write("Bị thôi miên", c.hypnosis);
    write("Bị DCTT", c.teleportStun);
    write("Bị TDHS", c.blindness);
}

// ---- At the right: bosses that were seen, and who is in the zone.

namespace {

constexpr int sightingsY = 45, peopleY = 50;  // or below the sightings

// Above the buttons, and above whoever stands beside the joystick's, with their name. What is at the map's
// right end can't come out from below the list: it ends above the gateway there.
int ListEnd() {
    // The smaller of two ends counts. With the right column's top at 200 and a joystick, the first
    // is 140; at the map's right end on a screen 320 high, the second is 320 * 3 / 8 = 120 and
    // wins.
    constexpr int gap = 4, person = 60;
    return std::min(TouchControls::RightColumnTop() - (TouchControls::joystickMode != 0 ? person : gap),
                    Camera::x < Camera::maxX ? Screen::height : Screen::height * 3 / 8);
}

// Whole rows: from 50 to an end at 140 there are 9, and 0 when the end lies above y.
int RowsBelow(int y) {
    return std::max(ListEnd() - y, 0) / lineHeight;
}

// Neither referees nor companions that nobody meets.
bool IsListed(const Character &character) {
    constexpr int lowestId = -499999999;
    return !character.name.empty() && !character.isInvisible && !character.isHiddenName &&
           character.charId >= lowestId && Utf8::Lower(character.name) != "trọng tài";
}

Ref<BitmapFont> FontOf(const Character &character) {
    constexpr int harmless = -114;
    // One id is left out of the danger colour even if it is a boss. Whoever is aimed at is yellow,
    // boss or not.
    const bool isDanger = BossFocus::IsBoss(character) && character.charId != harmless;
    return Player::Me()->focusCharacter.Lock().Get() == &character ? BitmapFont::fontYellow
           : isDanger                                              ? BitmapFont::fontRed
                                                                   : BitmapFont::fontWhite;
}

// Bosses, then players, then disciples; each from the first who came, so that lines stay where they are.
void PutWantedFirst(Array<Ref<Character>> &people) {
    std::ranges::stable_sort(people, {}, [](const Ref<Character> &character) {
        // Boss is tested before pupil, so one that is both goes to the front.
        return BossFocus::IsBoss(*character) ? 0 : character->IsPupil() ? 2 : 1;
    });
}

// Beside the name.
constexpr int flagRoom = lineHeight + 4;

bool HasFlag(const Character &character) {
    return character.pkFlag != 0 && character.pkFlag != -1;
}

std::string Described(const Character &character) {
    const std::string hp = fmt::format("{} - {}", character.name, Thousands(character.hp));
    return character.maxHp > 0 ? hp + "/" + Short(character.maxHp) : hp;
}

}  // namespace

// Whoever is here comes first: of the sightings only the newest is always there.
void InfoPanel::ListPeople() {
    constexpr int narrowest = 40, mostPeople = 20;
    // The old rows are kept to tell below who was already at which height.
    const Array<Person> before = std::exchange(people, {});
    moreY = 0;
    peopleWidth = narrowest;
    Array<Ref<Character>> here;
    if (showsPeople && !SpineDragon::IsActive())  // the dragon's face is there
        std::ranges::copy_if(World::characters, std::back_inserter(here),
                             [](const Ref<Character> &character) { return IsListed(*character); });
    PutWantedFirst(here);

    // Sightings get the rows people leave, and at least one. With the list ending at 140 there are
    // 9 rows from 50: 3 people leave 6 for sightings, 12 people leave 1.
    const int sightingRows = showsSightings ? std::max(RowsBelow(peopleY) - here.Size(), 1) : 0;
    const Array<BossSighting> &all = BossSighting::sightings;
    // The newest sightings stand at the end, so the tail is taken.
    sightings.assign(all.end() - std::min(all.Size(), sightingRows), all.end());

    // Six sightings push people down to 105, where (140 - 105) / 10 = 3 rows still hold 3 people;
    // with one sighting they begin at 55 and have 8 rows.
    int y = std::max(peopleY, sightingsY + lineHeight * sightings.Size());
    const int rows = RowsBelow(y);
    const bool areAllShown = here.Size() <= std::min(rows, mostPeople);
    // Paging starts over when everybody fits or the last page has been passed.
    if (areAllShown || peoplePassed >= here.Size()) peoplePassed = 0;
    std::span<const Ref<Character>> shown = here;
    if (!areAllShown) {
        const int room = std::clamp(rows - 1, 0, mostPeople);
        // The last page is filled up from the one before. Of 12 people with 8 rows, 7 are shown
        // and one row is for the dots: first 0 to 6, after a tap 5 to 11, and after another
        // peoplePassed is 14 and goes back to 0.
        shown = shown.subspan(std::min(peoplePassed, here.Size() - room), room);
    }
    for (const Ref<Character> &character : shown) {
        const auto there = std::ranges::find(before, y, &Person::y);
        // The old row is looked up by height, not by person: somebody who moved to another row
        // gets a new time, by which Tap refuses a press meant for whoever stood there.
        const bool hasMoved = there == before.end() || there->who.Lock() != character;
        people.push_back({character, Described(*character), y, FontOf(*character),
                          hasMoved ? GameTime::now : there->since});
        peopleWidth = std::max(peopleWidth, people.back().font->GetWidth(people.back().text) +
                                                (HasFlag(*character) ? flagRoom : 0));
        y += lineHeight;
    }
    // Stays 0 when all are shown; painting and tapping the dots test for that.
    if (!areAllShown) moreY = y;

    listPlaces.clear();
    for (int i = 0; i < sightings.Size(); ++i)
        listPlaces.push_back(sightings[i].LineAt(sightingsY + i * lineHeight));
    // One box over the people and the dots, made from the first row. It has to wait until
    // peopleWidth is final, as PersonArea reads it.
    if (const int shownRows = people.Size() + !areAllShown; shownRows > 0) {
        listPlaces.push_back(PersonArea(people.empty() ? moreY : people[0].y));
        listPlaces.back().height *= shownRows;
    }
}

// A tap means who was there when the finger came down.
bool InfoPanel::AreListsTouched() {
    // While this holds, Update leaves the lists alone, so rows don't shift under the finger.
    return std::ranges::any_of(listPlaces, [](const Box &place) {
        return Pointer::IsInRect(place.x, place.y, place.width, place.height);
    });
}

Box InfoPanel::PersonArea(int y) {
    // Each row gets the widest one's width, so that the rows make an even block and a short name
    // is as easy to hit.
    const int width = peopleWidth + 2 * margin;
    return {Screen::width - width, y + 1, width, lineHeight};
}

// Names and captions of the world lie below what is written here.
static void PaintGround(GraphicsContext &g, const Box &area) {
    constexpr int ground = 0x1A2B3C;
    constexpr float opacity = 0.65f;  // red letters are there, too
    g.SetColorAlpha(ground, opacity);
    g.FillRect(area.x, area.y, area.width, area.height);
}

void InfoPanel::PaintPeople(GraphicsContext &g) {
    constexpr int belowTop = 6;
    static const Ref<Image> mark = PackagedImages::Find("/mainImage/x2_x2blend96layer1.png");
    const int right = Screen::width - margin;
    // Read at each painting, so the arrow moves at once with a new aim, while the font waits for
    // the next list.
    const Ref<Character> aimedAt = Player::Me()->focusCharacter.Lock();
    for (const auto &[who, text, y, font, since] : people) {
        const Ref<Character> character = who.Lock();
        // Gone since the list was made: the row stays blank until the next one.
        if (!character) continue;
        PaintGround(g, PersonArea(y));
        font->DrawString(g, text, right, y, BitmapFont::AlignRight);
        int left = right - font->GetWidth(text);
        if (HasFlag(*character)) {
            SmallImageCache::DrawSmallImageWithin(g, character->flagIcon, left - flagRoom / 2, y + belowTop,
                                                  lineHeight);
            left -= flagRoom;
        }
        // Turned on its side, the mark is as wide as its image is high; hence the height in the
        // step to the left.
        constexpr int pointingRight = 6;
        if (character == aimedAt && mark)
            g.DrawRegion(mark, 0, 0, mark->GetWidth(), mark->GetHeight(), pointingRight,
                         left - mark->GetHeight() / 2 - 1, y + belowTop, AnchorCombos::Centre);
    }
    if (moreY == 0) return;
    PaintGround(g, PersonArea(moreY));
    BitmapFont::fontWhite->DrawString(g, "...", right, moreY, BitmapFont::AlignRight);
}

// ---- All of it.

// The idle mode shows nothing of the world.
bool InfoPanel::IsHidden() {
    return ClientOptions::lowGraphicsMode;
}

void InfoPanel::TakePlaces() {
    if (IsHidden()) return;
    constexpr int besidePortrait = 82, belowBars = 30;
    // Of the places here the header alone looks for room. Switches and lists stay where they are
    // and are just taken.
    headerPlace = Room::Near({besidePortrait, belowBars, headerPlace.width, headerPlace.height});
    Room::Take(headerPlace);
    Room::Take(AllSwitches());
    for (const Box &place : listPlaces) Room::Take(place);
}

void InfoPanel::Update() {
    constexpr int steps = 6;
    if (IsHidden() || !GameTime::Every(steps)) return;
    lines.clear();
    if (!World::IsSpecialMapState()) WriteHeader();
    WriteSwitches();
    WriteDisciple();
    WriteMiddle();
    if (!AreListsTouched()) ListPeople();
}

static void PaintWayToBosses(GraphicsContext &g) {
    constexpr int red = 0xFF0000, waist = 16;
    g.SetColor(red);
    // World places less the camera's give screen places: a boss at 700 with the camera at 500 is
    // drawn to 200.
    for (const Ref<Character> &character : World::characters)
        if (BossFocus::IsBoss(*character))
            g.DrawLine(Player::Me()->x - Camera::x, Player::Me()->y - waist - Camera::y,
                       character->x - Camera::x, character->y - waist - Camera::y);
}

// Between the icons, while nothing else is there.
static void PaintLogo(GraphicsContext &g) {
    constexpr int withoutLogo[] = {TileMap::CompanionMap, TileMap::TournamentHall, TileMap::Ring,
                                   TileMap::TournamentRing, 165},
                  height = 30;
    if (std::ranges::count(withoutLogo, TileMap::mapId) > 0) return;
    const int width = GameLogo::SmallWidth();
    const Box place = Room::Near({(Screen::width - width) / 2, 0, width, height});
    // Near gives another height when the top is taken; the logo is then left out rather than
    // moved.
    if (place.y == 0) GameLogo::PaintSmall(g, place.x + width / 2, 0);
}

// The outline is no heavier than the letters, or small ones run together. Red on brown could hardly be read.
void InfoPanel::PaintLine(GraphicsContext &g, const Line &line) {
    const auto &[text, x, y, align, font] = line;
    font->DrawStringBordered(g, text, x, y, align,
                             font == BitmapFont::fontYellow    ? BitmapFont::fontPlain
                             : font == BitmapFont::fontBoldRed ? BitmapFont::fontBoldWhite
                                                               : BitmapFont::fontBoldBrown);
}

void InfoPanel::Paint(GraphicsContext &g) {
    if (IsHidden()) return;
    if (showsWayToBosses) PaintWayToBosses(g);
    // The game panel covers the left side, so the left-aligned lines and the switches' ground are
    // skipped; the middle column goes on.
    const bool isLeftCovered = GamePanel::instance->isShown;
    if (!isLeftCovered) PaintGround(g, AllSwitches());
    for (const Line &line : lines)
        if (!isLeftCovered || line.align != BitmapFont::AlignLeft) PaintLine(g, line);
    if (showsSightings) {
        int y = sightingsY;
        for (const BossSighting &sighting : sightings) {
            sighting.Paint(g, y);
            y += lineHeight;
        }
    }
    PaintPeople(g);
    PaintLogo(g);
}

// The first tap aims at somebody, the next one leads there at once.
void InfoPanel::AimAt(const Ref<Character> &person) {
    Player &player = *Player::Me();
    if (player.focusCharacter.Lock() == person) {
        if (AutoActions::CanPlayerAct()) AutoActions::MoveCharacterTo(person->x, person->y);
    } else {
        player.SetFocus(person);
    }
    Player::focusLocked = true;
}

// True means the tap was used. Rows are tested where they are painted: switches first, then
// sightings, people and the dots.
bool InfoPanel::Tap() {
    if (IsHidden() || !Pointer::isUp) return false;
    for (int i = 0; i < std::ssize(switches); ++i) {
        if (!Pointer::IsTapIn(SwitchArea(i))) continue;
        Switches::Of(switches[i].id).TurnAloud();
        return true;
    }
    int y = sightingsY;
    for (const BossSighting &sighting : sightings) {
        if (Pointer::IsTapIn(sighting.LineAt(std::exchange(y, y + lineHeight)))) {
            TravelController::OfferTravelToMap(sighting.sightingMapId);
            return true;
        }
    }
    for (const Person &person : people) {
        if (!Pointer::IsTapIn(PersonArea(person.y))) continue;
        // Who came into the row at 1000 can be tapped by a press from 1000 + reaction on; an
        // earlier one was aimed at the row as it was before.
        const bool isMeant =
            Pointer::pressedAt >= person.since + Pointer::reaction;  // not who was there before
        const Ref<Character> who = person.who.Lock();
        if (isMeant && World::characters.Contains(who)) AimAt(who);
        // The tap counts as used even when it leads to nobody.
        return true;
    }
    if (moreY == 0 || !Pointer::IsTapIn(PersonArea(moreY))) return false;
    // The next ListPeople turns this into a page, or starts over when the end is passed.
    peoplePassed += people.Size();
    return true;
}
