#pragma once

#include <ctime>
#include <string>
#include <vector>

namespace practice {

class Payload;

// What lies in one slot of a bag.
struct Item {
    static constexpr int none = -1;

    int kind = none;  // see ItemKinds()
    int quantity = 1;

    struct Option {  // "Tấn công +5"
        int id, value;
        bool operator==(const Option &) const = default;
    };
    std::vector<Option> options;
    std::time_t sentAt = 0;  // when it came by mail
    bool wasKept = false;    // there, because the bag was full

    bool IsThere() const { return kind != none; }
    bool operator==(const Item &) const = default;
};

Item NewItem(int kind, int quantity = 1);  // with what each one of its kind has

// On the market.
struct Listing {
    static constexpr int inBag = 20'000;  // and on: what could be offered. No number is a place in the bag
    int id, seller;
    Item item;
    enum State { InBag, ForSale, Sold } state;
    int gold = none, gems = none;  // the price
    static constexpr int none = -1;
};

using Bag = std::vector<Item>;
bool JoinOthers(const Item &item, Bag &bag);  // false when it isn't stacked, or there are none

// The same everywhere: on the body, in the bag, in the chest.
void Write(Payload &payload, const Item &item);
void Write(Payload &payload, const Bag &bag);  // with the number of its slots

// What a thing does, for who wins it to read: "Tấn công +5".
std::string InWords(const Item::Option &option);
struct Promise {
    int kind;
};
void Write(Payload &payload, Promise promise);

}  // namespace practice
