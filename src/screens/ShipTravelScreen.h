#pragma once

#include <cstdint>

#include "app/ScreenBase.h"
#include "core/Array.h"

class Image;

// A long way: a craft flies past streaks of stars until the time is over. Whoever has a gem can be there at
// once.
class ShipTravelScreen : public ScreenBase {
public:
    enum Craft { Ship, Fish };
    static void Begin(int craft, int seconds);

    ShipTravelScreen();
    void Update() override;
    void Paint(GraphicsContext &g) override;
    void SwitchToMe() override;
    void PerformAction(int action, const Parameter &parameter) override;

private:
    enum Action { AskToHurry = 1, Hurry, KeepGoing };
    void MoveStars();

    static inline Ref<ShipTravelScreen> instance;
    static inline Table<Ref<Image>, 2> images{};

    int craft = Ship;
    int elapsedSeconds = 0, totalSeconds = 0;
    std::int64_t lastSecondAt = 0;
    bool isHurrying = false, hasArrived = false;
    int baseX = 0, way = 0;  // pixels: the way grows with the time

    struct Star {
        int x, y;
    };
    using Layer = Table<Star, 20>;
    Layer farStars{}, nearStars{};
    int starSpeed = 5;
};
