#pragma once

#include <string>

class Item;
class ItemOption;

// What panels write of a thing.
class ItemText {
public:
    static std::string NameOf(const Item &item);      // with its level: "Áo chàm [+3]"
    static inline bool itemIdsShown = true;           // before the name: a switch of the automation
    static std::string Of(const ItemOption &option);  // nothing for one that shows in another way

    // Its options, what it asks for and its description, in the marks that boxes of text read.
    static std::string WhatItDoes(const Item &item);

    // All about it, in the marks that boxes of text read. The lines above the separator leave room for an
    // icon at their left.
    static std::string Details(const Item &item);
};
