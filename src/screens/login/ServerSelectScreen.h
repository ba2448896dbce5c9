#pragma once

#include "core/Array.h"
#include "ui/ScreenBase.h"

struct GameServer;

// The servers as a grid of buttons, one region at a time. Two buttons above it lead from the home region to
// the others and back, when there are any.
class ServerSelectScreen : public ScreenBase {
public:
    static inline Ref<ServerSelectScreen> instance;

    void Update() override;
    void Paint(GraphicsContext &g) const override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;
    void PerformAction(int action, const Parameter &parameter) override;

private:
    void ShowRegion(bool isHome);
    void LayoutGrid();
    void PlaceRegions(int y);
    void MoveCursor();
    void MarkChosen();
    void Choose(const GameServer &server);

    Array<Ref<Command>> items;
    int columns = 1;
    int cursor = 0;  // the item that the fire key performs
    bool showsHome = true;
};
