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
    static bool ContainsId(int id);

    int id = 0;
    std::string name, text;
    Array<int> partIds;  // small images; the first is its icon
    int value1 = 0, value2 = 0, value3 = 0;
    int shortValue = 0;

    static inline ObjectList<Ref<RequestedRecord>> records;

    // Body parts that characters wear, by the id's decimal text.
    static inline ObjectMap<std::string, Ref<RequestedRecord>> partsByKey;
};
