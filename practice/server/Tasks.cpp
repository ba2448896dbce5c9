// What players have been asked to do, and how far they are.

#include <fmt/format.h>

#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Follows each player through a list of tasks by three numbers: the task, its step and the count
// within that step. Deeds are reported to Advance, which counts them, compares them with the
// current step and moves on, up to Finish for the last one. Things to fetch are counted from the
// bag, and CountThings looks there for more. TellTask sends the whole task, while smaller messages
// report progress.
int CountOf(const Bag &bag, int kind) {
    int count = 0;
    for (const Item &item : bag)
        if (item.kind == kind) count += item.quantity;
    return count;
}

// It may have been sold or put away since it was found.
bool BringsEverything(Player &player, const Task &task) {
    for (const TaskStep &step : task.steps) {
        if (step.what != TaskStep::Fetch || CountOf(player.bag, step.whom) >= step.count) continue;
        player.Notice(fmt::format("Bạn chưa mang theo {}", FindItemKind(step.whom)->name));
        return false;
    }
    return true;
}

// Nobody is sent for what they have, or to see again what somebody offers.
bool IsDone(const Player &player, const TaskStep &step) {
    // Fetching is judged by the bag as it is now, choosing by the deeds of all time. Other steps
    // have to be done when their turn comes.
    if (step.what == TaskStep::Fetch) return CountOf(player.bag, step.whom) >= step.count;
    return step.what == TaskStep::Choose && player.deedsEver.contains({step.what, step.whom});
}

// What was brought is handed over at the end.
void Finish(Player &player, const Task &task) {
    for (const TaskStep &step : task.steps)
        if (step.what == TaskStep::Fetch) player.TakeAway(step.whom, step.count);
    player.TellBag();
    constexpr int earnsGold = 95;
    player.gold += task.gold;
    player.Tell(earnsGold, Payload().Int(static_cast<std::int32_t>(task.gold)));
    Reward(player, task.power);
    if (*task.thanks) Speak(player, task.steps.back().npc, task.thanks);
    ++player.task;
    // The step belongs to the old task and must go back to 0 before TellTask, which sends it with
    // the new one.
    player.taskStep = 0;
    TellTask(player);
}

}  // namespace

void TellTask(Player &player) {
    constexpr int task = 40;
    const Task &mine = Tasks()[player.task];
    Payload payload;
    payload.Short(mine.id).Byte(player.taskStep).Text(mine.name).Text(mine.description);
    payload.Byte(static_cast<int>(mine.steps.size()));
    for (const TaskStep &step : mine.steps)
        payload.Text(step.text).Byte(step.npc).Short(step.place).Text(step.hint);
    payload.Short(player.taskCount);
    // Steps without something to count get -1.
    for (const TaskStep &step : mine.steps)
        payload.Short(step.what == TaskStep::Defeat || step.what == TaskStep::Fetch ? step.count : -1);
    player.Tell(task, payload);
}

bool IsSentFor(const Player &player, int thing) {
    const TaskStep &step = Tasks()[player.task].steps[player.taskStep];
    return step.what == TaskStep::Fetch && step.whom == thing;
}

bool Advance(Player &player, TaskStep::What what, int whom) {
    // Deeds are counted before the task is looked at, so those that do not fit the current step
    // count too. IsDone relies on this for later steps.
    for (Player::Deeds *deeds : {&player.deedsToday, &player.deedsThisWeek, &player.deedsEver})
        ++(*deeds)[{what, whom}];
    const Task &mine = Tasks()[player.task];
    const TaskStep &step = mine.steps[player.taskStep];
    if (step.what != what || step.whom != whom) return false;
    const bool isLast = &step == &mine.steps.back();
    // Returning false leaves the step open, and TalkTo then goes on with the ordinary talk.
    if (isLast && !BringsEverything(player, mine)) return false;

    // For fetching, the bag gives the number itself: 3 of 5 things found at once count as 3, not
    // as 1. Other deeds add one each.
    player.taskCount = what == TaskStep::Fetch ? CountOf(player.bag, whom) : player.taskCount + 1;
    if (player.taskCount < step.count) {
        constexpr int progress = 43, noPlace = 0;
        player.Tell(progress, Payload().Short(player.taskCount).Short(noPlace).Short(noPlace));
        return true;
    }
    player.taskCount = 0;
    if (isLast) {
        Finish(player, mine);
        return true;
    }
    constexpr int nextStep = 41;
    const TaskStep &next = mine.steps[++player.taskStep];
    // A step that is already done is advanced at once, which may pass through several in a row.
    if (IsDone(player, next)) {
        TellTask(player);
        Advance(player, next.what, next.whom);
    } else {
        player.Tell(nextStep);
    }
    if (what == TaskStep::TalkTo) Speak(player, step.npc, mine.description);
    // The new step may want things of which some are there: with 2 of 5 in the bag, progress
    // starts at 2.
    CountThings(player);
    return true;
}

void CountThings(Player &player) {
    const TaskStep &step = Tasks()[player.task].steps[player.taskStep];
    // Only a rise counts. After 3 have been counted, a fourth advances the step, while losing one
    // changes nothing.
    if (step.what == TaskStep::Fetch && CountOf(player.bag, step.whom) > player.taskCount)
        Advance(player, TaskStep::Fetch, step.whom);
}

}  // namespace practice
