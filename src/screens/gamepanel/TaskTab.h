#pragma once

#include <string>
#include <tuple>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

class BitmapFont;
class TaskRecord;

// What the player is asked to do: done, next, and still hidden. A button leads to the map.
class TaskTab : public PanelPage {
public:
    void LayOut(GamePanel &panel) override;
    void Update(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    bool IsForReading() const override { return true; }
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

private:
    struct Line {
        std::string text;
        const Ref<BitmapFont> *font = nullptr;
        bool isTitle = false;
        bool isNext = false;  // it trembles
    };
    Array<Line> lines;
    void Write(const std::string &text, const Ref<BitmapFont> &font, int width, bool isNext = false);
    void WriteSteps(const TaskRecord &task, int width);

    // What the lines were written from.
    using Progress = std::tuple<const TaskRecord *, int, int>;
    static Progress Present();
    Progress written;

    bool isButtonPressed = false;
};
