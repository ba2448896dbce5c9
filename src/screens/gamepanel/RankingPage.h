#pragma once

#include <string>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// The best of all players, by whatever the server ranks them. They can be challenged.
class RankingPage : public PanelPage {
public:
    struct Entry {
        int rank = 0, playerId = 0;
        int head = 0, avatarId = -1, body = 0, leg = 0;
        std::string name, info, detail;
    };

    // With `sendsChoice` the server hears which row was chosen, and does the rest.
    static void Show(std::string title, Array<Entry> entries, bool sendsChoice);

    std::string Title(const GamePanel &) const override { return title; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
    void Leave(GamePanel &panel) override;

private:
    static inline std::string title;
    static inline Array<Entry> entries;
    static inline bool sendsChoice = false;
};
