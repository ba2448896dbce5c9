#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "host/Shapes.h"

namespace host {

// The texts of the last picture and where they stand, for whoever plays without eyes: plays and tests.
// Nothing is written down until one of them watches.
class Labels {
public:
    static void Watch();  // from the next picture on

    // The middle of the label with this text, in its pixels. Otherwise the text may be a part of one, or
    // go on in those that were drawn next, as wrapped lines do. Of several the one that was drawn last is
    // meant: it lies on top.
    static std::optional<Point> Find(std::string_view text);

    static std::string All();  // in the order in which they were drawn, a line each

private:
    friend class Painter;
    friend class Renderer;

    static void BeginPicture(int width, int height);
    static void Add(std::string_view text, const Rect &area, const Rect &clip);
    static void ShowPicture();

    static inline bool isWatched = false;
};

}  // namespace host
