#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "gfx/Box.h"

class GraphicsContext;

// What the server writes across the game: the line that runs along the bottom, the text at the top, the
// number that is drawn digit by digit.
class ServerTexts {
public:
    static void AddRunningNotice(const std::string &text);  // "!" in front: important
    static inline ObjectList<std::string> runningNotices;
    static inline bool noticeActive = false;

    static void SetTopText(const std::string &text);
    static void PlaceTopText();

    static void SetupTextEffect(const std::string &digits, const std::string &notice);

    static void Update();
    static void PaintRunningNotice(GraphicsContext &g);
    static void PaintTopText(GraphicsContext &g);
    static void Reset();

private:
    static void UpdateRunningNotice();
    static void UpdateDigitRoll();
    static void ShowRoll();

    static inline int noticeScrollX = 0, noticeWidth = 0;
    static inline std::string topText;
    static inline Array<std::string> topTextLines;
    static inline Box topTextPlace;

    struct Digit {
        int value = 0, shown = 0, speed = 1, ticks = 0, boost = 0;  // speed -1: it stands
    };
    static inline Array<Digit> roll;
    static inline int rollIndex = 0, rollCountdown = 0, rollSeconds = 0;
    static inline std::int64_t rollSecondStart = 0;
    static inline std::string rollNotice;
};
