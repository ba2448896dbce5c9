#include "actors/MagicTree.h"

// Not built yet.
MagicTree::MagicTree(int npcId, int state, int x, int y, int templateId, int avatarImageId)
    : AuraCharacter(npcId, state, x, y, templateId, avatarImageId) {}

// Not built yet.
void MagicTree::Paint(GraphicsContext &g) {}

// Not built yet.
void MagicTree::Update() {}

// Not built yet.
void MagicTree::PerformAction(int action, const Parameter &parameter) {}

// Not built yet.
void MagicTree::Show(const Growth &newGrowth) {}

// Not built yet.
void MagicTree::Harvest(int beansLeft) {}

// Not built yet.
void MagicTree::UpdatePopup() {}
