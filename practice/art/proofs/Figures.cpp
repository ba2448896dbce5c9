// Pictures for the artist: a moving figure at twelve moments of an animation, as the game plays it.

#include <algorithm>
#include <cstdio>

#include "gfx/GraphicsContext.h"
#include "host/Application.h"
#include "host/Files.h"
#include "host/Painter.h"
#include "host/Renderer.h"
#include "skeletal/Skeleton.h"

int main(int count, char **arguments) {
    constexpr int columns = 4, rows = 3, zoom = 2, width = 1600, height = 1200;
    if (count < 3) {
        std::puts("ProofFigures RESOURCES PATH [ANIMATION [SKIN]], writes figure.png");
        return 2;
    }
    host::Resources::SetFolder(arguments[1]);
    GraphicsContext::zoom = zoom;
    const std::string animation = count > 3 ? arguments[3] : "", skin = count > 4 ? arguments[4] : "";
    const Ref<SkeletonData> data = SkeletonData::Load(arguments[2], "proof");
    if (!data) return 1;

    const host::Rect bounds = data->Bounds(animation, skin);
    const float cellWidth = width / zoom / columns, cellHeight = height / zoom / rows;
    const float scale = std::min(cellWidth / bounds.width, cellHeight / bounds.height);
    const auto figure = Make<Skeleton>(data, skin);
    figure->Play(animation, true);

    host::Renderer::BeginPicture(width, height);
    host::Painter::Fill({0, 0, width, height}, {0.3f, 0.45f, 0.6f, 1});
    GraphicsContext g;
    for (int i = 0; i < columns * rows; ++i) {
        const float x = static_cast<float>(i % columns) * cellWidth,
                    y = static_cast<float>(i / columns) * cellHeight;
        figure->Paint(g, x - bounds.x * scale, y - bounds.y * scale, scale, scale);
        figure->Advance(data->Find(animation)->length / (columns * rows));
    }
    host::Renderer::EndPicture();
    host::Files::Replace("figure.png", host::Painter::Screenshot().ToPng(), false);
    std::printf("%g x %g pixels around (%g, %g), %g seconds\n", bounds.width, bounds.height, -bounds.x,
                -bounds.y, data->Find(animation)->length);
}
