/*
 * Paints and moves the scenery of maps, with one shared figure for each combination of folder,
 * animation and skin. Draw gets that figure through KindOf, leaves it out when its bounds miss the
 * view, and otherwise notes when it was painted. Update reads that note, so scenery out of view
 * stands still and costs no posing.
 */
#include "skeletal/MapVudeSpine.h"

#include <algorithm>
#include <cmath>

#include "core/GameTime.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "skeletal/Skeleton.h"
#include "skeletal/SkeletonPreload.h"

namespace {

constexpr const char *asker = "MapVudeSpine";

struct Scenery {
    std::string_view folder;
    const char *path;
};
constexpr Scenery all[] = {
    {"Water_Overlay", "MapVude/Spine/water_overlay/Water_Overlay_SkeletonData"},
    {"Wave_VudeHouse", "MapVude/Spine/wave_vudehouse/Wave_VudeHouse_SkeletonData"},
    {"Wave1", "MapVude/Spine/wave1/Wave1_SkeletonData"},
    {"CayDua", "MapVude/Spine/caydua/CayDua_SkeletonData"},
    {"SmokeFire", "Map190/Spine/smokefire/SmokeFire_SkeletonData"},
    {"OngNuoc", "Map190/Spine/ongnuoc/OngNuoc_SkeletonData"},
    {"Fog", "Map191/Spine/fog/Fog_SkeletonData"},
};

const Scenery *Find(std::string_view folder) {
    const auto *const found = std::ranges::find(all, folder, &Scenery::folder);
    return found == std::end(all) ? nullptr : found;
}

}  // namespace

bool MapVudeSpine::Supported(std::string_view folder) {
    return Find(folder) != nullptr;
}

void MapVudeSpine::Preload() {
    for (const Scenery &one : all) SkeletonPreload::Add({one.path}, asker);
}

MapVudeSpine::Kind &MapVudeSpine::KindOf(const SpinePiece &piece) {
    for (Kind &kind : kinds)
        if (kind.folder == piece.folder && kind.anim == piece.anim && kind.skin == piece.skin) return kind;
    // The entry is added before anything is loaded, so a kind without a figure is remembered too
    // and not tried again at each Draw. A deque that grows at its end keeps references to its
    // elements valid.
    Kind &kind = kinds.emplace_back(Kind{piece.folder, piece.anim, piece.skin});
    const Scenery *const scenery = Find(piece.folder);
    if (const Ref<SkeletonData> data = scenery ? SkeletonData::Load(scenery->path, asker) : nullptr) {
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
    // Mirroring swaps the two sides: bounds from -10 to 20 become -20 to 10, so the left edge is
    // 10 - 30 = -20.
    const float left = piece.flipX ? -bounds.x - bounds.width : bounds.x;
    if (!Screen::Shows(g, {x + wide * left, y + high * bounds.y, wide * bounds.width, high * bounds.height}))
        return;
    kind.lastSeen = GameTime::now;
    // With bounds from -100 to 0 and a scale of 1, y moves up by 100. The negative scale then
    // paints from there down to the old y, the same strip as before.
    if (piece.flipY) y += high * (2 * bounds.y + bounds.height);
    kind.figure->Paint(g, x, y, piece.flipX ? -wide : wide, piece.flipY ? -high : high);
}

void MapVudeSpine::Update() {
    constexpr int longestFrame = 200;  // milliseconds; a picture may come late
    for (Kind &kind : kinds)
        if (kind.figure && GameTime::now - kind.lastSeen < longestFrame) kind.figure->Step();
}
