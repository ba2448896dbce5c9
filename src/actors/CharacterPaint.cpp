// A character's picture: head, leg and body by its frame, and around them whatever it wears, rides and
// suffers.

#include <algorithm>
#include <fmt/format.h>

#include "actors/AnimatedSprite.h"
#include "actors/Arrow.h"
#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/ClanInfo.h"
#include "actors/FootDust.h"
#include "actors/Monster.h"
#include "actors/NamedImageCache.h"
#include "actors/PartTemplate.h"
#include "actors/Player.h"
#include "actors/RequestedRecord.h"
#include "actors/SmallImageCache.h"
#include "actors/Templates.h"
#include "actors/effects/AttachedEffect.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/SpriteEffectTemplate.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "net/RequestService.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

constexpr int mirrored = 2;

// Pictures are drawn as they are for direction 1, and mirrored for any other value.
int Transform(int direction) {
    return direction == 1 ? 0 : mirrored;
}

// The pictures of all characters.
struct Pictures {
    Table<Ref<Image>, 2> faces;  // closed eyes, by race
    struct Mount {
        Ref<Image> back, front;
    };
    Table<Mount, 3> mounts, rareMounts;  // by race
    Ref<Image> dragon, dragonWing, deadMark;
};
// Empty until LoadImages has run.
Pictures pictures;

// An id without a template, such as -1, gives null, which FindFrame and PaintPart accept.
Ref<PartTemplate> FindPart(int id) {
    return Templates::partTemplates.Has(id) ? Templates::partTemplates[id] : nullptr;
}

// Where a part's picture lies, or nothing when it has none for this frame.
const IconFrame *FindFrame(const Ref<PartTemplate> &part, const Character::PartPlace &place) {
    // The pointer leads into the template, and callers often pass a Ref that ends with the line.
    // It holds because Templates::partTemplates keeps the part.
    return part && part->frames.Has(place.frame) ? &part->frames[place.frame] : nullptr;
}

void PaintPart(GraphicsContext &g, const Ref<PartTemplate> &part, const Character::PartPlace &place, int x,
               int y, int direction) {
    const IconFrame *frame = FindFrame(part, place);
    if (!frame) return;
    // The offset across turns with the direction, and so does the corner that it is measured to.
    // With x 100 and offsets -5 and 2, the left edge is at 97 when facing right, the right edge at
    // 103 when facing left. Of the heights, the place counts upwards and the frame downwards.
    const int anchor = direction == 1 ? 0 : AnchorCombos::TopRight;
    SmallImageCache::DrawSmallImage(g, frame->imageId, x + direction * (place.x + frame->x),
                                    y + frame->y - place.y, Transform(direction), anchor);
}

// A strip by its name, asked for again for as long as it is missing.
const Ref<FrameStrip> &FindStrip(CharacterLooks::Strip &strip, const char *prefix, int id,
                                 const char *ending) {
    // Only the id is compared, not the name around it, so each slot must serve one prefix and one
    // ending. Otherwise it would go on showing the other strip.
    if (!strip.frames || strip.id != id) {
        strip.id = id;
        strip.frames = NamedImageCache::GetImageByName(fmt::format("{}{}{}", prefix, id, ending));
    }
    return strip.frames;
}

void PaintStrip(GraphicsContext &g, const Ref<FrameStrip> &strip, int x, int y, int direction,
                int anchor = AnchorCombos::BottomCentre) {
    // A strip without frames has to stop here, because the next line divides by their number.
    if (!strip || strip->frameCount <= 0) return;
    strip->DrawFrame(GameTime::stepCount / 4 % strip->frameCount, x, y, Transform(direction), anchor, g);
}

// Hats sit a little differently in each frame of the body, and sideways in some.
constexpr std::pair<int, int> hatOffsets[] = {
    {5, -7}, {5, -7},  {5, -8}, {5, -7}, {5, -6}, {5, -8}, {5, -7}, {9, 0},  {11, 1}, {4, 0},  {4, -1},
    {4, 8},  {6, 5},   {6, -6}, {2, -5}, {7, -8}, {7, -6}, {8, 0},  {7, 5},  {9, -7}, {7, -3}, {2, 8},
    {4, 5},  {10, -5}, {9, -5}, {9, -5}, {6, -6}, {2, -5}, {7, -8}, {7, -6}, {9, -7}, {7, -3}};
constexpr int sidePoses[] = {2, 3, 4, 5, 6, 9, 10, 13, 14, 15, 16, 26, 27, 28, 29};

// Over it: the name, and the flag over that. The halo of the dead has its place between.
int HeadTop(const Character &character) {
    // Measured on frame 0 whatever the pose is, so name, bar and flag don't jump while the body
    // moves. With y 300, a place of 60 and an icon at 5 the top is at 245.
    const Character::PartPlace &place = Character::partFrames[0].head;
    const IconFrame *icon = FindFrame(FindPart(character.head), place);
    return character.y - place.y + (icon ? icon->y : 0);
}
int HaloHeight(const Character &character) {
    return character.state == Character::Dead ? 12 : 0;
}

}  // namespace

void Character::LoadImages() {
    const auto load = PackagedImages::LoadMain;
    pictures.faces = {{load("myTexture2dmat-trai-dat"), load("myTexture2dmat-quorel")}};
    auto mount = [&](const char *number) { return load(std::string("myTexture2dthucuoi") + number); };
    // Back first, then front. A null is a layer that this race's mount doesn't have; PaintMount
    // skips it.
    pictures.mounts = {{{{nullptr, mount("10")}, {mount("20"), mount("21")}, {mount("30"), nullptr}}}};
    pictures.rareMounts = {{{{nullptr, mount("11")}, {mount("22"), mount("23")}, {mount("31"), nullptr}}}};
    pictures.dragon = load("myTexture2drong");
    pictures.dragonWing = load("myTexture2dcanhrong");
    pictures.deadMark = load("deadMark");
}

// Paints from back to front, so the order of the calls decides what covers what. Each early return
// leaves out all that would come later.
void Character::Paint(GraphicsContext &g) const {
    const CharacterConditions &c = *conditions;
    if (isHiddenByEffect) return;
    // Asked before the view, because in this pose the body is painted at the place in the
    // conditions and not at x and y.
    if (c.isStunnedPose) return PaintWithoutSkill(g);
    if (isHiddenByServer || !IsInPaintView()) return;

    if (follower) follower->Paint(g);
    PaintMount(g, false);
    constexpr int skyEdge = 48;
    // On such a map the lowest 48 pixels swallow the character.
    if ((TileMap::IsMapKindB() && y >= TileMap::pixelHeight - skyEdge) || isInvisible) return;
    if (c.holding.IsOn() && GameTime::Every(2)) PaintHoldLine(g);
    PaintAuraLayers(g, false);
    PaintAttachedEffects(g, 0, x, y);
    if (setEffectId != -1)
        PaintStrip(g, FindStrip(looks->setEffectBack, "set_eff_", setEffectId, "_0"), x, y + 3, direction);
    PaintJumpCopy(g);
    // What lies behind the body, the copy from a jump included, has been painted by now and stays
    // visible; body, name and front layers don't follow.
    if (state == Hidden || (motion->isTeleporting && motion->teleportCounter > 0)) return;

    PaintNameAndBar(g);
    // While a skill has frames left, PaintSkillFrame paints the body instead. Both ask the same
    // question, so one of them does it and not both.
    if (!attack->HasFramesLeft()) PaintWithoutSkill(g);
    // The copy of the Ref keeps the arrow alive until it is painted, even if the attack lets go of
    // it meanwhile. The effect below is held the same way.
    if (const Ref<Arrow> arrow = attack->arrow) arrow->Paint(g);
    if (const Ref<AttachedEffect> effect = attack->attachedEffect) effect->Paint(g);
    PaintHitMarks(g);
    PaintFollower(g);
    if (setEffectId != -1)
        PaintStrip(g, FindStrip(looks->setEffectFront, "set_eff_", setEffectId, "_1"), x, y + 8, direction);
    PaintAuraLayers(g, true);
    PaintAttachedEffects(g, 1, x, y);
    PaintTargetPointer(g);
}

void Character::PaintHoldLine(GraphicsContext &g) const {
    // Only weak references are kept, so a target that is gone just has no line. A held character
    // goes before a held monster.
    Ref<MapActor> held = conditions->heldCharacter.Lock();
    if (!held) held = conditions->heldMonster.Lock();
    if (!held) return;
    g.SetColor(0xF6F900);
    // From the middle of one to the middle of the other: y is at the feet, and half the height is
    // taken off.
    g.DrawLine(x, y - HeadHeight() / 2, held->GetX(), held->GetY() - held->GetHeight() / 2);
}

void Character::PaintJumpCopy(GraphicsContext &g) const {
    constexpr int fadedPose = 25, risePose = 7, halfGone = 5;
    const CharacterMotion &m = *motion;
    if (m.jumpFadeFrames <= 0) return;
    const bool isEven = GameTime::Every(2);
    // Above 5 the copy shows on every step and changes between two poses. From 5 down it is left
    // out on every other step, so it flickers before it is gone.
    if (isEven || m.jumpFadeFrames > halfGone)
        PaintBody(g, m.prevX, m.prevY, direction, isEven ? fadedPose : risePose, false);
}

// ---- The body.

int Character::Pose() const {
    // HasFramesLeft also covers a missing variant and an index past the end, so Frames() may be
    // read without another test.
    return attack->HasFramesLeft() ? (*attack->Frames())[attack->skillFrame].bodyFrame : frame;
}

int Character::HeadHeight() const {
    constexpr int monkey = 60;
    if (form == 1 || isFormChanging) return monkey;
    const int pose = Pose();
    // The icon comes from the present pose, but the height of its place from frame 0. A pose
    // without an entry leaves just that height.
    const IconFrame *icon = partFrames.Has(pose) ? FindFrame(FindPart(head), partFrames[pose].head) : nullptr;
    return partFrames[0].head.y - (icon ? icon->y : 0);
}

void Character::PaintWithoutSkill(GraphicsContext &g) const {
    GuardedPaint(g, "Loi paint char without skill", [&] {
        const CharacterConditions &c = *conditions;
        // The place comes from the skill effect that threw the character. Shield, title and flag
        // are left out, and the plain frame is used even if a skill runs.
        if (c.isStunnedPose) return PaintBody(g, c.stunValueA, c.stunValueB, direction, frame, false);
        if (!isUntargetable) {
            PaintBody(g, x, y + motion->flyBobOffset, direction, Pose(), true);
            if (looks->hasShield && looks->shieldEffect) looks->shieldEffect->Paint(g);
            if (looks->titleEffect) looks->titleEffect->Paint(g);
            PaintFlagIcon(g);
        } else if (isMe) {
            // The own character is replaced by a small picture, which changes for one step in
            // fifty. Others in this condition aren't painted at all.
            const int egg = GameTime::stepCount % 50 == 48 ? 1196 : 1195;
            SmallImageCache::DrawSmallImage(g, egg, x, y - 18, 0, AnchorCombos::Centre);
        }
    });
}

void Character::PaintBody(GraphicsContext &g, int atX, int atY, int facing, int pose,
                          bool withBackItem) const {
    if (!partFrames.Has(pose)) return;
    const BodyFrame &places = partFrames[pose];
    // The moving head is what is painted; the plain one is for measuring only, so the red eyes
    // don't shift when the heads change.
    const Ref<PartTemplate> headPart = FindPart(head), movingHead = FindPart(GetAnimatedHead());
    const Ref<PartTemplate> legPart = FindPart(leg), bodyPart = FindPart(body);
    // Whatever isn't 1 becomes -1, because offsets are multiplied by it.
    const int d = facing == 1 ? 1 : -1;

    if (withBackItem && backItem > 0 && state != Dead) PaintBackItem(g, atX, atY, d);
    const IconFrame *bodyFrame = FindFrame(bodyPart, places.body),
                    *headFrame = FindFrame(headPart, places.head);
    // Hats hang from the top of the body and not from the head. With atY 300, a place of 30 and a
    // frame at 2 that is 272.
    const int bodyTop = atY + (bodyFrame ? bodyFrame->y : 0) - places.body.y;
    // The back of the hat goes under the head, and its front over it at the end of either branch.
    PaintHat(g, pose, atX, bodyTop, d, false);
    if (state == Dead) {
        constexpr int lyingPicture = 834;
        const int drop = head == 89 || head == 457 || (head >= 460 && head <= 466) ? 15 : 0;  // large heads
        // One lying picture takes the place of leg and body. The head is still painted, over it.
        SmallImageCache::DrawSmallImage(g, lyingPicture, atX, bodyTop + drop - 2, 0, AnchorCombos::TopCentre);
        SmallImageCache::DrawSmallImage(g, 79, atX, atY - HeadHeight() - 8, 0, AnchorCombos::BottomCentre);
        if (!GameTime::Every(4))
            g.DrawImage(pictures.deadMark, atX, atY - HeadHeight() - 11, AnchorCombos::Centre);
        PaintPart(g, movingHead, places.head, atX, atY, d);
        PaintHat(g, pose, atX, bodyTop, d, true);
    } else {
        PaintPart(g, movingHead, places.head, atX, atY, d);
        PaintPart(g, legPart, places.leg, atX, atY, d);
        PaintPart(g, bodyPart, places.body, atX, atY, d);
        PaintHat(g, pose, atX, bodyTop, d, true);
    }

    const int headY = headFrame ? headFrame->y : 0;
    // These go over the finished head. Both test for themselves whether this pose and state have
    // eyes to paint on.
    PaintRedEyes(g, atX, atY + headY - places.head.y, d);
    PaintBlink(g, atX, atY, d, pose);
}

void Character::PaintBlink(GraphicsContext &g, int atX, int atY, int d, int pose) const {
    constexpr int breathesOut = 1, period = 30;  // in other poses the eyes are elsewhere
    // The closed eyes fit just the two standing poses, with nothing else drawn or worn that moves
    // the face.
    const bool isStill = state == Standing && pose <= breathesOut && charId > 0 && !looks->isDisguised &&
                         !IsCurrentSkill10Or11() && !attack->isRegenKind13 && !attack->HasFramesLeft() &&
                         backItem <= 0;
    // The charId shifts the moment, so that a crowd doesn't blink together: number 7 blinks at
    // steps 23, 53 and so on. Blindness keeps the eyes shut on every step.
    if (!isStill || ((charId + GameTime::stepCount) % period != 0 && !conditions->blindness.IsOn())) return;
    const bool isOther = race == 1;
    const Ref<Image> &face = pictures.faces[isOther];
    // Pose 1 lifts the face by a pixel, and so does race 1: together they put it 23 above atY
    // instead of 21.
    g.DrawRegion(face, 0, 0, GraphicsContext::GetImageWidth(face), GraphicsContext::GetImageHeight(face),
                 Transform(d), atX - d * 2, atY - isOther - pose - 21, d == 1 ? 0 : AnchorCombos::TopRight);
}

void Character::PaintRedEyes(GraphicsContext &g, int atX, int atY, int d) const {
    constexpr int width = 14, eyeHeight = 10;
    const Array<int> *frames = looks->eyeFrames;
    if (!HasRedEyes() || !frames || !IsStill() || !frames->Has(looks->eyeFrameIndex)) return;
    const int eyeFrame = (*frames)[looks->eyeFrameIndex];
    static const Ref<Image> strip = PackagedImages::Load("/redeye.png");
    // -1 is the closed eye of the lists: nothing is painted over the face.
    if (eyeFrame < 0) return;
    g.DrawRegion(strip, 0, eyeFrame * eyeHeight, width, eyeHeight, Transform(d), atX + d * 8, atY + 15,
                 AnchorCombos::Centre);
}

void Character::PaintHat(GraphicsContext &g, int pose, int atX, int level, int d, bool isFront) const {
    // There are offsets for poses 0 to 31; beyond them the hat is left out.
    if (hatId == -1 || pose >= std::ssize(hatOffsets)) return;
    const bool isSide = std::ranges::find(sidePoses, pose) != std::end(sidePoses);
    CharacterLooks &l = *looks;
    // Each of the four pictures has its own slot. In a shared one FindStrip would keep the first,
    // since they all have the same id.
    CharacterLooks::Strip &strip = isSide    ? isFront ? l.hatFrontSide : l.hatBackSide
                                   : isFront ? l.hatFront
                                             : l.hatBack;
    const char *name = isSide    ? isFront ? "hat_truoc_ngang_" : "hat_sau_ngang_"
                       : isFront ? "hat_truoc_"
                                 : "hat_sau_";
    const auto [dx, dy] = hatOffsets[pose];
    // The shift across turns with the body, the height doesn't. In pose 0 the hat sits 7 above the
    // level, and 5 to the right or, facing left, 5 to the left.
    PaintStrip(g, FindStrip(strip, name, hatId, ""), atX + d * dx, level + dy, d, AnchorCombos::Centre);
}

void Character::PaintFlagIcon(GraphicsContext &g) const {
    if (pkFlag == 0 || pkFlag == -1) return;
    constexpr int name = 22, title = 13;
    // Room for whatever stands between head and flag: 22 for the name, 12 more for the dead and 13
    // for a title effect, so 47 at the most.
    const int lift = HaloHeight(*this) + name + (looks->titleEffect ? title : 0);
    // It rests for 11 steps of 20. In the other nine it goes down a pixel and up again, two steps
    // each.
    const int phase = GameTime::stepCount % 20, bob = phase <= 10 ? 0 : GameTime::stepCount % 4 / 2;
    // Turned the other way round than the body, which is mirrored when it doesn't face right.
    SmallImageCache::DrawSmallImage(g, flagIcon, x, HeadTop(*this) - lift + bob,
                                    direction == 1 ? mirrored : 0, AnchorCombos::BottomCentre);
}

// ---- What hangs on the back: its frames come from the server.

void Character::PaintBackItem(GraphicsContext &g, int atX, int atY, int d) const {
    const std::string key = std::to_string(backItem);
    const Ref<RequestedRecord> record = RequestedRecord::partsByKey.Get(key);
    if (!record) {
        // The empty record is put there before the request goes out, so later paints find it and
        // don't ask again. Until it is filled, the test for empty frames ends the painting.
        RequestedRecord::partsByKey.Put(key, Make<RequestedRecord>());
        return RequestService::SendRequestPartData(backItem);
    }
    const Array<int> &frames = record->partIds;
    if (frames.empty()) return;

    const int step = GameTime::stepCount;
    // Standing still, it goes through all frames, four steps each. Moving, it takes the first for
    // six steps of ten and the second for four; the limit lets a record with a single frame work
    // too.
    const int index = IsStill() ? step / 4 % frames.Size() : std::min(step % 10 / 6, frames.Size() - 1);
    auto offset = [this]() -> std::pair<int, int> {
        // First number: how far behind the body's middle; second: how far above the feet. A skill
        // goes before a blow, and both before the state, because they change the pose.
        if (attack->HasFramesLeft()) return {-1, 17};
        if (hurtFrames > 0) return {5, 18};
        switch (state) {
            // Goes up and down by a pixel, as the standing body does over 15 steps.
            case Character::Standing: return {8, stateFrame % 15 < 5 ? 17 : 18};
            case Running: return {7, frame < 4 ? 17 : 18};
            case Jumping: return {5, 20};
            case Flying: return frame == 8 ? std::pair(0, 23) : std::pair(5, 22);
            case Falling: return {5, frame == 8 ? 16 : 20};
            case Idle: return {8, 17};
            default: return {0, 0};
        }
    };
    const auto [dx, dy] = offset();
    SmallImageCache::DrawSmallImage(g, frames[index], atX - d * dx, atY - dy, Transform(d),
                                    AnchorCombos::Centre);
}

// ---- The mount: what lies behind the rider, and before.

void Character::PaintFollower(GraphicsContext &g) const {
    // This is the front of the mount, over the rider. The follower itself is painted near the
    // beginning of Paint.
    PaintMount(g, true);
}

void Character::PaintMount(GraphicsContext &g, bool isFront) const {
    CharacterLooks::Mount &mount = looks->mount;
    const bool isThere = mount.isCalled || mount.isMounted || mount.isLeaving;
    if (!isThere || !Camera::Sees(mount.x, mount.y, CharacterLooks::Mount::halfWidth)) return;
    // The same bobbing as the body gets, or the rider would slip on the saddle.
    const int top = mount.y + motion->flyBobOffset;
    constexpr int named = 30000;
    if (mount.id >= named) {
        // The number in the name counts from 30000: kind 30005 takes mount_5_0 behind the rider
        // and mount_5_1 before.
        const Ref<FrameStrip> &strip = FindStrip(isFront ? looks->mountFront : looks->mountBack, "mount_",
                                                 mount.id - named, isFront ? "_1" : "_0");
        if (strip && strip->frameCount > 0)
            strip->DrawFrame(mount.tick / 2 % strip->frameCount, mount.x, top, mount.side,
                             AnchorCombos::Centre, g);
        // Also while the strip is missing, so no other mount shows in its place.
        return;
    }
    const int left = mount.x + mount.offsetX, height = top + mount.offsetY;
    if (mount.isKindC) {
        if (isFront) PaintCloudMount(g, mount.x, top);
    } else if (mount.isKindB) {
        // The wing lies behind the rider, the dragon before. The frames stand one under another,
        // 60 high: frame 2 begins at 120.
        g.DrawRegion(isFront ? pictures.dragon : pictures.dragonWing, 0, mount.frame * 60, 60, 60, mount.side,
                     left, height, 0);
    } else if (const auto &mounts = mount.isKindA ? pictures.rareMounts : pictures.mounts;
               mount.isMounted && mounts.Has(race)) {
        // Only for a character that is mounted: unlike the other kinds, these can't be seen
        // running in or leaving.
        const Ref<Image> &image = isFront ? mounts[race].front : mounts[race].back;
        if (image) g.DrawRegion(image, 0, mount.frame * 40, 50, 40, mount.side, left, height, 0);
    }
}

// This one is drawn like a monster.
void Character::PaintCloudMount(GraphicsContext &g, int atX, int atY) const {
    constexpr int cloudMonster = 50;
    static constexpr int frames[] = {1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 2, 2, 2};
    if (!Monster::templates.Has(cloudMonster)) return;
    const Ref<MonsterTemplate> &kind = Monster::templates[cloudMonster];
    // Nothing is painted until the frames are there; each paint asks for them again.
    if (!kind->frameData) return Monster::LoadFrameTemplateOf(cloudMonster);
    // A cycle of 15 steps through frames 1, 2, 3 and back to 2, a little behind the rider and
    // below.
    kind->frameData->PaintFrame(g, frames[GameTime::stepCount % std::ssize(frames)], atX - direction * 8,
                                atY + 35, direction == 1 ? EffectTemplate::Plain : EffectTemplate::Mirrored,
                                2);
}

// ---- Auras: of the level, and worn ones.

bool Character::IsAuraShown() const {
    // UpdateAura moves auraTime on while the character moves, so the aura stays away for a while
    // after it has stopped.
    return IsStill() && !isBehindPanel && GameTime::now > looks->auraTime;
}

void Character::PaintAuraLayers(GraphicsContext &g, bool isFront) const {
    // A worn aura takes the place of the one of the level, even while it is hidden itself.
    if (!WearsAura()) return PaintLevelAura(g, isFront);

    constexpr int firstLasting = 50, lastLasting = 67;
    // From 50 to 67 the front layer stays while the character moves or the pause runs. The back
    // layer goes as usual.
    const bool lasts = isFront && auraId >= firstLasting && auraId <= lastLasting;
    if (!IsAuraShown() && !lasts) return;
    CharacterLooks::Strip &strip = isFront ? looks->auraFront : looks->auraBack;
    PaintStrip(g, FindStrip(strip, "aura_", auraId, isFront ? "_1" : "_0"), x, isFront ? y + 2 : y,
               direction);
}

void Character::PaintLevelAura(GraphicsContext &g, bool isFront) const {
    constexpr int frontAura = 7599;
    if (!ShowsLevel() || levelIndex < 16 || !IsAuraShown()) return;
    // The back changes every three levels: 16 to 18, 19 to 21, 22 to 24, and 25 upwards.
    const int back = levelIndex >= 25 ? 7678 : levelIndex >= 22 ? 7677 : levelIndex >= 19 ? 7676 : 7598;
    // The higher ones have no front. Level 20 gets 7676 behind and 7599 before, level 22 only
    // 7677.
    if (isFront && levelIndex > 21) return;
    const int id = isFront ? frontAura : back;
    const auto [width, height] = SmallImageCache::SizeOf(id);
    // Four frames stand one under another in the picture, so one is a quarter of its height. Each
    // shows for four steps.
    SmallImageCache::DrawSmallImageFrame(g, id, GameTime::stepCount / 4 % 4, x, y + 2, width, height / 4, 0,
                                         AnchorCombos::BottomCentre);
}

void Character::PaintAttachedEffects(GraphicsContext &g, int layer, int atX, int atY) const {
    constexpr int onTheBack = 200;
    for (const Ref<EffectInstance> &effect : attachedEffects) {
        // Ids above 200 go behind the body whatever their own layer is, and show even while the
        // character moves.
        const bool isOnBack = layer == 0 && effect->id > onTheBack;
        const bool isShown = effect->alwaysShown == 1 || IsStill();
        // An effect is given how far it is moved from the character, not a place on the map. From
        // Paint that is 0 and 0.
        if (isOnBack || (effect->layer == layer && isShown)) effect->PaintOffset(g, atX - x, atY - y);
    }
}

// ---- A skill in use.

void Character::PaintSkillFrame(GraphicsContext &g) const {
    const CharacterAttack &a = *attack;
    // The other half of the choice in Paint: with no frames left, the body has been painted there
    // already.
    if (!a.HasFramesLeft()) return;
    PaintWithoutSkill(g);
    for (const CharacterAttack::Overlay &overlay : a.overlays) {
        // An overlay may be shorter than the skill. Past its last frame it is just left out, and
        // the others go on.
        if (!overlay.picture || !overlay.picture->frames.Has(overlay.frame)) continue;
        const IconFrame &icon = overlay.picture->frames[overlay.frame];
        SmallImageCache::DrawSmallImage(g, icon.imageId, x + direction * (overlay.x + icon.x),
                                        y + overlay.y + icon.y, Transform(direction), AnchorCombos::Centre);
    }
}

void Character::PaintHitMarks(GraphicsContext &g) const {
    auto paint = [&](const Ref<SpriteEffectTemplate> &picture, int index, int atX, int atY, int anchor) {
        // Also what ends a mark: a frame that the picture doesn't have, as the -1 of
        // overlayFrameB, paints nothing.
        if (!picture || !picture->frames.Has(index)) return;
        const IconFrame &icon = picture->frames[index];
        SmallImageCache::DrawSmallImage(g, icon.imageId, atX + icon.x, atY + icon.y, 0, anchor);
    };
    for (const HitRecord &hit : attack->hitRecords) {
        // The target may be gone before the hit is over. Then neither reference can be locked, and
        // the record paints nothing.
        if (const Ref<Monster> monster = hit.monster.Lock())
            paint(hit.picture, hit.frame, monster->x, monster->HitY(), AnchorCombos::BottomCentre);
        else if (const Ref<Character> character = hit.character.Lock())
            paint(hit.picture, hit.frame, character->x, character->y, AnchorCombos::BottomCentre);
    }
    paint(attack->overlayEffectB, attack->overlayFrameB, x, y, AnchorCombos::Centre);
}

// ---- Name and bar.

void Character::PaintNameAndBar(GraphicsContext &g) const {
    constexpr int stands = 360, focusLift = 5;
    // On the ring's map, others as high as 360 or higher have no name and no bar. The own
    // character is excepted from all of this.
    if ((isUntargetable || (TileMap::mapId == TileMap::Ring && y <= stands)) && !isMe) return;
    const int top = HeadTop(*this);
    if (isMe) {
        // The own character gets bar and title, but no name.
        PaintHpBar(g, x, top - 7);
        return PaintTitleStrip(g, top);
    }
    // All that follows depends on how the other one stands to the own player, who has to exist by
    // now.
    const Player &player = *Player::Me();
    const bool isFocused = player.focusCharacter.Lock().Get() == this;
    if (isFocused) {
        PaintHpBar(g, x, top - 7);
        PaintTitleStrip(g, top);
    }
    // Here specialKind is the number of a clan: equal to the player's own, it makes the name
    // green.
    const bool isClanmate = player.clan && specialKind == player.clan->id;
    const bool fights = IsPkMode3Or4() || pkMode == FightsAll;
    // A fighter's name shows even where names are turned off, and so does that of the focused one.
    if (!canShowName && !isFocused && !fights) return;
    // The first that fits wins, so the order matters: a clanmate who fights is red and not green,
    // and one in training is yellow.
    const Ref<BitmapFont> &font = looks->bodyHiddenA   ? BitmapFont::fontBoldBlue
                                  : looks->bodyHiddenB ? BitmapFont::fontBoldYellow
                                  : pkMode == Training ? BitmapFont::fontBoldYellow
                                  : fights             ? BitmapFont::fontBoldRed
                                  : isClanmate         ? BitmapFont::fontBoldGreen
                                                       : BitmapFont::fontBoldWhite;
    // A focused name goes 10 up instead of 5, because the bar has its place under it. The halo of
    // the dead takes 12 more.
    const int lift = focusLift * (isFocused ? 2 : 1) + HaloHeight(*this);
    const int nameY = top - lift - font->GetHeight();
    font->DrawStringBordered(
        g, name, x, nameY, BitmapFont::AlignCenter,
        font == BitmapFont::fontBoldRed ? BitmapFont::fontBoldWhite : BitmapFont::fontBoldBrown);
    if (looks->hasMarkIcon) CharacterLooks::PaintAnimIcon(g, x + font->GetWidth(name) / 2 + 2, nameY);
}

void CharacterLooks::PaintAnimIcon(GraphicsContext &g, int x, int y) {
    constexpr int frames = 20, steps = 4;
    // Cut once, at the first call, and then shared by all characters. A round takes 80 steps, four
    // for each of 20 frames.
    static const auto icon = FrameStrip::Cut(PackagedImages::LoadMain("myTexture2dmark"), frames);
    icon->DrawFrame(GameTime::stepCount / steps % frames, x, y, 0, AnchorCombos::TopLeft, g);
}

void Character::PaintTitleStrip(GraphicsContext &g, int top) const {
    const Ref<FrameStrip> &strip = looks->titleStrip;
    if (!strip || strip->frameCount <= 0) return;
    strip->DrawFrame(GameTime::stepCount / 5 % strip->frameCount, x, top - 24, 0, AnchorCombos::BottomCentre,
                     g);
}

void Character::PaintHpBar(GraphicsContext &g, int atX, int atY) const {
    const double share = GameUtil::ShareOf(hp, maxHp);
    if (!isMe) {
        constexpr int rows = 9, rowHeight = 6;
        // Row 0 is full and row 9 nearly empty. A share of 1 gives 10 - 1 = 9 and so row 0; 0.55
        // gives 4 and row 5; 0.05 would give -1, which the limit makes 0, and so row 9.
        const int row = rows - std::clamp(static_cast<int>(share * 10) - 1, 0, rows);
        g.DrawRegion(Monster::hpFrameImage, 0, row * rowHeight, 9, rowHeight, 0, atX, atY,
                     AnchorCombos::Centre);
    }
    const int ownFlag = Player::Me()->pkFlag;
    // Both must carry a flag. Different ones are apart, and everyFlag is apart even from its own
    // kind.
    const bool areFlagsApart = pkFlag != 0 && ownFlag != 0 && (pkFlag != ownFlag || pkFlag == everyFlag);
    // The coloured bar is for those who may fight. The peaceful stop here, the own character too
    // unless it carries everyFlag.
    if (pkMode == Peaceful && !areFlagsApart) return;
    const Ref<Image> &bar = share >= 0.6   ? Monster::highBarImage
                            : share >= 0.3 ? Monster::middleBarImage
                                           : Monster::lowBarImage;
    if (!bar) return;
    const int left = atX - bar->GetWidth() / 2, top = atY - 1;
    g.DrawImageTopLeft(Monster::barFrameImage, left, top);
    constexpr double critical = 0.17;
    // At 17 percent or less the filling blinks, three steps on and three off. Its frame is already
    // painted and stays.
    if (share <= critical && GameTime::stepCount % 6 > 2) return;
    // Only the left part of the picture is taken: of a bar 40 wide, a share of 0.5 shows 20.
    g.DrawRegion(bar, 0, 0, static_cast<int>(share * bar->GetWidth()), bar->GetHeight(), 0, left, top,
                 AnchorCombos::TopLeft);
}

// ---- Pieces for others.

void Character::PaintHeadIcon(GraphicsContext &g, int atX, int atY, bool isMirrored) const {
    // Takes the plain head and not the moving one, so the icon keeps still. A head without a
    // template paints nothing.
    if (const IconFrame *icon = FindFrame(FindPart(head), partFrames[0].head))
        SmallImageCache::DrawSmallImage(g, icon->imageId, atX, atY, isMirrored ? mirrored : 0,
                                        GraphicsContext::RIGHT | GraphicsContext::VCENTER);
}

void Character::PaintHeadShifted(GraphicsContext &g, int atX, int atY, int transform) const {
    const PartPlace &place = partFrames[0].head;
    // Only the offsets across are used. The bottom edge is at atY + 3 for any head, so heads of
    // different height stand on one line.
    if (const IconFrame *icon = FindFrame(FindPart(head), place))
        SmallImageCache::DrawSmallImage(g, icon->imageId, atX + place.x + icon->x - 3, atY + 3, transform,
                                        AnchorCombos::BottomLeft);
}

void Character::PaintShadow(GraphicsContext &g) const {
    constexpr int shadowlessHead = 377, shadowlessLeg = 471;
    if (isHiddenByServer || isHiddenByEffect || isInvisible || motion->isRisingOut ||
        head == shadowlessHead || leg == shadowlessLeg || !IsInPaintView())
        return;
    // At the spot that FindGroundBelow found and not at x and y, so it stays on the ground while
    // the character is in the air.
    TileMap::PaintShadow(g, TileMap::shadowImage, groundX, groundY);
}
