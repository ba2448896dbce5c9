/*
 * Declares a page whose rows are the entries of one static array, so that a row index is also an
 * index into `tasks`.
 */
#pragma once

#include <string>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// Achievements, and the gems that each brings once.
class RewardTasksPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Nhiệm vụ thành tích"; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    struct Task {
        std::string name, description;
        int reward = 0;
        // Done but not yet rewarded is the one state in which choosing the task sends a request.
        bool isDone = false, isRewarded = false;
    };
    static inline Array<Task> tasks;
};
