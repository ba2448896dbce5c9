/*
 * Draws pieces with SDL's renderer into a texture of the picture's size, which End then stretches
 * over the window. Draw finds the piece's texture a room on a page, uploading it if need be, cuts
 * the shape to its clip and appends it to a batch; neighbours in drawing order with the same page
 * and blending share one. Batches wait in memory until DrawWaiting sends them. The first Draw
 * after Begin is what clears the last picture and frees dropped rooms, so a picture without pieces
 * costs nothing and leaves the old one standing.
 */
#include "host/CardCanvas.h"

#include <SDL.h>
#include <algorithm>
#include <fmt/format.h>
#include <string_view>
#include <utility>

#include "host/Log.h"
#include "host/Texture.h"

namespace host {

namespace {

constexpr int firstPageSide = 1024;
constexpr int smallSide = 640;  // whole sheets of people and monsters, which take turns in every picture
constexpr int pixelSize = sizeof(Pixel);
constexpr int border = 1;  // around each small picture, so that smoothing never sees its neighbours

// In the corner of every shared page: plain colours come from there, and interrupt nothing.
constexpr int whiteSide = 3;

// The new colour counts in full because it is premultiplied already; only the share of what lies
// under it differs between the modes.
SDL_BlendMode Joining(SDL_BlendFactor under) {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, under, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

// The point that lies this share of the way along an edge. Texture coordinates are clamped because
// SDL_RenderGeometry wants them from 0 to 1, which rounding could miss. The colour needs no
// mixing, as all corners of a piece have the same.
SDL_Vertex Between(const SDL_Vertex &from, const SDL_Vertex &to, float share) {
    auto mix = [share](float a, float b) { return a + (b - a) * share; };
    auto inside = [&](float a, float b) { return std::clamp(mix(a, b), 0.0f, 1.0f); };
    return {{mix(from.position.x, to.position.x), mix(from.position.y, to.position.y)},
            from.color,
            {inside(from.tex_coord.x, to.tex_coord.x), inside(from.tex_coord.y, to.tex_coord.y)}};
}

// Many virtual machines have such a card: it takes a whole processor for what MemoryCanvas does with a tenth
// of one.
bool IsEmulated() {
    constexpr unsigned rendererName = 0x1F01;
    using GetString = const char *(*)(unsigned);
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const char *text = getString ? getString(rendererName) : nullptr;
    // A string_view must not be built from null; a card without a name passes as a real one.
    const std::string_view name = text ? text : "";
    return name.starts_with("llvmpipe") || name.starts_with("softpipe");
}

}  // namespace

std::unique_ptr<Canvas> CardCanvas::Open(SDL_Window *window, bool evenEmulated) {
    // Both hints have to be set before the renderer is created, which is when SDL reads them.
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");  // which a chosen driver would switch off
    SDL_Renderer *renderer =
        SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE);
    // Can only be asked now: creating the renderer made the OpenGL context that glGetString
    // answers for.
    if (renderer && !evenEmulated && IsEmulated()) {
        SDL_DestroyRenderer(renderer);
        return nullptr;
    }
    return std::unique_ptr<Canvas>(renderer ? new CardCanvas(renderer) : nullptr);
}

CardCanvas::CardCanvas(SDL_Renderer *renderer)
    : renderer(renderer),
      normal(Joining(SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA)),
      screen(Joining(SDL_BLENDFACTOR_ONE_MINUS_SRC_COLOR)) {
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    if (info.max_texture_width > 0) lastPageSide = std::min(lastPageSide, info.max_texture_width);
}

CardCanvas::~CardCanvas() {
    // Rooms may outlive the canvas and keep their page alive. Without a texture the page counts as
    // given up, and a later Find places the picture anew. The textures themselves go with the
    // renderer.
    for (auto &open : pages) open->texture = nullptr;
    SDL_DestroyRenderer(renderer);
}

void CardCanvas::Begin(int newWidth, int newHeight) {
    DrawWaiting();
    const bool isNew = !picture || newWidth != width || newHeight != height;
    if (isNew) {
        if (picture) SDL_DestroyTexture(picture);
        width = newWidth;
        height = newHeight;
        picture =
            SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, width, height);
        // The copy to the window replaces what is there, whatever alpha the drawing left in the
        // picture.
        SDL_SetTextureBlendMode(picture, SDL_BLENDMODE_NONE);
    }
    SDL_SetRenderTarget(renderer, picture);
    // A new target has undefined content, and it may be read before anything is drawn.
    if (isNew) Blacken();
    untouched = true;
}

// The last picture is kept until there is something new to draw.
void CardCanvas::ForgetPicture() {
    // The batches go first: they hold plain pointers to pages, and their vertices point at rooms
    // that are about to be shared out again.
    batches.clear();
    vertices.clear();
    indices.clear();
    sentBatches = 0;
    pieces = 0;
    area = 0;
    std::erase_if(pages, [](const std::shared_ptr<Page> &open) {
        open->ReuseDropped();
        // A shared page stays even when it is empty; a single one goes as soon as its picture has
        // let go of it.
        const bool isNeeded = open->kind == Page::Kind::Shared || !open->shelves.IsEmpty();
        if (isNeeded && !open->isOutgrown) return false;
        // Rooms may still hold the page, and the null tells Find that their pictures have to be
        // sent again.
        SDL_DestroyTexture(std::exchange(open->texture, nullptr));
        return true;
    });
}

bool CardCanvas::End() {
    DrawWaiting();
    if (untouched) return false;
    int windowWidth = 0, windowHeight = 0;
    SDL_GetRendererOutputSize(renderer, &windowWidth, &windowHeight);
    const Rect shown = Fitted(width, height, windowWidth, windowHeight);
    const SDL_FRect area{shown.x, shown.y, shown.width, shown.height};
    // At a whole multiple each pixel becomes an even block and stays sharp: 400 shown as 800
    // leaves no remainder. 400 shown as 1000 leaves 200 and is smoothed.
    const bool isWhole = static_cast<int>(shown.width) % width == 0;
    SDL_SetTextureScaleMode(picture, isWhole ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    SDL_SetRenderTarget(renderer, nullptr);
    // The whole window, so that the strips beside the fitted picture are black.
    Blacken();
    SDL_RenderCopyF(renderer, picture, nullptr, &area);
    SDL_RenderPresent(renderer);
    return true;
}

void CardCanvas::Blacken() {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
}

Page *CardCanvas::AddPage(int pageWidth, int pageHeight, Page::Kind kind, Filter filter) {
    SDL_Texture *texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                             pageWidth, pageHeight);
    if (!texture) {
        Log::ErrorOnce(fmt::format("The graphics card takes no picture of {} x {}", pageWidth, pageHeight));
        return nullptr;
    }
    SDL_SetTextureScaleMode(texture, filter == Filter::Point ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    pages.push_back(std::make_shared<Page>(texture, pageWidth, pageHeight, kind, filter));

    Page *added = pages.back().get();
    if (kind == Page::Kind::Shared) {
        constexpr Pixel white[whiteSide * whiteSide] = {opaqueWhite, opaqueWhite, opaqueWhite,
                                                        opaqueWhite, opaqueWhite, opaqueWhite,
                                                        opaqueWhite, opaqueWhite, opaqueWhite};
        const SDL_Rect corner{0, 0, whiteSide, whiteSide};
        // The first room taken from a fresh page is at 0, 0, which is where Draw looks for the
        // white. Taking it keeps pictures from being put over it.
        added->shelves.Take(whiteSide, whiteSide);
        SDL_UpdateTexture(texture, &corner, white, whiteSide * pixelSize);
    }
    return added;
}

std::unique_ptr<Room> CardCanvas::Place(const Texture &texture) {
    const int pictureWidth = texture.Width(), pictureHeight = texture.Height();
    if (pictureWidth > smallSide || pictureHeight > smallSide) {
        // Needs no border, having no neighbours. The picture fills the page exactly, so the room
        // below is sure to be found, and the page is not empty until that room is returned.
        if (!AddPage(pictureWidth, pictureHeight, Page::Kind::Single, texture.filter)) return nullptr;
        auto spot = pages.back()->shelves.Take(pictureWidth, pictureHeight);
        return std::make_unique<Room>(pages.back(), *spot, pictureWidth, 0);
    }
    const int neededWidth = pictureWidth + 2 * border, neededHeight = pictureHeight + 2 * border;
    int side = firstPageSide;
    for (auto &open : pages) {
        if (open->kind != Page::Kind::Shared || open->filter != texture.filter || open->isOutgrown) continue;
        const auto spot = open->shelves.Take(neededWidth, neededHeight);
        if (spot) return std::make_unique<Room>(open, *spot, neededWidth, border);

        // One page twice as long takes its place, since changing between two costs time in every picture.
        // What is still drawn moves there.
        side = std::min(open->width * 2, lastPageSide);
        // Only marked here, since batches of this picture may still draw from it; ForgetPicture
        // destroys it before the next. 1024 is followed by 2048, and so on. A page that has
        // reached the limit stays in use, and another is added beside it.
        open->isOutgrown = open->width < lastPageSide;
    }
    if (!AddPage(side, side, Page::Kind::Shared, texture.filter)) return nullptr;
    // Sure to fit: a small picture with its border has sides of at most 642, and a fresh page of
    // 1024 has given away only its white corner.
    return std::make_unique<Room>(pages.back(), *pages.back()->shelves.Take(neededWidth, neededHeight),
                                  neededWidth, border);
}

const Room *CardCanvas::Find(const Texture &texture) {
    // A room counts only while its page has a texture. Otherwise the picture is placed and sent
    // again, and the old room goes back to its page. Null means that the card refused the page;
    // Draw then leaves the piece out, and the next one tries again.
    if (texture.room && texture.room->page->texture) return texture.room.get();
    texture.room = Place(texture);
    if (texture.room) Upload(texture, *texture.room);
    return texture.room.get();
}

void CardCanvas::Upload(const Texture &texture, const Room &room) {
    // Made with the room's own border, so that the bitmap fills the room from its spot; the
    // picture proper begins a border further in.
    const Bitmap bitmap = Bitmap::From(texture.Read(), room.border);
    const SDL_Rect area{room.spot.x, room.spot.y, bitmap.width, bitmap.height};
    SDL_UpdateTexture(room.page->texture, &area, bitmap.pixels.data(), bitmap.width * pixelSize);
    ++uploads;
}

Page *CardCanvas::PageWithWhite() {
    // The last batch's page is preferred, so that plain colour between two pictures need not start
    // a new batch. An outgrown page will do as well, since it keeps its texture until this picture
    // is done.
    if (!batches.empty() && batches.back().page->kind == Page::Kind::Shared) return batches.back().page;
    for (auto &open : pages)
        if (open->kind == Page::Kind::Shared) return open.get();
    return AddPage(firstPageSide, firstPageSide, Page::Kind::Shared, Filter::Point);
}

void CardCanvas::Draw(const Piece &piece) {
    if (untouched) {
        ForgetPicture();
        Blacken();
        untouched = false;
    }

    // What nobody sees is not even sent.
    const Rect bounds = piece.Bounds(), &clip = piece.clip;
    const float right = bounds.x + bounds.width, bottom = bounds.y + bounds.height;
    const float clipRight = clip.x + clip.width, clipBottom = clip.y + clip.height;
    // Asked in this form, the test also turns away coordinates that are not numbers, as every
    // comparison with them is false.
    if (!(bounds.x < clipRight && bounds.y < clipBottom && right > clip.x && bottom > clip.y)) return;
    ++pieces;
    area += (std::min(right, clipRight) - std::max(bounds.x, clip.x)) *
            (std::min(bottom, clipBottom) - std::max(bounds.y, clip.y));

    Page *from;
    SDL_FPoint first, last;
    if (piece.texture) {
        const Room *room = Find(*piece.texture);
        if (!room) return;
        from = room->page.get();
        // From the picture to the page: part.x 8 in a room at 100 with border 1 is 109, and on a
        // page of 1024 that becomes 109 / 1024.
        const float left = piece.part.x + static_cast<float>(room->spot.x + room->border);
        const float top = piece.part.y + static_cast<float>(room->spot.y + room->border);
        first = {left / from->width, top / from->height};
        last = {std::min((left + piece.part.width) / from->width, 1.0f),
                std::min((top + piece.part.height) / from->height, 1.0f)};
    } else {
        from = PageWithWhite();
        if (!from) return;
        // All four corners read the same point, 1.5 pixels into the white, so the tint alone
        // decides the colour.
        first = last = {0.5f * whiteSide / from->width, 0.5f * whiteSide / from->height};
    }
    // Additive shares the normal mode and can share its batches: Factor gives it alpha 0, and one
    // minus that keeps all of what lies under it.
    const SDL_BlendMode joining = piece.blend == Blend::Screen ? screen : normal;
    // The first condition means that no batch is waiting. It has to come first, for there may be
    // none at all, and one that was sent must not grow.
    if (batches.size() == sentBatches || batches.back().page != from || batches.back().blend != joining) {
        batches.push_back({from, joining, vertices.size(), indices.size(), vertices.size(), indices.size()});
    }

    const Pixel tint = piece.Factor();
    // Taken apart from the highest byte down: 0x80402010 is red 0x40, green 0x20, blue 0x10 and
    // alpha 0x80.
    const SDL_Color colour{static_cast<Uint8>(tint >> 16), static_cast<Uint8>(tint >> 8),
                           static_cast<Uint8>(tint), static_cast<Uint8>(tint >> 24)};
    const Point &corner = piece.corner, &across = piece.across, &down = piece.down;
    // In order around the shape, so that each corner shares an edge with the next; both the
    // cutting and the triangles rely on it.
    const SDL_Vertex corners[4] = {
        {{corner.x, corner.y}, colour, first},
        {{corner.x + across.x, corner.y + across.y}, colour, {last.x, first.y}},
        {{corner.x + across.x + down.x, corner.y + across.y + down.y}, colour, last},
        {{corner.x + down.x, corner.y + down.y}, colour, {first.x, last.y}},
    };
    const bool isWhole =
        bounds.x >= clip.x && bounds.y >= clip.y && right <= clipRight && bottom <= clipBottom;
    if (!isWhole) return AddCut(corners, clip);
    Add(corners, std::size(corners));
}

void CardCanvas::Add(const SDL_Vertex *shape, std::size_t count) {
    Batch &batch = batches.back();
    // Indices count from the batch's first vertex, because Draw hands SDL a pointer to just that
    // one.
    const int first = static_cast<int>(vertices.size() - batch.firstVertex);
    vertices.insert(vertices.end(), shape, shape + count);
    // A fan around the first corner: four corners give the triangles 0 1 2 and 0 2 3. Fewer than
    // three give none.
    for (int i = 2; i < static_cast<int>(count); ++i)
        indices.insert(indices.end(), {first, first + i - 1, first + i});
    batch.endVertex = vertices.size();
    batch.endIndex = indices.size();
}

// Cutting the shape itself, not the card's drawing area, keeps things from different clip groups together.
void CardCanvas::AddCut(const SDL_Vertex (&corners)[4], const Rect &clip) {
    constexpr std::size_t most = 20;  // far more than four cuts can make, unless rounding bends the shape
    SDL_Vertex shape[most], rest[most];
    std::size_t count = std::size(corners);
    std::copy(std::begin(corners), std::end(corners), shape);
    // Keeps the corners on the inner side and adds a point wherever an edge changes sides. With
    // depths 3 and -1 that point lies 3 / 4 of the way along. The division is never by zero, since
    // only one of the two depths is negative.
    auto cut = [&](auto depth) {  // how far a corner lies inside an edge
        std::size_t left = 0;
        for (std::size_t i = 0; i < count; ++i) {
            const SDL_Vertex &from = shape[i], &to = shape[(i + 1) % count];
            const float before = depth(from.position), after = depth(to.position);
            if (before >= 0) rest[left++] = from;
            if ((before >= 0) != (after >= 0)) rest[left++] = Between(from, to, before / (before - after));
        }
        count = left;
        std::copy(rest, rest + count, shape);
    };
    cut([&](const SDL_FPoint &at) { return at.x - clip.x; });
    cut([&](const SDL_FPoint &at) { return at.y - clip.y; });
    cut([&](const SDL_FPoint &at) { return clip.x + clip.width - at.x; });
    cut([&](const SDL_FPoint &at) { return clip.y + clip.height - at.y; });

    Add(shape, count);
}

void CardCanvas::Draw(const Batch &batch) {
    SDL_Texture *texture = batch.page->texture;
    // The blending belongs to the texture, not to the call, and one page can serve batches of both
    // modes.
    SDL_SetTextureBlendMode(texture, batch.blend);
    SDL_RenderGeometry(renderer, texture, &vertices[batch.firstVertex],
                       static_cast<int>(batch.endVertex - batch.firstVertex), &indices[batch.firstIndex],
                       static_cast<int>(batch.endIndex - batch.firstIndex));
}

void CardCanvas::DrawWaiting() {
    for (; sentBatches < batches.size(); ++sentBatches) {
        const Batch &batch = batches[sentBatches];
        // A shape that was cut away entirely can leave a batch without triangles.
        if (batch.endIndex != batch.firstIndex) Draw(batch);
    }
}

Pixels CardCanvas::ReadPicture() {
    if (!picture) return {};
    Bitmap bitmap = Bitmap::Blank(width, height);
    // The target stays set afterwards; Begin and End each choose their own.
    SDL_SetRenderTarget(renderer, picture);
    SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, bitmap.pixels.data(),
                         bitmap.width * pixelSize);
    return bitmap.ToPixels();
}

}  // namespace host
