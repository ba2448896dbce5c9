/*
 * Checks drawing by painting into an offscreen window of 24 by 16 pixels and reading the pixels
 * back, once accelerated and once in memory, with the same expectations for both. Picture runs a
 * paint function between the begin and end of a picture and takes a screenshot. Letters turns text
 * into a texture and Read turns a screenshot back into text, so positions can be compared as short
 * strings. The fixture opens the window before each test and closes it afterwards.
 */
#include <future>

#include "host/Application.h"
#include "host/Canvas.h"
#include "host/Painter.h"
#include "host/Renderer.h"
#include "tests/support/ClientTest.h"

// A card's driver is unloaded without cleaning up, and its last threads may still be ending when the
// sanitizer looks for leaks: it asks here whether to look at all.
static bool cardWasUsed = false;
// The sanitizer finds this hook by its name, hence the C linkage and the place outside the
// namespaces. A value other than zero skips the leak search.
extern "C" int __lsan_is_turned_off() {
    return cardWasUsed;
}

namespace host {

namespace {

// The same on the graphics card and without one. Where there is no card, both are drawn without.
class PainterTest : public ClientTest, public testing::WithParamInterface<bool> {
protected:
    static constexpr int width = 24, height = 16;

    PainterTest() {
        cardWasUsed = GetParam();
        Window::Open(width, height, {.offscreen = true, .accelerated = GetParam()});
    }
    ~PainterTest() override { Window::Close(); }

    template <class Paint>
    static Pixels Picture(Paint paint, int wide = width, int high = height) {
        // The screenshot is taken only after EndPicture, when all that paint asked for has been
        // drawn. A test may ask for a larger picture than the window.
        Renderer::BeginPicture(wide, high);
        paint();
        Renderer::EndPicture();
        return Painter::Screenshot();
    }

    // A running count, so a test compares it before and after a picture.
    static int CountUploads() { return Renderer::GetCanvas().Count().uploads; }
};

INSTANTIATE_TEST_SUITE_P(Canvas, PainterTest, testing::Bool(),
                         [](const auto &test) { return test.param ? "Card" : "Memory"; });

// Letters are pixels: each is a colour of its own, a dot is nothing.
constexpr int step = 20;

std::shared_ptr<Texture> Letters(const std::vector<std::string> &rows, Filter filter = Filter::Point) {
    // The first row gives the width, so the other rows must be at least as long.
    Pixels pixels = Pixels::Blank(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
    for (int y = 0; y < pixels.height; ++y) {
        for (int x = 0; x < pixels.width; ++x) {
            if (rows[y][x] == '.') continue;
            std::uint8_t *pixel = pixels.At(x, y);
            pixel[0] = static_cast<std::uint8_t>((rows[y][x] - 'a' + 1) * step);
            pixel[3] = 255;
        }
    }
    return Texture::FromPixels(std::move(pixels), filter);
}

// Without the empty rows and columns around; a question mark is a mixture.
std::string Read(const Pixels &picture) {
    // The bounds start inside out. If no pixel has red, they stay so, and the answer is just the
    // picture's size, "24,16", without rows.
    int left = picture.width, top = picture.height, right = 0, bottom = 0;
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            if (picture.At(x, y)[0] == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    std::string text = std::to_string(left) + "," + std::to_string(top);
    for (int y = top; y < bottom; ++y) {
        text += ' ';
        for (int x = left; x < right; ++x) {
            const int red = picture.At(x, y)[0];
            // Only exact multiples of the step are letters: 60 is 'c', while 50, a blend of two
            // letters, becomes a question mark. White, 255, is one too.
            text += red == 0 ? '.' : red % step == 0 ? static_cast<char>('a' + red / step - 1) : '?';
        }
    }
    return text;
}

TEST_P(PainterTest, PlacesRegions) {
    const auto crisp = Letters({"abc", "def"}), smooth = Letters({"abc", "def"}, Filter::Bilinear);
    const Rect all{0, 0, 3, 2};
    // Both helpers undo their state after drawing, so that what follows in the same picture is not
    // turned or clipped as well.
    auto turned = [](float degrees, Point pivot, auto draw) {
        Painter::Turn(degrees, pivot);
        draw();
        Painter::SetTransform({});
    };
    auto clipped = [](const Rect &area, auto draw) {
        Painter::BeginClip(area);
        draw();
        Painter::EndClip();
    };
    const struct {
        const char *name;
        std::function<void()> paint;
        const char *expected;
    } cases[] = {
        {"plain",
         [&] {
             Painter::Draw(*crisp, all, {4, 5, 3, 2});
         },
         "4,5 abc def"},
        {"smooth at its own size",
         [&] {
             // At its own size each pixel must meet the middle of one source pixel, so even smooth
             // filtering may not mix the letters.
             Painter::Draw(*smooth, all, {4, 5, 3, 2});
         },
         "4,5 abc def"},
        {"mirrored to the left",
         [&] {
             // A negative width runs from x = 7 back to 4, so the picture covers the same place as
             // in the plain case, mirrored.
             Painter::Draw(*crisp, all, {7, 5, -3, 2});
         },
         "4,5 cba fed"},
        {"mirrored upwards",
         [&] {
             Painter::Draw(*crisp, all, {4, 7, 3, -2});
         },
         "4,5 def abc"},
        {"a part, grown",
         [&] {
             // The region holds only "bc", and twice the size makes each letter two wide and two
             // high.
             Painter::Draw(*crisp, {1, 0, 2, 1}, {4, 5, 4, 2});
         },
         "4,5 bbcc bbcc"},
        {"between pixels",
         [&] {
             // The expected place follows pixel centres: 4.5, 5.5 and 6.5 lie between 4.5 and 7.5,
             // where the left edge counts and the right one does not. Downwards, 5.5 and 6.5 lie
             // between 5.4 and 7.4.
             Painter::Draw(*crisp, all, {4.5f, 5.4f, 3, 2});
         },
         "4,5 abc def"},
        {"beyond the edge",
         [&] {
             // The region begins one pixel before the texture and ends one after it. Outside, the
             // nearest edge pixel is repeated, so "abc" becomes "aabcc".
             Painter::Draw(*crisp, {-1, -1, 5, 4}, {4, 5, 5, 4});
         },
         "4,5 aabcc aabcc ddeff ddeff"},
        {"a quarter turn",
         [&] {
             // The pivot is the middle of the picture. Clockwise, the left column, 'a' above 'd',
             // becomes the top row "da", and the 3 by 2 picture becomes 2 wide and 3 high.
             turned(90, {5.5f, 6}, [&] { Painter::Draw(*crisp, all, {4, 5, 3, 2}); });
         },
         "4,4 da eb fc"},
        {"turned, then back",
         [&] {
             // Three quarter turns clockwise equal one back, so the right column, 'c' above 'f',
             // becomes the top row "cf".
             turned(270, {6, 6}, [&] { Painter::Draw(*crisp, all, {4, 5, 3, 2}); });
         },
         "5,5 cf be ad"},
        {"mirrored in a clip",
         [&] {
             // Inside the clip the picture runs from x = 2 back to -1, which is 4 to 7 in the
             // window. The clip starts at 5 and cuts off the 'c'; its height of 1 leaves one row.
             clipped({5, 5, 9, 1}, [&] { Painter::Draw(*crisp, all, {2, 0, -3, 2}); });
         },
         "5,5 ba"},
        {"nested clips count from their corners",
         [&] {
             clipped({4, 5, 2, 9}, [&] {
                 // The inner corner is 4 + 1, 5 + 1. The inner clip is wider, but the outer one
                 // ends at x = 6, so a single column remains.
                 clipped({1, 1, 9, 9}, [&] { Painter::Draw(*crisp, all, {0, 0, 3, 2}); });
             });
         },
         "5,6 a d"},
        {"a clip stays upright around what is turned",
         [&] {
             clipped({4, 4, 2, 2}, [&] {
                 // The pivot counts in the window, not from the corner of the clip. The picture
                 // lands as in the quarter turn above, and the clip cuts it to its upper two rows.
                 turned(90, {5.5f, 6}, [&] { Painter::Draw(*crisp, all, {0, 1, 3, 2}); });
             });
         },
         "4,4 da eb"},
        {"a clip outside of its outer one",
         [&] {
             clipped({4, 4, 2, 2}, [&] {
                 // The inner clip would begin at x = 7, but the outer one ends at 6. Nothing is
                 // left to paint, and Read gives the bare size.
                 clipped({3, 0, 5, 5}, [&] { Painter::Fill({0, 0, 9, 9}, white); });
             });
         },
         "24,16"},
    };
    for (const auto &test : cases) EXPECT_EQ(Read(Picture(test.paint)), test.expected) << test.name;
}

TEST_P(PainterTest, JoinsColours) {
    // Half of this over grey gives red 0.4 * 0.5 + 1 * 0.5 = 0.7, or 179 of 255, green 0.2, or 51,
    // and blue 0.4, or 102. The veil is the same colour as a texture, with 128 for the alpha of
    // one half.
    const Colour grey{0.4f, 0.4f, 0.4f, 1}, half{1, 0, 0.4f, 0.5f};
    const auto veil = Texture::FromPixels({1, 1, {255, 0, 102, 128}});
    // 23 pixels do not divide into groups of two or four, so a row painted in such groups would
    // leave a rest, which is checked too.
    constexpr int odd = width - 1;
    const Rect dot{0, 0, 1, 1}, everywhere{0, 0, odd, height};
    const struct {
        const char *name;
        std::function<void()> paint;
        std::array<int, 3> expected;
    } cases[] = {
        {"a fill", [&] { Painter::Fill(everywhere, half); }, {179, 51, 102}},
        {"a picture", [&] { Painter::Draw(*veil, dot, everywhere); }, {179, 51, 102}},
        {"tinted",
         [&] {
             Painter::Draw(*veil, dot, everywhere, {0.5f, 1, 1, 0.5f});
         },
         {108, 77, 102}},
        {"additive", [&] { Painter::Draw(*veil, dot, everywhere, white, Blend::Additive); }, {230, 102, 153}},
        {"screen", [&] { Painter::Draw(*veil, dot, everywhere, white, Blend::Screen); }, {179, 102, 133}},
    };
    // The tint multiplies colour and alpha: red 0.5 at alpha 0.25 over 0.4 gives 0.3 + 0.125, or
    // 108. Additive keeps the whole grey: 0.4 + 0.5 is 230. Screen adds only to what is missing
    // from full light: 0.4 + 0.5 * 0.6 is 179.
    for (const auto &test : cases) {
        const Pixels picture = Picture([&] {
            Painter::Fill(everywhere, grey);
            test.paint();
        });
        // Walks through red, green and blue of each painted pixel in row 9. The tolerance of 2
        // absorbs rounding, also that of 128 as one half.
        for (int i = 0; i < 3 * odd; ++i)
            EXPECT_NEAR(picture.At(i / 3, 9)[i % 3], test.expected[i % 3], 2) << test.name << ' ' << i;
    }
}

TEST_P(PainterTest, StartsNeutralAfterABrokenPaint) {
    const auto letter = Letters({"a"});
    auto breakOff = [&] {
        // Leaves two clips open and a turn in force. If that lasted, the letter at 2,3 would fall
        // outside the clip at 9,9 and Read would find nothing.
        Painter::BeginClip({9, 9, 1, 1});
        Painter::Turn(30, {});
        Painter::BeginClip({0, 0, 0, 0});
    };
    auto draw = [&] { Painter::Draw(*letter, {0, 0, 1, 1}, {2, 3, 1, 1}); };
    Picture(breakOff);
    EXPECT_EQ(Read(Picture(draw)), "2,3 a");
    EXPECT_EQ(Read(Picture([&] {
                  {
                      // Keep has to put the state back when its block ends, in the middle of the
                      // picture. The inner braces make that happen before draw.
                      Painter::Keep keep;
                      breakOff();
                  }
                  draw();
              })),
              "2,3 a");
}

TEST_P(PainterTest, KeepsTheLastPictureWhenNothingIsDrawn) {
    const auto letter = Letters({"a"});
    Picture([&] { Painter::Draw(*letter, {0, 0, 1, 1}, {2, 3, 1, 1}); });
    // The second paint does nothing, so the letter must come from the picture before.
    EXPECT_EQ(Read(Picture([] {})), "2,3 a");
}

// Small pictures lie side by side on the card.
TEST_P(PainterTest, NeverShowsOneOfTheNeighbours) {
    std::vector<std::shared_ptr<Texture>> textures;
    for (int i = 0; i < 60; ++i) {
        Pixels pixels = Pixels::Blank(3 + i % 5, 3 + i % 7);
        // Black and white take turns, so a neighbour that bleeds in at an edge changes the value.
        // Black is also fully transparent here and lets the black fill show.
        std::fill(pixels.rgba.begin(), pixels.rgba.end(), static_cast<std::uint8_t>(i % 2 ? 255 : 0));
        textures.push_back(Texture::FromPixels(std::move(pixels), Filter::Bilinear));
    }
    for (const auto &texture : textures) {
        const Rect all{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
        const Pixels picture = Picture([&] {
            Painter::Fill({0, 0, width, height}, {0, 0, 0, 1});
            // Stretched with smooth filtering, which reads near the texture's edges. The target is
            // inset by 0.3, yet all pixel centres, from 0.5 on, still lie inside, so the whole
            // picture can be checked.
            Painter::Draw(*texture, all, {0.3f, 0.3f, width - 0.6f, height - 0.6f});
        });
        for (int i = 0; i < width * height; ++i)
            ASSERT_EQ(picture.rgba[i * 4], texture->Read().rgba[0]) << "at " << i;
    }
}

// More pictures than the first pages hold: one for each pixel.
TEST_P(PainterTest, KeepsPicturesApartWhileTheirPagesGrow) {
    std::vector<std::shared_ptr<Texture>> textures;
    Bytes expected;
    // The number is split over red and green to keep all 384 colours different: 300 becomes 44 and
    // 1.
    for (int i = 0; i < width * height; ++i) {
        const std::array<std::uint8_t, 4> colour{static_cast<std::uint8_t>(i),
                                                 static_cast<std::uint8_t>(i >> 8), 9, 255};
        Pixels pixels = Pixels::Blank(90, 90);
        for (std::size_t at = 0; at < pixels.rgba.size(); at += 4)
            std::copy(colour.begin(), colour.end(), &pixels.rgba[at]);
        textures.push_back(Texture::FromPixels(std::move(pixels)));
        expected.insert(expected.end(), colour.begin(), colour.end());
    }
    for (int frame = 0; frame < 3; ++frame) {
        const Pixels picture = Picture([&] {
            // Each texture shrinks to the one pixel with its number. It has a single colour, so
            // the scaling cannot alter the value, and a mix-up of places shows at once.
            for (int i = 0; i < width * height; ++i)
                Painter::Draw(*textures[i], {0, 0, 90, 90},
                              {static_cast<float>(i % width), static_cast<float>(i / width), 1, 1});
        });
        EXPECT_EQ(picture.rgba, expected) << frame;
    }
}

TEST_P(PainterTest, DrawsWhatWasDroppedMeanwhile) {
    auto dropped = Letters({"a"});
    const auto next = Letters({"b"});
    const Pixels picture = Picture([&] {
        Painter::Draw(*dropped, {0, 0, 1, 1}, {2, 3, 1, 1});
        // The test gives up its reference on another thread while the picture is still open, and
        // waits so that this is surely done before the next draw. What was asked for earlier must
        // still appear.
        std::async(std::launch::async, [&] { dropped = nullptr; }).wait();
        Painter::Draw(*next, {0, 0, 1, 1}, {3, 3, 1, 1});
    });
    EXPECT_EQ(Read(picture), "2,3 ab");
}

TEST_P(PainterTest, DrawsEarlierPicturesAfterReopening) {
    const auto letter = Letters({"a"});
    auto draw = [&] { Painter::Draw(*letter, {0, 0, 1, 1}, {2, 3, 1, 1}); };
    Picture(draw);
    // The texture outlives the window it was first drawn in, so drawing it in the new window must
    // not rely on anything that went with the old one.
    Window::Close();
    Window::Open(width, height, {.offscreen = true, .accelerated = GetParam()});
    EXPECT_EQ(Read(Picture(draw)), "2,3 a");
}

TEST_P(PainterTest, PutsLabelsWhereTheyAreMeasured) {
    const auto font = Font::FromResource("FontSys/x2/chelthm");
    ASSERT_TRUE(font);
    const std::string text = "ẾẪ Ổ gặp";
    const Point size = font->Measure(text);
    // A margin of 10 on each side keeps ink that strays beyond the measured size inside the
    // picture, where it can be found.
    const int wide = static_cast<int>(size.x) + 20, high = static_cast<int>(size.y) + 20;
    // The anchor moves with the alignment to the left end, middle or right end of the same span,
    // so all three labels must cover the same place.
    for (const auto &[align, x] :
         {std::pair{Align::Left, 10.0f}, {Align::Centre, 10 + size.x / 2}, {Align::Right, 10 + size.x}}) {
        const Pixels picture = Picture(
            [&] {
                Painter::Label(*font, text, {x, 10, 0, 0}, align, white);
            },
            wide, high);
        int left = wide, right = 0, top = high, bottom = 0;
        for (int i = 0; i < wide * high; ++i) {
            // Fainter pixels are the soft rim of the letters and do not count as ink.
            if (picture.rgba[i * 4] < 64) continue;
            left = std::min(left, i % wide);
            right = std::max(right, i % wide + 1);
            top = std::min(top, i / wide);
            bottom = std::max(bottom, i / wide + 1);
        }
        // Sideways, 2 pixels are allowed for the space that letters keep around them. Up and down
        // the limits are strict, as lines of text would otherwise run into each other.
        EXPECT_NEAR(left, 10, 2);
        EXPECT_NEAR(right, 10 + size.x, 2);
        EXPECT_GE(top, 10) << "accents reach above the line";
        EXPECT_LE(bottom, 10 + size.y);
    }
}

TEST_P(PainterTest, SendsNothingTwice) {
    const auto font = Font::Default();
    ASSERT_TRUE(font);
    const auto picture = Letters({"abc"});
    auto paint = [&] {
        for (float y = 0; y < height; ++y) {
            // Picture, text and rounded fill alternate in each row, the worst order if each kind
            // needed a texture of its own.
            Painter::Draw(*picture, {0, 0, 3, 1}, {0, y, 3, 1});
            Painter::Label(*font, "Sức mạnh 123", {0, y, 0, 0}, Align::Left, white);
            Painter::FillRounded({0, y, 9, 9}, 3, white);
        }
    };
    Picture(paint);
    // The first picture may upload what it needs. The second is the same, so the count must stand
    // still.
    const int uploads = CountUploads();
    Picture(paint);
    EXPECT_EQ(CountUploads(), uploads);
    // One batch for all rows is possible only if the three kinds can be drawn without a change of
    // texture or state between them.
    EXPECT_LE(Renderer::GetCanvas().Count().batches, 1);
}

}  // namespace

}  // namespace host
