/*
 * Collects what a place is made of and writes it in Save: a picture for every sprite, and one
 * layout that says where pieces and figures stand. Paint, Put and PutFigure only take notes, so
 * they may come in any order. Save turns map pixels into the layout's units.
 */
#include "practice/art/Scene.h"

#include <algorithm>
#include <stdexcept>

#include "practice/art/Json.h"
#include "practice/art/Strip.h"
#include "practice/art/Together.h"

namespace art {
namespace {

constexpr int kept = 2;  // pixels for each of the map's

}  // namespace

void Scene::Paint(const std::string &sprite, int width, int height, std::function<Picture()> paint) {
    sprites.push_back({sprite, width, height, std::move(paint)});
}

// Put doesn't look names up, so one that nobody paints throws only in Save. Of several sprites
// with the same name, the first is found.
const Scene::Sprite &Scene::Find(const std::string &sprite) const {
    const auto found = std::ranges::find(sprites, sprite, &Sprite::name);
    if (found == sprites.end()) throw std::logic_error("nobody paints " + sprite);
    return *found;
}

void Scene::Put(const std::string &sprite, float x, float ground, const Look &look) {
    pieces.push_back({sprite, "", x, ground, look});
}

void Scene::Put(const std::vector<Standing> &things) {
    // These names are bound by position and must keep the order of the fields in Standing.
    for (const auto &[sprite, x, ground, order, scale, isMirrored] : things)
        Put(sprite, x, ground, {.order = order, .scale = scale, .isMirrored = isMirrored});
}

void Scene::PutFigure(const std::string &folder, const std::string &animation, float x, float y,
                      const Look &look) {
    figures.push_back({folder, animation, x, y, look});
}

void Scene::Save(const Folder &folder) const {
    Together painting;
    // The painters run side by side while the layout is written below, so they must not share
    // anything that changes.
    for (const Sprite &sprite : sprites)
        painting.Start([&] {
            folder.Save(name + "/sprites/" + sprite.name,
                        sprite.paint().ScaledTo(sprite.width * kept, sprite.height * kept));
        });

    // A unit of the layout is as many pixels of the map as its scale says, so pictures are made to fit.
    constexpr float unit = 72;  // what sprites and figures are measured in
    const auto place = [this](const Piece &piece) {
        Json json;
        json["x"] = (piece.x - units.originX) / units.scaleX;
        json["y"] = (units.originY - piece.y) / units.scaleY;
        json["sx"] = piece.look.scale * unit / units.scaleX;
        json["sy"] = piece.look.scale * unit / units.scaleY;
        json["flipX"] = piece.look.isMirrored;
        if (piece.look.distance != 0) json["distance"] = piece.look.distance;
        if (piece.look.drift != 0) json["drift"] = piece.look.drift;
        return json;
    };
    Json layout;
    for (const Piece &piece : pieces) {
        const Sprite &sprite = Find(piece.sprite);
        const Look &look = piece.look;
        Json json = place(piece);
        json["sprite"] = piece.sprite + ".png";
        json["order"] = look.order;
        // The middle of the lower edge, which is what x and `ground` mean in Put.
        json["pivotX"] = 0.5f;
        json["pivotY"] = 0;
        // A sprite 144 wide on the map is kept 288 wide, which is 2 units at 144 pixels each.
        // Times an `sx` of 72 / scaleX that makes 144 / scaleX, its width in the layout.
        json["ppu"] = kept * unit;
        json["texW"] = sprite.width * kept;
        json["texH"] = sprite.height * kept;
        if (look.turn != 0) json["rot"] = look.turn;
        if (!look.tint.empty()) json["color"] = look.tint;
        // A height counts only together with a width; left at 0, the sprite's own height is used.
        if (look.width > 0) {
            constexpr int sized = 2, repeated = 1;
            json["drawMode"] = sized;
            json["tileMode"] = look.isRepeated ? repeated : 0;
            json["sizeX"] = look.width / unit;
            json["sizeY"] = (look.height > 0 ? look.height : sprite.height) / unit;
        }
        layout["pieces"].Add(std::move(json));
    }
    for (const Piece &figure : figures) {
        Json json = place(figure);
        json["folder"] = figure.sprite;
        json["anim"] = figure.animation;
        json["sortOrder"] = figure.look.order;
        layout["spines"].Add(std::move(json));
    }
    folder.Save(name + "/layout.json", layout.Text());
    painting.Finish();
}

}  // namespace art
