/*
 * Paints a frame that is red on the left and blue on the right, plain and mirrored, and reads
 * single pixels back.
 */
#include "auto/ModFunctions.h"
#include "gfx/Image.h"
#include "screens/PointerAnimation.h"
#include "tests/support/PictureTest.h"

namespace {

class PointerAnimationTest : public PictureTest {};

// It turns where it stands, and is as large as its picture.
TEST_F(PointerAnimationTest, TurnsOnTheSpot) {
    constexpr int red = 0xFF0000, blue = 0x0000FF;
    for (Ref<Image> &frame : ModFunctions::pointerFrames)
        frame = Image::CreateFromPng(Png(16, 16, [](int x, int) { return x < 8 ? red : blue; }));
    for (bool mirrored : {false, true}) {
        const auto picture =
            Painted(64, 64, [&](GraphicsContext &g) { PointerAnimation::DrawFrame(g, 8, 0, mirrored); });
        // Position 8 becomes pixel 16 at a zoom of 2, and the 16 pixels of the picture reach to
        // 31. So 15 and 32 must stay black, while 16 and 31 swap colours when mirrored.
        for (const auto &[x, colour] :
             {std::pair(15, 0), {16, mirrored ? blue : red}, {31, mirrored ? red : blue}, {32, 0}}) {
            const std::uint8_t *pixel = picture.At(x, 15);
            EXPECT_EQ(pixel[0] << 16 | pixel[1] << 8 | pixel[2], colour)
                << x << (mirrored ? " mirrored" : "");
        }
    }
}

}  // namespace
