#include "actors/AuraCharacter.h"

// Not built yet.
AuraCharacter::AuraCharacter(int npcId, int state, int x, int y, int templateId, int avatarImageId) {}

// Not built yet.
void AuraCharacter::Paint(GraphicsContext &g) {}

// Not built yet.
void AuraCharacter::Update() {}

// Not built yet.
void AuraCharacter::PaintName(GraphicsContext &g) {}

// Not built yet.
void AuraCharacter::StartTimedAura(int imageIndex, int seconds) {}

// Not built yet.
void AuraCharacter::ResetCharacterListFields() {}

// Not built yet.
void AuraCharacter::PaintTaskMark(GraphicsContext &g) {}
