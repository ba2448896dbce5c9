/*
 * Draws and updates the people and things on a map that can be talked to. The form decides the
 * way: signs and boards are single pictures, plants take theirs from imageIds, a Tree isn't
 * painted at all, and everyone else is drawn as a body. Update counts down a plant's timer and
 * looks for a task mark, which is kept in the attack's overlay fields; Paint and HasTaskMarkAt
 * read it from there. ResetCharacterListFields clears the marks so that the next Update chooses
 * them afresh.
 */
#include "actors/AuraCharacter.h"

#include <algorithm>

#include "actors/CharacterAttack.h"
#include "actors/Monster.h"
#include "actors/PartTemplate.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/SmallImageCache.h"
#include "actors/TaskRecord.h"
#include "actors/Templates.h"
#include "actors/effects/SpriteEffectTemplate.h"
#include "actors/skills/SkillGroup.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// People who look like something else.
enum Form { Sign = 3, Tree = 4, ZoneBoard = 6, Growing = 50, Grown = 51 };
constexpr int signPicture = 265, boardPicture = 545;
constexpr int focusLift = 7;  // of what stands over the head, to let the arrow in

// Null means no mark, so a template that isn't there simply leaves the head bare.
Ref<SpriteEffectTemplate> TaskMark(int entry) {
    return Templates::imageEffectTemplates.Has(entry) ? Templates::imageEffectTemplates[entry] : nullptr;
}

}  // namespace

AuraCharacter::AuraCharacter(int npcId, int state, int x, int y, int templateId, int avatarImageId)
    : npcId(npcId), templateId(templateId), form(templateId), avatarImageId(avatarImageId) {
    this->x = groundX = x;
    this->y = groundY = y;
    this->state = state;
    if (npcTemplates.Has(templateId)) npcTemplate = npcTemplates[templateId];
    if (npcTemplate) SetAppearance(npcTemplate->head, npcTemplate->body, npcTemplate->leg, -1);
    // A grown plant stays at the height it was given instead of being set on the ground, and its
    // state says which of its pictures to show.
    if (templateId == Grown) {
        snapsShadow = false;
        imageIndex = state;
    }
}

void AuraCharacter::StartTimedAura(int newImage, int seconds) {
    imageIndex = newImage;
    secondsLeft = seconds;
    // Starts the first second now; otherwise the next Update could take one off at once.
    lastSecondTick = GameTime::now;
}

void AuraCharacter::ResetCharacterListFields() {
    for (const Ref<AuraCharacter> &npc : World::npcs) {
        npc->attack->overlayEffectB = nullptr;
        npc->attack->overlayFrameB = -1;
    }
}

void AuraCharacter::Update() {
    if (form == Grown || form == Growing) {
        plantSway = GameUtil::RandomBetween(-1, 2);
        // Takes off at most one second per update and stops at 0, which also hides the countdown.
        if (GameTime::now - lastSecondTick >= 1000) {
            lastSecondTick = GameTime::now;
            secondsLeft = std::max(0, secondsLeft - 1);
        }
    }
    if (snapsShadow) FindGroundBelow();
    // Looks only while there is no mark. A mark once found stays, even when the task moves on,
    // until ResetCharacterListFields removes it.
    if (!attack->overlayEffectB) ChooseTaskMark();
    Character::Update();
    const bool isSeen = !nameHidden && !imageIds.empty() && IsInPaintView();
    // The order matters: growth.Step runs only for a growing plant that has pictures and is in
    // view, so the growth waits while nobody can see it. When it is over, the plant becomes a
    // Tree, and this class no longer paints it or its name.
    if (form == Growing && isSeen && growth.Step(x, y)) form = Tree;
    // What follows is for the companion map alone: everyone there turns towards the player, and
    // those with an even template number switch between frames 0 and 1 at each update.
    if (TileMap::mapId != TileMap::CompanionMap) return;
    direction = x <= Player::Me()->x ? 1 : -1;
    if (templateId % 2 == 0) frame = 1 - std::min(frame, 1);
}

// Over the head of who has something to do with the player's task: a teacher, or whom it leads to.
void AuraCharacter::ChooseTaskMark() {
    // The index is the player's skill group: 1 and 2 lead to template 9, 3 and 4 to 10, 5 and 6 to
    // 11. Entry 0 is a filler that the test for group >= 1 keeps out of use.
    static constexpr Table<int, 7> teachers{{{-1, 9, 9, 10, 10, 11, 11}}};
    const Player &player = *Player::Me();
    const Ref<TaskRecord> &task = player.task;
    const int group = player.skillGroup ? player.skillGroup->index : 0, level = player.server->panelValue;
    const bool isTeacher =
        (level == 9 || level == 10) && group >= 1 && teachers.Has(group) && teachers[group] == templateId;
    Ref<SpriteEffectTemplate> mark;
    // The player's teacher gets a mark when there is no task or when the task is at its last step,
    // for example at index 2 of 3 steps. In between he has none, even if the task leads to him,
    // because the other branch is for everyone else.
    if (isTeacher) {
        if (!task) mark = TaskMark(57);
        if (task && task->stepIndex + 1 == task->stepTexts.Size()) mark = TaskMark(62);
    } else if (task && World::TaskNpcId() == templateId) {
        mark = TaskMark(98);
    }
    if (!mark) return;
    attack->overlayEffectB = mark;
    attack->overlayFrameB = 0;
}

// ---- Its picture.

void AuraCharacter::Paint(GraphicsContext &g) const {
    if (nameHidden || !npcTemplate || !IsInPaintView() || state == Hidden) return;
    // In a fight it is painted like any other character, without its form's picture or a task
    // mark.
    if (pkMode != 0) return Character::Paint(g);
    auto picture = [&](int id, int dy) {
        SmallImageCache::DrawSmallImage(g, id, x, y + dy, 0, AnchorCombos::BottomCentre);
    };
    switch (form) {
        case Tree: return;
        case Sign: picture(signPicture, 0); break;
        case ZoneBoard:
            picture(boardPicture, 5);
            BitmapFont::fontBoldWhite->DrawStringBordered(g, std::to_string(TileMap::zoneId), x, y - 42,
                                                          BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
            break;
        case Growing:
        case Grown: PaintPlant(g); break;
        default: PaintBody(g, x, y, direction, frame, false);
    }
    PaintTaskMark(g);
}

void AuraCharacter::PaintPlant(GraphicsContext &g) const {
    if (!IsPlant()) return;
    SmallImageCache::DrawSmallImage(g, imageIds[imageIndex], x + plantSway, y, 0, AnchorCombos::BottomCentre);
    if (secondsLeft > 0)
        BitmapFont::fontBoldWhite->DrawStringBordered(g, TextFormat::FormatCountdown(secondsLeft), x,
                                                      y - HeadHeight() - 30, BitmapFont::AlignCenter,
                                                      BitmapFont::fontBoldBrown);
}

void AuraCharacter::PaintTaskMark(GraphicsContext &g) const {
    const CharacterAttack &a = *attack;
    if (pkMode != 0 || !a.overlayEffectB || a.overlayEffectB->frames.empty()) return;
    // Each picture of the mark stays for two steps, so four of them repeat every eight. The index
    // comes from the game's step count and not from overlayFrameB, so marks with the same number
    // of frames move in time.
    const int index = GameTime::stepCount / 2 % a.overlayEffectB->frames.Size();
    const IconFrame &icon = a.overlayEffectB->frames[index];
    SmallImageCache::DrawSmallImage(g, icon.imageId, x + icon.x, y + icon.y - TaskMarkLift(), 0,
                                    AnchorCombos::Centre);
}

// Used for painting as well as for tapping, so that the area that reacts moves with the mark: 65
// above the feet, or 72 in focus.
int AuraCharacter::TaskMarkLift() const {
    return (form == Sign ? 60 : 65) + (IsFocused() ? focusLift : 0);
}

bool AuraCharacter::HasTaskMarkAt(int tapX, int tapY) const {
    constexpr int reach = 25;
    return attack->overlayEffectB && std::abs(tapX - x) <= reach &&
           std::abs(tapY - (y - TaskMarkLift())) <= reach;
}

// Also guards the index: PaintPlant, GetWidth and HeadHeight read imageIds[imageIndex] only after
// this was true.
bool AuraCharacter::IsPlant() const {
    return (form == Growing || form == Grown) && imageIds.Has(imageIndex);
}

int AuraCharacter::GetWidth() const {
    return IsPlant() ? SmallImageCache::SizeOf(imageIds[imageIndex]).width : Character::GetWidth();
}

int AuraCharacter::HeadHeight() const {
    constexpr int usual = 32;
    if (IsPlant()) return SmallImageCache::SizeOf(imageIds[imageIndex]).height;
    // A plant without a picture at its index comes here too and gets the usual height, like the
    // signs and the board, rather than that of a body.
    const bool isThing =
        form == Growing || form == Grown || form == Sign || form == Tree || form == ZoneBoard;
    return isThing ? usual : Character::HeadHeight();
}

bool AuraCharacter::CastsShadow() const {
    return npcTemplate && !nameHidden && state != Hidden && form != Tree && form != Growing && form != Grown;
}

bool AuraCharacter::IsFocused() const {
    return Player::Me()->focusAura.Lock().Get() == this;
}

void AuraCharacter::PaintName(GraphicsContext &g) const {
    if (!npcTemplate || nameHidden || state == Hidden || form == Tree ||
        TileMap::mapId == TileMap::CompanionMap || !IsInPaintView())
        return;
    const bool isFocused = IsFocused();
    const Ref<BitmapFont> &font = BitmapFont::fontBoldYellow;
    const bool isBulky = templateId == 28 || templateId == 41;
    int lift = form == Sign ? 3 : templateId == 47 ? 40 : isBulky ? 20 : 8;
    if (isFocused) lift += focusLift;
    // With a head 32 high, a font 12 high and the ordinary lift of 8, the name starts 52 above the
    // feet, or 59 in focus, where the arrow needs room below it.
    const int top = y - HeadHeight() - font->GetHeight() - lift;
    // On the Ring map the name is left out, but the arrow over a focused character is still drawn.
    if (TileMap::mapId != TileMap::Ring)
        font->DrawStringBordered(g, npcTemplate->name, isBulky ? x + 3 : x, top, BitmapFont::AlignCenter,
                                 BitmapFont::fontBoldBrown);
    if (isFocused)
        g.DrawRegion(Monster::hpFrameImage, 0, 24, 9, 6, 0, x, y - HeadHeight() - 6, AnchorCombos::Centre);
}
