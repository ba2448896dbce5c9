/*
 * Draws the map back to front: what is painted later covers what came earlier, so the order of
 * calls in Paint is the order of depth. The sky is laid in screen coordinates; then FollowCamera
 * shifts the graphics context, and actors and clouds are placed by their map coordinates. Other
 * characters go through ForOthers, which leaves them out while the shop page is open. Speech has
 * an entry of its own, PaintBubbles, where each bubble asks Room for a place and keeps in its
 * SpeechBubble how far it was moved aside.
 */
#include "screens/WorldPainter.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/CharacterAttack.h"
#include "actors/FootDust.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/SpeechBubble.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/SkillEffect.h"
#include "actors/effects/SpriteEffectBase.h"
#include "core/GameTime.h"
#include "core/SystemUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/TouchControls.h"
#include "ui/ClientOptions.h"
#include "ui/Room.h"
#include "world/Background.h"
#include "world/BackgroundItem.h"
#include "world/Camera.h"
#include "world/CraterBar.h"
#include "world/FireworksShow.h"
#include "world/FlyingTexts.h"
#include "world/MapItem.h"
#include "world/MapLabel.h"
#include "world/MapVudeRenderer.h"
#include "world/ShipArrival.h"
#include "world/SpineDragon.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"
#include "world/World.h"

namespace {

// Clients of one kind have a sky of their own.
void PaintClientBackdrop(GraphicsContext &g) {
    constexpr int ownSky = 5;
    if (SystemUtil::clientType != ownSky) return;
    static const Ref<Image> skies[] = {PackagedImages::Load("/bg/bg_ios_2.png"),
                                       PackagedImages::Load("/bg/bg_ios_1.png")};
    // Even background ids take the first picture, odd ones the second. Comparing with 0 keeps the
    // index at 0 or 1 even for a negative id, whose remainder would be -1.
    const Ref<Image> &sky = skies[TileMap::backgroundId % 2 != 0];
    // Without the picture nothing has been filled yet, so the background painted before stays
    // visible.
    if (!sky) return;
    Screen::Fill(g, 0xFFFFFF);
    g.DrawImage(sky, Screen::width / 2, Screen::height / 2, AnchorCombos::Centre);
}

void PaintSky(GraphicsContext &g) {
    constexpr int plainSky = 0x82BCFA;
    // Such a map brings its whole backdrop and leaves here, so neither the client's own sky nor
    // the dimming below is applied to it.
    if (MapVudeRenderer::IsActiveOnCurrentMap()) return MapVudeRenderer::PaintBackdrop(g);
    if (ClientOptions::lowGraphicsMode) {
        Screen::Fill(g, plainSky);
    } else {
        Background::Paint(g);
        PaintClientBackdrop(g);
    }
    // Only the sky gets darker, because everything else is painted after this.
    if (Background::IsSkyDim()) g.DimRect(0, 0, Screen::width, Screen::height);
}

// The world trembles for some pictures, and sways while a shock wave runs over it.
void FollowCamera(GraphicsContext &g) {
    constexpr Table<int, 4> shakeX{{{1, -1, 1, -1}}}, shakeY{{{1, -1, -1, 1}}};
    // The context moves against the camera: with the camera at 300, something at map x 320 lands
    // at screen x 20.
    int x = -Camera::x, y = -Camera::y;
    if (Camera::worldShakeFrames > 0) {
        // The four phases throw the picture along the diagonals: with 7 frames left the phase is
        // 3, which adds -1 to x and 1 to y. Both tables need an entry for each remainder of 4.
        const int phase = Camera::worldShakeFrames % 4;
        x += shakeX[phase];
        y += shakeY[phase];
    }
    if (Camera::IsShaken()) x += GameTime::Every(3) ? 3 : -3;
    g.Translate(x, y);
}

// In a shop the player tries things on, and nobody stands in the way.
bool AreOthersShown() {
    const Ref<GamePanel> &panel = GamePanel::instance;
    return !panel->isShown || panel->page != GamePanel::Page::Shop;
}

// Each character gets a GuardedPaint of its own, labelled with the given text. The player is
// painted by separate calls and so remains visible in the shop.
template <class Work>
void ForOthers(GraphicsContext &g, std::string_view what, Work work) {
    if (!AreOthersShown()) return;
    for (const Ref<Character> &character : World::characters)
        GuardedPaint(g, what, [&] { work(*character); });
}

// Of whom the server hides there, the heads look out of the ground.
void PaintSwallowed(GraphicsContext &g) {
    if (TileMap::mapId != TileMap::Belly) return;
    const auto paint = [&g](const Character &character) {
        if (character.isHiddenByServer) character.PaintHeadShifted(g, character.x, character.y, 0);
    };
    ForOthers(g, "swallowed", paint);
    paint(*Player::Me());
}

// Draws nothing once the attack has no frames left. Callers paint the body first, so the skill
// lies over it.
void PaintSkill(GraphicsContext &g, Character &character) {
    if (!character.attack->HasFramesLeft()) return;
    character.PaintSkillFrame(g);
    character.PaintFollower(g);
}

void PaintActors(GraphicsContext &g) {
    for (const auto &ship : ShipArrival::arrivals) ship->PaintGroundImage(g);
    for (const auto &npc : World::npcs)
        if (npc->CastsShadow()) npc->PaintShadow(g);
    for (const auto &npc : World::npcs) GuardedPaint(g, "npc", [&] { npc->Paint(g); });
    // Shadows come before monsters and bodies so that these stand on them. Others get one here
    // only with snapsShadow set, while the player's is painted in any case.
    ForOthers(g, "Loi ham paint char gamesc", [&](Character &other) {
        if (other.snapsShadow) other.PaintShadow(g);
    });
    const Ref<Player> player = Player::Me();
    player->PaintShadow(g);
    EffectList::PaintLayer2(g);
    for (const auto &monster : World::monsters) GuardedPaint(g, "monster", [&] { monster->Paint(g); });
    for (const auto &ship : ShipArrival::arrivals) ship->Paint(g);
    ForOthers(g, "Loi ham paint char gamescr", [&](Character &other) { other.Paint(g); });
    GuardedPaint(g, "player", [&] {
        player->Paint(g);
        PaintSkill(g, *player);
    });
    // A second pass over the others, after all bodies: their skills also cover the player and
    // whoever comes later in the list.
    ForOthers(g, "Loi ham paint char gamescr", [&](Character &other) { PaintSkill(g, other); });
}

// High clouds drift over the map, at half its pace.
void PaintClouds(GraphicsContext &g) {
    constexpr int gap = 50, top = -20, start = 100, cave = 28;
    const Ref<Image> &cloud = TileMap::lightImage;
    // The missing image has to be ruled out here, since its width is read right below.
    if (GraphicsContext::zoom == 1 || !WeatherEffect::layers.IsEmpty() || Background::overlayActive ||
        TileMap::tileSetId == cave || !cloud)
        return;
    // A cloud 150 wide gives a pace of 200; a map of 1000 then has last = 4, which makes five
    // clouds. The maximum with 0 leaves one cloud to a map narrower than that.
    const int pace = cloud->GetWidth() + gap, last = std::max(0, TileMap::pixelWidth / pace - 1);
    for (int i = 0; i <= last; ++i) {
        // This is a map coordinate that moves left by half the camera's way: with the camera at
        // 200, cloud 0 stands at 0 - 100 + 100 = 0.
        const int x = i * pace - Camera::x / 2 + start;
        const bool isInView = x + cloud->GetWidth() >= Camera::x && x <= Camera::x + Screen::width &&
                              top + cloud->GetHeight() >= Camera::y;
        if (isInView) g.DrawImage(cloud, x, top, 0);
    }
}

}  // namespace

// Above whoever speaks, or as near as it can be read: others say something to everybody at the same time, and
// there are buttons.
void WorldPainter::PaintSpeech(GraphicsContext &g, const Ref<Character> &speaker) {
    const Ref<SpeechBubble> &speech = speaker->chatBubble;
    const int height = speaker->HeadHeight();
    // Who is silent or out of sight returns before Room::Take and so uses up no place.
    if (!speech || !Camera::Sees(speaker->x, speaker->y, 0, height)) return;
    const bool isAimedAt = Player::Me()->focusCharacter.Lock() == speaker;
    const int nameHeight = speaker->isMe ? 0 : isAimedAt ? 24 : 18;  // the name stands higher then
    const int x = speaker->x, y = speaker->y - height - nameHeight;
    const Box &box = speech->box;
    // Room is asked in screen coordinates, hence the camera is subtracted. The trembling that
    // FollowCamera adds is left out, so it does not make bubbles change places.
    const Box above{x + box.x - Camera::x, y + box.y - Camera::y, box.width, box.height};
    // Who flies is never still: what has moved aside stays about there until another place is clearly nearer.
    constexpr int clearly = 16;
    // The larger of the two shifts counts, not their sum.
    const auto distance = [&](const Box &place) {
        return std::max(std::abs(place.x - above.x), std::abs(place.y - above.y));
    };
    Box place = Room::Near({above.x + speech->asideX, above.y + speech->asideY, box.width, box.height});
    const Box nearest = Room::Near(above);
    // With the old place 40 away, a new one at 20 wins, as 20 + 16 is less than 40; one at 25 does
    // not. Without this margin a bubble could jump between two places that are about equally near.
    if (distance(nearest) + clearly < distance(place)) place = nearest;
    // Kept relative to the speaker, so that the next frame starts from the same shift even if the
    // speaker or the camera has moved.
    speech->asideX = place.x - above.x;
    speech->asideY = place.y - above.y;
    Room::Take(place);
    // Back in map coordinates: the context must already be shifted by the camera, as PaintBubbles
    // does before its first call.
    speech->Paint(g, x + speech->asideX, y + speech->asideY, 0);
}

void WorldPainter::PaintBubbles(GraphicsContext &g) {
    FollowCamera(g);
    const Room::Meanwhile talk;  // friends who stand side by side can both be read
    for (const auto &npc : World::npcs) PaintSpeech(g, npc);
    for (const auto &character : World::characters) PaintSpeech(g, character);
    // The player comes last and thus has to find a place among those already taken by npcs and
    // others.
    PaintSpeech(g, Player::Me());
    Screen::ResetClip(g);
}

void WorldPainter::Paint(GraphicsContext &g) {
    PaintSky(g);
    if (Background::noticeImportant && !ClientOptions::LowGraphics()) FireworksShow::Paint(g);
    FollowCamera(g);
    WeatherEffect::PaintAllShips(g);
    EffectList::PaintLayer1(g);
    TileMap::PaintMapObjects(g);
    TileMap::PaintVisibleTileOverlay(g);
    PaintSwallowed(g);
    // Layer 2 lies behind the actors and layer 3, further down, in front of them. A call moved
    // across PaintActors changes sides.
    TileMap::PaintMapLayer(g, 2);
    WeatherEffect::PaintAllFalling(g);
    EffectLayerList::firstLayer.PaintList(g);

    PaintActors(g);
    for (const auto &item : World::mapItems) item->Paint(g);
    FlyingTexts::PaintEffectSlots(g);
    FootDust::Paint(g);
    SpriteEffectBase::PaintMapEffects(g);
    TileMap::PaintMapLayer(g, 3);
    SpineDragon::Paint(g);
    for (const auto &npc : World::npcs) npc->PaintName(g);
    EffectList::PaintLayer3(g);
    EffectLayerList::secondLayer.PaintList(g);
    EffectLayerList::thirdLayer.PaintList(g);
    WeatherEffect::PaintAllLanded(g);
    constexpr int front = 4;
    // Items of lower layers are skipped here; these stand before the actors and the map layers.
    for (const auto &item : TileMap::backgroundItems)
        if (item->layer >= front) item->Paint(g);
    TouchControls::PaintTalkButton(g);
    MapLabel::PaintAll(g);
    CraterBar::Paint(g);
    PaintClouds(g);
    Screen::ResetClip(g);
    Camera::PaintShockWave(g);
    // The shift is needed anew after the clip was reset, as the texts are placed in the map. They
    // follow the shock wave so that it cannot cover them.
    FollowCamera(g);
    FlyingTexts::Paint(g);  // a great blow's, too, are to be read
}
