#include "actors/effects/SpriteEffectBase.h"

void SpriteEffectBase::RemoveAll() {
    for (List *list : {&popups, &mapEffects, &panelEffects}) list->RemoveAllElements();
}

void SpriteEffectBase::UpdateAll() {
    for (List *list : {&mapEffects, &popups, &panelEffects}) {
        for (int i = list->Size() - 1; i >= 0; --i) {
            if (const auto effect = list->ElementAt(i)) effect->Update();
        }
    }
}

void SpriteEffectBase::PaintList(GraphicsContext &g, const List &list) {
    for (const auto &effect : list) effect->Paint(g);
}
