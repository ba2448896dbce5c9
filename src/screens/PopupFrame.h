#pragma once

#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "gfx/Box.h"

class Command;
class GraphicsContext;
class Image;
class TaskRecord;

// The rounded box behind popups, prompts and menus; and, as an object, a caption that floats over a place of
// the map and can be made to call the player there.
class PopupFrame : public virtual Object {
public:
    static void LoadImages();

    // Plain boxes are filled with `colour`; tiled ones are cut from the popup strip, and 1 means the selected
    // look.
    static void PaintPopupBox(GraphicsContext &g, int x, int y, int width, int height, int colour,
                              bool tiled);

    PopupFrame(const std::string &text, int x, int y);
    void SetLines(const Array<std::string> &newLines, int x, int y);
    void SetHighlightCountdown(int steps) { highlightCountdown = steps; }
    void Update();
    bool IsSeen() const;  // what isn't takes no tap
    void Paint(GraphicsContext &g) const;

    static void AddPopup(Ref<PopupFrame> popup) { popups.AddElement(std::move(popup)); }
    static void UpdateAll();
    static void PaintAll(GraphicsContext &g);
    static inline ObjectList<Ref<PopupFrame>> popups;

    int width = 0;
    Array<std::string> lines;
    Box place;            // on the map
    Box box;              // where it is painted and takes taps: it makes way for what lies over the game
    bool guided = false;  // shown only as the quest allows
    Ref<Command> command;
    bool shown = true, hidden = false;

private:
    static void PaintPlainBox(GraphicsContext &g, int x, int y, int width, int height, int colour);
    static void PaintTiledBox(GraphicsContext &g, int x, int y, int width, int height, bool isSelected);
    static void PaintBackground(GraphicsContext &g, int x, int y, int width, int height, bool highlighted);
    void Place(int x, int y);  // above this place of the map
    void FollowTask(const Ref<TaskRecord> &task);

    int guideTicks = 0, highlightCountdown = 0;

    static inline Ref<Image> cornerImage;
    static inline Table<Ref<Image>, 2> popupImages{};  // normal and selected
};
