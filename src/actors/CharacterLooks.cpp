// What a character wears and rides: its parts, its heads that move, hats, effects of its clothes, and the
// mount.

#include "actors/CharacterLooks.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/AnimatedSprite.h"
#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/FootDust.h"
#include "actors/Monster.h"
#include "actors/Templates.h"
#include "actors/effects/EffectInstance.h"
#include "actors/items/Item.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "host/Log.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

// The title effects belong to all characters together and outlive each of them, so they are
// emptied when the game is left.
const OnLeavingGame leaving([] { CharacterLooks::titleEffects.Clear(); });

// The index is the race. A race without an entry keeps the body and leg that it has.
constexpr Table<std::pair<int, int>, 3> raceClothes{{{{57, 58}, {59, 60}, {57, 58}}}};  // body, leg

// -1: closed. They glow for a while, and rest.
const Array<int> firstEyes{-1, -1, 0, 0, 1, 1, 0, 0, 1, 1, 0, 0, 1, 1,  0,
                           0,  1,  1, 0, 0, 1, 1, 0, 0, 1, 1, 0, 0, -1, -1};
const Array<int> longEyes{-1, -1, -1, -1, 0, 0, 1, 1, 0, 0, 1, 1, 0, 0,  1,  1,  0,
                          0,  1,  1,  0,  0, 1, 1, 0, 0, 1, 1, 0, 0, -1, -1, -1, -1};
const Array<int> shortEyes{-1, -1, -1, -1, 0, 0, 1, 1, 1, 0, 0, 1, 1, 1, 0, 0, 1, 1, 1, -1, -1, -1, -1};

// There and back again in eight steps, two for each entry, so the legs swing without a jump at the
// end.
constexpr Table<int, 8> mountFrames{{{0, 0, 1, 1, 2, 2, 1, 1}}};

// A list is found by its first head, the one that is worn. Empty lists are skipped, so whoever
// gets a list may divide by its size.
const Array<int> *FindAnimatedHead(int head) {
    for (const Array<int> &heads : Templates::animatedHeads)
        if (!heads.empty() && heads[0] == head) return &heads;
    return nullptr;
}

}  // namespace

Array<int> Character::headIconKeys, Character::headIconValues;

// ---- Parts.

void Character::SetAppearance(int newHead, int newBody, int newLeg, int newBackItem) {
    // -1 means that this part stays as it is, so a caller can change one part alone.
    auto set = [](int &part, int value) {
        if (value != -1) part = value;
    };
    set(head, newHead);
    set(body, newBody);
    set(leg, newLeg);
    set(backItem, newBackItem);
}

void Character::SetDefaultBodyAndLeg() {
    SetDefaultBody();
    SetDefaultLeg();
}

void Character::SetDefaultBody() {
    if (raceClothes.Has(race)) body = raceClothes[race].first;
}

void Character::SetDefaultLeg() {
    if (raceClothes.Has(race)) leg = raceClothes[race].second;
}

bool Character::HasEquippedTemplate(int templateId) const {
    for (const Ref<Item> &item : bodyItems)
        if (item && item->itemTemplate && item->itemTemplate->id == templateId) return true;
    host::Log::Warning(fmt::format("tim kiem id cai trang {} ko tim thay", templateId));
    return false;
}

int Character::GetHeadIconId() const {
    return LookUpHeadIcon(head);
}

// Keys and values are two lists side by side. A key whose value is missing counts as not found and
// gives -1.
int Character::LookUpHeadIcon(int head) {
    const auto key = std::ranges::find(headIconKeys, head);
    const auto index = key - headIconKeys.begin();
    return key != headIconKeys.end() && headIconValues.Has(index) ? headIconValues[index] : -1;
}

// ---- Heads that move by themselves.

void Character::AdvanceHeadAnimation() {
    constexpr int longest = 10000;
    int &counter = looks->headAnimCounter;
    // Counts up to 10000 and begins anew. A head that has no list puts it back to 0, so the next
    // moving head starts with its first picture.
    counter = FindAnimatedHead(head) && counter < longest ? counter + 1 : 0;
}

int Character::GetAnimatedHead() const {
    const Array<int> *heads = FindAnimatedHead(head);
    // Each head stays for four steps. With three heads, counter 9 gives 9 / 4 = 2, the third;
    // counter 12 gives 3 % 3 = 0, the first again.
    return heads ? (*heads)[looks->headAnimCounter / 4 % heads->Size()] : head;
}

bool Character::HasRedEyes() const {
    constexpr int redEyedHead = 934;
    return head == redEyedHead;
}

void Character::UpdateRedEyes() {
    if (!HasRedEyes()) return;
    CharacterLooks &l = *looks;
    if (!l.eyeFrames) l.eyeFrames = &firstEyes;
    // While they rest, the index stays at 0, and every list begins with -1, so the eyes are
    // closed.
    if (GameTime::now <= l.eyeNextTime) {
        l.eyeFrameIndex = 0;
    } else if (++l.eyeFrameIndex >= l.eyeFrames->Size()) {
        l.eyeFrameIndex = 0;
        // At the end of a list comes a rest of 2 to 3.5 seconds, and the next list is drawn by
        // lot. The pointer goes to lists that live as long as the program.
        l.eyeNextTime = GameTime::now + GameUtil::RandomBetween(2000, 3500);
        l.eyeFrames = GameUtil::RandomBelow(2) == 0 ? &longEyes : &shortEyes;
    }
}

// ---- Auras.

bool Character::WearsAura() const {
    return auraId >= 0 && (!isMe || showOwnAura);
}

bool Character::ShowsLevel() const {
    constexpr int first = 14;
    // At 14 and 15 there is only the dust of UpdateAura; PaintLevelAura needs 16.
    return showAuraLayers && !isSpecialKind && levelIndex >= first;
}

// Whoever moves loses it for a while; dust tells that it comes back.
void Character::UpdateAura() {
    constexpr int pause = 1500, betweenDusts = 500;
    if (!WearsAura() && !ShowsLevel()) return;
    CharacterLooks &l = *looks;
    if (!IsStill()) {
        l.auraTime = GameTime::now + pause;
        // Two dusts are due, at 1000 and at 500 milliseconds before the aura returns. With a pause
        // of 1500 that is half a second and a whole second after the last move.
        l.dustsDue = 2;
    } else if (l.dustsDue > 0 && l.auraTime - GameTime::now <= l.dustsDue * betweenDusts) {
        --l.dustsDue;
        FootDust::StartBoth(x, y);
        PlayGroundDust(LandingDust);
    }
}

// ---- The mount.

void CharacterLooks::Mount::SetKind(int kind) {
    // All flags are written each time, so nothing is left of the kind before.
    isKindA = kind >= 349 && kind <= 351;
    isKindB = kind == 396;
    isKindC = kind == 532;
    id = kind >= ownPictures ? kind : -1;
}

// It comes when the character has flown far enough, and high.
void Character::CheckMountCall() {
    constexpr int nearGround = 20, longWay = 100, wayToCall = 70, highEnough = 30;
    CharacterLooks::Mount &mount = looks->mount;
    if (!mount.isOwned) return;
    // Near the ground the start moves along, so the way is measured from where the character took
    // off.
    if (groundY - y <= nearGround) mount.takeoffX = x;
    // Once the way has reached 100 it is kept, even if the character turns back, until RideMount
    // sets it to 0 on landing. Below that it is measured anew: from 200 to 265 is 65 and too
    // short, to 271 is enough.
    if (mount.flownDistance < longWay) {
        mount.flownDistance = std::abs(x - mount.takeoffX);
        if (mount.flownDistance < wayToCall) return;
    }
    if (groundY - y <= highEnough || mount.isCalled || mount.isMounted || mount.isLeaving) return;
    StartMountRun();
    mount.isCalled = true;
}

void Character::StartMountRun() {
    constexpr int beyondRight = 50, beyondLeft = 100;
    CharacterLooks::Mount &mount = looks->mount;
    const bool isRight = direction == 1;
    // It starts outside the view, behind the character, and has to catch up.
    mount.x = isRight ? Camera::x - beyondLeft : Camera::x + Camera::viewWidth + beyondRight;
    mount.y = y;
    mount.side = isRight ? 2 : 0;
    mount.offsetX = isRight ? -33 : -19;
    mount.offsetY = -17;
    mount.runSpeed = 30;
    mount.frame = mount.frameStep = mount.tick = 0;
    mount.isMounted = mount.isLeaving = false;
}

void Character::UpdateMount() {
    CharacterLooks::Mount &mount = looks->mount;
    mount.frameStep = (mount.frameStep + 1) % static_cast<int>(mountFrames.size());
    mount.frame = mountFrames[mount.frameStep];
    mount.tick = (mount.tick + 1) % 1000;
    // This has to be asked first, because isCalled stays true while the character rides.
    if (mount.isMounted) {
        RideMount();
    } else if (mount.isCalled) {
        mount.y = y;
        const int way = x - mount.x;
        // The last piece is taken at once, or it would run past and back. From 70 away: 40, then
        // 10, then it is there and mounted.
        if (std::abs(way) > mount.runSpeed) {
            mount.x += way > 0 ? mount.runSpeed : -mount.runSpeed;
        } else {
            mount.x = x;
            mount.isMounted = true;
        }
    } else if (mount.isLeaving) {
        constexpr int leaveSpeed = 20, beyondRight = 50, beyondLeft = 100;
        mount.x += mount.side == 2 ? leaveSpeed : -leaveSpeed;
        // Out of sight all three flags fall, and only then can CheckMountCall send for it again.
        if (mount.x > Camera::x + Camera::viewWidth + beyondRight || mount.x < Camera::x - beyondLeft)
            mount.isLeaving = mount.isCalled = mount.isMounted = false;
    } else {
        constexpr int parked = 100;
        mount.x = Camera::x - parked;
        mount.y = Camera::y - parked;
    }
}

void Character::RideMount() {
    constexpr int nearGround = 23;
    CharacterLooks::Mount &mount = looks->mount;
    // It leaves from where it was last, and the next call needs the whole way again.
    if (groundY - y <= nearGround) {
        mount.isCalled = mount.isMounted = false;
        mount.isLeaving = true;
        mount.flownDistance = 0;
        return;
    }
    // Of 15 steps the rider spends five in frame 0 and ten in frame 1.
    frame = stateFrame % 15 > 4 ? 1 : 0;
    const bool isRight = direction == 1;
    mount.side = isRight ? 2 : 0;
    mount.offsetX = !isRight ? -19 : mount.isKindB ? -38 : -31;
    mount.offsetY = attack->HasFramesLeft() ? -15 : -17;
    mount.x = x;
    mount.y = y;
    PlayLevelAuraEffects();
}

// ---- What goes with it.

void Character::FindGroundBelow() {
    constexpr int deepest = 30;
    groundX = x;
    groundY = TileMap::GroundBelow(x, y, deepest);
}

void Character::UpdatePetMonster() {
    constexpr int side = 30, above = 60;
    if (!petMonster) return;
    if (looks->petDelay > 0) {
        --looks->petDelay;
        return;
    }
    Monster &pet = *petMonster;
    if (pet.IsInactive()) return;  // the dead fall where they are
    pet.homeX = x - direction * side;
    pet.homeY = y - above;
    // A quarter of the way each step, so it slows down as it comes near. From 40 away it goes 10,
    // then 7. Whole numbers make it stop when less than 4 are left.
    pet.x += (pet.homeX - pet.x) / 4;
    pet.y += (pet.homeY - pet.y) / 4;
    pet.dir = direction;
}
