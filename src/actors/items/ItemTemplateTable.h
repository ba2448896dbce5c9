#pragma once

#include <cstdint>

#include "actors/items/ItemTemplate.h"
#include "core/ObjectMap.h"

// Every kind of item that the server has told of.
class ItemTemplateTable {
public:
    static Ref<ItemTemplate> GetById(int id) { return templates.Get(static_cast<std::int16_t>(id)); }
    static void Clear() { templates.Clear(); }
    static void Put(const Ref<ItemTemplate> &item) { templates.Put(item->id, item); }

private:
    static inline ObjectMap<std::int16_t, Ref<ItemTemplate>> templates;
};
