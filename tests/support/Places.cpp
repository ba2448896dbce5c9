/*
 * Derives the paths from TESTS and BUILD, which the build must define as string literals, since
 * "/resources" and the others are joined on at compile time.
 */
#include "tests/support/Places.h"

namespace places {

const std::filesystem::path tests = TESTS;
const std::filesystem::path resources = BUILD "/resources";
const std::filesystem::path plays = BUILD "/plays";
const std::filesystem::path pictures = BUILD "/pictures";
const std::filesystem::path client = BUILD "/client";

}  // namespace places
