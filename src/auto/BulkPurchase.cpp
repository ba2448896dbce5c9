#include "auto/BulkPurchase.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "actors/Character.h"
#include "actors/items/Item.h"
#include "actors/items/ItemTemplateTable.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/gamepanel/ShopPage.h"
#include "screens/hud/NoticeBubble.h"

namespace {

constexpr int betweenRequests = 50, betweenAnswers = 600, untilAnyAnswer = 5000;  // milliseconds

bool HasIcon(int itemTemplateId, int iconId) {
    const Ref<ItemTemplate> kind = ItemTemplateTable::GetById(itemTemplateId);
    return kind && kind->iconId == iconId;
}

// Of what a price in things is paid with: shops name it by its icon, and some icons mean money.
std::int64_t OwnedByIcon(int iconId) {
    const Character &player = *Character::MyCharacter();
    constexpr int rubies = 861;
    for (const int gold : {76, 188, 189, 190})
        if (HasIcon(gold, iconId)) return player.gold;
    if (HasIcon(rubies, iconId)) return player.rubies;
    std::int64_t owned = 0;
    for (const Ref<Item> &item : player.bagItems)
        if (item && item->itemTemplate && item->itemTemplate->iconId == iconId) owned += item->quantity;
    return owned;
}

}  // namespace

int BulkPurchase::MostPayable(const Item &shopItem) {
    constexpr std::int64_t most = 9999;
    const Character &player = *Character::MyCharacter();
    const auto pays = [=](std::int64_t owned, std::int64_t price) {
        return static_cast<int>(std::min(owned / price, most));
    };
    if (shopItem.pricedInItem && shopItem.priceItemAmount > 0)
        return pays(OwnedByIcon(shopItem.priceItemId), shopItem.priceItemAmount);
    if (shopItem.gemPrice > 0) return pays(player.gems, shopItem.gemPrice);
    if (shopItem.goldPrice > 0) return pays(player.gold, shopItem.goldPrice);
    return most;
}

void BulkPurchase::Start(int quantity, const Ref<Item> &item) {
    if (Jobs::Find<BulkPurchase>()) return NoticeBubble::ShowNotice("Đang mua, vui lòng đợi xong");
    if (ShopPage::BeginPurchase()) Jobs::Start(Make<BulkPurchase>(quantity, item));
}

void BulkPurchase::HearAnswer() {
    if (const Ref<BulkPurchase> job = Jobs::Find<BulkPurchase>()) job->isAnswered = true;
}

void BulkPurchase::HearNotice(const std::string &text) {
    const std::string words = Utf8::Lower(text);
    const auto says = [&](const char *reason) { return words.find(reason) != words.npos; };
    if (!SaysTooPoor(text) && !says("không tìm thấy") && !says("hết") && !says("đã đầy")) return;
    ++refused;
    isAnswered = true;
}

Script BulkPurchase::Run() {
    constexpr int one = 0;
    const int payable = MostPayable(*item);  // when it is nothing, the server says what is missing
    const int wanted = payable > 0 ? std::min(quantity, payable) : quantity;
    int sent = 0;
    for (; sent < wanted && refused == 0 && ShopPage::IsOpen(); ++sent) {
        RequestService::SendBuyItem(ShopPage::AtItsPrice, item->itemTemplate->id, one);
        co_await Pause(betweenRequests);
    }
    const auto answer = [this] { return std::exchange(isAnswered, false); };
    for (int patience = untilAnyAnswer; co_await Until(answer, patience);) patience = betweenAnswers;
    if (Silence::IsFelt()) co_return;  // nobody knows; the player reads about the server
    const int bought = std::max(sent - refused, 0);
    const char *outcome = sent < wanted && refused == 0      ? "Đã dừng. Mua được"
                          : wanted < quantity || refused > 0 ? "Hết tài nguyên, đã dừng. Mua được"
                                                             : "Đã mua xong";
    NoticeBubble::ShowNotice(fmt::format("{} {} {}", outcome, bought, item->itemTemplate->name));
}
