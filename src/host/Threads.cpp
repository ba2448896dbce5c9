/*
 * Passes work between the main thread and a few workers through two queues under one mutex.
 * Workers take jobs from one; what belongs on the main thread goes into the other, until RunPosted
 * is called there. The mutex is free while work runs, so work may itself post or start jobs. At
 * the end JoinAll waits for jobs and serves their posts by turns, then sends the workers home.
 */
#include "host/Threads.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "host/Log.h"

namespace host {
namespace {

using Work = std::function<void()>;

std::atomic<std::thread::id> mainThread = std::this_thread::get_id();

struct Desk {
    std::mutex mutex;
    std::deque<Work> posted;  // for the main thread
    std::deque<Work> jobs;    // for the workers
    int unfinished = 0;       // jobs that wait or run
    bool closing = false;     // workers without a job go home
    std::vector<std::thread> workers;
    std::condition_variable workerCalled;
    std::condition_variable joinerCalled;
};

Desk &TheDesk() {
    // Never deleted, so a thread that still runs at exit finds its mutex intact.
    static Desk &desk = *new Desk;
    return desk;
}

// Decoding pictures takes most of the time here; the main thread and the driver need a core each.
std::size_t MostWorkers() {
    // Signed, because the number of cores may be reported as 0, and unsigned it would wrap around.
    // 0 gives 2, 5 gives 3, and 16 gives 4.
    return std::clamp(static_cast<int>(std::thread::hardware_concurrency()) - 2, 2, 4);
}

void RunLogged(const Work &work) {
    // An exception that left a worker would end the program, and on the main thread it would drop
    // the rest of the posted work.
    try {
        work();
    } catch (const std::exception &failure) {
        Log::Error(failure.what());
    }
}

void DoJobs() {
    auto &desk = TheDesk();
    std::unique_lock lock(desk.mutex);
    while (true) {
        desk.workerCalled.wait(lock, [&] { return !desk.jobs.empty() || desk.closing; });
        // Looks at the queue and not at `closing`, so jobs that still wait are done first.
        if (desk.jobs.empty()) return;
        Work job = std::move(desk.jobs.front());
        desk.jobs.pop_front();
        lock.unlock();
        RunLogged(job);
        job = nullptr;  // what it holds ends before it counts as finished
        lock.lock();
        --desk.unfinished;
        desk.joinerCalled.notify_all();
    }
}

}  // namespace

void MainThread::Claim() {
    mainThread = std::this_thread::get_id();
}

bool MainThread::IsCurrent() {
    return std::this_thread::get_id() == mainThread;
}

void MainThread::Post(Work work) {
    auto &desk = TheDesk();
    std::lock_guard lock(desk.mutex);
    desk.posted.push_back(std::move(work));
    // JoinAll waits for this; the main loop comes by itself.
    desk.joinerCalled.notify_all();
}

bool MainThread::IsDone(Work work, std::chrono::milliseconds limit) {
    // Shared, because std::function must be copyable and a packaged_task isn't. It also outlives
    // this call when the time runs out.
    auto task = std::make_shared<std::packaged_task<void()>>(std::move(work));
    auto done = task->get_future();
    Post([task] { (*task)(); });
    if (done.wait_for(limit) != std::future_status::ready) return false;
    // Throws here what the work threw there.
    done.get();
    return true;
}

void MainThread::RunPosted() {
    auto &desk = TheDesk();
    std::deque<Work> due;
    {
        std::lock_guard lock(desk.mutex);
        // What is posted meanwhile waits for the next call, so work that posts itself again can't
        // hold up the loop.
        due.swap(desk.posted);
    }
    for (const auto &work : due) RunLogged(work);
}

void Background::Run(Work job) {
    auto &desk = TheDesk();
    std::lock_guard lock(desk.mutex);
    desk.jobs.push_back(std::move(job));
    ++desk.unfinished;
    // Each job adds a worker until the limit is reached, even if others are idle.
    if (desk.workers.size() < MostWorkers()) desk.workers.emplace_back(DoJobs);
    desk.workerCalled.notify_one();
}

void Background::JoinAll() {
    auto &desk = TheDesk();
    std::unique_lock lock(desk.mutex);
    for (bool done = false; !done;) {
        desk.joinerCalled.wait(lock, [&] { return desk.unfinished == 0 || !desk.posted.empty(); });
        done = desk.unfinished == 0;  // so what the jobs posted is all there
        lock.unlock();
        MainThread::RunPosted();
        lock.lock();
        // Say the last job posted work that starts another: the count was 0 before RunPosted and
        // is 1 now, so it goes round again.
        done = done && desk.unfinished == 0;  // what they posted may have started others
    }
    desk.closing = true;
    desk.workerCalled.notify_all();
    // Joined without the mutex, which the workers need in order to wake up and leave.
    auto workers = std::exchange(desk.workers, {});
    lock.unlock();
    for (auto &worker : workers) worker.join();
    lock.lock();
    // Otherwise workers started later would leave as soon as the queue is empty.
    desk.closing = false;
}

}  // namespace host
