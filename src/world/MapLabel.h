#pragma once

#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "gfx/Box.h"

class Command;
class GraphicsContext;
class TaskRecord;

// A caption that floats over a place of the map and can be made to call the player there.
class MapLabel : public virtual Object {
public:
    MapLabel(const std::string &text, int x, int y);
    void SetLines(const Array<std::string> &newLines, int x, int y);
    void SetHighlightCountdown(int steps) { highlightCountdown = steps; }
    void Update();
    bool IsSeen() const;  // what isn't takes no tap
    void Paint(GraphicsContext &g) const;

    static void Add(Ref<MapLabel> label) { labels.AddElement(std::move(label)); }
    static void UpdateAll();
    static void PaintAll(GraphicsContext &g);
    static inline ObjectList<Ref<MapLabel>> labels;
    static inline bool areHidden = false;  // while somebody's words are read

    int width = 0;
    Array<std::string> lines;
    Box place;            // on the map
    Box box;              // where it is painted and takes taps: it makes way for what lies over the game
    bool guided = false;  // shown only as the quest allows
    Ref<Command> command;
    bool shown = true, hidden = false;

private:
    void Place(int x, int y);  // above this place of the map
    void FollowTask(const Ref<TaskRecord> &task);

    int guideTicks = 0, highlightCountdown = 0;
};
