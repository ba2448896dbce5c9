// Pictures for the artist: a moving figure at some moments of an animation, as the game plays it.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "gfx/GraphicsContext.h"
#include "host/Application.h"
#include "host/Files.h"
#include "host/Painter.h"
#include "host/Renderer.h"
#include "host/Resources.h"
#include "skeletal/Skeleton.h"

int main(int count, char **arguments) {
    // Width and height are real pixels. Drawing counts in units of `zoom` pixels, so the cells
    // below share an area of 800 x 600.
    constexpr int zoom = 2, width = 1600, height = 1200;
    if (count < 3) {
        std::puts("ProofFigures RESOURCES PATH [ANIMATION [SKIN [MOMENTS]]], writes figure.png");
        return 2;
    }
    host::Resources::SetFolder(arguments[1]);
    GraphicsContext::zoom = zoom;
    const std::string animation = count > 3 ? arguments[3] : "", skin = count > 4 ? arguments[4] : "";
    const Ref<SkeletonData> data = SkeletonData::Load(arguments[2], "proof");
    if (!data) return 1;

    const host::Rect bounds = data->Bounds(animation, skin);
    // Text that is no number counts as 0 and is raised to 1, which keeps the divisions below
    // valid.
    const int moments = count > 5 ? std::max(std::atoi(arguments[5]), 1) : 12;
    // Chosen so that the cells are shaped roughly like the figure. For 12 moments of a figure 100
    // wide and 200 high, the root of 12 * 2 * 4 / 3 is about 5.7, which gives 6 columns and 2
    // rows.
    const int columns = std::clamp(static_cast<int>(std::lround(
                                       std::sqrt(moments * bounds.height / bounds.width * width / height))),
                                   1, moments),
              rows = (moments + columns - 1) / columns;
    const float cellWidth = static_cast<float>(width / zoom) / static_cast<float>(columns),
                cellHeight = static_cast<float>(height / zoom) / static_cast<float>(rows);
    const float scale = std::min(cellWidth / bounds.width, cellHeight / bounds.height);
    const auto figure = Make<Skeleton>(data, skin);
    figure->Play(animation, true);

    host::Renderer::BeginPicture(width, height);
    host::Painter::Fill({0, 0, width, height}, {0.3f, 0.45f, 0.6f, 1});
    GraphicsContext g;
    for (int i = 0; i < moments; ++i) {
        const float x = static_cast<float>(i % columns) * cellWidth,
                    y = static_cast<float>(i / columns) * cellHeight;
        // Taking the scaled corner of the bounds away puts that corner, not the figure's origin,
        // on the corner of the cell.
        figure->Paint(g, x - bounds.x * scale, y - bounds.y * scale, scale, scale);
        // Only after painting, so that the first cell shows the start. With 12 moments in 1.2
        // seconds the last one is at 1.1, as the end of a loop would repeat the first.
        figure->Advance(data->Find(animation).length / static_cast<float>(moments));
    }
    host::Renderer::EndPicture();
    host::Files::Replace("figure.png", host::Painter::Screenshot().ToPng(), false);
    std::printf("%g x %g pixels around (%g, %g), %g seconds\n", bounds.width, bounds.height, -bounds.x,
                -bounds.y, data->Find(animation).length);
}
