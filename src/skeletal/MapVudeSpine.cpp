#include "skeletal/MapVudeSpine.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "skeletal/Skeleton.h"

namespace {

constexpr struct {
    std::string_view name, place;
} folders[] = {
    {"Water_Overlay", "MapVude"}, {"Wave_VudeHouse", "MapVude"}, {"Wave1", "MapVude"}, {"CayDua", "MapVude"},
    {"SmokeFire", "Map190"},      {"OngNuoc", "Map190"},         {"Fog", "Map191"},
};

// "MapVude/Spine/wave1/Wave1_SkeletonData"
std::string PathOf(std::string_view folder) {
    std::string lower(folder);
    for (char &letter : lower) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    const auto *const found = std::ranges::find(folders, folder, &std::decay_t<decltype(*folders)>::name);
    const std::string_view place = found == std::end(folders) ? "MapVude" : found->place;
    return std::string(place) + "/Spine/" + lower + "/" + std::string(folder) + "_SkeletonData";
}

}  // namespace

bool MapVudeSpine::IsInView(const GraphicsContext &g, const host::Rect &area) {
    const float left = area.x + static_cast<float>(g.GetTranslateX()),
                top = area.y + static_cast<float>(g.GetTranslateY());
    return left < static_cast<float>(Screen::width) && left + area.width > 0 &&
           top < static_cast<float>(Screen::height) && top + area.height > 0;
}

bool MapVudeSpine::Supported(std::string_view folder) {
    return std::ranges::any_of(folders, [folder](const auto &each) { return each.name == folder; });
}

MapVudeSpine::Kind &MapVudeSpine::KindOf(const SpinePiece &piece) {
    for (Kind &kind : kinds)
        if (kind.folder == piece.folder && kind.anim == piece.anim && kind.skin == piece.skin) return kind;
    Kind &kind = kinds.emplace_back(Kind{piece.folder, piece.anim, piece.skin});
    if (const Ref<SkeletonData> data = SkeletonData::Load(PathOf(piece.folder), "MapVudeSpine")) {
        kind.figure = Make<Skeleton>(data, piece.skin);
        kind.figure->Play(piece.anim, true);
        kind.bounds = data->Bounds(piece.anim, piece.skin);
    }
    return kind;
}

// Mirrored sideways it turns about its origin; upside down it stays where it was.
void MapVudeSpine::Draw(GraphicsContext &g, const SpinePiece &piece, float x, float y) {
    Kind &kind = KindOf(piece);
    if (!kind.figure) return;
    const host::Rect &bounds = kind.bounds;
    const float wide = std::abs(piece.sx), high = std::abs(piece.sy);
    const float left = piece.flipX ? -bounds.x - bounds.width : bounds.x;
    if (!IsInView(g, {x + wide * left, y + high * bounds.y, wide * bounds.width, high * bounds.height}))
        return;
    kind.lastSeen = GameTime::now;
    if (piece.flipY) y += high * (2 * bounds.y + bounds.height);
    kind.figure->Paint(g, x, y, piece.flipX ? -wide : wide, piece.flipY ? -high : high);
}

void MapVudeSpine::Update() {
    constexpr int longestFrame = 200;  // milliseconds; a picture may come late
    for (Kind &kind : kinds)
        if (kind.figure && GameTime::now - kind.lastSeen < longestFrame) kind.figure->Step();
}
