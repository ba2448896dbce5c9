#pragma once

#include <functional>
#include <string>

#include "core/Array.h"
#include "ui/ActionListener.h"

class GraphicsContext;
class Image;

// A button: a soft key, a button of a dialog or panel, an entry of the command menu. It has a caption or an
// image, and does what it was given: a function, which holds what it is about. Where a server or a screen's
// own table numbers what can be done, it has an action instead, which its listener performs.
class Command : public virtual Object {
public:
    Command();
    Command(std::string caption, std::function<void()> work);
    Command(std::string caption, WeakRef<ActionListener> listener, int actionId, Parameter parameter = {});
    Command(std::string caption, WeakRef<ActionListener> listener, int actionId, Parameter parameter, int x,
            int y);

    void SetWideStyle();
    void SetSmallStyle();

    // Captions from outside can need more than the standard width.
    static int WidthFor(const std::string &caption);
    void Widen(int bodyWidth);                                 // and cuts the caption if that isn't enough
    static std::string Shortened(const std::string &caption);  // to what a wide button holds

    void SetImages(const Ref<Image> &normal, const Ref<Image> &pressed);  // takes taps on them

    void Paint(GraphicsContext &g) const;
    bool IsTapped();
    void Perform();

    // Otherwise only its key performs it.
    bool IsVisible() const { return image || !caption.empty(); }

    // On screen at its own place, rather than in the soft-key bar.
    bool IsPlaced() const { return y > 0 && x >= 0; }

    std::string caption;
    Array<std::string> captionLines;  // wrapped by the command menu
    std::function<void()> work;
    WeakRef<ActionListener> listener;
    int actionId = 0;
    Parameter parameter;
    bool soundOn = true;
    Ref<Image> image, pressedImage;
    int flareOffset = 0;
    int x = 0, y = 0, width, height;  // the place that takes taps
    int captionOffset = 0;
    bool isPressed = false;

    static constexpr int standardWidth = 76;  // as painted; it takes taps on `width`
    enum class Style { Standard, Wide, Small };
    Style style = Style::Standard;

    // Left end, middle piece and right end, normal and pressed: loaded by the canvas.
    static inline Table<Ref<Image>, 3> normalImages{}, pressedImages{};
    static inline Ref<Image> flareImage;  // marks a pressed button that has only one picture, and much else

private:
    void PaintBody(GraphicsContext &g) const;
    void PaintImage(GraphicsContext &g) const;
};
