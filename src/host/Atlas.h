#pragma once

#include <memory>
#include <mutex>
#include <optional>
#include <vector>

#include "host/Texture.h"

struct SDL_Texture;

namespace host {

// Shares out a page in rows of similar height, and takes room back for others.
class Shelves {
public:
    struct Spot {
        int x = 0, y = 0;
    };

    Shelves(int width, int height) : width(width), shelves{{0, height, {{0, width}}}} {}

    std::optional<Spot> Take(int neededWidth, int neededHeight);
    void Return(Spot spot, int usedWidth);
    bool IsEmpty() const { return shelves.size() == 1 && IsEmpty(shelves[0]); }

private:
    struct Gap {
        int x, width;
    };
    struct Shelf {
        int y, height;
        std::vector<Gap> gaps;  // from left to right, never touching
    };
    using Place = std::vector<Shelf>::iterator;

    bool IsEmpty(const Shelf &shelf) const { return shelf.gaps.size() == 1 && shelf.gaps[0].width == width; }
    Place FindShelf(int neededWidth, int neededHeight);
    void JoinNeighbours(Place shelf);

    int width;
    std::vector<Shelf> shelves;  // from top to bottom, without a space between them
};

// One texture of the graphics card: shared by small pictures, or just large enough for a single one.
class Page {
public:
    enum class Kind { Shared, Single };

    Page(SDL_Texture *texture, int width, int height, Kind kind, Filter filter)
        : texture(texture),
          width(width),
          height(height),
          kind(kind),
          filter(filter),
          shelves(width, height) {}

    // For the canvas, between two pictures: only then does no queued draw need the room of dropped pictures.
    void ReuseDropped();

    SDL_Texture *texture;  // none when the page was given up: what was here has to be sent again
    const int width, height;
    const Kind kind;
    const Filter filter;
    Shelves shelves;
    bool isOutgrown = false;  // given up after this picture

private:
    friend class Room;
    struct Dropped {
        Shelves::Spot spot;
        int width;
    };
    std::mutex mutex;
    std::vector<Dropped> dropped;
};

// A picture's place on a page, border included. Whoever lets go of it may do so on any thread.
class Room {
public:
    Room(std::shared_ptr<Page> page, Shelves::Spot spot, int width, int border)
        : page(std::move(page)), spot(spot), width(width), border(border) {}
    ~Room();
    Room(const Room &) = delete;

    const std::shared_ptr<Page> page;
    const Shelves::Spot spot;
    const int width, border;
};

}  // namespace host
