#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

class Item;

// Buys many of a thing, one request after the other, until there are enough or the server refuses one.
class BulkPurchase {
public:
    static void Start(int quantity, const Ref<Item> &item);
    static void Update();      // once a step
    static void HearAnswer();  // something was bought; the server may be far
    static void HearRefusal(const std::string &text);

private:
    static void End();

    static inline Ref<Item> item;  // none: nothing is being bought
    static inline int left = 0, sent = 0, refused = 0;
    static inline std::int64_t nextTime = 0;
};
