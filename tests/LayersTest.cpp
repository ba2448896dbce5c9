#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <set>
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

// Neither by an include nor by a class that is only named, which the linker may not notice.
TEST(LayersTest, NobodyKnowsWhatLiesAbove) {
    std::set<std::string> above;  // how lines begin that know it
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        std::set<std::string> own;
        for (const std::string &folder : *layer) {
            own.insert("#include \"" + folder);
            const auto sources = places::tests.parent_path() / "src" / folder;
            for (const auto &file : std::filesystem::recursive_directory_iterator(sources)) {
                if (file.path().extension() == ".h") own.insert("class " + file.path().stem().string() + ";");
                std::ifstream source(file.path());
                for (std::string line; std::getline(source, line) && line != "namespace host {";)
                    EXPECT_FALSE(above.contains(line.substr(0, line.find('/')))) << file << ": " << line;
            }
        }
        above.merge(own);
    }
}

}  // namespace
