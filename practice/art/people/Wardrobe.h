#pragma once

#include <vector>

#include "practice/art/people/Album.h"

namespace art {

// Everything that people are made of, by its number: what characters are born with, can wear or buy.
struct WornPart {
    int kind;  // 0 a head, 1 a body, 2 legs
    std::vector<Album::Frame> frames;
};
std::vector<WornPart> DrawWardrobe(Album &album);

// Faces for panels, 40 x 40 logical pixels, by the number of the head.
std::vector<int> HeadIds();
Picture DrawPortrait(int head);

}  // namespace art
