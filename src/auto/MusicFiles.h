#pragma once

// The player's own music, and what servers send: files beside the records. Not built yet.
class MusicFiles {
public:
    static void Load() {}
};
