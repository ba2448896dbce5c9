/*
 * Checks that a Failure thrown in an awaited script comes out of the outer script's Step and
 * finishes it, leaving its remaining lines unrun.
 */
#include <gtest/gtest.h>

#include "core/Failure.h"
#include "core/Script.h"

namespace {

Script Fail() {
    co_await Pause(0);
    throw Failure("");
}

Script GoOnBehind(bool &goesOn) {
    co_await Fail();
    goesOn = true;
}

TEST(ScriptTest, EndsWithWhatItWaitsFor) {
    bool goesOn = false;
    Script script = GoOnBehind(goesOn);
    EXPECT_THROW(while (script.Step()), Failure);
    EXPECT_FALSE(script.Step());
    EXPECT_FALSE(goesOn);
}

}  // namespace
