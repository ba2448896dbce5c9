/*
 * Paints the static task list and requests the gems of a finished task. A task moves through three
 * states that its two flags encode: unfinished, finished with the reward waiting, and rewarded.
 * Paint shows a button only in the waiting state, and Choose sends a request only in that same
 * state, so the two conditions have to stay alike.
 */
#include "screens/gamepanel/RewardTasksPage.h"

#include <fmt/format.h>

#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "net/Transaction.h"
#include "screens/gamepanel/PanelFrame.h"

void RewardTasksPage::LayOut(GamePanel &panel) {
    panel.LayOutRows(tasks.Size(), 24);
}

std::int64_t RewardTasksPage::SubjectOf(const GamePanel &, int row) const {
    // The name stands for the task, so tasks with equal names count as the same subject. The hash
    // may come out negative after the cast.
    return static_cast<std::int64_t>(std::hash<std::string>()(tasks[row].name));
}

void RewardTasksPage::Choose(GamePanel &panel) {
    const Task &task = tasks[panel.selectedRow];
    // Static, so one transaction is shared by all tasks and lasts from one call to the next.
    static Transaction reward;
    // Begin stands last so that choosing an unfinished or already rewarded task never starts a
    // transaction. The request names the task by its row index alone.
    if (task.isDone && !task.isRewarded && reward.Begin(Answers::Bag | Answers::ToPlayer))
        RequestService::SendGetGem(panel.selectedRow);
}

void RewardTasksPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    if (tasks.empty()) return PanelFrame::PaintEmptyList(panel, g, "Không có nhiệm vụ");
    constexpr int buttonWidth = 40;
    const int left = panel.listX + 5, right = panel.listX + panel.listWidth - 5;
    panel.PaintRows(g, [&](int row, int top) {
        const Task &task = tasks[row];
        const std::string gems = fmt::format("{} hồng ngọc", task.reward);
        PanelFrame::PaintRowGround(panel, g, row, top);
        const bool isWaiting = task.isDone && !task.isRewarded;
        const std::string atRight = isWaiting ? "" : task.isRewarded ? "Đã nhận" : gems;
        // The name gets what the right side leaves over. With listX 0 and listWidth 200, left is 5
        // and right 195, so beside a button 195 - 5 - 40 - 5 = 145 remain.
        const int taken = isWaiting ? buttonWidth : BitmapFont::fontDarkGreen->GetWidth(atRight);
        PanelFrame::DrawFitting(g, *BitmapFont::fontPlain, task.name, left, top, right - left - taken - 5);
        if (isWaiting) {
            BitmapFont::fontBlue->DrawString(g, "Hoàn thành, thưởng " + gems, left, top + 11,
                                             BitmapFont::AlignLeft);
            PanelFrame::PaintSmallButton(g, "Nhận", right - 15, top + (panel.rowHeight - 1) / 2,
                                         row == panel.selectedRow);
        } else {
            PanelFrame::DrawFitting(g, *BitmapFont::fontRed, task.description, left, top + 11, right - left);
            BitmapFont::fontDarkGreen->DrawString(g, atRight, right, top, BitmapFont::AlignRight);
        }
    });
}
