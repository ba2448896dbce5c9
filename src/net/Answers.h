#pragma once

// What a server message tells somebody who waits: its row in the command table says so. One may tell several.
struct Answers {
    using Set = unsigned;
    static constexpr Set None = 0;
    static constexpr Set ToPlayer = 1 << 0;  // it opens before the player, or says something to nobody else
    static constexpr Set Ending = 1 << 1;    // a refusal, another map: no answer comes any more
    static constexpr Set Place = 1 << 2, Person = 1 << 3, Friends = 1 << 4, Enemies = 1 << 5, Flags = 1 << 6;
    static constexpr Set Clans = 1 << 7, ClanMembers = 1 << 8, ClanBoard = 1 << 9;
    static constexpr Set Disciple = 1 << 10, Partner = 1 << 11, Bosses = 1 << 12, Zones = 1 << 13;
    static constexpr Set Market = 1 << 14, Smithy = 1 << 15, Trade = 1 << 16, Bag = 1 << 17;
    static constexpr Set Shop = 1 << 18, Cards = 1 << 19;
    static constexpr int kinds = 20;

    // Not about anybody or anything on a map: also handled while the player waits for one.
    static constexpr Set NeedsNoMap = 1 << kinds;
};
