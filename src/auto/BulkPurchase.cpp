/*
 * Buys a quantity as a row of single purchases and reports how many arrived. Start lets one job
 * run at a time; Run sends the requests at a measured pace and, while it waits, HearNotice counts
 * the refusals that make it stop. Success isn't announced to the job: it is read from how much
 * more of the thing the bag holds than before.
 */
#include "auto/BulkPurchase.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemTemplateTable.h"
#include "core/TextFormat.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/gamepanel/ShopPage.h"
#include "screens/hud/NoticeBubble.h"

namespace {

// Adds up quantities, not slots: stacks of 99 and 20 make 119. Empty slots are passed over.
int CountInBag(const auto &isMeant) {
    int count = 0;
    for (const Ref<Item> &item : Player::Me()->bagItems)
        if (item && item->itemTemplate && isMeant(*item->itemTemplate)) count += item->quantity;
    return count;
}

bool HasIcon(int itemTemplateId, int iconId) {
    const Ref<ItemTemplate> kind = ItemTemplateTable::GetById(itemTemplateId);
    return kind && kind->iconId == iconId;
}

// Of what a price in things is paid with: shops name it by its icon, and some icons mean money.
std::int64_t OwnedByIcon(int iconId) {
    const Player &player = *Player::Me();
    constexpr int rubies = 861;
    // Each of these templates stands for gold by its icon. If neither they nor the rubies match,
    // everything in the bag with that icon counts, whichever template it has.
    for (const int gold : {76, 188, 189, 190})
        if (HasIcon(gold, iconId)) return player.gold;
    if (HasIcon(rubies, iconId)) return player.rubies;
    return CountInBag([=](const ItemTemplate &kind) { return kind.iconId == iconId; });
}

}  // namespace

int BulkPurchase::MostPayable(const Item &shopItem) {
    constexpr std::int64_t most = 9999;
    const Player &player = *Player::Me();
    // The limit is applied in 64 bits, before the cast, so a large fortune can't overflow the int.
    // With 1000 owned and a price of 300 the result is 3. Callers check that the price is above
    // zero, which keeps the division valid.
    const auto pays = [=](std::int64_t owned, std::int64_t price) {
        return static_cast<int>(std::min(owned / price, most));
    };
    if (shopItem.pricedInItem && shopItem.priceItemAmount > 0)
        return pays(OwnedByIcon(shopItem.priceItemId), shopItem.priceItemAmount);
    if (shopItem.gemPrice > 0) return pays(player.gems, shopItem.gemPrice);
    if (shopItem.goldPrice > 0) return pays(player.gold, shopItem.goldPrice);
    // Nothing with a price above zero was found, so money sets no limit.
    return most;
}

std::string BulkPurchase::PriceOf(int quantity, const Item &shopItem) {
    // The price is taken as 64 bits so that the product fits: 9999 pieces at 1,000,000 cost
    // 9,999,000,000, too much for an int.
    const auto price = [=](std::int64_t each, const char *currency) {
        return TextFormat::FormatAmountPrecise(each * quantity) + currency;
    };
    if (shopItem.pricedInItem) return price(shopItem.priceItemAmount, "");
    return shopItem.gemPrice > 0 ? price(shopItem.gemPrice, "\nngọc") : price(shopItem.goldPrice, "\nvàng");
}

void BulkPurchase::Start(int quantity, const Ref<Item> &item) {
    if (Jobs::Find<BulkPurchase>()) return NoticeBubble::ShowNotice("Đang mua, vui lòng đợi xong");
    if (ShopPage::BeginPurchase()) Jobs::Start(Make<BulkPurchase>(quantity, item));
}

void BulkPurchase::HearNotice(const std::string &text) {
    const std::string words = Utf8::Lower(text);
    const auto says = [&](const char *reason) { return words.find(reason) != words.npos; };
    // A notice adds one at most, however many of the reasons it contains.
    refused += SaysTooPoor(text) || says("không tìm thấy") || says("hết") || says("đã đầy");
}

Script BulkPurchase::Run() {
    constexpr int one = 0, betweenRequests = 50;
    const int payable = MostPayable(*item);  // when it is nothing, the server says what is missing
    // Someone who wants 50 and can pay for 20 asks for 20. If nothing is payable, the 50 stay, so
    // that a request goes out and the server can answer it.
    const int wanted = payable > 0 ? std::min(quantity, payable) : quantity;
    const auto owned = [this] {
        return CountInBag([this](const ItemTemplate &kind) { return kind.id == item->itemTemplate->id; });
    };
    const int before = owned();
    int sent = 0;
    const auto speaks = [] { return !Silence::IsFelt(); };
    // refused may grow during the waits below, so it is checked before each request. Leaving by
    // break skips the increment, and sent counts only requests that really went out.
    for (; sent < wanted && refused == 0 && ShopPage::IsOpen(); ++sent) {
        if (!co_await Until(speaks, Wait::usual)) break;
        Silence::Begin();
        RequestService::SendBuyItem(ShopPage::AtItsPrice, item->itemTemplate->id, one);
        co_await Pause(betweenRequests);
    }
    // Each request should end as a thing in the bag or as a refusal: with 10 sent, 8 arrived and 2
    // refused, all are accounted for.
    const auto isTold = [&] { return owned() - before + refused >= sent; };
    // Else the player reads about a silent server, or its own words: not everything comes into the bag.
    if (!co_await Until(isTold, Wait::usual) && (!speaks() || owned() == before)) co_return;
    // The bag can change for other reasons meanwhile: using some up could make the difference
    // negative, and finding some could make it larger than what was sent.
    const int bought = std::clamp(owned() - before, 0, sent);
    // Compared with what the player asked for, not with wanted: a purchase cut down to the money
    // at hand is reported as out of means even if all of it arrived.
    const char *outcome = bought == quantity                 ? "Đã mua xong"
                          : wanted < quantity || refused > 0 ? "Hết tài nguyên, đã dừng. Mua được"
                                                             : "Đã dừng. Mua được";
    NoticeBubble::ShowNotice(fmt::format("{} {} {}", outcome, bought, item->itemTemplate->name));
}
