#pragma once

// Uses charms and food by itself when their effect runs out.
class AutoItemUse {
public:
    static inline bool isOn = false;
};
