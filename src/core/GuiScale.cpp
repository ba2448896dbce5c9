#include "core/GuiScale.h"

#include <fmt/format.h>

#include "host/Application.h"
#include "host/Log.h"

void GuiScale::Init() {
    pixelWidth = host::Window::Width();
    pixelHeight = host::Window::Height();
    host::Log::Marked(fmt::format("Init Scale GUI: Screen.w={} Screen.h={}", pixelWidth, pixelHeight));
}
