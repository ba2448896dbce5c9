#pragma once

#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "core/ObjectMap.h"

// A clan's emblem. The client asks the server for each once and keeps it.
class RequestedRecord : public virtual Object {
public:
    static void Request(const Ref<RequestedRecord> &record);
    static Ref<RequestedRecord> FindById(int id);  // by its low 16 bits
    static Ref<RequestedRecord> FindOrRequest(int id);
    static int IconOf(int id);  // -1 until the server has told of it

    int id = 0;
    std::string name, text;
    Array<int> partIds;  // small images; the first is its icon

    // One of them is asked for it. The currency is a small image.
    int goldPrice = 0, gemPrice = 0, currencyPrice = 0;
    int currencyIcon = -1;

    static inline ObjectList<Ref<RequestedRecord>> records;
    static inline ObjectList<Ref<RequestedRecord>> offered;  // to choose from

    // Body parts that characters wear, by the id's decimal text.
    static inline ObjectMap<std::string, Ref<RequestedRecord>> partsByKey;
};
