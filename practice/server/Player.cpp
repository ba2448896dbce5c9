/*
 * Keeps what a player owns and reports it to the client. Changing and telling are mostly separate:
 * Take and TakeAway only alter the bag, and the caller sends the matching message afterwards.
 * Strength is put together in layers by Whole, which the messages about health limits and stats
 * rely on. Without a client Tell does nothing, so these methods also work for a player who is
 * away.
 */
#include "practice/server/Player.h"

#include <algorithm>

#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/Zone.h"

namespace practice {

Player::Player(int id, std::string name, int race, int head) : Person(id, std::move(name), race, head) {
    constexpr int shirts = 0, trousers = 3, beans = 21;  // kinds of items; one of each for every race
    // Kinds follow each other by race: race 2 gets shirt 2 and trousers 5.
    worn[0] = NewItem(shirts + race);
    worn[1] = NewItem(trousers + race);
    bag[0] = NewItem(beans, 10);
    // The first letters come from the initialiser in the class, which gives them no time of
    // sending.
    for (Item &gift : mail) gift.sentAt = std::time(nullptr);
    for (const SkillKind &skill : SkillsOf(race).first(2)) {
        // The two lists hold different ids: skills has those of levels, skillBar those of the
        // skills themselves. Each race needs at least two skills for this.
        skills.push_back(skill.firstLevel);
        skillBar.push_back(skill.id);
    }
    skillBar.resize(10, -1);
    currentSkill = skills[0];
    // The clothes must be on by now, since Whole counts them. Within this constructor the call
    // already reaches Player::Whole.
    hp = Whole().hp;
    mp = Whole().mp;
    GoHome();
}

// This only notes the place and the spot, and enters no zone.
void Player::GoHome() {
    const land::Place &home = *land::FindPlace(land::village);
    place = land::village;
    at = home.GroundBelow({home.Width() * 3 / 8, 0});
}

// When this returns null the player has already been told, so callers just have to stop.
Person *Player::FindHere(int id) {
    Person *person = zone ? zone->Find(id) : nullptr;
    if (!person) Notice("Người ấy không còn ở đây");
    return person;
}

Strength Player::Whole() const {
    Strength whole = Person::Whole();
    // The emblem's number is its percentage: emblem 5 turns 200 HP into 210. Each layer builds on
    // the one before, so changing the order changes the result, and the talent has to see the
    // final HP to judge its threshold.
    whole.hp += whole.hp * emblem / 100;
    AddCards(*this, whole);
    AddTalent(*this, whole);
    return whole;
}

bool Player::Take(const Item &item) {
    if (JoinOthers(item, bag)) return true;
    // A stack needs one slot for its whole quantity; three pieces of something else need three
    // slots with 1 in each.
    const int slots = FindItemKind(item.kind)->isStack ? 1 : item.quantity;
    // Counting first means that the loop below always finds a free slot, and that no part of the
    // item is placed when there isn't room for all.
    if (std::ranges::count(bag, Item::none, &Item::kind) < slots) return false;
    for (int left = slots; left > 0; --left) {
        Item &free = *std::ranges::find(bag, Item::none, &Item::kind);
        free = item;
        free.quantity = item.quantity / slots;
    }
    return true;
}

// It takes from several slots if need be: 5 out of stacks of 3 and 4 empties the first and leaves
// 2 in the second. If there are too few it takes them all the same and returns the smaller number,
// so whoever needs the full amount must count beforehand.
int Player::TakeAway(int kind, int most) {
    int left = most;
    for (Item &item : bag) {
        const int taken = item.kind == kind ? std::min(item.quantity, left) : 0;
        left -= taken;
        if (taken > 0 && (item.quantity -= taken) == 0) item = {};
    }
    return most - left;
}

// Nothing is lost when the bag is full: the item goes to the mailbox, marked as kept. The bag
// itself isn't told here; that is left to the caller.
void Player::Gain(const Item &item) {
    if (Take(item)) return;
    mail.push_back(item);
    mail.back().sentAt = std::time(nullptr);
    mail.back().wasKept = true;
    constexpr int mailbox = 72, count = 10;
    Tell(mailbox, Payload().Byte(count).Byte(static_cast<int>(mail.size())));
    Notice("Hành trang đã đầy, đồ mới nằm trong hộp thư của Cô Én");
}

void Player::TellBag() {
    constexpr int bagItems = -36, all = 0;
    Tell(bagItems, Payload().Byte(all).Add(bag));
    CountThings(*this);
}

void Player::TellChest() {
    constexpr int chestItems = -35, all = 0;
    Tell(chestItems, Payload().Byte(all).Add(chest));
}

void Player::TellWorn() {
    constexpr int bodyItems = -37, all = 0;
    // This comes first so that the hp and mp in TellStats below already fit the new clothes.
    DressedAnew();
    Tell(bodyItems, Payload().Byte(all).Short(Head()).Add(worn));
    TellBackThing();
    TellStats();
    if (zone) zone->TellLooks(*this);
}

void Player::TellBackThing() {
    constexpr int backThing = -64;
    Tell(backThing, Payload().Int(id).Byte(BackThing()));
}

void Player::TellMoney() {
    constexpr int money = 6;
    Tell(money, Payload().Long(gold).Int(gems).Int(rubies));
}

void Player::TellHealth() {
    constexpr int player = -30, everything = 4;
    Tell(player, Payload().Byte(everything).Long(gold).Int(gems).Long(hp).Long(mp).Int(rubies));
    if (zone) zone->TellHealth(*this);
}

void Player::TellStamina() {
    constexpr int staminaLeft = -68;
    Tell(staminaLeft, Payload().Short(stamina));
}

void Player::TellSkillBar() {
    constexpr int bar = -113;
    Payload payload;
    for (int skill : skillBar) payload.Byte(skill);
    Tell(bar, payload);
}

void Player::TellStats() {
    // What a step of training adds, and what the first point of damage costs.
    constexpr int stats = -42, speed = 5, hpStep = 20, mpStep = 20, damageStep = 1;
    // The client gets three sets side by side: the player's own values, those with everything
    // added, and what is left of hp and mp at present.
    const Strength whole = Whole();
    Payload payload;
    payload.Long(own.hp).Long(own.mp).Long(own.damage).Long(whole.hp).Long(whole.mp).Long(hp).Long(mp);
    payload.Byte(speed).Byte(hpStep).Byte(mpStep).Byte(damageStep);
    payload.Long(whole.damage).Int(whole.armour).Byte(whole.critical).Long(potential);
    Tell(stats, payload.Short(damageCost).Short(own.armour).Byte(own.critical));
}

}  // namespace practice
