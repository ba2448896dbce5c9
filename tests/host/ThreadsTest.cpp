/*
 * Tests how threads hand work to the main thread and how background jobs are waited for.
 * MainThread::Ask waits for an answer up to a limit, while Post only leaves the work to be done.
 * Background::JoinAll has to keep serving both while it waits.
 */
#include <atomic>
#include <thread>

#include "host/Threads.h"
#include "tests/support/ClientTest.h"

using namespace std::chrono_literals;
using host::Background;
using host::MainThread;

class ThreadsTest : public ClientTest {};

TEST_F(ThreadsTest, TheMainThreadAnswersOthers) {
    EXPECT_TRUE(MainThread::IsCurrent());
    // On the main thread itself the question is answered directly, so even a limit of 0 is enough.
    EXPECT_EQ(MainThread::Ask([] { return 1; }, 0ms), 1);
    OnWorker([] {
        EXPECT_FALSE(MainThread::IsCurrent());
        EXPECT_EQ(MainThread::Ask([] { return MainThread::IsCurrent(); }, 10s), true);
        EXPECT_THROW(MainThread::Ask([]() -> int { throw std::out_of_range("no"); }, 10s), std::out_of_range);
    });
}

TEST_F(ThreadsTest, WhatCameTooLateStillHappens) {
    auto happened = std::make_shared<bool>(false);
    std::thread([happened] {
        // The main thread is stuck in join and can't answer within 1 ms. The work stays queued, so
        // the flag is shared and outlives the thread that asked.
        EXPECT_EQ(MainThread::Ask([happened] { return *happened = true; }, 1ms), std::nullopt);
    }).join();
    EXPECT_FALSE(*happened);
    MainThread::RunPosted();
    EXPECT_TRUE(*happened);
}

TEST_F(ThreadsTest, QuittingWaitsForJobsAndWhatTheyAsk) {
    ExpectError("this job failed");
    std::atomic<int> done = 0;
    for (int job = 0; job < 20; ++job) {
        // These jobs need the main thread while it is inside JoinAll, which must therefore answer
        // them.
        Background::Run([&done] { done += *MainThread::Ask([] { return 1; }, 10s); });
    }
    Background::Run([] { throw std::runtime_error("this job failed"); });
    Background::JoinAll();
    EXPECT_EQ(done, 20);

    // The last post of a job that has ended, and the job that it starts.
    Background::Run([&] { MainThread::Post([&] { Background::Run([&] { ++done; }); }); });
    // Gives the job time to end, so that only its post is left. JoinAll must run that and then
    // wait for the new job, which makes 20 + 1 = 21.
    std::this_thread::sleep_for(20ms);
    Background::JoinAll();
    EXPECT_EQ(done, 21);
    EXPECT_TRUE(HasLogged("this job failed"));
}
