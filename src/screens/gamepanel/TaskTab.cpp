/*
 * Turns the player's current task into wrapped, coloured lines and offers a button that opens the
 * map page. LayOut writes the lines and remembers the progress they came from; Update compares
 * that with the present progress and has the panel laid out again only when they differ. Paint
 * merely reads the finished lines, while HandleInput keeps the pressed state that Paint shows on
 * the button.
 */
#include "screens/gamepanel/TaskTab.h"

#include <fmt/format.h>
#include <utility>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/TaskRecord.h"
#include "actors/skills/SkillGroup.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/gamepanel/MapPage.h"
#include "ui/ClientOptions.h"
#include "ui/FramePainter.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"

namespace {

constexpr int lineHeight = 12, margin = 8, buttonRoom = 40;
constexpr int buttonHalfWidth = 35, buttonHalfHeight = 15;

// Centre of the button in the room kept free below the rows: with listY 50 and listHeight 200 it
// is 50 + 200 - 20 = 230. Paint and HandleInput share it, so picture and touch area stay together.
int ButtonY(const GamePanel &panel) {
    return panel.listY + panel.listHeight - buttonRoom / 2;
}

// "2/3", unless once is enough.
std::string Count(int done, int wanted) {
    return wanted > 1 ? fmt::format(" ({}/{})", done, wanted) : "";
}

bool WaitsForSchool(const Player &player) {
    constexpr int schoolTask = 9;
    return player.server->panelValue == schoolTask && player.skillGroup && player.skillGroup->index == 0;
}

}  // namespace

// ---- The text.

TaskTab::Progress TaskTab::Present() {
    // The pointer is only compared, never followed. Without a task the result is null, 0, 0.
    const Ref<TaskRecord> &task = Player::Me()->task;
    return {task.Get(), task ? task->stepIndex : 0, task ? task->count : 0};
}

void TaskTab::Update(GamePanel &panel) {
    if (written != Present()) panel.LayOut();
}

void TaskTab::LayOut(GamePanel &panel) {
    const Player &player = *Player::Me();
    const int width = panel.listWidth - 2 * margin;
    written = Present();
    lines.clear();
    if (const Ref<TaskRecord> &task = player.task) {
        Write(task->title, BitmapFont::fontBoldBrown, width);
        // Only the title is in the list so far, however many lines it wraps to, so this has to
        // come before the steps.
        for (Line &line : lines) line.isTitle = true;
        // A line without a font is a gap, which Paint skips.
        lines.emplace_back();
        WriteSteps(*task, width);
        lines.emplace_back();
        Write(task->description, BitmapFont::fontDarkGreen, width);
    } else if (WaitsForSchool(player)) {
        Write("Sau khi gia nhập vào lớp học, thì có thể nhận nhiệm vụ từ hiệu trưởng",
              BitmapFont::fontDarkGreen, width);
    }
    panel.LayOutRows(lines.Size(), lineHeight, MapPage::HasMap() ? buttonRoom : 0);
}

// Each line keeps the address of the font reference, not a copy, so it must outlive the lines; a
// temporary would dangle.
void TaskTab::Write(const std::string &text, const Ref<BitmapFont> &font, int width, bool isNext) {
    for (const std::string &line : font->SplitLines(text, width))
        lines.push_back({line, &font, false, isNext});
}

// A step without a text goes on with the one before it. What comes after the next one stays a secret.
void TaskTab::WriteSteps(const TaskRecord &task, int width) {
    // With steps "A", "", "#C", "D", stepIndex 2 and 1 of 3 done, this writes "- A" plain, nothing
    // for the empty step, "- C (1/3)" in blue and "- ..." for D. At 3 of 3, C turns plain and D
    // becomes the blue one.
    std::string text;
    bool hasNext = false;
    for (int step = 0; step < task.stepTexts.Size(); ++step) {
        const bool isSaid = task.stepTexts[step].starts_with('#');
        const bool isHidden = task.stepTexts[step].empty();
        if (!isHidden) text = "- " + task.stepTexts[step].substr(isSaid);
        // -1 means no count is known: Count then adds nothing, and the step can't pass for
        // complete before stepIndex moves on.
        const int wanted = task.counts.Has(step) ? task.counts[step] : -1;
        const int done = step == task.stepIndex ? task.count : 0;
        if (step < task.stepIndex) {
            // The task's count belongs to the current step alone, so a finished one is shown as
            // full, such as 3/3.
            if (!isHidden) Write(text + Count(wanted, wanted), BitmapFont::fontPlain, width);
        } else if (!isHidden && wanted > 0 && done == wanted) {
            Write(text + Count(done, wanted), BitmapFont::fontPlain, width);
        } else if (hasNext) {
            Write("- ...", BitmapFont::fontGrey, width);
        } else {
            Write(text + Count(done, wanted), BitmapFont::fontBlue, width, true);
            hasNext = true;
        }
    }
}

void TaskTab::Paint(const GamePanel &panel, GraphicsContext &g) const {
    // In every 20 steps the next task shifts by one pixel at 11, 14, 15, 18 and 19, and rests
    // otherwise.
    const bool isTrembling = GameTime::stepCount % 20 > 10 && GameTime::stepCount % 4 >= 2;
    const int middle = panel.listX + panel.listWidth / 2;
    panel.PaintRows(g, [&](int row, int top) {
        const Line &line = lines[row];
        if (!line.font) return;
        const BitmapFont &font = **line.font;
        const int x = panel.listX + margin + (line.isNext && isTrembling), y = top + 3;
        if (line.isTitle)
            font.DrawString(g, line.text, middle, y, BitmapFont::AlignCenter);
        else
            font.DrawString(g, line.text, x, y, BitmapFont::AlignLeft);
    });
    if (!MapPage::HasMap()) return;
    const int y = ButtonY(panel);
    g.DrawImage(isButtonPressed ? FramePainter::softKeyFocusImage : FramePainter::softKeyImage, middle, y,
                AnchorCombos::Centre);
    BitmapFont::fontBoldBrown->DrawString(g, "Bản đồ", middle, y - 5, BitmapFont::AlignCenter);
}

// ---- The button.

bool TaskTab::HandleInput(GamePanel &panel) {
    const int middle = panel.listX + panel.listWidth / 2;
    // Worked out anew on each call, so sliding off the button or dragging the list releases it
    // without a tap.
    isButtonPressed = MapPage::HasMap() && !panel.list.dragging &&
                      Pointer::IsInRect(middle - buttonHalfWidth, ButtonY(panel) - buttonHalfHeight,
                                        2 * buttonHalfWidth, 2 * buttonHalfHeight);
    const bool isTapped = isButtonPressed && Pointer::isUp;
    if (!isTapped && !(MapPage::HasMap() && Keys::pressed[GameKey::Fire])) return false;
    Pointer::Clear();
    isButtonPressed = false;
    ClientOptions::Instance()->PlayClickSound();
    panel.OpenPage(GamePanel::Page::Map);
    return true;
}
