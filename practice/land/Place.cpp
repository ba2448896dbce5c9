/*
 * Turns the text drawing of a Plan into a Place with ground, standing things and gateways. Rows
 * makes the drawing a full rectangle; the constructor gives it to Tiles and keeps it as letters as
 * well. Marked finds a letter and GroundBelow drops it to the ground, and the constructor makes
 * things of these spots or, through GatewayAt, gateways. All of this needs tiles and drawing to be
 * complete, so it happens in the constructor's body. FindPlace looks a finished map up by its id.
 */
#include "practice/land/Place.h"

#include <algorithm>
#include <stdexcept>

namespace land {
namespace {

// A string for each row of the whole map, all of the same length.
std::vector<std::string> Rows(const Plan &plan) {
    // The rows of air start out empty and get their blanks further down, once the width is known.
    std::vector<std::string> rows(plan.airRows);
    std::string_view rest = plan.drawing;
    // Raw strings in the plans open with a line break, which would count as one more empty row.
    // The comparison yields 1 or 0, so a drawing without the break loses nothing.
    rest.remove_prefix(rest.starts_with('\n'));
    while (!rest.empty()) {
        // Without another line break find returns the largest number there is, and the minimum
        // turns that into the rest of the text. An empty line gives an empty row, so blank lines
        // in a drawing count.
        const auto end = std::min(rest.find('\n'), rest.size());
        rows.emplace_back(rest.substr(0, end));
        // Steps over the line break as well, but never past the end when the last line has none.
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
    // Repeats the last row down to the bottom. The first plan has 10 rows of air and 9 drawn ones,
    // so its ground row is copied 5 times to make 24. There must be at least one row to copy, and
    // airRows plus the drawn rows must not exceed height, or the bottom of the drawing is cut off.
    rows.resize(plan.height, rows.back());
    const std::size_t width = std::ranges::max(rows, {}, &std::string::size).size();
    // Editors and authors leave out blanks at the end of a line. With equal lengths, Marked and
    // the constructor can index any row by any column of the map.
    for (std::string &row : rows) row.resize(width, ' ');
    return rows;
}

// Where an edge leads is written above it: near the signpost, not behind the buttons at the top.
constexpr int edgeWidth = tileSize, edgeHeight = tileSize;
constexpr int doorWidth = 2 * tileSize, doorHeight = 3 * tileSize;

// Makes the box that leads away from spot and the point where arrivals from the other side stand.
// It is called while place is still being built, so it may use the plan, the tiles and
// GroundBelow, but not the gateways.
Place::Gateway GatewayAt(const Place &place, Spot spot, const Plan::Link &link) {
    const int half = (link.way == Way::Edge ? edgeWidth : doorWidth) / 2;
    const int height = link.way == Way::Edge ? edgeHeight : doorHeight;
    // The box is centred on the spot and stands on its ground. An edge drawn in column 0 covers
    // just that column; a door reaches one tile to either side. In a tower the box goes on up to
    // the top of the map, so that one can also leave by flying over the mark.
    Place::Gateway gateway{.left = spot.x - half,
                           .top = place.plan.isTower ? 0 : spot.y - height,
                           .right = spot.x + half,
                           .bottom = spot.y,
                           .way = link.way,
                           .to = link.to,
                           .arrival = spot};
    // Whoever arrives stands beside the gateway, not in it, where the next blow would lead back.
    constexpr int stepsIn = 2 * tileSize;
    // Two tiles towards the middle of the map: rightwards from a gateway in the left half,
    // leftwards from any other. An edge in column 0 has its centre at half a tile, so people
    // arrive at two and a half, clear of the box, which ends at one.
    gateway.arrival.x += spot.x < place.Width() / 2 ? stepsIn : -stepsIn;
    // The search begins one tile above the gateway's feet, so the ground beside it may be a step
    // higher; if it is lower, the point falls until something carries it.
    gateway.arrival = place.GroundBelow({gateway.arrival.x, spot.y - tileSize});
    // GroundBelow answers with the map's lower edge where nothing carries, so this catches a mark
    // without ground as well as an arrival point without any. The exception leaves through Place's
    // constructor and names the map.
    if (std::max(spot.y, gateway.arrival.y) >= place.Height())
        throw std::runtime_error(std::string(place.plan.name) + " has a way beyond its ground");
    return gateway;
}

}  // namespace

// Rows runs twice, once for the ground and once for the letters, and both results have the same
// size. In the initialisers and the body, plan means the parameter, not the member copied from it.
Place::Place(const Plan &plan) : plan(plan), tiles(Rows(plan), plan.plants), drawing(Rows(plan)) {
    for (const auto &[mark, thing] : plan.things) {
        for (const Spot &spot : Marked(mark)) {
            // The spot's y is the upper side of the ground, so the tile in which a thing stands is
            // the row above.
            int row = spot.y / tileSize - 1;
            const int column = spot.x / tileSize;
            // What hangs climbs from the ground until a '#' is right above it, or to the top row
            // if there is none. In the drawing hollow, the letters j are in row 5 and fall to row
            // 12; from there they climb back to 5, below the solid row 4. Just '#' counts as a
            // ceiling, so '=' is passed.
            if (DecorationOf(thing).hangs)
                while (row > 0 && drawing[row - 1][column] != '#') --row;
            things.push_back({thing, column, row});
        }
    }
    // A letter may be in both lists of a plan: it then shows a thing and leads somewhere, like the
    // gate g of map 1.
    for (const Plan::Link &link : plan.links) {
        for (const Spot &spot : Marked(link.mark)) gateways.push_back(GatewayAt(*this, spot, link));
    }
}

// Goes through the rows from the top and through each from the left, which fixes the order of the
// spots. A letter that isn't in the drawing gives an empty list. Each spot is at the middle of its
// column, and a letter drawn in the air ends up on whatever carries below it.
std::vector<Spot> Place::Marked(char mark) const {
    std::vector<Spot> spots;
    for (int row = 0; row < tiles.Height(); ++row)
        for (int column = 0; column < tiles.Width(); ++column)
            if (drawing[row][column] == mark)
                spots.push_back(GroundBelow({column * tileSize + tileSize / 2, row * tileSize}));
    return spots;
}

// Tests the row that holds from.y first and then those below, and returns the upper side of the
// first that carries. A point already inside such a row is therefore lifted to its top. A negative
// y counts as 0, while x is passed on as it is and has to lie within the map.
Spot Place::GroundBelow(Spot from) const {
    int row = std::max(from.y, 0) / tileSize;
    while (row < tiles.Height() && !tiles.CarriesAt(from.x / tileSize, row)) ++row;
    return {from.x, row * tileSize};
}

// Searches one by one, so with two maps of the same id the first would win. An unknown id gives a
// null pointer, which callers must expect. Any other pointer stays valid, since the list behind it
// is built once and never changed.
const Place *FindPlace(int id) {
    const auto found = std::ranges::find(Places(), id, [](const Place &place) { return place.plan.id; });
    return found == Places().end() ? nullptr : &*found;
}

}  // namespace land
