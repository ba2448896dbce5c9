#include "auto/BulkPurchase.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/items/Item.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "screens/NoticeBubble.h"

namespace {

constexpr int betweenRequests = 50, betweenAnswers = 600, untilAnyAnswer = 5000;  // milliseconds

void Notify(const std::string &text) {
    NoticeBubble::noticeBubble->AddNotice(text, 0);
}

}  // namespace

static const OnLeavingGame leaving([] { BulkPurchase::Start(0, nullptr); });

void BulkPurchase::Start(int quantity, const Ref<Item> &newItem) {
    if (item && newItem) return Notify("Đang mua, vui lòng đợi xong");
    item = newItem;
    left = quantity;
    sent = refused = 0;
    nextTime = GameTime::now;
}

void BulkPurchase::Update() {
    if (!item || GameTime::now < nextTime) return;
    if (left <= 0) return End();
    enum Way { forGold, forGems, forOthers = 3 };
    const Way way = item->pricedInItem || item->goldPrice + item->gemPrice <= 0 ? forOthers
                    : item->goldPrice > 0                                       ? forGold
                                                                                : forGems;
    RequestService::SendBuyItem(way, item->itemTemplate->id, 1);
    ++sent;
    --left;
    nextTime = GameTime::now + (left > 0 ? betweenRequests : untilAnyAnswer);
}

void BulkPurchase::HearAnswer() {
    if (left == 0) nextTime = GameTime::now + betweenAnswers;
}

void BulkPurchase::HearRefusal(const std::string &text) {
    const std::string words = Utf8::Lower(text);
    const auto says = [&](const char *reason) { return words.find(reason) != words.npos; };
    if (!item ||
        !(says("không đủ") || says("không có đủ") || says("không tìm thấy") || says("hết") || says("đã đầy")))
        return;
    ++refused;
    left = 0;
    HearAnswer();
}

void BulkPurchase::End() {
    const int bought = std::max(sent - refused, 0);
    Notify(fmt::format("{} {} {}", refused > 0 ? "Hết tài nguyên, đã dừng. Mua được" : "Đã mua xong", bought,
                       item->itemTemplate->name));
    item = nullptr;
}
