#pragma once

#include <SDL_render.h>
#include <memory>
#include <vector>

#include "host/Atlas.h"
#include "host/Canvas.h"

namespace host {

// Draws on the graphics card. Small pictures share pages, and everything from one page goes to the card at
// once: there, changing the texture is what costs most.
class CardCanvas : public Canvas {
public:
    // None when the machine has no card.
    static std::unique_ptr<Canvas> Open(SDL_Window *window, bool evenEmulated);
    ~CardCanvas() override;

    void Begin(int width, int height) override;
    bool End() override;
    void Draw(const Piece &piece) override;
    Pixels ReadPicture() override;
    Counters Count() const override { return {uploads, static_cast<int>(batches.size()), pieces, area}; }

private:
    explicit CardCanvas(SDL_Renderer *renderer);

    // Where the texture lies on the card, which gets it when it is drawn for the first time. None when it
    // refuses.
    const Room *Find(const Texture &texture);
    std::unique_ptr<Room> Place(const Texture &texture);
    Page *AddPage(int width, int height, Page::Kind kind, Filter filter);
    Page *PageWithWhite();
    void Upload(const Texture &texture, const Room &room);

    void ForgetPicture();
    void Blacken();
    void AddCut(const SDL_Vertex (&corners)[4], const Rect &clip);
    void Add(const SDL_Vertex *shape, std::size_t count);

    // What is drawn at once: shapes from one page, joined in one way.
    struct Batch {
        Page *page;
        SDL_BlendMode blend;
        std::size_t firstVertex, firstIndex;
        std::size_t endVertex, endIndex;
    };
    void Draw(const Batch &batch);
    void DrawWaiting();

    SDL_Renderer *renderer;
    SDL_Texture *picture = nullptr;  // the window shows it in its own size
    SDL_BlendMode normal, screen;
    int lastPageSide = 4096;
    std::vector<std::shared_ptr<Page>> pages;

    // All of the present picture, kept until the next one begins.
    std::vector<Batch> batches;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;  // within their batch
    std::size_t sentBatches = 0;

    int uploads = 0, pieces = 0;
    double area = 0;
    int width = 0, height = 0;
    bool untouched = true;  // nothing was drawn since Begin
};

}  // namespace host
