#pragma once

#include <map>

#include "core/Ref.h"
#include "gfx/Box.h"
#include "host/Shapes.h"

class GraphicsContext;
class Skeleton;

// The gift that opens over the screen when something was won: a box bursts, and a card turns over for each
// reward. The window with the rewards says which of them are in view, and writes on the cards.
class SpineVfxManager {
public:
    static void Preload();

    static void PlayOpenGift();  // from its beginning
    static void HideOpenGift();
    static void Step();
    static void SetGiftCell(int index);  // it is in view: its card comes as soon as it may
    static void Hurry();                 // until all cards lie there

    // Not when its files are missing: then whoever wanted it shows what stands still.
    static inline bool isPlaying = false;
    static inline bool firstDone = false;  // the first card has turned, and the others follow

    static void DrawGUI(GraphicsContext &g);                                  // all but the cards
    static bool DrawGiftCell(GraphicsContext &g, int index, const Box &box);  // false: there is no card
    static bool IsOpen(int index);                                            // what was won can be seen
    static bool WasSeen();  // all of it, for a moment at least

private:
    struct GiftCell {
        Ref<Skeleton> card;  // none: its files are missing
        bool isOpen = false;
    };
    static bool IsAllOpen();
    static void SpawnFrontCell();
    static void EndFirst();
    static void SpawnBackCell(int index);
    static void ProbeCard();

    static inline Ref<Skeleton> opening;
    static inline int pace = 1;       // how often all of it moves in a step
    static inline int stepsOpen = 0;  // since the last card turned
    static inline std::map<int, GiftCell> cells;
    static inline host::Rect cardArea;  // of a card in its figure
    static inline int cardsAtOnce = 0;  // that came in this step
};
