#pragma once

#include <cstdint>
#include <string>

#include "core/ObjectList.h"

class GraphicsContext;

// An effect that runs out, counted down beside the game: as an icon, as a line of text or as a bar.
class BuffTimer : public virtual Object {
public:
    BuffTimer() = default;
    BuffTimer(int id, int duration);
    void Set(int newId, const std::string &newName, int duration);  // -1 seconds: endless
    void Restart(int duration);

    void Update();
    void PaintIcon(GraphicsContext &g, int x, int y) const;
    void PaintLine(GraphicsContext &g, int x, int y) const;
    int LineWidth() const;

    // The game screen's timers, and the player's own.
    static Ref<BuffTimer> FindScreenBuff(int id);
    static Ref<BuffTimer> FindPlayerBuff(int id);
    static bool HasPlayerBuff(int id) { return static_cast<bool>(FindPlayerBuff(id)); }

    static inline ObjectList<Ref<BuffTimer>> screenTimers, playerTimers;

    int id = 0;  // also of its icon
    int minutes = 0, seconds = 0;

private:
    void DropSecond();
    std::string TimeText() const;
    std::string LineText() const;
    bool IsBar() const;

    std::string name;
    int totalSeconds = 0, secondsLeft = 0;
    std::int64_t lastTick = 0;
    bool isScreenEffect = false, endless = false;
};
