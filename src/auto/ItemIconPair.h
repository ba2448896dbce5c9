#pragma once

// An item by its icon and its kind, as the automation lists it.
struct ItemIconPair {
    int iconId = 0, templateId = 0;
};
