#pragma once

#include <string>
#include <string_view>

#include "core/Ref.h"
#include "windows/Sheet.h"

class GraphicsContext;
class Image;

// The tabs at the right of a large window, one below the other. The window is painted over their left ends.
class SideTabs {
public:
    SideTabs(const Sheet::Box &window, const Sheet::Box &first, int distance);
    void SetCount(int count);  // where the server says how many: they move together to stay on the screen
    void LoadImages(const std::string &plain = "/MiniMap/mainpaneltabdefault",
                    const std::string &selected = "/MiniMap/mainpaneltabselect");

    void Paint(GraphicsContext &g, int tab, std::string_view caption, bool isSelected) const;
    bool IsTapped(int tab) const;  // where it is seen

private:
    Sheet::Box SeenPartOf(int tab) const;

    const Sheet::Box first;
    const int usualDistance, hidden;  // so much of their width lies below the window
    int distance = usualDistance;
    Ref<Image> plainImage, selectedImage;
};
