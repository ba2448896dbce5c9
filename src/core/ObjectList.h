#pragma once

#include <algorithm>
#include <vector>

#include "core/Failure.h"
#include "core/Ref.h"

// The growing list that nearly every class keeps: actors, commands, rows, notices. Forgiving at its edges, so
// that callers rarely check an index: what isn't there is an empty T, and can't be removed.
template <class T>
class ObjectList : public virtual Object {
public:
    ObjectList() = default;
    ObjectList(std::initializer_list<T> elements) : elements(elements) {}

    int Size() const { return static_cast<int>(elements.size()); }
    bool IsEmpty() const { return elements.empty(); }

    Handed<T> ElementAt(int index) const { return Has(index) ? elements[index] : None(); }
    Handed<T> FirstElement() const { return elements[Existing(0)]; }
    Handed<T> LastElement() const { return elements[Existing(Size() - 1)]; }

    void AddElement(T element) { elements.push_back(std::move(element)); }
    void InsertElementAt(T element, int index) {
        if (index != Size()) Existing(index);
        elements.insert(elements.begin() + index, std::move(element));
    }
    void SetElementAt(T element, int index) {
        if (Has(index)) elements[index] = std::move(element);
    }
    void RemoveElementAt(int index) {
        if (!Has(index)) return;
        [[maybe_unused]] T removed = std::move(elements[index]);  // its end may change this very list
        elements.erase(elements.begin() + index);
    }
    void RemoveElement(const T &element) { RemoveElementAt(IndexOf(element)); }
    void RemoveAllElements() { std::exchange(elements, {}); }  // their ends may, too
    bool Contains(const T &element) const { return IndexOf(element) >= 0; }

    // Only where nothing that is called can change the list; walk it by index elsewhere.
    auto begin() const { return elements.begin(); }
    auto end() const { return elements.end(); }

private:
    static const T &None() {
        static const T none{};
        return none;
    }
    bool Has(int index) const { return index >= 0 && index < Size(); }
    int Existing(int index) const {
        if (!Has(index)) throw OutOfRange(index, elements.size());
        return index;
    }
    int IndexOf(const T &element) const {
        auto found = std::find(elements.begin(), elements.end(), element);
        return found == elements.end() ? -1 : static_cast<int>(found - elements.begin());
    }

    std::vector<T> elements;
};
