/*
 * Covers what Ref, WeakRef and the containers promise when something is empty, out of range or
 * released while in use. Objects are counted through the shared virtual base Object, so references
 * to different bases of one object keep the same object alive. Misuse ends in an exception that
 * can be caught, not in undefined behaviour.
 */
#include <gtest/gtest.h>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "core/ObjectMap.h"
#include "core/Ref.h"

namespace {

struct Listener : virtual Object {
    virtual int Answer() = 0;
};

struct Screen : virtual Object {
    // Taken from this while the object is still being built, before any Ref holds it.
    WeakRef<Screen> self = this;
};

struct Panel : Screen, Listener {
    static inline int alive = 0;
    Panel() {
        ++alive;
        // The count goes up to one and back to zero inside the constructor, which must not delete
        // the half-built panel.
        Ref<Listener> borrowed = this;  // handed out and given back before anybody holds the panel
    }
    ~Panel() override { --alive; }
    int Answer() override { return 42; }
};

TEST(Ref, KeepsLooksAndThrows) {
    Ref<Listener> listener = Make<Panel>();
    WeakRef<Listener> looking = listener;
    Ref<Screen> screen = listener.As<Screen>();
    EXPECT_EQ(screen->self.Lock(), listener.As<Panel>());
    EXPECT_EQ(looking->Answer(), 42);

    listener = nullptr;
    // The other Ref, to another base, still holds the panel.
    EXPECT_EQ(Panel::alive, 1);
    screen = nullptr;
    EXPECT_EQ(Panel::alive, 0);
    EXPECT_FALSE(looking);
    EXPECT_THROW(looking->Answer(), EmptyReference);
    EXPECT_THROW(screen->self, EmptyReference);
}

TEST(ObjectList, ForgivesAtItsEdges) {
    ObjectList<int> list{1, 2, 3, 2};
    EXPECT_EQ(list.ElementAt(-1), 0);
    EXPECT_EQ(list.ElementAt(4), 0);
    list.RemoveElementAt(4);
    list.SetElementAt(9, -1);
    // Removes only the first 2, leaving 1, 3, 2. The next insert, at 3, is at the very end and so
    // appends the 4; index 5 would leave a gap and throws.
    list.RemoveElement(2);
    list.InsertElementAt(4, 3);
    EXPECT_THROW(list.InsertElementAt(5, 5), OutOfRange);
    EXPECT_EQ(std::vector<int>(list.begin(), list.end()), (std::vector<int>{1, 3, 2, 4}));
    list.RemoveAllElements();
    EXPECT_THROW(list.FirstElement(), OutOfRange);
    EXPECT_THROW(list.LastElement(), OutOfRange);
}

// An actor's own update may take it out of the list that is being walked.
TEST(Containers, KeepWhatIsInUse) {
    struct Actor : virtual Object {
        int value = 42;
        int RemoveFrom(ObjectList<Ref<Actor>> &list, ObjectMap<int, Ref<Actor>> &map) {
            // This lets go of the references in both containers while the method is still running.
            // Reading value afterwards works only if the calling expression itself holds the
            // actor.
            list.RemoveAllElements();
            map.Clear();
            return value;
        }
    };
    ObjectList<Ref<Actor>> list{Make<Actor>()};
    ObjectMap<int, Ref<Actor>> map;
    EXPECT_EQ(list.ElementAt(0)->RemoveFrom(list, map), 42);
    map.Put(1, Make<Actor>());
    EXPECT_EQ(map.Get(1)->RemoveFrom(list, map), 42);
}

TEST(Containers, RefuseNumbersFromOutside) {
    Array<int> array{1, 2};
    Table<int, 3> table{1, 2, 3};
    EXPECT_EQ(array[1] + table[2], 5);
    EXPECT_THROW(array[2], OutOfRange);
    EXPECT_THROW(array[-1], OutOfRange);
    EXPECT_THROW(table[3], OutOfRange);
    EXPECT_THROW(Divide(1, 0), DivisionByZero);
    // The true result, 2147483648, doesn't fit, and plain division would be undefined; Divide
    // wraps round.
    EXPECT_EQ(Divide(INT32_MIN, -1), INT32_MIN);
}

}  // namespace
