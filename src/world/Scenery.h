#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "world/SceneryKind.h"

class GraphicsContext;
class Image;

// The scenery behind a map: strips of hills, woods and sky that move the less the farther they are, with suns
// and clouds between them. Laid out for the map and the view that are there when it is made.
class Scenery {
public:
    Scenery(int type, int variant);
    void Step();
    void Paint(GraphicsContext &g) const;

    // Two plain colours with a row of hills between them: for weak machines, and while nothing is loaded.
    static void PaintPlain(GraphicsContext &g);

    bool IsEmpty() const;  // not one strip has a picture
    Ref<Image> LayerImage(int index) const;
    static std::string LayerPath(int type, int variant, int index);

private:
    struct Layer {
        Ref<Image> image;  // none, or at least one logical pixel each way
        int width = 0, height = 0, y = 0;
        int topColour = 0, bottomColour = 0;
        int scroll = 0;  // how far it has moved by itself
    };
    struct Decoration {
        Ref<Image> image;
        int x = 0, y = 0;
    };

    static Ref<Image> Load(const std::string &path);  // none unless it fills a logical pixel
    void LoadLayers(int variant);
    void PlaceLayers();
    void LoadDecorations(int variant);
    void LoadMapArt(int variant);

    bool IsPainted(int index) const;
    void PaintSky(GraphicsContext &g) const;
    void PaintSpecialSky(GraphicsContext &g) const;
    void PaintDecorations(GraphicsContext &g) const;
    void PaintLightning(GraphicsContext &g) const;
    void PaintLayer(GraphicsContext &g, int index, const SceneryKind::Strip &look) const;
    void FillBelow(GraphicsContext &g, int index, const SceneryKind::Strip &look) const;
    void PaintRows(GraphicsContext &g) const;
    void PaintMapArt(GraphicsContext &g, int index) const;
    void PaintInFront(GraphicsContext &g, int index) const;  // of this strip and behind the next nearer one

    const int type;
    const SceneryKind &kind;
    Array<Layer> layers;  // the nearest first
    Array<Decoration> decorations;
    Ref<Image> mapArt;  // stands on the map itself
    static constexpr int flashLength = 20;
    int flashSteps = 0;  // since the lightning struck, 0 while there is none
};
