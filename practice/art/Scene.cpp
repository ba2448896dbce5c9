#include "practice/art/Scene.h"

#include <algorithm>
#include <future>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "practice/art/Strip.h"

namespace art {
namespace {

using Json = nlohmann::json;
constexpr int kept = 2;  // pixels for each of the map's

}  // namespace

void Scene::Paint(const std::string &sprite, int width, int height, std::function<Picture()> paint) {
    sprites.push_back({sprite, width, height, std::move(paint)});
}

const Scene::Sprite &Scene::Find(const std::string &sprite) const {
    const auto found = std::ranges::find(sprites, sprite, &Sprite::name);
    if (found == sprites.end()) throw std::logic_error("nobody paints " + sprite);
    return *found;
}

void Scene::Put(const std::string &sprite, float x, float ground, const Look &look) {
    pieces.push_back({sprite, "", x, ground, look});
}

void Scene::Put(const std::vector<Standing> &things) {
    for (const auto &[sprite, x, ground, order, scale, isMirrored] : things)
        Put(sprite, x, ground, {.order = order, .scale = scale, .isMirrored = isMirrored});
}

void Scene::PutFigure(const std::string &folder, const std::string &animation, float x, float y,
                      const Look &look) {
    figures.push_back({folder, animation, x, y, look});
}

void Scene::Save(const Folder &folder) const {
    std::vector<std::future<void>> painting;
    for (const Sprite &sprite : sprites)
        painting.push_back(std::async(std::launch::async, [&] {
            folder.Save(name + "/sprites/" + sprite.name,
                        sprite.paint().ScaledTo(sprite.width * kept, sprite.height * kept));
        }));

    // A unit of the layout is as many pixels of the map as its scale says, so pictures are made to fit.
    const auto place = [this](const Piece &piece, float scaleX, float scaleY) {
        Json json{{"x", (piece.x - units.originX) / units.scaleX},
                  {"y", (units.originY - piece.y) / units.scaleY},
                  {"sx", piece.look.scale * scaleX / units.scaleX},
                  {"sy", piece.look.scale * scaleY / units.scaleY},
                  {"flipX", piece.look.isMirrored}};
        if (piece.look.distance != 0) json["distance"] = piece.look.distance;
        if (piece.look.drift != 0) json["drift"] = piece.look.drift;
        return json;
    };
    constexpr float unit = 72;  // what sprites and figures are measured in
    Json layout{{"pieces", Json::array()}, {"spines", Json::array()}};
    for (const Piece &piece : pieces) {
        const Sprite &sprite = Find(piece.sprite);
        const Look &look = piece.look;
        Json json = place(piece, unit, unit);
        json.update({{"sprite", piece.sprite + ".png"},
                     {"order", look.order},
                     {"pivotX", 0.5f},
                     {"pivotY", 0},
                     {"ppu", kept * unit},
                     {"texW", sprite.width * kept},
                     {"texH", sprite.height * kept}});
        if (look.turn != 0) json["rot"] = look.turn;
        if (!look.tint.empty()) json["color"] = look.tint;
        if (look.width > 0) {
            constexpr int sized = 2, repeated = 1;
            json.update({{"drawMode", sized},
                         {"tileMode", look.isRepeated ? repeated : 0},
                         {"sizeX", look.width / unit},
                         {"sizeY", (look.height > 0 ? look.height : sprite.height) / unit}});
        }
        layout["pieces"].push_back(std::move(json));
    }
    for (const Piece &figure : figures) {
        Json json = place(figure, unit, unit);
        json.update(
            {{"folder", figure.sprite}, {"anim", figure.animation}, {"sortOrder", figure.look.order}});
        layout["spines"].push_back(std::move(json));
    }
    folder.Save(name + "/layout.json", layout.dump(1));
    for (auto &one : painting) one.get();
}

}  // namespace art
