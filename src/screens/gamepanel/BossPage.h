#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// Where bosses are, and since when. While it is shown it asks for news every 15 seconds.
class BossPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Thông báo Boss"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    void LayOut(GamePanel &panel) override;
    void Update(GamePanel &panel) override;
    bool IsForReading() const override { return true; }
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    struct Boss {
        std::string name, place;
        int mapId = 0;
        int secondsAgo = 0;  // when the server told of it
    };
    static void Request();                  // the page opens with the answer
    static void Show(Array<Boss> sighted);  // those that are alive
    static void Forget();
    static std::string ElapsedText(std::int64_t seconds);

private:
    static inline Array<Boss> bosses;
    static inline std::int64_t toldTime = 0, requestTime = 0;  // milliseconds
};
