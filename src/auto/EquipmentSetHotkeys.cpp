/*
 * Keeps two sets of equipment for the present player, recorded by name, and puts one on when 1 or
 * 2 is typed. A set describes each thing by its words, because items are matched by what they are
 * and do. Of hands out a set and loads both when the player has changed; ToggleItemInSet edits one
 * and saves it. TakeKey leads to EquipSet, which starts a Change job that works through its own
 * copy, one place after the other.
 */
#include "auto/EquipmentSetHotkeys.h"

#include <fmt/format.h>
#include <utility>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "auto/Job.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "host/Log.h"
#include "net/RequestService.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Command.h"
#include "ui/Keys.h"

namespace {

Ref<Item> WornAt(int place) {
    const Array<Ref<Item>> &worn = Player::Me()->bodyItems;
    return worn.Has(place) ? worn[place] : nullptr;
}

std::string RecordOf(const std::string &player, int set) {
    return fmt::format("phimtat_{}_{}", player, set);
}

}  // namespace

Table<EquipmentSetHotkeys::Set, 2> EquipmentSetHotkeys::sets;

// "1|47:5,": things have no numbers of their own. How many levels one has changes, and doesn't count.
std::string EquipmentSetHotkeys::WordsFor(const Item &item) {
    // The options are written in the order they stand in, so the same ones in another order make
    // different words. There is at least the id with its bar, which keeps a real item apart from
    // an empty place.
    std::string words = fmt::format("{}|", item.itemTemplate->id);
    for (const Ref<ItemOption> &option : item.options)
        if (option && option->optionTemplate && option->Id() != ItemOption::Level)
            words += fmt::format("{}:{},", option->Id(), option->param);
    return words;
}

bool EquipmentSetHotkeys::IsSimilar(const Thing &thing, const Ref<Item> &item) {
    return item && item->itemTemplate && item->itemTemplate->id == thing.kind;
}

bool EquipmentSetHotkeys::Is(const Thing &thing, const Ref<Item> &item) {
    return IsSimilar(thing, item) && WordsFor(*item) == thing.words;
}

// The first similar one is kept while the search for an exact one goes on; null when there is
// neither.
Ref<Item> EquipmentSetHotkeys::FindInBag(const Thing &thing) {
    Ref<Item> similar;
    for (const Ref<Item> &item : Player::Me()->bagItems) {
        if (Is(thing, item)) return item;
        if (!similar && IsSimilar(thing, item)) similar = item;
    }
    return similar;
}

// Asks for one thing after the other, and for each once more: the server may refuse it.
class EquipmentSetHotkeys::Change : public Job {
public:
    explicit Change(const Set &wanted) : wanted(wanted) {}

protected:
    Script Run() override {
        constexpr int first = 30;  // milliseconds
        co_await Pause(first);
        for (int place = 0; place < places; ++place)
            if (!wanted[place].words.empty()) co_await PutOn(place);
    }

private:
    static std::string WordsAt(int place) {
        const Ref<Item> worn = WornAt(place);
        return worn ? WordsFor(*worn) : "";
    }

    // A second request while the first is under way would swap them back.
    Script PutOn(int place) {
        // Stops early once the exact thing is worn. If the first try could only put on a similar
        // one, the second ends at the check below unless an exact one has turned up.
        constexpr int tries = 2, patience = 4000, putOn = 4;
        const Thing &thing = wanted[place];
        for (int i = 0; i < tries && !Is(thing, WornAt(place)); ++i) {
            const Ref<Item> item = FindInBag(thing);
            // A similar one will do, but two of them would only change places.
            if (!item || (!Is(thing, item) && IsSimilar(thing, WornAt(place)))) co_return;
            RequestService::SendMoveItem(putOn, item->slotIndex);
            // Any change of words at the place counts as an answer; without one the wait runs out
            // and the loop tries again or gives up.
            const auto isAnswered = [place, before = WordsAt(place)] { return WordsAt(place) != before; };
            co_await Until(isAnswered, patience);
        }
    }

    // A copy: the job outlives the key press, and meanwhile the set may be edited or another
    // player's loaded over it.
    const Set wanted;
};

// ---- The sets.

EquipmentSetHotkeys::Set &EquipmentSetHotkeys::Of(int set) {
    const std::string &player = Player::Me()->name;
    // The owner is changed before Load runs, because Load builds the record's name from it.
    if (std::exchange(owner, player) != player)
        for (const int each : {1, 2}) Load(each);
    return sets[set - 1];
}

void EquipmentSetHotkeys::Load(int set) {
    Set &things = sets[set - 1];
    // Cleared first, so that a missing or unreadable record leaves an empty set and not the last
    // player's.
    things = {};
    std::string record;
    try {
        record = RecordStore::LoadString(RecordOf(owner, set)).value_or("");
    } catch (const std::exception &failure) {
        host::Log::Error(failure.what());
    }
    for (const std::string &entry : GameUtil::Split(record, ";")) {
        const auto separator = entry.find('=');
        const auto place = GameUtil::ParseInt(entry.substr(0, separator));
        // The check for a missing '=' has to precede the cut below, where npos + 1 would be 0 and
        // take the whole entry. From "0=1|47:5," come place 0, kind 1 and words "1|47:5,".
        if (separator == entry.npos || !place || !Set::Has(*place)) continue;
        const std::string words = entry.substr(separator + 1);
        if (const auto kind = GameUtil::ParseInt(words.substr(0, words.find('|'))))
            things[*place] = {*kind, words};
    }
}

// The owner names the record, so Of must have run for the present player before.
void EquipmentSetHotkeys::Save(int set) {
    std::string record;
    for (int place = 0; place < places; ++place)
        if (const std::string &words = sets[set - 1][place].words; !words.empty())
            record += fmt::format("{}{}={}", record.empty() ? "" : ";", place, words);
    RecordStore::SaveString(RecordOf(owner, set), record);
}

bool EquipmentSetHotkeys::IsSetSlotItem(const Ref<Item> &item) {
    return item && item->itemTemplate && Set::Has(item->itemTemplate->type);
}

int EquipmentSetHotkeys::ItemSetColour(const Ref<Item> &item, int otherwise) {
    constexpr int colours[] = {0, 0xE03030, 0x30B040, 0xE0A020};  // of the first set, the second, and both
    if (!IsSetSlotItem(item)) return otherwise;
    const int place = item->itemTemplate->type;
    // The first set adds 1 and the second 2, so a thing in both gives 3 and the last colour.
    const int which = (Is(Of(1)[place], item) ? 1 : 0) + (Is(Of(2)[place], item) ? 2 : 0);
    return which == 0 ? otherwise : colours[which];
}

void EquipmentSetHotkeys::ToggleItemInSet(int set, const Ref<Item> &item) {
    if (!IsSetSlotItem(item)) return;
    Thing &thing = Of(set)[item->itemTemplate->type];
    const std::string words = WordsFor(*item), &name = item->itemTemplate->name;
    ModFunctions::DebugLog(
        fmt::format("[PT] set={} type={} cur={} new={}", set, item->itemTemplate->type, thing.words, words));
    if (thing.words == words) {
        thing = {};
        NoticeBubble::ShowNotice(fmt::format("Đã bỏ {} khỏi Phím tắt {}", name, set));
    } else {
        // Has to come before the assignment: the wording depends on whether the place was empty.
        NoticeBubble::ShowNotice(
            fmt::format("{} {} vào Phím tắt {}", thing.words.empty() ? "Đã gán" : "Đã thay bằng", name, set));
        thing = {item->itemTemplate->id, words};
    }
    Save(set);
}

ObjectList<Ref<Command>> EquipmentSetHotkeys::ButtonsFor(const Ref<Item> &item) {
    ObjectList<Ref<Command>> buttons;
    if (!IsSetSlotItem(item)) return buttons;
    for (const int set : {1, 2})
        buttons.AddElement(
            Make<Command>(fmt::format("Phím tắt {}", set), [=] { ToggleItemInSet(set, item); }));
    return buttons;
}

// ---- Putting one on.

void EquipmentSetHotkeys::EquipSet(int set) {
    // A press while a Change is running is dropped, so two jobs don't move things at once.
    if (Player::Me()->state == Character::Dead || Jobs::Find<Change>()) return;
    const Set &wanted = Of(set);
    bool hasThings = false, isWorn = true;
    for (int place = 0; place < places; ++place) {
        if (wanted[place].words.empty()) continue;
        hasThings = true;
        isWorn = isWorn && Is(wanted[place], WornAt(place));
    }
    // Tested first, since isWorn stays true for an empty set.
    if (!hasThings) return NoticeBubble::ShowNotice(fmt::format("Phím tắt {} chưa gán trang bị", set));
    if (isWorn) return NoticeBubble::ShowNotice(fmt::format("Đang mặc sẵn set Phím tắt {}", set));
    NoticeBubble::ShowNotice(fmt::format("Đang mặc set Phím tắt {}", set));
    Jobs::Start(Make<Change>(wanted));
}

bool EquipmentSetHotkeys::TakeKey() {
    const int set = Keys::lastTyped - '0';
    if (set != 1 && set != 2) return false;
    // Used up even when EquipSet does nothing, so that the same press isn't taken again in the
    // next step.
    Keys::lastTyped = 0;
    EquipSet(set);
    return true;
}
