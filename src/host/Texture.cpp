#include "host/Texture.h"

#include <stdexcept>
#include <string>

#include "host/Atlas.h"
#include "host/Canvas.h"
#include "host/Files.h"
#include "host/Renderer.h"

namespace host {

Texture::Texture(Pixels pixels, Filter filter, Wrap wrap, bool isTarget)
    : pixels(std::move(pixels)), filter(filter), wrap(wrap), isTarget(isTarget) {}

Texture::~Texture() = default;

std::shared_ptr<Texture> Texture::FromPixels(Pixels pixels, Filter filter, Wrap wrap) {
    if (pixels.width < 1 || pixels.height < 1) return nullptr;
    return std::shared_ptr<Texture>(new Texture(std::move(pixels), filter, wrap, false));
}

std::shared_ptr<Texture> Texture::FromPng(const Bytes &png) {
    return FromPixels(Pixels::FromPng(png));
}

std::shared_ptr<Texture> Texture::FromResource(std::string_view path, Filter filter) {
    auto png = Resources::Read(path, {".png"});
    return png ? FromPixels(Pixels::FromPng(*png, Pixels::mostPackaged), filter) : nullptr;
}

std::shared_ptr<Texture> Texture::Target(int width, int height) {
    if (width < 1 || height < 1 || width > Pixels::maxSide || height > Pixels::maxSide) return nullptr;
    return std::shared_ptr<Texture>(new Texture({width, height, {}}, Filter::Bilinear, Wrap::Clamp, true));
}

const Pixels &Texture::Read() const {
    if (isTarget) pixels = Renderer::GetCanvas().ReadTarget(*this);
    return pixels;
}

void Texture::Write(Pixels newPixels) {
    if (isTarget) throw std::logic_error("a target is only drawn into");
    pixels = std::move(newPixels);
    bitmap = {};
    room = nullptr;
}

}  // namespace host
