#include <future>
#include <string>
#include <vector>

#include "practice/art/packaged/Family.h"
#include "practice/art/people/Figures.h"
#include "practice/art/people/Wardrobe.h"

namespace art {

void DrawFamily(const Folder &folder) {
    std::vector<std::future<void>> running;
    for (int number = 0; number < figureSheets; ++number)
        running.push_back(std::async(std::launch::async, [number, &folder] {
            folder.SaveForEachZoom("/img/Big" + std::to_string(number), FigureSheet(number));
        }));
    for (int id : LooseFigureIds())
        folder.Save("res/x4/SmallImage/Small" + std::to_string(id), LooseFigure(id));
    constexpr int firstPortrait = 3900;
    for (int head : HeadIds())
        folder.Save("res/x4/SmallImage/Small" + std::to_string(firstPortrait + head), DrawPortrait(head));
    for (auto &one : running) one.get();
}

}  // namespace art
