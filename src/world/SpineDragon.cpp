/*
 * Plays a called dragon as up to two skeletal figures, the dragon and its balls, held in static
 * members. BallsIdle and PlaySummon both go through Begin, which checks the files, clears the
 * former figures and fixes kind, place and bounds; Play then makes each new figure. Callbacks at
 * the end of an animation start the next one or clear the figure. Step and Paint work on whichever
 * figures are set at that moment.
 */
#include "world/SpineDragon.h"

#include <algorithm>
#include <string>

#include "gfx/Screen.h"
#include "host/Texture.h"
#include "skeletal/SkeletonPreload.h"
#include "world/TileMap.h"

namespace {

constexpr const char *name = "SpineDragon";
constexpr float flow = 0.7f;  // seconds from one movement to the next

// What one is made of. All five see the same origin.
struct Looks {
    std::string idle, enter, leave, ballsIdle, ballsOut;
    float height;  // as a share of the screen's
    int below;     // the point where it was called

    Array<std::string> Files() const { return {idle, enter, leave, ballsIdle, ballsOut}; }
};

const Looks &LooksOf(int kind) {
    static const std::string folder = "Spine_Dragon/";
    // Rows stand in the order of SpineDragon::Kind, because the kind is used as the index.
    static const Looks all[] = {
        {folder + "1_rongtraidat_idle/RongTraiDat_SkeletonData",
         folder + "2_rongtraidat_in/Drakmor_In_SkeletonData",
         folder + "3_rongtraidat_out/Drakmor_Out_SkeletonData",
         folder + "4_zorvaantraidat_idle/Drakmor_SaoNhapNhay_SkeletonData",
         folder + "5_zorvaantraidat_out/Drakmor_SaoOut_SkeletonData", 0.7f, 0},
        {folder + "31_rongvelmor_idle/RongVelmor_SkeletonData",
         folder + "32_rongvelmor_in/Drakmor_In_SkeletonData",
         folder + "33_rongvelmor_out/Drakmor_Out_SkeletonData",
         folder + "34_zorvaanvelmor_idle/Drakmor_SaoNhapNhay_SkeletonData",
         folder + "35_zorvaanvelmor_out/Drakmor_SaoOut_SkeletonData", 0.7f, 0},
        {folder + "41_rongsieucap_idle/rongsieucap_SkeletonData",
         folder + "42_rongsieucap_in/Drakmor_in_SkeletonData",
         folder + "43_rongsieucap_out/Drakmor_out_SkeletonData",
         folder + "44_zorvaansieucap_idle/Drakmor_saonhapnhay_SkeletonData",
         folder + "45_zorvaansieucap_out/Drakmor_saoout_SkeletonData", 1, 80},
        {folder + "51_rongbang_idle/rongbang_idle_SkeletonData",
         folder + "52_rongbang_in/rongbang_in_SkeletonData",
         folder + "53_rongbang_out/rongbang_out_SkeletonData",
         folder + "54_zorvaanbang_idle/rongbang_balls_idle_SkeletonData",
         folder + "55_zorvaanbang_out/rongbang_balls_out_SkeletonData", 0.85f, 40},
    };
    // A kind out of range falls on the nearest row: 7 gives Ice, -1 gives Earth.
    return all[std::clamp<int>(kind, SpineDragon::Earth, SpineDragon::Ice)];
}

Ref<Skeleton> Play(const std::string &path, bool loops) {
    const auto figure = Make<Skeleton>(SkeletonData::Load(path, name));
    figure->Play("", loops);
    return figure;
}

}  // namespace

void SpineDragon::Preload() {
    for (const int one : {Earth, Jade, Splendour, Ice}) SkeletonPreload::Add(LooksOf(one).Files(), name);
}

bool SpineDragon::Begin(int callX, int callY, int called) {
    // All five files are tested before Hide, so a refusal leaves the present figures standing.
    // Play does no test of its own and relies on this one.
    for (const std::string &path : LooksOf(called).Files()) {
        const Ref<SkeletonData> data = SkeletonData::Load(path, name);
        if (!data || data->sheet->IsDamaged()) return false;
    }
    Hide();
    y = callY;
    // Must be set, like bounds, before Scale() is called below, since Scale reads both.
    kind = called;
    bounds = SkeletonData::Load(LooksOf(kind).idle, name)->Bounds("");
    // All of it is seen, also from the end of the map.
    const int half = static_cast<int>(bounds.width * Scale() / 2), edge = TileMap::tileSize;
    // With half = 200 on a map 1000 pixels wide, x stays within 224 to 776, so a call at 950 moves
    // to 776. The left limit is applied last and wins on a map too narrow for both.
    x = std::max(std::min(callX, TileMap::pixelWidth - edge - half), edge + half);
    return true;
}

float SpineDragon::Scale() {
    // For Earth on a screen 400 high with bounds 560 high: 0.7 * 400 / 560 = 0.5. The minimum of 1
    // prevents a division by zero.
    return LooksOf(kind).height * static_cast<float>(Screen::height) / std::max(bounds.height, 1.0f);
}

bool SpineDragon::BallsIdle(int callX, int callY, int called) {
    if (!Begin(callX, callY, called)) return false;
    balls = Play(LooksOf(kind).ballsIdle, true);
    return true;
}

bool SpineDragon::PlaySummon(int callX, int callY, int called) {
    // Held here because Begin clears balls, while the burst below still has to flow out of the
    // waiting ones.
    const Ref<Skeleton> waiting = balls;
    if (!Begin(callX, callY, called)) return false;
    balls = Play(LooksOf(kind).ballsOut, false);
    if (waiting) balls->FlowFrom(*waiting, flow);
    balls->whenPlayed = [] { balls = nullptr; };
    dragon = Play(LooksOf(kind).enter, false);
    // The looping idle figure then stays until PlayLeave, Hide or another successful call replaces
    // it.
    dragon->whenPlayed = [] { dragon = Play(LooksOf(kind).idle, true); };
    return true;
}

void SpineDragon::PlayLeave() {
    // Without a dragon, dropping the balls is all there is to do, and IsActive turns false.
    balls = nullptr;
    if (!dragon) return;
    const Ref<Skeleton> before = dragon;
    dragon = Play(LooksOf(kind).leave, false);
    dragon->FlowFrom(*before, flow);
    dragon->whenPlayed = Hide;
}

void SpineDragon::Hide() {
    dragon = balls = nullptr;
}

void SpineDragon::Step() {
    // The braced list copies both references, so a figure outlives its own Step even if a callback
    // replaces or clears the static member meanwhile.
    for (const Ref<Skeleton> &figure : {dragon, balls})
        if (figure) figure->Step();
}

void SpineDragon::Paint(GraphicsContext &g) {
    if (!IsActive()) return;
    const Looks &looks = LooksOf(kind);
    const float scale = Scale();
    // Centres the idle bounds on x and puts their lower edge looks.below pixels under y. With
    // bounds.x = 10, width 200 and scale 0.5, left is x - 55.
    const float left = static_cast<float>(x) - (bounds.x + bounds.width / 2) * scale,
                top = static_cast<float>(y + looks.below) - (bounds.y + bounds.height) * scale;
    for (const Ref<Skeleton> &figure : {dragon, balls})
        if (figure) figure->Paint(g, left, top, scale, scale);
}
