#include "auto/ModFunctions.h"

#include "app/MainCanvas.h"
#include "core/RecordStore.h"
#include "gfx/Image.h"
#include "host/Application.h"

Ref<ModFunctions> ModFunctions::Instance() {
    static Ref<ModFunctions> instance = Make<ModFunctions>();
    return instance;
}

void ModFunctions::LoadSettings() {
    highFpsOn = RecordStore::LoadInt("isHighFps") != 0;
    lowGraphicsMode = RecordStore::LoadInt("svMode") == 1;
    host::Window::SetPictureRate(highFpsOn ? 240 : 30);
    host::Window::SetTimeScale(gameSpeed);
}

void ModFunctions::LoadAnimationFrames() {
    logoImage = MainCanvas::LoadResImage("/logo/logo.png");
}

bool ModFunctions::IsShowItemIds() {
    if (!showItemIds) showItemIds = RecordStore::LoadInt("isShowID") != 0;
    return *showItemIds;
}

bool ModFunctions::IsHideIcons() {
    if (!hideIcons) hideIcons = RecordStore::LoadInt("hideIcons") == 1;
    return *hideIcons;
}
