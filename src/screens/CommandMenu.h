#pragma once

#include "core/Array.h"
#include "core/ObjectList.h"
#include "gfx/Box.h"

class Command;
class GraphicsContext;
class Image;
class ScrollList;

// The one popup menu: a strip of square buttons that slides up from the bottom, scrolls sideways and performs
// the chosen command after it has slid away again. While it is open it takes all keys and taps.
class CommandMenu : public virtual Object {
public:
    static inline Ref<CommandMenu> instance;
    static void LoadButtonImages();

    void Open(const ObjectList<Ref<Command>> &newCommands);
    void OpenAt(const ObjectList<Ref<Command>> &newCommands, int newX, int newY);
    void MoveTo(int newY);                  // to make room above it
    void KeepOpen() { mustChoose = true; }  // it can't be cancelled

    void UpdateAnimation();
    void UpdateKeys();
    void Paint(GraphicsContext &g) const;

    void Drop();  // at once, and what was said with it: something else has come
    void CloseAndPerform();
    void PerformSelected();
    bool IsSliding() const;
    bool HasChosen() const { return performCountdown > 0 || performOnClose; }  // and will do it

    Ref<ScrollList> Strip() const { return strip; }  // a new one for each opening
    Box Area() const;                                // a tap beside it closes the menu
    bool isOpen = false;
    int selectedIndex = -1;
    int x = 0, y = 0;
    int slideTick = 0;  // steps since the slide began, 0 when the strip stands
    static constexpr int itemSize = 60;

private:
    void HandleKeys();
    void HandlePointer();
    bool HasArrivedAtPointer() const;
    void TouchStrip();
    void Select(int index);
    void Cancel();

    ObjectList<Ref<Command>> commands;
    bool mustChoose = false;

    // Closing: what happens when the strip is gone.
    bool isClosing = false, performOnClose = false, cancelOnClose = false;
    int performCountdown = 0;

    Array<int> itemY;
    Ref<ScrollList> strip;

    static inline Ref<Image> buttonImage, selectedButtonImage;
};
