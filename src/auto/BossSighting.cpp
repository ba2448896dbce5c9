/*
 * Turns the server's announcements of bosses into a short list and draws each as a line at the
 * right edge of the screen. Add replaces an older sighting of the same boss, so a name stands in
 * the list once and the oldest entry is the first to go. Line builds the text both for measuring
 * and for drawing, and it changes as time passes. Leaving the game empties the list.
 */
#include "auto/BossSighting.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/Monster.h"
#include "auto/BossFocus.h"
#include "auto/InfoPanel.h"
#include "auto/TravelController.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving([] { BossSighting::sightings.clear(); });

constexpr int textX = 20;  // from the right edge

}  // namespace

Array<BossSighting> BossSighting::sightings;

// "BOSS Vua cóc vừa xuất hiện tại Rừng Xương khu vực 3"
void BossSighting::Add(const std::string &notice) {
    constexpr std::string_view appears = " vừa xuất hiện tại", zone = " khu vực";
    constexpr int prefix = 5, most = 5;
    // Cuts off "BOSS " by length, without checking that it is there. The example above then gives
    // the name "Vua cóc" and the place "Rừng Xương".
    const std::string text = Utf8::Part(notice, prefix, Utf8::Length(notice));
    const auto middle = text.find(appears);
    if (middle == text.npos) return;
    const std::string rest = text.substr(middle + appears.size());
    // Without a zone, find returns npos and the whole rest is the place.
    const std::string place(GameUtil::Trimmed(rest.substr(0, rest.find(zone))));
    const std::string name(GameUtil::Trimmed(text.substr(0, middle)));
    Forget(name);  // it has left where it was
    sightings.push_back({.bossName = name,
                         .sightingMapName = place,
                         .sightingMapId = TravelController::FindMapIdByName(place),
                         .seenAt = GameTime::now});
    // One entry comes in per call, so taking out one is enough to keep the limit.
    if (sightings.Size() > most) sightings.erase(sightings.begin());
}

bool BossSighting::IsBossInZone() const {
    // Case doesn't matter, and the character's name may be longer: "Vua cóc 2" matches "Vua cóc".
    // An empty name is ruled out because it would be found in every other.
    const std::string wanted = Utf8::Lower(bossName);
    return !wanted.empty() && std::ranges::any_of(World::characters, [&](const Ref<Character> &other) {
        return BossFocus::IsBoss(*other) && Utf8::Lower(other->name).find(wanted) != std::string::npos;
    });
}

std::string BossSighting::ElapsedText() const {
    constexpr int minute = 60;
    // 59 seconds read "59s" and 75 read "1p15s"; there are no hours, so 3600 read "60p0s".
    const auto seconds = (GameTime::now - seenAt) / 1000;
    return seconds < minute ? fmt::format("{}s", seconds)
                            : fmt::format("{}p{}s", seconds / minute, seconds % minute);
}

std::string BossSighting::Line() const {
    return fmt::format("{} - {} - {}", bossName, sightingMapName, ElapsedText());
}

Box BossSighting::LineAt(int y) const {
    constexpr int height = 10;
    // The box takes in the arrow's margin: a text 100 wide on a screen of 400 gives a width of
    // 120, from x 280 to the edge.
    const int width = textX + BitmapFont::fontBoldYellow->GetWidth(Line());
    return {Screen::width - width, y + 1, width, height};
}

void BossSighting::Paint(GraphicsContext &g, int y) const {
    constexpr int arrowWidth = 9, arrowHeight = 6, toLeft = 5, arrowX = 10, arrowY = 7;
    g.DrawRegion(Monster::hpFrameImage, 0, 0, arrowWidth, arrowHeight, toLeft, Screen::width - arrowX,
                 y + arrowY, AnchorCombos::Centre);
    // The zone is searched only when the map is the right one. Plain yellow means elsewhere, bold
    // yellow this map, and red that the boss is among the characters here.
    const bool isHere = sightingMapId == TileMap::mapId;
    InfoPanel::PaintLine(g, {.text = Line(),
                             .x = Screen::width - textX,
                             .y = y,
                             .align = BitmapFont::AlignRight,
                             .font = !isHere          ? BitmapFont::fontYellow
                                     : IsBossInZone() ? BitmapFont::fontBoldRed
                                                      : BitmapFont::fontBoldYellow});
}

void BossSighting::Forget(const std::string &bossName) {
    // Here the name must match exactly, case included, unlike the search in IsBossInZone.
    std::erase_if(sightings, [&](const BossSighting &sighting) { return sighting.bossName == bossName; });
}
