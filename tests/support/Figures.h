#pragma once

#include "actors/SmallImageCache.h"
#include "actors/Templates.h"
#include "core/RecordStore.h"
#include "practice/art/people/Figures.h"

// The tables and pictures of people, darts and small effects, as after an earlier login.
inline void LoadFigures() {
    const char *names[] = {"QX_dart", "QX_arrow", "QX_effect", "QX_image", "QX_part", "QX_skill"};
    for (std::size_t i = 0; i < std::size(names); ++i)
        RecordStore::SaveData(names[i], art::FigureRecords()[i]);
    constexpr int icons = 12000;
    SmallImageCache::SetSizeChecks(Bytes(icons));
    SmallImageCache::LoadBigSheets();
    SmallImageCache::ReloadTable();
    Templates::LoadDartTemplates();
    Templates::LoadArrowTemplates();
    Templates::LoadEffectTemplates();
    Templates::LoadPartTemplates();
}
