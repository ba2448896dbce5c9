#pragma once

#include <unordered_map>

#include "core/Ref.h"

// Looks things up by id or name. What isn't there is an empty Value.
template <class Key, class Value>
class ObjectMap : public virtual Object {
public:
    Handed<Value> Get(const Key &key) const {
        static const Value none{};
        auto found = entries.find(key);
        return found == entries.end() ? none : found->second;
    }
    bool ContainsKey(const Key &key) const { return entries.contains(key); }
    void Put(const Key &key, Value value) { entries.insert_or_assign(key, std::move(value)); }
    void Remove(const Key &key) { entries.extract(key); }  // its end may change this very map
    int Size() const { return static_cast<int>(entries.size()); }
    void Clear() { std::exchange(entries, {}); }  // so may theirs

    const std::unordered_map<Key, Value> &Entries() const { return entries; }

private:
    std::unordered_map<Key, Value> entries;
};
