#pragma once

#include <array>
#include <vector>

#include "core/Failure.h"

// A vector that throws when an index is out of range: for everything that numbers from a server, a record or
// a file may index.
template <class T>
class Array : public std::vector<T> {
public:
    using std::vector<T>::vector;
    decltype(auto) operator[](long long index) { return std::vector<T>::operator[](Check(index)); }
    decltype(auto) operator[](long long index) const { return std::vector<T>::operator[](Check(index)); }

    int Size() const { return static_cast<int>(this->size()); }
    bool Has(long long index) const { return index >= 0 && index < static_cast<long long>(this->size()); }

private:
    std::size_t Check(long long index) const {
        if (!Has(index)) throw OutOfRange(index, this->size());
        return static_cast<std::size_t>(index);
    }
};

// The same for a table whose size never changes.
template <class T, std::size_t count>
struct Table : std::array<T, count> {
    constexpr T &operator[](long long index) { return std::array<T, count>::operator[](Check(index)); }
    constexpr const T &operator[](long long index) const {
        return std::array<T, count>::operator[](Check(index));
    }

    static constexpr bool Has(long long index) { return index >= 0 && index < static_cast<long long>(count); }

private:
    static constexpr std::size_t Check(long long index) {
        if (!Has(index)) throw OutOfRange(index, count);
        return static_cast<std::size_t>(index);
    }
};
