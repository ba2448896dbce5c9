#pragma once

#include "core/Array.h"
#include "core/ObjectList.h"

class Command;
class GraphicsContext;
class Image;

// The one popup menu: a strip of square buttons that slides up from the bottom, scrolls sideways and performs
// the chosen command after it has slid away.
class CommandMenu : public virtual Object {
public:
    CommandMenu();
    static void LoadButtonImages();

    void Open(const ObjectList<Ref<Command>> &commands);
    void OpenAt(const ObjectList<Ref<Command>> &commands, int x, int y);
    void OpenFromServer(const ObjectList<Ref<Command>> &commands);  // such a menu can't be cancelled
    void UpdateAnimation();
    void UpdateKeys();
    void Paint(GraphicsContext &g);
    void CloseAndPerform();
    void PerformSelected();
    bool IsSliding() const;

    bool isOpen = false;
    int selectedIndex = -1;
    int x = 0, y = 0, visibleWidth = 0;
    int slideTick = 0;

private:
    static inline Ref<Image> buttonImage, selectedButtonImage;
};
