/*
 * Checks how a skeleton poses, plays, blends and reports its end, using a small arm built in code,
 * and how loading answers broken figure files. Arm gives the data, HandOf reduces the drawn bounds
 * to a whole-pixel centre, and the tests compare that point after advancing time by known amounts.
 * The expected points follow from the parent bone's place, turn and scale.
 */
#include <cmath>

#include "host/Files.h"
#include "host/Resources.h"
#include "skeletal/Skeleton.h"
#include "tests/support/ClientTest.h"

namespace {

using Data = SkeletonData;

// An arm with a hand, which is 2 x 2 pixels large. It rises in one second, and waves in two.
Ref<Data> Arm() {
    const auto data = Make<Data>();
    // The hand hangs 10 along its parent, which doubles that to 20 and turns it by 90 degrees:
    // from (100, 50) it comes to (100, 70).
    data->bones = {{.x = 100, .y = 50, .turn = 90, .scaleX = 2}, {.parent = 0, .x = 10}};
    data->slots = {
        {.name = "hand", .bone = 1, .picture = 0, .pictures = {{.name = "fist", .part = {0, 0, 2, 2}}}}};
    data->skins = {{.name = "glove", .pictures = {{{.name = "fist", .part = {0, 0, 6, 6}}}}}};
    Data::Track<2> rise{.target = 0,
                        .keys = {{0, {0, 0}, Data::Ease::Linear}, {1, {0, -40}, Data::Ease::Linear}}};
    // Hold keeps a key's value until the next key, so the turn jumps from 0 to 90 at one second
    // with nothing in between.
    Data::Track<1> wave{.target = 0, .keys = {{0, {0}, Data::Ease::Hold}, {1, {90}, Data::Ease::Hold}}};
    data->animations = {{.name = "rise", .length = 1, .moves = {rise}},
                        {.name = "wave", .length = 2, .turns = {wave}}};
    return data;
}

host::Point HandOf(const Skeleton &arm) {
    const host::Rect bounds = arm.Bounds();
    // Turning goes through sines and cosines, so the centre may be off by a fraction; rounding
    // allows exact comparison.
    return {std::round(bounds.x + bounds.width / 2), std::round(bounds.y + bounds.height / 2)};
}

// Evaluates the point once, and the loop makes the macro a single statement.
#define EXPECT_AT(expectedX, expectedY, point) \
    do {                                       \
        const host::Point at = point;          \
        EXPECT_EQ(at.x, expectedX);            \
        EXPECT_EQ(at.y, expectedY);            \
    } while (false)

using SkeletonTest = ClientTest;

TEST_F(SkeletonTest, MovesWhatHangsOnOtherBones) {
    const auto arm = Make<Skeleton>(Arm());
    EXPECT_AT(100, 70, HandOf(*arm));  // below the shoulder, at twice the distance
    int ends = 0;
    arm->whenPlayed = [&] { ++ends; };
    arm->Play("rise", false);
    arm->Queue("wave", false);
    arm->Advance(0.5f);
    // Halfway through the rise the arm is 20 higher, and the hand goes from 70 to 50.
    EXPECT_AT(100, 50, HandOf(*arm));
    arm->Advance(1.6f);  // it waves since 1.1 seconds
    // The wave adds 90 to the arm's own 90, so the 20 now point left, from 100 to 80. The rise no
    // longer counts.
    EXPECT_AT(80, 50, HandOf(*arm));
    EXPECT_EQ(ends, 0);
    arm->Advance(5);
    arm->Advance(5);
    // The end is told once, after the queue has run out and not between the two animations, and
    // the last pose stays.
    EXPECT_EQ(ends, 1);
    EXPECT_AT(80, 50, HandOf(*arm));

    const auto next = Make<Skeleton>(Arm());
    next->Play("rise", true);
    // Starts from the other arm's pose and passes into its own within one second. After 1.25
    // seconds the looped rise stands at 0.25, which is 10 up from 70.
    next->FlowFrom(*arm, 1);
    EXPECT_AT(80, 50, HandOf(*next));
    next->Advance(1.25f);
    EXPECT_AT(100, 60, HandOf(*next));
}

// Also when its file forgot how it moves: whoever waits for the end would wait for ever.
TEST_F(SkeletonTest, MayBeLetGoByItsOwnEnd) {
    const auto still = Arm();
    still->animations.clear();
    for (const auto &data : {Arm(), still}) {
        auto arm = Make<Skeleton>(data);
        arm->Play("rise", false);
        // Drops the Ref while Advance of the same skeleton is still running, so Advance has to
        // survive losing its owner inside the callback.
        arm->whenPlayed = [&] { arm = nullptr; };
        arm->Advance(2);
        EXPECT_FALSE(arm);
    }
}

TEST_F(SkeletonTest, WearsSkinsAndHidesSlots) {
    const auto arm = Make<Skeleton>(Arm(), "glove");
    // The glove's 6 pixels lie along the doubled axis, which points down: 12 high.
    EXPECT_EQ(arm->Bounds().height, 12);
    arm->hides = [](const std::string &slot, const std::string &) { return slot == "hand"; };
    arm->Play("rise", true);
    EXPECT_EQ(arm->Bounds().height, 0);
}

TEST_F(SkeletonTest, SaysOnceWhatIsMissingOrBroken) {
    const auto folder = dataFolder / "figures";
    const std::string start = R"({"sheet": "none", "bones": [)";
    // No file at all, JSON that breaks off, and whole JSON naming a sheet that was never written.
    const std::pair<std::string, std::string> figures[] = {
        {"missing", ""},
        {"cut", start},
        {"no sheet", start + R"({"name": "a"}], "slots": [], "animations": []})"}};
    for (const auto &[name, text] : figures)
        if (!text.empty())
            host::Files::Replace(folder / (name + ".json"), Bytes(text.begin(), text.end()), false);
    host::Resources::SetFolder(folder);
    for (const auto &[name, text] : figures) {
        const std::size_t before = LogLines().size();
        EXPECT_FALSE(Data::Load(name, "test")) << name;
        // A second try must fail as well, but without another line in the log.
        EXPECT_FALSE(Data::Load(name, "test")) << name;
        EXPECT_EQ(LogLines().size(), before + 1) << name;
    }
}

}  // namespace
