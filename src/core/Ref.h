#pragma once

#include <atomic>
#include <cstddef>
#include <type_traits>
#include <utility>

#include "core/Failure.h"

template <class T>
class Ref;
template <class T>
class WeakRef;

// Base of everything in the game that several others know: characters, images, commands, screens.
// Made with Make<T>(...), held with Ref<T>, looked at with WeakRef<T>. Since the object counts itself, it may
// hand out references to itself at any time, also while it is being made.
//
// Always derive with `public virtual Object`: a screen is a listener too, and must still be one object.
class Object {
public:
    Object() = default;
    Object(const Object &) {}
    Object &operator=(const Object &) { return *this; }
    virtual ~Object() {
        if (tag) {
            tag->alive = false;
            tag->Release();
        }
    }

private:
    template <class T>
    friend class Ref;
    template <class T>
    friend class WeakRef;

    // Outlives the object for as long as somebody still looks for it. Main thread only, as all looking is.
    struct Tag {
        bool alive = true;
        int holders = 1;
        void Release() {
            if (--holders == 0) delete this;
        }
    };

    Tag *FindTag() {
        if (!tag) tag = new Tag;
        return tag;
    }

    void Hold() const { holders.fetch_add(1, std::memory_order_relaxed); }
    void Release() const {
        if (holders.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
    }

    mutable std::atomic<int> holders{1};  // whoever made it
    Tag *tag = nullptr;
};

// A shared reference. Using an empty one throws, so that a missing object ends what needed it, not the game.
// A forward declaration of T is enough to hold, copy and drop one.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T *object) : object(object), counter(object) {
        if (counter) counter->Hold();
    }
    Ref(const Ref &other) : object(other.object), counter(other.counter) {
        if (counter) counter->Hold();
    }
    Ref(Ref &&other) noexcept
        : object(std::exchange(other.object, nullptr)), counter(std::exchange(other.counter, nullptr)) {}
    template <class Derived>
    requires(!std::is_same_v<Derived, T> && std::is_convertible_v<Derived *, T *>)
        Ref(const Ref<Derived> &other)
        : Ref(static_cast<T *>(other.Get())) {}
    ~Ref() {
        if (counter) counter->Release();
    }

    Ref &operator=(Ref other) noexcept {
        std::swap(object, other.object);
        std::swap(counter, other.counter);
        return *this;
    }

    T *operator->() const { return &**this; }
    T &operator*() const {
        if (!object) throw EmptyReference();
        return *object;
    }
    T *Get() const { return object; }
    explicit operator bool() const { return object != nullptr; }

    // The same object as one of its derived classes; empty when it isn't one.
    template <class Derived>
    Ref<Derived> As() const {
        return Ref<Derived>(dynamic_cast<Derived *>(object));
    }

    template <class Other>
    friend bool operator==(const Ref &left, const Ref<Other> &right) {
        return left.Get() == right.Get();
    }
    friend bool operator==(const Ref &left, std::nullptr_t) { return !left.object; }

private:
    template <class Made, class... Arguments>
    friend Ref<Made> Make(Arguments &&...arguments);

    T *object = nullptr;
    const Object *counter = nullptr;
};

template <class T, class... Arguments>
Ref<T> Make(Arguments &&...arguments) {
    Ref<T> made;
    made.object = new T(std::forward<Arguments>(arguments)...);
    made.counter = made.object;
    return made;
}

// Looks at an object without keeping it: focus, owner, target, last attacker. Main thread only.
template <class T>
class WeakRef {
public:
    WeakRef() = default;
    WeakRef(std::nullptr_t) {}
    WeakRef(T *object) : object(object), tag(object ? static_cast<Object *>(object)->FindTag() : nullptr) {
        if (tag) ++tag->holders;
    }
    WeakRef(const WeakRef &other) : object(other.object), tag(other.tag) {
        if (tag) ++tag->holders;
    }
    WeakRef(WeakRef &&other) noexcept
        : object(std::exchange(other.object, nullptr)), tag(std::exchange(other.tag, nullptr)) {}
    template <class Derived>
    requires std::is_convertible_v<Derived *, T *> WeakRef(const Ref<Derived> &object)
        : WeakRef(static_cast<T *>(object.Get())) {}
    ~WeakRef() {
        if (tag) tag->Release();
    }

    WeakRef &operator=(WeakRef other) noexcept {
        std::swap(object, other.object);
        std::swap(tag, other.tag);
        return *this;
    }

    // Empty when the object is gone.
    Ref<T> Lock() const { return Ref<T>(Find()); }
    Ref<T> operator->() const { return Lock(); }
    explicit operator bool() const { return Find() != nullptr; }

    template <class Other>
    friend bool operator==(const WeakRef &left, const Ref<Other> &right) {
        return left.Find() == right.Get();
    }
    friend bool operator==(const WeakRef &left, std::nullptr_t) { return !left.Find(); }

private:
    T *Find() const { return tag && tag->alive ? object : nullptr; }

    T *object = nullptr;
    Object::Tag *tag = nullptr;
};

// How a container hands out what it holds. References and numbers come by value, so that an object lives
// while it is used, even if that takes it out of the container.
template <class T>
using Handed = std::conditional_t<(sizeof(T) <= sizeof(Ref<Object>)), T, const T &>;
