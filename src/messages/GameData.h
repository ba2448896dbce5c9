#pragma once

#include "core/Array.h"
#include "host/Bytes.h"

class MessageReader;

// What a server's game is made of: maps and who lives there, skills, items, and how all of it looks. It is
// kept between runs. After a login the server names its versions; whatever has another one, or can't be read
// any more, is asked for. Once all is there the client says, once, that it is ready.
class GameData {
public:
    enum Kind { Looks, Maps, Skills, Items, KindCount };
    static void Check(const Table<int, KindCount> &serverVersions);
    static void Receive(Kind kind, const Bytes &payload);

    // The payloads. Each begins with its version and replaces its tables whole or not at all.
    static void ReadMonsterTemplates(MessageReader &reader);  // also people, and the names of maps
    static void ReadSkillTemplates(MessageReader &reader);
    static int ReadItemTemplates(MessageReader &reader);                    // one of the parts: which
    enum ItemPart { Options, FirstItems, MoreItems, AnimatedHeads = 100 };  // MoreItems ends them

private:
    static bool LoadRecords(Kind kind, int version);
    static bool LoadLooks();
    static void Ask(Kind kind);
    static void AskAgain(Kind kind);
    static void GoOnWhenComplete();

    struct Progress {
        bool isMissing, isDamaged, wasAskedAgain;
    };
    static inline Table<Progress, KindCount> progress{};
};
