#pragma once

#include "auto/Job.h"

class Item;

// Buys many of a thing, one request after the other, until there are enough, the server refuses one or the
// player leaves the shop.
class BulkPurchase : public Job {
public:
    BulkPurchase(int quantity, const Ref<Item> &item) : quantity(quantity), item(item) {}

    static void Start(int quantity, const Ref<Item> &item);
    static int MostPayable(const Item &shopItem);  // what the player's money is enough for, up to 9999
    static std::string PriceOf(int quantity, const Item &shopItem);  // in what it is paid with: "600\nngọc"

protected:
    Script Run() override;
    void HearNotice(const std::string &text) override;

private:
    const int quantity;
    const Ref<Item> item;
    int refused = 0;
};
