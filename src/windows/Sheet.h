#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "core/Ref.h"
#include "gfx/Box.h"

class BitmapFont;
class GraphicsContext;
class Image;
class ScrollList;

// The large windows are drawn on a sheet of 1920 by 1080 units, which is fitted into the screen. Whoever
// draws or looks for the pointer here says where in units of the sheet.
class Sheet {
public:
    static constexpr int width = 1920, height = 1080;
    using Box = ::Box;

    // Logical pixels of the screen.
    static int X(float x);
    static int Y(float y);
    static int Length(float length);
    static Box OnScreen(const Box &box);  // from edge to edge: what touches on the sheet does so there
    static int Units(int pixels);         // the other way round

    static Ref<Image> Load(const std::string &path);  // "/PhucLoi/button_dd"
    static void Draw(GraphicsContext &g, const Ref<Image> &image,
                     const Box &box);  // stretched; heeds the clip
    // Without the image a plain box stands there.
    static void Draw(GraphicsContext &g, const Ref<Image> &image, int plainColour, const Box &box);
    static void Fill(GraphicsContext &g, int rgb, const Box &box);
    static void Clip(GraphicsContext &g, const Box &box);
    static void ClipWithin(GraphicsContext &g, const Box &box, const Box &outer);

    static int LineHeight();                                    // units between lines of a text
    static int TopAcross(const BitmapFont &font, int middleY);  // of a line, in logical pixels

    // One line: its top, or its middle, lies at y. It is shortened where it would be wider than `room`.
    static void Write(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text, int x, int y,
                      int align);
    static void WriteAcross(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text, int x,
                            int middleY, int align, int room = width);
    static void WriteInMiddle(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text,
                              const Box &box, int room = width);
    static void WriteTitle(GraphicsContext &g, std::string_view text, int x, int y,
                           int room = width);  // its middle at x
    static void WriteTitleAcross(GraphicsContext &g, std::string_view text, const Box &box);  // in its middle
    static void WriteTitleAcross(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text,
                                 const Box &box);

    // The icon of an item, or of anything else that has one, in the middle of a cell.
    static void DrawIcon(GraphicsContext &g, int iconId, const Box &cell);

    static bool IsUnderPointer(const Box &box);  // whatever it does there
    static bool IsTapped(const Box &box);        // let go there, and not at the end of a drag

    // The close mark of a window or a box in it was tapped, a place outside it, or the key that closes.
    static bool IsLeft(const Box &window, const Box &closeMark);
    static bool IsLeft() { return IsLeft({}, {}); }  // by any tap

    // A list that is dragged in this box, up and down or sideways, with so many units of content.
    static void SetUp(ScrollList &list, const Box &box, int contentLength, bool isVertical = true);
    static int Scrolled(const ScrollList &list);  // units
    // As ScrollList::TakeTap, with places in units.
    static int TakeTap(ScrollList &list, int rows, const std::function<std::int64_t(int row)> &subject,
                       const std::function<Box(int row)> &place);
    static void PaintSlider(GraphicsContext &g, const ScrollList &list, const Box &track,
                            const Ref<Image> &trackImage,
                            const Ref<Image> &thumbImage);       // where it stands; no thumb when all is seen
    static void DragSlider(ScrollList &list, const Box &track);  // once a step, before the list is touched

private:
    static Box ThumbOf(const ScrollList &list, const Box &track);
};
