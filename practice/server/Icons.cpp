// Small pictures that clients ask for by number or by name.

#include "practice/art/sent/Icons.h"

#include <algorithm>
#include <map>
#include <vector>

#include "core/Failure.h"
#include "core/MessageReader.h"
#include "practice/art/Strip.h"
#include "practice/art/monsters/Monsters.h"
#include "practice/art/packaged/Decorations/Decoration.h"
#include "practice/art/sent/Named.h"
#include "practice/server/Answers.h"
#include "practice/server/Client.h"
#include "practice/server/Content.h"
#include "practice/server/Png.h"

namespace practice {
namespace {

constexpr int lastId = 12'000;  // the game itself names some above 11,000
constexpr int magicTree = 500;

// Pictures that aren't things in four colours.
const std::map<int, art::Picture (*)()> ownPictures{
    {0, art::DrawGuide},  // clients show it for a speaker they don't know
    {magicTree, [] { return art::DrawDecoration(land::Thing::BeanTree); }},
    {daisyIcon, art::DrawDaisy},
    {mothIcon, art::DrawMoth},
    {dragonFaces, [] { return art::DrawDragon(0xD8E86A, 0x6DB04A, 0x1F6B4C, 0xF6A93B); }},
    {dragonFaces + 2, [] { return art::DrawDragon(0xC9FFE9, 0x35BFA0, 0x0F6E78, 0xB5F2DF); }},
    {dragonFaces + 3, [] { return art::DrawDragon(0xFF9E5E, 0xD8323A, 0x7E1433, 0xFFB52E); }},
    {dragonFaces + 4, [] { return art::DrawDragon(0xF2FCFF, 0x8CCBF2, 0x3A68B8, 0xCFE6FF); }},
    {flagIcons, [] { return art::DrawFlag(0xFFFFFF, 0xDCE3F0, 0xFFFFFF); }},
    {flagIcons + 1, [] { return art::DrawFlag(0xE8473F, 0xA82434, 0xF2655A); }},
    {flagIcons + 2, [] { return art::DrawFlag(0x4C86D9, 0x274C99, 0x6EA4EC); }},
    {flagIcons + 3, [] { return art::DrawFlag(0xA86BDB, 0x67399A, 0xC38BEF); }},
    {flagIcons + 4, [] { return art::DrawFlag(0x3B4A86, 0x232C58, 0xFFD75E); }},
};

bool IsWare(int id) {
    return id >= art::LeatherShirt && id <= art::BabyDragon;
}

bool IsMonster(int id) {
    return id >= monsterIcons && FindMonsterKind(id - monsterIcons);
}

// The order decides if ranges overlap: wares, then monsters, then ownPictures. A number that none
// of them has goes to DrawIcon.
art::Picture Draw(int number) {
    if (IsWare(number)) return art::DrawWare(static_cast<art::Ware>(number));
    if (IsMonster(number)) return art::DrawMonsterIcon(number - monsterIcons, art::iconSize);
    const auto own = ownPictures.find(number);
    return own == ownPictures.end() ? art::DrawIcon(number) : own->second();
}

// Drawn when the first client with this zoom needs it.
const Bytes &Icon(int id, int zoom) {
    if (id < 0 || id > lastId) throw OutOfRange(id, lastId + 1);
    // Each thread has its own cache, so it needs no lock. A std::map doesn't move its entries when
    // it grows, so returned references stay good.
    thread_local std::map<std::pair<int, int>, Bytes> drawn;
    const bool isOwn = ownPictures.contains(id) || IsWare(id) || IsMonster(id);
    // Ids without a picture of their own share iconCount drawings, numbered from iconCount
    // upwards. If iconCount were 40, ids 3 and 83 would both become 43 and use the same PNG.
    const int number = isOwn ? id : id % art::iconCount + art::iconCount;
    Bytes &png = drawn[{number, zoom}];
    // An empty entry means not drawn yet. If drawing throws, it stays empty and the next request
    // tries again.
    if (png.empty()) png = PngForZoom(Draw(number), zoom);
    return png;
}

// The last of the game's sheets has the bean tree, and beside it, in rows, what is carried most.
constexpr int sheet = 4, treeSize = 96, firstOnSheet = art::iconCount, iconsOnSheet = 16, iconsInRow = 4;

struct Place {
    int id, x, y, size;
};
std::vector<Place> PlacesOnSheet() {
    std::vector<Place> places{{magicTree, 0, 0, treeSize}};
    // Fills row after row to the right of the tree: i = 6 is column 2 of row 1, so x is 96 + 2 *
    // iconSize and y is iconSize.
    for (int i = 0; i < iconsOnSheet; ++i)
        places.push_back({firstOnSheet + i, treeSize + i % iconsInRow * art::iconSize,
                          i / iconsInRow * art::iconSize, art::iconSize});
    return places;
}

}  // namespace

Bytes IconSheet(int zoom) {
    constexpr int scale = art::Strip::scale;
    art::Picture whole((treeSize + iconsInRow * art::iconSize) * scale, treeSize * scale);
    for (const Place &place : PlacesOnSheet()) whole.Draw(Draw(place.id), place.x * scale, place.y * scale);
    return PngForZoom(whole, zoom);
}

// Overwrites rows that the table must already have: nothing is appended and its length isn't
// checked. A row is a byte and four shorts, 9 bytes, so the one for magicTree starts at 2 + 9 *
// 500 = 4502 and ends before 4511.
Bytes WithIconSheet(Bytes table) {
    constexpr int header = 2, rowSize = 9;
    for (const Place &place : PlacesOnSheet()) {
        Payload row;
        row.Byte(sheet).Short(place.x).Short(place.y).Short(place.size).Short(place.size);
        std::ranges::copy(row.GetBytes(), table.begin() + header + rowSize * place.id);
    }
    return table;
}

void SendIconChecks(Client &client) {
    Payload answer;
    answer.Short(lastId + 1);
    // The remainder keeps each check between 0 and 126, which fits a signed byte: a PNG of 300
    // bytes gives 46. The first call for a zoom draws every picture, and later requests on this
    // thread find them ready.
    for (int id = 0; id <= lastId; ++id) answer.Byte(static_cast<int>(Icon(id, client.zoom).size() % 127));
    client.Send(-77, answer);
}

void SendIcon(World &, Client &client, MessageReader &reader) {
    const int id = reader.ReadInt();
    Payload answer;
    answer.Int(id);
    // For an id out of range Icon throws, so no answer is sent.
    answer.Block(Icon(id, client.zoom));
    client.Send(-67, answer);
}

void SendNamedPicture(World &, Client &client, MessageReader &reader) {
    const std::string name = reader.ReadUtf();
    // A name without a picture still gets an answer, with zero frames and an empty block.
    const auto strip = art::DrawNamed(name);
    Payload answer;
    answer.Text(name);
    answer.Byte(strip ? strip->frames : 0);
    answer.Block(strip ? PngForZoom(strip->picture, client.zoom) : Bytes());
    client.Send(66, answer);
}

}  // namespace practice
