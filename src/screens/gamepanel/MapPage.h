#pragma once

#include <string_view>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"
#include "world/WorldMapPlaces.h"

class Image;

// The planet with its maps, the player on it, and where the task leads. A tap on a map tells its name.
class MapPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Bản đồ"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    void Enter(GamePanel &panel) override;
    void LayOut(GamePanel &panel) override;
    void Leave(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    static bool HasMap();  // of where the player is

private:
    using Node = SmallMapPlace;
    static const Array<Node> &Nodes();
    static const Node *FindNode(int mapId);
    static const Node *TaskNode();
    static std::string_view NameOf(int mapId);

    void Scroll(int x, int y);
    void PaintName(const GamePanel &panel, GraphicsContext &g, const Node &node, int y) const;
    void PaintWayToTask(const GamePanel &panel, GraphicsContext &g, const Node &task) const;

    Ref<Image> picture;
    int viewX = 0, viewY = 0, maxX = 0, maxY = 0;  // what of the picture is seen
    int dragX = 0, dragY = 0;                      // the view when the drag began
    bool isDragging = false;
    const Node *named = nullptr;  // the one that was tapped
};
