/*
 * Plays the gift opening with some or all of its figures absent and checks that the cards open all
 * the same. Each case copies its figures into an otherwise bare data folder, which then serves as
 * the resource folder.
 */
#include "host/Resources.h"
#include "skeletal/SpineVfxManager.h"
#include "tests/support/ClientTest.h"
#include "tests/support/Places.h"

namespace {

struct Case {
    const char *name;
    std::vector<std::string> figures;  // that are there

    // googletest finds this by argument type and prints the name in place of raw bytes.
    friend void PrintTo(const Case &shown, std::ostream *out) { *out << shown.name; }
};

class GiftWithoutFigures : public ClientTest, public testing::WithParamInterface<Case> {};

// Nobody waits for what isn't there.
TEST_P(GiftWithoutFigures, ShowsWhatWasWon) {
    constexpr int halfASecond = 30;
    for (const std::string &figure : GetParam().figures)
        std::filesystem::copy(places::resources / figure, dataFolder / figure);
    ExpectError("missing: Vfx_");
    host::Resources::SetFolder(dataFolder);
    SpineVfxManager::PlayOpenGift();
    for (int i = 0; i < halfASecond; ++i) {
        // Both cards are set before every step, and both must be open after thirty.
        for (const int card : {0, 7}) SpineVfxManager::SetGiftCell(card);
        SpineVfxManager::Step();
    }
    EXPECT_TRUE(SpineVfxManager::IsOpen(0));
    EXPECT_TRUE(SpineVfxManager::IsOpen(7));
}

INSTANTIATE_TEST_SUITE_P(Figures, GiftWithoutFigures,
                         testing::Values(Case{"None", {}}, Case{"OnlyTheBox", {"Vfx_Open_Gift"}},
                                         Case{"NoFront", {"Vfx_Open_Gift", "Vfx_Mo_Qua_Sau"}}),
                         [](const auto &info) { return info.param.name; });

}  // namespace
