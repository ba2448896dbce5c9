#include "ui/InfoPopup.h"

#include "actors/AuraCharacter.h"
#include "ui/Command.h"

Ref<InfoPopup> InfoPopup::CreateForText(const std::string &text, int lifetime,
                                        WeakRef<AuraCharacter> character) {
    return nullptr;  // Not built yet.
}

void InfoPopup::Update() {}                                               // Not built yet.
void InfoPopup::UpdateInput() {}                                          // Not built yet.
void InfoPopup::Paint(GraphicsContext &g) {}                              // Not built yet.
void InfoPopup::PerformAction(int action, const Parameter &parameter) {}  // Not built yet.
