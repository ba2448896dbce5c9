#include <cstdio>
#include <gtest/gtest.h>

namespace {

// Whoever starts several tests at once reads it even when one of them ends the program.
struct OneTestAProcess : testing::EmptyTestEventListener {
    void OnTestProgramStart(const testing::UnitTest &program) override { Say(program); }
    void OnTestProgramEnd(const testing::UnitTest &program) override { Say(program); }

    static void Say(const testing::UnitTest &program) {
        if (program.test_to_run_count() > 1)
            std::puts(
                "Each test needs a process of its own, as ./test gives it: others fail after the first.");
    }
};

}  // namespace

int main(int count, char **arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new OneTestAProcess);
    return RUN_ALL_TESTS();
}
