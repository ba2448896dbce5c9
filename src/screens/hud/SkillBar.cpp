/*
 * Keeps two rows of skills, one for the keys and one for the screen, and turns a choice from them
 * into a message to the server and an attack. The rows hold template ids, which are looked up
 * among the player's learned skills at each use, so they stay valid when a skill's object is
 * replaced. The server's rows come in through the Set methods, and changes go back through Send.
 * SelectSkill, UseSlotSkill and UseCurrentSkillNow lead to the fight, and lastSelectedSkill lets
 * the first of them tell a repeated choice from a new one. The bean beside the bar has its own
 * pause.
 */
#include "screens/hud/SkillBar.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "actors/effects/TargetEffect.h"
#include "actors/items/Item.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Log.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/GameWindows.h"
#include "screens/ItemCommands.h"
#include "screens/PlayerControls.h"
#include "screens/Targeting.h"
#include "screens/hud/CaptchaMob.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TouchControls.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving(SkillBar::Reset);

constexpr int beanPause = 10000;  // milliseconds

const ObjectList<Ref<SkillLevel>> &Learned() {
    return Player::Me()->skills;
}

// Gives null for an empty slot as well as for a skill the player doesn't have, so callers must
// test the result.
Ref<SkillLevel> FindLearned(int templateId) {
    for (const Ref<SkillLevel> &skill : Learned())
        if (skill->skillTemplate->id == templateId) return skill;
    return nullptr;
}

SkillBar::Slots FromIds(const Bytes &ids) {
    SkillBar::Slots slots = SkillBar::noSkills;
    // Ids beyond the row are ignored, and slots without an id stay as they are in noSkills.
    const int count = static_cast<int>(std::min(ids.size(), slots.size()));
    // Read as signed, a byte of 255 becomes -1, the value with which Place empties a slot.
    for (int i = 0; i < count; ++i) slots[i] = static_cast<std::int8_t>(ids[i]);
    return slots;
}

SkillBar::Slots FirstLearned() {
    SkillBar::Slots slots = SkillBar::noSkills;
    const int count = std::min(Learned().Size(), static_cast<int>(slots.size()));
    for (int i = 0; i < count; ++i) slots[i] = Learned().ElementAt(i)->skillTemplate->id;
    return slots;
}

void Send(const SkillBar::Slots &slots) {
    // The way back from FromIds: an emptied slot goes out as the byte 255.
    RequestService::SendSkillBarLayout(Bytes(slots.begin(), slots.end()));
}

// The skill first leaves its old slot, so it never stands in two. With {3, 5, 7}, putting 7 into
// slot 0 gives {7, 5, -1}; the 3 is overwritten, not moved. A slot outside the row changes
// nothing.
void Place(SkillBar::Slots &slots, int skill, int slot) {
    if (!slots.Has(slot)) return;
    std::ranges::replace(slots, skill, -1);
    slots[slot] = skill;
}

}  // namespace

Ref<SkillLevel> SkillBar::SkillIn(const Slots &slots, int slot) {
    return FindLearned(slots[slot]);
}

// Counts up to the last slot that has a learned skill, gaps included: with skills in slots 0 and 3
// it is 4.
int SkillBar::VisibleCount() {
    int count = 0;
    for (int slot = 0; slot < std::ssize(screenSkills); ++slot)
        if (SkillIn(screenSkills, slot)) count = slot + 1;
    return count;
}

void SkillBar::SetKeySkills(const std::optional<Bytes> &ids) {
    host::Log::Information(ids ? "GET KEYSKILL!" : "LOAD DEFAULT KEY SKILL");
    // Without ids the row is filled from the learned skills in their order, and the server is
    // told. A list that is there but empty counts as a row and isn't sent back.
    keySkills = ids ? FromIds(*ids) : FirstLearned();
    if (!ids) SendSkillBarLayout();
}

void SkillBar::SetOnScreenSkills(const std::optional<Bytes> &ids) {
    host::Log::Information(ids ? "GET onScreenSkill!" : "LOAD DEFAULT ONmScreen SKILL");
    screenSkills = ids ? FromIds(*ids) : FirstLearned();
    if (!ids) SendSkillBar();
}

void SkillBar::SetCurrentSkill(const std::optional<Bytes> &ids) {
    host::Log::Information("GET CURRENTSKILL!");
    Player &player = *Player::Me();
    if (ids && !ids->empty()) {
        const int chosen = static_cast<std::int8_t>(ids->front());
        // An id that isn't learned leaves the current skill as it was.
        if (const auto skill = FindLearned(chosen)) player.currentSkill = skill;
        // The choice may come before the skills do; it is kept until TakeUpChoice can find it.
        if (Learned().IsEmpty()) choiceBeforeSkills = chosen;
    } else if (!Learned().IsEmpty()) {
        player.currentSkill = Learned().FirstElement();
    }
    if (player.currentSkill) SendSelectSkill(player.currentSkill->skillTemplate->id);
}

void SkillBar::TakeUpChoice() {
    // The exchange forgets the choice even if it isn't found, so it is taken up at most once.
    const Ref<SkillLevel> skill = FindLearned(std::exchange(choiceBeforeSkills, -1));
    if (!skill) return;
    Player::Me()->currentSkill = skill;
    SendSelectSkill(skill->skillTemplate->id);
}

void SkillBar::SortPlayerSkills() {
    ObjectList<Ref<SkillLevel>> &skills = Player::Me()->skills;
    // Sorted in a copy and written back into the same list, so references to the player's list
    // stay valid. Skills with equal ids keep their order.
    Array<Ref<SkillLevel>> sorted(skills.begin(), skills.end());
    std::ranges::stable_sort(sorted, {},
                             [](const Ref<SkillLevel> &skill) { return skill->skillTemplate->id; });
    skills.RemoveAllElements();
    for (const Ref<SkillLevel> &skill : sorted) skills.AddElement(skill);
}

void SkillBar::SendSelectSkill(int skillTemplateId) {
    host::Log::Marked(Player::Me()->name + " SELECT SKILL " + std::to_string(skillTemplateId));
    RequestService::SendSelectSkill(skillTemplateId);
}

void SkillBar::SendSkillBar() {
    Send(screenSkills);
}

void SkillBar::SendSkillBarLayout() {
    Send(keySkills);
}

void SkillBar::Reset() {
    keySkills = screenSkills = noSkills;
    // Without a last skill, the next SelectSkill counts as a first choice and tells the server.
    lastSelectedSkill = nullptr;
    hoverSlot = choiceBeforeSkills = -1;
}

// ---- Choosing a place for a skill.

// The server keeps one row, and gives it to both at the next login.
void SkillBar::PlaceKeySkill(int skillTemplateId, int slot) {
    Place(keySkills, skillTemplateId, slot);
    screenSkills = keySkills;
    SendSkillBarLayout();
}

void SkillBar::PlaceScreenSkill(int skillTemplateId, int slot) {
    Place(screenSkills, skillTemplateId, slot);
    keySkills = screenSkills;
    SendSkillBar();
}

void SkillBar::ShowSkillDetails(int skillTemplateId) {
    if (!FindLearned(skillTemplateId)) return;
    ObjectList<Ref<Command>> entries;
    for (int slot = 0; slot < std::ssize(keySkills); ++slot)
        entries.AddElement(Make<Command>(fmt::format("Vào\nphím {}", (slot + 1) % 10),
                                         [=] { PlaceKeySkill(skillTemplateId, slot); }));
    CommandMenu::instance->Open(entries);
}

// ---- Using one.

static bool IsLearned(const Ref<SkillLevel> &skill) {
    // A skill without a maximum of points needs none; another one needs a point before it can be
    // used. Null counts as not learned.
    return skill && (skill->skillTemplate->maxPoint <= 0 || skill->point != 0);
}

// What can be used in a fight right now, in the order of the screen row. Mana and health are those
// of this moment, so the result shouldn't be kept for later.
Array<Ref<SkillLevel>> SkillBar::FightingSkills() {
    constexpr int rest = 8, gamble = 9, highCharge = 10, lowCharge = 11, explode = 14, bind = 23;
    const Player &player = *Player::Me();
    const auto isSuited = [&](const SkillTemplate &kind) {
        if (kind.IsType2() || kind.IsUltimate()) return false;
        switch (kind.id) {
            case rest:
            case highCharge:
            case lowCharge:
            case explode:
            case bind: return false;
            // In whole numbers: with a maximum of 1005 the limit is 100, and 101 is enough.
            case gamble: return player.hp > player.maxHp / 10;  // it costs health
            default: return true;
        }
    };
    Array<Ref<SkillLevel>> suited;
    for (int id : screenSkills) {
        const Ref<SkillLevel> skill = FindLearned(id);
        // The order matters: IsLearned also rejects null, which the two checks after it would
        // dereference.
        if (IsLearned(skill) && isSuited(*skill->skillTemplate) && player.ManaCost(*skill) <= player.mp)
            suited.push_back(skill);
    }
    return suited;
}

bool SkillBar::CanUseCurrentSkill() {
    const Player &player = *Player::Me();
    return IsLearned(player.currentSkill) && player.mp >= player.ManaCost(*player.currentSkill);
}

// Like CanUseCurrentSkill, but it tells the player the reason and ends the approach. It is for an
// attempt to attack, not for mere questions.
bool SkillBar::CheckSkillUsable() {
    if (CanUseCurrentSkill()) return true;
    Player::approachCountdown = 0;  // nobody tries on and on
    const Player &player = *Player::Me();
    // Too little mana is named first, even when the skill has no points either. The dialog is left
    // for a missing skill or one without points.
    if (player.currentSkill && player.mp < player.ManaCost(*player.currentSkill)) {
        NoticeBubble::ShowNotice("Không đủ KI để sử dụng");
    } else {
        Dialogs::ShowOk("Chiêu đánh hiện tại của bạn chưa nâng cấp độ");
    }
    return false;
}

// Choosing another skill than the last only selects it; choosing the same one again uses it, in
// the way of its kind. A first choice does both for an ordinary skill: it is sent, and the attack
// starts if there is a target.
void SkillBar::SelectSkill(const Ref<SkillLevel> &skill) {
    constexpr int firstFreeTask = 2;
    const Ref<Player> player = Player::Me();
    // Refused while the player is frozen or busy, and during tasks with an id below 2.
    if (!skill || player->conditions->ice.IsOn() || World::IsPlayerBusy() ||
        (player->task && player->task->taskId < firstFreeTask))
        return;
    player->currentSkill = skill;
    const SkillTemplate &kind = *skill->skillTemplate;
    constexpr int none = -1;  // a skill that has gained a level is still the same
    const int last = lastSelectedSkill ? lastSelectedSkill->skillTemplate->id : none;
    if (last != none && last != kind.id) {
        SendSelectSkill(kind.id);
    } else if (kind.IsUltimate()) {
        player->SendSkillTowardFocus(kind.id);
    } else if (kind.IsType3()) {
        // This sends the selection itself, through TakeUp, so none is sent here.
        UseCurrentSkillNow(skill);
    } else {
        if (last == none) SendSelectSkill(kind.id);
        if (!player->focusCharacter && kind.IsType2()) return;
        if (player->HasAttackableFocus()) {
            Targeting::Act(true);
            PlayerControls::skipKeysThisFrame = true;
        }
    }
    lastSelectedSkill = skill;
    Player::approachCountdown = 0;
}

// Makes the skill current and last at once, so that choosing it again in SelectSkill counts as a
// repetition. The skill must not be null.
void SkillBar::TakeUp(const Ref<SkillLevel> &skill) {
    SendSelectSkill(skill->skillTemplate->id);
    PlayerControls::ResetInputState();
    Player::Me()->currentSkill = lastSelectedSkill = skill;
}

// On the two ring maps skills rest as long as the player's pkMode is 0.
static bool IsPeaceful() {
    const int map = TileMap::mapId;
    return (map == TileMap::PracticeRing || map == TileMap::Ring) && Player::Me()->pkMode == 0;
}

void SkillBar::UseSlotSkill(const Ref<SkillLevel> &skill) {
    const Ref<Player> player = Player::Me();
    if (IsPeaceful()) return;
    if (player->IsCurrentSkillType3()) return UseCurrentSkillNow(skill);
    if (!skill) return;
    TakeUp(skill);
    Targeting::Act(true);
}

void SkillBar::UseCurrentSkillNow(const Ref<SkillLevel> &skill) {
    if (IsPeaceful() || !CheckSkillUsable()) return;
    if (!skill) return;
    TakeUp(skill);
    Player::Me()->UseCurrentSkill();
}

void SkillBar::UseKind6ItemTimed() {
    const Ref<Player> player = Player::Me();
    const CharacterConditions &c = *player->conditions;
    const std::int64_t now = GameTime::now;
    // Ten seconds have to pass between two beans, and nobody eats while dead, blinded or held by
    // vines. These cases are passed over silently; only a lack of beans is told.
    if (player->IsDead() || c.blindness.IsOn() || c.vines.IsOn() || now - lastBeanUse < beanPause) return;
    const Ref<Item> bean = player->FindBean();
    if (!bean) return NoticeBubble::ShowNotice("Đã hết đậu thần. Cậu hãy về thu hoạch thêm");
    // The pause starts only after a bean has really been eaten, so a refused attempt can be
    // repeated at once.
    if (!ItemCommands::EatBean(*bean)) return;
    TargetEffect::StartOn(11, player, 5);
    TargetEffect::StartOn(104, player, 4);
    lastBeanUse = now;
    ClientOptions::Instance()->PlayBeanEating();
}

// ---- Its picture.

bool SkillBar::IsAtHand() {
    const Ref<TaskRecord> task = Player::Me()->task;
    return !PlayerControls::challenge.isActive && !(task && task->IsFirst());
}

void SkillBar::Paint(GraphicsContext &g) {
    static const Ref<Image> slotImage = PackagedImages::LoadMain("myTexture2dskill"),
                            selectedImage = PackagedImages::LoadMain("myTexture2dskill2");
    const Ref<Player> player = Player::Me();
    // Painted before the check below, so it still appears while windows block the input; the bean,
    // the bar and the touch controls don't.
    CaptchaMob::Paint(g);
    if (GameWindows::IsInputBlocked()) return;
    if (IsAtHand()) PaintBean(g);
    if (IsAtHand() && TouchControls::controlsActive) {
        // Gaps before the last skill are drawn as empty slots, so each skill stays at the offset
        // of its own slot.
        for (int i = 0, count = VisibleCount(); i < count; ++i) {
            const Ref<SkillLevel> skill = SkillIn(screenSkills, i);
            const int x = TouchControls::skillBarX + TouchControls::skillOffsetsX[i],
                      y = TouchControls::skillOffsetsY[i];
            const bool isCurrent = skill && skill == player->currentSkill;
            g.DrawImageTopLeft(isCurrent ? selectedImage : slotImage, x - 1, y - 1);
            if (skill) skill->PaintWithCooldown(x + 13, y + 13, g);
            if (i == hoverSlot) g.DrawImage(Command::flareImage, x + 13, y + 14, AnchorCombos::Centre);
        }
    }
    TouchControls::Paint(g);
}

// How full the glass is tells when the next bean may be eaten. Beside the joystick it is smaller.
void SkillBar::PaintBean(GraphicsContext &g) {
    static const auto load = [](int i) {
        return PackagedImages::LoadMain(fmt::format("myTexture2dPea{}", i));
    };
    static const Ref<Image> images[] = {load(0), load(1), load(2), load(3)};
    if (Player::Me()->state == Character::Dead) return;
    // Capped at the full pause, or the filling would rise above the glass.
    const std::int64_t elapsed = std::min<std::int64_t>(beanPause, GameTime::now - lastBeanUse);
    const bool isPressed = TouchControls::highlighted == TouchControls::BeanButton;
    struct Glass {
        int picture, x, y, width, height, textY;
    };
    // The first number is the picture at rest; its pressed one follows it directly in images,
    // which is why isPressed can be added as 0 or 1.
    constexpr Glass usual{0, 9, 10, 22, 20, 15}, small{2, 10, 10, 20, 18, 11};
    const Glass &glass = TouchControls::joystickMode != 0 ? small : usual;
    // Multiplied before it is divided: after 5000 milliseconds a glass 20 high is filled by 5000 *
    // 20 / 10000 = 10, while dividing first would give 0 until the end.
    const int filled = static_cast<int>(elapsed * glass.height / beanPause);
    const int x = TouchControls::skillClusterX, y = TouchControls::skillClusterY;
    g.SetColor(0x939090);
    g.FillRect(x + glass.x, y + glass.y, glass.width, glass.height);
    g.SetColor(0xFFFFFF);
    // The filling grows from the bottom, so its top moves up by as much as its height gains. The
    // picture is drawn over it afterwards.
    g.FillRect(x + glass.x, y + glass.y + glass.height - filled, glass.width, filled);
    g.DrawImageTopLeft(images[glass.picture + isPressed], x, y);
    BitmapFont::fontGreen->DrawString(g, std::to_string(World::beanCount), x + 20, y + glass.textY,
                                      BitmapFont::AlignCenter);
}
