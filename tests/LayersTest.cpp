#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <string>
#include <vector>

#include "tests/support/Places.h"

namespace {

// From below.
const std::vector<std::vector<std::string>> layers = {
    {"host"},
    {"core"},
    {"gfx"},
    {"net"},
    {"ui"},
    {"skeletal"},
    {"world", "actors"},
    {"screens", "windows", "auto"},
    {"messages"},
    {"app"},
};

TEST(LayersTest, NobodyIncludesWhatLiesAbove) {
    std::vector<std::string> above;
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        for (const std::string &folder : *layer) {
            const auto sources = places::tests.parent_path() / "src" / folder;
            for (const auto &file : std::filesystem::recursive_directory_iterator(sources)) {
                std::ifstream source(file.path());
                for (std::string line; std::getline(source, line);)
                    for (const std::string &other : above)
                        EXPECT_FALSE(line.starts_with("#include \"" + other + "/")) << file << ": " << line;
            }
        }
        above.insert(above.end(), layer->begin(), layer->end());
    }
}

}  // namespace
