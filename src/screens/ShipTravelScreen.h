#pragma once

#include <cstdint>

#include "core/Array.h"
#include "ui/ScreenBase.h"

class Image;

// The way to a distant place: a craft crosses a sky of rushing stars while time passes. Who has a gem may
// arrive at once.
class ShipTravelScreen : public ScreenBase {
public:
    static Ref<ShipTravelScreen> Instance();
    void Travel(int seconds, int newForm);

    void Update() override;
    void Paint(GraphicsContext &g) const override;

private:
    enum Form { Ship, Fish };
    struct Star {
        int x = 0, y = 0;
    };
    using Stars = Table<Star, 20>;
    static int WayToGo();
    static void Scatter(Stars &stars);
    static void Move(Stars &stars, int speed);
    static void PaintStars(GraphicsContext &g, const Stars &stars, int width, int height, int colour);

    void AskToHurry();
    bool IsThere() const;
    void AskToLand();

    int form = Ship;
    std::int64_t startedAt = 0, duration = 0;  // milliseconds
    std::int64_t askedAt = 0, nextRequestAt = 0;
    int starSpeed = 5, baseX = 0, travelOffset = 0;
    Stars farStars{}, nearStars{};
    bool travellingNow = false;
    Ref<Image> shipImage, fishImage;
};
