#pragma once

#include <string>

#include "auto/BossSighting.h"
#include "core/Array.h"
#include "core/Ref.h"

class BitmapFont;
class Character;
class GraphicsContext;

// What the automation writes over the map: where the player is and how they fare, what plays by itself, who
// is about, and which bosses were seen. All of it is written anew a few times a second, and only shown while
// it is painted. It keeps clear of what the game itself has there.
class InfoPanel {
public:
    // Turned by Switches.
    static inline bool showsPeople = true, showsStats = false;
    static inline bool showsSightings = true, showsWayToBosses = false;

    static void Update();      // once a step
    static void TakePlaces();  // what doesn't make way
    static void PlaceDisciple();
    static void PlaceMiddle();
    static void Paint(GraphicsContext &g);
    static void ShowFirstPeople() { peoplePassed = 0; }  // on a new map
    static bool Tap();  // turns what stands in a line, or aims at who does; true: it was for one

    struct Line {
        std::string text;
        int x, y, align;
        Ref<BitmapFont> font;
    };
    static void PaintLine(GraphicsContext &g, const Line &line);  // to be read over anything

private:
    class Column;
    static bool IsHidden();
    static void WriteHeader();
    static void WriteSwitches();
    static void WriteDisciple();
    static void WriteMiddle();
    static void WriteTarget(Column &column);
    static void WriteConditions(Column &column);
    static inline Array<Line> lines;

    struct Person {
        WeakRef<Character> who;
        std::string text;
        int y;
        Ref<BitmapFont> font;
        std::int64_t since;  // when they came to this row
    };
    static void ListPeople();
    static Box PersonArea(int y);
    static bool AreListsTouched();
    static void PaintPeople(GraphicsContext &g);
    static void AimAt(const Ref<Character> &person);
    static inline Array<Person> people;
    static inline Array<BossSighting> sightings;  // that have room
    static inline int peopleWidth = 0;
    static inline Box headerPlace, disciplePlace, middlePlace;
    static inline Array<Box> listPlaces;
    static inline int moreY = 0;         // there are more than have room; 0: no
    static inline int peoplePassed = 0;  // by taps that asked for the others
};
