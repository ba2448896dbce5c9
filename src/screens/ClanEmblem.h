#pragma once

#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

// A clan's emblem. The client asks the server for each once and keeps it.
class ClanEmblem : public virtual Object {
public:
    static Ref<ClanEmblem> Find(int id);  // by its low 16 bits; none when nobody has asked for it
    static Ref<ClanEmblem> FindOrRequest(int id);
    static int IconOf(int id);  // -1 until the server has told of it

    int id = 0;
    std::string name, text;
    Array<int> icons;  // small images: the first is what lists show

    // One of them is asked for it. The currency is a small image.
    int goldPrice = 0, gemPrice = 0, currencyPrice = 0;
    int currencyIcon = -1;

    static inline ObjectList<Ref<ClanEmblem>> known;
    static inline ObjectList<Ref<ClanEmblem>> offered;  // to choose from
};
