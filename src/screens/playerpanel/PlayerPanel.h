#pragma once

#include <functional>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "gfx/Box.h"
#include "screens/InputPrompt.h"

class GraphicsContext;
class Image;
class PlayerTab;

// The player's own panel: what they wear and carry, their skills, their clan, their disciple. It is larger
// than the game panel and calls the same operations.
//
// Here stands what all tabs share: the frame, the row of tabs, and where things lie. What a tab shows and
// does is a class of its own: see PlayerTab. Nothing here acts while it is painted.
class PlayerPanel {
public:
    static inline bool isShow = false;

    enum Tab { Bag, Info, Clan, Disciple, TabCount };
    static inline Tab currentTab = Bag;

    static constexpr int key = 'i';  // opens and closes it
    static void Open();              // as the player left it
    static void Close();
    static void WhenClosed(std::function<void()> next);  // at once if it is
    static void ChooseTab(Tab tab);                      // also the one that is shown: back to its beginning

    // A row in GameWindows.
    static void LoadImages();
    static void Update();  // each step in which nothing lies over it
    static void Paint(GraphicsContext &g);
    static int Part();

    // Where things lie, in logical pixels. The clan's tab has both halves to itself.
    static Box Whole();
    static Box Body();   // inside the frame, below the tabs
    static Box Left();   // the figure, or a box about one thing
    static Box Right();  // cells or rows, below two buttons that choose between them

    static Box BelowFigure();  // a strip at the left half's end

    // Something to type. The prompt lies over the panel until it is answered.
    static void Ask(const InputPrompt::Question &question, InputPrompt::Answer answer);

    // Two buttons over the right half. True: the player tapped the other one.
    struct Halves {
        std::string first, second;
    };
    static bool TakeHalfTap(int &chosen);
    static void PaintHalves(GraphicsContext &g, const Halves &captions, int chosen);

    static void PaintRightGround(GraphicsContext &g);
    static void PaintTitle(GraphicsContext &g, const std::string &title, const Box &area);  // over a list
    static void PaintCross(GraphicsContext &g, const Box &area);                            // closes a box

    static Ref<Image> Load(const std::string &name);  // "btnItem": the panel's own art

private:
    static PlayerTab &Body(Tab tab);
    static Box PlaceOf(Tab tab);
    static Box HalfButton(int index);
    static Box CloseButton();
    static void PaintFrame(GraphicsContext &g);
    static void PaintTabs(GraphicsContext &g);

    static inline std::function<void()> whenClosed;
    static inline Ref<InputPrompt> prompt;
    static inline Ref<Image> size, closeImage, beach, rightGround;
    static inline Ref<Image> leftCorner, rightCorner, icicles, lowerEdge;  // of ice, on the frame
    static inline Table<Ref<Image>, 2> tabImages{}, halfImages{};          // at rest, chosen
};
