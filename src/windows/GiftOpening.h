#pragma once

#include <map>

#include "core/Ref.h"
#include "gfx/Box.h"
#include "host/Shapes.h"

class GraphicsContext;
class Skeleton;

// The gift that opens over the screen when something was won: a box bursts, and a card turns over for each
// reward. The window with the rewards says which of them are in view, and writes on the cards.
class GiftOpening {
public:
    static void Preload();

    static void Begin();
    static void End();
    static void Step();
    static void ShowCard(int index);  // it is in view: its card comes as soon as it may
    static void Hurry();              // until all cards lie there

    // Not when its files are missing: then whoever wanted it shows what stands still.
    static inline bool isPlaying = false;

    static void PaintBox(GraphicsContext &g);                              // all but the cards
    static bool PaintCard(GraphicsContext &g, int index, const Box &box);  // false: there is no card
    static bool IsOpen(int index);                                         // what was won can be seen
    static bool WasSeen();                                                 // all of it, for a moment at least

private:
    struct Card {
        Ref<Skeleton> figure;  // none: its files are missing
        bool isOpen = false;
    };
    static bool IsAllOpen();
    static void TurnFirst();
    static void EndFirst();
    static void Turn(int index);
    static void MeasureCard();

    static inline Ref<Skeleton> opening;
    static inline int pace = 1;       // how often all of it moves in a step
    static inline int stepsOpen = 0;  // since the last card turned
    static inline std::map<int, Card> cards;
    static inline bool isFirstTurned = false;  // the others follow
    static inline host::Rect cardArea;         // of a card in its figure
    static inline int cardsAtOnce = 0;         // that came in this step
};
