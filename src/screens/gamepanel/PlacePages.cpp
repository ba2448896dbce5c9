/*
 * Lists places to go to: the zones of the present map, and the destinations last handed to
 * TravelPage::Offer. Choosing a row on either page doesn't travel at once. GoWhenClosed closes the
 * panel first and then runs the row's action if the player is still alive. The zones are read
 * afresh from ZoneList at each call, while TravelPage keeps a list of its own, which Offer
 * replaces as a whole.
 */
#include "screens/gamepanel/PlacePages.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/Player.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "screens/ZoneList.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/StatusNotice.h"
#include "world/TileMap.h"

namespace {

constexpr int rowHeight = 29;

// Nobody travels who has died meanwhile.
void GoWhenClosed(GamePanel &panel, std::function<void()> go) {
    // Runs after the caller has returned, so it owns the action instead of referring to it.
    panel.CloseAnd([go = std::move(go)] {
        const Ref<Player> player = Player::Me();
        // Checked when the panel has closed, not when the row was chosen. Either sign of death is
        // enough to drop the journey.
        if (player->hp <= 0 || player->state == Character::Dead) return;
        GameWindows::MakeRoom();  // whoever arrives sees the place
        go();
    });
}

}  // namespace

// ---- Zones.

void ZonesPage::LayOut(GamePanel &panel) {
    panel.LayOutRows(ZoneList::zones.Size(), rowHeight);
}

std::int64_t ZonesPage::SubjectOf(const GamePanel &, int row) const {
    // The zone's number and not its row, so a zone is still recognised when the list comes in
    // another order.
    return ZoneList::zones[row].number;
}

void ZonesPage::Choose(GamePanel &panel) {
    const int zone = ZoneList::zones[panel.selectedRow].number;
    // Such a row is only a filler; Paint draws it without any text.
    if (zone == ZoneList::none) return;
    // The panel stays open here, so another zone can be chosen straight away.
    if (zone == TileMap::zoneId) return NoticeBubble::ShowNotice("Bạn đang ở khu vực này");
    // The number is copied, because the list may have been replaced by the time the panel is gone.
    GoWhenClosed(panel, [zone] {
        StatusNotice::ShowWaiting(Answers::Place);
        RequestService::SendChangeZone(zone);
    });
}

void ZonesPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int icon = 561, numberX = 25, numberY = 27;
    PanelFrame::PaintPortrait(panel, g, icon);
    PanelFrame::PaintName(panel, g, fmt::format("Khu vực {}", TileMap::zoneId));
    PanelFrame::PaintLine(panel, g, 1, TileMap::mapName);
    BitmapFont::fontBoldWhite->DrawStringBordered(g, std::to_string(TileMap::zoneId), panel.x + numberX,
                                                  numberY, BitmapFont::AlignCenter,
                                                  BitmapFont::fontBoldBrown);
}

void ZonesPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int quiet = 0x00AA00, busy = 0xE0F812, full = 0xD80000, squareWidth = 26;
    // Indexed by the zone's state: 0, 1 or 2.
    constexpr int stateColours[] = {quiet, busy, full};
    const int left = panel.listX, right = panel.listX + panel.listWidth - 2;
    panel.PaintRows(g, [&](int row, int top) {
        const ZoneList::Zone &zone = ZoneList::zones[row];
        const bool isBusy = zone.state == 1;
        g.SetColor(panel.RowColour(row));
        g.FillRect(left + squareWidth + 3, top, panel.listWidth - squareWidth - 3, rowHeight - 1);
        // A state outside the table is shown as full instead of reading past the array.
        g.SetColor(zone.state >= 0 && zone.state < std::ssize(stateColours) ? stateColours[zone.state]
                                                                            : full);
        g.FillRect(left, top, squareWidth, rowHeight - 1);
        if (zone.number == ZoneList::none) return;
        const BitmapFont &font = isBusy ? *BitmapFont::fontGrey : *BitmapFont::fontYellow;
        font.DrawString(g, std::to_string(zone.number), left + 13, top + 6, BitmapFont::AlignCenter);
        BitmapFont::fontDarkGreen->DrawString(g, fmt::format("{}/{}", zone.players, zone.capacity), left + 34,
                                              top + 6, BitmapFont::AlignLeft);
        // The first name decides for both: without it the second isn't painted either.
        if (zone.topNameA.empty()) return;
        const auto paintTop = [&](const std::string &name, int rank, int y) {
            constexpr int besidePlayers = 75;
            const BitmapFont &grey = *BitmapFont::fontGrey;
            const std::string place = fmt::format(" (Top {})", rank);
            const int nameRight = right - grey.GetWidth(place);
            // The name ends right before its rank but never reaches into the player count. With
            // left 0, right 168 and a rank 40 wide, it ends at 128. A name 70 wide would start at
            // 58, so it is moved to 75 and has to fit into 53.
            const int nameLeft = std::max(nameRight - grey.GetWidth(name), left + besidePlayers);
            PanelFrame::DrawFitting(g, grey, name, nameLeft, y, nameRight - nameLeft);
            grey.DrawString(g, place, right, y, BitmapFont::AlignRight);
        };
        paintTop(zone.topNameA, zone.topRankA, top + 1);
        paintTop(zone.topNameB, zone.topRankB, top + 11);
    });
}

// ---- Travel.

void TravelPage::Offer(Array<Place> newPlaces) {
    // The new places are kept even if the player is too busy for the page to open now; it shows
    // them whenever it is opened later.
    places = std::move(newPlaces);
    ShowTold(GamePanel::Page::Texts);
}

void TravelPage::LayOut(GamePanel &panel) {
    panel.LayOutRows(places.Size(), rowHeight);
}

std::int64_t TravelPage::SubjectOf(const GamePanel &, int row) const {
    // Places have no number, so the name serves as identity, and two places of the same name count
    // as one. The hash is good only while the program runs and must not be stored.
    return static_cast<std::int64_t>(std::hash<std::string>()(places[row].name));
}

void TravelPage::Choose(GamePanel &panel) {
    // Passes a copy of the action, so a new Offer may replace the places before the panel has
    // closed.
    GoWhenClosed(panel, places[panel.selectedRow].go);
}

void TravelPage::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    PanelFrame::PaintWhereabouts(panel, g);
}

void TravelPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        PanelFrame::PaintRowGround(panel, g, row, top);
        const int left = panel.listX + 5, width = panel.listWidth - 10;
        // Without a remark the name stands alone and moves down towards the middle of the row.
        const int nameTop = top + (places[row].remark.empty() ? 7 : 1);
        PanelFrame::DrawFitting(g, *BitmapFont::fontBoldBlue, places[row].name, left, nameTop, width);
        PanelFrame::DrawFitting(g, *BitmapFont::fontGrey, places[row].remark, left, top + 14, width);
    });
}
