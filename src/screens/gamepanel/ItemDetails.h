#pragma once

#include <string>

#include "core/Ref.h"

class GamePanel;
class Item;
class ItemOption;

// What the panels write of a thing: its name in the lists, and all about it in the box beside its commands.
class ItemDetails {
public:
    // After the menu has opened: the box stands on it.
    static void Show(GamePanel &panel, const Ref<Item> &item);

    static std::string NameOf(const Item &item);          // with its level: "Áo chàm [+3]"
    static std::string TextOf(const ItemOption &option);  // nothing for one that shows in another way
};
