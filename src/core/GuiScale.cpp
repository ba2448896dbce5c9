#include "core/GuiScale.h"

#include <fmt/format.h>

#include "core/DebugLogGate.h"
#include "host/Application.h"

void GuiScale::Init() {
    pixelWidth = host::Window::Width();
    pixelHeight = host::Window::Height();
    DebugLogGate::LogMarked(fmt::format("Init Scale GUI: Screen.w={} Screen.h={}", pixelWidth, pixelHeight));
}
