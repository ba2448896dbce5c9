#pragma once

#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "gfx/Box.h"

class GraphicsContext;

// What the server writes across the game: the line that runs along the bottom, and the text at the top.
class ServerTexts {
public:
    static void AddRunningNotice(const std::string &text);  // "!" in front: important
    static void StepRunningNotice();
    static void PaintRunningNotice(GraphicsContext &g);
    static inline ObjectList<std::string> runningNotices;
    static inline bool noticeActive = false;

    static void SetTopText(const std::string &text);
    static void PlaceTopText();
    static void PaintTopText(GraphicsContext &g);

    static void Reset();

private:
    static inline int noticeScrollX = 0, noticeWidth = 0;
    static inline std::string topText;
    static inline Array<std::string> topTextLines;
    static inline Box topTextPlace;
};
