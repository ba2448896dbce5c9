/*
 * Checks that angles map to directions 0 to 15, with 346 and 360 degrees wrapping round to 0.
 */
#include <gtest/gtest.h>

#include "actors/effects/FlightPose.h"

namespace {

TEST(FlightPose, ChoosesOneOfSixteenDirections) {
    for (auto [degrees, direction] :
         {std::pair{0, 0}, {15, 0}, {16, 1}, {90, 4}, {180, 8}, {345, 15}, {346, 0}, {360, 0}}) {
        EXPECT_EQ(FlightPose::DirectionIndex(degrees), direction) << degrees;
    }
}

}  // namespace
