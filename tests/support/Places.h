#pragma once

#include <filesystem>

// Where things lie for tests and measurements.
namespace places {

extern const std::filesystem::path tests;      // their sources
extern const std::filesystem::path resources;  // the practice art
extern const std::filesystem::path plays;      // what played clients leave behind
extern const std::filesystem::path pictures;   // for people to look at
extern const std::filesystem::path client;     // the program

}  // namespace places
