#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "practice/art/Picture.h"

namespace art {

// What people, their strokes and their sparks are put together from, as servers hand it to clients, in this
// order: "QX_dart", "QX_arrow", "QX_effect", "QX_image", "QX_part", "QX_skill". Nothing is painted for it.
const std::array<std::vector<std::uint8_t>, 6> &FigureRecords();

// The pictures that these tables speak of, with Strip::scale pixels for each logical one: four sheets of
// small ones, and large ones that are files of their own, by their numbers.
inline constexpr int figureSheets = 4;
Picture FigureSheet(int number);
std::vector<int> LooseFigureIds();
Picture LooseFigure(int id);

}  // namespace art
