#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "ui/ScreenBase.h"

class Character;

// A character of the account, as the server lists them.
struct PlayerListEntry {
    int id = 0;
    std::string name;
    int head = 0, leg = 0, body = 0;  // part ids
    std::int64_t power = 0;
};

// The characters of the account: the player chooses who to play.
class CharacterSelectScreen : public ScreenBase {
public:
    static inline Ref<CharacterSelectScreen> instance;  // made with the canvas

    void LayoutCharacters(const Array<PlayerListEntry> &newCharacters);

    void Update() override;
    void Paint(GraphicsContext &g) const override;
    void SwitchToMe() override;
    void EnterWith(int charId);  // when it isn't there any more, the player chooses
    void PerformAction(int action, const Parameter &parameter) override;

private:
    void Enter();  // with the selected one
    bool Select(int charId);
    int RowY(int row) const;
    void PaintRow(GraphicsContext &g, int row) const;

    Array<PlayerListEntry> characters;
    Array<Ref<Character>> figures;
    int selected = 0;
    int boxY = 0, boxHeight = 0, rowHeight = 0;
};
