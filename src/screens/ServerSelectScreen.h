#pragma once

#include "app/ScreenBase.h"
#include "core/ObjectList.h"

// The servers as a grid of buttons, one region at a time.
class ServerSelectScreen : public ScreenBase {
public:
    ServerSelectScreen();

    void Update() override;
    void Paint(GraphicsContext &g) override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;
    void PerformAction(int action, const Parameter &parameter) override;

private:
    void LayoutGrid();

    ObjectList<Ref<Command>> items;
    int cursor = 0, columns = 1, rows = 0;
};
