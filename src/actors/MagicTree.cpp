/*
 * Shows the bean tree and keeps its count of beans and seconds between messages from the server.
 * Show replaces the whole state, Harvest sets a lower count that Update then reaches bean by bean,
 * and the label's text is rebuilt when popupRefresh is set. When the time has run out, one request
 * asks for fresh values, and the answer through Show makes the next request possible.
 */
#include "actors/MagicTree.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "net/RequestService.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "world/MapLabel.h"

// What the server is asked.
enum TreeRequest { OpenMenu = 1, Refresh = 2 };

MagicTree::MagicTree(int npcId, int state, int x, int y, int templateId, int avatarImageId)
    : AuraCharacter(npcId, state, x, y, templateId, avatarImageId), popup(Make<MapLabel>("", 0, 0)) {
    // The command holds the tree weakly, so the label does not keep it alive.
    popup->command = Make<Command>("", WeakRef<ActionListener>(this), OpenMenu);
    MapLabel::Add(popup);
}

void MagicTree::PerformAction(int action, const Parameter &) {
    if (action == OpenMenu) RequestService::SendMagicTreeAction(OpenMenu);
}

void MagicTree::Show(const Growth &newGrowth) {
    growth = newGrowth;
    // The inner max keeps the upper bound from falling below 0, which std::clamp does not allow.
    growth.beans = std::clamp(growth.beans, 0, std::max(0, growth.maxBeans));
    harvesting = refreshPending = false;
    lastTick = GameTime::now;
    popup->shown = true;
    popupRefresh = true;
}

void MagicTree::Harvest(int beansLeft, int seconds) {
    growth.seconds = seconds;
    harvestTarget = std::max(0, beansLeft);
    // With 5 beans shown and 2 left, three updates pick one each; with none to pick, just the time
    // and the label change.
    harvesting = harvestTarget < growth.beans;
    popupRefresh = true;
}

void MagicTree::Update() {
    constexpr int second = 1000;
    if (GameTime::now - lastTick >= second) {
        lastTick = GameTime::now;
        growth.seconds = std::max(0, growth.seconds - 1);
        popupRefresh = true;
    }
    AskWhatHasGrown();
    // During a harvest the label waits. Its refresh flag is also kept while there is no picture,
    // because the exchange comes second in the condition.
    if (harvesting) {
        PickBean();
    } else if (growth.imageId != 0 && std::exchange(popupRefresh, false)) {
        UpdatePopup();
    }
    AuraCharacter::Update();
}

void MagicTree::AskWhatHasGrown() {
    constexpr int patience = 20;
    const bool isFull = growth.beans >= growth.maxBeans;
    // Asks for a tree that was being upgraded or is not full. A full tree at rest has nothing to
    // wait for.
    if (growth.imageId != 0 && growth.seconds == 0 && !refreshPending && (growth.isGrowing || !isFull)) {
        growth.isGrowing = false;
        refreshPending = true;
        refreshCounter = 0;
    }
    // Refreshing stays pending after the request and the counter runs on past 20, so the equality
    // holds once and a single request goes out.
    if (refreshPending && ++refreshCounter == patience) RequestService::SendMagicTreeAction(Refresh);
}

// Some trees have more beans than places for them.
std::optional<MagicTree::Place> MagicTree::BeanPlace(int bean) const {
    if (!growth.beanXs.Has(bean) || !growth.beanYs.Has(bean)) return std::nullopt;
    const auto [width, height] = SmallImageCache::SizeOf(growth.imageId);
    // The tree's place is its bottom centre, while bean offsets count from the picture's top left.
    // In a picture of 60 by 80, a bean at (10, 20) lies at x - 20, y - 60.
    return Place{x + growth.beanXs[bean] - width / 2, y + growth.beanYs[bean] - height};
}

void MagicTree::PickBean() {
    popup->shown = false;
    // Takes the place of the last bean before the count drops, so the effect starts where that
    // bean was drawn.
    if (const auto place = BeanPlace(growth.beans - 1)) TargetEffect::StartAt(98, place->x, place->y, 1);
    if (GameTime::Every(2)) ClientOptions::Instance()->PlayRecovery();
    if (--growth.beans > harvestTarget) return;
    harvesting = false;
    popup->shown = true;
}

void MagicTree::UpdatePopup() {
    constexpr int above = 20;
    const std::string count = fmt::format("{}/{}", growth.beans, growth.maxBeans);
    const std::string left = TextFormat::FormatCountdown(growth.seconds);
    Array<std::string> lines{"Có thể thu hoạch", count};
    if (growth.isGrowing) {
        lines = {"Đang nâng cấp", left};
    } else if (growth.beans < growth.maxBeans) {
        lines = {count, left};
    }
    popup->SetLines(lines, x, y - SmallImageCache::SizeOf(growth.imageId).height - above);
}

void MagicTree::Paint(GraphicsContext &g) const {
    constexpr int nameLift = 17, focusedLift = 20;
    static const Ref<Image> beanImage = PackagedImages::LoadMain("myTexture2dhatdau");
    if (growth.imageId == 0) return;
    SmallImageCache::DrawSmallImage(g, growth.imageId, x, y, 0, AnchorCombos::BottomCentre);
    const int top = y - SmallImageCache::SizeOf(growth.imageId).height;
    const bool isFocused = Player::Me()->focusAura.Lock().Get() == this;
    if (isFocused) g.DrawRegion(Monster::hpFrameImage, 0, 24, 9, 6, 0, x, top - 5, AnchorCombos::Centre);
    int nameY = top - (isFocused ? focusedLift : nameLift);
    if (popup->IsSeen()) nameY = std::max(nameY, popup->box.Bottom());  // the screen's top has pushed it down
    BitmapFont::fontBoldWhite->DrawStringBordered(g, growth.name, x, nameY, BitmapFont::AlignCenter,
                                                  BitmapFont::fontBoldBrown);
    // Beans without a place still count in the label but are not drawn.
    for (int i = 0; i < growth.beans; ++i)
        if (const auto place = BeanPlace(i)) g.DrawImageTopLeft(beanImage, place->x, place->y);
    PaintTaskMark(g);
}
