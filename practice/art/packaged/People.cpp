/*
 * Saves pictures of people: sheets at each zoom as jobs of Together, which Finish closes, and
 * loose figures and portraits directly. Portraits share the Small numbers with loose figures: head
 * 5 becomes Small3905, so no loose id may be the same.
 */
#include <string>
#include <vector>

#include "practice/art/Together.h"
#include "practice/art/packaged/Family.h"
#include "practice/art/people/Figures.h"
#include "practice/art/people/Wardrobe.h"

namespace art {

void DrawFamily(const Folder &folder) {
    Together painting;
    for (int number = 0; number < figureSheets; ++number)
        painting.Start([number, &folder] {
            folder.SaveForEachZoom("/img/Big" + std::to_string(number), FigureSheet(number));
        });
    for (int id : LooseFigureIds())
        folder.Save("res/x4/SmallImage/Small" + std::to_string(id), LooseFigure(id));
    constexpr int firstPortrait = 3900;
    for (int head : HeadIds())
        folder.Save("res/x4/SmallImage/Small" + std::to_string(firstPortrait + head), DrawPortrait(head));
    painting.Finish();
}

}  // namespace art
