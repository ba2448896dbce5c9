/*
 * Runs the opening of a gift: a box in the middle of the screen, and a card for each cell that is
 * asked for. PlayOpenGift resets the state, and SetGiftCell then adds cards. Cell 0 comes first
 * with a front figure, whose end sets firstDone and lets the others in. Each back figure plays "1"
 * once, then counts as open and loops "2". Step drives them all and counts how long everything has
 * been open, which WasSeen reads.
 */
#include "skeletal/SpineVfxManager.h"

#include <algorithm>
#include <array>
#include <string>

#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "skeletal/Skeleton.h"
#include "skeletal/SkeletonPreload.h"

namespace {

constexpr const char *asker = "SpineVfxManager";
constexpr const char *openingPath = "Vfx_Open_Gift/Vfx_Open_Gift_SkeletonData",
                     *cardFrontPath = "Vfx_Mo_Qua_Truoc/Vfx_Mo_Qua_Truoc_SkeletonData",
                     *cardBackPath = "Vfx_Mo_Qua_Sau/Vfx_Mo_Qua_Sau_SkeletonData";

constexpr float unit = 72;      // pixels of a figure
constexpr float viewUnits = 8;  // from the top of the screen to its bottom

// None when it is missing, or has nothing whose end could be waited for.
Ref<Skeleton> Figure(const char *path) {
    const Ref<SkeletonData> data = SkeletonData::Load(path, asker);
    return data && !data->animations.empty() ? Make<Skeleton>(data) : nullptr;
}

// The box is drawn with cards, so that the artist sees their places. The real ones come instead.
bool IsPlaceOfCard(const std::string &slot, const std::string &picture) {
    return std::ranges::any_of(std::array{"VFX_Qua_", "UpgradeBox"}, [&](const char *word) {
        return slot.find(word) != slot.npos || picture.find(word) != picture.npos;
    });
}

}  // namespace

void SpineVfxManager::Preload() {
    SkeletonPreload::Add({openingPath, cardFrontPath, cardBackPath}, asker);
}

void SpineVfxManager::PlayOpenGift() {
    HideOpenGift();
    firstDone = false;
    pace = 1;
    stepsOpen = 0;
    opening = Figure(openingPath);
    if (!opening) return;
    // Set before Play, which poses at once and already asks it.
    opening->hides = IsPlaceOfCard;
    opening->Play("animation", false);
    opening->Queue("rest", true);
    ProbeCard();
    // Stays false when the box can't be had. IsOpen and WasSeen then answer yes, so nobody waits
    // for an opening that doesn't run.
    isPlaying = true;
}

void SpineVfxManager::HideOpenGift() {
    isPlaying = false;
    opening = nullptr;
    cells.clear();
}

void SpineVfxManager::Step() {
    cardsAtOnce = 0;
    if (!isPlaying) return;
    for (int i = 0; i < pace; ++i) {
        opening->Step();
        // A card that ends in here may replace its own entry through EndFirst, but it adds no new
        // one, so the loop stays valid.
        for (auto &[index, cell] : cells)
            if (cell.card) cell.card->Step();
    }
    // Counts steps in a row; a new card that is still closed sets it back to zero.
    stepsOpen = IsAllOpen() ? stepsOpen + 1 : 0;
    if (stepsOpen > 0) pace = 1;
}

void SpineVfxManager::Hurry() {
    constexpr int hurried = 5;
    if (!IsAllOpen()) pace = hurried;
}

// ---- The cards.

void SpineVfxManager::ProbeCard() {
    // Stands in when the card can't be measured. Its height is also what DrawGiftCell divides by,
    // so a measured height of 1 or less isn't taken.
    cardArea = {0, 0, unit, 1.49f * unit};
    const Ref<Skeleton> card = Figure(cardBackPath);
    if (!card) return;
    card->Play("2", true);
    const host::Rect measured = card->BoundsOf("VFX_Qua_1");
    if (measured.height > 1) cardArea = measured;
}

// A cell other than 0 is not remembered while the first card still plays, so the caller has to ask
// for it again. Repeating a known index does nothing.
void SpineVfxManager::SetGiftCell(int index) {
    if (!isPlaying || cells.contains(index)) return;
    if (firstDone) return SpawnBackCell(index);
    if (index == 0) SpawnFrontCell();
}

void SpineVfxManager::SpawnFrontCell() {
    const Ref<Skeleton> card = cells[0].card = Figure(cardFrontPath);
    if (!card) return EndFirst();
    // EndFirst puts the back figure in this one's place while its Advance is still running; the
    // reference that Advance holds to itself keeps it alive until then.
    card->whenPlayed = EndFirst;
    card->Play("animation", false);
}

void SpineVfxManager::EndFirst() {
    firstDone = true;
    SpawnBackCell(0);
}

void SpineVfxManager::SpawnBackCell(int index) {
    constexpr float between = 0.07f;  // seconds from one card to the next
    const Ref<Skeleton> card = Figure(cardBackPath);
    // A missing card counts as open, or IsAllOpen would wait for it forever. The entry must stand
    // before the card is played, since its callback looks it up.
    cells[index] = {card, card == nullptr};
    if (!card) return;
    card->whenPlayed = [index] {
        GiftCell &cell = cells[index];
        cell.isOpen = true;
        cell.card->Play("2", true);
    };
    card->Play("1", false);
    // Cards made in the same step start one after another: the third begins at -0.14 seconds and
    // needs about nine steps at the usual pace to reach its start.
    card->Advance(-between * static_cast<float>(cardsAtOnce++));
}

bool SpineVfxManager::IsOpen(int index) {
    const auto found = cells.find(index);
    return !isPlaying || (found != cells.end() && found->second.isOpen);
}

bool SpineVfxManager::IsAllOpen() {
    const auto isOpen = [](const auto &entry) { return entry.second.isOpen; };
    // Without firstDone an empty list would count as all open.
    return firstDone && std::ranges::all_of(cells, isOpen);
}

bool SpineVfxManager::WasSeen() {
    constexpr int moment = 30;
    return !isPlaying || stepsOpen > moment;
}

// ---- The picture.

void SpineVfxManager::DrawGUI(GraphicsContext &g) {
    if (!isPlaying) return;
    const auto width = static_cast<float>(Screen::width), height = static_cast<float>(Screen::height);
    // Comes to the smaller of the height and half the width, divided by 576. A screen of 1080 by
    // 1920 gives 540 / 576, about 0.94.
    const float scale = std::min(1.0f, 0.5f * width / height) * height / viewUnits / unit;
    opening->Paint(g, width / 2, height / 2, scale, scale);
}

bool SpineVfxManager::DrawGiftCell(GraphicsContext &g, int index, const Box &box) {
    const auto found = cells.find(index);
    if (!isPlaying || found == cells.end() || !found->second.card) return false;
    const auto halfOf = [](int length) { return static_cast<float>(length) / 2; };
    // Only the height of the box sets the size; the card keeps its proportions and may be wider or
    // narrower than the box.
    const float scale = static_cast<float>(box.height) / cardArea.height;
    const float x = static_cast<float>(box.x) + halfOf(box.width),
                y = static_cast<float>(box.y) + halfOf(box.height);
    // Shifts the origin so that the middle of the card's area, not the origin, lies in the middle
    // of the box.
    found->second.card->Paint(g, x - scale * (cardArea.x + cardArea.width / 2),
                              y - scale * (cardArea.y + cardArea.height / 2), scale, scale);
    return true;
}
