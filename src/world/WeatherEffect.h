#pragma once

#include "core/ObjectList.h"

class GraphicsContext;

// One layer of moving scenery over a map: rain, leaves, clouds, stars. What each kind does stands in
// world/weather.
class WeatherEffect : public virtual Object {
public:
    // As maps and their scenery name them. 1, 2, 5, 6 and 7 are leaves.
    enum Kind {
        Rain = 0,
        Lightning = 3,
        Stars = 4,
        Ship = 8,
        Clouds = 9,
        WaterLine = 10,
        Snow = 11,
        Drizzle = 12,
        Thunderstorm = 13,  // lightning on one day of two
        OtherThunderstorm = 14,
        Petals = 15,
    };
    static void AddLayer(int kind);  // not with low graphics
    static bool HasLayer(int kind);
    static bool HasRain() { return HasLayer(Rain) || HasLayer(Drizzle); }

    static void RemoveLayer(int kind);

    static void UpdateAll();

    // All in map pixels but the first, which stands on the screen.
    static void PaintAllBackground(GraphicsContext &g);
    static void PaintAllShips(GraphicsContext &g);
    static void PaintAllFalling(GraphicsContext &g);  // behind the actors
    static void PaintAllLanded(GraphicsContext &g);   // before them
    static void PaintAllWaterLines(GraphicsContext &g);

    static inline ObjectList<Ref<WeatherEffect>> layers;

protected:
    enum class Pass { Background, Ships, Falling, Landed, WaterLine };
    virtual void Update() {}
    virtual void Paint(GraphicsContext &g, Pass pass) const {}

private:
    static Ref<WeatherEffect> MakeLayer(int kind);
    static void Add(int kind, const Ref<WeatherEffect> &layer);
    static void PaintAll(GraphicsContext &g, Pass pass);

    int kind = 0;
};
